#include "game/config/CfgDataCollection.h"

#include "engine/assets/Bundle.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"

using namespace engine;

namespace {

template <class T>
const T& Table() {
    static const T table;
    return table;
}

}  // namespace

const AnimationParams& CfgDataCollection::GetAnimationCfgData() {
    static PerRun<Ref<AnimationParams>> params;
    if (!*params) *params = Assets::Find<AnimationParams>("AnimationParams");
    if (!*params) {
        Log::Warning("AnimationParams is missing: pages and buttons move as by default");
        *params = Make<AnimationParams>();
    }
    return **params;
}

const SignInCfgData& CfgDataCollection::GetSignInRewardCfgData() { return Table<SignInCfgData>(); }
const RegisterRewardCfgData& CfgDataCollection::GetRegisterRewardCfgData() {
    return Table<RegisterRewardCfgData>();
}
const BulletinCfgData& CfgDataCollection::GetBulletinCfgData() { return Table<BulletinCfgData>(); }
const PvpBonusPkgCfgData& CfgDataCollection::GetPvpBonusPkgCfgData() { return Table<PvpBonusPkgCfgData>(); }
const RankEtcCfgData& CfgDataCollection::GetRankEtcCfgData() { return Table<RankEtcCfgData>(); }
