#!/usr/bin/env python3
"""Writes what a player can do each day: tasks.py (commonTask, commonTaskDisplay, freeChestCfgData).

There is a task in each of three slots: fights of all kinds, one that he would not choose, and something to do between
fights. A task takes one to five battles. Their rewards grow with his level: "from" and "to" say for which ones a task is.
"""

import json
from pathlib import Path

import usage

TABLES = Path(__file__).parents[2] / "assets/encrypted/configfile"
STAGES = [3, 6, 10, 15, 21, 28, 36, 45, 55, 100]  # the levels at which rewards grow
MINUTE, HOUR = 60, 3600
COOLDOWN = {1: 20 * MINUTE, 2: HOUR, 3: 2 * HOUR}

# These are the values of the local server's TaskType.
(WIN, SHOOT, HARVEST, PACKAGE, CHEST, UPGRADE, TECHNOLOGY, WEAPON, BOOST, CREATE, FIT, STRENGTHEN, DR_GHOST) = range(1, 14)
MISSIONS = "Defence Duel Survival Blitz Spy Sweep Pilotless AirRaid Boss".split()  # the GameModes from 301 on


def gold(battles):
    """What so many missions pay."""
    return lambda level: f"gold:{round((110 + 33 * level) * battles / 10) * 10}"


def some(what, first, each=0.0):
    return lambda level: f"{what}:{first + int(level * each)}"


# Each task: slot, name, type, condition, how often, weight, points, reward. New ones go to the end: the tasks that
# players have are known by their places here.
TASKS = [
    (1, "Victories", WIN, 0, 2, 10, 10, gold(0.8)),
    (1, "Streak", WIN, 0, 4, 6, 16, gold(1.6)),
    (1, "Hunter", SHOOT, 0, 8, 10, 10, gold(0.8)),
    (1, "Ace", SHOOT, 0, 15, 6, 16, gold(1.6)),
    *((2, mission, WIN, 301 + i, 1, 10, 14, some("T1", 2, 0.2)) for i, mission in enumerate(MISSIONS[:-1])),
    (2, "Boss", WIN, 309, 1, 25, 20, some("diamond", 5)),
    (2, "DrGhost", DR_GHOST, 0, 1, 10, 14, some("T1", 3, 0.2)),
    (3, "Harvest", HARVEST, 0, 2, 10, 10, some("T1", 2, 0.15)),
    (3, "Packages", PACKAGE, 0, 3, 10, 10, gold(0.6)),
    (3, "Chest", CHEST, 0, 1, 10, 14, some("diamond", 3)),
    (3, "Upgrade", UPGRADE, 0, 1, 14, 14, gold(1)),
    (3, "Technologies", TECHNOLOGY, 0, 2, 10, 10, gold(0.6)),
    (3, "Armoury", WEAPON, 0, 1, 5, 10, some("T1", 2, 0.15)),
    (3, "Boost", BOOST, 0, 1, 6, 10, gold(0.6)),
    (3, "Engineer", CREATE, 0, 1, 6, 14, some("A1", 2, 0.2)),
    (3, "Mechanic", FIT, 0, 1, 6, 10, some("B1", 2, 0.2)),
    (3, "Tuning", STRENGTHEN, 0, 1, 6, 10, some("C1", 2, 0.2)),
]

# The day's free gifts. "BP" are blueprints of a plane that the player flies, "trunk" is a chest.
GIFTS = [gold(0.6), some("T1", 2, 0.2), some("BP", 2, 0.2), some("trunk", 1)]
GIFT_POINTS = 5


def tasks():
    rows, names = {}, {}
    for stage, (first, beyond) in enumerate(zip(STAGES, STAGES[1:])):
        for number, (slot, name, kind, condition, times, likely, points, reward) in enumerate(TASKS, 1):
            row = 100 * stage + number
            rows[row] = {"slot": slot, "typeId": kind, "cond": condition, "prob": likely, "tgtNum": times, "score": points,
                         "reward": reward(first), "itv": COOLDOWN[slot], "from": first, "to": beyond - 1}  # fmt: skip
            names[row] = {"name": name, "desc": f"DTN_{name}_Desc"}
    return rows, names


def gifts():
    week = {"from": {"d": 0, "h": 0, "m": 0}, "sustain": {"d": 7, "h": 0, "m": 0}}
    rewards = {first: ",".join(gift(first) for gift in GIFTS) for first in STAGES[:-1]}
    return {"interval": 15 * MINUTE, "score": GIFT_POINTS, "period": {"always": week}, "gifts": rewards}


def write(name, table):
    rows = ",\n".join(f"    {json.dumps(str(key))}: {json.dumps(row)}" for key, row in table.items())
    (TABLES / f"{name}.json").write_text("{\n" + rows + "\n}\n")


rows, names = tasks()
write("commonTask", rows)
write("commonTaskDisplay", names)
write("freeChestCfgData", gifts())
