// Packs the asset sources into bundles: pack OUTPUT_FOLDER SOURCE_FOLDER...
//
// Every folder with files becomes the bundle of its path: assets/ui/sprites/*.svg is "ui/sprites". Drawings
// (SVG) are made into sprites on common pictures, with the borders that borders.txt beside them gives. Only
// bundles whose sources changed are written.

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>
#include <map>
#include <sstream>

#include "engine/assets/BundleFormat.h"
#include "engine/core/Error.h"
#include "tools/pack/Atlas.h"

namespace fs = std::filesystem;
using namespace engine;

namespace {

std::string ReadFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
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

std::string Pack(const std::vector<fs::path>& files) {
    struct Entry {
        std::string name, kind, content;
    };
    std::vector<Entry> entries;
    Atlas atlas;
    for (const fs::path& file : files) {
        if (file.filename() == "borders.txt") continue;
        const std::string kind =
            file.extension().string().substr(std::min<size_t>(1, file.extension().string().size()));
        if (kind == "svg")
            atlas.AddDrawing(file);
        else
            entries.push_back({file.stem(), kind, ReadFile(file)});
    }
    if (!atlas.IsEmpty()) {
        const auto borders = ReadBorders(files.front().parent_path() / "borders.txt");
        for (const auto& page : atlas.Pages()) entries.push_back({page.name, "png", page.png});
        for (const auto& sprite : atlas.Sprites(borders))
            entries.push_back({sprite.name, "sprite", sprite.text});
    }
    std::vector<BundleFormat::Entry> views;
    for (const Entry& entry : entries) views.push_back({entry.name, entry.kind, entry.content});
    return BundleFormat::Write(views);
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 3) {
        std::cerr << "usage: pack OUTPUT_FOLDER SOURCE_FOLDER...\n";
        return 2;
    }
    try {
        for (const auto& [name, files] : FindBundles(arguments + 2, count - 2)) {
            const fs::path bundle = fs::path(arguments[1]) / (name + ".bundle");
            if (IsUpToDate(bundle, files)) continue;
            const std::string bytes = Pack(files);
            fs::create_directories(bundle.parent_path());
            std::ofstream(bundle, std::ios::binary) << bytes;
        }
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
