/*
 * Translates between the game's data and the JSON of the update service. The request methods
 * collect the game's identity and, for assets, the file map from AssetStore into one text. The
 * reading methods replace missing values by defaults, but ReadDownloadList is strict: its entries
 * go through ReadChange, which checks digest, key and address before AssetStore gets to install
 * anything.
 */
#include "game/boot/update/UpdateProtocol.h"

#include <limits>

#include "engine/core/Error.h"
#include "engine/reflect/TextConversion.h"
#include "engine/system/System.h"
#include "game/common/GameConfig.h"
#include "game/common/Identifys.h"
#include "game/common/Utility.h"
#include "game/common/assets/ABManager.h"

using namespace engine;

namespace GameFramework {
namespace {

int VersionCode() {
    const BundleManifest* manifest = ABManager::Manifest();
    // Without a manifest there is no code to send, and the largest int stands in for it.
    return manifest ? manifest->VersionCode : std::numeric_limits<int>::max();
}

bool ReadFlag(const Json& reply, std::string_view name, bool otherwise) {
    // A value that is no boolean, such as the text "true", counts as missing.
    const bool* flag = reply[name].As<bool>();
    return flag ? *flag : otherwise;
}

Text ReadText(const Json& reply, std::string_view name) {
    const auto* text = reply[name].As<std::string>();
    // A missing text stays absent and does not become an empty one, which matters to callers that
    // test IsNone.
    return text ? Text(*text) : Text();
}

AssetChange ReadChange(const std::string& key, const Json& entry) {
    const auto* size = entry["size"].As<int64_t>();
    const bool isPatch = ReadFlag(entry, "patch", false);
    AssetChange change{key, ReadText(entry, "url"), ReadText(entry, "md5"), size ? *size : 0,
                       isPatch ? ReadText(entry, "newSha1") : Text()};
    // A patch needs two digests, one for the download and one for the patched result. With "md5"
    // alone it is refused, while a whole file would pass.
    const bool isVerifiable = !change.Md5.IsEmpty() && (!isPatch || !change.NewSha1.IsEmpty());
    if (!isVerifiable || !AssetStore::PathOf(key) || !UpdateProtocol::IsSafe(change.Url))
        throw Error("the update service sends a file that cannot be taken: " + key + " " + entry.Write());
    return change;
}

}  // namespace

std::string UpdateProtocol::AppStateRequest() {
    return Json(Json::Object{{"region", ToText(GameConfig::Region())}, {"app", GameConfig::GameSymbol()}})
        .Write();
}

std::string UpdateProtocol::VersionRequest() {
    return Json(Json::Object{{"version", GameConfig::Version()},
                             {"channel", GameConfig::ChannelId()},
                             {"platform", ToText(GameConfig::Platform())},
                             {"app", GameConfig::GameSymbol()},
                             {"deviceId", Identifys::DeviceId()}})
        .Write();
}

// "platform" holds the same folder name as "OS" here, but VersionAndAssetRequest sends the text of
// GameConfig::Platform() for it. The other fields of the two requests agree, so take care when
// merging them.
std::string UpdateProtocol::AssetRequest(const Json& fileMap) {
    return Json(Json::Object{{"app", GameConfig::GameSymbol()},
                             {"version", GameConfig::Version()},
                             {"deviceId", Identifys::DeviceId()},
                             {"platform", Common::Utility::GetPlatformName()},
                             {"OS", Common::Utility::GetPlatformName()},
                             {"channel", GameConfig::ChannelId()},
                             {"versionCode", VersionCode()},
                             {"fileMaps", fileMap}})
        .Write();
}

std::string UpdateProtocol::VersionAndAssetRequest(const Json& fileMap) {
    return Json(Json::Object{{"app", GameConfig::GameSymbol()},
                             {"channel", GameConfig::ChannelId()},
                             {"platform", ToText(GameConfig::Platform())},
                             {"deviceId", Identifys::DeviceId()},
                             {"version", GameConfig::Version()},
                             {"versionCode", VersionCode()},
                             {"OS", Common::Utility::GetPlatformName()},
                             {"fileMaps", fileMap}})
        .Write();
}

AppState UpdateProtocol::ReadAppState(const Json& reply) {
    // A reply without the flag lets the game run; it takes an explicit false to stop it.
    return {ReadFlag(reply, "Available", true), ReadText(reply, "Reason")};
}

VersionInfo UpdateProtocol::ReadVersionInfo(const Json& reply) {
    return {ReadFlag(reply, "Upgrade", false), ReadFlag(reply, "Mandatory", false), ReadText(reply, "Url")};
}

std::vector<AssetChange> UpdateProtocol::ReadDownloadList(const Json& reply, int64_t& totalSize) {
    const auto* size = reply["totalSize"].As<int64_t>();
    // The total decides whether there is an update: without it the list is not looked at, and the
    // caller's totalSize keeps its old value. After that a single bad entry throws, with totalSize
    // already set.
    if (!size) return {};
    totalSize = *size;
    std::vector<AssetChange> changes;
    for (const auto& [key, entry] : reply["downloadList"].Members())
        changes.push_back(ReadChange(key, entry));
    return changes;
}

bool UpdateProtocol::IsSafe(std::string_view address) {
    return address.starts_with("https://") || System::IsOwnAddress(address);
}

}  // namespace GameFramework
