"""Writes what is in chests: chests.py (chestData, modeChestReward, ChestLeagueData.asset).

A chest of a mission is worth about as much as the gold for the next one. What a chest holds grows with its league, and
with how rare it is.
"""

import json
from math import ceil
from pathlib import Path

TABLES = Path(__file__).parents[2] / "assets/encrypted"
LEAGUES = 20
MISSIONS = 30
HOUR = 3600

# How much more it holds than the commonest one, how likely a battle gives it, how long it takes to unlock, and whose
# blueprints are in it.
EARLY = {"C": 0.7, "B": 0.3}
MIXED = {"C": 0.45, "B": 0.35, "A": 0.2}
NOBLE = {"C": 0.3, "B": 0.3, "A": 0.25, "S": 0.15}
CHESTS = {
    11: (1.2, 0, 3 * HOUR, EARLY),
    12: (2, 0.25, 8 * HOUR, MIXED),
    13: (4, 0.08, 12 * HOUR, MIXED),
    14: (6, 0.04, 12 * HOUR, MIXED),
    15: (10, 0.02, 24 * HOUR, NOBLE),
    16: (15, 0.008, 24 * HOUR, NOBLE),
    17: (25, 0.003, 24 * HOUR, NOBLE),
    21: (1, 0, HOUR // 2, EARLY),
    22: (2.5, 0.2, 3 * HOUR, MIXED),
    23: (3, 0, 0, MIXED),
    41: (8, 0, 0, MIXED),
    42: (24, 0, 0, NOBLE),
    43: (70, 0, 0, NOBLE),
}
FOR_SALE = {41: 60, 42: 160, 43: 400}  # diamonds
PLAIN_PARTS = {"A1": 0.25, "B1": 0.25, "C1": 0.25, "D1": 0.25}
GOOD_PARTS = {"A1": 0.15, "B1": 0.15, "C1": 0.15, "D1": 0.15, "A2": 0.1, "B2": 0.1, "C2": 0.1, "D2": 0.1}

# The chests of battle events: how much each victory adds, and how many there can be.
EVENTS = {101: (1.5, 20), 102: (3, 12), 103: (2, 5), 104: (2, 5), 105: (2, 5), 106: (2, 8), 107: (4, 8), 108: (7, 8), 109: (11, 8)}


def kinds():
    rows = {}
    for chest, (worth, likely, unlock, blueprints) in CHESTS.items():
        rows[chest] = {"LT_C": blueprints, "DJ_C": GOOD_PARTS if worth >= 4 else PLAIN_PARTS, "prob": likely, "TM": unlock}
        if chest in FOR_SALE:
            rows[chest] |= {"tag": "iap", "pType": "diamond", "pVal": FOR_SALE[chest]}
    return rows


def events():
    return {
        chest: {
            level: {"LT_Num": round(2 * worth * level), "JB_Num": round(60 * worth * level), "XP_Num": ceil(worth * level / 2)}
            for level in range(1, victories + 1)
        }
        for chest, (worth, victories) in EVENTS.items()
    }


def about(amount):
    """A range around it."""
    return f"({max(round(amount * 0.8), 1)}, {max(round(amount * 1.2), 1)})"


def by_league(amount):
    """A line for each league, with all its chests."""
    lines = []
    for league in range(1, LEAGUES + 1):
        lines.append(", ".join(f"{league}_{chest} = {amount(league, row[0])}" for chest, row in CHESTS.items()))
    return "{\n        " + ",\n        ".join(lines) + "\n    }"


def write_leagues():
    missions = {}
    for mission in range(1, MISSIONS + 1):
        missions.setdefault(ceil(mission * 2 / 3), []).append(mission)
    ranges = ", ".join(f"({found[0]}, {found[-1]}, {league})" for league, found in missions.items())
    gold = by_league(lambda league, worth: about((50 + 20 * league) * worth))
    blueprints = by_league(lambda league, worth: round((5 + league / 3) * worth**0.85))
    chips = by_league(lambda league, worth: about((1 + league / 5) * worth))
    parts = by_league(lambda league, worth: about((1 + league / 4) * worth))
    (TABLES / "scriptableconfig/ChestLeagueData.asset").write_text(
        "# What is in chests, by league and chest; tools/balance/chests.py writes this file.\n"
        "ChestLeagueData\n"
        "    # From one mission to another, and the league of their chests.\n"
        f"    Checkpoint = [{ranges}]\n"
        f"    Gold = {gold}\n    Blueprint = {blueprints}\n    Chip = {chips}\n    Part = {parts}\n"
    )


def write_rows(name, rows):
    lines = ",\n".join(f'    "{key}": {json.dumps(row)}' for key, row in rows.items())
    (TABLES / f"configfile/{name}.json").write_text("{\n" + lines + "\n}\n")


def main():
    write_rows("chestData", kinds())
    write_rows("modeChestReward", events())
    write_leagues()


if __name__ == "__main__":
    main()
