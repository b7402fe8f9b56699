/*
 * Answers questions about the build from one shared asset, where the current platform selects the
 * settings that apply.
 */
#include "game/common/GameConfig.h"

#include "game/common/DataAsset.h"

using namespace engine;

namespace GameFramework {

GameConfig& GameConfig::Inst() { return DataAsset<GameConfig>("GameConfig"); }

bool GameConfig::HasAccounts() {
    const auto platform = GameConfig::Platform();
    return platform == Platform::GooglePlay || platform == Platform::AppStore || platform == Platform::Amazon;
}

PlatformConfig& GameConfig::CurrentConfig() {
    GameConfig& config = Inst();
    // The platform's number is the index: AppStore is 1 and takes the second entry. With too short
    // a list, at throws.
    return config._platformConfigs.at(static_cast<size_t>(config._currentPlatform));
}

bool GameConfigExtensions::IsStarloomChannel() {
    const std::string channel = GameConfig::ChannelId();
    return channel.starts_with("Starloom") || channel.ends_with("Starloom");
}

}  // namespace GameFramework
