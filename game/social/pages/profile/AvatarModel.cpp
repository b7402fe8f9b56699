/*
 * Shows one avatar's card and decides what a tap on it does. Show sets the id that Refresh and
 * Click rely on, so it has to come first.
 */
#include "game/social/pages/profile/AvatarModel.h"

#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/AvatarCfgData.h"
#include "game/social/AvatarProfile.h"
#include "game/store/VipProfile.h"
#include "game/store/pages/PopPage_BuyAvatar.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void AvatarModel::Show(const Text& id) {
    avatarId = id;
    Icon = UIDataUtils::GetAvatarSprite(id);
    Refresh();
}

void AvatarModel::Refresh() {
    Own = ProfileMgr::AvatarProfile().IsOwn(avatarId);
    Selected = avatarId == UserProfile::Inst()->UserAvatar;
}

void AvatarModel::Click() {
    const AvatarCfgData& avatars = CfgDataCollection::GetAvatarCfgData();
    // Ownership is tested before the rest, so an avatar that the player has can be put on even
    // without VIP or while it isn't open for sale. Own is as fresh as the last Refresh.
    if (Own) return ProfileMgr::AvatarProfile().SetActiveAvatar(avatarId);
    if (avatars.IsRequireVip(avatarId) && !ProfileMgr::VipProfile().IsVip())
        return TipsMar::Create("NeedVIP");
    if (!avatars.IsOpen(avatarId)) return TipsMar::Create("CantBuyOutFestival");
    PageMgr::ShowPopPage<PopPage_BuyAvatar>(avatarId);
}
