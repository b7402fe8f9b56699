/*
 * Reads indented text into a tree of nodes without looking up classes or types: names and values
 * stay text. CutLines first drops comments and joins the lines of an open bracket into one. Reader
 * then walks these lines with the index _at, which its methods share, and goes one call deeper for
 * a deeper object. The right side of a setting goes to ValueReader, which counts lines itself, as
 * a value may span several. The first fault ends the reading with a TemplateError.
 */
#include "engine/assets/TemplateText.h"

#include <algorithm>
#include <cctype>

#include "engine/data/Nesting.h"
#include "engine/data/Texts.h"

namespace engine {
namespace {

/// Values of a setting: `3`, `1, 2, 3`, `"Hello, \"you\""`, `[a, b]`, `{time = 0, value = 1}`.
class ValueReader {
public:
    // Holds a view, so the text must outlive the reader. line is the number of the line in which
    // the text begins.
    ValueReader(std::string_view text, int line) : _text(text), _line(line) {}

    /// The line in which the last value or name begins.
    int Line() const { return _line; }

    TemplateValue ReadAll() {
        TemplateValue value = ReadUnquoted("");
        // A bare word takes the whole rest here, so something is left only after a closing quote
        // or bracket, as in `"a" b`.
        SkipBlanks();
        if (_at < _text.size()) throw Error("unexpected \"" + std::string(_text.substr(_at)) + "\"");
        return value;
    }

private:
    // ends holds the characters that stop a bare word: none at the top, a comma or the closing
    // bracket inside.
    TemplateValue ReadUnquoted(std::string_view ends) {
        if (_depth > DeepestNesting) throw Error("too many values inside each other");
        Begin();
        const int line = _line;
        ++_depth;
        TemplateValue value = Take('"')   ? ReadQuoted()
                              : Take('[') ? ReadList()
                              : Take('{') ? ReadRecord()
                                          : ReadWord(ends);
        --_depth;
        value.line = line;
        return value;
    }

    /// Outside of brackets a word reaches to the end of the line, so that a vector needs no brackets.
    TemplateValue ReadWord(std::string_view ends) {
        const size_t start = _at;
        // Round brackets shield what they hold, so `[(0, 1), (1, 2)]` has two words, `(0, 1)` and
        // `(1, 2)`, and not four.
        int depth = 0;
        while (_at < _text.size() && (depth > 0 || ends.find(_text[_at]) == ends.npos)) {
            depth += _text[_at] == '(';
            depth -= _text[_at] == ')';
            ++_at;
        }
        // Blanks at the end are cut from the word, but _at stays on the character that ended it,
        // for the caller to check.
        size_t end = _at;
        while (end > start && std::isspace(static_cast<unsigned char>(_text[end - 1]))) --end;
        return {TemplateValue::Kind::Word, std::string(_text.substr(start, end - start)), {}, {}};
    }

    // The opening quote is already taken. After a backslash, n becomes a line end and a quote
    // stands for itself, so `\"` does not end the text.
    TemplateValue ReadQuoted() {
        TemplateValue value{TemplateValue::Kind::Quoted, {}, {}, {}};
        while (!Take('"')) {
            if (_at >= _text.size()) throw Error("a text has no closing quote");
            if (Take('\\') && _at < _text.size() && _text[_at] == 'n') {
                value.text += '\n';
                ++_at;
            } else {
                value.text += _text[_at++];
            }
        }
        return value;
    }

    TemplateValue ReadList() {
        TemplateValue list{TemplateValue::Kind::List, {}, {}, {}};
        // A comma before the closing bracket is allowed: after `[a, b,` the loop meets `]` and
        // ends with two values.
        while (SkipBlanks(), !Take(']')) {
            list.values.push_back(ReadUnquoted(",]"));
            ExpectComma(']');
        }
        return list;
    }

    TemplateValue ReadRecord() {
        TemplateValue record{TemplateValue::Kind::Record, {}, {}, {}};
        // Begin instead of SkipBlanks, so that an error in a name reports the name's own line.
        // names[i] belongs to values[i], and a name written twice is kept twice.
        while (Begin(), !Take('}')) {
            record.names.push_back(ReadName());
            SkipBlanks();
            if (!Take('=')) throw Error("\"" + record.names.back() + "\" has no value");
            record.values.push_back(ReadUnquoted(",}"));
            ExpectComma('}');
        }
        return record;
    }

    /// Where a bracket is missing, what follows would become a part of the name.
    std::string ReadName() {
        // A quoted name skips the check below, so it may contain brackets and commas.
        if (Peek('"')) return ReadUnquoted("").text;
        std::string name = ReadWord("=}").text;
        if (name.find_first_of("[]{}(),") != name.npos)
            throw Error("a bracket is missing before \"" + name + "\"");
        return name;
    }

    void ExpectComma(char end) {
        SkipBlanks();
        // The closing bracket is seen but not taken; the caller's loop takes it and ends.
        if (!Take(',') && !Peek(end)) throw Error(std::string("a closing ") + end + " is missing");
    }

    bool Peek(char wanted) const { return _at < _text.size() && _text[_at] == wanted; }
    bool Take(char wanted) {
        if (!Peek(wanted)) return false;
        ++_at;
        return true;
    }
    void SkipBlanks() {
        while (_at < _text.size() && std::isspace(static_cast<unsigned char>(_text[_at]))) ++_at;
    }
    void Begin() {
        SkipBlanks();
        const std::string_view passed = _text.substr(_counted, _at - _counted);
        _line += static_cast<int>(std::ranges::count(passed, '\n'));
        _counted = _at;
    }

    std::string_view _text;
    size_t _at = 0;
    int _line;
    int _depth = 0;
    size_t _counted = 0;  // line ends before this place are already counted in _line
};

/// The next place of one of the characters outside of quotes.
size_t FindOutside(std::string_view text, std::string_view wanted, size_t from = 0) {
    // The scan starts unquoted, so from must lie outside of quotes; the callers go on right behind
    // a place found here. Within quotes a backslash hides the next character.
    bool quoted = false;
    for (size_t i = from; i < text.size(); ++i) {
        if (text[i] == '\\' && quoted)
            ++i;
        else if (text[i] == '"')
            quoted = !quoted;
        else if (!quoted && wanted.find(text[i]) != wanted.npos)
            return i;
    }
    return text.npos;
}

/// A comment begins at the line's start or after a blank, so that colours like #ff8800 need no quotes.
std::string_view WithoutComment(std::string_view line) {
    // A blank or the line's end must follow too: in `tint = #ff8800 # warm` the first # is
    // followed by f and stays, and the second cuts the line.
    const auto isBlank = [&](size_t at) {
        return at >= line.size() || std::isspace(static_cast<unsigned char>(line[at]));
    };
    for (size_t at = 0; (at = FindOutside(line, "#", at)) != line.npos; ++at)
        if ((at == 0 || isBlank(at - 1)) && isBlank(at + 1)) return line.substr(0, at);
    return line;
}

int OpenBrackets(std::string_view text) {
    // The balance of the text, negative where it closes more than it opens: `a = [1, {b = 2}`
    // gives 1, a later `]` gives -1. Square and curly brackets are not told apart, and round ones
    // do not count.
    int open = 0;
    for (size_t at = 0; (at = FindOutside(text, "[]{}", at)) != text.npos; ++at)
        open += text[at] == '[' || text[at] == '{' ? 1 : -1;
    return open;
}

struct Line {
    int number;
    // A tab counts as one character, like a space.
    size_t indent;
    std::string text;
    bool closesTooMuch = false;  // a bracket that nothing has opened
};

/// Lines without comments; one with an open bracket goes on until it is closed, and keeps its line ends.
std::vector<Line> CutLines(std::string_view text) {
    std::vector<Line> lines;
    int number = 0;
    int open = 0;
    while (!text.empty()) {
        const size_t end = std::min(text.find('\n'), text.size());
        const std::string_view line = WithoutComment(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
        ++number;
        const std::string_view content = Trim(line);
        // Even an empty line is joined, since ValueReader counts these line ends to find the line
        // of an error.
        if (open > 0)
            (lines.back().text += '\n') += content;
        else if (!content.empty())
            lines.push_back({number, line.find_first_not_of(" \t"), std::string(content)});
        open += OpenBrackets(content);
        // The balance starts again at 0, so the lines after a stray bracket are cut as usual;
        // ReadSetting reports the mark.
        if (open < 0) lines.back().closesTooMuch = true, open = 0;
    }
    return lines;
}

class Reader {
public:
    // The lines are copied out of text, but file stays a view and must outlive the reader.
    Reader(std::string_view file, std::string_view text) : _file(file), _lines(CutLines(text)) {}

    std::vector<TemplateNode> ReadRoots() {
        std::vector<TemplateNode> roots;
        while (_at < _lines.size()) {
            // ReadNode takes the deeper lines along, so this can hit the first line alone.
            if (_lines[_at].indent != 0) Fail("this line belongs to nothing above it");
            roots.push_back(ReadNode());
        }
        return roots;
    }

private:
    TemplateNode ReadNode() {
        // Checked before the line is taken, so that Fail names this line.
        if (_depth > DeepestNesting) Fail("too many objects inside each other");
        const Line& line = _lines[_at++];
        TemplateNode node{{}, {}, line.number, {}, {}, {}};
        // A colon inside quotes belongs to the name. Without a colon the whole line is the name
        // and base stays empty.
        const size_t colon = FindOutside(line.text, ":");
        node.name = ReadName(std::string_view(line.text).substr(0, colon), line.number);
        if (colon != line.text.npos)
            node.base = ReadName(std::string_view(line.text).substr(colon + 1), line.number);
        ++_depth;
        ForEachInner(line.indent, [&](const Line& inner) {
            // The order decides: `+ ` makes a component even if a `=` follows, and an object's
            // name that contains `=` needs quotes, or the line is read as a setting.
            if (inner.text.starts_with("+ "))
                node.components.push_back(ReadComponent());
            else if (FindOutside(inner.text, "=") != inner.text.npos)
                node.settings.push_back(ReadSetting());
            else
                node.children.push_back(ReadNode());
        });
        --_depth;
        return node;
    }

    TemplateComponent ReadComponent() {
        const Line& line = _lines[_at++];
        TemplateComponent component{
            std::string(Trim(std::string_view(line.text).substr(2))), line.number, {}};
        ForEachInner(line.indent, [&](const Line&) { component.settings.push_back(ReadSetting()); });
        return component;
    }

    TemplateSetting ReadSetting() {
        // _at moves on after the value is read, because Fail reports the line at _at. The first
        // `=` outside of quotes splits, so `a = b = c` gives a the value `b = c`.
        const Line& line = _lines[_at];
        const size_t equals = FindOutside(line.text, "=");
        if (equals == line.text.npos) Fail("a setting is written as: name = value");
        if (line.closesTooMuch) Fail("an opening bracket is missing");
        TemplateSetting setting{std::string(Trim(std::string_view(line.text).substr(0, equals))),
                                ReadValue(std::string_view(line.text).substr(equals + 1), line.number),
                                line.number};
        ++_at;
        ForEachInner(line.indent, [&](const Line&) { Fail("a setting has nothing below it"); });
        return setting;
    }

    /// Reads the lines that stand deeper than the one above, to which they belong. All of them must stand
    /// equally deep.
    template <class F>
    void ForEachInner(size_t indent, F read) {
        // read must move _at on, past what is deeper too. With an object at 0 and its first child
        // at 4, a line at 2 fails, and one at 0 ends the loop.
        const size_t inner = _at < _lines.size() ? _lines[_at].indent : 0;
        while (_at < _lines.size() && _lines[_at].indent > indent) {
            if (_lines[_at].indent != inner) Fail("this line stands neither beside nor below those above it");
            read(_lines[_at]);
        }
    }

    TemplateValue ReadValue(std::string_view text, int line) const {
        ValueReader reader(text, line);
        try {
            return reader.ReadAll();
        } catch (const Error& error) {
            // Reports the line in which the reader last began a value or name, which may be far
            // below the setting's first line.
            throw TemplateError(_file, reader.Line(), error.what());
        }
    }

    std::string ReadName(std::string_view text, int line) const {
        const std::string_view name = Trim(text);
        // Through the value reader escapes work in a quoted name, and text after its closing quote
        // is an error.
        return name.starts_with('"') ? ReadValue(name, line).text : std::string(name);
    }

    // _at must still point at a line.
    [[noreturn]] void Fail(std::string_view what) { throw TemplateError(_file, _lines[_at].number, what); }

    std::string_view _file;
    std::vector<Line> _lines;
    size_t _at = 0;
    int _depth = 0;
};

}  // namespace

TemplateError::TemplateError(std::string_view file, int line, std::string_view what)
    : Error(std::string(file) + ":" + std::to_string(line) + ": " + std::string(what)) {}

std::vector<TemplateNode> ReadTemplateText(std::string_view file, std::string_view text) {
    return Reader(file, text).ReadRoots();
}

}  // namespace engine
