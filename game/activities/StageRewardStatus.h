#pragma once

/// Whether the reward of an event's stage can be taken. Pages bind it as a number.
enum class StageRewardStatus { NotAchieve = 0, Achieved = 1, Received = 2 };
