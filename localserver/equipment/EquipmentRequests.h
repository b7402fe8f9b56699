#pragma once

#include "localserver/Requests.h"

/// Requests for a player's equipment, in the storage and in his planes. Pieces are named by their indices.
class EquipmentRequests : public Requests {
public:
    /// Creates a piece of this type and level. Its effect and strength are drawn.
    void CreateEquipment(const engine::Text& code, int level);
    void ReclaimEquipment(const engine::Text& piece);

    /// Puts a piece into a plane. It replaces the plane's own piece of that type.
    void InstallEquipment(const engine::Text& planeCode, const engine::Text& piece);
    void UninstallEquipment(const engine::Text& planeCode, const engine::Text& piece);
    /// Doubles the effect of a piece for some hours, beginning at a time in seconds.
    void StrengthenEquipment(const engine::Text& planeCode, const engine::Text& piece, double startTime);

    /// Exchanges all that the player has of a part for better ones.
    void ExchangeParts(const engine::Text& part);
};
