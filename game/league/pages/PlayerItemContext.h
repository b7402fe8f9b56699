#pragma once

#include "game/ui/binding/ItemContext.h"

/// A player's row in a list.
class PlayerItemContext : public UIBinding::ItemContext {
public:
    int id = 0;
    int teamId = 0;  // 0 for none

    UIBinding::BoolProperty Active;  // false for a row that is only a gap
    UIBinding::IntProperty Rank;
    UIBinding::Property<engine::Text> RankSprite;  // only for the first three
    UIBinding::Property<engine::Text> UserAlias;
    UIBinding::Property<engine::Text> Avatar;
    UIBinding::IntProperty Level;
    UIBinding::IntProperty VSPoint;
    UIBinding::Property<engine::Text> SeasonIcon;
    UIBinding::Property<engine::Text> BKGSprite;
};
