"""The world map: all lands of the game on one coast, seen from the south in the evening light.

x points right, y up and z north. The game looks at it slantwise: a place on the sea is seen `z * SLANT` above the
middle of the map, and all else as much higher as it stands up."""

import re
from pathlib import Path

import numpy as np

import gltf
import ships
from mesh import blend, face_normals, mix, rgb
from terrain import Ground, save_picture, step, tile_of

PLACES = Path(__file__).resolve().parents[2] / "assets" / "worldmap" / "MapPositions.template"
SLANT, RISE = np.sin(np.radians(55)), np.cos(np.radians(55))
WIDE, HIGH = 77, 37.5  # size of the picture, with a margin around the 72 x 33 units of the map
CELL, FINE = 0.25, 8  # distance between corners in units, and pixels between two corners


class Sheet(Ground):
    """Places on the map, evenly spread."""

    def __init__(self, cell=CELL, fine=FINE):
        self.fine, self.cell = fine, np.array([cell], np.float32)
        self.columns, self.rows = int(WIDE / cell), int(HIGH / SLANT / cell)
        along = lambda count: (np.arange(count * fine, dtype=np.float32) / fine - count / 2) * cell
        self.x, self.z = along(self.columns)[None], along(self.rows)[:, None]
        self.pixel = cell / fine

    def around(self, x, z, reach):
        """The rows and columns near a place."""
        near = lambda places, at: np.flatnonzero(np.abs(places.reshape(-1) - at) < reach)
        rows, columns = near(self.z, z), near(self.x, x)
        if not len(rows) or not len(columns):
            return slice(0, 0), slice(0, 0)
        return slice(rows[0], rows[-1] + 1), slice(columns[0], columns[-1] + 1)

    def speckle_of(self, shape):
        """Another number at each place, 0 to 1: treetops, seen from above."""
        return np.random.default_rng(5).random(shape, np.float32)


def positions():
    """Where bases stand: the place on the map of each."""
    found = re.findall(r"\n    (\w+)\n        position = (\S+), (\S+),", PLACES.read_text())
    return {name: (float(x), float(y)) for name, x, y in found}


CROPS = ["#9CBF55", "#D8C564", "#7FAF4C", "#B9C965", "#C9A95A", "#8DB650", "#A8C860"]
ROADS = [
    ("a8", "a10", "bx1", "a18", "bx3"),
    ("b3", "bx1"),
    ("v5", "bx1"),
    ("a10", "v7", "a14", "a16", "bx2", "b8", "b7"),
    ("a9", "v7"),
    ("a9", "a11", "a12", "b4", "a15", "b6"),
    ("a11", "a13", "b5", "b4"),
    ("a16", "a17", "a15"),
    ("v7", "a12"),
    ("a18", "a20", "b8"),
    ("a20", "a19"),
]
ROCKS = ["#8A4230", "#B5573A", "#CF6F45", "#A84A34", "#DD925C", "#C2613D", "#E6B680", "#B85C3C", "#DCA56F"]

# For each part of the coast: x, y, and its size to the sides and upwards.
COAST = [
    (11, 1, 15, 8),
    (23, 8, 17, 11),
    (28, -6, 15, 11),
    (12, -11, 11, 7),
    (1, 7.5, 8, 6),
    (38, 0, 12, 22),
]
ISLANDS = [
    (-20, 5, 3.4, 2.6),
    (-19, -3.4, 3.0, 2.3),
    (-13.5, 9.8, 3.4, 2.4),
    (-12.5, -6.5, 3.6, 2.6),
    (-13.5, 1.8, 2.8, 2.1),
    (-23, -12, 3.0, 2.2),
    (-7, 14, 3.2, 2.0),
    (-30, -1, 1.9, 1.4),
    (-24.5, 10, 2.0, 1.4),
    (-28, -7, 1.9, 1.4),
    (-30.5, 6, 2.2, 1.6),
    (-35, -12, 2.4, 1.8),
    (-7, -13.5, 2.6, 1.8),
]
CRATERS = [(13.4, -10.3, 1.0), (8.0, -12.9, 0.8), (8.2, -9.0, 0.55)]
BAY, FJORD, RIVER = (
    [(-5, -1.2), (0, -0.6), (3, 0.6)],
    [(15, 22), (16.5, 14), (19, 10.5), (23, 8.2)],
    [(23, 7.2), (20, 3.4), (21, 0), (25.5, -4.5), (23, -9), (25, -13), (23.5, -20)],
)


def line_distance(x, y, line):
    nearest = np.float32(1e9)
    for (ax, ay), (bx, by) in zip(line, line[1:]):
        dx, dy = bx - ax, by - ay
        t = np.clip(((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy), 0, 1)
        nearest = np.minimum(nearest, np.hypot(x - ax - t * dx, y - ay - t * dy))
    return nearest


def finer(field):
    """The field with one more place between each two."""
    for axis in (0, 1):
        after = np.concatenate([np.delete(field, 0, axis), np.take(field, [-1], axis)], axis)
        between = (field + after) / 2
        field = np.stack([field, between], axis + 1).reshape(
            [length * (2 if k == axis else 1) for k, length in enumerate(field.shape)]
        )
    return field


class World:
    """What the land is like at all places. Its shape and light are soft: half as many places are enough until they
    are there."""

    def __init__(self, fine=FINE):
        self.ground = Sheet(CELL, fine // 2)
        self.shape()
        self.sun, self.sky = sunlight(self.height, self.ground.pixel), skylight(self.height, self.ground.pixel)
        self.ground = Sheet(CELL, fine)
        for name, field in list(vars(self).items()):
            if isinstance(field, np.ndarray):
                setattr(self, name, finer(field.astype(np.float32)))
        self.is_isle = self.is_isle > 0.5
        self.lay_roads()

    def shape(self):
        g = self.ground
        bend = [1.7 * g.noise(6, seed, 5, 0.6) for seed in (1, 20)]
        self.x, self.y = g.x + bend[0], g.z * SLANT + bend[1]
        self.rough = g.noise(1.6, 5, 5, 0.55)
        self.shape_coast()
        self.share_land()
        self.raise_land()
        self.level_bases()

    def blob(self, x, y, rx, ry):
        return 1 - np.hypot((self.x - x) / rx, (self.y - y) / ry)

    def shape_coast(self):
        """How far inland each place is, in units; negative at sea."""
        g = self.ground
        land = np.maximum.reduce([self.blob(*each) * min(each[2:]) for each in COAST])
        isles = np.maximum.reduce([self.blob(*each) * min(each[2:]) for each in ISLANDS])
        x, y = self.x, self.y
        land = np.minimum(land, line_distance(x, y, BAY) - 1.5)
        land = np.minimum(land, line_distance(x, y, FJORD) - 0.75)
        self.river = line_distance(x, y, RIVER)
        self.is_isle = isles > land
        self.inland = np.maximum(land, isles) + 0.5 * self.rough + 0.6 * g.noise(3.4, 9, 2)
        self.add_rocks()

    def add_rocks(self):
        """Adds steep rocks in the shallow sea between the green islands."""
        chance = np.random.default_rng(11)
        self.rocks = np.zeros_like(self.inland)
        for x, y in zip(chance.uniform(-25, -7, 90), chance.uniform(-10, 12, 90)):
            reach, top = chance.uniform(0.2, 0.36), chance.uniform(0.4, 1.1)
            rows, columns = self.ground.around(x, y / SLANT, 0.8)
            if not rows.stop or self.inland[rows, columns].max() > -0.1:
                continue
            far = np.hypot(self.ground.x[:, columns] - x, self.ground.z[rows] - y / SLANT) / reach
            rock = top * step(1.15, 0.45, far + 0.5 * self.rough[rows, columns])
            self.rocks[rows, columns] = np.maximum(self.rocks[rows, columns], rock)

    def share_land(self):
        """How much each place belongs to the snow, the red rocks and the desert."""
        mixed = 0.25 * self.ground.noise(5, 31, 3) + 0.09 * self.ground.noise(0.9, 35, 3)
        belongs = lambda x, y, rx, ry: step(-0.05, 0.06, self.blob(x, y, rx, ry) + mixed)
        self.snow = belongs(25, 11, 15, 8.5)
        self.red = belongs(29, -7, 10.5, 9) * (1 - self.snow)
        self.desert = belongs(11.5, -11, 10, 6.5) * (1 - self.red)
        x, y = self.ground.x, self.ground.z * SLANT
        self.city = step(0.10, 0.30, 1 - np.hypot((x - 2.2) / 6.3, (y - 0.2) / 4.6) + 0.6 * mixed)
        self.city = self.city * step(0.15, 0.35, self.inland)
        self.green = 1 - np.maximum.reduce([self.snow, self.red, self.desert])

    def raise_land(self):
        g, inland = self.ground, self.inland
        crests = g.ridges(5.2, 41, 6, bend=0.8)
        hills = g.ridges(2.6, 51, 5, bend=0.4)
        shore = step(0, 0.5, inland)
        high = 0.10 + 0.06 * self.rough
        high = high + self.snow * step(0.1, 2.2, inland) * (0.35 + 3.3 * crests**1.3)
        rolling = np.where(self.is_isle, 1.5, 0.9 * step(-0.1, 0.35, g.noise(7, 45, 2)))
        high = high + self.green * rolling * step(0.5, 2.2, inland) * hills * (1 - self.city)
        high = high + self.red * self.tables(inland) + self.desert * self.dunes(inland)
        self.height = np.where(inland > 0, high * shore, np.maximum(inland * 0.5, -1.2))
        self.height = np.where(self.rocks > 0.05, self.rocks, self.height)
        stream = step(0.34, 0.16, self.river + 0.1 * self.rough) * (self.y < 7.4)
        self.height = mix(self.height, np.minimum(self.height, -0.5), stream)

    def tables(self, inland):
        canyon = np.minimum(self.river * 0.7, np.abs(self.ground.noise(6, 61, 2, bend=0.8)) * 5.5)
        steps = step(0.25, 2.2, canyon + 0.12 * self.rough) * 3 + 0.15 * self.rough
        terraced = (np.floor(steps) + step(0.55, 0.95, steps - np.floor(steps))) / 3
        return step(0.2, 1.2, inland) * (0.12 + 1.5 * terraced)

    def dunes(self, inland):
        g = self.ground
        wave = (g.x * 0.8 + g.z * 0.6) / 0.85 + 1.6 * g.noise(2.4, 71, 2)
        wave = wave - np.floor(wave)
        sand = 0.10 * np.where(wave < 0.7, wave / 0.7, (1 - wave) / 0.3) * step(-0.2, 0.4, g.noise(3.5, 72, 2))
        rocks = step(0.25, 0.45, g.noise(3.2, 73, 3)) * (0.3 + 0.9 * g.ridges(1.6, 74, 4))
        land = step(0.3, 1.4, inland) * (0.08 + sand + rocks)
        for x, y, reach in CRATERS:
            far = np.hypot(g.x - x, g.z - y / SLANT) / reach + 0.12 * self.rough
            ring = 0.07 + 0.42 * step(0.62, 0.95, far) * step(1.5, 1.0, far)
            land = np.where(far < 1.5, mix(ring, land, step(1.2, 1.5, far)), land)
        return land

    def lay_roads(self):
        """How near a road is, 0 to 1."""
        g, at, near = self.ground, positions(), np.float32(9)
        x = g.x + 0.6 * g.noise(3, 95, 2)
        y = g.z * SLANT + self.height * RISE + 0.6 * g.noise(3, 97, 2)
        for road in ROADS:
            places = [(at[name][0], at[name][1] - 0.3) for name in road]
            near = np.minimum(near, line_distance(x, y, places))
        self.road = step(0.085, 0.045, near) * (self.height > 0.03)
        self.near_road = step(0.6, 0.12, near)

    def level_bases(self):
        """Levels the ground below each base, so that the level place is seen just where the base is."""
        g, self.pads = self.ground, np.float32(0)
        for x, y in positions().values():
            around = np.hypot(g.x - x, (g.z - y / SLANT))
            near = around < 0.9
            level = np.clip(self.height[near].mean(), 0.09, 0.8)
            around = np.hypot(g.x - x, g.z - (y - level * RISE) / SLANT)
            self.height = mix(self.height, level, step(1.55, 0.85, around + 0.2 * self.rough))
            self.pads = np.maximum(self.pads, step(1.1, 0.8, around + 0.15 * self.rough))


# The direction of the evening sun, which stands in the west, a little in front of the map.
TOWARD = np.array([-0.80, 0.50, -0.34]) / np.linalg.norm([0.80, 0.50, 0.34])
SUN, SKY, GROUND = rgb("#FFD294") * 1.24, rgb("#8E90D0") * 0.78, rgb("#634A6E") * 0.7


def moved(field, x, z):
    """The field, moved by x and z pixels."""
    height, width = field.shape
    rows, columns = np.arange(height) + z, np.arange(width) + x
    rows, columns = rows.clip(0, height - 1.001), columns.clip(0, width - 1.001)
    r, c = rows.astype(int), columns.astype(int)
    v, u = (rows - r).astype(np.float32)[:, None], (columns - c).astype(np.float32)
    near, far = field[r], field[np.minimum(r + 1, height - 1)]
    near = near + (far - near) * v
    return near[:, c] + (near[:, np.minimum(c + 1, width - 1)] - near[:, c]) * u


def sunlight(height, pixel):
    """How much of the sun each place sees, with soft edges."""
    x, y, z = TOWARD / np.hypot(TOWARD[0], TOWARD[2])
    sun, way = np.ones_like(height), pixel
    while way * y < height.max():
        above = height + way * y - moved(height, way * x / pixel, way * z / pixel)
        sun = np.minimum(sun, 0.5 + above / (way * 0.10 + pixel))
        way += max(pixel, way * 0.08)
    return sun.clip(0, 1)


def skylight(height, pixel):
    """How open the sky is above each place."""
    open_ = 0
    for reach in (0.12, 0.4, 1.2):
        for turn in np.arange(8) * np.pi / 4 + reach:
            rise = moved(height, np.cos(turn) * reach / pixel, np.sin(turn) * reach / pixel) - height
            open_ = open_ + 1 / np.sqrt(1 + np.clip(rise / reach, 0, None) ** 2)
    return open_ / 24


def colors(world, flat):
    """The colours of the ground, without light."""
    g, high, rough = world.ground, world.height, world.rough
    grain, groves = g.noise(0.5, 81, 3), g.noise(2.2, 82, 3)
    world.parks = step(0.2, 0.3, g.noise(1.5, 101, 2))
    world.woods = (
        world.green * step(-0.08, 0.16, groves + 0.35 * grain) * step(0.62, 0.8, flat) * step(0.5, 0.8, world.inland) * (1 - world.pads)
        * np.where(world.city > 0.3, world.parks, 1)
    )
    meadow = blend(
        "#79A94A",
        ("#A9C060", step(-0.1, 0.5, groves)),
        ("#2F6B45", world.woods * (0.55 + 0.45 * g.speckle_of(high.shape))),
        ("#A59C8E", step(0.66, 0.5, flat + 0.1 * grain)),
        ("#7C7672", step(0.5, 0.35, flat + 0.1 * grain)),
    )
    snow = blend(
        "#F3F7FF",
        ("#3E6B56", step(0.75, 0.45, high + 0.4 * rough) * step(0.55, 0.7, flat)),
        ("#8A8FA3", step(0.62, 0.48, flat + 0.12 * grain)),
        ("#5D6178", step(0.5, 0.34, flat + 0.14 * grain)),
    )
    level = (high / 0.16 + 0.5 * g.noise(3, 84, 2)) % (len(ROCKS) - 1)
    palette = np.array([rgb(color) for color in ROCKS], np.float32)
    layers = np.stack(
        [np.interp(level, np.arange(len(palette)), palette[:, part]) for part in range(3)], 2
    ).astype(np.float32)
    top = blend("#D9905C", ("#B97A4C", step(-0.2, 0.5, groves)), ("#8F9150", step(0.1, 0.5, groves + grain) * 0.7))
    red = mix(layers, top, step(0.72, 0.9, flat)[..., None])
    sand = blend(
        "#E9B974",
        ("#F4D294", step(-0.3, 0.5, groves)),
        ("#B97448", step(0.86, 0.72, flat + 0.05 * grain)),
        ("#84523F", step(0.7, 0.5, flat)),
    )
    seen = meadow
    for part, color in ((world.snow, snow), (world.red, red), (world.desert, sand)):
        seen = seen + (color - seen) * part.astype(np.float32)[..., None]
    crops, hedges = fields(g)
    farmed = world.green * step(-0.05, -0.2, groves + 0.2 * grain) * step(0.955, 0.975, flat) * ~world.is_isle * step(0.5, 0.7, world.inland) * (1 - world.city)
    seen = mix(seen, mix(crops, rgb("#4F7F42"), (hedges * 0.8)[..., None]), farmed[..., None])
    banks = step(0.85, 0.4, world.river) * step(0.05, 0.12, high) * (world.red + 0.5 * world.green)
    seen = mix(seen, rgb("#6E9A4A"), (banks * 0.8 * step(0.75, 0.9, flat))[..., None])
    beach = step(0.42, 0.2, world.inland + 0.15 * grain) * step(0.6, 0.8, flat) * (1 - world.snow * 0.8)
    beach = np.where(world.rocks > 0.05, 0, beach)
    seen = mix(seen, rgb("#F6E2B0"), beach[..., None])
    for x, y, reach in CRATERS:
        far = np.hypot(g.x - x, g.z - y / SLANT) / reach + 0.2 * rough
        seen = mix(seen, rgb("#F7F1E6"), (step(0.72, 0.5, far) * step(0.2, 0.1, high))[..., None])
        seen = mix(seen, rgb("#4FB8AC"), step(0.42, 0.34, far)[..., None])
    seen = mix(seen, mix(rgb("#A7A39C"), rgb("#D9D2C4"), streets(g)[..., None]), (world.city * (1 - world.parks) * 0.92)[..., None])
    seen = mix(seen, rgb("#EBD9B4"), (world.road * 0.85)[..., None])
    return mix(seen, rgb("#C9AE7C"), step(0.02, -0.01, high)[..., None])


BLOCK = 0.42, 0.36  # distances between two streets


def streets(g):
    """How near the middle of a street each place is."""
    off = lambda at, size: np.abs((at / size) % 1 - 0.5) * size
    return np.maximum(step(0.035, 0.022, off(g.x, BLOCK[0])), step(0.035, 0.022, off(g.z, BLOCK[1])))


def fields(g):
    """A colour for each field of a patchwork, and the hedges between them. Each farm lies as it likes."""
    x, z = g.x + 0.5 * g.noise(2.6, 92, 3), g.z + 0.5 * g.noise(2.6, 93, 3)
    farm = (np.floor(x / 1.9) * 17 + np.floor(z / 1.7) * 31).astype(int) % 97
    turn = farm * 0.61
    along, across = x * np.cos(turn) + z * np.sin(turn), z * np.cos(turn) - x * np.sin(turn)
    strip = np.floor(across / 0.34)
    place = along / 0.95 + 0.37 * strip
    crop = ((np.floor(place) * 7 + strip * 13 + farm * 3) % len(CROPS)).astype(int)
    hedge = np.maximum(np.abs(across / 0.34 - strip - 0.5), np.abs(place - np.floor(place) - 0.5) * 1.0)
    return np.array([rgb(color) for color in CROPS], np.float32)[crop], step(0.42, 0.48, hedge)


def paint(world):
    """The picture of the land in its light."""
    pixel = world.ground.pixel
    down, right = np.gradient(world.height, pixel)
    flat = world.slopes = 1 / np.sqrt(1 + down**2 + right**2)
    facing = np.clip((TOWARD[1] - right * TOWARD[0] - down * TOWARD[2]) * flat, 0, 1)
    above = (0.5 + 0.5 * flat)[..., None]
    light = (facing * world.sun)[..., None] * SUN + (world.sky**1.5)[..., None] * mix(GROUND, SKY, above)
    seen = colors(world, flat) * light.astype(np.float32) * 1.25
    return seen / (1 + seen**4) ** 0.25


class Props:
    """Small things that stand on the land, with the evening light on them."""

    def __init__(self):
        self.places, self.colors, self.faces, self.count = [], [], [], 0

    def add(self, places, colors, faces):
        """Places and colours (things, corners, 3), and the triangles of one thing."""
        things, corners = places.shape[:2]
        first = self.count + np.arange(things)[:, None, None] * corners
        self.places.append(places.reshape(-1, 3))
        self.colors.append(np.broadcast_to(colors, places.shape).reshape(-1, 3))
        self.faces.append((first + np.asarray(faces)).reshape(-1))
        self.count += things * corners

    def nodes(self, name):
        """A node for each part of the map, so that the game draws only those that are seen."""
        places, colors = np.concatenate(self.places), np.concatenate(self.colors).clip(0, 1)
        faces = np.concatenate(self.faces).reshape(-1, 3)
        area = (places[faces[:, 0]][:, [0, 2]] // 12).astype(int) @ (1, 100)
        for place in np.unique(area):
            used, indices = np.unique(faces[area == place], return_inverse=True)
            yield gltf.Node(f"{name}{place}", mesh=Part(places[used] * (-1, 1, 1), colors[used], indices.reshape(-1)))


class Part:
    """A mesh with the light painted on it."""

    parts = ("Painted",)

    def __init__(self, places, colors, indices):
        up = np.tile(np.float32([0, 1, 0]), (len(places), 1))
        self.numbers = places.astype(np.float32), up, colors.astype(np.float32), indices

    def vertices(self, material):
        return self.numbers


def lit(colors, normals, sun):
    """Colours in the light: normals of the same shape, and how much of the sun is seen."""
    facing = np.clip(normals @ TOWARD, 0, 1)[..., None]
    light = facing * np.asarray(sun)[..., None] * SUN + 0.85 * mix(GROUND, SKY, 0.5 + 0.5 * normals[..., 1:2])
    return colors * light * 1.25


def crowns(props, x, y, z, size, sun, profile, tones, shade):
    """Trees: rings of five corners by height and radius, the last one a point; `shade` varies their colours. They
    hardly differ in their turn, so that all can lack the faces that are never seen."""
    corners = np.radians(18 + 72 * np.arange(5))
    angle = corners + 0.12 * np.sin(x * 90)[:, None]
    around = np.stack([np.cos(angle), np.zeros_like(angle), np.sin(angle)], 2)
    places, colors = [], []
    for (high, wide, lean), tone in zip(profile, tones):
        ring = around * wide + (0, high, 0)
        normal = around * np.sqrt(1 - lean**2) + (0, lean, 0)
        if not wide:
            ring, normal = ring[:, :1], normal[:, :1]
        places.append(ring * size[:, None, None] + np.stack([x, y, z], 1)[:, None])
        colors.append(lit(rgb(tone) * shade[:, None, None], normal, sun[:, None]))
    faces = []
    for row, ((y0, wide0, _), (y1, wide1, _)) in enumerate(zip(profile, profile[1:])):
        low, high = row * 5, row * 5 + 5
        for k in range(5):
            after = (k + 1) % 5
            toward = -np.sin(corners[k] + np.radians(36))  # how far the face is turned to the south
            if toward * (y1 - y0) * RISE + (wide0 - wide1) * np.cos(np.radians(36)) * SLANT < 0.02:
                continue
            if wide1:
                faces += [(low + k, low + after, high + k), (low + after, high + after, high + k)]
            else:
                faces.append((low + k, low + after, high))
    props.add(np.concatenate(places, 1), np.concatenate(colors, 1), faces)


# The corners of each visible side of a box, seen from outside. Its back and its bottom are never seen.
SIDES = np.array(
    [
        [(1, 0, -1), (1, 0, 1), (1, 1, 1), (1, 1, -1)],
        [(-1, 0, 1), (-1, 0, -1), (-1, 1, -1), (-1, 1, 1)],
        [(-1, 0, -1), (1, 0, -1), (1, 1, -1), (-1, 1, -1)],
        [(-1, 1, -1), (1, 1, -1), (1, 1, 1), (-1, 1, 1)],
    ],
    float,
)
OUTWARD = np.array([(1, 0, 0), (-1, 0, 0), (0, 0, -1), (0, 1, 0)], float)


def boxes(props, places, sizes, walls, roofs, sun, turn=0.0):
    """Upright boxes on these places (boxes, 3), with half their width and depth, and their height."""
    places = np.atleast_2d(np.asarray(places, float))
    sizes = np.broadcast_to(np.asarray(sizes, float), places.shape)
    turn, sun = np.broadcast_to(turn, len(places)), np.broadcast_to(sun, len(places))
    corners = SIDES[None] * sizes[:, None, None, [0, 2, 1]]
    c, s = np.cos(turn)[:, None, None], np.sin(turn)[:, None, None]
    spin = lambda v, c, s: np.stack([v[..., 0] * c - v[..., 2] * s, v[..., 1], v[..., 0] * s + v[..., 2] * c], -1)
    corners = spin(corners, c, s) + places[:, None, None]
    normals = spin(np.broadcast_to(OUTWARD, (len(places), 4, 3)), c[..., 0], s[..., 0])
    tones = np.stack([np.broadcast_to(walls, (len(places), 3))] * 3 + [np.broadcast_to(roofs, (len(places), 3))], 1)
    colors = lit(tones, normals, sun[:, None])[:, :, None]
    foot = np.array([0.72, 0.72, 1, 1])[:, None]  # darker at the ground
    colors = np.broadcast_to(colors, corners.shape) * np.where(np.arange(4)[:, None, None] < 3, foot, 1)
    faces = [(k + a, k + b, k + c) for k in (0, 4, 8, 12) for a, b, c in ((0, 1, 2), (0, 2, 3))]
    props.add(corners.reshape(len(places), 16, 3), colors.reshape(len(places), 16, 3), faces)


class Builder:
    """Puts things on the land, where it lets them stand."""

    def __init__(self, world):
        self.world, self.chance = world, np.random.default_rng(4)
        self.bases = np.array(list(positions().values()))

    def at(self, field, x, z):
        g = self.world.ground
        column = np.searchsorted(g.x[0], x).clip(0, g.x.size - 1)
        row = np.searchsorted(g.z[:, 0], z).clip(0, g.z.size - 1)
        return field[row, column]

    def is_free(self, x, z, reach=0.95):
        """Whether a place lies neither below a base nor on a road."""
        y = z * SLANT + self.at(self.world.height, x, z) * RISE
        far = np.hypot(x[:, None] - self.bases[:, 0], (y[:, None] - self.bases[:, 1]) / SLANT)
        return (far.min(1) > reach) & (self.at(self.world.road, x, z) < 0.2)

    def pick(self, amount, count):
        """So many places, more of them where the amount is greater."""
        g = self.world.ground
        weight = amount.astype(np.float64).reshape(-1)
        row, column = np.divmod(self.chance.choice(weight.size, count, p=weight / weight.sum()), amount.shape[1])
        jitter = self.chance.uniform(-0.5, 0.5, (2, count)) * g.pixel
        x, z = g.x[0, column] + jitter[0], g.z[row, 0] + jitter[1]
        free = self.is_free(x, z)
        return x[free], z[free]

    def trees(self, props, amount, count, size, profile, tones):
        x, z = self.pick(amount, count)
        order = np.argsort(-z)
        x, z = x[order], z[order]
        grown = self.chance.uniform(0.75, 1.25, len(x)) * size
        crowns(
            props, x, self.at(self.world.height, x, z) - 0.02, z, grown, 0.25 + 0.75 * self.at(self.world.sun, x, z),
            profile, tones, self.chance.uniform(0.82, 1.15, len(x)),
        )  # fmt: skip

    def woods(self, props):
        round_ = [(0.05, 0.34, 0), (0.5, 0.46, 0.35), (1.05, 0, 1)]
        pointed = [(0.05, 0.36, 0.25), (1.35, 0, 1)]
        w = self.world
        self.trees(props, w.woods, 9000, 0.19, round_, ("#2C6238", "#4C8F45", "#9CC45A"))
        firs = w.snow * step(0.95, 0.6, w.height + 0.4 * w.rough) * step(0.5, 0.9, w.inland) * step(0.05, 0.2, w.slopes)
        self.trees(props, firs, 3500, 0.18, pointed, ("#23503F", "#C4D6DC"))
        palms = step(0.5, 0.3, np.abs(w.inland - 0.55)) * w.is_isle * step(0.8, 0.9, w.slopes)
        self.trees(props, palms, 1400, 0.13, round_, ("#3B6E35", "#5FA048", "#B7D06A"))

    def city(self, props):
        """Four houses in each block, high ones near the bay."""
        w, chance = self.world, self.chance
        x, z = np.meshgrid(np.arange(-12, 24) * BLOCK[0], np.arange(-20, 20) * BLOCK[1])
        quarters = [(a * 0.095, b * 0.08) for a in (-1, 1) for b in (-1, 1)]
        x, z = (np.concatenate([at.reshape(-1) + part[k] for part in quarters]) for k, at in enumerate((x, z)))
        stands = (self.at(w.city, x, z) > 0.6) & self.is_free(x, z, 1.1) & (self.at(w.parks, x, z) < 0.1)
        x, z = x[stands], z[stands]
        y = self.at(w.height, x, z)
        middle = step(2.6, 0.3, np.hypot(x - 3.6, (z - 2.6) * 1.1))
        high = 0.07 + chance.uniform(0.02, 0.13, len(x)) + 0.95 * middle**1.5 * chance.uniform(0.15, 1, len(x)) ** 1.6
        half = chance.uniform(0.055, 0.078, (2, len(x)))
        walls = np.array([rgb(c) for c in ("#E4E8EE", "#D6C3A6", "#9DB4CF", "#F0DFC4", "#BCCBDA", "#B59E90")])
        color = walls[chance.integers(len(walls), size=len(x))]
        places, flat = np.stack([x, y - 0.03, z], 1), chance.uniform(size=len(x)) < 0.72
        roofs = np.where((high < 0.22)[:, None] & ~flat[:, None], rgb("#B9806A"), color * 0.9 + 0.04)
        boxes(props, places, np.stack([half[0], half[1], high + 0.03], 1), color, roofs, 1.0)
        tops = np.stack([half[0] * 0.6, half[1] * 0.6, high * 0.25], 1)
        tall = high > 0.4
        boxes(props, (places + np.stack([0 * x, high + 0.03, 0 * x], 1))[tall], tops[tall], color[tall], color[tall], 1.0)

    def villages(self, props):
        """Houses with red roofs along the roads, and around the bases."""
        w = self.world
        amount = step(0.02, 0.2, w.near_road) * step(0.93, 0.97, w.slopes) * step(0.3, 0.5, w.inland) * (1 - w.snow * 0.6)
        x, z = self.pick(amount * step(0.1, 0.4, w.ground.noise(1.7, 99, 2)), 420)
        chance, y = self.chance, self.at(w.height, x, z)
        turn = chance.uniform(-0.5, 0.5, len(x))
        half = chance.uniform(0.045, 0.065, len(x))
        boxes(
            props, np.stack([x, y - 0.02, z], 1), np.stack([half, half * 0.8, half * 1.3 + 0.02], 1),
            rgb("#F0E4CE"), rgb("#B86A50"), 1.0, turn,
        )  # fmt: skip

    def bridge(self, props):
        """A red bridge over the bay."""
        steel, x = rgb("#E0583A"), -1.6
        deck = [(x, 0.22, z) for z in np.arange(-3.4, 2.4, 0.2)]
        boxes(props, deck, (0.06, 0.1, 0.03), steel * 0.8, rgb("#7C8690"), 1.0)
        for z in (-1.75, 0.75):
            for side in (-0.07, 0.07):
                boxes(props, (x + side, -0.1, z), (0.022, 0.03, 1.0), steel, steel, 1.0)
            boxes(props, (x, 0.78, z), (0.07, 0.02, 0.05), steel, steel, 1.0)
        z = np.arange(-3.2, 2.3, 0.06)
        off = np.abs(z + 0.5)
        rise = np.where(off < 1.25, (off / 1.25) ** 2, np.clip(1 - (off - 1.25) / 1.45, 0, 1) ** 1.2)
        for side in (-0.07, 0.07):
            boxes(
                props, np.stack([np.full(len(z), x + side), 0.25 + 0.6 * rise, z], 1), (0.007, 0.036, 0.018),
                steel, steel, 1.0,
            )  # fmt: skip


def solids(props, mesh, at, scale):
    """A model of the battles' scenery, in this light; x points left in it."""
    for part in mesh.parts:
        triangles, colors = mesh.triangles(part)
        normals = face_normals(triangles) * (-1, 1, 1)
        normals = normals / np.linalg.norm(normals, axis=1, keepdims=True)
        shown = lit(colors[..., :3], np.repeat(normals[:, None], 3, 1), np.ones((len(triangles), 3)))
        places = triangles * (-scale, scale, scale) + at
        props.add(places, shown, [(0, 1, 2)])


FLEET = [
    (ships.carrier, -30.5, 3.6, 60),
    (ships.destroyer, -32.2, 2.8, 60),
    (ships.destroyer, -29.4, 5.2, 60),
    (ships.destroyer, -28.7, 2.5, 60),
    (ships.rig, -33.5, -4.0, 20),
    (ships.rig, -24.0, -8.6, 65),
    (ships.freighter, -16.5, -9.3, 110),
    (ships.freighter, -9.4, 5.0, 95),
    (ships.freighter, 2.0, -15.2, 80),
]


def wakes(g):
    """The foam behind ships under way."""
    foam = np.zeros((g.z.size, g.x.size), np.float32)
    for make, x, y, heading in FLEET:
        if make is ships.rig:
            continue
        turn, dx, dz = np.radians(heading), g.x - x, g.z - y / SLANT
        behind = -(dx * np.sin(turn) + dz * np.cos(turn))
        aside = np.abs(dx * np.cos(turn) - dz * np.sin(turn))
        own = step(-0.5, -0.3, behind) * step(4.2, 0.5, behind) * step(1.3, 0.5, aside / (0.10 + behind.clip(0) * 0.07))
        foam = np.maximum(foam, own)
    return foam


def land(world):
    """The ground in tiles, so that the game draws only what is seen."""
    g = world.ground
    high = np.pad(world.height[:: g.fine, :: g.fine], ((0, 1), (0, 1)), mode="edge")
    cell = g.cell[0]
    x = (np.arange(g.columns + 1) - g.columns / 2) * cell
    z = (np.arange(g.rows + 1) - g.rows / 2) * cell
    x, z = np.meshgrid(x, z)
    places = np.stack([-x, high, z], 2)
    normals = np.broadcast_to((0.0, 1.0, 0.0), places.shape)
    uv = np.stack(np.meshgrid(*((np.arange(n + 1) + 0.5 / g.fine) / n for n in (g.columns, g.rows))), 2)
    for row in range(0, g.rows, 32):
        for column in range(0, g.columns, 32):
            part = slice(row, row + 33), slice(column, column + 33)
            tile = tile_of(places[part], normals[part], uv[part], -0.3, skirt=0.15)
            if tile:
                yield gltf.Node(f"Land{row}_{column}", mesh=tile)


def shallows(world):
    """Red: how near the sea's ground is, 1 on land. Green: foam of ships. Blue: how much sun the water gets."""
    near = np.clip(1 + world.height / 0.95, 0, 1)
    return np.stack([near, wakes(world.ground), world.sun], 2)[::3, ::3]


def make(out):
    world = World()
    picture = paint(world)
    save_picture(out / "worldmap" / "map-land.jpg", picture)
    save_picture(out / "worldmap" / "map-shallows.png", shallows(world)[::-1])
    gltf.save(out / "models" / "worldmap" / "land.glb", gltf.Node("Land", children=list(land(world))))
    builder, woods, towns = Builder(world), Props(), Props()
    builder.woods(woods)
    for build in (builder.city, builder.villages, builder.bridge):
        build(towns)
    for make_, x, y, heading in FLEET:
        solids(towns, ships.placed(make_, 0, 0, heading)[0], (x, 0, y / SLANT), 1 / 175)
    nodes = [*woods.nodes("Woods"), *towns.nodes("Towns")]
    gltf.save(out / "models" / "worldmap" / "props.glb", gltf.Node("Props", children=nodes))


if __name__ == "__main__":
    import sys

    make(Path(sys.argv[1]))
