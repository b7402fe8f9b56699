#include "localserver/update/PatchMaker.h"

#include <bzlib.h>

#include <algorithm>
#include <ranges>

#include "engine/core/Error.h"

using namespace engine;

namespace {

std::string Bzip(const std::string& bytes) {
    // The limit from bzip2's manual.
    auto size = static_cast<unsigned>(bytes.size() + bytes.size() / 100 + 600);
    std::string result(size, '\0');
    if (BZ2_bzBuffToBuffCompress(result.data(), &size, const_cast<char*>(bytes.data()),
                                 static_cast<unsigned>(bytes.size()), 9, 0, 0) != BZ_OK)
        throw Error("the patch cannot be compressed");
    result.resize(size);
    return result;
}

std::string Number(uint64_t number) {
    std::string bytes;
    for (int i = 0; i < 8; ++i) bytes += static_cast<char>(number >> 8 * i);
    return bytes;
}

/// How many bytes at the beginning are the same.
template <class Bytes>
size_t Common(const Bytes& a, const Bytes& b) {
    return static_cast<size_t>(std::ranges::mismatch(a, b).in1 - a.begin());
}

}  // namespace

std::string MakePatch(std::string_view old, std::string_view now) {
    const size_t beginning = Common(old, now);
    const auto oldRest = old.substr(beginning), rest = now.substr(beginning);
    const size_t end = Common(std::views::reverse(oldRest), std::views::reverse(rest));
    const size_t gone = oldRest.size() - end, added = rest.size() - end;

    // Each step has three numbers: bytes that are old ones plus a difference, new bytes, and old ones to
    // skip.
    const std::string steps =
        Bzip(Number(beginning) + Number(added) + Number(gone) + Number(end) + Number(0) + Number(0));
    const std::string differences = Bzip(std::string(beginning + end, '\0'));
    return "BSDIFF40" + Number(steps.size()) + Number(differences.size()) + Number(now.size()) + steps +
           differences + Bzip(std::string(rest.substr(0, added)));
}
