#pragma once

#include "engine/assets/Asset.h"

/// The key with which the store signs receipts. The partner's channel has a store of its own.
class GooglePublicKey : public engine::Asset {
public:
    /// Empty while there is no store: then no receipt is good.
    static engine::Text PublicKey();

    // As DESEncryption writes it with the key text.
    engine::Text _encrypKey = "";
    engine::Text _keyText = "";
};
