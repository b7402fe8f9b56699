#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/render/Texture.h"

namespace engine {

/// Reads a PNG or JPEG file's bytes; none when they are neither or damaged.
Ref<Texture> DecodePicture(std::span<const uint8_t> bytes);

std::vector<uint8_t> EncodePng(const Texture& picture);
/// The quality goes from 1 to 100; transparency is lost.
std::vector<uint8_t> EncodeJpeg(const Texture& picture, int quality = 75);

}  // namespace engine
