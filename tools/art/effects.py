"""Pictures of smoke, fire, water and clouds. Opacity is straight: clear places keep their colour."""

import numpy as np
from PIL import Image, ImageDraw

from mesh import mix, rgb
from noise import layers


def step(low, high, value):
    t = np.clip((value - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)


def grid(width, height=None):
    """Places of the pixels, -1 to 1 from left to right and from bottom to top."""
    height = height or width
    return np.meshgrid(
        (np.arange(width, dtype=np.float32) + 0.5) * 2 / width - 1,
        1 - (np.arange(height, dtype=np.float32) + 0.5) * 2 / height,
    )


def blur(picture, size):
    """A soft picture, by a bell curve so many pixels wide."""
    rows, columns = (np.fft.fftfreq(length)[:, None] for length in picture.shape)
    bell = np.exp(-2 * (np.pi * size) ** 2 * (rows**2 + columns.T**2))
    return np.fft.ifft2(np.fft.fft2(picture) * bell).real


def image(color, opacity):
    """From colours 0 to 1 (rows, columns, 3), or one number for grey."""
    color = np.broadcast_to(color if np.ndim(color) != 2 else color[..., None], (*opacity.shape, 3))
    both = np.concatenate([color, opacity[..., None]], 2)
    return Image.fromarray((both.clip(0, 1) * 255).round().astype(np.uint8), "RGBA")


def sheet(frames, columns):
    """Frames in rows, the first at the top left."""
    size = frames[0].size
    whole = Image.new("RGBA", (size[0] * columns, size[1] * (len(frames) // columns)))
    for place, frame in enumerate(frames):
        whole.paste(frame, (place % columns * size[0], place // columns * size[1]))
    return whole


def balls(x, y, places, sizes):
    """How far balls bulge towards us."""
    places, sizes = places.astype(np.float32)[..., None, None], sizes.astype(np.float32)[:, None, None]
    inside = sizes**2 - (x - places[:, 0]) ** 2 - (y - places[:, 1]) ** 2
    return (np.sqrt(np.maximum(inside, 0)) + places[:, 2] * (inside > 0)).max(0)


def lit(bulge, pixels, light=(-0.35, 0.8, 0.5)):
    """How much of the light from above each place of a bulging surface gets, 0 to 1."""
    down, right = np.gradient(bulge * pixels / 2)
    normal = np.stack([-right, down, np.ones_like(bulge)], 2)
    normal /= np.linalg.norm(normal, axis=2, keepdims=True)
    return np.clip(0.5 + 0.5 * normal @ (np.array(light) / np.linalg.norm(light)), 0, 1)


def smoke():
    """A sheet with 2 x 2 puffs of smoke."""
    size, frames = 256, []
    x, y = grid(size)
    for seed in range(4):
        chance = np.random.default_rng(seed)
        angle, far = chance.uniform(0, 2 * np.pi, 26), chance.uniform(0.05, 0.5, 26)
        places = np.stack([np.cos(angle) * far, np.sin(angle) * far, np.zeros(26)], 1)
        bulge = blur(balls(x, y, places, chance.uniform(0.18, 0.4, 26)), 5)
        bulge += 0.05 * layers(x.shape, 8, seed + 50, 3) * step(0, 0.2, bulge)
        opacity = (
            step(0.02, 0.45, bulge)
            * (0.86 + 0.14 * layers(x.shape, 6, seed + 9))
            * step(0.98, 0.7, np.hypot(x, y))
        )
        frames.append(image(0.62 + 0.38 * blur(lit(bulge, size), 2), blur(opacity, 2) * 0.92))
    return sheet(frames, 2)


HEAT = [(0.0, "#E8501A"), (0.35, "#FF8A24"), (0.6, "#FFC043"), (0.8, "#FFE98F"), (1.0, "#FFFDF0")]


def heated(heat):
    """The colours of fire: from orange to white."""
    places, colors = [place for place, _ in HEAT], np.array([rgb(color) for _, color in HEAT])
    return np.stack([np.interp(heat, places, colors[:, part]) for part in range(3)], 2)


def explosion():
    """8 x 8 frames: a flash, a rolling ball of fire, smoke in which the last flames go out and which dissolves."""
    size, count, frames = 128, 60, []
    x, y = grid(size)
    chance = np.random.default_rng(12)
    way = chance.normal(size=(count, 3))
    way *= (chance.uniform(0.1, 1, count) ** 0.5 / np.linalg.norm(way, axis=1))[:, None]
    sizes = chance.uniform(0.12, 0.28, count)
    grain = [layers((size * 2, size * 2), 8, seed, 5) for seed in (60, 70)]
    for frame in range(64):
        t = frame / 63
        grown = 1 - np.exp(-7 * t - 0.2)
        places = way * (0.62 * grown, 0.62 * grown, 0.35) + (0, 0.1 * t - 0.05, 0.35)
        bulge = balls(x, y, places, sizes * (0.55 + 0.65 * grown + 0.45 * t))
        detail = grain[0][frame : frame + size, :size] + 0.6 * grain[1][:size, frame : frame + size]

        creases = np.minimum(blur(bulge, 1.2 + 3 * t) - blur(bulge, 7), 0)
        heat = 1.2 - 2.2 * t + 1.5 * creases + (0.22 + 0.2 * t) * detail
        flash = np.exp(-np.hypot(x, y) ** 2 * 6) * max(0, 1 - t * 9)
        flames = step(0, 0.3, heat) * step(0.1, 0.55, blur(bulge, 3.5) + 0.15 * detail)
        fire = np.maximum(flames, flash)

        thin = step(0.3, 1, t)
        soft = blur(bulge, 1.5 + 7 * t)
        smoke = step(0.1 + 0.25 * thin, 0.8 + 0.5 * thin, soft + (0.2 + 0.6 * thin) * detail)
        smoke *= 0.6 * step(0.22, 0.5, t) * (1 - thin) ** 0.6
        light = 0.24 + 0.1 * thin + 0.35 * lit(soft + 0.05 * detail, size)

        opacity = fire + smoke * (1 - fire)
        burning = (fire / np.maximum(opacity, 1e-4))[..., None]
        color = mix(light[..., None] * rgb("#FFF6F0"), mix(heated(heat), 1, flash[..., None]), burning)
        frames.append(image(color, opacity * step(1, 0.86, np.maximum(abs(x), abs(y)))))
    return sheet(frames, 8)


def splash():
    """4 x 4 frames: water thrown up from the middle of the lower edge, which falls back."""
    size, count, frames = 128, 700, []
    x, y = grid(size)
    chance = np.random.default_rng(3)
    lean = chance.normal(0, 0.3, count)  # outwards
    jets = 0.75 + 0.25 * np.cos(lean * 14 + 1)
    up = 7.4 * np.exp(-((lean / 0.36) ** 2)) * jets * chance.uniform(0.03, 1, count) ** 0.7
    start, sizes = chance.normal(0, 0.09, count), chance.uniform(0.018, 0.05, count)
    for frame in range(16):
        t = (frame + 1) / 17
        drops = []
        for behind in (0, 0.025, 0.05):  # each drop draws a streak
            s = max(t - behind, 0)
            drops.append(np.stack([start + lean * 1.5 * s, up * s - 7.4 * s**2 - 0.95, 0 * up], 1))
        grown = np.tile(sizes, 3) * (0.8 + 1.3 * t)
        bulge = balls(x, y, np.concatenate(drops), grown)
        mist = np.clip(blur(bulge, 3.5) * 14, 0, 0.6)
        opacity = np.maximum(step(0, 0.03, blur(bulge, 0.7)) * (1 - 0.7 * t), mist * (1 - 0.4 * t))
        opacity *= step(0, 0.2, 1 - abs(x)) * step(0.93, 0.8, y) * step(0, 0.35, y + 1 - 0.9 * x**2) * (1 - step(0.7, 1, t))
        light = blur(lit(blur(bulge, 1.6) * 1.5, size), 1)
        frames.append(image(mix(rgb("#8FB8D2"), 1, step(0.35, 0.8, light)[..., None]), opacity))
    return sheet(frames, 4)


def cloud(seed):
    """A heap of white with a flat base. Red, green and blue say how sunlit it is."""
    width, height = 512, 256
    x, y = grid(width, height)
    wisps = [layers((width, width), cells, seed + 40 + cells, 4)[:height] for cells in (7, 8, 14)]
    bent = x * 2 + 0.09 * wisps[0], y + 0.07 * wisps[1]
    chance = np.random.default_rng(seed)
    towers = [
        (chance.uniform(-0.75, 0.75), chance.uniform(0.45, 1.2), chance.uniform(0.25, 0.5)) for _ in range(3)
    ]
    rows = []
    for place in np.linspace(-1.4, 1.4, 40):
        top = 0.25 * (1 - (place / 1.5) ** 2) + max(
            tall * np.exp(-(((place - at) / wide) ** 2)) for at, tall, wide in towers
        )
        for up in np.arange(0, min(top, 1.1), 0.13):
            size = 0.1 + 0.2 * (1 - up / 1.3) * chance.uniform(0.5, 1)
            rows.append(
                (
                    place + chance.normal(0, 0.06),
                    up - 0.5 + chance.normal(0, 0.03),
                    chance.uniform(0, 0.12),
                    size,
                )
            )
    rows = np.array(rows)
    bulge = blur(balls(*bent, rows[:, :3], rows[:, 3]), 2.2)
    soft = bulge + 0.05 * wisps[2] * step(0, 0.1, bulge)
    light = 0.35 + 0.5 * blur(lit(soft, 200), 1.5) + 0.35 * step(-0.7, 0.35, y)
    opacity = step(0.03, 0.26, soft) * step(-0.85, -0.35, y + 0.1 * wisps[1])
    edge = step(1, 0.85, abs(x)) * step(0.99, 0.85, abs(y))
    return image(np.clip(light, 0, 1), blur(opacity, 2) * edge)


def waves():
    """The slopes of waves, which repeat at the edges. Red: to the right, green: upward; blue and opacity: the
    same of ripples."""
    size = 256
    chance = np.random.default_rng(5)
    down, right = np.meshgrid(np.fft.fftfreq(size, 1 / size), np.fft.fftfreq(size, 1 / size), indexing="ij")
    slopes = [part for finer in (1, 4) for part in wave_slopes(down / finer, right / finer, chance)]
    return Image.fromarray(((np.stack(slopes, 2) * 0.5 + 0.5) * 255).round().astype(np.uint8), "RGBA")


def wave_slopes(down, right, chance):
    """The slopes to the right and upward, for waves of these frequencies."""
    length = np.hypot(down, right)
    power = np.where(length > 1.5, np.exp(-length / 15) / np.maximum(length, 1) ** 1.35, 0)
    power *= 0.35 + (down * 0.8 + right * 0.6) ** 2 / np.maximum(length, 1) ** 2
    height = np.fft.ifft2(power * np.exp(2j * np.pi * chance.uniform(size=length.shape))).real
    slopes = [
        (np.roll(height, -1, axis) - np.roll(height, 1, axis)) * sign for axis, sign in ((1, -1), (0, 1))
    ]
    scale = 0.34 / np.std(slopes)
    steep = np.stack(slopes) * scale
    return steep / np.sqrt(1 + (steep**2).sum(0))


def shower():
    """Slopes of four drops that run down a window, each with its trail, side by side. As in waves(); blue is
    where water is."""
    radius, width, length = 12, 32, 192
    x, y = np.meshgrid(np.arange(width) - width / 2 + 0.5, np.arange(length))
    drops = []
    for trail, sway, bend in ((14, 2, 16), (11, -2, 21), (8.5, 1.5, 12), (12.5, -1.5, 26)):
        above = length - 16 - y
        aside = (x - sway * np.sin(above / bend) * step(0, 40, above)) / radius
        drop = np.sqrt(np.clip(1 - aside**2 - (above / radius / 1.3) ** 2, 0, 1))
        tail = np.clip(1 - above / radius / trail, 0, 1) * np.exp(-((aside / 0.4) ** 2)) * (above > 0)
        drops.append(radius * np.maximum(drop, 0.35 * tail))
    height = blur(np.hstack(drops), 1.2)
    slopes = [(np.roll(height, 1, axis) - np.roll(height, -1, axis)) * sign for axis, sign in ((1, 1), (0, -1))]
    picture = np.stack([*(0.5 + 0.25 * slope for slope in slopes), height, 0 * height + 1], 2)
    return Image.fromarray((picture.clip(0, 1) * 255).round().astype(np.uint8), "RGBA")


def foam():
    """Lace of foam, which repeats at the edges; white with opacity."""
    size = 256
    x, y = grid(size)
    cells = np.stack(np.meshgrid(np.arange(9), np.arange(9)), 2).reshape(-1, 2)
    points = (cells + np.random.default_rng(2).uniform(0, 0.9, cells.shape)) * 2 / 9 - 1
    away = 0
    for part, points_, seed in zip((x, y), points.T, (3, 4)):
        bent = part + 0.06 * layers(x.shape, 6, seed, 2)
        away = away + ((bent - points_[:, None, None] + 1) % 2 - 1) ** 2
    near = np.sort(np.sqrt(away), axis=0)[:2]
    lace = step(0.09, 0.0, near[1] - near[0]) * (0.65 + 0.5 * layers(x.shape, 6, 8))
    return image(1.0, np.clip(lace, 0, 1))


def glow():
    """A soft round light."""
    far = np.hypot(*grid(128))
    return image(1.0, np.clip(1 - far, 0, 1) ** 2 * 0.7 + 0.3 * np.exp(-(far**2) * 30))


def ember():
    """A bullet that glows, seen from behind: yellow in an orange light."""
    heat = np.clip(1 - np.hypot(*grid(64)), 0, 1)
    return image(heated(1.25 * heat - 0.1), 0.5 * heat + 0.5 * step(0.4, 0.7, heat))


def spark():
    """A short bright line with round ends; stretch it along its way, which is upward."""
    x, y = grid(32, 128)
    core = np.exp(-((x * 2.6) ** 2) * 2) * np.clip(1 - abs(y) ** 2.2, 0, 1)
    return image(mix(rgb("#FFB347"), 1, step(0.4, 0.85, core)[..., None]), core * step(1, 0.6, abs(x)))


def flash():
    """Fire before a gun: a star of five uneven rays."""
    x, y = grid(128)
    far, angle = np.hypot(x, y), np.arctan2(y, x)
    rays = 0.42 + 0.34 * np.abs(np.cos(angle * 2.5 + 0.4)) ** 5 + 0.1 * np.cos(angle * 3 + 1)
    heat = np.clip(1 - far / rays, 0, 1)
    return image(heated(0.3 + 0.8 * heat), step(0, 0.45, heat) * step(1, 0.8, far))


def vapour():
    """The mist over a plane's wings in a steep climb, seen from above; up is forward."""
    x, y = grid(256)
    behind = 0.55 - 0.5 * np.abs(x) - y
    streaks = 0.6 + 0.4 * layers((256, 256), 12, 6, 2).mean(0)
    mist = step(0, 0.12, behind) * np.exp(-2.2 * np.maximum(behind, 0)) * step(0, 0.3, 1 - np.abs(x))
    return image(1.0, mist * streaks * step(0, 0.2, y + 1) * step(0.02, 0.2, np.abs(x)))


def lightning():
    """A bolt that forks on its way down."""
    random = np.random.default_rng(7)
    picture = Image.new("L", (256, 1024))
    pen = ImageDraw.Draw(picture)

    def strike(x, y, end, width, lean):
        while y < end:
            to = x + random.uniform(-16, 16) + lean, y + random.uniform(10, 34)
            pen.line([(x, y), to], 255, width)
            x, y = to
            if width > 2 and random.uniform() < 0.22:
                strike(x, y, min(end, y + random.uniform(90, 300)), width - 2, random.choice((-9, 9)))

    strike(128, 0, 1010, 6, 0)
    line = np.asarray(picture, np.float32) / 255
    shine = np.clip(line + 2.2 * blur(line, 5) + 2 * blur(line, 18), 0, 1)
    x, y = grid(256, 1024)
    edge = step(0, 0.2, 1 - np.abs(x)) * step(0, 0.1, 1 - np.abs(y))
    return image(mix(rgb("#9FB8FF"), 1, line[..., None]), shine * edge)


EFFECTS = {
    "smoke": smoke,
    "explosion": explosion,
    "splash": splash,
    "waves": waves,
    "shower": shower,
    "foam": foam,
    "glow": glow,
    "ember": ember,
    "spark": spark,
    "flash": flash,
    "vapour": vapour,
    "lightning": lightning,
    **{f"cloud{k}": lambda k=k: cloud(k) for k in (1, 2, 3, 4)},
}


def sprites(folder, name, columns, size):
    """Writes a sprite for each frame of a square sheet: splash1, splash2, … They are a unit wide."""
    for frame in range(columns**2):
        x, from_below = frame % columns * size, (columns - 1 - frame // columns) * size
        rect = f"rect = {x}, {from_below}, {size}, {size}"
        text = f"Sprite\n    texture = {name}\n    {rect}\n    pixelsPerUnit = {size}\n"
        (folder / f"{name}{frame + 1}.sprite").write_text(text)


def make(folder):
    folder.mkdir(parents=True, exist_ok=True)
    for name, draw in EFFECTS.items():
        draw().save(folder / f"{name}.png", compress_level=6)
    sprites(folder, "splash", 4, 128)
