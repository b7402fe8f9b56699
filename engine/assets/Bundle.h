#pragma once

#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/scene/Routine.h"
#include "engine/system/SharedBytes.h"

namespace engine {

class Bundle;
class LoadingBundle;

/// One entry of a bundle, given to the reader of its kind.
struct AssetSource {
    std::string_view name;
    std::string_view bytes;
    Bundle& bundle;

    /// The name that messages use: "ui/kit/Panel".
    std::string Place() const;
    /// The bytes, for assets that go on reading them.
    SharedBytes Kept() const;
};

/// A file with many assets. Each is read when it is first asked for.
class Bundle : public Shared {
public:
    /// Decodes the bytes of a bundle's file. Damaged ones are an error.
    using Decoder = std::function<std::string(std::string_view bytes)>;

    /// These log errors, and then return none.
    static Ref<Bundle> Load(std::string_view name, std::string bytes) {
        return Load(name, SharedBytes(std::move(bytes)));
    }
    static Ref<Bundle> Load(std::string_view name, SharedBytes bytes);
    static Ref<Bundle> LoadFile(std::string_view name, const std::string& path, const Decoder& decode = {});
    /// Reads and decodes the file on a worker thread. Bundles that were asked for later come after this one,
    /// even if they are ready before.
    static Ref<LoadingBundle> LoadFileLater(std::string_view name, const std::string& path,
                                            Decoder decode = {});

    /// The loaded bundles, in the order in which they were asked for.
    static const std::vector<Ref<Bundle>>& All();
    static Bundle* Find(std::string_view name);
    /// Releases all assets that nobody uses. The work is done when this returns; the operation is for callers
    /// that wait.
    static Ref<Operation> ReleaseUnused();
    static void UnloadAll();

    const Text& Name() const { return _name; }
    /// None when there is no asset of this name and kind.
    template <class T>
    Ref<T> Get(std::string_view name) {
        return static_cast<T*>(Get(typeid(T), name).Get());
    }
    Ref<Asset> Get(const std::type_info& type, std::string_view name);
    template <class T>
    std::vector<Ref<T>> GetAll();
    bool Contains(std::string_view name) const { return _entries.contains(name); }
    std::vector<Text> Names() const;

    /// Removes the bundle, so that its assets are not found any more. Those in use stay, unless `dropAssets`
    /// is true: then all references to them become empty.
    void Unload(bool dropAssets = false);

    /// Registers how entries of a kind (a file's ending, such as "png") become assets of a type. A reader for
    /// Asset itself makes whatever class the content names.
    using Reader = std::function<Ref<Asset>(const AssetSource& source)>;
    template <class T>
    static void AddReader(std::string_view kind, Reader reader) {
        AddReader(kind, typeid(T), std::move(reader));
    }
    static void AddReader(std::string_view kind, const std::type_info& type, Reader reader);

private:
    friend struct AssetSource;

    /// An entry can have several kinds: a picture as texture and sprite.
    struct Entry {
        std::string_view kind;
        std::string_view bytes;
        std::vector<Ref<Asset>> assets;
        bool isBeingRead = false;
    };

    static Ref<Bundle> Load(std::string_view name, SharedBytes bytes, int turn);
    bool Index();
    Ref<Asset> Read(Entry& entry, const std::type_info& type, std::string_view name);
    Ref<Asset> Read(Entry& entry, const Reader& read, std::string_view name);

    Text _name;
    SharedBytes _bytes;
    int _turn = 0;  // when it was asked for
    std::unordered_multimap<std::string_view, Entry> _entries;
};

/// A bundle that is loaded in the background. When a routine has waited for it, `result` has the bundle, or
/// none when it is missing or damaged.
class LoadingBundle : public Operation {
public:
    bool IsDone() const override { return done; }

    Ref<Bundle> result;
    bool done = false;
};

template <class T>
std::vector<Ref<T>> Bundle::GetAll() {
    std::vector<Ref<T>> all;
    for (const Text& name : Names())
        if (auto asset = Get<T>(name)) all.push_back(asset);
    return all;
}

/// The first asset of this name and kind in any loaded bundle; "ui/sprites:Icon_Gold" names the bundle too.
class Assets {
public:
    template <class T>
    static Ref<T> Find(std::string_view name) {
        return static_cast<T*>(Find(typeid(T), name).Get());
    }
    static Ref<Asset> Find(const std::type_info& type, std::string_view name);
};

}  // namespace engine
