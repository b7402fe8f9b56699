#pragma once

#include "engine/ui/Button.h"
#include "game/ui/binding/BaseBinding.h"

/// Connects a button to a method of the model.
class ClickBinding : public UIBinding::SingleBinding {
public:
    /// The one beside it when none is set.
    engine::Ref<engine::Button> Button;
    /// What the method is called with, such as the number of the button.
    std::vector<engine::Text> Params;
    /// While it is set, no tap is heard.
    bool Block = false;

    void Click();

protected:
    void Bind() override;
    void Unbind() override;
    /// Whether a tap at this real time calls the method: pages work while the game is paused.
    virtual bool IsMeant(double now) = 0;

private:
    UIBinding::Action _action;
};

/// Taps that follow each other too fast count as one.
class UGUIOnClickBinding : public ClickBinding {
public:
    float ClickInterval = 0.5f;

protected:
    bool IsMeant(double now) override;

private:
    double _lastClickTime = -1e9;
};

/// Only two taps in quick succession count.
class UGUIDoubleClickBinding : public ClickBinding {
public:
    float ClickDuration = 0.5f;

protected:
    bool IsMeant(double now) override;

private:
    double _lastClickTime = -1e9;
};
