#include "game/activities/PaidEventRecord.h"

#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"

using namespace engine;

DateTime PaidEventRecord::Now() { return TimeManager::InstAC()->ClientTrustyNowTime(); }

void PaidEventRecord::LoadProfile(const Json& record) {
    state = DataUtil::TryGetInt(record, "st", 0);
    repeatCnt = DataUtil::TryGetInt(record, "rpt", 0);
    successCnt = DataUtil::TryGetInt(record, "suc", 0);
    failCnt = DataUtil::TryGetInt(record, "fai", 0);
    receivedStage = DataUtil::TryGetInt(record, "rcv", 0);
}

const GameTicketItem* PaidEventRecord::Ticket() const {
    return CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetGameTicketItem(EventName());
}

Cost PaidEventRecord::GetJoinPrice(const DateTime& now) const {
    if (!Ticket()) return Cost::None;
    const bool isFirst = repeatCnt < 1 || !IsOfPeriodAt(now);
    return Ticket()->firstFree && isFirst ? Cost::Free : Ticket()->price;
}

bool PaidEventRecord::IsJoined(const DateTime& now) const { return state == 1 && IsOfPeriodAt(now); }

bool PaidEventRecord::IsRunOver() const {
    return Ticket() && (successCnt >= Ticket()->Victories() || failCnt >= Ticket()->Defeats());
}

bool PaidEventRecord::NeedReceive(const DateTime& now) const {
    if (state != 1 || !Ticket()) return false;
    return IsJoined(now) && IsOpen(now) ? IsRunOver() : IsInGraceTime(now);
}

Json PaidEventRecord::NewRun(const DateTime& now) const {
    Json run = PeriodAt(now);
    run.Set("st", 1);
    run.Set("rpt", IsOfPeriodAt(now) ? repeatCnt + 1 : 1);
    return run;
}
