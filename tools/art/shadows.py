"""The soft shadows of planes on the stand: seen from above, turned as the planes stand there."""

import numpy as np

from effects import blur, image
from raster import raster

SIZE, METRES = 256, 24
TURN = np.radians(-150)


def shadow(model):
    x, _, z = np.moveaxis(model.places, 2, 0)
    right, far = -(x * np.cos(TURN) + z * np.sin(TURN)), z * np.cos(TURN) - x * np.sin(TURN)
    flat = np.stack([SIZE / 2 + right * SIZE / METRES, SIZE / 2 - far * SIZE / METRES, 0 * x], 2)
    covered = raster(flat, np.zeros((*x.shape, 1)), SIZE, SIZE)[1]
    soft = 0.45 * blur(covered, 0.35 * SIZE / METRES) + 0.4 * blur(covered, 0.9 * SIZE / METRES)
    return image(0.0, soft.clip(0, 1))
