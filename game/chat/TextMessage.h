#pragma once

#include "engine/core/Shared.h"
#include "game/common/Dictionaries.h"
#include "game/common/RecordFields.h"

/// What a CmdTextMessage asks for. It travels by its name.
enum class CMD {
    UPDATE_GROUP,
    UPDATE_PROFILE,
    CANCEL_TEAMBATTLE,
    DELETE_BATTLEMSG,
    PROCESS_ERROR,
    PROCESS_INFO,
    FORBIDDEN_TEXT,
    VERIFICATION_IAP,
    EXE_LUA,
    ACTIVE_UPDATE_PROFILE
};

/// What has happened in a team, as its chat tells it. It travels by its name.
enum class TEAM_OPERATION { CREATE, EDIT, JOIN, REFUSE, AGREE, DEMOTION, PEMOTION, LEFT, KICK };

/// A text in a chat. All that players and the game server tell each other through the messaging service is
/// such a message, or of a class that derives from it.
class TextMessage : public engine::Shared {
public:
    TextMessage() = default;
    explicit TextMessage(engine::Text text, engine::Text sendAlias = {})
        : TextContent(std::move(text)), SendAlias(std::move(sendAlias)) {}

    // What the service says of a message. A message of this device learns it when the service has it.
    engine::Text Id;  // none before
    engine::Text ConversationId;
    engine::Text SenderClientId;
    double ServerTimestamp = 0;  // in milliseconds

    engine::Text TextContent;
    /// "type" is "ChatRoom" or "Group"; "extra" tells who has written it.
    StringStringDictionary Attributes;
    /// False once the service has not taken the message.
    bool Sent = true;
    bool IsVip = false;

    // Who has written it, from "extra".
    int SendId = 0;
    int SendTeamId = 0;
    engine::Text SendAlias;
    engine::Text SendAvatar;
    engine::Text TeamTitle;

    /// The text in the player's present language, if a rival has written it whom nobody plays.
    engine::Text ShownText() const;

    /// The text form in which the message travels.
    engine::Json Write() const;
    /// A message of the class that the JSON names; none when there is no such class.
    static engine::Ref<TextMessage> Read(const engine::Json& json);

    /// The number of the class in messages that travel.
    virtual int Type() const { return -1; }
    /// What travels of it besides text and attributes.
    virtual void Fields(RecordFields& record);
};

/// Tells in a team's chat what has happened in the team.
class ActionTextMessage : public TextMessage {
public:
    engine::Text Action;  // the name of a TEAM_OPERATION; the text is the list of its values in JSON

    int Type() const override { return 11; }
};

/// Tells a player that a team-mate, SendAlias, has given him blueprints.
class DonationMessage : public TextMessage {
public:
    engine::Text PlaneCode;

    int Type() const override { return 15; }
    void Fields(RecordFields& record) override;
};

/// Asks the game to do something. The text is what the command needs.
class CmdTextMessage : public TextMessage {
public:
    CmdTextMessage() = default;
    CmdTextMessage(engine::Text text, CMD cmd) : TextMessage(std::move(text)), Cmd(engine::ToText(cmd)) {}

    engine::Text Cmd;         // the name of a CMD
    bool Compressed = false;  // whether the text is in the form of StringCompress

    int Type() const override { return 12; }
    void Fields(RecordFields& record) override;
};

/// A part of a command that is too long for one message.
class SubCmdTextMessage : public CmdTextMessage {
public:
    engine::Text CmdId;  // the same for all parts
    int Sequence = 0;    // the number of the part, from 0
    int Total = 0;       // how many parts there are

    int Type() const override { return 18; }
    void Fields(RecordFields& record) override;
};

/// Invites the team to a battle.
class BattleTextMessage : public TextMessage {
public:
    engine::Text ServerAddress;
    engine::Text Plane;
    int GameMode = 0;
    engine::Text RoomName;
    int MatchVersion = 0;
    int SendTitle = 0;     // the TeamTitleEnum of SendAlias
    int64_t ExpireAt = 0;  // in milliseconds of the server's clock
    int TeamId = 0;

    /// Whether the player has looked at it. This does not travel.
    bool IsSeen = false;

    int Type() const override { return 14; }
    void Fields(RecordFields& record) override;
};

/// Tells how many players are in the room of an invitation.
class BattleUpdateMessage : public TextMessage {
public:
    engine::Text RoomName;
    engine::Text RoomProperty;  // "1/2": one of two

    int Type() const override { return 17; }
    void Fields(RecordFields& record) override;
};

/// A team-mate's request for blueprints, as the team's chat shows it. It is made on the device, and does not
/// travel.
class DonationRequestMessage : public TextMessage {
public:
    DonationRequestMessage() = default;
    DonationRequestMessage(int userId, engine::Text sendAlias, double requestTime, engine::Text planeCode,
                           int limit, int receiveNum);

    int UserId = 0;
    double RequestTime = 0;  // in seconds of the server's clock
    engine::Text PlaneCode;
    int Limit = 0;
    int ReceiveNum = 0;

    engine::Text ToString() const;
};
