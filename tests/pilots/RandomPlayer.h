#pragma once

#include <deque>
#include <optional>

#include "engine/maths/Random.h"
#include "game/config/GameMode.h"
#include "game/config/TerrainName.h"
#include "localserver/battle/rooms/RoomServer.h"
#include "localserver/chat/ChatServer.h"
#include "tests/pilots/LogErrors.h"
#include "tests/pilots/Newcomer.h"

/// Plays at random, with all servers to himself, and notes what he does. From wherever he is he finds back to
/// the hangar, where he checks what must always hold. The same seed repeats the same game.
class RandomPlayer : public Newcomer {
public:
    RandomPlayer(uint32_t seed, Beginning beginning);

    /// It is an error when something does not hold.
    virtual void Play(double minutes) = 0;
    /// What he did last, and when.
    engine::Text LastDeeds() const;

protected:
    void AwaitOthers() override;
    /// Answers come at once while he is calm.
    float Lateness() final { return isCalm ? 0 : DrawLateness(); }
    virtual float DrawLateness() = 0;
    /// Whether he may tap a control.
    virtual bool Sees(const engine::SceneObject& control) const { return IsOnScreen(PlaceOf(control)); }

    bool HasServers() const { return _rooms.has_value(); }
    int RoomsPort() const { return _rooms->Port(); }
    int ChatsPort() const { return _chats->Port(); }
    /// Nobody answers for so many seconds, and then nobody knows of the battles that went on.
    void KillServers(float seconds);
    /// Most pages are open to these players from the next login on. They have a plane that is too fast to
    /// land.
    void MakeRich(const std::vector<engine::Text>& userIds) const;

    void Note(const engine::Text& deed);
    /// Lets time pass in short frames, and touches nothing.
    void Pass(float seconds);
    /// Taps mostly on a control, and writes where he can.
    void TapSomewhere();
    /// Taps one of the controls of this name. False when he sees none.
    bool TapOne(std::string_view name);
    /// Over a terrain that he draws, if none is given.
    void BeginMission(GameMode mode, std::optional<TerrainName> terrain = {});
    void SearchFor(GameMode mode);

    /// Goes back to the hangar, and checks what must always hold there.
    void Rest();
    /// Presses whatever ends a battle, or the search for one.
    void LeaveBattle();

    const std::string records;  // the folder of the servers
    engine::Random random;
    bool isCalm = true;
    const LogErrors errors;

private:
    void StartServers(int roomsPort = 0, int chatsPort = 0);
    /// None when none is on the screen. An empty name stands for all.
    const engine::SceneObject* ChooseControl(std::string_view name = {});
    void Touch(const engine::SceneObject* control);
    void WriteSomething();
    void GoHome();
    void CheckHangar();
    void CheckAll();

    std::optional<RoomServer> _rooms;
    std::optional<ChatServer> _chats;
    std::deque<engine::Text> _deeds;
};
