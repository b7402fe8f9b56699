#pragma once

#include <algorithm>
#include <utility>
#include <vector>

namespace engine {

/// A map that keeps the order in which keys were added. Made for the short ones of records and tables.
template <class K, class V>
class OrderedMap {
public:
    using Entry = std::pair<K, V>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) : _entries(entries) {}

    size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }
    auto begin() { return _entries.begin(); }
    auto end() { return _entries.end(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }

    template <class Key>
    auto find(const Key& key) {
        return std::find_if(begin(), end(), [&](const Entry& entry) { return entry.first == key; });
    }
    template <class Key>
    auto find(const Key& key) const {
        return std::find_if(begin(), end(), [&](const Entry& entry) { return entry.first == key; });
    }
    template <class Key>
    bool contains(const Key& key) const {
        return find(key) != end();
    }

    V& operator[](const K& key) {
        const auto found = find(key);
        return found != end() ? found->second : _entries.emplace_back(key, V()).second;
    }

    template <class Key>
    bool erase(const Key& key) {
        return std::erase_if(_entries, [&](const Entry& entry) { return entry.first == key; }) > 0;
    }
    void clear() { _entries.clear(); }

private:
    std::vector<Entry> _entries;
};

}  // namespace engine
