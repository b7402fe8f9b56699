#pragma once

#include "game/store/pages/CostItem.h"
#include "game/ui/binding/Collection.h"

/// One technology in the tree of the plane that the hangar shows.
class TechItem : public UIBinding::ItemContext {
public:
    UIBinding::IntProperty Index;  // its position in the tree, from 1
    UIBinding::BoolProperty IsOpen;
    UIBinding::BoolProperty IsMaxLevel;
    /// Whether the player can pay for the next level.
    UIBinding::BoolProperty CanUpgrade;
    UIBinding::Property<engine::Text> Progress;  // the level, such as "2/4"
    UIBinding::FloatProperty ProgressShare;
    UIBinding::Vector3Property Pos;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Name;  // the attribute that it improves
    // The present improvement; before the first level, the greatest one.
    UIBinding::Property<engine::Text> Effect;
    /// The price of the next level; empty when the technology can't be bought.
    UIBinding::Collection<CostResModel> CostList;

    /// The place of the technology on the page.
    static engine::Vector2 PlaceOf(int techPos);

    void SetUp(int techPos);
    void Refresh(const engine::Text& planeCode);
    /// Opens the page with the next level, or says what comes before it.
    void Click() override;

private:
    void ShowLevel(int level, int maxLevel);
    void ShowPrice(int nextLevel);

    engine::Text _curPlaneCode;
};
