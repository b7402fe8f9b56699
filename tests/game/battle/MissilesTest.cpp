/*
 * Lets missiles, guns and bombs act on units that stand still, and checks who is locked on, hit,
 * spared or warned. The fixture places the player and helpers add units, land and missiles at
 * exact positions, so distances and lines of sight can be worked out from the numbers. Each test
 * then steps the engine for a while and compares hit points, lock states or shot counters with
 * those before.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>

#include "engine/physics/Collider.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "game/battle/combat/MissilePool.h"
#include "game/battle/combat/MissileTarget.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/hud/MissileRadar.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/pilots/AIControl.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/LayerMgr.h"
#include "game/common/assets/Loader.h"
#include "game/weapons/WeaponPropertyMgr.h"
#include "tests/game/battle/EmptyBattlefield.h"

using namespace engine;

namespace {

/// An empty battlefield with the player in the middle. Planes don't move, only missiles do.
struct MissilesTest : testing::Test {
    MissilesTest() {
        SceneObject* battle = OpenEmptyBattlefield(engine);
        units = battle->Get<BattlefieldUnitsMgr>();
        auto* cameras = battle->Get<CameraManager>();
        cameras->tempCamera->Object()->SetPosition({0, 900, -30});
        cameras->tempCamera->farPlane = 18000;
        Game::CloudContainer().CreatePlayerPlane("C01", "C1", "M1", {0, 900, 0}, {}, 1);
        player = dynamic_cast<PlayerPlaneAction*>(units->PlayerUnitManager->Action.Get());
        // Without its order executor the plane stays where it is put, and tests move it by setting
        // its position.
        player->ExeOrder()->SetEnabled(false);
    }

    // Relies on a new unit being added at the end of the list. If it has a pilot he is switched
    // off, while guns and missile sites still fire by themselves.
    UnitManager* Create(SpecificType kind, const Vector3& position, int grade = 1) {
        UnitPos unit(kind, grade);
        unit.position = position;
        Game::CloudContainer().CreateUnit(unit);
        UnitManager* made = units->GetAllUnits().back();
        if (auto* pilot = made->Object()->Get<AIControl>()) pilot->SetEnabled(false);
        return made;
    }
    /// Adds solid ground as an obstacle.
    SceneObject* CreateLand(const Vector3& position, const Vector3& size) {
        SceneObject* land = SceneObject::Create("Land");
        // The layer is what makes the box count as land. The position is its middle, so half the
        // size lies on each side.
        land->SetLayer(LayerMgr::Layer_Terrain());
        land->SetPosition(position);
        land->Add<BoxCollider>()->SetSize(size);
        return land;
    }
    // Launches directly, without waiting for a lock or a reload, from the shooter's position and
    // aimed at the target, so the two must not be in the same place. The result is whichever
    // missile the search finds, so use it when a single one is in the air.
    MissileTrace* Fire(UnitManager* from, UnitManager* at, float speed = 100) {
        const Vector3 start = from->Object()->Position();
        from->Action->MissileFire_Base(1, from, from->Action->MissileProperty, speed, {}, start,
                                       Quaternion::LookRotation(at->Object()->Position() - start), at);
        return Scenes::Find<MissileTrace>();
    }
    void Wait(float seconds) {
        for (float time = 0; time < seconds; time += 0.04f) engine.Step(0.04f);
    }

    Engine engine;
    BattlefieldUnitsMgr* units = nullptr;
    PlayerPlaneAction* player = nullptr;
};

}  // namespace

TEST_F(MissilesTest, AMissileIsLockedOnAfterAWhileInSightAndHitsItsTarget) {
    Ref<UnitManager> enemy = Create(SpecificType::Planes, {100, 900, 900});
    const MissileTarget& target = *enemy->Keeper->MissileTarget;
    const float lockTime = player->MissileProperty->LockTime;
    Wait(lockTime * 0.8f);
    EXPECT_EQ(target.GetLockState(), LockState::Locking);

    // Stands halfway between the player at {0, 900, 0} and the enemy at {100, 900, 900}, right
    // across the line of sight.
    const Ref<SceneObject> hill = CreateLand({50, 900, 450}, {400, 400, 10});
    Wait(0.1f);
    EXPECT_EQ(target.GetLockState(), LockState::Unlocked) << "land hides it";
    hill->DestroyNow();
    // Had the lock carried on from before, 1.6 lock times would have completed it. Still locking
    // at 0.8 proves that it started from zero, and at 1.2 it is complete.
    Wait(lockTime * 0.8f);
    EXPECT_EQ(target.GetLockState(), LockState::Locking) << "it begins anew";
    Wait(lockTime * 0.4f);
    EXPECT_EQ(target.GetLockState(), LockState::Locked);

    const float armor = enemy->Action->HP;
    player->MissileFire();
    Wait(5);
    EXPECT_LE(enemy->Action->HP, armor - player->MissileProperty->Damage);
    // The missile has gone back to the pool after the hit.
    EXPECT_EQ(MissilePool::ActiveCount(), 0);
}

TEST_F(MissilesTest, OneThatStartsAtItsTopSpeedKeepsItAlsoWhileTheGamePauses) {
    UnitManager* enemy = Create(SpecificType::Planes, {0, 900, 1500});
    const MissileTrace* missile = Fire(enemy, player->UnitManager, 5000);
    // At 5000 a frame of 0.04 s covers 200 units, so the missile is still well short of the player
    // 1500 away.
    Wait(0.08f);
    // Frames now last almost no time at all. The player is moved aside meanwhile so that the
    // missile has to steer, and its position must stay a finite number even when divided by such
    // tiny times.
    Time::SetScale(0.00001f);
    player->Object()->SetPosition({40, 900, 0});
    Wait(0.4f);
    Time::SetScale(1);
    ASSERT_TRUE(std::isfinite(missile->Object()->Position().z));
    EXPECT_TRUE(missile->TargetUnitManager);
    const float armor = player->HP;
    Wait(2);
    EXPECT_LT(player->HP, armor);
}

TEST_F(MissilesTest, OneWhoseShooterIsGoneFliesOnAndPassesHisFriends) {
    Ref<UnitManager> enemy = Create(SpecificType::Planes, {0, 900, 1500});
    // Stands exactly on the line from the shooter to the player, so the missile has to pass
    // through him.
    const UnitManager* friendOfHis = Create(SpecificType::Planes, {0, 900, 700});
    const float armor = player->HP, armorOfFriend = friendOfHis->Action->HP;
    const MissileTrace* missile = Fire(enemy, player->UnitManager);
    Wait(0.2f);
    // Taken off the list first, so that the manager is not left with a unit that has been
    // destroyed.
    units->RemoveUnit(enemy);
    enemy->Object()->DestroyNow();
    Wait(0.1f);
    EXPECT_FALSE(missile->TargetUnitManager) << "nobody guides it";
    // At its first speed of 100 it would come about 680 units far in this time. It needs 1500, so
    // it also has to keep gaining speed without a guide.
    Wait(6.5f);
    EXPECT_LT(player->HP, armor) << "it was well aimed";
    EXPECT_EQ(friendOfHis->Action->HP, armorOfFriend);
}

TEST_F(MissilesTest, ASiteStandsOnLandAndItsMissilesLeaveIt) {
    // The box is 20 high around 290, so its top is at 300, just where the site stands. A missile
    // must get away without hitting this ground.
    CreateLand({0, 290, 900}, {300, 20, 300});
    const UnitManager* site = Create(SpecificType::AAMissile, {0, 300, 900}, 3);
    const float armor = player->HP;
    Wait(28);
    EXPECT_GT(site->Action->LastMissileFireId, 0);
    EXPECT_LT(player->HP, armor);
}

TEST_F(MissilesTest, ASiteKeepsAMissileThatWouldHitATowerBesideIt) {
    // The tower reaches from x = 5 to 45, so it does not cut the straight line to the player at x
    // = 0 but stands close beside it.
    const Ref<SceneObject> tower = CreateLand({25, 400, 800}, {40, 200, 100});
    const UnitManager* site = Create(SpecificType::AAMissile, {0, 300, 900}, 3);
    Wait(17);
    EXPECT_EQ(site->Action->LastMissileFireId, 0);
    tower->DestroyNow();
    // The shot follows almost at once, so the site was ready all along and held its missile
    // because of the tower.
    Wait(0.1f);
    EXPECT_EQ(site->Action->LastMissileFireId, 1);
}

TEST_F(MissilesTest, AGunFiresBurstsAtWhomNoLandHides) {
    const UnitManager* gun = Create(SpecificType::AAGun, {0, 300, 600});
    // The line from the gun to the player crosses the height of 500 at z = 400, well inside the
    // roof. Without it the bursts begin.
    const Ref<SceneObject> roof = CreateLand({0, 500, 300}, {2000, 10, 2000});
    Wait(8);
    EXPECT_EQ(gun->Action->LastCannonFireId, 0);
    roof->DestroyNow();
    const float armor = player->HP;
    Wait(9);
    EXPECT_GT(gun->Action->LastCannonFireId, 4);
    EXPECT_LT(player->HP, armor);
}

TEST_F(MissilesTest, ABalloonBombBurstsWhenAnEnemyTouchesIt) {
    const Ref<UnitManager> balloon = Create(SpecificType::BalloonBomb, {0, 900, 500});
    // Just 10 units away from the first bomb and on the same side, so a touch between them must
    // not set either off.
    const Ref<UnitManager> neighbour = Create(SpecificType::BalloonBomb, {0, 900, 510});
    const float armor = player->HP;
    Wait(0.2f);
    EXPECT_TRUE(balloon->Action->IsAlive()) << "friends may touch";
    player->Object()->SetPosition({0, 900, 480});
    Wait(0.2f);
    // A bomb that has burst may already be destroyed, so the reference is tested before it is
    // used.
    EXPECT_FALSE(balloon && balloon->Action->IsAlive());
    EXPECT_LT(player->HP, armor);
}

TEST_F(MissilesTest, ThePlayerIsWarnedOfThoseThatComeAtHim) {
    SceneObject* canvas = Rectangle::Create("HUD")->Object();
    canvas->Add<Canvas>();
    Instantiate(Loader::UITemplateLoader("MissileAlarm")->root, canvas);
    // Counts arrows whose sprite is active, since unused ones remain in the scene.
    const auto arrows = [] {
        return std::ranges::count_if(Scenes::FindAll<ArrowBehaviour>(), [](const auto* arrow) {
            return arrow->ArrowSprite->Object()->IsActive();
        });
    };
    UnitManager* enemy = Create(SpecificType::Planes, {0, 900, 2500});
    UnitManager* other = Create(SpecificType::Planes, {0, 900, 4000});
    // Two missiles aim at the player and one at somebody else. The radar follows all three, but
    // arrows appear for the two that concern him, and once these are gone no arrow is left.
    Fire(enemy, player->UnitManager);
    Fire(enemy, player->UnitManager);
    Fire(enemy, other);
    Wait(0.4f);
    EXPECT_EQ(MissileRadar::Inst()->Traces().size(), 3u);
    EXPECT_EQ(arrows(), 2);
    EXPECT_GT(MissileRadar::Inst()->MissileWarning->text->Color().a, 0);
    Wait(9);
    EXPECT_EQ(arrows(), 0);
}

TEST_F(MissilesTest, EachMissileHasAModel) {
    // Fired just to obtain a model manager. No frame is run afterwards, so the missile stays in
    // use while its models are exchanged.
    const MissileTrace* missile = Fire(player->UnitManager, Create(SpecificType::Planes, {0, 900, 3000}));
    MissileModelManager& models = *missile->ModelManager;
    const auto isActive = [](const auto& model) { return model->IsActive(); };
    for (const Text& code : WeaponPropertyMgr::Inst()->GetWeaponCodeList(WeaponType::Missile)) {
        // Every missile code in the tables must switch on at least one child, or the missile would
        // fly unseen.
        models.SetMissileModel(code);
        EXPECT_TRUE(std::ranges::any_of(models.Object()->Children(), isActive)) << code << " can't be seen";
    }
}
