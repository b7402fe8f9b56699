#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/render/Texture.h"
#include "engine/system/SharedBytes.h"

namespace engine {

/// Reads a PNG or JPEG file's bytes; none when they are neither or damaged.
Ref<Texture> DecodePicture(std::span<const uint8_t> bytes);
/// Reads only the size of a picture, and lets a worker read its pixels. If they are damaged, that is logged
/// and the picture is black. The place is the name of the picture for messages.
Ref<Texture> OpenPicture(std::string_view place, const SharedBytes& file);

std::vector<uint8_t> EncodePng(const Texture& picture);
/// The quality goes from 1 to 100; transparency is lost.
std::vector<uint8_t> EncodeJpeg(const Texture& picture, int quality = 75);

}  // namespace engine
