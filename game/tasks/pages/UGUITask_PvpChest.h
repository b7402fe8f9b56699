#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/binding/UGUIMonoContext.h"

/// The card of the supplies for battles against others.
class UGUITask_PvpChest : public UGUIMonoContext {
public:
    UIBinding::Property<engine::Text> TaskName;
    UIBinding::Property<engine::Text> Score;
    UIBinding::Property<engine::Text> Desc;
    UIBinding::IntProperty PvpBonusPkgStateIdx;  // a PvpBonusPkgState
    UIBinding::FloatProperty Progress;
    UIBinding::Property<engine::Text> PvpBonusProgressTxt;
    UIBinding::Property<engine::Text> PvpBonusTime;
    UIBinding::BoolProperty CanReceive;
    UIBinding::Vector3Property ScorePos;  // where the animation of the points begins

    void Refresh();
    void RefreshPvpBonus();
    void OnTapReceive();

private:
    void OnReceived();
};
