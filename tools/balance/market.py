#!/usr/bin/env python3
"""Writes what the store sells for gold and diamonds: market.py (marketData, goldExchangeData, vipData).

All prices come from those that stand elsewhere, so that no two ways to the same thing differ by more than a third. On the
market the first purchase of an offer costs a fifth less than usual. Each further one costs as much more again, and the page
says so.
"""

import json
import re
from pathlib import Path

import usage

TABLES = Path(__file__).parents[2] / "assets/encrypted"
FIRST = 0.8  # the part of the usual price that the first purchase costs

GIFTS = {"Pay-gold": 500, "Pay-diamond": 5, "X-CKey": 2}
CHIPS = 20
# How many blueprints of a category are sold together. One costs three times what a player gets for one that he can't keep.
BLUEPRINTS = {"C": 10, "B": 15, "A": 15, "S": 15, "S2": 15, "X": 15}
BLUEPRINTS_STOCK = 10  # so that who has more gold than he needs can turn it into blueprints, at ever higher prices
# Equipment by its level: what the ten gears cost that it is made of, and the player's levels from and to which it is
# offered. The laboratory opens at the first of these.
EQUIPMENT = {1: (5, 8, 19), 2: (50, 15, 100), 3: (500, 30, 100)}

GOLD = {"1": (20, 1), "2": (120, 1.1), "3": (600, 1.2)}  # diamonds, and how much more gold each of them brings
VIP = {"1": (1, 20), "2": (7, 120), "3": (30, 450)}  # days, and diamonds


def table(name):
    return json.loads((TABLES / f"configfile/{name}.json").read_text())


def for_diamond(what):
    """How much of it a diamond stands in for."""
    return float(re.search(rf"<DM_{what} .*>(.+)<", (TABLES / "configfile/utilArgs.xml").read_text())[1])


def offer(amount, price, currency="diamond", stock=3):
    return {"amout": amount, "stock": stock, "costType": currency, "cost": round(price * FIRST)}


def weapons(kind):
    """Those that only the market sells."""
    prices = table("weaponPrice")
    return {f"{kind}-{code}": offer(prices[code]["Amt"], prices[code]["CostValue"]) for code in (kind[0] + "6", kind[0] + "7")}


def blueprints():
    upgrades = (TABLES / "scriptableconfig/PlaneUpgradeData.asset").read_text()
    refunds = dict(re.findall(r"(\w+) = (\d+)", re.search(r"ExchangeGoldData = {(.*)}", upgrades)[1]))
    return {
        f"CAD-{kind}": offer(amount, 3 * amount * int(refunds[kind]), "gold", BLUEPRINTS_STOCK)
        for kind, amount in BLUEPRINTS.items()
    }


def equipment():
    return {
        f"E-{kind}_{level}": offer(1, price, stock=2) | {"from": first, "to": last}
        for level, (price, first, last) in EQUIPMENT.items()
        for kind in "AERC"
    }


def market():
    """The places of the market, each with the offers of which the server draws one."""
    return {
        "gift": {key: offer(amount, 0, stock=1) for key, amount in GIFTS.items()},
        "missiles": weapons("Missile"),
        "shells": weapons("Cannon"),
        "blueprints": blueprints(),
        "more blueprints": blueprints(),
        "chips": {"T-T1": offer(CHIPS, CHIPS / for_diamond("T1") * for_diamond("Gold"), "gold")},
        "equipment": equipment(),
        "modules": {f"P-{name}": offer(1, price) for name, price in table("partsEtc")["buy"].items()},
    }


def gold_packs():
    return {
        pack: {"Diamond": diamonds, "Gold": round(diamonds * for_diamond("Gold") * more), "index": index}
        for index, (pack, (diamonds, more)) in enumerate(GOLD.items())
    }


def write(name, rows):
    lines = ",\n".join(f'    "{key}": {json.dumps(row)}' for key, row in rows.items())
    (TABLES / f"configfile/{name}.json").write_text("{\n" + lines + "\n}\n")


def main():
    write("marketData", market())
    write("goldExchangeData", gold_packs())
    write("vipData", {vip: {"p": f"diamond:{price}", "t": days} for vip, (days, price) in VIP.items()})


if __name__ == "__main__":
    main()
