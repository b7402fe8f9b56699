#pragma once

#include "engine/core/Text.h"

/// Makes the game known to the engine, with all that lives as long as the game, and opens a scene.
class Startup {
public:
    /// Makes the game's kinds of assets and its first texts known. The others below do it, too.
    static void PrepareEngine();

    /// Opens the first scene, which updates the game and leads on to the hangar.
    static void Run();
    /// Opens any scene immediately, with the assets as they were installed. Tools use it.
    static void Open(std::string_view scene);

    /// The servers of the game, the rooms and the chats are on another machine than the assets say. It is to
    /// be called before the game starts.
    static void UseServersOf(const engine::Text& machine);
    /// That machine; none while the player is at home.
    static const engine::Text& Host();

    /// Reads tables and scripts from the bundles, whenever all of them have been loaded.
    static void ReadAssets(bool withScripts = true);
};
