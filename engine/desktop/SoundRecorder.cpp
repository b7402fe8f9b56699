/*
 * Pulls the game's sound out of a loopback device and stores it as a WAV file. EndFrame renders as
 * many samples as the game's clock has advanced and appends them. The header comes first but
 * depends on their number, so it is written twice: on opening to take up its room, and over the
 * same bytes on destruction with the final sizes.
 */
#include "engine/desktop/SoundRecorder.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>

#include <vector>

#include "engine/core/Error.h"

namespace engine {
namespace {

constexpr uint32_t Rate = 44100;
constexpr uint32_t BytesPerFrame = 4;  // two channels, 16 bits each
constexpr ALCint SampleFormat[] = {
    ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_SHORT_SOFT, ALC_FREQUENCY, Rate, 0};

}  // namespace

SoundRecorder::SoundRecorder(const std::string& file)
    : OpenAlDevice(alcLoopbackOpenDeviceSOFT(nullptr), SampleFormat), _file(file, std::ios::binary) {
    WriteHeader();
    if (!_file) throw Error("cannot write " + file);
}

SoundRecorder::~SoundRecorder() {
    _file.seekp(0);
    WriteHeader();
}

void SoundRecorder::EndFrame(float seconds) {
    _seconds += seconds;
    // Rounds the total time, not the single step, so that fractions aren't lost: steps of 1/64
    // second need 689.0625 samples, and every 16th gets 690.
    const auto end = static_cast<uint32_t>(_seconds * Rate);
    std::vector<char> samples((end - _frames) * BytesPerFrame);
    alcRenderSamplesSOFT(_device, samples.data(), static_cast<int>(end - _frames));
    _file.write(samples.data(), static_cast<std::streamsize>(samples.size()));
    _frames = end;
}

void SoundRecorder::WriteHeader() {
    const uint32_t size = _frames * BytesPerFrame;
    const auto write = [this](const char* name, std::initializer_list<uint32_t> numbers) {
        _file.write(name, 4);
        for (const uint32_t number : numbers) _file.write(reinterpret_cast<const char*>(&number), 4);
    };
    // The size doesn't count the first 8 bytes of the file: a header of 44 bytes leaves 36.
    write("RIFF", {size + 36});
    write("WAVE", {});
    // Pairs of 16-bit fields share a number, the first in the low half: 1 | 2 << 16 is PCM with
    // two channels. This relies on a little-endian machine.
    write("fmt ", {16, 1 | 2 << 16, Rate, Rate * BytesPerFrame, BytesPerFrame | 16 << 16});
    write("data", {size});
}

}  // namespace engine
