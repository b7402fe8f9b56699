#pragma once

#include "engine/scene/Routine.h"

/// The ways in which routines wait, under other names. For scripts; the game says `Seconds(2)`.
struct Yielders {
    static engine::Wait EndOfFrame() { return engine::EndOfFrame(); }
    static engine::Wait FixedStep() { return engine::FixedStep(); }
    static engine::Wait GetWaitForSeconds(float seconds) { return engine::Seconds(seconds); }
    static engine::Wait GetWaitForSecondsRealtime(float seconds) { return engine::RealSeconds(seconds); }
};
