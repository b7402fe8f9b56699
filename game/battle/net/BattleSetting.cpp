/*
 * Names a room by a number drawn at random, whose range depends on the kind of battle.
 */
#include "game/battle/net/BattleSetting.h"

#include "engine/data/Format.h"
#include "engine/maths/Random.h"

using namespace engine;

Text BattleSetting::GetRoomName(bool isFriendlyBattle) {
    // The ranges do not meet: friendly numbers start at 10,000,001, above the other range's end,
    // so the two kinds cannot share a name.
    const int number = isFriendlyBattle ? Random::Shared().Range(10'000'001, 999'999'999)
                                        : Random::Shared().Range(10'000, 10'000'000);
    return Format("ZN4_{0}", number);
}
