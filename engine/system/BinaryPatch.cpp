/*
 * Rebuilds a new file from an old one and a patch. ApplyPatch reads the header, unpacks three
 * bzip2 blocks, and lets the first one steer: each round takes three numbers from it, which say
 * how many old bytes to change, how many new ones to insert and how far to jump in the old file.
 * Take cuts all of this from the front of a view and so moves it on, which makes the order of the
 * calls matter.
 */
#include "engine/system/BinaryPatch.h"

#include "engine/core/Error.h"
#include "engine/system/Compression.h"

namespace engine {
namespace {

constexpr std::string_view Signature = "BSDIFF40";

// The negative count is refused before the cast, which would turn it into a huge one. The result
// points into the caller's bytes, which must outlive it.
std::string_view Take(std::string_view& from, int64_t count) {
    if (count < 0 || static_cast<size_t>(count) > from.size()) throw Error("the patch is damaged");
    const auto taken = from.substr(0, static_cast<size_t>(count));
    from.remove_prefix(taken.size());
    return taken;
}

/// Reads a number of eight bytes: the lowest comes first, and the highest bit is the sign.
int64_t TakeNumber(std::string_view& from) {
    const auto bytes = Take(from, 8);
    uint64_t number = 0;
    // The loop starts at the last byte, so that the first one ends up lowest: 05 and six zeros,
    // then 80, give -5.
    for (size_t i = 8; i-- > 0;) number = number << 8 | static_cast<uint8_t>(bytes[i]);
    const auto size = static_cast<int64_t>(number & ~(uint64_t(1) << 63));
    return number >> 63 ? -size : size;
}

}  // namespace

std::string ApplyPatch(std::string_view old, std::string_view patch, size_t limit) {
    if (!patch.starts_with(Signature)) throw Error("this is no patch");
    patch.remove_prefix(Signature.size());
    // Declarators run from left to right, so the sizes are read in the order in which the patch
    // has them.
    const int64_t controlSize = TakeNumber(patch), differenceSize = TakeNumber(patch);
    const auto newSize = static_cast<uint64_t>(TakeNumber(patch));
    if (newSize > limit) throw Error("the patched file is larger than allowed");
    const std::string controls = Bunzip(Take(patch, controlSize), limit);
    const std::string differences = Bunzip(Take(patch, differenceSize), limit);
    const std::string additions = Bunzip(patch, limit);

    std::string result;
    std::string_view control = controls, difference = differences, addition = additions;
    uint64_t place = 0;  // in the old file; bytes outside of it count as 0
    // Each round uses up 24 bytes of control, so numbers that add nothing end in an error from
    // Take and not in an endless loop.
    while (result.size() < newSize) {
        const int64_t changed = TakeNumber(control), added = TakeNumber(control);
        for (const char change : Take(difference, changed)) {
            result += static_cast<char>(change + (place < old.size() ? old[place] : 0));
            ++place;
        }
        result += Take(addition, added);
        // A negative jump wraps around and still moves back: 10 and -4 give 6. A place before the
        // start becomes a huge number, and so counts as outside.
        place += static_cast<uint64_t>(TakeNumber(control));
    }
    // The last round may add more than was missing, which the loop alone would not notice.
    if (result.size() > newSize) throw Error("the patch is damaged");
    return result;
}

}  // namespace engine
