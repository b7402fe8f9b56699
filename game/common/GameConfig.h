#pragma once

#include <vector>

#include "engine/assets/Asset.h"

namespace GameFramework {

/// The store that the game was built for.
enum class Platform { Official, AppStore, GooglePlay, China, Amazon };
enum class ServerRegion { Global, China };

/// The settings for one store.
struct PlatformConfig {
    /// Who distributes the game on this platform.
    engine::Text ChannelId = "";
    /// The version that players see.
    engine::Text DisplayVersion = "1.0.0";
    GameFramework::Platform Platform = Platform::Official;
    ServerRegion Region = ServerRegion::Global;
    /// The version that servers compare.
    engine::Text Version = "1.0.0";
};

/// Which game this is, and for whom it was built.
class GameConfig : public engine::Asset {
public:
    /// The name that tells our games apart where they share a service.
    static engine::Text GameSymbol() { return Inst()._symbol; }
    static GameFramework::Platform Platform() { return Inst()._currentPlatform; }
    /// Whether players have accounts at this platform's game service, which keep their progress.
    static bool HasAccounts();
    static engine::Text Version() { return CurrentConfig().Version; }
    static engine::Text DisplayVersion() { return CurrentConfig().DisplayVersion; }

    // These can be changed for the rest of the run.
    static engine::Text ChannelId() { return CurrentConfig().ChannelId; }
    static void SetChannelId(const engine::Text& id) { CurrentConfig().ChannelId = id; }
    static ServerRegion Region() { return CurrentConfig().Region; }
    static void SetRegion(ServerRegion region) { CurrentConfig().Region = region; }

    GameFramework::Platform _currentPlatform = Platform::Official;
    /// The values of the platforms, in the order of their enumeration.
    std::vector<PlatformConfig> _platformConfigs{{.Platform = Platform::Official},
                                                 {.Platform = Platform::AppStore},
                                                 {.Platform = Platform::GooglePlay},
                                                 {.Platform = Platform::China},
                                                 {.Platform = Platform::Amazon}};
    engine::Text _symbol = "";

private:
    static GameConfig& Inst();
    static PlatformConfig& CurrentConfig();
};

/// Knows whether this is the build for the partner's channel, which has other pictures, texts and products.
class GameConfigExtensions {
public:
    static bool IsStarloomChannel();
};

}  // namespace GameFramework
