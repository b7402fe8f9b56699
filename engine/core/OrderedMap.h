/*
 * Keeps entries in a vector in the order added, with an index of hashes beside it once there are
 * more than 16. Lookups go through Place, which answers with the size for a missing key, so that
 * find gives end(). Each change of the entries must leave the index empty or complete, because a
 * filled one is all that is searched.
 */
#pragma once

#include <algorithm>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/core/Text.h"

namespace engine {

/// A map that keeps the order in which keys were added. Text keys are found by any kind of text.
template <class K, class V>
class OrderedMap {
public:
    using Entry = std::pair<K, V>;
    using mapped_type = V;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) : _entries(entries) { Index(); }

    size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }
    auto begin() { return _entries.begin(); }
    auto end() { return _entries.end(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }

    template <class Key>
    auto find(const Key& key) {
        return begin() + Place(key);
    }
    template <class Key>
    auto find(const Key& key) const {
        return begin() + Place(key);
    }
    template <class Key>
    bool contains(const Key& key) const {
        return find(key) != end();
    }

    // A missing key is added with a default value. The reference holds only until entries are
    // added or erased, since the vector may move them.
    V& operator[](const K& key) {
        if (const auto found = find(key); found != end()) return found->second;
        _entries.emplace_back(key, V());
        Index();
        return _entries.back().second;
    }

    template <class Key>
    bool erase(const Key& key) {
        const auto found = find(key);
        if (found == end()) return false;
        _entries.erase(found);
        // Later entries have moved down by one, so the stored places no longer fit. Going from 17
        // entries to 16 leaves the index empty, and the map is scanned again.
        _places.clear();
        Index();
        return true;
    }
    void clear() {
        _entries.clear();
        _places.clear();
    }

private:
    /// Up to this size a map is searched item by item, which is faster than hashing.
    static constexpr size_t Short = 16;

    // Text is hashed by its characters whatever its type, so that a literal finds a Text key.
    template <class Key>
    static size_t Hash(const Key& key) {
        if constexpr (std::convertible_to<const Key&, std::string_view>)
            return TextHash()(key);
        else
            return std::hash<K>()(key);
    }

    template <class Key>
    ptrdiff_t Place(const Key& key) const {
        if (_places.empty())
            return std::find_if(begin(), end(), [&](const Entry& entry) { return entry.first == key; }) -
                   begin();
        // Different keys may share a hash, so the key itself decides.
        auto [place, last] = _places.equal_range(Hash(key));
        while (place != last && !(_entries[place->second].first == key)) ++place;
        return static_cast<ptrdiff_t>(place != last ? place->second : size());
    }

    void Index() {
        if (size() <= Short) return;
        // Adds only what the index lacks: the 17th entry brings in all 17, the 18th just itself.
        for (size_t place = _places.size(); place < size(); ++place)
            _places.emplace(Hash(_entries[place].first), place);
    }

    std::vector<Entry> _entries;
    std::unordered_multimap<size_t, size_t> _places;  // places by hash; empty in a short map
};

}  // namespace engine
