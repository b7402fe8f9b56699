/*
 * Sells avatars to the player and puts on one that he has. Both requests check the id and his
 * state before they change him, and throw when a check fails.
 */
#include "localserver/player/AvatarRequests.h"

#include "game/config/CfgDataCollection.h"
#include "game/social/AvatarCfgData.h"
#include "localserver/player/Avatars.h"

using namespace engine;

void AvatarRequests::PurchaseAvatar(const Text& id) {
    const AvatarInfo* avatar = CfgDataCollection::GetAvatarCfgData().Find(id);
    Avatars avatars(*player);
    if (!avatar || !avatar->IsOpenAt(player->LocalTime()) || avatars.Has(id))
        throw Error("the player can't buy the avatar " + id);
    // His membership may have ended while he thought about it.
    if (avatar->requireVip && !player->IsVipAt(Seconds())) throw Refusal("NeedVIP");
    // Pay throws when he can't afford the price, so it has to come before the avatar is added.
    player->Pay(avatar->price);
    avatars.Add(id);
}

void AvatarRequests::ChangeAvatar(const Text& id) {
    if (!Avatars(*player).Has(id)) throw Error("the player doesn't have the avatar " + id);
    player->SetAvatar(id);
}
