"""Makes the game's models, pictures and sounds: make.py OUT_DIR"""

import sys
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

import cover
import effects
import gltf
import hangar
import icons
import land
import lands
import planes
import shadows
import sounds
import terrain
import units

SCENERY = (hangar.hangar, hangar.stand, land.island, land.rock, *units.UNITS)


def save_scenery(folder, model):
    gltf.save(folder / f"{model.__name__}.glb", model())


def save_plane(folder, plane):
    gltf.save(folder / f"{plane.__name__}.glb", plane().root())


def main(out):
    with ProcessPoolExecutor() as pool:
        # The longest first.
        jobs = [pool.submit(lands.make, land_, out) for land_ in lands.LANDS]
        jobs += [
            pool.submit(terrain.save_picture, out / "terrain" / "grain.png", terrain.grain()),
            pool.submit(cover.make, out / "resources" / "loading" / "cover.jpg"),
            pool.submit(sounds.make, out / "audio"),
            pool.submit(effects.make, out / "effects"),
            pool.submit(icons.make, out / "ui" / "items"),
            pool.submit(shadows.make, out / "shadow" / "textures", planes.PLANES),
        ]
        jobs += [pool.submit(save_scenery, out / "models" / "scenery", model) for model in SCENERY]
        jobs += [pool.submit(save_plane, out / "models" / "planes", plane) for plane in planes.PLANES]
        for job in jobs:
            job.result()


if __name__ == "__main__":
    main(Path(sys.argv[1]))
