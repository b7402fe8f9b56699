"""Islands: a height field painted by height and slope, with trees on its gentle sides."""

import numpy as np

import gltf
from mesh import Mesh, corner_normals, loft, mix, rgb, turned
from noise import layers

SAND, WET = rgb("#F4DFA6"), rgb("#C9B27E")
GRASS, MEADOW, WOOD = rgb("#5C9E48"), rgb("#8DB858"), rgb("#47894A")
ROCK, CLIFF = rgb("#C9BBA6"), rgb("#9C8D7C")


def land(size, cells, height, seed, beach=1.0, rough=0.35):
    """Corner places of a square of land (rows, columns, 3): uneven shore, one steep side, peaks."""
    line = np.linspace(-1, 1, cells + 1)
    x, z = np.meshgrid(line, line)
    bend = layers(x.shape, 3, seed, 3)
    inland = 0.80 - np.hypot(x * (1 + 0.12 * z), z) + 0.26 * bend
    peaks = np.exp(-((x - 0.12) ** 2 + (z + 0.15) ** 2) * 8) + 0.7 * np.exp(
        -((x + 0.35) ** 2 + (z - 0.2) ** 2) * 14
    )
    ridges = 1 - np.abs(layers(x.shape, 5, seed + 20, 3))
    side = np.clip(0.5 + x * 1.1 + 0.5 * bend, 0, 1)
    shore = np.clip(inland / (0.10 + 0.16 * beach * (1 - side)), -1, 1)
    up = np.where(shore > 0, shore**2 * (0.16 + 0.10 * side), shore * 0.12)
    up += np.clip(inland * 3, 0, 1) ** 1.5 * peaks * (0.6 + rough * ridges**2)
    up += np.clip(inland * 4, 0, 1) * 0.07 * layers(x.shape, 9, seed + 30, 2)
    shift = np.random.default_rng(seed).uniform(-0.28, 0.28, (2, *x.shape)) * 2 / cells
    return np.stack([(x + shift[0]) * size / 2, up * height, (z + shift[1]) * size / 2], 2)


def surface(places, lowest):
    """Two triangles a cell, split along its flatter way, without those deep under water."""
    a, b, c, d = places[:-1, :-1], places[1:, :-1], places[1:, 1:], places[:-1, 1:]
    flat = (np.abs(a[..., 1] - c[..., 1]) < np.abs(b[..., 1] - d[..., 1]))[..., None, None, None]
    pairs = np.where(
        flat,
        np.stack([np.stack([a, b, c], 2), np.stack([a, c, d], 2)], 2),
        np.stack([np.stack([a, b, d], 2), np.stack([b, c, d], 2)], 2),
    )
    triangles = pairs.reshape(-1, 3, 3)
    return triangles[triangles[:, :, 1].max(1) > lowest]


def tones(triangles, height, green=1.0):
    """A colour for each corner, by how high it lies and how steep the ground is there."""
    flat = corner_normals(triangles, -1)[..., 1:2]
    up = triangles[..., 1:2]
    x, z = triangles[..., 0:1], triangles[..., 2:3]
    grain = 0.5 * np.sin(x / 23 + np.sin(z / 31)) * np.sin(z / 19) + 0.5 * np.sin(x / 5.1 + z / 9.7) * np.sin(
        z / 6.3
    )
    step = lambda low, high, value: np.clip((value - low) / (high - low), 0, 1)
    grass = mix(
        mix(GRASS, MEADOW, step(0.05, 0.3, up / height + grain * 0.05)), WOOD, step(0, 1, grain) * 0.4
    )
    stone = mix(CLIFF, ROCK, step(0, 0.5, up / height + grain * 0.15))
    color = mix(stone, grass, step(0.60, 0.78, flat + grain * 0.05) * step(0.95, 0.6, up / height) * green)
    color = mix(color, SAND, step(7, 4, up + grain) * step(0.6, 0.8, flat))
    return mix(color, WET, step(0.8, -0.5, up)) * (0.97 + 0.07 * grain)


def trees(triangles, height, count, seed):
    """Round crowns in groves, where the ground is green and not too steep."""
    chance = np.random.default_rng(seed)
    normals = np.cross(triangles[:, 1] - triangles[:, 0], triangles[:, 2] - triangles[:, 0])
    flat = normals[:, 1] / np.linalg.norm(normals, axis=1)
    middle = triangles.mean(1)
    grove = (
        np.sin(middle[:, 0] / 47 + seed)
        + np.sin(middle[:, 2] / 39 + seed * 2)
        + chance.normal(0, 0.7, len(flat))
    )
    fit = np.flatnonzero((flat > 0.78) & (middle[:, 1] > 9) & (middle[:, 1] < height * 0.6))
    fit = fit[np.argsort(-grove[fit])][:count]
    for place in fit:
        at = middle[place] + chance.uniform(-3, 3, 3) * (1, 0, 1)
        yield tree(at, chance.uniform(6, 11), chance.uniform(0, 0.45))


def tree(at, size, light):
    """A round crown."""
    crown = turned([(-0.25, 0.6), (0.5, 1.0), (1.25, 0.55), (1.5, 0)], 5, axis="y") * size + at
    leaf = mix(WOOD, GRASS, light)
    return loft(crown, [mix(leaf, rgb("#1F5B33"), 0.25), leaf, mix(leaf, MEADOW, 0.6)], caps=False)


def island():
    height = 290
    mesh = Mesh(crease=30)
    ground = surface(land(1100, 78, height, 8), -7)
    mesh.add(ground, tones(ground, height), "Matt", closed=False)
    for triangles, colors in trees(ground, height, 270, 3):
        mesh.add(triangles, colors, "Matt")
    return gltf.Node("Island", mesh=mesh)


def rock():
    height = 95
    mesh = Mesh(crease=24)
    ground = surface(land(260, 30, height, 23, beach=0.1, rough=0.9), -6)
    mesh.add(ground, tones(ground, height, green=0.8), "Matt", closed=False)
    return gltf.Node("Rock", mesh=mesh)
