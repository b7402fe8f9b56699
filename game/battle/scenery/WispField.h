#pragma once

#include "engine/render/MeshRenderer.h"

/// Thin vapour all over the battlefield. It passes the player's plane, who sees by it how fast he flies. The
/// shader "wisp" puts it where the camera is, so that there need not be much.
class WispField : public engine::MeshRenderer {
public:
    int count = 160;

    void Start() override;
};
