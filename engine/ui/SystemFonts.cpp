#include "engine/ui/SystemFonts.h"

#include <algorithm>
#include <array>
#include <filesystem>
#include <optional>
#include <utility>

#include "engine/core/Error.h"
#include "engine/core/PerRun.h"
#include "engine/ui/GlyphAtlas.h"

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

PerRun<std::optional<ChineseForms>> wantedForms;

/// The faces of one weight: first those for the game's languages, and all others when a character needs them.
class Weight {
public:
    explicit Weight(const std::string& name)
        : _name(name), _main(FontFace::Open(PathOf("NotoSans-" + name + ".ttf"))) {}

    const FontFace* Find(char32_t character) {
        for (const FontFace* face : {Main(), Chinese()})
            if (face && face->GlyphOf(character)) return face;
        if (!std::exchange(_hasOthers, true))
            for (const std::string& file : OtherFiles("-" + _name + ".ttf"))
                if (auto face = FontFace::Open(file)) _others.push_back(std::move(face));
        for (const auto& face : _others)
            if (face->GlyphOf(character)) return face.get();
        return nullptr;
    }

    const FontFace* Main() const { return _main.get(); }

private:
    /// The face with the present forms. One that was used stays open, as texts may still refer to it.
    const FontFace* Chinese() {
        const int index = static_cast<int>(SystemFonts::Forms());
        auto& face = _chinese[static_cast<size_t>(index)];
        if (!face) face = FontFace::Open(PathOf("NotoSansCJK-" + _name + ".ttc"), index);
        return face.get();
    }

    std::string _name;
    std::unique_ptr<FontFace> _main;
    std::array<std::unique_ptr<FontFace>, 4> _chinese;  // by their forms
    std::vector<std::unique_ptr<FontFace>> _others;
    bool _hasOthers = false;  // opening the other fonts takes longer than a frame, so it happens only once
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

void SystemFonts::SetForms(ChineseForms forms) {
    if (forms == Forms()) return;
    *wantedForms = forms;
    GlyphAtlas::Shared().Restart();
}
ChineseForms SystemFonts::Forms() { return wantedForms->value_or(ChineseForms::Simplified); }

const FontFace* SystemFonts::Find(char32_t character, bool isBold) {
    const FontFace* face = isBold ? Bold().Find(character) : nullptr;
    return face ? face : Regular().Find(character);
}

const FontFace& SystemFonts::Main() {
    const FontFace* face = Regular().Main();
    if (!face)
        throw Error("no font is installed: the packages fonts-noto-core and fonts-noto-cjk are missing");
    return *face;
}

}  // namespace engine
