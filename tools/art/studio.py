"""Takes pictures of planes: lit from the upper left, with the sky's light around them, before nothing."""

import numpy as np
from PIL import Image

import gltf
from mesh import rgb
from raster import raster

FINER = 2
SUN, SKY, GROUND = np.array((1.5, 1.4, 1.22)), rgb("#5E7FB0") * 0.85, rgb("#39424F") * 0.9


def unit(*way):
    return np.array(way) / np.linalg.norm(way)


class Model:
    """All triangles of a plane in the air with what is needed to light them."""

    def __init__(self, root):
        root, found = gltf.Node("Flying", children=[part for part in root.children if part.name != "Lz"]), []
        for material, places, normals, colors in root.faces():
            inks = colors if colors.shape[2] == 5 else np.zeros((*places.shape[:2], 5))
            own = 0 * normals if colors.shape[2] == 5 else colors
            kind = {"Glass": (1, 0), "Glow": (0, 1), "Metal": (0.5, 0)}.get(material, (0, 0))
            found.append([places, normals, inks, own, np.broadcast_to(kind, (*places.shape[:2], 2))])
        self.places, self.normals, self.inks, self.own, self.kinds = map(np.concatenate, zip(*found))

    def values(self, *more):
        """For the corners of all triangles, what `colors` reads after them at each pixel."""
        return np.concatenate([self.places, self.inks, self.own, self.kinds, *more], 2, dtype=np.float32)


def colors(surface, paint):
    """Colour, and how much is painted, glass or bright metal, and glowing."""
    places, inks, own, kinds = np.split(surface[:, :13], (3, 8, 11), axis=1)
    return paint.mix(inks, places) + own, inks, kinds[:, :1], kinds[:, 1:]


class Shadow:
    """Which places the sun reaches."""

    SIZE = 700

    def __init__(self, model, sun):
        self.axes = View.looking(sun)
        seen = model.places @ self.axes.T
        self.low = seen.reshape(-1, 3).min(0)
        self.scale = (self.SIZE - 8) / (seen.reshape(-1, 3).max(0) - self.low)[:2].max()
        corners = np.concatenate([self.spots(seen), seen[..., 2:]], 2)
        depth, hit = raster(corners, seen[..., 2:], self.SIZE, self.SIZE)
        self.depth = np.where(hit, depth[..., 0], -np.inf)

    def spots(self, seen):
        return ((seen[..., :2] - self.low[:2]) * self.scale + 4) * (1, -1) + (0, self.SIZE)

    def light(self, places):
        """How much sun these places get: 0 in the shadow, 1 in the sun, soft between them."""
        seen = places @ self.axes.T
        column, row = (self.spots(seen) - 0.5).T.astype(int)
        total = 0
        for down, right in np.ndindex(4, 4):
            nearest = self.depth[
                (row + down - 1).clip(0, self.SIZE - 1), (column + right - 1).clip(0, self.SIZE - 1)
            ]
            total = total + (nearest < seen[:, 2] + 0.12)
        return total[:, None] / 16


class View:
    """How a camera far away sees a plane. turn 0 looks at its nose, 90 at its left; tilt 90 from above."""

    def __init__(self, turn, tilt, roll=0):
        turn, tilt, roll = np.radians((turn, tilt, roll))
        toward = np.array([np.sin(turn) * np.cos(tilt), np.sin(tilt), np.cos(turn) * np.cos(tilt)])
        right, up, _ = self.looking(toward)
        self.axes = np.stack(
            [right * np.cos(roll) + up * np.sin(roll), up * np.cos(roll) - right * np.sin(roll), toward]
        )
        self.sun, self.rim = unit(-0.5, 0.8, 0.4) @ self.axes, unit(0.8, 0.3, -0.5) @ self.axes

    @staticmethod
    def looking(toward):
        """The directions right, up and towards the eye."""
        right = unit(toward[2], 0, -toward[0])
        return np.stack([right, np.cross(toward, right), toward])

    def shade(self, surface, paint, sunlit):
        color, inks, gloss, glow = colors(surface, paint)
        normal, toward = surface[:, 13:16], self.axes[2]
        normal = normal / np.linalg.norm(normal, axis=1, keepdims=True)
        color, accent = color**2.2, paint.color("Accent") ** 2.2
        painted = inks.sum(1, keepdims=True).clip(0, 1)
        shine = paint.surface["shine"] * painted + 1.3 * gloss
        up, edge = normal[:, 1:2] / 2 + 0.5, (1 - np.clip(normal @ toward, 0, 1)[:, None]) ** 3
        sun = np.clip(normal @ self.sun, 0, 1)[:, None] * sunlit
        rim = np.clip(normal @ self.rim, 0, 1)[:, None] ** 2
        spark = np.clip(normal @ unit(*(self.sun + toward)), 0, 1)[:, None] * sunlit
        sheen = rgb(paint.surface["sheen"]) ** 2.2 * painted + rgb("#BFE0FF") ** 2.2 * (1 - painted)
        lit = color * (SKY * up + GROUND * (1 - up) + SUN * sun + 0.7 * rim)
        lit += shine * (0.9 * spark**60 + 0.12 * spark**8) + sheen * (edge * (0.2 + shine) + rim * 0.1)
        lit += glow * (1.4, 0.5, 0.12) + accent * inks[:, 2:3] * paint.surface["glow"]
        return (lit / (1 + 0.2 * lit)).clip(0, 1) ** (1 / 2.2)

    def shoot(self, model, paints, width, height, fill=0.94):
        """A picture for each paint, with its opacity, 0 to 1; the plane fills this part of it."""
        size = np.array((width, height)) * FINER
        seen = model.places @ self.axes.T
        low, high = seen.reshape(-1, 3).min(0), seen.reshape(-1, 3).max(0)
        scale = fill * min(size / (high - low)[:2])
        corners = (seen - (low + high) / 2) * (scale, -scale, 1) + (*size / 2, 0)
        surface, hit = raster(corners, model.values(model.normals), *size)
        sunlit = Shadow(model, self.sun).light(surface[hit][:, :3])
        for paint in paints:
            picture = np.zeros((*hit.shape, 4), np.float32)
            picture[hit, :3], picture[hit, 3] = self.shade(surface[hit], paint, sunlit), 1
            small = picture.reshape(height, FINER, width, FINER, 4).mean((1, 3))
            small[..., :3] /= np.maximum(small[..., 3:], 1e-6)
            yield small


def image(seen):
    """What View.shoot yields, as a picture to be saved."""
    return Image.fromarray((seen.clip(0, 1) * 255).round().astype(np.uint8), "RGBA")


def save_sheet(folder, title, drawings, columns=8):
    """Drawings of one size on one picture, with a sprite for each."""
    width, height = next(iter(drawings.values())).size
    whole = Image.new("RGBA", (width * columns, height * -(-len(drawings) // columns)))
    folder.mkdir(parents=True, exist_ok=True)
    for place, (name, drawing) in enumerate(drawings.items()):
        x, y = place % columns * width, place // columns * height
        whole.paste(drawing, (x, y))
        area = f"{x}, {whole.height - y - height}, {width}, {height}"
        (folder / f"{name}.sprite").write_text(f"Sprite\n    texture = {title}\n    rect = {area}\n")
    whole.save(folder / f"{title}.png")
