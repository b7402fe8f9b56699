"""Sounds and music, from tones and noise."""

import wave

import numpy as np

from music import battle, hangar
from synth import RATE, air, bell, fade, hum, layer, noise, slide, times


def click():
    t = times(0.06)
    return np.sin(2 * np.pi * (900 * t + 18 * (1 - np.exp(-t * 90)))) * np.exp(-t * 75) + 0.3 * noise(
        0.06, 2000, 7000, 1
    ) * np.exp(-t * 250)


def confirm():
    return layer(0.5, (0, bell("E5", 0.35)), (0.075, bell("B5", 0.42)))


def back():
    return layer(0.35, (0, bell("A4", 0.25)), (0.06, 0.8 * bell("E4", 0.28)))


def engine():
    """Two seconds that repeat without a seam: rumble, roar and a turbine's whine."""
    length = 2.0
    rumble, roar, hiss = noise(length, 35, 160, 1), noise(length, 160, 900, 2), noise(length, 900, 4000, 3)
    whine = hum(length, 780, 0.05) + 0.5 * hum(length, 1172, 0.04)
    return 0.55 * rumble + 0.4 * roar + 0.12 * hiss + 0.06 * whine + 0.3 * hum(length, 62, 0.02)


def cannon():
    t = times(0.22)
    thump = np.sin(2 * np.pi * slide(t, 210, 60, 30)) * np.exp(-t * 26)
    return (
        thump
        + 0.9 * noise(0.22, 300, 5000, 4) * np.exp(-t * 42)
        + 0.3 * noise(0.22, 90, 500, 5) * np.exp(-t * 16)
    )


def missile():
    t = times(1.5)
    rush = noise(1.5, 250, 1400, 6) * np.exp(-t * 2.2) + noise(1.5, 1400, 6000, 7) * np.exp(-t * 4.5)
    return fade(
        rush * np.minimum(t / 0.04, 1) + np.sin(2 * np.pi * slide(t, 160, 50, 6)) * np.exp(-t * 8), 0.3
    )


def explosion():
    t = times(2.4)
    boom = np.sin(2 * np.pi * slide(t, 110, 28, 7)) * np.exp(-t * 3.2)
    crackle = noise(2.4, 500, 5000, 8) * np.exp(-t * 7) * (0.6 + 0.4 * np.sign(noise(2.4, 4, 40, 9)))
    body = noise(2.4, 40, 420, 10) * np.exp(-t * 2.3)
    return fade(np.tanh(1.8 * (boom + 0.9 * body + 0.7 * crackle)), 0.5)


def hit():
    t = times(0.3)
    metal = sum(
        np.sin(2 * np.pi * pitch * t) * np.exp(-t * fall)
        for pitch, fall in ((523, 22), (1187, 30), (1764, 36), (2931, 48))
    )
    return 0.35 * metal + 0.8 * noise(0.3, 500, 6000, 11) * np.exp(-t * 70)


def lock():
    t = times(0.11)
    return np.tanh(2 * np.sin(2 * np.pi * 1480 * t)) * np.minimum(1, np.minimum(t, 0.11 - t) / 0.006)


def coin():
    return layer(0.6, (0, bell("B5", 0.2)), (0.07, bell("E6", 0.5)), (0.07, 0.3 * bell("E7", 0.3)))


def chest():
    notes = ("D5", "F#5", "A5", "D6", "F#6", "A6")
    rise = [(0.30 + 0.07 * k, 0.7 * bell(note, 1.2)) for k, note in enumerate(notes)]
    t = times(0.3)
    latch = np.sin(2 * np.pi * slide(t, 300, 90, 25)) * np.exp(-t * 22) + 0.5 * noise(
        0.3, 400, 3000, 12
    ) * np.exp(-t * 40)
    shine = noise(1.6, 4000, 9000, 13) * np.exp(-times(1.6) * 3) * np.minimum(times(1.6) / 0.3, 1)
    return air(layer(2.2, (0, latch), (0.3, 0.12 * shine), *rise), 0.9, 0.25)


SOUNDS = {
    "click": click,
    "confirm": confirm,
    "back": back,
    "engine": engine,
    "cannon": cannon,
    "missile": missile,
    "explosion": explosion,
    "hit": hit,
    "lock": lock,
    "coin": coin,
    "chest": chest,
    "music_hangar": hangar,
    "music_battle": battle,
}


def save(path, sound, loudest=0.85):
    samples = (sound / np.abs(sound).max() * loudest * 32767).round().astype("<i2")
    with wave.open(str(path), "wb") as file:
        file.setparams((1, 2, RATE, 0, "NONE", ""))
        file.writeframes(samples.tobytes())


def make(folder):
    folder.mkdir(parents=True, exist_ok=True)
    for name, play in SOUNDS.items():
        save(folder / f"{name}.wav", play())
