"""A sea of clouds at dawn. Lengths are kilometres; x points right, y up, z away from us."""

import numpy as np
from PIL import Image, ImageFilter

from effects import step
from mesh import rgb
from noise import billows

SIZE = (2048, 1280)
COARSER = 2  # clouds are soft, so a smaller picture is enough
VIEW = np.tan(np.radians(58) / 2)
SUN = np.array([0.29, 0.085, 1.0]) / np.linalg.norm([0.29, 0.085, 1.0])


def linear(text):
    """A colour as an amount of light."""
    return rgb(text) ** 2.2


HAZE, GOLD = linear("#F0B49A"), linear("#FFB36B")


def sky(ways):
    """What is seen along each way where no cloud is."""
    up, near = np.clip(ways[:, 1:2], 0, 1), np.clip(ways @ SUN, 0, 1)[:, None]
    low = 1 - np.exp(-up * 7)
    color = linear("#FFC98F") * (1 - low) + linear("#B58FB8") * low
    high = step(0.02, 0.36, up)
    color = color * (1 - high) + linear("#17458F") * high
    color = color + linear("#FFB060") * (0.24 * near**8 + 0.45 * near**60)
    color = color + linear("#FFE9B8") * (4 * near**9000 + 0.9 * near**700)
    deep = step(0, 0.12, -ways[:, 1:2])
    return color * (1 - deep) + linear("#A594BE") * deep


class Clouds:
    """Heaped clouds in a grid of cells, with how much cloud lies between each and the sun."""

    CELL = 0.06
    LOW, HIGH, EYE = np.array([(-14, 0, 1), (14, 3.6, 30), (0, 1.7, -1.5)], np.float32)

    def __init__(self):
        self.chance = np.random.default_rng(7)
        self.noise = billows(96, 6, 4)
        self.depth = np.zeros(((self.HIGH - self.LOW) / self.CELL).astype(int), np.float32)
        self.add_sea()
        for x, z, height, width in (
            (-7.2, 11, 2.9, 1.7),
            (-10.5, 17, 3.2, 2.0),
            (-4.3, 19, 1.6, 1.2),
            (8.0, 13, 2.5, 1.7),
            (11.5, 20, 3.0, 2.3),
            (5.0, 24, 1.5, 1.5),
            (-4.8, 7.2, 0.95, 0.9),
            (5.2, 7.5, 0.8, 0.9),
            (-1, 27, 1.1, 1.6),
            (2.5, 12, 0.7, 1.0),
        ):
            self.add_tower(x, z, height, width)
        rough = 0.085 * self.tiled(4.6) + 0.03 * self.tiled(1.7) - 0.16
        self.depth = np.where(self.depth > 0, self.depth + rough, -1)
        cloud = np.clip(self.depth / 0.05, 0, 1)
        self.shade = sum(self.moved(cloud, SUN * 0.16 * k) for k in range(1, 17)) * 0.16
        self.cover = np.cumsum(cloud[:, ::-1], 1)[:, ::-1] * self.CELL

    def add_ball(self, middle, radius):
        """Adds a ball of cloud. The deeper a cell lies in it, the larger is its number."""
        middle = np.array(middle)
        low = np.clip((middle - radius - self.LOW) / self.CELL, 0, self.depth.shape).astype(int)
        high = np.clip((middle + radius - self.LOW) / self.CELL + 1, 0, self.depth.shape).astype(int)
        area = tuple(slice(a, b) for a, b in zip(low, high))
        away = [
            ((np.arange(a, b) + 0.5) * self.CELL + corner - at) ** 2
            for a, b, corner, at in zip(low, high, self.LOW, middle)
        ]
        far = np.sqrt(away[0][:, None, None] + away[1][:, None] + away[2])
        self.depth[area] = np.maximum(self.depth[area], (1 - far / radius) * min(radius, 0.8))

    def add_sea(self):
        for x, z in self.chance.uniform(self.LOW[[0, 2]], self.HIGH[[0, 2]], (2600, 2)):
            swell = np.sin(x * 0.9 + 1) * np.sin(z * 0.7) + 0.6 * np.sin(x * 1.9 + z * 1.3)
            self.add_ball(
                (x, 0.25 + 0.22 * swell + self.chance.normal(0, 0.06), z), self.chance.uniform(0.35, 0.75)
            )

    def add_tower(self, x, z, height, width):
        """Adds a tower of cloud, which is wide below and rounder above."""
        for _ in range(int(60 + 90 * height)):
            up, angle = self.chance.uniform() ** 0.8, self.chance.uniform(0, 2 * np.pi)
            out = width * (0.35 + 0.9 * np.sin(np.pi * min(up * 0.8 + 0.18, 1)) ** 0.8) * (1 - 0.35 * up)
            out *= self.chance.uniform() ** 0.6
            radius = self.chance.uniform(0.22, 0.5) * (1.15 - 0.5 * up) * (0.7 + width * 0.3)
            self.add_ball((x + np.cos(angle) * out, 0.2 + up * height, z + np.sin(angle) * out), radius)

    def tiled(self, size):
        """The noise in every cell, repeated after so many kilometres."""
        places = [(np.arange(n) * self.CELL * 96 / size).astype(int) % 96 for n in self.depth.shape]
        return self.noise[np.ix_(*places)]

    def moved(self, cells, way):
        """What lies this way from every cell."""
        shift = np.round(way / self.CELL).astype(int)
        result = np.zeros_like(cells)
        into = tuple(slice(max(-k, 0), n - max(k, 0)) for k, n in zip(shift, cells.shape))
        result[into] = cells[tuple(slice(max(k, 0), n + min(k, 0)) for k, n in zip(shift, cells.shape))]
        return result

    def draw(self, ways, steps=150):
        """Colours, and how much of what lies behind is seen: by small steps away from the eye."""
        clear, color = np.ones(len(ways), np.float32), np.zeros((len(ways), 3), np.float32)
        near = np.clip(ways @ SUN, 0, 1)
        toward_sun = 0.28 + 0.5 * near**6 + 0.9 * near**40
        jitter = self.chance.random(len(ways), np.float32)
        for far in np.geomspace(3, 32, steps):
            length = far * (32 / 3) ** (1 / steps) - far
            rays = np.flatnonzero(clear > 0.02)
            places = self.EYE + ways[rays] * (far + length * jitter[rays])[:, None]
            inside = np.all((places > self.LOW) & (places < self.HIGH - self.CELL), 1)
            rays, places = rays[inside], places[inside]
            thick, cells = self.thickness(places)
            rays, thick, cells = rays[thick > 0], thick[thick > 0], tuple(part[thick > 0] for part in cells)
            lit = self.light(cells, toward_sun[rays])
            haze = 1 - np.exp(-far / 26)
            lit = lit * (1 - haze) + HAZE * haze * (0.8 + 0.9 * near[rays, None] ** 3)
            hidden = 1 - np.exp(-thick * length * 11)
            color[rays] += (clear[rays] * hidden)[:, None] * lit
            clear[rays] *= 1 - hidden
        return color, clear[:, None]

    def thickness(self, places):
        """How thick the clouds are at these places. Cells are taken at random about each place, which smooths
        them."""
        random = self.chance.random((len(places), 3), np.float32) - 0.5
        cells = (
            ((places - self.LOW) / self.CELL + random)
            .astype(np.int32)
            .clip(0, np.array(self.depth.shape) - 1)
        )
        cells = tuple(cells.T)
        fine = tuple((places * (96 / 0.9) + random).astype(np.int32).T % 96)
        return np.clip((self.depth[cells] + 0.012 * self.noise[fine]) / 0.04, 0, 1), cells

    def light(self, cells, toward_sun):
        shade, cover = self.shade[cells], self.cover[cells]
        sun = (np.exp(-shade * 6) + 0.22 * np.exp(-shade * 1.3)) * toward_sun
        return (
            sun[:, None] * linear("#FFB070") * 3.0
            + np.exp(-cover * 1.5)[:, None] * linear("#7FA0EC") * 0.5
            + linear("#4A55A0") * 0.16
        )


def draw_sky():
    width, height = SIZE[0] // COARSER, SIZE[1] // COARSER
    x, y = np.meshgrid((np.arange(width) + 0.5) * 2 / width - 1, 1 - (np.arange(height) + 0.5) * 2 / height)
    ways = np.stack([x * VIEW, y * VIEW * height / width + 0.02, np.ones_like(x)], 2).reshape(-1, 3)
    ways /= np.linalg.norm(ways, axis=1, keepdims=True)
    color, clear = Clouds().draw(ways.astype(np.float32))
    picture = to_screen((color + clear * sky(ways)).reshape(height, width, 3))
    return picture.filter(ImageFilter.MedianFilter(3)).resize(SIZE, Image.LANCZOS)


def to_screen(color):
    """The picture of these amounts of light. Bright parts are kept from burning out."""
    color = (color / (1 + color * 0.28)).clip(0, 1) ** (1 / 2.2)
    color = 0.75 * color + 0.25 * color**2 * (3 - 2 * color)
    grey = color.mean(2, keepdims=True)
    return Image.fromarray(((grey + (color - grey) * 1.15).clip(0, 1) * 255).astype(np.uint8))
