#!/usr/bin/env python3
"""Writes which activities there are, and when: activities.py (all dated tables of activities, the colours of festivals,
the hours of gifts, the level fund, the times of challenges, and the gift codes with the bulletins that tell them).

year.py says when the festivals are. Each has tasks for its days and for all its time, and gifts for logging in. They bring
fireworks, for which one gets presents until some days after it. Between festivals great battles follow each other, and
guests come for their last days.

activities.py worth says what a day of each activity brings.
"""

import sys
from datetime import date, timedelta
from itertools import chain
from pathlib import Path

import usage
from year import FIRST_DAY, LAST_YEAR, YEAR, Period, festivals, text, write

FIREWORK = "_R-Firework"  # the goods of all festivals: what is left over is good for the next one
MAGIC, HUGE, LEGENDARY = "BX-63:1", "BX-64:1", "BX-65:1"  # chests of chests.py

# What rewards are worth in gold: what they cost elsewhere, or what a player of league 5 finds in the chest.
WORTH = {"R-JB": 1, "R-XP": 20, "R-ZS": 50, "LT-LV-B": 105, "CKey": 250, FIREWORK: 100, "BX-63": 1400, "BX-64": 2200,
         "BX-65": 4500}  # fmt: skip

# What somebody does in a day who plays for an hour, by the targets of tasks.
DAY = {"K": 30, "C": 10, "W": 8, "MW": 8, "VK": 8, "VC": 8, "AK": 20}

DAILY = [(0.15, f"R-JB:900,{FIREWORK}:1"), (0.4, f"R-XP:40,{FIREWORK}:2"), (0.7, f"R-ZS:10,{FIREWORK}:3")]
FESTIVAL = [(0.05, f"R-JB:1500,{FIREWORK}:2"), (0.15, f"R-XP:80,{FIREWORK}:3"), (0.3, "LT-LV-B:20"), (0.45, HUGE)]
GUESTS = [(0.3, "R-JB:700"), (0.6, "R-XP:30"), (1, "LT-LV-B:10")]
# Who misses a day of the festival still gets all of these.
LOGIN = [f"R-JB:1000,{FIREWORK}:2", f"R-XP:50,{FIREWORK}:2", f"LT-LV-B:12,{FIREWORK}:2", f"CKey:3,{FIREWORK}:2",
         f"R-ZS:15,{FIREWORK}:2", HUGE]  # fmt: skip
SHARE = f"{FIREWORK}:1"

# Presents for fireworks: how many one can get, the price, and what it is. The best one costs more than somebody has who
# misses three days of the festival.
PRESENTS = [(1, 2, "R-JB:200"), (2, 4, "R-XP:20"), (2, 4, "LT-LV-B:5"), (2, 4, "R-ZS:8")]
BEST_PRESENT, DAYS_TO_MISS = LEGENDARY, 2
PORTRAIT_PRICE = 5  # each festival has one of its own
DAYS_TO_EXCHANGE = 2  # after the festival

# Each month has a word that brings this, with the year behind it: "TAILWIND27". A bulletin tells it.
CODE_REWARD = "R-ZS:10,R-JB:300"
CODES = ["TAILWIND", "BARRELROLL", "AFTERBURNER", "CUMULUS", "MAYDAY", "HIGHNOON",
         "LOOPING", "SLIPSTREAM", "FORMATION", "NIGHTOWL", "FOGHORN", "SNOWFLAKE"]  # fmt: skip
CODES_FILE = Path(__file__).parents[2] / "localserver/giftCodes.json"

# For those who spend or buy something: by activity, what counts, how much, and the reward.
MONEY = {
    "DailyConsume": [("CJB", 2000, "R-XP:5"), ("CJB", 6000, "R-XP:10")],
    "SumConsume": [("CZS", 50, "R-JB:300"), ("CZS", 150, "R-XP:30"), ("CZS", 300, MAGIC)],
    "DailyRecharge": [("RZS", 60, "R-JB:500"), ("RZS", 330, HUGE)],
    "SumRecharge": [("RZS", 60, "R-JB:500"), ("RZS", 330, HUGE), ("RZS", 1000, LEGENDARY)],
}

# Great battles take turns: what they count, and how much gold or diamonds they bring a day. Their other tasks bring chests,
# which grow with the player: gold alone would buy a newcomer planes that he should earn.
BIG_FIGHTS = [("GoldBigFight", "K", "R-JB", 2500), ("DiamondBigFight", "W", "R-ZS", 40)]
VISITORS = ["RoyalAirForce", "USAirForce", "GermanAirForce"]

# Every day has these hours with a gift: when they begin, how long they last, and what there is.
HOURS = [(7, 2, "R-JB:400"), (12, 2, "R-JB:400"), (19, 3, "R-JB:1400,R-XP:10")]

# The level fund pays diamonds for levels (l) and for a season's medals (m): half as many again as its price buys. It opens
# on a player's second day, when he knows what levels are worth. The first diamonds come at once, the last in a month.
FUND = {"l": {10: 100, 15: 100, 20: 150, 25: 200, 30: 250}, "m": {300: 50, 800: 80, 1600: 120}}
FUND_LEVEL, FUND_DAYS = 10, 14
FUND_DOLLARS, FUND_DIAMONDS = 9.9, 700  # ten of the smallest packs count, too

# Each challenge comes every six weeks, from a Friday's morning until the night after Sunday.
CHALLENGES = {"CLG_SC": date(2026, 12, 4), "CLG_BB": date(2026, 12, 18), "CLG_SDW": date(2027, 1, 1)}


def neat(amount):
    step = 1 if amount < 10 else 5 if amount < 50 else 10 if amount < 500 else 100
    return max(round(amount / step) * step, 2)


def row(time, tag):
    """The period ends a minute before midnight, as pages name the day of its end."""
    return {"id": time.id, "tag": tag, "s": f"{time.first} 00:00", "h": round(24 * time.days - 1 / 60, 3)}


def tasks(target, days, steps):
    return [{"tgt": target, "amt": neat(DAY[target] * days * share), "rwd": reward} for share, reward in steps]


def gaps():
    """The times between festivals, each in rounds of about a week."""
    times = [time for _, time in festivals()]
    for before, after in zip(times, times[1:]):
        first = before.last + timedelta(1)
        days = (after.first - first).days
        rounds = max(round(days / 7), 1)
        starts = [first + timedelta(days * turn // rounds) for turn in range(rounds + 1)]
        yield [since(start, end - timedelta(1)) for start, end in zip(starts, starts[1:])]


def since(first, last):
    """A period that belongs to no festival. Its number follows from its first day."""
    return Period(1000 + (first - FIRST_DAY).days, first, last)


def big_fight(time, turn):
    tag, target, what, worth = BIG_FIGHTS[turn % len(BIG_FIGHTS)]
    part, rest = (f"{what}:{neat(worth * time.days * share)}" for share in (0.3, 0.7))
    return row(time, tag) | {"task": tasks(target, time.days, [(0.05, part), (0.15, HUGE), (0.3, rest), (0.5, LEGENDARY)])}


def fireworks(days):
    """How many somebody collects who does everything on so many days of a festival."""
    rewards = days * [reward for _, reward in DAILY] + LOGIN[:days] + [reward for _, reward in FESTIVAL] + [SHARE]
    goods = [reward.split(":") for promise in rewards for reward in promise.split(",")]
    return sum(int(amount) for name, amount in goods if name == FIREWORK)


def exchange(time, festival):
    best = (1, fireworks(time.days - DAYS_TO_MISS - 1) + 1, BEST_PRESENT)
    portrait = (1, PORTRAIT_PRICE, f"AV-{festival.portrait}:1")
    presents = [{"vid": place, "m": most, "f": f"{FIREWORK}:{price}", "t": present}
                for place, (most, price, present) in enumerate([best, *PRESENTS, portrait], 1)]  # fmt: skip
    return row(time._replace(last=time.last + timedelta(DAYS_TO_EXCHANGE)), festival.tag + "Exchange") | {"vc": presents}


def gift(reward):
    """A bulletin with something to take. It stays for a day after that."""
    return {"layout": "Reward", "extraMsg": reward, "hideAfterCheck": 24}


ALWAYS = {"s": "2025-01-01 00:00", "h": 175200}
BULLETINS = [
    {"id": 3, "tag": "WhatIsNew"} | ALWAYS | {"layout": "Versions"},  # what opens after an update
    {"id": 1, "tag": "Welcome"} | ALWAYS,
    {"id": 2, "tag": "FirstDiamonds"} | ALWAYS | gift("R-ZS:20"),
]


def during(festival, time):
    """The rows of a festival, each with its table."""
    tag, money = festival.tag, festival.money
    steps = [{"tgt": target, "amt": amount, "rwd": reward} for target, amount, reward in MONEY[money]]
    yield "festivalOverview", row(time, tag)
    yield "festivalLoginRwd", row(time, tag + "Login") | {"rwd": LOGIN}
    yield "dailyFFRwd", row(time, tag + "DailyFight") | {"task": tasks(festival.daily, 1, DAILY)}
    yield "sumFFRwd", row(time, tag + "SumFight") | {"task": tasks(festival.sum, time.days, FESTIVAL)}
    yield f"{money[0].lower()}{money[1:]}Rwd", row(time, tag + money) | {"task": steps}
    yield "festivalShareRwd", row(time, tag + "Share") | {"amt": 1, "rwd": SHARE}
    yield "festivalExchange", exchange(time, festival)
    yield "bulletin", row(time._replace(id=1000 + time.id), tag) | gift("R-ZS:10")


def between():
    """The rows for the times between festivals, each with its table."""
    turn = 0
    for rounds in gaps():
        for time in rounds:
            yield "bigFightRwd", big_fight(time, turn)
            if time.days > 5:
                visit = since(time.last - timedelta(2), time.last)
                tag = VISITORS[turn % len(VISITORS)] + "DailyFight"
                yield "dailyFFRwd", row(visit, tag) | {"task": tasks("VK", 1, GUESTS)}
            turn += 1


def codes():
    """The gift codes, each with its time."""
    for month in range(12 * FIRST_DAY.year + FIRST_DAY.month - 1, 12 * (LAST_YEAR + 1)):
        first, after = (date(turn // 12, turn % 12 + 1, 1) for turn in (month, month + 1))
        yield f"{CODES[month % 12]}{month // 12 % 100}", since(max(first, FIRST_DAY), after - timedelta(1))


def telling(code, time):
    """The rows for a gift code, each with its table."""
    yield "giftCodeExchange", row(time, "GiftCode") | {"rwd": CODE_REWARD}
    yield "bulletin", row(time._replace(id=3000 + time.id), "CodeOfTheMonth") | {"extraMsg": code}


def challenge(first):
    days = range(0, (date(LAST_YEAR, 12, 31) - first).days, 42)
    return [{"id": place, "s": f"{first + timedelta(day)} 10:00", "h": 62, "p": 48} for place, day in enumerate(days, 1)]


def fund():
    steps = [f"{kind}_{amount}:{diamonds}" for kind, levels in FUND.items() for amount, diamonds in levels.items()]
    worth = sum(diamonds for levels in FUND.values() for diamonds in levels.values())
    return {"tag": "Fundation", "rb": worth / FUND_DIAMONDS, "lv": FUND_LEVEL, "t": 86400 * FUND_DAYS, "tg": FUND_DOLLARS,
            "task": steps}  # fmt: skip


def colours():
    """The colours of titles and messages; other days have the first ones."""
    schemes = {"Default": ("#FFFFFF", "#FFD45E", "#0A1829")} | {festival.tag: festival.colours for festival in YEAR}
    titles = {tag: {"Base": bottom, "Top": top, "Bottom": bottom, "Outline": outline}
              for tag, (top, bottom, outline) in schemes.items()}  # fmt: skip
    return {"Title": titles, "Msg": {tag: {"Base": top, "Outline": outline} for tag, (top, _, outline) in schemes.items()}}


def print_worth(days=7):
    """What a day of each activity brings, in gold, when festivals and great battles last a week."""
    week = since(FIRST_DAY, FIRST_DAY + timedelta(days - 1))
    great = [[task["rwd"] for task in big_fight(week, turn)["task"]] for turn in range(len(BIG_FIGHTS))]
    for name, rewards, sum_of in [
        ("festival: logging in", LOGIN, days), ("festival: tasks of the day", [reward for _, reward in DAILY], 1),
        ("festival: tasks for all its time", [reward for _, reward in FESTIVAL], days), ("festival: sharing", [SHARE], 1),
        ("great battle for gold", great[0], days), ("great battle for diamonds", great[1], days),
        ("guests", [reward for _, reward in GUESTS], 1), ("gifts of the hour", [reward for *_, reward in HOURS], 1),
    ]:  # fmt: skip
        amounts = [reward.split(":") for promise in rewards for reward in promise.split(",")]
        print(f"| {name} | {sum(WORTH[what] * int(amount) for what, amount in amounts) / sum_of:.0f} |")


def write_all():
    tables = {"bulletin": [*BULLETINS]}
    rows = [during(*festival) for festival in festivals()] + [between()] + [telling(*code) for code in codes()]
    for name, added in chain(*rows):
        tables.setdefault(name, []).append(added)
    for name, rows in tables.items():
        write(name, sorted(rows, key=lambda row: row["s"]))
    write("bulletin_Starloom", sorted(tables["bulletin"], key=lambda row: row["s"]))
    write("dailyPeriodRwd", [{"id": place, "s": start, "h": hours, "rwd": reward}
                             for place, (start, hours, reward) in enumerate(HOURS)])  # fmt: skip
    write("limitedTimeActPeriod", {mode: challenge(first) for mode, first in CHALLENGES.items()}, depth=2)
    write("fundation", fund())
    CODES_FILE.write_text(text({code: time.id for code, time in codes()}, 1) + "\n")
    write("FestivalColorScheme", colours(), depth=2)


if sys.argv[1:] == ["worth"]:
    print_worth()
else:
    write_all()
