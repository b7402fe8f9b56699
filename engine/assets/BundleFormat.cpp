/*
 * Writes and reads the bundle layout, in which every text follows its length. Reading moves one
 * view forward through the bytes: each Take function cuts its part off the front, so the calls
 * must come in the order in which Write put the parts. Nothing is copied, and the entries are
 * valid only as long as the bytes.
 */
#include "engine/assets/BundleFormat.h"

#include <cstdint>

#include "engine/core/Error.h"

namespace engine {
namespace {

constexpr std::string_view Mark = "BNDL1\n";

void PutNumber(std::string& out, uint32_t number) {
    // The lowest byte goes first, whatever the machine's own order: 258 becomes 2, 1, 0, 0.
    for (int shift = 0; shift < 32; shift += 8) out += static_cast<char>(number >> shift);
}
void PutText(std::string& out, std::string_view text) {
    PutNumber(out, static_cast<uint32_t>(text.size()));
    out += text;
}

std::string_view Take(std::string_view& bytes, size_t count) {
    if (count > bytes.size()) throw Error("the bundle is damaged: it ends too early");
    const std::string_view taken = bytes.substr(0, count);
    bytes.remove_prefix(count);
    return taken;
}
uint32_t TakeNumber(std::string_view& bytes) {
    uint32_t number = 0;
    for (int shift = 0; const char byte : Take(bytes, 4)) {
        // Without the step through uint8_t, a byte from 128 up could be negative as a char and
        // fill the higher bits with ones.
        number |= static_cast<uint32_t>(static_cast<uint8_t>(byte)) << shift;
        shift += 8;
    }
    return number;
}
std::string_view TakeText(std::string_view& bytes) {
    const uint32_t size = TakeNumber(bytes);
    return Take(bytes, size);
}

}  // namespace

std::string BundleFormat::Write(const std::vector<Entry>& entries) {
    std::string out(Mark);
    PutNumber(out, static_cast<uint32_t>(entries.size()));
    for (const Entry& entry : entries) {
        PutText(out, entry.name);
        PutText(out, entry.kind);
        PutText(out, entry.content);
    }
    return out;
}

std::vector<BundleFormat::Entry> BundleFormat::Read(std::string_view bytes) {
    if (!bytes.starts_with(Mark)) throw Error("this is no bundle");
    bytes.remove_prefix(Mark.size());
    std::vector<Entry> entries;
    // A count that is too high ends in Take's error, once the bytes run out.
    for (uint32_t left = TakeNumber(bytes); left > 0; --left) {
        const auto name = TakeText(bytes);
        const auto kind = TakeText(bytes);
        entries.push_back({name, kind, TakeText(bytes)});
    }
    return entries;
}

}  // namespace engine
