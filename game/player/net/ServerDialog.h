#pragma once

#include "game/ui/pages/UGUIDialogPage.h"

/// Opens dialogs about the game server. Since they can come at any moment, they wait until no other dialog is
/// open.
class ServerDialog {
public:
    // The values are those of UGUIDialogPage.
    static void Show(const engine::Text& title, const engine::Text& message, const engine::Text& submessage,
                     const DialogButton& button, const DialogOptions& options = {});
    static void Show(const engine::Text& title, const engine::Text& message, const engine::Text& submessage,
                     const DialogButton& left, const DialogButton& right, const DialogOptions& options = {});

    /// Whether a dialog could be shown now.
    static bool CanShow();
};
