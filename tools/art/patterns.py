"""What is painted on planes: pictures that repeat every TILE metres, from the middle outwards and along z.

Red is how much there is of the pattern's first colour, blue of its second; green is dark where plates meet.
"""

from functools import cache

import numpy as np
from PIL import Image

from effects import blur, step
from noise import layers

SIZE, TILE = 512, 8
METRE = SIZE / TILE
ACROSS, ALONG = np.meshgrid(np.arange(SIZE) / METRE, np.arange(SIZE) / METRE)


def soft(distance, width=0.02):
    """1 inside, 0 outside of where the distance is 0, without steps."""
    return step(-width, width, -distance)


@cache
def plates():
    """Seams, hatches and rivets."""
    dark, chance = np.zeros((SIZE, SIZE)), np.random.default_rng(3)
    columns = [0, 58, 150, 236, 330, 418, 512]
    for left, right in zip(columns, columns[1:]):
        dark[:, left] = 0.75
        for row in np.cumsum(chance.integers(70, 150, 7)) % SIZE:
            dark[row, left:right] = 0.75
            dark[(row + 5) % SIZE, left + 4 : right : 7] = 0.5
        if right - left > 80:
            top, side = chance.integers(20, SIZE - 60), left + chance.integers(14, 40)
            for row, column in (
                (slice(top, top + 34), [side, side + 22]), ([top, top + 33], slice(side, side + 23))
            ):
                dark[row, column] = 0.9
    return blur(dark, 0.55).clip(0, 1)


def nearest(count, seed):
    """For each place the number of the nearest of some random ones, and how much farther the next one is."""
    spots = np.random.default_rng(seed).uniform(0, TILE, (count, 2))
    away = [np.abs(grid[..., None] - spots[:, k]) for k, grid in enumerate((ACROSS, ALONG))]
    away = np.hypot(*[np.minimum(one, TILE - one) * scale for one, scale in zip(away, (1, 0.6))])
    order = np.sort(away, 2)
    return away.argmin(2), order[..., 1] - order[..., 0]


def plain():
    return 0, 0


def cloud():
    """Soft patches in two tones."""
    return soft(layers((SIZE, SIZE), 5, 11) + 0.06, 0.04), soft(layers((SIZE, SIZE), 5, 24) + 0.3, 0.04)


def splinter():
    """Patches with straight edges."""
    cell = nearest(34, 5)[0]
    return blur((cell % 3 == 0) * 1.0, 0.7), blur((cell % 7 == 1) * 1.0, 0.7)


def tiger():
    """Stripes that come and go."""
    waves = layers((SIZE, SIZE), 4, 31, 3)
    bands = np.sin((ALONG + 0.5 * waves) * 2 * np.pi * 8 / TILE)
    taper = np.cos(ACROSS * np.pi / TILE * 3 + 2 * waves)
    return soft(0.55 + 0.35 * taper - bands, 0.12), 0


def chevron():
    """Broad arrows with a bright edge, pointing forward."""
    place = (ALONG + 0.5 * ACROSS) % (TILE / 2) - 1.5
    return soft(np.abs(place) - 0.62), soft(np.abs(place - 0.95) - 0.11)


def fade():
    """From one colour in the middle to the other at the tips."""
    return step(0.7, 4.6, ACROSS), 0


def feather():
    """Rows of rounded feathers, darker towards their ends."""
    row = 1.0
    number = np.floor(ALONG / row)
    side = (ACROSS + number % 2 * 0.4) % 0.8 - 0.4
    curve = ALONG % row - 1.25 * side**2 * 2
    return step(0.0, 0.95, 1 - curve % row) ** 2, 0


def stars():
    """Sparks that grow rarer towards the tips, on a sky that grows lighter."""
    chance, sky = np.random.default_rng(8), np.zeros((SIZE, SIZE))
    for x, z, size in zip(
        chance.uniform(0.6, 7.6, 60), chance.uniform(0.2, 7.8, 60), chance.uniform(0.05, 0.2, 60)
    ):
        across, along = np.abs(ACROSS - x) / size, np.abs(ALONG - z) / size
        sky = np.maximum(sky, soft((across**0.6 + along**0.6) - 1, 0.15))
    return step(0.5, 6, ACROSS), sky


def hexagon():
    """Armour of six-cornered plates in two tones with light seams."""
    x, z = ACROSS / TILE * 10, ALONG / TILE * 12
    cells = []
    for shift in (0, 0.5):
        i, k = np.floor(x + shift), np.floor(z / 2 + shift)
        dx, dz = x + shift - i - 0.5, (z / 2 + shift - k - 0.5) * 1.73
        cells.append(
            (np.maximum(np.abs(dx), np.abs(dx) / 2 + np.abs(dz) * 0.866), i * 7 + k * 13 + shift * 2)
        )
    first = cells[0][0] < cells[1][0]
    edge = np.where(first, cells[0][0], cells[1][0])
    tone = np.where(first, cells[0][1], cells[1][1]) % 3 == 0
    return blur(tone * 0.8, 0.7), soft(0.46 - edge, 0.015)


def split():
    """The outer half in the other colour, behind a bright slanting edge."""
    place = ACROSS - 2.9 + 0.25 * np.abs(ALONG - TILE / 2)
    return soft(-place), soft(np.abs(place + 0.2) - 0.09)


PATTERNS = {
    pattern.__name__: pattern
    for pattern in (plain, cloud, splinter, tiger, chevron, fade, feather, stars, hexagon, split)
}


@cache
def drawn(name):
    """The picture as numbers, its rows from z = 0 on."""
    first, second = (np.broadcast_to(part, (SIZE, SIZE)) for part in PATTERNS[name]())
    return np.stack([first, plates(), second], 2).clip(0, 1)


def make(folder):
    folder.mkdir(parents=True, exist_ok=True)
    for name in PATTERNS:
        Image.fromarray((drawn(name)[::-1] * 255).round().astype(np.uint8)).save(
            folder / f"pattern-{name}.png"
        )
