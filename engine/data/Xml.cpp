/*
 * Parses XML with pugixml and copies the result into a tree of Xml values, which does not depend
 * on the parser's document. Parse reports failures by its result and `fault`, including errors
 * thrown while Convert descends.
 */
#include "engine/data/Xml.h"

#include <pugixml.hpp>

#include "engine/core/Error.h"
#include "engine/data/Nesting.h"

namespace engine {
namespace {

Xml Convert(const pugi::xml_node& node, int depth = 0) {
    // Convert calls itself for each level, so the limit also bounds the use of the stack.
    if (depth > DeepestNesting) throw Error("too many elements inside each other");
    Xml element{node.name(), {}, {}, {}};
    for (const auto& attribute : node.attributes()) element.attributes[attribute.name()] = attribute.value();
    for (const auto& inner : node.children()) {
        if (inner.type() == pugi::node_element) {
            element.children.push_back(Convert(inner, depth + 1));
            // Adds the child's text where the child stands: <a>x<b>y</b>z</a> has the text "xyz".
            element.text += element.children.back().text;
        } else {
            element.text += inner.value();
        }
    }
    return element;
}

}  // namespace

std::optional<Xml> Xml::Parse(std::string_view text, Text* fault) {
    pugi::xml_document document;
    const auto result = document.load_buffer(text.data(), text.size());
    // Prepared for a text that does not parse. Error from Convert replaces it below, and success
    // leaves `fault` untouched.
    Text why = std::string(result.description()) + " at byte " + std::to_string(result.offset);
    try {
        if (result && document.document_element()) return Convert(document.document_element());
    } catch (const Error& error) {
        why = error.what();
    }
    if (fault) *fault = why;
    return std::nullopt;
}

Text Xml::Attribute(std::string_view wanted) const {
    const auto found = attributes.find(wanted);
    return found == attributes.end() ? Text() : Text(found->second);
}

// Looks at direct children and answers the first of that name. The pointer holds as long as
// `children` is not changed.
const Xml* Xml::Child(std::string_view wanted) const {
    for (const Xml& child : children)
        if (child.name == wanted) return &child;
    return nullptr;
}

}  // namespace engine
