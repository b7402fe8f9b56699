/*
 * Hands requests to a game server held in this process, as players' devices would send them, and
 * measures how much processor time the server spends on them. A request is wrapped, encrypted and
 * signed, then goes through Answer and Work; Work keeps the longest single piece of work and the
 * deed behind it. Devices for rooms and chats connect to the server's ports and are updated here
 * by Pass, between short steps of the server.
 */
#include "tests/pilots/WatchedServer.h"

#include <algorithm>
#include <ctime>

#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/common/DESEncryption.h"
#include "game/common/EmbeddedConfig.h"

using namespace engine;

namespace {

/// Lets devices hear what has come for them, and forgets those that have gone.
template <class Device>
void Update(std::vector<std::weak_ptr<Device>>& devices) {
    // Expired devices must go first: lock() gives null for them, and the next line calls through
    // it unchecked.
    std::erase_if(devices, [](const auto& device) { return device.expired(); });
    for (const auto& device : devices) device.lock()->Update();
}

// The signature is made from this encrypted text, so callers keep the result for both.
Text Envelope(const Text& userId, const Text& device, Json::List requests) {
    const Json params = Json::List{std::move(requests), userId, device};
    return DESEncryption::Encrypt(Json(Json::Object{{"params", params}}).Write(), EmbeddedConfig::Http());
}

}  // namespace

WatchedServer::WatchedServer(int64_t start)
    : _folder(Files::PersistentFolder() + "/players"), _server(_folder, start) {}

// Sends the secret itself, encrypted. Send merely signs with the class's own Secret and names its
// own Device, whatever was given here.
void WatchedServer::LogIn(const Text& userId, const Text& secret, const Text& device) {
    const Text data = Envelope(userId, device, {R"({"method": "Login", "params": [0]})"});
    Answer("logging in", {.path = std::string(GameServer::Path),
                          .fields = {{"RPCData", data},
                                     {"secret", DESEncryption::Encrypt(secret, EmbeddedConfig::Http())},
                                     {"signature", DeviceSignature::OfBatch(secret, data)}}});
}

Json WatchedServer::Send(const Text& deed, const Text& userId, Json::List requests) {
    const Text data = Envelope(userId, Device, std::move(requests));
    const HttpServer::Answer answer =
        Answer(deed, {.path = std::string(GameServer::Path),
                      .fields = {{"RPCData", data}, {"signature", DeviceSignature::OfBatch(Secret, data)}}});
    const auto reply = Json::Parse(DESEncryption::Decrypt(answer.body, EmbeddedConfig::Http()));
    if (!reply) throw Error("the server has no answer to " + deed);
    return (*reply)["params"];
}

HttpServer::Answer WatchedServer::Answer(const Text& deed, const HttpServer::Request& request) {
    HttpServer::Answer answer{.goOn = [&] { return _server.Answer(request); }};
    // Answers can come in stages, each measured alone. The copy is needed because the next line
    // overwrites the answer that holds goOn.
    while (const auto goOn = answer.goOn) {
        answer = {"", 500};  // unless there is no error
        Work(deed, [&] { Contain([&] { answer = goOn(); }); });
    }
    return answer;
}

// The caller owns the device. Once he drops it, the next Pass forgets it.
std::shared_ptr<RoomDevice> WatchedServer::GoToRooms(const Text& userId) {
    const auto device = std::make_shared<RoomDevice>(_server.RoomsPort(), userId, Secret);
    _roomDevices.push_back(device);
    return device;
}

std::shared_ptr<ChatDevice> WatchedServer::GoToChats(const Text& userId) {
    const auto device = std::make_shared<ChatDevice>(_server.ChatsPort(), userId, Secret);
    _chatDevices.push_back(device);
    return device;
}

// WorkUntil takes minutes, hence the division. Short steps let devices react in between.
void WatchedServer::Pass(double seconds, const Text& deed) {
    constexpr double Step = 0.1;
    for (const double end = Time::SinceStart() + seconds; Time::SinceStart() < end;) {
        Work(deed, [&] { _server.WorkUntil((Time::SinceStart() + Step) / 60); });
        Update(_roomDevices);
        Update(_chatDevices);
    }
}

// On a tie the earlier deed stays.
void WatchedServer::Work(const Text& deed, const std::function<void()>& work) {
    const std::clock_t start = std::clock();
    work();
    const double seconds = static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
    if (seconds <= _longestWait) return;
    _longestWait = seconds;
    _slowestDeed = deed;
}

// Deeds that harmed nobody are listed too, with 0, so a filled map proves nothing.
bool WatchedServer::HasHarmed() const {
    return std::ranges::any_of(_harms, [](const auto& deed) { return deed.second > 0; });
}

Text WatchedServer::Report() const {
    Text report = Format("others waited for {0:F2} s: {1}\n", _longestWait, _slowestDeed);
    for (const auto* deeds : {&_gains, &_harms})
        for (const auto& [deed, count] : *deeds) report += Format("{0}: {1}\n", deed, count);
    return report;
}
