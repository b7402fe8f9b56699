// Packs the asset sources into bundles: pack OUTPUT_FOLDER SOURCE_FOLDER...
//
// Every folder with files becomes the bundle of its path: assets/ui/sprites/*.svg is "ui/sprites". Drawings
// (SVG) are made into sprites on common pictures, with the borders that borders.txt beside them gives. Only
// bundles whose sources changed are written, and those without sources go.

#include <algorithm>
#include <filesystem>
#include <iostream>
#include <map>
#include <set>
#include <sstream>

#include "engine/assets/BundleFormat.h"
#include "engine/core/Error.h"
#include "engine/system/Files.h"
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
    for (auto& [name, files] : bundles) std::sort(files.begin(), files.end());
    return bundles;
}

bool IsUpToDate(const fs::path& bundle, const std::vector<fs::path>& files) {
    if (!fs::exists(bundle)) return false;
    const auto written = fs::last_write_time(bundle);
    const auto isOlder = [&](const fs::path& file) {
        // A file that was taken away changes its folder.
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

void CheckBorders(const std::map<std::string, Border>& borders, const std::vector<fs::path>& files) {
    std::set<std::string> names;
    for (const fs::path& file : files) names.insert(file.filename());
    for (const auto& [name, border] : borders)
        if (!names.contains(name + ".svg")) throw Error("borders.txt: there is no drawing " + name + ".svg");
}

std::string Pack(const std::vector<fs::path>& files) {
    struct Entry {
        std::string name, kind, content;
    };
    std::vector<Entry> entries;
    std::map<std::string, Border> borders;
    Atlas atlas;
    for (const fs::path& file : files) {
        const std::string extension = file.extension();
        if (file.filename() == "borders.txt")
            borders = ReadBorders(file);
        else if (extension == ".svg")
            atlas.AddDrawing(file);
        else
            entries.push_back(
                {file.stem(), extension.substr(std::min<size_t>(1, extension.size())), ReadFile(file)});
    }
    CheckBorders(borders, files);
    if (!atlas.IsEmpty()) {
        for (const auto& page : atlas.Pages()) entries.push_back({page.name, "png", page.png});
        for (const auto& sprite : atlas.Sprites(borders))
            entries.push_back({sprite.name, "sprite", sprite.text});
    }
    std::vector<BundleFormat::Entry> views;
    for (const Entry& entry : entries) views.push_back({entry.name, entry.kind, entry.content});
    return BundleFormat::Write(views);
}

void RemoveOthers(const fs::path& output, const Bundles& bundles) {
    std::vector<fs::path> others;
    for (const auto& file : fs::recursive_directory_iterator(output))
        if (file.path().extension() == ".bundle" &&
            !bundles.contains(fs::relative(file.path(), output).replace_extension()))
            others.push_back(file.path());
    for (const fs::path& file : others) fs::remove(file);
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 3) {
        std::cerr << "usage: pack OUTPUT_FOLDER SOURCE_FOLDER...\n";
        return 2;
    }
    try {
        const fs::path output = arguments[1];
        const Bundles bundles = FindBundles(arguments + 2, count - 2);
        for (const auto& [name, files] : bundles) {
            const fs::path bundle = output / (name + ".bundle");
            if (!IsUpToDate(bundle, files)) Files::Write(bundle, Pack(files));
        }
        RemoveOthers(output, bundles);
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
