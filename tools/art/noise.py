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
