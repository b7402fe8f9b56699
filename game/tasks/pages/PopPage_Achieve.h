#pragma once

#include "engine/tween/TweenAnimation.h"
#include "engine/ui/Rectangle.h"
#include "game/tasks/AchievementProfile.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// A moment of pride: a banner slides in and lights the stars that the player has just won, for one kind of
/// achievements after the other. Fingers reach what lies below it.
class PopPage_Achieve : public AbstractPage {
public:
    struct Params {
        std::vector<UnlockAchievementInfo> info;
    };

    UIBinding::Property<engine::Text> Achi;            // the name of what was achieved
    UIBinding::Property<engine::Text> AchievementTag;  // for its medal

    /// The banner. It waits beyond the edge, as far from it as it is seen on this side.
    engine::Ref<engine::Rectangle> tweenTarget;
    /// The stars in their order. Each is lit when it is switched on.
    std::vector<engine::Ref<engine::TweenAnimation>> starAnims;
    float moveDuration = 0.4f;
    engine::Curve bringCurve;
    engine::Curve dismissCurve;

protected:
    void OnCreate() override { _waitingPlace = tweenTarget->AnchoredPosition(); }
    void OnBringIn() override;
    void OnDismiss() override;

private:
    static bool IsCurrentSceneCanPopAchievements();
    void HideAllStar();
    engine::Routine PlayTweenInQueue(std::vector<UnlockAchievementInfo> infos);
    engine::Routine PlayStarTween(int starCount);
    engine::Routine Slide(float to, engine::Curve curve);

    engine::Vector2 _waitingPlace;
};
