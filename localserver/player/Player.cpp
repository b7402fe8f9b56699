/*
 * Holds what the server knows of one player: his file is read in the constructor, changed in
 * memory by the setters, and written by Save. Most of it is _profile, whose values are plain or
 * records with members of their own, and which Profile turns into what the game gets. The other
 * fields, such as receipts and the last deed, are kept out of that. The last deed also shows
 * whether the server's clock has gone back, so ClockChangeSinceLastDeed has to be asked before
 * TimeOfDeed notes another deed.
 */
#include "localserver/player/Player.h"

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/basemap/MapStatus.h"
#include "game/basemap/Map_ResourceProduceMgr.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/TimeManager.h"
#include "game/store/CostHelper.h"
#include "localserver/Now.h"
#include "localserver/chat/Conversations.h"
#include "localserver/league/Seasons.h"
#include "localserver/operations/Activities.h"
#include "localserver/player/CopiedFile.h"
#include "localserver/player/Tag.h"

using namespace engine;

namespace {

/// The game wants these records as objects, and all others as texts.
bool IsObject(std::string_view key) { return key == "Team" || key == "EP_GCReward"; }

// Lists and objects become JSON text within the JSON, apart from the keys that IsObject names.
// Plain values go as they are.
Json ForTheGame(const Json::Member& value) {
    const bool isRecord = value.value.Is<Json::Object>() || value.value.Is<Json::List>();
    return isRecord && !IsObject(value.name) ? Json(value.value.Write()) : value.value;
}

/// A device's clock may be fast by so many milliseconds.
constexpr double Tolerance = 60'000;

// The keys of his values.
constexpr const char *IdKey = "id", *NameKey = "UserAlias", *AvatarKey = "UserAvatar",
                     *CreationKey = "CreateAt", *TagKey = "PlayerTag", *ExpKey = "Exp", *VipKey = "Vip",
                     *ZoneKey = "Zoom", *GoldKey = "Gold", *DiamondKey = "Diamond",
                     *PlanesKey = "OwnerPlanes", *LevelsKey = "PlaneLevel", *BlueprintsKey = "Blueprint",
                     *TechnologiesKey = "OwnerTechnology", *GoodsKey = "MiscRes",
                     *BattlesKey = "BattleRecord";

bool Has(const Json& list, const Json& item) {
    return std::ranges::find(list.Items(), item) != list.Items().end();
}

/// A misspelt counter would never count.
std::string_view Checked(std::string_view counter) {
    if (!BattleRecordProfile::HasStored(counter)) Log::Error(Format("no battle counter {0}", counter));
    return counter;
}

/// The record that contains amounts of this kind.
const char* RecordOf(CostType type) { return type >= CostType::P1 ? "Parts" : "RawMat"; }

}  // namespace

const std::map<std::string, Text> Player::SocialIdKeys{
    {"AppStore", "GameCenterId"}, {"GooglePlay", "GooglePlayId"}, {"Amazon", "AmazonId"}};

// A new player's last deed is now, so that his first request shows no change of the clock. A file
// that lacks the field gives 0, which is long ago and shows none either. The names of the fields
// have to match those in Write and in Devices::WriteTo.
Player::Player(std::string folder, std::string userId)
    : _path(std::move(folder) + "/" + userId + ".json"), _userId(std::move(userId)) {
    _isNew = !Files::Exists(_path);
    const Json file = _isNew ? Json() : CopiedFile::Read(_path);
    _profile = file["profile"];
    _devices = ::Devices(file);
    _lastDeed = _isNew ? static_cast<double>(Time::UtcMilliseconds()) : file["lastDeed"].Number().value_or(0);
    _vipSince = file["vipSince"].Number().value_or(0);
    _receipts = file["receipts"];
    _reporters = file["reporters"];
    _paidFilms = NumberIn(file["paidFilms"], 0);
    _successor = file["successor"].ToText();
    _clockNote = file["clockNote"];
}

// Changes one member of a record. The record is copied, changed and stored as a whole, so a
// reference to the former one shouldn't be kept across the call.
void Player::Set(std::string_view record, std::string_view key, Json value) {
    Json changed = (*this)[record];
    changed.Set(key, std::move(value));
    Set(record, std::move(changed));
}

// A missing member counts as 0, and a negative amount takes away. Nothing here stops the sum from
// falling below zero, so the caller checks that.
void Player::Add(std::string_view record, std::string_view key, int amount) {
    Set(record, key, Number(record, key, 0) + amount);
}

void Player::Append(std::string_view record, Json item) {
    Json changed = (*this)[record];
    changed.Append(std::move(item));
    Set(record, std::move(changed));
}

int Player::Id() const { return Number(IdKey); }
void Player::SetId(int id) { Set(IdKey, id); }
Text Player::Name() const { return (*this)[NameKey].ToText(); }
void Player::SetName(const Text& name) { Set(NameKey, name); }
Text Player::Avatar() const { return (*this)[AvatarKey].ToText(); }
void Player::SetAvatar(const Text& id) { Set(AvatarKey, id); }

// The time is in seconds, while FromUnix takes milliseconds. The text is in the server's time
// zone, not in the player's.
void Player::SetCreation(double time) {
    const DateTime created = DateTime::FromUnix(static_cast<int64_t>(time * 1000));
    Set(CreationKey, created.AddSeconds(TimeManager::ServerTimezoneOffsetSeconds()).ToText());
}

int Player::Exp() const { return Number(ExpKey); }
void Player::SetExp(int exp) { Set(ExpKey, exp); }

// The level isn't stored but follows from the experience, so the old one has to be read before the
// experience changes.
void Player::AddExp(int exp) {
    const int level = Level();
    SetExp(Exp() + exp);
    if (Level() > level) Give({CostType::diamond, CfgDataCollection::GetMiscCfgData().UpgradeRwdDmd});
}

int Player::Level() const { return ExpDataMgr::Inst()->GetLevel(Exp()); }

int Player::Medals() const { return Seasons::Current(*this).medals; }

bool Player::HasKilledBoss(int level) const {
    return std::ranges::count(Get<MapStatus>().killedBosses, level) > 0;
}

int Player::League() const { return CfgDataCollection::GetRankEtcCfgData().GetRank(Medals()); }

int Player::Zone() const { return Number(ZoneKey); }

// Takes over the zone that the device tells, unless his date would go back by it, as he could then
// have the same day twice. At 22:00 UTC on the 4th, a player at +3 hours has 01:00 on the 5th. A
// move to +1 hour would make it 23:00 on the 4th, so he keeps his zone. From 23:00 UTC on, the
// same move is accepted, since it is the 5th there too.
void Player::FollowZone(int seconds) {
    const Json former = (*this)[ZoneKey];
    const auto today = [this] { return DayAt(static_cast<double>(Time::UtcMilliseconds())).Str(); };
    const std::string reached = today();
    // The new zone has to be stored before today() is asked again, since that reads it. The former
    // one is put back if the day turns out to be earlier. A first zone has no former one and
    // stays.
    Set(ZoneKey, std::clamp(seconds, FirstZone, LastZone));
    if (!former.IsNull() && today() < reached) Set(ZoneKey, former);
}

// The time is in milliseconds, but the zone in seconds. The result shows his local date and hour
// as if they were UTC.
DateTime Player::OnHisClock(double time) const {
    return DateTime::FromUnix(static_cast<int64_t>(time)).AddSeconds(Zone());
}

double Player::LocalTime() const { return Now() + Zone(); }
// The seconds by which his clock is ahead of the server's zone: with his zone at 10800 and the
// server's at 3600 it is 7200. It is negative when he is further west.
double Player::OffersAhead() const { return Zone() - TimeManager::ServerTimezoneOffsetSeconds(); }

double Player::VipEnd() const { return (*this)[VipKey].Number().value_or(0); }
// Time is added to the end of a running membership, or to now when it is over. At 400, 100 more
// seconds turn an end of 1000 into 1100, but an end of 300 into 500. The beginning is noted for a
// new membership only, because Correct needs it to tell whether the clock was wrong by then.
void Player::ProlongVip(double seconds) {
    const double now = std::floor(Now());
    if (!IsVipAt(now)) _vipSince = now;
    Set(VipKey, std::max(VipEnd(), now) + seconds);
}

// Gold and diamonds are values of their own. Any other kind is a member of the record that
// RecordOf chooses, named by the text of its type, and is 0 when it is missing.
int Player::Owned(CostType type) const {
    if (type == CostType::gold) return Number(GoldKey);
    if (type == CostType::diamond) return Number(DiamondKey);
    return Number(RecordOf(type), ToText(type), 0);
}

// A negative cost takes away, which is how Pay uses it. There is no check here that he owns
// enough.
void Player::Give(const Cost& cost) {
    const int owned = Owned(cost.costType) + cost.costValue;
    if (cost.costType == CostType::gold)
        Set(GoldKey, owned);
    else if (cost.costType == CostType::diamond)
        Set(DiamondKey, owned);
    else
        Set(RecordOf(cost.costType), ToText(cost.costType), owned);
}

// Takes what he has of the kind, and diamonds for the rest. For a price of 100 gold with 70 in
// stock, 70 gold go, and CalDiamondForMissing tells what the other 30 cost in diamonds.
void Player::Pay(const Cost& price) {
    const int fromStock = std::min(Owned(price.costType), price.costValue);
    const int diamonds = CostHelper::CalDiamondForMissing(price.costType, price.costValue - fromStock);
    Give({price.costType, -fromStock});
    // This has to follow the payment from stock, because the price may itself be in diamonds. With
    // 70 of 100 diamonds, he has 0 left here to pay for the missing 30, not 70.
    if (diamonds > Owned(CostType::diamond)) throw Error("not enough " + ToText(price.costType).Str());
    Give({CostType::diamond, -diamonds});
    // Both parts count for the activities as spent at the time of his deed, which may be earlier
    // than now. It is stored in milliseconds and counted in seconds.
    Activities::Count(*this, Activities::OfPrice({price.costType, fromStock}), _lastDeed / 1000);
    Activities::Count(*this, Activities::OfPrice({CostType::diamond, diamonds}), _lastDeed / 1000);
}

// Each price is paid from what the ones before have left, diamonds included.
void Player::Pay(const std::vector<Cost>& prices) {
    for (const Cost& price : prices) Pay(price);
}

bool Player::HasBoosts() const {
    return std::ranges::any_of(Get<MapStatus>().killedBosses, [](int level) {
        const auto* production = Map_ResourceProduceMgr::Inst()->GetResourcesProduceData(level);
        return production && production->MakesModules();
    });
}

std::vector<Text> Player::Planes() const {
    std::vector<Text> planes;
    for (const Json& plane : (*this)[PlanesKey].Items()) planes.push_back(plane.ToText());
    return planes;
}

bool Player::OwnsPlane(std::string_view planeCode) const { return Has((*this)[PlanesKey], planeCode); }
void Player::AddPlane(std::string_view planeCode) { Append(PlanesKey, planeCode); }

// A plane without an entry has level 1, so the first raise stores 2.
int Player::PlaneLevel(std::string_view planeCode) const { return Number(LevelsKey, planeCode, 1); }
void Player::RaisePlane(std::string_view planeCode) { Set(LevelsKey, planeCode, PlaneLevel(planeCode) + 1); }

int Player::Blueprints(std::string_view planeCode) const { return Number(BlueprintsKey, planeCode, 0); }
void Player::AddBlueprints(std::string_view planeCode, int amount) { Add(BlueprintsKey, planeCode, amount); }

// Turns the blueprints above the maximum for his plane's present level into gold. With 13 of them
// and a maximum of 10, 3 are taken away, and he gets 3 times the gold for the plane's category. At
// the maximum or below it, nothing changes.
void Player::ExchangeExtraBlueprints(const Text& planeCode) {
    const PlaneUpgradeDataMgr& upgrades = *PlaneUpgradeDataMgr::Inst();
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    if (!plane) return;  // these tables lack a plane that others have
    const PlaneCategory category = plane->Category;
    const int extra = Blueprints(planeCode) - upgrades.GetMaxBlueprint(category, PlaneLevel(planeCode));
    if (extra <= 0) return;
    AddBlueprints(planeCode, -extra);
    Give({CostType::gold, extra * upgrades.GetExchageGold(category)});
}

// JSON has only texts as names, so the positions are turned back into numbers. One that can't be
// read becomes 0.
IntIntDictionary Player::Technologies(std::string_view planeCode) const {
    IntIntDictionary levels;
    for (const auto& [position, level] : (*this)[TechnologiesKey][planeCode].Members())
        levels[ReadNumber<int>(position).value_or(0)] = NumberIn(level, 0);
    return levels;
}

// The record has two levels, planes and then positions, so the plane's part is copied and put back
// whole. Its other positions keep their levels.
void Player::SetTechnology(std::string_view planeCode, int position, int level) {
    Json levels = (*this)[TechnologiesKey][planeCode];
    levels.Set(std::to_string(position), level);
    Set(TechnologiesKey, planeCode, std::move(levels));
}

// A player without planes has nothing to learn, since all_of is true for an empty list.
bool Player::HasToLearn() const {
    return !std::ranges::all_of(
        Planes(), [this](const Text& plane) { return TechRecordMgr::IsFullTech(Technologies(plane)); });
}

int Player::Weapons(std::string_view weaponCode) const { return Number(WeaponKey, weaponCode, 0); }
void Player::AddWeapons(std::string_view weaponCode, int amount) { Add(WeaponKey, weaponCode, amount); }

int Player::Goods(std::string_view id) const { return Number(GoodsKey, id, 0); }
void Player::AddGoods(std::string_view id, int amount) { Add(GoodsKey, id, amount); }

const Json& Player::BattleRecord() const { return (*this)[BattlesKey]; }
int Player::Counted(std::string_view counter) const { return Number(BattlesKey, Checked(counter), 0); }
void Player::Count(std::string_view counter, int amount) { Add(BattlesKey, Checked(counter), amount); }
// Replaces the value instead of adding to it. The name isn't checked, so it may be one that is no
// counter.
void Player::Note(std::string_view name, Json value) { Set(BattlesKey, name, std::move(value)); }

// The last three values aren't stored but derived from his id or constant, and are added whenever
// the profile is asked for.
Json Player::Profile() const {
    Json profile = Json::Object();
    for (const auto& value : _profile.Members()) profile.Set(value.name, ForTheGame(value));
    profile.Set(TagKey, TagOf(Id()));
    profile.Set("ChatRoomConvId", Conversations::World);
    profile.Set("SysConvId", Conversations::OfPlayer(Id()));
    return profile;
}

// Names what others may see, so a new value stays private until its key is added here. The values
// are taken from Profile, and thus have the form that the game expects.
Json Player::PublicProfile() const {
    const Json profile = Profile();
    Json known;
    for (const auto* key :
         {IdKey, NameKey, AvatarKey, TagKey, VipKey, ExpKey, BattlesKey, PlanesKey, Seasons::ProfileKey})
        if (profile.Contains(key)) known.Set(key, profile[key]);
    return known;
}

// Compares values in the form that the game gets, so the profile passed in has to be an earlier
// result of Profile. Raw values would differ wherever a record is sent as text.
Json Player::ChangesSince(const Json& profile) const {
    Json changes = Json::Object();
    const Json now = Profile();
    for (const auto& value : now.Members())
        if (profile[value.name] != value.value) changes.Set(value.name, value.value);
    return changes;
}

// Notes the time that the device tells, in milliseconds, but none before his last deed or more
// than a minute ahead of the server. If the last deed was at 1000000 and it is 1050000 now, 900000
// becomes 1000000, and 2000000 becomes 1110000. When the server's clock has gone back, the last
// deed may lie beyond the latest time allowed. The inner min then lowers the bound, as clamp needs
// one that isn't above the other.
double Player::TimeOfDeed(double told) {
    const double latest = static_cast<double>(Time::UtcMilliseconds()) + Tolerance;
    return _lastDeed = std::clamp(told, std::min(_lastDeed, latest), latest);
}

// Since a device may be a minute fast, a last deed slightly ahead proves nothing. Only more than 2
// * 60000 / 1000 = 120 seconds count as a change: 60 give none, and 300 give a change with 300 as
// ahead.
std::optional<ClockChange> Player::ClockChangeSinceLastDeed() const {
    const double ahead = -SinceLastDeed();
    if (ahead <= 2 * Tolerance / 1000) return std::nullopt;
    return ClockChange{Now(), ahead};
}

double Player::SinceLastDeed() const { return Now() - _lastDeed / 1000; }

// A membership that began while the clock was ahead ends too late by as much. With now at 5000 and
// the clock 1000 ahead, one from 5800 to 8800 ends at 7800 instead. This has to be decided before
// _vipSince is corrected, since that may no longer be later than now afterwards. The devices'
// times are in milliseconds, so both numbers are converted for them.
void Player::Correct(const ClockChange& clock) {
    if (_vipSince > clock.now) Set(VipKey, VipEnd() - clock.ahead);
    clock.Correct(_vipSince);
    _devices.Correct({clock.now * 1000, clock.ahead * 1000});
}

void Player::ShareDevice(const Player& other, const Text& device) {
    _devices.Share(other._devices, device);
    // When the device is the one whose id this player bears, his successor is forgotten.
    if (device == _userId) _successor = {};
}

// Notes an order, and returns false when it was noted before, so that the caller can tell a
// repeated receipt from a new one.
bool Player::TakeReceipt(const Text& orderId) {
    if (Has(_receipts, orderId)) return false;
    _receipts.Append(orderId);
    return true;
}

// The argument is the total so far, not the number of new ones. After 5 were paid, a total of 8
// returns 3 and is noted, and the same total returns 0 the next time.
int Player::TakeFilms(int watched) { return watched - std::exchange(_paidFilms, watched); }

bool Player::TakeReport(int reporterId) {
    if (Has(_reporters, reporterId)) return false;
    _reporters.Append(reporterId);
    return true;
}

// Leaves out the last deed, the start of the membership and the clock note, so a player in whom
// nothing else has changed counts as the same. The stored answers are left out as well, because
// the comparison of Devices ignores them.
bool Player::IsLike(const Player& other) const {
    const auto all = [](const Player& player) {
        return std::tie(player._profile, player._devices, player._receipts, player._reporters,
                        player._paidFilms, player._successor);
    };
    return all(*this) == all(other);
}

std::string Player::Write() const {
    Json::Object file{{"profile", _profile},     {"lastDeed", static_cast<int64_t>(_lastDeed)},
                      {"vipSince", _vipSince},   {"receipts", _receipts},
                      {"reporters", _reporters}, {"paidFilms", _paidFilms},
                      {"successor", _successor}, {"clockNote", _clockNote}};
    _devices.WriteTo(file);
    return Json(std::move(file)).Write(true);
}

void Player::Save() const { CopiedFile::Write(_path, Write()); }
