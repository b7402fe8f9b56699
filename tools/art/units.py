"""What else is in a battle: a ship, a gun, and the defences."""

import numpy as np

import gltf
from defences import DEFENCES
from mesh import Mesh, box, loft, mix, moved, rgb, turned

HULL, DECK, WHITE = rgb("#8795A5"), rgb("#4A5666"), rgb("#EEF3F7")
RED, GOLD, DARK, GLASS = rgb("#E8413A"), rgb("#FFC533"), rgb("#2A3442"), rgb("#16395E")


def slab(outline, low, high, color, side):
    """A plate from its outline seen from above, (x, z) pairs."""
    rings = np.array([[(x, y, z) for x, z in outline] for y in (low, high, high)])
    rings[2] = rings[2].mean(0) + (rings[2] - rings[2].mean(0)) * (0.985, 1, 0.995)
    triangles, colors = loft(rings, [side, color])
    colors = np.array(np.broadcast_to(colors, triangles.shape))
    colors[-len(outline) :] = color
    return triangles, colors


def carrier():
    mesh = Mesh()
    hull = []
    for z, beam, keel, rake in (
        (-118, 22, 0.7, 0),
        (-112, 29, 0.8, 0),
        (-60, 33, 0.85, 0),
        (40, 33, 0.85, 0),
        (85, 24, 0.6, 2),
        (112, 9, 0.3, 7),
        (122, 1.5, 0.2, 12),
    ):
        half = beam / 2
        hull.append(
            [
                (half * 1.15, 14, z + rake),
                (half, 3, z),
                (half, 2, z),
                (half * keel, -6, z - rake),
                (-half * keel, -6, z - rake),
                (-half, 2, z),
                (-half, 3, z),
                (-half * 1.15, 14, z + rake),
            ]
        )
    band = [HULL, DARK, rgb("#9E3B36"), rgb("#9E3B36"), rgb("#9E3B36"), DARK, HULL, HULL]
    mesh.add(*loft(np.array(hull, float), np.array([band] * 6)))
    outline = [
        (-21, -122),
        (18, -122),
        (22, -100),
        (34, -88),
        (34, 10),
        (20, 70),
        (17, 128),
        (-11, 128),
        (-19, 60),
        (-27, 40),
        (-27, -92),
        (-21, -104),
    ]
    mesh.add(*slab(outline, 14, 17, DECK, HULL))
    mark = lambda x, z, width, length, color, turn=0.0: mesh.add(
        *moved(box((0, 0, 0), (width, 0.5, length), color), turn, (x, 17.05, z))
    )
    angle = np.radians(8)
    for side in (-11, 11):
        mark(10 + side, -52, 0.9, 124, WHITE, angle)
    for step in range(-4, 5):
        mark(10 + step * 13 * np.sin(angle), -52 + step * 13 * np.cos(angle), 0.9, 7, GOLD, angle)
    for x in (-7, 6):
        mark(x, 84, 0.7, 76, rgb("#C8D2DC"))
    for z in (48, -70):
        mark(-19.5, z, 11, 15, mix(DECK, DARK, 0.6))
    for step in range(4):
        mark(2 + step * 0.9, -88 + step * 8, 20, 0.5, rgb("#C8D2DC"), angle)
    for at, size, color in (
        ((-22, 23, -8), (8, 12, 34), HULL),
        ((-22, 31, -5), (9.5, 4, 24), WHITE),
        ((-22, 35, -2), (8, 4, 13), HULL),
        ((-22, 33.2, -5), (9.8, 1.3, 24.4), GLASS),
        ((-22, 37.8, -2), (8.5, 1.2, 13.4), GLASS),
        ((-22, 39.5, -2), (7.5, 2, 12), WHITE),
        ((-22, 35, -19), (5, 9, 6), DARK),
        ((-22, 47, -2), (0.9, 15, 0.9), WHITE),
        ((-22, 47, -2), (8, 0.5, 0.5), WHITE),
        ((-22, 51, -2), (5, 0.5, 0.5), WHITE),
        ((-22, 43, 2), (7, 3.2, 0.7), DARK),
    ):
        mesh.add(*box(at, size, color))
    mesh.add(
        *loft(
            turned([(-2.6, 0.1), (-1.8, 1.9), (0, 2.7), (1.8, 1.9), (2.6, 0.1)], 12, (-22, 43, -12), "y"),
            WHITE,
        )
    )
    nodes = [
        gltf.Node("Launch1", (7, 17.3, 60)),
        gltf.Node("Launch2", (-6, 17.3, 60)),
        gltf.Node("Landing", (-1, 17.3, -110)),
        gltf.Node("Gun1", (27, 17.3, 5)),
        gltf.Node("Gun2", (-22, 17.3, -98)),
        gltf.Node("Gun3", (11, 17.3, 120)),
    ]
    return gltf.Node("Carrier", children=[gltf.Node("Body", mesh=mesh), *nodes])


def gun():
    """An anti-aircraft gun: its base, a turret that turns about y, and barrels that lift about x."""
    olive, light = rgb("#7C8B4F"), rgb("#A9B66E")
    base, turret, barrels = Mesh(), Mesh(), Mesh()
    base.add(
        *loft(
            turned([(0, 3.4), (0.5, 3.3), (0.5, 2.7), (0.9, 2.5), (1.3, 1.5), (1.5, 1.5)], 12, axis="y"),
            [rgb("#B9BEC4"), rgb("#D5D9DD"), rgb("#B9BEC4"), DARK, DARK],
        )
    )
    turret.add(*loft(turned([(0, 1.7), (0.25, 1.75), (0.3, 1.5)], 12, axis="y"), [olive, DARK]))
    for side in (1.05, -1.05):
        turret.add(
            *loft(
                np.array(
                    [
                        [
                            (side + dx, y, z)
                            for y, z in ((0.2, 1.3), (1.5, 1.0), (2.1, 0.2), (1.7, -0.9), (0.2, -1.3))
                        ]
                        for dx in (-0.17, 0.17)
                    ]
                ),
                light,
            )
        )
    turret.add(*box((0, 0.65, -1.0), (1.8, 0.9, 0.8), olive))
    turret.add(*box((0, 1.25, -1.05), (0.9, 0.5, 0.5), RED))
    barrels.add(*box((0, 0, -0.1), (1.7, 0.75, 1.5), olive))
    profile = [
        (0, 0.2),
        (1.0, 0.2),
        (1.05, 0.12),
        (3.4, 0.1),
        (3.4, 0.17),
        (3.9, 0.17),
        (3.9, 0.08),
        (3.5, 0.08),
    ]
    barrels.add(
        *loft(turned(profile, 8, (0.45, 0, 0.5)), [olive, DARK, DARK, DARK, rgb("#5B6572"), DARK, DARK]),
        mirror=True,
    )
    muzzles = [gltf.Node(f"Muzzle{k}", (x, 0, 4.5)) for k, x in ((1, 0.45), (2, -0.45))]
    lift = gltf.Node("Barrels", (0, 1.4, 0), barrels, muzzles)
    return gltf.Node(
        "Gun", children=[gltf.Node("Base", mesh=base), gltf.Node("Turret", (0, 1.5, 0), turret, [lift])]
    )


UNITS = [carrier, gun, *DEFENCES]
