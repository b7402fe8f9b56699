/*
 * Keeps a light place for each message and lends views only to those near the visible window.
 * Filling first notes what was being read and takes the views back, then stacks the places
 * downwards, and at the end sets the content's height and restores the reading position. Views are
 * handed out afterwards, in the late update or on scrolling, from free views kept per template.
 * Heights are in the content's own coordinates, so the window's range changes as the list scrolls.
 */
#include "game/chat/pages/FakeChatItemMgr.h"

#include <algorithm>

#include "engine/scene/Instantiate.h"
#include "game/social/TeamManager.h"
#include "game/ui/binding/BaseBinding.h"

using namespace engine;

namespace {

/// How far out of sight messages already have their views.
constexpr float Margin = 400;

// False also when the player has no team member of his own. CanDonation demands a variable for its
// reason, which is not used here.
bool CanGive(const DonationRequestMessage& request) {
    const TeamMember* member = TeamManager::OwnMember();
    int reason = 0;
    return member &&
           member->DonationProfile->CanDonation(request.UserId, static_cast<int64_t>(request.RequestTime),
                                                request.PlaneCode, reason);
}

}  // namespace

void FakeChatItemMgr::OnCreated() {
    _scroll = Object()->GetInParents<ScrollView>();
    Listen(_scroll->ValueChanged, &FakeChatItemMgr::OnScroll);
}

// ---- filling

void FakeChatItemMgr::Init() {
    // The window and the distances must be taken before the places are cleared. With the window's
    // top at -500, a message whose top is at -520 is noted with distance 20; one starting above
    // the window is left out.
    const Range window = Window();
    _read.clear();
    for (FakeChatItem& item : FakeChatItems) {
        if (item.Top() <= window.top) _read.emplace_back(item.TextMessage, window.top - item.Top());
        Release(item);
    }
    // The views have gone back to _free above; they stay visible until ShowItems reuses or hides
    // them.
    FakeChatItems.clear();
}

void FakeChatItemMgr::AddFakeItem(float height, TextMessage* message) {
    // With the default spacing, a first message 100 high reaches from -16 to -116, and the next
    // one starts at -131.
    const float top = FakeChatItems.empty() ? -Padding : FakeChatItems.back().Bottom() - Space;
    const auto* request = dynamic_cast<DonationRequestMessage*>(message);
    FakeChatItems.push_back({.Position = {0, top - height / 2},
                             .Height = height,
                             .TextMessage = message,
                             .CanDonation = request && CanGive(*request)});
}

void FakeChatItemMgr::RemoveRedundantItem() {
    // Bottom() is negative, so subtracting it adds the used height: a last bottom of -116 gives
    // 132, an empty list just the padding.
    const float height = Padding - (FakeChatItems.empty() ? 0 : FakeChatItems.back().Bottom());
    const Range window = Window();
    // In a window 500 high, a list of 132 leaves 368 free. Moving every place down by that much
    // puts the newest message at the lower end; a list taller than the window is not moved.
    const float free = std::max(window.top - window.bottom - height, 0.0f);
    for (FakeChatItem& item : FakeChatItems) item.Position.y -= free;
    Rectangle::Of(*this).SetSize(LayoutAxis::Vertical, height + free);
    // Needs the final places and the new content size, so it comes last.
    KeepPlace();
    _isOutdated = true;
}

/// When the oldest messages are gone, or those of somebody whom the player has blocked, the others have
/// moved.
void FakeChatItemMgr::KeepPlace() {
    // The first noted message that still exists decides; the later ones are there in case earlier
    // ones are gone.
    for (const auto& [message, distance] : _read) {
        const auto place = std::ranges::find(FakeChatItems, message, &FakeChatItem::TextMessage);
        if (place == FakeChatItems.end()) continue;
        Rectangle& content = Rectangle::Of(*this);
        // If 100 units of older messages vanish, the message noted at -520 with distance 20 now
        // has its top at -420. With the window's top at -500, moved is -100: the content goes down
        // by 100, the window's top becomes -400, and the distance is 20 again.
        const float moved = Window().top - place->Top() - distance;
        if (moved != 0) content.SetAnchoredPosition(content.AnchoredPosition() + Vector2(0, moved));
        return;
    }
}

// ---- what is in sight

FakeChatItemMgr::Range FakeChatItemMgr::Window() const {
    const Rectangle& window = _scroll->viewport ? *_scroll->viewport : Rectangle::Of(*_scroll);
    const auto corners = window.WorldCorners();
    return {Object()->PointToLocal(corners[0]).y, Object()->PointToLocal(corners[1]).y};
}

bool FakeChatItemMgr::LastItemVisibleInView() const {
    return FakeChatItems.empty() || Window().Meets(FakeChatItems.back());
}

int FakeChatItemMgr::VisibleIndex(const FakeChatItem& item) const {
    if (!item.CanDonation) return 0;
    const Range window = Window();
    return item.Top() < window.bottom ? -1 : item.Bottom() > window.top ? 1 : 0;
}

float FakeChatItemMgr::VerticalNormalizedPos(float height) const {
    // Heights are negative: -500 in a list 2000 high gives 0.75, where 1 is the upper end and 0
    // the lower.
    return Clamp01(1 + height / Rectangle::Of(*this).Height());
}

void FakeChatItemMgr::LateUpdate() {
    if (_isOutdated) ShowItems();
}

void FakeChatItemMgr::ShowItems() {
    _isOutdated = false;
    const Range window = Window();
    const Range near{window.bottom - Margin, window.top + Margin};
    // All releases come before the first Take, so views that scroll out on one side can serve
    // messages coming in on the other in the same pass.
    for (FakeChatItem& item : FakeChatItems)
        if (!near.Meets(item)) Release(item);
    for (FakeChatItem& item : FakeChatItems)
        if (near.Meets(item) && !item.View) item.View = Take(item);
    // Only views left over are hidden, after the handing out, so a reused view is not switched off
    // and on again.
    for (const auto& [look, views] : _free)
        for (const auto& view : views) view->SetVisible(false);
}

void FakeChatItemMgr::Release(FakeChatItem& item) {
    // The pool is chosen by the message's kind, so a view returns to the template it was made
    // from. The exchange empties the place, which keeps a view from being in use and free at once.
    if (item.View) _free[TemplateFor(*item.TextMessage)].push_back(std::exchange(item.View, nullptr));
}

/// The view that has shown the message before, or any other, or a new one.
MsgItem* FakeChatItemMgr::Take(const FakeChatItem& item) {
    Template* look = TemplateFor(*item.TextMessage);
    auto& views = _free[look];
    if (views.empty()) views.push_back(Create(look));
    auto chosen = std::ranges::find_if(views, [&](const auto& v) { return v->HasShown(*item.TextMessage); });
    // The pool holds at least one view by now, so stepping back from the end gives its last one.
    if (chosen == views.end()) --chosen;
    MsgItem* view = *chosen;
    views.erase(chosen);
    Rectangle::Of(*view).PlaceFromEdge(LayoutAxis::Vertical, -item.Top(), item.Height);
    view->Show(*item.TextMessage);
    return view;
}

/// A new view shows its values at once, and not from the next frame on.
MsgItem* FakeChatItemMgr::Create(const Template* look) {
    SceneObject* view = Instantiate(look->root, Object());
    for (auto* binding : view->GetAllInChildren<UIBinding::BaseBinding>(true)) binding->UpdateBinding();
    return view->Need<MsgItem>();
}

Template* FakeChatItemMgr::TemplateFor(const TextMessage& message) const {
    if (dynamic_cast<const ActionTextMessage*>(&message)) return ActionItemTemplate;
    if (dynamic_cast<const DonationRequestMessage*>(&message)) return DonationRequestItemTemplate;
    if (dynamic_cast<const BattleTextMessage*>(&message)) return BattleItemTemplate;
    return MsgItemTemplate;
}
