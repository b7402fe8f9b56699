/*
 * Opens a binary glTF file and reads numbers from it with checked ranges. The constructor splits
 * the bytes into the JSON part and the binary part. After that, ReadNumbers and ReadIndices go
 * through Locate from an accessor to its buffer view and on to the bytes. A fault on the way ends
 * in Fail, which throws, so callers need not test the results.
 */
#include "engine/render/GltfFile.h"

#include <algorithm>
#include <cmath>
#include <cstring>

#include "engine/core/Error.h"

namespace engine {

namespace {
constexpr uint32_t Magic = 0x46546c67, JsonChunk = 0x4e4f534a, BinaryChunk = 0x004e4942;
constexpr size_t LargestCount = 1 << 24;

enum ComponentType : int64_t {
    Int8 = 5120,
    UInt8 = 5121,
    Int16 = 5122,
    UInt16 = 5123,
    UInt32 = 5125,
    Float32 = 5126
};

template <class T>
T Read(const char* from) {
    T value;
    // Copied, because the place need not be aligned for T. The caller must have checked that
    // enough bytes follow.
    std::memcpy(&value, from, sizeof(T));
    return value;
}

size_t SizeOf(int64_t type) {
    return type == Int8 || type == UInt8 ? 1 : type == Int16 || type == UInt16 ? 2 : 4;
}

size_t WidthOf(const Json& accessor) {
    const std::string* type = accessor["type"].As<std::string>();
    if (!type) return 0;
    return *type == "SCALAR" ? 1
           : *type == "VEC2" ? 2
           : *type == "VEC3" ? 3
           : *type == "VEC4" ? 4
           : *type == "MAT4" ? 16
                             : 0;
}

/// A whole number that is not negative; none reads as 0.
size_t Count(const Json& value) {
    const int64_t* number = value.As<int64_t>();
    // A missing offset thus counts as 0, and so does -3.
    return number && *number > 0 ? static_cast<size_t>(*number) : 0;
}

float ReadNumber(const char* from, int64_t type) {
    switch (type) {
        case Int8:
            // Whole numbers stand for fractions here. -128 / 127 would lie just below -1, hence
            // the limit.
            return std::max(Read<int8_t>(from) / 127.0f, -1.0f);
        case UInt8:
            return Read<uint8_t>(from) / 255.0f;
        case Int16:
            return std::max(Read<int16_t>(from) / 32767.0f, -1.0f);
        case UInt16:
            return Read<uint16_t>(from) / 65535.0f;
        default:
            return Read<float>(from);
    }
}

/// Cuts the next part off; none when it is missing or not whole.
std::string_view TakeChunk(std::string_view& bytes, uint32_t kind) {
    // A part starts with its size and its kind, 4 bytes each. The input stays as it is unless the
    // whole part can be cut off.
    if (bytes.size() < 8 || Read<uint32_t>(bytes.data() + 4) != kind) return {};
    const uint32_t size = Read<uint32_t>(bytes.data());
    if (size > bytes.size() - 8) return {};
    const std::string_view chunk = bytes.substr(8, size);
    bytes.remove_prefix(8 + size);
    return chunk;
}
}  // namespace

GltfFile::GltfFile(std::string_view name, std::string_view bytes) : _name(name) {
    if (bytes.size() < 12 || Read<uint32_t>(bytes.data()) != Magic) Fail("is no binary glTF file");
    bytes.remove_prefix(12);
    Text fault;
    auto json = Json::Parse(TakeChunk(bytes, JsonChunk), &fault);
    if (!json) Fail(fault);
    _json = std::move(*json);
    _numbers = TakeChunk(bytes, BinaryChunk);
}

void GltfFile::Fail(std::string_view what) const { throw Error("model " + _name + ": " + std::string(what)); }

const Json& GltfFile::At(std::string_view list, const Json& index) const {
    const Json& found = _json[list][Count(index)];
    // Count makes 0 of a missing index, which would pass as the first entry without the check for
    // null.
    if (index.IsNull() || found.IsNull()) Fail("refers to a missing entry of " + std::string(list));
    return found;
}

std::string_view GltfFile::ReadView(const Json& index) const {
    const Json& view = At("bufferViews", index);
    const size_t start = Count(view["byteOffset"]), size = Count(view["byteLength"]);
    // The first check keeps the subtraction in the second from wrapping round.
    if (start > _numbers.size() || size > _numbers.size() - start) Fail("points beyond its end");
    return _numbers.substr(start, size);
}

GltfFile::Layout GltfFile::Locate(const Json& index) const {
    const Json& accessor = At("accessors", index);
    const std::string_view view = ReadView(accessor["bufferView"]);
    Layout layout;
    layout.count = Count(accessor["count"]);
    layout.width = WidthOf(accessor);
    layout.type = static_cast<int64_t>(Count(accessor["componentType"]));
    const size_t size = layout.width * SizeOf(layout.type), start = Count(accessor["byteOffset"]);
    const size_t stride = Count(At("bufferViews", accessor["bufferView"])["byteStride"]);
    // No stride means that the elements follow each other without gaps.
    layout.stride = stride ? stride : size;
    // A count of 0 is refused before 1 is subtracted from it, and the limits keep the product
    // small. The last element needs only its own size: 3 elements of 12 bytes with a stride of 16
    // and a start of 4 take 4 + 32 + 12 = 48 bytes.
    if (!layout.width || !layout.count || layout.count > LargestCount || layout.stride > 1024 ||
        start + (layout.count - 1) * layout.stride + size > view.size())
        Fail("has an accessor that does not fit its data");
    layout.data = view.data() + start;
    return layout;
}

std::vector<float> GltfFile::ReadNumbers(const Json& accessor, size_t width) const {
    const Layout from = Locate(accessor);
    // Columns that the file lacks stay 1, so a colour of three numbers read with a width of 4
    // becomes opaque. Surplus columns are left out.
    std::vector<float> numbers(from.count * width, 1);
    for (size_t i = 0; i < from.count; ++i)
        for (size_t k = 0; k < std::min(width, from.width); ++k)
            numbers[i * width + k] =
                ReadNumber(from.data + i * from.stride + k * SizeOf(from.type), from.type);
    const auto isUsable = [](float value) { return std::abs(value) < 1e9f; };  // also false for NaN
    if (!std::ranges::all_of(numbers, isUsable))
        Fail("has numbers that are infinite, undefined or far too large");
    return numbers;
}

std::vector<uint32_t> GltfFile::ReadIndices(const Json& accessor) const {
    const Layout from = Locate(accessor);
    std::vector<uint32_t> indices(from.count * from.width);
    for (size_t i = 0; i < indices.size(); ++i) {
        // i counts single numbers: with a width of 4, i = 6 is component 2 of element 1. Unlike in
        // ReadNumbers, the values stay whole.
        const char* place = from.data + i / from.width * from.stride + i % from.width * SizeOf(from.type);
        indices[i] = from.type == UInt8    ? Read<uint8_t>(place)
                     : from.type == UInt16 ? Read<uint16_t>(place)
                                           : Read<uint32_t>(place);
    }
    return indices;
}

}  // namespace engine
