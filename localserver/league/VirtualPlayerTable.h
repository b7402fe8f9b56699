#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/config/PlaneEtcInfo.h"

/// The players whom nobody plays, and how well their pilots fly: virtualPlayer.json.
class VirtualPlayerTable : public DataMgrSingleton<VirtualPlayerTable> {
public:
    struct Person {
        engine::Text name, avatar;
        int skill = 0;  // how many grades his pilot is better than others
        PlaneNature likes = PlaneNature::Blance;
    };
    /// The pilots who fly against players from a level on. Those of new players have values of their own.
    struct Pilot {
        int grade = 1, firstGrade = 1;
        float armor = 1, teamArmor = 1;
        float damage = 1, firstDamage = 1;
    };

    const std::vector<Person>& People() const { return _people; }
    Pilot PilotFor(int playerLevel) const;

    void LoadConfig() override;

private:
    std::vector<Person> _people;
    std::map<int, Pilot> _pilots;  // keys are levels
};
