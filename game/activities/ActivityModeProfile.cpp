/*
 * Holds the player's event records and maps them to one stored record. LoadProfile replaces the
 * whole object, then drops old challenge periods and the remains of officer events the player has
 * not joined.
 */
#include "game/activities/ActivityModeProfile.h"

#include "game/player/TimeManager.h"

using namespace engine;

void ActivityModeProfile::LoadProfile(const Text& json) {
    *this = ReadRecord<ActivityModeProfile>(json);
    Challenges.ForgetOldPeriods();
    // FindOfficer has a record for both of these modes, so its result can be dereferenced.
    for (const GameMode officer : {GameMode::ColSato, GameMode::LtGenVictor})
        if (OfficerProfile& left = *FindOfficer(*this, officer); !left.IsJoined()) left.Forget();
}

void ActivityModeProfile::Fields(RecordFields& record) {
    record("week", _week)("DrGhost", DrGhost)("ColSato", ColSato)("LtGenVictor", LtGenVictor);
    // Challenges and cups add their fields directly to this record, so their keys must not clash
    // with those above.
    Challenges.Fields(record);
    Cups.Fields(record);
}

OfficerProfile* FindOfficer(ActivityModeProfile& events, GameMode mode) {
    if (mode == GameMode::ColSato) return &events.ColSato;
    return mode == GameMode::LtGenVictor ? &events.LtGenVictor : nullptr;
}

bool ActivityModeProfile::IsUpdatedThisWeek() const {
    const DateTime monday = TimeManager::GetWeekFirstDay(TimeManager::InstAC()->ClientTrustyNowTime());
    return monday.ToText("yyyy-MM-dd") == LastWeekFirstDay();
}
