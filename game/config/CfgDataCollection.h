#pragma once

#include "game/config/AnimationParams.h"
#include "game/config/RankEtcCfgData.h"
#include "game/config/RewardTables.h"

/// The design tables. Each is read when it is first asked for.
class CfgDataCollection {
public:
    /// As written in the code when the assets have none.
    static const AnimationParams& GetAnimationCfgData();
    static const SignInCfgData& GetSignInRewardCfgData();
    static const RegisterRewardCfgData& GetRegisterRewardCfgData();
    static const BulletinCfgData& GetBulletinCfgData();
    static const PvpBonusPkgCfgData& GetPvpBonusPkgCfgData();
    static const RankEtcCfgData& GetRankEtcCfgData();
};
