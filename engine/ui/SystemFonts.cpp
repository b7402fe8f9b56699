#include "engine/ui/SystemFonts.h"

#include <algorithm>
#include <filesystem>
#include <utility>

#include "engine/core/Error.h"

namespace engine {

namespace {
namespace fs = std::filesystem;

const char* const Folders[] = {"/usr/share/fonts/truetype/noto", "/usr/share/fonts/opentype/noto",
                               "/usr/share/fonts/noto", "/usr/share/fonts/noto-cjk"};

std::string PathOf(const std::string& file) {
    for (const char* folder : Folders)
        if (const auto path = fs::path(folder) / file; fs::exists(path)) return path;
    return {};
}

/// The files of all other sans-serif fonts, for the names and messages of players from anywhere.
std::vector<std::string> OtherFiles(const std::string& ending) {
    std::vector<std::string> files;
    std::error_code error;
    for (const char* folder : Folders)
        for (const auto& entry : fs::directory_iterator(folder, error))
            if (const std::string name = entry.path().filename();
                name.starts_with("NotoSans") && name.ends_with(ending))
                files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    return files;
}

/// The faces of one weight: first those for the game's languages, and all others when a character needs them.
class Weight {
public:
    explicit Weight(const std::string& name) : _ending("-" + name + ".ttf") {
        // The index of the face with simplified Chinese forms in its collection.
        constexpr int SimplifiedChinese = 2;
        Add(FontFace::Open(PathOf("NotoSans-" + name + ".ttf")));
        Add(FontFace::Open(PathOf("NotoSansCJK-" + name + ".ttc"), SimplifiedChinese));
    }

    const FontFace* Find(char32_t character) {
        for (const auto& face : _faces)
            if (face->GlyphOf(character)) return face.get();
        if (std::exchange(_hasAll, true)) return nullptr;
        for (const std::string& file : OtherFiles(_ending)) Add(FontFace::Open(file));
        return Find(character);
    }

    const FontFace* First() const { return _faces.empty() ? nullptr : _faces.front().get(); }

private:
    void Add(std::unique_ptr<FontFace> face) {
        if (face) _faces.push_back(std::move(face));
    }

    std::string _ending;
    std::vector<std::unique_ptr<FontFace>> _faces;
    bool _hasAll = false;  // opening the other fonts takes longer than a frame, so it happens only once
};

Weight& Regular() {
    static Weight weight("Regular");
    return weight;
}
Weight& Bold() {
    static Weight weight("Bold");
    return weight;
}
}  // namespace

const FontFace* SystemFonts::Find(char32_t character, bool isBold) {
    const FontFace* face = isBold ? Bold().Find(character) : nullptr;
    return face ? face : Regular().Find(character);
}

const FontFace& SystemFonts::Main() {
    const FontFace* face = Regular().First();
    if (!face)
        throw Error("no font is installed: the packages fonts-noto-core and fonts-noto-cjk are missing");
    return *face;
}

}  // namespace engine
