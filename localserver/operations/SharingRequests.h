#pragma once

#include "localserver/Requests.h"

/// Requests about what the player tells his friends outside of the game.
class SharingRequests : public Requests {
public:
    /// He has shared a picture of a plane.
    void SharedPlaneSuccess();
    void BindFaceBook(const engine::Text& id);
    void UnBindFaceBook();
};
