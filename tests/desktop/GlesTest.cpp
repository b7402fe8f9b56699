/*
 * Draws small scenes into an offscreen window of 64 by 64 pixels and checks the colours of single
 * pixels. One Desktop serves the whole suite, while each test gets its own Engine, with a camera
 * that clears to blue. A test sets up objects or a UI layer and calls Draw, which steps one frame
 * and reads the screen back. At then picks a pixel by its place in the picture. What is logged
 * meanwhile is collected in errors, which the shader test examines.
 */
#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>

#include "engine/desktop/Desktop.h"
#include "engine/render/Camera.h"
#include "engine/render/DebugDraw.h"
#include "engine/render/DrawList.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Screen.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/SceneObject.h"
#include "tests/engine/LogNotes.h"

using namespace engine;

/// Leaks are not reported, since graphics drivers never free some of their memory.
extern "C" const char* __asan_default_options() { return "detect_leaks=0"; }

namespace {

constexpr int Size = 64;
// Each channel is 0 or 255, so these colours come back exactly even from a target with 16 bits per
// pixel.
const Color32 Red{255, 0, 0}, Green{0, 255, 0}, Blue{0, 0, 255};

/// Draws real pictures without a display.
struct GlesTest : testing::Test {
    static void SetUpTestSuite() {
        // Must come before the Desktop is made, since SDL chooses its driver then.
        setenv("SDL_VIDEODRIVER", "offscreen", 0);
        desktop = new Desktop("test", Size, Size);
    }
    static void TearDownTestSuite() { delete desktop; }

    GlesTest() {
        Screen::SetSize(Size, Size);
        camera = SceneObject::Create("camera")->Add<Camera>();
        camera->Object()->SetPosition({0, 0, -10});
        camera->clearMode = ClearMode::Color;
        camera->background = Blue;
        camera->isOrthographic = true;
        // With a square picture the camera sees x and y from -1 to 1, so places in the world are
        // the same numbers that At takes.
        camera->halfHeight = 1;
    }

    /// Adds a mesh that fills the right upper quarter of the picture, and looks at the camera.
    static MeshRenderer* AddQuarter(const Color32& color) {
        auto* renderer = SceneObject::Create("quarter")->Add<MeshRenderer>();
        std::vector<MeshVertex> corners;
        for (const Vector3& place : {Vector3(0, 0, 0), Vector3(0, 1, 0), Vector3(1, 1, 0), Vector3(1, 0, 0)})
            corners.push_back({place, {0, 0, -1}, {}, color});
        // Seen from the camera, both triangles run clockwise, which makes this side the front. In
        // another order the quarter would show its back and not be drawn.
        renderer->mesh = Make<Mesh>(std::move(corners), std::vector<uint32_t>{0, 1, 2, 2, 3, 0});
        renderer->SetSharedMaterial(Make<Material>("unlit"));
        return renderer;
    }

    Ref<Texture> Draw() {
        engine.Step(0.1f);
        return RenderTarget::ReadScreen();
    }

    /// The pixel at a place, with coordinates from -1 to 1.
    static Color32 At(const Texture& picture, float x, float y) {
        // Maps -1 to pixel 0 and 0.5 to pixel 48, with row 0 at the bottom. A place of 1 would
        // give 64, which is past the last pixel, so places have to stay below 1.
        const auto pixel = [](float place) { return static_cast<size_t>((place + 1) / 2 * Size); };
        return picture.Pixels()[pixel(y) * Size + pixel(x)];
    }

    static Desktop* desktop;
    Engine engine;
    Camera* camera;
    std::vector<std::string> errors;
    // Stands below errors because members are made in the order of their declaration, and it is
    // given that list.
    const LogNotes hear{errors, LogNotes::Everything};
};
Desktop* GlesTest::desktop;

// Is shown for as long as it lives. Its draws only point to their meshes, so a test declares the
// meshes first and they outlive the layer.
struct TestLayer : UiLayer {
    TestLayer() { Show(*this); }
    ~TestLayer() override { Hide(*this); }
    Camera* UiCamera() const override { return nullptr; }
    // The layer spans -100 to 100 in both directions, so 50 units here are 0.5 for At.
    Vector2 UiSize() const override { return {200, 200}; }
    Matrix4 UiToWorld() const override { return {}; }
    const std::vector<UiDraw>& UiDraws() override { return draws; }

    std::vector<UiDraw> draws;
};

/// A mesh that covers a whole TestLayer.
UiMesh Sheet(const Color32& color) {
    UiMesh mesh;
    mesh.vertices = {{{-100, -100, 0}, color, {}},
                     {{-100, 100, 0}, color, {}},
                     {{100, 100, 0}, color, {}},
                     {{100, -100, 0}, color, {}}};
    mesh.indices = {0, 1, 2, 2, 3, 0};
    return mesh;
}

/// Shows two particles at the same place of the picture, and draws the near one first.
class Particles : public ObjectRenderer {
public:
    Bounds Box() const override { return {{}, Vector3::One}; }
    void Draw(DrawList& list, const View&) override {
        auto corners = list.AddQuads(MaterialOr("sprite"), nullptr, 2, 0, 0);
        const Vector3 places[] = {{0, 0, 0}, {0, 1, 0}, {1, 1, 0}, {1, 0, 0}};
        for (size_t i = 0; i < 4; ++i) {
            corners[i] = {places[i], Red, {}};
            // Lies one unit farther from the camera but comes later in the list. Green wins only
            // if the red quad has left no depth behind that hides it.
            corners[i + 4] = {places[i] + Vector3::Forward, Green, {}};
        }
    }
};

}  // namespace

TEST_F(GlesTest, ShowsFrontsWhereTheyAre) {
    MeshRenderer* quarter = AddQuarter(Red);
    EXPECT_EQ(At(*Draw(), 0.5f, 0.5f), Red);
    EXPECT_EQ(At(*Draw(), -0.5f, 0.5f), Blue);
    EXPECT_EQ(At(*Draw(), 0.5f, -0.5f), Blue);
    // Half a turn about the upright axis moves the quarter to the upper left, with its back to the
    // camera. It stays blue there because backs are not drawn.
    quarter->Object()->SetAngles({0, 180, 0});
    EXPECT_EQ(At(*Draw(), -0.5f, 0.5f), Blue);
}

TEST_F(GlesTest, AMirroredCameraDrawsIntoItsTarget) {
    AddQuarter(Red);
    // Keeps the camera out of the engine's own frames; the test draws with it by hand.
    camera->SetEnabled(false);
    camera->target = Make<RenderTarget>(Size, Size, PixelFormat::Rgb565);
    camera->SetViewMatrix(camera->ViewMatrix() * Matrix4::Scale({1, -1, 1}));
    // Mirroring y moves the quarter to the lower right and also turns its clockwise corners the
    // other way round. Without this its front would be taken for a back and left out.
    camera->invertsWinding = true;
    camera->Draw();
    EXPECT_EQ(At(*camera->target->Read(), 0.5f, -0.5f), Red);
    EXPECT_EQ(At(*camera->target->Read(), 0.5f, 0.5f), Blue);
}

TEST_F(GlesTest, TheUiLiesOverThePictureAndIsClipped) {
    AddQuarter(Red);
    const UiMesh mesh = Sheet(Green);
    TestLayer layer;
    // The clip covers x from 0 to 100 and y from 0 to 50. The place (0.5, 0.25) is (50, 25) and
    // inside, 0.75 is 75 and above it, and x of -0.5 is left of it.
    layer.draws.push_back({.mesh = &mesh, .isClipped = true, .clip = {0, 0, 100, 50}});
    EXPECT_EQ(At(*Draw(), 0.5f, 0.25f), Green);
    EXPECT_EQ(At(*Draw(), 0.5f, 0.75f), Red);
    EXPECT_EQ(At(*Draw(), -0.5f, 0.25f), Blue);
}

TEST_F(GlesTest, SpritesShowTheirPictures) {
    auto* renderer = SceneObject::Create("sprite")->Add<SpriteRenderer>();
    renderer->sprite = Make<Sprite>();
    renderer->sprite->texture = Make<Texture>(1, 1, std::vector{Green});
    renderer->sprite->rect = {0, 0, 1, 1};
    // One pixel at one pixel per unit makes the sprite one unit wide, half the width of the
    // picture.
    renderer->sprite->pixelsPerUnit = 1;
    EXPECT_EQ(At(*Draw(), 0, 0), Green);
}

TEST_F(GlesTest, WhatBlendsHidesNothingInAnyFrame) {
    SceneObject::Create("smoke")->Add<Particles>();
    EXPECT_EQ(At(*Draw(), 0.5f, 0.5f), Green);
    // The second frame starts with the drawing state that the first one left behind, and has to
    // look the same.
    EXPECT_EQ(At(*Draw(), 0.5f, 0.5f), Green);
}

TEST_F(GlesTest, PicturesMayBeNewInTheMiddleOfADrawing) {
    auto* quarter = AddQuarter({255, 255, 255});
    const auto material = Make<Material>("sprite");
    material->SetColor("_TintColor", Color(1, 0, 0));
    material->SetPicture("_MainTex", Make<Texture>(1, 1, std::vector{Color32(255, 255, 255)}));
    material->SetKeyword("FOG_ON", true);
    material->SetFloat("_FogEnd", 1);
    // Without fog.
    material->SetPicture("_DynamicTexture", Make<Texture>(1, 1, std::vector{Color32(0, 0, 0)}));
    quarter->SetSharedMaterial(material);
    EXPECT_EQ(At(*Draw(), 0.5f, 0.5f), Red);

    UiMesh unseen = Sheet(Red);
    // The target is first needed while the layer is being drawn. Making it must not lead later
    // draws away from the screen, or the green sheet would not appear there.
    unseen.texture = Make<RenderTarget>(Size, Size);
    const UiMesh over = Sheet(Green);
    TestLayer layer;
    layer.draws = {{.mesh = &unseen}, {.mesh = &over}};
    EXPECT_EQ(At(*Draw(), 0.5f, 0.5f), Green);
}

TEST_F(GlesTest, ChangedRowsOfAPictureAreTakenOver) {
    UiMesh sheet = Sheet({255, 255, 255});
    // The upper corners get v = 1 and the lower ones keep 0, so the four rows of the picture lie
    // from bottom to top, each 0.5 high.
    sheet.vertices[1].uv = sheet.vertices[2].uv = {0, 1};
    const auto picture = Make<Texture>(1, 4, std::vector(4, Red));
    // Without smoothing, neighbouring rows do not mix and each keeps its exact colour.
    picture->smooth = false;
    sheet.texture = picture;
    TestLayer layer;
    layer.draws = {{.mesh = &sheet}};
    EXPECT_EQ(At(*Draw(), 0, -0.75f), Red);
    // The first Draw has already used the picture, so only changes that are passed on can show.
    // The index counts from the start of the whole picture, not from the changed row. Both changes
    // come before a single Draw, and the second must not displace the first. Row 2 is then seen at
    // 0.25 and row 3 at 0.75.
    picture->ChangeRows(2, 1)[2] = Green;
    picture->ChangeRows(3, 1)[3] = Blue;
    const Ref<Texture> drawn = Draw();
    EXPECT_EQ(At(*drawn, 0, -0.75f), Red);
    EXPECT_EQ(At(*drawn, 0, 0.25f), Green);
    EXPECT_EQ(At(*drawn, 0, 0.75f), Blue);
}

TEST_F(GlesTest, ImagePassesRedrawTheWholePicture) {
    AddQuarter(Red);
    const auto black = Make<Material>("image");
    // Each pass hands the whole picture on. The number is odd, so a pass that turned it upside
    // down would bring the red quarter out at the lower right.
    camera->imagePasses = {black, black, black};
    EXPECT_EQ(At(*Draw(), 0.5f, 0.5f), Red);
    EXPECT_EQ(At(*Draw(), -0.5f, -0.5f), Blue);
}

TEST_F(GlesTest, ASkinnedMeshFollowsItsBones) {
    MeshRenderer* stiff = AddQuarter(Red);
    stiff->SetEnabled(false);
    auto* skinned = SceneObject::Create("skinned")->Add<SkinnedMeshRenderer>();
    skinned->mesh = stiff->mesh;
    // One entry for each of the four corners, left at its defaults; they follow the only bone. It
    // stands at x = -1 and so moves the quarter from the right half to the left. The stiff
    // renderer shares this mesh but is switched off, so it cannot colour the right half.
    skinned->mesh->boneWeights.resize(4);
    skinned->SetSharedMaterial(stiff->SharedMaterial());
    skinned->bones = {SceneObject::Create("bone")};
    skinned->bones[0]->SetPosition({-1, 0, 0});
    EXPECT_EQ(At(*Draw(), -0.5f, 0.5f), Red);
    EXPECT_EQ(At(*Draw(), 0.5f, 0.5f), Blue);
}

TEST_F(GlesTest, HooksTurnObjectsAndDrawOverThePicture) {
    MeshRenderer* quarter = AddQuarter(Red);
    // The turn has to count in the same frame: 90 degrees about z bring the quarter from the upper
    // right to the upper left.
    quarter->BeforeDrawn.Add([&](Camera&) { quarter->Object()->SetAngles({0, 0, 90}); });
    camera->Drawn.Add([] {
        // Places are in pixels here, and 16.5 is the middle of row 16. Row 18 has to stay blue, so
        // the line must not be too thick.
        const Vector3 line[] = {{0, 16.5f, 0}, {Size, 16.5f, 0}};
        DebugDraw::PixelLines(line, nullptr, Green);
    });
    const Ref<Texture> picture = Draw();
    EXPECT_EQ(At(*picture, -0.5f, 0.5f), Red);
    EXPECT_EQ(At(*picture, 0.5f, 0.5f), Blue);
    EXPECT_EQ(picture->Pixels()[16 * Size + 40], Green);
    EXPECT_EQ(picture->Pixels()[18 * Size + 40], Blue);
}

TEST_F(GlesTest, EveryShaderCompilesWithEachOfItsKeywords) {
    // The path is relative, so the tests have to run from the folder that contains assets.
    for (const auto& file : std::filesystem::directory_iterator("assets/resources/shaders")) {
        const std::string name = file.path().stem();
        if (name == "common") continue;
        const Ref<Shader> shader = Shader::Find(name);
        // Round 0 draws without a keyword, and round i with keyword i - 1 alone; combinations are
        // not tried. Drawing makes the shader compile, and complaints gather in errors until the
        // end, so that one run names every shader that fails.
        for (size_t i = 0; i <= shader->Keywords().size(); ++i) {
            const auto material = Make<Material>(name);
            if (i) material->SetKeyword(shader->Keywords()[i - 1], true);
            Renderer::Active().DrawImage(Texture(1, 1), *material, nullptr);
        }
    }
    EXPECT_THAT(errors, testing::IsEmpty());
}
