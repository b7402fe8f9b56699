"""Planes for everything: classic lines, without a weak side."""

from hull import ACCENT, SECOND, Plane


def kite():
    """Light and friendly: one engine, one fin, the plane everybody starts with."""
    plane = Plane()
    plane.body(
        [
            (-6.2, 0.05, 1.3, 1.3, 2),
            (-4, 0, 1.65, 1.6, 2.2),
            (-1, 0, 1.7, 1.65, 2.4),
            (2, 0, 1.45, 1.5, 2.2),
            (4.4, -0.08, 1.0, 1.05, 2),
            (6.2, -0.2, 0.5, 0.5, 2),
            (7.2, -0.28, 0.04, 0.04, 2),
        ],
        lines=(-3.6, 0.6),
        nose=1.7,
        stripe=2,
    )
    plane.canopy(2.9, 0.45, 3.4, 0.98, 0.72)
    plane.intake(0, -0.95, 1.6, 1.15, 0.72, 5, rake=0.35)
    plane.wing(
        (0.5, -0.1), [(0, 2.6, 5.8), (0.9, 1.0, 4.6), (4.3, -2.4, 1.3)], tip=0.22, lines=(2,), trail=True
    )
    plane.wing((0.4, -0.1), [(0, -4.2, 2.2), (2.3, -5.5, 0.95)], thickness=0.04, tip=0.25)
    plane.wing((0, 0.5), [(0, -2.1, 3.9), (0.6, -3.1, 2.9), (2.7, -4.9, 1.2)], rise=90, tip=0.3, twin=False)
    plane.nozzle(0, 0.05, -7.2, 0.66)
    plane.hardpoint(2.3, -1.5)
    plane.hardpoint(3.3, -2.3, 1.0)
    plane.gun(5.2)
    return plane


def heron():
    """The courier: one engine that breathes over its back, tanks at the ends of straight wings."""
    plane = Plane()
    plane.body(
        [
            (-6.0, 0.1, 1.1, 1.15, 2),
            (-2.5, 0.05, 1.6, 1.65, 2.2),
            (1.5, 0, 1.55, 1.7, 2.2),
            (4.6, -0.1, 1.0, 1.1, 2),
            (7.0, -0.25, 0.04, 0.04, 2),
        ],
        lines=(-1.4, 2.0),
        nose=1.3,
    )
    plane.canopy(2.7, 0.5, 3.6, 1.0, 0.78)
    plane.intake(0, 0.98, 0.5, 1.0, 0.75, 5.5, rake=-0.4, square=3, end=0.5)
    plane.wing(
        (0.6, -0.2), [(0, 1.9, 3.6), (4.6, 0.4, 1.7)], rise=3, lines=(1.6, 2.9), trail=True, thickness=0.07
    )
    plane.body(
        [
            (-2.6, 0.05, 0.05, 0.05, 2),
            (-1.2, 0.05, 0.5, 0.5, 2),
            (0.8, 0.05, 0.5, 0.5, 2),
            (2.2, 0.05, 0.04, 0.04, 2),
        ],
        x=5.25,
        ink=ACCENT,
    )
    plane.wing((0.3, 0.35), [(0, -3.2, 2.6), (3.1, -5.3, 1.3)], rise=28, tip=0.3)
    plane.nozzle(0, 0.1, -6.9, 0.58)
    plane.hardpoint(2.1, 0.2)
    plane.hardpoint(3.3, -0.1, 1.0)
    plane.gun(4.8)
    return plane


def petrel():
    """The all-rounder: two engines, two leaning fins, a broad back."""
    plane = Plane()
    plane.body(
        [
            (-5.2, 0, 1.6, 0.5, 3),
            (-3, 0, 2.3, 0.9, 3),
            (0, 0.05, 2.0, 1.2, 2.8),
            (2.8, 0.1, 1.5, 1.45, 2.3),
            (5, 0, 1.1, 1.15, 2),
            (7, -0.12, 0.6, 0.6, 2),
            (8.4, -0.22, 0.04, 0.04, 2),
        ],
        lines=(-1.5, 1.2),
        nose=1.8,
    )
    plane.canopy(4.0, 0.5, 4.0, 1.02, 0.8, bows=(0.42, 0.7))
    plane.body(
        [
            (-6.4, 0, 1.15, 1.15, 2),
            (-4, -0.05, 1.35, 1.3, 2.4),
            (-1, -0.1, 1.3, 1.3, 3.2),
            (1.4, -0.15, 1.1, 1.2, 4),
        ],
        x=1.0,
        lines=(-3.4, -0.6),
    )
    plane.intake(1.12, -0.15, 2.6, 1.05, 1.2, 3, rake=0.55, end=0.85)
    plane.wing(
        (0.9, 0.15),
        [(0, 5.0, 8.2), (0.7, 2.9, 6.1), (1.1, 1.2, 4.6), (5.2, -2.2, 1.6)],
        tip=0.16,
        lines=(2.8,),
        trail=True,
        thickness=0.045,
    )
    plane.wing((1.5, 0), [(0, -4.0, 2.8), (3.0, -6.2, 1.1)], thickness=0.04, tip=0.2)
    plane.wing(
        (1.45, 0.5), [(0, -1.9, 3.4), (2.7, -4.2, 1.3)], rise=68, tip=0.28, thickness=0.045
    )
    plane.nozzle(1.0, 0, -7.5, 0.6)
    plane.hardpoint(2.6, -0.8)
    plane.hardpoint(3.8, -1.6)
    plane.gun(5.6)
    return plane


def osprey():
    """The captain: diamond wings, small ones ahead, two fins that lean outwards."""
    plane = Plane()
    plane.body(
        [
            (-5.8, 0, 2.3, 0.8, 3),
            (-2.5, 0, 2.7, 1.2, 3.2),
            (1.0, 0.05, 2.0, 1.5, 2.8),
            (4.4, 0.05, 1.25, 1.3, 2.1),
            (7.0, -0.12, 0.6, 0.6, 2),
            (8.6, -0.24, 0.03, 0.03, 2),
        ],
        lines=(-2.4, 1.0),
        nose=1.7,
        stripe=2,
    )
    plane.canopy(4.2, 0.5, 4.4, 1.02, 0.8, bows=(0.7,))
    plane.intake(1.15, -0.2, 2.6, 0.95, 1.15, 4, rake=0.5, end=0.8, lean=0.5)
    plane.wing(
        (1.0, 0.05),
        [(0, 3.4, 7.6), (1.0, 1.9, 5.7), (5.2, -2.6, 0.9)],
        tip=0.2,
        lines=(2.2, 3.4),
        trail=True,
        thickness=0.045,
    )
    plane.wing((0.75, 0.32), [(0, 5.0, 2.1), (2.4, 3.0, 0.7)], rise=6, tip=0.35, thickness=0.05)
    plane.wing((1.2, 0.35), [(0, -1.6, 3.9), (0.5, -2.4, 3.2), (3.0, -5.2, 1.1)], rise=62, tip=0.3)
    plane.nozzle(0.72, 0, -7.1, 0.62)
    plane.hardpoint(2.6, -0.6)
    plane.hardpoint(3.7, -1.5)
    plane.gun(6.2)
    return plane


def aurora():
    """The guiding star: wings that break upwards at their ends, a fin on each, engines as slits."""
    plane = Plane()
    plane.body(
        [
            (-5.4, 0.05, 3.0, 0.55, 3.4),
            (-2.5, 0.08, 3.2, 1.1, 3),
            (1.5, 0.1, 2.1, 1.5, 2.4),
            (5.0, 0, 1.15, 1.1, 2.2),
            (8.2, -0.16, 0.45, 0.35, 2),
            (9.6, -0.22, 0.03, 0.03, 2),
        ],
        lines=(-2.0, 2.2),
        nose=1.4,
    )
    plane.canopy(3.6, 0.48, 4.6, 1.0, 0.74, bows=(0.72,))
    plane.wing(
        (0.9, 0.05),
        [(0, 5.4, 9.6), (1.2, 2.9, 6.6), (3.4, 0.2, 3.8), (4.6, -1.5, 2.9)],
        lines=(1.9, 3.2),
        bands=((3.55, 3.8),),
        thickness=0.05,
    )
    plane.wing((5.46, 0.05), [(0, -1.5, 2.9), (2.2, -4.2, 0.7)], rise=40, tip=0.55, trail=True)
    plane.wing((5.4, 0), [(0, -2.6, 1.7), (0.9, -3.8, 0.6)], rise=-62, top=ACCENT)
    plane.wing((0.55, 0.2), [(0, 6.6, 1.9), (1.9, 4.6, 0.55)], thickness=0.05, top=SECOND)
    plane.wing((1.25, 0.3), [(0, -1.9, 3.2), (1.9, -4.7, 1.0)], rise=64, tip=0.4)
    plane.intake(1.3, -0.32, 2.4, 1.15, 0.75, 4.5, rake=0.8, end=0.7, lean=0.6)
    plane.nozzle(0.85, 0.05, -6.6, 0.72, length=1.5, flat=0.5)
    plane.hardpoint(2.6, -0.4)
    plane.hardpoint(3.7, -1.2)
    plane.gun(7.0)
    return plane


def condor():
    """The last one in the air: wide wings that end in feathers."""
    plane = Plane()
    plane.body(
        [
            (-6.4, 0.1, 2.2, 0.7, 2.8),
            (-3, 0.05, 2.6, 1.3, 2.8),
            (1.0, 0.05, 2.2, 1.7, 2.4),
            (4.4, 0, 1.5, 1.5, 2.1),
            (7.0, -0.16, 0.85, 0.8, 2),
            (8.9, -0.34, 0.04, 0.04, 2),
        ],
        lines=(-2.2, 1.6),
        nose=1.9,
        stripe=2,
    )
    plane.canopy(4.1, 0.55, 4.6, 1.14, 0.86, bows=(0.3, 0.7))
    plane.intake(1.25, -0.3, 2.7, 1.1, 1.2, 4.5, rake=0.5, end=0.85, lean=0.4)
    end = plane.wing(
        (1.0, 0.15),
        [(0, 4.4, 7.4), (1.3, 2.6, 5.4), (4.6, 0.9, 3.6)],
        rise=4,
        lines=(1.9, 3.2),
        bands=((4.1, 4.35),),
        thickness=0.06,
    )
    for place, (front, depth, length, rise) in enumerate(
        ((0.9, 1.2, 2.9, 6), (-0.35, 1.15, 2.6, 13), (-1.55, 1.1, 2.1, 20))
    ):
        plane.wing(
            (end[0] - 0.05, end[1]),
            [(0, front, depth), (length, front - 1.1, 0.5)],
            rise=rise,
            tip=0.45,
            thickness=0.1,
            trail=place == 0,
        )
    plane.wing((1.0, 0.2), [(0, -4.0, 3.2), (3.2, -6.3, 1.2)], rise=24, tip=0.3, thickness=0.05)
    plane.wing((0, 0.5), [(0, -1.6, 4.3), (0.6, -2.6, 3.3), (2.6, -5.3, 1.2)], rise=90, tip=0.35, twin=False)
    plane.nozzle(0.68, 0.05, -7.5, 0.64)
    plane.hardpoint(2.6, 0.4)
    plane.hardpoint(3.9, 0.2)
    plane.gun(6.2)
    return plane
