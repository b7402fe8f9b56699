"""What hangs below planes: missiles M1 to M7, each with a shape of its own, and the pods DC1 to DC9."""

import numpy as np

import gltf
from mesh import Mesh, box, loft, mix, rgb, turned

WHITE, GREY, DARK, BLACK = rgb("#EEF3F7"), rgb("#8FA1B3"), rgb("#2A3644"), rgb("#141A22")
RED, GOLD, BLUE, GREEN = rgb("#E8413A"), rgb("#FFC533"), rgb("#2479D0"), rgb("#3DBB62")
VIOLET, CYAN, SKY, PALE = rgb("#8E5CF0"), rgb("#35D0C3"), rgb("#4FB0F7"), rgb("#DCE6EF")
NOSES = {
    "round": [(0, 1), (0.35, 0.86), (0.6, 0.55), (0.7, 0.04)],
    "sharp": [(0, 1), (0.6, 0.7), (1.1, 0.3), (1.45, 0.03)],
    "blunt": [(0, 1), (0.2, 0.94), (0.34, 0.6), (0.36, 0.04)],
    "stepped": [(0, 1), (0.25, 0.62), (0.8, 0.55), (1.0, 0.36), (1.1, 0.04)],
}


def fins(mesh, z, root, reach, depth, sweep, color, count=4, turn=45):
    """Thin plates round a body of this radius; each is `depth` long at its root and half as long outside."""
    for angle in np.radians(turn + np.arange(count) * 360 / count):
        out, side = np.array([np.cos(angle), np.sin(angle), 0]), np.array([-np.sin(angle), np.cos(angle), 0])
        rings = []
        for far, front, long, thick in ((root * 0.8, z, depth, 0.018), (reach, z - sweep, depth / 2, 0.008)):
            edge = [(front, 0), (front - long * 0.3, thick), (front - long, 0), (front - long * 0.3, -thick)]
            rings.append([out * far + side * across + (0, 0, along) for along, across in edge])
        mesh.add(*loft(np.array(rings), color))


def missile(length, radius, body, nose, mark, shape="sharp", wings=(), bands=(0.62,), boost=0.0):
    """wings: (place from tail to nose, reach, depth, sweep); boost: how much thicker its rear half is."""
    mesh = Mesh()
    front, tip = length / 2 - 0.5, [(length / 2 - 0.5 + z * 0.5 / 0.7, size) for z, size in NOSES[shape]]
    back = -length / 2
    profile = [(back, 0.7), (back + 0.02, 0.95), (back + 0.1, 1)]
    colors = [DARK, DARK, body]
    for band in bands:
        at = back + band * (front - back)
        profile += [(at, 1), (at + 0.14, 1)]
        colors += [mark, body]
    rings = [(z, size * radius * (1 + boost * (z < 0))) for z, size in profile + tip]
    mesh.add(*loft(turned(rings, 12), np.array(colors + [nose] * (len(tip) - 1))))
    mesh.add(*loft(turned([(back - 0.01, radius * 0.6), (back + 0.05, radius * 0.4)], 10), BLACK))
    for place, reach, depth, sweep in wings:
        fins(
            mesh,
            back + place * (front - back) + depth / 2,
            radius,
            reach,
            depth,
            sweep,
            mix(body, DARK, 0.25),
        )
    return gltf.Node("Missile", mesh=mesh)


TAIL = (0.07, 0.34, 0.36, 0.14)
# Missiles have the colours of their icons.
MISSILES = {
    "M1": lambda: missile(2.5, 0.11, WHITE, GREY, GREY, "round", [TAIL, (0.86, 0.25, 0.18, 0.1)]),
    "M2": lambda: missile(2.7, 0.11, WHITE, SKY, BLUE, "sharp", [TAIL, (0.5, 0.36, 0.5, 0.3)]),
    "M3": lambda: missile(2.4, 0.15, PALE, GREEN, GREEN, "blunt", [(0.08, 0.4, 0.5, 0.1)], (0.45, 0.7)),
    "M4": lambda: missile(3.3, 0.1, rgb("#FFE3C4"), RED, RED, "sharp", [TAIL, (0.55, 0.22, 1.2, 0.5)]),
    "M5": lambda: missile(
        2.8, 0.14, SKY, GOLD, GOLD, "stepped", [TAIL, (0.8, 0.34, 0.3, 0.22)], (0.3, 0.4, 0.5), 0.15
    ),
    "M6": lambda: missile(
        3.1, 0.12, VIOLET, rgb("#D3BCFF"), GOLD, "sharp", [(0.05, 0.46, 0.8, 0.6), (0.6, 0.3, 0.5, 0.4)]
    ),
    "M7": lambda: missile(
        3.2, 0.17, DARK, GOLD, GOLD, "round", [(0.1, 0.44, 0.4, 0.1), (0.62, 0.4, 0.4, 0.3)], (0.35, 0.55)
    ),
}


def pod(level, head):
    """A pod, larger at higher levels. Heads: an eye that looks ahead, a blade that listens, a scoop."""
    mesh, length, radius = Mesh(), 2.0 + 0.5 * level, 0.2 + 0.045 * level
    y, mark = -0.16 - radius, (GREY, BLUE, GOLD)[level - 1]
    shell = (WHITE, WHITE, DARK)[level - 1]
    back, front = -length / 2, length / 2
    profile = [(back, 0.15), (back + 0.4, 0.8), (back + 0.7, 1), (-0.1, 1), (0.1, 1), (front - 0.5, 1)]
    colors = [shell, shell, shell, mark, shell]
    profile += {
        1: [(front - 0.42, 0.8), (front - 0.3, 0.86), (front - 0.05, 0.6), (front, 0.05)],
        2: [(front - 0.2, 0.8), (front + 0.2, 0.35), (front + 0.45, 0.03)],
        3: [(front - 0.1, 1), (front, 0.92), (front - 0.02, 0.78), (front - 0.4, 0.7)],
    }[head]
    colors += {1: [DARK, BLACK, BLUE, CYAN], 2: [mark, DARK, DARK], 3: [shell, mark, BLACK, BLACK]}[head]
    mesh.add(*loft(turned([(z, size * radius) for z, size in profile], 16, (0, y, 0)), np.array(colors)))
    mesh.add(*box((0, -0.1, 0), (0.1, 0.24, length * 0.45), DARK))
    if head == 2:
        mesh.add(*box((0, y - radius - 0.1, 0.3), (0.03, 0.26, 0.5), mark))
    tail = Mesh()
    fins(tail, back + 0.75, radius, radius + 0.1 + 0.06 * level, 0.45, 0.2, mark, count=2 + level)
    for triangles, color in tail.parts["Paint"]:
        mesh.add(triangles + (0, y, 0), color)
    return gltf.Node("Pod", mesh=mesh)


# The level and the head of each pod.
PODS = {name: (level, head) for level, names in enumerate(("DC4 DC6 DC5", "DC3 DC2 DC1", "DC7 DC8 DC9"), 1)
        for head, name in enumerate(names.split(), 1)}


def make(out):
    for name, build in MISSILES.items():
        gltf.save(out / "missile/prefab" / f"{name}.glb", build())
    for name, kind in PODS.items():
        gltf.save(out / "pod/prefab" / f"{name}.glb", pod(*kind))
