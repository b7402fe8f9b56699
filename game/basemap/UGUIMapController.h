#pragma once

#include "engine/render/Camera.h"
#include "game/common/MonoSingleton.h"

/// The world map, while it is open.
class UGUIMapController : public MonoSingleton<UGUIMapController> {
public:
    engine::Ref<engine::Camera> mapCam;

protected:
    void Construct() override {}
    void Release() override {}
};
