/*
 * Plays the banner for the unlocked achievements handed over in Params, one after the other, and
 * then hides the page. The queue sets the bound texts and awaits PlayStarTween, which slides the
 * banner in, lights the stars and slides it out before the next entry begins. Dismissing the page
 * stops the routines and clears the parameter.
 */
#include "game/tasks/pages/PopPage_Achieve.h"

#include "engine/tween/Animate.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/missions/BattleManager.h"
#include "game/hangar/hall/Han.h"

using namespace engine;

namespace {

// In seconds.
constexpr float BetweenStars = 0.2f;
constexpr float TimeToRead = 1.2f;

}  // namespace

void PopPage_Achieve::OnBringIn() {
    HideAllStar();
    // An earlier showing may have been dismissed in the middle of a slide, so the banner is put
    // back first.
    tweenTarget->SetAnchoredPosition(_waitingPlace);
    const auto infos = Param.As<Params>().info;
    if (infos.empty() || !IsCurrentSceneCanPopAchievements()) return HideOnceShown();
    StartRoutine(PlayTweenInQueue(infos));
}

void PopPage_Achieve::OnDismiss() {
    StopRoutines();
    Param.Clear();
}

/// Not on the way from one scene to the other.
bool PopPage_Achieve::IsCurrentSceneCanPopAchievements() { return Han::Exist() || BattleManager::Exist(); }

void PopPage_Achieve::HideAllStar() {
    for (const auto& star : starAnims) star->Object()->SetActive(false);
}

Routine PopPage_Achieve::PlayTweenInQueue(std::vector<UnlockAchievementInfo> infos) {
    for (const UnlockAchievementInfo& info : infos) {
        Achi = info.name;
        AchievementTag = info.tag;
        // PlayStarTween uses the count as a bound for starAnims, so it is capped: 5 stars on a
        // banner with 3 light 3.
        co_await PlayStarTween(std::min(info.toStar, static_cast<int>(starAnims.size())));
    }
    HideOnceShown();
}

Routine PopPage_Achieve::PlayStarTween(int starCount) {
    if (starCount < 1) co_return;
    UnitsAudioHelper::PlayeUIClip("Achievement");
    // The place on show mirrors the waiting place: a banner that waits at x = -300 slides to 300.
    co_await Slide(-_waitingPlace.x, bringCurve);
    for (int i = 0; i < starCount; ++i) {
        starAnims[i]->Object()->SetActive(true);
        co_await RealSeconds(BetweenStars);
    }
    co_await RealSeconds(TimeToRead);
    co_await Slide(_waitingPlace.x, dismissCurve);
    HideAllStar();
}

Routine PopPage_Achieve::Slide(float to, Curve curve) {
    const auto slide = Animate::Slide(tweenTarget, {to, _waitingPlace.y}, moveDuration);
    slide->SetCurve(curve)->SetRealTime();
    co_await Until([slide] { return slide->IsOver(); });
}
