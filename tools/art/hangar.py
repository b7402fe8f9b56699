"""The hangar between battles: a hall open to the sea, and the stand in its middle. Their light is painted on."""

import numpy as np

import gear
import gltf
from bake import Light, bake
from mesh import Mesh, band, box, corner_normals, loft, mix, moved, plate, quads, rgb, turned

WHITE, MIST, BLUE, NAVY = rgb("#F6F9FC"), rgb("#C3D3E1"), rgb("#2B6CB0"), rgb("#2A5078")
GOLD, DARK, STEEL = rgb("#FFC533"), rgb("#1D2A3A"), rgb("#7C8B9B")
FLOOR, LAMP = rgb("#72839A"), rgb("#FFFFFF")

BACK, FRONT, HALF = -30, 34, 20
GATE_HALF, GATE_TOP = 14.5, 8.8
# The arch over the hall from the left to the right, x and y.
SIDE = np.array([(20, 0), (20, 2.6), (20, 5.4), (19, 7.4), (16, 9.5), (12, 10.9), (8, 11.8), (4, 12.3)])
ARCH = np.concatenate([SIDE, [(0, 12.45)], SIDE[::-1] * (-1, 1)])
FRAMES = np.linspace(BACK, FRONT, 9)
BAYS = list(zip(FRAMES[:-1], FRAMES[1:]))

STRIPS = [(4, 11.6), (-4, 11.6), (12, 10.2), (-12, 10.2)]


class Hall:
    """Collects what stands in the hall, then paints its light on it."""

    def __init__(self):
        self.light = Light([(-HALF, 0, BACK), (HALF, 12.4, FRONT + 30)], around=(0.5, 0.55, 0.62))
        self.walls, self.things, self.bright = Mesh(), Mesh(), Mesh()
        for add in (add_lamps, add_daylight):
            add(self)

    def add(self, triangles, colors, throws_shadow=True):
        self.things.add(triangles, colors, "Painted")
        if throws_shadow:
            self.light.add_box(triangles)

    def add_wall(self, triangles, colors, inside=(0, 4, 0)):
        """Surfaces that are seen from inside only."""
        triangles = np.asarray(triangles, float)
        normals = np.cross(triangles[:, 1] - triangles[:, 0], triangles[:, 2] - triangles[:, 0])
        away = np.sum(normals * (inside - triangles[:, 0]), 1) < 0
        triangles[away] = triangles[away][:, ::-1]
        self.walls.add(triangles, colors, "Painted", closed=False)

    def add_bright(self, triangles, colors):
        """What shines by itself."""
        self.bright.add(triangles, colors, "Painted")

    def painted(self, *meshes):
        """The meshes as one, with light."""
        mesh = Mesh()
        for part in meshes:
            triangles, colors = part.triangles("Painted")
            mesh.add(*bake(triangles, corner_normals(triangles, part.crease), colors, self.light), "Painted", closed=False)
        return mesh


def add_lamps(hall):
    """Long strips under the roof that lead to the gate."""
    for x, y in STRIPS:
        for near, far in BAYS:
            middle, length = (near + far) / 2, far - near - 1.4
            hall.add(*box((x, y + 0.15, middle), (0.9, 0.22, length + 0.3), NAVY), throws_shadow=False)
            hall.add_bright(*box((x, y, middle), (0.55, 0.1, length), LAMP))
            hall.light.add_lamp((x, y, middle), (0.5, 0, 0), (0, 0, length), (11.6, 11.2, 10.6), (1, 1))


def add_daylight(hall):
    sky = (0, GATE_TOP / 2, FRONT)
    hall.light.add_lamp(sky, (2 * GATE_HALF, 0, 0), (0, -GATE_TOP, 0), (1.5, 1.75, 2.05), (6, 3))
    hall.light.add_sun((0.5, 0.5, 0.75), (1.5, 1.25, 0.8), [(-GATE_HALF, 0, FRONT), (GATE_HALF, GATE_TOP, FRONT)])


def add_shell(hall):
    """Walls and roof, with a frame between each two bays."""
    colors = [NAVY, MIST, MIST, MIST, WHITE, WHITE, WHITE, WHITE]
    colors += colors[::-1]
    for near, far in BAYS:
        for (x0, y0), (x1, y1), color in zip(ARCH[:-1], ARCH[1:], colors):
            wall = [(x0, y0, near), (x0, y0, far), (x1, y1, far), (x1, y1, near)]
            hall.add_wall(quads([wall]), color, (0, 4, near))
    for z in FRAMES[1:-1]:
        inner = ARCH * (0.96, 0.95)
        rings = [
            [(x, y, z - 0.25), (x, y, z + 0.25), (u, v, z + 0.18), (u, v, z - 0.18)]
            for (x, y), (u, v) in zip(ARCH, inner)
        ]
        hall.add(*loft(np.array(rings), WHITE), throws_shadow=False)
    for side in (HALF - 0.05, 0.05 - HALF):
        hall.add(*box((side, 2.65, 2), (0.14, 0.2, FRONT - BACK), GOLD), throws_shadow=False)


def add_end(hall, z, bottom):
    """The wall at one end, from a height up."""
    arch = ARCH.clip(min=(-HALF, bottom))
    columns = [[(x0, bottom, z), (x1, bottom, z), (x1, y1, z), (x0, y0, z)] for (x0, y0), (x1, y1) in zip(arch[:-1], arch[1:])]
    hall.add_wall(quads(columns), MIST)


def add_gate(hall):
    """Doors pushed aside, and a beam over them."""
    add_end(hall, FRONT, GATE_TOP)
    hall.add(*box((0, GATE_TOP + 0.15, FRONT - 0.4), (2 * HALF, 0.6, 0.8), NAVY))
    hall.add(*box((0, GATE_TOP + 0.52, FRONT - 0.42), (2 * HALF, 0.14, 0.84), GOLD), throws_shadow=False)
    for side in (1, -1):
        for leaf, color in enumerate((WHITE, MIST, WHITE)):
            x, z = side * (GATE_HALF + 1.6 + leaf * 1.3), FRONT - 0.4 - leaf * 0.4
            hall.add(*box((x, GATE_TOP / 2, z), (3.2, GATE_TOP, 0.24), color))
            for y in (2.2, 4.4, 6.6):
                hall.add(*box((x, y, z - 0.14), (3.2, 0.16, 0.08), NAVY), throws_shadow=False)
        for step in range(6):
            color = (GOLD, DARK)[step % 2]
            hall.add(*box((side * (GATE_HALF + 0.1), 0.3 + step * 0.6, FRONT - 0.4), (0.3, 0.6, 0.5), color), throws_shadow=False)


def add_offices(hall):
    """Behind the camera: a lit room over the hall, and the emblem."""
    add_end(hall, BACK, 0)
    hall.add(*box((0, 1.3, BACK + 0.2), (2 * HALF, 2.6, 0.4), NAVY), throws_shadow=False)
    hall.add(*box((0, 4.4, BACK + 1.2), (18, 0.3, 2.4), NAVY))
    for x in np.arange(-8, 9, 2.0):
        hall.add_bright(*box((x, 5.8, BACK + 0.1), (1.75, 1.7, 0.2), rgb("#FFE9B8")))
    hall.add(*box((0, 5.5, BACK + 2.3), (18, 0.08, 0.08), WHITE), throws_shadow=False)
    hall.add_wall(quads([[(x, y, BACK + 0.1) for x, y in feather] for feather in gear.emblem((0, 8.9), 5)]), GOLD)


def add_banners(hall):
    """Between the frames, with the emblem."""
    for near, far in BAYS[1:]:
        z = (near + far) / 2
        for side in (1, -1):
            wall = side * (HALF - 0.12)
            hall.add(*box((wall, 5.1, z), (0.05, 4.0, 2.4), BLUE), throws_shadow=False)
            hall.add(*box((wall, 3.2, z), (0.07, 0.2, 2.4), GOLD), throws_shadow=False)
            feathers = [[(wall - side * 0.04, y, along) for along, y in feather] for feather in gear.emblem((z, 5.6), 1.05)]
            hall.add_wall(quads(feathers), WHITE, (0, 5, z))


def add_things(hall):
    """What the crew works with."""
    for x, z, angle, make in (
        (15.2, 17, 0.2, gear.tractor),
        (-12.5, 15.5, -0.5, gear.stairs),
        (10.5, 10.5, 0.5, gear.missile_cart),
        (-10.2, 8.2, 2.6, gear.tool_cart),
        (17.8, -6, np.pi / 2, gear.shelf),
        (17.8, 2, np.pi / 2, gear.shelf),
        (-17.8, -10, -np.pi / 2, gear.shelf),
        (-17.8, 24, -np.pi / 2, gear.shelf),
        (-16.6, 4, 0.1, gear.crates),
        (16.4, 26.5, 1.7, gear.crates),
        (-9.0, 9.4, 2.4, gear.mechanic),
        (12.6, 12.2, -2.6, gear.mechanic),
        (16.5, -15, 0.4, gear.barrels),
        (-14.6, -18, 0.7, gear.tool_cart),
    ):
        solids = [moved(solid, angle, (x, 0, z)) for solid in make()]
        for solid in solids:
            hall.add(*solid, throws_shadow=False)
        hall.light.add_box(np.concatenate([places for places, _ in solids]))


def floor():
    """Polished, with the ways along which planes are towed."""
    mesh = Mesh()

    def add(triangles, color, layer=0):
        mesh.add(triangles + np.array((0, layer * 0.008, 0)), color, "Painted", closed=False)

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
        for z in np.arange(16, FRONT, 3.0):
            add(band([(side * 1.6, z), (side * 1.6, z + 1.6)], 0.16), WHITE, 1)
    around = np.linspace(0, 2 * np.pi, 73)
    add(band(np.stack([np.cos(around), np.sin(around)], 1) * 9.5, 0.24), GOLD, 1)
    add(band([(0, 9.6), (0, FRONT)], 0.26), GOLD, 1)
    return mesh


def apron():
    """Outside: concrete with a tower and low halls, and a runway on a dam in the sea."""
    mesh = Mesh()
    concrete, grass, rock, asphalt = rgb("#D3D6D6"), rgb("#93B765"), rgb("#A29A8E"), rgb("#7F8A95")

    def strip(half, near, far, color, layer=0, x=0):
        outline = [(x - half, near), (x + half, near), (x + half, far), (x - half, far)]
        mesh.add(plate(outline) + np.array((0, layer * 0.03 - 0.02, 0)), color, "Matt", closed=False)

    strip(60, FRONT, 95, concrete)
    strip(34, 95, 1500, grass)
    strip(15, 95, 1480, asphalt, 1)
    for z in range(150, 1400, 40):
        strip(0.5, z, z + 22, WHITE, 2)
    for x in (-13.5, 13.5):
        strip(0.35, 95, 1480, WHITE, 2, x)
    for x in (-9, -6, -3, 3, 6, 9):
        strip(0.8, 104, 128, WHITE, 2, x)
    strip(0.25, FRONT, 95, GOLD, 1)
    for side in (1, -1):
        for half, near, far in ((60, FRONT, 95), (34, 95, 1500)):
            x = side * half
            edge = [(x, 0, near), (x, 0, far), (x + side * 7, -4.5, far), (x + side * 7, -4.5, near)]
            mesh.add(quads([edge if side > 0 else edge[::-1]]), rock, "Matt", closed=False)
    for solid in gear.tower():
        mesh.add(*moved(solid, 0, (-25, 0, 112)), "Matt")
    for x, z in ((24, 108), (27, 135), (30, 162)):
        for solid in gear.shelter():
            mesh.add(*moved(solid, -0.5, (x, 0, z)), "Matt")
    return mesh


def hangar():
    hall = Hall()
    for add in (add_shell, add_gate, add_offices, add_banners, add_things):
        add(hall)
    hall.light.add_box([(-7.5, 0, -7.5), (7.5, 0.05, 7.5)])
    body = hall.painted(hall.walls, hall.things)
    body.add(*hall.bright.triangles("Painted"), "Painted", closed=False)
    return gltf.Node(
        "Hangar",
        children=[
            gltf.Node("Hall", mesh=body),
            gltf.Node("Floor", mesh=hall.painted(floor())),
            gltf.Node("Air", mesh=air()),
            gltf.Node("Apron", mesh=apron()),
        ],
    )


def air():
    """Light to be added to what lies behind it: around the lamps and around the stand."""
    mesh = Mesh()

    def add(corners, near, far, color):
        """From the edge of the first two corners, so bright, to that of the others."""
        light = np.array([near, near, far, far])[[[0, 1, 2], [0, 2, 3]]]
        mesh.add(quads([corners]), light[..., None] * color, "Painted", closed=False)

    for x, y in STRIPS:
        for near, far in BAYS:
            for side in (-1.7, 1.7):
                edge = [(x, y - 0.1, near + 0.7), (x, y - 0.1, far - 0.7)]
                add([*edge, (x + side, y - 0.1, far), (x + side, y - 0.1, near)], 0.55, 0, rgb("#DDEBFF"))
    ways = np.linspace(0, 2 * np.pi, 49)
    inner, outer = (np.stack([np.cos(ways), 0 * ways + 0.02, np.sin(ways)], 1) * (far, 1, far) for far in (7.6, 9.3))
    for k in range(48):
        add([inner[k], inner[k + 1], outer[k + 1], outer[k]], 0.38, 0, rgb("#4FB0F7"))
    return mesh


STAND_HEIGHT = 1.7  # of its middle, about which the camera turns


def deck():
    """Plates in two tones between rings."""
    rows = [(0.2, 7.2), (0.26, 7.2), (0.32, 7.05), (0.32, 6.55), (0.32, 6.45), (0.32, 4.7), (0.32, 4.55), (0.32, 2), (0.32, 0.05)]
    tones = [WHITE, WHITE, WHITE, DARK, STEEL, GOLD, STEEL, STEEL]
    colors = np.repeat(np.array(tones)[:, None], 72, axis=1)
    plates = np.arange(72) % 12
    colors[4, plates < 6] = mix(STEEL, NAVY, 0.35)
    colors[4, plates % 6 == 0] = WHITE
    return loft(turned(rows, 72, axis="y"), colors)


def stand():
    """A round stage with a cradle that carries any plane; it stands askew, as the planes do."""
    hall = Hall()
    outline = [(-0.1, 7.6), (0.06, 7.6), (0.1, 7.5), (0.1, 7.15)]
    ring = np.where((np.arange(72) // 3 % 2)[:, None], GOLD, DARK)
    hall.add(*loft(turned(outline, 72, axis="y"), np.array([ring] * 3)), throws_shadow=False)
    hall.add_bright(*loft(turned([(0.1, 7.12), (0.2, 7.12)], 72, axis="y"), rgb("#9FE0FF")))
    hall.add(*deck(), throws_shadow=False)
    for solid in gear.cradle():
        hall.add(*moved(solid, np.radians(-150), (0, 0.32, 0)), throws_shadow=False)
    for solid in gear.cradle_lamps():
        hall.add_bright(*moved(solid, np.radians(-150), (0, 0.32, 0)))
    body = hall.painted(hall.things)
    body.add(*hall.bright.triangles("Painted"), "Painted", closed=False)
    return gltf.Node("Stand", children=[gltf.Node("Body", (0, -STAND_HEIGHT, 0), body)])
