/*
 * Checks the meshes that images and labels build: their vertex counts, positions, texture
 * coordinates and colors. The fixture puts an image of 80 x 60 units on the canvas, with a sprite
 * cut from a larger texture. Tests change the image, run a frame so that the mesh is rebuilt, and
 * then read its vertices. Effects are checked by the copies that they put before the original
 * vertices.
 */
#include <cmath>

#include "engine/ui/Label.h"
#include "engine/ui/Shadow.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct UiImageTest : UiTest {
    UiImageTest() {
        // The sprite takes 40 x 20 of 100 x 100 pixels, so its texture coordinates end at 0.4 and
        // 0.2. Its borders take 10 pixels at each side, and 5 at the top and bottom.
        sprite->texture = Make<Texture>(100, 100);
        sprite->rect = {0, 0, 40, 20};
        sprite->border = {10, 5, 10, 5};
        image = Add<Image>("Image", canvas, {0, 0, 80, 60});
        image->SetSprite(sprite);
    }

    // Runs a frame first, since changes reach the mesh only then. The reference points into the
    // live mesh, so a later frame may change what it shows.
    const std::vector<UiVertex>& Vertices() {
        loop.Step(0.1f);
        return image->Mesh().vertices;
    }
    Rect Box() {
        // The limits start far outside the image, so that the first vertex replaces both.
        Vector2 low(1000, 1000), high(-1000, -1000);
        for (const UiVertex& vertex : Vertices()) {
            low = {std::min(low.x, vertex.position.x), std::min(low.y, vertex.position.y)};
            high = {std::max(high.x, vertex.position.x), std::max(high.y, vertex.position.y)};
        }
        // Rounding removes the small errors of cut edges, so whole numbers can be compared
        // exactly.
        const auto round = [](const Vector2& place) { return Vector2(Round(place.x), Round(place.y)); };
        return Rect::Between(round(low), round(high));
    }

    Ref<Sprite> sprite = Make<Sprite>();
    Image* image;
};

}  // namespace

TEST_F(UiImageTest, KindsOfImagesCoverTheirPartOfTheRectangle) {
    EXPECT_EQ(Vertices().size(), 4u);
    EXPECT_EQ(Vertices()[2].uv, Vector2(0.4f, 0.2f));
    image->SetPreservesAspect(true);
    // A sprite of 2:1 that is 80 wide is 40 high; the other 20 units stay empty above it.
    EXPECT_EQ(Box(), (Rect{0, 0, 80, 40}));

    image->SetKind(ImageKind::Sliced);
    // Nine parts with four vertices each; without the center, eight parts leave 32.
    EXPECT_EQ(Vertices().size(), 36u);
    EXPECT_EQ(Vertices()[2].position, Vector3(10, 5, 0));
    EXPECT_EQ(Vertices()[2].uv, Vector2(0.1f, 0.05f));
    image->SetFillsCenter(false);
    EXPECT_EQ(Vertices().size(), 32u);
    image->Frame()->SetSizeDelta({10, 60});
    // Two borders of 10 do not fit in a width of 10, so they shrink by half, and the lower border
    // shrinks with them from 5 to 2.5.
    EXPECT_EQ(Vertices()[2].position, Vector3(5, 2.5f, 0));

    image->Frame()->SetSizeDelta({100, 30});
    image->SetKind(ImageKind::Tiled);
    // Tiles of 40 x 20 need three columns and two rows to cover 100 x 30, cut at the edges: six
    // quads of four vertices.
    EXPECT_EQ(Vertices().size(), 24u);
    EXPECT_EQ(Box(), (Rect{0, 0, 100, 30}));

    image->SetKind(ImageKind::Filled);
    image->SetPreservesAspect(false);
    image->SetFillAmount(0.25f);
    EXPECT_EQ(Box(), (Rect{0, 0, 25, 30}));
    image->SetFillStart(FillStart::Right);
    EXPECT_EQ(Box(), (Rect{75, 0, 25, 30}));
    image->SetFillMethod(FillMethod::Radial);
    image->SetFillStart(FillStart::Top);
    // The sweep starts at the top and runs clockwise, so a quarter covers the right upper part and
    // a half the whole right side.
    EXPECT_EQ(Box(), (Rect{50, 15, 50, 15}));
    image->SetFillAmount(0.5f);
    EXPECT_EQ(Box(), (Rect{50, 0, 50, 30}));

    image->SetNativeSize();
    EXPECT_EQ(image->Frame()->Size(), Vector2(40, 20));
}

TEST_F(UiImageTest, OnlyChangesRebuildTheMesh) {
    // The first build has to be over before the version is noted, or it would count as a change.
    loop.Step(0.1f);
    const int version = image->Mesh().version;
    // The image is white already, and moving it leaves the vertices alone, so neither may cause a
    // rebuild.
    image->SetColor(Color::White);
    image->Frame()->SetAnchoredPosition({5, 5});
    loop.Step(0.1f);
    EXPECT_EQ(image->Mesh().version, version);
    image->SetColor(Color::Black);
    loop.Step(0.1f);
    EXPECT_EQ(image->Mesh().version, version + 1);
}

TEST_F(UiImageTest, EffectsGetTheTrianglesOfQuadsAndGlyphs) {
    auto* shadow = image->Object()->Add<Shadow>();
    shadow->SetDistance({2, -2});
    shadow->SetColor(Color(1, 0, 0, 0.5f));
    image->SetColor(Color(1, 1, 1, 0.5f));
    std::vector<Vector2> places;
    for (const UiVertex& vertex : Vertices()) places.emplace_back(vertex.position.x, vertex.position.y);
    // An effect gets two triangles, six vertices, instead of a quad of four. The shifted shadow
    // comes first, so that the image is drawn over it.
    EXPECT_THAT(places, ElementsAre(Vector2(2, -2), Vector2(2, 58), Vector2(82, 58), Vector2(82, 58),
                                    Vector2(82, -2), Vector2(2, -2), Vector2(0, 0), Vector2(0, 60),
                                    Vector2(80, 60), Vector2(80, 60), Vector2(80, 0), Vector2(0, 0)));
    // The opacities of shadow and image are multiplied: 0.5 * 0.5 * 255 is 63.75, rounded to 64.
    EXPECT_EQ(Vertices()[0].color, Color32(255, 0, 0, 64));
    shadow->SetEnabled(false);
    EXPECT_EQ(Vertices().size(), 4u);

    auto* label = Add<Label>("Label", canvas, {0, 0, 80, 60});
    label->SetText("I");
    // With no distance the shadow lies exactly on the glyph, so the first six vertices show the
    // glyph's own corners. Unlike the image's quad, this one begins at the top left.
    label->Object()->Add<Shadow>()->SetDistance({0, 0});
    loop.Step(0.1f);
    const auto& glyph = label->Mesh().vertices;
    const Vector3 topLeft = glyph[0].position, bottomRight = glyph[2].position;
    EXPECT_GT(topLeft.y, bottomRight.y);
    EXPECT_EQ(glyph[1].position, Vector3(bottomRight.x, topLeft.y, 0));
    EXPECT_EQ(glyph[3].position, bottomRight);
    EXPECT_EQ(glyph[4].position, Vector3(topLeft.x, bottomRight.y, 0));
    EXPECT_EQ(glyph[5].position, topLeft);
}

TEST_F(UiImageTest, WhatFadesDoesNotTurnIntoItsOutline) {
    image->Object()->Add<Outline>()->SetColor(Color::Black);
    for (const float opacity : {1.0f, 0.5f, 0.2f}) {
        image->SetColor(Color::White.WithAlpha(opacity));
        const float copy = static_cast<float>(Vertices()[0].color.a) / 255;
        // Eight copies that overlap cover 1 - (1 - copy)^8 together. Copies with the full opacity
        // of 0.5 would cover 0.996, nearly solid black, so each has to be much fainter than the
        // image.
        EXPECT_NEAR(1 - std::pow(1 - copy, 8), opacity, 0.2f);
    }
}
