#pragma once

#include "game/common/Dictionaries.h"
#include "game/config/PlaneCategory.h"

/// What a player has done in all his time, as achievements count it: the one on this device, or one on the
/// server.
class Career {
public:
    virtual ~Career() = default;

    /// How far the player has come with achievements of this kind; 0 for an unknown one.
    int Reached(const engine::Text& tag) const;

protected:
    /// One of BattleRecordProfile's counters; 0 for an unknown one.
    virtual double Counter(const engine::Text& name) const = 0;
    virtual bool IsInTeam() const = 0;
    virtual int Level() const = 0;
    virtual int KilledBosses() const = 0;
    /// The most medals that he ever had.
    virtual int MostMedals() const = 0;
    virtual std::vector<engine::Text> Planes() const = 0;
    /// The levels of a plane's technologies, by their positions.
    virtual IntIntDictionary Technologies(const engine::Text& planeCode) const = 0;

private:
    int CompletePlanes() const;
    int PlanesOf(PlaneCategory category) const;
};

/// The career of the player on this device.
class OwnCareer : public Career {
protected:
    double Counter(const engine::Text& name) const override;
    bool IsInTeam() const override;
    int Level() const override;
    int KilledBosses() const override;
    int MostMedals() const override;
    std::vector<engine::Text> Planes() const override;
    IntIntDictionary Technologies(const engine::Text& planeCode) const override;
};
