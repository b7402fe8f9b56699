// Draws a battle over the sea, to try the renderer: shot ART_FOLDER PICTURE.png [SECONDS] [fast]
//
// The art folder is what the art scripts made. With "fast" it measures: no waiting between frames, plain
// edges, and a page of 300 quads that are rewritten each frame.

#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <fstream>

#include "engine/core/Log.h"
#include "engine/desktop/Desktop.h"
#include "engine/maths/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Environment.h"
#include "engine/render/GltfModel.h"
#include "engine/render/LensFlare.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/render/Pictures.h"
#include "engine/render/PlateRenderer.h"
#include "engine/render/ShoreMap.h"
#include "engine/render/TrailRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

using namespace engine;

namespace {

/// Flies in a circle, leaning into it.
struct Circling : Component {
    Vector3 middle;
    float radius = 100;
    // Radians at time zero; it also shifts the bobbing, so planes with different starts don't rise
    // and sink together.
    float start = 0;
    float speed = 90;

    void Update() override {
        // Dividing by the radius turns path speed into turning speed, so the radius must not be
        // zero: 90 / 100 is 0.9 radians a second, a lap in about 7 seconds.
        const float angle = start + static_cast<float>(Time::Now()) * speed / radius;
        const Vector3 place(std::cos(angle) * radius, 6 * std::sin(angle * 2 + start),
                            std::sin(angle) * radius);
        // A negative speed makes the angle shrink, so the whole direction is flipped, or the plane
        // would fly tail first.
        const Vector3 ahead =
            Vector3(-std::sin(angle), 0.05f * std::cos(angle * 2), std::cos(angle)) * (speed > 0 ? 1 : -1);
        Object()->SetPosition(middle + place);
        // The roll is the right-hand factor, so it turns the plane about its own nose and keeps
        // the heading.
        Object()->SetRotation(Quaternion::LookRotation(ahead) *
                              Quaternion::Euler(0, 0, speed > 0 ? 32 : -32));
    }
};

/// Looks over the shoulder of a plane.
struct Chase : Component {
    Ref<SceneObject> plane;

    // Circling moves the plane in Update; following in LateUpdate uses the place of the same
    // frame, otherwise the camera would lag behind.
    void LateUpdate() override {
        const Vector3 ahead = plane->Forward();
        Object()->SetPosition(plane->Position() - ahead * 27 + Vector3(0, 7, 0));
        Object()->LookAt(plane->Position() + ahead * 30 + Vector3(0, 3, 0));
    }
};

/// The mirror image that the sea shows.
struct Mirror : Component {
    Ref<Camera> seen;
    Ref<Camera> mirror;
    Ref<Material> sea;

    // Reads seen and sea, so AddSea has to set both right after adding the component.
    void Start() override {
        mirror = SceneObject::Create("Mirror")->Add<Camera>();
        // Off, so that it doesn't draw by itself: LateUpdate calls Draw once the matrices are set.
        mirror->SetEnabled(false);
        // Flipping the height reverses each triangle's winding; without this, front faces would be
        // taken for back faces.
        mirror->invertsWinding = true;
        mirror->target = Make<RenderTarget>(512, 288, PixelFormat::Rgb565);
        mirror->farPlane = seen->farPlane;
        // Only bit 0 is set, so the sea on layer 4 stays out of its own mirror image.
        mirror->layerMask = 1;
        sea->SetPicture("_ReflectionTex", mirror->target);
        sea->SetKeyword("REFLECTION_ON", true);
    }

    void LateUpdate() override {
        const Matrix4 turned = Matrix4::Scale({1, -1, 1});
        // The flip stands on the right and acts on world positions first: a thing at height 10
        // lands where height -10 would be seen. That fits water at height 0 only.
        mirror->SetViewMatrix(seen->ViewMatrix() * turned);
        const Matrix4 view = mirror->ViewMatrix();
        const Vector3 point = view.Point({0, 0.07f, 0}), normal = view.Direction(Vector3::Up).Normalized();
        // The plane is written as normal and offset, zero for points on it. It replaces the near
        // plane and cuts off what lies under the water, which would otherwise show up in the
        // reflection.
        mirror->SetProjectionMatrix(seen->ProjectionMatrix().Oblique({normal, -Vector3::Dot(point, normal)}));
        mirror->Draw();
    }
};

/// The same 300 quads of a page, rewritten every frame.
struct Page : Component, UiLayer {
    // Made at full size once, as the draws keep pointers into it; growing it would leave them
    // dangling.
    std::vector<UiMesh> meshes = std::vector<UiMesh>(300);
    std::vector<UiDraw> draws;

    void OnEnabled() override { UiLayer::Show(*this); }
    void OnDisabled() override { UiLayer::Hide(*this); }
    Camera* UiCamera() const override { return nullptr; }
    Vector2 UiSize() const override { return {1920, 1080}; }
    Matrix4 UiToWorld() const override { return {}; }
    const std::vector<UiDraw>& UiDraws() override {
        draws.clear();
        for (size_t i = 0; i < meshes.size(); ++i) {
            UiMesh& mesh = meshes[i];
            // Sixty quads to a row, five rows. Quad 61 is the second of the second row: x = -900 +
            // 30 = -870, y = -520 + 22 = -498.
            const float x = -900 + static_cast<float>(i % 60) * 30,
                        y = -520 + static_cast<float>(i / 60) * 22;
            const Color32 color = Color(0.1f, 0.3f, 0.5f, 0.55f).To32();
            mesh.vertices = {{{x, y, 0}, color, {}},
                             {{x, y + 18, 0}, color, {}},
                             {{x + 26, y + 18, 0}, color, {}},
                             {{x + 26, y, 0}, color, {}}};
            mesh.indices = {0, 1, 2, 2, 3, 0};
            draws.push_back({&mesh, {}});
        }
        return draws;
    }
};

std::string art;

std::string ReadFile(const std::string& path) {
    // A file that can't be opened gives an empty string, with no message from here.
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

SceneObject* AddModel(const std::string& name) {
    // The file is read on each call: the 20 planes of AddPlanes cost 20 reads for 8 kinds.
    return Instantiate(ReadGltfModel(name, ReadFile(art + "/models/" + name + ".glb")));
}

Ref<Texture> ReadEffect(const std::string& name) {
    const std::string bytes = ReadFile(art + "/effects/" + name + ".png");
    return DecodePicture({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
}

Ref<Material> MakeMaterial(const char* shader, Texture* picture = nullptr) {
    auto material = Make<Material>(shader);
    if (picture) material->SetPicture("_MainTex", picture);
    return material;
}

ParticleSystem* AddParticles(SceneObject* object, Material* material) {
    object->Add<ParticleRenderer>()->SetSharedMaterial(material);
    return object->Add<ParticleSystem>();
}

void AddSunAndAir(Material* glow) {
    SceneObject* sun = SceneObject::Create("Sun");
    sun->SetAngles({15, 163, 0});
    sun->Add<Light>()->color = Color(1.0f, 0.93f, 0.80f);
    SceneObject* flare = SceneObject::Create("Flare", sun);
    // A light shines along its own z axis, so far back on that axis is where the sun seems to
    // stand.
    flare->SetLocalPosition({0, 0, -1e6f});
    auto* spots = flare->Add<LensFlare>();
    spots->SetSharedMaterial(glow);
    spots->spots = {{0, 0.4f, Color(1, 0.9f, 0.7f, 0.5f)},
                    {0.55f, 0.06f, Color(0.5f, 0.8f, 1, 0.25f)},
                    {1.25f, 0.13f, Color(1, 0.7f, 0.4f, 0.14f)},
                    {1.6f, 0.05f, Color(0.6f, 1, 0.7f, 0.2f)}};
    auto* air = SceneObject::Create("Air")->Add<Environment>();
    air->sky = MakeMaterial("sky");
    air->hasFog = true;
    air->fogColor = Color(0.74f, 0.86f, 0.95f);
    air->fogStart = 300;
    // Fog is full at 9000, short of the camera's far plane at 12000, so things fade before they
    // are cut off.
    air->fogEnd = 9000;
}

Camera* AddCamera() {
    SceneObject* object = SceneObject::Create("Camera");
    // Holds only until Chase, added by AddHero, moves the camera in its LateUpdate.
    object->SetPosition({0, 34, -150});
    object->SetAngles({3, 0, 0});
    auto* camera = object->Add<Camera>();
    camera->isMain = true;
    camera->farPlane = 12000;
    camera->fieldOfView = 50;
    return camera;
}

void AddSea(Camera* camera, MeshRenderer* island) {
    SceneObject* object = SceneObject::Create("Sea");
    object->SetLayer(4);
    auto* renderer = object->Add<PlateRenderer>();
    renderer->SetSize({40000, 40000});
    auto sea = MakeMaterial("sea");
    const Ref<Texture> waves = ReadEffect("waves");
    waves->repeats = true;
    sea->SetPicture("_NormalTex", waves);
    renderer->SetSharedMaterial(sea);
    object->Add<ShoreMap>()->land = {island};
    auto* mirror = object->Add<Mirror>();
    mirror->seen = camera;
    mirror->sea = sea;
}

MeshRenderer* AddLand() {
    AddModel("carrier")->SetPosition({-260, 0, 700});
    SceneObject* island = AddModel("island");
    island->SetPosition({420, 0, 1500});
    return island->GetInChildren<MeshRenderer>();
}

void AddClouds(Material* material) {
    // The fixed seed gives the same clouds on each run, so pictures can be compared.
    Random random(11);
    for (int i = 0; i < 14; ++i) {
        SceneObject* object = SceneObject::Create("Cloud");
        object->SetPosition(
            {random.Range(-3800.0f, 3800.0f), random.Range(380.0f, 900.0f), random.Range(2200.0f, 6000.0f)});
        object->SetLocalScale({1, 0.3f, 0.5f});
        auto* cloud = AddParticles(object, material);
        cloud->isLocal = true;
        cloud->rate = 0;
        // One burst at time zero, no loop and a very long lifetime: the puffs appear at once and
        // stay.
        cloud->bursts = {{0, 9}};
        cloud->loops = false;
        cloud->startLifetime = 100000;
        cloud->radius = random.Range(250.0f, 520.0f);
        cloud->minSize = 260;
        cloud->maxSize = 520;
        cloud->turnsRandomly = false;
        cloud->startColor = Color(1, 1, 1, 0.9f);
    }
}

void AddTrail(SceneObject* plane, float x) {
    SceneObject* tip = SceneObject::Create("Tip", plane);
    tip->SetLocalPosition({x, 0.1f, -4});
    auto* trail = tip->Add<TrailRenderer>();
    trail->lifetime = 1.1f;
    trail->minDistance = 4;
    trail->headWidth = 0.25f;
    trail->tailWidth = 1.1f;
    trail->headColor = Color(1, 1, 1, 0.75f);
    trail->tailColor = Color(1, 1, 1, 0);
}

void AddFlame(SceneObject* plane, Material* glow) {
    SceneObject* nozzle = SceneObject::Create("Flame", plane);
    nozzle->SetLocalPosition({0, 0, -8});
    auto* flame = AddParticles(nozzle, glow);
    flame->isLocal = true;
    // 60 a second for 0.16 seconds is about 10 puffs at a time, reaching 26 * 0.16, about 4 units,
    // back. Being local, they keep up with the plane.
    flame->rate = 60;
    flame->startLifetime = 0.16f;
    flame->localVelocity = {0, 0, -26};
    flame->minSize = 1.3f;
    flame->maxSize = 1.9f;
    flame->growth = 0.25f;
    flame->colors = {Color(0.7f, 0.85f, 1, 0.9f), Color(1, 0.6f, 0.25f, 0.6f), Color(1, 0.25f, 0.1f, 0)};
}

void AddSmoke(SceneObject* plane, Material* smoke, const Color& color) {
    auto* trail = AddParticles(SceneObject::Create("Smoke", plane), smoke);
    trail->Object()->SetLocalPosition({0, 0, -9});
    trail->rate = 34;
    trail->startLifetime = 2.6f;
    trail->minSize = 3;
    trail->maxSize = 4.4f;
    trail->growth = 3.2f;
    trail->spin = 40;
    trail->randomVelocity = {3, 3, 3};
    trail->colors = {color.WithAlpha(0.85f), color.WithAlpha(0.5f), color.WithAlpha(0)};
}

void AddPlanes(Material* smoke, Material* glow) {
    const std::string kinds[] = {"petrel", "titan", "lance", "manta", "kite", "bumble", "scythe", "swallow"};
    // All draws below share this generator, so adding, dropping or moving one changes the courses
    // of the later planes.
    Random random(2);
    for (int i = 0; i < 20; ++i) {
        SceneObject* plane = AddModel("planes/" + kinds[i % 8]);
        auto* way = plane->Add<Circling>();
        // Each plane circles 4.5 higher and 22 farther off than the last: number 0 at height 16
        // and z 40, number 19 at 101.5 and 458.
        way->middle = {random.Range(-120.0f, 120.0f), 16 + static_cast<float>(i) * 4.5f,
                       40 + static_cast<float>(i) * 22};
        way->radius = random.Range(70.0f, 190.0f);
        way->start = random.Range(0.0f, 6.0f);
        way->speed = i % 2 ? 80 : -80;
        if (i % 3 != 2) AddFlame(plane, glow);
        if (i % 4 == 0) AddTrail(plane, 5.8f), AddTrail(plane, -5.8f);
        // Numbers 1, 5, 9, 13 and 17 smoke; of these 1, 9 and 17 smoke dark, 5 and 13 white.
        if (i % 4 == 1) AddSmoke(plane, smoke, i % 8 == 1 ? Color(0.25f, 0.25f, 0.28f) : Color(1, 1, 1));
    }
}

void AddHero(Camera* camera, Material* glow) {
    SceneObject* plane = AddModel("planes/swallow");
    auto* way = plane->Add<Circling>();
    // The wide circle leads the plane almost straight into the battle. At time 0 it is near x 9, z
    // -170; after 2 seconds the angle is 3.3 - 120 / 700 = 3.13, which puts it near x 0, z -51,
    // heading along +z.
    way->middle = {700, 42, -60};
    way->radius = 700;
    way->start = 3.3f;
    way->speed = -60;
    AddFlame(plane, glow);
    AddTrail(plane, 6), AddTrail(plane, -6);
    camera->Object()->Add<Chase>()->plane = plane;
}

void AddExplosion(const Vector3& place, Material* smoke, Material* glow) {
    SceneObject* object = SceneObject::Create("Explosion");
    object->SetPosition(place);
    auto* fire = AddParticles(object, glow);
    // No steady stream, just a burst. The 1.5 seconds shared by fire, ash and sparks outlast the
    // slowest of them, the ash, which is gone at 0.05 + 1.4 = 1.45.
    fire->rate = 0;
    fire->bursts = {{0, 26}};
    fire->duration = 1.5f;
    fire->startLifetime = 0.7f;
    fire->burstSpeed = 26;
    fire->drag = 2;
    fire->minSize = 7;
    fire->maxSize = 15;
    fire->growth = 1.6f;
    fire->colors = {Color(1, 0.95f, 0.7f, 1), Color(1, 0.62f, 0.16f, 0.9f), Color(0.9f, 0.2f, 0.05f, 0)};

    SceneObject* ash = SceneObject::Create("Ash", object);
    auto* cloud = AddParticles(ash, smoke);
    cloud->rate = 0;
    cloud->bursts = {{0.05f, 24}};
    cloud->duration = 1.5f;
    cloud->startLifetime = 1.4f;
    cloud->burstSpeed = 20;
    cloud->drag = 1.6f;
    cloud->minSize = 8;
    cloud->maxSize = 13;
    cloud->growth = 2;
    cloud->spin = 50;
    cloud->colors = {Color(0.5f, 0.36f, 0.28f, 0), Color(0.3f, 0.27f, 0.27f, 0.85f),
                     Color(0.4f, 0.4f, 0.42f, 0)};

    SceneObject* sparks = SceneObject::Create("Sparks", object);
    sparks->Add<ParticleRenderer>()->SetSharedMaterial(glow);
    sparks->Get<ParticleRenderer>()->stretch = 0.09f;
    auto* spark = sparks->Add<ParticleSystem>();
    spark->rate = 0;
    spark->bursts = {{0, 40}};
    spark->duration = 1.5f;
    spark->startLifetime = 0.9f;
    spark->burstSpeed = 85;
    spark->gravity = 40;
    spark->drag = 0.6f;
    spark->minSize = 0.5f;
    spark->maxSize = 0.9f;
    spark->colors = {Color(1, 0.9f, 0.6f, 1), Color(1, 0.5f, 0.1f, 0)};

    auto* lamp = SceneObject::Create("Lamp", object)->Add<Light>();
    lamp->kind = LightKind::Point;
    lamp->color = Color(1, 0.6f, 0.25f);
    lamp->intensity = 1.6f;
    lamp->range = 90;
}

}  // namespace

// Counts the processor time of the calling thread only, so sleeping and waiting add nothing, and
// both readings must come from the same thread. 2 seconds and 500000000 nanoseconds give 2500.
double ProcessorMilliseconds() {
    timespec used;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &used);
    return static_cast<double>(used.tv_sec) * 1000 + static_cast<double>(used.tv_nsec) / 1e6;
}

int main(int count, char** arguments) {
    if (count < 3) {
        std::puts("shot ART_FOLDER PICTURE.png [SECONDS] [fast]");
        return 2;
    }
    art = arguments[1];
    // Just the number of arguments counts: a fourth one switches this on whatever it says, and
    // SECONDS has to stand before it.
    const bool isFast = count > 4;
    Log::AddListener([](const std::string& text, const std::string&, LogType) { std::puts(text.c_str()); });
    Desktop desktop("Shot", 1280, 720, !isFast);
    Engine engine;

    const Ref<Material> smoke = MakeMaterial("sprite", ReadEffect("smoke"));
    const Ref<Material> glow = MakeMaterial("glow", ReadEffect("glow"));
    AddSunAndAir(glow);
    Camera* camera = AddCamera();
    // AddLand runs first, as its result is an argument, so the island exists when the shore map
    // gets it.
    AddSea(camera, AddLand());
    AddClouds(MakeMaterial("cloud", ReadEffect("cloud1")));
    AddPlanes(smoke, glow);
    AddHero(camera, glow);
    AddExplosion({-38, 44, 60}, smoke, glow);
    if (isFast) SceneObject::Create("Page")->Add<Page>();

    desktop.SetShot(arguments[2], count > 3 ? static_cast<float>(std::atof(arguments[3])) : 2);
    if (isFast) desktop.SetFrameRate(1000);
    // Read after the scene is built, so that loading doesn't count as work of the frames.
    const double before = ProcessorMilliseconds();
    desktop.Run(engine);
    std::printf("%.1f ms a frame, the main thread worked for %.1f\n",
                Time::SinceStart() * 1000 / Time::Frame(),
                (ProcessorMilliseconds() - before) / Time::Frame());
}
