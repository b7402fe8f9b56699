/*
 * Gives each different name a number from one table for the whole program, so that equal names
 * have equal numbers.
 */
#include "engine/render/ShaderValue.h"

#include <deque>
#include <unordered_map>

#include "engine/core/Text.h"

namespace engine {

namespace {
struct Names {
    // The keys of the ids point into these strings. A deque leaves them in place as it grows,
    // where a vector would move them.
    std::deque<std::string> all{""};
    std::unordered_map<std::string_view, int> ids{{"", 0}};
};

Names& AllNames() {
    static Names names;
    return names;
}
}  // namespace

ShaderValue::ShaderValue(std::string_view name) {
    Names& names = AllNames();
    if (auto known = names.ids.find(name); known != names.ids.end()) {
        _id = known->second;
        return;
    }
    _id = static_cast<int>(names.all.size());
    names.ids.emplace(names.all.emplace_back(name), _id);
}

const std::string& ShaderValue::Name() const { return AllNames().all[static_cast<size_t>(_id)]; }

}  // namespace engine
