#include "game/boot/Level1.h"

#include "engine/core/Log.h"
#include "engine/maths/Random.h"
#include "engine/net/HttpRequest.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/Startup.h"
#include "game/analytics/GameAnalysis.h"
#include "game/audio/BGMController.h"
#include "game/battle/net/OnlineRoom.h"
#include "game/battle/net/PhotonClient.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatManager.h"
#include "game/chat/FilterWordManager.h"
#include "game/common/Constant.h"
#include "game/common/Identifys.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/SGData.h"
#include "game/common/TempData.h"
#include "game/common/TimeEx.h"
#include "game/player/GameWatchdog.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/player/net/Server.h"
#include "game/player/net/ServerConfig.h"
#include "game/player/net/ServerDialog.h"
#include "game/store/iap/IAPManager.h"
#include "game/tutorial/TutorialMgr.h"

using namespace engine;
using namespace Photon;

void Level1::OnCreated() {
    LoadingLevel::OnCreated();
    TimeEx::ResumeTime();
    FilterWordManager::Init();
    ServerDialog::SetOnTheWay(false);
    Listen(MessengerName::MSG_UserProfileUpdate, &Level1::UserProfileUpdate);
    Listen(MessengerName::MSG_OccurError, &Level1::OccurError);
    LoadingPage->LoadingTip = TempData::Inst()->Pop("LoadingTip").Or(Text(""));
    LoadingPage->LoadingProgress = TempData::Inst()->Pop("LoadingProgress").Or(0.7f);
    if (Identifys::UserId().IsEmpty()) Identifys::SetUserId(Identifys::DeviceId());
}

Routine Level1::LogIn() {
    co_await MeetHost();
    const Text userId = Identifys::UserId();
    co_await GetUserProfile();
    co_await Until([this] { return _loginSuccess; });  // also after an error in the login
    if (Identifys::UserId() != userId) co_return;      // the server knows who plays here, and he logs in now
    IAPManager::Inst()->OpenStore();
    AV::CreatClient(UserProfile::Inst()->id);
    AVChatManager::Inst()->Begin();
    PhotonPlugin::Create();
    GameRoomMgr::Inst()->Reset();
    if (const auto last = GameRoomMgr::HasUnfinishedBattle()) {
        co_await RejoinBattle(*last);
        if (GameRoomMgr::Inst()->IsInBattle()) co_return;  // the room leads him on
    }
    Next();
}

/// A guest asks whose server it is: the same machine can have another address each evening, or another name.
/// Older servers don't say, and are known by their address.
Routine Level1::MeetHost() {
    while (!Startup::Host().IsNone()) {
        const auto answer = HttpRequest::Get(ServerConfig::ServiceUrl() + "identity",
                                             static_cast<float>(ServerConfig::TimeOut()));
        co_await answer;
        if (answer->Status() != 0)
            co_return Identifys::VisitHost(answer->Status() == 200 ? Text(answer->Body())
                                                                   : ServerConfig::Url());
        LoadingPage->StopLoadProgress();
        UGUIDialogPage::Show("ConnectFailed", LanguageManager::GetValue("HostAway", Startup::Host()), "",
                             {"Retry"}, {.closeVisible = false, .cancelable = false});
        co_await Until(&UGUIDialogPage::CanOpen);
    }
}

/// Returns to the last battle. For a moment after a crash the server believes that he is still there, and
/// refuses him; so he asks again as long as the room keeps his place. The battle is given up when the room
/// does not begin it in time.
Routine Level1::RejoinBattle(GameRoomMgr::LastRoom last) {
    constexpr double Patience = 10;
    LoadingPage->LoadingTip = LanguageManager::GetValue("LookForBattle");
    RoomClient::Use(Make<OnlineRoom>());
    Listen(*PhotonPlugin::OnPhotonJoinRoomFailedEvent, &Level1::OnRoomRefused);
    const double end = Time::SinceStart() + Patience;
    const auto isDecided = [=, this] {
        return _isRoomGone || !GameRoomMgr::Inst()->IsWating() || Time::SinceStart() > end;
    };
    while (!isDecided()) {
        const auto joined =
            PhotonClient::ConnectToPhotonAndRejoinRoomAsync(last.serverAddress, last.port, last.roomName);
        co_await Until([=] { return isDecided() || (joined->IsDone() && !joined->Succeeded()); });
        if (!isDecided()) co_await RealSeconds(0.5f);
    }
    if (GameRoomMgr::Inst()->IsInBattle()) co_return;
    RoomClient::Inst()->Disconnect();
    GameRoomMgr::ClearLastPhotonRoom();
    GameWatchdog::PutEvent_RequestUpdateUserProfile();  // the battle may have ended since he logged in
    if (_isRoomGone)
        SGData::Put(Constant::Mark_BattleIsOver, true, SGData::DataScope::Game);
    else
        LoadingPage->LoadingTip = LanguageManager::GetValue("ReturnToHangar");
}

Routine Level1::GetUserProfile() {
    Log::Info("GetUserProfile");
    LoadingPage->SetLoadingProgress(-1, 0.9f, Random::Shared().Range(0.2f, 0.5f), "Loading");
    Server::Inst()->LoadRPCData();
    Client::RequestWithoutMask("Login");
    co_await Until([this] { return _loginSuccess; });
}

/// Later updates may come while the hangar is open already, just before this scene goes.
void Level1::UserProfileUpdate() {
    if (std::exchange(_loginSuccess, true)) return;
    GA::GameAnalysis::Login();
    ServerDialog::SetOnTheWay(true);
}

/// Leads to the hangar; this scene stays loaded until it shows its page. A new player flies first.
void Level1::Next() {
    if (!TutorialMgr::Inst()->IsComplete(TutorialStage::LearnFight)) {
        LoadingPage->SetLoadingProgress(-1, 1, 0.2f);
        GA::GameAnalysis::Reward_NewPlayerRegister();
        return TutorialController::LearnHowToFight();
    }
    BGMController::Inst()->PlayMainMenuMusic();
    Scenes::Load("Level2_3D", LoadMode::Additive);
}
