#include "localserver/DailyGifts.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Time.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "localserver/ChestContent.h"

using namespace engine;

namespace {

constexpr int GiftChest = 61;
/// One after the other, each for so many points.
constexpr int ScoreChests[] = {63, 63, 64, 63, 63, 64, 65};
constexpr int ScoreTarget = 100;

int ChestAfter(int received) { return ScoreChests[static_cast<size_t>(received) % std::size(ScoreChests)]; }

/// Those of the last stage that he has reached.
std::vector<Text> GiftsFor(int level) {
    std::vector<Text> gifts;
    ConfigTable("freeChestCfgData").ForEachRow("gifts", [&](const ConfigRow& row) {
        if (row.Number() <= level) gifts = DataUtil::ParseStringList(row.Value().ToText(), ',');
    });
    return gifts;
}

}  // namespace

void DailyGifts::Renew() {
    const Text today = _player.DayAt(static_cast<double>(Time::UtcMilliseconds()));
    if (_player.Level() < GameFuncMgr::DailyTaskLimit() || _player["FreeChest"]["day"] == today) return;
    const int points = CfgDataCollection::GetFreeChestCfgData().Score();
    Json gifts;
    for (const Text& gift : GiftsFor(_player.Level()))
        gifts.Set(std::to_string(gifts.Size() + 1), Json::Object{{"jf", points}, {"rwd", ForHisPlane(gift)}});
    _player.Set("FreeChest", Json::Object{{"day", today}, {"time", 0}, {"chest", gifts}});
    if (_player["ScoreChest"].IsNull()) ShowScoreChest(0, 0);
}

/// Blueprints are of the newest plane that can still get better.
Text DailyGifts::ForHisPlane(const Text& gift) const {
    if (!gift.Str().starts_with("BP:")) return gift;
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    Text plane;
    for (const Json& owned : _player["OwnerPlanes"].Items())
        if (const Text code = owned.ToText();
            plane.IsNone() || _player.Number("PlaneLevel", code, 1) < upgrades.GetPlaneMaxLevel(code))
            plane = code;
    return "BP-" + plane + gift.Str().substr(2);
}

void DailyGifts::Receive(int number) {
    Json record = _player["FreeChest"];
    Json gifts = record["chest"];
    const auto& all = gifts.Members();
    const auto next = std::ranges::find_if(all, [](const auto& gift) { return !gift.value.Contains("st"); });
    const double now = _request.madeAt / 1000, waited = now - DataUtil::TryGetDouble(record, "time", 0);
    if (next == all.end() || next->name != std::to_string(number) ||
        waited < CfgDataCollection::GetFreeChestCfgData().Interval())
        throw Error("gift " + std::to_string(number) + " is not next");

    Json gift = next->value;
    Give(gift["rwd"].ToText());
    AddPoints(DataUtil::TryGetInt(gift, "jf", 0));
    gift.Set("st", 1);
    gifts.Set(std::to_string(number), std::move(gift));
    record.Set("chest", std::move(gifts));
    record.Set("time", std::floor(now));
    _player.Set("FreeChest", std::move(record));
}

void DailyGifts::Give(const Text& gift) {
    const auto parts = DataUtil::ParseStringList(gift, ':');
    const int amount = DataUtil::ParseIntList(parts.at(1), ':').at(0);
    if (parts[0] == "trunk") return OpenChest(GiftChest, "free");
    if (!parts[0].Str().starts_with("BP-")) return _player.Give(DataUtil::ParseCost(gift, ':'));
    const std::string plane = parts[0].Str().substr(3);
    _player.Set("Blueprint", plane, _player.Number("Blueprint", plane, 0) + amount);
    const Json shown = Json::Object{{"_tag", "dailyGift"}, {"LT", Json::Object{{plane, amount}}}};
    _request.replies.push_back(ReplyItem("UpdateProfile", Json::Object{{"_EtcRwd", shown.Write()}}));
}

void DailyGifts::OpenChest(int chestId, std::string_view tag) {
    const int medals = DataUtil::TryGetInt(_player["MedalRecord"]["cur"], "T", 0);
    const int league = CfgDataCollection::GetRankEtcCfgData().GetRank(medals);
    ChestContent(_player, chestId, league, tag).Give();
}

void DailyGifts::AddPoints(int points) {
    _player.Set("ScoreChest", "score", _player.Number("ScoreChest", "score", 0) + points);
}

void DailyGifts::ReceiveScoreChest() {
    const int score = _player.Number("ScoreChest", "score", 0),
              target = _player.Number("ScoreChest", "target", 0);
    if (target <= 0 || score < target) throw Error("the score chest is not full");
    OpenChest(_player.Number("ScoreChest", "id", 0), "score");
    ShowScoreChest(_player.Number("ScoreChest", "received", 0) + 1, score - target);
}

void DailyGifts::ShowScoreChest(int received, int score) {
    _player.Set(
        "ScoreChest",
        Json::Object{
            {"score", score}, {"target", ScoreTarget}, {"id", ChestAfter(received)}, {"received", received}});
}
