"""What the sounds are made of."""

import numpy as np

RATE = 22050
STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


def times(length):
    return np.arange(int(length * RATE)) / RATE


def pitch(note):
    """The frequency of a note such as "F#4" or "Bb3"."""
    step = STEPS[note[0]] + note.count("#") - note[1:].count("b")
    return 440 * 2 ** ((step - 9) / 12 + int(note[-1]) - 4)


def slide(t, start, end, speed):
    """How many turns a tone has made that falls from one pitch to another."""
    return end * t + (start - end) * (1 - np.exp(-speed * t)) / speed


def noise(length, low, high, seed):
    """Noise between two pitches, of even loudness; it repeats without a seam."""
    count = int(length * RATE)
    pitches = np.fft.rfftfreq(count, 1 / RATE)
    band = np.exp(-np.maximum(low - pitches, 0) / low * 4 - np.maximum(pitches - high, 0) / high * 4)
    turns = np.exp(2j * np.pi * np.random.default_rng(seed).uniform(size=len(pitches)))
    sound = np.fft.irfft(band * turns / np.sqrt(np.maximum(pitches, 20)), count)
    return sound / np.abs(sound).max()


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


def fade(sound, length):
    """Lets the end die away."""
    count = int(length * RATE)
    sound = sound.copy()
    sound[-count:] *= np.linspace(1, 0, count)
    return sound


def layer(length, *sounds):
    """Sounds laid over each other, each with its start."""
    whole = np.zeros(int(length * RATE))
    for start, sound in sounds:
        place = int(start * RATE)
        whole[place : place + len(sound)] += sound[: len(whole) - place]
    return whole


def air(sound, length, loud, loops=False):
    """Adds the echo of a hall."""
    t = times(length)
    hall = np.random.default_rng(99).normal(size=len(t)) * np.exp(-t * 6 / length)
    hall = np.convolve(hall, [0.25, 0.5, 0.25], "same")
    size = len(sound) if loops else len(sound) + len(hall)
    echo = np.fft.irfft(np.fft.rfft(sound, size) * np.fft.rfft(hall, size), size)[: len(sound)]
    return sound + echo * loud * np.abs(sound).max() / np.abs(echo).max()
