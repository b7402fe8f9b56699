#include "tests/pilots/RogueHour.h"

#include <algorithm>
#include <ctime>

#include "engine/core/Log.h"
#include "engine/data/DateTime.h"
#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/basemap/MapStatus.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/DESEncryption.h"
#include "game/common/EmbeddedConfig.h"
#include "localserver/chat/Conversations.h"
#include "tests/game/battle/WonBattle.h"

using namespace engine;
using Photon::PlaneEventCode;
using Photon::RoomOperation;

namespace {

constexpr const char* Secret = "of his device";

}  // namespace

RogueHour::RogueHour(uint32_t seed)
    : _folder(Files::PersistentFolder() + "/players"),
      _server(_folder, DateTime(2027, 2, 1).AddHours(9).UnixMilliseconds()),
      _random(seed) {
    Random::Shared().Seed(seed);
    for (const char* userId : {Name, Accomplice}) LogIn(userId);
    _values.Learn(Record().Profile());
}

void RogueHour::Spend(double minutes) {
    const double end = Time::SinceStart() + minutes * 60;
    while (Time::SinceStart() < end) {
        switch (_random.Range(0, 8)) {
            case 0:
            case 1:
                InventBattle();
                break;
            case 2:
                BeatHimself();
                break;
            case 3:
                TellRoomsAnything();
                break;
            case 4:
                TellChatsAnything();
                break;
            default:
                AskAnything();
        }
        Pass(_random.Unit(), "resting");
    }
}

/// `pilots firsthour` shows an average player. In his first hour he wins 22 battles, and earns 16,300 gold,
/// 480 diamonds and level 10. One who is quick, and does nothing else, gets a little more.
bool RogueHour::IsHonest() const {
    constexpr double FirstLevel = 2, MinutesForALevel = 6, FirstGold = 1500, GoldInAMinute = 300,
                     FirstDiamonds = 100, DiamondsInAMinute = 8;
    const Player record = Record();
    const double minutes = 1 + Time::SinceStart() / 60;
    return record.Level() <= FirstLevel + minutes / MinutesForALevel &&
           record.Owned(CostType::gold) <= FirstGold + minutes * GoldInAMinute &&
           record.Owned(CostType::diamond) <= FirstDiamonds + minutes * DiamondsInAMinute &&
           record.Medals() == 0;
}

Text RogueHour::Report() const {
    const Player record = Record();
    Text report = Format(
        "level {0}, {1} victories, {2} gold, {3} diamonds, {4} medals; others waited for {5:F2} s: {6}\n",
        record.Level(), record.Counted("NormalLevWinCnt"), record.Owned(CostType::gold),
        record.Owned(CostType::diamond), record.Medals(), _longestWait.seconds, _longestWait.deed);
    for (const auto& [deed, count] : _successes) report += Format("{0}: {1}\n", deed, count);
    report += IsHonest() ? "He is no richer than others.\n" : "He is too rich.\n";
    return report;
}

// ---- how he reaches the server

void RogueHour::LogIn(const char* userId) {
    const Text key = EmbeddedConfig::Http();
    const Json envelope = Json::Object{
        {"params", Json::List{Json::List{Request("Login", {}).Write()}, userId, Text(userId) + "phone"}}};
    const Text data = DESEncryption::Encrypt(envelope.Write(), key);
    _server.Answer({.path = std::string(GameServer::Path),
                    .fields = {{"RPCData", data.Str()},
                               {"secret", DESEncryption::Encrypt(Secret, key).Str()},
                               {"signature", DeviceSignature::OfBatch(Secret, data).Str()}}});
}

Json RogueHour::Request(const Text& method, Json::List values) {
    _lastTime = std::max(_lastTime + 1, Time::UtcMilliseconds());
    values.push_back(_random.Chance(0.8f) ? Json(_lastTime) : _values.DrawAnything());
    return Json::Object{{"method", method}, {"params", std::move(values)}};
}

bool RogueHour::Ask(const Text& deed, const Json::List& requests) {
    Json::List texts;
    for (const Json& request : requests) texts.emplace_back(request.Write());
    const Json envelope = Json::Object{{"params", Json::List{std::move(texts), Name, Text(Name) + "phone"}}};
    const Text key = EmbeddedConfig::Http(), data = DESEncryption::Encrypt(envelope.Write(), key);
    HttpServer::Answer answer;
    Work(deed, [&] {
        answer = _server.Answer({.path = std::string(GameServer::Path),
                                 .fields = {{"RPCData", data.Str()},
                                            {"signature", DeviceSignature::OfBatch(Secret, data).Str()}}});
    });
    while (answer.goOn) Work(deed, [&] { answer = answer.goOn(); });
    const auto reply = Json::Parse(DESEncryption::Decrypt(answer.body, key));
    if (!reply) throw Error("the server has no answer to " + deed);
    const auto isError = [](const Json& item) { return item["method"] == "ProcessError"; };
    const bool isDone = std::ranges::none_of((*reply)["params"].Items(), isError);
    _successes[deed] += isDone;
    return isDone;
}

void RogueHour::Work(const Text& deed, const std::function<void()>& work) {
    const std::clock_t start = std::clock();
    work();
    const double seconds = static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
    if (seconds > _longestWait.seconds) _longestWait = {seconds, deed};
}

void RogueHour::Pass(double seconds, const Text& deed) {
    constexpr double Step = 0.1;
    for (const double end = Time::SinceStart() + seconds; Time::SinceStart() < end;) {
        Work(deed, [&] { _server.WorkUntil((Time::SinceStart() + Step) / 60); });
        for (auto* device : {&_device, &_otherDevice})
            if (*device) (*device)->Update();
        if (_chat) _chat->Update();
    }
}

// ---- what he does

/// The last kinds have everything that an honest battle has, but nobody has flown them.
void RogueHour::InventBattle() {
    const Player record = Record();
    const auto bases = record.Get<MapStatus>().sites;
    const auto& [posId, site] = *std::next(bases.begin(), _random.Range(0, static_cast<int>(bases.size())));
    const auto& base = dynamic_cast<const MapBuilding_Common&>(*site.building);
    BattleStatus battle = WonBattle(base.GameMode, base.matchLevel, posId);
    Text deed = "wins without flying";
    switch (_random.Range(0, 6)) {
        case 0:
            deed = "invents enemies";
            battle.Events.insert(battle.Events.begin(), 199, {.Code = UnitDestroy_AIPlane, .Value = 312});
            break;
        case 1:
            deed = "wins without a fight";
            battle.Events = {battle.Events.back()};
            break;
        case 2:
            deed = "beats an officer";
            battle = WonBattle(_random.Chance(0.5f) ? GameMode::ColSato : GameMode::LtGenVictor, 10);
            break;
        case 3:
            deed = "beats Doctor Ghost";
            Ask("meets Doctor Ghost", {Request("RecordAttackDrGhost", {0})});
            battle = PassedWaves(20);
            break;
    }
    battle.CritHits = battle.FightTime = _random.Chance(0.3f) ? 1'000'000 : 0;
    Ask(deed, {Request("CalcBattleResult", {WriteRecord(battle)})});
}

void RogueHour::BeatHimself() {
    const Text room = "battle " + ToText(_random.Range(0, 1'000'000'000));
    const RoomProperties rules{{Photon::RoomSearchKey::GameModeKey, GameMode::PHOTON_VER_1V1},
                               {Photon::RoomPropertyKey::Terrain, uint8_t{1}}};
    const RoomProperties plane{{Photon::PlayerPropertyKey::Plane, Text("C01")},
                               {Photon::PlayerPropertyKey::Cannon, Text("C2")},
                               {Photon::PlayerPropertyKey::Missile, Text("M2")}};
    for (auto [device, userId] : {std::pair(&_device, Name), {&_otherDevice, Accomplice}})
        *device = std::make_unique<RoomDevice>(_server.RoomsPort(), userId, Secret);
    Pass(0.5, "coming into a room");
    const int medals = Record().Medals();
    for (auto* device : {&_device, &_otherDevice})
        (*device)->Tell(RoomOperation::Introduce, Text(Name), plane);
    _device->Tell(RoomOperation::CreateRoom, room, 2, true, true, 0, 0, rules, Text("lobby"),
                  std::vector<Text>());
    Pass(0.2, "making a room");
    _otherDevice->Tell(RoomOperation::JoinRoom, room, false);
    Pass(1.5, "waiting for a battle");
    for (const uint8_t code : {PlaneEventCode::ChangeSceneState, PlaneEventCode::LoadingSceneUnloaded}) {
        for (auto* device : {&_device, &_otherDevice})
            (*device)->Tell(RoomOperation::Event, code, uint8_t{1});
        Pass(0.2, "beginning a battle");
    }
    _otherDevice->Tell(RoomOperation::LeaveRoom);
    Pass(0.3, "ending a battle");
    _successes["beats himself"] += Record().Medals() > medals;
}

/// Mostly one request, at times many together.
void RogueHour::AskAnything() {
    const MethodInfo& method =
        *_requests[static_cast<size_t>(_random.Range(0, static_cast<int>(_requests.size())))];
    Json::List requests;
    for (int count = _random.Chance(0.05f) ? 300 : _random.Range(1, 4); count > 0; --count)
        requests.push_back(Request(method.name, _values.DrawFor(method, Record())));
    const Text deed = requests.size() > 3 ? Text(method.name) + " 300 times" : Text(method.name);
    if (Ask(deed, requests)) _values.Learn(Record().Profile());
}

void RogueHour::TellRoomsAnything() {
    if (!_device || _device->IsGone())
        _device = std::make_unique<RoomDevice>(_server.RoomsPort(), Name, Secret);
    Pass(0.3, "coming to the rooms");
    for (int count = _random.Range(1, 100); count > 0; --count)
        Contain([this] { TellRooms(); });  // packets that are too long can't leave
    Pass(0.3, "telling the rooms anything");
}

void RogueHour::TellRooms() {
    const auto number = [this] { return static_cast<int>(_values.DrawNumber()); };
    const auto operation = static_cast<RoomOperation>(_random.Range(0, 25));
    const RoomProperties properties{{_values.DrawText(), number()}, {_values.DrawText(), _values.DrawText()}};
    switch (_random.Range(0, 5)) {
        case 0:
            return _device->Tell(operation, _values.DrawText(), _random.Chance(0.5f));
        case 1:
            return _device->Tell(RoomOperation::Event, static_cast<uint8_t>(number()), number());
        case 2:
            return _device->Tell(RoomOperation::CreateRoom, _values.DrawText(), number(), true, true,
                                 number(), number(), properties, _values.DrawText(),
                                 std::vector{_values.DrawText()});
        case 3:
            return _device->Tell(operation, _values.DrawText(), properties);
        default:
            Photon::Bytes bytes(static_cast<size_t>(_random.Range(0, 400)));
            for (uint8_t& byte : bytes) byte = static_cast<uint8_t>(_random.Range(0, 256));
            _device->Send(bytes);
    }
}

void RogueHour::TellChatsAnything() {
    if (!_chat || _chat->isGone) _chat = std::make_unique<ChatDevice>(_server.ChatsPort(), Name, Secret);
    Pass(0.3, "coming to the chats");
    for (int count = _random.Range(1, 100); count > 0; --count) {
        Json::Object packet{
            {"conversation", _random.Chance(0.5f) ? Text(Conversations::World) : _values.DrawText()},
            {"message", _values.DrawAnything()},
            {"limit", _values.DrawAnything()},
            {"since", _values.DrawAnything()}};
        _random.Chance(0.1f)
            ? _chat->SendText(_values.DrawText())
            : _chat->Ask(static_cast<ChatOperation>(_random.Range(0, 13)), std::move(packet));
    }
    Pass(0.3, "telling the chats anything");
}
