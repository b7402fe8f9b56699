#pragma once

#include "engine/ui/Image.h"
#include "game/ui/pages/AbstractPage.h"

/// Blocks all buttons while the game waits for a server. A busy sign appears only after a while, and then
/// stays long enough to be seen. Times are real ones, since the game may be paused.
class UGUIMaskPage : public AbstractPage {
public:
    /// The busy sign.
    engine::Ref<engine::Image> circle;

    static void ShowMaskPage();
    /// Hides the page, however often it was shown.
    static void HideMaskPage();

    void Update() override;

protected:
    void OnBringIn() override { BeginDisplay(); }
    void OnDismiss() override { _state = State::None; }

private:
    enum class State { None, Prepare, Fadein, Stand, Fadeout };

    void BeginDisplay();
    void BeginHide();
    void EnterState(State state);
    void SetOpacity(float opacity);

    State _state = State::None;
    double _entered = 0;
    bool _doFadeout = false;
};
