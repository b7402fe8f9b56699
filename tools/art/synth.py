"""What the sounds are made of."""

from functools import lru_cache

import numpy as np

RATE = 22050
STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
TURN = 8192


def times(length):
    return np.arange(int(length * RATE)) / RATE


def step(note):
    """The place on the keyboard of a note such as "F#4" or "Bb3"."""
    return 12 * int(note[-1]) + STEPS[note[0]] + note.count("#") - note[1:].count("b")


def pitch(note):
    """The frequency of a note, or of a place on the keyboard."""
    place = step(note) if isinstance(note, str) else note
    return 440 * 2 ** ((place - step("A4")) / 12)


def slide(t, start, end, speed):
    """How many turns a tone has made that falls from one pitch to another."""
    return end * t + (start - end) * (1 - np.exp(-speed * t)) / speed


def glide(pitches):
    """How many turns a tone has made whose pitch is given for each moment."""
    return np.cumsum(pitches) / RATE


@lru_cache(maxsize=None)
def one_turn(overtones):
    turns = np.arange(TURN) / TURN
    return sum(loud * np.sin(2 * np.pi * part * turns) for part, loud in enumerate(overtones, 1))


def voice(turns, tone, overtones):
    """A tone with the loudness of each of its overtones, but for those too high to be stored."""
    return one_turn(overtones[: max(1, int(0.45 * RATE / tone))])[(turns * TURN).astype(int) % TURN]


def saw(fall):
    """Overtones from sharp (1) to dull (3)."""
    return tuple(part**-fall for part in range(1, 33))


def noise(length, low, high, seed):
    """Noise between two pitches, of even loudness; it repeats without a seam."""
    count = int(length * RATE)
    pitches = np.fft.rfftfreq(count, 1 / RATE)
    band = np.exp(-np.maximum(low - pitches, 0) / low * 4 - np.maximum(pitches - high, 0) / high * 4)
    turns = np.exp(2j * np.pi * np.random.default_rng(seed).uniform(size=len(pitches)))
    sound = np.fft.irfft(band * turns / np.sqrt(np.maximum(pitches, 20)), count)
    return sound / np.abs(sound).max()


def rush(pitches, seed, width=0.5):
    """Air that rushes past: noise around a pitch that is given for each moment."""
    length = len(pitches) / RATE
    bands = 120 * 2 ** np.arange(0, 6.4, 0.5)
    return sum(
        noise(length + 0.001, band * 0.8, band * 1.25, seed + k)[: len(pitches)]
        * np.exp(-((np.log2(pitches / band) / width) ** 2))
        for k, band in enumerate(bands)
    )


def hum(length, pitch_, sway):
    """A tone with a slight sway, which repeats without a seam."""
    t = times(length)
    turns = round(pitch_ * length) * t / length
    return np.sin(2 * np.pi * (turns + sway * 8 * np.sin(2 * np.pi * t / length)))


def bell(note, length):
    t = times(length)
    parts = ((1, 1, 5), (2, 0.35, 9), (3.01, 0.18, 14), (5.4, 0.07, 22))
    return fade(
        sum(
            loud * np.sin(2 * np.pi * pitch(note) * part * t) * np.exp(-t * fall)
            for part, loud, fall in parts
        )
        * np.minimum(t / 0.002, 1),
        0.04,
    )


def metal(length, lowest, fall):
    """Something of steel that is struck."""
    t = times(length)
    parts = ((1, 1), (2.27, 0.8), (3.37, 0.7), (5.6, 0.5), (7.9, 0.3))
    return sum(
        loud * np.sin(2 * np.pi * part * (lowest * t + 0.37)) * np.exp(-t * fall * part**0.6)
        for part, loud in parts
    ) * np.minimum(t / 0.001, 1)


def thump(length, start, end, fall):
    """A dull blow."""
    t = times(length)
    return np.sin(2 * np.pi * slide(t, start, end, 25)) * np.exp(-t * fall)


def crack(length, low, high, fall, seed):
    """A burst of noise."""
    return noise(length, low, high, seed) * np.exp(-times(length) * fall)


def fade(sound, length):
    """Lets the end die away."""
    count = int(length * RATE)
    sound = sound.copy()
    sound[-count:] *= np.linspace(1, 0, count)
    return sound


def swell(t, peak, length):
    """Loudness that rises to its peak and falls again."""
    return np.sin(np.pi * np.clip(t / length, 0, 1) ** (np.log(0.5) / np.log(peak / length))) ** 2


def layer(length, *sounds):
    """Sounds laid over each other, each with its start."""
    whole = np.zeros(int(length * RATE))
    for start, sound in sounds:
        place = int(start * RATE)
        whole[place : place + len(sound)] += sound[: len(whole) - place]
    return whole


def air(sound, length, loud):
    """Adds the echo of a hall."""
    t = times(length)
    hall = np.random.default_rng(99).normal(size=len(t)) * np.exp(-t * 6 / length)
    hall = np.convolve(hall, [0.25, 0.5, 0.25], "same")
    size = 1 << (len(sound) + len(hall)).bit_length()  # a power of two is transformed quickly
    echo = np.fft.irfft(np.fft.rfft(sound, size) * np.fft.rfft(hall, size), size)[: len(sound)]
    return sound + echo * loud * np.abs(sound).max() / np.abs(echo).max()
