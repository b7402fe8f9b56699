/*
 * Fills a profile from one of two sources. OfPlayer gathers the player's own values from the
 * managers that hold them, while Load reads a JSON description, works out level, planes and league
 * from it, and can run again on the same object. Neither sets UpdateTime, which is left to the
 * caller.
 */
#include "game/player/PlayerProfile.h"

#include "engine/reflect/ClassInfo.h"
#include "game/common/DataUtil.h"
#include "game/common/ValueConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/league/SeasonRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamProfile.h"
#include "game/store/VipProfile.h"

using namespace engine;

Ref<PlayerProfile> PlayerProfile::OfPlayer() {
    const UserProfile& player = *UserProfile::Inst();
    const TeamProfile& team = ProfileMgr::TeamProfile();
    const MedalRecordMgr& medals = *MedalRecordMgr::Inst();
    const PlaneRecordMgr& planes = *PlaneRecordMgr::Inst();
    auto profile = Make<PlayerProfile>();
    profile->id = player.id;
    profile->UserAlias = player.UserAlias;
    profile->UserAvatar = player.UserAvatar;
    profile->PlayerTag = player.PlayerTag;
    // The time left is turned into an end time: 60 seconds left at 1000 on the server's clock
    // gives 1060.
    profile->Vip = TimeManager::InstAC()->ServerTimestamp() + ProfileMgr::VipProfile().GetLeftTime();
    profile->TeamId = player.TeamId;
    profile->TeamAvatar = team.TeamAvatar;
    profile->TeamName = team.TeamName;
    profile->Exp = player.Exp();
    profile->Level = player.Level();
    profile->ExpProgress = player.ExpProgress;
    profile->BattleRecord = ProfileMgr::BattleRecordProfile();
    profile->OwnedPlaneCount = planes.GetOwnedPlanesCount();
    profile->BestPlane = PlaneEtcInfoMgr::Inst()->GetBestPlane(planes.GetOwnedPlanes());
    profile->RankLevel = medals.IsInSeason() ? medals.GetMilitaryRank() : 0;
    profile->CurrentSeasonMedal = medals.GetCurrentSeasonMedal();
    profile->BestSeasonMedal = medals.GetMaxMedalInHistory();
    profile->GeneralMedal = medals.GetGeneralMedal();
    profile->IsGeneralMedalOpen = medals.IsGeneralMedalOpen();
    return profile;
}

void PlayerProfile::Load(const Json& info) {
    // The names in the description are those of the members, which are found by reflection. A name
    // listed here must therefore exist as a field, and renaming a member breaks the reading. A
    // missing or null value leaves the field as it was.
    const auto take = [&](std::string_view name) {
        const FieldInfo& field = *ClassInfo::Of(*this)->FindField(name);
        if (!info[name].IsNull()) RequireValue(info[name], *field.type, field.In(StartOf(this)));
    };
    for (const char* name :
         {"id", "UserAlias", "UserAvatar", "PlayerTag", "Vip", "TeamId", "TeamAvatar", "TeamName", "Exp"})
        take(name);
    // Both follow from Exp, so it must have been taken before. A progress that the description
    // itself contains then replaces the calculated one.
    Level = ExpDataMgr::Inst()->GetLevel(Exp);
    ExpProgress = ExpDataMgr::Inst()->CalcLevelProgress(Exp);
    take("ExpProgress");

    BattleRecord.LoadProfile(info["BattleRecord"].ToText());
    // Planes and medals come as texts that contain JSON of their own. If one doesn't hold the
    // expected kind of value, its fields keep what they had.
    const Json planes = DataUtil::ParseRecord(info["OwnerPlanes"].ToText());
    if (planes.Is<Json::List>()) {
        std::vector<Text> owned;
        for (const Json& plane : planes.Items()) owned.push_back(plane.ToText());
        OwnedPlaneCount = static_cast<int>(owned.size());
        BestPlane = PlaneEtcInfoMgr::Inst()->GetBestPlane(owned);
    }
    const Json medals = DataUtil::ParseRecord(info["MedalRecord"].ToText());
    if (medals.Is<Json::Object>()) LoadMedals(medals);
}

void PlayerProfile::LoadMedals(const Json& record) {
    const SeasonRecord season = MedalRecordMgr::ParseSeason(record["cur"]);
    // A season that isn't running gives no rank and no current medals, but its maximum still
    // counts for the best.
    const bool isRunning = SeasonRecordMgr::Inst()->IsRunning(season);
    RankLevel = isRunning ? CfgDataCollection::GetRankEtcCfgData().GetRank(season.T) : 0;
    CurrentSeasonMedal = isRunning ? season.T : 0;
    // With 1200 as this season's maximum and 1500 in the best one, the result is 1500.
    BestSeasonMedal = std::max(season.max, MedalRecordMgr::ParseSeason(record["best"]).max);
    RequireValue(record["medal"], TypeOf<int>(), &GeneralMedal);
    IsGeneralMedalOpen = DataUtil::TryGetInt(record, "open", 0) == 1;
}
