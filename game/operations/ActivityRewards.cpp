/*
 * Turns the reward texts of the tables into models for the pages, and explains a single reward in
 * a bubble. A list is split at its commas and each reward at its colon; the part before the colon
 * becomes a RewardKey, whose kind and choice decide the icon's scale, its turn and the
 * explanation.
 */
#include "game/operations/ActivityRewards.h"

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/RewardKey.h"
#include "game/display/UIDataUtils.h"
#include "game/operations/MiscResProfile.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

/// The pictures come in different sizes.
float ScaleOf(const RewardKey& key) {
    if (key.kind == "R") return key.choice == "JB" || key.choice == "ZS" ? 1.4f : 1;
    if (key.kind == "LT") return key.IsOne() ? 0.4f : 1;
    if (key.kind == "_R" || key.kind == "AV") return 0.6f;
    if (key.IsWeapon() || key.kind == "BX" || key.kind == "FJ") return 0.3f;
    return key.kind == "E" ? 0.5f : 1;
}

/// The end of the key of the text that explains a reward, and what fills it.
struct Explanation {
    Text key;
    std::vector<FormatArgument> values = {};
};

// Goes from special cases to general ones and takes the first that fits. It expects the reward
// without its amount, since some cases use the whole text as a key.
Explanation Explain(const Text& reward) {
    const RewardKey key(reward);
    if (key.kind == "MK" && key.choice == "RND") return {"MK-LV"};
    if ((key.kind == "MK" || key.kind == "LJ") && key.IsOne())
        return {key.kind + "-ID", {LocalizeUtils::GetCostTypeName(key.code)}};
    if (key.kind == "LJ" && key.IsAny()) return {"LJ-LV"};
    if (key.kind == "LT" && key.IsAny()) return {"LT-LV-RND", {LocalizeUtils::GetBpTypeName(key.code)}};
    if (key.kind == "LT" && key.IsOne())
        return {"LT-ID",
                {LocalizeUtils::GetBpTypeName(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(key.code)),
                 LocalizeUtils::GetPlaneFullName(key.code)}};
    if (key.IsWeapon())
        return {"Weapon",
                {LanguageManager::GetValue(key.kind == "JP" ? "Cannon" : "Missile"),
                 LocalizeUtils::GetWeaponName(key.Weapon())}};
    if (key.kind == "_R") return {reward, {MiscResProfile::Inst()->GetResAmount(reward)}};
    if (key.kind == "VIP") return {"VIP", {key.choice}};
    if (key.kind == "AV") return {"AV"};
    // Only the part before the first underscore counts, so a choice "A_5" leads to the key "E-A".
    if (key.kind == "E") return {"E-" + Split(key.choice, '_').front()};
    // Any other reward is itself the key, with nothing to fill in.
    return {reward};
}

}  // namespace

void ActivityRewards::GetActivityRewardModel(const Text& rwd,
                                             UIBinding::Collection<ActivityRewardModel>& models) {
    // "R-JB:500,LT-ID-C01:3" gives two models.
    models.Fill(Split(rwd, ','), [](ActivityRewardModel& model, const Text& reward) {
        GetSingleActivityRewardModel(reward, model);
    });
}

void ActivityRewards::GetSingleActivityRewardModel(const Text& rewardStr, ActivityRewardModel& model) {
    const auto parts = Split(rewardStr, ':');
    const RewardKey key(parts[0]);
    model.reward = rewardStr;
    // "R-JB:500" shows "x500". A reward without a colon shows a bare "x", and an amount that is no
    // number shows as 0.
    model.Amount = parts.size() > 1 ? Format("x{0:N0}", ReadNumber<int>(parts[1]).value_or(0)) : Text("x");
    model.Icon = UIDataUtils::GetActivityRewardIcon(parts[0]);
    model.IconScale = ScaleOf(key) * Vector3::One;
    model.IconEuler = key.IsWeapon() ? Vector3(0, 0, 60) : Vector3::Zero;
    // CatIcon is set only when this is true, so a view must look at HasCat before it uses that
    // icon.
    model.HasCat = key.kind == "LT" && key.IsOne();
    if (model.HasCat)
        model.CatIcon =
            UIDataUtils::GetBlueprintCategoryIcon(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(key.code));
}

void ActivityRewards::ShowOARewardBubble(const Text& rewardStr, const Vector3& pos, const Vector2& size) {
    // "LT-ID-C01:3" becomes "LT-ID-C01": the explanation is the same for every amount.
    const Text reward = Split(rewardStr, ':').front();
    const RewardKey key(reward);
    // A chest has a bubble of its own and never reaches Explain. Its choice is the chest's number,
    // or 0 if that can't be read.
    if (key.kind == "BX")
        return ChestWorkflows::CallChestBubble(ReadNumber<int>(key.choice).value_or(0), Direction::Top, -1,
                                               {}, Direction::Top);
    const Explanation explanation = Explain(reward);
    const Text content = LocalizeUtils::GetOARewardBubbleContent(explanation.key, explanation.values);
    // Without a text, no bubble opens.
    if (!content.IsEmpty())
        PageMgr::ShowPopPage("OARewardBubble", {{"pos", pos}, {"size", size}, {"content", content}});
}
