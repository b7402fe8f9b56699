#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// Bytes that stay at the same place in memory as long as somebody refers to them or to a part of them.
class SharedBytes {
public:
    SharedBytes() = default;
    explicit SharedBytes(std::string bytes);
    /// The content of a file, which takes memory only while it is read. The file may be replaced or deleted
    /// meanwhile, as `Files` does it, but never changed in place. None when it can't be read.
    static std::optional<SharedBytes> OfFile(const std::string& path);

    std::string_view View() const { return _view; }
    /// A part of these bytes, which keeps them in memory.
    SharedBytes Part(std::string_view part) const { return {_owner, part}; }

private:
    SharedBytes(std::shared_ptr<const void> owner, std::string_view view)
        : _owner(std::move(owner)), _view(view) {}

    std::shared_ptr<const void> _owner;
    std::string_view _view;
};

}  // namespace engine
