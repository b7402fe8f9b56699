/*
 * Runs one sequence for each reward: 80 units of way in 1 second while it fades in, a pause of 1.5
 * seconds, and 80 more in 0.75 while it fades out.
 */
#include "game/battle/hud/InGameRewardGoldItem.h"

#include "engine/tween/Animate.h"

using namespace engine;

namespace {
constexpr Vector2 StartPos{450, -50};
constexpr Vector2 MidPos{450, 30};
constexpr Vector2 FinishPos{450, 110};
}  // namespace

void InGameRewardGoldItem::ShowRewardGold(const Text& reward) {
    // A sequence still running would move the same text against the new one.
    if (_rise) _rise->Kill();
    text->SetText(reward);
    Rectangle* place = Rectangle::Of(Object());
    auto* group = Object()->Get<GroupOpacity>();
    place->SetAnchoredPosition(StartPos);
    group->SetOpacity(0);
    const Ref<Sequence> rise = Sequence::Create(this);
    rise->Append(Animate::Slide(place, MidPos, 1))->Join(Animate::Fade(group, 1, 1))->AppendPause(1.5f);
    rise->Append(Animate::Slide(place, FinishPos, 0.75f))->Join(Animate::Fade(group, 0, 0.75f));
    rise->SetRealTime();
    _rise = rise;
}
