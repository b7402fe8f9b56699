/*
 * Shows a page in one language after another without building it again. The constructor replaces
 * the English texts with marks, which hold the number of each line and the fillings of its places.
 * Pages that set their texts afterwards therefore hold marked texts; Speak lets Reader turn these
 * into lines of the wanted language and sets the labels. The tables of TextsOf and Numbered last
 * for the whole program, and the numbers in the marks are indexes into the latter.
 */
#include "tests/pictures/Interpreter.h"

#include <map>

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/data/Json.h"
#include "engine/data/NumberSigns.h"
#include "engine/data/Texts.h"
#include "engine/data/Utf.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Scenes.h"
#include "game/common/LanguageManager.h"
#include "game/common/Translation.h"

using namespace engine;

namespace {

// Each line of a marked text is Begin, its number counted from First, Next and a filling for each of its
// places, End. These characters are nobody's, and nothing that pages do to texts changes them.
constexpr char32_t Begin = 0xE000, Next = 0xE001, End = 0xE002, First = 0xF0000;
// The signs in numbers are marked, too.
constexpr char32_t Point = 0xE003, Group = 0xE004, Percent = 0xE005;
// Both are read into one map in this order, so for a key found in both the second folder wins.
constexpr const char* Folders[] = {"resources/languages:", "languages:"};

/// The lines of each text, by its key.
using Texts = std::map<std::string, std::vector<Text>>;

struct Line {
    std::string key;
    size_t index = 0;
    Text english;
};

std::string Mark(char32_t sign) {
    std::string mark;
    AppendUtf8(mark, sign);
    return mark;
}

/// Lets the game write marks in its numbers.
void MarkNumbers() {
    static const std::string point = Mark(Point), group = Mark(Group), percent = Mark(Percent);
    SetNumberSigns({point, group, percent});
}

// Works on text that has been read already, since Reader leaves the number marks in the fillings.
// For a language with the point "," and the group ".", a marked 1250.5 becomes 1.250,5.
Text WithNumbersOf(const std::string& language, std::string_view text) {
    SystemLanguage spoken = SystemLanguage::English;
    FromText(TypeOf<SystemLanguage>(), &spoken, language);
    const NumberSigns signs = Translation::NumbersOf(spoken);
    const Text withPoints = Replace(Replace(text, Mark(Point), signs.point), Mark(Group), signs.group);
    return Replace(withPoints, Mark(Percent), signs.percent);
}

/// Calls `found` with each place, such as "{0:N0}", and `other` with what stands between them.
void ForEachPlace(std::string_view text, const auto& found, const auto& other) {
    for (size_t end; !text.empty(); text.remove_prefix(end)) {
        // Without a closing brace, npos + 1 wraps round to 0, and the next line takes the whole
        // rest as a place. "Win {0} of {1}" gives "Win " to other, "{0}" to found, " of " to other
        // and "{1}" to found.
        end = text[0] == '{' ? text.find('}') + 1 : std::min(text.find('{'), text.size());
        if (!end) end = text.size();
        text[0] == '{' ? found(text.substr(0, end)) : other(text.substr(0, end));
    }
}

const Texts& TextsOf(const std::string& language) {
    static std::map<std::string, Texts> known;
    // Each language is read once, so the plain English lines stay at hand after their file has
    // been replaced. References into a std::map stay valid when more languages are added.
    const auto [place, isNew] = known.try_emplace(language);
    if (!isNew) return place->second;
    for (const char* folder : Folders) {
        const std::string name = folder + language;
        const Json file = Json::ParseObject(Assets::Find<TextAsset>(name)->text, name);
        for (const auto& [key, text] : file.Members())
            place->second[key] = Split(Replace(text.ToText(), "\\n", "\n"), '\n');
    }
    return place->second;
}

/// All lines by their numbers.
std::vector<Line>& Numbered() {
    static std::vector<Line> all;
    return all;
}

std::string MarkFile() {
    Json::Object file;
    for (const auto& [key, lines] : TextsOf("English")) {
        std::vector<Text> marked;
        for (const Text& line : lines) {
            // The number is the index that push_back fills below. If that is 5, "Win {0}" becomes
            // Begin, U+F0005, Next, {0}, End; the words are left out, as Reader finds them by the
            // number.
            std::string mark = Mark(Begin) + Mark(First + static_cast<char32_t>(Numbered().size()));
            ForEachPlace(
                line, [&](std::string_view place) { mark.append(Mark(Next)).append(place); },
                [](std::string_view) {});
            Numbered().push_back({key, marked.size(), line});
            // An empty line gets no mark, so it stays empty in every language.
            marked.push_back(line.IsEmpty() ? "" : mark + Mark(End));
        }
        file.push_back({key, Json(Join(marked, "\n"))});
    }
    return Json(std::move(file)).Write();
}

/// Reads a marked text aloud.
class Reader {
public:
    Reader(std::string_view marked, const Texts& language) : _rest(marked), _language(language) {}

    std::string ReadAll() {
        std::string all = Read();
        while (!_rest.empty()) {  // the page has cut off where this mark began
            // Drops the stray Next or End at which Read stopped, so each round shortens the rest
            // and the loop ends.
            TakeUtf8(_rest);
            all += Read();
        }
        return all;
    }

private:
    bool Take(char32_t sign) {
        std::string_view rest = _rest;
        if (rest.empty() || TakeUtf8(rest) != sign) return false;
        _rest = rest;
        return true;
    }

    std::string Read() {
        static const std::string signs[] = {Mark(Begin), Mark(Next), Mark(End)};
        std::string read;
        while (!_rest.empty()) {
            if (Take(Begin)) {
                read += ReadLine();
                continue;
            }
            size_t end = _rest.size();
            for (const auto& sign : signs) end = std::min(end, _rest.find(sign));
            // The rest begins with Next or End, which the calling ReadLine has to take. Begin was
            // dealt with above, so a filling may itself contain marked lines.
            if (!end) break;
            read += _rest.substr(0, end);
            _rest.remove_prefix(end);
        }
        return read;
    }

    std::string ReadLine() {
        if (_rest.empty()) return "";
        const Line& line = Numbered()[TakeUtf8(_rest) - First];
        std::map<char, std::string> fillings;  // by the digit of their place
        ForEachPlace(
            line.english,
            [&](std::string_view place) {
                // Fillings arrive in the order of the English places but are kept by digit, so a
                // translation may turn them round, as in "{1}: {0}". Only one digit is looked at,
                // so places run from 0 to 9.
                if (Take(Next)) fillings[place[1]] = Read();
            },
            [](std::string_view) {});
        Take(End);
        const auto text = _language.find(line.key);
        // A missing key, or a translation with fewer lines, falls back to the English line.
        const bool isTranslated = text != _language.end() && line.index < text->second.size();
        std::string read;
        ForEachPlace(
            isTranslated ? text->second[line.index] : line.english,
            [&](std::string_view place) { read += fillings[place[1]]; },
            [&](std::string_view between) { read += between; });
        return read;
    }

    std::string_view _rest;
    const Texts& _language;
};

}  // namespace

const std::vector<std::string>& Interpreter::Languages() {
    static const std::vector<std::string> all = [] {
        std::vector<std::string> offered;
        for (const auto& each : LanguageManager::SupportedLanguages())
            if (Translation::Exists(each.language)) offered.push_back(ToText(each.language).Str());
        return offered;
    }();
    return all;
}

Interpreter::Interpreter() {
    // What the file of the start has is also here, and replaced.
    for (const std::string& language : Languages()) TextsOf(language);
    // Must be in place before LoadLanguage reads the texts. The number marks are set last, so that
    // loading cannot put other signs over them.
    Assets::Find<TextAsset>("languages:English")->text = MarkFile();
    LanguageManager::LoadLanguage();
    MarkNumbers();
}

void Interpreter::Speak(const std::string& language) {
    const Texts& texts = TextsOf(language);
    Scenes::Visit(false, [&](SceneObject& object) {
        auto* label = object.Get<Label>();
        if (!label) return false;
        Saying& saying = _sayings[label];
        // A label that still shows what was said last keeps its marked text, which the next
        // language needs. Any other text was set since then and is taken as the new marked text.
        if (saying.label != label || label->Text() != saying.said) saying = {label, label->Text(), {}};
        saying.said = WithNumbersOf(language, Reader(saying.marked, texts).ReadAll());
        label->SetText(saying.said);
        return false;
    });
}
