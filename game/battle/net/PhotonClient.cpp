/*
 * Turns connecting and entering a room into results that can be chained. Each request becomes an
 * Attempt, which listens to PhotonPlugin's events and completes when its Judgement decides on a
 * new state, when the request is turned down at once, or when a refusal arrives. The combined
 * calls connect first and hang the room request on that result with AndThen; OrElse adds what to
 * try after a failure. RoomClient::Inst() carries out the requests, online or offline.
 */
#include "game/battle/net/PhotonClient.h"

#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/data/Regex.h"
#include "engine/data/Texts.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/PlaneEventCode.h"

using namespace engine;

namespace Photon {
namespace {

using Result = PhotonClient::Result;

/// What a new state means for a request: it has succeeded or failed, or goes on.
using Judgement = std::function<std::optional<bool>(ClientState)>;

/// Follows the connection until a request is decided.
class Attempt : public RoomResult {
public:
    explicit Attempt(Judgement judge) : _judge(std::move(judge)) {}

    /// Makes the request, and follows it until it is decided.
    static Result Make(Judgement judge, const std::function<bool()>& request) {
        const auto attempt = engine::Make<Attempt>(std::move(judge));
        // Listening has to start before the request, because an OfflineRoom reaches its new state
        // within the call. A request turned down at once may bring no event, so it is ended here.
        attempt->Listen(true);
        if (!request()) attempt->End(false);
        return attempt;
    }

private:
    void Listen(bool listens) {
        auto& states = *PhotonPlugin::OnClientStateChangedEvent;
        // Removal builds the Callable anew, so it relies on two of them being equal for the same
        // object and method.
        const Callable<void(ClientState)> onState(this, &Attempt::OnState);
        listens ? states.Add(onState) : states.Remove(onState);
        const Callable<void(const RoomError&)> onRefused(this, &Attempt::OnRefused);
        // All three refusals are heard, whichever request was made; an OnlineRoom has only one
        // open at a time.
        for (auto* refusals :
             {&*PhotonPlugin::OnPhotonRandomJoinFailedEvent, &*PhotonPlugin::OnPhotonJoinRoomFailedEvent,
              &*PhotonPlugin::OnPhotonCreateRoomFailedEvent})
            listens ? refusals->Add(onRefused) : refusals->Remove(onRefused);
    }
    void OnState(ClientState state) {
        if (const auto decided = _judge(state)) End(*decided);
    }
    void OnRefused(const RoomError& error) { End(false); }
    void End(bool succeeded) {
        // Keeps this object alive until Complete returns, even if the others let go of it
        // meanwhile.
        const Ref<Attempt> keep = this;
        // Comes before Complete, so that state changes caused by the next step do not decide this
        // attempt again.
        Listen(false);
        Complete(succeeded);
    }

    Judgement _judge;
};

/// Judges a request to get into a room.
std::optional<bool> JudgeEntry(ClientState state) {
    if (state == ClientState::Joined) return true;
    const bool isLost = RoomClient::ConnectionOf(state) == ConnectionState::Disconnected;
    // Being back at ConnectedToMaster means that the entry came to nothing. States on the way,
    // such as Joining, decide nothing.
    if (isLost || state == ClientState::ConnectedToMaster) return false;
    return std::nullopt;
}

/// Judges a request to get to a server, and takes the next step there.
std::optional<bool> JudgeWay(ClientState state, const Text& server) {
    const auto client = RoomClient::Inst();
    switch (state) {
        case ClientState::ConnectedToMaster:
            if (client->IsOffline() || client->MasterServerAddress() == server) return true;
            client->Disconnect();
            return std::nullopt;
        case ClientState::Joined:
            // A room has to be left before another can be asked for. The attempt then waits for
            // the ConnectedToMaster that follows.
            if (client->LeaveRoom()) return std::nullopt;
            return false;
        default:
            if (RoomClient::ConnectionOf(state) == ConnectionState::Disconnected) return false;
            return std::nullopt;
    }
}

/// Whether the server has chosen the room's name.
bool IsGuid(const Text& roomName) {
    // Matches groups of 8, 4, 4, 4 and 12 hexadecimal digits with hyphens between them, with or
    // without braces. The anchors make it cover the whole name.
    static const Regex guid(
        "^(\\{{0,1}([0-9a-fA-F]){8}-([0-9a-fA-F]){4}-([0-9a-fA-F]){4}-([0-9a-fA-F]){4}-([0-9a-fA-F]){12}\\}{"
        "0,"
        "1})$");
    return guid.IsFoundIn(roomName);
}

bool IsInRoomNamed(const Text& roomName) {
    const Room* room = RoomClient::Inst()->Room();
    // Without a name to look for, a room counts if the server has named it.
    return room && (roomName.IsNone() ? IsGuid(room->Name) : room->Name == roomName);
}

}  // namespace

Result PhotonClient::ConnectToPhotonAsync(const Text& serverAddress, int port) {
    // Has to be written just as Connect writes the master server's address, since the two are
    // compared: host a and port 5 give a:5.
    const Text server = Format("{0}:{1}", serverAddress, port);
    // The judge outlives this call and so copies the address. The requests below run inside Make
    // and may refer to local variables.
    const auto judge = [=](ClientState state) { return JudgeWay(state, server); };
    const auto client = RoomClient::Inst();
    if (client->ConnectionState() == ConnectionState::Disconnected)
        return Attempt::Make(judge, [&] { return client->Connect(serverAddress, port); });
    // Already there, so no state change would come to decide an attempt.
    if (client->State() == ClientState::ConnectedToMaster &&
        (client->IsOffline() || client->MasterServerAddress() == server))
        return RoomResult::Of(true);
    // An undecided step counts as a request under way; only a definite false ends the attempt at
    // once.
    return Attempt::Make(judge, [&] { return JudgeWay(client->State(), server) != false; });
}

Result PhotonClient::ConnectToPhotonAndCreateRoomAsync(const Text& serverAddress, int port,
                                                       const Text& roomName, const RoomOptions& roomOptions,
                                                       const Text& lobby) {
    // Being in the room already is a success, and the connection is left alone.
    if (IsInRoomNamed(roomName)) return RoomResult::Of(true);
    return ConnectToPhotonAsync(serverAddress, port)->AndThen([=] {
        return CreatRoomAsync(roomName, roomOptions, lobby);
    });
}

Result PhotonClient::CreatRoomAsync(const Text& roomName, const RoomOptions& roomOptions, const Text& lobby) {
    return Attempt::Make(JudgeEntry,
                         [&] { return RoomClient::Inst()->CreateRoom(roomName, roomOptions, lobby); });
}

Result PhotonClient::ConnectToPhotonAndJoinRandomOrCreateRoomAsync(const Text& serverAddress, int port,
                                                                   const Text& lobby,
                                                                   const std::vector<Text>& sqlLobbyFilters,
                                                                   const Text& roomName,
                                                                   const RoomOptions& roomOptions) {
    // One to three filters are accepted; none or four fail before anything is connected.
    if (sqlLobbyFilters.empty() || sqlLobbyFilters.size() > 3) {
        Log::Error("sqlLobbyFilters is Null or Count Not Correct");
        return RoomResult::Of(false);
    }
    return ConnectToPhotonAsync(serverAddress, port)->AndThen([=] {
        // With the filters A, B and C this tries A, then B, then C, and creates a room only when
        // all have failed. The steps run later, so they copy the filters and their own i.
        Result found = JoinRandomRoomAsync(lobby, sqlLobbyFilters.front());
        for (size_t i = 1; i < sqlLobbyFilters.size(); ++i)
            found = found->OrElse([=] { return JoinRandomRoomAsync(lobby, sqlLobbyFilters[i]); });
        // If the connection was lost on the way, this fails at once too, since CreateRoom needs
        // ConnectedToMaster.
        return found->OrElse([=] { return CreatRoomAsync(roomName, roomOptions, lobby); });
    });
}

Result PhotonClient::JoinRandomRoomAsync(const Text& lobby, const Text& sqlLobbyFilter) {
    return Attempt::Make(JudgeEntry,
                         [&] { return RoomClient::Inst()->JoinRandomRoom(lobby, sqlLobbyFilter); });
}

Result PhotonClient::ConnectToPhotonAndJoinRoomAsync(const Text& serverAddress, int port,
                                                     const Text& roomName) {
    return ConnectToPhotonAsync(serverAddress, port)->AndThen([=] { return JoinRoomAsync(roomName, false); });
}

Result PhotonClient::ConnectToPhotonAndRejoinRoomAsync(const Text& serverAddress, int port,
                                                       const Text& roomName) {
    return ConnectToPhotonAsync(serverAddress, port)->AndThen([=] { return JoinRoomAsync(roomName, true); });
}

Result PhotonClient::ReconnectAndRejoinRoomAsync(const Text& roomName) {
    // The address a:5 gives the host a and the port 5. Without exactly two parts and a readable
    // port the result is a failure, so server[0] is used only when it exists.
    const auto server = Split(RoomClient::Inst()->MasterServerAddress(), ':');
    const auto port = server.size() == 2 ? ReadNumber<int>(server[1]) : std::nullopt;
    return port ? ConnectToPhotonAndRejoinRoomAsync(server[0], *port, roomName) : RoomResult::Of(false);
}

Result PhotonClient::JoinRoomAsync(const Text& roomName, bool reJoin) {
    return Attempt::Make(JudgeEntry, [&] { return RoomClient::Inst()->JoinRoom(roomName, reJoin); });
}

// Outside a room both kinds of client drop the event without an error.
void PhotonClient::RaiseEvent(uint8_t eventCode, const Boxed& eventContent) {
    RoomClient::Inst()->Raise(eventCode, eventContent);
}

// Only raises the event with the player's number; the list of players is not touched here.
void PhotonClient::KickOutPlayer(int actorNr) { RaiseEvent(PlaneEventCode::KickoutPlayer, actorNr); }

}  // namespace Photon
