#pragma once

#include <unordered_map>

#include "game/config/ConfigTable.h"
#include "game/config/DataMgrSingleton.h"
#include "game/config/GameMode.h"
#include "game/tutorial/DialogText.h"

/// The lines of the people in the story: "storyDrama". When there are none for an occasion, the list is
/// empty, and no dialog opens.
class StoryDramaMgr : public DataMgrSingleton<StoryDramaMgr> {
public:
    /// A line as the table has it.
    struct StoryDramaItem {
        engine::Text key;  // the text's key
        int flag = 0;      // the side that speaks, as in DialogText
    };

    std::vector<StoryDramaItem> GetStoryDrama(std::string_view key) const;
    std::vector<DialogText> GetDialogTextList(std::string_view key) const;

    std::vector<DialogText> GetOpenBossDialogText(int bossMissionLevel) const;
    std::vector<DialogText> GetKillBossDialogText(int bossMissionLevel) const;
    // Said during the battle.
    std::vector<DialogText> GetDrama_ColSato(int stage) const;
    std::vector<DialogText> GetDrama_LtGenVictor(int stage) const;
    std::vector<DialogText> GetDrama_DrGhostWave(int wave) const;
    // After it, on the map.
    std::vector<DialogText> GetDrama_KillColSato(int stage) const;
    std::vector<DialogText> GetDrama_KillLtGenVictor(int stage) const;
    std::vector<DialogText> GetOpenNewActivityModeDrama(GameMode gameMode) const;  // for scripts

protected:
    void LoadConfig() override;

private:
    static std::vector<StoryDramaItem> ReadDrama(const ConfigRow& row);

    std::unordered_map<std::string, std::vector<StoryDramaItem>> dramas;
};
