#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The bytes of a bundle: a mark, the number of entries, then name, kind and content of each, all with their
/// lengths.
struct BundleFormat {
    struct Entry {
        std::string_view name;
        std::string_view kind;
        std::string_view content;
    };

    static std::string Write(const std::vector<Entry>& entries);
    /// The entries point into the bytes. Damaged bytes are an error.
    static std::vector<Entry> Read(std::string_view bytes);
};

}  // namespace engine
