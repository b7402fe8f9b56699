#include "game/player/net/Server.h"

#include <algorithm>

#include "game/common/Identifys.h"
#include "game/common/ObbManager.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/net/RPCModelClient.h"

using namespace engine;

namespace {

// clang-format off

/// What the device has done already is kept on the disk until it is answered; so are these, which were paid or
/// fought for.
constexpr std::string_view KeptRequests[] = {
    "InAppPurchase_GooglePlay", "InAppPurchase_Starloom", "InAppPurchase_AppStore",
    "InAppPurchase_AppStore_WithChannel", "InAppPurchase_Amazon", "PurchasePlane", "PurchasePushPlane",
    "CalcBattleResult", "FlushTestMetod",
};

// clang-format on

}  // namespace

bool Server::HandRequest(bool withMask, std::string_view method, const Json::List& param) {
    if (Identifys::UserId() != _userId) {  // pages of the last player may still ask for him
        Log::Warning(Text(method) + " is not sent: nobody has logged in");
        return false;
    }
    ProfileMgr::SnapshotProfile().TakeSnapshot();
    if (const std::optional<bool> isDone = RPCModelClient::Apply(method, param)) {
        if (*isDone) CreateRPCData(true, method, param);
        return *isDone;
    }
    this->withMask |= withMask;
    CreateRPCData(std::ranges::find(KeptRequests, method) != std::end(KeptRequests), method, param);
    Flush();
    return true;
}

void Server::CreateRPCData(bool isKept, std::string_view method, Json::List param) {
    param.emplace_back(NextTime());
    const Json data = Json::Object{{"method", method}, {"params", std::move(param)}};
    SaveRPCData(data.Write(), isKept);
}

/// The server knows a request that is sent again by its text, so no two may be the same.
int64_t Server::NextTime() {
    constexpr int64_t Burst = 1000;  // a clock that was set back further counts from there
    const auto now = static_cast<int64_t>(TimeManager::Inst()->ServerTime_MS());
    const bool isTaken = now <= _lastTime && _lastTime < now + Burst;
    return _lastTime = isTaken ? _lastTime + 1 : now;
}

void Server::SaveRPCData(const std::string& data, bool isKept) {
    RPCDatas.push_back(data);
    // What the disk does not take would be lost with the game.
    if (isKept && _file && !Contain([&] { _file->Add(data); }, this)) Flush();
}

void Server::Flush() {
    if (RPCDatas.empty()) return;
    helper->InsertPrimaryQueue(std::exchange(RPCDatas, {}), std::exchange(withMask, false), _file);
}

void Server::LoadRPCData() {
    const Text userId = Identifys::UserId();
    if (userId == _userId) return;  // this run has all that he asked
    ClearRPCData();
    _userId = userId;
    _file = Make<RequestFile>(userId);
    RPCDatas = _file->All();
}

void Server::ClearRPCData() {
    RPCDatas.clear();
    helper->Clear();
    _userId = nullptr;
    _file = nullptr;
}

void Server::OnApplicationPause(bool paused) {
    if (paused && ObbManager::ObbLoaded()) Flush();
}

void Server::OnApplicationQuit() {
    Flush();
    helper->WaitBriefly();
}
