"""Paints light and shadow onto what never moves, and cuts its triangles smaller where the light changes."""

import numpy as np

# The triangles into which one is split when its edges ab (1), bc (2) and ca (4) are halved. 3, 4 and 5 are
# the middles of the edges.
PIECES = [
    [(0, 1, 2)],
    [(0, 3, 2), (3, 1, 2)],
    [(0, 1, 4), (0, 4, 2)],
    [(3, 1, 4), (0, 3, 4), (0, 4, 2)],
    [(0, 1, 5), (5, 1, 2)],
    [(0, 3, 5), (3, 1, 2), (3, 2, 5)],
    [(5, 4, 2), (0, 1, 4), (0, 4, 5)],
    [(0, 3, 5), (3, 1, 4), (5, 4, 2), (3, 4, 5)],
]


def sphere(count):
    """Directions all around, evenly spread."""
    place = np.arange(count) + 0.5
    up, turn = 1 - 2 * place / count, place * np.pi * (1 + 5**0.5)
    side = np.sqrt(1 - up * up)
    return np.stack([side * np.cos(turn), up, side * np.sin(turn)], 1)


class Light:
    """Lamps, a sun through a gate, and what comes from all around, in a room with boxes that throw shadows."""

    def __init__(self, room, around):
        self.low, self.high = np.array(room, float)
        self.around = np.array(around)
        self.lamps, self.boxes = [], []
        self.sun = None

    def add_lamp(self, middle, along, across, color, steps):
        """A bright plate given by its two sides; it shines to where `along` x `across` points."""
        along, across = np.array(along, float), np.array(across, float)
        way = np.cross(along, across)
        share = np.array(color) * np.linalg.norm(way) / np.prod(steps)
        for u in (np.arange(steps[0]) + 0.5) / steps[0] - 0.5:
            for v in (np.arange(steps[1]) + 0.5) / steps[1] - 0.5:
                self.lamps.append([*(middle + u * along + v * across), *(way / np.linalg.norm(way)), *share])

    def add_sun(self, way, color, gate):
        """Light from far away that comes in through an upright gate, given by two of its corners."""
        self.sun = np.array(way) / np.linalg.norm(way), np.array(color), np.array(gate, float)

    def add_box(self, places):
        places = np.asarray(places).reshape(-1, 3)
        self.boxes.append([places.min(0), places.max(0)])

    def on(self, places, normals):
        """Red, green and blue light that falls on these places."""
        corners = np.concatenate([places, normals], 1).astype(np.float32).round(3)
        corners, repeated = np.unique(corners, axis=0, return_inverse=True)
        parts = [
            self._on(corners[k : k + 400, :3], corners[k : k + 400, 3:]) for k in range(0, len(corners), 400)
        ]
        return np.concatenate(parts)[repeated.reshape(-1)]

    def _on(self, places, normals):
        places = places + normals * 0.03
        return (
            self._from_around(places, normals)
            + self._from_lamps(places, normals)
            + self._from_sun(places, normals)
        )

    def _from_around(self, places, normals, far=5.0):
        """The light from all around. There is less in corners and beside other things."""
        ways = sphere(48)
        facing = np.clip(normals @ ways.T, 0, None)
        walls = np.where(ways > 0, self.high - places[:, None], self.low - places[:, None]) / ways
        free = np.minimum(np.clip(walls, 0, None).min(2), self._reach(places[:, None], ways[None]))
        free = np.sum(facing * np.clip(free / far, 0, 1) ** 0.7, 1) / facing.sum(1)
        return free[:, None] * self.around

    def _from_lamps(self, places, normals):
        lamps = np.array(self.lamps)
        ways = lamps[None, :, :3] - places[:, None]
        far = np.linalg.norm(ways, axis=2)
        facing = np.clip(np.sum(ways * normals[:, None], 2) / far, 0, None)
        leaving = np.clip(-np.sum(ways * lamps[None, :, 3:6], 2) / far, 0.2, None)
        seen = self._reach(places[:, None], ways) >= 1
        return (facing * leaving * seen / (np.pi * far**2 + 12)) @ lamps[:, 6:]

    def _from_sun(self, places, normals):
        way, color, gate = self.sun
        at = places + way * ((gate[0, 2] - places[:, 2:]) / way[2])
        inside = np.clip(np.minimum(at - gate[0], gate[1] - at)[:, :2].min(1) / 0.5 + 0.5, 0, 1)
        seen = self._reach(places[:, None], way[None, None])[:, 0] > 100
        return (np.clip(normals @ way, 0, None) * inside * seen)[:, None] * color

    def _reach(self, places, ways):
        """How far each way reaches before a box stands in it, as a multiple of its length."""
        nearest = np.full(np.broadcast_shapes(places.shape, ways.shape)[:2], 1e3)
        ways = np.where(np.abs(ways) < 1e-6, 1e-6, ways)
        for low, high in self.boxes:
            a, b = (low - places) / ways, (high - places) / ways
            enters, leaves = np.minimum(a, b).max(2), np.maximum(a, b).min(2)
            np.minimum(nearest, enters, out=nearest, where=(enters > 0) & (enters < leaves))
        return nearest


def bake(triangles, normals, colors, light, finest=1.8, coarsest=6.5, exact=0.08, rounds=4):
    """Triangles and lit colours. Edges are halved until the light between their ends is even."""
    corners = np.concatenate([triangles, normals, colors, np.zeros_like(triangles)], 2)
    flat = corners.reshape(-1, 12)
    flat[:, 9:] = light.on(flat[:, :3], flat[:, 3:6])
    done = []
    for _ in range(rounds):
        middles = (corners + np.roll(corners, -1, axis=1)) / 2
        flat = middles.reshape(-1, 12)
        expected = flat[:, 9:].copy()
        flat[:, 9:] = light.on(flat[:, :3], flat[:, 3:6])
        error = (np.abs(flat[:, 9:] - expected) * flat[:, 6:9]).max(1).reshape(-1, 3)
        length = np.linalg.norm(np.roll(corners, -1, axis=1)[..., :3] - corners[..., :3], axis=2)
        kind = ((length > coarsest) | ((length > finest) & (error > exact))) @ (1, 2, 4)
        done.append(corners[kind == 0])
        every = np.concatenate([corners, middles], 1)
        corners = np.concatenate([every[kind == k][:, piece] for k in range(1, 8) for piece in PIECES[k]])
        if not len(corners):
            break
    done = np.concatenate([*done, corners])
    return done[..., :3], done[..., 6:9] * done[..., 9:]
