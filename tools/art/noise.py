"""Soft random fields, the same at every run."""

import numpy as np


def field(shape, cells, seed):
    """A field of -1 to 1 with so many bumps along each side, which repeats at its edges."""
    grid = np.random.default_rng(seed).uniform(-1, 1, (cells, cells))
    rows, columns = (np.arange(size) * cells / size for size in shape)

    def between(places):
        low = places.astype(int)
        t = places - low
        return low % cells, (low + 1) % cells, t * t * t * (t * (t * 6 - 15) + 10)

    (y0, y1, v), (x0, x1, u) = between(rows), between(columns)
    v = v[:, None]
    above = grid[np.ix_(y0, x0)] * (1 - u) + grid[np.ix_(y0, x1)] * u
    below = grid[np.ix_(y1, x0)] * (1 - u) + grid[np.ix_(y1, x1)] * u
    return above * (1 - v) + below * v


def layers(shape, cells, seed, count=4, fade=0.5):
    """Several fields, each finer and weaker than the one before; about -1 to 1."""
    return sum(field(shape, cells * 2**k, seed + k) * fade**k for k in range(count)) / 1.5


def billows(size, cells, count):
    """A cube of round bumps with creases between them, which repeats at its faces; 0 and 1 apart on average."""
    total = 0
    for fine in range(count):
        bumps = cells * 2**fine
        block = np.random.default_rng(fine).uniform(-1, 1, (bumps,) * 3).astype(np.float32)
        places = np.arange(size) * bumps / size
        low = places.astype(int)
        t = (places - low) ** 2 * (3 - 2 * (places - low))
        for axis in range(3):
            part = t.astype(np.float32).reshape([-1 if axis == k else 1 for k in range(3)])
            block = np.take(block, low, axis) * (1 - part) + np.take(block, (low + 1) % bumps, axis) * part
        total = total + np.abs(block) * 0.55**fine
    return (total - total.mean()) / total.std()


def bumps(x, z, size, seed):
    """Round bumps about so wide at any places, -1 to 1; they repeat after 256."""
    angle = np.random.default_rng(seed).uniform(0, 2 * np.pi, (256, 256)).astype(np.float32)
    slopes = np.cos(angle), np.sin(angle)

    def split(places):
        places = places / np.float32(size)
        low = np.floor(places)
        return low.astype(np.int32) & 255, places - low

    (column, u), (row, v) = split(x), split(z)

    def corner(right, up):
        at = (row + up) & 255, (column + right) & 255
        return slopes[0][at] * (u - right) + slopes[1][at] * (v - up)

    right, up = (t * t * t * (t * (t * 6 - 15) + 10) for t in (u, v))
    low = corner(0, 0) * (1 - right) + corner(1, 0) * right
    high = corner(0, 1) * (1 - right) + corner(1, 1) * right
    return (low * (1 - up) + high * up) * np.float32(1.5)
