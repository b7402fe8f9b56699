/*
 * Notes in the player's profile what he does on social networks; the rewards for counted shares
 * are given later, by OperationsRequests.
 */
#include "localserver/operations/SharingRequests.h"

#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/operations/OAProfile.h"

using namespace engine;

namespace {

constexpr const char *FacebookKey = "FacebookId", *SharedKey = "SharedPlane";

}  // namespace

void SharingRequests::SharedPlaneSuccess() {
    // The diamonds are for the first share only; the number under this key remembers that they
    // were given. Later shares skip to the counting below.
    if (!player->Number(SharedKey)) {
        player->Set(SharedKey, 1);
        player->Give({CostType::diamond, CfgDataCollection::GetMiscCfgData().FirstShareRwdDiamond});
    }
    auto activities = player->Get<OAProfile>();
    activities.DailyShare.Count(GiftTime(), GiftSeconds());
    activities.FestivalShare.Count(GiftTime(), GiftSeconds());
    player->Set(activities);
}

void SharingRequests::BindFaceBook(const Text& id) {
    constexpr size_t Longest = 64;
    // The limit counts bytes, not characters: 64 pass, 65 don't.
    if (id.IsEmpty() || id.Str().size() > Longest) throw Error("no network has such an id");
    player->Set(FacebookKey, id);
}

void SharingRequests::UnBindFaceBook() { player->Set(FacebookKey, ""); }
