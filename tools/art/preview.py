#!/usr/bin/python3
"""Draws models from a few sides, to judge them without the game: preview.py OUT.png NAME...

A name is one of fleet.py, or a file: Kite_B hangar.glb. Without any it is the whole fleet.
"""

import json
import struct
import sys
from pathlib import Path

import numpy as np
from PIL import Image

import planes
import studio
from fleet import FLEET
from raster import raster

SIZE = (640, 400)
FINER = 2
SUN = np.array([0.5, 0.75, 0.45]) / np.linalg.norm([0.5, 0.75, 0.45])
SIDES = {"front": (35, 18), "back": (150, 28), "top": (90, 89), "below": (40, -25)}


def read(path):
    """Places (n, 3, 3), normals, colours and glow of all triangles."""
    data = path.read_bytes()
    length = struct.unpack_from("<I", data, 12)[0]
    file, numbers = json.loads(data[20 : 20 + length]), data[28 + length :]
    kinds = {5121: np.uint8, 5123: np.uint16, 5125: np.uint32, 5126: np.float32}

    def accessor(index):
        entry = file["accessors"][index]
        width = {"SCALAR": 1, "VEC3": 3, "VEC4": 4}[entry["type"]]
        start = file["bufferViews"][entry["bufferView"]]["byteOffset"]
        return np.frombuffer(numbers, kinds[entry["componentType"]], entry["count"] * width, start).reshape(
            -1, width
        )

    found = []

    def visit(index, offset):
        node = file["nodes"][index]
        offset = offset + node.get("translation", (0, 0, 0))
        for part in file["meshes"][node["mesh"]]["primitives"] if "mesh" in node else ():
            corners = accessor(part["indices"])[:, 0]
            material = file["materials"][part["material"]]
            places, normals, colors = (
                accessor(part["attributes"][name])[corners].astype(float)
                for name in ("POSITION", "NORMAL", "COLOR_0")
            )
            glow = np.array(material.get("emissiveFactor", (0, 0, 0))) ** (1 / 2.2)
            shine = 1.0 if material["name"] == "Glass" else 0.0 if material["name"] == "Matt" else 0.3
            extra = np.broadcast_to([*glow, shine], (len(corners), 4))
            found.append(np.hstack([places + offset, normals, (colors[:, :3] / 65535) ** (1 / 2.2), extra]))
        for child in node.get("children", ()):
            visit(child, offset)

    visit(0, np.zeros(3))
    return np.concatenate(found).reshape(-1, 3, 13)


def draw(triangles, turn, tilt):
    width, height = SIZE[0] * FINER, SIZE[1] * FINER
    turn, tilt = np.radians(turn), np.radians(tilt)
    toward = np.array([np.sin(turn) * np.cos(tilt), np.sin(tilt), np.cos(turn) * np.cos(tilt)])
    right = np.cross([0, 1, 0], toward)
    right /= np.linalg.norm(right)
    view = np.stack([right, np.cross(toward, right), toward])
    seen = triangles[..., :3] @ view.T
    low, high = seen.reshape(-1, 3).min(0), seen.reshape(-1, 3).max(0)
    scale = 0.92 * min(width / (high[0] - low[0]), height / (high[1] - low[1]))
    flat = (seen - (low + high) / 2) * (scale, -scale, 1) + (width / 2, height / 2, 0)
    sky = np.linspace(0, 1, height)[:, None, None]
    picture = np.broadcast_to(
        (1 - sky) * (0.33, 0.62, 0.9) + sky * (0.8, 0.9, 0.96), (height, width, 3)
    ).copy()
    surface, hit = raster(flat, triangles[..., 3:], width, height)
    picture[hit] = shade(surface[hit], toward)
    small = picture.clip(0, 1).reshape(SIZE[1], FINER, SIZE[0], FINER, 3).mean((1, 3))
    return Image.fromarray((small * 255).astype(np.uint8))


def shade(surface, toward):
    """The light of the game's own shader for solid bodies."""
    normal = surface[:, :3] / np.linalg.norm(surface[:, :3], axis=1, keepdims=True)
    ambient = 0.32 + 0.13 * normal[:, 1:2] + np.array([0, 0.02, 0.06])
    sun = np.clip(normal @ SUN, 0, 1)[:, None] * (0.72, 0.67, 0.58)
    half = (SUN + toward) / np.linalg.norm(SUN + toward)
    spark = np.clip(normal @ half, 0, 1)[:, None] ** 40 * surface[:, 9:10]
    edge = (1 - np.clip(normal @ toward, 0, 1)[:, None]) ** 3 * (0.2 + 0.4 * surface[:, 9:10])
    return surface[:, 3:6] * (ambient + sun) + spark + edge * (0.5, 0.65, 0.8) + surface[:, 6:9]


def draw_plane(name):
    model = studio.Model(planes.build(name))
    for side in SIDES.values():
        picture = Image.new("RGBA", SIZE, "#78A5D2")
        picture.alpha_composite(studio.image(next(studio.View(*side).shoot(model, [FLEET[name]], *SIZE))))
        yield picture


def draw_file(path):
    triangles = read(Path(path))
    for side in SIDES.values():
        yield draw(triangles, *side)


def main(out, *names):
    names = names or list(FLEET)
    sheet = Image.new("RGB", (SIZE[0] * len(SIDES), SIZE[1] * len(names)))
    for row, name in enumerate(names):
        for column, picture in enumerate((draw_plane if name in FLEET else draw_file)(name)):
            sheet.paste(picture, (column * SIZE[0], row * SIZE[1]))
    sheet.save(out)


if __name__ == "__main__":
    main(*sys.argv[1:])
