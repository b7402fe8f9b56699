/*
 * Opens an Ogg Vorbis file held in memory and makes either a Sound or raw samples from it. A
 * reader feeds vorbisfile through callbacks that share a view and a position. ReadOgg asks only
 * for format and length and keeps the file packed, while Unpack decodes it to the end.
 */
#include "engine/audio/Sound.h"

#include <vorbis/vorbisfile.h>

#include <cstring>

#include "engine/core/Error.h"

namespace engine {
namespace {

/// Reads a Vorbis file that is in memory.
class VorbisReader {
public:
    explicit VorbisReader(std::string_view bytes) : _bytes(bytes) {
        // The callbacks get this address back as self, so the reader must not move.
        if (ov_open_callbacks(this, &_file, nullptr, 0, {Read, Seek, nullptr, Tell}) != 0)
            throw Error("this is no Ogg Vorbis file");
    }
    ~VorbisReader() { ov_clear(&_file); }
    VorbisReader(const VorbisReader&) = delete;
    VorbisReader& operator=(const VorbisReader&) = delete;

    const vorbis_info& Info() { return *ov_info(&_file, -1); }
    float Seconds() { return static_cast<float>(ov_time_total(&_file, -1)); }
    bool IsOnePiece() { return ov_streams(&_file) == 1; }

    std::string ReadSamples() {
        std::string samples;
        char part[4096];
        long count = 0;
        // Asks for little-endian, signed 16-bit samples. A call may fill only part of the buffer;
        // 0 means the end, and less than 0 an error.
        while ((count = ov_read(&_file, part, sizeof part, 0, 2, 1, nullptr)) > 0)
            samples.append(part, static_cast<size_t>(count));
        if (count < 0) throw Error("the sound is damaged");
        return samples;
    }

private:
    static size_t Read(void* buffer, size_t size, size_t count, void* self) {
        auto& [bytes, at, file] = *static_cast<VorbisReader*>(self);
        const size_t read = std::min(size * count, bytes.size() - at);
        std::memcpy(buffer, bytes.data() + at, read);
        at += read;
        return read / size;
    }
    static int Seek(void* self, ogg_int64_t offset, int from) {
        auto& [bytes, at, file] = *static_cast<VorbisReader*>(self);
        const auto size = static_cast<ogg_int64_t>(bytes.size());
        const ogg_int64_t start = from == SEEK_SET   ? 0
                                  : from == SEEK_CUR ? static_cast<ogg_int64_t>(at)
                                                     : size;
        // The end itself is a valid position. Of 100 bytes, -10 from the end leads to 90, while 1
        // from the end is refused.
        if (start + offset < 0 || start + offset > size) return -1;
        at = static_cast<size_t>(start + offset);
        return 0;
    }
    static long Tell(void* self) { return static_cast<long>(static_cast<VorbisReader*>(self)->_at); }

    // The callbacks bind these fields by position, so order and number must match there.
    std::string_view _bytes;
    size_t _at = 0;
    OggVorbis_File _file{};
};

}  // namespace

Ref<Sound> Sound::ReadOgg(const SharedBytes& file) {
    VorbisReader reader(file.View());
    const vorbis_info& info = reader.Info();
    // Chained streams may differ in rate and channels, while a Sound has one value of each.
    if (!reader.IsOnePiece() || info.channels > 2)
        throw Error("only sounds of one piece with one or two channels can be played");
    const auto sound = Make<Sound>();
    sound->channels = info.channels;
    sound->samplesPerSecond = static_cast<int>(info.rate);
    sound->seconds = reader.Seconds();
    sound->file = file;
    return sound;
}

std::string Sound::Unpack(const SharedBytes& file) { return VorbisReader(file.View()).ReadSamples(); }

}  // namespace engine
