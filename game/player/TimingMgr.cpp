/*
 * Stores a start on the server's clock and a length for each name, and works out what is left when
 * asked. Nothing counts down, so time that passes while the game is closed is included. An entry
 * that has run out stays in the table until it is stopped, started again or replaced by a new
 * record.
 */
#include "game/player/TimingMgr.h"

#include "engine/data/Json.h"
#include "engine/data/Numbers.h"
#include "game/common/DataUtil.h"
#include "game/player/TimeManager.h"

using namespace engine;

void TimingMgr::LoadRecord(const Text& json) {
    _timings.clear();
    const Json record = DataUtil::ParseRecord(json);
    for (const auto& [name, timing] : record.Members()) {
        // Members that are no objects are passed over without a log entry.
        if (!timing.Is<Json::Object>()) continue;
        const auto startTime = ReadNumber<double>(timing["s"].ToText());
        const auto sustain = ReadNumber<int>(timing["t"].ToText());
        if (startTime && sustain)
            _timings[name] = {*startTime, *sustain};
        else
            Log::Error("The time of " + name + " is incomplete");
    }
}

bool TimingMgr::IsTiming(const Text& name, double& timeLeft) const {
    timeLeft = 0;
    if (const auto found = _timings.find(name); found != _timings.end()) {
        const auto& [startTime, sustain] = found->second;
        // Started at 1000 for 600 seconds, 150 are left at 1450; at 1700 the result of -100
        // becomes 0.
        timeLeft = std::max(startTime + sustain - TimeManager::InstAC()->ServerTimestamp(), 0.0);
    }
    return timeLeft > 0;
}

void TimingMgr::StartTiming(const Text& name, int sustain) {
    _timings[name] = {TimeManager::InstAC()->ServerTimestamp(), sustain};
}
