"""What is seen through the hangar's gate: concrete, a tower, shelters, and a runway on a dam in the sea."""

import numpy as np

import gear
from land import tree
from mesh import Mesh, box, loft, moved, plate, quads, rgb, turned

WHITE, GOLD, BLUE, RED = rgb("#F6F9FC"), rgb("#FFC533"), rgb("#2479D0"), rgb("#E8413A")
CONCRETE, GRASS, ROCK, ASPHALT = rgb("#B9C0C4"), rgb("#86B556"), rgb("#A29A8E"), rgb("#78848F")
YARD, END = 95, 1500  # where the concrete ends, and where the dam does


def tower():
    """The control tower beside the runway."""
    return [
        box((0, 4.5, 0), (3.4, 9, 3.4), WHITE),
        box((0, 1.6, -1), (9, 3.2, 6), WHITE),
        box((0, 3.3, -1), (9.4, 0.3, 6.4), BLUE),
        loft(turned([(8.6, 2.2), (9.2, 3.2), (9.5, 3.2)], 8, axis="y"), [WHITE, RED]),
        loft(turned([(9.5, 2.9), (11.4, 3.4)], 8, axis="y"), rgb("#2B5C86")),
        loft(turned([(11.4, 3.7), (11.8, 3.7), (12.2, 2.4)], 8, axis="y"), WHITE),
        box((0, 13.8, 0), (0.16, 3.4, 0.16), RED),
    ]


def shelter():
    """A round roof for one plane, grown over with grass."""
    arch = np.array([(np.cos(angle) * 8, np.sin(angle) * 6.5, 0) for angle in np.linspace(0, np.pi, 9)])
    roof = loft(np.array([arch + (0, 0, z) for z in (-9, 9)]), rgb("#7FA65A"))
    door = loft(np.array([arch * 0.86 + (0, 0, z) for z in (-9.05, -9)]), rgb("#51606E"))
    return [roof, door]


def add_ground(mesh, front):
    def strip(half, near, far, color, layer=0, x=0):
        outline = [(x - half, near), (x + half, near), (x + half, far), (x - half, far)]
        mesh.add(plate(outline) + (0, layer * 0.03 - 0.02, 0), color, "Matt", closed=False)

    strip(60, front, YARD, CONCRETE)
    strip(0.25, front, YARD, GOLD, 1)
    strip(34, YARD, END, GRASS)
    strip(15, YARD, END - 20, ASPHALT, 1)
    for z in range(150, END - 100, 40):
        strip(0.5, z, z + 22, WHITE, 2)
    for x in (-13.5, 13.5):
        strip(0.35, YARD, END - 20, WHITE, 2, x)
    for x in (-9, -6, -3, 3, 6, 9):
        strip(0.8, 104, 128, WHITE, 2, x)
    for x, near, far in ((60, front, YARD), (34, YARD, END)):
        bank = np.array([(x, 0, near), (x, 0, far), (x + 7, -4.5, far), (x + 7, -4.5, near)])
        mesh.add(quads([bank, bank[::-1] * (-1, 1, 1)]), ROCK, "Matt", closed=False)


def airfield(front):
    """The whole airfield, which begins behind the hangar's gate."""
    mesh = Mesh()
    add_ground(mesh, front)
    for x, z, angle, make in (
        (-25, 112, 0, tower),
        (25, 112, -0.5, shelter),
        (28, 138, -0.5, shelter),
        (31, 164, -0.5, shelter),
        (-9.5, 52, 1.9, gear.tractor),
        (-14.5, 53.2, 1.9, gear.missile_cart),
    ):
        for solid in make():
            mesh.add(*moved(solid, angle, (x, 0, z)), "Matt")
    chance = np.random.default_rng(3)
    for x, z, size, light in chance.uniform((19, 190, 2.2, 0), (33, 480, 4.2, 0.5), (40, 4)):
        mesh.add(*tree((x * chance.choice((-1, 1)), 0, z), size, light), "Matt")
    return mesh
