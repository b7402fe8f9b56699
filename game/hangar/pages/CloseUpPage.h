#pragma once

#include "engine/input/GestureRecognizer.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Over the close look at a plane. The player can hide it, and have nothing before his eyes but the plane.
class CloseUpPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> CurrentPlaneName;
    UIBinding::Property<engine::Text> CurrentPlaneShortName;
    UIBinding::Property<engine::Text> SwitchRotateModeBtnSprite;

    std::vector<engine::Ref<engine::SceneObject>> UIGos;  // what is hidden

    void ClickBack();
    /// The plane turns by itself, or by the finger.
    void OnTapSwitch();
    /// The next tap brings it back.
    void ClickHideUI();

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void RefreshSwitchRotateModeBtnSprite();
    void ShowUI(bool isShown);
    void OnTapEvt(engine::TapGesture* gesture);
    void OnDoubleTapEvt(engine::TapGesture* gesture);

    bool UIShown = true;
};
