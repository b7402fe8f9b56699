#!/usr/bin/env python3
"""Writes what there is to achieve in a career: achievements.py (achievementData).

Each kind has one star or three. A star's reward grows with the days until a player has it who plays for an hour a day and
fights five battles against others: `pilots firstweek` and `leagues.py weeks` say how fast he is. `achievements.py career`
prints what all of it is worth to him.
"""

import sys
from math import ceil, sqrt
from pathlib import Path

import usage

TABLE = Path(__file__).parents[2] / "assets/encrypted/configfile/achievementData.json"
HOUR = 3600
# All numbers that platforms know are taken. Players' records hold them, so the order of the kinds stays.
IDS = [*range(1, 47), *range(50, 65)]

# Each kind, in the order in which the player sees it: what he needs for each star, and on which day he has it.
KINDS = {
    "GenKillCnt": {50: 1, 1000: 12, 10000: 118},
    "NormalLevWinCnt": {10: 1, 200: 17, 2000: 167},
    "BossKill": {5: 1, 15: 5, 30: 25},
    "Level": {10: 2, 25: 12, 50: 90},
    "PVP1WinCount": {5: 4, 50: 40, 300: 240},
    "PVP1KillCnt": {10: 3, 150: 38, 1000: 250},
    "PVP2WinCount": {5: 4, 50: 40, 300: 240},
    "PVP2KillCnt": {10: 3, 150: 38, 1000: 250},
    "Medal": {150: 2, 1100: 13, 3250: 55},
    "Team": {1: 1},
    "TeamBattleCnt": {5: 5, 50: 50, 200: 200},
    "TotalTime": {1 * HOUR: 2, 10 * HOUR: 20, 100 * HOUR: 200},
    "CritCnt": {10: 2, 100: 17, 1000: 167},
    "A": {1: 9, 3: 30, 5: 75},
    "S": {1: 50, 3: 120, 5: 240},
    "Tech": {1: 10, 3: 45, 8: 200},
    "FreeBonusPkgCnt": {20: 1, 300: 17, 3000: 167},
    "PvpBonusPkgCnt": {5: 3, 50: 25, 300: 150},
    "ReclEpicCnt": {1: 10, 10: 70, 50: 300},
    "SpendAXCnt": {10: 4, 100: 40, 500: 200},
    "SpendPxCnt": {3: 4, 50: 50, 300: 300},
}


def reward(day):
    """Five diamonds in the first days, 35 after half a year."""
    return 5 * ceil(sqrt(day) / 2)


def rows():
    ids = iter(IDS)
    for tag, stars in KINDS.items():
        for needed, day in stars.items():
            yield next(ids), tag, needed, reward(day)


def career(diamonds_a_day=65):
    """The stars and diamonds that he has after some time, and their share of all diamonds that he has got by then."""
    days = [day for stars in KINDS.values() for day in stars.values()]
    for after in (1, 7, 30, 90, 180, 300):
        reached = [reward(day) for day in days if day <= after]
        others = diamonds_a_day * after
        print(f"| {after} | {len(reached)} of {len(days)} | {sum(reached)} | {100 * sum(reached) / (sum(reached) + others):.0f} % |")


if sys.argv[1:] == ["career"]:
    career()
else:
    lines = (f'    "{number}": {{"tag": "{tag}", "cond": {needed}, "rwd": {diamonds}}}' for number, tag, needed, diamonds in rows())
    TABLE.write_text("{\n" + ",\n".join(lines) + "\n}\n")
