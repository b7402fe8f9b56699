#pragma once

#include "game/activities/pages/OfficerPage.h"

/// General Victor's audiences, and the chest that grows with each stage. Once the player can have it, he
/// takes it before he leaves.
class PopPage_LtGenVictor : public OfficerPage {
public:
    UIBinding::BoolProperty HideCloseBtn;
    UIBinding::Property<engine::Text> ChestIcon;
    // In the chest now, or at its beginning before he has joined.
    UIBinding::IntProperty CurGold;
    UIBinding::IntProperty CurBp;
    UIBinding::IntProperty CurChip;
    // What the next stage adds, or what it can hold before he has joined.
    UIBinding::IntProperty NextGold;
    UIBinding::IntProperty NextBp;
    UIBinding::IntProperty NextChip;

    void OnTapReceive();
    void OnTapClose() override;

protected:
    void OnCreate() override;
    engine::Text StoredPlane(PlaneCategory category) const override;
    const char* Building() const override;
    Status StatusInPeriod() const override;
    void Refresh() override;

private:
    void CalcRewards();
};
