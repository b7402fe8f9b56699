#pragma once

#include <optional>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"

namespace engine {

/// An element of an XML text, with its children in order.
struct Xml {
    std::string name;
    OrderedMap<std::string, std::string> attributes;
    std::vector<Xml> children;
    std::string text;  // all text inside, including that of children

    /// Answers the root element, or none for a bad text; `fault` then tells what is wrong and where.
    static std::optional<Xml> Parse(std::string_view text, Text* fault = nullptr);

    /// Absent when there is no such attribute.
    Text Attribute(std::string_view name) const;
    const Xml* Child(std::string_view name) const;
};

}  // namespace engine
