/*
 * Answers questions about updates with JSON and treats other paths as downloads. A reply begins as
 * the content of service.json; depending on the path, the result of the version check and the list
 * of assets are added. The list and the downloads both build their addresses with WholeAt and
 * PatchAt from the same updates, so the two have to change together.
 */
#include "localserver/update/UpdateService.h"

#include "engine/data/Texts.h"
#include "engine/system/Files.h"
#include "game/common/VersionUtils.h"

using namespace engine;

namespace {

std::string WholeAt(const std::string& key) { return "/assets/" + key; }
std::string PatchAt(const std::string& key) { return "/patches/" + key; }

/// Whether the file is for this platform. Archives of assets are for all.
bool IsFor(const std::string& platform, const std::string& key) {
    // A key without "_" comes from a file directly in the folder. The "_" after the platform keeps
    // "A" from matching the key "AB_x".
    return key.find('_') == key.npos || key.starts_with(platform + "_");
}

bool IsNewer(const Json& version, const Json& clients) {
    return !version.IsNull() && GameFramework::VersionUtils::AfterVersion(version.ToText(), clients.ToText());
}

}  // namespace

HttpServer::Answer UpdateService::Handle(const HttpServer::Request& request) {
    const std::string& path = request.path;
    const bool asksBoth = path == "/update/versionandassetupdate";
    const bool asksVersion = asksBoth || path == "/update/versionupdate";
    const bool asksAssets = asksBoth || path == "/update/assetupdate";
    if (!asksVersion && !asksAssets && path != "/state/checkappstate") return Download(path);

    const auto client = Json::Parse(request.body);
    if (!client) return {"no question", 400};
    Json reply = Settings();  // clients ignore values that they have not asked for
    if (asksVersion) reply.Set("Upgrade", IsNewer(reply["Version"], (*client)["version"]));
    if (asksAssets) AddAssets(reply, *client, request.host);
    return {reply.Write()};
}

// The file is read for each question, so a change to it shows in the next reply.
Json UpdateService::Settings() const {
    const std::string path = _folder + "/service.json";
    const auto settings = Files::Read(path);
    return settings ? Json::ParseObject(*settings, path) : Json::Object();
}

// The client sends the SHA-1 of each file that it has, by key. If that is the new one, the file is
// left out; if it is the installed one and there is a patch, the patch is listed; otherwise the
// whole file is.
void UpdateService::AddAssets(Json& reply, const Json& client, const std::string& host) {
    const std::string platform = client["OS"].ToText();
    int64_t total = 0;
    Json list = Json::Object();
    for (const auto& update : _assets.All()) {
        const auto& [key, whole, installed, patch] = update;
        // The digests on our side are in lower case, and the comparison is exact.
        const Text owned = ToLower(client["fileMaps"][key].ToText());
        if (!IsFor(platform, key) || owned == whole.sha1) continue;
        const bool isPatch = patch && owned == installed.sha1;
        const auto& file = isPatch ? *patch : whole;
        const std::string url = "http://" + host + (isPatch ? PatchAt(key) : WholeAt(key));
        // The size and MD5 are those of the file that is sent, patch or whole, while newSha1 is
        // that of the result after patching.
        Json entry = Json::Object{{"url", url}, {"md5", file.md5}, {"size", file.size}};
        if (isPatch) {
            entry.Set("patch", true);
            entry.Set("newSha1", whole.sha1);
        }
        list.Set(key, std::move(entry));
        total += file.size;
    }
    reply.Set("totalSize", total);
    reply.Set("downloadList", std::move(list));
}

/// Sends a file. Only files on offer can be downloaded, whatever the path is.
HttpServer::Answer UpdateService::Download(const std::string& path) {
    // The list is made afresh, so an address from an earlier reply leads to the file as it is now,
    // and that of a patch to 404 once the patch is no longer offered.
    for (const auto& update : _assets.All()) {
        if (path == WholeAt(update.key)) return {.file = update.whole.path};
        if (update.patch && path == PatchAt(update.key)) return {.file = update.patch->path};
    }
    return {"nothing is here", 404};
}
