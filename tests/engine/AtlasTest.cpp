/*
 * Writes two SVG squares to a temporary folder, packs them, and checks both the text that
 * describes a sprite and the pixels of the decoded pages.
 */
#include "tools/pack/Atlas.h"

#include <gtest/gtest.h>

#include "engine/render/Pictures.h"
#include "engine/system/Files.h"

using namespace engine;

TEST(Atlas, FillsSeveralPagesAndSaysWhereEachDrawingIs) {
    const std::string folder = Files::TemporaryFolder() + "/atlas drawings/";
    const std::pair<const char*, Color32> drawings[] = {{"red", {255, 0, 0, 255}},
                                                        {"blue", {0, 0, 255, 255}}};
    Atlas atlas;
    for (const auto& [name, color] : drawings) {
        Files::Write(folder + name + ".svg",
                     "<svg xmlns='http://www.w3.org/2000/svg' width='1030' height='1030'>"
                     "<rect width='1030' height='1030' fill='" +
                         std::string(name) + "'/></svg>");
        atlas.AddDrawing(folder + name + ".svg");
    }
    const auto pages = atlas.Pages();
    // The border is looked up by the drawing's name, without folder or ending, so only "blue" gets
    // one.
    const auto sprites = atlas.Sprites({{"blue", {1, 2, 3, 4}}});
    ASSERT_EQ(pages.size(), 2u);
    EXPECT_EQ(sprites[1].text,
              "Sprite\n    texture = sprites1\n    rect = 2, 2, 1030, 1030\n    border = 1, 2, 3, 4\n");
    for (int i = 0; i < 2; ++i) {
        const auto& png = pages[i].png;
        const auto page = DecodePicture({reinterpret_cast<const uint8_t*>(png.data()), png.size()});
        // The rect begins at 2 and is 1030 wide, so 1031 is its last pixel in both directions.
        // 1034 lies beyond it and must be transparent; 1032 and 1033 are left unchecked.
        EXPECT_EQ(page->Pixels()[size_t(1031) * page->Width() + 1031], drawings[i].second);
        EXPECT_EQ(page->Pixels()[size_t(1031) * page->Width() + 1034].a, 0);
    }
}
