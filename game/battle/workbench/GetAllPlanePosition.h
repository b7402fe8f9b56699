#pragma once

#include "engine/scene/Component.h"

/// For those who make models: writes to the log where weapons and effects sit on each plane. The console says
/// `GetAllPlanePosition():GetPosition()`.
class GetAllPlanePosition : public engine::Component {
public:
    void GetPosition();
};
