/*
 * Turns codes into names for the reports by looking them up in the dictionaries of one data asset,
 * or in a fixed table for channels. A missing entry gives back the key it was looked up by, prefix
 * included, so a gap in the asset shows up in the reports as a raw key.
 */
#include "game/analytics/GAHelper.h"

#include "engine/core/FindOr.h"
#include "engine/data/Texts.h"
#include "game/analytics/GameAnalysisName.h"
#include "game/common/DataAsset.h"

using namespace engine;

namespace GA {
namespace {

const GameAnalysisName& Names() { return DataAsset<GameAnalysisName>("GameAnalysName"); }

/// The key itself when it has no name.
Text TryGetValue(const StringStringDictionary& names, const Text& key) { return FindOr(names, key, key); }

const StringStringDictionary& Channels() {
    static const StringStringDictionary names{{"000023", "360"},  {"000003", "当乐"}, {"000020", "oppo"},
                                              {"000084", "金立"}, {"000014", "魅族"}, {"000066", "小米"},
                                              {"110000", "百度"}, {"000016", "联想"}, {"160136", "应用宝"}};
    return names;
}

}  // namespace

Text GAHelper::GetOATaskName(const Text& targetType) {
    return TryGetValue(Names().OATaskNameDic, "OATN_" + targetType);
}

Text GAHelper::GetFestivalName(const Text& tag) { return TryGetValue(Names().OAFestivalNameDic, tag); }

Text GAHelper::GetOATheme(const Text& tag) {
    const Text key = "ActTheme_" + tag;
    const GameAnalysisName& names = Names();
    // A name for the whole tag goes before one put together from its parts.
    if (names.ActThemeDic.contains(key)) return TryGetValue(names.ActThemeDic, key);
    // The kind is recognised by the end of the tag. The first match is taken, so if one key is the
    // ending of another, the order of the dictionary decides.
    const auto kind = std::ranges::find_if(
        names.OAEventName, [&](const auto& entry) { return tag.Str().ends_with(entry.first.Str()); });
    if (kind == names.OAEventName.end()) return key;
    const Text festival = Replace(tag, kind->first, "");
    // With an entry for "DailyFight", "ChristmasDailyFight" leaves "Christmas", and the festival's
    // name is put before that of the kind. If the festival is unknown, the whole key is returned
    // rather than half a name.
    return names.OAFestivalNameDic.contains(festival) ? GetFestivalName(festival) + kind->second : key;
}

Text GAHelper::ChannelId2Name(const Text& channelId) {
    return TryGetValue(Channels(), channelId.IsNone() ? "" : channelId);
}

Text GAHelper::CommonName(const Text& key) { return TryGetValue(Names().CommonTxtDic, key); }

}  // namespace GA
