"""What stands about in a hangar. Everything is a list of solids with their colours, its front towards z."""

import numpy as np

from mesh import box, loft, mix, ring, rgb, turned

WHITE, STEEL, DARK, RUBBER = rgb("#F2F6FA"), rgb("#8FA1B3"), rgb("#2A3644"), rgb("#1E252E")
RED, GOLD, BLUE, ORANGE = rgb("#E8413A"), rgb("#FFC533"), rgb("#2479D0"), rgb("#FF8A1F")
GREEN, SKIN, SKY = rgb("#4C9A5B"), rgb("#E0A983"), rgb("#9FE0FF")


def wheel(x, z, radius, width=0.24):
    """A wheel that stands on the floor and rolls along z."""
    profile = [(-width / 2, radius), (width / 2, radius)]
    rings = turned(profile, 10)[..., [2, 1, 0]] + (x, radius, z)
    rim = turned([(-width / 2 - 0.01, radius * 0.5), (width / 2 + 0.01, radius * 0.5)], 6)
    return [loft(rings, RUBBER), loft(rim[..., [2, 1, 0]] + (x, radius, z), STEEL)]


def rod(start, end, width, color):
    """A straight bar between two places."""
    start, end = np.array(start, float), np.array(end, float)
    way = (end - start) / np.linalg.norm(end - start)
    side = np.cross(way, (0, 1, 0) if abs(way[1]) < 0.9 else (1, 0, 0))
    side *= width / 2 / np.linalg.norm(side)
    up = np.cross(side, way)
    around = np.array([side + up, up - side, -side - up, side - up])
    return loft(np.stack([start + around, end + around]), color)


def tractor():
    """A tractor that tows planes."""
    solids = [
        box((0, 0.75, 0.2), (1.9, 0.55, 3.6), GOLD),
        box((0, 0.42, 0.2), (1.7, 0.2, 3.3), DARK),
        box((0, 1.12, 1.15), (1.5, 0.25, 1.4), GOLD),
        box((0, 1.2, -0.5), (1.5, 0.35, 0.6), DARK),
        box((0, 1.5, -0.85), (1.5, 0.7, 0.14), DARK),
        box((0, 2.08, -0.35), (1.7, 0.1, 1.6), WHITE),
        box((0, 2.2, -0.7), (0.3, 0.16, 0.3), ORANGE),
        box((0, 0.62, 2.05), (1.9, 0.3, 0.14), DARK),
    ]
    solids += [rod((x, 1.0, z), (x, 2.05, z), 0.08, DARK) for x in (-0.75, 0.75) for z in (-1.05, 0.35)]
    solids += [box((x, 0.85, 2.03), (0.3, 0.16, 0.06), WHITE) for x in (-0.65, 0.65)]
    for x in (-0.9, 0.9):
        solids += wheel(x, 1.35, 0.45, 0.32) + wheel(x, -0.95, 0.5, 0.36)
    return solids


def stairs():
    """Stairs on wheels, for the pilot."""
    solids = [box((0, 2.3, -0.9), (1.1, 0.1, 1.2), STEEL)]
    solids += [box((0, 0.35 + step * 0.39, 1.7 - step * 0.42), (1.0, 0.07, 0.34), STEEL) for step in range(5)]
    for x in (-0.55, 0.55):
        solids += [
            rod((x, 0.25, 1.9), (x, 2.3, -0.3), 0.12, GOLD),
            rod((x, 1.2, 1.9), (x, 3.2, -0.3), 0.07, GOLD),
            rod((x, 3.2, -0.3), (x, 3.2, -1.45), 0.07, GOLD),
            rod((x, 0.2, -1.4), (x, 3.2, -1.4), 0.1, GOLD),
            rod((x, 0.2, -0.35), (x, 3.2, -0.35), 0.1, GOLD),
            rod((x, 0.25, 1.9), (x, 0.25, -1.4), 0.1, GOLD),
        ]
        solids += wheel(x * 1.2, 1.5, 0.2, 0.12) + wheel(x * 1.2, -1.2, 0.2, 0.12)
    return solids


def missile_cart():
    """Three missiles on their way to a plane."""
    solids = [box((0, 0.5, 0), (1.7, 0.12, 2.9), GOLD), rod((0, 0.45, 1.4), (0, 0.3, 2.5), 0.08, DARK)]
    solids += [box((0, 0.66, z), (1.6, 0.2, 0.16), DARK) for z in (-0.8, 0.8)]
    for x, y in ((-0.52, 0.95), (0, 0.95), (0.52, 0.95)):
        profile = [(-1.5, 0.14), (-0.9, 0.17), (0.6, 0.17), (0.8, 0.17), (1.25, 0.13), (1.55, 0.02)]
        solids.append(loft(turned(profile, 10, (x, y, 0)), [DARK, WHITE, RED, WHITE, DARK]))
        solids += [box((x, y, -1.2), size, RED) for size in ((0.66, 0.03, 0.4), (0.03, 0.66, 0.4))]
    for x in (-0.85, 0.85):
        solids += wheel(x, 1.05, 0.26, 0.16) + wheel(x, -1.05, 0.26, 0.16)
    return solids


def tool_cart():
    solids = [box((0, 0.62, 0), (1.3, 0.85, 0.65), RED), box((0, 1.08, 0), (1.36, 0.07, 0.7), DARK)]
    solids += [box((0, 0.32 + row * 0.2, 0.33), (1.2, 0.03, 0.04), DARK) for row in range(4)]
    solids += [
        box((-0.35, 1.2, 0.05), (0.42, 0.18, 0.3), BLUE),
        box((0.2, 1.14, -0.1), (0.34, 0.05, 0.08), STEEL),
        box((0.42, 1.14, 0.1), (0.08, 0.05, 0.3), STEEL),
        rod((-0.72, 0.95, -0.25), (-0.72, 0.95, 0.25), 0.05, STEEL),
    ]
    for x in (-0.5, 0.5):
        solids += wheel(x, 0.22, 0.1, 0.07) + wheel(x, -0.22, 0.1, 0.07)
    return solids


def crate(at, size, color):
    """A crate with a darker frame along its edges."""
    x, y, z = at
    width, height, depth = size
    frame, beam = mix(color, DARK, 0.35), 0.09
    solids = [box((x, y + height / 2, z), size, color)]
    solids += [
        box((x, y + up, z), (width + beam / 2, beam, depth + beam / 2), frame)
        for up in (beam / 2, height - beam / 2)
    ]
    solids += [
        box((x + i * width / 2, y + height / 2, z + k * depth / 2), (beam, height, beam), frame)
        for i in (-1, 1)
        for k in (-1, 1)
    ]
    return solids


def crates():
    olive, wood = rgb("#7F8F58"), rgb("#D2A468")
    return [
        *crate((0, 0, 0), (1.7, 1.0, 1.2), olive),
        *crate((0.1, 1.0, 0.05), (1.3, 0.8, 1.0), wood),
        *crate((-1.9, 0, 0.2), (1.4, 1.25, 1.4), wood),
        *crate((0.3, 0, 1.7), (1.0, 0.75, 1.0), rgb("#3C78B4")),
    ]


def barrels():
    solids = []
    for x, z, color in ((0, 0, BLUE), (0.75, 0.15, BLUE), (0.3, 0.75, RED)):
        profile = [
            (0, 0.29),
            (0.02, 0.31),
            (0.3, 0.3),
            (0.33, 0.32),
            (0.6, 0.3),
            (0.63, 0.32),
            (0.92, 0.31),
            (0.94, 0.28),
        ]
        solids.append(loft(turned(profile, 12, (x, 0, z), "y"), color))
    return solids


def shelf():
    solids = [box((0, y, 0), (5.0, 0.08, 0.9), STEEL) for y in (0.25, 1.25, 2.25, 3.2)]
    solids += [box((x, 1.6, z), (0.1, 3.2, 0.1), BLUE) for x in (-2.45, 0, 2.45) for z in (-0.4, 0.4)]
    chance = np.random.default_rng(4)
    for y in (0.29, 1.29, 2.29):
        x = -2.2
        while x < 1.7:
            width, height = chance.uniform(0.5, 0.95), chance.uniform(0.4, 0.75)
            color = (rgb("#D2A468"), WHITE, RED, GOLD, rgb("#3C78B4"), GREEN)[chance.integers(6)]
            solids.append(box((x + width / 2, y + height / 2, 0), (width, height, 0.7), color))
            x += width + chance.uniform(0.08, 0.4)
    return solids


def limb(places, color):
    """A round bar through (x, y, z, width) places, seen level."""
    rings = [ring(0, 0, 0, width, width, 8)[:, [0, 2, 1]] + (x, y, z) for x, y, z, width in places]
    return loft(np.array(rings), color)


def mechanic():
    """A mechanic in an overall, with a cap and a bright vest."""
    overall, vest = rgb("#2F5F93"), rgb("#FF8A1F")
    body = [
        (0.92, 0.36, 0.24),
        (1.0, 0.38, 0.25),
        (1.2, 0.4, 0.27),
        (1.4, 0.46, 0.27),
        (1.5, 0.3, 0.2),
        (1.54, 0.13, 0.13),
    ]
    rings = np.array([ring(0, 0, 0, wide, deep, 10, 2.4)[:, [0, 2, 1]] + (0, y, 0) for y, wide, deep in body])
    solids = [loft(rings, [overall, vest, WHITE, vest, vest])]
    for side in (1, -1):
        solids += [
            limb(
                [(side * 0.1, 0.95, 0, 0.19), (side * 0.11, 0.5, 0.02, 0.15), (side * 0.12, 0.08, 0, 0.12)],
                overall,
            ),
            box((side * 0.12, 0.05, 0.05), (0.12, 0.1, 0.3), RUBBER),
            limb(
                [
                    (side * 0.25, 1.42, 0, 0.13),
                    (side * 0.31, 1.15, 0.03, 0.11),
                    (side * 0.2, 1.12, 0.28, 0.08),
                ],
                overall,
            ),
        ]
    head = [(1.52, 0.06), (1.58, 0.16), (1.68, 0.2), (1.74, 0.2), (1.83, 0.18), (1.88, 0.06)]
    solids.append(
        loft(turned([(y, wide / 1.9) for y, wide in head], 10, axis="y"), [SKIN, SKIN, SKIN, BLUE, BLUE])
    )
    solids += [box((0, 1.75, 0.13), (0.17, 0.025, 0.14), BLUE), box((0, 1.14, 0.33), (0.3, 0.03, 0.2), DARK)]
    return solids


def emblem(at, size):
    """A wing of three feathers, as outlines; `at` is where they meet."""
    feathers = []
    for row, length in enumerate((1.0, 0.74, 0.48)):
        y = -row * 0.17
        for side in (1, -1):
            outline = np.array(
                [
                    (0.06, y),
                    (length, y + length * 0.3),
                    (length - 0.1, y + length * 0.3 - 0.12),
                    (0.06, y - 0.12),
                ]
            )
            feathers.append(outline * (side * size, size) + at)
    return feathers
