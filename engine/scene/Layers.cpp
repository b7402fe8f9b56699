/*
 * Keeps the program's layer names in one list, where a name's index is its layer number. Until
 * SetNames replaces the list, it has only layer 0.
 */
#include "engine/scene/Layers.h"

#include <algorithm>

#include "engine/core/Error.h"

namespace engine {
namespace {

std::vector<Text> names{"Default"};

}  // namespace

void Layers::SetNames(std::vector<Text> all) {
    // A mask has 32 bits, one for each layer.
    if (all.size() > 32) throw Error("there are 32 layers at most");
    names = std::move(all);
}

int Layers::Find(std::string_view name) {
    // If a name occurs twice, the lower number is found.
    const auto found = std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

int Layers::Require(std::string_view name) {
    const int layer = Find(name);
    if (layer < 0) throw Error("there is no layer \"" + std::string(name) + "\"");
    return layer;
}

Text Layers::Name(int layer) {
    return layer >= 0 && layer < static_cast<int>(names.size()) ? names[layer] : Text();
}

uint32_t Layers::Mask(std::initializer_list<std::string_view> wanted) {
    uint32_t mask = 0;
    // An unknown name throws in Require instead of silently missing from the mask.
    for (const auto name : wanted) mask |= Mask(Require(name));
    return mask;
}

}  // namespace engine
