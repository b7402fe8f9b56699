#pragma once

#include "game/chests/ChestWorkflows.h"
#include "game/ui/binding/Collection.h"

class PopPage_GameOverPage;

/// Opens pages that many other pages lead to, and chests.
class PageHepler : public ChestWorkflows, public BubblePlace {
public:
    enum class StoreType { None, Diamond, Gold, PushPlane };

    // These close the world map.

    /// Opens the store inside of this full-screen page.
    static void ToStore(StoreType storeType, std::string_view parentName);
    /// Opens the hangar's main page, with this plane if one is given.
    static void ToMainPage(const engine::Text& planeCode = "");
    static void ToLabPage();
    static void HideMapPage();

    static PopPage_GameOverPage* ShowGameOverPage(std::string_view pageName);

    /// Whether a full-screen page covers the hangar.
    static bool IsMainPageBeCover();
    /// Whether the main page is open, and nothing lies over it.
    static bool IsMainPageActive();

    /// The key of the text that says why the player can't use more blueprints of this plane; none when he
    /// can.
    static const char* FindObstacleToBlueprints(const engine::Text& planeCode);
    /// Whether he can use more of them. If not, a toast says why.
    static bool CheckBeforePurchaseBlueprint(const engine::Text& planeCode);

    /// Removes the items that are left over after a list was filled again from its beginning. For scripts.
    static void RemoveMoreoutItem(int count, UIBinding::AnyCollection& collection);
};
