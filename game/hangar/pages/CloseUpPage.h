#pragma once

#include "engine/input/GestureRecognizer.h"
#include "engine/scene/Routine.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

class PlanePhoto;

/// The page over the close-up of a plane. The player can hide its elements to see nothing but the plane.
class CloseUpPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> CurrentPlaneName;
    UIBinding::Property<engine::Text> CurrentPlaneShortName;
    UIBinding::Property<engine::Text> SwitchRotateModeBtnSprite;

    std::vector<engine::Ref<engine::SceneObject>> UIGos;  // the elements that are hidden

    void ClickBack();
    /// Switches between a plane that turns by itself, and one that fingers turn.
    void OnTapSwitch();
    /// Hides the elements until the next tap.
    void ClickHideUI();
    /// Takes a photo of the plane, if it is the player's, and lets him share it.
    void ClickCapture();

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void RefreshSwitchRotateModeBtnSprite();
    void ShowUI(bool isShown);
    engine::Routine TakePhoto();
    void OnTapEvt(engine::TapGesture* gesture);
    void OnDoubleTapEvt(engine::TapGesture* gesture);

    bool UIShown = true;
    engine::Ref<PlanePhoto> _photo;
};
