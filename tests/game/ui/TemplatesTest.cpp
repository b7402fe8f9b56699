/*
 * Opens the game's page templates and treats complaints in the log as failures. The first test
 * builds each template whose root is a page, shows all its parts and looks for buttons that cannot
 * be tapped; the second buys a plane through the sample page. Both check at the end what LogNotes
 * has gathered since before the engine began.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "game/Startup.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/pages/PopPage_Sample.h"
#include "game/player/UserProfile.h"
#include "game/ui/binding/ListBindings.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/SentRequests.h"

using namespace engine;

namespace {

struct TemplatesTest : testing::Test {
    TemplatesTest() {
        Startup::Open("Pages");
        engine.Step(0);
    }

    // The order matters: hear writes into complaints, and both come before engine so that they are
    // there while it starts and, since members go in reverse, while it shuts down.
    std::vector<std::string> complaints;
    const LogNotes hear{complaints, LogNotes::Complaints};
    Engine engine;
};

/// Switches on all hidden elements and gives each list a row, so that their names are looked up, too.
void ShowAll(SceneObject& page) {
    // A list whose path leads to no collection is passed over.
    for (auto* list : page.GetAllInChildren<UIBinding::ItemCollectionBinding>(true))
        if (const auto items =
                list->Object()->GetInParents<UIBinding::ModelView>()->FindCollection(list->Path))
            items->AddNew();
    for (Component* part : page.GetAllInChildren<Component>(true)) part->Object()->SetActive(true);
}

/// The page's buttons that no finger can touch, since nothing of them catches input.
std::vector<std::string> FindDeadButtons(const SceneObject& page) {
    std::vector<std::string> dead;
    // A button without a single Graphic counts as dead too, since none_of is true for an empty
    // list.
    for (const Button* button : page.GetAllInChildren<Button>(true))
        if (std::ranges::none_of(button->Object()->GetAllInChildren<Graphic>(true), &Graphic::CatchesInput))
            dead.push_back(page.Name().Str() + ": " + button->Object()->Name().Str());
    return dead;
}

}  // namespace

TEST_F(TemplatesTest, WhateverTheyNameIsThere) {
    SceneObject* ui = Scenes::FindObject("UI");
    SceneObject::Create("Battle")->Add<BattlefieldUnitsMgr>();  // the pages of battles need these
    UserProfile::Inst()->id = 77;
    for (const auto& bundle : Bundle::All())
        for (const auto& each : bundle->GetAll<Template>()) {
            if (!each->root->Get<AbstractPage>()) continue;
            const Ref<SceneObject> page = Instantiate(each->root, ui);
            ShowAll(*page);
            engine.Step(0);
            engine.Step(0);
            // Parts that appeared during the steps were not among those of the first round.
            ShowAll(*page);
            EXPECT_THAT(FindDeadButtons(*page), testing::IsEmpty());
            page->DestroyNow();
        }
    EXPECT_THAT(complaints, testing::IsEmpty());
}

TEST_F(TemplatesTest, TheSamplePageSellsPlanes) {
    SentRequests requests;
    PageMgr::SetUIParent(Scenes::FindObject("UI"));
    UserProfile::Inst()->SetExp(100000);
    const auto* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo("C02");
    // Exactly the price, so the 0 below shows that the plane was paid for once.
    UserProfile::Inst()->SetGold(plane->Cost.costValue);
    auto& planes = PageMgr::ShowPopPage<PopPage_Sample>(PlaneCategory::C)->StandardModel()->Planes;
    for (int i = 0; i < planes.ItemsCount(); ++i)
        if (planes.GetItem(i)->Name == LocalizeUtils::GetPlaneName("C02")) planes.GetItem(i)->ClickItem();
    // Ten frames of 0.05 give half a second for pages to move and for the purchase to go through.
    const auto wait = [&] {
        for (int frame = 0; frame < 10; ++frame) engine.Step(0.05f);
    };
    wait();
    static_cast<UGUIDialogPage*>(PageMgr::GetPage("PayConfirmPage"))->OnTapRightBtn();
    wait();
    EXPECT_TRUE(PlaneRecordMgr::Inst()->IsPlaneOwned("C02"));
    EXPECT_EQ(UserProfile::Inst()->Gold(), 0);
    EXPECT_THAT(requests.Take(), testing::ElementsAre("* PurchasePlane C02 1 "));
    EXPECT_THAT(complaints, testing::IsEmpty());
}
