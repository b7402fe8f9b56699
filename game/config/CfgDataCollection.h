#pragma once

#include "game/config/RewardTables.h"
#include "game/ui/widgets/AnimationParams.h"

class ColSatoCfgData;
class ColSatoMissionCfgData;
class LimitedTimeActivityCfgData;
class LtGenVictorCfgData;
class LtGenVictorMissionCfgData;
class MiscCfgData;
class RankEtcCfgData;

/// The design tables. Each is read when it is first asked for. A file with a mistake is an error for whoever
/// asks, and is read again the next time.
class CfgDataCollection {
public:
    static const AnimationParams& GetAnimationCfgData();
    static const SignInCfgData& GetSignInRewardCfgData();
    static const RegisterRewardCfgData& GetRegisterRewardCfgData();
    static const BulletinCfgData& GetBulletinCfgData();
    static const ColSatoCfgData& GetColSatoCfgData();
    static const ColSatoMissionCfgData& GetColSatoMissionCfgData();
    static const LtGenVictorCfgData& GetLtGenVictorCfgData();
    static const LtGenVictorMissionCfgData& GetLtGenVictorMissionCfgData();
    static const LimitedTimeActivityCfgData& GetLimitedTimeActivityCfgData();
    static const RankEtcCfgData& GetRankEtcCfgData();
    static const MiscCfgData& GetMiscCfgData();
    static const PvpBonusPkgCfgData& GetPvpBonusPkgCfgData();

    /// Reads all files again, into the same objects. Those with a mistake are logged.
    static void ReloadAll();
};
