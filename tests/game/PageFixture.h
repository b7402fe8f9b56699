#pragma once

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/SentRequests.h"
#include "tests/game/TestFolders.h"

/// For tests of pages: they open over an empty scene, and a server only notes what it is asked.
struct PageFixture : testing::Test {
    PageFixture() {
        Startup::Open("Pages");
        while (!engine::Scenes::IsLoaded("Pages")) engine.Step(0);
        PageMgr::SetUIParent(engine::Scenes::FindObject("UI/Pages"));
    }

    void Wait(float seconds = 1) {
        for (float time = 0; time < seconds; time += 0.05f) engine.Step(0.05f);
    }
    /// None while the page is closed.
    template <class Page>
    static Page* Shown() {
        const engine::Text name = engine::ClassInfo::Of(typeid(Page))->SimpleName();
        auto* page = dynamic_cast<Page*>(PageMgr::GetPage(name, nullptr, false));
        return page && page->Shown() ? page : nullptr;
    }

    TestFolders folders;
    engine::Engine engine;
    SentRequests requests;
};
