#!/usr/bin/env python3
"""Writes the stages against the enemy's officers: officers.py (colSatoMission.json, ltGenVictorMission.json).

Who has joined fights them in their order, with a plane of the category that a stage asks for. Some are for two, with
another player or a virtual one. The first ones are for everybody, the last one is a prize for those who come prepared. `pilots officers` tells how players fare;
`pilots.py` says how good the officers are themselves.
"""

import json
from pathlib import Path

import usage
from pilots import SATO_LEVELS, VICTOR_LEVELS, suitable

TABLES = Path(__file__).parents[2] / "assets/encrypted/configfile"
# The level from which on most players have a plane of the category.
OPENED = {"S": 33, "A": 21, "B": 11, "C": 1}
FOR_TWO = (6, 9)
MORE_FOR_TWO = 2
LANDS = ("4", "0&4", "0", "0&1", "1&4", "1&2", "2", "2&5", "3&5", "3&4", "5", "3")


def category(level):
    return next(name for name, first in OPENED.items() if level >= first)


def squadron(level, stage, stages):
    """He comes with the last wave. Later stages have one wave more, and those for two more planes in each."""
    weak = max(1, round((0.35 + 0.15 * stage / stages) * suitable(level)))
    planes = [(weak, 1), (weak, 2)] + ([(weak + 1, 2)] if 2 * stage > stages else []) + [(weak, 1)]
    more = MORE_FOR_TWO if stage in FOR_TWO else 1
    return [f"{grade}x{more * count}" if more * count > 1 else f"{grade}" for grade, count in planes]


def stage_row(stage, levels, first_boss):
    level = levels[stage - 1]
    return {"pc": category(level), "co": int(stage in FOR_TWO), "bsID": first_boss + stage - 1, "lv": level,
            "time": 210 + 90 * stage // len(levels), "wave": squadron(level, stage, len(levels))}  # fmt: skip


def rows(values):
    return ",\n".join(f"        {json.dumps(str(i + 1)) + ':':<6}{json.dumps(value)}" for i, value in enumerate(values))


def write(name, levels, first_boss):
    stages = [stage_row(stage, levels, first_boss) for stage in range(1, len(levels) + 1)]
    lands = LANDS[: len(levels)]
    text = f'{{\n    "levels": {{\n{rows(stages)}\n    }},\n    "terrain": {{\n{rows(lands)}\n    }}\n}}\n'
    (TABLES / f"{name}.json").write_text(text)


def main():
    write("colSatoMission", SATO_LEVELS, 201)
    write("ltGenVictorMission", VICTOR_LEVELS, 301)


if __name__ == "__main__":
    main()
