/*
 * Buys planes and raises their levels and technologies. Each request first makes its checks, which
 * throw an Error, then lets the player pay, and only then changes the plane, so a request refused
 * by a check leaves him as he was.
 */
#include "localserver/hangar/PlaneRequests.h"

#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/TechCfgData.h"
#include "localserver/operations/Activities.h"

using namespace engine;

void PlaneRequests::PurchasePlane(const Text& planeCode, PurchaseKind kind, const Text&) {
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    if (!plane || !plane->IsOpen) throw Error("there is no plane " + planeCode.Str());
    if (player->OwnsPlane(planeCode)) throw Error(planeCode.Str() + " is owned already");
    // The player's current offer decides, not the request: the kind he asks for must equal the
    // offered one, and an offer without a price sells nothing.
    const auto [offered, price] = player->OfferOf(*plane);
    if (offered != kind || price == Cost::None)
        throw Error(planeCode.Str() + " is not for sale at this price");
    player->Pay(price);
    player->AddPlane(planeCode);
}

void PlaneRequests::UpgradePlaneLevel(const Text& planeCode) {
    RequirePlane(planeCode);
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    // Kept from before RaisePlane, since blueprints, gold and experience are all looked up by the
    // level that the plane leaves: from 4 to 5 they are those of 4.
    const int level = player->PlaneLevel(planeCode);
    const int needed = upgrades.GetUpgradeBlueprint(planeCode, level);
    if (level >= upgrades.GetPlaneMaxLevel(planeCode))
        throw Error(planeCode.Str() + " has reached its highest level");
    if (player->Blueprints(planeCode) < needed) throw Error("not enough blueprints of " + planeCode.Str());
    player->Pay({CostType::gold, upgrades.GetUpragdeGold(planeCode, level)});
    player->AddBlueprints(planeCode, -needed);
    Activities::Count(*player, {{ActivityTarget::CLT, needed}}, Seconds());
    player->RaisePlane(planeCode);
    player->ExchangeExtraBlueprints(planeCode);
    player->AddExp(upgrades.GetUpragdeExp(planeCode, level));
}

void PlaneRequests::UpgradeTech(const Text& planeCode, int techPos) {
    RequirePlane(planeCode);
    const TechCfgData& tree = CfgDataCollection::GetTechCfgData();
    const IntIntDictionary known = player->Technologies(planeCode);
    // A technology not yet developed counts as 0, so its first step is level 1. Unlike in
    // UpgradePlaneLevel, price and experience belong to the new level.
    const int level = FindOr(known, techPos, 0) + 1;
    if (level > tree.GetTechMaxLev(techPos) || !tree.IsOpen(known, techPos))
        throw Error(Format("{0} can't develop technology {1} now", planeCode, techPos));
    player->Pay(tree.GetTechPrice(planeCode, techPos, level));
    player->SetTechnology(planeCode, techPos, level);
    player->AddExp(tree.GetTechExp(planeCode, techPos, level));
}
