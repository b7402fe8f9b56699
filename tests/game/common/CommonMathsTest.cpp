#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "game/common/BoundsEx.h"
#include "game/common/EasingCurvesUtil.h"
#include "game/common/KeyedCurveUtility.h"
#include "game/common/MathUtil.h"
#include "game/common/RandomGen.h"
#include "game/common/RandomUtils.h"
#include "game/common/RegexPools.h"
#include "game/common/ScriptTools.h"
#include "game/common/Sort.h"
#include "game/common/Threshold.h"
#include "game/common/TransformHelper.h"

using namespace engine;
using Easing = EasingCurvesUtil;

TEST(Easing, EveryTypeRunsFromStartToEnd) {
    for (int i = 0; i < static_cast<int>(Easing::EaseType::punch); ++i) {
        const auto type = static_cast<Easing::EaseType>(i);
        const auto at = [&](float value) { return Easing::Easing(5, 7, value, type); };
        EXPECT_NEAR(at(0), 5, 0.003f) << i;
        EXPECT_NEAR(at(1), 7, 0.003f) << i;
        EXPECT_NEAR(at(0.4999f), at(0.5001f), 0.05f) << i;
    }
}

TEST(Easing, KnownValues) {
    EXPECT_EQ(Easing::Easing(0, 10, 1.5f, static_cast<Easing::EaseType>(99)), 10);
    EXPECT_EQ(Easing::easeInQuad(0, 10, 2), 40);
    EXPECT_EQ(Easing::easeOutBounce(0, 1, 1), 1);
    EXPECT_NEAR(Easing::easeInOutBack(0, 1, 0.25f), -0.0996818f, 1e-6f);
    EXPECT_NEAR(Easing::easeOutElastic(0, 1, 0.1f), 1.25f, 1e-5f);
    EXPECT_EQ(Easing::clerp(350, 10, 0.5f), 360);
    EXPECT_EQ(Easing::punch(1, 1), 0);
}

TEST(KeyedCurve, ReadsKeysAndLeavesOutBadOnes) {
    const auto curve = KeyedCurveUtility::FromJson(
        R"([{"time":1,"value":2,"outTangent":0,"inTangent":"0.5"}, 7, {"time":"x"}])");
    ASSERT_EQ(curve->keys.size(), 1u);
    EXPECT_EQ(curve->keys[0].inTangent, 0.5f);
    EXPECT_FALSE(KeyedCurveUtility::FromJson("{}"));
    EXPECT_THROW(KeyedCurveUtility::FromJson(R"([{"time":1}])"), Error);
}

TEST(MathUtil, AnglesStayOnTheirArc) {
    for (const auto& [angle, pruned] : {std::pair(-10, 350), {-360, 0}, {360, 360}, {370, 10}, {720, 0}})
        EXPECT_EQ(MathUtil::PruneAngleTo_0_360(static_cast<float>(angle)), pruned);
    struct Case {
        float angle, from, to, clamped;
    };
    for (const Case& c : {Case{200, 0, 90, 90},
                          {250, 0, 90, 0},
                          {225, 0, 90, 0},
                          {180, 300, 60, 60},
                          {181, 300, 60, 300},
                          {-30, 300, 60, 330},
                          {350, 200, 300, 300},
                          {10, 200, 300, 300},
                          {100, 200, 300, 200}})
        EXPECT_EQ(MathUtil::ClampAngle(c.angle, c.from, c.to), c.clamped) << c.angle;
    EXPECT_EQ(MathUtil::CalcIncludedAngle(350, 10), 20);
    EXPECT_EQ(MathUtil::RotateVector3({1, 0, 0}, {0, 1, 0}, 90), Vector3(0, 0, -1));
}

TEST(Threshold, FallsOntoItsUpperEnd) {
    EXPECT_EQ(Threshold(5, 2).Min, 2);
    EXPECT_EQ(Threshold(5, 2).Progress01(2), 1);
    EXPECT_EQ(Threshold(0.5f, 1).ToString(), "(0.5000,1.0000)");
}

TEST(BoundsEx, SeesWhatIsBeforeTheCamera) {
    Engine engine;
    auto* camera = SceneObject::Create("camera")->Add<Camera>();
    const auto isSeen = [&](const Vector3& center, const Vector3& extents) {
        return BoundsEx::IsBoundsInCamera({center, extents}, *camera);
    };
    EXPECT_TRUE(isSeen({0, 0, 10}, {1, 1, 1}));
    EXPECT_TRUE(isSeen({0, 0, 10}, {500, 500, 500}));
    EXPECT_FALSE(isSeen({0, 0, -10}, {1, 1, 1}));
    EXPECT_FALSE(isSeen({-30, 0, 10}, {1, 1, 1}));
    EXPECT_TRUE(BoundsEx::IsBoundsInCameraEx({{-30, 0, 10}, {1, 1, 1}}, *camera, -3, 0, 0, 0));
}

TEST(TransformHelper, FindsTheNearestOfAName) {
    Engine engine;
    SceneObject* root = SceneObject::Create("Root");
    SceneObject* deep = SceneObject::Create("Leaf", SceneObject::Create("Child", root));
    EXPECT_EQ(TransformHelper::FindChild(root, "Leaf"), deep);
    EXPECT_EQ(TransformHelper::GetHierarchy(deep), "Root/Child/Leaf");
    SceneObject* near = SceneObject::Create("Leaf", root);
    EXPECT_EQ(TransformHelper::FindChild(root, "Leaf"), near);
}

TEST(Sort, OrdersAndKeepsEquals) {
    std::vector<std::pair<int, char>> all{{3, 'a'}, {1, 'b'}, {3, 'c'}, {2, 'd'}};
    Sort::QuikSort(all, [](const auto& a, const auto& b) { return a.first > b.first; });
    EXPECT_EQ(all, (std::vector<std::pair<int, char>>{{1, 'b'}, {2, 'd'}, {3, 'a'}, {3, 'c'}}));
}

TEST(RandomGen, GivesEveryoneTheSameRow) {
    RandomGen row(7);
    EXPECT_EQ(row.GetNext(), 71);
    EXPECT_EQ(row.GetNext(), 648);
    EXPECT_EQ(row.GetNext(), 5842);
    EXPECT_EQ(RandomGen(-5).GetNext(), -37);
}

TEST(RandomUtils, ChoosesByWeightAndEachOnce) {
    Random::Shared().Seed(1);
    const std::vector<std::string> items{"a", "b", "c"};
    int lastCame = 0;
    for (int i = 0; i < 3000; ++i) {
        auto chosen = RandomUtils::RandomChoose(items, {1, 1, 1}, 2, false);
        ASSERT_EQ(chosen.size(), 2u);
        EXPECT_NE(chosen[0], chosen[1]);
        lastCame += chosen[0] == "c" || chosen[1] == "c";
    }
    EXPECT_NEAR(lastCame, 2000, 150);
    EXPECT_EQ(RandomUtils::RandomChoose(items, {1, 1, 1}, 5, false).size(), 3u);
    EXPECT_EQ(RandomUtils::RandomChoose(items, {1, 1, 1}, 5, true).size(), 5u);
    EXPECT_TRUE(RandomUtils::RandomChoose(items, {1, 1}, 1, true).empty());
}

TEST(TextTools, FindCodesAndStripComments) {
    EXPECT_TRUE(RegexPools::phoneNumberRegex.IsFoundIn("13912345678"));
    EXPECT_FALSE(RegexPools::giftCodeRegex.IsFoundIn("12345-7890"));
    EXPECT_EQ(ScriptTools::StripComments("a = 1 // stays\n  // goes\n/* goes\ntoo */\nb"),
              "a = 1 // stays\n\nb");
}
