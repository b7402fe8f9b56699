/*
 * Keeps the list of unopened chests from the player's record, and opens one by handing its id and
 * the server request to the chest workflow. Opening doesn't touch the list, which changes only
 * with LoadProfile.
 */
#include "game/store/iap/IAPChestDataProfile.h"

#include <algorithm>

#include "game/chests/ChestWorkflows.h"
#include "game/player/net/Client.h"

using namespace engine;

void IAPChestDataProfile::LoadProfile(const Text& record) {
    _chests.clear();
    // A record that can't be parsed leaves the list empty.
    const Json chests = Json::Parse(record).value_or(Json());
    for (const auto& [name, chest] : chests.Members())
        if (chest.Is<Json::Object>()) _chests.push_back(ReadRecord<ChestIdData>(chest));
}

void IAPChestDataProfile::OpenChest(int chestId) const {
    if (std::ranges::count(_chests, chestId, &ChestIdData::ChestId) == 0) return;
    ChestWorkflows::Workflow_OpenChestReward(
        [chestId] { return chestId; }, [chestId] { Client::RequestWithoutMask("OpenIAPChest", {chestId}); });
}
