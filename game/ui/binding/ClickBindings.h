#pragma once

#include "engine/ui/Button.h"
#include "game/ui/binding/BaseBinding.h"

/// Connects a button to a method of the model.
class ClickBinding : public UIBinding::SingleBinding {
public:
    /// By default the button of this object.
    engine::Ref<engine::Button> Button;
    /// The arguments of the method, such as the number of the button.
    std::vector<engine::Text> Params;
    /// While it is true, taps are ignored.
    bool Block = false;
    /// The path of what a tap decides about, such as a price. When it changes under the finger, taps don't
    /// count until one can have seen that.
    engine::Text Subject;

    void Click();

protected:
    void Bind() override;
    void Unbind() override;
    void OnChange(bool forceChange) override;
    /// Whether a tap at this real time calls the method. Pages also work while the game is paused.
    virtual bool IsMeant(double now) = 0;

private:
    UIBinding::Action _action;
    double _changed = -1e9;
};

/// Calls the method for a tap, but not for one that follows the last one too fast.
class UGUIOnClickBinding : public ClickBinding {
public:
    float ClickInterval = 0.5f;

protected:
    bool IsMeant(double now) override;

private:
    double _lastClickTime = -1e9;
};

/// Calls the method for two taps in quick succession. For scripts.
class UGUIDoubleClickBinding : public ClickBinding {
public:
    float ClickDuration = 0.5f;

protected:
    bool IsMeant(double now) override;

private:
    double _lastClickTime = -1e9;
};
