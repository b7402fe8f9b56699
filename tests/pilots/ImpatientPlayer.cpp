/*
 * Plays in rounds: a burst of random taps, a rest, and then by chance a battle, a look at the team
 * or a change of account. TapAround lowers isCalm for the length of a burst, and only then does
 * Answer lose requests by chance, so the rests and waits between bursts get real answers unless
 * the servers are down. The two accounts trade places through _other, which holds the one that
 * isn't logged in.
 */
#include "tests/pilots/ImpatientPlayer.h"

#include "engine/scene/Scenes.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/boot/Utils.h"
#include "game/common/Identifys.h"
#include "game/player/UserProfile.h"
#include "game/player/net/RPCModelServer.h"
#include "localserver/social/RivalLife.h"

using namespace engine;

ImpatientPlayer::ImpatientPlayer(uint32_t seed) : RandomPlayer(seed, Beginning::Hangar) {
    MakeRich({Identifys::UserId(), _other});
    ComeBack(Minutes() + 1);
}

// The time is checked only between rounds, so a round that has begun is finished and play may last
// longer than asked. The three chances are drawn separately: one round may bring all three events
// or none.
void ImpatientPlayer::Play(double minutes) {
    const double end = Minutes() + minutes;
    while (Minutes() < end) {
        TapAround();
        Rest();
        if (random.Chance(0.1f)) TryBattle();
        if (random.Chance(0.2f)) TryTeam();
        if (random.Chance(0.1f)) LendDevice();
    }
}

/// The connection breaks before the server hears anything, or before the game does.
HttpServer::Answer ImpatientPlayer::Answer(const HttpServer::Request& request) {
    const HttpServer::Answer lost{"lost", 503};
    if (!HasServers()) return lost;
    if (isCalm || !random.Chance(0.05f)) return Newcomer::Answer(request);
    Note("the connection is lost");
    // Half of the lost requests are still carried out, so the game may repeat something that the
    // server has already done.
    if (random.Chance(0.5f)) Newcomer::Answer(request);
    return lost;
}

/// The other player logs in, and plays until the device is given back.
void ImpatientPlayer::LendDevice() {
    // The current account has to be stored before SwitchAccount changes what UserId returns. The
    // next call trades the two back.
    const Text next = std::exchange(_other, Identifys::UserId());
    Note(next + " logs in");
    ZQ::Utils::SwitchAccount(next);
    WaitFor("the login", [] { return Scenes::IsLoaded("Level1"); });
    Rest();
}

void ImpatientPlayer::TapAround() {
    isCalm = false;
    for (int taps = random.Range(5, 60); taps > 0; --taps) {
        if (random.Chance(0.01f)) BeInterrupted();
        TapSomewhere();
        Pass(random.Range(0.01f, 0.4f));
    }
    isCalm = true;
}

void ImpatientPlayer::BeInterrupted() {
    // The chances build on each other: 20% kill the servers, 30% of the other 80% (24% in all)
    // bring the reload, and the remaining 56% are a pause.
    if (random.Chance(0.2f)) return KillServers(random.Range(0.0f, 10.0f));
    if (random.Chance(0.3f)) {
        Note("the server says \"Reload\"");
        return RPCModelServer::Inst()->ProcessError(Json::List{"-32006", "Please log in again"});
    }
    Note("he is called away");
    Scenes::TellPause(true);
    Pass(random.Range(0.0f, 2.0f));
    Scenes::TellPause(false);
}

void ImpatientPlayer::TryBattle() {
    constexpr GameMode Modes[] = {GameMode::Map_Duel, GameMode::Map_Sweep, GameMode::DrGhost,
                                  GameMode::TUTORIAL, GameMode::PHOTON_VER_1V1};
    const auto mode = Modes[random.Range(0, static_cast<int>(std::size(Modes)))];
    if (mode == GameMode::TUTORIAL)
        TutorialController::LearnHowToFight();
    else if (mode == GameMode::PHOTON_VER_1V1)
        SearchFor(mode);
    else
        BeginMission(mode);
    WaitFor("the battle", &IsInBattle, 2);
    if (random.Chance(0.5f)) TapAround();
    Rest();
}

/// He is in the chat, and most of the time in a team.
void ImpatientPlayer::TryTeam() {
    RivalLife::GoOn(records);
    Press("MainPage", "Social");
    const bool isAlone = !UserProfile::Inst()->InTeam();
    Note(isAlone ? "he founds a team" : "he looks after his team");
    if (isAlone) {
        GoTo("SocialPage", "MainPage", "Social");  // news may have come first
        Press("Social_NoTeam", "Create");
        Write("Team_Create", "Rules/Name", "Larks");
        Press("Team_Create", "Found");
    }
    TapAround();
    Rest();
}
