#pragma once

/// What an event gives for one of its stages. Pages bind it as a number.
enum class StageRewardStatus { NotAchieve = 0, Achieved = 1, Received = 2 };
