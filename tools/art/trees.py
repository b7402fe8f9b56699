"""Trees: pictures of them on a few sheets that cross each other, so that each has leaves and costs little."""

import numpy as np

import effects
from mesh import mix, rgb
from noise import layers
from terrain import ARENA, Tile, step

SIZE = 256


def crown(places, sizes, tones, seed):
    """Colours and opacity of leaves around these places, in the light from above."""
    x, y = effects.grid(SIZE)
    leaves = layers(x.shape, 32, seed, 3, 0.8)
    bulge = effects.balls(x, y, places, sizes)
    light = effects.lit(effects.blur(bulge, 1.5) + 0.035 * leaves, SIZE, (-0.3, 0.85, 0.45))
    light = (light * 1.25 - 0.2 + 0.16 * leaves + 0.12 * y).clip(0, 1)
    color = np.stack([np.interp(light, (0.15, 0.55, 0.95), [rgb(t)[k] for t in tones]) for k in range(3)], 2)
    soft = effects.blur(bulge, 3)
    return color, step(0.05, 0.09, soft + 0.09 * leaves * step(0, 0.04, soft))


def leafy(tones, low, trunk):
    """A round crown that begins at this height, from the side and from above."""
    chance, count = np.random.default_rng(4), 60
    x, y = effects.grid(SIZE)
    angle, far = chance.uniform(0, 2 * np.pi, count), chance.uniform(0, 1, count) ** 0.5
    sizes = chance.uniform(0.14, 0.3, count)
    across, along = np.cos(angle) * far * 0.72, np.sin(angle) * far
    middle, half = (low + 1) / 2, (1 - low) / 2
    side = np.stack([across, middle + along * half * 0.7, chance.uniform(-0.2, 0.3, count)], 1)
    color, seen = crown(side, sizes * min(1, half * 1.4), tones, 5)
    stem = step(0.02, 0, np.abs(x + 0.06 * np.sin(y * 5)) - 0.06 - 0.05 * step(-0.5, -1, y)) * (y < middle)
    bark = rgb(trunk) * (0.75 + 0.5 * step(0.08, -0.08, x))[..., None]
    color = mix(bark, color, np.maximum(seen, stem == 0)[..., None])
    above = crown(np.stack([across, along * 0.72, 0.3 - far * 0.3], 1), sizes, tones, 6)
    return (color, np.maximum(seen, stem)), above


def snowy_fir(tones):
    """Boughs in steps, with snow on them, from the side and from above."""
    x, y = effects.grid(SIZE)
    leaves = layers(x.shape, 24, 8, 3, 0.8)
    down = (0.98 - y) / 1.85
    bough = (down * 7 + 0.5 * np.abs(x)) % 1  # from the top of a step to its tips
    wide = 0.95 * down * (0.62 + 0.38 * bough) + 0.05 * leaves
    seen = step(0, 0.03, wide - np.abs(x)) * (down < 1)
    snow = step(0.62, 0.3, bough + 0.35 * leaves + 0.3 * step(-0.2, 0.5, x))
    side = mix(rgb(tones[0]) * (0.7 + 0.9 * bough[..., None]), rgb(tones[1]), snow[..., None])
    stem = (np.abs(x) < 0.05) * (down >= 0.97)
    side = mix(side, rgb("#4A3A30"), stem[..., None])
    far, turn = np.hypot(x, y), np.arctan2(y, x)
    ring = (far * 4 + 0.15 * np.sin(turn * 9)) % 1
    above = mix(rgb(tones[0]), rgb(tones[1]), step(0.75, 0.35, ring + 0.4 * leaves)[..., None])
    return (side, np.maximum(seen, stem)), (above, step(0, 0.04, 0.85 + 0.1 * np.sin(turn * 9) - far))


class Tree:
    """A kind of tree: its picture, height and half its width in metres, how many of it there are, the outline of
    the sheets that show it from the side (half its width at each height), and the heights of the roof over them that
    shows it from above: its rim and its middle. Heights and widths are shares of the tree's."""

    def __init__(self, views, height, wide, count, outline, roof):
        self.views, self.height, self.wide, self.count = views, height, wide, count
        self.outline, self.roof = outline, roof

    def save_picture(self, path):
        """Seen from the side on the left, and from above on the right."""
        path.parent.mkdir(parents=True, exist_ok=True)
        colors, seen = (np.concatenate(parts, 1) for parts in zip(*self.views))
        effects.image(colors, seen).save(path, compress_level=6)

    def sheets(self):
        """Corners of a tree that is a unit high and wide, their places in the picture, and the triangles."""
        corners, uv, triangles = [], [], []
        for right, ahead in ((1, 0), (0, 1)):
            first = len(corners)
            for high, half in self.outline:
                for x in (-half, half):
                    corners.append((x * right, high, x * ahead))
                    uv.append((0.25 + 0.245 * x, 0.995 - 0.99 * high))
            for row in range(first, len(corners) - 2, 2):
                triangles += [(row, row + 1, row + 2), (row + 1, row + 3, row + 2)]
        first, (rim, top) = len(corners), self.roof
        corners.append((0, top, 0))
        uv.append((0.75, 0.5))
        for angle in np.arange(6) * np.pi / 3:
            x, z = np.cos(angle), np.sin(angle)
            corners.append((x, rim, z))
            uv.append((0.75 + 0.245 * x, 0.5 - 0.49 * z))
        triangles += [(first, first + 1 + k, first + 1 + (k + 1) % 6) for k in range(6)]
        return np.array(corners), np.array(uv), np.array(triangles)

    def grow(self, ground, shown, woods):
        """Meshes of trees where the woods are."""
        chance = np.random.default_rng(31)
        inside = np.flatnonzero(np.abs(ground.pixels) < ARENA)
        part = slice(inside[0], inside[-1] + 1)
        amount = woods[part, part].reshape(-1).astype(float)
        places = chance.choice(len(amount), self.count, p=amount / amount.sum())
        row, column = np.divmod(places, len(inside))
        level = shown[part, part][row, column]
        x, z = (ground.pixels[part][at] + chance.uniform(-6, 6, self.count) for at in (column, row))
        size, turn, light = (
            chance.uniform(*span, (self.count, 1)) for span in ((0.7, 1.3), (0, 2 * np.pi), (0.75, 1))
        )
        corners, uv, triangles = self.sheets()
        right, high, ahead = corners.T
        ahead, right = np.cos(turn) * ahead + np.sin(turn) * right, np.cos(turn) * right - np.sin(turn) * ahead
        spot = [
            -x[:, None] + right * self.wide * size,
            level[:, None] + (high * self.height - 0.5) * size,
            z[:, None] + ahead * self.wide * size,
        ]
        # The sheets are shaded like the round crown that they stand for.
        normal = np.stack([right, np.broadcast_to(high * 1.5 - 0.5, right.shape), ahead], 2)
        normal /= np.linalg.norm(normal, axis=2, keepdims=True).clip(0.01)
        spot = np.stack(spot, 2)
        area = (x // 1800).astype(int) * 100 + (z // 1800).astype(int)
        for each in np.unique(area):
            own = area == each
            count = own.sum()
            indices = triangles + np.arange(count)[:, None, None] * len(corners)
            yield Tile(
                spot[own].reshape(-1, 3),
                normal[own].reshape(-1, 3),
                np.tile(uv, (count, 1)),
                indices.reshape(-1),
                np.repeat(light[own], len(corners), 0),
            )


ROUND = [(0, 0.3), (0.45, 1), (1, 0.85)]
LOW = [(0, 1), (0.7, 1), (1, 0.6)]
POINTED = [(0, 1), (0.1, 1), (1, 0.1)]
KINDS = {
    "HL": Tree(leafy(("#1F5230", "#3F8A3C", "#9CCB5C"), -0.55, "#6B4E36"), 19, 10, 6000, ROUND, (0.6, 0.97)),
    "HM": Tree(leafy(("#5A4A2C", "#8A7A40", "#C2B070"), -0.75, "#6A4A34"), 10, 8, 4000, LOW, (0.5, 0.97)),
    "XS": Tree(snowy_fir(("#1D4038", "#DCE8F2")), 26, 7, 8000, POINTED, (0.08, 0.6)),
    "DXG": Tree(leafy(("#3C4F2A", "#5E7A38", "#A3B55E"), -0.97, "#5A4030"), 11, 7, 3000, LOW, (0.5, 0.97)),
}
