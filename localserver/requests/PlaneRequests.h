#pragma once

#include "localserver/requests/Requests.h"

/// The planes that a player has.
class PlaneRequests : public Requests {
public:
    enum PurchaseKind { Normal = 1, InAdvance = 2 };

    /// The channel is who sold him the game.
    void PurchasePlane(const engine::Text& planeCode, PurchaseKind kind, const engine::Text& channel);
    void UpgradePlaneLevel(const engine::Text& planeCode);
    void UpgradeTech(const engine::Text& planeCode, int techPos);
};
