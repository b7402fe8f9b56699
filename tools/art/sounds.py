"""The sounds, from tones and noise. assets/audio/AudioConfig.json says what each is heard for."""

import subprocess

import numpy as np

from instruments import CRASH, brass, choir, sparks, strings
from synth import (
    RATE,
    air,
    bell,
    crack,
    echo,
    fade,
    glide,
    hum,
    layer,
    metal,
    noise,
    pitch,
    rush,
    saw,
    seat,
    slide,
    swell,
    thump,
    times,
    voice,
)


def run(notes, gap, play, start=0):
    """Notes one after the other."""
    return [(start + gap * k, play(note)) for k, note in enumerate(notes.split())]


# Sounds of buttons, pages and rewards


def click():
    t = times(0.06)
    tick = np.sin(2 * np.pi * (900 * t + 18 * (1 - np.exp(-t * 90)))) * np.exp(-t * 75)
    return tick + 0.3 * crack(0.06, 2000, 7000, 250, 1)


def building():
    """A building is touched: a solid knock."""
    knock = thump(0.2, 260, 130, 24) + 0.3 * metal(0.2, 310, 18)
    return layer(0.4, (0, knock), (0.05, 0.3 * bell("E5", 0.3)))


def coins():
    """A handful of coins."""
    falls = zip("B6 E7 C#7 F#7 E7 G#7 B7".split(), (0, 0.05, 0.09, 0.15, 0.2, 0.27, 0.36))
    pings = [(start, (0.9 - start) * metal(0.3, pitch(note) / 1.5, 16)) for note, start in falls]
    return layer(0.8, (0, 0.5 * bell("B5", 0.2)), (0.07, 0.6 * bell("E6", 0.5)), *pings)


def parts():
    """Steel parts fall into a crate."""
    return layer(
        0.6,
        (0, metal(0.25, 420, 20)),
        (0.09, 0.8 * metal(0.25, 560, 22)),
        (0.2, 0.9 * metal(0.35, 350, 15)),
        (0.2, 0.8 * thump(0.25, 200, 90, 18)),
    )


def press():
    """A press strikes hot metal."""
    blow = (0, 1.4 * thump(0.4, 170, 55, 13)), (0, 0.8 * metal(0.5, 270, 10)), (0, 0.5 * crack(0.2, 1500, 8000, 30, 38))
    hiss = crack(0.35, 3000, 9000, 11, 39)
    return layer(0.8, *blow, (0.08, 0.3 * hiss))


def chip():
    """A chip is read."""
    return layer(0.5, *run("E5 B5 E6 D6 G6", 0.055, lambda note: sparks(pitch(note), 0.05)))


def module():
    """A heavy prototype starts up."""
    t = times(0.9)
    start = voice(glide(90 + 270 * (t / 0.9) ** 2), 360, saw(1.6)) * swell(t, 0.6, 0.9)
    ready = bell("E5", 0.6) + bell("B5", 0.6)
    return layer(1.4, (0, metal(0.3, 240, 14)), (0.05, 0.7 * start), (0.75, ready))


def diamonds():
    return air(layer(1.3, *run("E6 G#6 B6 D#7 E7 B7", 0.06, lambda note: bell(note, 0.8))), 0.8, 0.3)


def victory():
    """The first notes of the theme that the music shares, as a fanfare."""
    calls = run("G4 C5 D5 E5", 0.14, lambda note: brass(pitch(note), 0.12) + brass(pitch(note) / 2, 0.12))
    end = sum(brass(pitch(note), 1.1) for note in ("C4", "G4", "E5", "G5", "C6"))
    return air(layer(2.5, *calls, (0.56, end), (0.56, 0.8 * CRASH), (0.56, thump(0.5, 120, 60, 8))), 1.2, 0.25)


def radio():
    """Someone begins to speak over the radio."""
    key = crack(0.07, 900, 3200, 25, 30)
    t = times(0.07)
    beep = np.sin(2 * np.pi * 1320 * t) * np.sin(np.pi * t / 0.07) ** 0.5
    return layer(0.34, (0, key), (0.06, 0.4 * beep), (0.13, 0.5 * crack(0.2, 1100, 2800, 14, 31)))


def portrait():
    """A portrait swings in from the side."""
    t = times(0.38)
    return rush(500 + 1500 * swell(t, 0.22, 0.38), 32) * swell(t, 0.2, 0.38)


def level_up():
    """A breath, then a bright chord."""
    t = times(0.4)
    breath = rush(300 + 8000 * t**1.5, 33) * (t / 0.4) ** 2
    chord = run("D4 A4 F#5 D6", 0.03, lambda note: 0.7 * brass(pitch(note), 0.9), 0.3)
    shine = run("D6 F#6 A6 D7", 0.08, lambda note: 0.8 * bell(note, 0.9), 0.35)
    return air(layer(2.2, (0, breath), (0.3, 0.6 * CRASH), *chord, *shine), 1.2, 0.25)


def reward():
    """A reward pops up."""
    return layer(0.6, (0, 0.8 * thump(0.1, 320, 700, 30)), (0.04, bell("G5", 0.35)), (0.1, bell("D6", 0.5)))


def prize():
    """A prize jumps out of its chest."""
    t = times(0.25)
    leap = np.sin(2 * np.pi * glide(280 + 2600 * t)) * swell(t, 0.08, 0.25)
    return layer(0.9, (0, leap), *run("A5 E6 A6", 0.05, lambda note: 0.7 * bell(note, 0.6), 0.2))


def chest():
    """A heavy chest drops to the floor, and its fittings rattle."""
    drop = (0, thump(0.5, 240, 75, 12)), (0, 1.3 * crack(0.3, 180, 1800, 20, 34))
    rattle = [(start, 0.35 * metal(0.2, 4000 * start + 300, 24)) for start in (0.06, 0.13, 0.18)]
    return air(layer(0.9, *drop, *rattle), 0.5, 0.2)


def rattle():
    """Something in the chest wants to get out."""
    hits = [(0.045 * k, (0.5 + 0.5 * (k % 2)) * metal(0.14, 330 + 70 * (k * 3 % 4), 30)) for k in range(7)]
    return layer(0.5, *hits, (0, 0.5 * thump(0.2, 170, 80, 18)), (0.18, 0.5 * thump(0.2, 170, 80, 18)))


def burst():
    """A chest flies open, and what gleams in it is heard."""
    blow = (0, 1.2 * thump(0.5, 300, 60, 10)), (0, crack(0.4, 300, 5000, 16, 60)), (0, 0.6 * metal(0.5, 260, 12))
    gleam = run("E5 B5 E6 G#6 B6 E7", 0.045, lambda note: 0.5 * bell(note, 0.9), 0.05)
    return air(layer(1.7, *blow, (0.02, 0.5 * CRASH), *gleam), 1.1, 0.3)


def tension():
    """Everybody holds his breath: strings climb, and a drum beats ever faster."""
    t = times(1)
    climb = sum(voice(glide(tone * 2 ** (t**1.5)), 2 * tone, saw(1.7)) for tone in (146.8, 147.9, 220))
    beats = [(1 - (1 - k / 9) ** 0.6, (0.4 + 0.07 * k) * thump(0.3, 140, 60, 14)) for k in range(9)]
    breath = rush(400 + 5000 * t**2, 66) * t**3
    return layer(1.02, (0, 0.28 * fade(climb * t**1.4, 0.02)), (0, fade(breath, 0.02)), *beats)


def treasure():
    """The best thing in a chest: the choir sings, and bells ring."""
    chord = [(0, 0.8 * choir(pitch(note), 1.5)) for note in ("D4", "A4", "D5", "F#5")]
    calls = [(0, 0.35 * brass(pitch(note), 1)) for note in ("D3", "A3", "D4")]
    bells = run("D6 F#6 A6 D7 A6 D7 F#7", 0.09, lambda note: 0.7 * bell(note, 1.2), 0.06)
    return air(layer(2.7, (0, thump(0.7, 160, 50, 7)), (0, 0.9 * CRASH), *chord, *calls, *bells), 1.4, 0.3)


def clockwork():
    """A lock is wound up, its bolt moves, and its clock begins to tick."""
    teeth = [(0.055 * k, 0.5 * metal(0.08, 900, 60)) for k in range(5)]
    bolt = (0.33, thump(0.15, 260, 110, 28)), (0.33, 0.7 * metal(0.25, 380, 20))
    clock = (0.65, 0.5 * metal(0.06, 1500, 80)), (0.9, 0.35 * metal(0.06, 1200, 80))
    return layer(1.05, *teeth, *bolt, *clock)


def card():
    """A card is turned over."""
    t = times(0.13)
    turn = rush(1200 + 5000 * t / 0.13, 35) * (t / 0.13) ** 1.5
    return layer(0.25, (0, 0.7 * turn), (0.12, crack(0.06, 1200, 7000, 90, 36)))


def upgrade():
    """Power rises to a new level."""
    t = times(0.7)
    rise = voice(glide(130 * 2 ** (2 * t / 0.7)), 520, saw(1.8)) * (t / 0.7) ** 1.3
    steps = run("C5 E5 G5 B5 C6", 0.12, lambda note: 0.5 * sparks(pitch(note), 0.1))
    end = bell("C6", 0.8) + bell("G6", 0.8)
    return air(layer(1.5, (0, 0.5 * fade(rise, 0.03)), *steps, (0.62, end)), 0.7, 0.2)


def wrench():
    """A piece is screwed tight: each click of the wrench is higher, the last one holds."""
    clicks = [(0.11 * k, 0.6 * metal(0.09, 620 + 130 * k, 55) + 0.3 * thump(0.09, 300, 160, 50)) for k in range(4)]
    hold = (0.44, thump(0.3, 210, 85, 16)), (0.44, 0.8 * metal(0.35, 430, 16)), (0.5, 0.5 * bell("E6", 0.5))
    return layer(1.05, *clicks, *hold)


def unscrew():
    """A piece of equipment comes off and is put down."""
    clicks = [(0.07 * k, 0.5 * metal(0.08, 900 - 120 * k, 60)) for k in range(3)]
    return layer(0.6, *clicks, (0.27, thump(0.25, 170, 80, 18)), (0.27, 0.6 * metal(0.25, 300, 20)))


def achievement():
    """Bells, and strings below them."""
    bells = run("G5 C6 E6 G6", 0.09, lambda note: bell(note, 1.1))
    ground = sum(strings(pitch(note), 0.7) for note in ("C4", "G4", "E5"))
    return air(layer(1.9, *bells, (0.27, 0.5 * ground)), 1, 0.25)


def turntable():
    """The next plane is turned into the light."""
    t = times(0.45)
    motor = voice(glide(140 + 90 * swell(t, 0.2, 0.45)), 230, saw(1.5)) * swell(t, 0.15, 0.45)
    draught = rush(400 + 900 * swell(t, 0.25, 0.45), 37) * swell(t, 0.2, 0.45)
    return layer(0.6, (0, 0.25 * motor + draught), (0.4, 0.6 * thump(0.15, 180, 90, 28)))


# Sounds in the cockpit


def beep(tone, length):
    t = times(length)
    return np.tanh(2 * np.sin(2 * np.pi * tone * t)) * np.minimum(1, np.minimum(t, length - t) / 0.005)


def locked():
    """The missile sees its target."""
    return layer(0.42, (0, beep(1480, 0.06)), (0.09, beep(1480, 0.06)), (0.18, beep(1480, 0.22)))


def alarm():
    """A missile follows the player. The sound is shorter than the shortest pause between two alarms."""
    return layer(0.115, (0, beep(980, 0.055)), (0.058, beep(740, 0.055)))


def pull_up():
    """Land or sea are ahead: a tone that climbs twice, as the plane should."""
    t = times(0.3)
    climb = np.tanh(2 * np.sin(2 * np.pi * (420 * t + 900 * t**2)))
    whoop = climb * np.minimum(1, np.minimum(t, 0.3 - t) / 0.03)
    return layer(0.66, (0, whoop), (0.35, whoop))


def denied():
    """A manoeuvre is refused, because the plane has too little energy."""
    t = times(0.11)
    buzz = voice(130 * t, 130, saw(0.9)) * np.minimum(1, np.minimum(t, 0.11 - t) / 0.008)
    return layer(0.3, (0, buzz), (0.15, buzz))


def overheated():
    """A cannon too hot to fire: a dull clank, and steam."""
    t = times(0.5)
    steam = noise(0.5, 3000, 9000, 38) * np.minimum(t / 0.03, 1) * np.exp(-t * 7)
    return layer(0.5, (0, metal(0.2, 230, 26)), (0, 0.6 * thump(0.1, 240, 120, 40)), (0.03, 0.7 * steam))


def empty():
    """A launcher without a missile: two dry clicks and a low tone."""
    clicks = (0, metal(0.07, 700, 70)), (0.06, 0.8 * metal(0.07, 560, 70))
    return layer(0.32, *clicks, (0.14, 0.5 * beep(330, 0.14)))


def hole():
    """A bullet goes through the canopy."""
    glass = [(0.02 * k, 0.4 * metal(0.2, lowest, 30)) for k, lowest in enumerate((1900, 2600, 1500, 2200))]
    return layer(0.32, (0, crack(0.15, 500, 8000, 60, 39)), (0, thump(0.15, 320, 90, 30)), *glass)


# Sounds of hits and explosions


def bullet_hit():
    """The player's bullet strikes another unit: a dry knock on sheet metal."""
    return layer(0.16, (0, crack(0.08, 700, 6000, 70, 320)), (0, thump(0.12, 300, 120, 38)), (0, 0.7 * metal(0.16, 520, 34)))


def blast(length, boom, low, high, seed):
    """`boom` is the pitch at which it ends, the other two say how dull or sharp it is."""
    t = times(length)
    deep = np.tanh(3 * np.sin(2 * np.pi * slide(t, 5 * boom, boom, 6)) * np.exp(-t * 7 / length))
    body = crack(length, low, high, 5 / length, seed) + crack(length, high / 2, high, 7 / length, seed + 1)
    front = crack(length, high, 8 * high, 22, seed + 2)
    return fade(np.tanh(2 * (0.35 * deep + body * np.minimum(t / 0.004, 1) + 0.7 * front)), length / 4)


def debris(length, lowest, highest, count, seed):
    """Bits that hit the ground, fewer and fewer."""
    random = np.random.default_rng(seed)
    starts = random.uniform(0, 1, count) ** 1.5 * (length - 0.2)
    hits = [metal(0.15, tone, 35) for tone in random.uniform(lowest, highest, count)]
    return layer(length, *((start, (1 - start / length) * hit) for start, hit in zip(starts, hits)))


def plane_near():
    return layer(2.4, (0, blast(2.4, 38, 110, 1100, 40)), (0.15, 0.25 * debris(1.8, 300, 900, 14, 41)))


def plane_far():
    sound = blast(2.6, 34, 80, 420, 42)
    return fade(sound + 0.4 * echo(sound, 1.6), 0.5)


def own_plane():
    """The player's own plane is lost: the blow, tearing steel, and the engine that dies away."""
    t = times(2)
    dying = fade(voice(glide(420 * 2 ** (-1.25 * t)), 420, saw(1.2)) * np.exp(-t * 1.5), 0.2)
    tearing = debris(2, 200, 700, 20, 45)
    return layer(3, (0, blast(3, 34, 90, 1300, 44)), (0.1, 0.5 * tearing), (0.2, 0.3 * dying))


def missile_hit():
    return blast(1.3, 52, 150, 1900, 46)


def splash():
    """A missile goes into the sea."""
    t = times(1.5)
    column = rush(350 + 3200 * swell(t, 0.25, 1.5), 47, 1.2) * swell(t, 0.18, 1.5)
    drops = [(0.5 + 0.06 * k, 0.12 * thump(0.05, 700 + 90 * (k * 7 % 5), 1500, 50)) for k in range(12)]
    return layer(1.6, (0, 0.9 * thump(0.5, 150, 40, 9)), (0, 1.2 * column), *drops)


def balloon():
    """A balloon bursts, then its bomb goes off."""
    return layer(1.7, (0, crack(0.1, 700, 6000, 60, 49)), (0.07, blast(1.6, 48, 130, 1400, 50)))


def radar():
    """A mast falls, cables spark."""
    t = times(0.9)
    sparkle = noise(0.9, 2500, 9000, 53) * (noise(0.9, 8, 60, 54) > 0.25) * np.exp(-t * 3)
    fall = [(start, 0.5 * metal(0.5, lowest, 9)) for start, lowest in ((0.35, 260), (0.55, 190), (0.95, 150))]
    return layer(2.1, (0, blast(1.8, 42, 120, 1200, 52)), (0.1, 0.7 * sparkle), *fall)


def gun():
    """A gun is destroyed: its shells go off one after the other."""
    starts = (0.3, 0.42, 0.62, 0.7, 0.98)
    shells = [(start, 0.6 * blast(0.35, 70, 200, 2500, 57 + k)) for k, start in enumerate(starts)]
    return layer(2, (0, blast(1.8, 42, 120, 1300, 55)), *shells)


def launcher():
    """A missile launcher is destroyed: its fuel explodes a moment later."""
    return layer(2.5, (0, 0.7 * blast(1, 52, 150, 1700, 64)), (0.22, blast(2.2, 36, 90, 900, 67)))


def thunder(seed):
    """A crack far away, and its echo that rolls through the clouds."""
    length = 4.5
    t = times(length)
    rolls = np.random.default_rng(seed).uniform(0.2, 3.2, 7)
    roll = sum(np.exp(-((t - start) ** 2) * 9) * (1 - start / 4) for start in rolls)
    rumble = noise(length, 28, 170, seed) * (0.25 + roll) * np.exp(-t * 0.7)
    return fade(layer(length, (0, 0.5 * crack(0.7, 90, 1500, 7, seed + 1)), (0.05, 1.4 * rumble)), 0.8)


# Sounds of weapons


def launch(length, tone, bright, seed):
    """A rocket motor that flies away: a dull blow, and a roar that soon loses its edge."""
    t = times(length)
    blow = thump(length, 4 * tone, tone, 7)
    edge = rush(bright * (0.35 + 0.65 * np.exp(-t * 4)), seed, 0.8) * np.exp(-t * 4)
    roar = rush(8 * tone * (0.6 + 0.4 * np.exp(-t * 2)), seed + 20, 1.1) * np.exp(-t * 2.2)
    return fade(np.tanh(blow + 1.1 * (edge + roar) * np.minimum(t / 0.04, 1)), 0.3)


def volley(shots, rate, tone, bright, seed, ring=0):
    """Fire of two cannons, `rate` shots a second, that repeats without a seam; `ring` is what else is heard of each
    shot. It is short, since the game plays it to its end after a tap, but both cannons have equally many shots. It is
    slowed down, as the game plays it 1.6 times as fast."""
    whole = np.zeros((round(shots / rate * RATE), 2))
    for shot in range(shots):
        blow = thump(0.3, 3.2 * tone, tone, 26)
        sound = 0.6 * blow + 1.3 * crack(0.3, bright / 8, bright, 28, seed + shot) + ring
        places = (round(shot / rate * RATE) + np.arange(len(sound))) % len(whole)
        whole[places] += seat(sound, 0.4 if shot % 2 else -0.4)
    slow = np.arange(0, len(whole), 1 / 1.6)
    around = np.append(whole, whole[:1], axis=0)
    whole = np.stack([np.interp(slow, np.arange(len(around)), side) for side in around.T], axis=1)
    whole = np.tanh(1.3 * whole)
    return whole - whole.mean(axis=0)


def zap(tone):
    """An electric discharge."""
    t = times(0.3)
    return voice(slide(t, 9 * tone, tone, 30), 9 * tone, saw(1.3)) * np.exp(-t * 24)


# Sounds of flight


def engine():
    """The sound of an engine, which repeats without a seam: rumble, roar and a turbine's whine."""
    length = 2.0
    rumble, roar, hiss = noise(length, 35, 160, 1), noise(length, 160, 900, 2), noise(length, 900, 4000, 3)
    whine = hum(length, 780, 0.05) + 0.5 * hum(length, 1172, 0.04)
    return 0.4 * rumble + 0.7 * roar + 0.35 * hiss + 0.08 * whine + 0.1 * hum(length, 62, 0.02)


def manoeuvre(length, peak, start, top, end, seed):
    """Air tears past while the turbine strains. The pitches are those of the start, the peak and the end."""
    t = times(length)
    pitches = np.interp(t, (0, peak, length), (start, top, end))
    turbine = voice(glide(pitches / 4), top / 4, saw(1.5))
    return (rush(pitches, seed, 0.8) + 0.12 * turbine) * swell(t, peak, length)


CLIPS = (
    click,
    building,
    coins,
    parts,
    press,
    chip,
    module,
    diamonds,
    victory,
    radio,
    portrait,
    level_up,
    reward,
    prize,
    chest,
    rattle,
    burst,
    tension,
    treasure,
    clockwork,
    card,
    upgrade,
    wrench,
    unscrew,
    achievement,
    turntable,
    locked,
    alarm,
    pull_up,
    denied,
    overheated,
    empty,
    hole,
    bullet_hit,
    plane_near,
    plane_far,
    own_plane,
    missile_hit,
    splash,
    balloon,
    radar,
    gun,
    launcher,
    engine,
)
SOUNDS = {
    **{clip.__name__.replace("_", "-"): clip for clip in CLIPS},
    "missile-light": lambda: launch(1.2, 70, 1700, 70),
    "missile-fast": lambda: launch(1.0, 95, 2300, 90),
    "missile-heavy": lambda: launch(1.8, 45, 1200, 110),
    "missile-enemy": lambda: launch(1.4, 55, 900, 130),
    "cannon-light": lambda: volley(4, 12.5, 110, 7000, 150),
    "cannon-heavy": lambda: volley(4, 7.5, 75, 5000, 160),
    "cannon-fast": lambda: volley(8, 20, 140, 9000, 170),
    "cannon-ice": lambda: volley(4, 10, 120, 9000, 190, 0.3 * metal(0.3, 1150, 22)),
    "cannon-steel": lambda: volley(4, 10, 85, 6000, 200, 0.45 * metal(0.3, 290, 22)),
    "cannon-storm": lambda: volley(6, 17.5, 100, 8000, 210, 0.4 * zap(130)),
    "cannon-thunder": lambda: volley(4, 7.5, 52, 5000, 230, 0.7 * thump(0.3, 110, 42, 12) + 0.25 * zap(70)),
    **{f"thunder{k}": lambda k=k: thunder(270 + 10 * k) for k in (1, 2, 3)},
    "climb-out": lambda: manoeuvre(1.7, 0.9, 500, 2600, 900, 190),
    "roll": lambda: manoeuvre(1.0, 0.35, 900, 2200, 600, 210),
    "loop-up": lambda: manoeuvre(1.5, 1.1, 400, 1900, 1500, 230),
    "loop-down": lambda: manoeuvre(1.5, 0.4, 1600, 2400, 450, 250),
}
# What comes from a place in the battle has one channel. All else is wide.
PLACED = (
    "bullet-hit plane-near plane-far own-plane missile-hit splash balloon radar gun launcher engine climb-out roll "
    "loop-up loop-down missile-light missile-fast missile-heavy missile-enemy"
).split()


def save(folder, name, sound, loudest=0.85):
    folder.mkdir(parents=True, exist_ok=True)
    samples = (sound / np.abs(sound).max() * loudest * 32767).round().astype("<i2")
    form = ["--raw", f"--raw-rate={RATE}", f"--raw-chan={samples[0].size}"]
    # Without a number of its own, each file would get one by chance.
    pack = ["oggenc", "--quiet", "--quality=5", "--serial=1", *form, f"--output={folder / name}.ogg", "-"]
    subprocess.run(pack, input=samples.tobytes(), check=True)


def make(folder):
    for name, play in SOUNDS.items():
        sound = play()
        if name not in PLACED and sound.ndim == 1:
            sound = air(sound, 0.25, 0.3)
        # The engine is also heard all the time, and must not drown the guns.
        save(folder, name, sound, 0.28 if name == "engine" else 0.85)


def make_music(folder, piece):
    save(folder, f"music-{piece.__name__}", piece())
