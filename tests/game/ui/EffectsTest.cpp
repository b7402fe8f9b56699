/*
 * Checks mesh effects by reading the vertices that a graphic really draws, after a step of the
 * loop has rebuilt them. Most tests put one effect on a 100 x 40 image and either count vertices,
 * six for each plain copy of the picture, or ask ShownAt() which part of the sprite appears at a
 * point. That function maps texture coordinates back to the sprite, so its results depend on the
 * sizes set in the fixture's constructor. The particle test builds its own object and counts four
 * vertices for each particle.
 */
#include "engine/ui/Label.h"
#include "game/ui/effects/Mirror.h"
#include "game/ui/effects/OutlineShadow.h"
#include "game/ui/effects/ScanningLight.h"
#include "game/ui/effects/StackedPictures.h"
#include "game/ui/effects/UIParticleSystem.h"
#include "game/ui/widgets/AdvancedImage.h"
#include "tests/engine/UiFixture.h"

using namespace engine;
using namespace Lumet::UGUI::Effects;
using UGUIExtend::AdvancedImage;

namespace {

/// Uses a picture of 40 x 20 pixels with borders of 10 and 5, on an element of 100 x 40.
struct EffectsTest : UiTest {
    EffectsTest() {
        sprite->texture = Make<Texture>(100, 100);
        sprite->rect = {0, 0, 40, 20};
        sprite->border = {10, 5, 10, 5};
    }

    template <class T = Image>
    T* AddImage(ImageKind kind = ImageKind::Simple) {
        auto* image = Add<T>("Image", canvas, {0, 0, 100, 40});
        image->SetSprite(sprite);
        image->SetKind(kind);
        return image;
    }
    // Refers to the mesh of the graphic itself, so copy the result if it has to outlast another
    // step.
    const std::vector<UiVertex>& Draw(const Graphic* graphic) {
        loop.Step(0.01f);
        return graphic->Mesh().vertices;
    }
    /// Which part of the picture is drawn at this place, from 0 to 1 across the sprite; none where nothing is
    /// drawn.
    std::optional<float> ShownAt(const Graphic* graphic, const Vector2& place) {
        // The step in Draw() may rebuild the mesh, so the indices are fetched only afterwards.
        const auto& vertices = Draw(graphic);
        const auto& indices = graphic->Mesh().indices;
        for (size_t i = 0; i + 2 < indices.size(); i += 3) {
            const UiVertex &a = vertices[indices[i]], &b = vertices[indices[i + 1]],
                           &c = vertices[indices[i + 2]];
            // Twice the signed area of the triangle. The areas opposite a and b, divided by it,
            // are their weights at the place, and c gets the rest. The place lies inside when no
            // weight is negative, whichever way the triangle winds.
            const float whole = Cross(a, b, c.position);
            const float u = Cross(b, c, place) / whole, v = Cross(c, a, place) / whole;
            if (whole != 0 && u >= 0 && v >= 0 && u + v <= 1)
                return (a.uv.x * u + b.uv.x * v + c.uv.x * (1 - u - v)) / 0.4f;
        }
        return std::nullopt;
    }
    static float Cross(const UiVertex& from, const UiVertex& to, const Vector3& point) {
        const Vector3 way = to.position - from.position, other = point - from.position;
        return way.x * other.y - way.y * other.x;
    }

    Ref<Sprite> sprite = Make<Sprite>();
};

}  // namespace

TEST_F(EffectsTest, HalfADrawingMakesASymmetricPicture) {
    auto* image = AddImage<AdvancedImage>();
    image->SethorizontalMirror(true);
    // Each half is 50 wide and holds the whole sprite: places 10 and 90 both show 10 / 50 = 0.2 of
    // it.
    for (const float place : {10.0f, 30.0f, 49.0f}) {
        EXPECT_NEAR(*ShownAt(image, {place, 10}), place / 50, 0.01);
        EXPECT_NEAR(*ShownAt(image, {100 - place, 10}), place / 50, 0.01);
    }
    image->SethorizontalFlip(true);
    // Flipped, the same place shows 1 - 0.2 = 0.8.
    EXPECT_NEAR(*ShownAt(image, {10, 10}), 0.8f, 0.01);

    image->SethorizontalFlip(false);
    image->SetKind(ImageKind::Sliced);
    // Place 95 is 5 from the right edge, the middle of a border that is 10 wide: 5 of 40 pixels
    // are 0.125.
    EXPECT_NEAR(*ShownAt(image, {95, 10}), 0.125f, 0.01) << "the border is as wide as on the left";
    image->SetFillsCenter(false);
    EXPECT_FALSE(ShownAt(image, {50, 20}));
    image->SetfillBorders({0.25f, 0, 0, 0});
    // Place 20 lies beyond the border of 10 but is filled now, while the middle stays open.
    EXPECT_TRUE(ShownAt(image, {20, 20}));
    EXPECT_FALSE(ShownAt(image, {50, 20}));

    image->SetNativeSize();
    // The native width of 40 is doubled, because the sprite holds only half of the picture.
    EXPECT_EQ(image->Frame()->Size(), Vector2(80, 20));
    image->SetenabledPopulateMesh(false);
    EXPECT_TRUE(Draw(image).empty());
}

TEST_F(EffectsTest, AnImageCanBeTouchedBesideItself) {
    // The image is put together while inactive, so that it wakes with hitScale already set.
    canvas->Object()->SetActive(false);
    auto* image = AddImage<AdvancedImage>();
    image->hitScale = {2, 2};
    auto* diary = image->Object()->Add<Diary>();
    canvas->Object()->SetActive(true);
    loop.Step(0.01f);
    // The image ends at 100. Doubled around its middle, the area that takes touches reaches to
    // 150.
    Tap({130, 20});
    EXPECT_THAT(diary->pages, testing::Contains("click"));
    diary->pages.clear();
    image->SetCatchesInput(false);
    loop.Step(0.01f);
    Tap({130, 20});
    EXPECT_TRUE(diary->pages.empty());
}

TEST_F(EffectsTest, AMirrorReflectsWhatStandsBesideIt) {
    auto* image = AddImage();
    auto* mirror = image->Object()->Add<Mirror>();
    EXPECT_NEAR(*ShownAt(image, {10, 10}), 0.2f, 0.01);
    EXPECT_NEAR(*ShownAt(image, {90, 10}), 0.2f, 0.01);
    mirror->SetMirrorType(Mirror::MirrorType::Quarter);
    // Four reflections of one quad, each made of two triangles with their own vertices.
    EXPECT_EQ(Draw(image).size(), 4 * 6u);

    image->SetKind(ImageKind::Sliced);
    mirror->SetMirrorType(Mirror::MirrorType::Horizontal);
    // Only the middle is squeezed into the half: place 5 is still halfway through a border of 10,
    // so 5 / 40.
    EXPECT_NEAR(*ShownAt(image, {5, 20}), 0.125f, 0.01) << "the border keeps its width";
    image->SetKind(ImageKind::Filled);
    EXPECT_EQ(Draw(image).size(), 6u) << "and filled images stay as they are";
}

TEST_F(EffectsTest, CopiesLieBehindThePicture) {
    auto* image = AddImage();
    auto* stack = image->Object()->Add<StackedPictures>();
    stack->hierarchy = 2;
    stack->ahpla = 200;
    // A copy, not a reference, as the mesh changes further down.
    const auto vertices = Draw(image);
    ASSERT_EQ(vertices.size(), 3 * 6u);
    EXPECT_EQ(vertices[0].position, Vector3(30, 30, 0));
    // Each layer loses 200 of its alpha: the nearer copy keeps 255 - 200 = 55, the farther one
    // would fall below 0 and stops there. The farthest comes first in the mesh, the picture itself
    // last.
    EXPECT_EQ(vertices[0].color.a, 0);
    EXPECT_EQ(vertices[6].color.a, 55);
    EXPECT_EQ(vertices[12].position, Vector3(0, 0, 0));

    // Otherwise the outline would also copy the quads of the stack.
    stack->SetEnabled(false);
    auto* outline = image->Object()->Add<OutlineShadow>();
    EXPECT_EQ(Draw(image).size(), 9 * 6u) << "3 and 5 copies on two circles";
    outline->SetEffect(Effect::Outline);
    // Four copies and the picture.
    EXPECT_EQ(Draw(image).size(), 5 * 6u);
    EXPECT_EQ(Draw(image)[0].position, Vector3(1, -1, 0));
    // Distances are limited to 600 either way, and the sign is kept.
    outline->SetoutlineEffectDistance({800, -700});
    EXPECT_EQ(outline->outlineEffectDistance(), Vector2(600, -600));
}

TEST_F(EffectsTest, LightSweepsOverThePictureFromTimeToTime) {
    auto* image = AddImage();
    auto* light = image->Object()->Add<ScanningLight>();
    // The first step only gets the sweep going; the next second is half of its two.
    loop.Step(0.01f);
    loop.Step(1);
    EXPECT_NEAR(image->Mesh().vertices[0].position.x, 40, 2) << "in the middle after half of its time";
    EXPECT_GT(image->Mesh().vertices[0].color.a, 240);
    loop.Step(1.5f);
    // Taken in the pause after the sweep, about 2.5 seconds after the start.
    const int version = image->Mesh().version;
    loop.Step(1);
    EXPECT_EQ(image->Mesh().vertices[0].color.a, 0);
    EXPECT_EQ(image->Mesh().version, version) << "nothing is rebuilt meanwhile";
    loop.Step(1.6f);
    // Half a second into the next sweep, a quarter of the way, the range is halfway between its
    // start at -1 and the middle at 0.
    loop.Step(0.5f);
    EXPECT_NEAR(light->Range(), -0.5f, 0.1);
}

TEST_F(EffectsTest, ParticlesArePartOfThePage) {
    // As AutoPlay and the id are set before the object wakes, nothing plays by itself.
    canvas->Object()->SetActive(false);
    SceneObject* object = Rectangle::Create("Sparks", canvas->Object())->Object();
    auto* system = object->Add<ParticleSystem>();
    system->isLocal = true;
    system->rate = 0;
    system->bursts = {{0, 100}};
    system->loops = false;
    system->startLifetime = 1;
    system->minSize = system->maxSize = 20;
    auto* particles = object->Add<UIParticleSystem>();
    particles->AutoPlay = false;
    particles->SetId("Victory");
    canvas->Object()->SetActive(true);
    EXPECT_TRUE(Draw(particles).empty());

    UIParticleSystem::PlayByID("Defeat");
    EXPECT_TRUE(Draw(particles).empty());
    UIParticleSystem::PlayByID("Victory");
    // The burst asks for 100 particles, but only 15 are drawn.
    EXPECT_EQ(Draw(particles).size(), 15 * 4u);
    const Vector3 side = Draw(particles)[0].position - particles->Mesh().vertices[1].position;
    EXPECT_NEAR(side.Length(), 20, 0.1);
    particles->Stop();
    EXPECT_FALSE(Draw(particles).empty()) << "those in the air live on";
    // These 1.2 seconds outlast the lifetime of 1.
    for (int i = 0; i < 12; ++i) loop.Step(0.1f);
    EXPECT_TRUE(Draw(particles).empty());
}
