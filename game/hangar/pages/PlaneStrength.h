#pragma once

#include "game/hangar/PlaneAttrCalc.h"
#include "game/hangar/pages/AttrProgressModel.h"
#include "game/ui/binding/Collection.h"

/// What pages tell of how good a plane is.
class PlaneStrength {
public:
    /// With all that the player has done for it. One that he lacks is as it is sold.
    static PlaneAttrCalc Of(const engine::Text& planeCode);
    /// As it would go into a battle now, but for boosts: with the missile, or the cannon, that the attribute
    /// depends on.
    static PlaneAttrCalc Armed(const engine::Text& planeCode, PlaneAttrType type);

    /// Puts the piece in place of the plane's own of that type; one without an index only takes that out.
    static void Refit(PlaneAttrCalc& plane, const engine::Text& planeCode,
                      const EquipmentRecordIndexDetail& piece);

    /// What a plane is better at than others.
    struct Advantage {
        PlaneAttrType type;
        float basic;  // what every plane has
        float own;

        /// "12.5%". Chances and protections count as they are, all else by what every plane has.
        engine::Text Percent() const;
    };
    /// In the order of the table.
    static std::vector<Advantage> AdvantagesOf(const engine::Text& planeCode);
    /// A bar for each.
    static void ShowAdvantages(const engine::Text& planeCode, UIBinding::Collection<AttrProgressModel>& bars);

    /// How far a value fills the attribute's bar, from 0 to 1.
    static float OnBar(PlaneAttrType type, float value);
};
