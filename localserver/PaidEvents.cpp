#include "localserver/PaidEvents.h"

#include "engine/core/Error.h"
#include "engine/reflect/TextConversion.h"
#include "game/activities/CommonPayActivityRecordItem.h"
#include "game/activities/LimitedTimeActivityRecordItem.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameModeHelper.h"
#include "localserver/ChestContent.h"

using namespace engine;

std::unique_ptr<PaidEventRecord> PaidEvents::RecordOf(const Text& eventName) const {
    std::unique_ptr<PaidEventRecord> record;
    GameMode challenge{};
    ActMode cup{};
    if (FromText(TypeOf<ActMode>(), &cup, eventName))
        record = std::make_unique<CommonPayActivityRecordItem>(cup);
    else if (FromText(TypeOf<GameMode>(), &challenge, eventName))
        record = std::make_unique<LimitedTimeActivityRecordItem>(challenge);
    if (!record || !record->Ticket())
        throw Error("there is no event " + eventName + " that players can join");
    record->LoadProfile(_player["ActivityMode"][eventName]);
    return record;
}

/// The player's counters for challenges begin with TZ, those for cups with HD.
void PaidEvents::Count(const Text& eventName, std::string_view counter, int amount) {
    ActMode cup{};
    _player.Count((FromText(TypeOf<ActMode>(), &cup, eventName) ? "HD" : "TZ") + std::string(counter),
                  amount);
}

Text PaidEvents::NameOf(GameMode mode, ActMode cup) {
    if (cup != ActMode::None) return ToText(cup);
    return GameModeHelper::IsPVPMode(mode) ? Text() : ToText(mode);
}

void PaidEvents::Join(const Text& eventName, double seconds) {
    const auto record = RecordOf(eventName);
    const DateTime now = OnHisClock(seconds);
    if (!record->IsOpen(now)) throw Error(eventName + " is not open");
    if (record->IsJoined(now) || record->NeedReceive(now)) throw Error("the player has joined already");
    _player.Pay(record->GetJoinPrice(now));
    _player.Set("ActivityMode", eventName, record->NewRun(now));
    Count(eventName, "Cnt");
}

std::unique_ptr<PaidEventRecord> PaidEvents::RunIn(const Text& eventName, double seconds) const {
    auto record = RecordOf(eventName);
    const DateTime now = OnHisClock(seconds);
    if (!record->IsJoined(now) && !record->NeedReceive(now)) record = nullptr;
    return record;
}

void PaidEvents::CountBattle(const Text& eventName, bool isWon, double seconds) {
    const auto record = RunIn(eventName, seconds);
    if (!record || record->IsRunOver()) return;
    Json run = _player["ActivityMode"][eventName];
    if (isWon)
        run.Set("suc", record->SuccessCnt() + 1);
    else
        run.Set("fai", record->FailCnt() + 1);
    if (isWon) Count(eventName, "WinCnt");
    _player.Set("ActivityMode", eventName, run);
}

void PaidEvents::ReceiveChest(const Text& eventName, double seconds) {
    const auto record = RecordOf(eventName);
    if (!record->NeedReceive(OnHisClock(seconds))) throw Error("no chest of " + eventName);
    const ModeChestCfgContent content =
        CfgDataCollection::GetModeChestRewardCfgData().GetModeChestTotalReward(record->GetBoxId(),
                                                                               record->GetBoxLevel());
    ChestContent(_player, record->GetBoxId(), content, eventName).Give();
    Count(eventName, "GotBp", content.blueprintNum);
    Json run = _player["ActivityMode"][eventName];
    for (const char* done : {"st", "suc", "fai", "rcv"}) run.Remove(done);
    _player.Set("ActivityMode", eventName, run);
}
