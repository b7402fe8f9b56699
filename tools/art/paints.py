"""Mixes the colours of planes, as the game's shader paint.glsl does."""

import numpy as np

import patterns
from mesh import rgb


class Paint:
    """colors: of the upper side, the belly, the accent, and nose and frames; pattern: one of patterns.py on the
    upper side, with the colours of its two parts.

    shine: how glossy it is; sheen: its colour where it turns away; glow: how much the accent shines.
    """

    def __init__(self, colors, pattern="plain", shine=0.4, sheen="#8FB4D8", glow=0.0):
        self.pattern, over, third = (pattern.split() + ["#FFFFFF"] * 2)[:3]
        names = ("Top", "Belly", "Accent", "Second", "Over", "Third")
        self.colors = dict(zip(names, (*colors.split(), over, third)))
        self.surface = {"shine": shine, "sheen": sheen, "glow": glow}

    def color(self, name):
        return rgb(self.colors[name])

    def mix(self, inks, places):
        """The colours of surfaces at these places, from how much there is of each paint (see hull.py)."""
        x, y, z = places.T
        across, along = (np.abs(x) + 0.7 * y) * patterns.METRE, z * patterns.METRE
        row, column = along.astype(int) % patterns.SIZE, across.astype(int) % patterns.SIZE
        over, seam, third = patterns.drawn(self.pattern)[row, column].T[..., None]
        top = self.color("Top") * (1 - over) + self.color("Over") * over
        top = top * (1 - third) + self.color("Third") * third
        color = inks[:, 1:4] @ [self.color(name) for name in ("Belly", "Accent", "Second")] + inks[:, 4:5]
        return (color + top * inks[:, :1]) * (1 - 0.3 * seam)

    def material(self):
        """The text of the material, as the game reads it."""
        lines = ["paint", f"    _MainTex = pattern-{self.pattern} repeat"]
        lines += [f"    _{name}Color = {value}" for name, value in self.colors.items()]
        lines += [f"    _{name.capitalize()} = {value}" for name, value in self.surface.items()]
        return "\n".join(lines) + "\n"
