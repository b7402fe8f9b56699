#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/InputField.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

class PopPage_SettingPage;

/// Takes the player to another device: step by step it finds out which one, shows a code here or takes one
/// from there. On platforms whose players have accounts, these can do the same.
class Setting_DeviceLink : public AbstractPage {
public:
    /// Which panel is shown.
    enum Panel { None, ChooseDevice, ChooseWay, Message, ShowCode, EnterCode, WrongAccount };
    UIBinding::IntProperty Step;

    UIBinding::Property<engine::Text> LinkSameSystem;

    UIBinding::Property<engine::Text> LinkSameSystemTitle;
    UIBinding::Property<engine::Text> LinkSameSystemMsg;
    UIBinding::Property<engine::Text> DataBindingWarning;
    UIBinding::BoolProperty ButtonVisible;
    UIBinding::Property<engine::Text> ButtonText;

    UIBinding::Property<engine::Text> SecurityCode;
    UIBinding::IntProperty EffectiveTime;  // in seconds
    UIBinding::Property<engine::Text> EffectiveTimeStr;

    UIBinding::Property<engine::Text> InputCode;
    UIBinding::Property<engine::Text> ButtonSprite;

    UIBinding::Property<engine::Text> WrongAccountErrorTitle;
    UIBinding::Property<engine::Text> WrongAccountErrorMsg;

    engine::Ref<engine::InputField> input;  // for the code

    void ClickStart();
    void ClickOldDevice();
    void ClickNewDevice();
    void ClickSameSystem();
    void ClickOtherSystem();
    /// Signs in, or returns to the settings when that is done.
    void ClickButton();
    void ClickLinkDevice();
    /// Returns to the settings.
    void ClickOk();

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    PopPage_SettingPage& Frame() const;
    void StartAgain();
    void ShowMessage(const engine::Text& key, const engine::Text& button = {});
    void OnSignedIn(bool success, const engine::Text& userId);
    void OnBound();
    void OnSecurityCode(const engine::Text& code, double effectiveTime);
    engine::Routine CountDown(double effectiveTime);
    engine::Text TypedCode() const;
    void OnInputChanged();

    /// The service may have signed him in by itself since it was asked.
    bool _asksToSignIn = false;
};
