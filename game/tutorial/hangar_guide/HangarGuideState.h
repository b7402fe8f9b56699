#pragma once

#include "game/common/GameEvent.h"

/// The steps of the hangar's guide, in their order: first the player says his name, then he finds his way
/// into the first mission.
enum class HangarGuideState {
    None,
    ZN4_Han_Init = 400,
    ZN4_Han_Welcome,
    ZN4_Han_SetName,
    ZN4_Han_GiveSomeGift,
    ZN4_A01_WaitEnterMap = 501,
    ZN4_A02_WaitTapBuilding,
    ZN4_A03_WaitTapAttack
};

namespace MessengerName {
inline constexpr GameEvent<HangarGuideState> MSG_HGEnterState{"HGEnterState"};
}
