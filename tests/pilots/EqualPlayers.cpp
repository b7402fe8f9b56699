/*
 * Plays duels between two forked games under one clock. The parent process is the referee and runs
 * the server; the games are children that talk to it over socket pairs. A game first sends its
 * belongings, gets the server's port, and from then on reports its totals before each frame and
 * waits for an answer. Fight answers the game whose frame ends first, so neither gets ahead. A
 * closed channel reads as a null message: it tells a game to stop, and the referee that a game has
 * crashed.
 */
#include "tests/pilots/EqualPlayers.h"

#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/battle/combat/MissileTrace.h"
#include "game/battle/net/Hit.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/PlaneActionBase.h"
#include "game/battle/units/UnitProperty.h"
#include "game/common/Identifys.h"
#include "game/common/Messenger.h"
#include "game/config/ExpDataMgr.h"
#include "localserver/player/Players.h"
#include "tests/pilots/Missions.h"
#include "tests/pilots/Newcomer.h"

using namespace engine;

namespace {

constexpr int PlayersLevel = 20;
constexpr const char* Names[] = {"ana", "ben"};

/// The game of one of them. It waits for its turn before each frame.
class Duellist : public Missions {
public:
    // The last Receive blocks until the referee has the server and both records ready. The start
    // is taken after that, so both games count their time from 0.
    Duellist(const Channel& referee, int id, int framesPerSecond)
        : Missions(PlayersLevel, 50, id), _referee(referee) {
        FrameTime = 1 / static_cast<float>(framesPerSecond);
        Identifys::SetUserId(Names[id - 1]);
        Messenger::AddListener(MessengerName::MSG_UnitDecreaseHP, this, &Duellist::OnHit);
        Messenger::AddListener(MessengerName::MSG_MissileFired, this, &Duellist::OnMissileFired);
        _referee.Send(Belongings());
        PhotonParams::Inst().Port = static_cast<int>(_referee.Receive()["port"].Number().value());
        _start = Time::SinceStart();
    }

    // Never returns normally; Step ends the process. A new match is sought when the other one has
    // finished as many duels, so neither enters while the other still fights.
    void Fight() {
        while (true) {
            while (!_isOtherReady) Step();
            Photon::PhotonHelper::NormalAutoMatch(GameMode::PHOTON_VER_1V1, ActMode::None, 0);
            _victories += Missions::Fight().isWon;
            ++_duels;
            _isOtherReady = false;
        }
    }

protected:
    void Step() override {
        // These are totals since the beginning, so the referee needs just the latest message.
        _referee.Send(Json::Object{{"nextFrame", Time::SinceStart() - _start + FrameTime},
                                   {"duels", _duels},
                                   {"victories", _victories},
                                   {"missiles", _missiles},
                                   {"hitsTaken", _hitsTaken},
                                   {"missileDamageTaken", _missileDamageTaken},
                                   {"cannonDamageTaken", _cannonDamageTaken}});
        const Json turn = _referee.Receive();
        if (turn.IsNull()) _exit(0);  // they have fought enough
        // After his third duel he goes on stepping while the other one has fought two.
        _isOtherReady = turn["duels"].Number() >= _duels;
        Missions::Step();
    }

private:
    void OnHit(const RoomTable& table) {
        const UnitManager* player = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
        const Hit hit = Hit::Read(table);
        if (!player || hit.ActorNr != player->ActorNr) return;
        // 1 is a whole plane with its original HP.
        const double damage = hit.Damage / player->Action->UnitProperty->OriginalHP;
        if (hit.DamageSource == DamageSource::Cannon) _cannonDamageTaken += damage;
        if (hit.DamageSource != DamageSource::Missile) return;
        _missileDamageTaken += damage;
        ++_hitsTaken;
    }
    void OnMissileFired(MissileTrace* missile) { _missiles += missile->Attacker->IsMyself(); }

    const Channel& _referee;
    double _start = 0;
    bool _isOtherReady = false;
    int _duels = 0, _victories = 0, _missiles = 0, _hitsTaken = 0;
    double _missileDamageTaken = 0, _cannonDamageTaken = 0;
};

}  // namespace

/// The games start first, since a process with an engine can't become two.
EqualPlayers::EqualPlayers(const std::array<int, 2>& framesPerSecond, uint32_t seed)
    : _folder(Files::PersistentFolder()) {
    // Seed 5 gives 10 and 11, seed 6 gives 12 and 13, so no two games share one.
    for (size_t who : {0, 1}) StartGame(who, framesPerSecond[who], 2 * seed + static_cast<uint32_t>(who));
    _server = std::make_unique<FriendsServer>(_folder + "/server", Newcomer::BeginningOn(Newcomer::FirstDay));
    // The records must be saved before the port is sent, since a game can then go to the server.
    PrepareRecords();
    for (Game& game : _games) {
        game.channel->Send(Json::Object{{"port", _server->RoomsPort()}});
        Hear(game);
    }
}

EqualPlayers::~EqualPlayers() {
    for (Game& game : _games) {
        // Closing the channel makes the game exit; waiting before that would never end.
        game.channel = nullptr;
        waitpid(game.process, nullptr, 0);
    }
}

void EqualPlayers::StartGame(size_t who, int framesPerSecond, uint32_t seed) {
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM, 0, ends) != 0) throw Error("a channel cannot be opened");
    Game& game = _games[who];
    game.process = fork();
    if (game.process != 0) {
        // If the parent kept this end, it would not notice when the game dies.
        close(ends[1]);
        game.channel = std::make_unique<Channel>(ends[0]);
        return;
    }
    for (Game& other : _games) other.channel = nullptr;  // or it would not notice the end
    close(ends[0]);
    const Channel referee(ends[1]);
    const std::string own = _folder + "/" + Names[who];
    Files::SetFolders(own, Files::InstalledFolder(), own);
    Contain([&] {
        const auto duellist = Make<Duellist>(referee, static_cast<int>(who) + 1, framesPerSecond);
        // Seeded after the game is built, so that numbers drawn while building it don't shift
        // those of the fights.
        Random::Shared().Seed(seed);
        duellist->Fight();
    });
    // Reached when an error has ended Fight. The child must not return into the parent's code.
    _exit(1);
}

void EqualPlayers::PrepareRecords() {
    Players players(_folder + "/server");
    for (size_t who : {0, 1}) {
        Player& player = players.Open(Names[who], "phone");
        const Json belongings = _games[who].channel->Receive();
        for (const auto& [key, value] : belongings.Members()) player.Set(key, value);
        player.SetId(static_cast<int>(who) + 1);
        player.SetExp(ExpDataMgr::Inst()->GetMinExp(PlayersLevel));
    }
    players.Save();
}

void EqualPlayers::Hear(Game& game) {
    game.told = game.channel->Receive();
    if (game.told.IsNull()) throw Error("a game has crashed");
    game.nextFrame = game.told["nextFrame"].Number().value();
    game.duelsFought = static_cast<int>(game.told["duels"].Number().value());
}

// The number counts from the start of the games, not from this call. At 60 and 30 frames a second
// the faster game gets about two turns for one of the slower.
std::pair<EqualPlayers::Success, EqualPlayers::Success> EqualPlayers::Fight(int duels) {
    while (std::min(_games[0].duelsFought, _games[1].duelsFought) < duels) {
        // Whoever's frame ends first goes on.
        Game& next = *std::ranges::min_element(_games, {}, &Game::nextFrame);
        // The comparison is the index: 1 when next is the first game, otherwise 0.
        const Game& other = _games[&next == &_games[0]];
        // The server works up to the same moment first, so that it isn't behind the game that goes
        // on.
        _server->WorkUntil(next.nextFrame / 60);
        next.channel->Send(Json::Object{{"duels", other.duelsFought}});
        Hear(next);
    }
    return {SuccessOf(0), SuccessOf(1)};
}

/// Hits are what the other one's device has taken.
EqualPlayers::Success EqualPlayers::SuccessOf(size_t who) const {
    const Json &own = _games[who].told, &other = _games[1 - who].told;
    const auto count = [](const Json& value) { return static_cast<int>(value.Number().value()); };
    return {count(own["victories"]), count(own["missiles"]), count(other["hitsTaken"]),
            other["missileDamageTaken"].Number().value(), other["cannonDamageTaken"].Number().value()};
}
