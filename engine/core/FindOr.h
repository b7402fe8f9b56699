#pragma once

#include <utility>

namespace engine {

/// The map's value for the key, or `otherwise` when there is none.
template <class Map, class Key>
typename Map::mapped_type FindOr(const Map& map, const Key& key, typename Map::mapped_type otherwise) {
    const auto found = map.find(key);
    return found != map.end() ? found->second : std::move(otherwise);
}

}  // namespace engine
