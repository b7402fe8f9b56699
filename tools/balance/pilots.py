#!/usr/bin/env python3
"""Writes how strong the computer's pilots are, by grade: pilots.py (AIPlaneAttrData.asset, AIActionData.asset).

Grades 1 to 40 are ordinary pilots. Each grade is a little better than the one before, so that no mission is a
cliff. Bosses are as good as pilots of their mission's level, but for more armour and damage, and so are the rivals
in duels.
"""

from pathlib import Path

import usage

TABLES = Path(__file__).parents[2] / "assets/encrypted/scriptableconfig"

# The values of the first and the last ordinary grade. Armour grows by a factor, weapons grow fast at first,
# and all others grow evenly.
FACTORS = {"Armor": (160, 500)}
WEAPONS = {"CDmg": (1.8, 5.2), "MDmg": (20, 75)}
STEPS = {
    "Agility": (22, 50), "Speed": (105, 165),
    "CFreq": (4.7, 7.9), "CHotThreshold": (3, 5), "CFireRng": (750, 1150), "CPrecision": (20, 32), "CSpd": (1000, 1400),
    "MReloadSpd": (0.06, 0.14), "MLockSpd": (0.4, 1.2), "MLockRng": (1400, 2600), "MPrecision": (16, 24),
    "MSpd": (300, 480), "MAcc": (100, 200), "MTraceAbility": (6, 13), "MTraceAngMax": (40, 80),
}  # fmt: skip

FLEETS = {  # the planes of the pilots from this grade on
    1: "C01, C02, C03",
    4: "C02, C03, C04, C05, C06",
    9: "C04, C05, C06, B01, B02",
    14: "B01, B02, B03, B04, B05",
    20: "B04, B05, B06, B07, B08, A01",
    26: "A01, A02, A03, A04, A05",
    32: "A04, A05, A06, A07, S01, S02",
    37: "S01, S02, S03, S04, S05, S06",
}
MAP_BOSSES = ("BOSS01", "BOSS02", "BOSS03", "BOSS04", "BOSS05", "BOSS06", "BOSS07", "BOSS09", "BOSS10")
SATO, VICTOR, GHOST = "BOSS08", "BOSS11", "BOSS12"
SATO_LEVELS = (5, 7, 9, 12, 14, 17, 20, 23, 26, 30)
VICTOR_LEVELS = (8, 10, 12, 14, 17, 19, 22, 25, 28, 31, 34, 37)
GHOST_LEVELS = (6, 16, 26, 36)  # the boss comes with every fifth wave, with these levels
RIVALS = 500  # rivals in duels have grades above this one, by their levels


def suitable(level):
    """The grade that suits players of a level: they get better less fast than pilots do."""
    return min(level, 2 + 0.64 * level)


def is_boss(grade):
    return 100 < grade < RIVALS


def bounty(grade, equal):
    """The gold for shooting him down. An officer pays for his whole stage, which is won only once."""
    for first, levels in ((201, SATO_LEVELS), (301, VICTOR_LEVELS)):
        if first <= grade < first + len(levels):
            level = levels[grade - first]
            return 10 * round(25 + 0.32 * level * level)
    return round((8 + 2.5 * equal) * (5 if is_boss(grade) else 1))


def number(value):
    """Three digits say enough."""
    return f"{float(f'{value:.3g}'):g}"


def eagerness(grade):
    """From 0 to 1: they learn to attack earlier than to survive, or average ones could not hurt each other."""
    return ((min(grade, 40) - 1) / 39) ** 0.35


def attributes(grade, armor=1.0, damage=1.0):
    part = (grade - 1) / 39
    found = {name: low * (high / low) ** part for name, (low, high) in FACTORS.items()}
    found |= {name: low + (high - low) * part for name, (low, high) in STEPS.items()}
    found |= {name: low + (high - low) * eagerness(grade) for name, (low, high) in WEAPONS.items()}
    found["Armor"] *= armor
    found["CDmg"] *= damage
    found["MDmg"] *= damage
    return found


def pilots():
    """Grade, planes, the ordinary grade that he is as good as, armour and damage beyond that."""
    for grade in range(1, 41):
        yield grade, FLEETS[max(first for first in FLEETS if first <= grade)], grade, 1, 1
    for level in range(1, 61):
        yield 100 + level, MAP_BOSSES[(level - 1) % 30 * len(MAP_BOSSES) // 30], suitable(level) + 1, 3, 0.8
    for officer, first, levels in ((SATO, 201, SATO_LEVELS), (VICTOR, 301, VICTOR_LEVELS)):
        # The first stage is only slightly harder than a boss of the map.
        for stage, level in enumerate(levels):
            harder = stage / (len(levels) - 1)
            yield first + stage, officer, suitable(level) + 1 + 4 * harder, 3 + harder, 0.8 + 0.5 * harder
    for come_back, level in enumerate(GHOST_LEVELS):
        yield 401 + come_back, GHOST, level + 3, 3, 1.4
    for level in range(1, 61):  # a rival's plane is the one that his mission names
        yield RIVALS + level, "C01", min(1.3 * level, 8 + 0.8 * level), 1.3, 1.2


def plane_row(grade, planes, equal, armor, damage):
    values = [f"{name} = {number(value)}" for name, value in attributes(equal, armor, damage).items()]
    weapon = 1 + int(min(equal, 40)) // 9
    scaled = ", UseExtraAttrScale = true" if grade <= 40 else ""
    head = f"{{AiID = {grade}, PlaneCodeList = [{planes}], MissileID = {weapon}, CannonID = {weapon}{scaled}, AttrVal = {{"
    lines = [", ".join(values[start : start + 6]) for start in range(0, len(values), 6)]
    return "        " + head + "\n            " + ",\n            ".join(lines) + "}}"


def action_row(grade, planes, equal, armor, damage):
    part, boss = (min(equal, 40) - 1) / 39, grade > 100
    values = {
        "aiID": grade,
        "actionLev": min(1 + int(equal) // 5 + boss, 8),
        "searchDuration": 5 + part,  # longer attacks would let two equal pilots fly in circles
        "fireProb": 0.25 + 0.55 * eagerness(equal),
        "reactDelay": 2 - 1.5 * part,
        "enterSpecialProb": 0.1 + 0.5 * part,
        "doubleMissileProb": 0.3 * part if equal > 15 or boss else 0,
    }
    pauses = (9, 11, 13) if grade < RIVALS else (7, 8, 9)  # rivals attack again sooner
    pauses = ", ".join(number(pause * (1 - 0.6 * eagerness(equal))) for pause in pauses)
    text = ", ".join(f"{name} = {number(value)}" for name, value in values.items())
    agile = ", dynamicAgility = true" if boss else ""
    return f"        {{{text}, searchInterval = [{pauses}]{agile}}}"


def write(name, head, rows, tail=""):
    text = f"{head}{name}\n" + rows + tail
    (TABLES / f"{name}.asset").write_text(text)


def main():
    everyone = list(pilots())
    gold = [f"{grade} = {bounty(grade, equal)}" for grade, _, equal, *_ in everyone]
    lines = ",\n        ".join(", ".join(gold[start : start + 10]) for start in range(0, len(gold), 10))
    natures = """\
    # Ordinary pilots have more of what their plane is made for.
    ExtraAttrData = {
        Agility = {Agility = 1.15, Armor = 0.9},
        Attack  = {CDmg = 1.12, MDmg = 1.12, Armor = 0.95},
        Defense = {Armor = 1.2, Agility = 0.92}
    }
"""
    write(
        "AIPlaneAttrData",
        "# The planes of the computer's pilots by grade; tools/balance/pilots.py writes this file.\n"
        "# The names of attributes are those of PlaneAttrData.\n",
        natures + f"    # The gold for shooting down a plane, by the grade of its pilot.\n    PlaneGoldData = {{\n        {lines}\n    }}\n",
        "    AttrData = [\n" + ",\n".join(plane_row(*pilot) for pilot in everyone) + "\n    ]\n",
    )
    write(
        "AIActionData",
        "# What the computer's pilots can do by grade; tools/balance/pilots.py writes this file.\n",
        "    Paras = [\n" + ",\n".join(action_row(*pilot) for pilot in everyone) + "\n    ]\n",
    )


if __name__ == "__main__":
    main()
