#pragma once

#include <vector>

#include "engine/core/Text.h"

/// A set of names that this device stores for the player under one key, such as planes or positions of the
/// map.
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
    // The stored text that was read last. It is read again only when it has changed, for example because
    // another player has logged in.
    mutable engine::Text _stored = "";
    mutable std::vector<engine::Text> _names;
};
