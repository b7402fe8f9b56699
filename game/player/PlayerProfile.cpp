#include "game/player/PlayerProfile.h"

#include "engine/reflect/ClassInfo.h"
#include "game/common/DataUtil.h"
#include "game/common/ValueConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/league/MedalRecordMgr.h"
#include "game/league/SeasonRecordMgr.h"

using namespace engine;

void PlayerProfile::Load(const Json& info) {
    const auto take = [&](std::string_view name) {
        const FieldInfo& field = *ClassInfo::Of(*this)->FindField(name);
        if (!info[name].IsNull()) RequireValue(info[name], *field.type, field.In(StartOf(this)));
    };
    for (const char* name :
         {"id", "UserAlias", "UserAvatar", "PlayerTag", "Vip", "TeamId", "TeamAvatar", "TeamName", "Exp"})
        take(name);
    Level = ExpDataMgr::Inst()->GetLevel(Exp);
    ExpProgress = ExpDataMgr::Inst()->CalcLevelProgress(Exp);
    take("ExpProgress");

    BattleRecord.LoadProfile(info["BattleRecord"].ToText());
    const Json planes = DataUtil::ParseRecord(info["OwnerPlanes"].ToText());
    if (planes.Is<Json::List>()) OwnedPlaneCount = static_cast<int>(planes.Size());
    const Json medals = DataUtil::ParseRecord(info["MedalRecord"].ToText());
    if (medals.Is<Json::Object>()) LoadMedals(medals);
}

void PlayerProfile::LoadMedals(const Json& record) {
    const SeasonRecord season = MedalRecordMgr::ParseSeason(record["cur"]);
    const bool isRunning = SeasonRecordMgr::Inst()->IsRunning(season);
    RankLevel = isRunning ? CfgDataCollection::GetRankEtcCfgData().GetRank(season.T) : 0;
    CurrentSeasonMedal = isRunning ? season.T : 0;
    BestSeasonMedal = MedalRecordMgr::ParseSeason(record["best"]).T;
    RequireValue(record["medal"], TypeOf<int>(), &GeneralMedal);
    IsGeneralMedalOpen = DataUtil::TryGetInt(record, "open", 0) == 1;
}
