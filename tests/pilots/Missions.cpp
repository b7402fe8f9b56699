/*
 * Plays whole battles without a window for a player whose belongings are worked out from his
 * level, and sums up each battle in a MissionReport. A constructor opens the hangar first and then
 * imports his plane, technologies and weapons. After that Fly asks for a room and Fight runs
 * frames until the battle is over, while OnHit writes into the same _report that Fight completes.
 * ReturnHome leads back to the hangar, from where the next Fly can start.
 */
#include "tests/pilots/Missions.h"

#include <thread>

#include "engine/data/Format.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/Startup.h"
#include "game/activities/OfficerMissionCfgData.h"
#include "game/battle/matching/MatchFactorCalc.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/battle/units/UnitProperty.h"
#include "game/boot/Level2.h"
#include "game/common/DontDestroy.h"
#include "game/common/Messenger.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "localserver/battle/MissionEnemies.h"
#include "tests/game/battle/ResultPage.h"
#include "tests/pilots/ScreenPilot.h"

using namespace engine;

namespace {
/// The best plane that a player of this level can buy for gold alone, of the category if one is given.
Text PlaneOf(int level, const Text& category = "") {
    // The highest opening level that he has reached wins, and among equals the later plane in the
    // list. With planes for levels 5, 10 and 15, a player of level 12 gets the one for 10. If
    // nothing fits, C01 remains, even when another category was asked for.
    Text best = "C01";
    int opened = 1;
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList()) {
        const bool isForGold =
            plane.AvailableLimt == PlaneAvailableLimit::unlock && plane.UnlockType == PlaneUnlockType::level;
        if (!category.IsEmpty() && ToText(plane.Category) != category) continue;
        if (!isForGold || plane.UnlockArg > level || plane.UnlockArg < opened) continue;
        best = plane.ID;
        opened = plane.UnlockArg;
    }
    return best;
}
}  // namespace

Missions::Missions(int level, int improvements, int playerId) : _level(level), _missionId(level) {
    EnterHangar(playerId);
    Own(PlaneOf(level), improvements);
}

float Missions::Power(GameMode mode) {
    return MatchFactorCalc::CombatPower(PlaneRecordMgr::Inst()->CurrentPlane(), mode);
}

Missions::Missions(GameMode event, int stage, bool isPrepared) : _missionId(stage) {
    EnterHangar();
    // The cast gives both branches their common base type, without which the conditional would not
    // compile. An event other than ColSato takes the stages of LtGenVictor.
    const OfficerMissionCfgData& stages =
        event == GameMode::ColSato
            ? static_cast<const OfficerMissionCfgData&>(CfgDataCollection::GetColSatoMissionCfgData())
            : CfgDataCollection::GetLtGenVictorMissionCfgData();
    const OfficerMissionLevelData& data = *stages.GetLevelData(stage);
    // The level comes from the stage here, and has to be set before PlaneOf and Own reckon with
    // it.
    _level = data.displayLev;
    Own(PlaneOf(_level, data.limitPlaneCat), isPrepared ? 100 : 50);
}

void Missions::EnterHangar(int playerId) {
    ProfileImport::ImportData(Json::Object{{"id", playerId}});
    Startup::Open("Level2_3D");
    Photon::PhotonPlugin::Create();
    GoOn([] { return Level2::IsOpen(); });
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    SceneObject* player = SceneObject::Create("ScreenPilot");
    player->Add<DontDestroy>();
    player->Add<ScreenPilot>();
}

void Missions::Own(const Text& plane, int percent) {
    Json technologies = Json::Object{};
    // The division drops fractions: at level 15 with 50 per cent, a technology with 10 steps
    // reaches 10 * 15 * 50 / 3000 = 2. Those that come to 0 are left out of the record. With 100
    // per cent everything is full from level 30 on, with 50 per cent from level 60.
    for (const auto& [position, highest] : TechRecordMgr::GetFullTech())
        if (const int reached = std::min(highest * _level * percent / 3000, highest); reached > 0)
            technologies.Set(std::to_string(position), reached);
    // Level 15 with 50 per cent gives 1 + 750 / 300 = 3, unless the plane's highest level is
    // lower.
    const int planeLevel =
        std::min(1 + _level * percent / 300, PlaneUpgradeDataMgr::Inst()->GetPlaneMaxLevel(plane));
    // The number rises every ten levels: 3 at level 15, and 5 from level 30 on.
    const std::string weapon = std::to_string(std::min(2 + _level / 10, 5));
    _belongings = Json::Object{{"OwnerPlanes", Json::List{plane}},
                               {"PlaneLevel", Json::Object{{plane, planeLevel}}},
                               {"OwnerTechnology", Json::Object{{plane, technologies}}},
                               {"Weapon", Json::Object{{"C" + weapon, 100000}, {"M" + weapon, 10000}}}};
    // The import comes before the choices below, which name the plane and the weapons that it has
    // just given him.
    ProfileImport::ImportData(_belongings);
    PlaneRecordMgr::Inst()->SetCurrentPlane(plane);
    for (const char* kind : {"C", "M"}) WeaponRecordHelper::SwitchWeapon(kind + weapon);
}

MissionReport Missions::Fly(GameMode mode, TerrainName terrain) {
    using Photon::RoomPropertyKey;
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(mode, terrain,
                                                           {{RoomPropertyKey::MissionID, _missionId}});
    return Fight();
}

MissionReport Missions::Fight() {
    // The report is a member because OnHit adds to it, so what the last battle left must go first.
    _report = {};
    EnterBattle();
    Messenger::AddListener(MessengerName::MSG_UnitDecreaseHP, this, &Missions::OnHit);
    _start = Time::Now();
    while (!BattleManager::IsGameOver()) Step();
    Messenger::RemoveListener(MessengerName::MSG_UnitDecreaseHP, this, &Missions::OnHit);
    const auto status = ReadRecord<BattleStatus>(BattleEventsCollector::Inst()->CollectEvents());
    if (!Photon::GameRoomMgr::Inst()->IsPVPOrCLGMode())
        MissionEnemies(status).Count(status);  // throws when the server would not believe it
    const auto* result = FightStatusDataMgr::Inst();
    _report.isWon = result->GameResult == GameResult::Win;
    _report.seconds = Time::Now() - _start;
    // Zero means that OnHit saw no deadly hit on him, so his first plane has lasted for the whole
    // battle.
    if (_report.firstPlane == 0) _report.firstPlane = _report.seconds;
    _report.gold = result->RewardGold;
    _report.waves = result->MaxWave;
    _report.score = Format("{0}:{1}", result->TeammateScore, result->OpponentScore);
    ReturnHome();
    return _report;
}

void Missions::EnterBattle() {
    // The manager is asked for the player only once it exists.
    GoOn([] { return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player(); });
}

void Missions::ReturnHome() {
    // The page is asked for again in each frame until it is there, and only then tapped.
    GoOn([] { return HurryToResultPage() != nullptr; });
    HurryToResultPage()->OnTapMenu();
    GoOn([] { return Level2::IsOpen() && !Scenes::IsLoaded("Level4"); });
}

// Hears of hits on every unit. A deadly one on somebody else is a kill if the player dealt it; one
// on himself adds damage, and the first deadly one ends the time of his first plane.
void Missions::OnHit(const RoomTable& table) {
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    const Hit hit = Hit::Read(table);
    if (!player) return;
    const bool isDeadly = hit.Deadly.value_or(false);
    if (hit.ActorNr != player->ActorNr) {
        _report.kills += isDeadly && hit.AttackerActorNr == player->ActorNr;
        return;
    }
    if (isDeadly && _report.firstPlane == 0) _report.firstPlane = Time::Now() - _start;
    // A hit of 50 on a plane with 200 points adds 0.25. The sum goes on over all his planes, so it
    // can exceed 1.
    const auto* plane = dynamic_cast<const PlaneActionBase*>(player->Action.Get());
    // A collision causes far more damage than the plane has armour, so only that counts.
    _report.damage += std::min(hit.Damage / plane->PlaneProperty->OriginalHP, 1.0f);
}

// The constructors already run frames through GoOn, and at that time this version is called even
// if a subclass overrides it.
void Missions::Step() { _engine.Step(FrameTime); }

/// Runs frames until the condition holds. They wait for other threads, which load the scenes.
void Missions::GoOn(const std::function<bool()>& isDone) {
    // The condition is tested before each frame, so one that already holds costs none.
    while (!isDone()) {
        Step();
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
}
