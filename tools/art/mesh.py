"""Solids made of coloured triangles. x points left, y up, z forward, as in glTF; one unit is a metre."""

import numpy as np


def rgb(text):
    """The colour of a hex value such as "#38A3F1", 0 to 1."""
    return np.array([int(text[i : i + 2], 16) for i in (1, 3, 5)]) / 255


def mix(a, b, amount):
    return a + (b - a) * amount


def blend(*layers):
    """Colours over each other: the first, then pairs of a colour and how much of it is seen."""
    seen = rgb(layers[0]).astype(np.float32)
    for color, amount in layers[1:]:
        seen = seen + (rgb(color).astype(np.float32) - seen) * np.asarray(amount, np.float32)[..., None]
    return seen


class Mesh:
    """Triangles by material. Edges sharper than the crease stay sharp, the rest is shaded round.

    Colours have three numbers, or those of hull.py: how much there is of each paint.
    """

    def __init__(self, crease=38):
        self.crease = np.cos(np.radians(crease))
        self.parts = {}

    def add(self, triangles, colors, material="Paint", mirror=False, closed=True):
        """Adds a solid, whichever way its faces turn; with `mirror` also its image on the other side."""
        triangles = np.asarray(triangles, float)
        colors = np.broadcast_to(colors, (len(triangles), 3, np.shape(colors)[-1]))
        names = np.broadcast_to(material, len(triangles))
        normals = face_normals(triangles)
        middle = triangles.reshape(-1, 3).mean(0)
        if closed and np.sum((triangles.mean(1) - middle) * normals) < 0:
            triangles, colors = triangles[:, ::-1], colors[:, ::-1]
        self._keep(triangles, colors, names)
        if mirror:
            self._keep((triangles * (-1, 1, 1))[:, ::-1], colors[:, ::-1], names)

    def _keep(self, triangles, colors, names):
        solid = np.linalg.norm(face_normals(triangles), axis=1) > 1e-7
        for name in sorted(set(names)):
            own = solid & (names == name)
            self.parts.setdefault(str(name), []).append((triangles[own], colors[own]))

    def triangles(self, material):
        places, colors = zip(*self.parts[material])
        return np.concatenate(places), np.concatenate(colors)

    def vertices(self, material):
        """Places, normals and colours without repetitions, and the indices of the triangles."""
        triangles, colors = self.triangles(material)
        corners = np.concatenate([triangles, corner_normals(triangles, self.crease), colors], axis=2)
        corners = corners.reshape(-1, corners.shape[2]).astype(np.float32).round(4) + np.float32(0)
        vertices, indices = np.unique(corners, axis=0, return_inverse=True)
        return vertices[:, :3], vertices[:, 3:6], vertices[:, 6:], indices.reshape(-1)

    def count(self):
        return sum(len(places) for parts in self.parts.values() for places, _ in parts)


def face_normals(triangles):
    """The normals of triangles. Their lengths are twice the areas."""
    return np.cross(triangles[:, 1] - triangles[:, 0], triangles[:, 2] - triangles[:, 0])


def corner_normals(triangles, crease):
    """For every corner the mean of the faces that meet there at a flat angle."""
    weighted = np.repeat(face_normals(triangles), 3, axis=0)
    unit = weighted / np.linalg.norm(weighted, axis=1, keepdims=True)
    _, place = np.unique(triangles.reshape(-1, 3).round(4) + 0.0, axis=0, return_inverse=True)
    order = np.argsort(place.reshape(-1), kind="stable")
    _, start, size = np.unique(place.reshape(-1)[order], return_index=True, return_counts=True)
    first, count = np.repeat(start, size), np.repeat(size, size)
    rank = np.arange(len(order)) - first
    total = np.zeros_like(unit)
    for step in range(size.max()):
        other = order[first + (rank + step) % count]
        meets = (step < count) & (np.sum(unit[order] * unit[other], axis=1) > crease)
        total[order] += weighted[other] * meets[:, None]
    return (total / np.linalg.norm(total, axis=1, keepdims=True)).reshape(-1, 3, 3)


def loft(rings, row_colors, caps=True):
    """Skins closed rings (rows, corners, 3). One colour, one a row or one a face."""
    rings = np.asarray(rings, float)
    rows, around = len(rings) - 1, rings.shape[1]
    colors = np.asarray(row_colors, float)
    colors = np.broadcast_to(
        colors[:, None] if colors.ndim == 2 else colors, (rows, around, colors.shape[-1])
    )
    after = np.roll(rings, -1, axis=1)
    a, b, c, d = rings[:-1], after[:-1], after[1:], rings[1:]
    triangles = np.stack([np.stack([a, b, c], 2), np.stack([a, c, d], 2)], 2).reshape(-1, 3, 3)
    colors = np.repeat(colors.reshape(-1, colors.shape[-1]), 2, axis=0)
    if caps:
        for ring, color, turned in ((rings[0], colors[0], True), (rings[-1], colors[-1], False)):
            fan = np.stack([np.broadcast_to(ring.mean(0), ring.shape), ring, np.roll(ring, -1, axis=0)], 1)
            triangles = np.concatenate([triangles, fan[:, ::-1] if turned else fan])
            colors = np.concatenate([colors, np.broadcast_to(color, (len(fan), len(color)))])
    return triangles, colors[:, None, :]


def ring(x, y, z, width, height, around=16, square=2.0):
    """An upright ring seen along z: an ellipse, the higher `square` the more a box."""
    angle = np.arange(around) * 2 * np.pi / around
    side, up = np.cos(angle), np.sin(angle)
    bent = lambda value: np.sign(value) * np.abs(value) ** (2 / square)
    return np.stack([x + bent(side) * width / 2, y + bent(up) * height / 2, np.full(around, float(z))], 1)


def turned(profile, around=16, at=(0, 0, 0), axis="z"):
    """Rings of a turned body from (place along the axis, radius) pairs."""
    rings = np.array([ring(0, 0, place, radius * 2, radius * 2, around) for place, radius in profile])
    if axis == "y":
        rings = rings[..., [0, 2, 1]]
    return rings + at


def box(middle, size, color):
    """Triangles and colours of a box."""
    x, y, z = np.array(size) / 2
    rings = [[(x, y, k), (-x, y, k), (-x, -y, k), (x, -y, k)] for k in (-z, z)]
    return loft(np.array(rings) + middle, color)


def quads(corners):
    """Two triangles for each four corners."""
    a, b, c, d = np.moveaxis(np.asarray(corners, float), -2, 0)
    return np.stack([np.stack([a, b, c], -2), np.stack([a, c, d], -2)], -3).reshape(-1, 3, 3)


def plate(outline):
    """A level plate, seen from above, from the (x, z) of its corners; it bulges everywhere."""
    corners = np.array([(x, 0, z) for x, z in outline], float)
    return upward([(corners[0], b, c) for b, c in zip(corners[1:-1], corners[2:])])


def band(points, width):
    """A level line through (x, z) places, seen from above."""
    points = np.asarray(points, float)
    along = np.gradient(points, axis=0)
    across = along[:, ::-1] * (1, -1) / np.linalg.norm(along, axis=1, keepdims=True) * width / 2
    left, right = points + across, points - across
    return upward(quads(np.insert(np.stack([left[:-1], right[:-1], right[1:], left[1:]], 1), 1, 0, axis=2)))


def upward(triangles):
    triangles = np.array(triangles, float)
    below = np.cross(triangles[:, 1] - triangles[:, 0], triangles[:, 2] - triangles[:, 0])[:, 1] < 0
    triangles[below] = triangles[below][:, ::-1]
    return triangles


def moved(solid, angle, at):
    """Triangles and colours turned about y, then moved."""
    triangles, colors = solid
    x, y, z = np.moveaxis(triangles, 2, 0)
    turned_ = np.stack([x * np.cos(angle) + z * np.sin(angle), y, z * np.cos(angle) - x * np.sin(angle)], 2)
    return turned_ + at, colors


def spline(rows, places):
    """Rows sorted by their first number, read at other places along a smooth line without overshoot."""
    rows = np.asarray(rows, float)
    at, values = rows[:, 0], rows[:, 1:]
    slopes = np.diff(values, axis=0) / np.diff(at)[:, None]
    inner = np.where(
        slopes[1:] * slopes[:-1] > 0, 2 * slopes[1:] * slopes[:-1] / (slopes[1:] + slopes[:-1] + 1e-12), 0
    )
    tangents = np.concatenate([slopes[:1], inner, slopes[-1:]])
    k = np.clip(np.searchsorted(at, places, side="right") - 1, 0, len(at) - 2)
    length = (at[k + 1] - at[k])[:, None]
    t = (np.asarray(places)[:, None] - at[k][:, None]) / length
    return (
        (1 + 2 * t) * (1 - t) ** 2 * values[k]
        + t * (1 - t) ** 2 * length * tangents[k]
        + t * t * (3 - 2 * t) * values[k + 1]
        + t * t * (t - 1) * length * tangents[k + 1]
    )
