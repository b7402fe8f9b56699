#pragma once

#include "engine/data/Format.h"

/// An amount of a resource that only an activity knows, such as a festival's tokens.
struct ActivityRes {
    engine::Text ID;
    int Amount = 0;

    engine::Text ToString() const { return engine::Format("{0}:{1}", ID, Amount); }
    friend bool operator==(const ActivityRes&, const ActivityRes&) = default;
};
