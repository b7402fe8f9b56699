/*
 * Plays whole battles against the leader of a room, without a network, and checks what it tells
 * the devices and what it writes into the players' records. Open makes the leader for a mode, Join
 * adds people, Begin reports their devices as loaded, and Pass lets the leader's time run. Fire,
 * Hit, Crash and ShootDown send what a device would send. The answers collect in FakeRoom, from
 * which UnitOf, Info and Score rebuild the state, while Record reads the saved files, so a test
 * sees only what was really told or saved.
 */
#include "localserver/battle/rooms/BattleLeader.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/data/Texts.h"
#include "engine/scene/Time.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/chests/BattleChestProfile.h"
#include "game/common/Extensions.h"
#include "game/common/assets/ABManager.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ReputationProfile.h"
#include "game/social/TeamPvpBonusDataMgr.h"
#include "localserver/battle/rooms/BattleLeaders.h"
#include "localserver/battle/rooms/BattleRewards.h"
#include "localserver/chat/Conversations.h"
#include "localserver/league/Rivals.h"
#include "localserver/player/Players.h"
#include "tests/game/TestFolders.h"
#include "tests/game/battle/FakeRoom.h"

using namespace engine;
using Photon::RoomPlayer;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using Code = Photon::PlaneEventCode;

namespace {

struct BattleLeaderTest : testing::Test {
    // The order matters: the path of the records is made from the folders, and the leader works on
    // the room. Members are destroyed in reverse, so the leader goes before the room and
    // everything goes before the folders.
    TestFolders folders;
    Engine engine;
    const std::string records = folders.root + "/players";
    std::unique_ptr<BattleLeaders> leaders;
    FakeRoom room;
    std::unique_ptr<IRoomLeader> leader;
    std::vector<Ref<RoomPlayer>> players;

    BattleLeaderTest() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        leaders = std::make_unique<BattleLeaders>(records);
    }

    void Open(GameMode mode, int places, const RoomProperties& more = {}) {
        room.room.MaxPlayers = places;
        room.room.MasterActorNr = 1;
        room.room.CustomProperties = {{"C6", mode}, {"T", uint8_t{1}}};
        // The extra properties are set before the leader is made, because it judges the room at
        // once and may throw. Players and messages of an earlier room are left alone; a test that
        // opens several clears what would disturb it.
        room.ChangeProperties(more);
        leader = (*leaders)(room);
    }
    RoomPlayer& Join(const char* userId, const RoomProperties& more = {}) {
        // The account is saved first because the leader looks the player up in the files. An
        // existing record is opened and kept, so tests can write one beforehand.
        Players known(records);
        known.Open(userId, "phone");
        known.Save();
        const auto player = Make<RoomPlayer>();
        // The number follows from the length of the list, so removing the last player frees his
        // number for the next.
        player->ActorNr = static_cast<int>(players.size()) + 1;
        player->UserId = userId;
        player->CustomProperties = {{"Plane", Text("C01")}, {"Cannon", Text("C2")}, {"Missile", Text("M2")}};
        for (const auto& [key, value] : more) player->CustomProperties[key] = value;
        // The player is in both lists before the leader hears of him. If it refuses him by
        // throwing, the test has to take him out again.
        players.push_back(player);
        room.room.Players.push_back(player);
        leader->OnJoined(*player);
        return *player;
    }
    void MakeTeam(const std::vector<const char*>& userIds) {
        Players known(records);
        for (const char* userId : userIds) known.Open(userId, "phone");
        // The accounts are saved before the team is made, and the team is saved at the end, so
        // that a leader which reads the files finds both.
        known.Save();
        Team& team = known.CreateTeam(known.FindUser(userIds[0])->Number("id"), 0);
        for (const char* userId : userIds) team.Join(known.FindUser(userId)->Number("id"), 0);
        known.Save();
    }
    void Pass(float seconds) {
        // Only the leader is updated, in steps of 0.05 seconds. No frame of the engine runs.
        for (float time = 0; time < seconds; time += 0.05f) leader->Update(0.05f);
    }
    /// Runs until the battle's clock starts.
    void Begin() {
        Pass(2);
        // Everybody in the list reports the changed scene first, and that loading is over only
        // after a further moment. Whoever should not report must have been taken out of the list.
        for (const auto& player : players) leader->OnEvent(*player, Code::ChangeSceneState, uint8_t{1});
        Pass(0.1f);
        for (const auto& player : players) leader->OnEvent(*player, Code::LoadingSceneUnloaded, uint8_t{1});
        Pass(0.1f);
    }

    void Fire(int shooter, int fireId) {
        // Actor numbers begin at 1 and the list at 0.
        leader->OnEvent(*players[shooter - 1], Code::MissileFire,
                        RoomTable{{CloudMsgKey::actorNr, shooter},
                                  {CloudMsgKey::weaponName, Text("M2")},
                                  {CloudMsgKey::fireId, fireId}});
    }
    /// One player's device reports a hit.
    void Hit(int teller, int shooter, int target, int fireId, float damage = 30) {
        // The teller can be another than the shooter, since both devices may see the same hit. The
        // fire id ties the report to a shot, and the weapon is not named.
        leader->OnEvent(*players[teller - 1], Code::ApplyDamage,
                        RoomTable{{CloudMsgKey::actorNr, target},
                                  {CloudMsgKey::attackerActorNr, shooter},
                                  {CloudMsgKey::damageSource, DamageSource::Missile},
                                  {CloudMsgKey::damage, damage},
                                  {CloudMsgKey::fireId, fireId}});
    }
    void Crash(int actorNr, int dieCount, int index = 1) {
        // The count of deaths tells which life is meant, so the same count sent twice is the same
        // crash. The index comes back in the leader's answer.
        leader->OnEvent(*players[actorNr - 1], Code::ApplyDamage,
                        RoomTable{{CloudMsgKey::actorNr, actorNr},
                                  {CloudMsgKey::damageSource, DamageSource::Terrain},
                                  {CloudMsgKey::damage, 2147483648.0f},
                                  {CloudMsgKey::dieCount, dieCount},
                                  {CloudMsgKey::uniqueIndex, index},
                                  {CloudMsgKey::needResponse, true}});
    }
    void ShootDown(int shooter, int target) {
        // The ids start above those the tests choose themselves and go on across calls, so no shot
        // is taken for an earlier one.
        static int fireId = 1000;
        for (int i = 0; i < 50 && HpOf(target) > 0; ++i) {
            Fire(shooter, ++fireId);
            // The damage claimed is far more than a missile may do. The leader cuts it down, so a
            // plane can need several shots, and after 50 the loop gives up.
            Hit(shooter, shooter, target, fireId, 1000);
            Pass(0.2f);
        }
    }

    /// The unit's values, as the devices know them.
    RoomTable UnitOf(int actorNr) {
        RoomTable unit;
        // The messages are laid over each other in the order they were sent, so the latest value
        // of each key wins. A unit nobody was told about gives an empty table, and after the
        // messages are cleared only later news counts.
        for (const auto& each : room.told) {
            if (each.code != Code::UnitJoinBattlefield && each.code != Code::UpdateBattleState) continue;
            for (const RoomTable& news : each.content.As<std::vector<RoomTable>>())
                if (Extensions::Get<int>(news, CloudMsgKey::actorNr) == actorNr)
                    for (const auto& [key, value] : news) unit[key] = value;
        }
        return unit;
    }
    int Value(int actorNr, uint8_t key) { return Extensions::Get<int>(UnitOf(actorNr), key); }
    float HpOf(int actorNr) { return Extensions::Get<float>(UnitOf(actorNr), CloudMsgKey::hp); }
    /// The numbers of the living units of a kind.
    std::vector<int> UnitsOf(PhotonUnitType kind, Camp camp) {
        std::vector<int> found;
        // Only the numbers from 501 to 539 are searched, so people who joined as 1, 2 and so on
        // are not found. Fallen units are left out.
        for (int actorNr = 501; actorNr < 540; ++actorNr) {
            const RoomTable unit = UnitOf(actorNr);
            if (unit.empty() || Extensions::Get<float>(unit, CloudMsgKey::hp) <= 0) continue;
            const auto data = Extensions::Get<Ref<Photon::UnitGameData>>(unit, CloudMsgKey::gameData);
            if (data->PhotonUnitType == kind && data->Camp == camp) found.push_back(actorNr);
        }
        return found;
    }
    int Info(uint8_t key) {
        // The last message counts; -1 means that none was sent.
        int value = -1;
        for (const auto& each : room.told)
            if (each.code == Code::UpdateBattlefieldInfo)
                value = each.content.As<OrderedMap<uint8_t, int>>()[key];
        return value;
    }
    /// The score of blue and red.
    std::pair<int, int> Score() {
        // As long as nothing was told, the score is 0 to 0.
        std::pair<int, int> score;
        for (const auto& each : room.told) {
            if (each.code != Code::UpdateBattlefieldInfo) continue;
            auto info = each.content.As<OrderedMap<uint8_t, int>>();
            score = {info[CloudMsgKey::blueScore], info[CloudMsgKey::redScore]};
        }
        return score;
    }
    Json Result() {
        const auto told = room.Take(Code::GameOver);
        // Null means that the leader has not announced an end, which the tests use to say that the
        // battle goes on.
        return told ? *Json::Parse(told->content.As<Text>()) : Json();
    }
    // The files are read anew with each call, so a record fetched earlier keeps the state from
    // before.
    Player Record(const char* userId) { return {records, userId}; }
};

}  // namespace

TEST_F(BattleLeaderTest, TwoAgainstTwoFromTheFirstPlayerToTheResult) {
    Open(GameMode::PHOTON_VER_2V2, 4);
    for (const char* name : {"ana", "ben", "cleo", "dan"}) {
        EXPECT_TRUE(room.room.IsOpen);
        Join(name);
    }
    Pass(0.1f);
    EXPECT_FALSE(room.room.IsOpen);
    Join("eve");
    EXPECT_THAT(room.sentAway, ElementsAre(5));
    // The fifth was turned away, and Begin would otherwise let him report as well.
    players.pop_back();
    Pass(1.5f);
    const auto setUp = room.Take(Code::StartLoadBattlefield)->content.As<RoomTable>();
    const auto datas = Extensions::Get<std::vector<Ref<PlayerGameData>>>(setUp, CloudMsgKey::gameDatas);
    ASSERT_THAT(datas, SizeIs(4));
    // Those who join one after the other come to opposite sides, so the first and the third fly
    // together.
    EXPECT_NE(datas[0]->Camp, datas[1]->Camp);
    EXPECT_FALSE(room.Take(Code::UnitJoinBattlefield)) << "not everybody has loaded";
    Begin();
    Pass(30);
    EXPECT_EQ(Value(1, CloudMsgKey::lifeCount), 3);
    EXPECT_TRUE(room.Take(Code::SyncTime));

    // The planes 1 and 3 are on the same side.
    for (int life = 3; life > 0; --life) {
        // Each round costs planes 2 and 4 one life. The count still includes the plane just lost
        // and goes down only when the next one appears, which happens within the 4.5 seconds.
        EXPECT_EQ(Value(2, CloudMsgKey::lifeCount), life);
        ShootDown(1, 2);
        EXPECT_EQ(HpOf(2), 0);
        EXPECT_EQ(Value(2, CloudMsgKey::lifeCount), life) << "with the lost one";
        ShootDown(3, 4);
        if (life > 1) Pass(4.5f);
    }
    EXPECT_EQ(Value(1, CloudMsgKey::killCount), 3);
    const Json result = Result();
    EXPECT_EQ(result["GameMode"], "PHOTON_VER_2V2");
    EXPECT_THAT(result["Events"].Items(), SizeIs(6));
    // Which side is blue is left open here, so the larger score is taken: two planes with three
    // lives each make 6.
    EXPECT_EQ(std::max(*result["Battle"]["Blue"].Number(), *result["Battle"]["Red"].Number()), 6);
}

TEST_F(BattleLeaderTest, AHitCountsOnceAndOnlyAsMuchAsItsWeaponCan) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    Begin();
    const float whole = HpOf(2);
    Hit(1, 1, 2, 7);
    EXPECT_EQ(HpOf(2), whole) << "it was not fired";
    Fire(1, 7);
    // Both devices report the same shot, and only one report may cost the 30 points.
    Hit(2, 1, 2, 7);
    Hit(1, 1, 2, 7);
    Pass(0.2f);
    EXPECT_FLOAT_EQ(HpOf(2), whole - 30);
    const auto told = room.Take(Code::UpdateDamageContent)->content.As<RoomTable>();
    // Hit does not name the weapon, so the name can only come from the shot.
    EXPECT_EQ(Extensions::Get<Text>(told, CloudMsgKey::weaponName), "M2") << "as it was fired";
    Fire(1, 8);
    // One real shot is used for three impossible hits: on the shooter himself, on a unit that does
    // not exist, and with a damage that is no number. None may change anything.
    Hit(1, 1, 1, 8);
    Hit(1, 1, 99, 8);
    Hit(1, 1, 2, 8, std::numeric_limits<float>::quiet_NaN());
    Pass(0.2f);
    EXPECT_FLOAT_EQ(HpOf(2), whole - 30);
    Fire(1, 9);
    Hit(1, 1, 2, 9, 1e9f);
    Pass(0.2f);
    const auto missile = Extensions::Get<Ref<MissileProperty>>(UnitOf(1), CloudMsgKey::missileProperty);
    // A claim of a billion is cut to twice the missile's own damage, and the armour does not fall
    // below zero.
    EXPECT_FLOAT_EQ(HpOf(2), std::max(whole - 30 - 2 * missile->Damage, 0.0f));

    // No device would leave out the shot, or the cannon.
    const float left = HpOf(2);
    Fire(1, 10);
    // Neither report has a fire id or a weapon's name, so both must be dropped.
    for (const DamageSource source : {DamageSource::Missile, DamageSource::Cannon})
        leader->OnEvent(*players[0], Code::ApplyDamage,
                        RoomTable{{CloudMsgKey::actorNr, 2},
                                  {CloudMsgKey::attackerActorNr, 1},
                                  {CloudMsgKey::damageSource, source},
                                  {CloudMsgKey::damage, 1.0f}});
    Pass(0.2f);
    EXPECT_EQ(HpOf(2), left);

    // More bullets than the cannon could have fired don't count.
    Pass(1);
    const float before = HpOf(1);
    for (int i = 0; i < 10'000; ++i)
        leader->OnEvent(*players[1], Code::ApplyDamage,
                        RoomTable{{CloudMsgKey::actorNr, 1},
                                  {CloudMsgKey::attackerActorNr, 2},
                                  {CloudMsgKey::damageSource, DamageSource::Cannon},
                                  {CloudMsgKey::weaponName, Text("C2")},
                                  {CloudMsgKey::damage, 0.01f},
                                  {CloudMsgKey::fireId, 1}});
    Pass(0.2f);
    // If each of the 10,000 bullets counted, they would cost 100 points. Less than 5 means that
    // fewer than 500 were accepted.
    EXPECT_GT(HpOf(1), before - 5);
}

TEST_F(BattleLeaderTest, NobodyFiresMoreMissilesThanHeCanLoad) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    Begin();
    const float whole = HpOf(2);
    for (int fireId = 1; fireId < 20; ++fireId) Fire(1, fireId), Hit(1, 1, 2, fireId, 1);
    Pass(0.2f);
    // Nineteen shots and hits arrive in the same moment, each worth one point, and only three of
    // them count.
    EXPECT_FLOAT_EQ(HpOf(2), whole - 3);
}

TEST_F(BattleLeaderTest, RoomsThatTheGameWouldNotMakeAreRefused) {
    EXPECT_ANY_THROW(Open(GameMode::PHOTON_VER_1V1, 1)) << "nobody could come";
    EXPECT_ANY_THROW(Open(GameMode::Map_Boss, 1)) << "it is fought on the device";
    EXPECT_ANY_THROW(Open(GameMode::CLG_BB, 2, {{"FB", true}})) << "with a friend who loses";
    EXPECT_ANY_THROW(Open(GameMode::PHOTON_VER_1V1, 2, {{"T", uint8_t{99}}}));
    // A room that is hidden without the mark "FB" is refused; the rooms among friends below are
    // hidden and have it.
    room.room.IsVisible = false;
    EXPECT_ANY_THROW(Open(GameMode::PHOTON_VER_1V1, 2)) << "nobody would find it";
}

TEST_F(BattleLeaderTest, OnlyACupLendsPlanes) {
    constexpr const char* WithRun =
        R"({"devices": ["phone"], "profile": {"id": 7, "OwnerPlanes": ["C01", "C02"],
        "ActivityMode": {"B_2v2": {"st": 1, "wk": "2020-09-07", "suc": 1}}}})";
    // The record exists before Join opens it, so the owned planes and the running cup are kept.
    Files::Write(records + "/cupper.json", WithRun);
    const auto planeOf = [&](const char* userId, const char* wish) {
        Join(userId, {{"Plane", Text(wish)}, {"AMD", ActMode::B_2v2}});
        // The newcomer is the last in the list that the leader sends.
        return room.Take(Code::PlayerJoinGame)->content.As<std::vector<Ref<PlayerGameData>>>().back()->Plane;
    };
    Open(GameMode::PHOTON_VER_1V1, 2);
    // This room belongs to no cup, so a plane he does not own is replaced by one of his own.
    EXPECT_EQ(planeOf("cupper", "B01"), "C01");
    Open(GameMode::PHOTON_VER_2V2, 4, {{"C4", ActMode::B_2v2}});
    // The room names the cup he has joined, and now the same wish is granted.
    EXPECT_EQ(planeOf("cupper", "B01"), "B01");
    Open(GameMode::PHOTON_VER_2V2, 4, {{"C4", ActMode::B_2v2}});
    // He does own C02, but in the cup the wished plane must fit its category, so he gets B01.
    EXPECT_EQ(planeOf("cupper", "C02"), "B01") << "it is of another category";
    EXPECT_ANY_THROW(planeOf("ben", "B01")) << "he has not joined";
}

TEST_F(BattleLeaderTest, TwoFightAnOfficerWaveAfterWave) {
    constexpr int Stage = 6;
    constexpr int64_t Open2ndPeriod = 1'599'740'800'000;  // 2020-09-10, a Thursday
    // The clock is set into the period that the records speak of, so the runs written below are
    // still going on.
    Time::Simulate(Open2ndPeriod);
    constexpr const char* Joined =
        R"({"devices": ["phone"], "profile": {"id": %1, "OwnerPlanes": ["C01", "B01"],
        "ActivityMode": {"ColSato": {"st": 1, "prd": 2, "wk": "2020-09-07", "stg": %2}}}})";
    const auto write = [&](const char* name, const char* id, int won) {
        Files::Write(records + "/" + name + ".json",
                     Replace(Replace(Joined, "%1", id), "%2", std::to_string(won)).Str());
    };
    // The first two have won five stages, so the sixth is their next. The third has won none.
    write("ana", "7", Stage - 1), write("ben", "8", Stage - 1), write("cleo", "9", 0);
    EXPECT_ANY_THROW(Open(GameMode::ColSato, 2, {{"MSI", 1}})) << "it is for one";
    Open(GameMode::ColSato, 2, {{"MSI", Stage}});
    EXPECT_ANY_THROW(Join("cleo")) << "she is not that far";
    EXPECT_ANY_THROW(Join("dan")) << "he has not joined";
    // The two who were refused are still in both lists. Without them the next to join get the
    // numbers 1 and 2.
    players.clear(), room.room.Players.clear();
    Join("ana"), Join("ben");
    Begin();
    const auto enemies = [&] {
        // The boss comes last in the list, so the planes around it are shot down first.
        auto all = UnitsOf(PhotonUnitType::NPCPlane, Camp::Red);
        for (const int boss : UnitsOf(PhotonUnitType::BossPlane, Camp::Red)) all.push_back(boss);
        return all;
    };
    // One crash puts him out of this battle, which is why the stage is not counted for him at the
    // end.
    Crash(2, 0);
    EXPECT_TRUE(Result().IsNull()) << "the other one fights on";
    for (int wave = 1; wave <= 4; ++wave) {
        Pass(5);
        EXPECT_EQ(Info(CloudMsgKey::curWave), wave);
        // The comparison gives 0 or 1: a boss belongs to the fourth wave only.
        EXPECT_THAT(UnitsOf(PhotonUnitType::BossPlane, Camp::Red), SizeIs(wave == 4));
        while (!enemies().empty() && Result().IsNull()) ShootDown(1, enemies()[0]);
    }
    EXPECT_EQ(Result()["Battle"]["Win"], 1);
    const auto stageOf = [&](const char* name) { return Record(name)["ActivityMode"]["ColSato"]["stg"]; };
    EXPECT_EQ(stageOf("ana"), Stage);
    EXPECT_EQ(stageOf("ben"), Stage - 1) << "his plane was lost";
}

TEST_F(BattleLeaderTest, AnErrorInOneRecordCostsNobodyElseHisReward) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    const Player ana = Record("ana"), ben = Record("ben");
    ClosingStatus battle;
    battle.GameMode = GameMode::PHOTON_VER_1V1;
    battle.Score.Red = 3;
    // The player with the impossible mode comes first, so his error happens before the other one's
    // reward is due. His record must stay exactly as it was.
    battle.Players = {{.Id = ben.Number("id"), .Camp = Camp::Blue, .ActMode = static_cast<ActMode>(99)},
                      {.Id = ana.Number("id"), .Camp = Camp::Red}};
    BattleRewards(records).Give(battle);
    EXPECT_GT(Record("ana").Medals(), 0);
    EXPECT_EQ(Record("ben").Profile(), ben.Profile());
}

TEST_F(BattleLeaderTest, WhoIsAwayHearsThatTheResultHasChangedHisRecord) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    Begin();
    Pass(30);
    // He has lost two planes when he goes. The third falls while he is away, because nobody flies
    // it, and that ends the battle.
    for (const int lost : {0, 1}) Crash(2, lost), Pass(5);
    players[1]->IsInactive = true;
    leader->OnLeft(*players[1]);
    Pass(6);
    ASSERT_FALSE(Result().IsNull()) << "he could still come back, but his last plane has fallen";
    const auto commandsTo = [&](const char* name) {
        // A command in this conversation is what tells a game to look at its changed record. It is
        // sent only to the one who could not hear the result in the room.
        return Conversations::Of(records)[Players::SystemConversation(Record(name))].Commands().size();
    };
    EXPECT_EQ(commandsTo("ana"), 0u) << "her game hears the result in the room";
    EXPECT_EQ(commandsTo("ben"), 1u);
    const auto newsOf = [&](const char* name) { return Record(name).Get<AwayNews>().Items; };
    ASSERT_THAT(newsOf("ben"), SizeIs(1));
    EXPECT_EQ(newsOf("ben")[0].Key, "MissedDefeat");
    EXPECT_THAT(newsOf("ana"), IsEmpty());
    // The result had been told to her, but she is silent from now on and then leaves. The leader
    // has to assume that it did not reach her, and so writes the news after all.
    room.silentNr = 1;
    Pass(3);
    leader->OnLeft(*players[0]);
    ASSERT_THAT(newsOf("ana"), SizeIs(1)) << "her game was killed just before";
    EXPECT_EQ(newsOf("ana")[0].Changes["Medal"], Record("ana").Medals());
}

TEST_F(BattleLeaderTest, PlanesCountForTheTeamUnlessItFightsAgainstItself) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    const int ana = Record("ana").Number("id"), ben = Record("ben").Number("id");
    Players known(records);
    Team& team = known.CreateTeam(ana, 0);
    team.Join(ben, 0);
    known.Save();
    ClosingStatus battle;
    battle.GameMode = GameMode::PHOTON_VER_1V1;
    battle.Events = {{.Code = ShootDownPlayerPlane, .ShooterId = ana}};
    battle.Players = {{.Id = ana, .Camp = Camp::Blue}, {.Id = 99, .Camp = Camp::Red}};
    BattleRewards(records).Give(battle);
    // The same battle is given again, now against a comrade of her own team. It may add neither a
    // kill nor a team battle to the first one.
    battle.IsFriendly = true;
    battle.Players[1].Id = ben;
    BattleRewards(records).Give(battle);

    const auto now = static_cast<double>(Time::UtcMilliseconds()) / 1000;
    const TeamPvpBonus chest = Players(records).FindTeam(team.id)->chest;
    // The right side is true or false and so counts as 1 or 0. The test therefore holds at any
    // time of the week, whether the chest is open or not.
    EXPECT_EQ(chest.TotalKills(), TeamPvpBonusDataMgr::Inst()->IsOpenAt(now)) << "not at the end of a week";
    EXPECT_EQ(Record("ana").Number("BattleRecord", "TeamBattleCnt", 0), 1);
}

TEST_F(BattleLeaderTest, ACrashIsAcknowledgedEachTimeButCostsOneLife) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    Begin();
    for (int i = 0; i < 3; ++i) {
        // The same crash of the same life is reported three times, as a device does that got no
        // answer. Each report is answered, with its own index, but only the first costs a plane.
        Crash(2, 0, 5);
        const auto response = room.Take(Code::EventResponse);
        ASSERT_TRUE(response);
        EXPECT_EQ(response->to, 2);
        EXPECT_EQ(Extensions::Get<int>(response->content.As<RoomTable>(), CloudMsgKey::uniqueIndex), 5);
        // The pause gives him a new plane before the report is repeated, so a leader that ignored
        // the count of deaths would take this one too.
        Pass(4.5f);
    }
    EXPECT_EQ(Value(2, CloudMsgKey::dieCount), 1);
    EXPECT_EQ(Value(2, CloudMsgKey::lifeCount), 2);
    EXPECT_GT(HpOf(2), 0);
    EXPECT_EQ(Score(), std::pair(1, 0)) << "the other side has it";

    Fire(1, 3);
    Hit(1, 1, 2, 3, 10);
    // A crash soon after a hit goes to the one who hit him; the crash before had no such shooter,
    // and only the score of the side rose.
    Crash(2, 1);
    EXPECT_EQ(Value(1, CloudMsgKey::killCount), 1) << "he was behind him";
}

TEST_F(BattleLeaderTest, ATieHasItsOvertime) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    Begin();
    // This is just past the regular time, and nobody has scored.
    Pass(151);
    EXPECT_TRUE(room.Take(Code::EnteringOvertime));
    EXPECT_TRUE(Result().IsNull());
    // In overtime a single plane decides, although three lives are not used up.
    ShootDown(2, 1);
    EXPECT_EQ(Result()["Battle"]["Red"], 1);

    // After a tie the battle is repeated over another terrain.
    const Boxed terrain = room.room.CustomProperties["T"];
    // Without this, the score and the result would still be read from the first battle's messages.
    room.told.clear();
    leader->OnEvent(*players[0], Code::Rematch, {});
    Pass(2);
    EXPECT_FALSE(room.Take(Code::StartLoadBattlefield)) << "only one of them wants it";
    leader->OnEvent(*players[1], Code::Rematch, {});
    Begin();
    EXPECT_NE(room.room.CustomProperties["T"].As<uint8_t>(), terrain.As<uint8_t>());
    EXPECT_EQ(Score(), std::pair(0, 0));
    // This span covers the regular time and the overtime, after which the battle may end in a tie.
    Pass(212);
    const Json result = Result();
    EXPECT_EQ(result["Battle"]["Blue"], result["Battle"]["Red"]);
}

TEST_F(BattleLeaderTest, WhoLeavesMayComeBackForAWhile) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    Begin();
    // Being inactive means that he is gone but may return. Without it OnLeft is final.
    players[1]->IsInactive = true;
    leader->OnLeft(*players[1]);
    Pass(6);
    EXPECT_EQ(HpOf(2), 0) << "nobody flies his plane";
    players[1]->IsInactive = false;
    // What is found from here on was sent after his return, such as the order to load the
    // battlefield again.
    room.told.clear();
    leader->OnJoined(*players[1]);
    EXPECT_TRUE(room.Take(Code::StartLoadBattlefield));
    Crash(1, 0);
    Pass(0.2f);
    for (const auto& each : room.told)
        EXPECT_FALSE(each.code == Code::UpdateBattleState && each.to != 1) << "his device still loads";
    leader->OnEvent(*players[1], Code::ChangeSceneState, uint8_t{1});
    EXPECT_EQ(HpOf(1), 0);
    // The count still includes the plane that fell in his absence; the next one appears during the
    // 5 seconds below.
    EXPECT_EQ(Value(2, CloudMsgKey::lifeCount), 3);
    Pass(5);
    EXPECT_GT(HpOf(2), 0);

    players[1]->IsInactive = true;
    leader->OnLeft(*players[1]);
    // This time he stays away too long, so the battle is decided against him and costs him 10
    // points of reputation.
    Pass(31);
    const Json result = Result();
    EXPECT_GT(*result["Battle"]["Blue"].Number(), *result["Battle"]["Red"].Number());
    EXPECT_EQ(result["Players"][1]["rv"], -10);

    // Too late, but in time for another battle.
    players[1]->IsInactive = false;
    leader->OnJoined(*players[1]);
    room.told.clear();
    for (const auto& player : players) leader->OnEvent(*player, Code::Rematch, {});
    Begin();
    Pass(5);
    EXPECT_TRUE(Result().IsNull());
    EXPECT_GT(HpOf(2), 0);
}

TEST_F(BattleLeaderTest, WhoseRivalLeavesBeforeTheRematchIsAskedWhetherHeFightsOthers) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    Begin();
    // The battle must be over before anybody can wish for another. Three lives end it.
    for (int life = 0; life < 3; ++life) ShootDown(1, 2), Pass(4.5f);
    const auto wish = [&](int actorNr) { leader->OnEvent(*players[actorNr - 1], Code::Rematch, {}); };
    wish(1), wish(2);
    Pass(0.1f);
    players[1]->IsInactive = true;
    leader->OnLeft(*players[1]);
    // Only she is left, and her own agreement is withdrawn with his departure: she agreed to fight
    // him, not just anybody.
    const auto all = room.Take(Code::UpdatePlayerGameState)->content.As<std::vector<Ref<PlayerGameData>>>();
    ASSERT_THAT(all, SizeIs(1));
    EXPECT_EQ(all[0]->IsAgreeStart, 0);
    room.told.clear();
    Pass(30);
    EXPECT_FALSE(room.Take(Code::PlayerJoinGame)) << "she has not answered";
    // With her second wish the place is offered again and a battle starts, even though nobody else
    // joins here.
    wish(1);
    Pass(30);
    EXPECT_TRUE(room.Take(Code::StartLoadBattlefield));
    // The battle was over when he left, so it costs him nothing.
    EXPECT_EQ(Record("ben").Get<ReputationProfile>().ReputationValue, ReputationProfile::Full);
}

TEST_F(BattleLeaderTest, WhoLeavesAtOnceBringsNobodyAVictory) {
    for (const GameMode mode : {GameMode::PHOTON_VER_1V1, GameMode::CLG_SC}) {
        Open(mode, 2);
        Join("ana"), Join("ben");
        Begin();
        const Json before = Record("ana").Profile();
        const int reputation = Record("ben").Get<ReputationProfile>().ReputationValue;
        // He is not marked as inactive, so he leaves for good, right at the start. Her record must
        // not change at all, while he loses 10 points of reputation.
        leader->OnLeft(*players[1]);
        Pass(1);
        EXPECT_EQ(Record("ana").ChangesSince(before), Json(Json::Object()));
        EXPECT_EQ(Record("ben").Get<ReputationProfile>().ReputationValue, reputation - 10);
        const Json result = Result();
        EXPECT_EQ(result["Battle"]["Blue"], result["Battle"]["Red"]) << "the devices say the same";
        // The next mode needs a fresh room, with numbers that begin at 1 again.
        players.clear(), room.room = {};
    }
}

TEST_F(BattleLeaderTest, NobodyWaitsForARivalWhoIsGoneBeforeTheBattleBegins) {
    struct Case {
        bool hasVanished, fightsElsewhere;
        int cost;
        const char* news;
    };
    // The rows depend on their order, because the same records are used throughout. Whoever
    // vanishes without a sign is excused three times; the fourth time, in the last row, it costs
    // 10 points like leaving on purpose.
    for (const auto& [hasVanished, fightsElsewhere, cost, news] : {Case{false, false, 10, "MissedDesertion"},
                                                                   {false, true, 10, "MissedDesertion"},
                                                                   {true, false, 0, "MissedCallOff"},
                                                                   {true, true, 0, "MissedCallOff"},
                                                                   {true, false, 0, "MissedCallOff"},
                                                                   {true, true, 10, "MissedDesertion"}}) {
        SCOPED_TRACE(news);
        Open(GameMode::PHOTON_VER_1V1, 2);
        Join("ana"), Join("ben");
        // The reputation is read in each round, since the rounds before may have lowered it.
        const int reputation = Record("ben").Get<ReputationProfile>().ReputationValue;
        Pass(2);
        room.silentNr = hasVanished ? 2 : 0;
        players[1]->IsInactive = true;
        leader->OnLeft(*players[1]);
        // He is reported as gone a second time, now for good, which is how the leader learns that
        // he fights elsewhere.
        players[1]->IsInactive = !fightsElsewhere;
        if (fightsElsewhere) leader->OnLeft(*players[1]);
        // He is taken out of the list so that Begin reports only her device as loaded.
        players.pop_back();
        Begin();
        const Json result = Result();
        EXPECT_EQ(result["Battle"]["Blue"], result["Battle"]["Red"]);
        EXPECT_EQ(result["Players"][0]["_t"], 0) << "by this the page knows what to say";
        EXPECT_EQ(Record("ana").Get<ReputationProfile>().ReputationValue, ReputationProfile::Full);
        EXPECT_EQ(Record("ben").Get<ReputationProfile>().ReputationValue, reputation - cost);
        EXPECT_EQ(Record("ben").Get<AwayNews>().Items.back().Key, news);
        players.clear(), room.room = {}, room.silentNr = 0;
    }
}

/// He may never have heard that it begins.
TEST_F(BattleLeaderTest, WhoVanishesBeforeABattleAgainstVirtualPlayersMissesNothing) {
    for (const auto& [mode, places] :
         {std::pair(GameMode::PHOTON_VER_1V1, 2), {GameMode::PHOTON_VER_2V2, 4}}) {
        Open(mode, places);
        Join("ana");
        // How long the virtual players take is left open, up to a minute. The loop stops as soon
        // as the battle is to be loaded.
        for (float waited = 0; waited < 60 && !room.Take(Code::StartLoadBattlefield); waited += 0.1f)
            Pass(0.1f);
        // She falls silent before she could have answered the start, so the battle is called off
        // for her and counts neither as played nor as deserted.
        room.silentNr = 1;
        players[0]->IsInactive = true;
        leader->OnLeft(*players[0]);
        Pass(60);
        EXPECT_FALSE(Result().IsNull());
        const Player ana = Record("ana");
        EXPECT_EQ(ana.Get<AwayNews>().Items.back().Key, "MissedCallOff");
        EXPECT_EQ(ana.Get<ReputationProfile>().ReputationValue, ReputationProfile::Full);
        EXPECT_EQ(ana.Counted("PVP1Count") + ana.Counted("PVP2Count"), 0) << "it doesn't count";
        players.clear(), room.room = {}, room.silentNr = 0, room.told.clear();
    }
}

TEST_F(BattleLeaderTest, WhoseComradeDesertsKeepsHisMedals) {
    Open(GameMode::PHOTON_VER_2V2, 4);
    for (const char* name : {"ana", "ben", "cleo", "dan"}) Join(name);
    Begin();
    // Two of the three planes are lost before she leaves, so her comrade is left with little help.
    for (const int lost : {0, 1}) Crash(3, lost), Pass(5);
    players[2]->IsInactive = true;
    leader->OnLeft(*players[2]);
    Pass(10);
    players[2]->IsInactive = false;
    leader->OnLeft(*players[2]);  // he fights elsewhere now
    Pass(120);
    for (const int lost : {0, 1, 2}) Crash(1, lost), Pass(5);
    EXPECT_GT(*Result()["Players"][2]["_tit"].Number(), 120);
}

TEST_F(BattleLeaderTest, MedalsAreNotWonInTheFirstHalfMinute) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    Begin();
    const Json before = Record("ana").Profile();
    // The three crashes take only 13.5 seconds, so the score is evened out and nothing is written
    // into her record.
    for (int lost = 0; lost < 3; ++lost) Crash(2, lost), Pass(4.5f);
    Json result = Result();
    EXPECT_EQ(result["Battle"]["Blue"], result["Battle"]["Red"]);
    EXPECT_EQ(Record("ana").ChangesSince(before), Json(Json::Object()));

    for (const auto& player : players) leader->OnEvent(*player, Code::Rematch, {});
    Begin();
    // The same crashes after half a minute of flying count, with 3 points and medals.
    Pass(30);
    for (int lost = 0; lost < 3; ++lost) Crash(2, lost), Pass(4.5f);
    EXPECT_EQ(Result()["Battle"]["Blue"], 3);
    EXPECT_GT(Record("ana").Medals(), 0);
}

TEST_F(BattleLeaderTest, WhoIsOutCanGoHomeWhileHisTeamFightsOn) {
    // Without a plane shot down her side is behind when she goes, 0 to 3. With five it is ahead, 5
    // to 3, and the news she gets must say so.
    for (const auto& [shotDown, news] : {std::pair(0, "MissedDefeat"), {5, "MissedVictory"}}) {
        Open(GameMode::PHOTON_VER_2V2, 4);
        Join("ana");
        // The time is enough for virtual players to take the other three places.
        Pass(30);
        const auto all =
            room.Take(Code::UpdatePlayerGameState)->content.As<std::vector<Ref<PlayerGameData>>>();
        Begin();
        Pass(30);
        // The second and the fourth are her opponents. Five kills take all three lives of one and
        // two of the other, so one life is left and the battle goes on.
        for (int i = 0; i < shotDown; ++i) ShootDown(1, all[i % 2 ? 1 : 3]->ActorNr), Pass(4.5f);
        for (int lost = 0; lost < 3; ++lost) Crash(1, lost), Pass(4.5f);
        // She is out, but the virtual comrade on her side still has planes.
        ASSERT_TRUE(Result().IsNull());
        players[0]->IsInactive = true;  // she could come back to watch
        leader->OnLeft(*players[0]);
        Pass(0.1f);
        EXPECT_FALSE(Result().IsNull()) << "nobody is left to fly the planes";
        EXPECT_EQ(Record("ana").Get<AwayNews>().Items.back().Key, news);
        players.clear(), room.room = {}, room.told.clear();
    }
}

TEST_F(BattleLeaderTest, WhoComesAndGoesKeepsNobodyFromFighting) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana");
    // Twelve visits of 0.9 seconds make less than 11 seconds. By then the place must be taken,
    // although the room was never alone for a full second.
    for (int i = 0; i < 12 && room.room.IsOpen; ++i) {
        RoomPlayer& rogue = Join("rogue");
        Pass(0.9f);
        leader->OnLeft(rogue);
        players.pop_back();
    }
    EXPECT_FALSE(room.room.IsOpen) << "a virtual player has taken the place";
    Begin();
    EXPECT_TRUE(room.Take(Code::SyncTime));
}

TEST_F(BattleLeaderTest, WhoHasLeftTooOftenFightsOnlyAmongFriends) {
    MakeTeam({"ana", "ben"});
    Player ben = Record("ben");
    // This is one point below what a battle against strangers asks for.
    ben.Set(ReputationProfile{.ReputationValue = ReputationProfile::BattleReputationValue - 1});
    ben.Save();
    Open(GameMode::PHOTON_VER_1V1, 2);
    EXPECT_ANY_THROW(Join("ben"));
    // The refused player is still in the list, and the room is made anew for the second try.
    players.clear(), room.room = {};
    room.room.IsVisible = false;
    Open(GameMode::PHOTON_VER_1V1, 2, {{"FB", true}});
    Join("ben");
}

TEST_F(BattleLeaderTest, NoBattleBeginsWithSomebodyWhoHasLostHisConnection) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    room.silentNr = 2;
    // Both places are taken, but one device gives no sign, so the start is held back.
    Pass(9);
    EXPECT_FALSE(room.Take(Code::StartLoadBattlefield));
    players[1]->IsInactive = true;
    leader->OnLeft(*players[1]);
    // Although he is only inactive, he is sent away: before the battle his place is not kept for
    // him.
    EXPECT_THAT(room.sentAway, ElementsAre(2));
    Pass(2);
    EXPECT_TRUE(room.Take(Code::StartLoadBattlefield)) << "with a virtual player";
}

TEST_F(BattleLeaderTest, TheHostOfFriendsReplacesAPlayer) {
    MakeTeam({"ana", "ben", "cleo", "dan", "eve"});
    room.room.IsVisible = false;
    Open(GameMode::PHOTON_VER_2V2, 4, {{"FB", true}});
    for (const char* name : {"ana", "ben", "cleo"}) Join(name);
    // The third player tries to remove the host, whose number is 1. That must be ignored.
    leader->OnEvent(*players[2], Code::KickoutPlayer, 1);
    EXPECT_THAT(room.sentAway, IsEmpty()) << "only the host may do that";
    leader->OnEvent(*players[0], Code::KickoutPlayer, 2);
    EXPECT_THAT(room.sentAway, ElementsAre(2));
    Join("dan");
    // Three are there now, the first, the third and the newcomer, so one of the four places is
    // still empty.
    Pass(2);
    EXPECT_FALSE(room.Take(Code::StartLoadBattlefield)) << "his place is free";
    Join("eve");
    Begin();
    EXPECT_TRUE(room.Take(Code::SyncTime)) << "nobody waits for him";
}

TEST_F(BattleLeaderTest, FriendsFightAmongThemselvesAndForNothing) {
    MakeTeam({"ana"});
    Players known(records);
    // The team gets a virtual member, known by the negative number -3, who can accept the
    // invitation.
    known.TeamOf(known.FindUser("ana")->Number("id"))->Join(-3, 0);
    known.Save();
    room.room.IsVisible = false;
    Open(GameMode::PHOTON_VER_1V1, 2, {{"FB", true}});
    Join("ana");
    EXPECT_ANY_THROW(Join("ben")) << "he is in no team";
    // Join had entered the refused player in both lists before the leader threw.
    players.pop_back(), room.room.Players.pop_back();
    Pass(40);
    const auto all = room.Take(Code::UpdatePlayerGameState)->content.As<std::vector<Ref<PlayerGameData>>>();
    ASSERT_THAT(all, SizeIs(2));
    EXPECT_EQ(all[1]->NickName, known.StandingOf(-3).name) << "the rival of the team has accepted";
    const Json before = Record("ana").Profile();
    Pass(0.5f);
    // The leader does without the host until the battle has begun, and needs him from then on.
    EXPECT_FALSE(leader->NeedsMaster()) << "the host may be slow until it has begun";
    Begin();
    EXPECT_TRUE(leader->NeedsMaster());
    for (int life = 0; life < 3; ++life) ShootDown(1, all[1]->ActorNr), Pass(4.5f);
    EXPECT_EQ(Result()["Battle"]["Blue"], 3);
    Json changes = Record("ana").ChangesSince(before);
    EXPECT_EQ(changes["BattleRecord"], R"({"TeamBattleCnt":1})");
    // Apart from the counted team battle only the missiles that were fired may have changed.
    // Remove succeeds if that entry exists, and then a single entry must be left.
    EXPECT_TRUE(changes.Remove("Weapon") && changes.Size() == 1) << changes.Write();
}

TEST_F(BattleLeaderTest, RivalsLeaveFriendsTheirPlacesWhileTheseCanAccept) {
    MakeTeam({"ana", "ben"});
    Players known(records);
    known.TeamOf(known.FindUser("ana")->Number("id"))->Join(-3, 0);
    known.Save();
    const int ben = known.FindUser("ben")->Number("id");
    // This is the live set of who is online, so changing it here shows the leader at once who
    // could still accept.
    std::set<int>& online = Conversations::Of(records).online;
    const auto begins = [&](float seconds) {
        // The time passes first and the message is looked for once at the end.
        Pass(seconds);
        return room.Take(Code::StartLoadBattlefield).has_value();
    };
    const auto invite = [&] {
        online = {ben};
        players.clear(), room.room = {};
        room.room.IsVisible = false;
        Open(GameMode::PHOTON_VER_1V1, 2, {{"FB", true}});
        Join("ana");
    };
    invite();
    EXPECT_FALSE(begins(270));
    // Nobody has joined for 270 seconds. The virtual rival steps in within the next 25, before the
    // invitation is worthless.
    EXPECT_TRUE(begins(25)) << "the invitation is about to end";
    invite();
    EXPECT_FALSE(begins(60));
    online.clear();
    EXPECT_TRUE(begins(5)) << "he has gone";
    invite();
    Join("ben");
    Begin();
    for (int lost = 0; lost < 3; ++lost) Crash(2, lost), Pass(4.5f);
    leader->OnLeft(*players[1]);
    for (int wish = 0; wish < 2; ++wish) leader->OnEvent(*players[0], Code::Rematch, {});
    // This takes away the start of the battle just fought, so that the check below can only find a
    // new one.
    room.Take(Code::StartLoadBattlefield);
    // He still counts as online here, but the rematch does not wait for him as the first
    // invitation did.
    EXPECT_TRUE(begins(40)) << "he is in the hangar, where nobody invites him to the rematch";
}

TEST_F(BattleLeaderTest, EverybodySeesWhoIsInWhichTeam) {
    MakeTeam({"ana"});
    Players known(records);
    Team& team = *known.TeamOf(*known.FindUser("ana"));
    team.name = "Wild Geese";
    team.emblem = "37";
    // Name and emblem are saved before the room opens, since the leader takes them from the files.
    known.Save();
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana");
    Join("ben");
    Pass(1);
    const auto all = room.Take(Code::UpdatePlayerGameState)->content.As<std::vector<Ref<PlayerGameData>>>();
    EXPECT_EQ(all[0]->TeamName, "Wild Geese");
    EXPECT_EQ(all[0]->TeamAvatar, "37");
    EXPECT_EQ(all[1]->TeamName, "");
}

TEST_F(BattleLeaderTest, VirtualPlayersComeWhenNobodyElseDoes) {
    Open(GameMode::PHOTON_VER_4V4, 8, {{"AVP", false}});  // its maker can't keep them out
    Join("ana");
    Pass(4);
    // After 4 seconds she is still alone; the virtual players leave real ones some time to come
    // first.
    EXPECT_EQ(room.Take(Code::PlayerJoinGame)->content.As<std::vector<Ref<PlayerGameData>>>().size(), 1);
    Pass(30);
    std::set<std::string> names;
    const auto all = room.Take(Code::UpdatePlayerGameState)->content.As<std::vector<Ref<PlayerGameData>>>();
    for (const auto& player : all) names.insert(player->NickName.Str());
    // A set keeps equal names only once, so 8 also proves that no two players are called the same.
    EXPECT_THAT(names, SizeIs(8));
    const Players known(records);
    for (const auto& rival : Rivals::PlacesAt(DateTime::FromUnix(Time::UtcMilliseconds()))) {
        const auto isHe = [&](const auto& player) { return player->NickName == rival.name; };
        const auto he = std::ranges::find_if(all, isHe);
        const Team* team = known.TeamOf(rival.id);
        // Only those of the leaderboard who really play here are compared, in their team and
        // medals.
        if (he == all.end()) continue;
        EXPECT_EQ((*he)->TeamName, team ? team->name : "");
        EXPECT_NEAR((*he)->Medal, rival.medals, 1) << "as on the leaderboard";
    }
    Begin();
    const int rival = all[1]->ActorNr;
    EXPECT_GT(Value(rival, CloudMsgKey::grade), 0);
    leader->OnEvent(*players[0], Code::ApplyDamage,
                    RoomTable{{CloudMsgKey::actorNr, rival},
                              {CloudMsgKey::damageSource, DamageSource::Terrain},
                              {CloudMsgKey::damage, 1.0f}});
    EXPECT_GT(HpOf(rival), 0) << "his device flies this plane, and never into the ground";
    // She leaves for good and not just for a while, so the leader must end the battle at once.
    players[0]->IsInactive = false;
    leader->OnLeft(*players[0]);
    EXPECT_FALSE(Result().IsNull()) << "no battle without people";
}

TEST_F(BattleLeaderTest, BalloonsAreFoughtForInRounds) {
    Open(GameMode::CLG_BB, 2);
    Join("ana"), Join("ben");
    Begin();
    // The list is made anew with each call, so its first entry is a balloon that still flies.
    const auto balloons = [&] { return UnitsOf(PhotonUnitType::BalloonBomb, Camp::Null); };
    EXPECT_THAT(balloons(), SizeIs(5));
    ShootDown(2, 1);
    ShootDown(2, balloons()[0]);
    EXPECT_EQ(Info(CloudMsgKey::redShootBalloonBombThisRound), 1) << "the rival is no balloon";
    Pass(4.5f);
    // Red has one of the five and blue now gets three. That is more than half, so the round is
    // decided with one balloon left.
    for (int i = 0; i < 3; ++i) ShootDown(1, balloons()[0]);
    EXPECT_TRUE(room.Take(Code::RoundOver));
    EXPECT_EQ(Score(), std::pair(1, 0));
    EXPECT_EQ(Value(1, CloudMsgKey::score), 3);
    // The last balloon can still be shot, but no longer counts.
    ShootDown(1, balloons()[0]);
    EXPECT_EQ(Info(CloudMsgKey::blueShootBalloonBombThisRound), 3) << "between the rounds";
    Pass(4.5f);
    // The message carries the number of the new round, which begins with five new balloons.
    EXPECT_EQ(room.Take(Code::NextRound)->content.As<int>(), 2);
    EXPECT_THAT(balloons(), SizeIs(5));

    // When the time is over, the side that is ahead wins the round. Here that leads to a tie.
    ShootDown(2, balloons()[0]);
    Pass(150);
    EXPECT_EQ(Score(), std::pair(1, 1));
    EXPECT_TRUE(room.Take(Code::EnteringOvertime));
    // After one round each, a single balloon decides the overtime.
    ShootDown(2, balloons()[0]);
    EXPECT_EQ(Result()["Battle"]["Red"], 2);
}

TEST_F(BattleLeaderTest, FlyingIntoABalloonBombHurts) {
    Open(GameMode::CLG_BB, 2);
    Join("ana"), Join("ben");
    Begin();
    const int bomb = UnitsOf(PhotonUnitType::BalloonBomb, Camp::Null)[0];
    const auto tell = [&](int target, int attacker, DamageSource source) {
        leader->OnEvent(*players[0], Code::ApplyDamage,
                        RoomTable{{CloudMsgKey::actorNr, target},
                                  {CloudMsgKey::attackerActorNr, attacker},
                                  {CloudMsgKey::damageSource, source},
                                  {CloudMsgKey::damage, 1e6f}});
        Pass(0.2f);
    };
    const float whole = HpOf(1);
    // Ramming must also have cost the plane something. As it is unharmed, the claim is not
    // believed.
    tell(bomb, 1, DamageSource::Plane);
    EXPECT_GT(HpOf(bomb), 0) << "his plane has no scratch";
    tell(2, bomb, DamageSource::Bomb);
    EXPECT_EQ(HpOf(2), whole) << "this is for the other's device to tell";
    // Her own device tells it about her own plane, so it is believed. The plane is damaged, the
    // balloon is gone and counts for her side.
    tell(1, bomb, DamageSource::Bomb);
    EXPECT_LT(HpOf(1), whole);
    EXPECT_EQ(HpOf(bomb), 0);
    EXPECT_EQ(Info(CloudMsgKey::blueShootBalloonBombThisRound), 1);
}

TEST_F(BattleLeaderTest, WingmenAreLostToTheOtherSide) {
    Open(GameMode::CLG_SDW, 2);
    Join("ana"), Join("ben");
    Begin();
    EXPECT_THAT(UnitsOf(PhotonUnitType::NPCPlane, Camp::Blue), SizeIs(3));
    const int wingman = UnitsOf(PhotonUnitType::NPCPlane, Camp::Red)[0];
    ShootDown(1, wingman);
    EXPECT_EQ(Info(CloudMsgKey::blueShootWingmanThisRound), 1);
    // Four losses are more than the three lives of other modes, and still she gets a new plane.
    // Neither they nor the wingman bring a point to the score.
    for (int i = 0; i < 4; ++i) ShootDown(2, 1), Pass(4.5f);
    EXPECT_GT(HpOf(1), 0) << "nobody is out";
    EXPECT_EQ(Score(), std::pair(0, 0));
}

TEST_F(BattleLeaderTest, EveryHitIsWorthPoints) {
    Open(GameMode::CLG_SC, 2);
    Join("ana"), Join("ben");
    Begin();
    Fire(1, 1);
    // A tenth of the armour gives 10 points, so a whole plane is worth 100.
    Hit(1, 1, 2, 1, HpOf(2) / 10);
    Pass(0.2f);
    EXPECT_EQ(Score().first, 10);
    ShootDown(1, 2);
    // The 100 points of the armour and 50 for the kill. The last shot claims more than what was
    // left, and the excess brings nothing.
    EXPECT_NEAR(Score().first, 150, 1) << "never more than the armour, and a bonus";
    EXPECT_EQ(Value(1, CloudMsgKey::score), Score().first);
    ShootDown(2, UnitsOf(PhotonUnitType::NPCPlane, Camp::Blue)[0]);
    // A wingman is worth about 30 in all, and the margin of 1 allows for rounding.
    EXPECT_NEAR(Score().second, 30, 1);
}

TEST_F(BattleLeaderTest, WhatAVictoryBringsIsWrittenDownBeforeAnybodyHearsOfIt) {
    Open(GameMode::PHOTON_VER_1V1, 2);
    Join("ana"), Join("ben");
    // The record is read after Join, which created it, and before the first shot, so it holds the
    // missiles and the gold she started with.
    const Player before = Record("ana");
    Begin();
    // Medals are given only after half a minute of fighting.
    Pass(30);
    for (int i = 0; i < 3; ++i) ShootDown(1, 2), Pass(4.5f);
    const Json result = Result();
    const Player winner = Record("ana"), loser = Record("ben");
    EXPECT_GT(winner.Owned(CostType::gold), before.Owned(CostType::gold));
    EXPECT_GT(winner.Number("Exp"), 0);
    EXPECT_GT(winner.Medals(), 0);
    EXPECT_EQ(winner.Number("BattleRecord", "PVP1WinCount", 0), 1);
    EXPECT_EQ(winner.Number("BattleRecord", "PVP1KillCnt", 0), 3);
    EXPECT_LT(winner.Number("Weapon", "M2", 0), before.Number("Weapon", "M2", 0));
    EXPECT_EQ(loser.Medals(), 0);
    EXPECT_EQ(loser.Number("BattleRecord", "PVP1Count", 0), 1);
    // Both records were new, so her chest from before also shows how his must still look.
    EXPECT_EQ(loser["BattleChest"], before["BattleChest"]);

    // The player's device must reckon the same.
    ProfileImport::ImportData(before.Profile());
    const Json reckoned = BattleResultCalcSimulator::HandlePhotonRequest(result);
    EXPECT_EQ(reckoned["gold"], winner.Owned(CostType::gold) - before.Owned(CostType::gold));
    EXPECT_EQ(reckoned["exp"], winner.Number("Exp"));
    EXPECT_EQ(reckoned["#Medal"], winner.Medals());
    EXPECT_EQ(WriteRecord(ProfileMgr::BattleChestProfile()), winner["BattleChest"]);
}
