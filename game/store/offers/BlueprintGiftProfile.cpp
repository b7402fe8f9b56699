/*
 * Holds one round of blueprint offers with its start, its length and the indices bought so far; a
 * round that is over or has no gifts has no time left.
 */
#include "game/store/offers/BlueprintGiftProfile.h"

#include <algorithm>

#include "game/player/TimeManager.h"

BlueprintGiftStatus BlueprintGiftProfile::StatusOf(int gift) const {
    return std::ranges::count(_purchased, gift) ? BlueprintGiftStatus::Purchased
                                                : BlueprintGiftStatus::CanBuy;
}

double BlueprintGiftProfile::TimeLeft() const {
    const double now = TimeManager::InstAC()->ServerTime();
    return IsOpen(now) ? EndTime() - now : 0;
}

// Purchases are indices into the list of gifts, so they are cleared along with it; otherwise gifts
// of the new round would count as bought.
void BlueprintGiftProfile::Offer(std::vector<BlueprintGift> gifts, double now, double duration) {
    _gifts = std::move(gifts);
    _purchased.clear();
    _start = now;
    _duration = duration;
}
