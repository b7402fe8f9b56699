#include "game/player/net/Server.h"

#include <algorithm>

#include "game/common/Identifys.h"
#include "game/common/ObbManager.h"
#include "game/player/ProfileMgr.h"
#include "game/player/SnapshotProfile.h"
#include "game/player/TimeManager.h"
#include "game/player/net/RPCModelClient.h"

using namespace engine;

namespace {

// clang-format off

/// Requests that are sent at once and stored on the disk all the same: the player has paid or fought for them,
/// or the game has given him something that he can already spend, or said that he has it, or he wants to see
/// what is in a chest. So are all requests that wait.
constexpr std::string_view KeptRequests[] = {
    "InAppPurchase_GooglePlay", "InAppPurchase_Starloom", "InAppPurchase_AppStore",
    "InAppPurchase_AppStore_WithChannel", "InAppPurchase_Amazon", "PurchasePlane", "PurchasePushPlane",
    "CalcBattleResult", "CollectResource", "ReclaimEquipment", "PurchasePremium", "FlushTestMetod",
    "CompleteTutorialStage", "SharedPlaneSuccess", "MarketPurchase", "GoldExchange", "PurchaseBlueprintGift",
    "OpenBattleChest", "OpenIAPChest", "PurchaseSupplyIapChest", "FestivalExchange", "CheckBulletin",
};

// clang-format on

/// Whatever the player takes is stored, too: he may not be able to take it later.
bool IsKept(std::string_view method) {
    return method.starts_with("Receive") || std::ranges::find(KeptRequests, method) != std::end(KeptRequests);
}

/// Who plays, and at whose server. The file of his requests has this name.
Text Player() { return Identifys::NameHere(Identifys::UserId()); }

}  // namespace

bool Server::HandRequest(bool withMask, std::string_view method, const Json::List& param) {
    if (Player() != _player) {  // pages of the last player may still send requests for him
        Log::Warning(Text(method) + " is not sent: nobody has logged in");
        return false;
    }
    ProfileMgr::SnapshotProfile().TakeSnapshot();
    if (const std::optional<bool> isDone = RPCModelClient::Apply(method, param)) {
        if (*isDone) CreateRPCData(true, method, param);
        return *isDone;
    }
    this->withMask |= withMask;
    if (withMask) helper->ShowMask();  // another finger may be about to tap
    CreateRPCData(IsKept(method), method, param);
    Flush();
    return true;
}

void Server::CreateRPCData(bool isKept, std::string_view method, Json::List param) {
    param.emplace_back(NextTime());
    const Json data = Json::Object{{"method", method}, {"params", std::move(param)}};
    SaveRPCData(data.Write(), isKept);
}

/// The time of a request. No two are the same, because the server recognises a repeated request by its text.
int64_t Server::NextTime() {
    // Milliseconds; when the clock was set back further, times continue from the new one.
    constexpr int64_t Burst = 1000;
    const auto now = static_cast<int64_t>(TimeManager::Inst()->ServerTime_MS());
    const bool isTaken = now <= _lastTime && _lastTime < now + Burst;
    return _lastTime = isTaken ? _lastTime + 1 : now;
}

void Server::SaveRPCData(const std::string& data, bool isKept) {
    RPCDatas.push_back(data);
    // A request that can't be stored on the disk doesn't wait, so that it is not lost with the game.
    if (isKept && _file && !Contain([&] { _file->Add(data); }, this)) Flush();
}

void Server::Flush() {
    if (!RPCDatas.empty()) StartRoutine(SendAtFrameEnd());
}

Routine Server::SendAtFrameEnd() {
    co_await EndOfFrame();
    Send();
}

void Server::Send() {
    if (RPCDatas.empty()) return;
    helper->InsertPrimaryQueue(std::exchange(RPCDatas, {}), std::exchange(withMask, false), _file);
}

void Server::LoadRPCData() {
    if (Player() == _player) return;  // the file was read in this run already
    ClearRPCData();
    _player = Player();
    _file = Make<RequestFile>(_player);
    RPCDatas = _file->All();
}

void Server::ClearRPCData() {
    RPCDatas.clear();
    withMask = false;
    helper->Clear();
    _player = nullptr;
    _file = nullptr;
}

void Server::OnApplicationPause(bool paused) {
    if (paused && ObbManager::ObbLoaded()) Send();  // no frame may follow
}

void Server::OnApplicationQuit() {
    Send();
    helper->WaitBriefly();
}
