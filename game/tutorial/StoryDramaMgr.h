#pragma once

#include <unordered_map>

#include "game/config/ConfigTable.h"
#include "game/config/DataMgrSingleton.h"
#include "game/config/GameMode.h"
#include "game/tutorial/DialogText.h"

/// What the people of the story say, and when: "storyDrama". Whoever asks for something that they say nothing
/// about gets no lines, and shows no dialog.
class StoryDramaMgr : public DataMgrSingleton<StoryDramaMgr> {
public:
    /// A line as the table has it.
    struct StoryDramaItem {
        engine::Text key;  // of the text
        int flag = 0;      // see DialogText
    };

    std::vector<StoryDramaItem> GetStoryDrama(std::string_view key) const;
    std::vector<DialogText> GetDialogTextList(std::string_view key) const;

    std::vector<DialogText> GetOpenBossDialogText(int bossMissionLevel) const;
    std::vector<DialogText> GetKillBossDialogText(int bossMissionLevel) const;
    // During their battles.
    std::vector<DialogText> GetDrama_ColSato(int stage) const;
    std::vector<DialogText> GetDrama_LtGenVictor(int stage) const;
    std::vector<DialogText> GetDrama_DrGhostWave(int wave) const;
    // After them, on the map.
    std::vector<DialogText> GetDrama_KillColSato(int stage) const;
    std::vector<DialogText> GetDrama_KillLtGenVictor(int stage) const;
    std::vector<DialogText> GetOpenNewActivityModeDrama(GameMode gameMode) const;

protected:
    void LoadConfig() override;

private:
    static std::vector<StoryDramaItem> ReadDrama(const ConfigRow& row);

    std::unordered_map<std::string, std::vector<StoryDramaItem>> dramas;
};
