/*
 * Decrypts the build's embedded keys anew on each call: a pointer to member picks the encrypted
 * field, and the same asset supplies the key text.
 */
#include "game/common/EmbeddedConfig.h"

#include "game/common/DESEncryption.h"
#include "game/common/DataAsset.h"

using namespace engine;

namespace {

Text Read(Text EmbeddedConfig::* value) {
    const auto& config = DataAsset<EmbeddedConfig>("EmbeddedConfig");
    return DESEncryption::Decrypt(config.*value, config._keyText);
}

}  // namespace

Text EmbeddedConfig::BundleKey() { return Read(&EmbeddedConfig::_bundleKey); }
Text EmbeddedConfig::Http() { return Read(&EmbeddedConfig::_http); }
