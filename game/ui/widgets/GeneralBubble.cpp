#include "game/ui/widgets/GeneralBubble.h"

using namespace engine;

void GeneralBubble::OnRefreshInFact() {
    const auto told = Param.As<Params>();
    Title = told.title;
    Msg = told.msg;
    allowTweenOnDismiss = told.tweenOnDismiss;
    _hasPlace = Param.ContainsKey("pos") && Param.ContainsKey("size");
    if (_hasPlace)
        Place(told);
    else
        Hide();
    Param.Clear();
    // The bubble moves to another element.
    if (IsFinishedBringIn() && allowTweenOnBring)
        for (PageTweener* tween : Object()->GetAll<PageTweener>()) tween->PlayForward();
}

/// Closes a bubble that was to close before its entrance had ended.
void GeneralBubble::OnFinishBringIn() {
    if (!_hasPlace) Hide();
}

void GeneralBubble::Place(const Params& told) {
    _rect->SetSizeDelta(told.bodySize == Vector2::Zero ? bodyOriginSize : told.bodySize);
    SetFinalPos(told.pos, told.size, told.dir);
    Body->SetAnchoredPosition(bodyOriginAnchorPos + told.bodyOffset);
}
