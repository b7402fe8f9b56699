#include "game/operations/OAProfile.h"

void OAProfile::Fields(RecordFields& record) {
    record("DailyFFRwd", DailyFight)("SumFFRwd", SumFight)("BigFightRwd", BigFight);
    record("Register", Register)("SignIn", SignIn);
    record("FestivalLogin", FestivalLogin)("DailyPeriod", DailyPeriod);
    record("DailyShare", DailyShare)("FestivalShare", FestivalShare);
    record("DailyConsume", DailyConsume)("SumConsume", SumConsume);
    record("DailyRecharge", DailyRecharge)("SumRecharge", SumRecharge);
    record("Bulletin", Bulletin.allCheckedBulletin);
}

std::vector<CommonRewardTaskProfile*> OAProfile::RewardTasks() {
    return {&DailyFight, &SumFight, &BigFight, &DailyConsume, &SumConsume, &DailyRecharge, &SumRecharge};
}
