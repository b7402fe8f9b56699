/*
 * Shows the content of a chest in a bubble beside the tapped element. A refresh fills the model
 * while the bubble is transparent, waits until the layout has its size, and then places the bubble
 * and its arrow. lastBubbleGo links the steps: it is the element to point at, it reveals a second
 * tap, and it tells LateUpdate() which presses to ignore. It is cleared once the bubble has gone.
 */
#include "game/chests/slots/PopPage_Bubble.h"

#include "engine/input/Input.h"
#include "engine/ui/Selection.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/ui/widgets/RectTransformExtend.h"

using namespace engine;

// A maximum of 0 hides the line and leaves its old texts. A valueFunc replaces the standard text.
void Infobar::SetUp(const IntValueRange& range, const Text& key, const Text& icon,
                    const ValueFunc& valueFunc) {
    LocalScale = Vector3::One;
    Active = range.max > 0;
    if (Active) Set(key, icon, valueFunc ? valueFunc() : Format("{0:N0}-{1:N0}", range.min, range.max));
}

void Infobar::SetUp(int amount, const Text& key, const Text& icon, const ValueFunc& valueFunc) {
    LocalScale = Vector3::One / 2;  // pictures of amounts are large
    Active = amount > 0;
    if (Active) Set(key, icon, valueFunc ? valueFunc() : Format("x{0:N0}", amount));
}

void Infobar::Set(const Text& key, const Text& icon, const Text& value) {
    Key = key;
    Icon = icon;
    Value = value;
}

void PopPage_Chest_BubbleModel::SetUp(int chestId, int leagueLevel) {
    const ChestLeagueCfgData& leagues = CfgDataCollection::GetLeagueBattleChestCfgData();
    const auto line = [this](int i) { return UIBinding::UIBindingHelper::GetItem(i, BubbleInfoItemList); };
    line(0)->SetUp(leagues.GetRewardGoldAmountRangeByLeague(leagueLevel, chestId),
                   LanguageManager::GetValue("Gold"), "Small_Icon_Gold");
    line(1)->SetUp(leagues.GetRewardChipAmountRangeByLeague(leagueLevel, chestId),
                   LanguageManager::GetValue("CostName_T1"), "Small_Icon_chip");
    line(2)->SetUp(leagues.GetRewardBlueprintAmountByLeague(leagueLevel, chestId),
                   LanguageManager::GetValue("Blueprint"), "Icon_Blueprint_Gray");

    const int least = ChestPreview(chestId, leagueLevel).ListLeast(BlueprintItem);
    // Items from an earlier, richer chest would otherwise remain visible: with 2 filled out of 4,
    // items 2 and 3 are switched off.
    for (int i = least; i < BlueprintItem.Count(); ++i) BlueprintItem.GetItem(i)->Active = false;
    BpActive = least > 0;
}

/// The bubble belongs to the element that was tapped. A second tap on that closes it.
void PopPage_Bubble::OnRefresh() {
    // An earlier refresh may still be waiting to place and show the bubble with its old
    // parameters.
    StopRoutines();
    SceneObject* tapped = Selection::Current();
    // A missing selection does not count as a second tap, even if the last one was missing too.
    if (tapped && tapped == lastBubbleGo) return HideOnceShown();
    lastBubbleGo = tapped;
    const auto told = Param.As<Params>();
    StandardModel()->SetUp(told.ChestId, told.LeagueLevel);
    canvasG->SetOpacity(0);
    StartRoutine(AfterRefresh(told));
}

/// Places the bubble after its size is known, and then shows it.
Routine PopPage_Bubble::AfterRefresh(Params told) {
    co_await EndOfFrame();
    co_await EndOfFrame();
    Place(told);
    canvasG->SetOpacity(1);
}

void PopPage_Bubble::Place(const Params& told) {
    // For each side of the bubble, the arrow's anchor as x and y, and its angle as z. The order
    // must match GetIntPos().
    static constexpr Vector3 Anchors_ZRotation[] = {
        {1, 0.5f, 180}, {0.5f, 0, 90}, {0, 0.5f, 0}, {0.5f, 1, -90}};
    // Without a tapped element, the bubble points at the page's own position, with a size of zero.
    Vector3 place = rect->Object()->Position();
    Vector2 size;
    if (const Rectangle* element = lastBubbleGo ? Rectangle::Of(lastBubbleGo) : nullptr) {
        place = RectTransformExtend::GetWidgetWorldPoint(element);
        size = element->Size() * element->Object()->LocalScale().XY();
    }
    const BubblePlace::Bubble found = BubblePlace::CalculationBubble(*rect, place, size, layout->Size(),
                                                                     told.Dir, told.Offset, told.FillDir);
    layout->Object()->SetPosition(found.Pos);
    const Vector3& side = Anchors_ZRotation[BubblePlace::GetIntPos(found.Dir)];
    arrow->SetAnchors(side.XY(), side.XY());
    // Must follow SetPosition(), because the local point depends on where the layout is now.
    const Vector2 way = layout->Object()->PointToLocal(place).XY();
    // An x of 0.5 means the upper or lower edge, along which the arrow slides sideways to the
    // target. On the other two edges it slides up or down.
    arrow->SetAnchoredPosition(side.x == 0.5f ? Vector2(way.x, 0) : Vector2(0, way.y));
    arrow->Object()->SetLocalAngles({0, 0, side.z});
}

void PopPage_Bubble::LateUpdate() {
    const bool isPressed = Input::PointerWentDown() || !Input::Touches().empty();
    // A press on the same element is left to OnRefresh(). If this closed the bubble too, both
    // would react to one tap.
    if (isPressed && Selection::Current() != lastBubbleGo) HideOnceShown();
}

void PopPage_Bubble::OnFinishDismiss() {
    canvasG->SetOpacity(0);
    // Otherwise the next tap on the same element would count as a second one and not open the
    // bubble.
    lastBubbleGo = nullptr;
}
