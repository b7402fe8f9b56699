#pragma once

#include "game/ui/binding/ItemContext.h"

/// A player in a list.
class PlayerItemContext : public UIBinding::ItemContext {
public:
    int id = 0;
    int teamId = 0;  // 0 for none

    UIBinding::BoolProperty Active;  // else the row is a gap
    UIBinding::IntProperty Rank;
    UIBinding::Property<engine::Text> RankSprite;  // of the first three
    UIBinding::Property<engine::Text> UserAlias;
    UIBinding::IntProperty Level;
    UIBinding::IntProperty VSPoint;
    UIBinding::Property<engine::Text> SeasonIcon;
    UIBinding::Property<engine::Text> BKGSprite;
};
