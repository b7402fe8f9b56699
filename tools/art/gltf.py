"""Writes models as binary glTF 2.0."""

import json
import struct

import numpy as np

MATERIALS = {
    # Its colours are drawn as they are, since they contain the light.
    "Painted": {"extensions": {"KHR_materials_unlit": {}}},
    "Paint": {"pbrMetallicRoughness": {"metallicFactor": 0.1, "roughnessFactor": 0.5}},
    "Matt": {"pbrMetallicRoughness": {"metallicFactor": 0, "roughnessFactor": 1}},
    "Metal": {"pbrMetallicRoughness": {"metallicFactor": 0.8, "roughnessFactor": 0.35}},
    "Glass": {
        "pbrMetallicRoughness": {
            "baseColorFactor": [1, 1, 1, 0.72],
            "metallicFactor": 0,
            "roughnessFactor": 0.05,
        },
        "alphaMode": "BLEND",
    },
    "Glow": {
        "pbrMetallicRoughness": {"metallicFactor": 0, "roughnessFactor": 1},
        "emissiveFactor": [1, 0.32, 0.06],
    },
}


class Node:
    """A named place in the model, with a mesh or none, and what hangs on it. `axes` are the directions of its
    own x, y and z."""

    def __init__(self, name, at=(0, 0, 0), mesh=None, children=(), axes=np.eye(3)):
        self.name, self.at, self.mesh, self.children, self.axes = name, at, mesh, list(children), axes

    def faces(self, at=(0, 0, 0), axes=np.eye(3)):
        """Material, places, normals and colours of all triangles of the model, part by part."""
        at, axes = self.at @ axes + at, self.axes @ axes
        for material in self.mesh.parts if self.mesh else ():
            places, normals, colors, indices = self.mesh.vertices(material)
            corners = indices.reshape(-1, 3)
            yield material, places[corners] @ axes + at, normals[corners] @ axes, colors[corners]
        for child in self.children:
            yield from child.faces(at, axes)

    def find(self, name):
        return next(child for child in self.children if child.name == name)


def quaternion(axes):
    """The turn that brings x, y and z to these directions."""
    m = np.transpose(axes)
    # Each row is the rotation with another length. The longest one is the most exact.
    rows = np.array(
        [
            (1 + m[0, 0] - m[1, 1] - m[2, 2], m[0, 1] + m[1, 0], m[0, 2] + m[2, 0], m[2, 1] - m[1, 2]),
            (m[0, 1] + m[1, 0], 1 - m[0, 0] + m[1, 1] - m[2, 2], m[1, 2] + m[2, 1], m[0, 2] - m[2, 0]),
            (m[0, 2] + m[2, 0], m[1, 2] + m[2, 1], 1 - m[0, 0] - m[1, 1] + m[2, 2], m[1, 0] - m[0, 1]),
            (m[2, 1] - m[1, 2], m[0, 2] - m[2, 0], m[1, 0] - m[0, 1], 1 + m[0, 0] + m[1, 1] + m[2, 2]),
        ]
    )
    lengths = np.linalg.norm(rows, axis=1)
    return rows[lengths.argmax()] / lengths.max()


class Writer:
    def __init__(self):
        self.numbers = b""
        self.file = {
            "asset": {"version": "2.0"},
            "scene": 0,
            "scenes": [{"nodes": [0]}],
            "nodes": [],
            "meshes": [],
            "materials": [],
            "accessors": [],
            "bufferViews": [],
        }

    def add(self, node):
        place = len(self.file["nodes"])
        entry = {"name": node.name}
        self.file["nodes"].append(entry)
        if any(node.at):
            entry["translation"] = [round(float(part), 4) for part in node.at]
        if not np.allclose(node.axes, np.eye(3)):
            entry["rotation"] = [round(float(part), 6) for part in quaternion(node.axes)]
        if node.mesh:
            entry["mesh"] = len(self.file["meshes"])
            parts = [self._part(node.mesh, material) for material in node.mesh.parts]
            self.file["meshes"].append({"name": node.name, "primitives": parts})
        if node.children:
            entry["children"] = [self.add(child) for child in node.children]
        return place

    def _part(self, mesh, material):
        places, normals, colors, indices = mesh.vertices(material)
        attributes = {
            "POSITION": self._accessor(places, "VEC3", 5126, limits=True),
            "NORMAL": self._accessor(normals, "VEC3", 5126),
        }
        fourth = colors[:, 3:4] if colors.shape[1] > 3 else np.ones((len(colors), 1))
        # With 16 bits, dark colours keep their shades.
        light = np.hstack([colors[:, :3].clip(0, 1) ** 2.2, fourth])
        if light.min() < 1:
            light = (light * 65535).round().astype(np.uint16)
            attributes["COLOR_0"] = self._accessor(light, "VEC4", 5123, normalized=True)
        if colors.shape[1] > 4:
            uv = np.hstack([colors[:, 4:], np.ones((len(colors), 1))])[:, :2].astype(np.float32)
            attributes["TEXCOORD_0"] = self._accessor(uv, "VEC2", 5126)
        return {
            "attributes": attributes,
            "material": self._material(material),
            "indices": self._accessor(
                indices.astype(np.uint16 if len(places) < 65536 else np.uint32),
                "SCALAR",
                5123 if len(places) < 65536 else 5125,
            ),
        }

    def _material(self, name):
        names = [material["name"] for material in self.file["materials"]]
        if name not in names:
            self.file["materials"].append({"name": name, **MATERIALS[name]})
            names.append(name)
        return names.index(name)

    def _accessor(self, values, shape, kind, normalized=False, limits=False):
        data = values.tobytes()
        self.file["bufferViews"].append(
            {"buffer": 0, "byteOffset": len(self.numbers), "byteLength": len(data)}
        )
        self.numbers += data + b"\0" * (-len(data) % 4)
        accessor = {
            "bufferView": len(self.file["bufferViews"]) - 1,
            "componentType": kind,
            "count": len(values),
            "type": shape,
        }
        if normalized:
            accessor["normalized"] = True
        if limits:
            accessor["min"], accessor["max"] = values.min(0).tolist(), values.max(0).tolist()
        self.file["accessors"].append(accessor)
        return len(self.file["accessors"]) - 1

    def bytes(self):
        self.file["buffers"] = [{"byteLength": len(self.numbers)}]
        text = json.dumps(self.file, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        return (
            struct.pack("<III", 0x46546C67, 2, 28 + len(text) + len(self.numbers))
            + struct.pack("<II", len(text), 0x4E4F534A)
            + text
            + struct.pack("<II", len(self.numbers), 0x004E4942)
            + self.numbers
        )


def save(path, root):
    writer = Writer()
    writer.add(root)
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_bytes(writer.bytes())
