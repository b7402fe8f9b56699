#include "localserver/Player.h"

#include "engine/core/Error.h"
#include "engine/reflect/TextConversion.h"
#include "engine/system/Digest.h"
#include "engine/system/Encoding.h"
#include "engine/system/Files.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/MiscCfgData.h"
#include "game/store/CostHelper.h"
#include "localserver/ReadJson.h"

using namespace engine;

namespace {

/// The few that the game doesn't take as a text.
bool IsObject(std::string_view key) { return key == "Team" || key == "EP_GCReward"; }

Json ForTheGame(const Json::Member& value) {
    const bool isRecord = value.value.Is<Json::Object>() || value.value.Is<Json::List>();
    return isRecord && !IsObject(value.name) ? Json(value.value.Write()) : value.value;
}

/// Where amounts of this kind are kept: under a key of their own or in a record.
const char* RecordOf(CostType type) { return type >= CostType::P1 ? "Parts" : "RawMat"; }

}  // namespace

Player::Player(std::string folder, std::string userId)
    : _path(std::move(folder) + "/" + userId + ".json"), _userId(std::move(userId)) {
    _isNew = !Files::Exists(_path);
    if (!_isNew) _file = ReadJson(_path);
}

void Player::Set(std::string_view key, Json value) {
    Json profile = _file["profile"];
    profile.Set(key, std::move(value));
    _file.Set("profile", std::move(profile));
}

void Player::Set(std::string_view record, std::string_view key, Json value) {
    Json changed = (*this)[record];
    changed.Set(key, std::move(value));
    Set(record, std::move(changed));
}

int Player::Owned(CostType type) const {
    if (type == CostType::gold) return Number("Gold");
    if (type == CostType::diamond) return Number("Diamond");
    return Number(RecordOf(type), ToText(type), 0);
}

void Player::Give(const Cost& cost) {
    const int owned = Owned(cost.costType) + cost.costValue;
    if (cost.costType == CostType::gold)
        Set("Gold", owned);
    else if (cost.costType == CostType::diamond)
        Set("Diamond", owned);
    else
        Set(RecordOf(cost.costType), ToText(cost.costType), owned);
}

void Player::Pay(const Cost& price) {
    const int fromStock = std::min(Owned(price.costType), price.costValue);
    const int diamonds = CostHelper::CalDiamondForMissing(price.costType, price.costValue - fromStock);
    Give({price.costType, -fromStock});
    if (diamonds > Owned(CostType::diamond)) throw Error("not enough " + ToText(price.costType).Str());
    Give({CostType::diamond, -diamonds});
}

void Player::AddExp(int exp) {
    const ExpDataMgr& levels = *ExpDataMgr::Inst();
    const int before = Number("Exp"), now = before + exp;
    Set("Exp", now);
    if (levels.GetLevel(now) > levels.GetLevel(before))
        Give({CostType::diamond, CfgDataCollection::GetMiscCfgData().UpgradeRwdDmd});
}

Json Player::Profile() const {
    Json profile = Json::Object();
    for (const auto& value : _file["profile"].Members()) profile.Set(value.name, ForTheGame(value));
    return profile;
}

Json Player::ChangesSince(const Json& profile) const {
    Json changes = Json::Object();
    const Json now = Profile();
    for (const auto& value : now.Members())
        if (profile[value.name] != value.value) changes.Set(value.name, value.value);
    return changes;
}

bool Player::HasDevice(std::string_view device) const {
    const auto& devices = _file["devices"].Items();
    return std::ranges::find(devices, Json(device)) != devices.end();
}

void Player::AddDevice(std::string_view device) {
    Json devices = _file["devices"];
    devices.Append(device);
    _file.Set("devices", std::move(devices));
}

bool Player::HasAnswered(std::string_view item) const { return _file["answered"].Contains(ToHex(Md5(item))); }

const Json& Player::Answers(std::string_view item) const { return _file["answered"][ToHex(Md5(item))]; }

void Player::Remember(std::string_view item, Json answers) {
    Json answered = _file["answered"];
    answered.Set(ToHex(Md5(item)), std::move(answers));
    _file.Set("answered", std::move(answered));
}

void Player::ForgetAllBut(size_t count) {
    Json answered = _file["answered"];
    auto* items = answered.As<Json::Object>();
    if (!items || items->size() <= count) return;
    items->erase(items->begin(), items->end() - static_cast<std::ptrdiff_t>(count));
    _file.Set("answered", std::move(answered));
}

void Player::Save() const { Files::Write(_path, _file.Write(true)); }
