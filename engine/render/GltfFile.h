#pragma once

#include "engine/data/Json.h"

namespace engine {

/// The two parts of a binary glTF file: the description, and the numbers that it points into.
class GltfFile {
public:
    /// Throws an Error when the bytes are no such file. They must exist as long as this object.
    GltfFile(std::string_view name, std::string_view bytes);

    const Json& operator[](std::string_view name) const { return _json[name]; }

    /// The elements of an accessor, each with so many numbers; fractions stored as whole numbers become
    /// fractions. Missing numbers of an element are 1, as a colour's opacity is.
    std::vector<float> ReadNumbers(const Json& accessor, size_t width) const;
    std::vector<uint32_t> ReadIndices(const Json& accessor) const;
    std::string_view ReadView(const Json& view) const;

    [[noreturn]] void Fail(std::string_view what) const;

private:
    /// The place of an accessor's numbers in the data.
    struct Layout {
        const char* data;
        size_t count;
        size_t width;
        size_t stride;
        int64_t type;
    };

    const Json& At(std::string_view list, const Json& index) const;
    Layout Locate(const Json& accessor) const;

    std::string _name;
    Json _json;
    std::string_view _numbers;
};

}  // namespace engine
