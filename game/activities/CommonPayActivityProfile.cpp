/*
 * Keeps one record for each cup in the order of relativeModes and finds them by position. Joining
 * and receiving only send requests; nothing is changed here.
 */
#include "game/activities/CommonPayActivityProfile.h"

#include "game/player/net/Client.h"

using namespace engine;

void CommonPayActivityProfile::Fields(RecordFields& events) {
    for (const ActMode mode : relativeModes) events(ToText(mode), GetActModeRecord(mode));
}

CommonPayActivityRecordItem& CommonPayActivityProfile::GetActModeRecord(ActMode mode) {
    // C_2v2 gives 0 and S_2v2 gives 3. For any other mode the search ends at 4, the spare record,
    // which Fields does not store.
    return records[static_cast<size_t>(std::ranges::find(relativeModes, mode) - relativeModes)];
}

ActMode CommonPayActivityProfile::GetNeedReceiveActMode() {
    const auto* mode = std::ranges::find_if(
        relativeModes, [this](ActMode each) { return GetActModeRecord(each).NeedReceive(); });
    return mode != std::end(relativeModes) ? *mode : ActMode::None;
}

void CommonPayActivityProfile::JoinCommonPayActivity(ActMode actMode) {
    Client::Request("JoinCommonPayActivity", {ToText(actMode)});
}
void CommonPayActivityProfile::ReceiveCommonPayActivity(ActMode actMode) {
    Client::Request("ReceiveCommonPayActivity", {ToText(actMode)});
}
