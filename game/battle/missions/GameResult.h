/*
 * The ways in which a battle can end, as three values.
 */
#pragma once

enum class GameResult { Win, Lose, Planish };
