"""Makes the game's models, effect pictures and sounds: make.py OUT_DIR"""

import sys
from pathlib import Path

import effects
import gltf
import land
import planes
import sounds
import units


def main(out):
    for plane in planes.PLANES:
        gltf.save(out / "models" / "planes" / f"{plane.__name__}.glb", plane().root())
    for model in (land.island, land.rock, *units.UNITS):
        gltf.save(out / "models" / "scenery" / f"{model.__name__}.glb", model())
    effects.make(out / "effects")
    sounds.make(out / "audio")


if __name__ == "__main__":
    main(Path(sys.argv[1]))
