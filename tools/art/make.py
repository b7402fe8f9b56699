"""Makes the game's models, pictures and sounds: make.py OUT_DIR"""

import sys
from pathlib import Path

import cover
import effects
import gltf
import hangar
import land
import planes
import shadows
import sounds
import units


def main(out):
    for plane in planes.PLANES:
        gltf.save(out / "models" / "planes" / f"{plane.__name__}.glb", plane().root())
    for model in (land.island, land.rock, hangar.hangar, hangar.stand, *units.UNITS):
        gltf.save(out / "models" / "scenery" / f"{model.__name__}.glb", model())
    shadows.make(out / "shadow" / "textures", planes.PLANES)
    cover.make(out / "resources" / "loading" / "cover.jpg")
    effects.make(out / "effects")
    sounds.make(out / "audio")


if __name__ == "__main__":
    main(Path(sys.argv[1]))
