"""Planes that last: broad, thick, with plates where others have paint."""

from hull import ACCENT, Plane


def bumble():
    """A veteran with a propeller, sturdy and cheerful."""
    plane = Plane()
    plane.body(
        [
            (-5.2, 0.25, 0.16, 0.3, 2),
            (-3, 0.15, 0.75, 0.95, 2),
            (0, 0, 1.35, 1.7, 2),
            (2, 0, 1.5, 1.75, 2),
            (3.6, 0, 1.4, 1.5, 2),
            (4.3, 0, 1.05, 1.05, 2),
        ],
        lines=(2.0,),
        nose=0.55,
    )
    plane.canopy(0.5, 0.58, 2.7, 0.92, 0.75, bows=(0.34, 0.62))
    plane.wing(
        (0.3, -0.35),
        [(0, 2.0, 2.7), (3.2, 1.6, 2.1), (4.7, 1.2, 1.3), (5.1, 0.8, 0.6)],
        rise=5,
        tip=0.22,
        lines=(1.7,),
        trail=True,
        thickness=0.11,
    )
    plane.wing((0, 0.3), [(0, -3.4, 1.7), (1.6, -3.7, 1.2), (1.95, -4.0, 0.5)], thickness=0.09, tip=0.3)
    plane.wing(
        (0, 0.35),
        [(0, -3.0, 2.2), (1.3, -3.9, 1.5), (1.65, -4.3, 0.7)],
        rise=90,
        tip=0.45,
        twin=False,
        thickness=0.09,
    )
    plane.intake(0, -0.85, 1.7, 0.6, 0.45, 2.4, square=3)
    plane.propeller(4.5, 0, 1.75)
    plane.hardpoint(2.1, 0.8, 0.9)
    plane.gun(2.7, (2.0, -0.18), length=1.2)
    return plane


def badger():
    """Round, warm and hard to break: a barrel with thick short wings and a dome on top."""
    plane = Plane()
    plane.body(
        [
            (-5.2, 0.3, 0.9, 0.9, 2),
            (-2.5, 0.2, 1.8, 1.9, 2.2),
            (0.5, 0, 2.5, 2.4, 2.3),
            (3.2, -0.05, 2.4, 2.2, 2.2),
            (4.8, -0.1, 1.9, 1.7, 2.1),
        ],
        lines=(-1.2, 1.6),
        stripe=2,
    )
    plane.intake(0, -0.1, 5.2, 1.9, 1.7, 1.6, square=2.2, end=1.0)
    plane.body([(4.2, -0.1, 0.9, 0.9, 2), (5.3, -0.1, 0.75, 0.75, 2), (6.2, -0.1, 0.04, 0.04, 2)], nose=1.9)
    plane.canopy(1.5, 0.75, 3.0, 1.7, 1.15, bows=(0.32, 0.66))
    plane.wing(
        (0.9, -0.3),
        [(0, 2.4, 3.6), (3.8, 1.5, 2.5), (4.4, 1.0, 1.5)],
        rise=4,
        tip=0.2,
        lines=(1.7,),
        trail=True,
        thickness=0.12,
    )
    plane.body(
        [
            (-2.2, -0.2, 0.1, 0.1, 2),
            (-0.5, -0.2, 0.75, 0.75, 2),
            (1.4, -0.2, 0.7, 0.7, 2),
            (2.5, -0.2, 0.1, 0.1, 2),
        ],
        x=3.0,
        nose=0.7,
    )
    plane.wing((0.2, 0.4), [(0, -3.2, 2.1), (2.3, -3.7, 1.5)], thickness=0.1)
    plane.wing(
        (2.45, -0.35), [(0, -3.3, 2.0), (1.0, -3.4, 2.0), (1.7, -4.0, 1.1)], rise=90, tip=0.4, thickness=0.1
    )
    plane.nozzle(0, 0.32, -6.0, 0.56, length=1.3)
    plane.hardpoint(1.9, 0.5)
    plane.hardpoint(3.9, 0.3, 0.9)
    plane.gun(3.4, radius=0.11)
    return plane


def titan():
    """The heavy: long nose, two big engines far apart, loaded to the tips."""
    plane = Plane(around=16)
    plane.body(
        [
            (-6.6, 0.05, 0.5, 0.35, 2.2),
            (-4, 0.1, 1.2, 0.8, 2.4),
            (0, 0.15, 1.7, 1.3, 2.4),
            (3.2, 0.25, 1.6, 1.7, 2.2),
            (6.2, 0.12, 1.3, 1.4, 2),
            (8.4, -0.1, 0.75, 0.75, 2),
            (10.2, -0.28, 0.04, 0.04, 2),
        ],
        lines=(1.6, 7.0),
        nose=2.2,
    )
    plane.canopy(5.1, 0.68, 5.2, 1.12, 0.86, bows=(0.3, 0.5, 0.74))
    plane.body(
        [
            (-7.0, -0.1, 1.35, 1.35, 2),
            (-4, -0.2, 1.6, 1.55, 2.6),
            (0, -0.3, 1.5, 1.55, 3.6),
            (2.0, -0.35, 1.3, 1.45, 4.5),
        ],
        x=1.6,
        lines=(-3.6, -0.4),
    )
    plane.intake(1.65, -0.35, 3.3, 1.35, 1.5, 3.6, rake=0.6, end=0.9)
    plane.wing(
        (0.6, 0.2),
        [(0, 6.0, 10.2), (1.0, 3.8, 8.0), (1.8, 1.9, 6.4), (6.6, -2.6, 2.0)],
        tip=0.13,
        lines=(3.2, 4.8),
        trail=True,
        thickness=0.045,
    )
    plane.wing((2.1, -0.1), [(0, -4.4, 3.4), (3.2, -6.9, 1.4)], thickness=0.04, tip=0.2)
    plane.wing(
        (2.15, 0.35), [(0, -2.2, 4.0), (0.5, -2.9, 3.4), (3.3, -5.2, 1.6)], rise=86, tip=0.26
    )
    plane.nozzle(1.6, -0.1, -8.3, 0.74, length=1.7)
    plane.hardpoint(3.3, -0.6)
    plane.hardpoint(4.5, -1.5)
    plane.hardpoint(5.6, -2.2, 1.0)
    plane.gun(7.4)
    return plane


def manta():
    """The ghost: one flying wing without any fin."""
    plane = Plane()
    plane.body(
        [
            (-3.6, 0.1, 2.2, 0.5, 2.6),
            (-1.5, 0.1, 3.4, 1.1, 2.4),
            (1.2, 0.12, 3.2, 1.5, 2.2),
            (3.6, 0.05, 1.9, 1.1, 2.1),
            (5.2, 0, 0.9, 0.5, 2.2),
            (6.3, -0.05, 0.05, 0.04, 2),
        ],
        lines=(-0.8,),
        nose=0.9,
    )
    plane.canopy(3.0, 0.45, 3.2, 1.1, 0.62)
    plane.wing(
        (0, 0.05),
        [(0, 6.0, 9.8), (1.7, 3.3, 6.3), (3.2, 1.1, 4.9), (7.4, -3.9, 1.5), (7.9, -4.7, 0.4)],
        tip=0.13,
        lines=(3.1, 5.2),
        trail=True,
        thickness=0.075,
    )
    plane.intake(1.15, 0.72, 1.5, 1.0, 0.5, 3.2, rake=-0.5, end=0.7, lean=0.4)
    plane.nozzle(1.0, 0.18, -4.2, 0.58, length=1.5, flat=0.5)
    plane.hardpoint(2.6, -0.6)
    plane.hardpoint(3.8, -1.6)
    plane.gun(4.6)
    return plane


def bastion():
    """A wall with two towers: broad straight wings, twin booms, a closed tail."""
    plane = Plane()
    plane.body(
        [
            (-4.2, 0.1, 2.3, 1.5, 3.4),
            (-1, 0.1, 2.5, 1.9, 3.4),
            (2.6, 0.1, 2.2, 1.9, 3),
            (5.2, -0.05, 1.5, 1.4, 2.4),
            (6.8, -0.2, 0.7, 0.7, 2.2),
            (7.3, -0.24, 0.2, 0.2, 2),
        ],
        lines=(-1.6, 1.2),
        nose=1.3,
    )
    plane.canopy(3.4, 0.62, 3.6, 1.3, 0.85, bows=(0.3, 0.5, 0.72))
    plane.intake(1.3, 0.1, 1.9, 1.0, 1.4, 4, rake=0.3, end=0.85, lean=0.3)
    plane.wing(
        (0.9, 0.1),
        [(0, 2.6, 5.2), (5.2, 1.7, 3.7), (6.3, 0.7, 2.2)],
        tip=0.17,
        lines=(1.3, 3.7),
        trail=True,
        thickness=0.085,
    )
    plane.body(
        [
            (-8.0, 0.15, 0.5, 0.7, 2.6),
            (-3, 0.1, 0.85, 1.0, 2.8),
            (1.2, 0.05, 1.1, 1.2, 2.6),
            (3.4, 0, 0.3, 0.3, 2),
        ],
        x=3.3,
        lines=(-4.2, -0.6),
        nose=1.0,
    )
    plane.wing((3.3, 0.4), [(0, -5.2, 3.0), (2.4, -6.2, 1.9)], rise=90, tip=0.34, thickness=0.07)
    plane.wing((0, 2.3), [(0, -5.9, 1.9), (3.35, -5.9, 1.9)], thickness=0.09, lines=(1.6,))
    plane.nozzle(0.6, 0.1, -5.1, 0.6, length=1.4)
    plane.hardpoint(4.5, 0.2)  # outside of the booms, where missiles can be seen
    plane.hardpoint(2.2, 0.4)
    plane.hardpoint(5.5, -0.2, 1.0)
    plane.gun(6.2, radius=0.12, length=1.3)
    return plane


def anvil():
    """A slab of armour: flat sides, blunt nose, stubby wings."""
    plane = Plane(around=12)
    plane.body(
        [
            (-6.4, 0, 4.6, 0.9, 5),
            (-3, 0, 4.9, 1.6, 4.4),
            (1.5, 0, 3.9, 2.0, 3.6),
            (5.4, -0.05, 2.3, 1.6, 3.2),
            (7.4, -0.2, 1.2, 0.7, 3.4),
        ],
        lines=(-4.4, -1.2, 2.0),
        nose=1.2,
    )
    plane.canopy(4.0, 0.55, 3.4, 1.2, 0.85, bows=(0.26, 0.5, 0.74))
    plane.intake(1.75, -0.25, 2.7, 1.5, 1.1, 5, rake=0.8, square=6, end=0.85, lean=0.5)
    plane.wing(
        (1.9, 0),
        [(0, 2.0, 6.8), (1.6, 0.3, 5.0), (4.2, -1.6, 2.9)],
        tip=0.24,
        lines=(1.4,),
        trail=True,
        thickness=0.085,
    )
    plane.wing((2.0, 0.4), [(0, -1.9, 4.4), (2.3, -4.0, 2.5)], rise=68, tip=0.34, thickness=0.07)
    plane.wing((0.9, 0.75), [(0, 0.4, 3.4), (0.55, -0.9, 1.9)], rise=80, top=ACCENT, thickness=0.09)
    plane.nozzle(1.3, 0, -7.5, 0.78, length=1.6, flat=0.75)
    plane.hardpoint(3.0, -0.9)
    plane.hardpoint(4.3, -1.7)
    plane.gun(7.4, radius=0.14, length=1.4)
    return plane


def halo():
    """Old and new: a round wing closes about its tail like the ring of a tree."""
    plane = Plane()
    plane.body(
        [
            (-6.0, 0.1, 1.3, 1.3, 2),
            (-2, 0.1, 2.1, 2.1, 2.2),
            (2, 0.05, 2.1, 2.0, 2.3),
            (5.2, -0.05, 1.4, 1.3, 2.1),
            (7.4, -0.2, 0.5, 0.5, 2),
            (7.9, -0.24, 0.05, 0.05, 2),
        ],
        lines=(-1.4, 1.8),
        nose=1.5,
        stripe=2,
    )
    plane.canopy(3.5, 0.6, 3.9, 1.24, 0.86, bows=(0.32, 0.7))
    plane.hoop(0.55, -4.9, 2.35, 2.2)
    for rise in (25, 90, -25):
        plane.wing((0, 0.55), [(0, -1.6, 3.6), (2.35, -3.8, 2.0)], rise=rise, twin=rise != 90, thickness=0.07)
    plane.wing(
        (0.9, -0.1),
        [(0, 3.4, 4.6), (3.0, 1.9, 3.1), (5.6, 0.6, 1.5)],
        tip=0.26,
        lines=(1.5, 3.0),
        trail=True,
        thickness=0.08,
    )
    plane.intake(1.1, 0.05, 2.2, 0.85, 1.35, 4.6, rake=0.2, square=2.6, end=0.6, lean=0.4)
    plane.nozzle(0, 0.1, -7.0, 0.74, length=1.5)
    plane.hardpoint(2.5, 0.9)
    plane.hardpoint(3.8, 0.5)
    plane.gun(5.4, radius=0.11, length=1.2)
    return plane


def atlas():
    """Carries the sky: two pairs of great wings, four engines, a bridge of glass."""
    plane = Plane()
    plane.body(
        [
            (-9.4, 0.35, 0.1, 0.1, 2),
            (-7.6, 0.3, 1.4, 0.9, 2.6),
            (-4, 0.2, 2.4, 1.8, 3),
            (2, 0.1, 2.6, 2.1, 3),
            (6.0, 0.05, 2.0, 1.8, 2.5),
            (8.6, -0.15, 1.1, 1.0, 2.1),
            (9.8, -0.26, 0.1, 0.1, 2),
        ],
        lines=(-4.6, -1.2, 2.6),
        nose=1.8,
        stripe=2,
    )
    plane.canopy(5.4, 0.62, 4.8, 1.5, 0.95, bows=(0.22, 0.42, 0.62, 0.8))
    plane.wing(
        (1.0, 0.1),
        [(0, 4.6, 6.2), (1.4, 3.2, 4.8), (7.2, -0.6, 2.0)],
        tip=0.16,
        lines=(2.3, 4.6),
        trail=True,
        thickness=0.07,
    )
    plane.wing((7.9, -0.2), [(0, -0.8, 2.0), (1.5, -2.1, 0.8)], rise=80, top=ACCENT)
    plane.wing(
        (0.8, 0.55), [(0, -3.8, 4.4), (4.9, -6.6, 1.7)], rise=14, tip=0.22, lines=(1.8,), thickness=0.07
    )
    plane.wing((0.9, 0.8), [(0, -3.6, 4.6), (0.7, -4.9, 3.4), (3.2, -7.4, 1.6)], rise=72, tip=0.3)
    for x, y, z in ((2.5, -0.5, 2.6), (4.6, -0.35, 1.0)):
        plane.body(
            [(z - 5.2, y, 1.1, 1.1, 2), (z - 3, y, 1.35, 1.35, 2.2), (z - 0.4, y, 1.25, 1.25, 2.2)],
            x=x,
            lines=(z - 2.6,),
        )
        plane.intake(x, y, z, 1.3, 1.3, 1.4, square=2.4, end=0.95)
        plane.nozzle(x, y, z - 6.0, 0.56, length=1.2)
    plane.hardpoint(3.55, 0.6)
    plane.hardpoint(5.7, -0.6)
    plane.gun(7.4, radius=0.13, length=1.2)
    return plane
