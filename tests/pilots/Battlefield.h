/*
 * Sets up an engine with an offline room, a units manager and pools for bullets, missiles and
 * smoke, so that battles can run without a server. The constructor prepares all that, Add and
 * AddMany put planes in, and Step advances the time for everything. Clear empties the field so
 * that the same scene can serve again.
 */
#pragma once

#include <limits>

#include "engine/Engine.h"
#include "engine/maths/Random.h"
#include "engine/scene/Scenes.h"
#include "game/Startup.h"
#include "game/battle/combat/BulletPool.h"
#include "game/battle/combat/MissilePool.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/OfflineRoom.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"

/// A scene with computer pilots and nothing else.
class Battlefield {
public:
    static constexpr float FrameTime = 1 / 30.0f;

    explicit Battlefield(std::string_view scene) {
        Startup::Open(scene);
        for (int frame = 0; frame < 3; ++frame) Step();
        // The offline room has to be in place before Inst is asked to connect and to create a
        // room.
        Photon::RoomClient::Use(engine::Make<Photon::OfflineRoom>());
        Photon::RoomClient::Inst()->Connect("", 0);
        Photon::RoomClient::Inst()->CreateRoom("pilots", {}, {});
        Photon::GameRoomMgr::Inst()->GameMode = GameMode::Map_Defence;
        _units = engine::SceneObject::Create("Battle")->Add<BattlefieldUnitsMgr>();
        engine::SceneObject::Create("Bullets")->Add<BulletPool>();
        engine::SceneObject::Create("Missiles")->Add<MissilePool>();
        engine::SceneObject::Create("Smoke")->Add<MissileChunkPool>();
    }

    AIPlaneAction* Add(int grade, Camp camp, const engine::Vector3& position, float yaw,
                       SpecificType kind = SpecificType::Planes) {
        UnitPos unit(kind, grade);
        unit.camp = camp;
        unit.position = position;
        unit.angle = {0, yaw, 0};
        Game::CloudContainer().CreateUnit(unit);
        // Takes the last unit in the list to be the one just created. The kind must be one whose
        // action is an AIPlaneAction, because the result is used at once.
        auto* plane = dynamic_cast<AIPlaneAction*>(_units->GetAllUnits().back()->Action.Get());
        // Infinity less any finite damage is still infinity.
        plane->UpdateHp(std::numeric_limits<float>::infinity());  // no plane is ever lost
        return plane;
    }
    /// Adds pilots of all grades and both sides, in a ring high above the middle.
    std::vector<AIPlaneAction*> AddMany(int count) {
        std::vector<AIPlaneAction*> planes;
        for (int i = 0; i < count; ++i) {
            const float yaw = 360 * static_cast<float>(i) / static_cast<float>(count);
            const auto place = engine::Quaternion::Euler(0, yaw, 0) * engine::Vector3(0, 1500, 1500);
            // Grades spread evenly from 1: four planes get 1, 10, 20 and 30. The extra 90 degrees
            // turn each plane along the ring instead of away from its middle.
            planes.push_back(Add(1 + 39 * i / count, i % 2 ? Camp::Red : Camp::Blue, place, yaw + 90));
        }
        return planes;
    }
    void Clear() {
        // Loops over a copy, because RemoveUnit changes the manager's own list.
        for (const auto units = _units->GetAllUnits(); const auto& unit : units) {
            _units->RemoveUnit(unit);
            unit->Object()->DestroyNow();
        }
    }
    void Step(float frameTime = FrameTime) { _engine.Step(frameTime); }
    const BattlefieldUnitsMgr::Units& Units() const { return _units->GetAllUnits(); }

private:
    engine::Engine _engine;
    BattlefieldUnitsMgr* _units = nullptr;
};
