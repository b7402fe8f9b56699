"""Mixes the colours of planes, as the game's shader paint.glsl does."""

import numpy as np

import patterns
from mesh import rgb


class Paint:
    """pattern: one of patterns.py, in the colours `over` and `third` on the upper side.

    shine: how glossy it is; sheen: the colour that it takes where it turns away; glow: how much its accent shines.
    """

    def __init__(self, top, belly, accent, second, pattern="plain", over="#000000", third="#FFFFFF", **surface):
        self.pattern = pattern
        self.colors = {"Top": top, "Belly": belly, "Accent": accent, "Second": second, "Over": over, "Third": third}
        self.surface = {"shine": 0.4, "sheen": "#8FB4D8", "glow": 0.0, **surface}

    def color(self, name):
        return rgb(self.colors[name])

    def mix(self, inks, places):
        """The colours of surfaces at these places, from how much there is of each paint (see hull.py)."""
        size = patterns.SIZE
        x, y, z = places.T
        across, along = (np.abs(x) + 0.7 * y) * patterns.METRE, z * patterns.METRE
        over, seam, third = patterns.drawn(self.pattern)[along.astype(int) % size, across.astype(int) % size].T[
            ..., None
        ]
        top = self.color("Top") * (1 - over) + self.color("Over") * over
        top = top * (1 - third) + self.color("Third") * third
        color = inks[:, 1:4] @ [self.color(name) for name in ("Belly", "Accent", "Second")] + inks[:, 4:5]
        return (color + top * inks[:, :1]) * (1 - 0.3 * seam)

    def material(self):
        """As the game reads it."""
        lines = ["paint", f"    _MainTex = pattern-{self.pattern} repeat"]
        lines += [f"    _{name}Color = {value}" for name, value in self.colors.items()]
        lines += [f"    _{name.capitalize()} = {value}" for name, value in self.surface.items()]
        return "\n".join(lines) + "\n"
