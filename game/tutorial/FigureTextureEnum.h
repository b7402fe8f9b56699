#pragma once

/// Who is seen beside what is said. The small ones are for the small dialog.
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
    Infinite,
    InfiniteSmall
};
