#pragma once

#include "engine/assets/Asset.h"

/// Keys that come with the build, so that whoever looks through its files does not stumble over them. They
/// keep no secret from anyone who wants to know.
class EmbeddedConfig : public engine::Asset {
public:
    /// Of enciphered asset bundles.
    static engine::Text BundleKey();
    /// Of the game-server channel.
    static engine::Text Http();

    // As DESEncryption writes them with the key text.
    engine::Text _bundleKey;
    engine::Text _http;
    engine::Text _keyText;
};
