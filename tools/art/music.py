"""The music. All pieces share a theme; most of them repeat without a seam."""

import re

import numpy as np

from instruments import (
    ANVIL,
    BRUSH,
    CLAP,
    CRASH,
    DRUM,
    HAT,
    KICK,
    OPEN_HAT,
    SNARE,
    bass,
    brass,
    choir,
    guitar,
    harp,
    horn,
    lead,
    sparks,
    spiccato,
    strings,
    tom,
    wind,
)
from synth import RATE, air, fade, pitch, seat, step

CHORDS = {"": (0, 4, 7), "m": (0, 3, 7), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11), "sus4": (0, 5, 7)}
# Where the players sit, from left (-1) to right (1). Others play in the middle.
SEATS = {spiccato: -0.2, strings: -0.2, brass: 0.4, horn: 0.5, harp: 0.4}

# The theme: steps of a scale with their beats, "5," is the one below the first, "-" a rest.
CALL = "5,:1 1:1.5 2:.5 3:1  5:3 3:1  6:1.5 5:.5 3:1 2:1  2:3 -:1  "
REPLY = "5,:1 1:1.5 2:.5 3:1  6:3 5:1  5:1 3:1 2:2  1:3 -:1"
SCALES = {"": (0, 2, 4, 5, 7, 9, 11), "m": (0, 2, 3, 5, 7, 8, 10)}


def theme(key, up=0, part=CALL + REPLY):
    """The notes of the theme, where `key` is its first step: "D5", or "D5m" in minor. A second voice is some steps
    higher."""
    first, kind = re.fullmatch(r"(.*\d)(m?)", key).groups()

    def note(mark):
        octave, place = divmod(int(mark[0]) - 1 + up - 7 * mark.count(","), 7)
        at = step(first) + 12 * octave + SCALES[kind][place]
        return f"{'C C# D D# E F F# G G# A A# B'.split()[at % 12]}{at // 12}"

    return re.sub(r"\d,?(?=:)", lambda mark: note(mark[0]), part)


def chord(name):
    """The pitches of a chord such as "F#m7": its bass, then the others upwards, all of them close to G3."""
    root, kind = re.fullmatch("([A-G][#b]?)(.*)", name).groups()
    low, middle = step(root + "2"), step("G3")
    others = sorted(middle + (low + up - middle) % 12 for up in CHORDS[kind])
    return [pitch(place) for place in (low, *others)]


class Piece:
    """Bars of four beats, each with its chord. What sounds past the end is heard at the start."""

    def __init__(self, tempo, bars):
        self.beat = 60 / tempo
        self.chords = [chord(name) for name in bars.split()]
        self.length = round(self.at(4 * len(self.chords)))
        self.sound = np.zeros((self.length + 8 * RATE, 2))

    def at(self, beat):
        return beat * self.beat * RATE

    def put(self, beat, sound, loud, side=0):
        start = round(self.at(beat))
        self.sound[start : start + len(sound)] += loud * seat(sound, side)

    def strokes(self, pattern, bars):
        """Where the strokes of a pattern fall, and how long each is held. A pattern fills a bar, several take
        turns ("x...|x.x."); "-" holds the last stroke, "." is silent."""
        patterns = pattern.split("|")
        for turn, bar in enumerate(bars or range(len(self.chords))):
            steps = patterns[turn % len(patterns)]
            for stroke in re.finditer("([^-.])-*", steps):
                yield bar, 4 * (bar + stroke.start() / len(steps)), stroke[1], 4 * len(stroke[0]) / len(steps)

    def drum(self, sound, pattern, loud, bars=None):
        """ "X" is louder than "x"."""
        for _, beat, mark, _ in self.strokes(pattern, bars):
            self.put(beat, sound, loud * (1.5 if mark == "X" else 1))

    def play(self, instrument, pattern, loud, bars=None, octave=0):
        """ "x" is the chord, 1 its bass, 8 the octave of that, 2 to 7 are its other notes upwards, which are heard
        from left to right."""
        for bar, beat, mark, length in self.strokes(pattern, bars):
            low, *others = self.chords[bar]
            notes = {"x": others, "1": [low], "8": [2 * low]}
            if mark not in notes:
                up, place = divmod(int(mark) - 2, len(others))
                notes[mark] = [others[place] * 2**up]
            accent = 1 if beat % 1 == 0 else 0.85
            side = 0.2 * (int(mark) - 4.5) if mark in "234567" else SEATS.get(instrument, 0)
            for tone in notes[mark]:
                self.put(beat, instrument(tone * 2.0**octave, length * self.beat), accent * loud, side)

    def tune(self, instrument, notes, loud, bar=0, octave=0):
        """Notes with their beats, "-" is a rest."""
        beat = 4 * bar
        for note, length in re.findall(r"(\S+):([\d.]+)", notes):
            if note != "-":
                sound = instrument(pitch(note) * 2.0**octave, float(length) * self.beat)
                self.put(beat, sound, loud, SEATS.get(instrument, 0))
            beat += float(length)

    def fill(self, bar):
        """Drums that lead into the next bar."""
        for place, note in enumerate(("G3", "G3", "D3", "D3", "A2", "A2")):
            self.put(4 * bar + 2.5 + place / 4, tom(note), 0.5, 0.6 - place / 4)

    def loop(self, hall, loud):
        heard = air(self.sound, hall, loud)
        heard[: 8 * RATE] += heard[self.length :]
        return even(heard[: self.length])

    def end(self, hall, loud):
        """For a piece that is played once: its last chord dies away."""
        return even(fade(air(self.sound, hall, loud)[: self.length + 4 * RATE], 7))


def even(sound):
    """Makes all pieces equally loud, and their highest peaks round."""
    return np.tanh(sound / (6 * np.sqrt(np.mean(sound**2))))


def hangar():
    """Calm and proud: wide strings, a harp that wanders through the chords, horns in the distance. It is heard most
    of all, so it takes its time: the theme comes in D, remembered in B minor, far away in G, and home again."""
    piece = Piece(
        96,
        "Dmaj7 Bm7 Gmaj7 A F#m7 Gmaj7 Em7 Asus4  D F#m7 Gmaj7 A D Gmaj7 A D  Em7 Gmaj7 Asus4 A  "
        "Bm7 D Gmaj7 F#m7 Bm7 Gmaj7 F#m7 Bm7  Gmaj7 A F#m7 Bm7 Em7 A D D  "
        "G Bm7 Cmaj7 D G Cmaj7 D G  D F#m7 Gmaj7 A D Gmaj7 A D  Gmaj7 F#m7 Em7 D Gmaj7 F#m7 Em7 Asus4",
    )
    harps, first, memory, flight = range(0, 8), range(8, 16), range(20, 28), range(28, 36)
    away, home, evening = range(36, 44), range(44, 52), range(52, 60)
    loud = [*first, *away, *home]
    piece.play(strings, "x-------", 0.14)
    piece.play(bass, "1----1--", 0.3, [*range(0, 20), *flight, *away, *home])
    piece.play(bass, "1-------", 0.26, [*memory, *evening])
    piece.play(harp, "25364536", 0.15, [*range(0, 20), *flight, *home], octave=1)
    piece.play(harp, "2-3-4-3-", 0.2, [*memory, *evening], octave=1)
    piece.play(harp, "23456543", 0.15, away, octave=1)
    piece.play(choir, "x-------", 0.05, [*memory, *home], octave=1)
    piece.play(spiccato, "x.xxx.xx", 0.05, home, octave=1)
    piece.drum(HAT, "..x...x.", 0.05, [*range(0, 20), *flight, *away, *home])
    piece.drum(KICK, "x....x..", 0.25, loud)
    piece.drum(BRUSH, "..x...x.", 0.16, loud)
    piece.tune(
        harp,
        "F#5:2 E5:1 A4:1  D5:3 -:1  B4:1 D5:1 F#5:2  E5:3 -:1  "
        "A5:2 F#5:1 E5:1  D5:2 B4:2  E5:1.5 D5:.5 B4:2  E5:2 -:2",
        0.42,
    )
    piece.tune(horn, theme("D5"), 0.24, bar=8)
    piece.tune(strings, theme("B4m"), 0.36, bar=20)
    piece.tune(
        horn,
        "D5:2 B4:1 D5:1  E5:3 C#5:1  C#5:2 A4:1 C#5:1  D5:3 B4:1  B4:2 E5:1 G5:1  F#5:1 E5:1 C#5:2  D5:4",
        0.2,
        bar=28,
    )
    piece.tune(harp, "-:4  A5:1 E5:1 C#5:2  -:4  F#5:1 D5:1 B4:2  -:4  -:4  -:4  F#5:1 A5:1 D6:2", 0.34, bar=28)
    piece.tune(horn, theme("G4"), 0.24, bar=36)
    piece.tune(horn, theme("G4", up=2), 0.14, bar=36)
    piece.tune(strings, theme("D5"), 0.34, bar=44)
    piece.tune(horn, theme("D5"), 0.2, bar=44, octave=-1)
    piece.tune(
        harp,
        "B5:1 A5:1 F#5:2  A5:1 F#5:1 E5:2  G5:1 E5:1 B4:2  F#5:3 -:1  "
        "D5:1 F#5:1 B5:2  A5:1 F#5:1 C#5:2  E5:1 G5:1 B5:2  A5:2 -:2",
        0.4,
        bar=52,
    )
    return piece.loop(1.8, 0.3)


def battle():
    """Driving and heroic: a tune of brass, the theme on strings, a song from far away that climbs back, and the theme
    again with everybody."""
    piece = Piece(
        144,
        "Dm Bb F C Dm Bb F C Gm Dm Bb A  Dm F Bb C Dm Bb A Dm Gm Bb C A  "
        "Bb C F Dm Bb C Am Dm C F Gm A  Dm F Bb C Dm Bb A Dm Gm Bb C A",
    )
    first, second, away, climb, home = range(0, 12), range(12, 24), range(24, 32), range(32, 36), range(36, 48)
    loud = [*first, *second, *climb, *home]
    piece.play(strings, "x-------", 0.11)
    piece.play(brass, "x..x..x.", 0.05, first)
    piece.play(spiccato, "2324252423242524", 0.16, [*second, *climb, *home], octave=1)
    piece.play(harp, "25364536", 0.2, away, octave=1)
    piece.play(bass, "11181181", 0.42, loud)
    piece.play(bass, "1--1--1-", 0.36, away)
    piece.drum(KICK, "x..xx..x", 0.7, [*first, *home])
    piece.drum(KICK, "x...x...", 0.7, [*second, *away, *climb])
    piece.drum(SNARE, "..x...x.", 0.45, loud)
    piece.drum(HAT, "XxXxXxXx", 0.12)
    for bar in (7, 11, 23, 31, 35, 47):
        piece.fill(bar)
    for bar in (0, 12, 20, 24, 36, 44):
        piece.put(4 * bar, CRASH, 0.3)
    piece.tune(
        brass,
        "A4:1.5 D5:.5 F5:1 E5:1  D5:3 C5:.5 D5:.5  C5:1.5 A4:.5 C5:1 F5:1  E5:2 G5:1 E5:1  "
        "F5:1.5 E5:.5 D5:1 A5:1  Bb5:1 A5:.5 G5:.5 F5:1 D5:1  A5:2 G5:.5 F5:.5 C5:1  G5:3 -:1  "
        "Bb5:1 A5:1 G5:1 D5:1  F5:1.5 E5:.5 D5:2  D5:1 F5:1 Bb5:1 A5:1  G5:1 E5:1 C#5:1 E5:1",
        0.22,
    )
    song = (
        "D5:3 C5:.5 D5:.5  E5:3 D5:.5 E5:.5  F5:1.5 E5:.5 C5:2  D5:3 -:1  "
        "D5:3 C5:.5 D5:.5  E5:3 F5:.5 G5:.5  A5:1.5 G5:.5 E5:2  F5:3 -:1  "
    )
    rise = "G5:3 F5:.5 G5:.5  A5:3 G5:.5 A5:.5  Bb5:2 D6:2  C#6:3 -:1"
    piece.tune(horn, song + rise, 0.3, bar=24)
    piece.tune(strings, rise, 0.34, bar=32)
    answer = theme("D5m") + "  D5:1.5 G5:.5 Bb5:2  F5:1 D5:1 Bb4:2  E5:1 G5:1 C6:2  C#6:1 A5:1 E5:1 C#5:1"
    for bar in (12, 36):
        piece.tune(strings, answer, 0.4, bar)
        piece.tune(horn, answer, 0.2, bar, octave=-1)
    piece.tune(brass, theme("D5m"), 0.16, bar=36)
    return piece.loop(0.9, 0.2)


def duel():
    """One against one: a lean chase. A high voice asks, a low one answers, at last they fly side by side."""
    piece = Piece(152, "Em Em C D Em Em C B  Am Am Em Em C D B B  Em G C D Em C B Em")
    ask, circle, close = range(0, 8), range(8, 16), range(16, 24)
    piece.play(spiccato, "2324232523242325", 0.2, octave=1)
    piece.play(bass, "1.118.111.1181.8", 0.45)
    piece.play(strings, "x-------", 0.12, [*circle, *close])
    piece.drum(KICK, "x.....x...x.....", 0.75, ask)
    piece.drum(KICK, "x...x...x...x...", 0.6, circle)
    piece.drum(KICK, "x..x..x...x..x..", 0.75, close)
    piece.drum(SNARE, "....x.......x...", 0.45, [*ask, *close])
    piece.drum(HAT, "x.xxx.xxx.xxx.xx", 0.13)
    for bar in (7, 15, 23):
        piece.fill(bar)
    for bar in (0, 16):
        piece.put(4 * bar, CRASH, 0.3)
    piece.put(4 * 14, wind(8 * piece.beat), 0.3)
    piece.tune(
        lead,
        "E5:.5 G5:.5 B5:1.5 A5:.5 G5:1  -:4  E5:.5 G5:.5 C6:1.5 B5:.5 G5:1  -:4  "
        "E5:.5 G5:.5 B5:1.5 D6:.5 B5:1  -:4  C6:1 B5:1 G5:1 E5:1  D#5:1 F#5:1 B5:2",
        0.2,
    )
    piece.tune(
        brass,
        "-:4  E4:.5 G4:.5 B4:1.5 A4:.5 G4:1  -:4  D4:.5 F#4:.5 A4:1.5 F#4:.5 D4:1  "
        "-:4  E4:.5 G4:.5 B4:1.5 G4:.5 E4:1  -:4  B3:1 D#4:1 F#4:2",
        0.28,
    )
    piece.tune(
        lead,
        "A5:3 C6:1  B5:2 A5:2  G5:3 B5:1  E5:4  G5:2 C6:2  A5:2 F#5:2  D#5:2 F#5:2  B5:3 -:1",
        0.16,
        bar=8,
    )
    piece.tune(lead, theme("E5m"), 0.18, bar=16)
    piece.tune(brass, theme("E5m"), 0.22, bar=16, octave=-1)
    return piece.loop(0.7, 0.16)


def wingmen():
    """Two against two: a cheerful march. The brass flies in pairs."""
    piece = Piece(126, "G D Em C G D C D  Em C G D Em C Am D  G Bm C D G C D G")
    march, glide, finale = range(0, 8), range(8, 16), range(16, 24)
    piece.play(strings, "x-------", 0.12)
    piece.play(bass, "1...8...1.1.8...", 0.45, [*march, *finale])
    piece.play(bass, "1-----1-", 0.35, glide)
    piece.play(harp, "25364536", 0.16, glide, octave=1)
    piece.play(spiccato, "x.xxx.xx", 0.1, finale, octave=1)
    piece.drum(KICK, "x...x...", 0.65, [*march, *finale])
    piece.drum(SNARE, "..x.xx..x.x.xxxx|..x.xx..X...X...", 0.2, [*march, *finale])
    piece.drum(BRUSH, "..x...x.", 0.2, glide)
    piece.drum(HAT, "x.x.x.x.", 0.1)
    for bar in (7, 15, 23):
        piece.fill(bar)
    for bar in (0, 16):
        piece.put(4 * bar, CRASH, 0.28)
    leader = (
        "D5:1.5 B4:.5 G4:1 B4:1  A4:1.5 D5:.5 F#5:2  G5:1.5 F#5:.5 E5:1 B4:1  C5:1 E5:1 G5:2  "
        "B5:1.5 A5:.5 G5:1 D5:1  F#5:1.5 E5:.5 D5:2  E5:1 C5:1 E5:1 G5:1  F#5:3 -:1"
    )
    follower = (
        "B4:1.5 G4:.5 D4:1 G4:1  F#4:1.5 A4:.5 D5:2  E5:1.5 D5:.5 B4:1 G4:1  G4:1 C5:1 E5:2  "
        "G5:1.5 F#5:.5 D5:1 B4:1  D5:1.5 C5:.5 A4:2  C5:1 G4:1 C5:1 E5:1  D5:3 -:1"
    )
    piece.tune(brass, leader, 0.22)
    piece.tune(brass, follower, 0.18)
    piece.tune(
        horn,
        "G5:3 F#5:1  E5:2 C5:2  D5:3 B4:1  A4:2 D5:2  G5:2 B5:2  G5:2 E5:2  C5:2 E5:2  D5:2 F#5:2",
        0.3,
        bar=8,
    )
    piece.tune(brass, theme("G4"), 0.24, bar=16)
    piece.tune(brass, theme("G4", up=2), 0.18, bar=16)
    return piece.loop(1.1, 0.22)


def boss():
    """Heavy and dark: great drums, low brass, a choir; an anvil counts the blows."""
    piece = Piece(104, "Cm C#m Cm C#m Ab Fm G G  Cm Eb Ab Bb Cm Ab G Cm  Cm Cm C# G")
    menace, lament, rise = range(0, 8), range(8, 16), range(16, 20)
    piece.play(bass, "11.111.1", 0.5, [*menace, *rise])
    piece.play(bass, "1--1--1-", 0.5, lament)
    piece.play(guitar, "1-1---1-", 0.22, [*menace, *rise], octave=1)
    piece.play(strings, "x-------", 0.14)
    piece.play(choir, "x-------", 0.12, [*lament, *rise], octave=1)
    piece.play(spiccato, "2223222422232225", 0.2, [*lament, *rise])
    piece.drum(DRUM, "x.....x.x.......", 0.8, menace)
    piece.drum(DRUM, "x.......x.....x.", 0.7, lament)
    piece.drum(DRUM, "x..x..x.x..x..x.", 0.7, rise)
    piece.drum(SNARE, "....X.......X...", 0.35, menace)
    piece.drum(ANVIL, "............x...", 0.16, menace)
    piece.drum(HAT, "x.x.x.x.x.x.x.x.", 0.1)
    for bar in (0, 8, 16):
        piece.put(4 * bar, CRASH, 0.4)
    piece.put(4 * 18, wind(8 * piece.beat), 0.35)
    threat = (
        "C4:1.5 G4:.5 Eb4:2  C#4:1.5 G#4:.5 E4:2  C4:1 Eb4:1 G4:1 C5:1  C#5:3 -:1  "
        "C5:1.5 Ab4:.5 Eb4:2  F4:1.5 Ab4:.5 C5:2  B4:2 D5:2  G4:3 -:1"
    )
    piece.tune(brass, threat, 0.3)
    piece.tune(brass, threat, 0.24, octave=-1)
    piece.tune(choir, theme("C5m"), 0.36, bar=8)
    piece.tune(brass, "C4:2 Eb4:2  G4:2 C5:2  C#5:2 F5:2  D5:2 G5:2", 0.26, bar=16)
    return piece.loop(1.6, 0.26)


def dare():
    """All or nothing: fast, cheeky, with guitars and clapping hands."""
    piece = Piece(164, "Am Am F E Am Am F E  Dm Am Dm Am Dm Am F E  Am C F G Am F E Am")
    riff, tease, rush = range(0, 8), range(8, 16), range(16, 24)
    piece.play(guitar, "1-.1-.1-|1-.1-111", 0.24, [*riff, *rush], octave=1)
    piece.play(bass, "1.1181.8", 0.45)
    piece.play(spiccato, ".x.x.x.x", 0.13, tease, octave=1)
    piece.play(strings, "x-------", 0.1, rush, octave=1)
    piece.drum(KICK, "x..x..x.", 0.7, riff)
    piece.drum(KICK, "x...x...", 0.6, tease)
    piece.drum(KICK, "x.x.x.x.", 0.65, rush)
    piece.drum(CLAP, "..x...x.|..x...xx", 0.4)
    piece.drum(SNARE, "..x...x.", 0.35, [*riff, *rush])
    piece.drum(HAT, "xXxXxXxX", 0.1)
    for bar in (7, 15, 23):
        piece.fill(bar)
    for bar in (0, 16):
        piece.put(4 * bar, CRASH, 0.3)
    piece.tune(
        lead,
        "A5:1 E5:.5 G5:1 E5:.5 D5:.5 C5:.5  A4:1.5 C5:.5 D5:.5 E5:1.5  "
        "F5:1 C5:.5 E5:1 C5:.5 A4:1  G#4:1.5 B4:.5 E5:2  "
        "A5:1 E5:.5 G5:1 E5:.5 C6:.5 B5:.5  A5:1.5 G5:.5 E5:.5 D5:1.5  "
        "F5:.5 A5:.5 C6:1 A5:.5 F5:.5 C5:1  E5:.5 G#5:.5 B5:1 E6:2",
        0.2,
    )
    piece.tune(
        harp,
        "F5:2 D5:1 A4:1  E5:2 C5:1 A4:1  F5:1 A5:2 F5:1  E5:3 -:1  "
        "D5:.5 F5:.5 A5:1 D6:2  C6:1 A5:1 E5:2  F5:1 A5:1 C6:1 A5:1  G#5:2 B5:2",
        0.5,
        bar=8,
    )
    piece.tune(brass, theme("A4m"), 0.22, bar=16)
    piece.tune(lead, theme("A5m"), 0.1, bar=16)
    return piece.loop(0.6, 0.15)


def endless():
    """On and on: an even pulse, glittering electric notes, voices that come and go."""
    piece = Piece(124, "F#m F#m D E F#m F#m D E  F#m A D E F#m A D E  A C#m D E A D E A  F#m F#m D E")
    dawn, flight, night, home = range(0, 8), range(8, 16), range(16, 24), range(24, 28)
    piece.play(sparks, "2435264527364536", 0.2, octave=1)
    piece.play(strings, "x-------", 0.13)
    piece.play(bass, "..1...1...1...1.", 0.55, [*dawn, *flight, *home])
    piece.play(bass, "1-------1---1---", 0.45, night)
    piece.play(choir, "x-------", 0.09, night, octave=1)
    piece.drum(KICK, "x.x.x.x.", 0.75, [*dawn, *flight, *home])
    piece.drum(KICK, "x.......", 0.6, night)
    piece.drum(CLAP, "..x...x.", 0.3, flight)
    piece.drum(BRUSH, "..x...x.", 0.25, [*dawn, *home])
    piece.drum(HAT, "xxxxxxxxxxxxxxxx", 0.07)
    piece.drum(OPEN_HAT, ".x.x.x.x", 0.09, [*flight, *home])
    for bar in (8, 24):
        piece.put(4 * bar, CRASH, 0.28)
    piece.put(4 * 22, wind(8 * piece.beat), 0.3)
    piece.tune(
        lead,
        "C#5:3 E5:1  A5:3 E5:1  F#5:2 D5:2  E5:2 B4:2  C#5:3 E5:1  A5:2 C#6:2  D6:2 A5:2  B5:3 -:1",
        0.17,
        bar=8,
    )
    piece.tune(horn, theme("A4"), 0.26, bar=16)
    return piece.loop(1.4, 0.24)


def victory():
    """The theme at its full length, after a bar that leaves room for the fanfare: horns, then everybody."""
    piece = Piece(100, "C  C Em F G C F G C  Am Em F G  C F G C  F Em F C")
    first, bridge, last = range(1, 9), range(9, 13), range(13, 17)
    piece.play(strings, "x-------", 0.13)
    piece.play(bass, "1---1---", 0.28, [*first, *bridge, *last])
    piece.play(harp, "25364536", 0.15, [*first, *bridge], octave=1)
    piece.play(choir, "x-------", 0.07, last, octave=1)
    piece.play(spiccato, "x.xxx.xx", 0.07, last, octave=1)
    piece.drum(BRUSH, "..x...x.", 0.16, [*first, *bridge])
    piece.drum(KICK, "x...x...", 0.4, [*bridge, *last])
    piece.drum(SNARE, "x.xxx.x.", 0.1, last)
    for bar in (1, 13):
        piece.put(4 * bar, CRASH, 0.2)
    piece.tune(horn, theme("C5"), 0.28, bar=1)
    piece.tune(strings, theme("C5", part=REPLY), 0.4, bar=5)
    piece.tune(harp, "A5:1 C6:1 E6:2  B5:1 G5:1 E5:2  F5:1 A5:1 C6:2  B5:3 -:1", 0.4, bar=9)
    piece.tune(horn, "C5:2 A4:2  B4:2 G4:2  A4:2 C5:2  D5:3 -:1", 0.2, bar=9)
    piece.tune(brass, theme("C5", part=REPLY), 0.22, bar=13)
    piece.tune(brass, theme("C5", up=2, part=REPLY), 0.16, bar=13)
    piece.tune(horn, "A4:2 C5:2  B4:3 G4:1  A4:2 F4:2  E4:4", 0.24, bar=17)
    piece.tune(harp, "A5:.5 C6:.5 F6:3  G5:.5 B5:.5 E6:3  F5:.5 A5:.5 C6:3  C5:.5 E5:.5 G5:.5 C6:.5 E6:2", 0.3, bar=17)
    return piece.end(1.8, 0.3)


def defeat():
    """The theme in minor, slowly: one horn alone, then strings. The last chord is a bright one."""
    piece = Piece(76, "Am  Am C F G Am F E Am  F Dm A")
    alone, together, home = range(1, 5), range(5, 9), range(9, 12)
    piece.play(strings, "x-------", 0.08, [0, *alone])
    piece.play(strings, "x-------", 0.14, [*together, *home])
    piece.play(bass, "1-------", 0.22, [*together, *home])
    piece.play(harp, "2-3-4-3-", 0.2, octave=1)
    piece.play(choir, "x-------", 0.07, home, octave=1)
    piece.drum(DRUM, "x.......", 0.22, [0, *alone])
    piece.tune(horn, theme("A4m", part=CALL), 0.34, bar=1)
    piece.tune(strings, theme("A4m", part=REPLY), 0.45, bar=5)
    piece.tune(horn, theme("A4m", part=REPLY), 0.16, bar=5, octave=-1)
    piece.tune(horn, "C5:2 A4:2  D5:2 F5:2  E5:4", 0.22, bar=9)
    piece.tune(harp, "-:4  -:4  A4:.5 C#5:.5 E5:.5 A5:.5 C#6:2", 0.35, bar=9)
    return piece.end(2.2, 0.35)


PIECES = (hangar, battle, duel, wingmen, boss, dare, endless, victory, defeat)
