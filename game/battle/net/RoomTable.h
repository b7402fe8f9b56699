#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/reflect/Boxed.h"

/// Describes a unit, a shot, a hit or the battle: values by CloudMsgKey, each with its exact type.
/// `Extensions::Get<float>(table, CloudMsgKey::hp)` reads them.
using RoomTable = engine::OrderedMap<uint8_t, engine::Boxed>;

/// The properties of rooms and players, by RoomPropertyKey, RoomSearchKey and PlayerPropertyKey.
using RoomProperties = engine::OrderedMap<engine::Text, engine::Boxed>;
