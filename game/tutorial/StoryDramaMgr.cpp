/*
 * Holds the lines of the story by occasion and turns them into dialog texts in the player's
 * language. The getters for bosses, stages, waves and modes only build a key; GetDialogTextList
 * then fetches the raw lines through GetStoryDrama and translates them. A key that the table lacks
 * passes through as an empty list, not as an error.
 */
#include "game/tutorial/StoryDramaMgr.h"

#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "game/common/LanguageManager.h"

using namespace engine;

// Returns a copy, so the caller's list outlives a reload of the table.
std::vector<StoryDramaMgr::StoryDramaItem> StoryDramaMgr::GetStoryDrama(std::string_view key) const {
    return FindOr(dramas, std::string(key), {});
}

std::vector<DialogText> StoryDramaMgr::GetDialogTextList(std::string_view key) const {
    std::vector<DialogText> lines;
    // Texts are looked up at each call, not at loading, and keep the order of the table.
    for (const StoryDramaItem& item : GetStoryDrama(key))
        lines.push_back({LanguageManager::GetValue(item.key), item.flag});
    return lines;
}

// The key must equal a row name: level 3 asks for "OpenBoss_3".
std::vector<DialogText> StoryDramaMgr::GetOpenBossDialogText(int bossMissionLevel) const {
    return GetDialogTextList(Format("OpenBoss_{0}", bossMissionLevel));
}
std::vector<DialogText> StoryDramaMgr::GetKillBossDialogText(int bossMissionLevel) const {
    return GetDialogTextList(Format("KillBoss_{0}", bossMissionLevel));
}
std::vector<DialogText> StoryDramaMgr::GetDrama_ColSato(int stage) const {
    return GetDialogTextList(Format("ColSato_{0}", stage));
}
std::vector<DialogText> StoryDramaMgr::GetDrama_LtGenVictor(int stage) const {
    return GetDialogTextList(Format("LtGenVictor_{0}", stage));
}
std::vector<DialogText> StoryDramaMgr::GetDrama_DrGhostWave(int wave) const {
    return GetDialogTextList(Format("DrGhostWave_{0}", wave));
}
std::vector<DialogText> StoryDramaMgr::GetDrama_KillColSato(int stage) const {
    return GetDialogTextList(Format("KillColSato_{0}", stage));
}
std::vector<DialogText> StoryDramaMgr::GetDrama_KillLtGenVictor(int stage) const {
    return GetDialogTextList(Format("KillLtGenVictor_{0}", stage));
}
std::vector<DialogText> StoryDramaMgr::GetOpenNewActivityModeDrama(GameMode gameMode) const {
    return GetDialogTextList(Format("NewThingsAppear_{0}", gameMode));
}

std::vector<StoryDramaMgr::StoryDramaItem> StoryDramaMgr::ReadDrama(const ConfigRow& row) {
    std::vector<StoryDramaItem> drama;
    row.ForEachRow(
        [&](const ConfigRow& line) { drama.push_back({line.Read<Text>("key"), line.Read<int>("flag")}); });
    return drama;
}

void StoryDramaMgr::LoadConfig() {
    dramas.clear();
    ConfigTable("storyDrama").ForEachRow([this](const ConfigRow& row) {
        // Assignment replaces the whole list, so a repeated row name leaves only its last lines.
        dramas[row.Name()] = ReadDrama(row);
    });
}
