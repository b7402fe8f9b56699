/*
 * Checks the toasts and reward tips that TipsMar makes as children of TextTip's object. The
 * fixture opens Pages, which brings that object, and Tip reads its children by index. Time is
 * stepped by hand to see when a tip comes, rises and goes.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/GroupOpacity.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/Startup.h"
#include "game/display/UIDataUtils.h"
#include "game/ui/pages/TextTip.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

struct TipsFixture : testing::Test {
    Engine engine;

    TipsFixture() {
        Startup::Open("Pages");
        engine.Step(0);
    }

    SceneObject* Tip(int index) const {
        const SceneObject* tips = TextTip::Inst()->Object();
        // Null past the last child, so tests can also ask for a tip that has not come yet.
        return index < tips->ChildCount() ? tips->Child(index) : nullptr;
    }
};

TEST_F(TipsFixture, ToastReplacesTheOneBefore) {
    TipsMar::Create("PlaneMaxLevel");
    const SceneObject* toast = Tip(0);
    const float start = toast->LocalPosition().y;
    Time::SetScale(0);
    for (int i = 0; i < 12; ++i) engine.Step(0.1f);
    EXPECT_GT(toast->LocalPosition().y, start);

    TipsMar::Create("Ready", {1, 0, 0});
    engine.Step(0);
    // The toast object is used again: still one child, back at its start height.
    EXPECT_EQ(TextTip::Inst()->Object()->ChildCount(), 1);
    EXPECT_EQ(toast->LocalPosition().y, start);
    EXPECT_EQ(toast->GetInChildren<Label>()->Text(), "Ready");
    EXPECT_EQ(toast->GetInChildren<Label>()->Color(), UIDataUtils::RED_TXT_COLOR);
    for (int i = 0; i < 30; ++i) engine.Step(0.1f);
    EXPECT_EQ(toast->GetInChildren<GroupOpacity>()->Opacity(), 0);
}

TEST_F(TipsFixture, RewardsRiseOneByOne) {
    int finished = 0;
    const Callable<void()> finish = [&] { ++finished; };
    TipsMar::CreateRewardTip("Icon_Gold", "+100", {100, 50, 0}, -1, finish, 0.5f);
    // Waits 0.25 seconds: absent after 0.1, there after 0.1 + 0.2 = 0.3. The first, with -1, comes
    // with the next step.
    TipsMar::CreateRewardTip("Icon_Diamond", "+5", {200, 50, 0}, 0.25f, finish);
    EXPECT_FALSE(Tip(0)) << "never in the calling frame";
    engine.Step(0.1f);
    ASSERT_TRUE(Tip(0));
    EXPECT_EQ(Tip(0)->Position(), Vector3(100, 50, 0));
    EXPECT_EQ(Tip(0)->GetInChildren<Label>()->Text(), "+100");
    EXPECT_EQ(Rectangle::Of(*Tip(0)->GetInChildren<Image>()).Size(), Vector2(64, 64));
    EXPECT_FALSE(Tip(1));
    engine.Step(0.2f);
    EXPECT_TRUE(Tip(1));
    for (int i = 0; i < 30; ++i) engine.Step(0.1f);
    EXPECT_EQ(finished, 2);
    EXPECT_FALSE(Tip(0));
}

TEST(Tips, NothingHappensWithoutAPlaceForThem) {
    // Pages is not opened here, so tips have no place to go; both calls must pass quietly.
    Engine engine;
    TipsMar::Create("Ready");
    TipsMar::CreateRewardTip("Icon_Gold", "+100", {});
    engine.Step(0.1f);
}

}  // namespace
