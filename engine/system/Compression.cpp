/*
 * Compresses and unpacks bytes with zlib and bzlib, and reads ZIP archives with libzip. Gzip,
 * Gunzip and Bunzip each open a stream, hand it to a guard that closes it, and let RunAll call
 * their step until it returns false. ReadZip instead passes each entry to a callback, together
 * with a function that reads its content in parts, so no entry has to fit into memory.
 */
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

constexpr const char* TooLarge = "the bytes are larger than allowed";

// The stream only points at the bytes, so they must stay alive until it has run. The const_cast is
// for libraries whose input pointer is not const; they only read from it.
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
        // Checking after each part stops a small input that unpacks to a huge result early: at
        // most 65536 bytes beyond the limit are ever held.
        if (result.size() > limit) throw Error(TooLarge);
    }
    return result;
}

// For zlib, 15 stands for the largest window, and 16 more asks for the gzip format in place of its
// own.
constexpr int GzipFormat = 15 + 16;

// The name is normalized first, so that a ".." further inside counts too: "a/../../b" becomes
// "../b" and leads out, while "a/../b" becomes "b" and does not.
bool LeadsOut(const std::filesystem::path& name) {
    return name.is_absolute() || *name.lexically_normal().begin() == "..";
}

}  // namespace

std::string Gzip(std::string_view bytes) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipFormat, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw Error("the bytes cannot be compressed");
    // The guard comes after the successful start, and ends the stream also when RunAll throws.
    const std::unique_ptr<z_stream, decltype(&deflateEnd)> guard(&stream, deflateEnd);
    SetInput(stream, bytes);
    // With Z_FINISH, deflate wants to be called again with fresh space until it reports the end of
    // the stream. The limit npos means none.
    return RunAll(stream, std::string::npos, [&] { return deflate(&stream, Z_FINISH) != Z_STREAM_END; });
}

std::string Gunzip(std::string_view bytes, size_t limit) {
    z_stream stream{};
    if (inflateInit2(&stream, GzipFormat) != Z_OK) throw Error("the bytes cannot be decompressed");
    const std::unique_ptr<z_stream, decltype(&inflateEnd)> guard(&stream, inflateEnd);
    SetInput(stream, bytes);
    return RunAll(stream, limit, [&] {
        const int status = inflate(&stream, Z_NO_FLUSH);
        // Input that stops too early ends up here as well: inflate reports Z_BUF_ERROR once it can
        // make no progress.
        if (status != Z_OK && status != Z_STREAM_END) throw Error("the compressed bytes are damaged");
        return status == Z_OK;
    });
}

std::string Bunzip(std::string_view bytes, size_t limit) {
    bz_stream stream{};
    if (BZ2_bzDecompressInit(&stream, 0, 0) != BZ_OK) throw Error("the bytes cannot be decompressed");
    const std::unique_ptr<bz_stream, decltype(&BZ2_bzDecompressEnd)> guard(&stream, BZ2_bzDecompressEnd);
    SetInput(stream, bytes);
    return RunAll(stream, limit, [&] {
        const int status = BZ2_bzDecompress(&stream);
        if (status != BZ_OK && status != BZ_STREAM_END) throw Error("the compressed bytes are damaged");
        // bzlib returns BZ_OK even when the input has run out, so without this check the loop
        // would never end. Space left in the part shows that nothing more is waiting to come out;
        // a full part may only need another round.
        if (status == BZ_OK && stream.avail_in == 0 && stream.avail_out > 0)
            throw Error("the compressed bytes end too early");
        return status == BZ_OK;
    });
}

void ReadZip(const std::string& path, const std::string& password, size_t limit,
             const std::function<void(const ZipEntry&)>& each) {
    // The archive is only read, so zip_discard closes it without trying to write changes.
    const std::unique_ptr<zip_t, decltype(&zip_discard)> archive(zip_open(path.c_str(), ZIP_RDONLY, nullptr),
                                                                 zip_discard);
    if (!archive) throw Error(path + " is no ZIP archive");
    if (!password.empty()) zip_set_default_password(archive.get(), password.c_str());
    const zip_int64_t count = zip_get_num_entries(archive.get(), 0);
    for (zip_uint64_t i = 0; i < static_cast<zip_uint64_t>(count); ++i) {
        zip_stat_t info;
        if (zip_stat_index(archive.get(), i, 0, &info) != 0) throw Error(path + " is damaged");
        const std::string name = info.name;
        if (LeadsOut(name)) throw Error(path + " has an entry that leads out of its folder: " + name);
        // An entry that cannot be opened, for instance for want of a password, is no error yet. It
        // becomes one when its content is asked for, so a callback can still look at the names.
        const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive.get(), i, 0),
                                                                      zip_fclose);
        // The size that the archive states is not trusted, and damage may be found only at the end.
        const auto next = [&, part = std::string(65536, '\0')]() mutable {
            const zip_int64_t size = file ? zip_fread(file.get(), part.data(), part.size()) : -1;
            if (size < 0) throw Error(path + ": " + name + " is damaged, or its password is another one");
            if (static_cast<size_t>(size) > limit) throw Error(TooLarge);
            // The limit is captured by reference and shared by all entries. With 100000 allowed, a
            // part of 65536 leaves 34464 for everything that follows.
            limit -= static_cast<size_t>(size);
            // An empty part marks the end of the content, as Files::Write expects. Each part is
            // valid until the next call, which overwrites it.
            return std::string_view(part.data(), static_cast<size_t>(size));
        };
        // The function refers to variables of this round, such as the open file, so the callback
        // must not keep it for later.
        each({name, name.ends_with('/'), next});
    }
}

}  // namespace engine
