"""What stands on the world map, as pictures: enemy bases, each with what waits there, and the player's works.

Models are built to be read from above at a finger's size: few things, twice as large as they are.
"""

import numpy as np
from PIL import Image, ImageFilter

import defences
import gltf
import planes
import studio
import units
from airfield import shelter, tower
from fleet import FLEET
from gear import rod
from icons import BOLT, FULL, INK, SHIELD, circle, path, place, svg
from land import tree
from mesh import Mesh, box, loft, mix, moved, plate, rgb, turned

SIZE, SHADOW = 256, 0.45
WHITE, STEEL, DARK, GLASS = rgb("#EEF3F7"), rgb("#8795A5"), rgb("#2A3442"), rgb("#16395E")
RED, GOLD, BLUE, GREEN, VIOLET = (rgb(tone) for tone in ("#F04A3E", "#FFC533", "#2479D0", "#3DBB62", "#8E5CF0"))
CONCRETE, ASPHALT, ROCK, GRASS = rgb("#98A6B0"), rgb("#56626E"), rgb("#A08D78"), rgb("#7FA650")
SAND, YARD = rgb("#C9A66B"), rgb("#B9C4CB")


class Site:
    """A round place with a rim in its owner's colour. x is to the left, z to the front."""

    def __init__(self, rim, ground=CONCRETE, radius=27):
        self.mesh, self.nodes, self.radius = Mesh(), [], radius
        profile = [(-5, radius + 2.5), (-1.5, radius + 3.5), (0, radius + 2.5), (0.9, radius + 2.5), (0.9, radius), (0, radius)]
        self.add(loft(turned([*profile, (0, 0.4)], 32, axis="y"), [ROCK, GRASS, rim, rim, rim, ground]))

    def add(self, *solids, at=(0, 0, 0), turn=0.0, size=1.0, material="Matt"):
        for triangles, colors in solids:
            self.mesh.add(*moved((np.asarray(triangles) * size, colors), np.radians(turn), at), material)

    def put(self, model, at, turn=0.0, size=1.0, lean=0.0):
        """A model of the game, in any size."""
        a, b = np.radians((turn, lean))
        level = np.array([(np.cos(a), 0, -np.sin(a)), (0, 1, 0), (np.sin(a), 0, np.cos(a))])
        nose = np.array([(1, 0, 0), (0, np.cos(b), -np.sin(b)), (0, np.sin(b), np.cos(b))])
        self.nodes.append(gltf.Node("Put", at, children=[model], axes=nose @ level * size))

    def strip(self, x, z, width, length, color, turn=0.0, up=0.06):
        outline = [(-width / 2, -length / 2), (width / 2, -length / 2), (width / 2, length / 2), (-width / 2, length / 2)]
        triangles, _ = moved((plate(outline), None), np.radians(turn), (x, up, z))
        self.mesh.add(triangles, color, "Matt", closed=False)

    def runway(self, turn, x=0, z=0, length=56, width=13):
        self.strip(x, z, width, length, ASPHALT, turn)
        along = np.array((np.sin(np.radians(turn)), np.cos(np.radians(turn))))
        for step in (-0.36, -0.12, 0.12, 0.36):
            self.strip(x + along[0] * length * step, z + along[1] * length * step, 1.1, length * 0.13, WHITE, turn, 0.12)

    def flag(self, x, z, color, high=17):
        self.add(rod((x, 0, z), (x, high, z), 0.8, WHITE))
        cloth = np.array([[(x - 0.6 - reach, high - down + wave, z) for down in (0, 6)] for reach, wave in ((0, 0), (4, -1), (9, 0.4))])
        cloth = np.stack([cloth[:, 0], cloth[:, 1], cloth[:, 1] + (0, 0, 0.5), cloth[:, 0] + (0, 0, 0.5)], 1)
        self.add(loft(cloth, color))

    def wood(self, seed, count=5):
        chance = np.random.default_rng(seed)
        for angle in chance.uniform(2.4, 5.0, count):
            x, z = np.cos(angle) * (self.radius - 4), np.sin(angle) * (self.radius - 4)
            self.add(tree((x, 0, z), chance.uniform(4, 6.5), chance.uniform(0, 0.5)))

    def root(self):
        """The whole model. It is small, so that the studio's shadows begin where things stand."""
        parts = [gltf.Node("Ground", mesh=self.mesh), *self.nodes]
        return gltf.Node("Site", children=[gltf.Node("All", children=parts, axes=np.eye(3) * 0.2)])


def picture(root, paint="Badger_Z", turn=24, tilt=55, size=SIZE):
    """The picture of a base, with its shadow on whatever lies below it."""
    shot = next(studio.View(turn, tilt).shoot(studio.Model(root), [FLEET[paint]], size, size, fill=0.9))
    front = studio.image(shot)
    below = Image.new("RGBA", front.size, (10, 24, 41, 0))
    dark = front.getchannel("A").point(lambda value: int(value * SHADOW)).filter(ImageFilter.GaussianBlur(size / 50))
    below.putalpha(dark.transform(dark.size, Image.Transform.AFFINE, (1, 0, -size / 50, 0, 1, -size / 40)))
    below.alpha_composite(front)
    return below


def bunker(color=STEEL):
    return [
        loft(np.array([[(x * k, y, z * k) for x, z in ((9, 6), (-9, 6), (-9, -6), (9, -6))] for y, k in ((0, 1.1), (6, 0.9), (6.1, 0.75), (8, 0.7))]), color),
        box((0, 4, 5.6), (10, 1.5, 1.2), DARK),
    ]


# Bases of enemies. The target of the mission stands in the middle.


def defence():
    site = Site(RED)
    for angle in np.radians((0, 60, 120, 180, 240, 300)):
        site.add(*bunker(rgb("#6C7A88")), at=(np.sin(angle) * 19, 0, np.cos(angle) * 19), turn=np.degrees(angle), size=0.85)
    site.put(defences.radar(), (0, 0, 0), 30, 2.1)
    return site


def duel():
    site = Site(RED, GRASS)
    site.runway(-38, length=52, width=19)
    site.put(planes.build("Thorn"), (0, 1.6, 0), -38, 2.4)
    site.add(*tower(), at=(-16, 0, -14), turn=20, size=1.4)
    site.wood(3, 4)
    return site


def survival():
    site = Site(RED, ASPHALT)
    for x, z in ((0, 16), (10.5, 1), (-10.5, 1), (18, -14), (0, -14), (-18, -14)):
        site.strip(x, z - 1, 9, 14, CONCRETE)
        site.put(planes.build("Thorn"), (x, 1, z), 0, 1.2)
    return site


def blitz():
    site = Site(RED, GRASS)
    site.runway(78, 0, 13, 42, 14)
    for x in (-16, 0, 16):
        site.add(*shelter(), at=(x, 0, -9), size=0.95)
        site.put(planes.build("Thorn"), (x, 0.8, 7), 0, 1.0)
    return site


def spy():
    site = Site(RED)
    site.strip(0, 10, 16, 30, ASPHALT)
    site.add(*shelter(), at=(0, 0, -9), size=1.6)
    site.put(planes.build("Thorn"), (0, 1.5, 12), 0, 1.9)
    site.add(*tower(), at=(19, 0, -3), size=1.3)
    site.flag(-20, 2, RED)
    return site


def red_balloon():
    balloon = defences.balloon_bomb()
    envelope = balloon.find("Envelope").mesh
    envelope.parts = {name: [(places, colors * RED) for places, colors in part] for name, part in envelope.parts.items()}
    return balloon


def sweep():
    site = Site(RED, GRASS)
    for x, z, high, size in ((-11, 2, 20, 1.5), (13, -8, 25, 1.5), (7, 15, 15, 1.15)):
        site.put(red_balloon(), (x, high, z), 0, size)
        site.add(rod((x, 0, z), (x, high, z), 0.5, DARK), box((x, 1, z), (6, 2, 6), STEEL))
    return site


def pilotless():
    site = Site(RED)
    site.runway(-50, 4, 6, 46, 13)
    site.put(defences.drone(), (2, 3.5, 4), -50, 2.2)
    site.put(defences.drone(), (-13, 2.5, -13), -50, 1.1)
    site.add(*tower(), at=(15, 0, -13), size=1.4)
    return site


def air_raid():
    site = Site(RED, SAND)
    site.put(defences.launcher(), (0, 0, 9), 30, 2.4)
    for x in (-16, 16):
        site.put(units.gun(), (x, 0, -5), x, 2.7)
    site.put(defences.radar(), (0, 0, -15), 0, 1.4)
    return site


def fortress(wall, trim, plane_size=1.9):
    """The fortress of a boss, with his own plane on the roof."""
    site = Site(trim, radius=30)
    steps = [(0, 26), (7, 24), (7.1, 20), (13, 18.5), (13.1, 15)]
    site.add(loft(turned(steps, 8, axis="y"), [wall, mix(wall, WHITE, 0.3), wall, mix(wall, WHITE, 0.3)]))
    for angle in np.radians((45, 135, 225, 315)):
        x, z = np.cos(angle) * 24, np.sin(angle) * 24
        site.add(loft(turned([(0, 5), (15, 4.2), (15.1, 5.2), (18, 5.2), (18.1, 4)], 8, (x, 0, z), "y"), [wall, trim, wall, trim]))
    site.add(loft(turned([(13, 14), (13.6, 14)], 24, axis="y"), ASPHALT))
    site.put(planes.build("Bastion"), (0, 15.5, 0), -32, plane_size)
    site.flag(-25, 5, trim, 30)
    return site


def coil(high, size, tone):
    """Rings around a mast, and a ball of light on it."""
    rings = [step for k in range(5) for step in ((high * k / 5, 2.1), (high * k / 5 + 0.1, 3.6), (high * k / 5 + 1.3, 3.6), (high * k / 5 + 1.4, 2.1))]
    ball = [(high + size + size * np.sin(t), max(size * np.cos(t), 0.1)) for t in np.linspace(-1.4, 1.55, 9)]
    return [loft(turned([(0, 4.5), *rings, (high, 1.6)], 12, axis="y"), [DARK, *([STEEL, tone, tone, STEEL] * 5), STEEL][:21]),
            loft(turned(ball, 14, axis="y"), mix(tone, WHITE, 0.55))]


def laboratory():
    """Doctor Ghost's laboratory: what he builds stands in front of it, and its light is seen from afar."""
    night, cloak, light = rgb("#2A2148"), rgb("#4B3A86"), rgb("#5BE3D0")
    site = Site(light, night, radius=29)
    walls = turned([(0, 17), (10, 15), (10.1, 11)], 8, axis="y")
    site.add(loft(walls, [cloak, mix(cloak, WHITE, 0.25)]), at=(0, 0, -9))
    dome = [(10 + 13 * np.sin(t), 12 * np.cos(t)) for t in np.linspace(0, 1.5, 7)]
    gores = np.where((np.arange(16) % 4 == 0)[:, None], night, mix(light, WHITE, 0.25))
    site.add(loft(turned(dome, 16, axis="y"), np.repeat(gores[None], 6, 0)), at=(0, 0, -9))
    site.add(*coil(13, 3.6, light), at=(0, 22, -9), size=0.8)
    for x in (-22, 22):
        site.add(*coil(17, 4.2, light), at=(x, 0, 3))
    site.strip(0, 17, 13, 24, ASPHALT)
    site.put(planes.build("Manta"), (0, 1.6, 15), 0, 1.7)
    return site


def dojo():
    """Colonel Sato's dojo: three roofs, one above the other, and a gate."""
    paper, beam, tiles, trim = rgb("#F6EBD6"), rgb("#A92A22"), rgb("#27364D"), rgb("#F04A3E")
    site = Site(trim, rgb("#D9CBAE"), radius=29)
    site.add(box((0, 1.2, -8), (34, 2.4, 28), rgb("#8C97A3")))
    for level, wide in enumerate((25, 18, 12)):
        up = 2.4 + level * 9.5
        site.add(box((0, up + 3, 0), (wide, 6, wide * 0.8), paper), at=(0, 0, -8))
        for x in (-1, -0.34, 0.34, 1):
            site.add(box((x * wide * 0.49, up + 3, wide * 0.41), (1.3, 6, 1), beam), at=(0, 0, -8))
        # The corners point upwards.
        edge = [(x * wide * 0.72, up + (6.8 if abs(x * z) == 1 else 5.4), z * wide * 0.6) for x, z in ((1, 1), (0, 1), (-1, 1), (-1, 0), (-1, -1), (0, -1), (1, -1), (1, 0))]
        top = [(x * 0.3, up + 10, z * 0.3) for x, _, z in edge]
        rim = [(x, y + 0.9, z) for x, y, z in edge]
        site.add(loft(np.array([edge, rim, top]), [trim, tiles]), at=(0, 0, -8))
    site.add(loft(turned([(30, 0.9), (38, 0.2)], 6, axis="y"), GOLD), at=(0, 0, -8))
    for x in (-8, 8):
        site.add(rod((x, 0, 20), (x, 13, 20), 1.5, beam))
    site.add(box((0, 13.4, 20), (23, 1.8, 2.4), tiles), box((0, 10, 20), (18, 1.3, 1.6), beam))
    site.put(planes.build("Crescent"), (17, 1.6, 11), -35, 1.3)
    site.wood(8, 4)
    return site


def palace():
    """General Victor's palace: white and golden, with his statue on top."""
    wall, roof, violet = rgb("#F4F8FC"), rgb("#FFC533"), rgb("#5B32B0")
    site = Site(GOLD, rgb("#DCE4EC"), radius=29)
    site.add(box((0, 6, -9), (36, 12, 14), wall), box((0, 12.8, -9), (38, 1.8, 16), roof))
    for x in np.linspace(-15.5, 15.5, 7):
        site.add(loft(turned([(0, 1.7), (11, 1.4)], 8, (x, 0, 0.5), "y"), WHITE), box((x, 6, -1.3), (2.4, 6, 0.6), violet))
    site.add(box((0, 8, -3), (14, 16, 10), wall), box((0, 16.4, -3), (16, 1.5, 12), roof), box((0, 4, 2.2), (5, 8, 0.6), violet))
    dome = [(17 + 9 * np.sin(t), 8 * np.cos(t)) for t in np.linspace(0, 1.5, 7)]
    site.add(loft(turned(dome, 16, axis="y"), roof), at=(0, 0, -5))
    # The statue's chest is out, and one arm points to the sky.
    site.add(loft(turned([(25, 1.6), (27, 1.5), (29, 2.2), (32, 2.4), (33, 0.9)], 8, axis="y"), mix(GOLD, WHITE, 0.3)), rod((1.6, 31, 0), (5.4, 37, 0), 1.2, GOLD),
             loft(turned([(33, 0.4), (34, 1.5), (35.6, 1.4), (36.4, 0.3)], 8, axis="y"), GOLD), at=(0, 0, -5))
    for x in (-20, 20):
        site.flag(x, 4, violet, 24)
    site.strip(0, 16, 9, 24, violet)
    site.put(planes.build("Comet"), (0, 1.6, 16), 0, 1.4)
    return site


def arena():
    """The arena of the cups: seats on two sides, the cup in the middle, and the two teams that want it."""
    cup = mix(GOLD, WHITE, 0.2)
    site = Site(GOLD, GRASS, radius=30)
    rows = [(0, 29), (14, 29), (14, 26), (10, 26), (10, 23), (6, 23), (6, 20), (2, 20), (2, 18), (0.3, 18), (0.3, 0.1)]
    seats = turned(rows, 40, axis="y")
    # The seats are lower at the front, where one looks into the arena.
    seats[..., 1] *= np.clip(0.62 - seats[..., 2] / 29, 0.12, 1)
    sides = np.where(seats[0, :, :1] > 0, BLUE, RED)
    stands = [mix(sides, WHITE, light) for light in (0.1, 0.7, 0, 0.45, 0, 0.45, 0, 0.45, 0)]
    site.add(loft(seats, np.stack([*stands, np.broadcast_to(GRASS, sides.shape)])))
    site.add(loft(turned([(0, 9), (2, 9), (2.1, 6.5), (5, 6.5), (5.1, 1)], 12, axis="y"), WHITE), at=(0, 0, -4))
    profile = [(5, 4.5), (6, 4.5), (8, 1.8), (12, 1.8), (14, 5), (19, 9), (26, 11), (27, 11.5), (27.1, 9.6), (21, 6)]
    site.add(loft(turned(profile, 20, axis="y"), [GOLD, cup, GOLD, cup, GOLD, cup, WHITE, GOLD, mix(GOLD, DARK, 0.3)]), at=(0, 0, -4))
    for side in (-1, 1):
        handle = [(side * 10.6, 25, -4), (side * 16, 24, -4), (side * 16, 18.5, -4), (side * 8, 16.5, -4)]
        site.add(*(rod(a, b, 1.8, GOLD) for a, b in zip(handle, handle[1:])))
    for x, color in ((-26, RED), (26, BLUE)):
        site.flag(x, -8, color, 32)
    for x, turn in ((-12, -40), (12, 40)):
        site.put(planes.build("Comet"), (x, 5, 14), turn, 1.25, 6)
    return site


def proving_ground():
    """The proving ground of the challenges: a target that is hard to miss, and balloons to burst."""
    orange = rgb("#FF8A1F")
    site = Site(orange, SAND, radius=29)
    for step, color in enumerate((RED, WHITE, RED, WHITE)):
        site.add(loft(turned([(0, 24 - step * 6), (0.4 + step * 0.3, 24 - step * 6)], 32, axis="y"), color))
    for x, z, high in ((-18, -12, 26), (18, -12, 22)):
        site.put(red_balloon(), (x, high, z), 0, 1.35)
        site.add(rod((x, 0, z), (x, high, z), 0.6, DARK), box((x, 1, z), (6, 2, 6), STEEL))
    for x in (-25, 25):
        bands = [orange, WHITE] * 3
        site.add(loft(turned([(step * 4, 3.4 - step * 0.45) for step in range(7)], 10, (x, 0, 8), "y"), bands))
    site.put(planes.build("Crescent"), (0, 12, 12), 28, 1.5, 10)
    return site


# Bases that the player has captured.


def gold_mine():
    site = Site(BLUE, SAND)
    chance = np.random.default_rng(5)
    for x, z, wide, high in ((-6, -12, 17, 22), (9, -13, 15, 16), (-18, -5, 10, 11)):
        peak = [(0, wide), (high * 0.45, wide * 0.72), (high * 0.8, wide * 0.35), (high, 0.5)]
        rings = turned(peak, 9, (x, 0, z), "y") + chance.uniform(-1.2, 1.2, (4, 9, 3)) * (1, 0.6, 1)
        site.add(loft(rings, [ROCK, mix(ROCK, WHITE, 0.15), mix(ROCK, WHITE, 0.3)]))
    site.add(box((0, 5, 1.5), (11, 10, 5), rgb("#7A5230")), box((0, 4.3, 4.2), (7.5, 8.6, 0.6), DARK))
    for x in (-1.8, 1.8):
        site.strip(x, 15, 0.9, 24, STEEL)
    for z, size in ((11, 1.0), (21, 1.15)):
        site.add(box((0, 3.2, 0), (6.5, 4, 6.5), rgb("#B5682F")), at=(0, 0, z), size=size)
        for x, y, deep in chance.uniform((-2.2, 5.2, -2.2), (2.2, 6.6, 2.2), (9, 3)):
            site.add(loft(turned([(-1.5, 0.4), (0, 1.7), (1.5, 0.3)], 6, (x, y, deep), "y"), GOLD), at=(0, 0, z), size=size)
    for x, z in ((17, 12), (20, 5), (15, 6)):
        site.add(loft(turned([(0, 4), (3, 3), (5.5, 0.3)], 7, (x, 0, z), "y"), GOLD))
    site.flag(-20, 12, BLUE)
    return site


def hall(color, roof):
    """A factory hall with a roof like a saw."""
    parts = [box((0, 5, 0), (30, 10, 17), color), box((0, 3.5, 8.6), (8, 7, 0.4), DARK)]
    parts += [box((x, 6, 8.6), (3.4, 3, 0.4), rgb("#FFE3A0")) for x in (-11, -6.5, 6.5, 11)]
    for x in (-10, 0, 10):
        side = [(x + 5, 10), (x + 5, 16), (x - 5, 10)]
        parts.append(loft(np.array([[(px, y, z) for px, y in side] for z in (-8.5, 8.5)]), roof))
    return parts


def chimney(x, z, high, color):
    return loft(turned([(0, 2.4), (high * 0.8, 1.8), (high * 0.8 + 0.1, 2), (high, 2)], 10, (x, 0, z), "y"), [WHITE, color, color])


def chip_factory():
    site = Site(BLUE, YARD)
    site.add(*hall(WHITE, GREEN), at=(0, 0, -6))
    site.add(chimney(-10, -19, 26, RED), chimney(-3, -20, 31, RED))
    board = [box((0, 1, 0), (12, 1.2, 12), rgb("#1E7A45")), box((0, 2, 0), (6.5, 1.4, 6.5), DARK), box((0, 2.8, 0), (3, 0.3, 3), GOLD)]
    board += [box((x, 1.4, z), (1.2, 0.9, 2.6), GOLD) for x in (-4, 0, 4) for z in (-6.4, 6.4)]
    site.add(*board, at=(4, 0, 17), turn=20, size=1.05)
    return site


def module_factory():
    site = Site(BLUE, YARD)
    for x, z, size in ((-9, -7, 1.0), (12, -10, 0.75)):
        dome = [(0, 13), (4, 13)] + [(4 + 11 * np.sin(t), 13 * np.cos(t)) for t in np.linspace(0.15, 1.5, 5)]
        site.add(loft(turned(dome, 12, axis="y"), [WHITE, VIOLET, rgb("#B79BFF"), VIOLET, rgb("#B79BFF"), VIOLET]), at=(x, 0, z), size=size)
    site.add(box((2, 2.5, -7), (14, 5, 6), STEEL))
    for x, z in ((-12, 16), (3, 18), (16, 10)):
        site.add(loft(turned([(0, 5), (1.5, 5), (1.6, 3.4), (7, 3.4), (7.1, 4), (8, 4)], 6, (x, 0, z), "y"), [DARK, DARK, rgb("#CDB5FF"), DARK, VIOLET]))
    return site


def workshop():
    site = Site(BLUE, YARD)
    site.add(*hall(rgb("#F2E4C8"), BLUE), at=(3, 0, -9), size=0.9)
    clock = [(0, 6), (26, 5.2), (26.1, 6.6), (29, 6.6), (38, 0.3)]
    site.add(loft(turned(clock, 8, (-15, 0, -8), "y"), [rgb("#F2E4C8"), GOLD, GOLD, BLUE]))
    gear = [((9 if step % 4 < 2 else 7) * np.cos(step * np.pi / 20), (9 if step % 4 < 2 else 7) * np.sin(step * np.pi / 20)) for step in range(40)]
    wheel = np.array([[(x * k, y, z * k) for x, z in gear] for y, k in ((0, 1), (3, 1), (3.1, 0.45), (5, 0.4))])
    site.add(loft(wheel, [GOLD, GOLD, mix(GOLD, WHITE, 0.4)]), at=(2, 0, 17))
    return site


def package():
    """A package that has come down by parachute."""
    found = Mesh()
    for solid in (
        box((0, 4.5, 0), (11, 9, 11), rgb("#C98F4E")),
        box((0, 4.5, 0), (11.6, 2, 11.6), GOLD),
        box((0, 4.6, 0), (2.4, 9.6, 11.6), GOLD),
    ):
        found.add(*solid, "Matt")
    gores = np.where((np.arange(16) // 2 % 2)[:, None], WHITE, rgb("#FF8A1F"))
    dome = [(21 + 8 * np.sin(t), 14 * np.cos(t)) for t in np.linspace(0, 1.45, 6)]
    found.add(*loft(turned(dome, 16, axis="y"), np.repeat(gores[None], 5, 0)), "Matt")
    for angle in np.arange(8) * np.pi / 4:
        x, z = np.cos(angle), np.sin(angle)
        found.add(*rod((x * 4, 9, z * 4), (x * 13.8, 21, z * 13.8), 0.4, WHITE), "Matt")
    return gltf.Node("Package", children=[gltf.Node("All", mesh=found, axes=np.eye(3) * 0.2)])


ENEMIES = {"Defence": defence, "Duel": duel, "Survival": survival, "Blitz": blitz, "Spy": spy, "Sweep": sweep,
           "Pilotless": pilotless, "AirRaid": air_raid}
WORKS = {"Gold": gold_mine, "Common_Parts": chip_factory, "Epic_Parts": module_factory, "Rare_Parts": workshop}


# The signs of the missions, in the colours of their enemies.

JET = path("M64 5L71 27L75 52L116 84V95L79 93L81 101L96 113V121L70 119L64 112L58 119L32 121V113L47 101L49 93L12 95V84L53 52L57 27Z", **FULL, stroke="none")
MASK = path("M8 46C30 34 50 40 64 52C78 40 98 34 120 46C120 76 106 92 88 92C76 92 70 82 64 78C58 82 52 92 40 92C22 92 8 76 8 46Z"
            "M30 62A10 8 0 1 0 50 62A10 8 0 1 0 30 62ZM78 62A10 8 0 1 0 98 62A10 8 0 1 0 78 62Z", **FULL, stroke="none", fill_rule="evenodd")
SKULL = path("M64 12C96 12 114 34 114 60C114 74 108 84 98 90V104A8 8 0 0 1 90 112H38A8 8 0 0 1 30 104V90C20 84 14 74 14 60C14 34 32 12 64 12Z"
             "M42 50A13 13 0 1 0 42 76A13 13 0 1 0 42 50ZM86 50A13 13 0 1 0 86 76A13 13 0 1 0 86 50ZM64 76L56 92H72Z", **FULL, stroke="none", fill_rule="evenodd")
CROWN = path("M30 42L18 8L44 24L64 2L84 24L110 8L98 42Z", "#FFC533")

MISSIONS = {
    "Mission1_Defensive": SHIELD,
    "Mission2_Duel": place(JET, -27, -9, 0.62, 90) + place(JET, 27, 9, 0.62, -90),
    "Mission3_Survival": "".join(place(JET, x, y, 0.5, 180) for x, y in ((0, 26), (-32, -20), (32, -20))),
    "Mission4_Blitz": path(BOLT, **FULL),
    "Mission5_SPY": MASK,
    "Mission6_Cleaning": path("M64 10C38 10 24 30 24 48C24 68 44 82 55 88H73C84 82 104 68 104 48C104 30 90 10 64 10Z", **FULL)
    + path("M56 88V102M72 88V102M50 104H78V116H50Z"),
    "Mission7_UAV": path("M64 14V112M10 62L64 46L118 62M40 108L64 94L88 108", stroke_width="15"),
    "Mission8_Air_raid": path("M64 92C46 76 42 54 50 36H78C86 54 82 76 64 92ZM42 6L52 36H76L86 6L64 20Z", **FULL, stroke_width="5")
    + path("M12 112H116M26 92L38 112M102 92L90 112"),
}
GHOST = path("M64 8C32 8 18 34 18 64V118L34 104L49 118L64 104L79 118L94 104L110 118V64C110 34 96 8 64 8Z", **FULL, stroke="none") + "".join(
    circle(x, 54, 17, "#5BE3D0", stroke=INK, stroke_width="8") for x in (44, 84))
FAN = path("M64 112L10 58C38 18 90 18 118 58Z", **FULL) + path("M64 108L30 42M64 108V32M64 108L98 42", stroke="#C8342B", stroke_width="7")
TARGET = circle(64, 64, 46, "none") + circle(64, 64, 16, "#FFFFFF", stroke="none") + path("M64 2V30M64 98V126M2 64H30M98 64H126")
CUPS = {
    "C": ("#2A7A48", "M98 36A42 42 0 1 0 98 92"),
    "B": ("#2479D0", "M38 16V112H70A26 26 0 0 0 70 60H38M66 60A22 22 0 0 0 66 16H38"),
    "A": ("#8E5CF0", "M22 114L64 14L106 114M38 80H90"),
    "S": ("#D98A00", "M98 38C92 8 32 8 32 40C32 70 98 58 98 88C98 122 34 122 28 90"),
}
BOSSES = {"Boss": "#7A1F1A", "Boss_Common": "#2A7A48", "Boss_Rare": "#5B32B0", "Boss_Epic": "#1B5FA8"}


def emblem(tone, drawing):
    return circle(64, 64, 58, tone) + place(f'<g stroke="#FFFFFF" stroke-width="13">{drawing}</g>', size=0.66)


def signs():
    for name, drawing in MISSIONS.items():
        yield f"Icon_{name}", svg(emblem("#F04A3E", drawing))
    for name, tone in BOSSES.items():
        plain = emblem(tone, place(SKULL, 0, 2))
        yield f"Icon_{name}", svg(plain if name == "Boss" else place(plain, 0, 10, 0.84) + place(CROWN, 0, -27, 0.62))
    yield "Top_Bar_Doctor", svg(emblem("#4B3A86", GHOST))
    yield "Top_Bar_Satow", svg(emblem("#C8342B", FAN))
    yield "Top_Bar_Integral", svg(emblem("#E8731A", TARGET))
    yield "Top_Bar_Balloonbomb", svg(emblem("#E8731A", MISSIONS["Mission6_Cleaning"]))
    yield "Top_Bar_ShootDown_Wingman", svg(emblem("#E8731A", place(JET, -14, 12, 0.8) + place(JET, 38, -26, 0.45)))
    for name, (tone, letter) in CUPS.items():
        yield f"Top_Bar_{name}", svg(emblem(tone, path(letter, stroke_width="20")))
    yield "Top_Bar_Victor", svg(emblem("#5B32B0", place(CROWN, 0, 40, 1.05)))


def pictures():
    for name, build in ENEMIES.items():
        yield f"Build_Enemy_Base_{name}", picture(build().root())
    yield "Build_Enemy_Base_Boss", picture(fortress(rgb("#5A6472"), RED).root(), "Bastion_Z")
    yield "Build_DrGhost", picture(laboratory().root(), "Manta_Z")
    yield "Build_ColSato", picture(dojo().root(), "Crescent_Z")
    yield "Build_LtGenVictor", picture(palace().root(), "Comet")
    yield "Build_CPA", picture(arena().root(), "Comet")
    yield "Build_LTA", picture(proving_ground().root(), "Crescent")
    for name, build in WORKS.items():
        yield f"Build_{name}", picture(build().root())
    yield "Map_Package", picture(package(), tilt=22)


def make_large(folder):
    """Saves the large pictures of events, for their pages."""
    folder.mkdir(parents=True, exist_ok=True)
    picture(arena().root(), "Comet", tilt=40, size=512).save(folder / "Event_Cup.png")
    picture(proving_ground().root(), "Crescent", tilt=40, size=512).save(folder / "Event_Challenge.png")


def make(folder):
    studio.save_sheet(folder, "bases", dict(pictures()), columns=4)
    for name, drawing in signs():
        (folder / f"{name}.svg").write_text(drawing)
