#!/usr/bin/env python3
"""Writes what players get for logging in every day: signin.py (signInReward, registerReward).

Six small gifts lead to a chest that is worth seven days. Chests grow with the player's league, so that they please a
veteran as much as a beginner. The weeks take turns, and the last one has the rarest chest.
"""

import json
from pathlib import Path

import usage

TABLES = Path(__file__).parents[2] / "assets/encrypted/configfile"
SMALL, GOLD, MAGIC, HUGE, LEGENDARY = "BX-21:1", "BX-22:1", "BX-63:1", "BX-64:1", "BX-65:1"  # chests of chests.py

WEEKS = [
    [SMALL, "R-XP:2", "LT-LV-A:2", "CKey:1", GOLD, "R-ZS:5", HUGE],
    ["R-XP:2", SMALL, "DD-DDM3:8", "R-ZS:3", "LJ-LV-1:4", "CKey:1", HUGE],
    [SMALL, "LJ-LV-1:4", "R-XP:3", "LT-LV-A:2", GOLD, "R-ZS:5", HUGE],
    ["R-XP:2", SMALL, "CKey:1", "JP-JPC3:300", "R-ZS:3", MAGIC, LEGENDARY],
]

# A newcomer gets what he can use on that day: gold for a first technology, chips and blueprints for the next ones.
FIRST_DAYS = ["R-JB:300", "R-XP:3", "LT-LV-C:3", "R-ZS:10", "DD-DDM3:10", "CKey:2", LEGENDARY]
DAYS_TO_COME_BACK = 9  # after the first one


def write(name, table):
    (TABLES / f"{name}.json").write_text(json.dumps(table, indent=4) + "\n")


write("signInReward", WEEKS)
write("registerReward", {"open": len(FIRST_DAYS), "max": DAYS_TO_COME_BACK,
                         "reward": {day: reward for day, reward in enumerate(FIRST_DAYS, 1)}})  # fmt: skip
