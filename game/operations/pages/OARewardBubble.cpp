/*
 * Fills a reward bubble from its parameters and places it above the tapped picture.
 */
#include "game/operations/pages/OARewardBubble.h"

#include "engine/data/Texts.h"

void OARewardBubble::OnRefreshInFact() {
    const bool hasPlace = Param.ContainsKey("pos") && Param.ContainsKey("size");
    // Read before Param is cleared; clearing happens on both paths, so an old place is not used
    // again.
    const auto told = Param.As<Params>();
    Param.Clear();
    if (!hasPlace) return HideOnceShown();
    auto lines = engine::Split(told.content, '\n');
    // Pads missing lines with empty text and drops a fourth.
    lines.resize(3, "");
    Title = lines[0];
    Tip = lines[1];
    Own = lines[2];
    SetFinalPos(told.pos, told.size, BubbleDirection::Top);
    Body->SetAnchoredPosition(bodyOriginAnchorPos);
}
