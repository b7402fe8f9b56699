"""The picture behind the loading page: our planes over the clouds. Lengths are metres from the eye."""

import numpy as np
from PIL import Image, ImageDraw, ImageFilter

import planes
from dawn import GOLD, HAZE, SIZE, SUN, VIEW, draw_sky, linear
from fleet import FLEET
from raster import raster
from studio import Model, colors


class Flight:
    """A plane in the picture, and the trails of its wing tips."""

    FINER = 2

    def __init__(self, plane, at, yaw, pitch, roll, haze=0.0):
        """at: metres from the eye; at yaw 0 it flies away from us, at 180 towards us."""
        self.root, self.paint = planes.build(plane), FLEET[plane]
        self.at, self.haze = np.array(at, float), haze
        a, b, c = np.radians((yaw, pitch, roll))
        turn = np.array([(np.cos(a), 0, np.sin(a)), (0, 1, 0), (-np.sin(a), 0, np.cos(a))])
        lift = np.array([(1, 0, 0), (0, np.cos(b), np.sin(b)), (0, -np.sin(b), np.cos(b))])
        lean = np.array([(np.cos(c), -np.sin(c), 0), (np.sin(c), np.cos(c), 0), (0, 0, 1)])
        self.turn = turn @ lift @ lean * (-1, 1, 1)  # in models, x points to the left

    def place(self, places):
        return places @ self.turn.T + self.at

    def seen(self, places):
        """Where places are seen, in pixels from the upper left corner."""
        scale = SIZE[0] / 2 / VIEW / places[..., 2:]
        return places[..., :2] * (1, -1) * scale + (SIZE[0] / 2, SIZE[1] / 2)

    def draw(self, picture):
        self.draw_trails(picture)
        model = Model(self.root)
        places = self.place(model.places)
        flat = self.seen(places)
        low = np.clip(flat.min((0, 1)).astype(int) - 1, 0, SIZE)
        high = np.clip(flat.max((0, 1)).astype(int) + 2, 0, SIZE)
        corners = np.concatenate([(flat - low) * self.FINER, 1 / places[..., 2:]], 2)
        values = model.values(model.normals @ self.turn.T, places)
        width, height = high - low
        surface, hit = raster(corners, values, width * self.FINER, height * self.FINER)
        color = np.zeros((*hit.shape, 3))
        color[hit] = self.light(surface[hit])
        shares = [
            part.reshape(height, self.FINER, width, self.FINER, -1).mean((1, 3)) for part in (color, hit)
        ]
        area = picture[low[1] : high[1], low[0] : high[0]]
        area[:] = area * (1 - shares[1]) + shares[0]

    def light(self, surface):
        color, _, glass, glow = colors(surface, self.paint)
        normal, way = surface[:, 13:16], -surface[:, 16:19]
        normal /= np.linalg.norm(normal, axis=1, keepdims=True)
        way /= np.linalg.norm(way, axis=1, keepdims=True)
        up, edge = normal[:, 1:2] / 2 + 0.5, 1 - np.clip(np.sum(normal * way, 1), 0, 1)[:, None]
        between = (SUN + way) / np.linalg.norm(SUN + way, axis=1, keepdims=True)
        spark = np.clip(np.sum(normal * between, 1), 0, 1)[:, None] ** 30
        around = linear("#86A4E8") * up + linear("#D59A9C") * 0.8 * (1 - up)
        rim = edge**3 * np.clip(normal @ (0.4, 0.5, 0.6) + 0.4, 0, 1)[:, None]
        sun = GOLD * 3 * np.clip(normal @ SUN + 0.22, 0, 1)[:, None] ** 1.5
        sky = linear("#D9E2FF") * 0.5 * np.clip(normal @ (-0.5, 0.5, -0.7), 0, 1)[:, None]
        lit = color**2.2 * (around * 0.55 + sun + sky) + glass * around * (0.15 + edge**3)
        lit += GOLD * (spark * (0.6 + 3 * glass) + rim * (0.5 + 1.6 * color**2.2)) + glow * linear("#FF9A3C") * 3
        return lit * (1 - self.haze) + HAZE * self.haze

    def draw_trails(self, picture, length=90):
        mask = Image.new("L", SIZE)
        brush = ImageDraw.Draw(mask)
        back = np.linspace(0, 1, 50)[:, None]
        for name in ("TL", "TR"):
            path = self.place(
                self.root.find(name).at + length * (back * (0, 0, -1) + back**2 * (0, 0.1, 0))
            )
            spots, scale = self.seen(path), SIZE[0] / 2 / VIEW / path[:, 2]
            for start, end, age, metre in zip(spots, spots[1:], back[:, 0], scale):
                width = max(1, round((0.14 + 0.9 * age) * metre))
                brush.line([*start, *end], int(230 * (1 - age) ** 2), width)
        seen = np.asarray(mask.filter(ImageFilter.GaussianBlur(1.2)))[..., None] / 255 * (1 - self.haze)
        picture[:] = picture * (1 - seen) + linear("#FFF1E0") * seen


def make(path):
    picture = (np.asarray(draw_sky()) / 255) ** 2.2
    for flight in (
        Flight("Kite", (120, 44, 400), 12, 4, -16, 0.35),
        Flight("Kite", (146, 52, 440), 12, 4, -16, 0.4),
        Flight("Osprey", (-34, -3.2, 86), 150, -6, -24, 0.12),
        Flight("Scythe", (25, -8, 72), 205, -6, 24, 0.05),
        Flight("Condor", (-1.2, -1.3, 30), 154, -10, -26),
    ):
        flight.draw(picture)
    path.parent.mkdir(parents=True, exist_ok=True)
    Image.fromarray((picture.clip(0, 1) ** (1 / 2.2) * 255).astype(np.uint8)).save(path, quality=82)
