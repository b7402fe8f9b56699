#pragma once

#include "game/ui/pages/UGUIDialogPage.h"

/// Tells the player what has to do with the game server. That comes at any moment, so it waits until no other
/// dialog is open.
class ServerDialog {
public:
    // As those of UGUIDialogPage.
    static void Show(const engine::Text& title, const engine::Text& message, const engine::Text& submessage,
                     const DialogButton& button, const DialogOptions& options = {});
    static void Show(const engine::Text& title, const engine::Text& message, const engine::Text& submessage,
                     const DialogButton& left, const DialogButton& right, const DialogOptions& options = {});

    /// Whether a dialog would be seen now.
    static bool CanShow();
};
