/*
 * Works out from the player's record and the age of his account whether the newcomers' pack is
 * still open to him.
 */
#include "game/store/offers/PushPackManager.h"

#include <algorithm>

#include "engine/data/Json.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"

using namespace engine;

void PushPackManager::LoadProfile(const Text& record) {
    // A record that can't be parsed counts as one without the purchase.
    _oncePurchasedStarterPack = Json::Parse(record).value_or(Json()).Contains("6");
}

// An account two days old has 604800 - 172800 = 432000 seconds left. A creation date that can't be
// read gives 0, which ends the offer.
double PushPackManager::NewPlayerTimeLeft() const {
    const auto createdAt = DateTime::Parse(UserProfile::Inst()->CreateAt);
    if (!createdAt) return 0;
    const TimeSpan age = TimeManager::InstAC()->ServerDateTimeAtServerTimeZoom() - *createdAt;
    return std::max(0.0, NewPlayerGiftDuration - age.TotalSeconds());
}
