#pragma once

#include "game/boot/update/AssetStore.h"

namespace GameFramework {

/// Whether the game may run now.
struct AppState {
    bool Available = true;
    engine::Text Reason;
};

/// A newer version of the game.
struct VersionInfo {
    bool Upgrade = false;
    bool Mandatory = false;
    engine::Text Url;  // its page in the store
};

/// What the game and its update service say to each other.
class UpdateProtocol {
public:
    // Requests. The service compares the digests in the file map with its own.
    static std::string AppStateRequest();
    static std::string VersionRequest();
    static std::string AssetRequest(const engine::Json& fileMap);
    static std::string VersionAndAssetRequest(const engine::Json& fileMap);

    // Replies. What they do not say is as by default.
    static AppState ReadAppState(const engine::Json& reply);
    static VersionInfo ReadVersionInfo(const engine::Json& reply);
    /// Nothing when nothing has changed. An error when one of the files cannot be taken: without it the
    /// others would not fit together.
    static std::vector<AssetChange> ReadDownloadList(const engine::Json& reply, int64_t& totalSize);

    /// Nobody between this device and the server can change what comes from there.
    static bool IsSafe(std::string_view address);
};

}  // namespace GameFramework
