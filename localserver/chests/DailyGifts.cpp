/*
 * Manages two rewards that are linked by points. Renew fills the list of the day's gifts and
 * begins the first score chest; Receive hands out the gifts in turn and adds their points to that
 * chest; ReceiveScoreChest opens it when it is full and begins the next. The state lies in two
 * profiles in the player's record, and each method changes a copy that it has to set again.
 */
#include "localserver/chests/DailyGifts.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "game/chests/FreeChestCfgData.h"
#include "game/chests/FreeChestProfile.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameFuncMgr.h"
#include "localserver/chests/ChestContent.h"
#include "localserver/chests/DailyGiftTable.h"
#include "localserver/hangar/SuitablePlanes.h"

using namespace engine;

namespace {

constexpr int GiftChest = 61;
/// The ids of the chests, which come one after another. Each needs so many points.
constexpr int ScoreChests[] = {63, 63, 64, 63, 63, 64, 65};
constexpr int ScoreTarget = 100;

// The sequence starts over after seven chests: 2 received give 64, 6 give 65, and 7 give 63 again.
int ChestAfter(int received) { return ScoreChests[static_cast<size_t>(received) % std::size(ScoreChests)]; }

}  // namespace

void DailyGifts::Renew() {
    const Text today = _player.DayAt(static_cast<double>(Time::UtcMilliseconds()));
    auto gifts = _player.Get<FreeChestProfile>();
    // Below the level the day isn't noted, so a player who reaches it later that day still gets
    // the day's gifts.
    if (_player.Level() < GameFuncMgr::DailyTaskLimit() || gifts.Day() == today) return;
    // For a day that he has had, the profile only moves to that day, without new gifts.
    if (!NoteDay(today)) {
        gifts.MoveTo(today);
        return _player.Set(gifts);
    }
    gifts.BeginDay(today);
    for (const Text& gift : DailyGiftTable::Inst()->GiftsFor(_player.Level()))
        gifts.AddGift(ForHim(gift), CfgDataCollection::GetFreeChestCfgData().Score());
    _player.Set(gifts);
    auto chest = _player.Get<ScoreChestProfile>();
    // A chest that has begun goes on with its points when the day changes.
    if (chest.TargetScore() > 0) return;
    chest.BeginChest(ChestAfter(0), ScoreTarget);
    _player.Set(chest);
}

/// False when the player has had that day's gifts: the clock has gone back.
bool DailyGifts::NoteDay(const Text& today) {
    constexpr const char* Key = "giftDays";
    constexpr size_t Remembered = 7;
    // The oldest day comes first, so an eighth one pushes out the front.
    Json::List days = _player.BattleRecord()[Key].Items();
    if (std::ranges::count(days, Json(today))) return false;
    days.emplace_back(today);
    if (days.size() > Remembered) days.erase(days.begin());
    _player.Note(Key, std::move(days));
    return true;
}

/// Adds the plane to a gift of blueprints.
Text DailyGifts::ForHim(const Text& gift) const {
    // "BP:5" becomes "BP-", the plane's ID and ":5"; the - 1 below keeps the colon. The plane is
    // drawn when the gift is listed, so it is settled before the player receives it.
    constexpr std::string_view Blueprints = "BP:";
    if (!gift.Str().starts_with(Blueprints)) return Reward::Useful(_player, gift);
    return "BP-" + SuitablePlanes(_player).Draw().ID + gift.Str().substr(Blueprints.size() - 1);
}

void DailyGifts::Receive(int number) {
    auto gifts = _player.Get<FreeChestProfile>();
    const FreeChest* gift = gifts.GetFreeChest(number);
    const double waited = _request.Seconds() - gifts.LastReceiveTime();
    // The gift must exist, be the next in turn, and come no sooner than the interval after the
    // last one.
    if (!gift || number != gifts.CurTargetChestId() ||
        waited < CfgDataCollection::GetFreeChestCfgData().Interval())
        throw Error("gift " + std::to_string(number) + " is not next");
    Give(gift->reward);
    // AddPoints loads and sets the score profile itself, apart from the copy of the gifts that is
    // set below.
    AddPoints(gift->score);
    gifts.CountReceived(number, _request.Seconds());
    _player.Set(gifts);
}

void DailyGifts::Give(const Text& gift) {
    // A gift has one of three forms: "trunk" opens a chest, "BP-", a plane and ":5" give that many
    // blueprints, and the rest, such as "gold:130", is read as a cost and given.
    const auto parts = DataUtil::ParseStringList(gift, ':');
    const std::string& kind = parts.at(0);
    if (kind == "trunk") return OpenChest(GiftChest, "free");
    if (!kind.starts_with("BP-")) return _player.Give(DataUtil::ParseCost(gift, ':'));
    Reward blueprints;
    blueprints.Add("LT", kind.substr(3), DataUtil::ParseIntList(parts.at(1), ':').at(0));
    blueprints.GiveTo(_player);
    _request.ShowReward("dailyGift", blueprints.Content());
}

void DailyGifts::OpenChest(int chestId, std::string_view tag) {
    ChestContent(_player, chestId, _player.League(), tag).Give();
}

void DailyGifts::AddPoints(int points) {
    auto chest = _player.Get<ScoreChestProfile>();
    chest.AddScore(points);
    _player.Set(chest);
}

void DailyGifts::ReceiveScoreChest() {
    auto chest = _player.Get<ScoreChestProfile>();
    if (!chest.CanReceive()) throw Error("the score chest is not full");
    OpenChest(chest.Chest().id, "score");
    // Counts before the next chest is chosen, as ChestAfter expects the number received so far.
    // The id of the full chest has to be read before BeginChest replaces it.
    chest.CountReceived();
    chest.BeginChest(ChestAfter(chest.Received()), ScoreTarget);
    _player.Set(chest);
}
