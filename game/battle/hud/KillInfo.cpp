/*
 * Plays a line as one sequence of slide, pause and fade, which Hide can end at any moment.
 */
#include "game/battle/hud/KillInfo.h"

#include "engine/tween/Animate.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/GroupOpacity.h"

using namespace engine;

void KillInfo::Show(const Text& text) {
    // Ends the sequence before and sets the opacity to 0, where the new fade has to begin.
    Hide();
    Info->SetText(text);
    auto* group = Object()->Get<GroupOpacity>();
    Rectangle* line = Rectangle::Of(Object());
    line->SetAnchoredPosition({comesFrom, 0});
    const Ref<Sequence> show = Sequence::Create(this);
    show->Append(Animate::Fade(group, 1, 0.2f))->Join(Animate::Slide(line, {}, 0.3f))->AppendPause(3);
    show->Append(Animate::Fade(group, 0, 0.5f));
    _show = show;
}

void KillInfo::Hide() {
    if (_show) _show->Kill();
    Object()->Get<GroupOpacity>()->SetOpacity(0);
}
