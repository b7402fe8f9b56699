/*
 * Makes the title of a season from its first day: a start on 16 January 2020 gives the second
 * title with "2020" and "01", and a start on another day than the 16th gives the first.
 */
#include "game/ui/widgets/UIDataUtils.h"

#include "engine/data/DateTime.h"
#include "game/settings/LanguageManager.h"

using namespace engine;

Text UIDataUtils::GetSeasonTime(std::string_view startAt) {
    const auto start = DateTime::Parse(startAt);
    if (!start) return "";
    const char* title = start->Day() == 16 ? "TeamLeaderboardSeasonTitle_2" : "TeamLeaderboardSeasonTitle_1";
    return LanguageManager::GetValue(title, start->ToText("yyyy"), start->ToText("MM"));
}
