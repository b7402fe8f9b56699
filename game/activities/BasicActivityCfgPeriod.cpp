/*
 * Reads a one-time period from a table row, with its end reckoned as hours after the start.
 */
#include "game/activities/BasicActivityCfgPeriod.h"

using namespace engine;

void BasicActivityCfgPeriod::Read(const ConfigRow& row) {
    const auto start = DateTime::Parse(row.Read<Text>("s"));
    // Fail must not return, since the start is dereferenced below.
    if (!start) row.Fail("s", "no date");
    id = row.Read<int>("id", 0);
    tag = row.Read<Text>("tag", "");
    startTime = *start;
    endTime = startTime.AddHours(row.Read<float>("h"));
}
