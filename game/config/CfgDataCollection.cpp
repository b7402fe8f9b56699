#include "game/config/CfgDataCollection.h"

#include "engine/core/PerRun.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/activities/WeeklyEventCfgData.h"
#include "game/config/MiscCfgData.h"
#include "game/config/RankEtcCfgData.h"

using namespace engine;

namespace {

template <class T>
Ref<T>& Slot() {
    static PerRun<Ref<T>> table;
    return *table;
}

template <class T>
const T& Get() {
    Ref<T>& slot = Slot<T>();
    if (!slot) {
        const auto table = Make<T>();
        table->LoadConfig();
        slot = table;
    }
    return *slot;
}

template <class T>
void Reload() {
    Ref<T>& slot = Slot<T>();
    if (!slot) slot = Make<T>();
    slot->LoadConfig();
}

template <class T>
const T& Empty() {
    static const T table;
    return table;
}

}  // namespace

const AnimationParams& CfgDataCollection::GetAnimationCfgData() { return AnimationParams::Inst(); }

const SignInCfgData& CfgDataCollection::GetSignInRewardCfgData() { return Empty<SignInCfgData>(); }
const RegisterRewardCfgData& CfgDataCollection::GetRegisterRewardCfgData() {
    return Empty<RegisterRewardCfgData>();
}
const BulletinCfgData& CfgDataCollection::GetBulletinCfgData() { return Empty<BulletinCfgData>(); }
const PvpBonusPkgCfgData& CfgDataCollection::GetPvpBonusPkgCfgData() { return Empty<PvpBonusPkgCfgData>(); }

const ColSatoCfgData& CfgDataCollection::GetColSatoCfgData() { return Get<ColSatoCfgData>(); }
const ColSatoMissionCfgData& CfgDataCollection::GetColSatoMissionCfgData() {
    return Get<ColSatoMissionCfgData>();
}
const LtGenVictorCfgData& CfgDataCollection::GetLtGenVictorCfgData() { return Get<LtGenVictorCfgData>(); }
const LtGenVictorMissionCfgData& CfgDataCollection::GetLtGenVictorMissionCfgData() {
    return Get<LtGenVictorMissionCfgData>();
}
const LimitedTimeActivityCfgData& CfgDataCollection::GetLimitedTimeActivityCfgData() {
    return Get<LimitedTimeActivityCfgData>();
}
const RankEtcCfgData& CfgDataCollection::GetRankEtcCfgData() { return Get<RankEtcCfgData>(); }
const MiscCfgData& CfgDataCollection::GetMiscCfgData() { return Get<MiscCfgData>(); }

void CfgDataCollection::ReloadAll() {
    for (const auto reload :
         {&Reload<ColSatoCfgData>, &Reload<ColSatoMissionCfgData>, &Reload<LtGenVictorCfgData>,
          &Reload<LtGenVictorMissionCfgData>, &Reload<LimitedTimeActivityCfgData>, &Reload<RankEtcCfgData>,
          &Reload<MiscCfgData>})
        Contain(reload);
}
