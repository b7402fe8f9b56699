#pragma once

#include "engine/ui/InputField.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Asks whether another player shall take the place of the one on this device. Since this one is lost then,
/// the answer has to be typed.
class PopPage_ReplaceAccountConfirmPage : public AbstractPage {
public:
    struct Params {
        engine::Text msg = "";
        engine::Text tip = "";
        engine::Callable<void()> handle = {};
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Msg;
    UIBinding::Property<engine::Text> Tip;
    UIBinding::Property<engine::Text> InputCode;
    UIBinding::BoolProperty IsConfirmed;  // whether the right word is typed
    engine::Ref<engine::InputField> input;

    void OnTapOk();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override;
    /// Whoever has a keyboard can type at once.
    void OnFinishBringIn() override;
    void OnDismiss() override { handle = {}; }

private:
    engine::Callable<void()> handle;
};
