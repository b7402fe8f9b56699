#pragma once

#include "engine/scene/SceneObject.h"

/// Turns one object as another one is turned.
class SyncRatation : public engine::Component {
public:
    engine::Ref<engine::SceneObject> master;
    engine::Ref<engine::SceneObject> client;

    void Update() override {
        if (master && client) client->SetRotation(master->Rotation());
    }
};
