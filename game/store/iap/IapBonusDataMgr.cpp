/*
 * Reads levels of weighted bonuses from the "iapBonus" table and draws some from one level. The
 * draw follows from a seed kept in the preferences, so the same arguments and table give the same
 * bonuses each time. This lasts until RemoveRandomIapBonusRecord deletes the seed, after which the
 * clock supplies a new one.
 */
#include "game/store/iap/IapBonusDataMgr.h"

#include "engine/data/DateTime.h"
#include "engine/data/Xml.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "engine/system/Preferences.h"
#include "game/config/ConfigDataHelper.h"

using namespace engine;

namespace IAP {
namespace {

constexpr const char* SeedKey = "IapBonusSeed";

template <class T>
T Read(const Xml& row, std::string_view name) {
    T value{};
    const Text text = row.Attribute(name);
    // A missing attribute and an unreadable one both stop the load. ReadItem takes "cat" without
    // this check, since an item may have none.
    if (text.IsNone() || !FromText(TypeOf<T>(), &value, text))
        throw Error("table iapBonus: a " + row.name + " has no good \"" + std::string(name) + "\"");
    return value;
}

BonusItem ReadItem(const Xml& row) {
    return {.id = Read<Text>(row, "id"),
            .dbType = Read<BonusType>(row, "type"),
            .amount = Read<int>(row, "amount"),
            .prob = Read<int>(row, "prob"),
            .cat = row.Attribute("cat").Str()};
}

/// The seconds since the year began, with which each day draws anew.
int SeedOfClock() {
    const DateTime now = DateTime::FromUnix(Time::UtcMilliseconds()).AddSeconds(Time::ZoneOffset());
    // One minute into the year's second day this gives 86400 + 60 = 86460.
    return static_cast<int>((now - DateTime(now.Year(), 1, 1)).TotalSeconds());
}

/// Draws one by the weights; the end when all of them are 0.
template <class Rows>
auto Draw(Rows& rows, Random& random) {
    int sum = 0;
    for (const auto& row : rows) sum += row.prob;
    int left = random.Range(0, sum);
    // The weights are taken off one by one until the rest falls below 0. With weights 2, 3 and 5
    // and a draw of 4, the rest is 2, then -1, so the second is chosen. A row with weight 0 is
    // never chosen.
    return std::ranges::find_if(rows, [&](const auto& row) { return (left -= row.prob) < 0; });
}

// Relies on the order of BonusType: powerFragment and whatever is declared after it count as
// crystals.
bool IsCrystal(const BonusItem& item) { return item.dbType >= BonusType::powerFragment; }
bool IsWeapon(const BonusItem& item) {
    return item.dbType == BonusType::cannon || item.dbType == BonusType::missile;
}

}  // namespace

void IapBonusDataMgr::LoadConfig() {
    Text fault;
    const auto root = Xml::Parse(ConfigDataHelper::ReadFileContent("iapBonus"), &fault);
    if (!root) throw Error("table iapBonus cannot be read: " + fault.Str());
    std::vector<Level> levels;
    for (const Xml& row : root->children) {
        levels.push_back({Read<int>(row, "level"), Read<int>(row, "prob"), {}});
        for (const Xml& item : row.children) levels.back().items.push_back(ReadItem(item));
    }
    _levels = std::move(levels);
}

std::vector<BonusItem> IapBonusDataMgr::GetRandomBonus(int cnt, bool ignoreCrystal, int& level) const {
    const int seed = Preferences::GetInt(SeedKey, SeedOfClock());
    // Stored before the draw, so that asking again, even after a restart, repeats the result
    // instead of giving another chance.
    Preferences::SetInt(SeedKey, seed);
    Preferences::Save();
    Random random(static_cast<uint32_t>(seed));

    // The level is drawn before crystals are left out, so ignoreCrystal doesn't change which level
    // comes up.
    const auto drawn = Draw(_levels, random);
    // When no level can be drawn, the caller gets level 1 and an empty list.
    level = drawn == _levels.end() ? 1 : drawn->level;
    std::vector<BonusItem> candidates, bonuses;
    if (drawn != _levels.end()) candidates = drawn->items;
    if (ignoreCrystal) std::erase_if(candidates, IsCrystal);
    while (static_cast<int>(bonuses.size()) < cnt) {
        const auto next = Draw(candidates, random);
        // The candidates can run out, or have only weights of 0 left, so fewer than cnt bonuses
        // may come back.
        if (next == candidates.end()) break;
        // Copied first, since erasing makes the iterator invalid.
        BonusItem bonus = *next;
        candidates.erase(next);
        // This takes a number from the same sequence, so adding, dropping or moving a draw changes
        // what a stored seed yields.
        if (IsWeapon(bonus)) bonus.etc = std::to_string(random.Range(2, 6));
        // At most one bonus of each cat is given; items without one don't exclude each other.
        if (!bonus.cat.IsEmpty())
            std::erase_if(candidates, [&](const BonusItem& other) { return other.cat == bonus.cat; });
        bonuses.push_back(std::move(bonus));
    }
    return bonuses;
}

void IapBonusDataMgr::RemoveRandomIapBonusRecord() const {
    Preferences::Delete(SeedKey);
    Preferences::Save();
}

}  // namespace IAP
