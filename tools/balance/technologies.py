#!/usr/bin/env python3
"""Writes what technologies cost and bring: technologies.py (techMaxLev, techPrice, techExp).

All planes have the same tree, and each nature has gears of its own. A level costs as much more as its number says. Early
ones take hardly any chips. From the eleventh on chips are half as hard to get as the gold, and the last ones use up gears.
"""

import usage
from year import write

GEARS = {"Agility": "A", "Attack": "B", "Defense": "C", "Blance": "D"}

# The positions from the root of the tree upwards: how many there are, their levels, the gold for each level, how much gold
# one chip comes with, and the gears: their grade, and how many for each level.
TIERS = [
    (2, 3, 25, 100, None),
    (4, 4, 40, 100, None),
    (4, 5, 50, 100, None),
    (4, 5, 65, 50, None),
    (4, 5, 80, 50, None),
    (6, 4, 110, 50, (1, 2)),
    (1, 5, 150, 50, (2, 2)),
]
GOLD_FOR_EXPERIENCE = 30


def positions():
    """Each with its number and its tier."""
    return enumerate((tier for tier in TIERS for _ in range(tier[0])), 1)


def price(nature, level, gold, chip, gears):
    costs = [f"gold:{gold * level}", f"T1:{max(round(gold * level / chip), 1)}"]
    if gears:
        grade, amount = gears
        costs.append(f"{GEARS[nature]}{grade}:{amount * level}")
    return ",".join(costs)


def for_all(value):
    """A table with a value for each level of each position, by nature: "3_1" is the first level of the third position."""
    return {
        nature: {f"{place}_{level}": value(nature, level, *tier[2:]) for place, tier in positions() for level in range(1, tier[1] + 1)}
        for nature in GEARS
    }


def main():
    write("techMaxLev", {str(place): tier[1] for place, tier in positions()})
    write("techPrice", for_all(price), depth=2)
    write("techExp", for_all(lambda nature, level, gold, *_: round(gold * level / GOLD_FOR_EXPERIENCE)), depth=2)


if __name__ == "__main__":
    main()
