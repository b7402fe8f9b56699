#pragma once

#include "engine/assets/Template.h"
#include "engine/scene/SceneObject.h"

/// The hangar, between battles. It is loaded beside the scene that led to it, and takes over when it has its
/// page.
class Level2 : public engine::Component {
public:
    /// The parent of the hangar's pages.
    engine::Ref<engine::SceneObject> UIParent;
    /// The world map.
    engine::Ref<engine::SceneObject> MapCanvas;
    /// Makes pages early that take long to make.
    bool CachePage = true;

    /// The player sees the page of the hangar or of the map, and nothing before it is left.
    static bool IsOpen();

    /// The scene comes when the page's pictures are there.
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
