#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Tells that the connection is lost, and lets the player decide when to go on: a message and one button.
class DisconnectPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Msg;
    UIBinding::Property<engine::Text> ButtonText;

    /// Shows the page. Message and button are keys of texts.
    static void Show(const engine::Text& msg, const engine::Text& button, engine::Callable<void()> action);
    static void Hide();

    void Click();

private:
    engine::Callable<void()> _action;
};
