"""Ships and platforms that lie in the seas of battles. z points to the bow; the water is at 0."""

import numpy as np

import units
from mesh import Mesh, box, loft, moved, rgb, turned

HULL, DECK, WHITE = rgb("#7F8D9C"), rgb("#525E6B"), rgb("#EEF3F7")
RED, GOLD, DARK, GLASS = rgb("#B8402F"), rgb("#FFC533"), rgb("#2A3442"), rgb("#16395E")
CARGO = [rgb(color) for color in ("#C4472F", "#2F6FA8", "#D99A2B", "#4F8A55", "#D9DEE2", "#7A4A78")]


def hull(length, beam, high, side, deck):
    """A hull that is widest behind the middle, with a bow that leans forward and rises."""
    rows = (
        (-0.5, 0.75, 0),
        (-0.47, 0.88, 0),
        (-0.1, 1, 0),
        (0.2, 0.95, 0.02),
        (0.38, 0.6, 0.1),
        (0.5, 0.04, 0.22),
    )
    rings = []
    for along, wide, rise in rows:
        half, top, z = beam / 2 * wide, high * (1 + rise), along * length
        rake = max(0, along - 0.2) * length * 0.22
        rings.append(
            [(half, top, z + rake), (half * 0.93, 2, z), (half * 0.6, -5, z - rake)]
            + [(-half * 0.6, -5, z - rake), (-half * 0.93, 2, z), (-half, top, z + rake)]
        )
    faces = [side, rgb("#8C3A32"), DARK, rgb("#8C3A32"), side, deck]
    return loft(np.array(rings, float), np.array([faces] * 5))


def destroyer():
    parts = [hull(150, 18, 7, HULL, DECK)]
    for at, size, color in (
        ((0, 11, 8), (13, 8, 34), HULL),
        ((0, 17.5, 12), (11, 5, 16), WHITE),
        ((0, 18, 12), (11.4, 1.4, 16.4), GLASS),
        ((0, 13, -24), (12, 9, 22), HULL),
        ((0, 19, -20), (5, 6, 8), DARK),
        ((0, 26, 8), (1.2, 14, 1.2), WHITE),
        ((0, 27, 8), (9, 0.6, 0.6), WHITE),
        ((0, 22, 8), (5, 3, 1), DARK),
        ((0, 9, 42), (5, 3, 7), HULL),
        ((0, 9.6, 49), (0.7, 0.7, 9), DARK),
        ((0, 7.4, -58), (12, 0.4, 18), rgb("#6E7C8A")),
    ):
        parts.append(box(at, size, color))
    return parts, []


def freighter():
    parts, chance = [hull(230, 32, 13, rgb("#274B6E"), rgb("#6B5A4E"))], np.random.default_rng(7)
    parts += [box((0, 26, -88), (26, 26, 12), WHITE), box((0, 36, -87), (33, 4, 8), WHITE)]
    parts += [box((0, 36.4, -82.8), (32, 1.8, 0.6), GLASS), box((0, 28, -101), (7, 16, 7), RED)]
    for z in range(-66, 78, 14):
        for x in (-12, -4, 4, 12):
            for level in range(chance.integers(1, 5)):
                parts.append(
                    box((x, 15.5 + level * 5, z), (7.4, 4.8, 12.6), CARGO[chance.integers(len(CARGO))])
                )
    return parts, []


def carrier():
    body = units.carrier().find("Body").mesh
    solids = [body.triangles(material) for material in body.parts]
    return solids, [(5, 17.05, -40), (6, 17.05, 30)]


def rig():
    """An oil platform; units stand on its upper deck."""
    parts = []
    for x in (-30, 30):
        for z in (-30, 30):
            parts.append(loft(turned([(-8, 5), (34, 4)], 8, (x, 0, z), "y"), rgb("#D9A02E")))
        parts.append(box((x, 14, 0), (2.4, 2.4, 60), rgb("#C98F22")))
        parts.append(box((0, 20, x), (60, 2.4, 2.4), rgb("#C98F22")))
    parts += [box((0, 36, 0), (84, 5, 84), rgb("#A64A32")), box((0, 46, 0), (84, 2, 84), rgb("#7C868F"))]
    for x, z in ((-38, -38), (38, -38), (-38, 38), (38, 38), (0, -38), (0, 38)):
        parts.append(box((x, 41, z), (5, 8, 5), rgb("#D9DEE2")))
    parts += [box((-24, 53, -24), (24, 12, 24), WHITE), box((-24, 54, -11.8), (22, 2, 0.5), GLASS)]
    parts += [box((-24, 62, -24), (18, 6, 18), rgb("#D9DEE2")), box((28, 50, -28), (14, 6, 18), RED)]
    legs = [
        [(x * half - 22, y, z * half + 24) for x, z in ((1, 1), (-1, 1), (-1, -1), (1, -1))]
        for y, half in ((47, 9), (110, 2))
    ]
    parts += [loft(np.array(legs, float), RED), box((-22, 112, 24), (6, 4, 6), GOLD)]
    parts += [box((34, 62, 34), (2, 30, 2), GOLD), box((34, 76, 54), (1.6, 1.6, 46), GOLD)]
    return parts, [(20, 47, 12)]


# Small things on the sea, with the place of their lamp.


def sailing_boat():
    parts = [hull(22, 7, 2.5, WHITE, rgb("#C99A62")), box((0, 15, 1), (0.5, 26, 0.5), DARK)]
    for sail in (((0, 4, 0.4), (0, 4, -10), (0, 27, 0.6)), ((0, 3.5, 11), (0, 4, 2), (0, 24, 1.4))):
        parts.append((np.array([sail, sail[::-1]], float), np.full((2, 3, 3), WHITE)))
    return parts, (0, 28.5, 1)


def fishing_boat():
    parts = [hull(34, 10, 4, rgb("#2F6FA8"), rgb("#B98A58")), box((0, 8, -7), (6, 7, 8), WHITE)]
    parts += [box((0, 9.5, -2.9), (5, 2, 0.3), GLASS), box((0, 14, 3), (0.7, 20, 0.7), GOLD)]
    parts.append(box((0, 20, 7), (0.5, 0.5, 14), GOLD))
    return parts, (0, 24.5, 3)


def buoy():
    return [loft(turned([(-2, 3.2), (3, 2.6), (4, 1), (11, 0.6)], 6, (0, 0, 0), "y"), RED)], (0, 11.5, 0)


def scattered(count, is_open):
    """Boats and buoys all over the open sea, one mesh for each part of it: they show how fast one passes."""
    chance, meshes = np.random.default_rng(17), {}
    while count:
        x, z = chance.uniform(-6600, 6600, 2)
        if not is_open(x, z):
            continue
        make, turn = (sailing_boat, fishing_boat, buoy)[count % 3], chance.uniform(0, 2 * np.pi)
        mesh = meshes.setdefault(((x + 6600) // 4400, (z + 6600) // 4400), Mesh())
        solids, lamp = make()
        for solid in solids:
            mesh.add(*moved(solid, turn, (-x, 0, z)), "Paint", closed=len(solid[0]) > 2)
        mesh.add(*moved(box(lamp, (1.2, 1.2, 1.2), GOLD), turn, (-x, 0, z)), "Glow")
        count -= 1
    return list(meshes.values())


def placed(make, x, z, heading):
    """A mesh at its place in the world, and the places on its deck, there with x to the right."""
    solids, deck = make()
    turn, mesh = np.radians(-heading), Mesh()
    for solid in solids:
        mesh.add(*moved(solid, turn, (-x, 0, z)), "Paint", closed=make is not carrier)
    spots = [
        moved((np.array([[spot]], float), None), turn, (-x, 0, z))[0][0, 0] * (-1, 1, 1) for spot in deck
    ]
    return mesh, [tuple(spot) for spot in spots]
