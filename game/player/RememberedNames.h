#pragma once

#include <vector>

#include "engine/core/Text.h"

/// Names that this device remembers for the player under one key: planes, positions of the map.
class RememberedNames {
public:
    explicit RememberedNames(const char* key) : _key(key) {}

    bool Contains(const engine::Text& name) const;
    void Add(const std::vector<engine::Text>& names);
    void Remove(const engine::Text& name);

private:
    const std::vector<engine::Text>& Names() const;
    void Save(const std::vector<engine::Text>& names) const;

    const char* _key;
    // What the entry said last, so that it is read again only when it changes; another player has another.
    mutable engine::Text _stored = "";
    mutable std::vector<engine::Text> _names;
};
