#pragma once

#include "engine/ui/InputField.h"
#include "game/social/TeamProfile.h"
#include "game/store/pages/CostItem.h"
#include "game/ui/pages/AbstractPage.h"

/// Founds a team, or changes the player's own one, whose name stays.
class Team_Create : public AbstractPage {
public:
    struct Params {
        engine::Text TeamAvatar = "";  // what the player has just put together, if he has
    };

    engine::Ref<engine::InputField> input_Name;
    engine::Ref<engine::InputField> input_Desc;

    UIBinding::Property<engine::Text> TeamName = "";
    UIBinding::Property<engine::Text> TeamDesc = "";
    UIBinding::Property<engine::Text> TeamAvatar;
    UIBinding::Property<engine::Text> Condition1;  // how others join
    UIBinding::IntProperty Condition2;             // the medals that they need
    UIBinding::BoolProperty InTeam;
    engine::Ref<CostItem> Price = engine::Make<CostItem>();

    void Refresh();
    void OnTapEdit();
    // These go some steps through the choices, and from their end to the beginning.
    void OnTapCondition1(int step);
    void OnTapCondition2(int step);
    void OnTapCreate();
    void OnTapConfirm();

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnFinishBringIn() override;

private:
    void Begin();
    void OnEdited(engine::Text text);
    void RequestCreate();

    TeamTypeEnum _joinType = TeamTypeEnum::TeamType_Allow;
    bool _isChoosingEmblem = false;
};
