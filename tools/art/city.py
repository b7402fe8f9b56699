"""Blocks of a city: houses and towers on a grid of streets, with a bridge over its bay."""

import numpy as np

from mesh import Mesh, box, loft, mix, rgb
from terrain import step

WIDE, DEEP = 132, 108  # distances between two streets
WALLS = [rgb(color) for color in ("#8E9AA8", "#B3A690", "#6F8296", "#A88D7C", "#C2C6CA", "#5C6C84")]


def streets(ground, width=16, every=1):
    """How near the middle of a street each place is, 0 to 1; or only of every so many streets."""
    off = lambda at, size: np.abs((at / size + 0.5) % 1 - 0.5) * size
    return np.maximum(
        step(width, width * 0.3, off(ground.x, WIDE * every)),
        step(width, width * 0.3, off(ground.z, DEEP * every)),
    )


def tower(x, z, width, depth, low, high, color):
    """A house with a roof; high ones get narrower in steps and carry a mast."""
    levels = [(0, 1)] if high < 70 else [(0, 1), (0.55, 0.78), (0.85, 0.5)]
    for (begin, part), end in zip(levels, [level for level, _ in levels[1:]] + [1]):
        y0, y1 = low + high * begin - (8 if begin == 0 else 0), low + high * end
        yield box((-x, (y0 + y1) / 2, z), (width * part, y1 - y0, depth * part), color)
    if high > 170:
        yield box((-x, low + high * 1.1, z), (2.5, high * 0.2, 2.5), rgb("#D9DEE2"))


def blocks(height_at, density, taken):
    """Meshes of neighbouring blocks. `density` says how high the houses are at a place: 0 for none."""
    chance, meshes = np.random.default_rng(12), {}
    for x in np.arange(-6600 // WIDE, 6600 // WIDE) * WIDE + WIDE / 2:
        for z in np.arange(-6600 // DEEP, 6600 // DEEP) * DEEP + DEEP / 2:
            tall = density(x, z)
            if tall <= 0 or any(np.hypot(x - px, z - pz) < 150 for px, _, pz in taken):
                continue
            mesh = meshes.setdefault((x // 1700, z // 1700), Mesh())
            for side in (-1, 1) if tall < 70 else (0,):
                high = tall * chance.uniform(0.5, 1.25)
                width = (WIDE / 2 - 18 if side else 76) * chance.uniform(0.7, 1)
                depth = (DEEP - 34) * chance.uniform(0.6, 1)
                color = mix(WALLS[chance.integers(len(WALLS))], rgb("#FFFFFF"), chance.uniform(0, 0.25))
                for solid in tower(x + side * WIDE / 4, z, width, depth, height_at(x, z), high, color):
                    mesh.add(*solid)
    return list(meshes.values())


def bridge(x0, x1, z, deck=75):
    """Hangs from two towers; planes fit below it."""
    mesh, middle, long = Mesh(), (x0 + x1) / 2, x1 - x0
    steel, road = rgb("#D8553A"), rgb("#5C6670")
    mesh.add(*box((-middle, deck, z), (long, 5, 30), road))
    for x in (middle - long * 0.27, middle + long * 0.27):
        for side in (-17, 17):
            mesh.add(*box((-x, 95, z + side), (11, 210, 7), steel))
        for y in (deck - 8, 130, 190):
            mesh.add(*box((-x, y, z), (9, 9, 40), steel))
    along = np.linspace(-0.5, 0.5, 41)
    rise = np.where(
        np.abs(along) < 0.27, (along / 0.27) ** 2, 1 - np.clip((np.abs(along) - 0.27) / 0.23, 0, 1) ** 0.8
    )
    rope = np.stack([-(middle + along * long), deck + 8 + rise * 110, np.full(41, float(z))], 1)
    for side in (-17, 17):
        rings = rope[:, None] + [
            (0, 1.6, side + 1.6),
            (0, -1.6, side + 1.6),
            (0, -1.6, side - 1.6),
            (0, 1.6, side - 1.6),
        ]
        mesh.add(*loft(rings, steel))
        for place in rope[1:-1]:
            mesh.add(*box((place[0], (place[1] + deck) / 2, z + side), (1.2, place[1] - deck, 1.2), steel))
    for x in np.linspace(x0 + 40, x1 - 40, 9)[[0, 1, 7, 8]]:
        mesh.add(*box((-x, deck / 2 - 6, z), (12, deck + 12, 22), rgb("#9AA2A8")))
    return mesh


def windows():
    """16 x 16 windows, some lit, and whole floors where people work late. Red: how brightly, green: how cold the
    light is."""
    chance = np.random.default_rng(21)
    share = np.full((16, 1), 0.24)
    share[[3, 4, 11]] = 0.85
    lit = np.where(chance.uniform(size=(16, 16)) < share, chance.uniform(0.45, 1, (16, 16)), 0.02)
    cold = (chance.uniform(size=(16, 16)) < 0.2) * 1.0
    frame = np.zeros((8, 8))
    frame[2:7, 1:7] = 1
    return np.stack([np.kron(lit, frame), np.kron(cold, np.ones((8, 8))), np.zeros((128, 128))], 2)
