/*
 * Pages, a binding and a model that misbehave on demand. Tests hang functions on a page's steps or
 * on the model's action, so that they can throw, hide or destroy things in the middle of a call.
 */
#pragma once

#include <map>

#include "game/ui/binding/ToolkitBindings.h"
#include "game/ui/pages/AbstractMode.h"
#include "tests/game/ui/BindingModels.h"

/// Runs a test's functions in the steps of its life.
class UnrulyPage : public AbstractPage {
public:
    std::map<std::string, std::function<void()>> does;
    std::string log;

protected:
    void OnCreate() override { Step("create"); }
    void OnRefresh() override { Step("refresh"); }
    void OnBringIn() override { Step("enter"); }
    void OnFinishBringIn() override { Step("entered"); }
    void OnDismiss() override { Step("leave"); }
    void OnFinishDismiss() override { Step("left"); }

private:
    void Step(const char* name) {
        log += std::string(name) + " ";
        // The step is logged before it can throw. The function is copied out of the map, so it may
        // clear the map or destroy the page while it runs.
        if (const auto act = does[name]) act();
    }
};

/// A page that is its own model.
class PilotsPage : public AbstractPage {
public:
    UIBinding::Collection<PilotRow> Pilots;
};

class BrokenBinding : public UIBinding::SingleBinding {
protected:
    void Bind() override { Watch(Path); }
    void OnChange(bool forceChange) override { throw std::runtime_error("broken"); }
};

class ChoiceModel : public engine::Shared {
public:
    UIBinding::IntProperty Chosen;
    UIBinding::Property<std::vector<UIBinding::OptionData>> Options;
    engine::Callable<void()> next;
    engine::Text taken;

    void Take(const engine::Text& what) {
        // Runs before the argument is read, so both the model and the argument must outlive
        // whatever next does.
        next();
        taken = what;
    }
};
