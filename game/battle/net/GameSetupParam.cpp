/*
 * Collects what a new room is told about the player, copied from the profile and the active
 * weapons at construction; later changes there do not reach it.
 */
#include "game/battle/net/GameSetupParam.h"

#include "game/common/GameConfig.h"
#include "game/common/Identifys.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamProfile.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"

using namespace engine;

GameSetupParam::GameSetupParam(::GameMode gameMode)
    : GameMode(gameMode),
      Cannon(CannonRecordMgr::Inst()->GetActiveWeapon()),
      Missile(MissileRecordMgr::Inst()->GetActiveWeapon()),
      Level(UserProfile::Inst()->Level()),
      Medal(UserProfile::Inst()->Medal()),
      Avatar(UserProfile::Inst()->UserAvatar),
      NickName(UserProfile::Inst()->UserAlias),
      PlayerTag(UserProfile::Inst()->PlayerTag),
      UserId(Identifys::UserId()),
      CfgDataVersion(GameFramework::GameConfig::Version()) {
    // Without a team both team texts stay empty, and the team's profile is not asked for.
    if (!UserProfile::Inst()->InTeam()) return;
    const TeamProfile& team = ProfileMgr::TeamProfile();
    TeamName = team.TeamName;
    TeamAvatar = team.TeamAvatar;
}

void GameSetupParam::SetPlane(const Text& planeCode) {
    // Code and category are set together so that they match. Until the first call the code is
    // empty and the category is C.
    _plane = planeCode;
    PlaneCategory = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
}
