#pragma once

#include "game/battle/results/PopPage_GameOverPage.h"
#include "game/chests/ChestWorkflows.h"
#include "game/ui/binding/Collection.h"

/// The ways to other pages that many pages begin, those through chests among them.
class PageHepler : public ChestWorkflows, public BubblePlace {
public:
    enum class StoreType { None, Diamond, Gold, PushPlane };

    // These leave the map.

    /// Within this full-screen page.
    static void ToStore(StoreType storeType, std::string_view parentName);
    /// Shows the plane there, if one is given.
    static void ToMainPage(const engine::Text& planeCode = "");
    static void ToLabPage();
    static void HideMapPage();

    static PopPage_GameOverPage* ShowGameOverPage(std::string_view pageName);

    /// A full-screen page lies over the hangar.
    static bool IsMainPageBeCover();
    /// Nothing else is on the screen.
    static bool IsMainPageActive();

    /// Whether the player can use more blueprints of this plane; if not, a toast says why.
    static bool CheckBeforePurchaseBlueprint(const engine::Text& planeCode);

    /// After a list was filled again from its beginning: takes away what is left of the old one.
    static void RemoveMoreoutItem(int count, UIBinding::AnyCollection& collection);
};
