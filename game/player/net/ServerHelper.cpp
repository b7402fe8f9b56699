#include "game/player/net/ServerHelper.h"

#include <chrono>
#include <thread>

#include "engine/data/DateTime.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/battle/missions/BattleManager.h"
#include "game/boot/Utils.h"
#include "game/common/DESEncryption.h"
#include "game/common/DeviceSignature.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/Identifys.h"
#include "game/common/LanguageManager.h"
#include "game/player/TimeManager.h"
#include "game/player/net/JsonRPC.h"
#include "game/player/net/ServerConfig.h"
#include "game/player/net/ServerDialog.h"
#include "game/ui/pages/UGUIMaskPage.h"

using namespace engine;
using GameFramework::GameConfig;

namespace {

HttpRequest::Fields WriteForm(const Text& userId, const Text& host, const std::vector<std::string>& data,
                              bool tellsSecret) {
    const TimeSpan sinceYearOne = DateTime::FromUnix(Time::UtcMilliseconds()) - DateTime();
    // This does not use Inst(), which is none while the game quits, when requests are sent, too.
    const double serverTime = Scenes::Find<TimeManager>()->ServerTime_MS();
    const std::string envelope =
        JsonRPC::ConstructJSONRPC("GameLogic:HandleRequest", userId, serverTime, data);
    const Text key = EmbeddedConfig::Http(), secret = Identifys::DeviceSecret();
    const Text batch = DESEncryption::Encrypt(envelope, key);
    HttpRequest::Fields form{{"version", GameConfig::Version()},
                             {"platform", ToText(GameConfig::Platform())},
                             {"language", ToText(LanguageManager::CurrentLanguage())},
                             {"channel", GameConfig::ChannelId()},
                             {"region", ToText(GameConfig::Region())},
                             {"timestamp", std::to_string(sinceYearOne.Milliseconds())},
                             {"zoom", std::to_string(Time::ZoneOffset())},
                             {"RPCData", batch},
                             {"signature", DeviceSignature::OfBatch(secret, batch)}};
    if (tellsSecret) form.push_back({"secret", DESEncryption::Encrypt(secret, key)});
    if (!host.IsNone()) form.push_back({"host", host});
    return form;
}

/// Handles the server's answer. None when that has worked; otherwise the reason.
Text HandleAnswer(const HttpRequest& request) {
    if (!request.IsDone()) return "time out ";
    if (!request.ErrorText().IsNone()) return request.ErrorText();
    if (request.Status() >= 400) return "status " + std::to_string(request.Status());
    Text reply;
    Contain([&] { reply = DESEncryption::Decrypt(request.Body(), EmbeddedConfig::Http()); });
    return JsonRPC::ParseJSONRPC(reply) ? Text() : "this is no reply";
}

/// False during battles and on the way to another scene, where no dialog may open.
bool CanInterrupt() { return !BattleManager::Exist() || BattleManager::Inst()->OverPageReady; }

}  // namespace

void ServerHelper::ShowMask() {
    const bool mustRetry = running && !connecting;
    if (!mustRetry) Contain([] { UGUIMaskPage::ShowMaskPage(); }, this);
}

void ServerHelper::InsertPrimaryQueue(const std::vector<std::string>& data, bool withMask,
                                      RequestFile* file) {
    if (!primaryQueue) primaryQueue = Make<Batch>(Identifys::UserId(), Identifys::Host(), file);
    primaryQueue->data.insert(primaryQueue->data.end(), data.begin(), data.end());
    primaryQueue->withMask |= withMask;
    primaryQueue->later = Make<LaterDeeds>();
    running ? RefreshMask() : CheckPrimaryQuene();
}

void ServerHelper::CheckPrimaryQuene() {
    if (!primaryQueue) return;
    running = std::exchange(primaryQueue, nullptr);
    StartRoutine(Connect(running));
}

Routine ServerHelper::Connect(Ref<Batch> batch) {
    const Text address = ServerConfig::Url();
    Log::Info(address);
    const auto request = _request = HttpRequest::PostForm(
        address, WriteForm(batch->userId, batch->host, batch->data, !_hasToldSecret), 0);
    const double end = Time::SinceStart() + ServerConfig::TimeOut();
    SetConnecting(true);
    co_await Until([=] { return !batch || request->IsDone() || Time::SinceStart() >= end; });
    if (!batch || Scenes::IsQuitting()) co_return;  // the next start sends the requests again
    SetConnecting(false);
    if (const Text fault = HandleAnswer(*request); !fault.IsNone()) {
        Log::Error("www error : " + fault + "\n" + address);
        StartRoutine(ConnectFailed(batch));
        co_return;
    }
    if (batch->file) Contain([&] { batch->file->Remove(batch->data); }, this);
    if (!batch) co_return;  // the answer was for another player, who has logged in meanwhile
    _hasToldSecret = true;
    running = nullptr;
    CheckPrimaryQuene();
}

/// Offers to try again. The dialog may disappear with its scene, without an answer.
Routine ServerHelper::ConnectFailed(Ref<Batch> batch) {
    co_await NextFrame();  // dialogs about the answer come first
    while (batch && !connecting) {
        if (CanInterrupt() && UGUIDialogPage::CanOpen()) AskToRetry(batch);
        co_await NextFrame();
    }
}

/// When somebody else serves at his host's address now, a guest logs in there. His requests wait on the disk
/// until he is back at his host's.
void ServerHelper::AskToRetry(Batch* batch) {
    const DialogOptions options{.closeVisible = false, .cancelable = false};
    if (_request->Status() == OtherServer) {
        const auto logIn = [] { ZQ::Utils::SwitchAccount(Identifys::UserId()); };
        return UGUIDialogPage::Show("Info", "OtherServer", "", {"Reload", logIn}, options);
    }
    const Callable<void()> retry{batch, [this, batch] { StartRoutine(Connect(batch)); }};
    UGUIDialogPage::Show("ConnectFailed", "ConnectFailedMsg", "", {"Retry", retry}, options);
}

void ServerHelper::SetConnecting(bool isConnecting) {
    connecting = isConnecting;
    RefreshMask();
}

/// Shows the mask as long as somebody waits for an answer that can still come.
void ServerHelper::RefreshMask() {
    if (!running->withMask && !(primaryQueue && primaryQueue->withMask)) return;
    Contain([&] { connecting ? UGUIMaskPage::ShowMaskPage() : UGUIMaskPage::HideMaskPage(); }, this);
}

void ServerHelper::WaitBriefly() const {
    constexpr std::chrono::milliseconds step(10);
    for (int i = 0; i < 100 && connecting && !_request->IsDone(); ++i) std::this_thread::sleep_for(step);
}

void ServerHelper::Clear() {
    if (connecting) SetConnecting(false);
    if (running) running->Forget();
    running = primaryQueue = nullptr;
    _hasToldSecret = false;
}

void ServerHelper::KeepDeedsThrough(const std::function<void()>& import) {
    if (!running) return import();
    const Ref<LaterDeeds> later = running->later, waiting = primaryQueue ? primaryQueue->later : nullptr;
    later->KeepThrough(import, waiting);
}
