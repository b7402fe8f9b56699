#pragma once

#include "game/boot/update/AssetStore.h"

namespace GameFramework {

/// Whether the update service lets the game run now.
struct AppState {
    bool Available = true;
    engine::Text Reason;
};

/// A newer version of the game.
struct VersionInfo {
    bool Upgrade = false;
    bool Mandatory = false;
    engine::Text Url;  // its address in the store
};

/// Writes the game's requests to the update service, and reads the replies.
class UpdateProtocol {
public:
    // These write requests. The service compares the digests in the file map with its own.
    static std::string AppStateRequest();
    static std::string VersionRequest();
    static std::string AssetRequest(const engine::Json& fileMap);
    static std::string VersionAndAssetRequest(const engine::Json& fileMap);

    // These read replies. Missing values have their defaults.
    static AppState ReadAppState(const engine::Json& reply);
    static VersionInfo ReadVersionInfo(const engine::Json& reply);
    /// The changed files; empty when nothing has changed. It is an error when one of them can't be installed,
    /// since the others would not work without it.
    static std::vector<AssetChange> ReadDownloadList(const engine::Json& reply, int64_t& totalSize);

    /// Whether nobody between this device and the server can change what comes from this address.
    static bool IsSafe(std::string_view address);
};

}  // namespace GameFramework
