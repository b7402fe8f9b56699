#pragma once

/// The people of the story. "storyDialogTweenCfg" knows them by name; those with "small" in their names talk
/// during battles.
enum class FigureTextureEnum {
    None,
    Teammate_Female,
    Boss,
    Boss_Common,
    Boss_Rare,
    Boss_Epic,
    ColSato,
    ColSatoSmall,
    LtGenVictor,
    LtGenVictorSmall,
    Infinite,  // Doctor Ghost
    InfiniteSmall
};
