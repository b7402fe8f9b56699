#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// Bytes that stay where they are as long as somebody holds them or a part of them.
class SharedBytes {
public:
    SharedBytes() = default;
    explicit SharedBytes(std::string bytes);
    /// A file takes memory only while it is read. It may be replaced or deleted meanwhile, as `Files` does
    /// it, but never written into. None when it cannot be read.
    static std::optional<SharedBytes> OfFile(const std::string& path);

    std::string_view View() const { return _view; }
    /// Some of these bytes, held on their own.
    SharedBytes Part(std::string_view part) const { return {_owner, part}; }

private:
    SharedBytes(std::shared_ptr<const void> owner, std::string_view view)
        : _owner(std::move(owner)), _view(view) {}

    std::shared_ptr<const void> _owner;
    std::string_view _view;
};

}  // namespace engine
