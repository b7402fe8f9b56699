"""Planes that strike: arrows, blades and thorns with big guns."""

from hull import ACCENT, Plane


def wasp():
    """Small, sharp and ready to sting: a notched delta with two short fins."""
    plane = Plane(around=16)
    plane.body(
        [
            (-4.8, 0, 1.3, 1.2, 2.2),
            (-2, 0, 1.6, 1.5, 2.5),
            (1.4, 0, 1.15, 1.3, 2.3),
            (3.6, 0, 1.15, 1.2, 2),
            (5.6, -0.1, 0.5, 0.5, 2),
            (6.4, -0.14, 0.12, 0.12, 2),
            (7.8, -0.14, 0.04, 0.04, 2),
        ],
        lines=(-1.6,),
        nose=1.7,
        bands=((0.9, 1.2), (1.6, 1.9)),
    )
    plane.canopy(3.2, 0.42, 3.1, 0.94, 0.7)
    plane.intake(0.75, -0.15, 0.9, 0.7, 0.85, 3.6, rake=0.4, end=0.6, lean=0.6)
    plane.wing(
        (0.4, -0.1),
        [(0, 1.8, 6.0), (1.7, -0.6, 3.4), (1.75, -0.65, 4.6), (4.0, -4.3, 1.2)],
        tip=0.22,
        lines=(1.2,),
        trail=True,
        thickness=0.045,
    )
    plane.wing((1.9, 0), [(0, -2.1, 2.7), (1.8, -4.6, 1.1)], rise=78, tip=0.45)
    plane.nozzle(0, 0, -5.7, 0.62, length=1.2)
    plane.hardpoint(1.6, -1.6)
    plane.hardpoint(2.7, -2.8, 1.0)
    plane.gun(4.6)
    return plane


def lance():
    """Quick and sharp: a delta with small wings ahead of it."""
    plane = Plane()
    plane.body(
        [
            (-5.4, 0, 1.4, 1.4, 2),
            (-3, 0, 1.75, 1.6, 2.4),
            (0, 0, 1.7, 1.55, 2.6),
            (3, 0, 1.3, 1.4, 2.2),
            (5.4, -0.05, 0.9, 0.95, 2),
            (7.4, -0.2, 0.42, 0.42, 2),
            (8.6, -0.28, 0.03, 0.03, 2),
        ],
        lines=(-2.6, 0.9),
        nose=2.0,
        stripe=2,
    )
    plane.canopy(4.0, 0.42, 3.5, 0.92, 0.68)
    plane.intake(0.92, -0.3, 2.1, 0.72, 1.0, 4.5, rake=0.3, end=0.6, lean=0.4)
    plane.wing(
        (0.5, -0.25),
        [(0, 2.0, 7.2), (0.8, 0.9, 6.0), (4.4, -4.0, 1.0)],
        tip=0.2,
        lines=(1.9, 3.0),
        trail=True,
        thickness=0.04,
    )
    plane.wing((0.6, 0.28), [(0, 3.9, 1.7), (1.9, 2.5, 0.8)], rise=8, thickness=0.05, top=ACCENT)
    plane.wing((0, 0.5), [(0, -1.2, 4.4), (0.5, -2.1, 3.5), (2.9, -4.8, 1.2)], rise=90, tip=0.38, twin=False)
    plane.nozzle(0, 0, -6.5, 0.7)
    plane.hardpoint(2.0, -1.9)
    plane.hardpoint(3.1, -3.0, 1.0)
    plane.gun(6.4)
    return plane


def thorn():
    """All spikes: a wing with teeth, three fins in a row on its back."""
    plane = Plane()
    plane.body(
        [
            (-5.8, 0, 1.9, 1.2, 3),
            (-2, 0, 2.1, 1.5, 3),
            (2, 0, 1.5, 1.4, 2.6),
            (5.0, -0.05, 0.95, 1.0, 2.2),
            (8.6, -0.3, 0.03, 0.03, 2),
        ],
        lines=(-2.4, 1.2),
        nose=1.9,
    )
    plane.canopy(4.0, 0.36, 3.8, 0.9, 0.66, bows=(0.36, 0.64))
    plane.intake(0, -0.95, 3.0, 1.7, 0.8, 6, rake=0.7, square=5, end=0.8)
    plane.wing(
        (0.6, -0.15),
        [
            (0, 4.0, 9.4),
            (1.3, 1.5, 6.8),
            (1.35, 2.1, 7.4),
            (2.6, -0.7, 4.4),
            (2.65, -0.1, 5.0),
            (4.6, -4.3, 1.0),
        ],
        bands=((2.3, 2.62),),
        tip=0.16,
        lines=(1.0,),
        trail=True,
        thickness=0.04,
    )
    for z, height in ((1.3, 0.9), (-0.9, 1.5), (-3.4, 2.4)):
        plane.wing(
            (0, 0.5), [(0, z, 2.6), (height, z - 2.4, 0.4)], rise=90, tip=0.4, twin=False, thickness=0.06
        )
    plane.wing((1.9, -0.25), [(0, -3.4, 2.0), (1.2, -5.2, 0.7)], rise=-58)
    plane.nozzle(0.55, 0, -6.7, 0.55)
    plane.hardpoint(2.2, -1.2)
    plane.hardpoint(3.2, -2.4)
    plane.gun(6.9, radius=0.11, length=1.6)
    return plane


def mallet():
    """A head like a hammer: big wings at the nose with plates at their ends, and two guns that need them."""
    plane = Plane()
    plane.body(
        [
            (-6.0, 0, 2.4, 0.9, 3.4),
            (-2.5, 0, 2.5, 1.4, 3.4),
            (1.5, 0, 1.7, 1.5, 3),
            (5.0, 0, 1.25, 1.25, 2.6),
            (7.6, -0.1, 1.05, 0.75, 3),
            (8.2, -0.12, 0.7, 0.4, 3),
        ],
        lines=(-1.8, 1.4, 5.9),
        nose=0.8,
    )
    plane.canopy(3.6, 0.5, 3.6, 1.0, 0.72, bows=(0.36, 0.64))
    plane.wing((0.4, 0), [(0, 7.5, 2.6), (2.5, 6.9, 1.7)], tip=0.14, thickness=0.09, lines=(1.2,))
    plane.wing((2.85, -0.45), [(0, 7.2, 2.3), (0.9, 6.7, 1.7)], rise=90, top=ACCENT, thickness=0.08)
    plane.intake(1.25, 0, 1.6, 1.0, 1.3, 4.6, rake=0.4, end=0.8, lean=0.5)
    plane.wing(
        (1.0, 0), [(0, 1.8, 6.6), (4.9, -3.9, 1.7)], tip=0.2, lines=(1.6, 2.8), trail=True, thickness=0.05
    )
    plane.wing((1.15, 0.4), [(0, -2.6, 3.3), (2.3, -4.9, 1.5)], rise=80, tip=0.35)
    plane.nozzle(0.75, 0, -7.2, 0.66)
    plane.hardpoint(2.5, -1.2)
    plane.hardpoint(3.6, -2.2)
    plane.gun(8.6, (1.5, -0.12), radius=0.13, length=2.2)
    return plane


def ember():
    """Burning: each wing ends in three tongues of fire."""
    plane = Plane()
    plane.body(
        [
            (-5.6, 0.05, 1.7, 1.0, 2.6),
            (-2, 0.05, 2.1, 1.4, 2.6),
            (2, 0, 1.55, 1.5, 2.3),
            (5.2, -0.05, 0.95, 0.95, 2),
            (8.8, -0.3, 0.03, 0.03, 2),
        ],
        lines=(-1.8, 1.7),
        nose=2.0,
        stripe=4,
    )
    plane.canopy(4.0, 0.4, 3.9, 0.92, 0.68)
    plane.intake(1.0, -0.25, 2.4, 0.85, 1.0, 5, rake=0.5, end=0.65, lean=0.6)
    plane.wing(
        (0.7, 0), [(0, 3.6, 7.8), (3.2, -0.6, 3.7)], lines=(1.4,), thickness=0.045, bands=((2.75, 3.2),)
    )
    plane.wing((3.85, 0), [(0, -0.6, 1.7), (2.0, -3.9, 0.3)], rise=4, top=ACCENT, trail=True, thickness=0.07)
    plane.wing((3.85, 0), [(0, -1.9, 1.5), (1.1, -5.5, 0.3)], rise=8, top=ACCENT, thickness=0.07)
    plane.wing((3.2, 0), [(0, -2.6, 1.8), (0.5, -6.9, 0.3)], rise=10, top=ACCENT, thickness=0.07)
    plane.wing((0.62, 0.3), [(0, 5.0, 1.6), (1.7, 2.9, 0.4)], rise=10, top=ACCENT, thickness=0.06)
    plane.wing((0.75, 0.45), [(0, -1.6, 3.9), (1.0, -3.6, 2.3), (2.7, -6.8, 0.4)], rise=68, tip=0.5)
    plane.nozzle(0.5, 0.05, -6.6, 0.54)
    plane.hardpoint(2.0, -0.9)
    plane.hardpoint(3.0, -1.9)
    plane.gun(6.8)
    return plane


def trident():
    """Three prongs: two engines as long as the body, joined by a broad wing."""
    plane = Plane()
    plane.body(
        [
            (-4.6, 0.1, 1.5, 0.7, 2.8),
            (-1, 0.1, 1.9, 1.3, 2.6),
            (3, 0.1, 1.45, 1.5, 2.3),
            (6.2, 0, 0.85, 0.9, 2),
            (9.6, -0.2, 0.03, 0.03, 2),
        ],
        lines=(-0.8, 2.0),
        nose=2.2,
    )
    plane.canopy(4.3, 0.52, 4.2, 0.98, 0.72, bows=(0.34, 0.66))
    plane.body(
        [
            (-6.6, -0.05, 1.25, 1.25, 2),
            (-3, -0.05, 1.5, 1.5, 2.6),
            (1.5, -0.05, 1.2, 1.25, 2.6),
            (5.4, -0.05, 0.5, 0.6, 2.2),
            (7.6, -0.05, 0.03, 0.03, 2),
        ],
        x=2.7,
        lines=(-2.6, 0.6),
        nose=1.8,
    )
    plane.intake(2.7, -0.5, 2.6, 1.15, 0.7, 4, rake=0.7, end=0.8)
    plane.wing((0.4, 0.1), [(0, 2.7, 6.4), (2.4, 1.4, 5.2)], thickness=0.07, lines=(0.9,))
    plane.wing(
        (3.1, 0), [(0, 0.8, 5.4), (3.1, -3.4, 1.2)], tip=0.3, lines=(1.1,), trail=True, thickness=0.055
    )
    plane.wing((2.7, 0.6), [(0, -1.9, 4.0), (0.6, -2.9, 3.2), (2.9, -6.1, 1.0)], rise=82, tip=0.35)
    plane.wing((2.7, -0.6), [(0, -3.8, 2.0), (1.0, -5.3, 0.8)], rise=-70, top=ACCENT)
    plane.nozzle(2.7, -0.05, -7.5, 0.64)
    plane.hardpoint(4.1, -0.8)
    plane.hardpoint(5.0, -1.9, 1.0)
    plane.gun(7.0)
    return plane


def spear():
    """One strike: a very long nose, an arrowhead of a wing, one enormous engine."""
    plane = Plane()
    plane.body(
        [
            (-6.4, 0, 1.75, 1.75, 2),
            (-3, 0, 2.0, 1.9, 2.1),
            (1, 0, 1.5, 1.55, 2.1),
            (5.4, -0.05, 1.05, 1.15, 2),
            (8.6, -0.16, 0.5, 0.5, 2),
            (12.0, -0.26, 0.03, 0.03, 2),
        ],
        lines=(-2.6, 0.8, 3.0),
        nose=3.2,
        stripe=2,
    )
    plane.canopy(5.2, 0.42, 4.0, 0.9, 0.66)
    plane.intake(0.85, -0.1, 1.2, 0.95, 1.25, 4.6, rake=0.2, square=2.6, end=0.75, lean=0.9)
    plane.wing(
        (0.6, -0.05),
        [(0, 1.6, 6.2), (3.0, -2.9, 4.7), (4.5, -5.2, 2.9), (5.0, -7.0, 1.5)],
        tip=0.3,
        lines=(1.6,),
        trail=True,
        thickness=0.045,
    )
    plane.wing((0.5, 0.25), [(0, 7.2, 1.7), (1.6, 5.3, 0.5)], rise=4, top=ACCENT, thickness=0.06)
    for rise in (62, -40):
        plane.wing((0.6, 0.35 if rise > 0 else -0.3), [(0, -3.2, 3.4), (2.3, -6.9, 0.9)], rise=rise, tip=0.4)
    plane.nozzle(0, 0, -7.8, 0.92, length=1.8)
    plane.hardpoint(2.0, -1.9)
    plane.hardpoint(3.0, -3.0)
    plane.gun(7.6)
    return plane


def comet():
    """A falling star: an arrow split at its point, four fins that trail behind."""
    plane = Plane()
    plane.body(
        [
            (-5.0, 0.1, 2.6, 0.8, 2.8),
            (-1.5, 0.12, 2.9, 1.4, 2.5),
            (2, 0.12, 2.0, 1.5, 2.2),
            (5.0, 0.05, 1.0, 0.95, 2),
            (7.4, -0.06, 0.03, 0.03, 2),
        ],
        lines=(-1.2,),
        nose=1.2,
    )
    plane.canopy(2.9, 0.5, 4.6, 1.02, 0.74, bows=(0.74,))
    plane.wing(
        (0.8, 0.05),
        [
            (0, 2.2, 6.8),
            (0.9, 2.4, 7.0),
            (1.5, 9.4, 13.8),
            (1.9, 7.0, 11.2),
            (2.9, 1.6, 6.6),
            (4.4, -2.2, 4.2),
            (6.2, -7.4, 0.7),
        ],
        bands=((1.35, 1.6),),
        tip=0.2,
        lines=(2.9,),
        trail=True,
        thickness=0.035,
    )
    plane.wing((1.4, 0.3), [(0, -1.2, 4.2), (3.0, -7.2, 0.7)], rise=62, tip=0.45)
    plane.wing((1.9, -0.1), [(0, -2.8, 2.8), (1.9, -7.2, 0.5)], rise=-42, top=ACCENT)
    plane.intake(1.3, -0.4, 1.8, 1.15, 0.75, 4, rake=0.8, end=0.7, lean=0.6)
    plane.nozzle(0, 0.1, -6.3, 0.86, length=1.7)
    plane.nozzle(1.25, 0.1, -5.8, 0.46, length=1.2)
    plane.hardpoint(2.7, -0.8)
    plane.hardpoint(3.8, -2.2)
    plane.gun(8.2, (2.3, 0.02), length=1.2)
    return plane
