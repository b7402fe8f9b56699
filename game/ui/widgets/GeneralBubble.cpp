#include "game/ui/widgets/GeneralBubble.h"

#include "engine/reflect/TextConversion.h"

using namespace engine;

namespace {
Text TextOf(const Boxed& value) { return value.IsNone() ? "" : ToText(*value.Type(), value.Data()); }
}  // namespace

void GeneralBubble::OnRefreshInFact() {
    Title = TextOf(Param["title"]);
    Msg = TextOf(Param["msg"]);
    allowTweenOnDismiss = Param.TryGet<bool>("tweenOnDismiss", allowTweenOnDismiss);
    _hasPlace = Param.ContainsKey("pos") && Param.ContainsKey("size");
    if (_hasPlace)
        Place();
    else
        Hide();
    Param.Clear();
    // It goes to another element.
    if (IsFinishedBringIn() && allowTweenOnBring)
        for (PageTweener* tween : Object()->GetAll<PageTweener>()) tween->PlayForward();
}

/// What is still coming in could not go before.
void GeneralBubble::OnFinishBringIn() {
    if (!_hasPlace) Hide();
}

void GeneralBubble::Place() {
    _rect->SetSizeDelta(Param.TryGet<Vector2>("bodySize", bodyOriginSize));
    SetFinalPos(Param.TryGet<Vector3>("pos"), Param.TryGet<Vector2>("size"),
                Param.TryGet<BubbleDirection>("dir", BubbleDirection::Bottom));
    Body->SetAnchoredPosition(bodyOriginAnchorPos + Param.TryGet<Vector2>("bodyOffset"));
}
