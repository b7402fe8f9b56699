#pragma once

#include "localserver/Requests.h"

/// Requests for the player's planes.
class PlaneRequests : public Requests {
public:
    enum PurchaseKind : int { Normal = 1, InAdvance = 2 };

    /// `channel` is the store from which he has the game.
    void PurchasePlane(const engine::Text& planeCode, PurchaseKind kind, const engine::Text& channel);
    void UpgradePlaneLevel(const engine::Text& planeCode);
    void UpgradeTech(const engine::Text& planeCode, int techPos);
};
