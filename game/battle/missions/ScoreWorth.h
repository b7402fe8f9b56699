#pragma once

/// The points that a unit brings in the challenge for points.
struct ScoreWorth {
    int armour;  // for all of its armour; each hit brings its share
    int end;     // for shooting it down

    static constexpr ScoreWorth Of(bool isPlayer) {
        return isPlayer ? ScoreWorth{100, 50} : ScoreWorth{20, 10};
    }
    constexpr int All() const { return armour + end; }
};
