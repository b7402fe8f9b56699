"""Writes the tables of what appears where on the terrains: places.py

They are assets/encrypted/scriptableconfig/{BirthPointData,EtcUnitCoordData,TerrainCloudData}.asset. Run it when the
lands have changed: units then stand on the ground again. TerrainTest finds what doesn't fit."""

from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

import numpy as np

import arena
import lands

FOLDER = Path(__file__).resolve().parents[2] / "assets" / "encrypted" / "scriptableconfig"
# Where players begin a battle with the computer: low, so that land and sea rush past, but with 300 units below them, so
# that who pulls the wrong way sees the warning and can still pull up. They come from anywhere within the last number of
# metres, and look to the middle.
STARTS = {
    "HL": (-1800, 330, -4800, 700),
    "HG": (-400, 330, -3400, 700),
    "HM": (-5000, 420, 600, 500),
    "XS": (2000, 330, -1200, 500),
    "HY": (-900, 330, -3600, 700),
    "DXG": (-2600, 420, -2200, 450),
}
CLOUD_COLORS = {
    "HL": "#FFFFFF",
    "HG": "#7F95C4",
    "HM": "#FFF3E0",
    "XS": "#FFEBDD",
    "HY": "#FFC9A0",
    "DXG": "#FFE6D2",
}


def written(place):
    return "(" + ", ".join(f"{part:.6g}" for part in np.round(place, 2) + 0.0) + ")"


def facing(x, z):
    """The angles of a thing that stands there and looks to the middle."""
    return written((0, round(np.degrees(np.arctan2(-x, -z))) % 360, 0))


def units(land):
    """The places of a land's units. Those with the same number are neighbours, and the numbers go around the
    arena."""
    name, chance = land.__name__, np.random.default_rng(6)
    ground, height, found = lands.shaped(land())
    found.sort(key=lambda place: np.arctan2(place[0], place[2]))
    lines = []
    for number in range(arena.COUNT // 3):
        group = sorted(found[number * 3 : number * 3 + 3], key=lambda place: place[1])
        for kind, (x, y, z) in zip(("AAGun", "AAMissile", "RadarUnit"), group):
            lines.append((f"{name}_{kind}_{number}", written((x, y, z)), facing(x, z)))
        x, _, z = np.mean(group, 0) + chance.uniform(-300, 300, 3)
        below = max(height[ground.window(x, z, 160)].max(), 0)
        lines.append(
            (f"{name}_BalloonBomb_{number}", written((x, below + chance.uniform(200, 500), z)), "(0, 0, 0)")
        )
    return "\n".join(
        f"        {key} = {{position = {place}, angle = {angle}}}," for key, place, angle in lines
    )


def write(name, about, text):
    (FOLDER / f"{name}.asset").write_text(f"# {about} tools/art/places.py writes this.\n{name}\n{text}\n")


def write_births():
    points = ",\n".join(f"        {written(point)}" for point in arena.POINTS)
    players = ",\n".join(
        f"        com_{name} = {{point = {written((x, y, z))}, minR = 0, maxR = {reach}, angle = {facing(x, z)}}},\n"
        f"        pvp_{name} = {{point = (0, 1900, 0), minR = 2000, maxR = 3500, angle = (0, 0, 0)}}"
        for name, (x, y, z, reach) in STARTS.items()
    )
    write(
        "BirthPointData",
        "Where planes appear: in air that is free on all terrains.",
        f"""    Points = [
{points}
    ]
    Player = {{
{players}
    }}
    # A plane flies 100 to 250 metres in a second, so one that comes from 1500 metres away arrives after about
    # ten seconds.
    AI = {{
        pvp = {{minDis = 2000, minR = 50, maxR = 300, useSec = false, randomY = false}},
        duel = {{minDis = 1800, minR = 50, maxR = 200, useSec = false, randomY = false}},
        sweep = {{minDis = 1600, minR = 80, maxR = 300, useSec = true, randomY = true}},
        airRaid = {{minDis = 2200, minR = 80, maxR = 300, useSec = true, randomY = false}},
        com = {{minDis = 1500, minR = 80, maxR = 300, useSec = true, randomY = false}}
    }}""",
    )


def write_clouds():
    chance, rows = np.random.default_rng(9), []
    for name, color in CLOUD_COLORS.items():
        places = [
            (chance.uniform(-7000, 7000), chance.uniform(700, 2600), chance.uniform(-7000, 7000))
            for _ in range(32)
        ]
        sizes = [(size, size, 1) for size in chance.uniform(700, 1800, 32).round()]
        listed = lambda items: "[" + ", ".join(written(np.round(item)) for item in items) + "]"
        rows.append(
            f"        {name} = {{\n            Positions = {listed(places)},\n            Scales = {listed(sizes)},\n            Color = {color}\n        }}"
        )
    write(
        "TerrainCloudData",
        "The clouds over each terrain.",
        "    Data = {\n" + ",\n".join(rows) + "\n    }",
    )


if __name__ == "__main__":
    write_births()
    write_clouds()
    with ProcessPoolExecutor() as pool:
        rows = "\n".join(pool.map(units, lands.LANDS)).rstrip(",")
    write(
        "EtcUnitCoordData",
        "Where units stand on each terrain, and where balloons float.",
        f"    CoordData = {{\n{rows}\n    }}",
    )
