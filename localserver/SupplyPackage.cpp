/*
 * Keeps one package as a record in the player's profile. CountBattle raises "cur" up to "tgt" and
 * then sets "achi"; Receive requires that, marks the package with "rcv" and "start" and gives a
 * chest. After that battles don't count until more than "itv" seconds have passed, and the next
 * one begins a new package.
 */
#include "localserver/SupplyPackage.h"

#include "engine/core/Error.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/tasks/PvpBonusPkgCfgData.h"
#include "localserver/ChestContent.h"

using namespace engine;

namespace {

constexpr const char* Record = "PvpBonusPkg";

const PvpBonusPkgCfgData& Rules() { return CfgDataCollection::GetPvpBonusPkgCfgData(); }

}  // namespace

void SupplyPackage::Begin() {
    if (_player[Record].IsNull()) _player.Set(Record, Json::Object());
}

void SupplyPackage::CountBattle(double seconds) {
    Json package = _player[Record];
    if (DataUtil::TryGetInt(package, "rcv", 0) == 1) {
        if (seconds - DataUtil::TryGetDouble(package, "start", 0) <= DataUtil::TryGetInt(package, "itv", 0))
            return;
        package = {};
    }
    // A package that has begun keeps its target even if the rules change. With a target of 3, the
    // third battle sets "achi" to 1, and a fourth leaves "cur" at 3.
    const int target = DataUtil::TryGetInt(package, "tgt", Rules().Target());
    const int battles = std::min(DataUtil::TryGetInt(package, "cur", 0) + 1, target);
    _player.Set(Record, Json::Object{{"tgt", target},
                                     {"itv", Rules().Interval()},
                                     {"cur", battles},
                                     {"achi", battles == target ? 1 : 0}});
}

int SupplyPackage::Receive(double seconds) {
    Json package = _player[Record];
    // A received package still has "achi", so "rcv" has to be checked too, or it could be received
    // twice.
    if (DataUtil::TryGetInt(package, "achi", 0) != 1 || DataUtil::TryGetInt(package, "rcv", 0) == 1)
        throw Error("the supply package is not full");
    package.Set("rcv", 1);
    package.Set("start", seconds);
    _player.Set(Record, std::move(package));
    _player.Count("PvpBonusPkgCnt", 1);
    ChestContent(_player, Rules().BoxId(), _player.League(), "pvp").Give();
    return Rules().Score();
}
