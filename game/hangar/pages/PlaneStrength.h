#pragma once

#include "game/hangar/PlaneAttrCalc.h"
#include "game/hangar/pages/AttrProgressModel.h"
#include "game/ui/binding/Collection.h"

/// Describes for pages how good a plane is.
class PlaneStrength {
public:
    /// The plane with all improvements of the player. A plane that he does not own has none.
    static PlaneAttrCalc Of(const engine::Text& planeCode);
    /// The plane with the missile, or the cannon, that the attribute depends on, but without boosts.
    static PlaneAttrCalc Armed(const engine::Text& planeCode, PlaneAttrType type);

    /// Replaces the plane's piece of the same type by this one. Without an index that piece is only removed.
    static void Refit(PlaneAttrCalc& plane, const engine::Text& planeCode,
                      const EquipmentRecordIndexDetail& piece);

    /// An attribute in which a plane is better than others.
    struct Advantage {
        PlaneAttrType type;
        float basic;  // the value that every plane has
        float own;

        /// The advantage, such as "12.5%". Chances and protections are shares already; all others are
        /// compared with the basic value.
        engine::Text Percent() const;
    };
    /// The plane's advantages, in the order of the table.
    static std::vector<Advantage> AdvantagesOf(const engine::Text& planeCode);
    /// Shows a bar for each advantage.
    static void ShowAdvantages(const engine::Text& planeCode, UIBinding::Collection<AttrProgressModel>& bars);

    /// How much of the attribute's bar a value fills, from 0 to 1.
    static float OnBar(PlaneAttrType type, float value);
};
