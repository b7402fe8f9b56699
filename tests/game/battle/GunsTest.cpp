/*
 * Tests cannons, damage, crashes and pooled effects in an empty battlefield. The fixture adds the
 * explosion manager, the bullet pool and the effect pools to it; units are then created through
 * CloudContainer. A test lets a unit shoot, hurts it by a message or moves it, advances the engine
 * frame by frame, and reads hit points and the counts of active bullets and effects. The length of
 * a frame can be chosen, since several results must not depend on it.
 */
#include <gmock/gmock.h>

#include "engine/physics/Collider.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/battle/combat/BulletPool.h"
#include "game/battle/combat/ExplosionManager.h"
#include "game/battle/combat/PlaneSmokePool.h"
#include "game/battle/combat/PoolManager.h"
#include "game/battle/combat/SpriteAnimationControl.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/pilots/AIControl.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/pilots/states/CannonFireState.h"
#include "game/battle/results/DefeatAdvice.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/common/Extensions.h"
#include "game/common/LanguageManager.h"
#include "game/common/LayerMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/player/UserProfile.h"
#include "game/weapons/CannonRecordMgr.h"
#include "tests/game/battle/EmptyBattlefield.h"

using namespace engine;

namespace {

/// An empty sky with everything that shots and explosions need.
struct GunsTest : testing::Test {
    GunsTest() {
        SceneObject* battle = OpenEmptyBattlefield(engine);
        units = battle->Get<BattlefieldUnitsMgr>();
        battle->Add<ExplosionManager>();
        SceneObject::Create("Bullets")->Add<BulletPool>();
        pools = SceneObject::Create("Effects")->Add<PoolManager>();
        engine.Step(0);
    }

    /// Creates an enemy that does not move by itself.
    AIPlaneAction* CreateEnemy(const Vector3& position) {
        UnitPos unit(SpecificType::Planes, 10);
        unit.position = position;
        Game::CloudContainer().CreateUnit(unit);
        auto* enemy = dynamic_cast<AIPlaneAction*>(units->GetAllUnits().back()->Action.Get());
        enemy->Object()->Get<AIControl>()->SetEnabled(false);
        return enemy;
    }
    PlayerPlaneAction* CreatePlayer(const Text& cannon = "C1") {
        Game::CloudContainer().CreatePlayerPlane("C01", cannon, "M1", {0, 900, 0}, {}, 1);
        return dynamic_cast<PlayerPlaneAction*>(units->PlayerUnitManager->Action.Get());
    }
    // Only whole frames are run, so slightly more time than asked for may pass: 0.5 seconds with
    // frames of 0.2 take three steps, which is 0.6.
    void Wait(float seconds, float frame = 1 / 30.0f) {
        for (float time = 0; time < seconds; time += frame) engine.Step(frame);
    }
    // The shot leaves through CannonFire_Base without a press of the trigger. With isLocal false
    // it stands for a shot from another device, which this one only shows.
    void Shoot(UnitActionBase* shooter, const Vector3& from, const Vector3& to, bool isLocal = true) {
        shooter->CannonFire_Base(shooter->UnitManager, shooter->CannonProperty, from,
                                 Quaternion::LookRotation(to - from), 1, isLocal);
    }
    // The hit is packed into a table and applied by the message bridge, so a test can choose
    // damage and source without firing a bullet.
    static void Hurt(const UnitActionBase* unit, float damage, DamageSource source) {
        const Hit hit{.ActorNr = unit->ActorNr, .DamageSource = source, .Damage = damage};
        Game::CloudContainer().MsgBridge().ApplyDamage(hit.Table());
    }
    static SceneObject* CreateFloor(int layer, float height) {
        SceneObject* floor = SceneObject::Create("Floor");
        floor->SetLayer(layer);
        floor->SetPosition({0, height, 0});
        floor->Add<BoxCollider>()->SetSize({4000, 0.1f, 4000});
        return floor;
    }

    Engine engine;
    BattlefieldUnitsMgr* units = nullptr;
    PoolManager* pools = nullptr;
};

}  // namespace

TEST_F(GunsTest, APlaneSmokesWhileItIsNearlyDown) {
    AIPlaneAction* enemy = CreateEnemy({0, 1500, 0});
    enemy->HP = 100;
    // Only the first pair names its type; the others take theirs from it. The hit points go from
    // 100 to 40, 20 and 10 before the last hit brings the plane down. It smokes at 20 and at 10,
    // and the further hit adds no second smoke.
    for (const auto& [damage, smokes] : {std::pair(60.0f, 0), {20.0f, 1}, {10.0f, 1}, {50.0f, 0}}) {
        Hurt(enemy, damage, DamageSource::Cannon);
        Wait(4);  // the smoke disperses
        EXPECT_EQ(PlaneSmokePool::ActiveCount(), smokes) << enemy->HP;
    }
}

TEST_F(GunsTest, AfterADefeatThePlayerHearsWhatWouldHaveHelped) {
    const DefeatAdvice& advice = *DefeatAdvice::Inst();
    PlayerPlaneAction* player = CreatePlayer();
    // Asks for the advice anew at each call. The damages of 10, 30 and 1e9 grow, so the newest
    // source is each time also the one that has done the most harm.
    const auto first = [&] { return advice.Get().front(); };
    Hurt(player, 10, DamageSource::Cannon);
    EXPECT_EQ(first(), LanguageManager::GetValue("Advice_Ammunition"));
    Hurt(player, 30, DamageSource::Missile);
    EXPECT_EQ(first(), LanguageManager::GetValue("Advice_Missile"));
    Hurt(player, 1e9f, DamageSource::Terrain);
    EXPECT_EQ(first(), LanguageManager::GetValue("Advice_Ground"));

    // An officer wants planes of one category, so the next one on sale would not help.
    const Text flown = PlaneEtcInfoMgr::Inst()->GetPlaneList(PlaneCategory::C).back();
    UserProfile::Inst()->SetLevel(60);
    Photon::RoomClient::Inst()->ChangePlayerProperties({{Photon::PlayerPropertyKey::Plane, flown}});
    const auto advisesIt = [&] {
        const Text upgrade =
            LanguageManager::GetValue("Advice_Upgrade", LocalizeUtils::GetPlaneFullName(flown));
        return advice.Get().back() == upgrade;
    };
    EXPECT_FALSE(advisesIt());
    Photon::GameRoomMgr::Inst()->GameMode = GameMode::ColSato;
    EXPECT_TRUE(advisesIt());
}

TEST_F(GunsTest, AColumnOfWaterFacesWhoeverLooksDownOnIt) {
    SceneObject* eye = CameraManager::Inst()->CurrentCamera()->Object();
    for (const Vector3& place : {Vector3(0, 60, -40), Vector3(50, 90, 10)}) {
        eye->SetPosition(place);
        eye->LookAt({});
        ExplosionManager::MissileToWaterExplosion({});
        Wait(0.2f);
        for (const auto* column : pools->Object()->GetAllInChildren<SpriteAnimationControl>()) {
            const SceneObject* sheet = column->Object();
            // Both vectors have length 1, so the product is the cosine of the angle between them:
            // 0.99 allows the sheet to be about 8 degrees off.
            EXPECT_GT(Vector3::Dot(sheet->Forward(), (place - sheet->Position()).Normalized()), 0.99f);
            EXPECT_GT(sheet->Up().y, 0) << "the water falls upwards";
        }
        Wait(3);
    }
}

TEST_F(GunsTest, NoShotPassesThroughAPlaneWhateverTheFrameRate) {
    PlayerPlaneAction* player = CreatePlayer();
    AIPlaneAction* enemy = CreateEnemy({0, 1500, 0});
    // The distances run from 50 to 441 in steps of 23, so the bullet stands at a different point
    // near the plane when a frame ends. Looking only at where it is in each frame could miss a
    // plane that lies between two of these points.
    for (const float frame : {1 / 20.0f, 1 / 30.0f, 1 / 60.0f})
        for (int distance = 50; distance < 450; distance += 23) {
            enemy->HP = 1000;
            Shoot(player, {0, 1500, -static_cast<float>(distance)}, {0, 1500, 0});
            Wait(0.8f, frame);
            EXPECT_LT(enemy->HP, 1000) << "from " << distance << " with frames of " << frame;
            EXPECT_GE(enemy->HP, 1000 - 2 * player->CannonProperty->Damage) << "hit twice";
        }
    EXPECT_EQ(BulletPool::ActiveCount(), 0);
}

TEST_F(GunsTest, OnlyEnemiesOfThisDevicesShooterAreHurt) {
    PlayerPlaneAction* player = CreatePlayer();
    AIPlaneAction *shooter = CreateEnemy({0, 1500, -300}), *friendOfHis = CreateEnemy({0, 1500, 0});
    const float hp = friendOfHis->HP, shootersHp = shooter->HP;
    Shoot(shooter, {0, 1500, -290}, {0, 1500, 0});
    // Fired from the same place as the shot above, but with isLocal false. It flies on through the
    // plane that stops the other one, which is why one bullet is left after 0.4 seconds.
    Shoot(player, {0, 1500, -290}, {0, 1500, 0}, false);
    Wait(0.1f);
    EXPECT_EQ(BulletPool::ActiveCount(), 2);
    Wait(0.3f);
    EXPECT_EQ(BulletPool::ActiveCount(), 1) << "the friend stops the one, the other is only to be seen";
    Wait(2);
    EXPECT_EQ(BulletPool::ActiveCount(), 0) << "it has flown as far as it can";
    EXPECT_EQ(friendOfHis->HP, hp);
    EXPECT_EQ(shooter->HP, shootersHp);
}

TEST_F(GunsTest, ABulletSplashesWhereItEntersTheSeaAndFliesOn) {
    PlayerPlaneAction* player = CreatePlayer();
    AIPlaneAction* diver = CreateEnemy({0, 1400, 0});
    diver->HP = 1000;
    CreateFloor(LayerMgr::Layer_Water(), 1450);
    Shoot(player, {0, 1600, 0}, {0, 1400, 0});
    Wait(0.5f);
    // The water lies at 1450, between the muzzle at 1600 and the diver at 1400, so the splash and
    // the hit must both come from the one bullet.
    EXPECT_EQ(pools->GetActiveCount(Constant::POOL_CannonToWaterExplosionPool), 1);
    EXPECT_LT(diver->HP, 1000);
    EXPECT_EQ(pools->GetActiveCount(Constant::POOL_CannonExplosionPool), 1);
    Wait(1);
    EXPECT_EQ(pools->GetActiveCount(Constant::POOL_CannonToWaterExplosionPool), 0);
}

TEST_F(GunsTest, CannonsOfPlayersPilotsAndGunsShootAsOftenAtAnyFrameRate) {
    PlayerPlaneAction* player = CreatePlayer();
    player->ExeOrder()->SetEnabled(false);
    player->HP = 1e9f;
    const AIPlaneAction* pilot = CreateEnemy({0, 900, -600});
    UnitPos site(SpecificType::AAGun, 1);
    site.position = {0, 300, 600};
    Game::CloudContainer().CreateUnit(site);
    const UnitActionBase* gun = units->GetAllUnits().back()->Action;
    for (const UnitActionBase* shooter : std::initializer_list<const UnitActionBase*>{player, pilot, gun}) {
        // An interval of 0.09 seconds gives 100 shots in 9 seconds, and the long HotTime keeps
        // heat from ending the fire. The interval fits none of the frame rates below: at 60 it is
        // 5.4 frames, and waiting for the sixth each time would leave only 90 shots. The remainder
        // has to be carried over to the next shot.
        shooter->CannonProperty->SparkInterval = 0.09f;
        shooter->CannonProperty->HotTime = 1000;
    }
    for (int i = 0; i < 100; ++i) engine.Step(1);  // until the cannons can fire that long
    player->CannonPress(true);
    // CreateEnemy has switched the pilot's AIControl off, so the test runs the state itself:
    // AIEnter once, then AIExcute after each frame.
    AIEntity* mind = pilot->Object()->Get<AIControl>()->Entity();
    mind->SettargetTransform(player->Object());
    CannonFireState attack;
    attack.AIEnter(mind);
    const auto fight = [&](int seconds, int framesPerSecond) {
        // Counting frames instead of adding up their lengths avoids rounding, so 9 seconds at 12
        // frames are exactly 108 steps.
        for (int frame = 0; frame < seconds * framesPerSecond; ++frame) {
            engine.Step(1 / static_cast<float>(framesPerSecond));
            attack.AIExcute(mind);
        }
    };
    fight(2, 30);  // he aims first
    const auto shots = [&] {
        return std::array{-player->CannonProperty->Count, pilot->LastCannonFireId, gun->LastCannonFireId};
    };
    for (const int frames : {12, 30, 60, 144}) {
        const auto before = shots();
        fight(9, frames);
        for (size_t who = 0; who < before.size(); ++who)
            EXPECT_NEAR(shots()[who] - before[who], 100, 1) << who << " at " << frames;
    }
}

TEST_F(GunsTest, OthersHearOneEndOfEachBurstWithAllItsShots) {
    // Only five shots of C2 are in store, so a longer burst shows that the free cannon has taken
    // over.
    CannonRecordMgr::Inst()->LoadWeapon(*Json::Parse(R"({"C2": 5})"));
    PlayerPlaneAction* player = CreatePlayer("C2");
    const float longest = player->CannonProperty->HotTime;
    player->CannonPress(true);
    Wait(0.8f * longest);
    player->CannonPress(true);  // with another finger
    // The waits add up to the HotTime and 0.2 seconds, so the burst has ended by itself although
    // the trigger was not let go.
    Wait(0.2f * longest + 0.2f);
    // This is a copy, so it can be compared after the release below, which must not tell the
    // others of a second end.
    const RoomTable told = player->CannonFireParameters;
    EXPECT_FALSE(Extensions::Get<bool>(told, CloudMsgKey::isCannonPressed));
    const int shots = Extensions::Get<int>(told, CloudMsgKey::cannonConsumeCount);
    EXPECT_GT(shots, 5) << "the free cannon went on when the other one was empty";
    EXPECT_LT(shots, 100);
    player->CannonPress(false);
    EXPECT_EQ(Extensions::Get<float>(player->CannonFireParameters, CloudMsgKey::clientTime),
              Extensions::Get<float>(told, CloudMsgKey::clientTime));
}

TEST_F(GunsTest, ThePlayerCrashesIntoWhatHeTouchesOrPassesThrough) {
    const struct {
        const char* what;
        int layer;
        float from;
        float to;
        bool isDeadly;
    } cases[] = {
        {"touches the sea", LayerMgr::Layer_Water(), 520, 500.5f, true},
        {"was on the other side a frame ago", LayerMgr::Layer_Terrain(), 700, 300, true},
        {"low, but above it", LayerMgr::Layer_Terrain(), 530, 520, false},
        {"touches something else", LayerMgr::Layer_FightUnit(), 520, 500.5f, false},
        {"below all seas", LayerMgr::Layer_FightUnit(), 20, -20, true},
    };
    for (const auto& [what, layer, from, to, isDeadly] : cases) {
        SceneObject* floor = CreateFloor(layer, 500);
        const Ref<PlayerPlaneAction> player = CreatePlayer();
        const Ref<SceneObject> plane = player->Object();
        // The plane spends two frames at each height, so that a position from the frame before is
        // known when it moves. A step of 0.001 seconds hardly lets it fly by itself. From 700 to
        // 300 it crosses the floor at 500 without touching it in any frame.
        for (const float height : {from, from, to, to}) {
            if (plane) plane->SetPosition({0, height, 0});
            engine.Step(0.001f);
        }
        EXPECT_EQ(!plane, isDeadly) << what;
        if (plane) plane->DestroyNow();
        floor->DestroyNow();
    }
}

TEST_F(GunsTest, EffectsComeBackAtTheirEndOrThatOfTheBattle) {
    for (const Vector3& place : {Vector3(0, 0, 0), Vector3(0, 100, 0)})
        ExplosionManager::BigExplosion(place, Vector3::Forward);
    ExplosionManager::GroundUnitExplosion({});
    Wait(0.5f);
    EXPECT_EQ(pools->GetActiveCount(Constant::POOL_BigExplosionPool), 2);
    EXPECT_EQ(pools->GetActiveCount(Constant::POOL_PlaneDebris), 6);
    // Leaving the battlefield takes the debris back at once, while the explosion of the ground
    // unit runs on to its own end.
    pools->UnspawnObjectPoolWhenLeaveBattlefield();
    EXPECT_EQ(pools->GetActiveCount(Constant::POOL_PlaneDebris), 0);
    EXPECT_EQ(pools->GetActiveCount(Constant::POOL_GroundUnitExplosionPool), 1);

    // The pool may hand out an effect that was used before. A timer left from that use would be
    // half a second ahead and could take the effect back too early.
    ExplosionManager::BigExplosion({}, Vector3::Forward);
    Wait(4);
    EXPECT_EQ(pools->GetActiveCount(Constant::POOL_BigExplosionPool), 1)
        << "its own time counts, not the last one's";
    Wait(4);
    for (const char* pool : {Constant::POOL_BigExplosionPool, Constant::POOL_PlaneDebris,
                             Constant::POOL_GroundUnitExplosionPool})
        EXPECT_EQ(pools->GetActiveCount(pool), 0) << pool;
}

TEST_F(GunsTest, EffectsGoBackToTheirPoolWhenTheyAreToldTo) {
    constexpr const char* pool = Constant::POOL_BigExplosionPool;
    SceneObject* effect = pools->Spawn(pool, {}, {});
    pools->Unspawn(pool, effect, 0.5f);
    Wait(0.4f);
    EXPECT_EQ(pools->GetActiveCount(pool), 1);
    Wait(0.2f);
    EXPECT_EQ(pools->GetActiveCount(pool), 0);
}

TEST_F(GunsTest, TheNextLoginFindsThePoolsThatThereAre) {
    ExplosionManager::GroundUnitExplosion({});
    // A second manager must not replace the first: Inst still knows the effect that was started
    // before, and after the change of scene the second object is gone while that effect is still
    // active.
    const Ref<SceneObject> second = SceneObject::Create("Effects of the next login");
    second->Add<PoolManager>();
    engine.Step(0);
    EXPECT_EQ(PoolManager::Inst()->GetActiveCount(Constant::POOL_GroundUnitExplosionPool), 1);
    Scenes::Load("Pages");
    engine.Step(0.1f);
    engine.Step(0.1f);
    EXPECT_FALSE(second);
    EXPECT_TRUE(PoolManager::Exist());
    EXPECT_EQ(PoolManager::Inst()->GetActiveCount(Constant::POOL_GroundUnitExplosionPool), 1);
}

#if __has_feature(address_sanitizer)

#include <sanitizer/allocator_interface.h>

TEST_F(GunsTest, EightPlanesThatFireAllocateNothing) {
    std::vector<AIPlaneAction*> shooters;
    for (int i = 0; i < 8; ++i) shooters.push_back(CreateEnemy({100.0f * static_cast<float>(i), 1500, 0}));
    int frame = 0;
    const auto fight = [&](int frames) {
        // The end is fixed once per call while frame runs on over both calls, so the rhythm of
        // firing in every fourth frame is not broken.
        for (const int end = frame + frames; frame < end; ++frame) {
            if (frame % 4 == 0)
                for (AIPlaneAction* shooter : shooters) shooter->CannonFire();
            engine.Step(1 / 30.0f);
        }
    };
    fight(120);  // until everything exists that a fight needs

    // The hook is a plain function pointer, so its lambda cannot capture anything; static and
    // thread_local variables can be used without that. Adding counts adds 1 only in the thread
    // that has set it.
    static size_t allocations = 0;
    thread_local bool counts = false;  // workers may still read pictures
    __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { allocations += counts; },
                                              [](const volatile void*) {});
    counts = true;
    fight(120);
    // Switched off before the check, which might allocate memory itself.
    counts = false;
    EXPECT_EQ(allocations, 0);
}

#endif
