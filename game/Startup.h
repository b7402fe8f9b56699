#pragma once

#include <string_view>

/// Makes the game known to the engine, with all that lives as long as the game, and opens a scene.
class Startup {
public:
    /// The first one, which brings everything else up to date.
    static void Run();
    /// For tools: any scene at once, with the assets as they were installed.
    static void Open(std::string_view scene);

    /// What is read from the bundles whenever all of them have been loaded.
    static void ReadAssets(bool withScripts = true);
};
