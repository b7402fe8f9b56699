/*
 * Enters a battle of teams, makes the player's planes crash after a given time and tells how his
 * side fared without him. The outcome comes from the final scores if he stays to watch, or from
 * the news that reaches him at home. Both ways bring him home, ready for another battle.
 */
#include "tests/pilots/Spectator.h"

#include "engine/scene/Time.h"
#include "game/battle/combat/FighterOnTrigger.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/missions/FightStatusDataMgr.h"
#include "game/battle/net/BattlefieldMgr.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/player/AwayNews.h"

using namespace engine;
using Photon::BattlefieldMgr;

std::optional<Spectator::Ending> Spectator::Fight(GameMode mode, double seconds, bool goesHome) {
    // Read before and after the battle, as only the difference belongs to it: 340 and then 400
    // give 60 seconds.
    const auto secondsFought = [this] { return Record().Number("BattleRecord", "TotalTime", 0); };
    const double before = secondsFought();
    Photon::PhotonHelper::NormalAutoMatch(mode, ActMode::None, 0);
    EnterBattle();
    const double end = Time::Now() + seconds;
    while (!BattlefieldMgr::Inst()->IsInWatching() && !BattleManager::IsGameOver()) {
        // Repeated in each step, so a plane that he gets after the first crash is lost too, until
        // he can only watch.
        if (Time::Now() > end) Crash();
        Step();
    }
    // Watch serves only to bring him home here; its result is dropped.
    if (BattleManager::IsGameOver()) return Watch(), std::nullopt;
    const int outcome = goesHome ? HearAtHome() : Watch();
    return Ending{outcome, secondsFought() - before};
}

void Spectator::Crash() {
    const UnitManager* plane = BattlefieldUnitsMgr::Inst()->PlayerUnitManager;
    if (plane && plane->Action->IsAlive())
        plane->Keeper->Root->GetInChildren<FighterOnTrigger>()->ApplyDamage();
}

int Spectator::Watch() {
    while (!BattleManager::IsGameOver()) Step();
    const auto* result = FightStatusDataMgr::Inst();
    const int lead = result->TeammateScore - result->OpponentScore;
    ReturnHome();
    // The sign of the lead: 3 to 5 gives -1, and equal scores give 0.
    return (lead > 0) - (lead < 0);
}

int Spectator::HearAtHome() {
    constexpr double CalmingDown = 2;  // before that, the page takes his taps for shots
    for (const double end = Time::Now() + CalmingDown; Time::Now() < end;) Step();
    ReturnHome();
    GoOn([this] { return !Record().Get<AwayNews>().Items.empty(); });
    Player record = Record();
    const Text news = record.Get<AwayNews>().Items.back().Key;
    // Cleared and saved, or the wait above would end at once with old news after the next battle.
    record.Set(AwayNews());
    record.Save();
    // Any other news counts as a draw.
    return (news == "MissedVictory") - (news == "MissedDefeat");
}
