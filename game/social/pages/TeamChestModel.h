#pragma once

#include "game/ui/binding/Property.h"

/// How the team's weekly chest stands. Pages that show it have one of these, and refresh it every second.
class TeamChestModel : public engine::Shared {
public:
    /// What the player can expect.
    enum State {
        NoContest,  // the next one has not begun
        NextWeek,   // he has joined the team too late for this one
        Growing,    // his team fights, and he can help
        OldChest,   // his team fights, and still has a chest that is not for him
        Ready,      // he can open the chest
        Over        // the contest has ended, and left no chest for him
    };

    UIBinding::IntProperty TeamChestState;
    UIBinding::Property<engine::Text> TeamChestMessage;   // the state in words
    UIBinding::Property<engine::Text> TeamChestLeftTime;  // of the contest, or until the next one
    UIBinding::FloatProperty TeamChestProgress;           // towards the next level, from 0 to 1
    UIBinding::Property<engine::Text> TeamChestProgressStr;
    UIBinding::Property<engine::Text> TeamChestStage;  // the level of all levels: "3/12"
    UIBinding::IntProperty TeamChestCurLevel;
    // What is in a chest of the next level.
    UIBinding::IntProperty TeamChestNextGold;
    UIBinding::IntProperty TeamChestNextChip;

    void UpdateTeamChest();
    /// Opens the chest's page.
    void OnTapTeamChest();

private:
    void ShowLevel(int kills);
};
