#!/usr/bin/env python3
"""Writes what is in chests: chests.py (chestData, modeChestReward, teamChestRewardData, ChestLeagueData.asset).

A silver chest is a small joy, a gold one brings a plane to its next level, and the rarest are a story to tell. What a
chest holds grows with its league, and with how rare it is. `treasure` shows what players really get.
"""

import json
from math import ceil
from pathlib import Path

import usage

TABLES = Path(__file__).parents[2] / "assets/encrypted"
LEAGUES = 20
MISSIONS = 60
HOUR = 3600

# What may be in a chest besides gold, chips, blueprints and parts: the probability, and the amount. Missiles
# (DD) and shells (JP) are of any kind, modules (P) too; "E_2" is equipment of level 2, "AV" an avatar, "FJ" a plane.
SILVER = {"DD": (0.12, 8), "JP": (0.12, 300), "AX": (0.1, 3), "CKey": (0.06, 1), "ZS": (0.05, 2), "P": (0.06, 1),
          "E_1": (0.04, 1), "E_2": (0.004, 1), "FJ": (0.001, 1)}
GOLD = {"DD": (0.2, 15), "JP": (0.2, 500), "AX": (0.2, 5), "CKey": (0.15, 1), "ZS": (0.12, 4), "P": (0.15, 1),
        "E_1": (0.15, 1), "E_2": (0.03, 1), "E_3": (0.002, 1), "FJ": (0.004, 1)}
MAGIC = {"DD": (0.3, 25), "JP": (0.3, 900), "AX": (0.35, 10), "CKey": (0.3, 2), "ZS": (0.25, 8), "P": (0.3, 2),
         "E_1": (0.2, 1), "E_2": (0.15, 1), "E_3": (0.015, 1), "AV": (0.03, 1), "FJ": (0.015, 1)}
EPIC = {"DD": (0.4, 40), "JP": (0.4, 1500), "AX": (0.5, 25), "CKey": (0.5, 4), "ZS": (0.5, 20), "P": (0.5, 4),
        "E_2": (0.5, 1), "E_3": (0.1, 1), "AV": (0.15, 1), "FJ": (0.08, 1)}

# For each chest: how much more it holds than the commonest one, the weight with which a battle gives it, the
# seconds for unlocking it, and the things that may be in it.
CHESTS = {
    # Chests of battles against others
    11: (1.2, 0, 3 * HOUR, SILVER),
    12: (2.5, 0.25, 8 * HOUR, GOLD),
    13: (4, 0.08, 12 * HOUR, MAGIC),
    14: (6, 0.04, 12 * HOUR, MAGIC),
    15: (10, 0.02, 24 * HOUR, EPIC),
    16: (15, 0.008, 24 * HOUR, EPIC),
    17: (25, 0.003, 24 * HOUR, EPIC),
    # Chests of missions, and of bosses
    21: (1, 0, HOUR // 6, SILVER),
    22: (2.5, 0.2, 3 * HOUR, GOLD),
    23: (2, 0, 0, GOLD),
    # Chests for the end of a season, for the gift of the day, for supplies from battles against others, and
    # for the day's tasks
    31: (15, 0, 0, EPIC),
    61: (1, 0, 0, SILVER),
    62: (2, 0, 0, GOLD),
    63: (3, 0, 0, GOLD),
    64: (5, 0, 0, MAGIC),
    65: (10, 0, 0, EPIC),
    # Chests of the store
    41: (8, 0, 0, MAGIC),
    42: (24, 0, 0, EPIC),
    43: (70, 0, 0, EPIC),
}
FOR_SALE = {41: 60, 42: 160, 43: 400}  # prices in diamonds

# These shares of the blueprints are of certain categories. All others are for planes that the player flies or
# can buy next.
BLUEPRINTS = {"C": 0.25, "B": 0.06, "A": 0.03, "S": 0.02}
# The shares of the parts. A better part is worth ten of the grade below, and only comes in chests that hold
# so much.
PARTS = {"A1": 0.1, "B1": 0.1, "C1": 0.1, "D1": 0.1, "A2": 0.13, "B2": 0.13, "C2": 0.13, "D2": 0.13, "A3": 0.02, "B3": 0.02, "C3": 0.02, "D3": 0.02}

# The chests of battle events: how much each victory adds, and how many there can be. An officer's stages get harder, so each
# adds more than the one before.
GHOST = 101
OFFICER = 102
EVENTS = {GHOST: (1.5, 20), OFFICER: (3, 12), 103: (4, 5), 104: (4, 5), 105: (4, 5), 106: (2, 8), 107: (4, 8), 108: (7, 8), 109: (11, 8)}
# A chest holds half of a victory's content from the beginning. Only Doctor Ghost gives his after a victory.
AT_FIRST = 0.5

# The weekly chest of teams. Its levels follow each other ever more slowly: the first needs ten planes, and each further
# one ten more than the one before. It holds as much for everybody as two common chests of this league for each level.
TEAM = 81
TEAM_LEVELS = 12
TEAM_LEAGUE = 10


def gold(league, worth):
    return (50 + 18.5 * league + 1.5 * league * league) * worth


def blueprints(league, worth):
    return round((4 + 0.05 * league) * worth**0.75)


def chips(league, worth):
    return (1 + league / 5) * worth


def parts(league, worth):
    return (2 + league / 4) * worth


def kinds():
    rows = {}
    for chest, (_, likely, unlock, finds) in CHESTS.items():
        rows[chest] = {"LT_C": BLUEPRINTS, "DJ_C": PARTS, "EX": finds, "prob": likely, "TM": unlock}
        if chest in FOR_SALE:
            rows[chest] |= {"tag": "iap", "pType": "diamond", "pVal": FOR_SALE[chest]}
    rows[TEAM] = {"LT_C": BLUEPRINTS, "DJ_C": PARTS, "EX": MAGIC, "prob": 0, "TM": 0}
    return rows | {chest: {"LT_C": {}, "DJ_C": {}, "EX": GOLD, "prob": 0, "TM": 0} for chest in EVENTS}


def events():
    def content(worth):
        return {"LT_Num": round(2 * worth), "JB_Num": round(60 * worth), "XP_Num": ceil(worth / 2)}

    def victories(chest, level):
        if chest == GHOST:
            return level
        return max(level, AT_FIRST) ** 1.5 if chest == OFFICER else level + AT_FIRST

    return {
        chest: {level: content(worth * victories(chest, level)) for level in range(1 if chest == GHOST else 0, most + 1)}
        for chest, (worth, most) in EVENTS.items()
    }


def team():
    def content(worth):
        return {"JB_Num": gold(TEAM_LEAGUE, worth), "XP_Num": round(chips(TEAM_LEAGUE, worth)),
                "LT_Num": blueprints(TEAM_LEAGUE, worth), "DJ_Val": round(parts(TEAM_LEAGUE, worth))}

    return {level: {"rk": 5 * level * (level + 1)} | content(2 * level) for level in range(1, TEAM_LEVELS + 1)}


def about(amount):
    """A range around it, with two different ends."""
    least = max(round(amount * 0.8), 1)
    return f"({least}, {max(round(amount * 1.2), least + 1)})"


def by_league(amount):
    """A line for each league, with all its chests."""
    lines = []
    for league in range(1, LEAGUES + 1):
        lines.append(", ".join(f"{league}_{chest} = {amount(league, row[0])}" for chest, row in CHESTS.items()))
    return "{\n        " + ",\n        ".join(lines) + "\n    }"


def write_leagues():
    missions = {}
    for mission in range(1, MISSIONS + 1):
        missions.setdefault(min(ceil(mission * 2 / 3), LEAGUES), []).append(mission)
    ranges = ", ".join(f"({found[0]}, {found[-1]}, {league})" for league, found in missions.items())

    def amounts(of):
        return by_league(lambda league, worth: about(of(league, worth)))

    (TABLES / "scriptableconfig/ChestLeagueData.asset").write_text(
        "# What is in chests, by league and chest; tools/balance/chests.py writes this file.\n"
        "ChestLeagueData\n"
        "    # Each entry: the first and the last mission, and the league of their chests.\n"
        f"    Checkpoint = [{ranges}]\n"
        f"    Gold = {amounts(gold)}\n    Blueprint = {by_league(blueprints)}\n    Chip = {amounts(chips)}\n    Part = {amounts(parts)}\n"
    )


def write_rows(name, rows):
    lines = ",\n".join(f'    "{key}": {json.dumps(row)}' for key, row in rows.items())
    (TABLES / f"configfile/{name}.json").write_text("{\n" + lines + "\n}\n")


def main():
    write_rows("chestData", kinds())
    write_rows("modeChestReward", events())
    write_rows("teamChestRewardData", team())
    write_leagues()


if __name__ == "__main__":
    main()
