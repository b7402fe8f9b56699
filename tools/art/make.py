"""Makes the game's models, pictures and sounds: make.py OUT_DIR"""

import signal
import sys
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

import arms
import avatars
import bases
import city
import cover
import effects
import emblems
import gltf
import goods
import hangar
import icons
import land
import lands
import music
import patterns
import planes
import portraits
import sounds
import squadron
import terrain
import units
import worldmap

SCENERY = (hangar.hangar, hangar.stand, land.island, land.rock, *units.UNITS)


def save_scenery(folder, model):
    gltf.save(folder / f"{model.__name__}.glb", model())


def main(out):
    with ProcessPoolExecutor() as pool:
        # The jobs that take longest begin first.
        jobs = [pool.submit(lands.make, land_, out) for land_ in lands.LANDS]
        jobs += [
            pool.submit(worldmap.make, out),
            pool.submit(terrain.save_picture, out / "terrain" / "grain.png", terrain.grain()),
            pool.submit(terrain.save_picture, out / "terrain" / "windows.png", city.windows()),
            pool.submit(cover.make, out / "resources" / "loading" / "cover.jpg"),
            pool.submit(sounds.make, out / "audio"),
            *(pool.submit(sounds.make_music, out / "audio", piece) for piece in music.PIECES),
            pool.submit(effects.make, out / "effects"),
            pool.submit(icons.make, out / "ui" / "sprites"),
            pool.submit(emblems.make, out / "ui" / "sprites"),
            pool.submit(avatars.make, out / "ui" / "sprites"),
            pool.submit(bases.make, out / "ui" / "sprites"),
            pool.submit(bases.make_large, out / "ui" / "textures"),
            pool.submit(portraits.make, out / "ui" / "textures"),
            pool.submit(goods.make, out / "ui" / "sprites"),
            pool.submit(goods.make_chests, out / "ui" / "textures"),
            pool.submit(arms.make, out),
            pool.submit(patterns.make, out / "plane" / "material"),
            pool.submit(squadron.save_sizes, out / "encrypted" / "configfile"),
        ]
        jobs += [pool.submit(save_scenery, out / "models" / "scenery", model) for model in SCENERY]
        fleet = [pool.submit(squadron.make, out, name) for name in planes.PLANES]
        plans = {name: plan for job in fleet for name, plan in job.result().items()}
        squadron.save_plans(out / "ui" / "sprites", plans)
        for job in jobs:
            job.result()


if __name__ == "__main__":
    signal.signal(signal.SIGINT, signal.SIG_DFL)  # a pool would finish what has begun, and more
    main(Path(sys.argv[1]))
