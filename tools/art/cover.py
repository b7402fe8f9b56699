"""The picture behind the loading page: planes over a sea of clouds at dawn.

Lengths are kilometres in the sky and metres about the planes; x points right, y up, z away from us.
"""

import numpy as np
from PIL import Image, ImageDraw, ImageFilter

import planes
from effects import step
from mesh import rgb
from noise import billows
from raster import raster

SIZE = (2048, 1280)
COARSER = 2  # clouds are soft
VIEW = np.tan(np.radians(58) / 2)
SUN = np.array([0.29, 0.085, 1.0]) / np.linalg.norm([0.29, 0.085, 1.0])


def light(text):
    """A colour as an amount of light."""
    return rgb(text) ** 2.2


HAZE, GOLD = light("#F0B49A"), light("#FFB36B")


def sky(ways):
    """What is seen along each way where no cloud is."""
    up, near = np.clip(ways[:, 1:2], 0, 1), np.clip(ways @ SUN, 0, 1)[:, None]
    low = 1 - np.exp(-up * 7)
    color = light("#FFC98F") * (1 - low) + light("#B58FB8") * low
    high = step(0.02, 0.36, up)
    color = color * (1 - high) + light("#17458F") * high
    color = color + light("#FFB060") * (0.24 * near**8 + 0.45 * near**60)
    color = color + light("#FFE9B8") * (4 * near**9000 + 0.9 * near**700)
    deep = step(0, 0.12, -ways[:, 1:2])
    return color * (1 - deep) + light("#A594BE") * deep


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
        """The deeper within a ball, the larger the number."""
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
            self.add_ball((x, 0.25 + 0.22 * swell + self.chance.normal(0, 0.06), z), self.chance.uniform(0.35, 0.75))

    def add_tower(self, x, z, height, width):
        """Wide below, rounder above."""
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
        """Cells are taken at random about each place, which smooths them."""
        random = self.chance.random((len(places), 3), np.float32) - 0.5
        cells = ((places - self.LOW) / self.CELL + random).astype(np.int32).clip(0, np.array(self.depth.shape) - 1)
        cells = tuple(cells.T)
        fine = tuple((places * (96 / 0.9) + random).astype(np.int32).T % 96)
        return np.clip((self.depth[cells] + 0.012 * self.noise[fine]) / 0.04, 0, 1), cells

    def light(self, cells, toward_sun):
        shade, cover = self.shade[cells], self.cover[cells]
        sun = (np.exp(-shade * 6) + 0.22 * np.exp(-shade * 1.3)) * toward_sun
        return (
            sun[:, None] * light("#FFB070") * 3.0
            + np.exp(-cover * 1.5)[:, None] * light("#7FA0EC") * 0.5
            + light("#4A55A0") * 0.16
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
    """Bright parts are kept from burning out."""
    color = (color / (1 + color * 0.28)).clip(0, 1) ** (1 / 2.2)
    color = 0.75 * color + 0.25 * color**2 * (3 - 2 * color)
    grey = color.mean(2, keepdims=True)
    return Image.fromarray(((grey + (color - grey) * 1.15).clip(0, 1) * 255).astype(np.uint8))


class Flight:
    """A plane in the picture, and the trails of its wing tips."""

    FINER = 2

    def __init__(self, plane, at, yaw, pitch, roll, haze=0.0):
        """at: metres from the eye; at yaw 0 it flies away from us, at 180 towards us."""
        self.model, self.at, self.haze = plane().root(), np.array(at, float), haze
        a, b, c = np.radians((yaw, pitch, roll))
        turn = np.array([(np.cos(a), 0, np.sin(a)), (0, 1, 0), (-np.sin(a), 0, np.cos(a))])
        lift = np.array([(1, 0, 0), (0, np.cos(b), np.sin(b)), (0, -np.sin(b), np.cos(b))])
        lean = np.array([(np.cos(c), -np.sin(c), 0), (np.sin(c), np.cos(c), 0), (0, 0, 1)])
        self.turn = turn @ lift @ lean * (-1, 1, 1)  # models have x on the left

    def place(self, places):
        return places @ self.turn.T + self.at

    def seen(self, places):
        """Pixels from the upper left corner."""
        scale = SIZE[0] / 2 / VIEW / places[..., 2:]
        return places[..., :2] * (1, -1) * scale + (SIZE[0] / 2, SIZE[1] / 2)

    def draw(self, picture):
        self.draw_trails(picture)
        materials, places, normals, colors = zip(*self.model.faces())
        shine = np.concatenate([np.full(len(part), name == "Glass") for name, part in zip(materials, places)])
        glow = np.concatenate([np.full(len(part), name == "Glow") for name, part in zip(materials, places)])
        places, normals, colors = (np.concatenate(parts) for parts in (places, normals, colors))
        places = self.place(places)
        flat = self.seen(places)
        low = np.clip(flat.min((0, 1)).astype(int) - 1, 0, SIZE)
        high = np.clip(flat.max((0, 1)).astype(int) + 2, 0, SIZE)
        corners = np.concatenate([(flat - low) * self.FINER, 1 / places[..., 2:]], 2)
        extra = np.broadcast_to(np.stack([shine, glow], 1)[:, None], (*places.shape[:2], 2))
        values = np.concatenate([normals @ self.turn.T, places, colors**2.2, extra], 2)
        width, height = high - low
        surface, hit = raster(corners, values, width * self.FINER, height * self.FINER)
        color = np.zeros((*hit.shape, 3))
        color[hit] = self.light(surface[hit])
        shares = [part.reshape(height, self.FINER, width, self.FINER, -1).mean((1, 3)) for part in (color, hit)]
        area = picture[low[1] : high[1], low[0] : high[0]]
        area[:] = area * (1 - shares[1]) + shares[0]

    def light(self, surface):
        normal, way = surface[:, :3], -surface[:, 3:6]
        normal /= np.linalg.norm(normal, axis=1, keepdims=True)
        way /= np.linalg.norm(way, axis=1, keepdims=True)
        color, glass, glow = surface[:, 6:9], surface[:, 9:10], surface[:, 10:11]
        facing = lambda toward: np.clip(normal @ toward, 0, 1)[:, None]
        up, edge = normal[:, 1:2] / 2 + 0.5, 1 - np.clip(np.sum(normal * way, 1), 0, 1)[:, None]
        between = (SUN + way) / np.linalg.norm(SUN + way, axis=1, keepdims=True)
        spark = np.clip(np.sum(normal * between, 1), 0, 1)[:, None] ** 30
        around = light("#86A4E8") * up + light("#D59A9C") * 0.8 * (1 - up)
        rim = edge**3 * np.clip(normal @ (0.4, 0.5, 0.6) + 0.4, 0, 1)[:, None]
        lit = color * (around * 0.55 + GOLD * 3 * np.clip(normal @ SUN + 0.22, 0, 1)[:, None] ** 1.5 + light("#D9E2FF") * 0.5 * facing((-0.5, 0.5, -0.7)))
        lit = lit + GOLD * (spark * (0.6 + 3 * glass) + rim * (0.5 + 1.6 * color)) + glass * around * (0.15 + edge**3)
        lit = lit + glow * light("#FF9A3C") * 3
        return lit * (1 - self.haze) + HAZE * self.haze

    def draw_trails(self, picture, length=110):
        mask = Image.new("L", SIZE)
        brush = ImageDraw.Draw(mask)
        back = np.linspace(0, 1, 50)[:, None]
        for name in ("WingTipLeft", "WingTipRight"):
            path = self.place(self.model.find(name).at + back * (0, 0, -length) + back**2 * (0, length * 0.1, 0))
            ahead = path[:, 2] > 2
            spots, sizes = self.seen(path[ahead]), (0.14 + 0.9 * back[ahead, 0]) / path[ahead, 2] * SIZE[0] / 2 / VIEW
            for start, end, size, age in zip(spots, spots[1:], sizes, back[ahead, 0]):
                brush.line([*start, *end], int(230 * (1 - age) ** 2), max(1, round(size)))
        seen = np.asarray(mask.filter(ImageFilter.GaussianBlur(1.2)))[..., None] / 255 * (1 - self.haze)
        picture[:] = picture * (1 - seen) + light("#FFF1E0") * seen


def make(path):
    picture = (np.asarray(draw_sky()) / 255) ** 2.2
    for flight in (
        Flight(planes.kite, (120, 44, 400), 12, 4, -16, 0.35),
        Flight(planes.kite, (146, 52, 440), 12, 4, -16, 0.4),
        Flight(planes.lance, (-34, 1.5, 84), 150, -6, -24, 0.12),
        Flight(planes.scythe, (25, -8, 72), 205, -6, 24, 0.05),
        Flight(planes.petrel, (-1.5, -1.2, 30), 158, -12, -24),
    ):
        flight.draw(picture)
    path.parent.mkdir(parents=True, exist_ok=True)
    Image.fromarray((picture.clip(0, 1) ** (1 / 2.2) * 255).astype(np.uint8)).save(path, quality=82)

