/*
 * Flies no plane, but sends rays through each terrain to see whether the places named in the
 * design tables suit what appears there. The fixture opens the terrain given as the test's
 * parameter, and Read, Part and As turn a table's text into typed values. IsFree then answers for
 * places in the air, and a single ray downwards for places on the ground. Since the parameter is
 * also a part of the tables' keys, each run picks out the rows of its own terrain.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/assets/TemplateText.h"
#include "engine/core/Log.h"
#include "engine/physics/Physics.h"
#include "engine/reflect/TextConversion.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/common/LayerMgr.h"

using namespace engine;

namespace {

using Named = std::vector<std::pair<std::string, TemplateValue>>;

/// The terrains as players fly through them, and the tables that say what appears where.
struct TerrainTest : testing::TestWithParam<const char*> {
    TerrainTest() {
        // Must come before the terrain opens, or errors while loading would be missed.
        Log::AddListener(hear);
        Startup::Open(GetParam());
        // Keeps the bytes of the tables as they are, because Read parses the text itself.
        Bundle::AddReader<TextAsset>("asset", [](const AssetSource& source) {
            const auto made = Make<TextAsset>();
            made->text = source.bytes;
            return made;
        });
        SceneObject* eye = SceneObject::Create("Eye");
        // The camera must outlive a change of scene, in case the terrain is loaded after it was
        // made.
        eye->KeepAcrossScenes();
        eye->Add<Camera>()->isMain = true;
        for (int i = 0; i < 3; ++i) engine.Step(0.05f);
    }
    ~TerrainTest() override { Log::RemoveListener(hear); }

    /// A map or list of a design table, by the setting's name.
    static Named Read(const char* table, const char* setting) {
        const auto text = Assets::Find<TextAsset>(table)->text;
        for (const auto& each : ReadTemplateText(table, text).front().settings) {
            if (each.name != setting) continue;
            Named found;
            // A map has a name for each value. A list has no names, so its entries get an empty
            // one.
            for (size_t i = 0; i < each.value.values.size(); ++i)
                found.emplace_back(each.value.names.empty() ? "" : each.value.names[i], each.value.values[i]);
            return found;
        }
        throw Error(std::string(table) + " has no " + setting);
    }
    template <class T>
    static T As(const TemplateValue& value) {
        T result{};
        // A text that can't be converted marks the test as failed, and the result stays usable for
        // the checks that follow.
        EXPECT_TRUE(FromText(TypeOf<T>(), &result, value.text)) << value.text;
        return result;
    }
    template <class T>
    static T Part(const TemplateValue& record, std::string_view name) {
        for (size_t i = 0; i < record.names.size(); ++i)
            if (record.names[i] == name) return As<T>(record.values[i]);
        throw Error("a record has no " + std::string(name));
    }

    /// Whether nothing is nearer than the distance, by rays to all sides.
    static bool IsFree(const Vector3& place, float distance) {
        // Nine heights with twelve turns each make 108 rays. The steps of 0.25 are exact in a
        // float, so straight up is reached as well. The root keeps each direction at length 1: for
        // up = 0.5 the level part is 0.866.
        for (float up = -1; up <= 1; up += 0.25f)
            for (float turn = 0; turn < 360; turn += 30) {
                const Vector3 way = Quaternion::Euler({0, turn, 0}) * Vector3(0, up, std::sqrt(1 - up * up));
                if (Physics::Ray(place, way, distance)) return false;
            }
        return true;
    }

    std::vector<std::string> errors;
    Log::Listener hear = [this](const std::string& text, const std::string&, LogType type) {
        if (type != LogType::Log) errors.push_back(text);
    };
    Engine engine;
};

}  // namespace

TEST_P(TerrainTest, PlanesAppearInFreeAir) {
    constexpr float PlaneRoom = 100;
    float spread = 0;
    // Takes the widest maxR of all kinds, as the points don't say which kind appears there. With a
    // maxR of 300, each point would need 400 of free air.
    for (const auto& [name, kind] : Read("BirthPointData", "AI"))
        spread = std::max(spread, Part<float>(kind, "maxR"));
    for (const auto& [name, point] : Read("BirthPointData", "Points"))
        EXPECT_TRUE(IsFree(As<Vector3>(point), spread + PlaneRoom)) << point.text;

    int areas = 0;
    for (const auto& [key, area] : Read("BirthPointData", "Player")) {
        // The underscore belongs to the comparison, so that a longer name with the same ending
        // doesn't match.
        if (!key.ends_with(std::string("_") + GetParam())) continue;
        ++areas;
        const auto middle = Part<Vector3>(area, "point");
        // Tests the inner and the outer edge of the area, with 24 places on each circle.
        for (const auto radius : {Part<float>(area, "minR"), Part<float>(area, "maxR")})
            for (float turn = 0; turn < 360; turn += 15) {
                const Vector3 place = middle + Quaternion::Euler({0, turn, 0}) * Vector3(0, 0, radius);
                EXPECT_TRUE(IsFree(place, PlaneRoom)) << key << " " << turn;
            }
    }
    // If no key matched, the loop would check nothing and still pass; the count prevents that.
    EXPECT_EQ(areas, 2);
    EXPECT_THAT(errors, testing::IsEmpty());
}

TEST_P(TerrainTest, UnitsStandOnLevelGroundAndBalloonsFloat) {
    const std::string terrain = GetParam();
    int units = 0;
    for (const auto& [key, coord] : Read("EtcUnitCoordData", "CoordData")) {
        if (!key.starts_with(terrain + "_")) continue;
        ++units;
        const auto place = Part<Vector3>(coord, "position");
        // Balloons need free air around them, and the checks of the ground below don't apply to
        // them.
        if (key.find("Balloon") != key.npos) {
            EXPECT_TRUE(IsFree(place, 50)) << key;
            continue;
        }
        // The ray starts 20 above the place and reaches 20 below it, so it also finds ground that
        // is too high or too low, and the distance tells by how much.
        const auto ground = Physics::Ray(place + Vector3::Up * 20, -Vector3::Up, 40);
        // Ends the test here, because the next lines use what the ray has hit.
        ASSERT_TRUE(ground) << key;
        EXPECT_EQ(ground->collider->Object()->Layer(), LayerMgr::Layer_Terrain()) << key;
        EXPECT_NEAR(ground->distance, 20, 0.2f) << key;
        // Allows a slope of about 11 degrees, whose cosine is 0.98.
        EXPECT_GT(ground->normal.y, 0.98f) << key;
    }
    EXPECT_EQ(units, 4 * 13);
}

// Each name is the scene to open, and also the ending or beginning of the keys in the tables.
INSTANTIATE_TEST_SUITE_P(All, TerrainTest, testing::Values("HL", "HG", "HM", "XS", "HY", "DXG"));
