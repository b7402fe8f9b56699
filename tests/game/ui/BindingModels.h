/*
 * Models and a binding for the tests of data binding, with one member for each case that the
 * search by name has to handle. The squadron holds plain values, a list of rows and other models,
 * and ShownBinding records what a bound value looks like.
 */
#pragma once

#include "game/ui/binding/BaseBinding.h"

class PilotRow : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Name;
    int clicks = 0;

    void Click() override { ++clicks; }
};

class LeaderModel : public engine::Shared {
public:
    UIBinding::Property<engine::Text> Name = "Mira";
    int cheers = 0;

private:
    // Private on purpose: an action is found by name whatever its access.
    void Cheer() { ++cheers; }
};

/// The model of a page about a squadron.
class SquadronModel : public engine::Shared {
public:
    UIBinding::IntProperty Gold;
    UIBinding::FloatProperty Fuel;
    UIBinding::BoolProperty IsReady;
    UIBinding::Vector2Property Size;
    UIBinding::Vector3Property Place;
    UIBinding::Vector3Property Aim;
    UIBinding::Collection<PilotRow> Pilots;
    engine::Ref<LeaderModel> Leader = engine::Make<LeaderModel>();
    // Empty at first, unlike Leader, so a path through it leads nowhere until it is set.
    UIBinding::Property<engine::Ref<LeaderModel>> Rival;
    int plainNumber = 3;
    int hired = 0;

    void Hire() { ++hired; }
    void HireMany(int count, engine::Text name) { hired += count; }

protected:
    // Is found as "Title", without the prefix and suffix of its name.
    UIBinding::Property<engine::Text> _privateTitleProperty = "Falcons";
};

// Adds nothing, so whatever is found in it must come from the base class.
class ProudSquadronModel : public SquadronModel {};

/// Notes the values that it has to show.
class ShownBinding : public UIBinding::SingleBinding {
public:
    engine::Text shown;
    int changes = 0;

protected:
    void Bind() override { _property = Watch(Path); }
    void OnChange(bool forceChange) override;

private:
    UIBinding::AnyProperty* _property = nullptr;
};
