/*
 * Hands out the day's gifts one after another and fills a chest with the points that they bring.
 * Renew writes the gifts into "FreeChest"; Receive checks the turn and the wait, gives the gift,
 * marks it with "st" and adds its points to "ScoreChest". ReceiveScoreChest opens that chest when
 * it is full and sets up the next. All state is in these two records, so Renew has to run before
 * the first gift can be received.
 */
#include "localserver/DailyGifts.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/config/GameFuncMgr.h"
#include "localserver/ChestContent.h"
#include "localserver/SuitablePlanes.h"

using namespace engine;

namespace {

constexpr int GiftChest = 61;
/// The ids of the chests, which come one after another. Each needs so many points.
constexpr int ScoreChests[] = {63, 63, 64, 63, 63, 64, 65};
constexpr int ScoreTarget = 100;

// Starts again after the last id: with 7 of them, received = 8 gives 8 % 7 = 1, the second.
int ChestAfter(int received) { return ScoreChests[static_cast<size_t>(received) % std::size(ScoreChests)]; }

/// The gifts of the highest stage that the player has reached.
std::vector<Text> GiftsFor(int level) {
    std::vector<Text> gifts;
    ConfigTable("freeChestCfgData").ForEachRow("gifts", [&](const ConfigRow& row) {
        // A later row that fits replaces an earlier one, so the rows have to be in rising order of
        // level. Below the first stage the list stays empty.
        if (row.Number() <= level) gifts = DataUtil::ParseStringList(row.Value().ToText(), ',');
    });
    return gifts;
}

}  // namespace

void DailyGifts::Renew() {
    const Text today = _player.DayAt(static_cast<double>(Time::UtcMilliseconds()));
    if (_player.Level() < GameFuncMgr::DailyTaskLimit() || _player["FreeChest"]["day"] == today) return;
    const int points = CfgDataCollection::GetFreeChestCfgData().Score();
    // The gifts are numbered from "1", and Receive compares these names with the number that it is
    // given.
    Json gifts;
    for (const Text& gift : GiftsFor(_player.Level()))
        gifts.Set(std::to_string(gifts.Size() + 1), Json::Object{{"jf", points}, {"rwd", ForHisPlane(gift)}});
    // The wait is counted from "time", so with 0 the first gift of the day is ready at once.
    _player.Set("FreeChest", Json::Object{{"day", today}, {"time", 0}, {"chest", gifts}});
    // Only for a player who has no such chest yet; otherwise a new day would wipe out his points.
    if (_player["ScoreChest"].IsNull()) ShowScoreChest(0, 0);
}

/// Adds the plane to a gift of blueprints.
Text DailyGifts::ForHisPlane(const Text& gift) const {
    constexpr std::string_view Blueprints = "BP:";
    if (!gift.Str().starts_with(Blueprints)) return gift;
    // The substring keeps the colon: for a plane "F1", "BP:5" becomes "BP-F1:5". The plane is
    // settled here, when the day's gifts are made, and not when the gift is received.
    return "BP-" + SuitablePlanes(_player).Draw().ID + gift.Str().substr(Blueprints.size() - 1);
}

void DailyGifts::Receive(int number) {
    Json record = _player["FreeChest"];
    Json gifts = record["chest"];
    const auto& all = gifts.Members();
    // The first gift without "st" is the one that is due.
    const auto next = std::ranges::find_if(all, [](const auto& gift) { return !gift.value.Contains("st"); });
    const double waited = _request.Seconds() - DataUtil::TryGetDouble(record, "time", 0);
    // Refuses when all gifts have been received, when another number is due, or when the interval
    // since the last gift has not passed.
    if (next == all.end() || next->name != std::to_string(number) ||
        waited < CfgDataCollection::GetFreeChestCfgData().Interval())
        throw Error("gift " + std::to_string(number) + " is not next");

    Json gift = next->value;
    Give(gift["rwd"].ToText());
    AddPoints(DataUtil::TryGetInt(gift, "jf", 0));
    gift.Set("st", 1);
    gifts.Set(std::to_string(number), std::move(gift));
    record.Set("chest", std::move(gifts));
    // Starts the wait for the next gift.
    record.Set("time", _request.Seconds());
    _player.Set("FreeChest", std::move(record));
}

void DailyGifts::Give(const Text& gift) {
    // "BP-F1:5" splits into "BP-F1" and "5", which makes 5 blueprints of F1. What is neither a
    // chest nor blueprints is read as a cost.
    const auto parts = DataUtil::ParseStringList(gift, ':');
    const std::string& kind = parts.at(0);
    if (kind == "trunk") return OpenChest(GiftChest, "free");
    if (!kind.starts_with("BP-")) return _player.Give(DataUtil::ParseCost(gift, ':'));
    Reward blueprints;
    blueprints.Add("LT", kind.substr(3), DataUtil::ParseIntList(parts.at(1), ':').at(0));
    blueprints.GiveTo(_player);
    Json shown = blueprints.Content();
    shown.Set("_tag", "dailyGift");
    _request.replies.push_back(ReplyItem("UpdateProfile", Json::Object{{"_EtcRwd", shown.Write()}}));
}

void DailyGifts::OpenChest(int chestId, std::string_view tag) {
    ChestContent(_player, chestId, _player.League(), tag).Give();
}

void DailyGifts::AddPoints(int points) {
    _player.Set("ScoreChest", "score", _player.Number("ScoreChest", "score", 0) + points);
}

void DailyGifts::ReceiveScoreChest() {
    const int score = _player.Number("ScoreChest", "score", 0),
              target = _player.Number("ScoreChest", "target", 0);
    // A target of 0 means that no chest has been set up; without this check a score of 0 would
    // open it.
    if (target <= 0 || score < target) throw Error("the score chest is not full");
    OpenChest(_player.Number("ScoreChest", "id", 0), "score");
    // Points above the target go over to the next chest: 130 of 100 leave 30.
    ShowScoreChest(_player.Number("ScoreChest", "received", 0) + 1, score - target);
}

void DailyGifts::ShowScoreChest(int received, int score) {
    _player.Set(
        "ScoreChest",
        Json::Object{
            {"score", score}, {"target", ScoreTarget}, {"id", ChestAfter(received)}, {"received", received}});
}
