#pragma once

#include <deque>
#include <optional>

#include "engine/maths/Random.h"
#include "localserver/battle/rooms/RoomServer.h"
#include "localserver/chat/ChatServer.h"
#include "tests/pilots/LogErrors.h"
#include "tests/pilots/Newcomer.h"

/// The most impatient player there is. He taps at random, mostly on controls, and doesn't wait for anything.
/// The server's answers come late or get lost, he is called away, the game is told to reload, the servers are
/// killed, and another player logs in on his device. After each burst of taps he lets the game rest, and
/// checks what must always hold. The same seed repeats the same game.
class ImpatientPlayer : public Newcomer {
public:
    explicit ImpatientPlayer(uint32_t seed);

    /// It is an error when something does not hold.
    void Play(double minutes);
    /// What he did last, and when.
    engine::Text LastDeeds() const;

protected:
    void AwaitOthers() override;
    float Lateness() override;
    HttpServer::Answer Answer(const HttpServer::Request& request) override;

private:
    void BecomeRich();
    void StartServers(int roomsPort = 0, int chatsPort = 0);
    void KillServers();
    void LendDevice();

    void TapAround();
    void TapSomewhere();
    void Write();
    const engine::SceneObject* ChooseControl();
    void Pass(float seconds);
    void BeInterrupted();
    void Note(const engine::Text& deed);

    void Rest();
    void LeaveBattle();
    void GoHome();
    void TryBattle();
    void TryTeam();

    /// What must always hold at rest.
    void CheckAll();
    void CheckHangar();

    const std::string _records;
    std::optional<RoomServer> _rooms;
    std::optional<ChatServer> _chats;
    engine::Random _random;
    engine::Text _other;  // the player who has lent the device, or will
    bool _isCalm = true;  // whether answers come at once
    std::deque<engine::Text> _deeds;
    LogErrors _errors;
};
