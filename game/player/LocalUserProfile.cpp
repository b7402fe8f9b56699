/*
 * Remembers on this device what concerns the current player. Entries go through Prefs, whose keys
 * get the player's id from MakeKey, so the id must be known before they are used.
 * ImportLocalUserData refreshes the values kept in members and clears the entries of a past week.
 * Two entries hold a JSON object each and are reached through Read and Write. For events, the text
 * of the period open now is compared with the one stored as seen.
 */
#include "game/player/LocalUserProfile.h"

#include "engine/input/Input.h"
#include "engine/reflect/TextConversion.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/activities/WeeklyEventCfgData.h"
#include "game/chat/ReportManager.h"
#include "game/common/DataUtil.h"
#include "game/common/Debugger.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/weapons/WeaponRecordHelper.h"

using namespace engine;

namespace {

// In seconds.
constexpr int PackHintPause = 7200;

DateTime Now() { return TimeManager::InstAC()->ClientTrustyNowTime(); }
Text DayOf(const DateTime& time) { return time.ToText("yyyy-MM-dd"); }

/// An entry on the device that has several values by name.
struct Record {
    const char* key;
    // Logged when the entry has text that is not a JSON object.
    const char* fault;
};
constexpr Record ChosenPlanes{"ChoosePlane", "读取已经选择的飞机记录出错!"};
constexpr Record ChestMissions{"BattleChestEtc", "宝箱槽位信息出错!"};

/// The values of the entry; null when there are none.
Json Read(const PrefsWithKeyWrapper& prefs, const Record& record) {
    const Text text = prefs.GetString(record.key);
    const auto values = Json::Parse(text);
    if (values && values->Is<Json::Object>()) return *values;
    // An entry that was never written is empty, which is normal and not reported.
    if (!text.IsEmpty()) Debugger::LogError(record.fault);
    return {};
}

void Write(const PrefsWithKeyWrapper& prefs, const Record& record, std::string_view name, Json value) {
    // The whole entry is read and written back, so the other names keep their values. If it can't
    // be read, they are lost and only the new value remains.
    Json values = Read(prefs, record);
    values.Set(name, std::move(value));
    prefs.SetString(record.key, values.Write());
}

// The period of a weekly event in which the player can fight now; empty when there is none.

Text OpenPeriod(const WeeklyEventCfgData& event) {
    int restTime = 0;
    const int period = event.CalcOpenStatus(Now(), restTime);
    if (period < 1) return "";
    // The day in front tells equal period numbers of different weeks apart; otherwise period 2
    // would count as seen for good after the first week.
    return ProfileMgr::ActivityModeProfile().LastWeekFirstDay() + "_" + ToText(period);
}
Text ColSatoPeriod() {
    return GameFuncMgr::IsUnlockColSato() ? OpenPeriod(CfgDataCollection::GetColSatoCfgData()) : "";
}
Text LtGenVictorPeriod() {
    return GameFuncMgr::IsUnlockLtGenVictor() ? OpenPeriod(CfgDataCollection::GetLtGenVictorCfgData()) : "";
}
Text ScoreChallengePeriod() {
    // A locked event counts as closed, so the player is not told of it.
    if (!GameFuncMgr::IsUnlockLimitedTimeAct()) return "";
    int period = 0;
    double timeTo = 0;
    const auto status = CfgDataCollection::GetLimitedTimeActivityCfgData().CalcPeriodStatus(
        Now(), GameMode::CLG_SC, period, timeTo);
    return status == PeriodStatus::Active ? ToText(period) : "";
}

/// The open periods of all events, with the keys of those that the player has seen last.
std::vector<std::pair<const char*, Text>> OpenPeriods() {
    // These keys differ from ColSatoPeriod and LtGenVictorPeriod. Marking one of those events as
    // seen on its own therefore doesn't change what is reported for all events together, nor the
    // other way round.
    return {{"APF_ColSato", ColSatoPeriod()},
            {"APF_LtGenVictor", LtGenVictorPeriod()},
            {"APF_CLG_SC", ScoreChallengePeriod()}};
}

/// The period; empty when the player has already seen it.
Text Unseen(const PrefsWithKeyWrapper& prefs, std::string_view key, const Text& period) {
    // A closed event gives an empty text on either branch.
    return period == prefs.GetString(key) ? "" : period;
}

}  // namespace

Text LocalUserProfile::MakeKey(std::string_view key) {
    const int userId = UserProfile::Inst()->id;
    // Without an id the key comes back as it is, and nothing is cached.
    if (userId == 0) {
        Log::Error("Id is not set " + std::string(key));
        return key;
    }
    // The cache serves one player at a time and starts anew when the id changes. For id 42, the
    // key lastDay becomes 42_lastDay.
    if (_keyCaches->userId != userId) *_keyCaches = {userId, {}};
    Text& made = _keyCaches->keys[key];
    if (made.IsNone()) made = ToText(userId) + "_" + key;
    return made;
}

void LocalUserProfile::ImportLocalUserData() {
    // Who has not chosen tilts the device, if it has a sensor for that.
    _isControlPad = Prefs.GetBool("IsControlPad", !Input::HasSensor());
    _isRevertY = Prefs.GetBool("IsRevertY");
    WeaponRecordHelper::LoadLocalActiveWeapon();
    ReportManager::Inst()->LoadLocalBlockList();
    // SetIsMonthlyHintShown stores the current day, so the hint stays off at further imports of
    // that day and is on again from the next.
    _isMonthlyHintShown = Prefs.GetString("MonthlyHint") != DayOf(Now());
    RefreshIAPPackHint();
    Prefs.SetString("lastDay", DayOf(Now()));
    ForgetLastWeek();
}

void LocalUserProfile::SetIsControlPad(bool value) {
    Prefs.SetBool("IsControlPad", _isControlPad = value);
    Prefs.Save();
}

void LocalUserProfile::SetIsRevertY(bool value) {
    Prefs.SetBool("IsRevertY", _isRevertY = value);
    Prefs.Save();
}

// Older versions stored the token where other programs could read it.
Text LocalUserProfile::Token() const {
    if (UserProfile::Inst()->id == 0) return "";
    const Text key = MakeKey("Token");
    // Reading also moves an old token: it is copied to the secret store only if that has none, so
    // a newer one is never replaced. The readable entry is deleted in both cases.
    Text token = SecretStore::Get(key);
    if (PrefsZQ::HasKey(key)) {
        if (token.IsNone()) SecretStore::Set(key, token = PrefsZQ::GetString(key));
        PrefsZQ::DeleteKey(key);
        PrefsZQ::Save();
    }
    return token.IsNone() ? "" : token;
}

void LocalUserProfile::SetToken(const Text& token) {
    // Without an id the key would be the bare word Token, the same for every player.
    if (UserProfile::Inst()->id != 0) SecretStore::Set(MakeKey("Token"), token);
}

void LocalUserProfile::SetIsIAPPackHintShown(bool isShown) {
    _isIAPPackHintShown = isShown;
    // Only hiding starts the pause; RefreshIAPPackHint measures from this moment.
    if (!isShown) Prefs.SetString("LastIAPPackHint", Now().ToText());
}

void LocalUserProfile::RefreshIAPPackHint() {
    const auto last = DateTime::Parse(Prefs.GetString("LastIAPPackHint"));
    // A time that is missing or can't be parsed shows the hint. After exactly 7200 seconds it is
    // still hidden, after 7201 it is shown.
    _isIAPPackHintShown = !last || (Now() - *last).TotalSeconds() > PackHintPause;
}

void LocalUserProfile::SetIsMonthlyHintShown(bool isShown) {
    _isMonthlyHintShown = isShown;
    Prefs.SetString("MonthlyHint", DayOf(Now()));
}

Text LocalUserProfile::GetCurrentPlane(PlaneCategory category) const {
    return Prefs.GetString("CurrentPlane_" + ToText(category));
}

void LocalUserProfile::SetCurrentPlane(PlaneCategory category, const Text& plane) {
    if (category == PlaneCategory::S2) category = PlaneCategory::S;
    Prefs.SetString("CurrentPlane_" + ToText(category), plane);
}

Text LocalUserProfile::ChosenPlane(std::string_view event, PlaneCategory category) const {
    const Text plane = DataUtil::TryGetString(Read(Prefs, ChosenPlanes), event + ToText(category), "");
    // The choice is checked when it is read, since the stored name may be of a plane that he
    // doesn't own. The basic plane of the category counts without being owned.
    const bool canFly = plane == PlaneEtcInfoMgr::Inst()->GetBasicPlaneByPlaneCategory(category) ||
                        PlaneRecordMgr::Inst()->IsPlaneOwned(plane);
    return canFly ? plane : "";
}

void LocalUserProfile::ChoosePlane(std::string_view event, PlaneCategory category, const Text& plane) {
    // The name joins event and category, so one entry holds the choices for all events.
    Write(Prefs, ChosenPlanes, event + ToText(category), plane);
}

void LocalUserProfile::ForgetLastWeek() {
    const Text week = DayOf(TimeManager::GetWeekFirstDay(Now()));
    // This runs at each import but does its work once a week. A player with no stored week is
    // treated as if a new one had begun.
    if (Prefs.GetString("lastWeekFirstDay") == week) return;
    Prefs.SetString("lastWeekFirstDay", week);
    SetCheckedWeaponOnSaleMsg(false);
    SetCheckedTeamChatPageThisWeek(false);
    // Deletes the choices for all events at once, as they share this entry.
    Prefs.DeleteKey(ChosenPlanes.key);
}

int LocalUserProfile::GetBattleChestSlotMissionID(const Text& slotId) const {
    return DataUtil::TryGetInt(Read(Prefs, ChestMissions), slotId, -1);
}

void LocalUserProfile::SetBattleChestSlotMissionID(const Text& slotId, int missionId) {
    Write(Prefs, ChestMissions, slotId, missionId);
}

Text LocalUserProfile::IsOpenNewPeriod_ColSato() const {
    return Unseen(Prefs, "ColSatoPeriod", ColSatoPeriod());
}

Text LocalUserProfile::IsOpenNewPeriod_LtGenVictor() const {
    return Unseen(Prefs, "LtGenVictorPeriod", LtGenVictorPeriod());
}

bool LocalUserProfile::HasAnyNewOpenActivityGame() const {
    return std::ranges::any_of(OpenPeriods(), [this](const auto& open) {
        return !Unseen(Prefs, open.first, open.second).IsEmpty();
    });
}

void LocalUserProfile::MarkAllNewOpenActivityStale() {
    for (const auto& [key, period] : OpenPeriods())
        if (!period.IsEmpty()) Prefs.SetString(key, period);
}
