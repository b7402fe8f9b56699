"""Draws triangles into pictures of numbers."""

import numpy as np


def raster(corners, values, width, height):
    """For every pixel the values of the nearest triangle there, and whether there is one.

    corners: (n, 3, 3) with x to the right and y down in pixels, and how near each is; values: (n, 3, any).
    """
    nearest = np.full((height, width), -np.inf)
    picture = np.zeros((height, width, values.shape[2]), values.dtype)
    (ax, ay, _), (bx, by, _), (cx, cy, _) = np.moveaxis(corners, 0, 2)
    areas = (bx - ax) * (cy - ay) - (cx - ax) * (by - ay)
    low, high = corners[..., :2].min(1).astype(int), corners[..., :2].max(1).astype(int) + 1
    seen = (areas < 0) & (high > 0).all(1) & (low < (width, height)).all(1)
    for k in np.flatnonzero(seen):
        (x0, y0), (x1, y1) = np.maximum(low[k], 0), np.minimum(high[k], (width, height))
        x, y = np.arange(x0, x1)[None] + 0.5, np.arange(y0, y1)[:, None] + 0.5
        (ax, ay, az), (bx, by, bz), (cx, cy, cz) = corners[k]
        b = ((x - ax) * (cy - ay) - (cx - ax) * (y - ay)) / areas[k]
        c = ((bx - ax) * (y - ay) - (x - ax) * (by - ay)) / areas[k]
        near = az + b * (bz - az) + c * (cz - az)
        hit = (b >= 0) & (c >= 0) & (b + c <= 1) & (near > nearest[y0:y1, x0:x1])
        if hit.any():
            nearest[y0:y1, x0:x1][hit] = near[hit]
            b, c = b[hit][:, None], c[hit][:, None]
            picture[y0:y1, x0:x1][hit] = (1 - b - c) * values[k, 0] + b * values[k, 1] + c * values[k, 2]
    return picture, np.isfinite(nearest)
