#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_SettingPageModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::BoolProperty ReturnActive;  // whether there is a way back

    void PushAction(const engine::Callable<void()>& action);
    void OnTapReturn();
    void Clear();

private:
    void AutoSetActive() { ReturnActive = !_backActions.empty(); }

    std::vector<engine::Callable<void()>> _backActions;
};

/// The frame of all settings: it shows one page at a time inside itself, and first the list of them.
class PopPage_SettingPage : public PageWith<PopPage_SettingPageModel> {
public:
    /// Returns to the list of all settings.
    void ShowSettings();
    /// A page inside says for each of its steps how to leave it. The arrow beside the title does what was
    /// said last. Hand over a method, not a lambda: what was said twice counts once.
    void SetFuncBack(const engine::Callable<void()>& action) { StandardModel()->PushAction(action); }
    void ClearFuncBack() { StandardModel()->Clear(); }

protected:
    void OnCreate() override;
    void OnBringIn() override { ShowSettings(); }
};
