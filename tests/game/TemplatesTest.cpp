/*
 * Opens each page template of the loaded bundles under the UI of the "Pages" scene, shows
 * everything in it, and expects no warning or error in the log. The fixture listens to the log
 * from before the scene opens until the test ends, so complaints about loading count too.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/ui/binding/ListBindings.h"
#include "game/ui/pages/AbstractPage.h"

using namespace engine;

namespace {

struct TemplatesTest : testing::Test {
    TemplatesTest() { Log::AddListener(hear); }
    // Runs before the members are destroyed, so what the engine logs at its end is no longer
    // heard.
    ~TemplatesTest() override { Log::RemoveListener(hear); }

    std::vector<std::string> complaints;
    Log::Listener hear = [this](const std::string& text, const std::string&, LogType type) {
        if (type != LogType::Log) complaints.push_back(text);
    };
    Engine engine;
};

/// What is hidden looks up its names too, and each list gets a row.
void ShowAll(SceneObject& page) {
    // The argument true includes hidden lists, which would otherwise get no row.
    for (auto* list : page.GetAllInChildren<UIBinding::ItemCollectionBinding>(true))
        if (const auto items =
                list->Object()->GetInParents<UIBinding::ModelView>()->FindCollection(list->Path))
            items->AddNew();
    for (Component* part : page.GetAllInChildren<Component>(true)) part->Object()->SetActive(true);
}

}  // namespace

TEST_F(TemplatesTest, WhateverTheyNameIsThere) {
    Startup::Open("Pages");
    engine.Step(0);
    SceneObject* ui = Scenes::FindObject("UI");
    for (const auto& bundle : Bundle::All())
        for (const auto& each : bundle->GetAll<Template>()) {
            // Templates without a page at their root are parts, and are not opened on their own.
            if (!each->root->Get<AbstractPage>()) continue;
            const Ref<SceneObject> page = Instantiate(each->root, ui);
            ShowAll(*page);
            engine.Step(0);
            engine.Step(0);
            // Shows everything once more, for what the two steps have created or hidden again.
            ShowAll(*page);
            // Removes the page at once, so that the next one doesn't run beside it.
            page->DestroyNow();
        }
    EXPECT_THAT(complaints, testing::IsEmpty());
}
