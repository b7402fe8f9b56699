/*
 * Lets players take part in events and collect their stage rewards and chests. What a player has
 * done in an event is a record under "ActivityMode" in his profile; the methods read it as a copy,
 * change it and set it back. ColSato and LtGenVictor share Join, Leave and GiveStageReward, which
 * get the rules from a profile object made for the call. Paid events go through PaidEvents and
 * meet the others again in the GiveStageReward that takes EventStages.
 */
#include "localserver/requests/ActivityRequests.h"

#include "engine/data/Format.h"
#include "game/activities/GM_ColSatoProfile.h"
#include "game/activities/GM_LtGenVictorProfile.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/store/CostHelper.h"
#include "localserver/ChestContent.h"
#include "localserver/PaidEvents.h"

using namespace engine;

void ActivityRequests::RecordAttackDrGhost(double coolingStartTime) {
    Json record = (*player)["ActivityMode"]["DrGhost"];
    // Attacks with the same start time add up, another start time begins again at 1. With {"tms":
    // 2, "cst": 500}, an attack at 500 makes 3 and one at 900 makes 1. The numbers must be exactly
    // equal, so the game has to send the same one each time.
    const bool isCounted = coolingStartTime == DataUtil::TryGetDouble(record, "cst", 0);
    record.Set("tms", isCounted ? DataUtil::TryGetInt(record, "tms", 0) + 1 : 1);
    record.Set("cst", coolingStartTime);
    player->Set("ActivityMode", "DrGhost", record);
}

void ActivityRequests::ReceiveDrGhostBox() {
    Json record = (*player)["ActivityMode"]["DrGhost"];
    // -1 means that no chest waits, also when the record has no level yet; 0 is already a chest.
    const int level = DataUtil::TryGetInt(record, "boxLevel", -1);
    if (level < 0) throw Error("no chest of Doctor Ghost");
    const int chestId = CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetActivityBoxId("DrGhost");
    const ModeChestRewardCfgData& chests = CfgDataCollection::GetModeChestRewardCfgData();
    ChestContent(*player, chestId, chests.GetModeChestTotalReward(chestId, level), "DrGhost").Give();
    // Takes the chest away, or the next request would open it again.
    record.Set("boxLevel", -1);
    player->Set("ActivityMode", "DrGhost", record);
}

// The result is below 1 when the event is closed. It goes by the time of the request on the
// player's own clock. CalcOpenStatus also fills in restTime, which isn't needed here.
int ActivityRequests::OpenPeriod(const OfficerProfile& officer) const {
    int restTime = 0;
    return officer.Rules().CalcOpenStatus(player->OnHisClock(madeAt), restTime);
}

/// Joins the event, once in each period.
void ActivityRequests::Join(const OfficerProfile& officer) {
    const int period = OpenPeriod(officer);
    const Text event = officer.EventName();
    // The number of a period alone doesn't tell one week from another, so the week's first day is
    // stored with it: period 2 of this week doesn't stop him from joining period 2 of the next.
    const Text week = TimeManager::GetWeekFirstDay(player->OnHisClock(madeAt)).ToText("yyyy-MM-dd");
    const Json& last = (*player)["ActivityMode"][event];
    if (period < 1) throw Error(event + " is not open");
    if (last["wk"] == week && DataUtil::TryGetInt(last, "prd", 0) == period)
        throw Error("the player has joined already");
    // Replaces the whole record, so the stages received in an earlier period don't count in this
    // one.
    player->Set("ActivityMode", event, Json::Object{{"st", 1}, {"prd", period}, {"wk", week}});
}

/// Ends the event for the player. The record still has the period in which he took part.
void ActivityRequests::Leave(const OfficerProfile& officer) {
    // Changes only "st". Join still finds "prd" and "wk" and refuses a second start in the same
    // period.
    Json record = (*player)["ActivityMode"][officer.EventName()];
    record.Set("st", 0);
    player->Set("ActivityMode", officer.EventName(), record);
}

// Loads the player's record into the fresh object, which knows only the rules until then. Inside,
// the parameter has a name and is an lvalue, so the last call takes the overload for EventStages
// and not this one again.
void ActivityRequests::GiveStageReward(OfficerProfile&& officer, int stage) {
    officer.LoadProfile((*player)["ActivityMode"][officer.EventName()]);
    if (!officer.IsJoined()) throw Error("the player has not joined " + officer.EventName());
    GiveStageReward(officer, stage);
}

void ActivityRequests::GiveStageReward(const EventStages& event, int stage) {
    const Text name = event.EventName();
    const RewardContentItem* reward =
        CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetStageRewardDetail(name, stage);
    // A stage without a configured reward is refused like one that isn't achieved or was already
    // received.
    if (!reward || event.GetStageRewardStatus(stage) != StageRewardStatus::Achieved)
        throw Error(Format("no reward of stage {0} waits for the player", stage));
    Json record = (*player)["ActivityMode"][name];
    // "rcv" has one bit for each stage: with stage 0 received it is 1, and stage 2 adds 4, which
    // makes 5. The bits of other stages stay.
    record.Set("rcv", DataUtil::TryGetInt(record, "rcv", 0) | 1 << stage);
    player->Set("ActivityMode", name, record);
    Reward given;
    given.Add(reward->k1, reward->amount);
    given.GiveTo(*player);
    // The game gets the reward under its unified name, as a JSON text within the JSON reply, while
    // the Reward above takes the code as it is configured.
    const Json shown =
        Json::Object{{"_tag", "stg"}, {CostHelper::UnifyCostTypeName(reward->k1).Str(), reward->amount}};
    Reply("UpdateProfile", Json::Object{{"_EtcRwd", shown.Write()}});
}

void ActivityRequests::JoinColSato() { Join(GM_ColSatoProfile()); }
void ActivityRequests::ResetColSato() { Leave(GM_ColSatoProfile()); }

void ActivityRequests::ReceiveColSatoStageReward(int stage) { GiveStageReward(GM_ColSatoProfile(), stage); }

void ActivityRequests::JoinLtGenVictor() { Join(GM_LtGenVictorProfile()); }
void ActivityRequests::ResetLtGenVictor() { Leave(GM_LtGenVictorProfile()); }

void ActivityRequests::ReceiveLtGenVictorStageReward(int stage) {
    GiveStageReward(GM_LtGenVictorProfile(), stage);
}

void ActivityRequests::ReceiveLtGenVictorBox() {
    GM_LtGenVictorProfile victor;
    Json record = (*player)["ActivityMode"]["LtGenVictor"];
    victor.LoadProfile(record);
    // The chest can be fetched early once IsGotRewardBox is true; otherwise he has to wait until
    // the period is over.
    const bool stillGrows = !victor.IsGotRewardBox() && OpenPeriod(victor) > 0;
    if (!victor.IsJoined() || victor.IsReceivedBox() || stillGrows) throw Error("no chest of General Victor");
    const int chestId = victor.GetBoxId();
    const ModeChestRewardCfgData& chests = CfgDataCollection::GetModeChestRewardCfgData();
    ChestContent(*player, chestId, chests.GetModeChestTotalReward(chestId, victor.GetBoxLevel()),
                 "LtGenVictor")
        .Give();
    // Set on the record as it was read, so its other fields remain.
    record.Set("rbx", 1);
    player->Set("ActivityMode", "LtGenVictor", record);
}

// PaidEvents takes the time of the request divided by 1000, unlike the player's clock above, which
// takes madeAt as it is.
void ActivityRequests::JoinLTAct(Text event) { PaidEvents(*player).Join(event, madeAt / 1000); }
void ActivityRequests::ReceiveLTActStageReward(Text event, int stage) {
    // Empty when the player has no run of this event at that time, so it has to be checked before
    // it is used.
    const auto run = PaidEvents(*player).RunIn(event, madeAt / 1000);
    if (!run) throw Error("the player has not joined " + event);
    GiveStageReward(*run, stage);
}
void ActivityRequests::ReceiveLTActBoxReward(Text event) {
    PaidEvents(*player).ReceiveChest(event, madeAt / 1000);
}
// These two requests are other names for the ones above and share their records.
void ActivityRequests::JoinCommonPayActivity(Text event) { JoinLTAct(event); }
void ActivityRequests::ReceiveCommonPayActivity(Text event) { ReceiveLTActBoxReward(event); }
