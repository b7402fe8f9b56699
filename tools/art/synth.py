"""What the sounds are made of."""

from functools import lru_cache

import numpy as np

RATE = 44100
STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
TURN = 1 << 15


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
    return -TURN / 2 * np.fft.irfft(1j * np.array((0, *overtones)), TURN)


def voice(turns, tone, overtones):
    """A tone with the loudness of each of its overtones, but for those too high to be stored."""
    return one_turn(overtones[: max(1, int(0.45 * RATE / tone))])[(turns * TURN).astype(int) % TURN]


def saw(fall):
    """Overtones from sharp (1) to dull (3)."""
    return tuple(part**-fall for part in range(1, 65))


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
    sound[-count:] = (sound[-count:].T * np.linspace(1, 0, count)).T
    return sound


def swell(t, peak, length):
    """Loudness that rises to its peak and falls again."""
    return np.sin(np.pi * np.clip(t / length, 0, 1) ** (np.log(0.5) / np.log(peak / length))) ** 2


def layer(length, *sounds):
    """Sounds laid over each other, each with its start. The whole is wide when one of them is."""
    channels = max(sound.ndim for _, sound in sounds)
    whole = np.zeros((int(length * RATE), channels))
    for start, sound in sounds:
        place = int(start * RATE)
        whole[place : place + len(sound)] += sound.reshape(len(sound), -1)[: len(whole) - place]
    return whole if channels == 2 else whole[:, 0]


def echo(sound, length, seed=99):
    """What comes back from the walls of a hall, as loud as the sound. High tones die away first."""
    hall = noise(length, 250, 2500, seed) + 0.4 * noise(length, 2500, 9000, seed + 1) * np.exp(-times(length) * 8 / length)
    hall = np.append(np.zeros(RATE // 80), hall * np.exp(-times(length) * 6 / length))
    size = 1 << (len(sound) + len(hall)).bit_length()  # a power of two is transformed quickly
    back = np.fft.irfft(np.fft.rfft(sound, size) * np.fft.rfft(hall, size), size)[: len(sound)]
    return back * np.abs(sound).max() / np.abs(back).max()


def air(sound, length, loud):
    """Puts a sound into a hall, whose echo is another one for each ear."""
    whole = sound if sound.ndim == 2 else np.stack((sound, sound), axis=1)
    middle = whole.mean(axis=1)
    return whole + loud * np.stack([echo(middle, length, seed) for seed in (99, 199)], axis=1)


def seat(sound, side):
    """Places a sound between the left ear (-1) and the right one (1)."""
    turn = (1 + side) * np.pi / 4
    return sound.reshape(len(sound), -1) * (np.sqrt(2) * np.cos(turn), np.sqrt(2) * np.sin(turn))
