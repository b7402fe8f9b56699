/*
 * Reads and writes the list of a version's bundles as JSON, and answers which bundles another one
 * needs. FromJson and ToJson use the same keys, so a new field has to be added to both. The
 * questions about dependencies all go through Find, which searches Builds by name;
 * GetAllDependencies repeats the direct question until no new names turn up.
 */
#include "game/common/assets/BundleManifest.h"

#include <algorithm>
#include <set>

#include "engine/core/Error.h"
#include "engine/data/Json.h"

using namespace engine;

namespace GameFramework {
namespace {

// Leaves the value alone when the key is missing, which is how defaults survive.
void Read(const Json& object, std::string_view key, Text& value) {
    if (object.Contains(key)) value = object[key].ToText();
}

BundleManifest::BundleBuild ReadBuild(const Json& object) {
    BundleManifest::BundleBuild build;
    Read(object, "AssetBundleName", build.AssetBundleName);
    Read(object, "Hash", build.Hash);
    Read(object, "Sha1", build.Sha1);
    for (const Json& name : object["Dependency"].Items()) build.Dependency.push_back(name.ToText());
    return build;
}

}  // namespace

void BundleManifest::FromJson(std::string_view json) {
    // Parsing comes before any field is set, so a text that fails here leaves the manifest
    // unchanged.
    const Json object = Json::ParseObject(json, "the list of bundles");
    Read(object, "Builder", Builder);
    Read(object, "BuildTime", BuildTime);
    Read(object, "EngineVersion", EngineVersion);
    Read(object, "Platform", Platform);
    Read(object, "Version", Version);
    if (const auto* code = object["VersionCode"].As<int64_t>()) VersionCode = static_cast<int>(*code);
    if (!object.Contains("Builds")) return;
    // Reading a second time replaces the builds instead of adding to them. Without the key
    // "Builds" the method has returned above and the old ones stay.
    Builds.clear();
    for (const Json& build : object["Builds"].Items()) Builds.push_back(ReadBuild(build));
}

std::string BundleManifest::ToJson() const {
    Json::List builds;
    for (const BundleBuild& build : Builds)
        builds.push_back(
            Json::Object{{"AssetBundleName", build.AssetBundleName},
                         {"Dependency", Json::List(build.Dependency.begin(), build.Dependency.end())},
                         {"Hash", build.Hash},
                         {"Sha1", build.Sha1}});
    const Json object = Json::Object{{"Builder", Builder},        {"Builds", std::move(builds)},
                                     {"BuildTime", BuildTime},    {"EngineVersion", EngineVersion},
                                     {"Platform", Platform},      {"Version", Version},
                                     {"VersionCode", VersionCode}};
    return object.Write(true);
}

// Searches from the front, so the first of two builds with the same name wins. The pointer leads
// into Builds and is invalid once that list changes.
const BundleManifest::BundleBuild* BundleManifest::Find(std::string_view bundleName) const {
    const auto found = std::ranges::find_if(
        Builds, [&](const BundleBuild& build) { return build.AssetBundleName == bundleName; });
    return found == Builds.end() ? nullptr : &*found;
}

std::vector<Text> BundleManifest::GetDirectDependencies(std::string_view bundleName) const {
    const BundleBuild* build = Find(bundleName);
    return build ? build->Dependency : std::vector<Text>();
}

// Works through a list of open names instead of calling itself. If A needs B and C, and B needs C
// and A, then C is taken first, then B, which adds C and A again; both are skipped, and the answer
// is B, C.
std::vector<Text> BundleManifest::GetAllDependencies(std::string_view bundleName) const {
    std::set<Text> all;
    std::vector<Text> next = GetDirectDependencies(bundleName);
    while (!next.empty()) {
        const Text needed = std::move(next.back());
        next.pop_back();
        // Skips the bundle itself and names seen before, so bundles that need each other can't
        // keep the loop running.
        if (needed == bundleName || !all.insert(needed).second) continue;
        std::ranges::copy(GetDirectDependencies(needed), std::back_inserter(next));
    }
    // The set has sorted the names already. A name without a build is among them too, as it is
    // inserted before its own dependencies are looked up.
    return {all.begin(), all.end()};
}

}  // namespace GameFramework
