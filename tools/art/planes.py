"""The fighters. Each is a short description: change a number, run make.sh and look at it with preview.py."""

from hull import Paint, Plane


def kite():
    """Light and friendly: one engine, one fin, the plane everybody starts with."""
    plane = Plane(Paint("#E9EEF3", "#AFC0CF", "#2F8FE8"))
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
    plane.hardpoint(2.3, -0.4, -1.5)
    plane.hardpoint(3.3, -0.4, -2.3, 1.0)
    return plane


def petrel():
    """The all-rounder: two engines, two leaning fins, a broad back."""
    plane = Plane(Paint("#8FA6BC", "#C9D5E0", "#FF8A1F", "#51657B"))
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
        (1.45, 0.5), [(0, -1.9, 3.4), (2.7, -4.2, 1.3)], rise=68, tip=0.28, thickness=0.045, below="#8FA6BC"
    )
    plane.nozzle(1.0, 0, -7.5, 0.6)
    plane.hardpoint(2.6, -0.2, -0.8)
    plane.hardpoint(3.8, -0.2, -1.6)
    return plane


def lance():
    """Quick and sharp: a delta with small wings ahead of it."""
    plane = Plane(Paint("#F4F6F8", "#B8C6D3", "#E8413A", "#37475A"))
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
    plane.wing((0.6, 0.28), [(0, 3.9, 1.7), (1.9, 2.5, 0.8)], rise=8, thickness=0.05, top="#E8413A")
    plane.wing((0, 0.5), [(0, -1.2, 4.4), (0.5, -2.1, 3.5), (2.9, -4.8, 1.2)], rise=90, tip=0.38, twin=False)
    plane.nozzle(0, 0, -6.5, 0.7)
    plane.hardpoint(2.0, -0.55, -1.9)
    plane.hardpoint(3.1, -0.55, -3.0, 1.0)
    return plane


def scythe():
    """The acrobat: wings swept forward, small ones ahead, twin fins."""
    plane = Plane(Paint("#26384F", "#5A7088", "#FFC533", "#141E2C"))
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
    plane.wing((1.15, 0.4), [(0, -2.0, 3.2), (2.4, -4.3, 1.2)], rise=72, tip=0.3, below="#26384F")
    plane.wing((1.1, 0), [(0, -3.6, 2.6), (1.9, -5.4, 1.2)], thickness=0.04)
    plane.nozzle(0.62, 0, -6.7, 0.55)
    plane.hardpoint(2.3, -0.25, -0.9)
    plane.hardpoint(3.5, -0.25, -0.3, 1.0)
    return plane


def manta():
    """The ghost: one flying wing without any fin."""
    plane = Plane(Paint("#3C4757", "#566375", "#35D0C3", "#232C39"))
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
    plane.hardpoint(2.6, -0.42, -0.6)
    plane.hardpoint(3.8, -0.38, -1.6)
    return plane


def swallow():
    """A sprinter of the old school: slender, wings swept far back, a tail high on the fin."""
    plane = Plane(Paint("#C9D3DC", "#EDF1F4", "#3DA35D", "#2E5A41"))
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
    plane.hardpoint(2.4, -0.55, -0.8)
    plane.hardpoint(3.5, -0.6, -2.0, 1.0)
    return plane


def titan():
    """The heavy: long nose, two big engines far apart, loaded to the tips."""
    plane = Plane(Paint("#5E7396", "#A9B9CC", "#F04A3E", "#2F3E58"), around=16)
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
        (2.15, 0.35), [(0, -2.2, 4.0), (0.5, -2.9, 3.4), (3.3, -5.2, 1.6)], rise=86, tip=0.26, below="#5E7396"
    )
    plane.nozzle(1.6, -0.1, -8.3, 0.74, length=1.7)
    plane.hardpoint(3.3, -0.15, -0.6)
    plane.hardpoint(4.5, -0.15, -1.5)
    plane.hardpoint(5.6, -0.15, -2.2, 1.0)
    return plane


def bumble():
    """A veteran with a propeller, sturdy and cheerful."""
    plane = Plane(Paint("#F2B632", "#F6E7C1", "#1F4E8C", "#1F4E8C"))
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
    plane.hardpoint(2.1, -0.6, 0.8, 0.9)
    return plane


PLANES = [kite, petrel, lance, scythe, manta, swallow, titan, bumble]
