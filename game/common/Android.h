#pragma once

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/system/System.h"

/// What a phone's own system does for the game. A desktop has no such dialogs and toasts: the log takes their
/// texts, and no button is ever reported.
class Android {
public:
    static constexpr int ButtonPositive = -1;
    static constexpr int ButtonNegative = -2;
    static constexpr int ButtonNeutral = -3;

    /// The device's language, such as "en". For scripts.
    static engine::Text GetLanguage() { return engine::System::Language(); }
    /// The device's country, such as "US". For scripts.
    static engine::Text GetCountry() { return engine::System::Country(); }
    /// Shows a dialog. Without a second text it has one button.
    static void ShowDialog(const engine::Text& title, const engine::Text& message,
                           const engine::Text& positive, const engine::Text& negative, bool cancelable,
                           engine::Callable<void(int button)> dialogDelegate) {
        engine::Log::Info(engine::Format("{0}: {1} [{2}] [{3}]", title, message, positive, negative));
    }
    static void ShowToast(const engine::Text& text) { engine::Log::Info(text); }
};
