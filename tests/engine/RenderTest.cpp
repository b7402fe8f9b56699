/*
 * Checks the drawing side of the engine through its state and not through a window: projections,
 * visibility, draw order, materials, simplified meshes, particles and the reading of pictures and
 * models. The fixture replaces the source of shaders, so a material can be made from a name alone.
 * Some answers, such as whether a renderer is visible, must be right at once. Others appear after
 * a Step, among them visibility messages, the shore map and finished work of the worker threads,
 * so the place of each Step in a test matters.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/core/Error.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/render/Pictures.h"
#include "engine/render/PlateRenderer.h"
#include "engine/render/RenderAssets.h"
#include "engine/render/Screen.h"
#include "engine/render/ShoreMap.h"
#include "engine/render/TrailRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/SceneObject.h"
#include "engine/threads/Underway.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct RenderTest : testing::Test {
    RenderTest() {
        // The engine member is built before this body runs. Only "smoke" blends, and other names
        // get an empty source, which is enough for a material.
        Shader::SetSource([](std::string_view name) { return Text(name == "smoke" ? "@blend alpha" : ""); });
    }

    static Camera* AddCamera(const Vector3& place) {
        auto* camera = SceneObject::Create("camera")->Add<Camera>();
        camera->Object()->SetPosition(place);
        return camera;
    }

    static MeshRenderer* AddBox(const Vector3& place) {
        auto* renderer = SceneObject::Create("box")->Add<MeshRenderer>();
        // A single triangle, but its corners span -1 to 1 on all three axes, so its bounds are
        // those of a cube with edges of 2. Visibility needs no more.
        renderer->mesh = Make<Mesh>(
            std::vector<MeshVertex>{
                {{-1, -1, -1}, {}, {}, {}}, {{1, 1, 1}, {}, {}, {}}, {{1, -1, 1}, {}, {}, {}}},
            std::vector<uint32_t>{0, 1, 2});
        renderer->Object()->SetPosition(place);
        return renderer;
    }

    Engine engine;
};

void ExpectNear(const Vector3& actual, const Vector3& expected, float tolerance = 0.01f) {
    EXPECT_LT((actual - expected).Length(), tolerance) << actual.x << ", " << actual.y << ", " << actual.z;
}

// It outlives a test, as it does not belong to the fixture, so a test that reads it must clear it
// first.
std::vector<std::string> told;

struct Witness : Component {
    void OnBecameVisible() override { told.push_back("seen"); }
    void OnBecameInvisible() override { told.push_back("gone"); }
};

}  // namespace

TEST_F(RenderTest, CamerasTurnTheWorldIntoPixelsAndBack) {
    Camera* camera = AddCamera({10, 0, 0});
    // The camera now looks along x, and its right side is towards -z.
    camera->Object()->SetAngles({0, 90, 0});
    camera->fieldOfView = 90;
    const Vector3 ahead(30, 0, 0), aboveRight(30, 10, -10), behind(0, 0, 0);
    ExpectNear(camera->WorldToScreen(ahead), {960, 540, 20});
    // At a depth of 20 and an angle of 90 degrees, half the picture is 20 units high. The point is
    // 10 up and 10 to the right, half of that, so it lies 270 of 540 pixels from the centre both
    // ways. The third value is the depth in units.
    ExpectNear(camera->WorldToScreen(aboveRight), {960 + 270, 540 + 270, 20});
    EXPECT_FLOAT_EQ(camera->WorldToScreen(behind).z, -10);
    // Both places have a depth of 0, where a plain perspective division would give infinity or no
    // number.
    for (const Vector3& beside : {camera->Object()->Position(), camera->Object()->PointToWorld({5, 0, 0})}) {
        const Vector3 place = camera->WorldToScreen(beside);
        EXPECT_TRUE(std::isfinite(place.x + place.y));
        EXPECT_NEAR(place.z, 0, 0.0001f);
    }
    ExpectNear(camera->ScreenToWorld(camera->WorldToScreen(aboveRight)), aboveRight);

    Screen::SetSize(1000, 1000);
    // Half the height is now 500 pixels, so the same half way is 250 from the centre.
    ExpectNear(camera->WorldToScreen(aboveRight), {750, 750, 20});
    camera->isOrthographic = true;
    // Chosen to match what the perspective showed at a depth of 20, so the pixel stays the same.
    camera->halfHeight = 20;
    ExpectNear(camera->WorldToScreen(aboveRight), {750, 750, 20});
    // 0.75 is half way from the centre to the edge, so 10 of 20 units up and to the right. The
    // depth of 5 is added to the camera's x of 10.
    ExpectNear(camera->ViewportToWorld({0.75f, 0.75f, 5}), {15, 10, -10});
}

TEST_F(RenderTest, AnObliqueProjectionCutsAtItsPlane) {
    Camera* camera = AddCamera({0, 10, 0});
    const Matrix4 view = camera->ViewMatrix();
    const Vector3 point = view.Point({0, 0, 0}), up = view.Direction(Vector3::Up);
    // The plane is the ground at y = 0, given in view space as its normal and minus the distance
    // along it. Both must go through the view matrix first, because the projection works on view
    // coordinates.
    const Matrix4 cut = camera->ProjectionMatrix().Oblique({up, -Vector3::Dot(point, up)}) * view;
    // The near limit is at -1: a point just below the ground falls outside and one just above
    // stays inside.
    EXPECT_LT(cut.ProjectPoint({0, -1, 40}).z, -1);
    EXPECT_GT(cut.ProjectPoint({0, 1, 40}).z, -1);
    const Vector3 above(3, 5, 40);
    const Vector3 plain = (camera->ProjectionMatrix() * view).ProjectPoint(above),
                  oblique = cut.ProjectPoint(above);
    // Only the depth may differ, or the picture would shift.
    EXPECT_NEAR(plain.x, oblique.x, 0.0001f);
    EXPECT_NEAR(plain.y, oblique.y, 0.0001f);
}

TEST_F(RenderTest, TheMainCameraIsTheFirstEnabledOneSoMarked) {
    Camera *late = AddCamera({}), *early = AddCamera({}), *other = AddCamera({});
    late->isMain = early->isMain = true;
    late->SetDrawOrder(5);
    other->SetDrawOrder(-1);
    // The order follows the numbers and not the creation. The first camera here is not marked as
    // main, so the next one is chosen.
    EXPECT_THAT(Camera::All(), ElementsAre(other, early, late));
    EXPECT_EQ(Camera::Main(), early);
    early->SetEnabled(false);
    EXPECT_EQ(Camera::Main(), late);
}

TEST_F(RenderTest, VisibilityIsKnownAtOnceAndToldOncePerChangeAlsoToDisabledComponents) {
    // Messages of an earlier test may still be in the list.
    told.clear();
    Camera* camera = AddCamera({0, 0, -10});
    MeshRenderer* box = AddBox({});
    box->Object()->Add<Witness>()->SetEnabled(false);
    // The renderer answers before any frame, while the message waits for the next step. The second
    // step below must not repeat it.
    EXPECT_TRUE(box->IsVisible());
    EXPECT_THAT(told, IsEmpty());

    engine.Step(0.1f);
    engine.Step(0.1f);
    EXPECT_THAT(std::exchange(told, {}), ElementsAre("seen"));

    // Each way hides the box with true and must fully undo this with false, as the next way starts
    // from a visible box. The box is 10 from the camera, so a cull distance of 5 hides it, and 0
    // sets no limit.
    const std::pair<const char*, std::function<void(bool)>> ways[] = {
        {"behind the camera", [&](bool hide) { box->Object()->SetPosition({0, 0, hide ? -20.0f : 0}); }},
        {"beyond the cull distance",
         [&](bool hide) { camera->cullDistances = std::vector<float>(32, hide ? 5.0f : 0); }},
        {"not in the layer mask", [&](bool hide) { camera->layerMask = hide ? ~1 : 1; }},
        {"no camera", [&](bool hide) { camera->SetEnabled(!hide); }},
        {"renderer off", [&](bool hide) { box->SetEnabled(!hide); }},
        {"object off", [&](bool hide) { box->Object()->SetActive(!hide); }},
    };
    for (const auto& [what, apply] : ways) {
        SCOPED_TRACE(what);
        apply(true);
        EXPECT_FALSE(box->IsVisible());
        engine.Step(0.1f);
        // This includes the last way, where the witness's own object is switched off and is still
        // told.
        EXPECT_THAT(std::exchange(told, {}), ElementsAre("gone"));
        apply(false);
        engine.Step(0.1f);
        EXPECT_THAT(std::exchange(told, {}), ElementsAre("seen"));
    }
    // Off, on and off again between two frames count as one change, since the step compares with
    // what was last told.
    for (const bool isOn : {false, true, false}) box->SetEnabled(isOn);
    engine.Step(0.1f);
    EXPECT_THAT(told, ElementsAre("gone"));
}

TEST_F(RenderTest, ARenderersOwnMaterialIsNeverShared) {
    auto paint = Make<Material>("lit");
    paint->SetColor("_Color", Color(1, 0, 0));
    MeshRenderer *red = AddBox({}), *blue = AddBox({});
    red->SetSharedMaterial(paint);
    blue->SetSharedMaterial(paint);
    // The first call separates blue from the shared paint, so red keeps its colour. Later calls
    // return the same material, or earlier changes would be lost.
    blue->OwnMaterial().SetColor("_Color", Color(0, 0, 1));
    EXPECT_EQ(&blue->OwnMaterial(), &blue->OwnMaterial());
    EXPECT_EQ(red->SharedMaterial()->Color("_Color"), Color(1, 0, 0));

    auto* copy = Instantiate(blue->Object())->Get<MeshRenderer>();
    EXPECT_EQ(copy->SharedMaterial()->Color("_Color"), Color(0, 0, 1));
    // The copy took the blue colour along, but a later change to the original must not reach it.
    blue->OwnMaterial().SetColor("_Color", Color(0, 1, 0));
    EXPECT_EQ(copy->SharedMaterial()->Color("_Color"), Color(0, 0, 1));
}

TEST_F(RenderTest, WhatBlendsIsDrawnLastAndFromFarToNear) {
    const auto solid = Make<Material>("solid"), smoke = Make<Material>("smoke");
    DrawList list;
    // The fourth argument is the layer, used here to recognise entries, and the last is the
    // distance. The solid one lies between the two that blend and must still come first. The smoke
    // at 30 comes before that at 10, so the nearer one is laid over it.
    list.AddQuads(*smoke, nullptr, 1, 1, 10);
    list.AddQuads(*solid, nullptr, 1, 2, 20);
    list.AddQuads(*smoke, nullptr, 1, 3, 30);
    list.Sort();
    EXPECT_EQ(list[0].layer, 2);
    EXPECT_EQ(list[1].layer, 3);
    EXPECT_EQ(list[2].layer, 1);
}

TEST_F(RenderTest, FarAwayAMeshIsDrawnCoarser) {
    constexpr uint32_t Side = 200;
    std::vector<MeshVertex> vertices;
    std::vector<uint32_t> indices;
    for (uint32_t y = 0; y <= Side; ++y)
        for (uint32_t x = 0; x <= Side; ++x) {
            // The middle has a ridge.
            const float height = std::abs(static_cast<float>(x) - Side / 2) / 2;
            vertices.push_back({{static_cast<float>(x), static_cast<float>(y), height}, {0, 0, -1}, {}, {}});
            const uint32_t corner = y * (Side + 1) + x;
            // The last row and column only lend their corners, so there are 200 x 200 triangles
            // and 120000 indices. The order of the corners makes them face -z, like the normals.
            if (x < Side && y < Side) indices.insert(indices.end(), {corner, corner + Side + 1, corner + 1});
        }
    const auto half = static_cast<uint32_t>(indices.size() / 2);
    // The half is 60000, a multiple of 3, so no triangle is split between the parts.
    const auto mesh = Make<Mesh>(vertices, indices, std::vector<MeshPart>{{0, half}, {half, half}});
    mesh->Simplify();
    EXPECT_TRUE(Preparations::AreDone()) << "programs that never draw need no copies";
    // This first question asks for the coarser copies, but the answer stays the full mesh until a
    // frame takes them in.
    EXPECT_EQ(&mesh->Within(2), mesh.Get()) << "whether a worker is quick would be seen in pictures";
    // First the workers finish, then the step makes their result available. Neither is enough
    // alone.
    Underway::Wait(10);
    engine.Step(0.1f);

    // An allowed error of 0.05 is too small for a coarser copy, so the mesh itself is returned.
    EXPECT_EQ(&mesh->Within(0.05f), mesh.Get());
    const Mesh& small = mesh->Within(2);
    // Fewer than 1000 of the 40000 triangles may be left, and the next lines check that both parts
    // kept a share.
    EXPECT_LT(small.Indices().size(), 3000u);
    ASSERT_EQ(small.Parts().size(), 2u);
    EXPECT_GT(small.Parts()[1].count, 100u);
    ExpectNear(small.Box().center, mesh->Box().center, 10);
    ExpectNear(small.Box().extents, mesh->Box().extents, 20);
    EXPECT_NEAR(small.Box().extents.x, mesh->Box().extents.x, 0.1f) << "it leaves a gap beside the next one";
    EXPECT_NEAR(small.Box().Min().z, 0, 2) << "the ridge became blunt";
    // The triangles must still look in the same direction.
    const auto corner = [&](size_t i) { return small.Vertices()[small.Indices()[i]].position; };
    EXPECT_LT(Vector3::Cross(corner(1) - corner(0), corner(2) - corner(0)).z, 0);
}

TEST_F(RenderTest, TheSeaKnowsItsShores) {
    SceneObject* sea = SceneObject::Create("sea");
    sea->Add<PlateRenderer>()->SetSharedMaterial(Make<Material>("sea"));
    sea->Get<PlateRenderer>()->SetSize({100, 50});
    MeshRenderer* land = AddBox({});
    const auto corner = [](float x, float y, float z) { return MeshVertex{{x, y, z}, {}, {}, {}}; };
    // The land falls from y = 1 at x = 0 to -1 at x = 10, so it meets the water at x = 5.
    land->mesh = Make<Mesh>(std::vector{corner(0, 1, 0), corner(0, 1, 10), corner(10, -1, 10)},
                            std::vector<uint32_t>{0, 1, 2});
    auto* shore = sea->Add<ShoreMap>();
    shore->land = {land};
    shore->reach = 5;
    engine.Step(0.1f);
    // The second material belongs to the second part of the water, the one with the shore.
    const Material& material = *sea->Get<PlateRenderer>()->SharedMaterial(1);
    const Vector4 area = material.Vector("_ShoreArea");
    // The first two values of the area are its lowest x and z, the others turn a distance into a
    // share from 0 to 1. The width serves for both directions, as the map is square.
    const auto at = [&](float x, float z) {
        const Texture& map = *material.Picture("_ShoreTex");
        const auto pixel = [&](float place) {
            return static_cast<size_t>(place * static_cast<float>(map.Width()));
        };
        return map.Pixels()[pixel((z - area.y) * area.w) * map.Width() + pixel((x - area.x) * area.z)].r;
    };
    EXPECT_EQ(at(1, 8), 255);        // on land
    // The value falls evenly from 255 at the shore to 0 at the reach: 255 x (1 - 2 / 5) = 153.
    EXPECT_NEAR(at(-2, 8), 153, 8);  // two of five units away from land
    EXPECT_NEAR(at(7, 9), 153, 8);   // above land that is under water
    // The nearest dry land is at (5, 5), about 7 away and so beyond the reach of 5.
    EXPECT_EQ(at(10, 0), 0);
    // Only the part of the sea around the land looks for a shore.
    const Mesh& water = *sea->Get<PlateRenderer>()->mesh;
    ASSERT_EQ(water.Parts().size(), 2u);
    ExpectNear(water.Box().extents, {50, 0, 25});
    // Starts from a real corner, because bounds that begin at the origin would always include it.
    Bounds around{water.Vertices()[water.Indices()[water.Parts()[1].first]].position, {}};
    for (uint32_t i = 0; i < water.Parts()[1].count; ++i)
        around.Include(water.Vertices()[water.Indices()[water.Parts()[1].first + i]].position);
    // The land covers 0 to 10 in x and z, and the reach of 5 is added on all sides.
    ExpectNear(around.Min(), {-5, 0, -5});
    ExpectNear(around.Max(), {15, 0, 15});
}

TEST_F(RenderTest, ParticlesAreEmittedAtTheirRateAndDieInTime) {
    auto* system = SceneObject::Create("smoke")->Add<ParticleSystem>();
    system->rate = 10;
    system->startLifetime = 0.5f;
    system->worldVelocity = {0, 2, 0};
    for (int i = 0; i < 20; ++i) engine.Step(0.05f);
    // At 10 a second with lives of half a second, about 5 are alive at once.
    EXPECT_NEAR(static_cast<double>(system->Particles().size()), 5, 1);
    for (const Particle& particle : system->Particles())
        EXPECT_NEAR(particle.position.y, 2 * (particle.lifetime - particle.remaining), 0.001f);

    system->Stop();
    // Stopping ends the steady flow but leaves living particles, and more can still be added by
    // hand. So there are more than 3, and 0.6 seconds later all have outlived their 0.5.
    system->Emit(3);
    EXPECT_GT(system->Particles().size(), 3u);
    engine.Step(0.6f);
    EXPECT_THAT(system->Particles(), IsEmpty());
    system->Play();
    // Runs the system for a second without a step of the engine.
    system->Simulate(1);
    EXPECT_FALSE(system->Particles().empty());
    system->Clear();
    EXPECT_THAT(system->Particles(), IsEmpty());
}

TEST_F(RenderTest, EveryRoundHasItsBursts) {
    auto* system = SceneObject::Create("sparks")->Add<ParticleSystem>();
    system->rate = 0;
    system->duration = 1;
    system->startLifetime = 100;
    system->bursts = {{0, 1}, {0.95f, 10}};
    // The 3.3 seconds hold the starts at 0, 1, 2 and 3 and the late bursts at 0.95, 1.95 and 2.95,
    // so 4 x 1 + 3 x 10 = 34. A step often passes the late burst shortly before the round ends,
    // and neither may be lost. Nothing dies, because the lives last 100.
    for (int i = 0; i < 30; ++i) engine.Step(0.11f);
    EXPECT_EQ(system->Particles().size(), 34u);
}

TEST_F(RenderTest, AnExplosionThatNeverPlayedIsVisible) {
    AddCamera({0, 0, -10});
    SceneObject* object = SceneObject::Create("explosion");
    auto* system = object->Add<ParticleSystem>();
    system->loops = false;
    system->rate = 0;
    system->duration = 0.2f;
    system->bursts = {{0, 7}};
    auto* renderer = object->Add<ParticleRenderer>();
    // No step has run yet. If the renderer counted as hidden until it had particles, an effect
    // that waits to be seen would never begin.
    EXPECT_TRUE(renderer->IsVisible());
    engine.Step(0.1f);
    EXPECT_EQ(system->Particles().size(), 7u);
    engine.Step(0.1f);
    // The 0.2 seconds are over and the system does not loop. Its particles must still live on
    // after that.
    EXPECT_FALSE(system->IsPlaying());
    engine.Step(0.1f);
    EXPECT_EQ(system->Particles().size(), 7u);
}

TEST_F(RenderTest, ATrailFollowsItsObjectAndFades) {
    auto* trail = SceneObject::Create("tip")->Add<TrailRenderer>();
    trail->lifetime = 0.5f;
    for (int i = 0; i < 30; ++i) {
        // Two units every tenth of a second, so a life of half a second leaves a trail about 10
        // long. The tolerance allows for one move more or less.
        trail->Object()->Move({2, 0, 0});
        engine.Step(0.1f);
    }
    EXPECT_EQ(trail->points.front(), trail->Object()->Position());
    EXPECT_NEAR(trail->points.front().x - trail->points.back().x, 10, 2.1f);
    // The object rests for a second, twice the lifetime, so the old points must go.
    for (int i = 0; i < 10; ++i) engine.Step(0.1f);
    EXPECT_LE(trail->points.size(), 2u);
}

TEST_F(RenderTest, PicturesSurviveTheirFiles) {
    Texture picture(3, 2);
    // The alpha values differ and one is 0 beside a full green, so a loss of alpha, or of colour
    // where nothing is seen, would show.
    picture.ChangePixels() = {{255, 0, 0, 255}, {0, 255, 0, 0}, {0, 0, 255, 9}, {1, 2, 3, 4}, {},
                              {90, 80, 70, 60}};
    const auto png = EncodePng(picture);
    const Ref<Texture> same = DecodePicture(png);
    ASSERT_TRUE(same);
    EXPECT_EQ(same->Width(), 3);
    EXPECT_EQ(same->Pixels(), picture.Pixels());
    // A picture that breaks off gives null and not a partly filled texture.
    EXPECT_FALSE(DecodePicture(std::span(png).first(png.size() / 2)));

    Texture halves(16, 16);
    for (size_t i = 0; i < 256; ++i)
        halves.ChangePixels()[i] = i < 128 ? Color32(200, 0, 0) : Color32(0, 0, 200);
    const auto jpeg = EncodeJpeg(halves, 95);
    const Ref<Texture> alike = DecodePicture(jpeg);
    ASSERT_TRUE(alike);
    EXPECT_NEAR(alike->Pixels()[0].r, 200, 8);
    EXPECT_NEAR(alike->Pixels()[255].b, 200, 8);
    EXPECT_FALSE(DecodePicture(std::span(jpeg).first(20)));
    EXPECT_FALSE(DecodePicture({}));
}

TEST_F(RenderTest, ReadingBackWithoutAWindowGivesBlackOfTheRightSize) {
    const auto target = Make<RenderTarget>(40, 30, PixelFormat::Rgb565);
    EXPECT_EQ(target->Read()->Width(), 40);
    const Ref<Texture> screen = RenderTarget::ReadScreen();
    EXPECT_EQ(screen->Height(), 1080);
    // Opaque black: the alpha is 255 although nothing was drawn.
    EXPECT_EQ(screen->Pixels().back(), (Color32{0, 0, 0, 255}));
}

TEST_F(RenderTest, ShadersSayHowTheyAreDrawn) {
    const Shader glow("glow",
                      "@blend additive\n@depth read\n@copies 6\n@keywords FOG_ON WET\n@default _Shine 0.5 0 "
                      "0 0\nvoid main() {}");
    EXPECT_EQ(glow.Blending(), Blend::Additive);
    EXPECT_TRUE(glow.ReadsDepth());
    EXPECT_FALSE(glow.WritesDepth());
    EXPECT_THAT(glow.Keywords(), ElementsAre(ShaderValue("FOG_ON"), ShaderValue("WET")));
    EXPECT_EQ(glow.Defaults().front().amount.x, 0.5f);
    EXPECT_EQ(glow.Copies(), 6);
    // Each setting leaves an empty line, so the code keeps its line numbers in messages about
    // errors.
    EXPECT_EQ(glow.Code(), "\n\n\n\n\nvoid main() {}\n");
    // A misspelt setting is an error and is not passed over.
    EXPECT_THROW(Shader("glow", "@blnd alpha"), Error);
}

namespace {

/// A binary glTF file with a triangle below a moved and turned node.
std::string TriangleModel(const std::string& indexCount) {
    const float corners[] = {0, 0, 0, 1, 0, 0, 0, 2, 0};
    // The fourth index only fills the 6 bytes up to 8. With 36 bytes of corners before it, this
    // gives the offsets and lengths in the text below.
    const uint16_t indices[] = {0, 1, 2, 0};
    std::string numbers(reinterpret_cast<const char*>(corners), sizeof(corners));
    numbers.append(reinterpret_cast<const char*>(indices), sizeof(indices));
    // The number of indices is put in as text at the end, so a test can claim more than the data
    // holds.
    std::string json = R"({"scene": 0, "scenes": [{"nodes": [0]}], "nodes": [
        {"name": "Body", "mesh": 0, "translation": [1, 2, 3], "rotation": [0, 0.70710678, 0, 0.70710678],
         "children": [1]}, {"name": "EL"}],
        "meshes": [{"primitives": [{"attributes": {"POSITION": 0}, "indices": 1, "material": 0}]}],
        "materials": [{"pbrMetallicRoughness": {"baseColorFactor": [1, 0, 0, 1]},
                       "extensions": {"KHR_materials_unlit": {}}}],
        "bufferViews": [{"buffer": 0, "byteLength": 36}, {"buffer": 0, "byteOffset": 36, "byteLength": 8}],
        "accessors": [{"bufferView": 0, "componentType": 5126, "count": 3, "type": "VEC3"},
                      {"bufferView": 1, "componentType": 5123, "type": "SCALAR", "count": )" +
                       indexCount + "}]}";
    // Chunks of this format must have a length that is a multiple of 4, and blanks do no harm in
    // JSON: 401 bytes become 404.
    json.resize((json.size() + 3) / 4 * 4, ' ');
    const auto word = [](uint32_t value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
    const auto chunk = [&](const char* kind, const std::string& bytes) {
        // The kind is taken as exactly 4 bytes, which keeps the zero at the end of "BIN\0".
        return word(static_cast<uint32_t>(bytes.size())) + std::string(kind, 4) + bytes;
    };
    return "glTF" + word(2) + word(0) + chunk("JSON", json) + chunk("BIN\0", numbers);
}

}  // namespace

TEST_F(RenderTest, ModelsAndMaterialsComeFromBundles) {
    AddRenderReaders();
    Texture white(1, 1, {Color32()});
    const auto png = EncodePng(white);
    // The damaged one claims 300 indices where the buffer has room for 4.
    const std::string model = TriangleModel("3"), damaged = TriangleModel("300");
    // Replaces bytes by as many others, so the lengths of the chunks and the offsets stay right
    // and only the intended damage is tested.
    const auto changed = [&](size_t place, std::string_view part) {
        return std::string(model).replace(place, part.size(), part);
    };
    // There is one material, so number 9 leads nowhere.
    const std::string unpainted = changed(model.find("\"material\": 0"), "\"material\": 9");
    // The last 44 bytes are the 36 of the corners and the 8 of the indices, so this hits the first
    // x. Four bytes of ff are a float that is not a number.
    const std::string shapeless = changed(model.size() - 44, "\xff\xff\xff\xff");
    const std::string bytes = BundleFormat::Write(
        {{"jet", "glb", model},
         {"wreck", "glb", damaged},
         {"unpainted", "glb", unpainted},
         {"shapeless", "glb", shapeless},
         {"waves", "png", {reinterpret_cast<const char*>(png.data()), png.size()}},
         {"sea", "material",
          "sea\n    _Deep = #ff0000\n    _Height = 0.5\n    _Waves = waves repeat\n    _Odd = missing\n"}});
    const Ref<Bundle> bundle = Bundle::Load("test", bytes);

    const Ref<Material> sea = bundle->Get<Material>("sea");
    // The material loads although its last entry names a picture that the bundle does not have.
    ASSERT_TRUE(sea);
    EXPECT_EQ(sea->Color("_Deep"), Color(1, 0, 0));
    EXPECT_EQ(sea->Float("_Height"), 0.5f);
    EXPECT_TRUE(sea->Picture("_Waves")->repeats);

    // Each damaged model gives null on its own and leaves the rest of the bundle usable.
    for (const char* bad : {"wreck", "unpainted", "shapeless"})
        EXPECT_FALSE(bundle->Get<Template>(bad)) << bad;
    const SceneObject* body = Instantiate(bundle->Get<Template>("jet")->root);
    EXPECT_TRUE(body->Find("EL"));
    ExpectNear(body->Position(), {-1, 2, 3});
    // In the file, a right-handed quarter turn about y brings x to -z. The file's x is our -x.
    const Mesh& mesh = *body->Get<MeshRenderer>()->mesh;
    ExpectNear(body->PointToWorld(mesh.Vertices()[1].position), {-1, 2, 2});
    // Turning x round would make the triangle face the other way, so two corners change places.
    EXPECT_THAT(mesh.Indices(), ElementsAre(0, 2, 1));
    const Material& paint = *body->Get<MeshRenderer>()->SharedMaterial();
    EXPECT_EQ(paint.Color(), Color(1, 0, 0));
    EXPECT_EQ(paint.ShaderName(), "unlit");
    bundle->Unload();
}
