/*
 * Runs the first minutes of a new player with one mishap, and reports in a line of text whether he
 * still reaches his first battle. The seed settles which mishap, when it strikes and how the pupil
 * is set up. Begin leads through it all: Suffer brings on the mishaps that need action, FindHisWay
 * waits for the attack, and CheckPossessions compares what he owns. The other mishaps work through
 * the constructor, the fork in Begin or Answer.
 */
#include "tests/pilots/UnluckyBeginner.h"

#include <sys/wait.h>
#include <unistd.h>

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/boot/Level2.h"
#include "game/boot/Utils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/tutorial/TutorialMgr.h"

using namespace engine;

namespace {

constexpr double Trouble = 0.4;  // minutes for which it lasts

/// Half of them fly at this moment, the others are in the hangar or on the map.
double MomentOf(int seed) {
    // A generator of its own, so the moment depends on the seed alone and can be asked for before
    // any player exists.
    Random random(static_cast<uint32_t>(seed));
    return (random.Chance(0.5f) ? random.Range(0.0f, 90.0f) : random.Range(90.0f, 115.0f)) / 60;
}

UnluckyBeginner::Mishap MishapOf(int seed) { return static_cast<UnluckyBeginner::Mishap>(seed % 5); }

bool HasAttacked() { return TutorialMgr::Inst()->IsComplete(TutorialStage::EnterBattlefield); }

}  // namespace

UnluckyBeginner::UnluckyBeginner(int seed, double minute)
    : Newcomer(Beginning::FirstFlight, minute),
      _random(static_cast<uint32_t>(seed)),
      _mishap(MishapOf(seed)),
      _moment(MomentOf(seed)) {
    _pupil = LetFly<Pupil>();
    // The remainder by 5 chooses the mishap and the quotient the means, so 15 seeds in a row meet
    // each pair once: seed 7 gives mishap 2 and means 1.
    _pupil->means = static_cast<Pupil::Means>(seed / 5 % 3);
    _pupil->slowness = _mishap == Mishap::Slow ? 120 : 0.7f;
    _pupil->tapsTwice = _mishap == Mishap::Nervous;
}

Text UnluckyBeginner::Begin(int seed) {
    const bool isKilled = MishapOf(seed) == Mishap::Killed;
    // The child process plays up to the moment and ends by _exit, without destructors or exit
    // handlers, as a killed game would. The parent makes its player only after the wait, from what
    // the child has left on the disk, and starts at the same minute.
    if (isKilled && fork() == 0) {
        const auto player = Make<UnluckyBeginner>(seed);
        while (player->Minutes() < MomentOf(seed)) player->Wait(0.1f);
        _exit(0);
    }
    if (isKilled) wait(nullptr);
    const auto player = Make<UnluckyBeginner>(seed, isKilled ? MomentOf(seed) : 0);
    const Text what = Format("seed {0}, {1} after {2:F0} seconds, {3}: ", seed, ToText(player->_mishap),
                             player->_moment * 60, ToText(player->_pupil->means));
    try {
        player->Suffer();
        player->FindHisWay();
        player->CheckPossessions();
        return Format("{0}attacks after {1:F0} seconds\n", what, player->Minutes() * 60);
    } catch (const Error& error) {
        return what + error.what() + "\n";
    }
}

/// The connection breaks before the server hears anything, or before the game does.
HttpServer::Answer UnluckyBeginner::Answer(const HttpServer::Request& request) {
    const bool isLost = _mishap == Mishap::Unheard && Minutes() > _moment && Minutes() < _moment + Trouble;
    // Half of the requests in these 24 seconds still reach the server and only their answers are
    // dropped, so the game may ask again for something already done.
    if (!isLost || _random.Chance(0.5f)) {
        const HttpServer::Answer answer = Newcomer::Answer(request);
        if (!isLost) return answer;
    }
    return {"lost", 503};
}

void UnluckyBeginner::Suffer() {
    if (_mishap != Mishap::OtherPlayer && _mishap != Mishap::Nervous) return;
    while (Minutes() < _moment && !HasAttacked()) Wait(0.1f);
    if (_mishap == Mishap::OtherPlayer) LendDevice();
    while (_mishap == Mishap::Nervous && Minutes() < _moment + Trouble && !HasAttacked()) TapAround();
}

void UnluckyBeginner::FindHisWay() {
    // Counted from the installation, not from the mishap.
    const double latest = _mishap == Mishap::Slow ? 180 : 12;
    while (!HasAttacked() && Minutes() < latest) Wait(0.1f);
    if (!HasAttacked()) throw Error("he gets stuck, and sees" + ShownPages());
}

/// Accounts change only in the hangar.
void UnluckyBeginner::LendDevice() {
    // The account named last is the one whose way and possessions are checked afterwards.
    for (const char* next : {"tablet", "phone"}) {
        while (!Level2::IsOpen() && Minutes() < 12) Wait(0.1f);
        Wait(_random.Range(0.0f, 12.0f));
        ZQ::Utils::SwitchAccount(next);
        Wait(5);
    }
}

void UnluckyBeginner::TapAround() {
    constexpr const char* Others[] = {"Lab", "CloseUp", "Tasks", "Chests", "Pvp", "Map", "Back"};
    const Text key = _random.Chance(0.5f) ? "Escape" : "Return";
    if (_random.Chance(0.3f))
        Press("MainPage", Others[_random.Range(0, static_cast<int>(std::size(Others)))]);
    else
        PressKey(key);
    Wait(_random.Range(0.1f, 1.5f));
}

/// The device's records are replaced by the server's, and must be the same afterwards.
void UnluckyBeginner::CheckPossessions() {
    // The first round reads what the game holds, the second what it has after asking the server.
    for (int i = 0; i < 2; ++i) {
        const UserProfile& player = *UserProfile::Inst();
        const Text has = Format("{0} gold, {1} diamonds, {2} planes", player.Gold(), player.Diamond(),
                                PlaneRecordMgr::Inst()->GetOwnedPlanes().size());
        // The exact amounts are needed, so a gift received twice fails just like a missing one.
        if (has != "1500 gold, 60 diamonds, 1 planes") throw Error("he has " + has.Str());
        // Who is nervous may have closed the page that asks for it.
        if (_mishap != Mishap::Nervous && player.UserAlias != "Ana")
            throw Error("his name is " + player.UserAlias.Str());
        if (!HasAttacked()) throw Error("the server doesn't know that he has attacked");
        Client::Request("UpdateUserProfile");
        Wait(3);
    }
    _errors.Check();
}
