#pragma once

/// How much a reward is worth to the player: the colour around it says so.
enum class RewardWorth { Common, Uncommon, Rare, Epic, Legendary };
