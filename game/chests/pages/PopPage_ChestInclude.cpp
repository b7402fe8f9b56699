/*
 * Keeps two lists, all rewards and those that get a card, and sorts the second. After the
 * entrance, OpenChest() runs once for each card: it builds tension, fills the bound properties
 * from the current reward, launches the card with its counting, and later shows the tip. Taps and
 * the waiting routine share _isComing: a tap that finds it set clears it and so ends the wait,
 * while a tap that finds it clear moves on to the next card. After the last card, the page closes,
 * and a summary follows if there was more than one reward.
 */
#include "game/chests/pages/PopPage_ChestInclude.h"

#include "engine/scene/Time.h"
#include "engine/tween/Animate.h"
#include "game/analytics/GameAnalysis.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/chests/ChestCfgData.h"
#include "game/chests/pages/PopPage_ChestBalance.h"
#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/pages/BlueprintProgress.h"
#include "game/player/SnapshotProfile.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

/// Seconds of tension before a card appears, by its worth.
constexpr float Breaths[] = {0, 0, 0.35f, 0.8f, 1.2f};
/// Seconds before the first card, since the chest has just burst open.
constexpr float FirstBreath = 0.5f;
/// Additional seconds before the last card.
constexpr float LastBreath = 0.4f;

// Rewards that fail this test are only left out of the cards. They stay in allRewardItems, so the
// summary page still receives them.
bool HasCard(const RewardContentItem& reward, bool isChest) {
    if (isChest) return RewardLook::IsKnown(reward.k1);
    return reward.k1 == "LT" || reward.k1 == "FJ" || reward.k1 == "E";
}

}  // namespace

void PopPage_ChestInclude::OnBringIn() {
    CoverHangar();
    // Holds the snapshot until OnDismiss(), because ShowPlane() and ShowBlueprint() compare the
    // rewards with what the player had before.
    SnapshotProfile::Inst()->FreeSnapshot(true);
    const auto told = Param.As<Params>();
    SetHandle(told.handle);
    isChest = told.isChest;
    allRewardItems = told.rewardContent;
    displayRewardItems.clear();
    for (const RewardContentItem& reward : allRewardItems)
        if (HasCard(reward, isChest)) displayRewardItems.push_back(reward);
    RewardLook::Sort(displayRewardItems);
    curDisplayItemIdx = 0;
    RemainingNum = 0;

    card->Object()->SetActive(false);
    // From here on, the chest's active state also tells the other methods whether to burst it,
    // whether to pause before the first card and where the card starts.
    chest->Object()->SetActive(told.chestId > 0);
    if (told.chestId > 0) chest->Show(told.chestId);
}

void PopPage_ChestInclude::OnFinishBringIn() {
    // Without a card there is no last element for the light and no Current() for OpenChest(), so
    // this exit must come first.
    if (displayRewardItems.empty()) return Finish();
    // The light has the colour of the most precious reward.
    const Color color = UIDataUtils::GetWorthColor(RewardLook::Of(displayRewardItems.back()).worth);
    stageLight->SetColor(color.WithAlpha(0.3f));
    if (chest->Object()->IsActive()) {
        UnitsAudioHelper::PlayeUIClip("ChestBurst");
        chest->Burst(color);
        Flash(color, 0.6f, 0.4f);
    }
    StartRoutine(OpenChest());
}

void PopPage_ChestInclude::Flash(const Color& color, float strength, float seconds) {
    flash->SetColor(color.WithAlpha(strength));
    Animate::Fade(flash, 0, seconds);
}

void PopPage_ChestInclude::OnTap() {
    // The exchange clears the flag in any case. If a card was on its way, the routine sees the
    // change and shows it, and the index stays the same.
    if (IsFinishedBringIn() && !std::exchange(_isComing, false)) ShowReward();
}

void PopPage_ChestInclude::ShowReward() {
    // The routine of the current card may still be waiting to show the tip. Left running, it would
    // set ShowTip in the middle of the next card.
    StopRoutines();
    if (++curDisplayItemIdx < displayRewardItems.size())
        StartRoutine(OpenChest());
    else
        Finish();
}

void PopPage_ChestInclude::Finish() {
    // Counts all rewards, not the cards: three rewards of which one has a card still lead to the
    // summary. A single reward has been seen already, so the handler stays with this page.
    if (allRewardItems.size() > 1)
        PageMgr::ShowPopPage<PopPage_ChestBalance>(allRewardItems, HandOver(), isChest);
    Hide();
}

Routine PopPage_ChestInclude::OpenChest() {
    const RewardWorth worth = RewardLook::Of(Current()).worth;
    const Color color = UIDataUtils::GetWorthColor(worth);
    // Must be set before the first wait, since every wait below ends as soon as it is false.
    _isComing = true;
    ShowTip = false;
    if (curDisplayItemIdx == 0 && chest->Object()->IsActive()) {
        const double end = Time::Now() + FirstBreath;
        co_await Until([this, end] { return !_isComing || Time::Now() >= end; });
    }
    chest->Shine(color);
    // A single card has index 0 and gets no additional pause. Of three cards, the one with index 2
    // does, and with a worth of value 3 it waits 0.8 + 0.4 = 1.2 s.
    const bool isLast = curDisplayItemIdx > 0 && curDisplayItemIdx + 1 == displayRewardItems.size();
    co_await HoldBreath(Breaths[static_cast<size_t>(worth)] + (isLast ? LastBreath : 0));
    _isComing = false;
    // The order matters: RefreshContent() sets the colour, IsPrecious, and the values from which
    // CountUp() starts, and Animation() uses them all.
    RefreshContent();
    Animation();
    co_await Seconds(1.5f);
    ShowTip = true;
}

/// Builds up tension before a card: the previous one leaves, it becomes dark, and the chest shakes harder and
/// harder.
Routine PopPage_ChestInclude::HoldBreath(float seconds) {
    // A tap during the first pause has already cleared _isComing, so it skips the tension too.
    // With 0 seconds the previous card stays visible until Animation() starts it anew.
    if (seconds == 0 || !_isComing) co_return;
    card->Object()->SetActive(false);
    if (seconds > 0.5f) UnitsAudioHelper::PlayeUIClip("ChestTension");
    Animate::Tint(stageLight, stageLight->Color().WithAlpha(0.05f), 0.2f);
    chest->Swell(seconds);
    const double end = Time::Now() + seconds;
    // Each round lasts 0.2 s, and the last one is cut at the end. For 0.35 s the chest trembles
    // with 0.4, then with 0.65 for about 0.15 s. A tap ends both the inner wait and the loop.
    for (float strength = 0.4f; _isComing && Time::Now() < end; strength += 0.25f) {
        chest->Tremble(strength);
        const double next = std::min(Time::Now() + 0.2, end);
        co_await Until([this, next] { return !_isComing || Time::Now() >= next; });
    }
}

/// Lets the card fly out of the chest.
void PopPage_ChestInclude::Animation() {
    SceneObject* object = card->Object();
    object->SetActive(true);
    const bool isFromChest = chest->Object()->IsActive();
    card->SetAnchoredPosition({0, isFromChest ? -300.0f : -60.0f});
    object->SetLocalScale(0.1f * Vector3::One);
    object->SetLocalAngles({0, 0, 14});
    Animate::Jump(card, {0, 120}, 90, 0.32f);
    Animate::Scale(object, Vector3::One, 0.38f)->SetEase(Ease::OutBack);
    Animate::Rotate(object, Vector3::Zero, 0.38f)->SetEase(Ease::OutBack);
    chest->Recoil();
    sparks->Play();
    // Brings back the light that HoldBreath() may have dimmed to 0.05.
    Animate::Tint(stageLight, WorthColor->WithAlpha(0.5f), 0.25f);

    IsPrecious ? Flash(WorthColor, 0.7f, 0.5f) : Flash(WorthColor, 0.2f, 0.25f);

    if (IsPrecious)
        UnitsAudioHelper::PlayeUIClip("ChestTreasure");
    else  // a little higher for each card
        UnitsAudioHelper::PlayeUIClip("BPout", 1 + 0.06f * static_cast<float>(curDisplayItemIdx));
    CountUp();
}

// ---- what the card says

void PopPage_ChestInclude::RefreshContent() {
    const RewardContentItem& reward = Current();
    const RewardLook look = RewardLook::Of(reward);
    Icon = UIDataUtils::EmptySprite;  // for rewards without a picture
    Icon = look.icon;
    FJIcon = look.plane;
    IsFJ = !look.plane.IsEmpty();
    Name = look.name;
    Intro = look.intro;
    WorthColor = UIDataUtils::GetWorthColor(look.worth);
    NameColor = Color::White;
    IsPrecious = look.worth >= RewardWorth::Epic;
    // The number of cards after this one: with three cards it goes 2, 1, 0.
    RemainingNum = static_cast<int>(displayRewardItems.size() - curDisplayItemIdx) - 1;
    // The properties are reused for each card, so the flags of the previous one must be cleared
    // before the methods below set those that apply.
    IsCost = IsBlueprint = HasTransform = false;

    if (look.cost != CostType::none) ShowCost(look.cost);
    if (reward.k1 == "FJ") ShowPlane();
    if (reward.k1 == "LT") ShowBlueprint();
}

void PopPage_ChestInclude::ShowCost(CostType type) {
    IsCost = true;
    MyLabel = LanguageManager::GetValue("YourGear", LocalizeUtils::GetCostTypeName(type));
    CostValue = CostHelper::GetOwnVal(type);
}

void PopPage_ChestInclude::ShowPlane() {
    // The snapshot tells whether the player had the plane before this reward. Only then was it
    // exchanged for diamonds.
    if (SnapshotProfile::Inst()->IsPlaneOwned(Current().k2))
        ShowTransform(CostType::diamond, "OwnPlaneReward", ChestCfgData::ExchangePlaneToDiamond);
}

void PopPage_ChestInclude::ShowBlueprint() {
    const Text& plane = Current().k2;
    const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(plane);
    const BlueprintProgress progress(plane);
    IsBlueprint = true;
    BpName = LocalizeUtils::GetBpTypeName(category);
    NameColor = UIDataUtils::GetPlaneClassTextColor(category);
    PlaneLevel = progress.IsLevelFull()
                     ? LanguageManager::GetValue("MaxLevel")
                     : LanguageManager::GetValue("Lev", PlaneLevelRecordMgr::Inst()->GetPlaneLevel(plane));
    HandleActive = !progress.IsLevelFull();
    FillIcon = progress.LookOf().bar;
    HandleIcon = progress.LookOf().arrow;
    UpgradeBlueprintProgressHint = progress.Count();
    BpTips = !PlaneRecordMgr::Inst()->IsPlaneOwned(plane) ? LanguageManager::GetValue("BlueprintOfOtherPlane")
             : progress.IsEnough()                        ? LanguageManager::GetValue("CanUpgrade")
                                                          : Text("");

    const int before = SnapshotProfile::Inst()->GetBlueprint(plane);
    // The second argument shifts the present count back to that of the snapshot, so the slider
    // starts where it was before the reward. CountUp() then moves it to the present share.
    ProgressSlider = BlueprintProgress(plane, before - progress.Owned()).Share();
    // What should be there minus what is there. With 8 before, 5 won and 10 now, 3 were not kept,
    // and at 100 gold each the card shows 300. A result below 1 means that all were kept.
    const int extra = before + Current().amount - progress.Owned();
    if (extra < 1) return;
    const int gold = extra * PlaneUpgradeDataMgr::Inst()->GetExchageGold(category);
    ShowTransform(CostType::gold, "ExtraBpReward", gold);
    // Reports each time it runs, so filling the same card twice would count the exchange twice.
    GA::GameAnalysis::Reward_BlueprintExchangeToGold(gold);
}

void PopPage_ChestInclude::ShowTransform(CostType type, const char* tip, int amount) {
    HasTransform = true;
    CostIcon = UIDataUtils::GetCostSprite(type);
    TransformTip = LanguageManager::GetValue(tip, amount, LocalizeUtils::GetCostTypeName(type));
}

/// Counts up the amount on the card, and with it what the player has now.
void PopPage_ChestInclude::CountUp() {
    // A plane has no number on its card: 0 makes Num empty below.
    const int amount = Current().k1 == "FJ" ? 0 : Current().amount;
    const int owned = CostValue;
    const float before = ProgressSlider;
    // Without a blueprint the start and the end are equal, and the slider does not move.
    const float share = IsBlueprint ? BlueprintProgress(Current().k2).Share() : before;
    // The tween of the previous card could still be running and would write its own numbers onto
    // this card.
    if (_counting) _counting->Kill();
    // The values are captured as copies, so a tap that moves on to the next reward does not
    // disturb a count that is still running.
    _counting = Tween::Progress(this, amount > 1 ? 0.6f : 0.3f, [=, this](float progress) {
        // At least 1, so that the card never says "x0" at the start.
        const int counted = std::max(static_cast<int>(std::lround(progress * static_cast<float>(amount))), 1);
        Num = amount > 0 ? Format("x{0:N0}", counted) : "";
        // CostValue already contained the reward when it was read. With 500 owned and 100 won, it
        // runs from 401 to 500.
        if (IsCost) CostValue = owned - amount + counted;
        ProgressSlider = before + (share - before) * progress;
    });
}

void PopPage_ChestInclude::OnDismiss() {
    ChestPage::OnDismiss();
    SnapshotProfile::Inst()->FreeSnapshot(false);
}
