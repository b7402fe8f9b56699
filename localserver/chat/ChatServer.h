#pragma once

#include <map>

#include "engine/net/PacketHost.h"
#include "game/chat/ChatOperation.h"
#include "localserver/DeviceLogin.h"
#include "localserver/chat/Conversations.h"
#include "localserver/chat/Speakers.h"
#include "localserver/social/TeamList.h"

/// The address of a ChatServer, and what it asks the rooms.
struct ChatServerOptions {
    /// "0.0.0.0" stands for all networks.
    std::string address = "127.0.0.1";
    /// The most devices with one address.
    int maxPerAddress = engine::PacketOptions().maxPerAddress;
    /// See Speakers.
    MayCallOff mayCallOff;
};

/// The messaging service: lets players speak in their conversations, and hands out what is new there. Nobody
/// reads or writes where he does not belong.
class ChatServer : public engine::Shared {
public:
    /// A port that is taken is an error. 0 means any free port. The folder has the players' files.
    ChatServer(int port, std::string folder, const ChatServerOptions& options = {});
    ~ChatServer() override;

    int Port() const { return _host.Port(); }
    /// The socket, which becomes readable when there is work for Update.
    int Socket() const { return _host.Socket(); }
    /// Whether Update has nothing to do until something arrives at the socket.
    bool IsIdle() const { return _guests.empty(); }

    /// Does everything that is due, without waiting. Call it many times a second.
    void Update();

private:
    /// A connected device. It has no player until it has logged in.
    struct Guest {
        int connection = 0;
        DeviceLogin login{MostPerSecond};
        int player = 0;
        bool isInWorld = false;  // whether he has joined world chat
        size_t worldHeard = 0;   // how much was said there until he heard the news last
        double nextNews = 0;     // when he hears them again
    };
    /// What was said in world chat, and some do not know yet.
    struct WorldNews {
        int sender;
        std::string packet;
    };
    /// How many messages a device may send in a second.
    static constexpr double MostPerSecond = 30;

    void Hear(const engine::PacketNews& news);
    void Obey(Guest& guest, const engine::Json& packet);
    void LogIn(Guest& guest, const engine::Json& packet);
    void ReplaceEarlierDevice(int player);
    void SendMissed(const Guest& guest, double since);
    engine::Json Overview(const Guest& guest);
    void SendAway(int connection);
    void SendAwayStrangers();

    // These answer a request. A null answer says that it can't be done.
    engine::Json Answer(Guest& guest, const engine::Json& packet);
    engine::Json Say(const Guest& guest, const engine::Json& packet);
    engine::Json Recall(const Guest& guest, const engine::Json& packet);

    /// Since when he is in the conversation, in milliseconds; none when he is not.
    std::optional<double> MemberSince(const Guest& guest, const engine::Text& conversation) const {
        return MemberSince(guest, conversation, TeamList::Of(_folder));
    }
    static std::optional<double> MemberSince(const Guest& guest, const engine::Text& conversation,
                                             const TeamList& teams);
    std::vector<engine::Text> ConversationsOf(const Guest& guest) const;

    void JoinWorld(Guest& guest);
    void HandOutWorldNews();
    bool TellWorldNews(Guest& guest);
    void HandOut(const engine::Text& conversation, const Said& said);
    void Send(const Guest& guest, const engine::Json& packet) { Send(guest, packet.Write()); }
    void Send(const Guest& guest, const std::string& packet);

    engine::PacketHost _host;
    const std::string _folder;
    Conversations& _conversations;
    Speakers _speakers;
    std::map<int, Guest> _guests;  // keys are connections
    std::deque<WorldNews> _worldNews;
    size_t _worldCount = 0;  // how much was said in world chat since the start
};
