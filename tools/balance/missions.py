#!/usr/bin/env python3
"""Writes the missions of the world map by level, and what the bosses' bases produce: missions.py (map_*.json).

A mission of a level suits players who have that level. Each one takes one to four minutes, and a level's missions
get harder by what the enemies can do rather than by how many there are: three at once are a lot. About half of
the gold is for the kills (`rScale`), so that a lost mission was worth the try, too. From level 31 on, when all bosses
come back, only the pilots get better. `pilots missions` tells how an average player fares.
"""

import json
from pathlib import Path

import usage
from pilots import RIVALS, suitable

TABLES = Path(__file__).parents[2] / "assets/encrypted/configfile"
ROUND = 30  # so many bosses there are, until they come back
LEVELS = range(1, 2 * ROUND + 1)
PLACES = json.loads((TABLES / "map_airRaidCoord.json").read_text())

FLEET = (
    "C01 C02 C03 C04 C05 C06 B01 B02 B03 B04 B05 B06 B07 B08 "
    "A01 A02 A03 A04 A05 A06 A07 S01 S02 S03 S04 S05 S06 S07 S08 S203"
).split()
BEST = [plane for plane in FLEET if plane.startswith("S")]


def grow(first, last, level):
    """From the first level to the last one of the first round, by even steps."""
    return round(first + (last - first) * (min(level, ROUND) - 1) / (ROUND - 1))


def grade(level, part=1.0):
    return min(max(1, round(part * suitable(level))), 40)


def planes(level, count, offset=0):
    """Those that fly about that level, each time others. The best ones are for all who come later."""
    places = range(level - 1 + offset, level - 1 + offset + count)
    return [FLEET[place] if place < len(FLEET) else BEST[place % len(BEST)] for place in places]


def pay(level):
    return 56 + 14.5 * level + 0.05 * level * level


def reward(level, scale, parts=""):
    """Gold, every third level a part of the mission's kind, and at each fifth what all kinds give. At the last level,
    where players stay, each victory brings its share of all that."""
    text = f"gold:{round(pay(level) * scale / 5) * 5}"
    for what, every, amount in ((parts, 3, 1 + level // 6), ("T1", 5, 1 + level // 5), ("diamond", 10, level // 5)):
        if what and level % every == 0:
            text += f",{what}:{round(amount / every) if level == LEVELS[-1] else amount}"
    return text


def defence(level):
    enemies = grow(3, 6, level)
    return {"aiLev": grade(level, 0.7), "maxAiAmt": 2, "tgtAiAmt": enemies,
            "rScale": 2, "time": 60 + 30 * enemies, "rwd": reward(level, 1, "A1")}  # fmt: skip


def duel(level):
    return {"aiLev": RIVALS + level, "aiID": planes(level, 1, 1)[0], "rvl": 2,
            "rScale": 3, "time": grow(180, 300, level), "rwd": reward(level, 1.6, "B1")}  # fmt: skip


def survival(level):
    weak, strong = grade(level, 0.7), grade(level, 0.8)
    waves = [f"{weak}", f"{weak}x2", f"{strong}x2"] + ([f"{strong + 1},{weak}"] if level > 8 else [])
    return {"wave": waves, "rScale": 2, "time": grow(180, 270, level), "rwd": reward(level, 1.05, "C1")}


def blitz(level):
    enemies = grow(5, 8, level)
    return {"aiLev": grade(level, 0.35), "maxAiAmt": 3, "tgtAiAmt": enemies,
            "rScale": 2, "time": 60 + 20 * enemies, "rwd": reward(level, 1, "D1")}  # fmt: skip


def spy(level):
    """The plane is not his own, so what he has reached does not help him here."""
    measure = min(level, ROUND)
    enemies = grow(3, 5, level)
    return {"aiPlaneLev": grade(measure, 0.75 - 0.008 * measure), "aiPlane": planes(level, enemies, 1), "playerPlaneLev": min(level + 10, 40),
            "playerPlane": planes(level + 8, 1)[0],
            "rScale": 3, "time": 60 + 35 * enemies, "rwd": reward(level, 1, "A1")}  # fmt: skip


def sweep(level):
    balloons = grow(3, 6, level)
    return {"aiPlaneLev": grade(level, 0.6), "aiPlaneAmt1": 1, "aiPlaneAmt2": 2,
            "tgtType": "BalloonBomb", "tgtLev": grow(1, 10, level), "tgtAmt1": 2, "tgtAmt2": 3, "tgtProb": 0.5,
            "killTgtAmt": balloons, "rScale": 2, "time": 90 + 25 * balloons, "rwd": reward(level, 1.05, "B1")}  # fmt: skip


def pilotless(level):
    aces, drones = grow(1, 2, level), grow(3, 5, level)
    return {"pLev": grade(level, 0.5), "pAmt": 1, "piLev": grade(level, 0.4), "piAmt": 2,
            "tgtPAmt": aces, "tgtPiAmt": drones, "pM1": 1, "pM2": 1, "piM1": 2, "piM2": 2,
            "rScale": 2, "time": 90 + 20 * (aces + drones), "rwd": reward(level, 1.15, "C1")}  # fmt: skip


def air_raid(level):
    """Of the groups that map_airRaidCoord.json places, the first two are the targets, but not all of them."""
    groups = [PLACES[f"{level}_{i}"] for i in (1, 2) if f"{level}_{i}" in PLACES]
    placed = [len(group["p"].split("#")[0].split(",")) for group in groups]
    amounts = [min(wanted, there) for wanted, there in zip((grow(2, 3, level), 2), placed)]
    return {"aiPlaneLev": grade(level, 0.4), "aiPlaneAmt1": 2, "aiPlaneAmt2": 1,
            "tgtType": [group["ut"] for group in groups], "tgtAmt": amounts,
            "rScale": 2, "time": grow(250, 300, level), "rwd": reward(level, 1.25, "D1")}  # fmt: skip


def place_again(level):
    """In the second round, targets stand where they stood in the first one's last levels, and are stronger."""
    before = ROUND - 4 + (level - 1) % 5
    return {f"{level}_{i}": PLACES[f"{before}_{i}"] | {"ul": 6 + (level - ROUND) // 10} for i in (1, 2, 3)}


def boss(level):
    """Each fifth one is a stage of the story, and gives a module."""
    weak = grade(level, 0.4)
    is_stage = level % 5 == 0
    module = (level // 5 - 1) % 6 + 1
    waves = [f"{weak}"] * (1 + is_stage) + [f"{weak}x2"]
    return {"bsID": 100 + level, "lv": level, "box": min((2 * level + 2) // 3, 20), "wave": waves,
            "rScale": 3, "time": grow(210, 300, level),
            "rwd": f"gold:{round((150 + 45 * level + 0.5 * level * level) / 10) * 10}",
            "rwd2": f"diamond:{min(2 * level, 60)},T1:{5 + level},P{module}:1" if is_stage else f"T1:{2 + level // 3}"}  # fmt: skip


COMMON, GEARS, MODULES = ("T1,A1,B1,C1,D1", "40,15,15,15,15"), "A2,B2,C2,D2", "P1,P2,P3,P4,P5,P6"
# What the bases of stages produce: seconds for each piece, the most that they keep, what it is, and how likely.
FACTORIES = {
    5: (3600, 8, *COMMON),
    10: (2700, 12, *COMMON),
    15: (18000, 2, f"P1,P2,{GEARS}", "25,15,15,15,15,15"),
    20: (14400, 3, f"P1,P2,P3,P4,{GEARS}", "15,15,10,10,15,15,10,10"),
    25: (10800, 4, f"P3,P4,P5,P6,{GEARS}", "20,20,10,10,10,10,10,10"),
    30: (43200, 2, "A3,B3,C3,D3", "25,25,25,25"),
    35: (1800, 18, *COMMON),
    40: (1500, 24, *COMMON),
    45: (9600, 5, f"{MODULES},{GEARS}", "10,10,10,10,10,10,10,10,10,10"),
    50: (8400, 6, f"{MODULES},{GEARS}", "10,10,10,10,10,10,10,10,10,10"),
    55: (7200, 7, f"{MODULES},{GEARS}", "10,10,10,10,10,10,10,10,10,10"),
    60: (28800, 3, "A3,B3,C3,D3", "25,25,25,25"),
}


def base(level):
    """All others dig gold, and keep a little less of it than a duel pays."""
    an_hour = 30 + 0.05 * level * level
    interval, capacity, things, likely = FACTORIES.get(
        level, (round(3600 / an_hour), round(pay(level) * 1.5 / 10) * 10, "gold", "100"))  # fmt: skip
    return {"itv": interval, "amt": 1, "cap": capacity, "resCat": things, "resProb": likely}


MISSIONS = {
    "defence": defence, "duel": duel, "survival": survival, "blitz": blitz, "spy": spy,
    "sweep": sweep, "pilotless": pilotless, "airRaid": air_raid, "boss": boss, "resourceProduce": base,
}  # fmt: skip


def write(name, rows):
    lines = [f"    {json.dumps(str(key)) + ':':<5}{json.dumps(row)}" for key, row in rows.items()]
    (TABLES / f"map_{name}.json").write_text("{\n" + ",\n".join(lines) + "\n}\n")


def main():
    for level in range(ROUND + 1, 2 * ROUND + 1):
        PLACES.update(place_again(level))
    write("airRaidCoord", PLACES)
    for name, row in MISSIONS.items():
        write(name, {level: row(level) for level in LEVELS})


if __name__ == "__main__":
    main()
