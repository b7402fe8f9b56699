#pragma once

#include "game/battle/net/PlaneAgent.h"
#include "game/battle/net/PlayerGameData.h"

/// What the room knows of a player and his plane.
class PlayerAgent : public PlaneAgent {
public:
    int Score = 0;

    // What the player shows of himself; empty until the room has told it.
    int Level() const { return _playerGameData->Level; }
    int Medal() const { return _playerGameData->Medal; }
    const engine::Text& Avatar() const { return _playerGameData->Avatar; }
    const engine::Text& TeamName() const { return _playerGameData->TeamName; }
    const engine::Text& TeamAvatar() const { return _playerGameData->TeamAvatar; }
    const engine::Text& PlayerTag() const { return _playerGameData->PlayerTag; }
    const engine::Text& NickName() const { return _playerGameData->NickName; }

    void UpdateCoreData() override;

protected:
    UnitHierarchyKeeper* CreateObject() override;
    engine::Ref<UnitBridge> CreateBridge(UnitHierarchyKeeper* keeper) const override;

private:
    UnitHierarchyKeeper* CreatePlane(const char* kind, ::SpecificType type,
                                     UnitHierarchyKeeper* (*create)(RoomTable&));

    engine::Ref<PlayerGameData> _playerGameData = engine::Make<PlayerGameData>();
};
