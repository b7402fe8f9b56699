/*
 * Keeps the loaded bundles in one list and turns their entries into assets on demand. Loading
 * indexes the bytes by name without reading any content. Get then looks up the name, returns an
 * asset already made, or runs a registered reader for the entry's kind and keeps the result in the
 * entry. Readers may ask for further assets while they run, so reading is recursive. Assets::Find
 * searches the bundles in list order, which is the order of the requests and not of their
 * completion.
 */
#include "engine/assets/Bundle.h"

#include <algorithm>
#include <optional>

#include "engine/assets/BundleFormat.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/threads/Workers.h"

namespace engine {
namespace {

struct KnownReader {
    std::string kind;
    const std::type_info* type;
    Bundle::Reader read;
};

// As a local static, the list exists as soon as the first reader is added, even during the start
// of the program.
std::vector<KnownReader>& Readers() {
    static std::vector<KnownReader> readers;
    return readers;
}

std::vector<Ref<Bundle>> bundles;
int turns = 0;

// A class without ClassInfo matches by its exact type only; with it, base types can match too.
bool IsA(const Asset& asset, const std::type_info& type) {
    const ClassInfo* info = ClassInfo::Of(asset);
    return typeid(asset) == type || (info && info->IsA(type));
}

/// Reads a file. An error is logged, and the answer is none.
std::optional<SharedBytes> ReadFile(const std::string& name, const std::string& path,
                                    const Bundle::Decoder& decode) {
    std::optional<SharedBytes> bytes = SharedBytes::OfFile(path);
    if (!bytes) Log::Error("bundle " + name + ": the file " + path + " cannot be read");
    const auto run = [&] { bytes = SharedBytes(decode(bytes->View())); };
    // The order of the tests matters: `run` reads `bytes`, so it may be called only when the file
    // was read and there is a decoder.
    return bytes && decode && !Contain(run) ? std::nullopt : bytes;
}

struct Finished : Operation {
    bool IsDone() const override { return true; }
};

}  // namespace

std::string AssetSource::Place() const { return bundle.Name().Str() + "/" + std::string(name); }
SharedBytes AssetSource::Kept() const { return bundle._bytes.Part(bytes); }

Ref<Bundle> Bundle::Load(std::string_view name, SharedBytes bytes) {
    return Load(name, std::move(bytes), ++turns);
}

Ref<Bundle> Bundle::Load(std::string_view name, SharedBytes bytes, int turn) {
    const auto bundle = Make<Bundle>();
    bundle->_name = name;
    bundle->_bytes = std::move(bytes);
    bundle->_turn = turn;
    if (!bundle->Index()) return nullptr;
    // Finds the place by turn. If a file asked for as turn 1 is ready after bundle 2, it still
    // goes in front of bundle 2.
    const auto next =
        std::ranges::upper_bound(bundles, turn, {}, [](const auto& each) { return each->_turn; });
    bundles.insert(next, bundle);
    return bundle;
}

Ref<Bundle> Bundle::LoadFile(std::string_view name, const std::string& path, const Decoder& decode) {
    auto bytes = ReadFile(std::string(name), path, decode);
    return bytes ? Load(name, std::move(*bytes)) : nullptr;
}

Ref<LoadingBundle> Bundle::LoadFileLater(std::string_view name, const std::string& path, Decoder decode) {
    const auto load = Make<LoadingBundle>();
    // The turn is taken here, at the request, and not when the file is ready. The second function
    // gets what the first one returned.
    Workers::Run(
        [path, decode = std::move(decode), name = std::string(name)] { return ReadFile(name, path, decode); },
        [load, name = std::string(name), turn = ++turns](std::optional<SharedBytes> bytes) {
            if (bytes) load->result = Load(name, std::move(*bytes), turn);
            // Set after a failure too, or a routine waiting for the load would never go on.
            load->done = true;
        });
    return load;
}

// The entries are views into `_bytes`, which must therefore be set before and stay unchanged. The
// inner catch only adds the bundle's name to the message; Contain turns the error into false.
bool Bundle::Index() {
    return Contain([this] {
        try {
            for (const auto& entry : BundleFormat::Read(_bytes.View()))
                _entries.emplace(entry.name, Entry{entry.kind, entry.content, {}});
        } catch (const Error& error) {
            throw Error("bundle " + _name.Str() + ": " + error.what());
        }
    });
}

const std::vector<Ref<Bundle>>& Bundle::All() { return bundles; }

Bundle* Bundle::Find(std::string_view name) {
    const auto found =
        std::find_if(bundles.begin(), bundles.end(), [&](auto& each) { return each->_name == name; });
    return found == bundles.end() ? nullptr : found->Get();
}

std::vector<Text> Bundle::Names() const {
    std::vector<Text> names;
    for (const auto& [name, entry] : _entries) names.push_back(name);
    // Several entries can share a name, and unique removes only neighbours, so the names are
    // sorted first.
    std::sort(names.begin(), names.end());
    names.erase(std::unique(names.begin(), names.end()), names.end());
    return names;
}

void Bundle::AddReader(std::string_view kind, const std::type_info& type, Reader reader) {
    // A second reader for the same kind and type replaces the first.
    std::erase_if(Readers(),
                  [&](const KnownReader& known) { return known.kind == kind && *known.type == type; });
    Readers().push_back({std::string(kind), &type, std::move(reader)});
}

Ref<Asset> Bundle::Get(const std::type_info& type, std::string_view name) {
    const auto [begin, end] = _entries.equal_range(name);
    // A sprite may have the name of its texture. An entry that is just being read is asked last, so that it
    // does not find itself.
    for (const bool isBeingRead : {false, true})
        for (auto entry = begin; entry != end; ++entry)
            if (entry->second.isBeingRead == isBeingRead)
                if (auto asset = Read(entry->second, type, entry->first)) return asset;
    return nullptr;
}

Ref<Asset> Bundle::Read(Entry& entry, const std::type_info& type, std::string_view name) {
    for (const auto& asset : entry.assets)
        if (IsA(*asset, type)) return asset;
    for (const KnownReader& reader : Readers()) {
        // A reader for Asset may yield any class, so it is tried for other types only while the
        // entry has no asset. Otherwise each request for a type that the content does not have
        // would make one more copy.
        const bool readsAny = *reader.type == typeid(Asset) && entry.assets.empty();
        if (reader.kind != entry.kind || (*reader.type != type && !readsAny)) continue;
        if (const auto asset = Read(entry, reader.read, name); asset && IsA(*asset, type)) return asset;
    }
    return nullptr;
}

Ref<Asset> Bundle::Read(Entry& entry, const Reader& read, std::string_view name) {
    // Thrown outside this call's Contain, so the error ends the reader that asked for the entry,
    // and that reader's own Contain handles it.
    if (entry.isBeingRead) throw Error("\"" + std::string(name) + "\" contains itself");
    entry.isBeingRead = true;
    Ref<Asset> asset;
    // A damaged entry is logged only once.
    if (!Contain([&] { asset = read({name, entry.bytes, *this}); })) entry.kind = {};
    // After an error the entry's kind is empty, so the reader that failed no longer matches it.
    // The flag is cleared in either case.
    entry.isBeingRead = false;
    if (!asset) return nullptr;
    asset->name = name;
    return entry.assets.emplace_back(asset);
}

/// Assets that are released may have been the last to use others, so it looks again until nothing changes.
Ref<Operation> Bundle::ReleaseUnused() {
    size_t released;
    do {
        released = 0;
        for (const auto& bundle : bundles)
            for (auto& [name, entry] : bundle->_entries)
                released += std::erase_if(entry.assets, [](const Ref<Asset>& asset) {
                    // The entry's own reference is one owner, so a single owner means that only
                    // the bundle holds the asset. The entry itself stays, and a later Get reads it
                    // again.
                    return asset->CanBeReleased() && !asset->HasSeveralOwners();
                });
    } while (released > 0);
    return Make<Finished>();
}

void Bundle::UnloadAll() { bundles.clear(); }

void Bundle::Unload(bool dropAssets) {
    // The list may hold the last reference to this bundle, and the entries are still needed below.
    const Ref<Bundle> keep = this;
    std::erase(bundles, keep);
    if (!dropAssets) return;
    for (auto& [name, entry] : _entries)
        for (const auto& asset : entry.assets) asset->Drop();
}

Ref<Asset> Assets::Find(const std::type_info& type, std::string_view name) {
    // The first colon divides the name. If the bundle before it is not loaded, the answer is none,
    // and no other bundle is searched.
    const size_t colon = name.find(':');
    if (colon != name.npos) {
        Bundle* bundle = Bundle::Find(name.substr(0, colon));
        return bundle ? bundle->Get(type, name.substr(colon + 1)) : nullptr;
    }
    for (const auto& bundle : bundles)
        if (auto asset = bundle->Get(type, name)) return asset;
    return nullptr;
}

}  // namespace engine
