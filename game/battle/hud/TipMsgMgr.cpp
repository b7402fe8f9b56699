/*
 * Shows lines by using the labels of TextArr in turn. Construct hides them, and PopMsg fades one
 * in, holds it, fades it out and hides it again.
 */
#include "game/battle/hud/TipMsgMgr.h"

#include "engine/tween/Animate.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/Tweens.h"

using namespace engine;

void TipMsgMgr::Construct() {
    for (const auto& line : TextArr) line->Object()->SetActive(false);
}

void TipMsgMgr::PopTxtMsg(const Text& text, const Options& options) {
    if (Exist()) return Inst()->PopMsg(text, options);
    Log::Error("Need a TxtMsgPage instance in the scene!");
}

void TipMsgMgr::PopMsg(const Text& text, const Options& options) {
    // With three labels, the calls use 0, 1, 2 and then 0 again. There must be at least one label.
    Label* line = TextArr[_next++ % TextArr.size()];
    line->Object()->SetFirst();
    line->Object()->SetActive(true);
    line->SetText(text);
    line->SetColor(options.color.WithAlpha(0));
    // The old sequence must go first, or its last step would hide the label while the new text is
    // showing.
    Tweens::Kill(line);
    Sequence::Create(line)
        ->Append(Animate::Fade(line, 1, options.fadein))
        ->AppendPause(options.sustain)
        ->Append(Animate::Fade(line, 0, options.fadeout))
        ->AppendCall([line] { line->Object()->SetActive(false); })
        ->SetRealTime();
}
