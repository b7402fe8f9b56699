#pragma once

#include <algorithm>
#include <functional>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/data/Format.h"
#include "engine/data/Texts.h"
#include "tests/pilots/Belongings.h"

/// Notes what the player has done since the last report, how his fights ended, and what he got for what.
class Diary {
public:
    /// Adds a deed, such as "harvests: 3". Without an amount only the text is noted.
    void Note(const engine::Text& deed, int amount = 0) {
        const auto found = std::ranges::find(_deeds, deed, &Deed::what);
        if (found == _deeds.end())
            _deeds.push_back({deed, amount});
        else
            found->amount += amount;
    }
    void NoteFight(const engine::Text& enemy, bool isWon) {
        ++_fights;
        _wins += isWon;
        _lastFight = engine::Format("{0}: {1}", isWon ? "won" : "lost", enemy);
    }
    /// Does something for which the player gets things, and adds them to what this source has brought.
    void Earn(const engine::Text& source, const std::function<void()>& deed) {
        const Belongings before = Belongings::Now();
        deed();
        _income[source].Add(Belongings::Now().Since(before));
    }

    int Fights() const { return _fights; }
    int Wins() const { return _wins; }
    const engine::OrderedMap<engine::Text, Belongings>& Income() const { return _income; }
    engine::OrderedMap<engine::Text, Belongings> TakeIncome() { return std::exchange(_income, {}); }
    /// The last fight since the last report; none when there was none.
    engine::Text TakeLastFight() { return std::exchange(_lastFight, {}); }
    engine::Text TakeDeeds() {
        std::vector<engine::Text> texts;
        for (const auto& [what, amount] : std::exchange(_deeds, {}))
            texts.push_back(amount > 0 ? engine::Format("{0}: {1}", what, amount) : what);
        return engine::Join(texts, "; ");
    }

private:
    struct Deed {
        engine::Text what;
        int amount;
    };
    std::vector<Deed> _deeds;
    engine::OrderedMap<engine::Text, Belongings> _income;
    engine::Text _lastFight;
    int _fights = 0;
    int _wins = 0;
};
