/*
 * Reads JPEG and PNG pictures into textures and writes textures as either format. Both readers
 * fill a Decoded, and Read chooses between them by the first bytes. DecodePicture reads everything
 * at once, while OpenPicture reads just the size and leaves the pixels to a function that the
 * texture gets. Textures have their bottom row first and the files their top row, so each
 * direction turns the rows round.
 */
#include "engine/render/Pictures.h"

// libjpeg's header needs stdio's types.
#include <cstdio>
// clang-format off
#include <jpeglib.h>
// clang-format on
#include <png.h>

#include <algorithm>
#include <csetjmp>

#include "engine/core/Error.h"

namespace engine {

namespace {

/// The limit is in pixels, since a small file can claim any size.
bool IsTooLarge(size_t width, size_t height) {
    // The area is 33554432 pixels: 8192 by 4096 just fits, while 16384 by 16384 is refused
    // although each side is allowed.
    constexpr size_t LargestSide = 16384, LargestArea = 1 << 25;
    // The sides are tested first, so the product stays small enough for a size_t of 32 bits.
    return width > LargestSide || height > LargestSide || width * height > LargestArea;
}

// Being derived from libjpeg's own struct, it can be found again from the err pointer that libjpeg
// hands to error_exit.
struct JpegErrors : jpeg_error_mgr {
    std::jmp_buf back;
};

jpeg_error_mgr* Prepare(JpegErrors& errors) {
    jpeg_std_error(&errors);
    // libjpeg's standard handler ends the whole program, and error_exit must not return, so this
    // one jumps back to ReadJpeg.
    errors.error_exit = [](j_common_ptr info) { std::longjmp(static_cast<JpegErrors*>(info->err)->back, 1); };
    errors.output_message = [](j_common_ptr) {};
    return &errors;
}

struct Decoded {
    int width = 0;
    int height = 0;
    std::vector<Color32> pixels;
};

/// How much of a file is read.
enum class Extent { Size, Pixels };

// An error in libjpeg jumps out of this function without calling destructors, so everything that needs one is
// outside.
bool ReadJpeg(std::span<const uint8_t> bytes, Extent extent, Decoded& picture) {
    jpeg_decompress_struct reader{};
    JpegErrors errors;
    reader.err = Prepare(errors);
    // Returns 0 when first called and 1 after a jump from error_exit. It has to come before the
    // first call that can fail, as the jump needs a filled buffer.
    if (setjmp(errors.back)) {
        jpeg_destroy_decompress(&reader);
        return false;
    }
    jpeg_create_decompress(&reader);
    jpeg_mem_src(&reader, bytes.data(), bytes.size());
    jpeg_read_header(&reader, TRUE);
    picture.width = static_cast<int>(reader.image_width);
    picture.height = static_cast<int>(reader.image_height);
    // Takes the same way out as libjpeg's own errors, which frees the reader and returns false.
    if (IsTooLarge(reader.image_width, reader.image_height))
        errors.error_exit(reinterpret_cast<j_common_ptr>(&reader));
    if (extent == Extent::Size) {
        jpeg_destroy_decompress(&reader);
        return true;
    }
    // This colour space of libjpeg-turbo gives four bytes for each pixel, so rows can be written
    // straight into the Color32 pixels. It must be set between reading the header and starting.
    reader.out_color_space = JCS_EXT_RGBA;
    jpeg_start_decompress(&reader);
    picture.pixels.resize(static_cast<size_t>(picture.width) * picture.height);
    while (reader.output_scanline < reader.output_height) {
        // The file's top row goes last: with 3 rows, scanline 0 lands in row 2.
        const size_t below = reader.output_height - 1 - reader.output_scanline;
        auto* row = reinterpret_cast<JSAMPROW>(&picture.pixels[below * picture.width]);
        jpeg_read_scanlines(&reader, &row, 1);
    }
    jpeg_finish_decompress(&reader);
    jpeg_destroy_decompress(&reader);
    return true;
}

bool ReadPng(std::span<const uint8_t> bytes, Extent extent, Decoded& picture) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return false;
    picture.width = static_cast<int>(image.width);
    picture.height = static_cast<int>(image.height);
    const bool isTooLarge = IsTooLarge(image.width, image.height);
    if (isTooLarge || extent == Extent::Size) {
        // Needed when stopping early; png_image_finish_read frees the image itself.
        png_image_free(&image);
        return !isTooLarge;
    }
    // Set after the header was read, since that fills in the file's own format. libpng then
    // converts whatever the file has to RGBA.
    image.format = PNG_FORMAT_RGBA;
    picture.pixels.resize(static_cast<size_t>(image.width) * image.height);
    // A negative stride puts the file's top row last.
    const int stride = -static_cast<int>(image.width) * 4;
    return png_image_finish_read(&image, nullptr, picture.pixels.data(), stride, nullptr);
}

std::optional<Decoded> Read(std::span<const uint8_t> bytes, Extent extent) {
    // JPEG files begin with these two bytes. Everything else goes to libpng, which refuses what is
    // not a PNG.
    const bool isJpeg = bytes.size() > 2 && bytes[0] == 0xff && bytes[1] == 0xd8;
    Decoded picture;
    const bool isWhole = isJpeg ? ReadJpeg(bytes, extent, picture) : ReadPng(bytes, extent, picture);
    return isWhole ? std::optional(std::move(picture)) : std::nullopt;
}

// Leaves out alpha, which JPEG cannot store.
std::vector<uint8_t> RowOf(const Texture& picture, int y) {
    std::vector<uint8_t> rgb;
    const Color32* pixel = &picture.Pixels()[static_cast<size_t>(y) * picture.Width()];
    for (int x = 0; x < picture.Width(); ++x, ++pixel) rgb.insert(rgb.end(), {pixel->r, pixel->g, pixel->b});
    return rgb;
}

}  // namespace

Ref<Texture> DecodePicture(std::span<const uint8_t> bytes) {
    auto picture = Read(bytes, Extent::Pixels);
    return picture ? Make<Texture>(picture->width, picture->height, std::move(picture->pixels)) : nullptr;
}

Ref<Texture> OpenPicture(std::string_view place, const SharedBytes& file) {
    // The function captures file itself, because the texture may call it long after OpenPicture
    // has returned.
    const auto read = [file](Extent extent) {
        return Read({reinterpret_cast<const uint8_t*>(file.View().data()), file.View().size()}, extent);
    };
    const auto picture = read(Extent::Size);
    if (!picture) return nullptr;
    return Make<Texture>(picture->width, picture->height, [read, place = std::string(place)] {
        auto whole = read(Extent::Pixels);
        // A file with a good header can still fail here. By then the texture exists, so this is an
        // error and not a null result.
        if (!whole) throw Error("the picture " + place + " is damaged");
        return std::move(whole->pixels);
    });
}

std::vector<uint8_t> EncodePng(const Texture& picture) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(picture.Width());
    image.height = static_cast<png_uint_32>(picture.Height());
    image.format = PNG_FORMAT_RGBA;
    const int stride = -picture.Width() * 4;
    // Room for the largest possible result, so one call is enough; size then tells how much was
    // used.
    std::vector<uint8_t> bytes(PNG_IMAGE_PNG_SIZE_MAX(image));
    png_alloc_size_t size = bytes.size();
    if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, picture.Pixels().data(), stride, nullptr))
        throw Error(std::string("cannot encode a picture: ") + image.message);
    bytes.resize(size);
    return bytes;
}

std::vector<uint8_t> EncodeJpeg(const Texture& picture, int quality) {
    // This writer keeps libjpeg's standard error handler, which ends the program, and libjpeg
    // treats an empty picture as an error.
    if (picture.Width() < 1 || picture.Height() < 1) throw Error("cannot encode an empty picture");
    jpeg_compress_struct writer{};
    jpeg_error_mgr errors;
    writer.err = jpeg_std_error(&errors);
    jpeg_create_compress(&writer);
    // With a null pointer, jpeg_mem_dest allocates the buffer itself and leaves it to the caller
    // to free.
    unsigned char* data = nullptr;
    unsigned long size = 0;
    jpeg_mem_dest(&writer, &data, &size);
    writer.image_width = static_cast<JDIMENSION>(picture.Width());
    writer.image_height = static_cast<JDIMENSION>(picture.Height());
    writer.input_components = 3;
    writer.in_color_space = JCS_RGB;
    jpeg_set_defaults(&writer);
    jpeg_set_quality(&writer, std::clamp(quality, 1, 100), TRUE);
    jpeg_start_compress(&writer, TRUE);
    // Starts with the texture's last row, which is the top of the picture.
    for (int y = picture.Height() - 1; y >= 0; --y) {
        std::vector<uint8_t> rgb = RowOf(picture, y);
        JSAMPROW row = rgb.data();
        jpeg_write_scanlines(&writer, &row, 1);
    }
    jpeg_finish_compress(&writer);
    // data and size are final only after jpeg_finish_compress, so the copy is made here, before
    // the buffer is freed.
    std::vector<uint8_t> bytes(data, data + size);
    jpeg_destroy_compress(&writer);
    std::free(data);
    return bytes;
}

}  // namespace engine
