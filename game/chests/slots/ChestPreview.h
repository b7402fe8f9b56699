#pragma once

#include "game/config/PlaneEtcInfo.h"
#include "game/ui/binding/Collection.h"

/// Blueprints of one category that are in a chest for certain.
class LeastBpItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> BpName;
    UIBinding::Property<engine::Text> BpIcon;
    UIBinding::Property<engine::Text> BpNum;
    UIBinding::ColorProperty BpColor;
    UIBinding::BoolProperty Active;

    void Show(const engine::Text& category, int count);
};

/// What pages promise of a chest before it is opened.
class ChestPreview {
public:
    ChestPreview(int chestId, int league) : _chestId(chestId), _league(league) {}

    /// Writes "120~300".
    engine::Text Gold() const;
    engine::Text Chips() const;
    engine::Text Blueprints() const;
    /// Answers how many categories there are. Items beyond them stay.
    int ListLeast(UIBinding::Collection<LeastBpItem>& items) const;

private:
    int _chestId;
    int _league;
};
