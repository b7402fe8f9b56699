#pragma once

#include <algorithm>

#include "game/config/UtilArgs.h"

/// Goes some steps through the choices from `first` to `last`. From one end it goes on at the other, but long
/// steps stop at the end first.
inline int StepChoice(int choice, int step, int first, int last) {
    if (step > 0 ? choice >= last : choice <= first) return step > 0 ? first : last;
    return std::clamp(choice + step, first, last);
}

/// The same for the medals that a team can ask for, which are always whole hundreds.
inline int StepMedals(int medals, int step) {
    return StepChoice(medals / 100, step, 0, UtilArgs::Inst()->TeamMedalRequireLimit / 100) * 100;
}
