#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Error.h"

namespace engine {

/// A value as it was written, cut into its pieces: a word, a quoted text, a list, or a record of named
/// values.
struct TemplateValue {
    enum class Kind { Word, Quoted, List, Record };

    Kind kind = Kind::Word;
    std::string text;
    std::vector<std::string> names;     // of a record's values
    std::vector<TemplateValue> values;  // of a list or record
    int line = 0;
};

struct TemplateSetting {
    std::string name;
    TemplateValue value;
    int line;
};

struct TemplateComponent {
    std::string type;
    int line;
    std::vector<TemplateSetting> settings;
};

/// An object of a template or scene, as written.
struct TemplateNode {
    std::string name;
    std::string base;  // the template that it is a copy of, "new", or none
    int line;
    std::vector<TemplateSetting> settings;
    std::vector<TemplateComponent> components;
    std::vector<TemplateNode> children;
};

/// An error of a template's text, with its place.
class TemplateError : public Error {
public:
    TemplateError(std::string_view file, int line, std::string_view what);
};

/// Reads the text form of templates, scenes and data assets: indented lines, each an object (`Name`,
/// `Name : base/template` or `Name : new`), a component (`+ Class`) or a setting (`name = value`) of what
/// stands above it. Returns the objects without indentation.
std::vector<TemplateNode> ReadTemplateText(std::string_view file, std::string_view text);

}  // namespace engine
