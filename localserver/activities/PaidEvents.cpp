/*
 * Runs a paid event from entry to chest: Join takes the fee and begins the run, CountBattle adds
 * results, and ReceiveChest pays out and ends it. The profile is read once, in the constructor,
 * and changed in memory until Keep stores it whole. Two of these objects for one player would
 * therefore overwrite each other's changes.
 */
#include "localserver/activities/PaidEvents.h"

#include "engine/core/Error.h"
#include "engine/reflect/TextConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameModeHelper.h"
#include "game/config/UtilArgs.h"
#include "localserver/chests/ChestContent.h"
#include "localserver/league/Seasons.h"

using namespace engine;

// Refers into _events, so changes last only after Keep. The name is tried as a cup first, then as
// a challenge; one that is neither, or has no ticket, is an error.
PaidEventRecord& PaidEvents::RecordOf(const Text& eventName) {
    GameMode challenge{};
    ActMode cup{};
    PaidEventRecord* record = nullptr;
    if (FromText(TypeOf<ActMode>(), &cup, eventName))
        record = &_events.Cups.GetActModeRecord(cup);
    else if (FromText(TypeOf<GameMode>(), &challenge, eventName))
        record = &_events.Challenges.GetRecord(challenge);
    if (!record || !record->Ticket())
        throw Error("there is no event " + eventName + " that players can join");
    return *record;
}

bool PaidEvents::IsCup(const Text& eventName) {
    ActMode cup{};
    return FromText(TypeOf<ActMode>(), &cup, eventName);
}

/// The player's counters for challenges begin with TZ, those for cups with HD.
void PaidEvents::Count(const Text& eventName, std::string_view counter, int amount) {
    // A victory in a cup counts as HDWinCnt, one in a challenge as TZWinCnt.
    _player.Count((IsCup(eventName) ? "HD" : "TZ") + std::string(counter), amount);
}

Text PaidEvents::NameOf(GameMode mode, ActMode cup) {
    if (cup != ActMode::None) return ToText(cup);
    return GameModeHelper::IsCLGMode(mode) ? ToText(mode) : Text();
}

void PaidEvents::Join(const Text& eventName, double seconds) {
    PaidEventRecord& run = RecordOf(eventName);
    const DateTime now = OnHisClock(seconds);
    if (!run.IsOpen(now)) throw Error(eventName + " is not open");
    // Only challenges ask for medals; cups are open to everybody who pays.
    if (!IsCup(eventName) && Seasons::MostMedals(_player) < UtilArgs::Inst()->UnlockLimitedTimeAct)
        throw Error(eventName + " is not open to who has never had enough medals");
    // A finished run whose chest still waits also blocks joining, since Begin would start over on
    // the same record.
    if (run.IsJoined(now) || run.NeedReceive(now)) throw Error("the player has joined already");
    // Paying comes before Begin, so an error here leaves the run as it was.
    _player.Pay(run.GetJoinPrice(now));
    run.Begin(now);
    Keep();
    Count(eventName, "Cnt");
}

PaidEventRecord* PaidEvents::RunIn(const Text& eventName, double seconds) {
    PaidEventRecord& run = RecordOf(eventName);
    const DateTime now = OnHisClock(seconds);
    return run.IsJoined(now) || run.NeedReceive(now) ? &run : nullptr;
}

void PaidEvents::CountBattle(const Text& eventName, int outcome, double seconds) {
    PaidEventRecord* run = RunIn(eventName, seconds);
    const bool isWon = outcome > 0;
    // Others may have fought on in his last battle, whose defeat has ended the run during this one.
    const bool isFull = run && (isWon ? run->SuccessCnt() >= run->MaxStage() : run->IsRunOver());
    if (!run || isFull || outcome == 0) return;
    run->CountBattle(isWon);
    Keep();
    if (isWon) Count(eventName, "WinCnt");
}

void PaidEvents::ReceiveChest(const Text& eventName, double seconds) {
    PaidEventRecord& run = RecordOf(eventName);
    if (!run.NeedReceive(OnHisClock(seconds))) throw Error("no chest of " + eventName);
    // Looked up once, so that the blueprints counted below are from the same content as the chest
    // given.
    const ModeChestCfgContent content =
        CfgDataCollection::GetModeChestRewardCfgData().GetModeChestTotalReward(run.GetBoxId(),
                                                                               run.GetBoxLevel());
    ChestContent(_player, run.GetBoxId(), content, eventName).Give();
    Count(eventName, "GotBp", content.blueprintNum);
    // Must follow the chest, whose id and level come from the run.
    run.End();
    Keep();
}

void PaidEvents::Correct(double seconds) {
    const DateTime now = OnHisClock(seconds);
    for (const GameMode mode : LimitedTimeActivityProfile::relativeModes)
        _events.Challenges.GetRecord(mode).Correct(now);
    for (const ActMode mode : CommonPayActivityProfile::relativeModes)
        _events.Cups.GetActModeRecord(mode).Correct(now);
    Keep();
}
