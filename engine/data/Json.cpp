/*
 * Reads JSON texts into a tree of values, looks up and changes its parts, and writes it back.
 * Parser goes through the text once with a single position and throws at the first fault;
 * Json::Parse turns that error into none and a message. Lookups that find nothing answer with a
 * shared null or an empty list, so they can be chained without checks. Set and Append turn a null
 * into an object or a list, which lets a tree grow from an empty value.
 */
#include "engine/data/Json.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Error.h"
#include "engine/data/Nesting.h"
#include "engine/data/Numbers.h"
#include "engine/data/Utf.h"

namespace engine {
namespace {

// Reads by recursion, one method for each kind of value. A method starts with _at on the first
// character of its piece and leaves it just behind the last one; the escape methods differ and
// stop on the last one. The text is a view and must outlive the parser.
class Parser {
public:
    explicit Parser(std::string_view text) : _text(text) {}

    Json ReadAll() {
        Json value = ReadValue(0);
        SkipBlanks();
        // Without this check "1 2" would pass as 1.
        if (_at < _text.size()) Fail("something follows the end");
        return value;
    }

private:
    Json ReadValue(int depth) {
        // The outermost value has depth 0. The limit is tested before going deeper, so a long row
        // of '[' ends in an error and not in an exhausted stack.
        if (depth > DeepestNesting) Fail("too many things inside each other");
        SkipBlanks();
        switch (Peek()) {
            case '{':
                return ReadObject(depth);
            case '[':
                return ReadList(depth);
            case '"':
                return ReadText();
            case 't':
                return ReadWord("true", true);
            case 'f':
                return ReadWord("false", false);
            case 'n':
                return ReadWord("null", nullptr);
            default:
                return ReadNumber();
        }
    }

    Json ReadObject(int depth) {
        Json::Object members;
        ReadItems('}', [&] {
            SkipBlanks();
            if (Peek() != '"') Fail("a name is missing");
            std::string name = ReadText();
            SkipBlanks();
            Expect(':');
            // A name that occurs twice is kept twice; Find decides which one counts.
            members.push_back({std::move(name), ReadValue(depth + 1)});
        });
        return members;
    }

    Json ReadList(int depth) {
        Json::List items;
        ReadItems(']', [&] { items.push_back(ReadValue(depth + 1)); });
        return items;
    }

    // Expects _at on the opening bracket. An empty pair is settled before the loop, because inside
    // it an item must follow: in "[1,]" the comma leads to another ReadValue, which fails on ']'.
    template <class F>
    void ReadItems(char end, F readItem) {
        ++_at;
        SkipBlanks();
        if (Take(end)) return;
        do {
            readItem();
            SkipBlanks();
        } while (Take(','));
        Expect(end);
    }

    std::string ReadText() {
        std::string text;
        // Take steps over the closing quote and ends the loop. Otherwise the loop itself moves on
        // by one, which is why ReadEscape has to stop on the last character of its escape.
        for (++_at; !Take('"'); ++_at) {
            if (_at >= _text.size()) Fail("a text has no end");
            if (_text[_at] != '\\')
                text += _text[_at];
            else
                ReadEscape(text);
        }
        return text;
    }

    void ReadEscape(std::string& text) {
        // The two rows belong together by place: 'n' is at 5 in the first, and the line break is
        // at 5 in the second. A new mark needs an entry in both.
        constexpr std::string_view marks = "\"\\/bfnrt";
        constexpr std::string_view meanings = "\"\\/\b\f\n\r\t";
        ++_at;
        if (Peek() == 'u') {
            text += ReadUnits();
            return;
        }
        const size_t mark = marks.find(Peek());
        if (mark == marks.npos) Fail("unknown mark after \\");
        text += meanings[mark];
    }

    /// Reads one or more `\u` escapes in a row, since characters beyond U+FFFF are written as two of them. It
    /// stops on the last digit, which the caller skips.
    std::string ReadUnits() {
        // The units are collected before the conversion because halves of a pair mean nothing
        // alone: d83d and de00 together are U+1F600.
        std::u16string units(1, ReadHex());
        while (_text.substr(_at + 1).starts_with("\\u")) {
            // From the last digit over the backslash to the 'u', where ReadHex expects to start.
            _at += 2;
            units += ReadHex();
        }
        return FromUtf16(units);
    }

    char16_t ReadHex() {
        uint16_t number = 0;
        const std::string_view digits = _text.substr(std::min(_at + 1, _text.size()), 4);
        const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number, 16);
        // from_chars stops quietly at the first character that is no hex digit, so the end must be
        // compared as well: "12" followed by a quote is refused.
        if (error != std::errc() || end != digits.data() + 4) Fail("four digits must follow \\u");
        _at += 4;
        return number;
    }

    Json ReadWord(std::string_view word, Json value) {
        // Compares just the length of the word. For "truex" this succeeds, and the caller then
        // fails on the 'x'.
        if (_text.substr(_at, word.size()).compare(word) != 0) Fail("unknown word");
        _at += word.size();
        return value;
    }

    Json ReadNumber() {
        const size_t end = std::min(_text.find_first_not_of("+-.0123456789eE", _at), _text.size());
        const std::string_view digits = _text.substr(_at, end - _at);
        // Without a point or exponent the number stays an int64_t, so 5 and 5.0 get different
        // types. When no int64_t can be read, the digits are tried as a double. The position moves
        // on success only, so a fault is reported at the start of the number.
        if (digits.find_first_of(".eE") == digits.npos)
            if (const auto whole = engine::ReadNumber<int64_t>(digits)) return _at = end, Json(*whole);
        const auto number = engine::ReadNumber<double>(digits);
        if (!number) Fail("a value is missing");
        _at = end;
        return *number;
    }

    // The end of the text reads as '\0', which fits no case in ReadValue and so ends as a missing
    // value.
    char Peek() const { return _at < _text.size() ? _text[_at] : '\0'; }
    bool Take(char wanted) {
        if (_at >= _text.size() || _text[_at] != wanted) return false;
        ++_at;
        return true;
    }
    void Expect(char wanted) {
        if (!Take(wanted)) Fail(std::string(1, wanted) + " is missing");
    }
    void SkipBlanks() { _at = std::min(_text.find_first_not_of(" \t\r\n", _at), _text.size()); }

    [[noreturn]] void Fail(const std::string& what) const {
        const std::string_view before = _text.substr(0, _at);
        const auto line = std::count(before.begin(), before.end(), '\n') + 1;
        // On the first line rfind finds nothing, and npos + 1 wraps to 0. For "{", a line break
        // and "  x", _at is 4 and the line starts at 2, so the column is 4 - 2 + 1 = 3.
        const size_t column = _at - (before.rfind('\n') + 1) + 1;
        throw Error("line " + std::to_string(line) + ", column " + std::to_string(column) + ": " + what);
    }

    std::string_view _text;
    size_t _at = 0;
};

void WriteText(std::string& out, std::string_view text) {
    constexpr std::string_view meanings = "\"\\\b\f\n\r\t";
    constexpr std::string_view marks = "\"\\bfnrt";
    constexpr char hex[] = "0123456789abcdef";
    out += '"';
    for (const char letter : text) {
        if (const size_t special = meanings.find(letter); special != meanings.npos)
            (out += '\\') += marks[special];
        else if (static_cast<unsigned char>(letter) < ' ')
            ((out += "\\u00") += hex[letter >> 4]) += hex[letter & 15];
        else
            out += letter;
    }
    out += '"';
}

// operator[] returns a reference, so a failed lookup needs a null that outlives the call.
const Json Null;

}  // namespace

Json::Json(const Text& value) {
    // A text that is none leaves the value null, which differs from an empty text.
    if (!value.IsNone()) _value = value.Str();
}

std::optional<Json> Json::Parse(std::string_view text, Text* fault) {
    try {
        return Parser(text).ReadAll();
    } catch (const Error& error) {
        if (fault) *fault = error.what();
        return std::nullopt;
    }
}

Json Json::ParseObject(std::string_view text, std::string_view name) {
    // This message survives when the text is good JSON of another type, since Parse writes to
    // fault only on failure.
    Text fault = "it is no object";
    auto json = Parse(text, &fault);
    if (!json || !json->Is<Object>()) throw Error(std::string(name) + " cannot be read: " + fault.Str());
    return std::move(*json);
}

std::optional<double> Json::Number() const {
    if (const auto* whole = As<int64_t>()) return static_cast<double>(*whole);
    if (const auto* number = As<double>()) return *number;
    return std::nullopt;
}

const Json::Object& Json::Members() const {
    // A lasting empty object lets the reference stay valid for values that have no members.
    static const Object none;
    const auto* members = As<Object>();
    return members ? *members : none;
}
const Json::List& Json::Items() const {
    static const List none;
    const auto* items = As<List>();
    return items ? *items : none;
}

const Json* Json::Find(std::string_view name) const {
    const Object& members = Members();
    // Searching from the end makes the last of equal names win: {"a":1,"a":2} answers 2 for "a".
    const auto last = std::find_if(members.rbegin(), members.rend(),
                                   [name](const Member& member) { return member.name == name; });
    return last != members.rend() ? &last->value : nullptr;
}

Text Json::ToText() const {
    if (IsNull()) return nullptr;
    if (const auto* text = As<std::string>()) return *text;
    if (const auto* number = As<double>()) return WriteNumber(*number);
    if (const auto* flag = As<bool>()) return *flag ? "True" : "False";
    // Whole numbers come out as plain digits here, and lists and objects as JSON in one line.
    return Write();
}

const Json& Json::operator[](std::string_view name) const {
    const Json* found = Find(name);
    return found ? *found : Null;
}
const Json& Json::operator[](size_t index) const { return index < Items().size() ? Items()[index] : Null; }

// A value is a list or an object or neither, so at least one of the two sizes is 0.
size_t Json::Size() const { return Items().size() + Members().size(); }

Json& Json::Set(std::string_view name, Json value) {
    if (IsNull()) _value = Object();
    if (!Is<Object>()) throw Error("this JSON value has no members");
    // Changes the member that lookups find, the last of equal names. The reference returned points
    // into the vector of members and can become invalid when another one is added.
    if (auto* known = const_cast<Json*>(Find(name))) return *known = std::move(value);
    return As<Object>()->emplace_back(Member{std::string(name), std::move(value)}).value;
}

bool Json::Remove(std::string_view name) {
    auto* members = As<Object>();
    // Removes all members of that name; otherwise an earlier one would come to light in the next
    // lookup.
    return members && std::erase_if(*members, [&](const Member& member) { return member.name == name; }) > 0;
}

void Json::Append(Json value) {
    if (IsNull()) _value = List();
    if (!Is<List>()) throw Error("this JSON value is no list");
    As<List>()->push_back(std::move(value));
}

std::string Json::Write(bool indented) const {
    std::string out;
    WriteTo(out, indented ? 0 : -1);
    return out;
}

// A negative indent means one line and is handed down as -1. Otherwise indent is the depth of this
// value, and its items lie one deeper, at four blanks for each step.
void Json::WriteTo(std::string& out, int indent) const {
    const int inner = indent < 0 ? -1 : indent + 1;
    const auto newLine = [&](int depth) {
        if (indent >= 0) (out += '\n').append(depth * 4, ' ');
    };
    const auto writeItems = [&](const auto& items, std::string_view brackets, auto writeItem) {
        out += brackets[0];
        for (const auto& item : items) {
            // Compares addresses and not values, so the second item of [1,1] still gets its comma.
            if (&item != &items.front()) out += ',';
            newLine(inner);
            writeItem(item);
        }
        // The closing bracket returns to the depth of the value itself, and an empty list stays
        // "[]" even when indented.
        if (!items.empty()) newLine(indent);
        out += brackets[1];
    };
    // Doubles that are infinite or NaN are written as null, because JSON has no way to write them.
    if (const auto* items = As<List>())
        writeItems(*items, "[]", [&](const Json& item) { item.WriteTo(out, inner); });
    else if (const auto* members = As<Object>())
        writeItems(*members, "{}", [&](const Member& member) {
            WriteText(out, member.name);
            out += indent < 0 ? ":" : ": ";
            member.value.WriteTo(out, inner);
        });
    else if (const auto* text = As<std::string>())
        WriteText(out, *text);
    else if (const auto* whole = As<int64_t>())
        out += std::to_string(*whole);
    else if (const auto* number = As<double>())
        out += std::isfinite(*number) ? WriteExact(*number) : "null";
    else if (const auto* flag = As<bool>())
        out += *flag ? "true" : "false";
    else
        out += "null";
}

}  // namespace engine
