#pragma once

#include "game/activities/CommonPayActivityProfile.h"
#include "game/activities/GM_ColSatoProfile.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/activities/GM_LtGenVictorProfile.h"
#include "game/activities/LimitedTimeActivityProfile.h"

/// What the player has done in the battle events of the world map.
class ActivityModeProfile {
public:
    static constexpr const char* ProfileKey = "ActivityMode";

    /// Takes the record over on the player's device, without what old periods have left.
    void LoadProfile(const engine::Text& json);
    void Fields(RecordFields& record);

    GM_DrGhostProfile DrGhost;
    GM_ColSatoProfile ColSato;
    GM_LtGenVictorProfile LtGenVictor;
    LimitedTimeActivityProfile Challenges;
    CommonPayActivityProfile Cups;

    /// Whether the server knows already that the player's new week has begun. For scripts.
    bool IsUpdatedThisWeek() const;
    /// The same number for all who play the events of this week; -1 when there is none.
    int RandomSeed() const { return _week.seed; }
    /// A date such as "2019-03-04"; empty when the server did not send it.
    const engine::Text& LastWeekFirstDay() const { return _week.day; }
    void BeginWeek(const engine::Text& firstDay, int seed) { _week = {firstDay, seed}; }

private:
    struct Week {
        engine::Text day = "";
        int seed = -1;

        void Fields(RecordFields& record) { record("day", day)("seed", seed); }
    };
    Week _week;
};

/// The record of the officer who is fought in this mode; none for other modes. This is no method, since
/// scripts could not replace one that answers an abstract class.
OfficerProfile* FindOfficer(ActivityModeProfile& events, GameMode mode);
