/*
 * Turns chat messages into JSON and back. Write and Read both wrap a message in Travelling, which
 * handles the class number, text and attributes and then calls the virtual Fields, so each member
 * is named once for both directions. Overrides call the Fields of their base first. Read finds the
 * class by its number in Classes, so a new class that travels needs an entry there that equals its
 * Type.
 */
#include "game/chat/TextMessage.h"

#include <unordered_map>

#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "game/social/RivalText.h"

using namespace engine;

namespace {

/// All of a message that travels, as a record.
struct Travelling {
    TextMessage* message;
    int type;

    void Fields(RecordFields& record) {
        record("_lctype", type)("_lctext", message->TextContent)("_lcattrs", message->Attributes);
        message->Fields(record);
    }
};

// Gives every class a function of the same signature, so that one table can hold them all.
template <class Message>
Ref<TextMessage> Create() {
    return Make<Message>();
}

/// The classes that travel, by their numbers.
const std::unordered_map<int, Ref<TextMessage> (*)()> Classes = {
    {-1, &Create<TextMessage>},       {11, &Create<ActionTextMessage>}, {12, &Create<CmdTextMessage>},
    {14, &Create<BattleTextMessage>}, {15, &Create<DonationMessage>},   {17, &Create<BattleUpdateMessage>},
    {18, &Create<SubCmdTextMessage>},
};

}  // namespace

/// Rivals have ids below 0.
Text TextMessage::ShownText() const { return SendId < 0 ? RivalText::Read(TextContent) : TextContent; }

// Fields can't be const, because reading fills the members through it too; hence the cast.
Json TextMessage::Write() const { return WriteRecord(Travelling{const_cast<TextMessage*>(this), Type()}); }

Ref<TextMessage> TextMessage::Read(const Json& json) {
    // Without a number the type is 0, which is not in the table, so the result is null as for an
    // unknown class.
    const int type = static_cast<int>(json["_lctype"].Number().value_or(0));
    const auto create = FindOr(Classes, type, nullptr);
    if (!create) return nullptr;
    auto message = create();
    ReadRecord(json, Travelling{message, type});
    return message;
}

void TextMessage::Fields(RecordFields& record) { record.Flag("_sent", Sent).Flag("_isvip", IsVip); }

void DonationMessage::Fields(RecordFields& record) {
    TextMessage::Fields(record);
    record("_alias", SendAlias)("_planeCode", PlaneCode);
}

void CmdTextMessage::Fields(RecordFields& record) {
    TextMessage::Fields(record);
    record("_cmd", Cmd).Flag("_compressed", Compressed);
}

// Through the chain of bases a part also carries "_cmd" and "_compressed", besides the flags of
// every message.
void SubCmdTextMessage::Fields(RecordFields& record) {
    CmdTextMessage::Fields(record);
    record("_cmdid", CmdId)("_sequence", Sequence)("_total", Total);
}

void BattleTextMessage::Fields(RecordFields& record) {
    TextMessage::Fields(record);
    record("_serverAddr", ServerAddress)("_plane", Plane)("_gameMode", GameMode)("_roomName", RoomName)(
        "_matchVersion", MatchVersion)("_title", SendTitle)("_alias", SendAlias)("_expire", ExpireAt)(
        "_teamId", TeamId);
}

void BattleUpdateMessage::Fields(RecordFields& record) {
    TextMessage::Fields(record);
    record("_roomName", RoomName)("_roomProperty", RoomProperty);
}

DonationRequestMessage::DonationRequestMessage(int userId, Text sendAlias, double requestTime, Text planeCode,
                                               int limit, int receiveNum)
    : TextMessage({}, std::move(sendAlias)),
      UserId(userId),
      RequestTime(requestTime),
      PlaneCode(std::move(planeCode)),
      Limit(limit),
      ReceiveNum(receiveNum) {
    // Seconds become the milliseconds that ServerTimestamp counts in: 12.5 gives 12500.
    ServerTimestamp = requestTime * 1000;
}

Text DonationRequestMessage::ToString() const {
    // The alias stands first in the text but is the last argument, hence {5}.
    return Format(
        "useralias : {5}, userid : {0}, RequestTime : {1}, PlaneCode : {2}, Limit : {3}, ReceiveNum : {4}",
        UserId, RequestTime, PlaneCode, Limit, ReceiveNum, SendAlias);
}
