#pragma once

/// The kinds of activities, in the order in which the operations page lists them. The page of each is called
/// "Activity_" and its name.
enum class ActivityType {
    Overview,
    DailyFight,
    SumFight,
    FestivalLogin,
    BigFight,
    RegisterReward,
    SignReward,
    DailyCharge,
    SumCharge,
    DailyConsume,
    SumConsume,
    Fundation,
    DailyPeriod,
    DailyShare,
    FestivalShare,
    FestivalExchange,
    WeekendGratia,
    GiftCode,
    End  // also stands for bulletins, which share the page
};
