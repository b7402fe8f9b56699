/*
 * Offers the player one plane a day, going round the categories. When the day is over,
 * UpdatePushPlaneStatus picks the next plane with GetPushPlane and sends the choice to the server.
 * Promote and NotePurchase are the steps that change the offer, and LoadProfile takes over the
 * resulting record. The planes already offered are remembered by category, so that they don't come
 * again before the others have had their turn.
 */
#include "game/store/offers/PushPlaneManager.h"

#include <algorithm>
#include <array>

#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/store/offers/FestivalPlaneIapPackData.h"

using namespace engine;

namespace {

// The order in which the categories take turns.
constexpr std::array Categories{PlaneCategory::C, PlaneCategory::B, PlaneCategory::A, PlaneCategory::S};

double Now() { return TimeManager::InstAC()->ServerTimeZoomNow(); }

/// Whether the store sells the plane for real money, too, before an offer of today is over.
bool IsInPack(const Text& planeCode) {
    const FestivalPlaneIapPackData& packs = CfgDataCollection::GetFestivalPlaneIapPackData();
    const DateTime now = TimeManager::InstAC()->ClientTrustyNowTime();
    // Testing both now and a day ahead also catches a pack that starts during the offer and still
    // runs at its end.
    return std::ranges::any_of(
        std::array{now, now.AddSeconds(PushPlaneManager::Sustain)}, [&](const DateTime& time) {
            const FestivalPlaneIapPackItem* pack = packs.GetActiveFestivalPlaneIapPackItem(time);
            return pack && pack->plane == planeCode;
        });
}

/// All categories, with the last plane's own at the end.
auto CategoriesAfter(const Text& planeCode) {
    // After a plane of category B the order is A, S, C, B. An unknown plane, or none yet, leaves
    // it at C, B, A, S.
    auto order = Categories;
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    const auto last = plane ? std::ranges::find(order, plane->Category) : order.end();
    if (last != order.end()) std::ranges::rotate(order, last + 1);
    return order;
}

}  // namespace

void PushPlaneManager::Fields(RecordFields& record) {
    record("code", _code)("buyed", _isBought).Moment("time", _time);
    // Each category is a key of its own in the record, and operator[] creates the missing ones, so
    // that a new player's record has all four lists.
    for (const PlaneCategory category : Categories) record(ToText(category).Str(), _pushed[category]);
}

void PushPlaneManager::LoadProfile(const Text& record) {
    *this = ReadRecord(record, *this);
    // With an offer still running there is nothing to ask for, so the pause starts afresh for the
    // next change.
    if (!IsOver(Now())) _pause.Reset();
}

bool PushPlaneManager::HasPushPlane() const {
    return IsForSale(_code, Now()) && PlaneEtcInfoMgr::Inst()->IsValidPlane(_code);
}

double PushPlaneManager::GetPushPlaneLeftTime() const { return std::max(0.0, _time + Sustain - Now()); }

// Can be called repeatedly: it does nothing while an offer runs. The pause is tried last, so it is
// left alone when there is no plane to ask for.
void PushPlaneManager::UpdatePushPlaneStatus() {
    if (!IsOver(Now())) return;
    const auto next = GetPushPlane();
    if (!next || !_pause.TryEnd()) return;
    Client::RequestWithoutMask("FreshPushPlane",
                               {next->code, ToText(next->category), next->startsAnew ? "1" : "0"});
}

std::optional<PushPlaneManager::NextPlane> PushPlaneManager::GetPushPlane() const {
    const auto planes = PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedPushPlane();
    for (const PlaneCategory category : CategoriesAfter(_code)) {
        // The map must have an entry for every category, even an empty one, because the iterator
        // is dereferenced directly.
        std::vector<Text> candidates = planes.find(category)->second;
        std::erase_if(candidates, IsInPack);
        if (candidates.empty()) continue;
        // With candidates C01 and C02, of which C01 was offered, C02 is next. If both were
        // offered, it is C01 again with startsAnew set. Categories without candidates were skipped
        // above, so front() is valid.
        const auto pushed = FindOr(_pushed, category, {});
        const auto isNew = [&](const Text& plane) { return !std::ranges::count(pushed, plane); };
        const auto found = std::ranges::find_if(candidates, isNew);
        const bool startsAnew = found == candidates.end();
        return NextPlane{startsAnew ? candidates.front() : *found, category, startsAnew};
    }
    return std::nullopt;
}

// A new round forgets the category's earlier planes first: C01, C02 becomes just C01. Without
// that, each later choice in this category would find nothing new and pick the first candidate
// again.
void PushPlaneManager::Promote(const NextPlane& plane, double now) {
    _code = plane.code;
    _time = now;
    _isBought = false;
    auto& pushed = _pushed[plane.category];
    if (plane.startsAnew) pushed.clear();
    if (!std::ranges::count(pushed, plane.code)) pushed.push_back(plane.code);
}

// The time stays as it is, so the next plane still waits for the end of the day. The bought plane
// leaves the lists, which hold only those offered and not bought.
void PushPlaneManager::NotePurchase() {
    _isBought = true;
    for (auto& [category, pushed] : _pushed) std::erase(pushed, _code);
}
