#pragma once

#include "engine/ui/Image.h"
#include "game/ui/pages/AbstractPage.h"

/// Keeps the player's fingers off while a server is asked. Only a long wait shows a busy sign, and then long
/// enough to be seen. It counts in real time: the game may be paused.
class UGUIMaskPage : public AbstractPage {
public:
    /// The busy sign.
    engine::Ref<engine::Image> circle;

    static void ShowMaskPage();
    /// Hides it however often it was shown.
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
