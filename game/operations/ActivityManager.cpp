/*
 * Keeps an ActivityInfo for each type, and a list of pointers to the open ones for the pages. A
 * repeated check compares the day, the ids of the periods and the rewarded hours with what was
 * last seen, renews what has changed, and broadcasts messages so that marks are counted anew. The
 * counts themselves are not stored: each call asks the activity's source and the marks.
 */
#include "game/operations/ActivityManager.h"

#include <algorithm>
#include <utility>

#include "engine/reflect/TextConversion.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/operations/ActivitySource.h"
#include "game/operations/BulletinCfgData.h"
#include "game/operations/BulletinProfile.h"
#include "game/operations/DailyPeriodRwdCfgData.h"
#include "game/player/PlayerRecord.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

constexpr float StaleTime = 3;  // in seconds

bool IsLogin(ActivityType type) {
    return type == ActivityType::SignReward || type == ActivityType::RegisterReward;
}

/// The counted deeds "VK" and "K" have one text: whether only battles against others count stands elsewhere.
Text FightKey(const Text& targetType) {
    // Both "K" and "VK" give "Fight_K"; a target type that is not in the list is returned as it
    // is.
    for (const char* deed : {"K", "C", "W"})
        if (targetType == deed || targetType == std::string("V") + deed) return std::string("Fight_") + deed;
    return targetType;
}

}  // namespace

void ActivityManager::Construct() {
    InitData();
    Listen(*PlayerRecords::Forgotten, &ActivityManager::InitData);
    CallLater({this, &ActivityManager::CheckStale}, StaleTime, StaleTime);
}

void ActivityManager::InitData() {
    _marks = {};
    _tabPages.clear();
    _allActivityList.clear();
    // Every type gets an entry, with or without a page, and in the order of the enum, because
    // InfoOf uses the type as the index.
    for (int i = 0; i < static_cast<int>(ActivityType::End); ++i) {
        const auto type = static_cast<ActivityType>(i);
        _allActivityList.push_back({.type = type});
        if (PageMgr::Exists("Activity_" + ToText(type))) _tabPages.push_back(type);
    }
    // Needed at once: _open still points into the list that was just cleared, until ListOpen fills
    // it again.
    RefreshAllData();
}

DateTime ActivityManager::Now() const { return TimeManager::InstAC()->ClientTrustyNowTime(); }

void ActivityManager::RefreshAllData() {
    _today = Now().Date();
    for (const ActivityType type : _tabPages) InfoOf(type).Init();
    ListOpen();
}

bool ActivityManager::TryRefreshStaleData() {
    // A new day renews everything, including the activities without dates, which
    // RefreshStaleIfNeed skips. It counts as a change even if the same activities are open.
    if (Now().Date() != _today) {
        RefreshAllData();
        return true;
    }
    bool hasChanged = false;
    // The |= calls the function for every type, even after a first change; a || would stop there
    // and leave the others stale.
    for (const ActivityType type : _tabPages) hasChanged |= InfoOf(type).RefreshStaleIfNeed();
    if (hasChanged) ListOpen();
    return hasChanged;
}

void ActivityManager::CheckStale() {
    const auto* hours = CfgDataCollection::GetDailyPeriodRwdCfgData().GetActivePeriod(Now());
    const int openHours = hours ? hours->id : -1;
    // Stores the new id and compares the old one with it. From -1 to 2, as from 2 to -1, is a
    // change, and then both messages go out.
    const bool haveHoursChanged = std::exchange(_openHours, openHours) != openHours;
    if (haveHoursChanged) Messenger::Broadcast(MessengerName::MSG_dailyPeriodMarkUpdate);
    // TryRefreshStaleData stands first because it must run each time, even when the hours have
    // already changed.
    if (TryRefreshStaleData() || haveHoursChanged) Messenger::Broadcast(MessengerName::MSG_OAMarkUpdate);
}

void ActivityManager::ListOpen() {
    _open.clear();
    for (const ActivityType type : _tabPages)
        if (InfoOf(type).IsOpen()) _open.push_back(&InfoOf(type));
}

int ActivityManager::GetCanReceiveCount(ActivityType type) const {
    const ActivitySource& source = ActivitySource::Of(type);
    return source.canReceive ? source.canReceive() : 0;
}

int ActivityManager::GetMarkCount(ActivityType type, int id) {
    if (type == ActivityType::End) {
        if (ProfileMgr::BulletinProfile().IsBulletinChecked(id)) return 0;
        const BulletinCfgItem* bulletin = CfgDataCollection::GetBulletinCfgData().GetBulletinCfgItem(id);
        // The result is 0 or 1: an unchecked bulletin counts once if it has a reward or is new.
        return (bulletin && bulletin->IsReward()) || IsNewBulletin(id);
    }
    // Asked while there are rewards, too: who looks at it then has seen it.
    const bool isNew = IsNewActivity(type, id);
    const int rewards = GetCanReceiveCount(type);
    // Three rewards show 3; without rewards, isNew becomes 1 or 0.
    return rewards > 0 ? rewards : isNew;
}

bool ActivityManager::IsNewActivity(ActivityType type, int id) {
    // Who has just had the day's reward needs no hint at it.
    if (IsLogin(type) && GetCanReceiveCount(type) == 0) return false;
    return _marks.IsNew(type, id);
}

Text ActivityManager::GetActivityTaskTitle(ActivityType type, const Text& targetType,
                                           const std::vector<FormatArgument>& arguments) {
    // Only the fights look at targetType: DailyFight with "VK" asks for "ActTarget_Fight_K". Both
    // kinds of share have the one key "ActTarget_Share".
    Text key = ToText(type);
    if (type == ActivityType::DailyFight || type == ActivityType::SumFight || type == ActivityType::BigFight)
        key = FightKey(targetType);
    if (type == ActivityType::DailyShare || type == ActivityType::FestivalShare) key = "Share";
    return LanguageManager::Fill("ActTarget_" + key, arguments);
}

void ActivityManager::CloseOAPage() { PageMgr::Hide("PopPage_OA"); }
