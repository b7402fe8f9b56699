#pragma once

#include "localserver/requests/Requests.h"

/// A player's equipment, in its storage and in his planes. Pieces are named by their indices.
class EquipmentRequests : public Requests {
public:
    /// Makes a piece of this type and level; chance decides the rest.
    void CreateEquipment(const engine::Text& code, int level);
    void ReclaimEquipment(const engine::Text& piece);

    /// In place of the plane's piece of that type.
    void InstallEquipment(const engine::Text& planeCode, const engine::Text& piece);
    void UninstallEquipment(const engine::Text& planeCode, const engine::Text& piece);
    /// From a time in seconds on.
    void StrengthenEquipment(const engine::Text& planeCode, const engine::Text& piece, double startTime);

    /// All that he has of a part, as far as it goes.
    void ExchangeParts(const engine::Text& part);

private:
    /// Takes a piece out of the plane.
    void Store(const engine::Text& planeCode, const engine::Text& piece);
};
