/*
 * Opens one terrain at a time as a scene and measures it with physics rays against the tables of
 * birth points and ground units. The fixture loads the scene and steps the engine, then two checks
 * run in turn: one looks for free air where planes appear, the other for level ground beneath the
 * units that stand. Both build their table keys from the same test parameter that names the scene.
 * Errors logged along the way fail the test at its end.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/battle/ground/EtcUnitCoordMgr.h"
#include "game/battle/units/BirthPointData.h"
#include "game/common/DataAsset.h"
#include "game/common/LayerMgr.h"
#include "tests/engine/LogNotes.h"

using namespace engine;

namespace {

/// Tests the terrains as players fly through them, and the tables that place units there.
struct TerrainTest : testing::TestWithParam<const char*> {
    TerrainTest() {
        Startup::Open(GetParam());
        SceneObject* eye = SceneObject::Create("Eye");
        eye->KeepAcrossScenes();
        eye->Add<Camera>()->isMain = true;
        for (int i = 0; i < 3; ++i) engine.Step(0.05f);
    }

    // Turn 0 points along +z and the height stays that of the middle, so a sweep of turns draws a
    // level circle.
    static Vector3 Around(const Vector3& middle, float turn, float distance) {
        return middle + Quaternion::Euler({0, turn, 0}) * Vector3(0, 0, distance);
    }
    /// Whether there is nothing within this distance, found with rays in all directions.
    static bool IsFree(const Vector3& place, float distance) {
        for (float up = -1; up <= 1; up += 0.25f)
            for (float turn = 0; turn < 360; turn += 30) {
                // The direction has length 1: at up = 0.5 the level part is sqrt(0.75), about
                // 0.87. At up = -1 and 1 it is 0, so these rays go straight down and up.
                const Vector3 way = Around({0, up, 0}, turn, std::sqrt(1 - up * up));
                if (Physics::Ray(place, way, distance)) return false;
            }
        return true;
    }

    static void ExpectFreeAirWherePlanesAppear() {
        constexpr float PlaneRoom = 100;
        const auto& births = *FindDataAsset<BirthPointData>("BirthPointData");
        int spread = 0;
        // The points are not tied to a kind, so the widest spread counts for each of them.
        for (const auto& [kind, birth] : births.AI) spread = std::max(spread, birth.maxR);
        for (const Vector3& point : births.Points)
            EXPECT_TRUE(IsFree(point, static_cast<float>(spread) + PlaneRoom)) << point.x << " " << point.z;
        for (const char* mode : {"pvp_", "com_"}) {
            const auto found = births.Player.find(mode + Text(GetParam()));
            ASSERT_NE(found, births.Player.end()) << mode;
            const PlayerBirthPoint& area = found->second;
            for (const int radius : {area.minR, area.maxR})
                for (float turn = 0; turn < 360; turn += 15)
                    EXPECT_TRUE(IsFree(Around(area.point, turn, static_cast<float>(radius)), PlaneRoom))
                        << mode << " " << turn;
        }
    }

    /// Expects level ground below the whole base on which a unit stands.
    static void ExpectLevelGround(const Vector3& place, const Text& key) {
        constexpr float Rim = 12;
        for (float turn = 0; turn < 360; turn += 45) {
            // The ray runs from 20 above the place to 20 below it. Level ground is met after 20,
            // and 0.3 more or less still passes.
            const Vector3 above = Around(place, turn, Rim) + Vector3::Up * 20;
            const auto ground = Physics::Ray(above, -Vector3::Up, 40);
            ASSERT_TRUE(ground) << key;
            EXPECT_EQ(ground->collider->Object()->Layer(), LayerMgr::Layer_Terrain()) << key;
            EXPECT_NEAR(ground->distance, 20, 0.3f) << key;
        }
    }

    static void ExpectUnitsOnLevelGround() {
        const auto& coords = FindDataAsset<EtcUnitCoordData>("EtcUnitCoordData")->CoordData;
        for (const char* kind : {"AAGun", "AAMissile", "RadarUnit", "BalloonBomb"}) {
            for (int number = 0; number <= 12; ++number) {
                const Text key = Text(GetParam()) + "_" + kind + "_" + std::to_string(number);
                const auto found = coords.find(key);
                ASSERT_NE(found, coords.end()) << key;
                const Vector3 place = found->second.position;
                // Comparing two char pointers with == would compare addresses, not letters.
                if (kind == std::string_view("BalloonBomb")) {
                    EXPECT_TRUE(IsFree(place, 50)) << key;
                    continue;
                }
                ExpectLevelGround(place, key);
            }
        }
    }

    // Declared before the listener and the engine, so it outlives both and can still take what is
    // logged while the engine shuts down.
    std::vector<std::string> errors;
    const LogNotes hear{errors, LogNotes::Complaints};
    Engine engine;
};

}  // namespace

/// A single test for each terrain, since it takes long to load.
TEST_P(TerrainTest, WhatAppearsFitsTheLand) {
    ExpectFreeAirWherePlanesAppear();
    ExpectUnitsOnLevelGround();
    EXPECT_THAT(errors, testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(All, TerrainTest, testing::Values("HL", "HG", "HM", "XS", "HY", "DXG"));
