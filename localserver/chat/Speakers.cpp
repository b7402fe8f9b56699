#include "localserver/chat/Speakers.h"

#include <cmath>

#include "engine/data/Regex.h"
#include "engine/scene/Time.h"
#include "game/chat/InputFilter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/UtilArgs.h"
#include "localserver/Now.h"
#include "localserver/chat/TypedText.h"

using namespace engine;

namespace {

/// So many messages a player may send at once, and so many in a second over a longer time. The game lets him
/// write one in four seconds, in each of two chats.
constexpr double LongestBreath = 8, BreathPerSecond = 0.5;
/// Who sends so many more that nobody gets is banned.
constexpr double Patience = 30;
constexpr double BanLasts = 600;  // seconds
constexpr const char* BannedUntil = "ForbiddenTextTime";

/// The limit for a message with all that belongs to it, in bytes.
constexpr size_t LongestMessage = 2 * 1024;

/// Whether the game sends such messages of its player.
bool IsOfPlayers(const TextMessage& message, bool isInWorld) {
    if (message.Type() == TextMessage().Type()) return true;
    if (const auto* command = dynamic_cast<const CmdTextMessage*>(&message))
        return !isInWorld && command->Type() == CmdTextMessage().Type() && !command->Compressed &&
               (command->Cmd == ToText(CMD::CANCEL_TEAMBATTLE) ||
                command->Cmd == ToText(CMD::DELETE_BATTLEMSG));
    return !isInWorld && (dynamic_cast<const BattleTextMessage*>(&message) ||
                          dynamic_cast<const BattleUpdateMessage*>(&message));
}

/// Whether the message has only such planes and numbers as the game writes: "1/2" for one of two players.
bool IsPlain(const TextMessage& message) {
    static const Regex count(R"(^\d/\d$)");
    if (const auto* news = dynamic_cast<const BattleUpdateMessage*>(&message))
        return count.IsFoundIn(news->RoomProperty);
    const auto* invitation = dynamic_cast<const BattleTextMessage*>(&message);
    return !invitation || PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(invitation->Plane);
}

Text Clean(const Text& text) {
    const MiscCfgData& limits = CfgDataCollection::GetMiscCfgData();
    return TypedText::Clean(text, limits.ChatTextLineLimit, limits.ChatTextLimit);
}

}  // namespace

Ref<TextMessage> Speakers::Admit(int playerId, const Json& said, bool isInWorld) {
    if (said.Write().size() > LongestMessage) return nullptr;
    const auto message = TextMessage::Read(said);
    if (!message || !IsOfPlayers(*message, isInWorld) || !IsPlain(*message) || !HasBreath(playerId))
        return nullptr;
    Players players(_folder);
    const Player* speaker = players.Find(playerId);
    if (!speaker || (*speaker)[BannedUntil].Number().value_or(0) > Now()) return nullptr;
    if (dynamic_cast<const CmdTextMessage*>(message.Get()) && _mayCallOff &&
        !_mayCallOff(speaker->UserId(), message->TextContent))
        return nullptr;
    const Team* team = players.TeamOf(*speaker);
    message->IsVip = speaker->IsVipAt(Now());
    message->Attributes.clear();
    if (message->Type() == TextMessage().Type()) {
        message->TextContent = Clean(message->TextContent);
        if (InputFilter::IsBlank(message->TextContent)) return nullptr;
        message->Attributes = {{"type", isInWorld ? "ChatRoom" : "Group"},
                               {"extra", players.Introduce(playerId)}};
    }
    if (auto* invitation = dynamic_cast<BattleTextMessage*>(message.Get())) {
        const double latest = Now() + UtilArgs::Inst()->TeamBattleTimeoutInterval;
        invitation->TextContent = Clean(message->TextContent);
        invitation->SendAlias = speaker->Name();
        invitation->SendTitle = static_cast<int>(team->TitleOf(playerId));
        invitation->TeamId = team->id;
        invitation->ExpireAt = std::min(invitation->ExpireAt, static_cast<int64_t>(latest * 1000));
    }
    return message;
}

/// Also notes that he says something. Who goes on although nobody hears him is banned for a while.
bool Speakers::HasBreath(int playerId) {
    const double now = Time::SinceStart();
    Breath& breath = _breaths.try_emplace(playerId, LongestBreath, now).first->second;
    const double back = (now - std::exchange(breath.at, now)) * BreathPerSecond;
    breath.left = std::min(breath.left + back, LongestBreath) - 1;
    if (breath.left < -Patience) {
        breath.left = 0;
        Ban(playerId);
    }
    return breath.left >= 0;
}

void Speakers::Ban(int playerId) const {
    Players players(_folder);
    Player& player = *players.Find(playerId);
    player.Set(BannedUntil, std::floor(Now()) + BanLasts);
    players.Wake(playerId);
    players.Save();
}

void Speakers::CorrectBan(Player& player, const ClockChange& clock) {
    auto end = player[BannedUntil].Number();
    if (!end) return;
    clock.CorrectEnd(*end, BanLasts);
    player.Set(BannedUntil, *end);
}
