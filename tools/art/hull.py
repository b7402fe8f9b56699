"""Builds planes from a few lines each: body, wings, canopy, intakes, nozzles, hard points."""

import numpy as np

import gltf
from mesh import Mesh, box, loft, mix, rgb, ring, spline, turned

DARK = rgb("#2A3442")
METAL = rgb("#5B6572")
GLASS = rgb("#16395E")
SEAT = rgb("#1B2430")

# Where the points of a wing's section lie along its depth, and how thick it is there.
SECTION = np.array(
    [(0, 0), (0.03, 0.38), (0.12, 0.75), (0.35, 1), (0.6, 0.85), (0.74, 0.62), (0.755, 0.6), (1, 0)]
)


class Paint:
    """The colours of a plane: above, below, its mark of colour, and the bands between the plates."""

    def __init__(self, top, belly, accent, second=None):
        self.top, self.belly, self.accent = rgb(top), rgb(belly), rgb(accent)
        self.second = rgb(second) if second else mix(self.top, DARK, 0.35)
        self.line = mix(self.top, DARK, 0.5)


class Plane:
    def __init__(self, paint, around=20):
        self.paint, self.around = paint, around
        self.mesh = Mesh()
        self.nodes, self.counts = [], {"Nozzle": 0, "Missile": 0}
        self.spinner = None

    def body(self, stations, lines=(), nose=0.0, x=0.0, stripe=0):
        """A long body from (z, y, width, height, squareness) at some places from tail to nose.

        lines: where its plates meet; nose: length of the dark tip; stripe: coloured faces of its back.
        """
        stations = sorted(stations)
        back, front = stations[0][0], stations[-1][0]
        steps = max(10, int((front - back) * 1.5))
        places = back + (front - back) * np.sin(np.linspace(0, 1, steps) * np.pi / 2)
        marks = [
            place + side for place in (*lines, *([front - nose] if nose else [])) for side in (-0.035, 0.035)
        ]
        places = np.unique(np.concatenate([places, marks]).round(4))
        rings = np.array(
            [
                ring(x, y, z, width, height, self.around, square)
                for z, (y, width, height, square) in zip(places, spline(stations, places))
            ]
        )
        z, side = (places[1:, None] + places[:-1, None]) / 2, np.arange(self.around) + 0.5
        colors = np.where((side < self.around / 2)[:, None], self.paint.top, self.paint.belly)
        colors = np.where((np.abs(side - self.around / 4) < stripe / 2)[:, None], self.paint.accent, colors)
        colors = np.repeat(colors[None], len(z), axis=0)
        for place in lines:
            colors = np.where((np.abs(z - place) < 0.04)[..., None], mix(colors, DARK, 0.4), colors)
        if nose:
            colors = np.where((z > front - nose)[..., None], self.paint.second, colors)
        self.mesh.add(*loft(rings, colors), mirror=x != 0)

    def wing(
        self,
        root,
        outline,
        thickness=0.05,
        rise=0,
        tip=0.0,
        lines=(),
        twin=True,
        trail=False,
        top=None,
        below=None,
    ):
        """A wing or fin: (distance from the root, z of its front edge, depth) at some places.

        rise: 0 lies flat, 90 stands; tip: the coloured part of its length; trail: its tip draws a trail.
        """
        outline = sorted(outline)
        span = outline[-1][0]
        places = [row[0] for row in outline] + [place + side for place in lines for side in (0, 0.06)]
        if tip:
            places.append(span * (1 - tip))
        places = np.unique(np.round(places, 4))
        fronts, depths = (np.interp(places, *zip(*[(row[0], row[k]) for row in outline])) for k in (1, 2))
        angle = np.radians(rise)
        along, up = np.array([np.cos(angle), np.sin(angle), 0]), np.array([-np.sin(angle), np.cos(angle), 0])
        across = np.concatenate([SECTION, SECTION[-2:0:-1] * (1, -1)])
        start, rings = np.array([*root, 0.0]), []
        for place, front, depth in zip(places, fronts, depths):
            thick = thickness * depth / 2 * mix(1, 0.6, place / span)
            rings.append(start + along * place + up * (across[:, 1:] * thick))
            rings[-1][:, 2] = front - across[:, 0] * depth
        self.mesh.add(*loft(rings, self._wing_colors(places, span, tip, lines, top, below)), mirror=twin)
        if trail:
            end = start + along * span + (0, 0, fronts[-1] - depths[-1])
            self.nodes += [gltf.Node("WingTipLeft", end), gltf.Node("WingTipRight", end * (-1, 1, 1))]

    def _wing_colors(self, places, span, tip, lines, top, below):
        half, paint = len(SECTION) - 1, self.paint
        upper = np.tile(paint.top if top is None else rgb(top), (half, 1))
        lower = np.tile(paint.belly if below is None else rgb(below), (half, 1))
        for side in (upper, lower):
            side[0] = mix(side[0], rgb("#FFFFFF"), 0.25)
            side[half - 2] = mix(side[half - 2], DARK, 0.5)
        rows = []
        for low, high in zip(places[:-1], places[1:]):
            row = np.concatenate([upper, lower[::-1]])
            if tip and low >= span * (1 - tip) - 1e-3:
                row = np.tile(paint.accent, (2 * half, 1))
            if any(abs(low - place) < 1e-3 and high - low < 0.07 for place in lines):
                row = mix(row, DARK, 0.35)
            rows.append(row)
        return np.array(rows)

    def canopy(self, z, y, length, width, height, bows=(0.62,)):
        """Clear glass over a pilot; z is its middle, bows are its frames along it."""
        edges = np.concatenate([np.linspace(0.02, 0.98, 11), *[(bow - 0.012, bow + 0.012) for bow in bows]])
        places = np.unique(edges)
        bulge = np.sin(np.pi * places**0.85) ** 0.62
        rings = np.array(
            [
                ring(0, y, z + (place - 0.5) * length, width * size, height * 2 * size, 20)
                for place, size in zip(places, bulge)
            ]
        )
        middle = (places[1:] + places[:-1]) / 2
        framed = np.any([np.abs(middle - bow) < 0.01 for bow in bows], axis=0)
        colors = np.where(framed[:, None, None], self.paint.second, GLASS)
        triangles, colors = loft(rings, colors)
        names = np.where(np.append(np.repeat(framed, 40), np.zeros(40, bool)), "Paint", "Glass")
        upper = triangles[:, :, 1].mean(1) > y - height * 0.25
        self.mesh.add(triangles[upper], colors[upper], names[upper])
        floor = (rings - (0, y, z)) * (0.96, 0.55, 0.96) + (0, y, z)
        self.mesh.add(*loft(floor[:, :11], SEAT))
        head = np.array((0, y + height * 0.6, z + length * 0.06))
        helmet = [(-0.2, 0.02), (-0.14, 0.17), (0, 0.22), (0.14, 0.17), (0.2, 0.02)]
        self.mesh.add(*loft(turned(helmet, 8, head), rgb("#F2F5F8")))
        self.mesh.add(*box(head - (0, 0.1, 0.32), (0.5, 0.4, 0.14), SEAT))

    def intake(self, x, y, z, width, height, length, rake=0.0, square=4.0, end=0.7, lean=0.0):
        """An air intake that fades into the body; rake draws its upper lip forward, lean its inner."""
        sizes = [(-length, end), (-length * 0.6, 0.95), (-0.3, 1), (0, 1), (0, 0.84), (-0.9, 0.78)]
        rings = []
        for place, size in sizes:
            own = ring(x, y, z + place, width * size, height * size, 16, square)
            own[:, 2] += ((own[:, 1] - y) * rake - (own[:, 0] - x) * lean) * (place > -0.5 or place == -0.9)
            rings.append(own)
        colors = np.array([[self.paint.top] * 8 + [self.paint.belly] * 8] * 5)
        colors[2] = self.paint.second
        colors[3], colors[4] = mix(self.paint.top, rgb("#FFFFFF"), 0.3), rgb("#10161F")
        self.mesh.add(*loft(rings, colors), mirror=x != 0)

    def nozzle(self, x, y, z, radius, length=1.4, flat=1.0):
        """A jet nozzle with its end at z; flat below 1 makes it a slit."""
        profile = [
            (length, 1.02),
            (length * 0.62, 1.06),
            (length * 0.6, 1.0),
            (0, 0.8),
            (0.02, 0.7),
            (length * 0.35, 0.74),
            (length * 0.45, 0.66),
        ]
        rings = np.array(
            [
                ring(x, y, z + place, 2 * radius * size, 2 * radius * size * flat, 20, 2 if flat == 1 else 3)
                for place, size in profile
            ]
        )
        petals = np.where(np.arange(20)[:, None] % 2, METAL, mix(METAL, DARK, 0.55))
        colors = np.array(
            [
                np.tile(mix(METAL, DARK, 0.5), (20, 1)),
                np.tile(DARK, (20, 1)),
                petals,
                np.tile(rgb("#8C97A5"), (20, 1)),
                np.tile(rgb("#5A2A18"), (20, 1)),
                np.tile(rgb("#FFB25A"), (20, 1)),
            ]
        )
        triangles, colors = loft(rings, colors)
        names = np.full(len(triangles), "Metal")
        names[5 * 40 : 6 * 40], names[-20:] = "Glow", "Glow"
        self.mesh.add(triangles, colors, names, mirror=x != 0)
        self._name("Nozzle", (x, y, z))

    def hardpoint(self, x, y, z, length=1.3):
        """A pylon under a wing, with the place of the missile that it holds."""
        self.mesh.add(*box((x, y + 0.14, z), (0.09, 0.3, length), self.paint.second), mirror=True)
        self._name("Missile", (x, y - 0.15, z))

    def _name(self, kind, at):
        for side in (1, -1) if at[0] else (1,):
            self.counts[kind] += 1
            self.nodes.append(gltf.Node(f"{kind}{self.counts[kind]}", np.array(at) * (side, 1, 1)))

    def propeller(self, z, y, radius, blades=3):
        """A spinner with blades: a node of its own, which turns about z."""
        mesh = Mesh()
        mesh.add(
            *loft(
                turned([(-0.35, 0.42), (0, 0.42), (0.35, 0.33), (0.62, 0.16), (0.72, 0.02)], 14),
                self.paint.accent,
            )
        )
        for blade in range(blades):
            angle = blade * 2 * np.pi / blades
            rows = [
                (0.3, 0.16, 0.10, 0.9),
                (0.55, 0.30, 0.07, 0.7),
                (radius * 0.6, 0.34, 0.05, 0.45),
                (radius * 0.85, 0.3, 0.035, 0.3),
                (radius * 0.86, 0.3, 0.035, 0.3),
                (radius, 0.14, 0.02, 0.25),
            ]
            rings = []
            for far, wide, thick, twist in rows:
                flat = np.array([(wide / 2, 0), (0, thick / 2), (-wide / 2, 0), (0, -thick / 2)])
                across = flat[:, 0] * np.cos(twist) - flat[:, 1] * np.sin(twist)
                ahead = flat[:, 0] * np.sin(twist) + flat[:, 1] * np.cos(twist)
                rings.append(
                    np.stack(
                        [
                            across * np.cos(angle) - far * np.sin(angle),
                            across * np.sin(angle) + far * np.cos(angle),
                            ahead,
                        ],
                        1,
                    )
                )
            colors = [DARK, DARK, DARK, DARK, rgb("#FFC533")]
            mesh.add(*loft(rings, np.array(colors)))
        self.nodes.append(gltf.Node("Propeller", (0, y, z), mesh))

    def root(self):
        return gltf.Node("Plane", children=[gltf.Node("Body", mesh=self.mesh), *self.nodes])
