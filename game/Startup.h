#pragma once

#include <string_view>

/// Makes the game's content known to the engine and loads the first scene.
class Startup {
public:
    static void Run(std::string_view scene);
};
