/*
 * Keeps the ids of the avatars that the player has acquired and adds those that his account has by
 * itself. Purchases and changes only go to the server as requests; the list here changes when
 * LoadOwnAvatar reads a record.
 */
#include "game/social/AvatarProfile.h"

#include <algorithm>

#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/GameEtcProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/social/AvatarCfgData.h"

using namespace engine;

void AvatarProfile::LoadOwnAvatar(const Text& json) {
    ownAvatarList.clear();
    const Json owned = DataUtil::ParseRecord(json);
    // Compares as text, so 12 and "12" count as the same avatar.
    for (const Json& id : owned.Items())
        if (!std::ranges::count(ownAvatarList, id.ToText())) ownAvatarList.push_back(id.ToText());
}

bool AvatarProfile::IsOwn(const Text& id) const {
    return IsGiven(id, ProfileMgr::GameEtcProfile().IsUserCreateFromVersion160()) ||
           std::ranges::count(ownAvatarList, id) > 0;
}

bool AvatarProfile::IsGiven(const Text& id, bool isFromVersion160) {
    const AvatarInfo avatar = CfgDataCollection::GetAvatarCfgData().GetAvatarInfo(id);
    // An older account has a recommended avatar that costs 50, a newer one doesn't. One that costs
    // nothing belongs to both, even a festival's.
    return (!isFromVersion160 && avatar.type != AvatarType::Festival) || avatar.price.costValue < 1;
}

void AvatarProfile::PurchaseAvatar(const Text& id) const {
    if (!IsOwn(id)) Client::Request("PurchaseAvatar", {id});
}

void AvatarProfile::SetActiveAvatar(const Text& id) const {
    if (id != UserProfile::Inst()->UserAvatar) Client::Request("ChangeAvatar", {id});
}
