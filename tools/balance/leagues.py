#!/usr/bin/env python3
"""Writes the leagues of battles against others: leagues.py (rankEtcData).

A victory with three planes shot down pays at least twice what a mission does for players who are as far by then: it is harder,
and paid only ten times a day. How soon they are, by luaScript_main's CalcMedal, is what `leagues.py weeks` prints;
`leagues.py team` prints what their teams bring them.
"""

import sys
from pathlib import Path

import usage

TABLE = Path(__file__).parents[2] / "assets/encrypted/configfile/rankEtcData.json"
MEDALS = [0, 50, 150, 300, 450, 650, 850, 1100, 1350, 1600, 1900, 2200, 2550, 2900, 3250, 3600, 4000, 4350, 4700, 5100]
# Blueprints that team mates may request and give; the best planes can't be requested. For each category: the first
# league with any, how many there are, and how many more each further league brings.
REQUESTS = {"C": (1, 6, 1), "B": (3, 3, 3 / 4), "A": (6, 3, 2 / 3)}
DONATIONS = {"C": (1, 2, 1 / 4), "B": (3, 2, 1 / 4), "A": (6, 1, 1 / 4)}


def counts(table, league):
    return {category: first + int((league - start) * more) for category, (start, first, more) in table.items() if league >= start}


def mission(league):
    """What a mission pays players who are as far by then."""
    return 160 + 70 * league


def victory(league):
    """What a victory with three planes shot down pays."""
    return 100 + 150 * league + 6 * league * league


def row(league, medals):
    pays = {"winRwd": 0.55, "1v1Rwd": 0.15, "2v2Rwd": 0.12, "4v4Rwd": 0.1}
    cells = {"minMedal": medals} | {key: 5 * round(victory(league) * share / 5) for key, share in pays.items()}
    cells |= {"fg": 10 * round(mission(league) * 0.04), "fc": 2 + league // 2}
    cells |= {"bpReq": counts(REQUESTS, league), "bpDon": counts(DONATIONS, league) | {"dl": 20}}
    return f'    "{league}": {str(cells).replace(chr(39), chr(34))}'


def weeks(battles_a_day=5):
    """The day on which players reach each league who win 50, 60 or 70 of a hundred battles against equals."""
    for league, needed in enumerate(MEDALS, 1):
        days = []
        for wins in (0.5, 0.6, 0.7):
            medals, battles = 0.0, 0
            while medals < needed and battles < 365 * battles_a_day:
                height = min(medals / 6000, 1)
                medals += wins * (50 - 30 * height) - (1 - wins) * (10 + 20 * height)
                battles += 1
                if battles % (15 * battles_a_day) == 0:
                    medals = min(medals, 4000)
            days.append("-" if medals < needed else str(-(-battles // battles_a_day)))
        print(f"| {league} | {needed} | " + " | ".join(days) + " |")


def team(requests_a_week=21, missions_a_week=140):
    """The blueprints that a player gets from his team in a week, when it gives all that he asks for, and their usual
    price as a share of what his missions pay."""
    prices = {"C": 60, "B": 105, "A": 210}
    for league in (1, 3, 6, 9, 12, 16, 20):
        asked = counts(REQUESTS, league)
        gold = missions_a_week * mission(league)
        cells = []
        for category, price in prices.items():
            blueprints = requests_a_week * asked.get(category, 0)
            cells.append(f"{blueprints}: {100 * blueprints * price / gold:.0f} %" if blueprints else "-")
        print(f"| {league} | " + " | ".join(cells) + " |")


if sys.argv[1:] == ["weeks"]:
    weeks()
elif sys.argv[1:] == ["team"]:
    team()
else:
    TABLE.write_text("{\n" + ",\n".join(row(*league) for league in enumerate(MEDALS, 1)) + "\n}\n")
