/*
 * Finds a page's activity from the page's name, and fills in its time and description before the
 * derived page's Refresh runs, which may therefore replace them.
 */
#include "game/operations/pages/ActivityPage.h"

#include "engine/reflect/TextConversion.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"
#include "game/operations/ActivityManager.h"

using namespace engine;

ActivityType ActivityPage::Type() const {
    auto type = ActivityType::End;
    // "Activity_DailyPeriod" leaves "DailyPeriod". A name shorter than the prefix would make
    // substr throw.
    FromText(TypeOf<ActivityType>(), &type, PageName().Str().substr(std::string_view("Activity_").size()));
    return type;
}

Text ActivityPage::Description() const {
    return LocalizeUtils::GetActivityDes(ActivityManager::Inst()->GetActivityTag(Type()));
}

// An override has to call this to keep RefreshState running on changes.
void ActivityPage::OnBringIn() { Listen(MessengerName::MSG_UserProfileUpdate, &ActivityPage::RefreshState); }

void ActivityPage::OnRefresh() {
    Time = ActivityManager::Inst()->GetActivityTime(Type());
    Des = Description();
    Refresh();
}
