#pragma once

#include "localserver/social/RivalLife.h"

class TeamHelper;

/// The rivals in a team ask for blueprints that its players can spare, and give some to those who ask.
class RivalHelp {
public:
    explicit RivalHelp(RivalLife& life) : _life(life) {}
    /// Does all of it since somebody has looked last.
    void GoOn();

private:
    void Ask(int rivalId, double moment);
    void Give(int rivalId, double moment);
    engine::Text PlaneFor(const TeamHelper& rival, double moment) const;

    RivalLife& _life;
};
