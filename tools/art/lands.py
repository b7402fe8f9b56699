"""The six lands where battles are fought."""

import numpy as np

import arena
import gltf
import terrain
from mesh import mix, rgb
from terrain import Ground, step


def blend(*layers):
    """Colours over each other: the first, then pairs of a colour and how much of it is seen."""
    seen = rgb(layers[0]).astype(np.float32)
    for color, amount in layers[1:]:
        seen = seen + (rgb(color).astype(np.float32) - seen) * np.asarray(amount, np.float32)[..., None]
    return seen


class HL:
    """Islands with beaches, and steep green rocks that stand in a shallow sea."""

    cell, fine, lowest, deep = 36, 4, -8, 34
    ISLANDS = [
        (1500, 1300, 1500, 420),
        (-2100, -1100, 1250, 340),
        (-900, 3900, 1300, 300),
        (4300, -1500, 1100, 380),
        (3300, 4200, 900, 260),
        (-4900, 1200, 1200, 460),
        (900, -4100, 1250, 300),
        (-4600, -4700, 1200, 350),
        (6900, 2600, 1500, 520),
        (-8500, -1500, 2400, 700),
        (5000, -9000, 3000, 800),
        (-3000, 10500, 3500, 900),
        (11500, 6500, 3500, 1000),
        (-12000, 9000, 4000, 900),
        (13000, -4000, 3000, 800),
        (-9000, -12000, 4500, 1100),
        (4000, 16000, 5000, 1200),
        (-17000, -3000, 4000, 1200),
    ]

    def relief(self, ground):
        coast = ground.noise(1300, 3, 5, 0.55, bend=250)
        inland = np.full(coast.shape, -1.0, np.float32)
        top = np.zeros_like(inland)
        for x, z, reach, height in self.ISLANDS:
            own = 1 - ground.far(x, z) / reach + 0.55 * coast
            top = np.where(own > inland, height, top)
            inland = np.maximum(inland, own)
        hills = ground.ridges(1100, 20, 5, bend=120)
        height = np.where(inland > 0, 16 * step(0, 0.16, inland), inland * 120)
        height += top * step(0.12, 0.75, inland) * (0.25 + 0.95 * hills)
        self.add_rocks(ground, height)
        return height

    def add_rocks(self, ground, height):
        """In fields, each with steep sides and a round top."""
        chance = np.random.default_rng(8)
        rough = ground.noise(130, 40, 3)
        for _ in range(34):
            middle = chance.uniform(-7600, 7600, 2)
            for _ in range(chance.integers(3, 9)):
                x, z = middle + chance.normal(0, 520, 2)
                reach, top = chance.uniform(70, 170), chance.uniform(70, 260)
                lean, turn = chance.uniform(0.6, 1), chance.uniform(0, np.pi)

                def shape(low, dx, dz):
                    along, across = dx * np.cos(turn) + dz * np.sin(turn), dz * np.cos(turn) - dx * np.sin(turn)
                    far = np.hypot(along, across / lean) / reach + 0.35 * rough[window]
                    rock = top * step(1.05, 0.55, far) * (1.1 - 0.35 * far) - 14 * step(1.0, 2.6, far)
                    return np.maximum(low, np.where(far < 2.6, rock, low))

                window = ground.window(x, z, 420)
                if height[window].size and height[window].max() < 40:
                    ground.stamp(height, x, z, 420, shape)

    def colors(self, ground, height, shown, flat):
        grain, groves = ground.noise(90, 60, 3), ground.noise(420, 65, 3)
        return blend(
            "#4E8C3C",
            ("#8DB858", step(-0.1, 0.5, groves + 0.3 * grain)),
            ("#2F6B3A", step(0.1, 0.45, -groves + 0.5 * grain)),
            ("#A89F8C", step(0.80, 0.62, flat + 0.12 * grain)),
            ("#7D776B", step(0.62, 0.45, flat + 0.2 * grain)),
            ("#F4DFA6", step(9, 5, shown + 3 * grain) * step(0.7, 0.85, flat)),
            ("#C9B27E", step(1.5, -1, shown)),
        )


class HM:
    """A desert of dunes around a crater that lies far below the sea, white with salt."""

    cell, fine, lowest, deep = 72, 6, -1000, 0
    CRATERS = [(1100, 900, 2100), (-3300, -3100, 1150), (-4300, 3600, 900), (4300, -3900, 1250)]

    def relief(self, ground):
        wide = ground.noise(3800, 11, 3, bend=500)
        along = (ground.x * 0.86 + ground.z * 0.5) / 520 + 1.5 * ground.noise(1900, 21, 2)
        wave = along - np.floor(along)
        dunes = np.where(wave < 0.72, wave / 0.72, (1 - wave) / 0.28) ** 1.4
        rocks = step(0.28, 0.52, ground.noise(2600, 31, 2, bend=400))
        behind = step(7500, 15000, np.hypot(ground.x, ground.z))
        crags = ground.ridges(1500, 41, 5, bend=200)
        height = 45 + 50 * wide + dunes * 55 * (1 - rocks) * (0.4 + 0.6 * step(-0.4, 0.5, wide))
        height += rocks * (90 + 330 * crags) + behind * (200 + 1500 * ground.ridges(5200, 51, 5, bend=500))
        for x, z, reach in self.CRATERS:
            far = ground.far(x, z) / reach * (1 + 0.16 * ground.noise(900, 61, 3)) + 0.05 * crags
            rim = 90 * np.exp(-(((far - 1.04) / 0.16) ** 2))
            terraced = np.floor(far * 9 + 0.4 * wide) / 9 * 0.6 + far * 0.4
            inside = -216 + 290 * step(0.42, 1.02, terraced)
            height = np.where(far < 1.25, np.minimum(height, inside) * step(1.25, 1, far) + height * step(1, 1.25, far), height) + rim
        return np.maximum(height, -218)

    def colors(self, ground, height, shown, flat):
        grain, wide = ground.noise(160, 60, 3), ground.noise(2300, 65, 3)
        return blend(
            "#DDA05A",
            ("#EDC383", step(-0.3, 0.5, wide + 0.2 * grain)),
            ("#C98446", step(0.1, 0.6, -wide + 0.2 * grain)),
            ("#A8653F", step(0.93, 0.84, flat + 0.04 * grain)),
            ("#7E4A38", step(0.80, 0.62, flat + 0.15 * grain)),
            ("#C9A07A", step(-40, -150, height + 30 * grain)),
            ("#F2ECDF", step(-190, -211, height + 14 * grain) * step(0.9, 0.97, flat)),
            ("#6FB8A8", step(-214.5, -217, height + 6 * ground.noise(500, 67, 3))),
        )


class XS:
    """Snowy mountains around a fjord."""

    cell, fine, lowest, deep = 72, 6, -8, 60

    def relief(self, ground):
        range_ = ground.noise(4600, 12, 3, bend=700)
        crests = ground.ridges(2900, 22, 6, bend=420)
        fjord = np.abs(ground.noise(7400, 33, 2, bend=900)) * 7400
        away = np.hypot(ground.x, ground.z)
        high = 820 + 420 * range_ + 1500 * step(6800, 13000, away)
        height = 30 + high * crests**1.35 + 60 * ground.noise(500, 44, 4) * step(0, 0.3, crests)
        return mix(-45, height, step(250, 1700, fjord + 240 * ground.noise(800, 55, 3)))

    def colors(self, ground, height, shown, flat):
        grain, groves = ground.noise(130, 60, 3), ground.noise(700, 65, 3)
        wood = step(0.70, 0.80, flat + 0.1 * grain) * step(420, 250, height + 150 * groves) * step(-0.25, 0.1, groves + 0.5 * grain)
        return blend(
            "#F1F6FF",
            ("#31503F", wood * 0.85),
            ("#6E7482", step(0.74, 0.62, flat + 0.12 * grain)),
            ("#474C5B", step(0.62, 0.45, flat + 0.16 * grain)),
            ("#8C8F8E", step(9, 4, shown + 4 * grain)),
        )


class DXG:
    """Red tablelands, cut by a river and its side valleys."""

    cell, fine, lowest, deep = 72, 6, -8, 30
    ROCKS = ["#7A3B2C", "#B5573A", "#C9683F", "#A84A34", "#D98A55", "#C2613D", "#E3B07C", "#B85C3C", "#D9A06B"]

    def relief(self, ground):
        river = np.abs(ground.noise(6400, 14, 1, bend=1100)) * 5200
        side = np.abs(ground.noise(2700, 24, 2, bend=420)) * 2700
        rough = ground.noise(420, 34, 4)
        away = np.hypot(ground.x, ground.z)
        wall = np.minimum(step(130, 1250, river + 130 * rough), 0.16 + 0.84 * step(60, 620, side + 70 * rough))
        steps = wall * 4 + 0.22 * rough
        terraced = (np.floor(steps) + step(0.5, 0.95, steps - np.floor(steps))) / 4
        tables = step(0.32, 0.42, ground.noise(1900, 44, 2, bend=200)) * step(0.8, 0.95, wall)
        height = 12 + 430 * terraced + tables * 230 + 14 * rough
        height += step(8000, 13000, away) * 600 * step(0.0, 0.12, ground.noise(5200, 54, 3, bend=500))
        return np.where(river < 150 + 40 * rough, np.minimum(height, (river - 105 - 40 * rough) * 0.25), height)

    def colors(self, ground, height, shown, flat):
        grain, scrub = ground.noise(120, 60, 3), ground.noise(900, 65, 3)
        level = (height / 62 + 0.5 * ground.noise(1500, 66, 2)) % (len(self.ROCKS) - 1)
        palette = np.array([rgb(color) for color in self.ROCKS], np.float32)
        rock = np.stack([np.interp(level, np.arange(len(palette)), palette[:, part]) for part in range(3)], 2)
        top = blend("#D08A56", ("#B9764A", step(-0.2, 0.5, scrub)), ("#8A8B4E", step(0.05, 0.4, scrub + 0.6 * grain) * 0.75))
        color = mix(rock, top, step(0.86, 0.95, flat + 0.04 * grain)[..., None])
        green = step(34, 10, shown + 10 * grain) * step(0.85, 0.95, flat)
        return mix(color, rgb("#6E8F45").astype(np.float32), (green * 0.9)[..., None])


LANDS = [HL, HM, XS, DXG]


def make(land, out):
    """Its model, its picture with the light on it, and the map of its shallows."""
    name = land.__name__
    land = land()
    ground = Ground(land.cell, land.fine)
    height = land.relief(ground).astype(np.float32)
    arena.clear(ground, height)
    shown = ground.between_corners(ground.at_corners(height))
    down, right = np.gradient(height, ground.pixels, ground.pixels)
    flat = 1 / np.sqrt(1 + down**2 + right**2)
    color = land.colors(ground, height, shown, flat)
    terrain.save_picture(
        out / "terrain" / f"land-{name}.jpg", terrain.painted(ground, height, color, terrain.Light(name))
    )
    if land.deep:
        terrain.save_picture(out / "terrain" / f"shore-{name}.png", terrain.shallows(ground, shown, land.deep))
    gltf.save(
        out / "models" / "terrain" / f"{name}.glb",
        gltf.Node(name, children=terrain.tiles(ground, height, land.lowest)),
    )
