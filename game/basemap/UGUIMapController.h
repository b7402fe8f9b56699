/*
 * Lends the map's camera to the bubbles: Start puts mapCam into AbstractBubble's shared MapCamera,
 * so mapCam must be set before.
 */
#pragma once

#include "engine/render/Camera.h"
#include "game/common/MonoSingleton.h"
#include "game/ui/pages/AbstractBubble.h"

/// The world map, while it is open.
class UGUIMapController : public MonoSingleton<UGUIMapController> {
public:
    engine::Ref<engine::Camera> mapCam;

    void Start() override { *AbstractBubble::MapCamera = mapCam; }

protected:
    void Construct() override {}
    void Release() override {}
};
