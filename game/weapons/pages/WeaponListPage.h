#pragma once

#include "engine/maths/Curve.h"
#include "engine/scene/Routine.h"
#include "engine/ui/LineLayout.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"
#include "game/weapons/pages/UGUIWeaponItemModel.h"

/// A tab of the weapon page: all weapons of one kind, side by side. It scrolls to the one that the player's
/// plane carries. When he chooses another one, its icon pops up as soon as no other page covers it.
class WeaponListPage : public AbstractPage {
public:
    UIBinding::Collection<UGUIWeaponItemModel> WeaponList;

    engine::Ref<engine::RowLayout> layout;
    float moveDuration = 0.5f;
    float switchDuration = 0.85f;
    engine::Curve switchEase = engine::Curve::Linear(0, 0, 1, 1);

protected:
    explicit WeaponListPage(WeaponType kind) : _kind(kind) {}

    void OnCreate() override;
    void OnBringIn() override;
    void OnFinishBringIn() override;
    void OnDismiss() override;

    void Refresh();
    /// The index of the weapon to which the page scrolls.
    virtual int FocusIndex() const { return activeIndex; }

    int activeIndex = 0;

private:
    void RefreshDiscount();
    void OnPurchaseWeaponSuccess(engine::Text weaponCode) { RefreshDiscount(); }
    void PlaySwitchTween();
    engine::Routine FocusActiveWeaponItem();

    WeaponType _kind;
    bool finishBringIn = false;
    bool _isIconToPop = false;
};
