#pragma once

#include <utility>

namespace engine {

/// What a map has under the key; the other value when there is no such key.
template <class Map, class Key>
typename Map::mapped_type FindOr(const Map& map, const Key& key, typename Map::mapped_type otherwise) {
    const auto found = map.find(key);
    return found != map.end() ? found->second : std::move(otherwise);
}

}  // namespace engine
