#include "tests/pilots/RogueInTeams.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "game/config/ExpDataMgr.h"
#include "localserver/Now.h"

using namespace engine;

namespace {

constexpr const char *Captain = "captain", *Spy = "spy";
constexpr int Talk = Conversation::Length - 10;  // texts

}  // namespace

void RogueInTeams::FindTeam() {
    constexpr int LevelForTeams = 10;
    for (const char* userId : {Captain, Spy}) _server.LogIn(userId);
    Players players(_server.Folder());
    const int captain = players.FindUser(Captain)->Id();
    players.FindUser(Spy)->SetExp(ExpDataMgr::Inst()->GetMinExp(LevelForTeams));
    Team& team = players.CreateTeam(captain, Now());
    team.name = "Storks";
    team.conversation = _conversation = Conversations::NewOf(captain);
    _team = team.id;
    players.Save();
    for (int i = 0; i < Talk; ++i)
        Conversations::Of(_server.Folder())
            .Say(_conversation, {.sender = captain, .message = TextMessage("Good morning").Write()});
}

void RogueInTeams::Ask(const Text& deed, const std::vector<std::pair<const char*, Json::List>>& requests) {
    Json::List texts;
    int64_t time = Time::UtcMilliseconds();
    for (auto [method, values] : requests) {
        values.emplace_back(++time);
        texts.emplace_back(Json(Json::Object{{"method", method}, {"params", std::move(values)}}).Write());
    }
    _server.Send(deed, Spy, std::move(texts));
    _server.Pass(1, deed);
}

size_t RogueInTeams::CountTexts() const {
    const auto& all = Conversations::Of(_server.Folder())[_conversation].Texts();
    return static_cast<size_t>(std::ranges::count_if(all, [](const Said& said) {
        return TextMessage::Read(said.message)->TextContent == "Good morning";
    }));
}

void RogueInTeams::ComeAndGo() {
    constexpr int Times = 20;
    std::vector<std::pair<const char*, Json::List>> requests;
    for (int i = 0; i < Times; ++i) {
        requests.push_back({"RequestJoinTeam", {_team, ""}});
        requests.push_back({"LeftTeam", {}});
    }
    Ask("coming and going", requests);
    _server.NoteHarm("replaces a team's chat", CountTexts() < Talk);
}

void RogueInTeams::InviteWithMarks() {
    constexpr const char* Marks = "<size=90>me";
    const auto captain = _server.GoToChats(Captain), spy = _server.GoToChats(Spy);
    Ask("joining a team", {{"RequestJoinTeam", {_team, ""}}});
    BattleTextMessage invitation;
    invitation.Plane = Marks;
    BattleUpdateMessage news;
    news.RoomProperty = Marks;
    for (const TextMessage* message :
         {static_cast<const TextMessage*>(&invitation), static_cast<const TextMessage*>(&news)})
        spy->Say(_conversation, *message);
    _server.Pass(1, "inviting a team");
    const auto hasMarks = [](const Json& message) {
        return message.Write().find(Marks) != std::string::npos;
    };
    _server.NoteHarm("writes marks to a team", std::ranges::any_of(captain->messages, hasMarks));
    Ask("leaving a team", {{"LeftTeam", {}}});
}

void RogueInTeams::TellAnything() {
    if (!_device || _device->isGone) _device = _server.GoToChats(_name);
    _server.Pass(0.3, "coming to the chats");
    for (int count = _random.Range(1, 100); count > 0; --count) {
        Json::Object packet{
            {"conversation", _random.Chance(0.5f) ? Text(Conversations::World) : _values.DrawText()},
            {"message", _values.DrawAnything()},
            {"limit", _values.DrawAnything()},
            {"since", _values.DrawAnything()}};
        _random.Chance(0.1f)
            ? _device->SendText(_values.DrawText())
            : _device->Ask(static_cast<ChatOperation>(_random.Range(0, 13)), std::move(packet));
    }
    _server.Pass(0.3, "telling the chats anything");
}
