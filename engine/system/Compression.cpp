#include "engine/system/Compression.h"

#include <bzlib.h>
#include <zip.h>
#include <zlib.h>

#include <algorithm>
#include <filesystem>
#include <memory>

#include "engine/core/Error.h"

namespace engine {
namespace {

template <class Stream>
void SetInput(Stream& stream, std::string_view bytes) {
    using Pointer = decltype(stream.next_in);
    stream.next_in = reinterpret_cast<Pointer>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<unsigned>(bytes.size());
}

/// Runs a stream to its end, part by part.
template <class Stream, class Step>
std::string RunAll(Stream& stream, size_t limit, Step step) {
    using Pointer = decltype(stream.next_out);
    std::string result;
    char part[65536];
    for (bool more = true; more;) {
        stream.next_out = reinterpret_cast<Pointer>(part);
        stream.avail_out = sizeof(part);
        more = step();
        result.append(part, sizeof(part) - stream.avail_out);
        if (result.size() > limit) throw Error("the compressed text is larger than allowed");
    }
    return result;
}

constexpr int GzipFormat = 15 + 16;

std::string Bunzip(std::string_view bytes, size_t limit) {
    bz_stream stream{};
    if (BZ2_bzDecompressInit(&stream, 0, 0) != BZ_OK) throw Error("the patch cannot be read");
    const std::unique_ptr<bz_stream, decltype(&BZ2_bzDecompressEnd)> guard(&stream, BZ2_bzDecompressEnd);
    SetInput(stream, bytes);
    return RunAll(stream, limit, [&] {
        const int status = BZ2_bzDecompress(&stream);
        if (status != BZ_OK && status != BZ_STREAM_END) throw Error("the patch is damaged");
        if (status == BZ_OK && stream.avail_in == 0 && stream.avail_out > 0)
            throw Error("the patch ends too early");
        return status == BZ_OK;
    });
}

/// Eight bytes, the lowest first, the highest bit for the sign.
int64_t ReadOffset(std::string_view bytes, size_t at) {
    if (at + 8 > bytes.size()) throw Error("the patch ends too early");
    uint64_t number = 0;
    for (size_t i = 8; i-- > 0;) number = number << 8 | static_cast<uint8_t>(bytes[at + i]);
    const auto size = static_cast<int64_t>(number & ~(uint64_t(1) << 63));
    return number >> 63 ? -size : size;
}

}  // namespace

std::string Gzip(std::string_view bytes) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipFormat, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw Error("the text cannot be compressed");
    const std::unique_ptr<z_stream, decltype(&deflateEnd)> guard(&stream, deflateEnd);
    SetInput(stream, bytes);
    return RunAll(stream, std::string::npos, [&] { return deflate(&stream, Z_FINISH) != Z_STREAM_END; });
}

std::string Gunzip(std::string_view bytes, size_t limit) {
    z_stream stream{};
    if (inflateInit2(&stream, GzipFormat) != Z_OK) throw Error("the text cannot be decompressed");
    const std::unique_ptr<z_stream, decltype(&inflateEnd)> guard(&stream, inflateEnd);
    SetInput(stream, bytes);
    return RunAll(stream, limit, [&] {
        const int status = inflate(&stream, Z_NO_FLUSH);
        if (status != Z_OK && status != Z_STREAM_END) throw Error("the compressed text is damaged");
        return status == Z_OK;
    });
}

void ReadZip(const std::string& path, const std::string& password,
             const std::function<void(ZipEntry&&)>& each) {
    const std::unique_ptr<zip_t, decltype(&zip_discard)> archive(zip_open(path.c_str(), ZIP_RDONLY, nullptr),
                                                                 zip_discard);
    if (!archive) throw Error(path + " is no ZIP archive");
    if (!password.empty()) zip_set_default_password(archive.get(), password.c_str());
    const zip_int64_t count = zip_get_num_entries(archive.get(), 0);
    for (zip_uint64_t i = 0; i < static_cast<zip_uint64_t>(count); ++i) {
        zip_stat_t info;
        if (zip_stat_index(archive.get(), i, 0, &info) != 0) throw Error(path + " is damaged");
        ZipEntry entry{info.name, std::string_view(info.name).ends_with('/'), std::string(info.size, '\0')};
        const auto name = std::filesystem::path(entry.name).lexically_normal();
        if (name.is_absolute() || name.string().starts_with(".."))
            throw Error(path + " has an entry that leads out of its folder: " + entry.name);
        const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive.get(), i, 0),
                                                                      zip_fclose);
        if (!file ||
            zip_fread(file.get(), entry.content.data(), info.size) != static_cast<zip_int64_t>(info.size))
            throw Error(path + ": " + entry.name + " is damaged, or its password is another one");
        each(std::move(entry));
    }
}

std::string ApplyPatch(std::string_view old, std::string_view patch, size_t limit) {
    if (!patch.starts_with("BSDIFF40")) throw Error("this is no patch");
    const int64_t controlSize = ReadOffset(patch, 8), differenceSize = ReadOffset(patch, 16);
    const int64_t newSize = ReadOffset(patch, 24);
    const auto rest = static_cast<int64_t>(patch.size()) - 32;
    if (controlSize < 0 || differenceSize < 0 || newSize < 0 || static_cast<uint64_t>(newSize) > limit ||
        controlSize > rest || differenceSize > rest - controlSize)
        throw Error("the patch is damaged");
    const std::string control = Bunzip(patch.substr(32, controlSize), limit);
    const std::string difference = Bunzip(patch.substr(32 + controlSize, differenceSize), limit);
    const std::string extra = Bunzip(patch.substr(32 + controlSize + differenceSize), limit);

    std::string result;
    size_t fromDifference = 0, fromExtra = 0;
    int64_t fromOld = 0;
    for (size_t at = 0; result.size() < static_cast<size_t>(newSize); at += 24) {
        const int64_t changed = ReadOffset(control, at), added = ReadOffset(control, at + 8);
        const auto left = newSize - static_cast<int64_t>(result.size());
        if (changed < 0 || added < 0 || changed > left || added > left - changed ||
            fromDifference + changed > difference.size() || fromExtra + added > extra.size())
            throw Error("the patch is damaged");
        for (int64_t i = 0; i < changed; ++i, ++fromOld) {
            const bool inside = fromOld >= 0 && fromOld < static_cast<int64_t>(old.size());
            result += static_cast<char>(difference[fromDifference++] + (inside ? old[fromOld] : 0));
        }
        result.append(extra, fromExtra, added);
        fromExtra += added;
        fromOld += ReadOffset(control, at + 16);
    }
    return result;
}

}  // namespace engine
