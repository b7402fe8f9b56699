"""Builds planes from a few lines each: body, wings, canopy, intakes, nozzles, hard points.

The airframe has no colours of its own but says how much of each paint is where; paints.py mixes them.
"""

import numpy as np

import gltf
from mesh import Mesh, box, loft, mix, rgb, ring, spline, turned

TOP, BELLY, ACCENT, SECOND, WHITE = np.eye(5)
DARK, BLACK = 0.2 * WHITE, 0.07 * WHITE
METAL, SOOT = rgb("#5B6572"), rgb("#2A3442")
GLASS, SEAT = rgb("#16395E"), rgb("#1B2430")
FLIP, FORWARD = np.array((-1, 1, 1)), np.array((0, 0, 1))
EDGE = [6, 7, 8]  # the corners of a wing's section that move with the rudder
BRAKE = 0.16, 0.36  # where a wing's brake begins and ends, as shares of its length
GROUND = -2.0  # the height of the ground below the wheels

# Where the points of a wing's section lie along its depth, and how thick it is there.
SECTION = np.array(
    [(0, 0), (0.03, 0.38), (0.12, 0.75), (0.35, 1), (0.6, 0.85), (0.74, 0.62), (0.755, 0.6), (1, 0)]
)


def unit(way):
    return way / np.linalg.norm(way)


def mirrored(triangles):
    return (triangles * FLIP)[:, ::-1]


class Plane:
    """Its parts keep the names by which the game tells what is painted and what is not."""

    def __init__(self, around=20):
        self.around = around
        self.mesh, self.glass, self.pilot, self.jet = Mesh(), Mesh(), Mesh(), Mesh()
        self.nodes, self.skins = [], []  # the parts of the model, and those of them that move
        self.fuselage = None

    def body(self, stations, lines=(), nose=0.0, x=0.0, stripe=0, ink=TOP, bands=()):
        """A long body from (z, y, width, height, squareness) at some places from tail to nose.

        lines: where its plates meet; nose: length of the tip in the second colour; stripe: coloured faces of
        its back; bands: (from, to) of coloured rings.
        """
        stations = sorted(stations)
        self.fuselage = self.fuselage or stations
        back, front = stations[0][0], stations[-1][0]
        steps = max(10, int((front - back) * 1.5))
        places = back + (front - back) * np.sin(np.linspace(0, 1, steps) * np.pi / 2)
        marks = [place + side for place in lines for side in (-0.035, 0.035)] + [front - nose] * bool(nose)
        places = np.unique(np.concatenate([places, marks, *bands]).round(4))
        rings = np.array(
            [
                ring(x, y, z, width, height, self.around, square)
                for z, (y, width, height, square) in zip(places, spline(stations, places))
            ]
        )
        z, side = (places[1:, None] + places[:-1, None]) / 2, np.arange(self.around) + 0.5
        colors = np.where((side < self.around / 2)[:, None], ink, BELLY)
        colors = np.where((np.abs(side - self.around / 4) < stripe / 2)[:, None], ACCENT, colors)
        colors = np.repeat(colors[None], len(z), axis=0)
        for low, high in bands:
            colors = np.where(((z > low) & (z < high))[..., None], ACCENT, colors)
        for place in lines:
            colors = np.where((np.abs(z - place) < 0.04)[..., None], mix(colors, DARK, 0.4), colors)
        if nose:
            colors = np.where((z > front - nose)[..., None], SECOND, colors)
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
        top=TOP,
        below=None,
        bands=(),
        swings=False,
    ):
        """A wing or fin: (distance from the root, z of its front edge, depth) at some places.

        rise: 0 lies flat, 90 stands; tip: the coloured part of its length; trail: its tip draws a trail;
        bands: (from, to) of coloured stripes across it; below: the paint of its other side; swings: the whole
        wing turns at its root.
        """
        if below is None:
            below = top if abs(rise) > 45 else BELLY
        outline = sorted(outline)
        span = outline[-1][0]
        if tip:
            bands = (*bands, (span * (1 - tip), span))
        rudder, share = (None, ()) if swings else self._rudder(outline, rise, trail)
        moves = np.round(np.multiply(share, span), 4)
        places = [row[0] for row in outline] + [place + side for place in lines for side in (0, 0.06)]
        places = np.unique(np.concatenate([places, moves, *bands]).round(4))
        # Where a rudder begins and ends, the section is there twice: with and without its rear edge.
        places = np.sort(np.concatenate([places, moves]))
        fronts, depths = (np.interp(places, *zip(*[(row[0], row[k]) for row in outline])) for k in (1, 2))
        angle = np.radians(rise)
        along, up = np.array([np.cos(angle), np.sin(angle), 0]), np.array([-np.sin(angle), np.cos(angle), 0])
        across = np.concatenate([SECTION, SECTION[-2:0:-1] * (1, -1)])
        start, rings = np.array([*root, 0.0]), []
        for place, front, depth in zip(places, fronts, depths):
            thick = thickness * depth / 2 * mix(1, 0.6, place / span)
            rings.append(start + along * place + up * (across[:, 1:] * thick))
            rings[-1][:, 2] = front - across[:, 0] * depth
        rings, colors = np.array(rings), self._wing_colors(places, lines, bands, top, below)
        if rudder:
            first, last = np.searchsorted(places, moves[0]) + 1, np.searchsorted(places, moves[1])
            cut = slice(first, last + 1)
            self._hang(rudder, rings[cut, EDGE], colors[first:last, EDGE], twin)
            rings[cut, EDGE[1]] = (rings[cut, EDGE[0]] + rings[cut, EDGE[2]]) / 2
            colors[first:last, EDGE[:2]] = DARK
        if rudder == "Wing":
            corner = lambda at, k: [np.interp(at * span, places, axis) for axis in rings[:, k].T]
            self._brake(np.array([[corner(at, k) for k in (3, 4)] for at in BRAKE]), up)
        if swings:
            self._moving("Swing", loft(rings, colors), *rings[[0, -1]].mean(1), twin)
        else:
            self.mesh.add(*loft(rings, colors), mirror=twin)
        end = start + along * span + (0, 0, fronts[-1] - depths[-1])
        if trail:
            self._place("TL", "TR", end)
        return end

    def _rudder(self, outline, rise, trail):
        """The name by which the game knows the moving part of a wing, and where that begins and ends, as
        shares of the wing's length."""
        _, front, depth = outline[0]
        middle = front - depth / 2
        if abs(rise) > 45:
            return ("TailV", (0.12, 0.88)) if middle < -2 else (None, ())
        if trail:
            return "Wing", (0.42, 0.82)
        kind = "WingQ" if middle > 2.5 else "TailH" if middle < -2.5 else None
        return kind, (0.15, 0.9) if kind else ()

    def _hang(self, kind, rings, colors, twin):
        """Hangs the rear edge of a wing on its hinge."""
        solid = loft(rings, np.insert(colors, 2, DARK, axis=1)[:, :3])
        self._moving(kind, solid, *rings[[0, -1]][:, [0, 2]].mean(1), twin)

    def _brake(self, corners, up):
        """A plate on the wing that rises into the wind; corners: front and rear, first near the body."""
        rings = np.concatenate([corners, corners[:, ::-1] + up * 0.05], axis=1)
        inks = np.array([[ACCENT, ACCENT, mix(TOP, DARK, 0.25), DARK]])
        self._moving("Spoiler", loft(rings, inks), *rings[:, 0], True)

    def _moving(self, kind, solid, start, end, twin):
        """A part that the game turns about the line from start to end, on both sides if it has a twin."""
        triangles, inks = solid
        inks = np.broadcast_to(inks, (len(triangles), 3, inks.shape[-1]))
        self._hinged(kind, (triangles, inks), start, end)
        if twin:
            self._hinged(kind, (mirrored(triangles), inks[:, ::-1]), start * FLIP, end * FLIP)

    def _hinged(self, kind, solid, start, end):
        """Fins turn about y, all others about x; a wing that swings about the plane's own y."""
        mesh = Mesh()
        mesh.add(*solid)
        self.skins.append(mesh)
        along = unit(end - start)
        if kind == "TailV":
            y = along * np.sign(along[1])
            z = unit(FORWARD - y * y[2])
            return self._turning(kind, mesh, start, (np.cross(y, z), y, z))
        x = along * np.sign(along[0])
        z = unit(FORWARD - x * x[2])
        side = ("L" if start[0] + end[0] > 0 else "R") + ("S" if kind == "Spoiler" else "")
        if kind == "Swing":
            return self._turning(kind + side, mesh, start, np.eye(3))
        self._turning(kind + side, mesh, start, (x, np.cross(z, x), z))

    def _turning(self, name, mesh, at, axes, skin="Skin"):
        """The middle one of three nodes turns. The last keeps its place in the plane, so that the pattern of
        its paint runs through."""
        axes, count = np.array(axes), sum(node.name.startswith("Hinge") for node in self.nodes)
        inner = gltf.Node(skin, -at @ axes.T, mesh, axes=axes.T)
        turns = gltf.Node(f"Part{count}_{name}", children=[inner])
        self.nodes.append(gltf.Node(f"Hinge{count}", at, children=[turns], axes=axes))

    def _wing_colors(self, places, lines, bands, top, below):
        half = len(SECTION) - 1
        upper, lower = np.tile(top, (half, 1)), np.tile(below, (half, 1))
        for side in (upper, lower):
            side[0] = mix(side[0], WHITE, 0.25)
            side[half - 2] = mix(side[half - 2], DARK, 0.5)
        rows = []
        for low, high in zip(places[:-1], places[1:]):
            row = np.concatenate([upper, lower[::-1]])
            if any(start < (low + high) / 2 < end for start, end in bands):
                row = np.tile(ACCENT, (2 * half, 1))
            if any(abs(low - place) < 1e-3 and high - low < 0.07 for place in lines):
                row = mix(row, DARK, 0.35)
            rows.append(row)
        return np.array(rows)

    def hoop(self, y, z, radius, depth, thickness=0.1):
        """A wing closed to a ring; z is its front edge."""
        across = np.concatenate([SECTION, SECTION[-2:0:-1] * (1, -1)])
        rings = []
        for angle in np.linspace(0, 2 * np.pi, 37):
            far = radius + across[:, 1] * thickness * depth / 2
            rings.append(
                np.stack([far * np.cos(angle), y + far * np.sin(angle), z - across[:, 0] * depth], 1)
            )
        half = len(SECTION) - 1
        outer, inner = np.tile(TOP, (half, 1)), np.tile(BELLY, (half, 1))
        outer[:1], outer[half - 2 :] = SECOND, ACCENT
        colors = np.broadcast_to(np.concatenate([outer, inner]), (36, 2 * half, 5))
        self.mesh.add(*loft(rings, colors, caps=False))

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
        framed = np.append(np.repeat(framed, 40), np.zeros(40, bool))
        triangles = loft(rings, GLASS)[0]
        upper = triangles[:, :, 1].mean(1) > y - height * 0.25
        self.glass.add(triangles[upper & ~framed], GLASS, "Glass")
        if bows:
            self.mesh.add(triangles[upper & framed], SECOND)
        floor = (rings - (0, y, z)) * (0.96, 0.55, 0.96) + (0, y, z)
        self.pilot.add(*loft(floor[:, :11], SEAT))
        head = np.array((0, y + height * 0.6, z + length * 0.06))
        helmet = [(-0.2, 0.02), (-0.14, 0.17), (0, 0.22), (0.14, 0.17), (0.2, 0.02)]
        self.pilot.add(*loft(turned(helmet, 8, head), rgb("#F2F5F8")))
        self.pilot.add(*box(head - (0, 0.1, 0.32), (0.5, 0.4, 0.14), SEAT))

    def intake(self, x, y, z, width, height, length, rake=0.0, square=4.0, end=0.7, lean=0.0):
        """An air intake that fades into the body; rake draws its upper lip forward, lean its inner."""
        sizes = [(-length, end), (-length * 0.6, 0.95), (-0.3, 1), (0, 1), (0, 0.84), (-0.9, 0.78)]
        rings = []
        for place, size in sizes:
            own = ring(x, y, z + place, width * size, height * size, 16, square)
            own[:, 2] += ((own[:, 1] - y) * rake - (own[:, 0] - x) * lean) * (place > -0.5 or place == -0.9)
            rings.append(own)
        colors = np.array([[TOP] * 8 + [BELLY] * 8] * 5)
        colors[2], colors[3], colors[4] = SECOND, mix(TOP, WHITE, 0.3), BLACK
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
        colors = np.array(
            [
                np.tile(mix(METAL, SOOT, 0.5), (20, 1)),
                np.tile(SOOT, (20, 1)),
                np.where(np.arange(20)[:, None] % 2, METAL, mix(METAL, SOOT, 0.55)),
                np.tile(rgb("#8C97A5"), (20, 1)),
                np.tile(rgb("#5A2A18"), (20, 1)),
                np.tile(rgb("#FFB25A"), (20, 1)),
            ]
        )
        triangles, colors = loft(rings, colors)
        names = np.full(len(triangles), "Metal")
        names[5 * 40 : 6 * 40], names[-20:] = "Glow", "Glow"
        self.jet.add(triangles, colors, names, mirror=x != 0)
        if flat == 1 and not any("_VN" in part.name for node in self.nodes for part in node.children):
            self._petals(x, y, z, radius, length)
        self._engine(x, y, z, radius)

    def _petals(self, x, y, z, radius, length):
        """Three plates around a nozzle that open when it burns with all its might; see TailpipeControl."""
        for place, middle in enumerate((90, 210, 330), 1):
            turns = np.radians(middle + np.linspace(-52, 52, 6))
            out = np.stack([np.cos(turns), np.sin(turns), 0 * turns], 1)
            corners = ((1.03, 0.56), (1.08, 0.56), (0.88, -0.12), (0.84, -0.12))
            rings = np.stack([out * far * radius + FORWARD * length * at for far, at in corners], axis=1)
            inks = np.array([[SOOT, METAL, SOOT, rgb("#5A2A18")]])
            triangles, inks = loft(rings + (x, y, z), inks)
            up = np.array((np.cos(np.radians(middle)), np.sin(np.radians(middle)), 0))
            hinge = np.array((x, y, z)) + up * radius * 1.03 + FORWARD * length * 0.56
            self._petal(f"L{place}", triangles, inks, hinge, up, place == 2)
            if x:
                self._petal(f"R{place}", mirrored(triangles), inks, hinge * FLIP, up * FLIP, place == 3)

    def _petal(self, name, triangles, inks, hinge, up, backwards):
        """The first of an engine opens about its x, the others about their y, one of them backwards."""
        mesh, across = Mesh(), np.cross(FORWARD, up)
        mesh.add(triangles, inks, "Metal")
        x = across if name[1] == "1" else -up if backwards else up
        self._turning("VN" + name, mesh, hinge, (x, np.cross(FORWARD, x), FORWARD), skin="JL")

    def _engine(self, x, y, z, radius):
        """The place of its flame, by a name that tells how large that is."""
        taken = [node.name for node in self.nodes]
        if not x:
            self._place(None, "EM2" if "EM" in taken else "EM", (x, y, z))
        else:
            size = "S" if radius < 0.5 or "EL" in taken else "X" if radius > 0.7 else ""
            self._place("EL" + size, "ER" + size, (x, y, z))

    def hardpoint(self, x, z, length=1.3):
        """A pylon under the wing that is there; the first two hold missiles."""
        wing = self.underside(x, z) + 0.03
        self.mesh.add(*box((x, wing - 0.15, z), (0.09, 0.3, length), SECOND), mirror=True)
        place = sum(node.name in ("ML0", "ML1") for node in self.nodes)
        if place < 2:
            self._place(f"ML{place}", f"MR{place}", (x, wing - 0.44, z))
        if place == 0:
            self._place("ML", "MR", (x, wing - 0.44, z))

    def gun(self, z, at=None, radius=0.09, length=0.9):
        """Barrels with their mouths at z: in the sides of the body, or at this (x, y) in the wings."""
        if not at:
            middle, width, height, _ = spline(self.fuselage, [z])[0]
            at = 0.46 * width, middle - 0.12 * height
        x, y = at
        pipe = [
            (-length, radius * 1.5), (-0.3, radius * 1.4), (-0.3, radius), (0, radius), (-0.2, radius * 0.6)
        ]
        self.mesh.add(*loft(turned(pipe, 8, (x, y, z)), np.array([DARK, SECOND, DARK, BLACK])), mirror=True)
        self._place("CannonGun", "CannonGun2", (x, y, z))

    def _place(self, left, right, at):
        """Names a place, on both sides unless it is in the middle."""
        if at[0]:
            self.nodes += [gltf.Node(left, at), gltf.Node(right, np.array(at) * (-1, 1, 1))]
        else:
            self.nodes.append(gltf.Node(left or right, at))

    def propeller(self, z, y, radius, blades=3):
        """A spinner with blades: a node of its own, which turns about z."""
        mesh = Mesh()
        mesh.add(
            *loft(
                turned([(-0.35, 0.42), (0, 0.42), (0.35, 0.33), (0.62, 0.16), (0.72, 0.02)], 14), ACCENT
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
            colors = [DARK, DARK, DARK, DARK, ACCENT]
            mesh.add(*loft(rings, np.array(colors)))
        self.nodes.append(gltf.Node("Propeller", (0, y, z), mesh))

    def underside(self, x, z):
        """The lowest place of the airframe there, or none."""
        solid = np.concatenate([mesh.triangles("Paint")[0] for mesh in (self.mesh, *self.skins)])
        (ax, ay, az), (bx, by, bz), (cx, cy, cz) = np.moveaxis(solid, 0, 2)
        area = (bx - ax) * (cz - az) - (cx - ax) * (bz - az)
        steep = np.abs(area) < 1e-9
        area[steep] = 1
        b = ((x - ax) * (cz - az) - (cx - ax) * (z - az)) / area
        c = ((bx - ax) * (z - az) - (x - ax) * (bz - az)) / area
        hit = ~steep & (b > -1e-6) & (c > -1e-6) & (b + c < 1 + 1e-6)
        return (ay + b * (by - ay) + c * (cy - ay))[hit].min() if hit.any() else None

    def wheels(self):
        """Three legs that carry every plane at the same height."""
        mesh, radius = Mesh(), 0.36
        nose = 0.5 * self.fuselage[-1][0]
        back = next(z for z in (-1.2, -0.6, 0, 0.6, 1.2) if self.underside(1.45, z) is not None)
        for x, z in ((0, nose), (1.45, back)):
            foot, hip = GROUND + radius, self.underside(x, z) + 0.08
            tyre = [(-0.13, radius * 0.8), (-0.08, radius), (0.08, radius), (0.13, radius * 0.8)]
            hub = [(-0.14, radius * 0.45), (0.14, radius * 0.45)]
            for profile, ink in ((tyre, 0.12 * WHITE), (hub, 0.75 * WHITE)):
                mesh.add(*loft(turned(profile, 14)[..., [2, 1, 0]] + (x, foot, z), ink), mirror=x > 1)
            mesh.add(*box((x + 0.2, (foot + hip) / 2, z), (0.1, hip - foot, 0.14), 0.8 * WHITE), mirror=x > 1)
            mesh.add(*box((x + 0.1, foot, z), (0.3, 0.09, 0.09), 0.5 * WHITE), mirror=x > 1)
            mesh.add(*box((x + 0.32, hip - 0.2, z), (0.04, 0.5, 0.7), BELLY), mirror=x > 1)
        self.nodes.append(gltf.Node("Lz", mesh=mesh))

    def root(self):
        """The whole model. A pod hangs below the middle of the body."""
        self._place(None, "DC", (0, self.underside(0, 0), 0))
        self.wheels()
        parts = {"Body": self.mesh, "Canopy_Glass": self.glass, "Canopy_Pilot": self.pilot, "JL": self.jet}
        meshes = [gltf.Node(name, mesh=mesh) for name, mesh in parts.items() if mesh.parts]
        return gltf.Node("Plane", children=[*meshes, *self.nodes])
