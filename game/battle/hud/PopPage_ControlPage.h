#pragma once

#include "game/battle/hud/PausingPage.h"
#include "game/ui/binding/Property.h"

/// How the player steers: with the stick on the screen or by tilting the device. His choice holds at once,
/// and is kept on the device. In the tutorial he has to choose before he flies on.
class PopPage_ControlPage : public PausingPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::BoolProperty IsControlPad;
    UIBinding::BoolProperty IsGravity;
    UIBinding::BoolProperty IsInvertY;
    UIBinding::BoolProperty IsInTutorial;
    UIBinding::BoolProperty CanConfirm;  // in the tutorial once he has chosen
    UIBinding::BoolProperty HasKeyboard;
    UIBinding::BoolProperty CanCalibrate;  // keys have no pose, and the tutorial has a lesson for it
    // What the player does with his hands: those who have a keyboard read of keys.
    UIBinding::Property<engine::Text> StickHint;
    UIBinding::Property<engine::Text> TiltHint;
    UIBinding::Property<engine::Text> KeyHints;

    void Update() override;

    void ClickControlPad();
    void ClickGravity();
    void ClickInvertY();
    void ClickRecalibrate();
    void ClickBack() { GoTo("PopPage_PausePage"); }
    void ClickConfirm();
    void OnTapClose();

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    void Select(bool isControlPad);
    void ShowHints();
};
