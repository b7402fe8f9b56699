#pragma once

#include "game/store/pages/CostItem.h"
#include "game/ui/binding/Collection.h"

/// One technology in the tree of the plane that the hangar shows.
class TechItem : public UIBinding::ItemContext {
public:
    UIBinding::IntProperty Index;  // the position in the tree, from 1
    UIBinding::BoolProperty IsOpen;
    UIBinding::BoolProperty IsMaxLevel;
    /// The player can pay for the next level.
    UIBinding::BoolProperty CanUpgrade;
    UIBinding::Property<engine::Text> Progress;  // "2/4"
    UIBinding::FloatProperty ProgressShare;
    UIBinding::Vector3Property Pos;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Name;    // what it improves
    UIBinding::Property<engine::Text> Effect;  // by how much now; before the first level, by how much at most
    /// What the next level costs; none when it cannot be learnt.
    UIBinding::Collection<CostResModel> CostList;

    /// Where the technology stands on the page.
    static engine::Vector2 PlaceOf(int techPos);

    void SetUp(int techPos);
    void Refresh(const engine::Text& planeCode);
    /// Shows the next level.
    void Click() override;

private:
    void ShowLevel(int level, int maxLevel);
    void ShowPrice(int nextLevel);

    engine::Text _curPlaneCode;
};
