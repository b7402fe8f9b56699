#pragma once

#include "engine/core/Text.h"

namespace GameFramework {

/// The store that the game was built for.
enum class Platform { Official, AppStore, GooglePlay, China, Amazon };
enum class ServerRegion { Global, China };

/// For whom and from which sources the game was built.
class GameConfig {
public:
    static engine::Text Version() { return "1.0.0"; }
    static engine::Text ChannelId() { return ""; }
    static GameFramework::Platform Platform() { return GameFramework::Platform::Official; }
    static ServerRegion Region() { return ServerRegion::Global; }
    static void SetRegion(ServerRegion region) {}
};

}  // namespace GameFramework
