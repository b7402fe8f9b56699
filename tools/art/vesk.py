"""Planes that turn: light, slender, with wings that others would not dare."""

from hull import ACCENT, Plane


def swallow():
    """A sprinter of the old school: slender, wings swept far back, a tail high on the fin."""
    plane = Plane()
    plane.body(
        [
            (-5.6, 0.05, 1.35, 1.4, 2),
            (-3, 0, 1.6, 1.7, 2),
            (1, 0, 1.6, 1.7, 2),
            (4, 0, 1.35, 1.45, 2),
            (5.6, 0, 1.05, 1.1, 2),
            (6.1, 0, 0.95, 0.95, 2),
        ],
        lines=(-2.8, 0.3, 4.6),
        stripe=2,
    )
    plane.intake(0, 0, 6.5, 1.02, 1.02, 2.2, square=2, end=0.9)
    plane.body([(5.2, 0, 0.5, 0.5, 2), (6.3, 0, 0.44, 0.44, 2), (7.4, 0, 0.03, 0.03, 2)], nose=1.6)
    plane.canopy(3.0, 0.5, 3.0, 0.95, 0.72, bows=(0.66,))
    plane.wing(
        (0.6, -0.1),
        [(0, 2.6, 4.4), (0.5, 1.9, 3.8), (5.0, -3.4, 1.7)],
        rise=-2,
        tip=0.2,
        lines=(1.8, 3.0),
        trail=True,
        thickness=0.06,
    )
    plane.wing((0, 0.5), [(0, -1.6, 4.2), (0.6, -2.9, 3.0), (2.7, -5.2, 1.6)], rise=90, tip=0.35, twin=False)
    plane.wing((0, 2.5), [(0, -4.6, 1.8), (2.0, -6.1, 0.9)], thickness=0.05, tip=0.25)
    plane.nozzle(0, 0.05, -6.7, 0.66, length=1.3)
    plane.hardpoint(2.4, -0.8)
    plane.hardpoint(3.5, -2.0, 1.0)
    plane.gun(5.6)
    return plane


def wren():
    """A nimble little thing: short wings swept forward, a tail like a butterfly."""
    plane = Plane(around=16)
    plane.body(
        [
            (-4.4, 0.1, 1.0, 1.0, 2),
            (-1.5, 0.05, 1.45, 1.5, 2.1),
            (1.5, 0, 1.4, 1.55, 2.1),
            (4.2, -0.12, 0.8, 0.85, 2),
            (5.9, -0.25, 0.04, 0.04, 2),
        ],
        lines=(-1.2,),
        nose=1.1,
        stripe=2,
    )
    plane.canopy(2.0, 0.46, 3.0, 0.98, 0.8)
    plane.intake(0.72, 0.1, 1.3, 0.6, 0.95, 3.6, rake=-0.2, square=3, end=0.5, lean=0.4)
    plane.wing(
        (0.5, -0.05),
        [(0, 0.3, 3.0), (0.6, 0.3, 2.6), (3.9, 1.7, 1.1)],
        tip=0.28,
        lines=(1.6,),
        trail=True,
        thickness=0.06,
    )
    plane.wing((0.3, 0.3), [(0, -2.1, 2.3), (2.7, -4.7, 0.9)], rise=28, tip=0.35)
    plane.nozzle(0, 0.1, -5.2, 0.52, length=1.2)
    plane.hardpoint(1.7, -0.8, 1.0)
    plane.hardpoint(2.6, -0.3, 0.9)
    plane.gun(4.0)
    return plane


def scythe():
    """The acrobat: wings swept forward, small ones ahead, twin fins."""
    plane = Plane()
    plane.body(
        [
            (-5.6, 0, 2.0, 0.9, 3.2),
            (-3, 0, 2.5, 1.3, 3),
            (0, 0, 2.2, 1.5, 2.8),
            (3, 0.05, 1.4, 1.4, 2.2),
            (5.4, -0.05, 0.95, 0.95, 2),
            (7.4, -0.18, 0.45, 0.4, 2.2),
            (8.7, -0.26, 0.03, 0.03, 2),
        ],
        lines=(-2.2, 1.4),
        nose=1.6,
        stripe=2,
    )
    plane.canopy(4.0, 0.45, 3.8, 0.96, 0.7)
    plane.intake(1.15, -0.25, 2.2, 0.95, 1.0, 4.5, rake=0.3, lean=0.5)
    plane.wing(
        (0.8, 0.05),
        [(0, 1.8, 5.6), (0.8, -0.4, 3.5), (4.8, 2.0, 1.35)],
        tip=0.18,
        lines=(2.3,),
        trail=True,
        thickness=0.05,
    )
    plane.wing((0.8, 0.15), [(0, 4.4, 2.2), (2.2, 2.9, 0.8)], thickness=0.045, tip=0.3)
    plane.wing((1.15, 0.4), [(0, -2.0, 3.2), (2.4, -4.3, 1.2)], rise=72, tip=0.3)
    plane.wing((1.1, 0), [(0, -3.6, 2.6), (1.9, -5.4, 1.2)], thickness=0.04)
    plane.nozzle(0.62, 0, -6.7, 0.55)
    plane.hardpoint(2.3, -0.9)
    plane.hardpoint(3.5, -0.3, 1.0)
    plane.gun(6.2)
    return plane


def marlin():
    """Long and lean, with a bill ahead, a sail on its back and thin wings swept far back."""
    plane = Plane()
    plane.body(
        [
            (-6.8, 0.05, 1.3, 0.9, 2.2),
            (-3, 0.05, 1.9, 1.35, 2.4),
            (1.0, 0.05, 1.7, 1.5, 2.3),
            (4.4, 0, 1.15, 1.2, 2),
            (6.6, -0.1, 0.5, 0.5, 2),
            (8.0, -0.16, 0.2, 0.2, 2),
            (10.2, -0.18, 0.04, 0.04, 2),
        ],
        lines=(-2.8, 1.2),
        nose=2.6,
    )
    plane.canopy(3.6, 0.46, 4.0, 0.94, 0.68)
    plane.intake(0.95, -0.2, 1.9, 0.7, 1.0, 5, rake=0.4, end=0.55, lean=0.5)
    plane.wing(
        (0.6, 0.1),
        [(0, 3.6, 6.0), (0.9, 1.4, 3.6), (1.5, 0.2, 2.4), (5.9, -4.4, 0.9)],
        tip=0.22,
        lines=(2.8, 4.0),
        trail=True,
        thickness=0.06,
    )
    plane.wing((0.6, 0), [(0, -4.2, 2.0), (2.2, -6.9, 0.7)], rise=-14, tip=0.3, thickness=0.05)
    plane.wing(
        (0, 0.45),
        [(0, 0.9, 6.8), (0.9, -0.9, 4.8), (1.6, -3.4, 2.8), (3.0, -6.4, 0.9)],
        rise=90,
        tip=0.42,
        twin=False,
    )
    plane.nozzle(0.45, 0.05, -7.7, 0.46)
    plane.hardpoint(2.0, -1.4)
    plane.hardpoint(3.1, -2.5, 1.0)
    plane.gun(5.8)
    return plane


def sailfin():
    """Swims through the air: round fins, a tail like a fish, not one straight line."""
    plane = Plane()
    plane.body(
        [
            (-5.8, 0.05, 0.8, 0.9, 2),
            (-3, 0.05, 1.4, 1.5, 2),
            (1.0, 0, 2.0, 1.75, 2),
            (4.2, -0.05, 1.5, 1.3, 2),
            (6.6, -0.15, 0.8, 0.65, 2),
            (8.2, -0.25, 0.04, 0.04, 2),
        ],
        lines=(2.4,),
        nose=0.9,
        stripe=4,
    )
    plane.canopy(3.4, 0.42, 4.8, 1.1, 0.72, bows=(0.74,))
    plane.intake(1.0, -0.15, 2.1, 0.6, 1.0, 5, rake=0.2, square=2.4, end=0.3, lean=0.8)
    plane.wing(
        (0.8, -0.05),
        [
            (0, 2.6, 4.2),
            (1.0, 1.9, 4.2),
            (2.2, 0.9, 3.7),
            (3.4, -0.6, 2.8),
            (4.4, -2.5, 1.7),
            (5.1, -4.6, 0.5),
        ],
        tip=0.28,
        trail=True,
        thickness=0.055,
    )
    plane.wing(
        (0.6, 0.1),
        [(0, 4.9, 1.7), (1.0, 4.4, 1.4), (1.8, 3.4, 0.9), (2.3, 2.3, 0.35)],
        rise=10,
        tip=0.5,
        swings=True,
    )
    for rise in (66, -24):
        plane.wing(
            (0.12, 0.05),
            [(0, -3.8, 2.0), (1.1, -4.7, 1.7), (2.2, -6.0, 1.3), (3.1, -7.9, 0.35)],
            rise=rise,
            tip=0.5,
        )
    plane.wing((0, 0.7), [(0, 0.8, 4.6), (0.6, -0.2, 3.2), (1.1, -1.9, 1.1)], rise=90, twin=False, top=ACCENT)
    plane.nozzle(0, 0.05, -6.4, 0.5, length=1.0)
    plane.hardpoint(2.0, -0.4, 1.1)
    plane.hardpoint(3.0, -1.2, 0.9)
    plane.gun(5.4)
    return plane


def crescent():
    """The new moon: one curved wing whose horns point forward."""
    plane = Plane()
    plane.body(
        [
            (-4.2, 0.05, 1.6, 0.6, 2.6),
            (-1.5, 0.08, 2.1, 1.2, 2.3),
            (2.0, 0.08, 1.6, 1.4, 2.1),
            (4.8, 0, 0.9, 0.85, 2),
            (6.8, -0.1, 0.03, 0.03, 2),
        ],
        lines=(-0.9,),
        nose=1.0,
    )
    plane.canopy(2.5, 0.48, 3.9, 0.96, 0.68, bows=(0.72,))
    plane.wing(
        (0.3, 0.05),
        [
            (0, 2.0, 6.0),
            (1.5, 0.4, 4.4),
            (2.8, 0.0, 4.0),
            (4.2, 0.8, 3.7),
            (5.4, 2.4, 3.2),
            (6.2, 4.2, 2.3),
            (6.7, 6.2, 0.8),
        ],
        lines=(1.9, 3.4),
        tip=0.2,
        trail=True,
        thickness=0.055,
    )
    plane.wing((1.7, 0.1), [(0, -1.5, 2.9), (2.3, -4.3, 0.8)], rise=56, tip=0.5)
    plane.intake(0.95, 0.55, 0.7, 0.8, 0.5, 3.4, rake=-0.6, end=0.7, lean=0.4)
    plane.nozzle(0.5, 0.1, -4.9, 0.5, length=1.2, flat=0.62)
    plane.hardpoint(2.2, -1.0, 1.1)
    plane.hardpoint(3.4, -0.6, 1.0)
    plane.gun(4.8)
    return plane


def ibis():
    """A needle in a diamond: the front wings sweep back, the rear ones forward, and their tips meet."""
    plane = Plane()
    plane.body(
        [
            (-7.0, 0.3, 1.0, 0.9, 2.1),
            (-4, 0.25, 1.6, 1.45, 2.2),
            (0, 0.1, 1.55, 1.45, 2.2),
            (4.0, 0, 1.1, 1.2, 2),
            (7.2, -0.14, 0.5, 0.5, 2),
            (10.4, -0.26, 0.03, 0.03, 2),
        ],
        lines=(-3.4, 0.9),
        nose=2.2,
        stripe=2,
    )
    plane.canopy(3.9, 0.42, 4.2, 0.9, 0.68, bows=(0.7,))
    plane.intake(0.82, -0.2, 1.8, 0.72, 0.95, 5, rake=0.4, end=0.5, lean=0.6)
    tip = plane.wing(
        (0.5, -0.15),
        [(0, 3.6, 3.3), (0.7, 2.6, 2.4), (5.9, -2.3, 1.15)],
        rise=2,
        lines=(2.0, 3.6),
        trail=True,
        thickness=0.07,
    )
    plane.wing(
        (0.2, 1.75), [(0, -5.2, 1.7), (6.2, -2.35, 1.1)], rise=-15.4, lines=(2.2,), thickness=0.08, top=ACCENT
    )
    plane.wing(
        (tip[0], tip[1] - 0.5), [(0, -2.5, 0.9), (0.5, -2.2, 1.5), (1.5, -3.3, 0.5)], rise=84, top=ACCENT
    )
    plane.wing((0, 0.8), [(0, -3.2, 3.6), (1.25, -4.6, 2.5)], rise=90, twin=False, thickness=0.07)
    plane.nozzle(0, 0.3, -7.9, 0.58)
    plane.hardpoint(1.9, 0.4)
    plane.hardpoint(3.0, -0.5, 1.0)
    plane.gun(6.6)
    return plane
