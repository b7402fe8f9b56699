#pragma once

#include "engine/assets/Asset.h"

/// The key with which the store signs receipts. The partner's channel has a store of its own.
class GooglePublicKey : public engine::Asset {
public:
    /// The key; empty while there is no store. Then all receipts are invalid.
    static engine::Text PublicKey();

    // The key as DESEncryption encrypts it with the key text.
    engine::Text _encrypKey = "";
    engine::Text _keyText = "";
};
