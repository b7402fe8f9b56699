#pragma once

#include "engine/assets/Asset.h"

/// Keys that come with the build. They only keep people from reading files by accident: whoever has the
/// program can find them.
class EmbeddedConfig : public engine::Asset {
public:
    /// The key of encrypted asset bundles.
    static engine::Text BundleKey();
    /// The key of the connection to the game server.
    static engine::Text Http();

    // These are encrypted by DESEncryption with the key text.
    engine::Text _bundleKey;
    engine::Text _http;
    engine::Text _keyText;
};
