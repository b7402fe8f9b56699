/*
 * Answers the device's requests to ask for blueprints, give one, or take a share of a gift.
 * TeamHelper applies the rules for blueprints and throws when one is broken, so no success is sent
 * then. Gifts are handled here, directly on the team's list.
 */
#include "localserver/social/TeamHelpRequests.h"

#include <algorithm>

#include "localserver/Now.h"
#include "localserver/social/TeamHelper.h"

using namespace engine;

void TeamHelpRequests::DonationRequest(const Text& planeCode) {
    TeamHelper(*players, OwnTeam(), player->Id(), Now()).Ask(planeCode);
    Reply("DonationRequestSuccess", Json::Object());
}

/// When somebody else was faster, or the other wants something else by now, the player has his blueprint
/// back.
void TeamHelpRequests::Donation(const Text& planeCode, int playerId, int64_t requestTime) {
    Team& team = OwnTeam();
    TeamHelper giver(*players, team, player->Id(), Now());
    if (team.Has(playerId)) {
        TeamHelper asker(*players, team, playerId, Now());
        const auto& wish = asker.Request();
        // The time and the plane together identify the request, so a newer one for the same plane
        // isn't served by an old tap.
        if (wish.IsValid() && wish.RequestTime() == requestTime && wish.PlaneCode() == planeCode) {
            giver.GiveTo(asker);
            return Reply("DonationSuccess", Json::Object{{"DonatePlaneCode", planeCode}});
        }
    }
    wantsProfile = true;
    Reply("DonationSuccess", Json::Object());
}

void TeamHelpRequests::ReceiveTeamGift(int giftId) {
    enum Failure { NoneLeft = 1, HasOne };
    const int id = player->Id();
    Team& team = OwnTeam();
    auto& gifts = team.gifts;
    const auto gift = std::ranges::find(gifts, giftId, &TeamGift::id);
    // Checked first in both conditions below, since a gift that wasn't found must not be read.
    const bool isThere = gift != gifts.end() && static_cast<double>(gift->EndTime()) > Now();
    if (isThere && gift->IsSharedWith(id, team.members.at(id).joined) && gift->IsFor(id)) {
        gift->ReceiveInfo.push_back(id);
        --gift->LeftCount;
        player->Give({CostType::diamond, gift->Quantity});
        return Reply("ReceiveTeamGiftSuccess", Json::Object{{"TeamGiftNum", gift->Quantity}});
    }
    // State is 2 if he has already taken from a running gift, otherwise 1, also when it has ended
    // or isn't shared with him.
    const bool hasOne = isThere && std::ranges::count(gift->ReceiveInfo, id);
    Reply("ReceiveTeamGiftFailed", Json::Object{{"State", static_cast<int>(hasOne ? HasOne : NoneLeft)}});
}
