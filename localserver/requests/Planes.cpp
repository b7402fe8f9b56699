/*
 * Sells planes and raises their levels, with both handlers registered under the names of their
 * requests. Each handler checks the request, then pays, and only then writes the new values, so a
 * refusal or a failed payment comes before the plane or level is granted.
 */
#include "engine/core/Error.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "localserver/Call.h"

using namespace engine;

namespace {

enum PurchaseKind { Normal = 1, InAdvance = 2 };

void PurchasePlane(Call& call) {
    const auto code = call.Value<Text>(0);
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(code);
    if (!plane || !plane->IsOpen) throw Error("there is no plane " + code.Str());
    Json planes = call.player["OwnerPlanes"];
    if (std::ranges::find(planes.Items(), Json(code)) != planes.Items().end())
        throw Error(code.Str() + " is owned already");
    // Any kind but InAdvance gets the normal price. A plane may lack one of the two prices, and
    // then it can't be bought in that way.
    const Cost price = call.Value<int>(1) == InAdvance ? plane->AdvCost : plane->Cost;
    if (price == Cost::None) throw Error(code.Str() + " is not for sale");
    call.player.Pay(price);
    planes.Append(code);
    call.player.Set("OwnerPlanes", std::move(planes));
}

void UpgradePlaneLevel(Call& call) {
    const auto code = call.Value<Text>(0);
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    // A plane without an entry is at level 1.
    const int level = call.player.Number("PlaneLevel", code, 1);
    // What would be left after the upgrade; below 0 there are too few. With 30 of 50 needed it is
    // -20, and the request is refused before gold is paid.
    const int blueprints =
        call.player.Number("Blueprint", code, 0) - upgrades.GetUpgradeBlueprint(code, level);
    if (level >= upgrades.GetPlaneMaxLevel(code)) throw Error(code.Str() + " can't get better");
    if (blueprints < 0) throw Error("not enough blueprints of " + code.Str());
    call.player.Pay({CostType::gold, upgrades.GetUpragdeGold(code, level)});
    call.player.Set("Blueprint", code, blueprints);
    call.player.Set("PlaneLevel", code, level + 1);
    // Blueprints, gold and experience all go by the level that the plane leaves: from 3 to 4,
    // those of level 3 count.
    call.player.AddExp(upgrades.GetUpragdeExp(code, level));
}

}  // namespace

Requests PlaneRequests() {
    return {{"PurchasePlane", &PurchasePlane}, {"UpgradePlaneLevel", &UpgradePlaneLevel}};
}
