"""What all terrains share: where planes appear. Their air is free everywhere."""

import numpy as np

from mesh import mix, rgb
from terrain import step

FREE = 450  # free space around and below a point, in metres
COUNT = 39  # units on the ground: 13 of each kind
POINTS = [
    (0, 1400, 0),
    (-2600, 900, 300),
    (2500, 1100, -300),
    (300, 700, 2600),
    (-400, 1000, -2500),
    (2700, 1500, 2600),
    (-2500, 1300, 2500),
    (-2700, 700, -2600),
    (2600, 900, -2500),
    (-5000, 1200, -4900),
    (200, 800, -5100),
    (2600, 1300, -5000),
    (5100, 1000, -4900),
    (5200, 1700, -2300),
    (5000, 800, 200),
    (5100, 1300, 2700),
    (5000, 2100, 5000),
    (2500, 1000, 5200),
    (-300, 1600, 5000),
    (-2600, 900, 5100),
    (-5000, 1300, 4900),
    (-5200, 1000, 2400),
    (-5000, 1900, -200),
    (-5100, 700, -2500),
]


def clear(ground, height):
    """Flattens hills that reach into free air. They keep their forms, but become lower."""
    for x, y, z in POINTS:
        rows, columns = ground.window(x, z, 1500)
        part = height[rows, columns]
        far = np.hypot(ground.x[:, columns] - x, ground.z[rows] - z)
        highest = part[far < FREE + 100].max()
        if highest > y - FREE:
            part *= 1 - (1 - (y - FREE) / highest) * step(1500, FREE + 50, far)


def spots(ground, height, lowest, decks):
    """Where units can stand, all around the arena: on decks, and on level squares, which it makes."""
    y = ground.at_corners(height)
    around = [np.roll(y, (r, c), (0, 1)) for r in (-1, 0, 1) for c in (-1, 0, 1)]
    slope = np.max(around, 0) - np.min(around, 0)
    inside = np.abs(ground.corners) < 5400
    fit = inside & inside[:, None] & (np.min(around, 0) > lowest)
    rows, columns = np.nonzero(fit)
    order = np.argsort(slope[fit] + np.random.default_rng(4).uniform(0, 12, len(rows)))
    found = list(decks)
    for distance in (1000, 800, 600, 450, 300, 200):
        for r, c in zip(rows[order], columns[order]):
            place = ground.corners[c], ground.corners[r]
            if len(found) < COUNT and all(
                np.hypot(x - place[0], z - place[1]) > distance for x, _, z in found
            ):
                found.append((place[0], float(np.median([part[r, c] for part in around])), place[1]))
    for x, level, z in found[len(decks) :]:
        reach = 1.5 * (ground.corners[len(y) // 2 + 1] - ground.corners[len(y) // 2])
        height[ground.window(x, z, reach)] = level
    return found


def pads(ground, found, reach):
    """How much each place belongs to a unit's square: 1 where units stand, 0 farther away."""
    marked = np.zeros((len(ground.pixels),) * 2, np.float32)
    for x, _, z in found:
        rows, columns = ground.window(x, z, reach + 20)
        far = np.hypot(ground.x[:, columns] - x, ground.z[rows] - z)
        marked[rows, columns] = step(reach + 12, reach, far)
    return marked


def paved(ground, color, found):
    """The colours with concrete below the units."""
    return mix(color, rgb("#A3A6A8").astype(np.float32), pads(ground, found, 18)[..., None])
