"""The hangar between battles: a hall open to the sea, and the stand in its middle. Their light is painted on."""

import numpy as np

import gear
import gltf
from airfield import airfield
from bake import Light, bake
from mesh import Mesh, band, box, corner_normals, loft, mix, moved, plate, quads, rgb, turned

WHITE, MIST, BLUE, NAVY = rgb("#F6F9FC"), rgb("#C3D3E1"), rgb("#2B6CB0"), rgb("#2A5078")
GOLD, DARK, STEEL, FLOOR = rgb("#FFC533"), rgb("#1D2A3A"), rgb("#7C8B9B"), rgb("#5C6D85")

BACK, FRONT, HALF = -30, 34, 20
GATE_HALF, GATE_TOP = 14.5, 8.8
# The arch over the hall from the left to the right, x and y.
SIDE = np.array([(20, 0), (20, 2.6), (20, 5.4), (19, 7.4), (16, 9.5), (12, 10.9), (8, 11.8), (4, 12.3)])
ARCH = np.concatenate([SIDE, [(0, 12.45)], SIDE[::-1] * (-1, 1)])
FRAMES = np.linspace(BACK, FRONT, 9)
BAYS = list(zip(FRAMES[:-1], FRAMES[1:]))
# Lamps under the roof, x and y: in every bay one that leads towards the gate.
LAMPS = [(4, 11.6), (-4, 11.6), (12, 10.2), (-12, 10.2)]

STAND_HEIGHT = 1.7  # height of the plane's middle, about which the camera turns
STAND_RADIUS = 7.6


def hall_light():
    """Lamps, the sky in the gate, and the sun that comes in there."""
    light = Light([(-HALF, 0, BACK), (HALF, 12.4, FRONT + 30)], around=(0.6, 0.63, 0.68))
    for x, y in LAMPS:
        for near, far in BAYS:
            light.add_lamp(
                (x, y, (near + far) / 2), (0.5, 0, 0), (0, 0, far - near - 1.4), (11.6, 11.2, 10.6), (1, 1)
            )
    sky = (0, GATE_TOP / 2, FRONT)
    light.add_lamp(sky, (2 * GATE_HALF, 0, 0), (0, -GATE_TOP, 0), (1.5, 1.75, 2.05), (6, 3))
    gate = [(-GATE_HALF, 0, FRONT), (GATE_HALF, GATE_TOP, FRONT)]
    light.add_sun((0.5, 0.5, 0.75), (1.5, 1.25, 0.8), gate)
    return light


class Painting:
    """Collects solids, then paints the light on them."""

    def __init__(self, light):
        self.light, self.matt, self.bright = light, Mesh(), Mesh()

    def add(self, triangles, colors, throws_shadow=False):
        self.matt.add(triangles, colors, "Painted")
        if throws_shadow:
            self.light.add_box(triangles)

    def add_surface(self, triangles, colors, seen_from):
        """Adds triangles that are seen from one side only."""
        triangles = np.array(triangles, float)
        normals = np.cross(triangles[:, 1] - triangles[:, 0], triangles[:, 2] - triangles[:, 0])
        away = np.sum(normals * (seen_from - triangles[:, 0]), 1) < 0
        triangles[away] = triangles[away][:, ::-1]
        self.matt.add(triangles, colors, "Painted", closed=False)

    def add_bright(self, triangles, colors):
        """Adds triangles that shine by themselves."""
        self.bright.add(triangles, colors, "Painted")

    def mesh(self):
        triangles, colors = self.matt.triangles("Painted")
        normals = corner_normals(triangles, self.matt.crease)
        mesh = Mesh()
        mesh.add(*bake(triangles, normals, colors, self.light), "Painted", closed=False)
        if self.bright.parts:
            mesh.add(*self.bright.triangles("Painted"), "Painted", closed=False)
        return mesh


def add_frames(painting, arch):
    """The frames between the bays, along a part of the arch."""
    for z in FRAMES[1:-1]:
        rings = [
            [
                (x, y, z - 0.25),
                (x, y, z + 0.25),
                (x * 0.96, y * 0.95, z + 0.18),
                (x * 0.96, y * 0.95, z - 0.18),
            ]
            for x, y in arch
        ]
        painting.add(*loft(np.array(rings), WHITE))


def add_shell(hall):
    """Walls and roof, which are seen from inside only, and the lower part of the frames."""
    colors = [NAVY, MIST, MIST, MIST, WHITE, WHITE, WHITE, WHITE]
    for near, far in BAYS:
        for (x0, y0), (x1, y1), color in zip(ARCH[:-1], ARCH[1:], colors + colors[::-1]):
            wall = [(x0, y0, near), (x0, y0, far), (x1, y1, far), (x1, y1, near)]
            hall.add_surface(quads([wall]), color, (0, 4, near))
    for side in (ARCH[:4], ARCH[-4:]):
        add_frames(hall, side)
    for x in (HALF - 0.05, 0.05 - HALF):
        hall.add(*box((x, 2.65, 2), (0.14, 0.2, FRONT - BACK), GOLD))


def add_lamps(roof):
    for x, y in LAMPS:
        for near, far in BAYS:
            middle, length = (near + far) / 2, far - near - 1.4
            roof.add(*box((x, y + 0.15, middle), (0.9, 0.22, length + 0.3), NAVY))
            roof.add_bright(*box((x, y, middle), (0.55, 0.1, length), rgb("#FFFFFF")))


def add_end(hall, z, bottom, emblem_y, emblem_size):
    """The wall at one end, from a height up, with the emblem."""
    arch = ARCH.clip(min=(-HALF, bottom))
    columns = [
        [(x0, bottom, z), (x1, bottom, z), (x1, y1, z), (x0, y0, z)]
        for (x0, y0), (x1, y1) in zip(arch[:-1], arch[1:])
    ]
    hall.add_surface(quads(columns), MIST, (0, 4, 0))
    feathers = [
        [(x, y, z * 0.997) for x, y in feather] for feather in gear.emblem((0, emblem_y), emblem_size)
    ]
    hall.add_surface(quads(feathers), GOLD, (0, 4, 0))


def add_gate(hall):
    """Doors pushed aside, and a beam over them."""
    add_end(hall, FRONT, GATE_TOP, 11, 3.4)
    hall.add(*box((0, GATE_TOP + 0.15, FRONT - 0.4), (2 * HALF, 0.6, 0.8), NAVY), throws_shadow=True)
    hall.add(*box((0, GATE_TOP + 0.52, FRONT - 0.42), (2 * HALF, 0.14, 0.84), GOLD))
    for side in (1, -1):
        for leaf, color in enumerate((WHITE, MIST, WHITE)):
            x, z = side * (GATE_HALF + 1.6 + leaf * 1.3), FRONT - 0.4 - leaf * 0.4
            hall.add(*box((x, GATE_TOP / 2, z), (3.2, GATE_TOP, 0.24), color), throws_shadow=True)
            for y in (2.2, 4.4, 6.6):
                hall.add(*box((x, y, z - 0.14), (3.2, 0.16, 0.08), NAVY))
        for step in range(6):
            at = (side * (GATE_HALF + 0.1), 0.3 + step * 0.6, FRONT - 0.4)
            hall.add(*box(at, (0.3, 0.6, 0.5), (GOLD, DARK)[step % 2]))


def add_offices(hall):
    """Behind the camera: a lit room over the hall."""
    add_end(hall, BACK, 0, 8.9, 5)
    hall.add(*box((0, 1.3, BACK + 0.2), (2 * HALF, 2.6, 0.4), NAVY))
    hall.add(*box((0, 4.4, BACK + 1.2), (18, 0.3, 2.4), NAVY), throws_shadow=True)
    hall.add(*box((0, 5.5, BACK + 2.3), (18, 0.08, 0.08), WHITE))
    for x in range(-8, 9, 2):
        hall.add_bright(*box((x, 5.8, BACK + 0.1), (1.75, 1.7, 0.2), rgb("#FFE9B8")))


def add_banners(hall):
    """Adds banners with the emblem between the frames."""
    for near, far in BAYS[1:]:
        z = (near + far) / 2
        for x in (HALF - 0.12, 0.12 - HALF):
            hall.add(*box((x, 5.1, z), (0.05, 4.0, 2.4), BLUE))
            hall.add(*box((x, 3.2, z), (0.07, 0.2, 2.4), GOLD))
            feathers = [
                [(x * 0.998, y, along) for along, y in feather] for feather in gear.emblem((z, 5.6), 1.05)
            ]
            hall.add_surface(quads(feathers), WHITE, (0, 5, z))


def add_things(hall):
    """What the crew works with, out of the way of a camera that circles the stand."""
    for x, z, angle, make in (
        (16.2, 20.5, 0.2, gear.tractor),
        (-14.4, 18.5, -0.5, gear.stairs),
        (11.6, 16.5, 0.5, gear.missile_cart),
        (-12.2, 16, 2.6, gear.tool_cart),
        (17.8, -6, np.pi / 2, gear.shelf),
        (17.8, 2, np.pi / 2, gear.shelf),
        (-17.8, -10, -np.pi / 2, gear.shelf),
        (-17.8, 24, -np.pi / 2, gear.shelf),
        (-16.6, -24, 0.1, gear.crates),
        (16.4, 26.5, 1.7, gear.crates),
        (-10.6, 17.2, 2.4, gear.mechanic),
        (13.6, 17.6, -2.6, gear.mechanic),
        (16.5, -15, 0.4, gear.barrels),
        (-14.6, -18, 0.7, gear.tool_cart),
    ):
        solids = [moved(solid, angle, (x, 0, z)) for solid in make()]
        for solid in solids:
            hall.add(*solid)
        hall.light.add_box(np.concatenate([places for places, _ in solids]))


def floor(light):
    """The polished floor, with the ways along which planes are towed."""
    painting = Painting(light)

    def add(triangles, color, layer=0):
        painting.add_surface(triangles + np.array((0, layer * 0.008, 0)), color, (0, 4, 0))

    columns = np.linspace(-HALF, HALF, 9)
    for near, far in BAYS:
        for left, right in zip(columns[:-1], columns[1:]):
            add(plate([(left, near), (right, near), (right, far), (left, far)]), FLOOR)
    for z in FRAMES[1:-1]:
        add(band([(-HALF, z), (HALF, z)], 0.05), mix(FLOOR, DARK, 0.35), 1)
    for side in (1, -1):
        way = [(side * 14, BACK), (side * 17, BACK), (side * 17, FRONT), (side * 14, FRONT)]
        add(plate(way), mix(FLOOR, BLUE, 0.5), 1)
        for x in (14, 17):
            add(band([(side * x, BACK), (side * x, FRONT)], 0.14), WHITE, 2)
        for z in range(16, FRONT, 3):
            add(band([(side * 1.6, z), (side * 1.6, z + 1.6)], 0.16), WHITE, 1)
    for feather in gear.emblem((0, -11.4), 3):
        add(plate(feather), mix(FLOOR, WHITE, 0.4), 1)
    around = np.linspace(0, 2 * np.pi, 73)
    add(band(np.stack([np.cos(around), np.sin(around)], 1) * 9.5, 0.24), GOLD, 1)
    add(band([(0, 9.6), (0, FRONT)], 0.26), GOLD, 1)
    return painting.mesh()


def add_air(mesh, corners, color):
    """Adds light that fades from the edge between the first two corners to that between the others. It is added to
    what lies behind it."""
    light = np.array([[1, 1, 0], [1, 0, 0]])[..., None] * color
    mesh.add(quads([corners]), light, "Painted", closed=False)


def air_around_lamps():
    mesh = Mesh()
    for x, y in LAMPS:
        for near, far in BAYS:
            for side in (x - 1.7, x + 1.7):
                edge = [(x, y - 0.1, near + 0.7), (x, y - 0.1, far - 0.7)]
                corners = [*edge, (side, y - 0.1, far), (side, y - 0.1, near)]
                add_air(mesh, corners, rgb("#DDEBFF") * 0.55)
    return mesh


def air_around_stand():
    mesh = Mesh()
    angles = np.linspace(0, 2 * np.pi, 49)
    ring = np.stack([np.cos(angles), 0 * angles, np.sin(angles)], 1)
    inner, outer = ring * STAND_RADIUS + (0, 0.02, 0), ring * (STAND_RADIUS + 1.7) + (0, 0.02, 0)
    for corners in zip(inner[:-1], inner[1:], outer[1:], outer[:-1]):
        add_air(mesh, corners, rgb("#4FB0F7") * 0.38)
    return mesh


def hangar():
    light = hall_light()
    hall, roof = Painting(light), Painting(light)
    for add in (add_shell, add_gate, add_offices, add_banners, add_things):
        add(hall)
    add_lamps(roof)
    add_frames(roof, ARCH[3:-3])
    parts = {"Hall": hall.mesh(), "Floor": floor(light), "Air": air_around_stand(), "Airfield": airfield(FRONT)}
    above = gltf.Node("Roof", mesh=roof.mesh(), children=[gltf.Node("Air", mesh=air_around_lamps())])
    return gltf.Node("Hangar", children=[above, *(gltf.Node(name, mesh=mesh) for name, mesh in parts.items())])


def deck():
    """The top of the stand: plates in two tones between rings."""
    edges = [7.2, 7.2, 7.05, 6.55, 6.45, 4.7, 4.55, 2, 0.05]
    tones = [WHITE, WHITE, WHITE, DARK, STEEL, GOLD, STEEL, STEEL]
    colors = np.repeat(np.array(tones)[:, None], 72, axis=1)
    plates = np.arange(72) % 12
    colors[4, plates < 6] = mix(STEEL, NAVY, 0.35)
    colors[4, plates % 6 == 0] = WHITE
    heights = [0.2, 0.26] + [0.32] * 7
    return loft(turned(zip(heights, edges), 72, axis="y"), colors)


def stand():
    """A round stage on which the planes stand."""
    stage = Painting(hall_light())
    kerb = [(-0.1, STAND_RADIUS), (0.06, STAND_RADIUS), (0.1, 7.5), (0.1, 7.15)]
    marks = np.where((np.arange(72) // 3 % 2)[:, None], GOLD, DARK)
    stage.add(*loft(turned(kerb, 72, axis="y"), np.array([marks] * 3)))
    stage.add_bright(*loft(turned([(0.1, 7.12), (0.2, 7.12)], 72, axis="y"), rgb("#9FE0FF")))
    stage.add(*deck())
    return gltf.Node("Stand", children=[gltf.Node("Body", (0, -STAND_HEIGHT, 0), stage.mesh())])
