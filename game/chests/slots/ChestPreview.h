#pragma once

#include "game/config/PlaneEtcInfo.h"
#include "game/ui/binding/Collection.h"

/// How many blueprints of one category are in a chest for certain.
class LeastBpItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> BpName;
    UIBinding::Property<engine::Text> Class;
    UIBinding::Property<engine::Text> BpIcon;
    UIBinding::Property<engine::Text> BpNum;
    UIBinding::ColorProperty BpColor;
    UIBinding::BoolProperty Active;

    void Show(const engine::Text& category, int count);
};

/// Says what is in a chest before it is opened.
class ChestPreview {
public:
    ChestPreview(int chestId, int league) : _chestId(chestId), _league(league) {}

    /// The range of gold, such as "120~300".
    engine::Text Gold() const;
    engine::Text Chips() const;
    engine::Text Blueprints() const;
    /// Fills the items and returns their number. Items after them stay as they are.
    int ListLeast(UIBinding::Collection<LeastBpItem>& items) const;

private:
    int _chestId;
    int _league;
};
