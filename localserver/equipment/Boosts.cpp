/*
 * Keeps a player's boosts in one member of his record, where each id has its period as text. All
 * methods parse that text; Prolong and Correct write it back after changing it.
 */
#include "localserver/equipment/Boosts.h"

#include "engine/data/Numbers.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/equipment/PremiumPeriod.h"

using namespace engine;

namespace {

constexpr const char* Key = "Premiums";

}  // namespace

PremiumSnapshot Boosts::ActiveAt(const Player& player, double now) {
    PremiumSnapshot boosts;
    for (const auto& [id, period] : player[Key].Members()) {
        // An id that is not a number is looked up as 0, and one without an offer is skipped.
        const Premium* offer = PremiumDataMgr::Inst()->GetPremium(ReadNumber<int>(id).value_or(0));
        if (offer && PremiumPeriod::Parse(period.ToText()).TimeLeft(now) > 0)
            boosts.ActivePremiums.push_back(offer->Type);
    }
    return boosts;
}

void Boosts::Prolong(Player& player, int id, double seconds, double now) {
    // A boost that the player never had has no text and starts from an empty period.
    const Text running = player[Key][std::to_string(id)].ToText();
    PremiumPeriod period = running.IsEmpty() ? PremiumPeriod() : PremiumPeriod::Parse(running);
    period.Prolong(seconds, now);
    player.Set(Key, std::to_string(id), period.ToString());
}

void Boosts::Correct(Player& player, const ClockChange& clock) {
    // Changes go into a copy, so the loop can run over the player's own list undisturbed. Only the
    // start is corrected.
    Json boosts = player[Key];
    for (const auto& [id, written] : player[Key].Members()) {
        PremiumPeriod period = PremiumPeriod::Parse(written.ToText());
        clock.Correct(period.start);
        boosts.Set(id, period.ToString());
    }
    player.Set(Key, std::move(boosts));
}
