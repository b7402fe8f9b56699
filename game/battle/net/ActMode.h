#pragma once

/// The weekly battles with an entry fee, each for planes of one category. Servers know them by name and
/// number.
enum class ActMode { None, C_2v2, B_2v2, A_2v2, S_2v2 };
