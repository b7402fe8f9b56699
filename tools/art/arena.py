"""What all terrains share: where planes appear. Their air is free everywhere."""

import numpy as np

from terrain import step

FREE = 450  # metres around and below a point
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
    """Flattens the land where it reaches into free air, with all its forms."""
    for x, y, z in POINTS:
        rows, columns = ground.window(x, z, 1500)
        part = height[rows, columns]
        far = np.hypot(ground.x[:, columns] - x, ground.z[rows] - z)
        highest = part[far < FREE + 100].max()
        if highest > y - FREE:
            part *= 1 - (1 - (y - FREE) / highest) * step(1500, FREE + 50, far)
