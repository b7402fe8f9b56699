/*
 * Plays the game without a window as one player and prints a line about him at the end, unless the
 * process is killed first. The words given to main become folders, a device id, requests and a way
 * to end. Play logs in and passes each request to Request, which either acts it out with the
 * game's own objects or sends it to the server. Waiting is done by StepUntil, which keeps the
 * engine stepping meanwhile.
 */
#include <signal.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <iostream>
#include <thread>

#include "engine/Engine.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "game/Startup.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/BattleManager.h"
#include "game/chests/BattleChestProfile.h"
#include "game/common/DataAsset.h"
#include "game/common/Identifys.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/operations/BulletinCfgData.h"
#include "game/operations/BulletinProfile.h"
#include "game/operations/RegisterRewardProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/player/net/Server.h"
#include "game/player/net/ServerConfig.h"
#include "game/player/net/ServerHelper.h"
#include "game/social/TeamManager.h"
#include "game/store/iap/IAPManager.h"
#include "game/tasks/AchievementCfgData.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "tests/starter/Misfortune.h"

using namespace engine;
using namespace std::chrono_literals;

namespace {

constexpr const char* Usage =
    "player FOLDER SERVER [REQUEST:VALUE...] [killed|crashed|MOMENT]\n"
    "Plays without a window, on the device whose files are in the folder: logs in, does the requests one by "
    "one, and says what the player then has. WinMission is a request too: the last enemy falls. Give:ID "
    "gives a team-mate a blueprint, as his chat does. Buy:PRODUCT pays in the store, and WaitForGoods waits "
    "for what he has paid for. TakeRewards "
    "takes what waits for him: the day's reward, those of bulletins, and his stars'. When the game is "
    "killed, the last "
    "request is done by the server, and its answer is lost; when it crashes, the server may not even have "
    "heard of it. A moment is a number: the game is killed as soon as so many files have changed or answers "
    "have come.\n";

// The flag is never lowered: later profile updates, caused by the requests, change nothing.
struct LoginListener : Shared {
    bool isAnswered = false;
    void OnAnswer() { isAnswered = true; }
};

// Asks before the first step, so a condition that already holds costs none. Each pass gives the
// game 0.02 s but sleeps 2 ms, so game time can run up to ten times as fast as the clock. There is
// no limit here; the alarm in main ends a wait that is never fulfilled.
void StepUntil(Engine& engine, const std::function<bool()>& done) {
    while (!done()) {
        engine.Step(0.02f);
        std::this_thread::sleep_for(2ms);
    }
}

void WinMission() {
    BattleEventsCollector& events = *BattleEventsCollector::Inst();
    events.StartBattle(GameMode::Map_Defence, TerrainName::HY, 1, "C01", "a1");
    for (int enemy = 0; enemy < 3; ++enemy) events.AddEvent_UnitDestroy_AIPlane(1);
    events.AddEvent_MissionResult(GameResult::Win);
    auto* battle = SceneObject::Create("battle")->Add<BattleManager>();
    battle->ManualFinish();  // no page with the result is needed
    battle->CalcGameResult_Local();
}

// Also false while the scenes have no BillingClient, so waiting for goods includes waiting for
// that client to appear.
bool HasAllGoods() { return Scenes::Find<BillingClient>() && !IAPManager::Inst()->IsUnderway(); }

/// Pays for a product of the store.
void Buy(Engine& engine, const Text& productId) {
    // Does one thing per step: confirms when the dialog is shown, otherwise asks for the purchase.
    // It acts before it looks, and is done once HasAllGoods turns false, that is, when the
    // purchase is underway.
    const auto agree = [&] {
        auto* dialog = dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage", nullptr, false));
        if (dialog && dialog->Shown())
            dialog->OnTapRightBtn();
        else
            IAPManager::Inst()->PurchaseProduct(productId);
        return !HasAllGoods();
    };
    StepUntil(engine, &HasAllGoods);  // what he has paid for earlier comes first
    // Without this wait the next one would end at once, since HasAllGoods still holds until the
    // purchase begins.
    StepUntil(engine, agree);
    StepUntil(engine, &HasAllGoods);
}

/// Gives a team-mate one of the blueprints for which he has asked.
void Give(int askerId) {
    // The asker has to be in the team, as the member found is dereferenced at once.
    const TeamMember& asker = *ProfileMgr::TeamProfile().GetTeamMember(askerId);
    const Text plane = asker.DonationRequestProfile->PlaneCode();
    const int64_t time = asker.DonationRequestProfile->RequestTime();
    // The player's own profile decides first; the server hears only of a gift accepted there, with
    // the same plane, asker and time.
    if (TeamManager::OwnMember()->DonationProfile->Donation(plane, askerId, time))
        Client::Request("Donation", {plane, askerId, time});
}

void TakeRewards() {
    double timeToWait = 0;
    auto& days = ProfileMgr::RegisterRewardProfile();
    days.ReceiveRegisterReward(days.GetNextRewardDayIdx(timeToWait));
    for (const BulletinCfgItem* bulletin : ProfileMgr::BulletinProfile().GetAllNeedDisplayBulletin())
        ProfileMgr::BulletinProfile().CheckBulletin(bulletin->id);
    auto& achievements = ProfileMgr::AchievementProfile();
    achievements.RefreshAchievement();
    for (const Text& tag : CfgDataCollection::GetAchievementCfgData().GetAllAchievementTag())
        achievements.ReceiveAchievement(achievements.GetActiveAchievementId(tag));
}

void Request(Engine& engine, const std::string& call) {
    if (call == "WinMission") return WinMission();
    if (call == "TakeRewards") return TakeRewards();
    const auto words = Split(call, ':');
    if (words[0] == "Give") return Give(ReadNumber<int>(words[1]).value_or(0));
    if (words[0] == "Buy") return Buy(engine, words[1]);
    if (words[0] == "WaitForGoods") return StepUntil(engine, &HasAllGoods);
    Json::List values;
    // A value that is JSON keeps its type, any other goes as text: Donation:C01:7:0 sends the text
    // C01 and the numbers 7 and 0. No value can contain a colon, since the call is split there.
    for (size_t i = 1; i < words.size(); ++i)
        values.push_back(Json::Parse(words[i]).value_or(Json(words[i])));
    Client::Request(words[0], values);
}

void Play(const std::string& server, const std::vector<std::string>& requests, const std::string& end) {
    Engine engine;
    Time::FollowDevice();
    Startup::Open("Level1");
    TutorialMgr::LeaveOut();
    ServerConfig::SetUrl(server);
    DataAsset<ServerConfig>("ServerConfig")._timeOut = 300;  // nobody is here to try again on a busy machine
    const auto login = Make<LoginListener>();
    Messenger::AddListener(MessengerName::MSG_UserProfileUpdate, login.Get(), &LoginListener::OnAnswer);
    const auto isIdle = [] { return !ServerHelper::Inst()->connecting; };
    // The profile update alone is not enough: requests begin only when the connection is at rest
    // too.
    StepUntil(engine, [&] { return login->isAnswered && isIdle(); });

    for (const auto& request : requests) Request(engine, request);
    // SIGKILL cannot be caught, so no destructor runs. Coming before Flush, it may leave requests
    // unsent.
    if (end == "crashed") kill(getpid(), SIGKILL);
    Server::Inst()->Flush();
    engine.Step(0);  // they leave when it ends
    if (end == "killed") {
        // Gives the server more time, since the machine may be busy.
        for (int i = 0; i < 30; ++i) ServerHelper::Inst()->WaitBriefly();
        kill(getpid(), SIGKILL);
    }
    // The last answers have to be in before the line is printed, or it would show the player
    // without their effect.
    StepUntil(engine, isIdle);
    const UserProfile& player = *UserProfile::Inst();
    std::cout << player.UserAlias << " " << player.Exp() << " " << player.Gold() << " " << player.Diamond()
              << " " << PlaneLevelRecordMgr::Inst()->GetPlaneLevel("C01") << " "
              << WriteRecord(ProfileMgr::BattleChestProfile())["nd"].ToText() << " "
              << BlueprintRecordMgr::Inst()->GetOwnBlueprint("C01") << std::endl;
}

}  // namespace

int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    if (words.size() < 2) return std::cerr << Usage, 2;
    alarm(300);  // ends the program when no answer comes
    Files::SetFolders(words[0] + "/data", Files::InstalledFolder(), words[0] + "/temporary");
    Preferences::Reload();
    // The last part of the path names the device: /tmp/phone1 gives phone1, so another folder name
    // is another device. A slash at the end would leave the id empty.
    Identifys::GetDeviceId = [&] { return std::filesystem::path(words[0]).filename().string(); };
    std::string end;
    if (words.back() == "killed" || words.back() == "crashed") {
        end = words.back();
        words.pop_back();
    } else if (const auto moment = ReadNumber<int>(words.back())) {
        // A last word that reads as a number is a moment, not a request. It is set before Play so
        // that the first file change counts. A rename or deletion at that moment is not carried
        // out any more, while received bytes have already arrived.
        Misfortune::KillAt(*moment);
        words.pop_back();
    }
    Play(words[1], {words.begin() + 2, words.end()}, end);
}
