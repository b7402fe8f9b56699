#pragma once

/// The classes of planes, from the first to the rarest.
enum class PlaneCategory { None = -1, C, B, A, S, S2, X, X2, X3, X4, Air, Army, Navy, End };
