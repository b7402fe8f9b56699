#pragma once

#include "engine/core/PerRun.h"
#include "game/ui/pages/UGUIDialogPage.h"

/// Opens dialogs about the game server. Since they can come at any moment, they wait until no other dialog is
/// open, and until the player is where he stays.
class ServerDialog {
public:
    // The values are those of UGUIDialogPage.
    static void Show(const engine::Text& title, const engine::Text& message, const engine::Text& submessage,
                     const DialogButton& button, const DialogOptions& options = {});
    static void Show(const engine::Text& title, const engine::Text& message, const engine::Text& submessage,
                     const DialogButton& left, const DialogButton& right, const DialogOptions& options = {});

    /// On the way to the hangar, and in battles, dialogs wait: they would go with their scene, or interrupt
    /// the player. Errors that stop the login come before that way.
    static void SetOnTheWay(bool isOnTheWay) { *_isOnTheWay = isOnTheWay; }

private:
    static void ShowLater(engine::Callable<void()> show);

    inline static engine::PerRun<bool> _isOnTheWay;
};
