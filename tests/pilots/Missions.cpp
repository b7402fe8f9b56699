#include "tests/pilots/Missions.h"

#include <thread>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/Startup.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/boot/Level2.h"
#include "game/common/DontDestroy.h"
#include "game/common/Extensions.h"
#include "game/common/Messenger.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "tests/game/ResultPage.h"
#include "tests/pilots/ScreenPilot.h"

using namespace engine;

namespace {
constexpr float FrameTime = 1 / 30.0f;

/// The best plane that a level opens, for gold alone.
Text PlaneOf(int level) {
    Text best = "C01";
    int opened = 1;
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList()) {
        const bool isForGold =
            plane.AvailableLimt == PlaneAvailableLimit::unlock && plane.UnlockType == PlaneUnlockType::level;
        if (!isForGold || plane.UnlockArg > level || plane.UnlockArg < opened) continue;
        best = plane.ID;
        opened = plane.UnlockArg;
    }
    return best;
}
}  // namespace

Missions::Missions(int level) : _level(level) {
    ProfileImport::ImportData(Json::Object{{"id", 1}});
    Startup::Open("Level2_3D");
    Photon::PhotonPlugin::Create();
    GoOn([] { return Level2::IsOpen(); });
    Own(level);
    ProfileMgr::LocalUserProfile().SetIsControlPad(true);
    SceneObject* player = SceneObject::Create("ScreenPilot");
    player->Add<DontDestroy>();
    player->Add<ScreenPilot>();
}

/// Half of what his level could have, as he has other planes too.
void Missions::Own(int level) {
    const Text plane = PlaneOf(level);
    Json technologies = Json::Object{};
    for (const auto& [position, highest] : TechRecordMgr::GetFullTech())
        if (const int reached = highest * level / 60; reached > 0)
            technologies.Set(std::to_string(position), reached);
    const std::string weapon = std::to_string(std::min(2 + level / 10, 5));
    ProfileImport::ImportData(
        Json::Object{{"OwnerPlanes", Json::List{plane}},
                     {"PlaneLevel", Json::Object{{plane, 1 + level / 6}}},
                     {"OwnerTechnology", Json::Object{{plane, technologies}}},
                     {"Weapon", Json::Object{{"C" + weapon, 100000}, {"M" + weapon, 10000}}}});
    PlaneRecordMgr::Inst()->SetCurrentPlane(plane);
}

MissionReport Missions::Fly(GameMode mode, TerrainName terrain) {
    using Photon::RoomPropertyKey;
    _damage = 0;
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(mode, terrain,
                                                           {{RoomPropertyKey::MissionID, _level}});
    GoOn([] { return BattlefieldUnitsMgr::Exist() && BattlefieldUnitsMgr::Inst()->Player(); });
    Messenger::AddListener(MessengerName::MSG_UnitDecreaseHP, this, &Missions::OnHit);
    const double start = Time::Now();
    while (!BattleManager::IsGameOver()) _engine.Step(FrameTime);
    Messenger::RemoveListener(MessengerName::MSG_UnitDecreaseHP, this, &Missions::OnHit);
    const auto* result = FightStatusDataMgr::Inst();
    const MissionReport report{result->GameResult == GameResult::Win, Time::Now() - start, _damage,
                               result->RewardGold, result->MaxWave};
    GoOn([] { return HurryToResultPage() != nullptr; });
    HurryToResultPage()->OnTapMenu();
    GoOn([] { return Level2::IsOpen() && !Scenes::IsLoaded("Level4"); });
    return report;
}

void Missions::OnHit(const RoomTable& hit) {
    const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    if (!player || Extensions::Get<int>(hit, CloudMsgKey::actorNr) != player->ActorNr) return;
    const auto* plane = dynamic_cast<const PlaneActionBase*>(player->Action.Get());
    // Whoever flies into something takes far more than he has.
    _damage +=
        std::min(Extensions::Get<float>(hit, CloudMsgKey::damage) / plane->PlaneProperty->OriginalHP, 1.0f);
}

/// Scenes are loaded by other threads.
void Missions::GoOn(const std::function<bool()>& isDone) {
    while (!isDone()) {
        _engine.Step(FrameTime);
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
}
