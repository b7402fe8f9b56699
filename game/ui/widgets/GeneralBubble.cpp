/*
 * Copies the page's parameters into the bound texts, then places the bubble beside the element or
 * hides it when the place or size is lacking.
 */
#include "game/ui/widgets/GeneralBubble.h"

using namespace engine;

void GeneralBubble::OnRefreshInFact() {
    const auto told = Param.As<Params>();
    Title = told.title;
    Msg = told.msg;
    allowTweenOnDismiss = told.tweenOnDismiss;
    if (Param.ContainsKey("pos") && Param.ContainsKey("size"))
        Place(told);
    else
        HideOnceShown();
    // Otherwise a later refresh without a place would use the old one again.
    Param.Clear();
    // The bubble moves to another element.
    if (IsFinishedBringIn() && allowTweenOnBring)
        for (PageTweener* tween : Object()->GetAll<PageTweener>()) tween->PlayForward();
}

void GeneralBubble::Place(const Params& told) {
    // Starting from the plain size keeps the corrections for earlier texts from adding up.
    _rect->SetSizeDelta(told.bodySize == Vector2::Zero ? bodyOriginSize : told.bodySize);
    if (message) {
        const Vector2 room = message->Frame()->Size();
        // A text that needs 120 in a room of 80 adds 40 to the height; one that needs 60 takes
        // away 20.
        const float lacking = message->Measure(told.msg, room.x).y - room.y;
        _rect->SetSizeDelta(_rect->SizeDelta() + Vector2(0, lacking));
    }
    SetFinalPos(told.pos, told.size, told.dir);
    Body->SetAnchoredPosition(bodyOriginAnchorPos + told.bodyOffset);
}
