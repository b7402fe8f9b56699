"""The year of the game: its festivals, what they are about, and when they are. All tables with dates follow it.

To go on for longer, raise LAST_YEAR and add the dates of the festivals that follow the moon, then run festivals.py and
activities.py. Players' records hold the ids of periods: a festival keeps its number for ever, and what is over its dates.
"""

import json
from datetime import date, timedelta
from pathlib import Path
from textwrap import indent
from typing import Callable, NamedTuple

TABLES = Path(__file__).parents[2] / "assets/encrypted/configfile"
FIRST_DAY = date(2026, 12, 18)
LAST_YEAR = 2031


def easter(year):
    """Sunday after the first full moon of spring, as Gauss reckoned it; right from 1900 to 2099."""
    a, b, c = year % 19, year % 4, year % 7
    d = (19 * a + 24) % 30
    e = (2 * b + 4 * c + 6 * d + 5) % 7
    days = 22 + d + e - (7 if d + e == 35 or (d, e) == (28, 6) and a > 10 else 0)
    return date(year, 3, 1) + timedelta(days - 1)


def thanksgiving(year):
    """The fourth Thursday of November."""
    return date(year, 11, 22) + timedelta((3 - date(year, 11, 22).weekday()) % 7)


def each(month, day):
    return lambda year: date(year, month, day)


def moon(*days):
    """A festival whose day follows the moon, for the years from 2027 on."""
    return lambda year: date.fromisoformat(f"{year}-{days[year - 2027]}") if year > 2026 else None


class Festival(NamedTuple):
    number: int
    tag: str
    day: Callable
    before: int  # how many days before and after its day it runs
    after: int
    daily: str  # what its tasks count each day, and all the time: see ActivityTarget
    sum: str
    money: str  # the activity for those who spend or buy something
    colours: tuple  # of its titles: top, bottom and outline
    portrait: int  # that goes with it: its number in AvatarData.asset


YEAR = [
    Festival(1, "Christmas", each(12, 25), 7, 2, "K", "MW", "SumConsume", ("#FFFFFF", "#BFE6FF", "#B3261E"), 14),
    Festival(2, "NewYear", each(1, 1), 2, 5, "W", "C", "DailyRecharge", ("#FFF3C4", "#FFC533", "#2B1E6E"), 12),
    Festival(3, "Winter", each(1, 22), 2, 4, "MW", "K", "DailyConsume", ("#FFFFFF", "#A8DBFA", "#1A57B8"), 20),
    Festival(4, "ValentinesDay", each(2, 14), 4, 2, "VC", "C", "SumRecharge", ("#FFFFFF", "#FFC2D4", "#8E1F4F"), 21),
    Festival(5, "WomensDay", each(3, 8), 3, 2, "K", "W", "SumConsume", ("#FFFFFF", "#FFE08A", "#8E2F7A"), 9),
    Festival(6, "EasterDay", easter, 5, 1, "C", "K", "DailyConsume", ("#FFFFFF", "#FFF0A0", "#2F7A3A"), 17),
    Festival(7, "LaborsDay", each(5, 1), 1, 4, "MW", "W", "DailyRecharge", ("#FFFFFF", "#FFD79A", "#A32A1C"), 13),
    Festival(8, "DragonBoatFestival", moon("06-09", "05-28", "06-16", "06-05", "06-24"), 4, 2, "W", "K", "SumConsume",
             ("#FFFFFF", "#C9F2C0", "#14544F"), 22),
    Festival(9, "FrenchAirForce", each(7, 14), 3, 3, "K", "C", "SumRecharge", ("#FFFFFF", "#D6E8FF", "#1F3F96"), 19),
    Festival(10, "MiddleAutumn", moon("09-15", "10-03", "09-22", "09-12", "10-01"), 4, 2, "C", "MW", "DailyConsume",
             ("#FFF3D6", "#FFB45E", "#3B2455"), 15),
    Festival(11, "Halloween", each(10, 31), 5, 1, "AK", "K", "SumConsume", ("#FFE9C9", "#FF9A3D", "#23143F"), 11),
    Festival(12, "Thanksgiving", thanksgiving, 3, 3, "W", "MW", "DailyRecharge", ("#FFF6E0", "#FFC97A", "#6E3314"), 10),
]


class Period(NamedTuple):
    id: int
    first: date
    last: date

    @property
    def days(self):
        return (self.last - self.first).days + 1


def festivals():
    """All festivals in their order, each with its time."""
    years = range(FIRST_DAY.year, LAST_YEAR + 1)
    days = [(festival.day(year), festival, 100 * (year - 2026) + festival.number) for year in years for festival in YEAR]
    for day, festival, period in sorted(found for found in days if found[0] and found[0] >= FIRST_DAY):
        yield festival, Period(period, day - timedelta(festival.before), day + timedelta(festival.after))


def text(value, depth):
    """The JSON of a table. Down to this depth each member has a line of its own."""
    if depth == 0:
        return json.dumps(value)
    if isinstance(value, dict):
        members = [f"{json.dumps(key)}: {text(member, depth - 1)}" for key, member in value.items()]
    else:
        members = [text(member, depth - 1) for member in value]
    start, end = "{}" if isinstance(value, dict) else "[]"
    return f"{start}\n" + indent(",\n".join(members), "    ") + f"\n{end}"


def write(name, table, depth=1):
    (TABLES / f"{name}.json").write_text(text(table, depth) + "\n")
