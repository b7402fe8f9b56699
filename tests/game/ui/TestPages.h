#pragma once

#include "engine/ui/Rectangle.h"
#include "game/common/MessengerName.h"
#include "game/ui/binding/Property.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/AbstractMode.h"

/// Adds a page to the scene. It is known in the same way as those from templates.
template <class Page>
Page* AddPage(const char* name, engine::SceneObject* parent) {
    engine::SceneObject* object = engine::Rectangle::Create(name, parent)->Object();
    object->Add<UIBinding::RootModelView>();
    return object->Add<Page>();
}

/// Notes each of its callbacks.
class LoggingPage : public AbstractPage {
public:
    struct Params {
        int gold;
        int level;
        engine::Text tab;
    };
    std::vector<engine::Text> log;

protected:
    void OnCreate() override { log.push_back("create"); }
    void OnRefresh() override { log.push_back("refresh"); }
    void OnBringIn() override { log.push_back("bring in"); }
    void OnFinishBringIn() override { log.push_back("came in"); }
    void OnDismiss() override { log.push_back("dismiss"); }
    void OnFinishDismiss() override { log.push_back("gone"); }
};

/// Counts the events that it gets while it is open, and since it was first shown.
class CouponPage : public AbstractPage {
public:
    struct Params {
        engine::Text code;
        float share = 0.5f;
    };
    Params told;
    int updates = 0;
    int updatesInAll = 0;

    void CountUpdate() { ++updates; }
    void CountAny() { ++updatesInAll; }

protected:
    void OnCreate() override { Listen(MessengerName::MSG_UserProfileUpdate, &CouponPage::CountAny); }
    void OnBringIn() override {
        told = Param.As<Params>();
        Listen(MessengerName::MSG_UserProfileUpdate, &CouponPage::CountUpdate);
    }
};

class GreetingModel : public AbstractMode {
public:
    UIBinding::Property<engine::Text> Greeting;

    void OnCreated() override { Greeting = "Hello from " + Page->Object()->Name(); }
};

class GreetingPage : public PageWith<GreetingModel> {};
