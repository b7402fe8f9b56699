#pragma once

#include "engine/data/Json.h"
#include "localserver/league/RankingPlace.h"

/// What a rival has done since he began to play. It fits his medals and his level, and is the same each time
/// one looks.
class RivalCareer {
public:
    explicit RivalCareer(const RankingPlace& rival);

    /// In the form in which the game reads other players. `seasonStart` identifies the running season.
    engine::Json Describe(const engine::Text& seasonStart) const;

private:
    engine::Json Battles() const;
    engine::Json Planes() const;
    engine::Json Medals(const engine::Text& seasonStart) const;
    /// What makes him differ from the others, from 0 to 1.
    double Trait(std::string_view name) const;

    RankingPlace _rival;
    int _level;
    int _bestMedals;
    double _battles;  // against others
};
