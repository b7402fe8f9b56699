/*
 * Keeps a list of names as one JSON text in the player's preferences, with a parsed copy in
 * memory. Contains, Add and Remove all begin with Names, which parses the text again when it
 * differs from the one read last. Add and Remove then change a copy and write it back.
 */
#include "game/player/RememberedNames.h"

#include <algorithm>

#include "engine/data/Json.h"
#include "game/common/DataUtil.h"
#include "game/player/LocalUserProfile.h"

using namespace engine;

const std::vector<Text>& RememberedNames::Names() const {
    const Text stored = LocalUserProfile::Inst()->Prefs.GetString(_key);
    if (stored == _stored) return _names;
    _stored = stored;
    _names.clear();
    const Json names = DataUtil::ParseRecord(stored);
    for (const Json& name : names.Items()) _names.push_back(name.ToText());
    return _names;
}

bool RememberedNames::Contains(const Text& name) const {
    return std::ranges::find(Names(), name) != _names.end();
}

void RememberedNames::Add(const std::vector<Text>& names) {
    auto all = Names();
    for (const Text& name : names)
        if (std::ranges::find(all, name) == all.end()) all.push_back(name);
    // Names are only appended here, so a longer list means that something new came in; otherwise
    // nothing is written.
    if (all.size() > _names.size()) Save(all);
}

void RememberedNames::Remove(const Text& name) {
    auto all = Names();
    if (std::erase(all, name) > 0) Save(all);
}

// The parsed copy stays as it is; the next call of Names sees the changed text and reads it.
void RememberedNames::Save(const std::vector<Text>& names) const {
    const Json list = Json::List(names.begin(), names.end());
    LocalUserProfile::Inst()->Prefs.SetString(_key, list.Write());
}
