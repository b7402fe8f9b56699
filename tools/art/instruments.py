"""The orchestra: an instrument plays a pitch for some seconds, a drum is one sound."""

from functools import lru_cache

import numpy as np

from synth import RATE, crack, metal, noise, pitch, saw, seat, slide, thump, times, voice

instrument = lru_cache(maxsize=None)


def shape(t, length, rise, fall):
    """Loudness of a held note."""
    return np.minimum(t / rise, 1) * np.where(t < length, 1, np.exp(-(t - length) / fall))


def sway(t, tone, speed):
    """The vibrato of a singer or player, which comes after a moment."""
    return 0.0016 * tone / speed * np.sin(2 * np.pi * speed * t) * np.minimum(t / 0.5, 1) ** 2


@instrument
def strings(tone, length):
    t = times(length + 0.5)
    players = ((0.996, -0.9), (1, 0), (1.0045, 0.9))
    sound = sum(seat(voice(tone * own * t + 100 * own, tone, saw(1.35)), side) for own, side in players)
    return 0.25 * sound * shape(t, length, 0.2, 0.16)[:, None]


@instrument
def spiccato(tone, length):
    """Strings that are hardly touched."""
    t = times(0.3)
    sound = sum(seat(voice(tone * own * t, tone, saw(1.2)), side) for own, side in ((0.997, -0.8), (1.003, 0.8)))
    return 0.6 * sound * (np.minimum(t / 0.012, 1) * np.exp(-t * 14))[:, None]


@instrument
def brass(tone, length):
    t = times(length + 0.2)
    turns = tone * t + sway(t, tone, 5.2)
    bright = np.minimum(t / 0.06, 1) * (0.35 + 0.65 * np.exp(-t * 3))
    sound = bright * voice(turns, tone, saw(0.9)) + (1 - bright) * voice(turns, tone, saw(2))
    return 0.7 * sound * shape(t, length * 0.94, 0.03, 0.05)


@instrument
def horn(tone, length):
    """Brass from afar."""
    t = times(length + 0.3)
    turns = tone * t + sway(t, tone, 4.8)
    return 0.8 * voice(turns, tone, saw(2)) * shape(t, length * 0.95, 0.08, 0.09)


@instrument
def choir(tone, length):
    """Singers of "ah": overtones near the two pitches of that vowel are the loudest."""
    parts = np.arange(1, 33) * tone
    vowel = np.exp(-(((parts - 750) / 350) ** 2)) + 0.5 * np.exp(-(((parts - 1250) / 300) ** 2)) + 0.15
    overtones = tuple(vowel / np.arange(1, 33) ** 0.5)
    t = times(length + 0.6)
    singers = ((0.994, 4.6, -0.9), (1, 5.1, 0), (1.006, 5.7, 0.9))
    sound = sum(
        seat(voice(tone * own * t + sway(t, tone, speed), tone, overtones), side) for own, speed, side in singers
    )
    return 0.4 * sound * shape(t, length, 0.25, 0.2)[:, None]


@instrument
def harp(tone, length):
    t = times(1.4)
    return sum(
        np.sin(2 * np.pi * tone * part * t) * np.exp(-t * (3 + 2.2 * part)) / part**1.2
        for part in range(1, 9)
    ) * np.minimum(t / 0.004, 1)


@instrument
def lead(tone, length):
    """A clear electric voice that leads."""
    t = times(length + 0.12)
    turns = tone * t + sway(t, tone, 5.6)
    odd = tuple(0 if part % 2 == 0 else part**-1.4 for part in range(1, 20))
    sound = seat(voice(turns, tone, odd), -0.3) + 0.5 * seat(voice(1.004 * turns, tone, saw(1.4)), 0.9)
    return 0.8 * sound * shape(t, length * 0.95, 0.012, 0.03)[:, None]


@instrument
def sparks(tone, length):
    """Short electric notes that start bright."""
    t = times(0.45)
    bright = np.exp(-t * 16)
    sound = bright * voice(tone * t, tone, saw(0.9)) + (1 - bright) * voice(tone * t, tone, saw(2.4))
    return 0.7 * sound * np.minimum(t / 0.003, 1) * np.exp(-t * 9)


@instrument
def guitar(tone, length):
    """Two distorted guitars, which play each note with its fifth."""
    t = times(length + 0.08)

    def one(tone):
        both = voice(tone * t, tone, saw(1.3)) + voice(tone * 1.4983 * t, tone, saw(1.3))
        hum = np.tanh(2.5 * both * (0.5 + 0.5 * np.exp(-t * 3)))
        return np.convolve(hum, np.hanning(13) / 6, "same") * shape(t, length * 0.9, 0.004, 0.015)

    return 0.4 * (seat(one(0.998 * tone), -0.8) + seat(one(1.002 * tone), 0.8))


@instrument
def bass(tone, length):
    t = times(length + 0.06)
    bright = 0.8 * np.exp(-t * 9)
    sound = bright * voice(tone * t, tone, saw(1.0)) + (1 - bright) * voice(tone * t, tone, saw(2.2))
    return 0.6 * sound * shape(t, length * 0.88, 0.005, 0.02)


KICK = 0.7 * thump(0.3, 170, 50, 13) + 0.3 * crack(0.3, 1500, 5000, 150, 20)
SNARE = 1.3 * crack(0.22, 900, 9000, 18, 21) + 0.5 * thump(0.22, 260, 170, 26)
BRUSH = 1.2 * crack(0.14, 1500, 7000, 32, 23)
HAT = 2.5 * crack(0.07, 7000, 13000, 60, 22)
OPEN_HAT = 2 * crack(0.3, 6000, 13000, 14, 24)
CLAP = sum(np.roll(crack(0.25, 900, 4000, 26, 25), int(gap * RATE / 100)) for gap in (0, 1, 2.3)) / 1.2
CRASH = 1.5 * crack(1.6, 2500, 13000, 3.2, 26)
DRUM = thump(1.1, 120, 55, 4.5) + 0.25 * crack(1.1, 80, 400, 9, 27)
ANVIL = metal(0.6, 1244, 9)


def tom(note):
    t = times(0.35)
    return np.sin(2 * np.pi * slide(t, pitch(note) * 1.7, pitch(note), 22)) * np.exp(-t * 10)


def wind(length):
    """Wind that grows until the next part begins."""
    t = times(length)
    return noise(length, 1500, 8000, 28) * (t / length) ** 3
