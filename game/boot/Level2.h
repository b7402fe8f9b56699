#pragma once

#include "engine/assets/Template.h"
#include "engine/scene/SceneObject.h"

/// The hangar's scene, between battles. It is loaded beside the previous scene, and replaces it when its page
/// is shown.
class Level2 : public engine::Component {
public:
    /// The parent of the hangar's pages.
    engine::Ref<engine::SceneObject> UIParent;
    /// The world map.
    engine::Ref<engine::SceneObject> MapCanvas;
    /// Whether pages that take long to create are created early.
    bool CachePage = true;

    /// Whether the player is still on his way from the login or from a battle.
    static bool IsOnTheWay();
    /// Whether he has arrived, and sees the page of the hangar or of the map.
    static bool IsOpen();

    /// Reads the first page early: the scene opens when workers have prepared the page's pictures.
    void OnFilled() override { _page = engine::Assets::Find<engine::Template>("MainPage"); }
    void OnCreated() override;
    void Start() override;

private:
    engine::Routine Open();
    engine::Routine MakeSlowPages();
    void GetNewProfile();
    void ShowFirstPage();

    engine::Ref<engine::Template> _page;
};
