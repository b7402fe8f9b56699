#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// The connection is lost, and the player decides when to go on: a message and one button.
class DisconnectPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Msg;
    UIBinding::Property<engine::Text> ButtonText;

    /// Both are keys of texts.
    static void Show(const engine::Text& msg, const engine::Text& button, engine::Callable<void()> action);
    static void Hide();

    void Click();

private:
    engine::Callable<void()> _action;
};
