/*
 * Reads the player's seasons from the server's answer and keeps the flags on the device in step
 * with them. LoadRecord ends with RememberSeason even if the answer is no object, since the
 * running season may have changed by itself.
 */
#include "game/league/MedalRecordMgr.h"

#include "game/common/DataUtil.h"
#include "game/common/ValueConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/RankEtcCfgData.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/player/LocalUserProfile.h"

using namespace engine;

void MedalRecordMgr::LoadRecord(const Text& json) {
    if (const Json record = DataUtil::ParseRecord(json); record.Is<Json::Object>()) Read(record);
    RememberSeason();
}

void MedalRecordMgr::Read(const Json& record) {
    if (record.Contains("best")) _bestSeason = ParseSeason(record["best"]);
    if (record.Contains("last")) _lastSeason = ParseSeason(record["last"]);
    if (record.Contains("cur")) _currentSeason = ParseSeason(record["cur"]);
    const Json::Object& chests = record["chests"].Members();
    // Of several chests, the first in the record is the next to open. Without chests the last
    // season stands in, so "last" has to be read before this.
    _chestSeason = chests.empty() ? _lastSeason : ParseSeason(chests.front().value);
    _generalMedal = DataUtil::TryGetInt(record, "medal", _generalMedal);
    _openGeneralMedal = DataUtil::TryGetInt(record, "open", 0) == 1;
    LocalUserProfile& local = *LocalUserProfile::Inst();
    // Only a device that has no entry yet gets one, so a setting already stored there isn't
    // overwritten.
    if (_openGeneralMedal && !local.Prefs.HasKey("GeneralMedalOpen")) local.SetGeneralMedalOpen(true);
}

SeasonRecord MedalRecordMgr::ParseSeason(const Json& season) {
    SeasonRecord record;
    RequireValue(season["T"], TypeOf<int>(), &record.T);
    RequireValue(season["max"], TypeOf<int>(), &record.max);
    RequireValue(season["rank"], TypeOf<int>(), &record.rank);
    record.startAt = season["startAt"].ToText();
    // Unlike the three numbers above, "sb" may be missing, which means no chest.
    record.hasChestReward = DataUtil::TryGetInt(season, "sb", 0) == 1;
    return record;
}

void MedalRecordMgr::RememberSeason() const {
    // Some answers contain the medals, but not yet the season.
    if (SeasonRecordMgr::Inst()->startAt.IsEmpty()) return;
    LocalUserProfile& local = *LocalUserProfile::Inst();
    // The stored flag still tells how things were before this answer, so it must be compared
    // before it is overwritten below. A change from in the league to out of it marks the reset;
    // the next call finds the flag false and doesn't mark it again.
    if (!IsInSeason() && local.IsInLeague()) {
        local.SetIsSeasonReset(true);
        local.SetIsEnterLeague(false);
    }
    local.SetIsInLeague(IsInSeason());
}

int MedalRecordMgr::GetMilitaryRank() const {
    return CfgDataCollection::GetRankEtcCfgData().GetRank(_currentSeason.T);
}

bool MedalRecordMgr::IsInSeason() const { return SeasonRecordMgr::Inst()->IsRunning(_currentSeason); }

void MedalRecordMgr::UpdateMedal(int change) {
    // Without a current season nothing is added, so its medals stay 0.
    if (!_currentSeason.startAt.IsNone()) _currentSeason.T += change;
}
