#pragma once

#include <memory>

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "engine/maths/Color.h"
#include "engine/maths/Vector3.h"
#include "game/common/RewardWorth.h"

struct SignInData;
struct SupplyBoxObject;

/// Knows how rewards look. Their keys begin with the kind, and its arguments follow: "R-JB" for gold,
/// "LT-ID-C01" for blueprints of a plane, "BX-12" for a chest. Pages use this class as a part of UIDataUtils.
class RewardStyles {
public:
    using Text = engine::Text;

    static engine::Color GetWorthColor(RewardWorth worth);

    /// The sprite of a reward; for blueprints of one plane, the picture of that plane. Empty when there is
    /// none.
    static Text GetActivityRewardIcon(const Text& rewardKey);
    /// The sprite for the content of a free chest: "trunk", "BP-C01", or a currency.
    static Text GetFreeChestRewardIcon(const Text& rewardType);

    struct IconStyle {
        Text icon;
        engine::Vector3 scale = engine::Vector3::One;
    };
    /// The sprite for the reward of an event's stage.
    static IconStyle GetBattleActivityStageRewardIcon(const Text& kind, const Text& which);

    /// Reads a day's reward such as "R-JB:100". A kind that the game lacks is an error.
    static std::unique_ptr<SignInData> GetSignInData(int schemeId, int day, const Text& reward);

    struct SignInItemStyle {
        Text icon;
        Text name = "";
        engine::Vector3 iconAngle;  // in degrees
        engine::Vector3 iconScale = engine::Vector3::One;
        engine::Color amountColor = engine::Color::White;
        Text planeTexture = "";  // replaces the icon
    };
    static SignInItemStyle GetSignInItemStyle(const SignInData& reward);

    /// The content of a chest, from keys such as "BP-C01". Plain currencies are left out. For scripts.
    static std::vector<SupplyBoxObject> AdaptChestToSupplyBox(const engine::OrderedMap<Text, int>& content);
};
