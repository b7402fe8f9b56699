/*
 * Gathers the records of the activities into one for saving, and finds rewards that were earned
 * but not yet taken. KeptFrom and ReceiveKept both go through FindKept, so the activity named is
 * the one paid out as long as nothing changes between the two calls.
 */
#include "game/operations/OAProfile.h"

#include <algorithm>

namespace {

/// An activity that keeps something for him; none when there is nothing.
EarnedRewards* FindKept(OAProfile& profile) {
    // The order decides who is served first: the shares, then the tasks as RewardTasks lists them.
    std::vector<EarnedRewards*> activities{&profile.DailyShare, &profile.FestivalShare};
    std::ranges::copy(profile.RewardTasks(), std::back_inserter(activities));
    const auto keeping = std::ranges::find_if(
        activities, [](EarnedRewards* activity) { return !activity->KeptFrom().IsNone(); });
    return keeping != activities.end() ? *keeping : nullptr;
}

}  // namespace

// These keys are the format of the saved record, and some differ from the members' names, such as
// "FesExc". Changing one would lose touch with what is stored under it.
void OAProfile::Fields(RecordFields& record) {
    record("DailyFFRwd", DailyFight)("SumFFRwd", SumFight)("BigFightRwd", BigFight);
    record("Register", Register)("SignIn", SignIn);
    record("FestivalLogin", FestivalLogin)("DailyPeriod", DailyPeriod);
    record("DailyShare", DailyShare)("FestivalShare", FestivalShare);
    record("FesExc", FestivalExchange)("GiftCode", GiftCode.exchangeDic);
    record("DailyConsume", DailyConsume)("SumConsume", SumConsume);
    record("DailyRecharge", DailyRecharge)("SumRecharge", SumRecharge);
    record("Bulletin", Bulletin.allCheckedBulletin)("Fundation", Fundation);
}

std::vector<CommonRewardTaskProfile*> OAProfile::RewardTasks() {
    // The pointers lead into this object, so they are valid only as long as it lives and stays in
    // place.
    return {&DailyFight, &SumFight, &BigFight, &DailyConsume, &SumConsume, &DailyRecharge, &SumRecharge};
}

engine::Text OAProfile::KeptFrom() {
    EarnedRewards* kept = FindKept(*this);
    return kept ? kept->KeptFrom() : engine::Text();
}

void OAProfile::ReceiveKept() {
    if (EarnedRewards* kept = FindKept(*this)) kept->ReceiveKept();
}
