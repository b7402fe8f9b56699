/*
 * Translates kinds of units and pilots into sprite names, which are string literals and so stay
 * valid without an owner.
 */
#include "game/battle/hud/UnitIcon.h"

const char* UnitIcon(SpecificType type) {
    switch (type) {
        case SpecificType::Planes:
            return "Plane_Versus_E";
        case SpecificType::BalloonBomb:
            return "Icon_Balloonbomb";
        case SpecificType::AAGun:
            return "Icon_Anti-aircraft_guns";
        case SpecificType::AAMissile:
            return "Icon_Anti-aircraft_empty_missile";
        case SpecificType::RadarUnit:
            return "Icon_Radar";
        case SpecificType::Pilotless:
            return "Icon_UAV";
        // Kinds without a sprite end up here, so callers have to test for null before they use the
        // name.
        default:
            return nullptr;
    }
}

const char* PilotIcon(bool isWingman) { return isWingman ? "Icon_NPC" : "Icon_Player"; }
