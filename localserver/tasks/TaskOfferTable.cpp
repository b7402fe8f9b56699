/*
 * Reads levels, interval and reward of each daily task into a new map, which then replaces the old
 * one as a whole.
 */
#include "localserver/tasks/TaskOfferTable.h"

#include "game/config/ConfigTable.h"

using namespace engine;

void TaskOfferTable::LoadConfig() {
    std::map<int, Offer> offers;
    ConfigTable("commonTask").ForEachRow([&](const ConfigRow& row) {
        // If two rows have the same number, the later one counts.
        offers[row.Number()] = {row.Read<int>("from"), row.Read<int>("to"), row.Read<int>("itv"),
                                row.Read<Text>("reward")};
    });
    _offers = std::move(offers);
}
