"""What teams put their emblems together from, as SVG: nine shields, and nine signs that fit on each of them."""

from math import cos, pi, sin

from icons import INK, circle, path, place, star, svg

GOLD, SILVER, WHITE = "#FFC533", "#DCE6EF", "#FFFFFF"


def flat(d, fill, **more):
    return path(d, fill, stroke="none", **more)


def mirrored(content):
    """The left half with its reflection."""
    return content + f'<g transform="matrix(-1 0 0 1 128 0)">{content}</g>'


# Shields: a rim, and in it a face with a quiet pattern, so that every sign can be read on it.


def shield(outline, rim, face, pattern, size=0.82, y=0, behind="", clip="face"):
    inner = f'<clipPath id="{clip}"><path d="{outline}"/></clipPath>'
    return (inner + behind + path(outline, rim)
            + place(f'<g clip-path="url(#{clip})">' + flat("M0 0H128V128H0Z", face) + pattern + "</g>"
                    + path(outline, stroke=INK, stroke_opacity="0.55", stroke_width="5"), 0, y, size))


def rays(number, fill, x=64, y=64):
    corners = [2 * pi * i / number for i in range(2 * number)]
    return "".join(flat(f"M{x} {y}L{x + 99 * cos(a):.1f} {y + 99 * sin(a):.1f}L{x + 99 * cos(a + pi / number):.1f} {y + 99 * sin(a + pi / number):.1f}Z", fill)
                   for a in corners[:number])


def cog(teeth, outer, inner):
    corners = [(reach, 2 * pi * (i + turn) / teeth) for i in range(teeth) for turn, reach in ((-0.3, inner), (-0.2, outer), (0.2, outer), (0.3, inner))]
    return "M" + "L".join(f"{64 + r * sin(a):.1f} {64 - r * cos(a):.1f}" for r, a in corners) + "Z"


KNIGHT = "M64 6L114 18V62C114 92 92 112 64 122C36 112 14 92 14 62V18Z"
ROUND = "M64 6A58 58 0 0 1 64 122A58 58 0 0 1 64 6Z"
HEXAGON = "M64 4L116 34V94L64 124L12 94V34Z"
HORNED = "M8 10C28 22 46 20 64 6C82 20 100 22 120 10C112 34 122 50 118 70C112 98 88 106 64 124C40 106 16 98 10 70C6 50 16 34 8 10Z"
SMALL = "M64 10L102 22V66C102 92 84 108 64 118C44 108 26 92 26 66V22Z"
PENNANT = "M14 8H114V118L64 98L14 118Z"
DIAMOND = "M64 2L126 64L64 126L2 64Z"
WINGS = mirrored(path("M44 54C26 46 12 34 3 14C-1 38 3 52 12 62C8 62 5 61 2 60C5 76 14 84 24 88C20 89 17 89 13 88C20 102 34 108 48 106Z", WHITE))

SHIELDS = [
    shield(KNIGHT, SILVER, "#2479D0", flat("M64 0H128V128H64Z", "#1B5FA8"), y=-1),
    shield(ROUND, GOLD, "#D63A30", rays(12, "#B92D24")),
    shield(HEXAGON, SILVER, "#2FA653", flat("M0 74L64 38L128 74V98L64 62L0 98ZM0 122L64 86L128 122V146L64 110L0 146Z", "#27854A")),
    shield(HORNED, GOLD, "#7443D8", flat("M0 0H128L0 128Z", "#5B32B0")),
    shield(cog(10, 61, 51), GOLD, "#7A3E1D", circle(64, 64, 44, "#96502A", stroke="none"), size=0.8),
    shield(SMALL, GOLD, "#2B5278", flat("M52 0H76V128H52Z", "#1B3A5E"), y=-1, behind=WINGS),
    shield(PENNANT, WHITE, "#F07A1A", flat("M0 0H40L128 88V128H88L0 40Z", "#D8600E"), y=-3),
    shield(DIAMOND, WHITE, "#1B9AAA", flat("M64 0H128V64H64ZM0 64H64V128H0Z", "#147483"), size=0.8),
    shield(star(12, 62, 50), "#F04A3E", "#22344E", circle(64, 64, 40, "#12243B", stroke="none"), size=0.8),
]


# Signs: drawn large, shown at half that size on the shield.

EAGLE = (
    path("M12 124L26 102L8 102L24 82L4 76L22 58C24 26 48 8 76 10C96 12 106 26 106 42L84 74L98 88L86 92L96 108L84 108L90 124Z", WHITE)
    + flat("M18 121L32 98L16 98L32 78L14 74L27 62C28 88 44 100 80 112L84 121Z", "#A9BACB")
    + path("M84 34C108 30 126 44 124 68C123 80 118 88 112 94C110 82 104 74 92 74L74 72C74 56 76 42 84 34Z", GOLD)
    + flat("M118 66C118 76 115 82 113 86C110 78 104 71 94 70H82C96 68 108 68 118 66Z", "#E08A00")
    + path("M44 36L74 46L64 56C54 56 48 48 44 36Z", INK, stroke_width="4") + circle(63, 48, 4, GOLD, stroke="none"))
WOLF = (
    path("M64 26L88 34L112 4L118 56L106 84L84 96L64 122L44 96L22 84L10 56L16 4L40 34Z", "#93A6BC")
    + mirrored(flat("M20 20L24 48L36 38Z", "#33455C") + flat("M14 58L46 66L56 96L64 116L44 92L24 80Z", WHITE))
    + flat("M64 34L72 66L64 88L56 66Z", "#6C7F94") + mirrored(path("M32 56L52 68L38 70Z", GOLD, stroke_width="5"))
    + path("M54 92H74L64 104Z", INK))
SHARK = (
    path("M64 2C88 16 106 40 110 74C110 106 88 124 64 124C40 124 18 106 18 74C22 40 40 16 64 2Z", "#5A86B0")
    + flat("M64 10C78 20 90 34 97 52C76 44 52 44 31 52C38 34 50 20 64 10Z", "#7FA9D0")
    + mirrored(path("M28 50L50 60L32 68Z", GOLD, stroke_width="5"))
    + path("M26 84C44 66 84 66 102 84C98 106 82 116 64 116C46 116 30 106 26 84Z", "#C22B1F")
    + path("M29 83L40 96L48 74L58 92L64 71L70 92L80 74L88 96L99 83C84 68 44 68 29 83Z", WHITE, stroke_width="5")
    + path("M42 110L48 100L56 114L64 102L72 114L80 100L86 110C74 118 54 118 42 110Z", WHITE, stroke_width="5"))
SKULL = (
    path("M64 4C100 4 118 28 116 58C115 74 106 82 96 88V112L80 122H48L32 112V88C22 82 13 74 12 58C10 28 28 4 64 4Z", WHITE)
    + path("M8 48H120V58H8Z", "#6B422A") + mirrored(circle(38, 54, 22, "#4FB0F7", stroke_width="11") + path("M28 52L40 42", stroke=WHITE, stroke_width="7"))
    + path("M64 78L72 92H56Z", INK) + path("M48 106V120M64 106V120M80 106V120", stroke_width="7"))
BOMB = (
    path("M80 30C86 10 100 8 108 18", stroke=INK, stroke_width="18") + path("M80 30C86 10 100 8 108 18", stroke="#D98B45", stroke_width="7")
    + path(star(8, 19, 9, 110, 20), GOLD, stroke_width="5") + path("M58 20L88 28L82 46L52 38Z", "#6C7F94")
    + circle(58, 76, 48, "#4A6079") + path("M24 62C28 50 36 42 46 40", stroke="#A9BACB", stroke_width="8")
    + flat("M28 62L54 74L42 84C34 84 28 76 28 62ZM88 62L62 74L74 84C82 84 88 76 88 62Z", GOLD)
    + path("M28 92C42 98 74 98 88 92C84 112 70 116 58 116C46 116 32 112 28 92Z", WHITE, stroke_width="6")
    + path("M44 97V113M58 98V115M72 97V113", stroke_width="5"))
JET = (
    path("M64 2C70 12 73 24 74 40L78 56L122 90V104L80 98L82 106L98 118V126L70 122H58L30 126V118L46 106L48 98L6 104V90L50 56L54 40C55 24 58 12 64 2Z", WHITE)
    + path("M64 28C70 38 70 50 64 60C58 50 58 38 64 28Z", "#4FB0F7", stroke_width="5") + mirrored(flat("M10 92L40 69L36 94L10 99Z", "#F04A3E"))
    + path("M64 74V112", stroke="#A9BACB", stroke_width="7"))
SPADE = (
    path("M64 4C76 32 118 50 118 82C118 108 88 112 74 96C76 110 82 118 92 124H36C46 118 52 110 54 96C40 112 10 108 10 82C10 50 52 32 64 4Z", WHITE)
    + path(star(5, 27, 12, 64, 70), "#F04A3E", stroke_width="6"))
BOLT = path("M78 0L16 74H54L42 128L112 48H72Z", GOLD) + flat("M70 14L30 68H42L66 36Z", "#FFF3BF")
STAR = path(star(5, 64, 29, 64, 70), GOLD) + flat("M64 18L64 70L20 58L50 54ZM64 70L91 107L64 92ZM64 70L108 58L82 78Z", "#FFE38A")

SIGNS = [STAR, JET, BOLT, EAGLE, WOLF, SHARK, SKULL, SPADE, BOMB]


def make(folder):
    """Saves the pictures at the size at which the page that composes emblems shows them."""
    folder.mkdir(parents=True, exist_ok=True)

    def save(name, drawing):
        (folder / f"{name}.svg").write_text(drawing.replace('width="128" height="128"', 'width="192" height="192"', 1))

    for number, drawing in enumerate(SHIELDS, 1):
        save(f"Team_B_{number}", svg(drawing))
    for number, drawing in enumerate(SIGNS, 1):
        save(f"Team_F_{number}", svg(place(drawing, 0, -2, 0.56), width=8.5))
