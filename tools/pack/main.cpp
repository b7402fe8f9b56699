// Packs the asset sources into bundles: pack OUTPUT_FOLDER SOURCE_FOLDER...
//
// Every folder with files becomes the bundle of its path: assets/ui/sprites/*.svg is "ui/sprites". Drawings
// (SVG) are made into sprites on common pictures, with the borders that borders.txt beside them gives; those
// on one line of together.txt share a picture with no others, and those in a folder "textures" stay pictures
// of their own. Only bundles whose sources have changed are written, and
// those without sources are deleted.
//
// "resources/…" belong to the application. All others can be replaced by updates: they are written to
// assets/PLATFORM with a list of them, and "encrypted/…" are enciphered. Assets find each other by name when
// they are first used, so no bundle needs another one to be loaded.

#include <algorithm>
#include <filesystem>
#include <iomanip>
#include <iostream>
#include <iterator>
#include <map>
#include <set>
#include <sstream>

#include "engine/assets/BundleFormat.h"
#include "engine/assets/TextCheck.h"
#include "engine/core/Error.h"
#include "engine/render/Pictures.h"
#include "engine/system/Digest.h"
#include "engine/system/Encoding.h"
#include "engine/system/Files.h"
#include "engine/system/System.h"
#include "game/common/DESEncryption.h"
#include "game/common/assets/BundleManifest.h"
#include "tools/pack/Atlas.h"

namespace fs = std::filesystem;
using namespace engine;

namespace {

std::string ReadFile(const fs::path& path) {
    const auto content = Files::Read(path);
    if (!content) throw Error(path.string() + " cannot be read");
    return *content;
}

using Bundles = std::map<std::string, std::vector<fs::path>>;

Bundles FindBundles(char** folders, int count) {
    Bundles bundles;
    for (int i = 0; i < count; ++i)
        for (const auto& file : fs::recursive_directory_iterator(folders[i]))
            if (file.is_regular_file())
                bundles[fs::relative(file.path().parent_path(), folders[i])].push_back(file.path());
    // Files are sorted by name, so that the same sources always make the same bundle.
    const auto hasLowerName = [](const fs::path& a, const fs::path& b) {
        return a.filename() < b.filename();
    };
    for (auto& [name, files] : bundles) std::sort(files.begin(), files.end(), hasLowerName);
    return bundles;
}

bool IsUpToDate(const fs::path& bundle, const std::vector<fs::path>& files) {
    if (!fs::exists(bundle)) return false;
    const auto written = fs::last_write_time(bundle);
    const auto isOlder = [&](const fs::path& file) {
        // When a file was removed, its folder has changed.
        return fs::last_write_time(file) < written && fs::last_write_time(file.parent_path()) < written;
    };
    return std::all_of(files.begin(), files.end(), isOlder);
}

std::map<std::string, Border> ReadBorders(const fs::path& file) {
    std::map<std::string, Border> borders;
    std::istringstream lines(ReadFile(file));
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        std::string name;
        Border border{};
        if (!(words >> name) || name.starts_with('#')) continue;
        if (!(words >> border.left >> border.bottom >> border.right >> border.top))
            throw Error(file.string() + ": " + name + " needs four numbers: left bottom right top");
        borders[name] = border;
    }
    return borders;
}

/// The words of each line.
std::vector<std::vector<std::string>> ReadGroups(const fs::path& file) {
    std::vector<std::vector<std::string>> groups;
    std::istringstream lines(ReadFile(file));
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        if (!line.starts_with('#'))
            groups.emplace_back(std::istream_iterator<std::string>(words),
                                std::istream_iterator<std::string>());
    }
    return groups;
}

void CheckBorders(const std::map<std::string, Border>& borders, const std::vector<fs::path>& files) {
    std::set<std::string> names;
    for (const fs::path& file : files) names.insert(file.filename());
    for (const auto& [name, border] : borders)
        if (!names.contains(name + ".svg")) throw Error("borders.txt: there is no drawing " + name + ".svg");
}

std::string DrawPicture(const fs::path& svg) {
    const auto png = EncodePng(*ReadDrawing(svg));
    return {png.begin(), png.end()};
}

/// With a faulty table or script the game would not work until the next update.
std::string ReadChecked(const fs::path& file, std::string_view kind) {
    std::string content = ReadFile(file);
    CheckText(file.string(), kind, content);
    return content;
}

std::string Pack(const std::vector<fs::path>& files) {
    struct Entry {
        std::string name, kind, content;
    };
    std::vector<Entry> entries;
    std::map<std::string, Border> borders;
    std::vector<std::vector<std::string>> groups;
    Atlas atlas;
    for (const fs::path& file : files) {
        const std::string extension = file.extension();
        const std::string kind = extension.substr(std::min<size_t>(1, extension.size()));
        if (file.filename() == "borders.txt")
            borders = ReadBorders(file);
        else if (file.filename() == "together.txt")
            groups = ReadGroups(file);
        else if (extension == ".svg" && file.parent_path().filename() == "textures")
            entries.push_back({file.stem(), "png", DrawPicture(file)});
        else if (extension == ".svg")
            atlas.AddDrawing(file);
        else
            entries.push_back({file.stem(), kind, ReadChecked(file, kind)});
    }
    CheckBorders(borders, files);
    for (const auto& names : groups) atlas.KeepTogether(names);
    if (!atlas.IsEmpty()) {
        for (const auto& page : atlas.Pages()) entries.push_back({page.name, "png", page.png});
        for (const auto& sprite : atlas.Sprites(borders))
            entries.push_back({sprite.name, "sprite", sprite.text});
    }
    std::vector<BundleFormat::Entry> views;
    for (const Entry& entry : entries) views.push_back({entry.name, entry.kind, entry.content});
    return BundleFormat::Write(views);
}

/// The lines "name = value" of a data asset.
std::map<std::string, std::string> ReadSettings(const fs::path& file) {
    std::map<std::string, std::string> settings;
    std::istringstream lines(ReadFile(file));
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        std::string name, sign, value;
        if (words >> name >> sign >> std::quoted(value) && sign == "=") settings[name] = value;
    }
    return settings;
}

/// The folder in which the game finds the bundles.
class Store {
public:
    Store(fs::path output, Bundles bundles) : _output(std::move(output)), _bundles(std::move(bundles)) {}

    void Write() const {
        RemoveOthers();
        for (const auto& [name, files] : _bundles) {
            const fs::path bundle = PathOf(name);
            if (!IsUpToDate(bundle, files)) Files::Write(bundle, Encipher(name, Pack(files)));
        }
        WriteLists();
    }

private:
    static bool IsResource(const std::string& name) { return name.starts_with("resources/"); }
    fs::path PathOf(const std::string& name) const {
        return (IsResource(name) ? _output : _output / "assets" / System::PlatformName) / name;
    }

    std::map<std::string, std::string> Settings(const std::string& name) const {
        for (const fs::path& file : _bundles.at("resources/config"))
            if (file.stem() == name) return ReadSettings(file);
        throw Error("there is no " + name);
    }

    std::string Encipher(const std::string& name, std::string bytes) const {
        if (name.find("encrypted") == name.npos) return bytes;
        const auto keys = Settings("EmbeddedConfig");
        const Text key = DESEncryption::Decrypt(keys.at("_bundleKey"), keys.at("_keyText"));
        return DESEncryption::EncryptBytes(bytes, key);
    }

    void RemoveOthers() const {
        std::set<fs::path> known;
        for (const auto& [name, files] : _bundles) known.insert(PathOf(name));
        for (const std::string folder : {"resources", "assets"})
            for (const auto& file : Files::ListAll(_output / folder))
                if (!known.contains(_output / folder / file)) fs::remove(_output / folder / file);
    }

    /// Writes the list that updates compare, and the one of files that the game copies when it is new on a
    /// device.
    void WriteLists() const {
        const auto about = Settings("About");
        GameFramework::BundleManifest manifest;
        manifest.Builder = about.at("Builder");
        manifest.BuildTime = about.at("BuildTime");
        manifest.EngineVersion = about.at("EngineVersion");
        manifest.Version = about.at("CommitId");
        manifest.VersionCode = std::stoi(about.at("VersionCode"));
        manifest.Platform = System::PlatformName;
        const std::string folder = manifest.Platform + "/";
        std::string paths = "StreamingAssetsManifest\n    Paths = [" + folder + manifest.Platform;
        for (const auto& [name, files] : _bundles) {
            if (IsResource(name)) continue;
            const std::string bytes = ReadFile(PathOf(name));
            manifest.Builds.push_back({name, {}, ToHex(Md5(bytes)), ToHex(Sha1(bytes))});
            paths += ", " + folder + name;
        }
        Files::Write(PathOf(System::PlatformName), manifest.ToJson());
        Files::Write(PathOf("resources/installed"),
                     BundleFormat::Write({{"StreamingAssetsManifest", "asset", paths + "]\n"}}));
    }

    fs::path _output;
    Bundles _bundles;
};

}  // namespace

int main(int count, char** arguments) {
    if (count < 3) {
        std::cerr << "usage: pack OUTPUT_FOLDER SOURCE_FOLDER...\n";
        return 2;
    }
    try {
        Store(arguments[1], FindBundles(arguments + 2, count - 2)).Write();
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
