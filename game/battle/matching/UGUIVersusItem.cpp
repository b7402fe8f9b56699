/*
 * Puts a player's data into the properties that show one place before the battle.
 */
#include "game/battle/matching/UGUIVersusItem.h"

#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"

void UGUIVersusItem::Setup(PlayerGameData* player, bool isFriend, bool isRematch) {
    _playerGameData = player;
    if (player) Describe(*player);
    IsMyself = player && player->IsMyself();
    Readying = player && player->IsAgreeStart == 1;
    RematchMemLeave = !player;
    IsFriend = isFriend;
    // Describe is skipped when there is no player, so the old texts stay. In a rematch, a name
    // that is left over keeps the place visible; a place that nobody has taken has no name and
    // stays hidden.
    Visible = player || (isRematch && !Alias.Value.IsEmpty());
}

void UGUIVersusItem::Describe(const PlayerGameData& player) {
    Avatar = UIDataUtils::GetAvatarSprite(player.Avatar);
    Alias = player.NickName;
    Medal = player.Medal;
    Plane = UIDataUtils::GetPlaneTexturePath(player.Plane);
    PlaneName = LocalizeUtils::GetPlaneFullName(player.Plane);
    Cannon = UIDataUtils::GetWeaponSprite(player.Cannon());
    CannonName = LocalizeUtils::GetWeaponName(player.Cannon());
    Missile = UIDataUtils::GetWeaponSprite(player.Missile());
    MissileName = LocalizeUtils::GetWeaponName(player.Missile());
}
