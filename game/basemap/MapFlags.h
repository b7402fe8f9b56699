#pragma once

#include <vector>

#include "engine/core/Text.h"

/// Positions of the world map that this device remembers for the player under one key.
class MapFlags {
public:
    explicit MapFlags(const char* key) : _key(key) {}

    /// Those of the present player.
    void Load();
    bool Contains(const engine::Text& posId) const;
    void Add(const engine::Text& posId);
    void Remove(const engine::Text& posId);

private:
    void Save() const;

    const char* _key;
    std::vector<engine::Text> _positions;
};
