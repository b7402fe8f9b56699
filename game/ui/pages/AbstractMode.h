#pragma once

#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Base of the models that pages create for themselves.
class AbstractMode : public engine::Shared {
public:
    engine::Ref<AbstractPage> Page;

    /// Runs when the page exists, but before its elements are bound.
    virtual void OnCreated() {}
    /// Runs when a close button of the page is tapped.
    virtual void OnTapClose();
};

/// A page with a model of its own: `class PopPage_Shop : public PageWith<PopPage_ShopModel>`.
template <class Model>
class PageWith : public AbstractPage {
public:
    Model* StandardModel() const { return _standardModel; }

protected:
    using AbstractPage::Listen;
    /// Listens with a method of the model.
    template <class AnyEvent, class Target, class Method>
        requires std::is_base_of_v<Target, Model>
    void Listen(AnyEvent& event, Method Target::* method) {
        ListenFor(event, StandardModel(), method);
    }

    engine::Ref<engine::Shared> CreateModel() override {
        _standardModel = engine::Make<Model>();
        _standardModel->Page = this;
        _standardModel->OnCreated();
        return _standardModel;
    }

private:
    engine::Ref<Model> _standardModel;
};
