/*
 * Holds what the features' requests share: the checks that stop a request with an error, the
 * replies, and the search for the class that handles a request. The checks throw, so a method
 * should call them before it relies on the plane or team.
 */
#include "localserver/Requests.h"

#include <algorithm>

#include "game/player/net/RemoteMethods.h"
#include "localserver/Now.h"

using namespace engine;

Json ReplyItem(std::string_view method, Json value) {
    return Json::Object{{"method", method}, {"params", std::move(value)}};
}

double Requests::GiftSeconds() const {
    constexpr double Day = 86400;
    const double tooOld = Now() - 2 * Day - Seconds();
    // Adds as few whole days as bring the time within two days of now. A request from 5.25 days
    // ago is 3.25 days too old, gets 4 days and counts as 1.25 days ago. A newer one stays as it
    // is.
    return Seconds() + std::max(std::ceil(tooOld / Day), 0.0) * Day;
}

void Requests::RequirePlane(const Text& planeCode) const {
    if (!player->OwnsPlane(planeCode)) throw Error("the player does not own plane " + planeCode.Str());
}

Team& Requests::OwnTeam() const {
    Team* team = players->TeamOf(*player);
    if (!team) throw Refusal("NotInTeamAnyMore");
    return *team;
}

void Requests::ShowReward(std::string_view tag, Json content) {
    content.Set("_tag", tag);
    Reply("UpdateProfile", Json::Object{{"_EtcRwd", content.Write()}});
}

const ClassInfo* Requests::FeatureOf(std::string_view request) {
    const auto features = ClassInfo::All();
    const auto found = std::ranges::find_if(features, [&](const ClassInfo* feature) {
        // Only classes derived directly from Requests are found, not those with another class in
        // between.
        return feature->baseId && *feature->baseId == typeid(Requests) &&
               FindRemoteMethod(*feature->id, request);
    });
    return found == features.end() ? nullptr : *found;
}
