/*
 * Turns diamonds bought for a team into gifts that its members can take. Keep only adds a purchase
 * to the buyer's record; HandOver later packs each one into the team's list, once he has a team.
 */
#include "localserver/social/TeamGifts.h"

#include <algorithm>
#include <cmath>

using namespace engine;

namespace {

constexpr const char* Key = "TeamGifts";

}  // namespace

void TeamGifts::Keep(Player& player, int diamonds, int packets) {
    player.Append(Key, Json::Object{{"diamonds", diamonds}, {"packets", packets}});
}

void TeamGifts::HandOver(Players& players, Player& player, double now) {
    const Json& waiting = player[Key];
    Team* team = waiting.Size() > 0 ? players.TeamOf(player) : nullptr;
    if (!team) return;
    // Gifts that have ended go first, so the new ids are compared only with those still running.
    std::erase_if(team->gifts,
                  [=](const TeamGift& gift) { return static_cast<double>(gift.EndTime()) <= now; });
    for (const Json& bought : waiting.Items()) {
        TeamGift gift = Pack(bought, player, now);
        // Ids follow the clock, so that none comes again.
        for (const TeamGift& other : team->gifts) gift.id = std::max(gift.id, other.id + 1);
        team->gifts.push_back(std::move(gift));
    }
    // Forgotten only after all are packed; without a team the early return leaves them waiting.
    player.Forget(Key);
}

TeamGift TeamGifts::Pack(const Json& bought, const Player& tycoon, double now) {
    const double diamonds = bought["diamonds"].Number().value_or(0);
    const double copies = bought["packets"].Number().value_or(1);
    return {.id = static_cast<int>(now),
            .TycoonId = tycoon.Id(),
            .TycoonAilas = tycoon.Name(),
            .IsVip = tycoon.IsVipAt(now),
            .Quantity = static_cast<int>(std::lround(diamonds / copies)),
            .LeftCount = static_cast<int>(copies),
            .Time = static_cast<int64_t>(now)};
}
