/*
 * Declares the requests to buy an avatar and wear it.
 */
#pragma once

#include "localserver/Requests.h"

/// The player's face.
class AvatarRequests : public Requests {
public:
    void PurchaseAvatar(const engine::Text& id);
    void ChangeAvatar(const engine::Text& id);
};
