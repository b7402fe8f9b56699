"""What waits for planes: a missile launcher, a radar, a balloon with its bomb, and a drone."""

import numpy as np

import gltf
from mesh import Mesh, box, loft, quads, rgb, turned

OLIVE, LIGHT, SAND = rgb("#7C8B4F"), rgb("#A9B66E"), rgb("#C9BD8E")
WHITE, STEEL, DARK = rgb("#EEF3F7"), rgb("#8795A5"), rgb("#2A3442")
RED, GOLD, GLASS = rgb("#E8413A"), rgb("#FFC533"), rgb("#16395E")
PAD, RIM = rgb("#B9BEC4"), rgb("#D5D9DD")


def round_pad(mesh, radius):
    """The concrete on which a unit stands; it reaches into the ground."""
    profile = [(-1.5, radius + 0.5), (0, radius + 0.3), (0.5, radius), (0.5, radius * 0.82), (0.7, radius * 0.8)]
    mesh.add(*loft(turned([*profile, (0.7, 0.3)], 20, axis="y"), [PAD, PAD, RIM, PAD, PAD]))


def beam(mesh, start, end, width, color):
    """A square bar between two places."""
    start, end = np.array(start, float), np.array(end, float)
    along = (end - start) / np.linalg.norm(end - start)
    side = np.cross(along, (0, 0, 1) if abs(along[2]) < 0.9 else (1, 0, 0))
    side /= np.linalg.norm(side)
    up = np.cross(along, side)
    corners = [(side + up) * width / 2, (up - side) * width / 2, -(side + up) * width / 2, (side - up) * width / 2]
    mesh.add(*loft(np.array([[at + corner for corner in corners] for at in (start, end)]), color))


def launcher():
    """A missile launcher: its base, a turret that turns about y, and tubes that lift about x."""
    base, turret, tubes = Mesh(), Mesh(), Mesh()
    round_pad(base, 4.2)
    base.add(*loft(turned([(0.7, 2.1), (1.3, 1.9), (1.5, 1.9)], 16, axis="y"), [DARK, OLIVE]))
    turret.add(*loft(turned([(0, 2.3), (0.3, 2.3), (0.4, 2.1)], 16, axis="y"), [OLIVE, LIGHT]))
    for side in (-1.75, 1.75):
        cheek = [(0.3, 1.5), (2.6, 0.55), (2.9, 0.1), (2.6, -0.4), (0.3, -1.7)]
        turret.add(*loft(np.array([[(side + dx, y, z) for y, z in cheek] for dx in (-0.2, 0.2)]), LIGHT))
    turret.add(*box((0, 0.95, -1.1), (2.6, 1.2, 1.1), OLIVE))
    turret.add(*box((0, 1.65, -1.1), (1.2, 0.25, 0.7), RED))
    tubes.add(*box((0, -0.15, -0.2), (3.0, 0.35, 3.4), OLIVE))
    for x in (-0.78, 0.78):
        for y in (0.55, 1.95):
            tube = [(-2.9, 0.55), (-2.8, 0.66), (-2.2, 0.66), (-2.15, 0.6), (2.2, 0.6), (2.25, 0.66), (3.2, 0.66)]
            colors = [DARK, OLIVE, OLIVE, LIGHT, LIGHT, OLIVE]
            tubes.add(*loft(turned(tube, 14, (x, y, 0)), colors))
            nose = [(3.1, 0.5), (3.5, 0.42), (3.95, 0.22), (4.15, 0.03)]
            tubes.add(*loft(turned(nose, 12, (x, y, 0)), [WHITE, RED, RED]))
    for z in (-1.4, 1.3):
        tubes.add(*box((0, 1.25, z), (3.05, 2.75, 0.35), OLIVE))
    lift = gltf.Node("Tubes", (0, 2.55, 0), tubes, [gltf.Node("Muzzle1", (0, 1.2, 4.6))])
    return gltf.Node(
        "Launcher", children=[gltf.Node("Base", mesh=base), gltf.Node("Turret", (0, 1.5, 0), turret, [lift])]
    )


def reflector(width, height, depth, rows, columns):
    """A bent dish that looks along z, as the places of its grid."""
    across, up = np.meshgrid(np.linspace(-1, 1, columns), np.linspace(-1, 1, rows))
    round_corners = 1 - 0.16 * (across * up) ** 2
    bend = depth * (across**2 + (height / width) ** 2 * up**2)
    return np.stack([across * width / 2 * round_corners, up * height / 2 * round_corners, bend], 2)


def radar():
    """A tower, and a dish that turns about y."""
    base, dish = Mesh(), Mesh()
    round_pad(base, 4.2)
    base.add(*box((0, 1.7, 0), (4.4, 2.0, 4.4), SAND))
    base.add(*box((0, 2.8, 0), (4.8, 0.3, 4.8), OLIVE))
    base.add(*box((0, 1.6, 2.25), (1.2, 1.7, 0.1), DARK))
    base.add(*box((1.4, 2.0, 2.25), (0.8, 0.6, 0.1), GLASS))
    for x in (-1, 1):
        for z in (-1, 1):
            beam(base, (x * 1.5, 2.9, z * 1.5), (x * 0.7, 7.4, z * 0.7), 0.24, STEEL)
    for low, high, wide, narrow in ((2.9, 5.1, 1.5, 1.1), (5.1, 7.4, 1.1, 0.7)):
        for turn in range(4):
            angle = turn * np.pi / 2
            corner = lambda reach, y, k: (
                reach * (np.cos(angle) - k * np.sin(angle)),
                y,
                reach * (np.sin(angle) + k * np.cos(angle)),
            )
            beam(base, corner(wide, low, -1), corner(narrow, high, 1), 0.13, STEEL)
            beam(base, corner(narrow, high, -1), corner(narrow, high, 1), 0.13, STEEL)
    base.add(*loft(turned([(7.3, 1.1), (7.6, 1.1), (7.9, 0.6)], 14, axis="y"), [OLIVE, DARK]))

    front = reflector(9.5, 4.6, 1.7, 7, 13) + (0, 2.6, 0)
    back = front - (0, 0, 0.25)
    cells = lambda grid: np.stack([grid[:-1, :-1], grid[:-1, 1:], grid[1:, 1:], grid[1:, :-1]], 2)
    checker = np.add.outer(np.arange(6), np.arange(12)) % 2
    paint = np.where(checker[..., None], WHITE, RIM).reshape(-1, 3)
    dish.add(quads(cells(front)).reshape(-1, 3, 3), np.repeat(paint, 2, 0)[:, None], closed=False)
    dish.add(quads(cells(back)).reshape(-1, 3, 3)[:, ::-1], LIGHT, closed=False)
    edge = lambda grid: np.concatenate([grid[0], grid[1:, -1], grid[-1, -2::-1], grid[-2:0:-1, 0]])
    rim_front, rim_back = edge(front), edge(back)
    rim = np.stack([rim_front, np.roll(rim_front, -1, 0), np.roll(rim_back, -1, 0), rim_back], 1)
    dish.add(quads(rim).reshape(-1, 3, 3)[:, ::-1], RED, closed=False)
    dish.add(*box((0, 0.25, -0.3), (1.1, 0.6, 1.4), OLIVE))
    for x in (-1.6, 1.6):
        beam(dish, (0, 0.3, -0.6), (x, 2.2, -0.15), 0.22, STEEL)
    beam(dish, (0, 0.4, 0), (0, 1.7, 4.0), 0.18, STEEL)
    dish.add(*box((0, 2.0, 4.0), (1.0, 0.8, 0.6), GOLD))
    return gltf.Node("Radar", children=[gltf.Node("Base", mesh=base), gltf.Node("Dish", (0, 7.9, 0), dish)])


def balloon_bomb():
    """The envelope is white: the game gives it a colour."""
    envelope, bomb = Mesh(), Mesh()
    profile = [
        (-np.cos(t) * 6.6 - (np.cos(t) > 0) * np.cos(t) ** 2 * 1.6, max(np.sin(t) * 6.2, 0.5))
        for t in np.linspace(0, np.pi, 15)
    ]
    gores = np.where((np.arange(24) // 2 % 2)[:, None], WHITE, rgb("#B4BCC6"))
    rows = np.repeat(gores[None], 14, axis=0).astype(float)
    rows[6:8] = rgb("#FFFFFF")
    envelope.add(*loft(turned(profile, 24, (0, 4, 0), "y"), rows))
    for quarter in range(8):
        angle = quarter * np.pi / 4
        out = np.array((np.cos(angle), 0, np.sin(angle)))
        beam(bomb, out * 3.4 + (0, -1.0, 0), out * 0.9 + (0, -7.0, 0), 0.09, DARK)
    bomb.add(*loft(turned([(-7.2, 1.15), (-6.9, 1.15)], 16, axis="y"), STEEL))
    body = [(-12.6, 0.05), (-12.3, 0.75), (-11.5, 1.35), (-10.4, 1.55), (-9.8, 1.55), (-9.3, 1.5), (-8.2, 1.05)]
    body += [(-7.2, 0.55)]
    bomb.add(*loft(turned(body, 16, axis="y"), [RED, RED, DARK, GOLD, DARK, DARK, DARK]))
    for quarter in range(4):
        angle = (quarter + 0.5) * np.pi / 2
        out, side = np.array((np.cos(angle), 0, np.sin(angle))), np.array((-np.sin(angle), 0, np.cos(angle)))
        fin = [(0.5, -8.6), (1.9, -7.8), (1.9, -7.0), (0.4, -7.1)]
        rings = [[out * x + (0, y, 0) + side * thick for x, y in fin] for thick in (-0.07, 0.07)]
        bomb.add(*loft(np.array(rings), RED))
    return gltf.Node("BalloonBomb", children=[gltf.Node("Envelope", mesh=envelope), gltf.Node("Bomb", mesh=bomb)])


def blade(mesh, sections, color, mirror=True):
    """A wing from its sections: place of the leading edge, chord and thickness."""
    shape = [(0, 0), (0.12, 0.45), (0.4, 0.5), (1, 0.04), (1, -0.04), (0.4, -0.3), (0.12, -0.3)]
    rings = [
        [(x, y + thick * up, z - chord * back) for back, up in shape] for (x, y, z), chord, thick in sections
    ]
    mesh.add(*loft(np.array(rings), color), mirror=mirror)


def drone():
    """A small flying wing with a propeller behind and one big eye."""
    body, propeller = Mesh(), Mesh()
    spine = [(-5.6, 0.5, 0.5), (-4.6, 1.5, 1.2), (-1.0, 1.9, 1.5), (2.6, 2.0, 1.7), (5.0, 1.7, 1.5), (6.6, 1.0, 0.9)]
    angle = np.arange(16) * np.pi / 8
    rings = [
        np.stack([np.cos(angle) * width / 2, np.sin(angle) * height / 2, np.full(16, z)], 1)
        for z, width, height in [*spine, (7.1, 0.2, 0.2)]
    ]
    body.add(*loft(np.array(rings), [STEEL, STEEL, WHITE, WHITE, WHITE, RED]))
    blade(body, [((0.5, 0.1, 2.2), 4.2, 0.5), ((6.6, 0.25, -0.8), 2.4, 0.28)], STEEL)
    blade(body, [((6.6, 0.25, -0.8), 2.4, 0.28), ((8.6, 0.5, -1.8), 1.5, 0.16)], RED)
    blade(body, [((0.6, 0.3, -3.2), 1.9, 0.2), ((2.9, 2.5, -4.7), 1.1, 0.12)], STEEL)
    eye = [(-0.95, 0.1), (-0.75, 0.5), (-0.3, 0.72), (0.1, 0.72)]
    body.add(*loft(turned(eye, 14, (0, -0.75, 4.4), "y"), [GLASS, GLASS, DARK]))
    body.add(*loft(turned([(-0.2, 0.3), (0.5, 0.42), (1.0, 0.42)], 10, (0, 0.85, 0.2)), DARK))
    propeller.add(*loft(turned([(-0.7, 0.05), (-0.35, 0.3), (0.1, 0.35)], 10), RED))
    for side in (-1, 1):
        propeller.add(*box((side * 1.1, 0, -0.15), (1.9, 0.34, 0.09), DARK))
    mounts = {"TL": (8.5, 0.5, -3.2), "TR": (-8.5, 0.5, -3.2), "ML": (3.4, -0.35, 0), "MR": (-3.4, -0.35, 0)}
    return gltf.Node(
        "Drone",
        children=[
            gltf.Node("Body", mesh=body),
            gltf.Node("Propeller", (0, 0, -5.7), propeller),
            *(gltf.Node(name, at) for name, at in mounts.items()),
        ],
    )


DEFENCES = [launcher, radar, balloon_bomb, drone]
