/*
 * Knows where bundle files lie, which of them are enciphered, and how to check their texts. The
 * name of a bundle decides both its folder and its decoder; Check takes the decoder from its
 * caller, so it works on any path.
 */
#include "game/common/assets/BundleFile.h"

#include "engine/assets/BundleFormat.h"
#include "engine/assets/TextCheck.h"
#include "engine/system/Files.h"
#include "game/common/DESEncryption.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/Utility.h"

using namespace engine;

namespace GameFramework {

std::string BundleFile::PlatformFolder(const std::string& assets) {
    return assets + "/" + Common::Utility::GetPlatformName();
}

std::string BundleFile::InstalledPath(std::string_view bundleName) {
    const std::string& folder = Files::InstalledFolder();
    const bool isResource = bundleName.starts_with("resources/");
    // "resources/config" lies directly in the installed folder, while "ui/prefabs" lies in
    // "assets", in the platform's folder.
    return (isResource ? folder : PlatformFolder(folder + "/assets")) + "/" + std::string(bundleName);
}

bool BundleFile::IsEncrypted(std::string_view bundleName) {
    // The word counts anywhere in the name, not only at its start.
    return bundleName.find("encrypted") != bundleName.npos;
}

Bundle::Decoder BundleFile::DecoderOf(std::string_view bundleName) {
    if (!IsEncrypted(bundleName)) return {};
    // The key is fetched now and kept in the decoder, so later calls on another thread needn't ask
    // for it.
    return [key = EmbeddedConfig::BundleKey()](std::string_view bytes) {
        return DESEncryption::DecryptBytes(bytes, key);
    };
}

void BundleFile::Check(const std::string& path, const Bundle::Decoder& decode) {
    const auto file = Files::Read(path);
    if (!file) throw Error(path + " cannot be read");
    // An empty decoder means that the bytes are used as they are.
    const std::string bytes = decode ? decode(*file) : *file;
    for (const auto& [name, kind, content] : BundleFormat::Read(bytes))
        CheckText(path + "/" + std::string(name), kind, content);
}

}  // namespace GameFramework
