/*
 * Turns the game's requests about battle events into changes of the player's ActivityModeProfile.
 * Officer events and Doctor Ghost are read with Get, checked, changed and stored with Set, so a
 * check that throws comes before anything is stored. Events with an entry fee go through
 * PaidEvents, which holds and stores the same profile itself. Both kinds share one way to give
 * stage rewards.
 */
#include "localserver/activities/ActivityRequests.h"

#include "engine/data/Format.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/store/CostHelper.h"
#include "localserver/activities/OfficerStages.h"
#include "localserver/activities/PaidEvents.h"
#include "localserver/chests/ChestContent.h"

using namespace engine;

void ActivityRequests::RecordAttackDrGhost(double) {
    auto events = player->Get<ActivityModeProfile>();
    // The request's time is in milliseconds, the counters of Doctor Ghost take seconds.
    const double now = madeAt / 1000;
    if (events.DrGhost.GetRestAttackTimes(now) < 1) return void(wantsProfile = true);  // he only tries it out
    events.DrGhost.CountAttack(now);
    player->Set(events);
}

void ActivityRequests::ReceiveDrGhostBox() {
    auto events = player->Get<ActivityModeProfile>();
    GM_DrGhostProfile& ghost = events.DrGhost;
    if (!ghost.HasBox()) throw Error("no chest of Doctor Ghost");
    // Id and level have to be read while the chest is still recorded, so TakeBox comes after this.
    GiveBox("DrGhost", ghost.GetBoxId(), ghost.GetBoxLevel());
    ghost.TakeBox();
    player->Set(events);
}

void ActivityRequests::GiveBox(const Text& event, int chestId, int level) {
    const ModeChestRewardCfgData& chests = CfgDataCollection::GetModeChestRewardCfgData();
    ChestContent(*player, chestId, chests.GetModeChestTotalReward(chestId, level), event).Give();
}

// The number of the period open on the player's own clock; below 1 when none is. The remaining
// time is calculated too, but isn't needed here.
int ActivityRequests::OpenPeriod(const OfficerProfile& officer) const {
    int restTime = 0;
    return officer.Rules().CalcOpenStatus(player->OnHisClock(madeAt), restTime);
}

/// Once in each period.
void ActivityRequests::Join(GameMode event) {
    OfficerStages::RequireInvitation(*player, event);
    auto events = player->Get<ActivityModeProfile>();
    // This refers into events, so changes to the officer are stored by the Set at the end.
    OfficerProfile& officer = *FindOfficer(events, event);
    const int period = OpenPeriod(officer);
    const Text week = TimeManager::GetWeekFirstDay(player->OnHisClock(madeAt)).ToText("yyyy-MM-dd");
    if (period < 1) throw Error(officer.EventName() + " is not open");
    // Week and number must both match: having joined period 1 last week doesn't keep him out of
    // period 1 this week.
    if (officer.GetActiveWeekStr() == week && officer.Period() == period)
        throw Error("the player has joined already");
    officer.Begin(period, week);
    player->Set(events);
}

void ActivityRequests::Leave(GameMode event) {
    auto events = player->Get<ActivityModeProfile>();
    FindOfficer(events, event)->Leave();
    player->Set(events);
}

void ActivityRequests::GiveStageReward(GameMode event, int stage) {
    auto events = player->Get<ActivityModeProfile>();
    OfficerProfile& officer = *FindOfficer(events, event);
    if (!officer.IsJoined()) throw Error("the player has not joined " + officer.EventName());
    GiveStageReward(officer, stage);
    // Stores the profile read before the reward was given, so giving a reward must not store
    // another ActivityModeProfile in between.
    player->Set(events);
}

// Works for officers and paid runs alike, as both are EventStages. It changes only the event in
// memory: the caller must store it, or the stage could be claimed again.
void ActivityRequests::GiveStageReward(EventStages& event, int stage) {
    const RewardContentItem* reward =
        CfgDataCollection::GetBattleActivityEtcRwdCfgData().GetStageRewardDetail(event.EventName(), stage);
    // A stage without a configured reward is refused just like one that is not reached or already
    // paid out.
    if (!reward || event.GetStageRewardStatus(stage) != StageRewardStatus::Achieved)
        throw Error(Format("no reward of stage {0} waits for the player", stage));
    event.CountStageReward(stage);
    Reward given;
    given.Add(reward->k1, reward->amount);
    given.GiveTo(*player);
    ShowReward("stg", Json::Object{{CostHelper::UnifyCostTypeName(reward->k1).Str(), reward->amount}});
}

void ActivityRequests::JoinColSato() { Join(GameMode::ColSato); }
void ActivityRequests::ResetColSato() { Leave(GameMode::ColSato); }

void ActivityRequests::ReceiveColSatoStageReward(int stage) { GiveStageReward(GameMode::ColSato, stage); }

void ActivityRequests::JoinLtGenVictor() { Join(GameMode::LtGenVictor); }
void ActivityRequests::ResetLtGenVictor() { Leave(GameMode::LtGenVictor); }

void ActivityRequests::ReceiveLtGenVictorStageReward(int stage) {
    GiveStageReward(GameMode::LtGenVictor, stage);
}

void ActivityRequests::ReceiveLtGenVictorBox() {
    auto events = player->Get<ActivityModeProfile>();
    GM_LtGenVictorProfile& victor = events.LtGenVictor;
    // The chest waits until the period closes, unless the profile already marks it as got. With
    // period 2 open and no such mark he is refused; once OpenPeriod falls below 1 he may take it.
    const bool stillGrows = !victor.IsGotRewardBox() && OpenPeriod(victor) > 0;
    if (!victor.IsJoined() || victor.IsReceivedBox() || stillGrows) throw Error("no chest of General Victor");
    GiveBox(victor.EventName(), victor.GetBoxId(), victor.GetBoxLevel());
    victor.CountBox();
    player->Set(events);
}

void ActivityRequests::JoinLTAct(Text event) { PaidEvents(*player).Join(event, madeAt / 1000); }
void ActivityRequests::ReceiveLTActStageReward(Text event, int stage) {
    PaidEvents events(*player);
    // The run points into events, so Keep has to be called on this same object.
    PaidEventRecord* run = events.RunIn(event, madeAt / 1000);
    if (!run) throw Error("the player has not joined " + event);
    GiveStageReward(*run, stage);
    events.Keep();
}
void ActivityRequests::ReceiveLTActBoxReward(Text event) {
    PaidEvents(*player).ReceiveChest(event, madeAt / 1000);
}
// Cups need no code of their own, because PaidEvents finds challenges and cups alike by name.
void ActivityRequests::JoinCommonPayActivity(Text event) { JoinLTAct(event); }
void ActivityRequests::ReceiveCommonPayActivity(Text event) { ReceiveLTActBoxReward(event); }
