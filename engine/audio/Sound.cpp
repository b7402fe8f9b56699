#include "engine/audio/Sound.h"

#include <cstring>

#include "engine/core/Error.h"

namespace engine {
namespace {

template <class T>
T ReadAt(std::string_view bytes, size_t at) {
    T number;
    if (at + sizeof(T) > bytes.size()) throw Error("the sound is damaged: it ends too early");
    std::memcpy(&number, bytes.data() + at, sizeof(T));
    return number;
}

/// The content of the first chunk of this name.
std::string_view FindChunk(std::string_view bytes, std::string_view name) {
    for (size_t at = 12; at + 8 <= bytes.size();) {
        const size_t size = ReadAt<uint32_t>(bytes, at + 4);
        if (bytes.compare(at, 4, name) == 0) return bytes.substr(at + 8, size);
        at += 8 + size + (size & 1);
    }
    throw Error("the sound has no part \"" + std::string(name) + "\"");
}

}  // namespace

Ref<Sound> Sound::ReadWav(const SharedBytes& file) {
    const std::string_view bytes = file.View();
    if (!bytes.starts_with("RIFF") || bytes.compare(8, 4, "WAVE") != 0) throw Error("this is no WAV file");
    const std::string_view format = FindChunk(bytes, "fmt ");
    const std::string_view data = FindChunk(bytes, "data");
    if (ReadAt<uint16_t>(format, 0) != 1 || ReadAt<uint16_t>(format, 14) != 16)
        throw Error("only WAV files with plain 16-bit samples can be played");
    const auto sound = Make<Sound>();
    sound->channels = ReadAt<uint16_t>(format, 2);
    const auto rate = ReadAt<uint32_t>(format, 4);
    if (sound->channels < 1 || sound->channels > 2)
        throw Error("only WAV files with one or two channels can be played");
    if (rate < 1000 || rate > 192000)
        throw Error("only WAV files with 1000 to 192000 samples a second can be played");
    sound->samplesPerSecond = static_cast<int>(rate);
    sound->samples = file.Part(data.substr(0, data.size() & ~size_t(1)));
    return sound;
}

float Sound::Length() const {
    const size_t count = samples.View().size() / 2;
    return static_cast<float>(count) / static_cast<float>(channels * samplesPerSecond);
}

}  // namespace engine
