"""Wide land for battles: a field of heights, with the light of its scene painted on it.

x points right, y up and z forward, as in the game."""

import re
from pathlib import Path

import numpy as np
from PIL import Image

import gltf
from mesh import mix, rgb
from noise import bumps, layers

SCENES = Path(__file__).resolve().parents[2] / "assets" / "terrain"
ARENA, FAR = 7200, 24000
TILES = 10  # meshes along each side of the land
SKIRT = 25


def step(low, high, value):
    t = np.clip((value - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)


class Ground:
    """Places on a square of land: corners `cell` metres apart in the arena, wider and wider behind it, and
    `fine` pixels between them."""

    def __init__(self, cell, fine):
        side = [float(ARENA)]
        while side[-1] < FAR:
            side.append(side[-1] + cell * 1.045 ** len(side))
        inner = np.arange(-ARENA + cell, ARENA, cell)
        self.corners = np.concatenate([-np.array(side[::-1]), inner, side])
        self.cells, self.fine = len(self.corners) - 1, fine
        self.pixels = np.interp(np.arange(self.cells * fine) / fine, np.arange(self.cells + 1), self.corners)
        self.x = self.pixels[None].astype(np.float32)
        self.z = self.pixels[:, None].astype(np.float32)
        wide = np.gradient(self.pixels).astype(np.float32) * fine
        self.cell = np.maximum(wide[:, None], wide)

    def bumps(self, size, seed, count, bend):
        """Layers of bumps, each half as wide as the one before; those fade that are finer than the corners."""
        x, z = self.x, self.z
        if bend:
            aside, along = (bend * bumps(x, z, size * 0.9, seed + own) for own in (70, 71))
            x, z = x + aside, z + along
        for k in range(count):
            seen = step(1.2, 3, size / 2**k / self.cell) if size / 2**k < 3 * self.cell.max() else 1
            yield k, bumps(x, z, size / 2**k, seed + k), seen

    def noise(self, size, seed, count=1, fade=0.5, bend=0):
        """Soft hills so wide, with finer ones on them; -1 to 1. A bend in metres makes them winding."""
        total = sum(part * seen * fade**k for k, part, seen in self.bumps(size, seed, count, bend))
        return total / sum(fade**k for k in range(count))

    def ridges(self, size, seed, count=4, bend=0):
        """Sharp crests so far apart, 0 to 1; the lower land between them is smooth."""
        total, weight = 0, 1
        for k, part, seen in self.bumps(size, seed, count, bend):
            crest = (1 - np.abs(part * 1.25).clip(0, 1)) ** 2
            total, weight = total + 0.5**k * weight * crest * seen, crest
        return total / (2 - 0.5 ** (count - 1))

    def speckle(self):
        """Another number at each place, 0 to 1: treetops, seen from above."""
        return np.random.default_rng(5).random((len(self.pixels),) * 2, np.float32)

    def far(self, x, z):
        """How far each place is from one."""
        return np.hypot(self.x - x, self.z - z)

    def window(self, x, z, reach):
        """The rows and columns around a place."""
        low, high = (np.searchsorted(self.pixels, (at - reach, at + reach)) for at in (z, x))
        return slice(*low), slice(*high)

    def stamp(self, height, x, z, reach, shape):
        """Changes the heights around a place: the shape gets them with x and z from the place on."""
        rows, columns = self.window(x, z, reach)
        height[rows, columns] = shape(height[rows, columns], self.x[:, columns] - x, self.z[rows] - z)

    def at_corners(self, field):
        whole = field[:: self.fine, :: self.fine]
        return np.pad(whole, ((0, 1), (0, 1)), mode="edge")

    def between_corners(self, corners):
        """What the triangles between the corners show, at every pixel."""
        part = np.arange(self.fine, dtype=np.float32) / self.fine
        rows = (corners[:-1, None] * (1 - part[:, None]) + corners[1:, None] * part[:, None]).reshape(
            -1, corners.shape[1]
        )
        return (rows[:, :-1, None] * (1 - part) + rows[:, 1:, None] * part).reshape(len(rows), -1)


class Light:
    """The light of a scene, as its file says."""

    def __init__(self, name):
        text = (SCENES / f"{name}.scene").read_text()
        find = lambda pattern: re.search(pattern, text)[1]
        down, turn = (np.radians(float(part)) for part in find(r"Sun\n    angles = (.*)").split(",")[:2])
        self.toward = -np.array([np.sin(turn) * np.cos(down), -np.sin(down), np.cos(turn) * np.cos(down)])
        self.sun, self.sky, self.ground = (
            rgb(find(pattern))
            for pattern in (r"\n        color = (.*)", "skyLight = (.*)", "groundLight = (.*)")
        )


def moved(pixels, field, x, z):
    """The field, moved by x and z metres."""
    rows, columns = (np.interp(pixels + by, pixels, np.arange(len(pixels))) for by in (z, x))
    r, c = rows.astype(int), columns.astype(int)
    v, u = (rows - r).astype(np.float32)[:, None], (columns - c).astype(np.float32)
    r2, c2 = np.minimum(r + 1, len(r) - 1), np.minimum(c + 1, len(c) - 1)
    across = field[:, c] * (1 - u) + field[:, c2] * u
    return across[r] * (1 - v) + across[r2] * v


def shade(ground, height, light):
    """How much of the sun and how much of the sky each place sees. Coarse: nobody sees sharp edges there."""
    pixels, low = ground.pixels[::2], np.ascontiguousarray(height[::2, ::2])
    x, y, z = light.toward / np.hypot(light.toward[0], light.toward[2])
    sun = np.ones_like(low)
    way = 24.0
    while way * y < low.max() - low.min() and way < 6000:
        above = low + way * y - moved(pixels, low, way * x, way * z)
        sun = np.minimum(sun, 0.5 + above / (way * 0.09 + 6))
        way *= 1.13
    sky = 0
    for reach in (40, 160, 500):
        for turn in np.arange(8) * np.pi / 4 + reach:
            rise = (moved(pixels, low, np.cos(turn) * reach, np.sin(turn) * reach) - low) / reach
            sky = sky + 1 / np.sqrt(1 + np.clip(rise, 0, None) ** 2) - 0.35 * np.clip(rise, 0, 1)
    end = len(ground.pixels)
    return [np.repeat(np.repeat(part.clip(0, 1), 2, 0), 2, 1)[:end, :end] for part in (sun, sky / 24)]


def painted(ground, height, color, light):
    """The picture of the land as it is seen in its light."""
    down, right = np.gradient(height, ground.pixels, ground.pixels)
    long = 1 / np.sqrt(1 + down**2 + right**2)
    x, y, z = light.toward
    facing = np.clip((y - right * x - down * z) * long, 0, 1)
    sun, sky = shade(ground, height, light)
    above = 0.5 + 0.5 * long
    light_ = (facing * sun)[..., None] * light.sun + sky[..., None] * mix(
        light.ground, light.sky, above[..., None]
    )
    seen = color * light_.astype(np.float32)
    return seen / (1 + seen**4) ** 0.25


class Tile:
    """A part of the land, or what grows there, as a mesh with a picture."""

    parts = ("Matt",)

    def __init__(self, places, normals, uv, indices, light=1):
        colors = np.hstack([np.ones((len(uv), 4)) * light, uv])
        self.numbers = *(part.astype(np.float32) for part in (places, normals, colors)), indices

    def vertices(self, material):
        return self.numbers


def tiles(ground, height, lowest):
    """The land in squares, without what lies deeper than `lowest`."""
    y = ground.at_corners(height)
    x, z = np.meshgrid(ground.corners, ground.corners)
    down, right = np.gradient(y, ground.corners, ground.corners)
    normals = np.stack([right, np.ones_like(y), -down], 2)
    normals /= np.linalg.norm(normals, axis=2, keepdims=True)
    places = np.stack([-x, y, z], 2)
    uv = (np.arange(ground.cells + 1) + 0.5 / ground.fine) / ground.cells
    uv = np.stack(np.meshgrid(uv, uv), 2)
    wide = -(-ground.cells // TILES)
    for row in range(0, ground.cells, wide):
        for column in range(0, ground.cells, wide):
            part = slice(row, row + wide + 1), slice(column, column + wide + 1)
            tile = tile_of(places[part], normals[part], uv[part], lowest)
            if tile:
                yield gltf.Node(f"Land{row // wide}_{column // wide}", mesh=tile)


def tile_of(places, normals, uv, lowest, skirt=SKIRT):
    """A part of the land. It has a skirt that reaches below its neighbours, so that no gap opens where they are
    drawn with fewer triangles."""
    places, normals, uv = (
        np.pad(each, ((1, 1), (1, 1), (0, 0)), mode="edge") for each in (places, normals, uv)
    )
    for rim, border, inner in ((0, 1, 2), (-1, -2, -3)):
        for lines in (places, places.swapaxes(0, 1)):
            lines[rim, :, ::2] += (lines[border, :, ::2] - lines[inner, :, ::2]) * 0.2
    places[[0, -1], :, 1] -= skirt
    places[1:-1, [0, -1], 1] -= skirt
    number = np.arange(places.shape[0] * places.shape[1]).reshape(places.shape[:2])
    a, b, c, d = number[:-1, :-1], number[1:, :-1], number[1:, 1:], number[:-1, 1:]
    y = places[..., 1].reshape(-1)
    flat = (np.abs(y[a] - y[c]) < np.abs(y[b] - y[d]))[..., None, None]
    one, other = (
        np.stack([np.stack(k, 2) for k in pair], 2)
        for pair in (((a, c, b), (a, d, c)), ((a, d, b), (b, d, c)))
    )
    triangles = np.where(flat, one, other).reshape(-1, 3)
    triangles = triangles[y[triangles].max(1) > lowest]
    if not len(triangles):
        return None
    used, indices = np.unique(triangles, return_inverse=True)
    pick = lambda values: values.reshape(len(y), -1)[used].astype(np.float32)
    return Tile(pick(places), pick(normals), pick(uv), indices.reshape(-1))


def save_picture(path, colors):
    path.parent.mkdir(parents=True, exist_ok=True)
    Image.fromarray((colors.clip(0, 1) * 255 + 0.5).astype(np.uint8)).save(path, quality=88)


def shallows(ground, height, deep, surf, wakes):
    """Seen from above, how near the sea's ground is: 1 on land, 0 where it is deep and at the edges. Without surf
    the water is calm at the coast. Ships leave foam: (x, z, heading) of each."""
    places = (np.arange(1024) + 0.5) / 1024 * 2 * ARENA - ARENA
    nearest = np.searchsorted(ground.pixels, places).clip(0, len(ground.pixels) - 1)
    near = np.clip(1 + height[np.ix_(nearest, nearest)] / deep, 0, 1) * surf
    for x, z, heading in wakes:
        turn = np.radians(heading)
        off = places - x, places[:, None] - z
        behind = 130 - (off[0] * np.sin(turn) + off[1] * np.cos(turn))
        aside = np.abs(off[0] * np.cos(turn) - off[1] * np.sin(turn))
        foam = (
            step(0, 60, behind)
            * step(900, 150, behind)
            * step(1.3, 0.5, aside / (20 + behind.clip(0) * 0.05))
        )
        near = np.maximum(near, 0.97 * foam)
    edge = step(1, 0.96, np.abs(places) / ARENA)
    return (near * edge * edge[:, None])[::-1]


def grain():
    """What the ground looks like from near, which repeats at its edges. Red: coarse, green: fine, blue: layers of
    rock, from bottom to top; opacity: tufts and stones, light on one side and dark on the other."""
    size = 256
    rows = np.arange(size)[:, None]
    bent = (rows + 5 * layers((size, size), 3, 5, 3)).astype(int) % size
    lines = layers((size, 1), 4, 11, 3, 0.6)[:, 0]
    high = layers((size, size), 24, 21, 2, 0.7) + 0.5 * layers((size, size), 5, 31, 2)
    tufts = step(0.2, 0.7, high)
    side = np.roll(tufts, (-2, 2), (0, 1)) - np.roll(tufts, (2, -2), (0, 1))
    parts = [
        layers((size, size), 6, 1, 5, 0.7),
        layers((size, size), 16, 7, 4, 0.8),
        lines[bent] * 1.3,
        1.1 * side - 0.35 * (tufts - tufts.mean()),
    ]
    return 0.5 + 0.5 * np.stack(parts, 2)
