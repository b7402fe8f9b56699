/*
 * Holds the rules shared by rewards that come once a day and in order. Subclasses say through
 * NextDay which reward follows; IsDue adds that none was taken today, and Receive checks, notes
 * and requests in that order.
 */
#include "game/operations/LoginRewardProfile.h"

#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

bool LoginRewardProfile::HasTakenOn(const DateTime& now, double serverTime) const {
    // The difference is the age of the last reward in negative seconds. At 01:00, one taken 3
    // hours ago falls on 22:00 yesterday, so today's is free.
    return now.AddSeconds(lastReceiveTime - serverTime).Date() >= now.Date();
}

bool LoginRewardProfile::IsDue(int day, const DateTime& now, double serverTime) const {
    return day > 0 && day == NextDay(now, serverTime) && !HasTakenOn(now, serverTime);
}

void LoginRewardProfile::Take(int day, double serverTime) {
    receivedDay = day;
    lastReceiveTime = serverTime;
}

int LoginRewardProfile::Next(double& timeToWait) const {
    const TimeManager& clock = *TimeManager::InstAC();
    const DateTime now = clock.ClientTrustyNowTime();
    const int next = NextDay(now, clock.ServerTimestamp());
    // There is only something to wait for when a next reward exists and today's is gone.
    timeToWait = next > 0 && HasTakenOn(now, clock.ServerTimestamp()) ? clock.SecondsToTomorrow() : 0;
    return next;
}

bool LoginRewardProfile::HasReceivedToday() const {
    double timeToWait = 0;
    return Next(timeToWait) < 1 || timeToWait > 0;
}

bool LoginRewardProfile::Receive(int day, const char* request, const Json::List& values) {
    const TimeManager& clock = *TimeManager::InstAC();
    if (!IsDue(day, clock.ClientTrustyNowTime(), clock.ServerTimestamp())) return false;
    // Noted before the request goes out, so a second tap on the same day fails in IsDue.
    Take(day, clock.ServerTimestamp());
    Client::Request(request, values);
    return true;
}
