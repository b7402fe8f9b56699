#pragma once

#include "engine/ui/ScrollView.h"
#include "game/player/PlayerProfile.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// A player's best plane, and what he has done in battles against others.
class Person_Info : public AbstractPage {
public:
    struct Params {
        engine::Ref<PlayerProfile> profile;
    };

    UIBinding::Property<engine::Text> BestPlane;
    UIBinding::Property<engine::Text> BestPlaneName;

    UIBinding::IntProperty CurrentMedalValue;  // in this season
    UIBinding::Property<engine::Text> TotalFlyTimeValue;
    UIBinding::Property<engine::Text> PlaneOwnedValue;

    UIBinding::IntProperty PVP1Count;
    UIBinding::IntProperty PVP1WinCount;
    UIBinding::Property<engine::Text> PVP1Time;
    UIBinding::IntProperty PVP2Count;
    UIBinding::IntProperty PVP2WinCount;
    UIBinding::Property<engine::Text> PVP2Time;
    UIBinding::IntProperty PVP4Count;
    UIBinding::IntProperty PVP4WinCount;
    UIBinding::Property<engine::Text> PVP4Time;

    // How often he has joined challenges and cups, how often he won there, and the blueprints that it
    // brought.
    UIBinding::IntProperty ChallengeJoinCount;
    UIBinding::IntProperty ChallengeWin;
    UIBinding::IntProperty ChallengeWinBp;
    UIBinding::IntProperty ActJoinCount;
    UIBinding::IntProperty ActWin;
    UIBinding::IntProperty ActWinBp;

protected:
    void OnRefresh() override;

private:
    void ShowBattles(const BattleRecordProfile& record);
};
