#!/usr/bin/env python3
"""Writes when the store has which offers: festivals.py (iapFestivalGift, festivalShopAdd, festivalPlaneIapPack).

year.py says when the festivals are.
"""

from datetime import date

import usage
from year import LAST_YEAR, festivals, write

# What packs of gold and diamonds bring on top during a festival: a fifth, the diamonds once for each pack.
GOLD_ADD = [200, 1300, 7200]
DIAMOND_ADD = [12, 66, 140, 290, 760, 1580]

# The planes for real money, in the order of their products (PlaneGift). Each is for sale for ten days, from the first
# and from the sixteenth of a month on.
PLANES = ["B06", "A06", "S06"]
PLANE_DAYS = 10


def gift(tag, time):
    return {"tag": tag, "s": f"{time.first} 00:00", "h": 24 * time.days, "f": 1, "g": "0_1_2"}


def addition(tag, time):
    times = {"start": f"{time.first} 00:00", "end": f"{time.last} 23:59"}
    return {"tag": tag, **times, "goldAdd": GOLD_ADD, "diamondAdd": DIAMOND_ADD}


def planes():
    starts = [date(year, month, day) for year in range(2026, LAST_YEAR + 1) for month in range(1, 13) for day in (1, 16)]
    for turn, start in enumerate(start for start in starts if start >= date(2026, 12, 16)):
        place = turn % len(PLANES)
        yield {"productId": 400 + place, "plane": PLANES[place], "date": f"{start} 00:00", "sustain": 24 * PLANE_DAYS}


write("iapFestivalGift", {str(time.id): gift(festival.tag, time) for festival, time in festivals()})
write("festivalShopAdd", {str(time.id): addition(festival.tag, time) for festival, time in festivals()})
write("festivalPlaneIapPack", planes())
