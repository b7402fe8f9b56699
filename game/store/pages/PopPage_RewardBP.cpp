/*
 * Shows one card for each plane and holds the page open until the player has turned them over. The
 * shared state is restBonusCnt: Refresh sets it to the number of cards, each tap reported by a
 * card lowers it, and OnTapClose does nothing while it is above 0. The last card also clears the
 * hint and turns the button from gray to green. Empty content is logged as an error, and the page
 * closes by itself.
 */
#include "game/store/pages/PopPage_RewardBP.h"

#include "game/audio/UnitsAudioHelper.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/BlueprintProgress.h"

using namespace engine;

void PopPage_RewardBP::Refresh() {
    const Params told = Param.As<Params>();
    Title = told.title;
    Hint = told.hint;
    restBonusCnt = static_cast<int>(told.content.size());
    if (restBonusCnt == 0) {
        Log::Error("no blueprints to be shown", this);
        return HideOnceShown();
    }
    SetBgSize(restBonusCnt);
    Blueprint.Fill(told.content, [this](UGUIBonusBpItem& card, const auto& reward) {
        ShowCard(card, reward.first, reward.second);
    });
    ButtonSprite = UIDataUtils::BTN_Gray_S;
}

void PopPage_RewardBP::ShowCard(UGUIBonusBpItem& card, const Text& planeCode, int amount) {
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
    card.CatIcon = UIDataUtils::GetBlueprintCategoryIcon(category);
    card.IconColor = UIDataUtils::GetBlueprintCategoryIconColor(category);
    card.PlaneName1 = LocalizeUtils::GetPlaneFullName(planeCode);
    card.PlaneName2 = LocalizeUtils::GetPlaneShortName(planeCode);
    card.PlaneTexturePath = UIDataUtils::GetBlueprintPlaneTexturePath(planeCode);
    card.Amount = amount;
    card.IsShowBonus = false;
    card.OnTapBpEvt = {this, &PopPage_RewardBP::OnTapBpEvt};

    // Arrow, bar and count all come from this one object, so they agree with each other.
    const BlueprintProgress blueprints(planeCode, amount);
    card.DisplayUpgradeArrow = !blueprints.IsLevelFull();
    card.UpgradeBlueprintProgress = blueprints.Share();
    card.ProgressBarSprite = blueprints.LookOf().bar;
    card.UpgradeArrowIcon = blueprints.LookOf().arrow;
    card.UpgradeBlueprintProgressHint = blueprints.ColoredCount();
}

// The width grows in steps with the number of cards: 1 gives 888, 2 or 3 give 1200, and 4 or more
// give 1520. The background is optional.
void PopPage_RewardBP::SetBgSize(int planes) {
    if (bkg)
        bkg->SetSizeDelta(planes == 1   ? Vector2(888, 750)
                          : planes <= 3 ? Vector2(1200, 750)
                                        : Vector2(1520, 750));
}

void PopPage_RewardBP::OnTapBpEvt() {
    UnitsAudioHelper::PlayeUIClip("CheckoutBlueprint");
    // With three cards the count goes from 3 to 2, 1 and 0, and only the third tap gets past this
    // line. This needs each card to report its tap just once.
    if (--restBonusCnt > 0) return;
    Hint = "";  // it says to turn them over
    ButtonSprite = UIDataUtils::BTN_Green_S;
}

void PopPage_RewardBP::OnTapClose() {
    if (restBonusCnt <= 0) Hide();
}
