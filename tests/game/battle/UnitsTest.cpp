/*
 * Runs units on an empty battlefield and follows them from birth to destruction. Units and hits go
 * in through the cloud container, the fixture steps the engine by hand, and the results are read
 * from the units, their manager and the noted events. Further tests cover flight, the player's
 * lives, the cannon, damage reductions and how units look from a distance. Those that check the
 * complaints at their end also fail if something was logged on the way.
 */
#include <gmock/gmock.h>

#include "engine/scene/Scenes.h"
#include "game/battle/combat/BulletPool.h"
#include "game/battle/combat/PlaneSmokePool.h"
#include "game/battle/ground/EtcUnitAttrMgr.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/Hit.h"
#include "game/battle/pilots/AIPlaneAttrMgr.h"
#include "game/battle/pilots/INpcAction.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/SeenFromAfar.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/weapons/CannonRecordMgr.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/battle/EmptyBattlefield.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// Notes the events about units.
struct UnitNews : Shared {
    UnitNews() {
        Messenger::AddListener(MessengerName::MSG_PlayerInit, this, &UnitNews::OnPlayerInit);
        Messenger::AddListener(MessengerName::MSG_AIUnitInit, this, &UnitNews::OnAIUnitInit);
        Messenger::AddListener(MessengerName::MSG_AIDestroyByMission, this, &UnitNews::OnAIDestroy);
        Messenger::AddListener(MessengerName::MSG_PlayerDestroy, this, &UnitNews::OnPlayerDestroy);
    }
    void OnPlayerInit(UnitManager* unit) { Note("player", unit); }
    void OnAIUnitInit(UnitManager* unit) { Note("born", unit); }
    void OnAIDestroy(UnitManager* unit) { Note("destroyed", unit); }
    void OnPlayerDestroy() { events.push_back("player destroyed"); }
    void Note(const std::string& event, const UnitManager* unit) {
        events.push_back(event + " " + std::to_string(unit->ActorNr));
    }
    // Hands over the events and leaves the list empty, so an expectation sees just what happened
    // since the last call.
    std::vector<std::string> TakeAll() { return std::exchange(events, {}); }

    std::vector<std::string> events;
};

/// An empty battlefield in a room on this device, with the game's own tables and templates.
struct UnitsTest : testing::Test {
    UnitsTest() {
        SceneObject* battle = OpenEmptyBattlefield(engine);
        units = battle->Get<BattlefieldUnitsMgr>();
        SceneObject::Create("Bullets")->Add<BulletPool>();
        SceneObject::Create("PlaneSmoke")->Add<PlaneSmokePool>();
        // Starts listening once the battlefield stands, so what is sent during the setup is not
        // among the events.
        news = Make<UnitNews>();
    }

    // Returns the newest unit, taken from the end of the manager's list, or null if the list is
    // empty. The pointer doesn't keep the unit alive; a test that needs it after its destruction
    // holds a Ref.
    UnitManager* Create(SpecificType kind, int grade, const Text& code = "C01") {
        UnitPos unit;
        unit.specificType = kind;
        unit.grade = grade;
        unit.unitCode = code;
        unit.position = {0, 500, 100};
        unit.unitFlag = 1;
        Game::CloudContainer().CreateUnit(unit);
        return units->GetAllUnits().empty() ? nullptr : units->GetAllUnits().back().Get();
    }
    PlayerPlaneAction* CreatePlayer(const Text& cannon = "C1", int lifeCount = 1) {
        Game::CloudContainer().CreatePlayerPlane("C01", cannon, "M1", {0, 900, 0}, {0, 90, 0}, lifeCount);
        return dynamic_cast<PlayerPlaneAction*>(units->PlayerUnitManager->Action.Get());
    }
    void Hit(UnitManager* unit, float damage, DamageSource source = DamageSource::Missile) {
        // The :: is needed because this method hides the struct of the same name. The attacker is
        // number 1, the number the player gets in these tests.
        const ::Hit hit{
            .ActorNr = unit->ActorNr, .DamageSource = source, .Damage = damage, .AttackerActorNr = 1};
        Game::CloudContainer().MsgBridge().ApplyDamage(hit.Table());
    }
    void Wait(float seconds) {
        // Small steps let timers and movement run as in play: one second takes about 20 steps.
        for (float time = 0; time < seconds; time += 0.05f) engine.Step(0.05f);
    }

    // Declared before the engine, which is destroyed first and may still log into this list.
    std::vector<std::string> complaints;
    const LogNotes hear{complaints, LogNotes::Complaints};
    Engine engine;
    BattlefieldUnitsMgr* units = nullptr;
    Ref<UnitNews> news;
};

}  // namespace

TEST_F(UnitsTest, EachKindIsBornFromItsTableHurtAndDestroyed) {
    const auto* table = EtcUnitAttrMgr::Inst();
    // The expected health is read from the tables, so the test survives a change of balance.
    // Pilotless units share the row of the planes.
    const struct {
        SpecificType kind;
        float hp;
    } cases[] = {
        {SpecificType::Planes,
         AIPlaneAttrMgr::Inst()->GetAttr(3).GetAttrValueOrDefault(PlaneAttrType::Armor)},
        {SpecificType::BalloonBomb, static_cast<float>(table->GetBalloonBombAttr(3)->armor)},
        {SpecificType::AAGun, static_cast<float>(table->GetAAGunAttr(3)->hp)},
        {SpecificType::AAMissile, static_cast<float>(table->GetAAMissileAttr(3)->hp)},
        {SpecificType::RadarUnit, static_cast<float>(table->GetRadarUnitAttr(3)->hp)},
        {SpecificType::Pilotless,
         AIPlaneAttrMgr::Inst()->GetAttr(3).GetAttrValueOrDefault(PlaneAttrType::Armor)},
    };
    int actorNr = UnitActorNrMgr::MinActorNr;
    for (const auto& [kind, hp] : cases) {
        // Counted up before use, so the first unit is expected at MinActorNr + 1 and the following
        // ones without gaps.
        const std::string number = std::to_string(++actorNr);
        // The Ref keeps the unit readable after the manager has dropped it from its list.
        const Ref<UnitManager> unit = Create(kind, 3);
        ASSERT_TRUE(unit) << number;
        EXPECT_FLOAT_EQ(unit->Action->HP, hp) << number;
        EXPECT_EQ(dynamic_cast<INpcAction*>(unit->Action.Get())->GetGrade(), 3);
        EXPECT_EQ(unit->UnitFlag, 1);
        EXPECT_TRUE(units->IsPlayerEnemyExist());
        EXPECT_THAT(news->TakeAll(), ElementsAre("born " + number));

        // Leaves 1 point of health. The next hit of 2 brings it to -1, and a further one that
        // still counted would bring it to -3.
        Hit(unit, hp - 1);
        EXPECT_TRUE(unit->Action->IsAlive()) << number;
        Hit(unit, 2);
        Hit(unit, 2);
        EXPECT_FLOAT_EQ(unit->Action->HP, -1) << "the dead are not hit again";
        EXPECT_THAT(news->TakeAll(), ElementsAre("destroyed " + number));
        EXPECT_THAT(units->GetAllUnits(), IsEmpty());
        Wait(4);
        // The body is gone after four seconds, while the unit itself still answers for its side.
        EXPECT_FALSE(unit->Keeper->Root) << number;
        EXPECT_EQ(unit->Camp, Camp::Red) << "missiles in flight still ask";
    }
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(UnitsTest, PlanesFlyOnAtTheirSpeed) {
    const UnitManager* enemy = Create(SpecificType::BossPlanes, 101, "BOSS01");
    const PlayerPlaneAction* player = CreatePlayer();
    Wait(1);
    // The enemy starts at z = 100 and flies along z; the player starts at x = 0, turned by 90
    // degrees, and flies along x. After one second each has covered about its speed.
    EXPECT_NEAR(enemy->Keeper->Root->Position().z, 100 + enemy->Action->GetSpeed(), 10);
    EXPECT_NEAR(units->PlayerPosition().x, player->PlaneProperty->NormalSpeed, 10);
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(UnitsTest, ThePlayerIsRememberedAfterHisDeathAndHasAPlaneForEachLifeOfADuel) {
    EXPECT_EQ(units->PlayerCamp(), Camp::Blue);
    const Ref<UnitManager> plane = CreatePlayer()->UnitManager;
    EXPECT_THAT(news->TakeAll(), ElementsAre("player 1"));
    EXPECT_TRUE(plane->IsMyself());
    Hit(plane, 100000);
    Wait(1);
    EXPECT_THAT(news->TakeAll(), ElementsAre("player destroyed"));
    EXPECT_FALSE(units->Player());
    // The player started at 900, so a height above 800 shows that his last position is kept and
    // not reset to zero.
    EXPECT_GT(units->PlayerPosition().y, 800);
    EXPECT_EQ(units->PlayerCamp(), Camp::Blue);

    // In a duel he has two lives here, and the new plane is announced under the same number 1.
    Photon::GameRoomMgr::Inst()->GameMode = GameMode::Map_Duel;
    CreatePlayer("C1", 2);
    EXPECT_THAT(news->TakeAll(), ElementsAre("player 1"));
    EXPECT_TRUE(units->Player());
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(UnitsTest, TheCannonFiresUntilItIsHotAndChangesWhenItIsEmpty) {
    CannonRecordMgr::Inst()->LoadWeapon(*Json::Parse(R"({"C2": 30})"));
    PlayerPlaneAction* player = CreatePlayer("C2");
    // The player gets another cannon later in this test. Holding the first one keeps the reference
    // below valid after that change.
    const Ref<CannonProperty> held = player->CannonProperty;
    const CannonProperty& cannon = *held;
    EXPECT_EQ(cannon.Count, 30);
    player->CannonPress(true);
    Wait(0.5f);
    EXPECT_TRUE(player->IsCannonFiring());
    // One round leaves per SparkInterval, so half a second uses 0.5 / SparkInterval rounds, give
    // or take 2 for the size of the steps.
    EXPECT_NEAR(30 - cannon.Count, 0.5f / cannon.SparkInterval, 2);
    EXPECT_EQ(CannonRecordMgr::Inst()->GetAmountLeftWithConsume("C2"), cannon.Count);
    // Together with the half second before, this is longer than HotTime, so the cannon has
    // overheated and is still cooling.
    Wait(cannon.HotTime);
    EXPECT_FALSE(player->IsCannonFiring());
    EXPECT_EQ(player->LastCannonFireId, 1);
    // The firing number goes up by one when the cannon starts again, though the button was never
    // released.
    Wait(cannon.ColdTime);
    EXPECT_TRUE(player->IsCannonFiring()) << "the button is still pressed";
    EXPECT_EQ(player->LastCannonFireId, 2);
    // This second burst uses up the rest of the 30 rounds, and C1 takes over in the plane while
    // the chosen cannon stays C2.
    Wait(cannon.HotTime);
    EXPECT_EQ(player->CannonProperty->WeaponName, "C1");
    EXPECT_EQ(player->Cannon, "C2") << "what he took along";
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(UnitsTest, ReductionsSpareThePlayerDamageByItsSource) {
    PlayerPlaneAction* player = CreatePlayer();
    PlaneProperty& plane = *player->PlaneProperty;
    plane.CannonDmgReduce = 0.25f;
    plane.MissileDmgReduce = 0.5f;
    plane.HighEnergy_DmgRdc = 0.1f;
    plane.LowArmor_DmgRdc = 0.7f;
    // Reductions are added, not multiplied: 100 * (1 - 0.25 - 0.1) = 65, where multiplying would
    // give 67.5. Terrain has no reduction of its own, so just the 0.1 for high energy applies.
    EXPECT_FLOAT_EQ(player->ModifyDamage(100, DamageSource::Cannon), 65);
    EXPECT_FLOAT_EQ(player->ModifyDamage(100, DamageSource::Missile), 40);
    EXPECT_FLOAT_EQ(player->ModifyDamage(100, DamageSource::Terrain), 90);
    // This call is more than a question: it spends the energy, and the bonus for high energy ends
    // with it.
    ASSERT_TRUE(player->CanDoSpecialMove(plane.MaxEnergy / 2));
    EXPECT_FLOAT_EQ(player->ModifyDamage(100, DamageSource::Terrain), 100) << "the energy is spent";
    // At a fifth of the health the bonus for low armor joins in: 0.5 + 0.7 = 1.2, which would heal
    // by 20 if the result weren't held at 0.
    player->UpdateHp(plane.OriginalHP * 0.2f);
    EXPECT_FLOAT_EQ(player->ModifyDamage(100, DamageSource::Missile), 0) << "never less";
}

TEST_F(UnitsTest, UnitsLookLargerFromAfarWithALineInTheColourOfTheirSide) {
    CreatePlayer();
    for (const SpecificType kind : {SpecificType::Planes, SpecificType::AAGun}) {
        const UnitManager* unit = Create(kind, 1);
        const auto* look = unit->Object()->Need<SeenFromAfar>();
        const Vector3 hitBox = unit->Object()->Need<BoxCollider>()->Size() * unit->Object()->Scale();
        const auto sizeFrom = [&](float distance) {
            const Vector3 place = unit->Object()->Position() - distance * Vector3::Forward;
            CameraManager::BattleCamera()->Object()->SetPosition(place);
            // A step of no time lets the look adapt to the camera without moving the unit, so the
            // distance stays as set.
            engine.Step(0);
            return look->model->LocalScale().z;
        };
        const float near = sizeFrom(50), middle = sizeFrom(300), far = sizeFrom(1000);
        EXPECT_GT(middle, near);
        EXPECT_GT(far, middle);
        // The model grows more slowly than the distance, so it still shrinks on the screen as it
        // goes away.
        EXPECT_LT(far / 1000, middle / 300) << "one still sees what is nearer";
        // Only the look is enlarged. If the box grew too, distant units would become easier to
        // hit.
        EXPECT_EQ(unit->Object()->Get<BoxCollider>()->Size() * unit->Object()->Scale(), hitBox);
        EXPECT_EQ(unit->Object()->Get<OutlineRenderer>()->SharedMaterial(), look->enemyLine);

        // Destroys the unit, after which its model has the same size from 1000 as it had from 50.
        unit->Action->ApplyDamage(0, 1e9f, DamageSource::Unknown);
        EXPECT_EQ(sizeFrom(1000), near) << "a wreck doesn't hide its explosion";
    }
}
