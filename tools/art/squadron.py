"""All that the game needs of a plane: model, templates, shadow, paints, and its pictures in these paints."""

import json

import numpy as np
from PIL import Image, ImageFilter

import gltf
import planes
import shadows
import studio
from effects import blur, grid, image
from fleet import BOSSES, FLEET, ON_OFFER
from studio import Model, View

DISPLAY, PLAN, BANNER = (640, 400), (160, 160), (1024, 512)
FLAMES = {"EL": "EngineFlame", "EM": "EngineFlameBig", "ELS": "EngineFlameSmall", "ELX": "EngineFlameBigX"}

FLYING_PROPELLER = (
    "    + PropellerRotate",
    "        rotateSpeed = -1500",
    "        isLowSpeedRotate = false",
    "        highSpeedTime = 1000000",
)

RUDDER = ("        + RudderAnimation",)
SWINGING = {
    f"Swing{side}": (
        "        + RotateWing",
        f"            isLeft = {is_left}",
        "            slowAngle = 12",
        "            normalAngle = 0",
        "            speedAngle = -30",
    )
    for side, is_left in (("L", "true"), ("R", "false"))
}

PLAYER_PLANE = """\
{name} : models/planes:{model}
    + PlayerPlaneTemplateHierarchyKeeper
    + PlaneMaterialLoader
    + BoxCollider
"""
OTHER_PLANE = """\
{name} : OtherPlane
    Fighter : models/planes:{model}
"""


def write(path, text):
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(text)


def save(path, picture):
    path.parent.mkdir(parents=True, exist_ok=True)
    picture.save(path)


def parts(root, paint, of_player):
    """The lines that give a model its first paint, and turn what moves. Brakes and the petals of nozzles are
    too small for the planes of others, which are seen from afar."""
    look = ["    + MeshRenderer", f"        materials = [plane/material:{paint}]"]
    lines, petals = [], []
    for node in root.children:
        if node.name in ("Body", "Lz", "Propeller"):
            lines += [node.name, *look, *(FLYING_PROPELLER if node.name == "Propeller" else ())]
        if not node.name.startswith("Hinge"):
            continue
        name = node.children[0].name
        kind = name.split("_")[1]
        if not of_player and kind.startswith(("VN", "Spoiler")):
            lines += [node.name, "    active = false"]
        elif kind.startswith("VN"):
            petals.append(f"    {kind[2:].lower()} = {node.name}/{name}")
        else:
            moves = SWINGING[kind] if kind in SWINGING else RUDDER
            lines += [node.name, f"    {name}", *moves, "        Skin", *(f"        {line}" for line in look)]
    return ["+ TailpipeControl", *petals, *lines] if petals else lines


def indented(lines, indent):
    return "".join(f"{indent}{line}\n" for line in lines)


def player_plane(name, model, root):
    return PLAYER_PLANE.format(name=name, model=model) + indented(parts(root, name, True), "    ")


def other_plane(name, model, root):
    """The template of a plane that others fly. It has its own flames, since nothing adds them in the game."""
    text = OTHER_PLANE.format(name=name, model=model) + indented(parts(root, name, False), "        ")
    text = text.replace("        Lz\n", "        Lz\n            active = false\n")
    for node in root.children:
        mount = node.name.replace("ER", "EL").replace("EM2", "EM")
        if mount in FLAMES:
            text += f"        {node.name}\n            Flame : {FLAMES[mount]}\n"
    return text


def plan(seen):
    """The picture of a plane on its blueprint: white lines and pale blue."""
    covered, light = seen[..., 3], seen[..., :3].mean(2)
    around = np.clip(3 * blur(covered, 1.2), 0, 1)
    color = np.array((0.56, 0.8, 1.0)) * (0.45 + 0.6 * light[..., None]) * covered[..., None]
    return image(color + (1 - covered[..., None]), around)


def banner(model, paint):
    """The plane coming at us out of a burst of light in its own colours."""
    x, y = grid(*BANNER)
    top, accent, deep = (paint.color(name) for name in ("Over", "Accent", "Second"))
    angle, far = np.arctan2(y - 0.15, (x - 0.25) * 2), np.hypot((x - 0.25) * 2, y - 0.15)
    rays = 0.5 + 0.5 * np.sign(np.sin(angle * 14 + 1)) * np.clip(far * 1.5, 0, 1)
    sky = deep * 0.75 + 0.25 * top * rays[..., None] + accent * 0.75 * np.exp(-2.2 * far)[..., None]
    back = image(sky, np.ones_like(x))
    shot = next(View(42, 16, 10).shoot(model, [paint], 860, 480))
    front = studio.image(shot)
    dark = Image.new("RGBA", front.size, (10, 24, 41, 0))
    dark.putalpha(
        front.getchannel("A").point(lambda value: value * 0.45).filter(ImageFilter.GaussianBlur(14))
    )
    for layer, at in ((dark, (140, 44)), (front, (140, 16))):
        back.alpha_composite(layer, at)
    return back.convert("RGB")


def make(out, name):
    """Saves all files of a plane's model and its paints. Returns the plans of the planes of this model."""
    root = planes.PLANES[name]().root()
    gltf.save(out / "models/planes" / f"{name}.glb", root)
    model, title = Model(root), name.capitalize()
    save(out / "shadow/textures" / f"{title}.png", shadows.shadow(model))
    write(out / "plane/playerprefab" / f"{title}.template", player_plane(title, name, root))
    write(out / "plane/otherprefab" / f"{title}.template", other_plane(title, name, root))
    paints = {paint: mixed for paint, mixed in FLEET.items() if paint.split("_")[0] == title}
    for paint, mixed in paints.items():
        write(out / "plane/material" / f"{paint}.material", mixed.material())
    return save_pictures(out, model, {paint: mixed for paint, mixed in paints.items() if paint not in BOSSES})


def save_pictures(out, model, paints):
    """Saves the pictures of planes. Returns their plans, which share a picture with those of other models."""
    for paint, seen in zip(paints, View(36, 30, 8).shoot(model, paints.values(), *DISPLAY)):
        save(out / "plane/display/texture" / f"{paint}.png", studio.image(seen))
    for paint in set(paints) & set(ON_OFFER):
        save(out / "ui/textures" / f"PUSH_{paint}.jpg", banner(model, paints[paint]))
    return dict(zip(paints, map(plan, View(135, 88).shoot(model, paints.values(), *PLAN, fill=0.9))))


def size(root):
    """From side to side, from the wheels to the top, and from the nose to the tail."""
    places = np.concatenate([places.reshape(-1, 3) for _, places, _, _ in root.faces()])
    return ", ".join(f"{length:.1f}" for length in np.ptp(places, axis=0))


def save_sizes(folder):
    """The design table of the planes' sizes, by which the camera keeps its distance."""
    sizes = {name.capitalize(): size(build().root()) for name, build in planes.PLANES.items()}
    write(folder / "planeSize.json", json.dumps(sizes, indent=4))


def save_plans(folder, plans):
    studio.save_sheet(folder, "blueprints", {f"BP_{name}": drawing for name, drawing in sorted(plans.items())})
