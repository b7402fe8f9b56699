/*
 * Looks up the numbers of the layers by name, once, and derives the masks from them at each call.
 * All accessors go through Table, which fills its numbers when the first of them is called.
 */
#pragma once

#include "engine/scene/Layers.h"

/// The numbers and masks of the game's layers.
class LayerMgr {
public:
    static int Layer_GUI() { return Table().gui; }
    static int Layer_UI() { return Table().ui; }
    static int Layer_Weapon() { return Table().weapon; }
    static int Layer_FightUnit() { return Table().fightUnit; }
    static int Layer_Terrain() { return Table().terrain; }
    static int Layer_Water() { return Table().water; }
    static int Layer_Trail() { return Table().trail; }
    static int Layer_Roof() { return Table().roof; }

    static int LayerMask_GUI() { return Mask(Layer_GUI()); }
    static int LayerMask_UI() { return Mask(Layer_UI()); }
    static int LayerMask_Terrain() { return Mask(Layer_Terrain()); }
    static int LayerMask_Water() { return Mask(Layer_Water()); }
    static int LayerMask_Trail() { return Mask(Layer_Trail()); }
    static int LayerMask_Roof() { return Mask(Layer_Roof()); }
    // Masks can be joined with "|"; layer numbers cannot.
    static int LayerMask_AllUI() { return LayerMask_UI() | LayerMask_GUI(); }  // for scripts
    /// What planes crash into, for Physics: land and sea.
    static uint32_t Ground() { return static_cast<uint32_t>(LayerMask_Terrain() | LayerMask_Water()); }

private:
    // The names must match those that the engine knows. A further layer needs a field here and an
    // accessor above.
    struct Numbers {
        int gui = engine::Layers::Find("GUI");
        int ui = engine::Layers::Find("UI");
        int weapon = engine::Layers::Find("Weapon");
        int fightUnit = engine::Layers::Find("FightUnit");
        int terrain = engine::Layers::Find("Terrain");
        int water = engine::Layers::Find("Water");
        int trail = engine::Layers::Find("Trail");
        int roof = engine::Layers::Find("Roof");
    };
    static const Numbers& Table() {
        // As a local static it is built at the first call rather than at program start, and just
        // once even if several threads call. Layers that change afterwards are not noticed.
        static const Numbers numbers;
        return numbers;
    }
    // A mask with the highest bit set becomes negative as an int; the cast back in Ground restores
    // the same bits.
    static int Mask(int layer) { return static_cast<int>(engine::Layers::Mask(layer)); }
};
