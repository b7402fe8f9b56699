#pragma once

#include "game/ui/binding/ItemContext.h"
#include "game/ui/binding/Property.h"

/// A plane whose blueprints the player may want from his team.
class DonationBpModel : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> PlaneIcon;
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> CatIcon;
    UIBinding::Property<engine::Text> LevelStr;
    UIBinding::Property<engine::Text> BpProgressStr;
    UIBinding::FloatProperty BpProgress;
    /// 0: too few blueprints for the next level, 1: enough, 2: the plane is at its highest level.
    UIBinding::IntProperty BpState;
    UIBinding::BoolProperty CanRise;  // whether the plane has a next level
    UIBinding::BoolProperty CanRequest;
    UIBinding::BoolProperty Selected;

    engine::Text PlaneCode = "";
    int ownBp = 0;
    int needBp = 0;
    int reason = 0;  // why he can't ask for it; see BlueprintRecordMgr::CanRequestOnPlane

    void SetUp(const engine::Text& planeCode);
};
