#pragma once

#include <memory>

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "engine/maths/Color.h"
#include "engine/maths/Vector3.h"
#include "game/common/RewardWorth.h"
#include "game/store/SupplyBoxObject.h"
#include "game/tasks/SignInData.h"

/// How rewards look. Their keys say what they are: first the kind, then its arguments, such as "R-JB" for
/// gold, "LT-ID-C01" for blueprints of a plane, "BX-12" for a chest. Pages find all of it in UIDataUtils.
class RewardStyles {
public:
    using Text = engine::Text;

    static engine::Color GetWorthColor(RewardWorth worth);

    /// A sprite; for blueprints of one plane the picture of that. Empty for what has none.
    static Text GetActivityRewardIcon(const Text& rewardKey);
    /// What a free chest gives: "trunk", "BP-C01", or a currency.
    static Text GetFreeChestRewardIcon(const Text& rewardType);

    struct IconStyle {
        Text icon;
        engine::Vector3 scale = engine::Vector3::One;
    };
    /// Of a stage of a battle event, by kind and which one.
    static IconStyle GetBattleActivityStageRewardIcon(const Text& kind, const Text& which);

    /// Reads a day's reward such as "R-JB:100". A kind that the game lacks is an error.
    static std::unique_ptr<SignInData> GetSignInData(int schemeId, int day, const Text& reward);

    struct SignInItemStyle {
        Text icon;
        Text name = "";
        engine::Vector3 iconAngle;  // in degrees
        engine::Vector3 iconScale = engine::Vector3::One;
        engine::Color amountColor = engine::Color::White;
        Text planeTexture = "";  // in place of the icon
    };
    static SignInItemStyle GetSignInItemStyle(const SignInData& reward);

    /// What is in a chest, by keys such as "BP-C01". Plain currencies are left out.
    static std::vector<SupplyBoxObject> AdaptChestToSupplyBox(const engine::OrderedMap<Text, int>& content);
};
