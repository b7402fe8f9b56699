"""Writes when the store has which offers: festivals.py (iapFestivalGift, festivalShopAdd, festivalPlaneIapPack).

YEAR describes the festivals of a year. To go on for longer, raise LAST_YEAR and add the dates of the festivals that
follow the moon. Players' records hold the ids, so a festival keeps its number for ever.
"""

import json
from datetime import date, timedelta
from pathlib import Path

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


# Each festival: number, tag, its day, and how many days before and after it the offers run.
YEAR = [
    (1, "Christmas", each(12, 25), 7, 2),
    (2, "NewYear", each(1, 1), 2, 5),
    (3, "Winter", each(1, 22), 2, 4),
    (4, "ValentinesDay", each(2, 14), 4, 2),
    (5, "WomensDay", each(3, 8), 3, 2),
    (6, "EasterDay", easter, 5, 1),
    (7, "LaborsDay", each(5, 1), 1, 4),
    (8, "DragonBoatFestival", moon("06-09", "05-28", "06-16", "06-05", "06-24"), 4, 2),
    (9, "FrenchAirForce", each(7, 14), 3, 3),
    (10, "MiddleAutumn", moon("09-15", "10-03", "09-22", "09-12", "10-01"), 4, 2),
    (11, "Halloween", each(10, 31), 5, 1),
    (12, "Thanksgiving", thanksgiving, 3, 3),
]

# What packs of gold and diamonds bring on top during a festival: a fifth, the diamonds once for each pack.
GOLD_ADD = [200, 1300, 7200]
DIAMOND_ADD = [12, 66, 140, 290, 760, 1580]

# The planes for real money, in the order of their products (PlaneGift). Each is for sale for ten days, from the first
# and from the sixteenth of a month on.
PLANES = ["B06", "A06", "S06"]
PLANE_DAYS = 10


def festivals():
    """All festivals with their ids, first and last days."""
    for year in range(FIRST_DAY.year, LAST_YEAR + 1):
        for number, tag, day_in, before, after in YEAR:
            day = day_in(year)
            if day and day >= FIRST_DAY:
                yield 100 * (year - 2026) + number, tag, day - timedelta(before), day + timedelta(after)


def gifts():
    for number, tag, first, last in festivals():
        hours = 24 * ((last - first).days + 1)
        yield str(number), {"tag": tag, "s": f"{first} 00:00", "h": hours, "f": 1, "g": "0_1_2"}


def additions():
    for number, tag, first, last in festivals():
        times = {"start": f"{first} 00:00", "end": f"{last} 23:59"}
        yield str(number), {"tag": tag, **times, "goldAdd": GOLD_ADD, "diamondAdd": DIAMOND_ADD}


def planes():
    starts = [date(year, month, day) for year in range(2026, LAST_YEAR + 1) for month in range(1, 13) for day in (1, 16)]
    for turn, start in enumerate(start for start in starts if start >= date(2026, 12, 16)):
        place = turn % len(PLANES)
        yield {"productId": 400 + place, "plane": PLANES[place], "date": f"{start} 00:00", "sustain": 24 * PLANE_DAYS}


def write(name, rows):
    (TABLES / f"{name}.json").write_text(rows)


def table(rows):
    return "{\n" + ",\n".join(f"    {json.dumps(key)}: {json.dumps(row)}" for key, row in rows) + "\n}\n"


write("iapFestivalGift", table(gifts()))
write("festivalShopAdd", table(additions()))
write("festivalPlaneIapPack", "[\n" + ",\n".join(f"    {json.dumps(row)}" for row in planes()) + "\n]\n")
