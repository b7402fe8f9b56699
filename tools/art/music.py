"""Two pieces that repeat. A tune is notes with their beats, "-" is a rest; chords change every bar."""

import numpy as np

from synth import RATE, air, noise, pitch, slide, times

CHORDS = {
    "D": "D3 A3 F#4",
    "Dmaj7": "D3 A3 C#4 F#4",
    "Bm7": "B2 A3 D4 F#4",
    "Gmaj7": "G2 B3 D4 F#4",
    "A": "A2 A3 C#4 E4",
    "F#m7": "F#2 A3 C#4 E4",
    "Em7": "E2 G3 B3 D4",
    "Asus4": "A2 A3 D4 E4",
    "Dm": "D2 A3 D4 F4",
    "Bb": "Bb1 Bb3 D4 F4",
    "F": "F2 A3 C4 F4",
    "C": "C2 G3 C4 E4",
    "Gm": "G2 Bb3 D4 G4",
}


class Piece:
    """A loop of bars of four beats. What sounds past its end is heard at its start."""

    def __init__(self, tempo, bars):
        self.beat = 60 / tempo
        self.sound = np.zeros(round(bars * 4 * self.beat * RATE))

    def put(self, beat, sound, loud=1.0):
        places = (round(beat * self.beat * RATE) + np.arange(len(sound))) % len(self.sound)
        np.add.at(self.sound, places, sound * loud)

    def tune(self, notes, voice, loud):
        beat = 0
        for word in notes.split():
            note, length = word.split(":")
            if note != "-":
                self.put(beat, voice(pitch(note), float(length) * self.beat), loud)
            beat += float(length)


def shape(t, length, rise, fall):
    """Loudness of a held note."""
    return np.minimum(t / rise, 1) * np.where(t < length, 1, np.exp(-(t - length) / fall))


def strings(tone, length):
    t = times(length + 0.5)
    sound = sum(
        np.sin(2 * np.pi * tone * part * detune * t + part) / part**1.6
        for part in range(1, 6)
        for detune in (0.997, 1, 1.0035)
    )
    return sound * shape(t, length, 0.25, 0.16) / 3


def brass(tone, length):
    t = times(length + 0.25)
    turns = 2 * np.pi * tone * t + 0.06 * np.sin(2 * np.pi * 5.2 * t) * np.minimum(t / 0.4, 1) * tone / 90
    bright = 0.75 * np.minimum(t / 0.07, 1) * np.exp(-t * 0.5)
    sound = sum(
        np.sin(part * turns) * bright ** (part - 1) / part**0.5
        for part in range(1, 8)
        if part * tone < 9000
    )
    return sound * shape(t, length * 0.92, 0.03, 0.05)


def pluck(tone, length):
    t = times(1.4)
    return sum(
        np.sin(2 * np.pi * tone * part * t) * np.exp(-t * (3 + 2.2 * part)) / part**1.3
        for part in range(1, 6)
    ) * np.minimum(t / 0.004, 1)


def bass(tone, length):
    t = times(length + 0.06)
    return sum(
        np.sin(2 * np.pi * tone * part * t) * np.exp(-t * part * 2) / part for part in range(1, 7)
    ) * shape(t, length * 0.85, 0.006, 0.02)


def kick():
    t = times(0.3)
    return np.sin(2 * np.pi * slide(t, 170, 48, 34)) * np.exp(-t * 13)


def snare():
    t = times(0.22)
    return 0.8 * noise(0.22, 900, 7000, 21) * np.exp(-t * 20) + 0.5 * np.sin(
        2 * np.pi * slide(t, 260, 170, 30)
    ) * np.exp(-t * 26)


def hat():
    return noise(0.07, 6000, 10000, 22) * np.exp(-times(0.07) * 70)


def tom(tone):
    t = times(0.35)
    return np.sin(2 * np.pi * slide(t, tone * 1.7, tone, 22)) * np.exp(-t * 10)


def hangar():
    """Calm: wide strings, a harp that wanders through the chord, a few notes of a tune."""
    bars = "Dmaj7 Bm7 Gmaj7 A F#m7 Gmaj7 Em7 Asus4".split()
    piece = Piece(96, len(bars))
    for bar, name in enumerate(bars):
        low, *chord = [pitch(note) for note in CHORDS[name].split()]
        for tone in chord:
            piece.put(bar * 4, strings(tone, 4 * piece.beat), 0.16)
        piece.put(bar * 4, bass(low, 2.4 * piece.beat), 0.28)
        piece.put(bar * 4 + 2.5, bass(low, 1.2 * piece.beat), 0.18)
        walk = [chord[0], chord[1], chord[2], chord[0] * 2, chord[2], chord[1] * 2, chord[0] * 2, chord[2]]
        for step, tone in enumerate(walk):
            piece.put(bar * 4 + step / 2, pluck(tone * 2, 0), 0.13 + 0.04 * (step % 4 == 0))
        for beat in (1, 3):
            piece.put(bar * 4 + beat, hat(), 0.05)
    piece.tune(
        "F#5:2 E5:1 A4:1 D5:3 -:1 B4:1 D5:1 F#5:2 E5:3 -:1 "
        "A5:2 F#5:1 E5:1 D5:2 B4:2 E5:1.5 D5:.5 B4:2 E5:2 -:2",
        pluck,
        0.42,
    )
    return air(piece.sound, 1.8, 0.3, loops=True)


def battle():
    """Driving and heroic: drums, running bass, a tune of brass."""
    bars = "Dm Bb F C Dm Bb F C Gm Dm Bb A".split()
    piece = Piece(144, len(bars))
    for bar, name in enumerate(bars):
        low, *chord = [pitch(note) for note in CHORDS[name].split()]
        low = low * 2 if low < 60 else low
        for tone in chord:
            piece.put(bar * 4, strings(tone, 3.9 * piece.beat), 0.13)
            for beat in (0, 1.5, 3):
                piece.put(bar * 4 + beat, brass(tone, 0.3 * piece.beat), 0.07)
        for step in range(8):
            piece.put(bar * 4 + step / 2, bass(low * (2 if step in (3, 6) else 1), piece.beat / 2), 0.4)
            piece.put(bar * 4 + step / 2, hat(), 0.10 if step % 2 else 0.16)
        for beat in (0, 1.5, 2, 3.5):
            piece.put(bar * 4 + beat, kick(), 0.75)
        last = bar % 4 == 3
        for beat in (1,) if last else (1, 3):
            piece.put(bar * 4 + beat, snare(), 0.5)
        for step, tone in enumerate((190, 190, 150, 110) if last else ()):
            piece.put(bar * 4 + 2 + step / 2, tom(tone), 0.6)
    piece.tune(
        "A4:1.5 D5:.5 F5:1 E5:1 D5:3 C5:.5 D5:.5 C5:1.5 A4:.5 C5:1 F5:1 E5:2 G5:1 E5:1 "
        "F5:1.5 E5:.5 D5:1 A5:1 Bb5:1 A5:.5 G5:.5 F5:1 D5:1 A5:2 G5:.5 F5:.5 C5:1 G5:3 -:1 "
        "Bb5:1 A5:1 G5:1 D5:1 F5:1.5 E5:.5 D5:2 D5:1 F5:1 Bb5:1 A5:1 G5:1 E5:1 C#5:1 E5:1",
        brass,
        0.2,
    )
    return np.tanh(air(piece.sound, 0.9, 0.2, loops=True) * 0.8)
