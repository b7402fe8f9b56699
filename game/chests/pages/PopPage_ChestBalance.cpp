/*
 * Fills the list with all rewards at once, but keeps it transparent until the end of the frame,
 * when a routine builds one tween sequence that reveals the rows in turn. The sequence calls back
 * for each row to play a sound and start its counting. Its completion sets ShowTip, and that flag
 * decides whether a tap doubles the speed or closes the page.
 */
#include "game/chests/pages/PopPage_ChestBalance.h"

#include <algorithm>

#include "engine/tween/Animate.h"
#include "engine/ui/GroupOpacity.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/display/RewardKey.h"

using namespace engine;

namespace {

/// Three rows are smaller, so that they have room below the title.
float ScaleOf(int rewards) { return rewards <= 5 ? 1.45f : rewards <= 14 ? 1 : 0.85f; }

}  // namespace

void PopPage_ChestBalance::OnBringIn() {
    const auto told = Param.As<Params>();
    SetHandle(told.handle);
    IsChest = told.isChest;
    HasWeapon = std::ranges::any_of(
        told.rewardContent, [](const RewardContentItem& each) { return RewardKey(each.k1).IsWeapon(); });
    if (IsChest) CoverHangar();
    ShowTip = false;
    timeScale = 1;
    BalanceList.Fill(told.rewardContent, &ChestBalanceItemModel::Show);
    list->SetLocalScale(ScaleOf(BalanceList.Count()) * Vector3::One);
    // Create() shrinks and hides the single rows only after the frame, so until then the whole
    // list must be invisible.
    list->Get<GroupOpacity>()->SetOpacity(0);
    StartRoutine(Create());
}

/// Plays the entrance, once the rows exist.
Routine PopPage_ChestBalance::Create() {
    co_await EndOfFrame();
    list->Get<GroupOpacity>()->SetOpacity(1);
    tweenSequence = Sequence::Create(this);
    tweenSequence->AppendPause(0.25f);
    int index = 0;
    for (SceneObject* row : list->Children()) {
        row->Get<GroupOpacity>()->SetOpacity(0);
        row->SetLocalScale(1.8f * Vector3::One);
        tweenSequence->AppendCall([this, index] { ShowItem(index); });
        tweenSequence->Append(Animate::Scale(row, Vector3::One, 0.16f));
        // The fade runs beside the scaling, so a row takes 0.16 s.
        tweenSequence->Join(Animate::Fade(row->Get<GroupOpacity>(), 1, 0.1f));
        ++index;
    }
    tweenSequence->AppendPause(0.3f);
    tweenSequence->OnComplete({this, &PopPage_ChestBalance::OnAminComplete});
    tweenSequence->SetTimeScale(timeScale);
}

void PopPage_ChestBalance::ShowItem(int index) {
    UnitsAudioHelper::PlayeUIClip("ChestItemDisplay");
    BalanceList.GetItem(index)->CountUp();
}

void PopPage_ChestBalance::OnAminComplete() {
    ShowTip = true;
    tapTxt->SetColor(tapTxt->Color().WithAlpha(0));
    Animate::Fade(tapTxt, 1, 1);
}

void PopPage_ChestBalance::OnTapClose() {
    if (ShowTip) return Hide();
    // A tap before the sequence exists is not lost, because Create() applies the stored factor.
    // Three taps give 8.
    timeScale *= 2;
    if (tweenSequence) tweenSequence->SetTimeScale(timeScale);
}
