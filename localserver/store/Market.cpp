/*
 * Draws at most one offer for each place of the market table, keeps the offers in the player's
 * record, and sells from them until his next day begins. A Market is built for one request: the
 * constructor reads the stored offers back, Renew replaces them, Sell raises the count of one of
 * them, and both end their change with Store. The start of the day is stored apart from the
 * offers, and it alone decides whether Renew draws.
 */
#include "localserver/store/Market.h"

#include <cmath>

#include "engine/core/Log.h"
#include "engine/maths/Random.h"
#include "game/player/TimeManager.h"
#include "game/store/MarketRecordMgr.h"
#include "localserver/equipment/Equipment.h"
#include "localserver/equipment/NewEquipment.h"
#include "localserver/player/Reward.h"

using namespace engine;

namespace {

constexpr const char* DayKey = "MarketCurID";  // when the day of the offers began

/// When his day began, on the clock by which his game ends the offers.
double Today(const Player& player) {
    constexpr double Day = MarketRecordMgr::Sustain;
    // Rounds the local time down to a whole day, then takes the server's offset off again. With a
    // Day of 86400, a local time of 200000 and an offset of 3600, floor gives 2, so the day began
    // at 172800 - 3600 = 169200.
    return std::floor(player.LocalTime() / Day) * Day - TimeManager::ServerTimezoneOffsetSeconds();
}

/// Whether the player can do something with goods of this kind.
bool HasUse(SupplyBox_Market_Class kind, const Player& player) {
    if (kind == SupplyBox_Market_Class::P) return player.HasBoosts();
    // Kinds other than P and T pass without a check.
    return kind != SupplyBox_Market_Class::T || player.HasToLearn();
}

}  // namespace

/// A damaged record must not keep the player from logging in: the next day brings another one.
Market::Market(Player& player) : _player(player) {
    Contain([&] {
        for (const auto& [key, values] : player["MarketCurList"].Members())
            _offers[key] = MarketRecItem::Parse(key, values);
    });
}

bool Market::Renew() {
    const double today = Today(_player);
    // A player without a stored day counts as 0, so he gets his first offers at once. Within one
    // day Today gives the same number, and the comparison holds.
    if (today <= _player[DayKey].Number().value_or(0)) return false;
    const Offers last = std::exchange(_offers, {});
    const auto isNew = [&](const MarketRecItem& offer) { return !last.contains(offer.Key()); };
    SuitablePlanes planes(_player);
    for (const MarketTable::Place& place : MarketTable::Inst()->Places()) {
        std::vector<MarketRecItem> offers = UsefulOffers(place, planes);
        // Goods of the last draw go out only if the place has others. With A, B and C possible and
        // B offered last, the draw is between A and C; with B alone, B comes again instead of an
        // empty place.
        if (std::ranges::any_of(offers, isNew)) std::erase_if(offers, std::not_fn(isNew));
        if (offers.empty()) continue;
        const int drawn = Random::Shared().Range(0, static_cast<int>(offers.size()));
        const MarketRecItem& offer = offers[static_cast<size_t>(drawn)];
        // The key decides the entry, so two places that draw the same key end up with one offer.
        _offers[offer.Key()] = offer;
    }
    // The start of the day is stored, not the time of the request. Otherwise the next offers would
    // come a full day after this visit instead of with the new day.
    _player.Set(DayKey, today);
    Store();
    return true;
}

/// The table has blueprints by the category of their planes. Each place gets those of another plane.
std::vector<MarketRecItem> Market::UsefulOffers(const MarketTable::Place& place,
                                                SuitablePlanes& planes) const {
    std::vector<MarketRecItem> offers;
    const PlaneEtcInfo& plane = planes.Draw();
    const int room = planes.RoomFor(plane);
    // Each choice is copied, because objectID is changed below and the table is shared by all
    // players.
    for (auto [offer, firstLevel, lastLevel] : place) {
        if (offer.mainClass == SupplyBox_Market_Class::CAD) {
            // Here the table's objectID is still a category. The next line puts the plane's own ID
            // in its place, so the comparison has to come first.
            if (room <= 0 || offer.objectID != ToText(plane.Category)) continue;
            offer.objectID = plane.ID;
            planes.Expect(plane, room);
        }
        const int level = _player.Level();
        // Both ends belong to the range: an offer from 5 to 10 is there for levels 5 and 10, too.
        if (HasUse(offer.mainClass, _player) && firstLevel <= level && level <= lastLevel)
            offers.push_back(offer);
    }
    return offers;
}

void Market::Sell(const Text& key) {
    const auto found = _offers.find(key);
    if (found == _offers.end() || found->second.OverSale()) throw Error("the market has no " + key.Str());
    // A reference into _offers, so that Store writes the raised count.
    MarketRecItem& offer = found->second;
    _player.Pay(offer.NextPrice());
    ++offer.rec;
    Store();
    Deliver(offer);
}

void Market::Deliver(const MarketRecItem& offer) {
    const auto& [kind, id, stock, amount, costType, cost, bought] = offer;
    Reward reward;
    switch (kind) {
        using enum SupplyBox_Market_Class;
        case CAD:
            reward.Add("LT", id, amount);
            break;
        case Cannon:
            reward.Add("JP", id, amount);
            break;
        case Missile:
            reward.Add("DD", id, amount);
            break;
        case X:
            reward.Add(id, amount);
            break;
        case E: {
            // The offer fixes only the type and the level. The piece itself is drawn at the sale,
            // and MarketPurchaseEquip keeps which one it was.
            const EquipmentRecordIndexDetail sold = offer.Equipment();
            if (!Equipment::HasRoomFor(_player, 1)) throw Error("the storage is full");
            const Text piece = DrawEquipment(sold.equipType, sold.level);
            reward.Add("E", piece, amount);
            _player.Set("MarketPurchaseEquip", piece);
            break;
        }
        // Goods without a case of their own, P and T among them.
        default:
            reward.Add("DJ", id, amount);
    }
    reward.GiveTo(_player);
}

void Market::Store() {
    Json offers = Json::Object();
    for (const auto& [key, offer] : _offers) offers.Set(key, WriteRecord(offer));
    _player.Set("MarketCurList", std::move(offers));
}

// A stored day can lie ahead after the clock has gone back, and Renew would then refuse until the
// clock caught up. Setting it to today, not to 0, keeps the present offers for the rest of the
// day.
void Market::Correct(Player& player) {
    if (const double today = Today(player); player[DayKey].Number().value_or(0) > today)
        player.Set(DayKey, today);
}
