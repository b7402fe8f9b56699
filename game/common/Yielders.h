#pragma once

#include "engine/scene/Routine.h"

/// The waits of routines under the names that the game uses. They are plain values: nothing needs to be
/// shared or kept.
struct Yielders {
    static engine::Wait EndOfFrame() { return engine::EndOfFrame(); }
    static engine::Wait FixedStep() { return engine::FixedStep(); }
    static engine::Wait GetWaitForSeconds(float seconds) { return engine::Seconds(seconds); }
    static engine::Wait GetWaitForSecondsRealtime(float seconds) { return engine::RealSeconds(seconds); }
};
