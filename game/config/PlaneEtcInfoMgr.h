#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

enum class PlaneCategory { None = -1, C, B, A, S, S2, X, X2, X3, X4, Air, Army, Navy, End };

/// The catalogue of planes. It is empty yet.
class PlaneEtcInfoMgr : public Singleton<PlaneEtcInfoMgr> {
public:
    PlaneCategory GetPlaneCategory(const engine::Text& planeCode) const { return PlaneCategory::None; }
};
