/*
 * Collects the offers that are open now, each with an id, and compares these with the ids noted in
 * the device's preferences. HasAny reports a difference, and MarkSeen notes the current ids, which
 * settles it until an offer changes.
 */
#include "game/store/offers/GiftNews.h"

#include <algorithm>

#include "engine/reflect/TextConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/LocalUserProfile.h"
#include "game/store/offers/FestivalPlaneIapPackData.h"
#include "game/store/offers/IAPFestivalGiftCfgData.h"
#include "game/store/offers/PushPackManager.h"
#include "game/store/offers/PushPlaneManager.h"

using namespace engine;

namespace {

struct Offer {
    const char* key;  // under which the id of the last one that was seen is noted
    Text id;
};

std::vector<Offer> Offers() {
    std::vector<Offer> offers;
    if (const auto* gift = CfgDataCollection::GetIAPFestivalGiftCfgData().GetActiveFestivalGift())
        offers.push_back({"Mark_FestivalGift", ToText(gift->id)});
    if (const auto* pack = CfgDataCollection::GetFestivalPlaneIapPackData().GetCurrentPushPack())
        offers.push_back({"Mark_FestivalPush", ToText(pack->productId)});
    PushPlaneManager& planes = *PushPlaneManager::Inst();
    // This comes before HasPushPlane, because a finished offer has to prompt the request for the
    // next plane. So even HasAny can send a request to the server.
    planes.UpdatePushPlaneStatus();
    if (planes.HasPushPlane()) offers.push_back({"Mark_Push", planes.PushPlaneCode()});
    const PushPackManager& pack = *PushPackManager::Inst();
    // The pack for newcomers comes once, so a constant serves as its id.
    if (!pack.OncePurchasedStarterPack() && pack.NewPlayerTimeLeft() > 0)
        offers.push_back({"Mark_NewPlayerGift", "1"});
    return offers;
}

}  // namespace

// An id that differs from the noted one is news: with 101 noted under "Mark_FestivalPush", pack
// 102 counts as unseen. An offer that has ended is not in the list and so raises nothing.
bool GiftNews::HasAny() {
    const auto& seen = LocalUserProfile::Inst()->Prefs;
    return std::ranges::any_of(Offers(),
                               [&](const Offer& offer) { return seen.GetString(offer.key) != offer.id; });
}

void GiftNews::MarkSeen() {
    for (const Offer& offer : Offers()) LocalUserProfile::Inst()->Prefs.SetString(offer.key, offer.id);
}
