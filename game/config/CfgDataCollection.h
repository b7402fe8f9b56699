#pragma once

#include "engine/core/PerRun.h"
#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/activities/CommonPayActivityCfgData.h"
#include "game/activities/DrGhostCfgData.h"
#include "game/activities/DrGhostMissionCfgData.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/activities/WeeklyEventCfgData.h"
#include "game/chests/ChestCfgData.h"
#include "game/chests/ChestLeagueCfgData.h"
#include "game/chests/FreeChestCfgData.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "game/config/MiscCfgData.h"
#include "game/config/RankEtcCfgData.h"
#include "game/config/RewardTables.h"
#include "game/hangar/TechCfgData.h"
#include "game/tasks/CommonTaskCfgData.h"
#include "game/tasks/PvpBonusPkgCfgData.h"
#include "game/ui/widgets/AnimationParams.h"
#include "game/weapons/WeaponDiscountCfgData.h"

/// Gives access to the design tables. Each is read when it is first asked for. A mistake in its file is an
/// error for the caller, and the next call reads the file again.
class CfgDataCollection {
public:
    static const AnimationParams& GetAnimationCfgData() { return AnimationParams::Inst(); }
    static const SignInCfgData& GetSignInRewardCfgData() { return Empty<SignInCfgData>(); }
    static const RegisterRewardCfgData& GetRegisterRewardCfgData() { return Empty<RegisterRewardCfgData>(); }
    static const BulletinCfgData& GetBulletinCfgData() { return Empty<BulletinCfgData>(); }
    static const ColSatoCfgData& GetColSatoCfgData() { return Get<ColSatoCfgData>(); }
    static const ColSatoMissionCfgData& GetColSatoMissionCfgData() { return Get<ColSatoMissionCfgData>(); }
    static const LtGenVictorCfgData& GetLtGenVictorCfgData() { return Get<LtGenVictorCfgData>(); }
    static const LtGenVictorMissionCfgData& GetLtGenVictorMissionCfgData() {
        return Get<LtGenVictorMissionCfgData>();
    }
    static const DrGhostCfgData& GetDrGhostCfgData() { return Get<DrGhostCfgData>(); }
    static const DrGhostMissionCfgData& GetDrGhostMissionCfgData() { return Get<DrGhostMissionCfgData>(); }
    static const LimitedTimeActivityCfgData& GetLimitedTimeActivityCfgData() {
        return Get<LimitedTimeActivityCfgData>();
    }
    static const CommonPayActivityCfgData& GetCommonPayActivityCfgData() {
        return Get<CommonPayActivityCfgData>();
    }
    static const BattleActivityEtcRwdCfgData& GetBattleActivityEtcRwdCfgData() {
        return Get<BattleActivityEtcRwdCfgData>();
    }
    static const ChestCfgData& GetChestCfgData() { return Get<ChestCfgData>(); }
    static const ChestLeagueCfgData& GetLeagueBattleChestCfgData() { return Get<ChestLeagueCfgData>(); }
    static const FreeChestCfgData& GetFreeChestCfgData() { return Get<FreeChestCfgData>(); }
    static const CommonTaskCfgData& GetCommonTaskCfgData() { return Get<CommonTaskCfgData>(); }
    static const ModeChestRewardCfgData& GetModeChestRewardCfgData() { return Get<ModeChestRewardCfgData>(); }
    static const RankEtcCfgData& GetRankEtcCfgData() { return Get<RankEtcCfgData>(); }
    static const TechCfgData& GetTechCfgData() { return Get<TechCfgData>(); }
    static const WeaponDiscountCfgData& GetWeaponDiscountCfgData() { return Get<WeaponDiscountCfgData>(); }
    static const MiscCfgData& GetMiscCfgData() { return Get<MiscCfgData>(); }
    static const PvpBonusPkgCfgData& GetPvpBonusPkgCfgData() { return Get<PvpBonusPkgCfgData>(); }

    /// Reads the files of all tables in use again, into the same objects. Mistakes are logged.
    static void ReloadAll();

private:
    template <class T>
    static const T& Get() {
        static engine::PerRun<engine::Ref<T>> table;
        if (!*table) {
            const auto read = engine::Make<T>();
            read->LoadConfig();
            *table = read;
            _inUse->push_back(read);
        }
        return **table;
    }
    template <class T>
    static const T& Empty() {
        static const T table;
        return table;
    }

    static engine::PerRun<std::vector<engine::Ref<ICfgData>>> _inUse;
};
