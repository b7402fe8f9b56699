/*
 * Decides whether an activity or bulletin still carries a new mark. The answer comes from memory
 * if it was asked before, else from the device's preferences, where a missing key means new.
 */
#include "game/operations/NewMarks.h"

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/player/LocalUserProfile.h"

using namespace engine;

namespace {

constexpr int Viewed = -1;

Text KeyOf(ActivityType type, int id) {
    // End stands for bulletins here: number 3 is kept under "OANew_Bulletin_3".
    return Format("OANew_{0}_{1}", type == ActivityType::End ? "Bulletin" : ToText(type), id);
}

bool ReadIsNew(const Text& key, int id) {
    const PrefsWithKeyWrapper& prefs = LocalUserProfile::Inst()->Prefs;
    if (prefs.HasKey(key)) return prefs.GetInt(key) != Viewed;
    // Stores the id to note that the mark was asked about; MarkViewed needs this key to exist.
    prefs.SetInt(key, id);
    return true;
}

}  // namespace

bool NewMarks::IsNew(ActivityType type, int id) {
    const auto [known, isFirst] = _known.try_emplace({type, id});
    if (isFirst) known->second = ReadIsNew(KeyOf(type, id), id);
    return known->second;
}

void NewMarks::MarkViewed(ActivityType type, int id) {
    const Text key = KeyOf(type, id);
    const PrefsWithKeyWrapper& prefs = LocalUserProfile::Inst()->Prefs;
    if (!prefs.HasKey(key)) return;
    prefs.SetInt(key, Viewed);
    // The remembered answer has to change too, or IsNew would go on saying true.
    _known[{type, id}] = false;
}
