/*
 * Sets up the social platform first and then analytics, when the component starts.
 */
#include "game/boot/SDKInit.h"

#include "engine/core/Log.h"
#include "game/analytics/GameAnalysis.h"
#include "game/player/platform/SocialManager.h"

void SDKInit::Start() {
    engine::Log::Info("SDKInit");
    SocialManager::Inst()->InitSocial();
    GA::GameAnalysis::Init();
}
