#include "game/config/CfgDataCollection.h"

#include "engine/assets/Bundle.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"

using namespace engine;

const AnimationParams& CfgDataCollection::GetAnimationCfgData() {
    static PerRun<Ref<AnimationParams>> params;
    if (!*params) *params = Assets::Find<AnimationParams>("AnimationParams");
    if (!*params) {
        Log::Warning("AnimationParams is missing: pages and buttons move as by default");
        *params = Make<AnimationParams>();
    }
    return **params;
}
