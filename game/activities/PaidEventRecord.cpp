/*
 * Decides from the counters of a run what joining costs, whether the run is over and whether its
 * chest is due. Begin() starts a run and counts it, CountBattle() feeds the two counters, and
 * End() clears them but keeps repeatCnt.
 */
#include "game/activities/PaidEventRecord.h"

#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"

using namespace engine;

DateTime PaidEventRecord::Now() { return TimeManager::InstAC()->ClientTrustyNowTime(); }

void PaidEventRecord::Fields(RecordFields& record) {
    record("st", state)("rpt", repeatCnt)("suc", successCnt)("fai", failCnt)("rcv", receivedStage);
}

const GameTicketItem* PaidEventRecord::Ticket() const {
    return CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetGameTicketItem(EventName());
}

Cost PaidEventRecord::GetJoinPrice(const DateTime& now) const {
    if (!Ticket()) return Cost::None;
    // repeatCnt belongs to the period joined last and is not reset when that period passes, so a
    // count of 2 from an earlier period still makes the next run a first one.
    const bool isFirst = repeatCnt < 1 || !IsOfPeriodAt(now);
    return Ticket()->firstFree && isFirst ? Cost::Free : Ticket()->price;
}

bool PaidEventRecord::IsJoined(const DateTime& now) const { return state == 1 && IsOfPeriodAt(now); }

bool PaidEventRecord::IsRunOver() const {
    return Ticket() && (successCnt >= Ticket()->Victories() || failCnt >= Ticket()->Defeats());
}

bool PaidEventRecord::NeedReceive(const DateTime& now) const {
    if (state != 1 || !Ticket()) return false;
    // While the joined period is open, an unfinished run holds the chest back. Once it has closed,
    // even such a run brings it, but only within the grace time.
    return IsJoined(now) && IsOpen(now) ? IsRunOver() : IsInGraceTime(now);
}

void PaidEventRecord::Begin(const DateTime& now) {
    // Has to come before EnterPeriod(), after which the record belongs to the present period and
    // an old count would go on.
    if (!IsOfPeriodAt(now)) repeatCnt = 0;
    End();
    EnterPeriod(now);
    state = 1;
    ++repeatCnt;
}
