#pragma once

/// What activities with tasks can count. Their tables and records have these names.
enum class ActivityTarget {
    K,  // planes that the player shoots down in battles of all kinds
    C,  // battles
    W,  // victories
    // The same against other players.
    VK,
    VC,
    VW,
    MW,  // victories in missions of the world map
    // In events: challenges, weekly cups, officers and Doctor Ghost.
    AK,
    AC,
    AW,
    MD,   // medals that he wins
    RZS,  // diamonds that he buys for real money
    // What he spends: "C" and the code that rewards of this kind have.
    CZS,
    CJB,
    CXP,
    CLT,  // blueprints
    CLJ,  // parts
    CMK   // modules
};
