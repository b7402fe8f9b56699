/*
 * Sets up a page whose root view holds a SquadronModel, so that a test can add elements with
 * bindings by path and let Show run one short frame to bring them up to date. The engine is the
 * first member because the page is created in its scene.
 */
#pragma once

#include "engine/Engine.h"
#include "engine/ui/Rectangle.h"
#include "game/ui/binding/RootModelView.h"
#include "tests/game/ui/BindingModels.h"

/// A page about a squadron, with elements that code creates. Templates would have the same settings.
struct SquadronPage {
    engine::Engine engine;
    engine::Ref<SquadronModel> model = engine::Make<SquadronModel>();
    engine::SceneObject* page = engine::Rectangle::Create("Page")->Object();

    SquadronPage() { page->Add<UIBinding::RootModelView>()->SetContext(model, false); }

    // Without an object the binding gets a new element of its own; AddWith passes in the one that
    // already has the Element.
    template <class Binding>
    Binding* Add(const char* path, engine::SceneObject* object = nullptr) {
        auto* binding = (object ? object : AddObject())->template Add<Binding>();
        binding->Path = path;
        return binding;
    }
    template <class Element, class Binding>
    std::pair<Element*, Binding*> AddWith(const char* path) {
        engine::SceneObject* object = AddObject();
        auto* element = object->template Add<Element>();
        return {element, Add<Binding>(path, object)};
    }
    engine::SceneObject* AddObject() { return engine::Rectangle::Create("Element", page)->Object(); }
    void Show() { engine.Step(0.01f); }
};
