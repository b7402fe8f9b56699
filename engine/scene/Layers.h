#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>
#include <vector>

#include "engine/core/Text.h"

namespace engine {

/// The 32 layers to which objects belong, and by which cameras, lights and rays choose objects. The game
/// names them.
class Layers {
public:
    static void SetNames(std::vector<Text> names);
    /// -1 when no layer has this name.
    static int Find(std::string_view name);
    /// An error when no layer has this name.
    static int Require(std::string_view name);
    static Text Name(int layer);

    static constexpr uint32_t All = 0xffffffff;
    static constexpr uint32_t Mask(int layer) { return 1u << (layer & 31); }
    static uint32_t Mask(std::initializer_list<std::string_view> names);
};

}  // namespace engine
