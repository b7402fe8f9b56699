#!/usr/bin/env python3
"""Writes how the computer's pilots fly between their attacks: tactics.py (aiMoveStateParam, aiMoveStateWeight, aiEtcParam).

Each manoeuvre to the left is written here once; its mirror image follows. A way is (nose, side) in degrees: 0 up or
down and 90 to the right, for instance. Ways "by target" lie beside the target's own heading, the others beside the
line from the target to the plane: there 180 leads straight to the target, and 0 away from it.
"""

import json
from pathlib import Path

import usage

TABLES = Path(__file__).parents[2] / "assets/encrypted/configfile"
LEVELS = 8
NEAR, MID, FAR = 1, 2, 3
NEARER, NEITHER, FARTHER = -1, 0, 1
# Areas around the target, numbered clockwise from ahead on the right.
BESIDE_AND_BEHIND = [3, 4, 5, 6]
HIGH, LOW = 1050, 1900  # a plane above the first height may dive, one below the second may climb

BANDS = {NEAR: (0, 700), MID: (600, 1900), FAR: (1700, "max")}
SUSTAINS = {NEAR: "5", MID: "2,3,4", FAR: "4,5,7"}


def move(band, ahead, behind=None, *, by_target=False, trend=NEITHER, likes=(10, 10), area=None, **more):
    """`likes` are the weights for the first and the last level."""
    low, high = BANDS[band]
    nose = ahead[0]
    row = {
        "minHeight": HIGH if nose > 0 else "min",
        "maxHeight": LOW if nose < 0 else "max",
        "minDis": low,
        "maxDis": high,
        "speedScale": 1.25,
        "agilityScale": 0.8,
        "sustain": SUSTAINS[band],
        "disFlag": band,
        "trend": trend,
        "rotFlag": 0 if by_target else 1,
        "rotAtFwd": ahead,
    }
    if area:
        row["area"] = area
    if behind:
        row |= {"relFlag": 1, "rotAtBak": behind}
    return row | more, likes


LEFT = {
    # Far away from the target, pilots come nearer in various ways.
    "far_topLeft": move(FAR, (-24, 145), trend=NEARER, likes=(3, 9)),
    "far_downLeft": move(FAR, (18, 145), trend=NEARER, likes=(3, 9)),
    "far_leftHoriz": move(FAR, (0, 125), likes=(10, 3)),
    "far_leftHorizIn": move(FAR, (0, 160), trend=NEARER, likes=(10, 10)),
    "far_leftHorizOut": move(FAR, (0, 90), trend=FARTHER, likes=(6, 1)),
    # At a middle distance, pilots behind the target follow it, and those ahead of it break away. Better ones
    # fly more steeply.
    "mid_leftHoriz": move(MID, (0, -70), (0, -25), by_target=True, likes=(12, 3)),
    "mid_leftHorizIn": move(MID, (0, 140), (0, 165), trend=NEARER, likes=(3, 14)),
    "mid_leftHorizOut": move(MID, (0, -110), (0, -60), by_target=True, trend=FARTHER, likes=(10, 2)),
    "mid_leftTop": move(MID, (-38, -60), (-26, -20), by_target=True, likes=(3, 8)),
    "mid_leftTopIn": move(MID, (-32, 140), (-20, 160), trend=NEARER, likes=(2, 9)),
    "mid_leftTopOut": move(MID, (-35, -100), (-30, -50), by_target=True, trend=FARTHER, likes=(3, 3)),
    "mid_leftDown": move(MID, (30, -60), (22, -20), by_target=True, likes=(4, 4)),
    "mid_leftDownIn": move(MID, (26, 140), (16, 160), trend=NEARER, likes=(1, 14)),
    "mid_leftDownOut": move(MID, (30, -100), (26, -50), by_target=True, trend=FARTHER, likes=(3, 3)),
    # Close to the target, pilots fly round it, past it, or away.
    "near_leftCircle": move(NEAR, (0, -60), trend=FARTHER, likes=(8, 4)),
    "near_leftSpiral": move(NEAR, (-35, -45), trend=FARTHER, likes=(3, 18), maxHeight="max"),
    "near_leftFlee": move(NEAR, (24, -40), trend=FARTHER, likes=(14, 2)),
    "etc_leftCross": move(MID, (0, 45), by_target=True, likes=(1, 14), area=BESIDE_AND_BEHIND, minDis=250, maxDis=1500),
}
STRAIGHT = {
    "far_top": move(FAR, (-20, 180), trend=NEARER, likes=(3, 9)),
    "far_down": move(FAR, (16, 180), trend=NEARER, likes=(3, 9)),
    "mid_top": move(MID, (-50, 0), by_target=True, likes=(2, 4)),
    "mid_topIn": move(MID, (-35, 180), trend=NEARER, likes=(1, 12)),
    "mid_topOut": move(MID, (-40, 0), trend=FARTHER, likes=(2, 1)),
    "mid_down": move(MID, (35, 0), by_target=True, likes=(4, 2)),
    "mid_downIn": move(MID, (26, 180), trend=NEARER, likes=(1, 10)),
    "mid_downOut": move(MID, (30, 0), trend=FARTHER, likes=(3, 1)),
}


def mirrored(name):
    return name.replace("left", "right").replace("Left", "Right")


def mirror(row):
    flipped = {key: (row[key][0], -row[key][1]) for key in ("rotAtFwd", "rotAtBak") if key in row}
    return row | flipped | ({"area": [9 - area for area in row["area"]]} if "area" in row else {})


def manoeuvres():
    for name, (row, likes) in LEFT.items():
        left, right = {}, {}
        if row["rotFlag"] == 0:  # a pilot on one side of the target's way prefers to stay on that side
            left = {"keepTrend": 1, "symState": mirrored(name), "dirFlag": 1}
            right = {"keepTrend": 1, "symState": name, "dirFlag": 2}
        yield name, row | left, likes
        yield mirrored(name), mirror(row) | right, likes
    for name, (row, likes) in STRAIGHT.items():
        yield name, row, likes


def cell(value):
    """Lists are texts in these tables."""
    if isinstance(value, tuple):
        return "{:g},{:g},0".format(*value)
    return ",".join(map(str, value)) if isinstance(value, list) else value


def by_level(first, last):
    return [round(first + (last - first) * level / (LEVELS - 1), 2) for level in range(LEVELS)]


def write(name, rows):
    lines = [f"    {json.dumps(key)}: {json.dumps(value)}" for key, value in rows.items()]
    (TABLES / f"{name}.json").write_text("{\n" + ",\n".join(lines) + "\n}\n")


def main():
    rows = list(manoeuvres())
    write("aiMoveStateParam", {name: {key: cell(value) for key, value in row.items()} for name, row, _ in rows})
    write("aiMoveStateWeight", {name: "_".join(f"{like:g}" for like in by_level(*likes)) for name, _, likes in rows})
    levels = {"keepDirProb": by_level(0.85, 0.4), "sustainScale": by_level(1.3, 0.8)}
    write("aiEtcParam", {name: dict(enumerate(values, 1)) for name, values in levels.items()})


if __name__ == "__main__":
    main()
