"""The six lands where battles are fought."""

import numpy as np

import arena
import city
import gltf
import ships
import terrain
import trees
from mesh import blend, mix, rgb
from terrain import Ground, moved, step


class HL:
    """Islands with beaches, and steep green rocks that stand in a shallow sea."""

    cell, fine, lowest, deep, surf = 36, 3, -8, 34, 1
    BOATS = 160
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
        """Adds fields of rocks with steep sides and round tops."""
        chance = np.random.default_rng(8)
        rough = ground.noise(130, 40, 3)
        for _ in range(34):
            middle = chance.uniform(-7600, 7600, 2)
            for _ in range(chance.integers(3, 9)):
                x, z = middle + chance.normal(0, 520, 2)
                reach, top = chance.uniform(70, 170), chance.uniform(70, 260)
                lean, turn = chance.uniform(0.6, 1), chance.uniform(0, np.pi)

                def shape(low, dx, dz):
                    along, across = dx * np.cos(turn) + dz * np.sin(turn), dz * np.cos(turn) - dx * np.sin(
                        turn
                    )
                    far = np.hypot(along, across / lean) / reach + 0.35 * rough[window]
                    rock = top * step(1.05, 0.55, far) * (1.1 - 0.35 * far) - 14 * step(1.0, 2.6, far)
                    return np.maximum(low, np.where(far < 2.6, rock, low))

                window = ground.window(x, z, 420)
                if height[window].size and height[window].max() < 40:
                    ground.stamp(height, x, z, 420, shape)

    def woods(self, ground, height, flat):
        grain, groves = ground.noise(90, 60, 3), ground.noise(420, 65, 3)
        return step(0.05, 0.3, -groves + 0.5 * grain) * step(0.76, 0.86, flat) * step(8, 14, height)

    def colors(self, ground, height, shown, flat):
        grain, groves = ground.noise(90, 60, 3), ground.noise(420, 65, 3)
        return blend(
            "#4E8C3C",
            ("#8DB858", step(-0.1, 0.5, groves + 0.3 * grain)),
            ("#28603A", self.woods(ground, height, flat) * (0.45 + 0.55 * ground.speckle())),
            ("#A89F8C", step(0.80, 0.62, flat + 0.12 * grain)),
            ("#7D776B", step(0.62, 0.45, flat + 0.2 * grain)),
            ("#F4DFA6", step(9, 5, shown + 3 * grain) * step(0.7, 0.85, flat)),
            ("#C9B27E", step(1.5, -1, shown)),
        )


class HM:
    """A desert of dunes. Its craters lie far below the sea, white with salt, and a canyon joins them."""

    cell, fine, lowest, deep = 72, 6, -1000, 0
    CRATERS = [(1100, 900, 2100), (-3300, -3100, 1250), (-4300, 3600, 1000), (4300, -3900, 1350)]

    def relief(self, ground):
        wide = ground.noise(3800, 11, 3, bend=500)
        along = (ground.x * 0.86 + ground.z * 0.5) / 560 + 1.3 * ground.noise(1900, 21, 2)
        wave = along - np.floor(along)
        dunes = np.where(wave < 0.7, (wave / 0.7) ** 1.5, ((1 - wave) / 0.3) ** 1.1)
        rocks = step(0.22, 0.36, ground.noise(2300, 31, 3, bend=400))
        behind = step(7500, 15000, np.hypot(ground.x, ground.z))
        crags = ground.ridges(1500, 41, 5, bend=200)
        height = 40 + 40 * wide + dunes * 85 * (1 - rocks) * (0.25 + 0.75 * step(-0.4, 0.5, wide))
        height += rocks * (150 + 330 * crags) + behind * (150 + 1500 * ground.ridges(5200, 51, 5, bend=500))
        cuts, rough = 0.13 * ground.noise(800, 61, 3), ground.noise(500, 62, 3)
        for x, z, reach in self.CRATERS:
            far = ground.far(x, z) / reach + cuts
            wall = (
                0.2 * step(0.42, 0.64, far)
                + 0.36 * step(0.61, 0.61 + 150 / reach, far)
                + 0.06 * step(0.7, 0.88, far)
            )
            wall += 0.38 * step(0.97 - 150 / reach, 0.97, far)
            bowl = -217 + (height + 60 + 217) * wall
            height = np.where(far < 0.97, bowl, height + 60 * step(1.5, 0.97, far))
        canyon = np.abs(ground.noise(6200, 71, 1, bend=900)) * 5200 + 90 * rough
        floor = (
            -190
            + 25 * rough
            + 70 * step(120, 330, canyon)
            + 170 * step(210, 330, canyon)
            + 200 * step(380, 500, canyon)
        )
        height = np.where(canyon < 500, np.minimum(height, floor), height)
        return np.maximum(height, -218)

    def woods(self, ground, height, flat):
        """Dry bushes, which keep away from the salt."""
        groves = ground.noise(700, 81, 2) + 0.4 * ground.noise(110, 82, 2)
        dense = step(0.1, 0.5, groves) * step(0.9, 0.96, flat) * step(-150, -60, height)
        return 0.02 * step(-212, -205, height) + dense

    def colors(self, ground, height, shown, flat):
        grain, wide = ground.noise(160, 60, 3), ground.noise(2300, 65, 3)
        return blend(
            "#D9914A",
            ("#EFBE78", step(-0.3, 0.5, wide + 0.2 * grain)),
            ("#C2703A", step(0.1, 0.6, -wide + 0.2 * grain)),
            ("#A35A38", step(0.90, 0.80, flat + 0.04 * grain)),
            ("#6E3E34", step(0.76, 0.58, flat + 0.15 * grain)),
            ("#C99C74", step(-60, -150, height + 30 * grain) * step(0.8, 0.95, flat)),
            ("#F4EFE4", step(-190, -212, height + 14 * grain) * step(0.9, 0.97, flat)),
            ("#3FA79C", step(-214.5, -217, height + 6 * ground.noise(500, 67, 3))),
        )


class XS:
    """Snowy mountains around a fjord."""

    cell, fine, lowest, deep, surf = 72, 6, -8, 30, 0.8

    def relief(self, ground):
        range_ = ground.noise(4600, 12, 3, bend=700)
        crests = ground.ridges(2900, 22, 6, bend=420)
        away = np.hypot(ground.x, ground.z)
        crests = mix(crests, 0.85 * ground.ridges(7000, 62, 3, bend=900), step(7600, 11000, away))
        fjord = np.abs(ground.noise(7400, 33, 2, bend=900)) * 7400
        high = 1150 + 450 * range_ + 1300 * step(6800, 13000, away)
        height = 30 + high * crests**1.35 + 60 * ground.noise(500, 44, 4) * step(0, 0.3, crests)
        return mix(-45, height, step(250, 1700, fjord + 240 * ground.noise(800, 55, 3)))

    def worn(self, ground, height):
        """The heights without needles, which look like dark boxes from near: what stands too high above the land
        around it is lowered."""
        turns = np.arange(8) * np.pi / 4
        for _ in range(4):
            ring = [moved(ground.pixels, height, 72 * np.cos(turn), 72 * np.sin(turn)) for turn in turns]
            height = np.minimum(height, np.mean(ring, 0) + 50)
        return height

    def woods(self, ground, height, flat):
        grain, groves = ground.noise(130, 60, 3), ground.noise(700, 65, 3)
        low = step(480, 300, height + 150 * groves) * step(8, 16, height)
        return step(0.74, 0.84, flat + 0.06 * grain) * low * step(-0.1, 0.2, groves + 0.7 * grain)

    def colors(self, ground, height, shown, flat):
        grain = ground.noise(130, 60, 3)
        return blend(
            "#F1F6FF",
            ("#24433D", self.woods(ground, height, flat) * (0.4 + 0.6 * ground.speckle())),
            ("#777C8A", step(0.66, 0.56, flat + 0.12 * grain)),
            ("#484C5C", step(0.57, 0.42, flat + 0.16 * grain)),
            ("#8C8F8E", step(9, 4, shown + 4 * grain)),
        )


class DXG:
    """Red tablelands, cut by a river and its side valleys."""

    cell, fine, lowest, deep, surf = 72, 6, -8, 30, 0.8
    ROCKS = [
        "#7A3B2C",
        "#B5573A",
        "#C9683F",
        "#A84A34",
        "#D98A55",
        "#C2613D",
        "#E3B07C",
        "#B85C3C",
        "#D9A06B",
    ]

    def relief(self, ground):
        river = np.abs(ground.noise(6400, 14, 1, bend=1100)) * 5200
        side = np.abs(ground.noise(2700, 24, 2, bend=420)) * 2700
        rough = ground.noise(420, 34, 4)
        away = np.hypot(ground.x, ground.z)
        wall = np.minimum(
            step(130, 1250, river + 130 * rough), 0.16 + 0.84 * step(60, 620, side + 70 * rough)
        )
        steps = wall * 4 + 0.22 * rough
        terraced = (np.floor(steps) + step(0.5, 0.95, steps - np.floor(steps))) / 4
        tables = step(0.32, 0.42, ground.noise(1900, 44, 2, bend=200)) * step(0.8, 0.95, wall)
        height = 12 + 430 * terraced + tables * 230 + 14 * rough
        height += step(8000, 13000, away) * 600 * step(0.0, 0.12, ground.noise(5200, 54, 3, bend=500))
        # Where corners are farther apart, it has to be wider: land between two of them would dam it.
        bed = river - 105 - 40 * rough - (ground.cell - self.cell)
        return np.where(bed < 45, np.minimum(height, bed * 0.25), height)

    def woods(self, ground, height, flat):
        """How much each place belongs to the woods, which grow along the river."""
        return (
            step(3, 6, height)
            * step(30, 14, height)
            * step(0.9, 0.96, flat)
            * step(-0.1, 0.4, ground.noise(300, 68, 3))
        )

    def colors(self, ground, height, shown, flat):
        grain, scrub = ground.noise(120, 60, 3), ground.noise(900, 65, 3)
        level = (height / 62 + 0.5 * ground.noise(1500, 66, 2)) % (len(self.ROCKS) - 1)
        palette = np.array([rgb(color) for color in self.ROCKS], np.float32)
        rock = np.stack([np.interp(level, np.arange(len(palette)), palette[:, part]) for part in range(3)], 2)
        top = blend(
            "#D08A56",
            ("#B9764A", step(-0.2, 0.5, scrub)),
            ("#8A8B4E", step(0.05, 0.4, scrub + 0.6 * grain) * 0.75),
        )
        color = mix(rock, top, step(0.86, 0.95, flat + 0.04 * grain)[..., None])
        green = step(34, 10, shown + 10 * grain) * step(0.85, 0.95, flat)
        return mix(color, rgb("#6E8F45").astype(np.float32), (green * 0.9)[..., None])


class HG:
    """A city on a bay at night. A bridge leads over the bay, hills with woods lie behind."""

    cell, fine, lowest, deep, surf = 72, 6, -8, 40, 0.9
    BOATS = 140
    SHIPS = [
        (ships.freighter, 500, -1500, 30),
        (ships.freighter, -2600, -2100, 260),
        (ships.freighter, 3300, -2500, 80),
        (ships.freighter, 350, 900, 5),
        (ships.destroyer, -900, -3300, 120),
        (ships.destroyer, 1600, -3900, 300),
        (ships.carrier, 3900, -4600, 60),
        (ships.freighter, -4700, -4300, 200),
    ]

    def relief(self, ground):
        x, z = ground.x, ground.z
        bend = ground.noise(1500, 13, 4, bend=200)
        inland = z + 500 + 520 * bend - 1.2 * np.abs(x) * step(4200, 9000, np.abs(x))
        bay = np.abs(x - 350 + 260 * np.sin(z / 900)) - 560 - 130 * bend
        inland = np.minimum(inland, np.where(z < 2700, bay, np.hypot(bay + 560, z - 2700) - 560))
        island = 1 - np.hypot((x + 2700) / 1100, (z + 3900) / 800) + 0.35 * bend
        other = 1 - np.hypot((x - 5200) / 900, (z + 2300) / 1100) + 0.4 * bend
        hills = step(2600, 7500, z + 900 * ground.noise(2600, 23, 2)) * (160 + 750 * step(6500, 14000, z))
        height = np.where(
            inland > 0,
            6 + step(0, 1500, inland) * hills * (0.3 + 1.2 * ground.ridges(2300, 33, 5, bend=300)),
            np.maximum(inland * 0.3, -60),
        )
        for land in (island, other):
            own = np.where(
                land > 0, 5 + 210 * step(0.1, 0.8, land) * (0.4 + ground.ridges(900, 43, 4)), land * 90
            )
            height = np.maximum(height, own)
        return height

    @staticmethod
    def town(x, z):
        """How high houses are: highest on both sides of the bay."""
        downtown = np.exp(-(((x + 1250) / 620) ** 2) - ((z - 900) / 700) ** 2)
        second = np.exp(-(((x - 2100) / 480) ** 2) - ((z - 1500) / 600) ** 2)
        return 20 + 16 * np.sin(x / 700) * np.sin(z / 530) + 290 * downtown**1.4 + 190 * second**1.4

    def colors(self, ground, height, shown, flat):
        grain, groves = ground.noise(110, 60, 3), ground.noise(900, 65, 3)
        color = blend(
            "#3F6B45",
            ("#5E8350", step(-0.1, 0.5, groves + 0.3 * grain)),
            ("#8A8580", step(0.80, 0.62, flat + 0.12 * grain)),
        )
        return mix(color, rgb("#7E858C").astype(np.float32), self.built(ground, shown, flat)[..., None])

    @staticmethod
    def built(ground, shown, flat):
        """Where the city is: on level ground, with parks, until it frays out."""
        near = 1.35 - np.hypot(ground.x / 6500, (ground.z - 1200) / 4200) + 0.9 * ground.noise(1100, 85, 2)
        return step(2, 4, shown) * step(60, 30, shown) * step(0.97, 0.99, flat) * step(0.25, 0.4, near)

    def glow(self, ground, shown, flat):
        """How much is seen of the lamps along the streets, which are brighter downtown."""
        built = self.built(ground, shown, flat)
        lamps = city.streets(ground) * built
        bright = 0.45 + 0.7 * step(20, 120, self.town(ground.x, ground.z)) + 0.5 * ground.noise(900, 75, 2)
        lamps = np.maximum(lamps * bright.clip(0.1, 1.6), 0.8 * city.streets(ground, 24, 6) * built)
        return lamps.clip(0, 1)

    def things(self, ground, height, found):
        corners = ground.at_corners(height)
        built = self.built(ground, ground.between_corners(corners), 1)

        def at(field, x, z):
            return field[np.searchsorted(ground.pixels, z), np.searchsorted(ground.pixels, x)]

        def density(x, z):
            around = [(x + dx, z + dz) for dx in (-60, 0, 60) for dz in (-50, 0, 50)]
            levels = [at(height, *place) for place in around]
            solid = min(at(built, *place) for place in around) > 0.9 and max(levels) - min(levels) < 9
            return self.town(x, z) if solid else 0

        blocks = city.blocks(lambda x, z: at(height, x, z), density, found)
        return {"city": blocks, "bridge": [city.bridge(-620, 1230, -400)]}


class HY:
    """The open sea with a fleet, platforms and a few rocks."""

    cell, fine, lowest, deep, surf = 36, 3, -8, 40, 1
    BOATS = 200
    ROCKS = [
        (-1900, 1500, 420, 120),
        (2300, 2400, 520, 170),
        (3900, -700, 380, 90),
        (-4100, -1800, 560, 190),
        (700, -3300, 430, 130),
        (-3300, 4500, 480, 150),
        (4700, 4600, 420, 110),
        (3500, -4900, 520, 160),
        (-9500, 4000, 2300, 500),
        (9000, 9500, 2600, 650),
        (2000, -13000, 3000, 700),
    ]
    SHIPS = [
        (ships.carrier, 300, 700, 40),
        (ships.carrier, -2900, -300, 75),
        (ships.carrier, 1900, -1400, 20),
        (ships.carrier, -700, 4300, 310),
        (ships.carrier, 4500, 1900, 100),
        (ships.rig, -1300, -1900, 15),
        (ships.rig, -4900, 1500, 40),
        (ships.rig, 2700, 4700, 70),
        (ships.rig, 4900, -2700, 25),
        (ships.rig, -2500, -4700, 55),
        (ships.destroyer, 700, 1200, 40),
        (ships.destroyer, -200, 150, 42),
        (ships.destroyer, 900, 300, 38),
        (ships.destroyer, -2500, 150, 75),
        (ships.destroyer, -3300, -800, 74),
        (ships.destroyer, 2300, -900, 22),
        (ships.destroyer, -300, 4900, 312),
        (ships.destroyer, 5000, 1500, 99),
        (ships.freighter, -700, -700, 160),
        (ships.freighter, 3200, 600, 200),
        (ships.freighter, -1700, 3000, 140),
        (ships.freighter, 1300, -4800, 80),
    ]

    def relief(self, ground):
        coast, crags = ground.noise(420, 3, 5, 0.6, bend=80), ground.ridges(420, 20, 4, bend=60)
        height = np.full(coast.shape, -60, np.float32)
        for x, z, reach, top in self.ROCKS:
            inland = 1 - ground.far(x, z) / reach + 0.5 * coast
            own = np.where(inland > 0, 5 + top * step(0.08, 0.6, inland) * (0.3 + 0.9 * crags), inland * 70)
            height = np.maximum(height, own)
        return height

    def colors(self, ground, height, shown, flat):
        grain = ground.noise(70, 60, 3)
        return blend(
            "#8A7A6E",
            ("#6E8A4C", step(0.84, 0.93, flat + 0.08 * grain) * step(4, 12, shown)),
            ("#5F5650", step(0.72, 0.5, flat + 0.15 * grain)),
            ("#C9AE8A", step(7, 3, shown + 3 * grain)),
        )


LANDS = [HL, HY, HG, XS, DXG, HM]


def shaped(land):
    """The ground, its heights, and the places of units."""
    ground = Ground(land.cell, land.fine)
    height = land.relief(ground).astype(np.float32)
    arena.clear(ground, height)
    if hasattr(land, "worn"):
        height = land.worn(ground, height)
    decks = [spot for ship in getattr(land, "SHIPS", ()) for spot in ships.placed(*ship)[1]]
    return ground, height, arena.spots(ground, height, 4 if land.deep else -190, decks)


def is_open(land, ground, height, x, z):
    """Whether there is deep water without ships all around."""
    is_free = all(np.hypot(x - at[1], z - at[2]) > 250 for at in getattr(land, "SHIPS", ()))
    return is_free and height[ground.window(x, z, 60)].max() < -6


def make(land, out):
    """Saves the land's model, its picture with the light on it, the map of its shallows, and what stands
    there."""
    name, land, models = land.__name__, land(), out / "models" / "terrain"
    ground, height, found = shaped(land)
    shown = ground.between_corners(ground.at_corners(height))
    down, right = np.gradient(height, ground.pixels, ground.pixels)
    flat = 1 / np.sqrt(1 + down**2 + right**2)
    color = arena.paved(ground, land.colors(ground, height, shown, flat), found)
    seen = terrain.painted(ground, height, color, terrain.Light(name))
    if hasattr(land, "glow"):
        seen = mix(seen, rgb("#FFB85A").astype(np.float32), land.glow(ground, shown, flat)[..., None])
    terrain.save_picture(out / "terrain" / f"land-{name}.jpg", seen)
    gltf.save(models / f"{name}.glb", gltf.Node(name, children=terrain.tiles(ground, height, land.lowest)))
    if land.deep:
        wakes = [place for make_, *place in getattr(land, "SHIPS", ()) if make_ is not ships.rig]
        terrain.save_picture(
            out / "terrain" / f"shore-{name}.png",
            terrain.shallows(ground, shown, land.deep, land.surf, wakes),
        )
    things = land.things(ground, height, found) if hasattr(land, "things") else {}
    if hasattr(land, "SHIPS"):
        things["ships"] = [ships.placed(*ship)[0] for ship in land.SHIPS]
    if hasattr(land, "BOATS"):
        things["boats"] = ships.scattered(land.BOATS, lambda x, z: is_open(land, ground, height, x, z))
    if hasattr(land, "woods"):
        woods = land.woods(ground, height, flat) * (arena.pads(ground, found, 60) == 0)
        kind = trees.KINDS[name]
        kind.save_picture(out / "terrain" / f"trees-{name}.png")
        things["trees"] = kind.grow(ground, shown, woods)
    for kind, meshes in things.items():
        parts = [gltf.Node(f"Part{number}", mesh=mesh) for number, mesh in enumerate(meshes)]
        gltf.save(models / f"{name}-{kind}.glb", gltf.Node(kind, children=parts))
