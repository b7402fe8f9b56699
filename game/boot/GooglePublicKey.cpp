/*
 * Picks the asset of the partner's channel or the general one, and decrypts its key with its own
 * key text at each call.
 */
#include "game/boot/GooglePublicKey.h"

#include "game/common/DESEncryption.h"
#include "game/common/DataAsset.h"
#include "game/common/GameConfig.h"

using namespace engine;

Text GooglePublicKey::PublicKey() {
    const bool isPartners = GameFramework::GameConfigExtensions::IsStarloomChannel();
    const auto& config =
        DataAsset<GooglePublicKey>(isPartners ? "GooglePublicKey_Starloom" : "GooglePublicKey");
    return DESEncryption::Decrypt(config._encrypKey, config._keyText);
}
