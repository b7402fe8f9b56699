#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/reflect/Boxed.h"

/// What is told of a unit, a shot, a hit or the battle: values by CloudMsgKey, each with its exact type.
/// `Extensions::Get<float>(table, CloudMsgKey::hp)` reads them.
using RoomTable = engine::OrderedMap<uint8_t, engine::Boxed>;

/// What rooms and players tell of themselves.
using RoomProperties = engine::OrderedMap<engine::Text, engine::Boxed>;
