#include "game/activities/CommonPayActivityProfile.h"

#include <algorithm>

#include "engine/reflect/TextConversion.h"
#include "game/player/net/Client.h"

using namespace engine;

void CommonPayActivityProfile::LoadProfile(const Json& events) {
    for (const ActMode mode : relativeModes) {
        CommonPayActivityRecordItem& record = GetActModeRecord(mode);
        record.LoadProfile(events[record.EventName()]);
    }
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
