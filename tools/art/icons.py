"""Icons of what comes in many variants, as SVG: weapons, equipment, boosts, and the signs of what makes a plane good."""

import re
from math import cos, pi, sin
from pathlib import Path

INK = "#12243B"
LEVELS = {"Normal": ("#A9BACB", "#DCE6EF", "#6C7F94"), "Uncommon": ("#2F8FE8", "#8CCBFF", "#1B5FA8"),
          "Epic": ("#8E5CF0", "#CDB5FF", "#5B32B0")}


def svg(content, stroke=INK, width=6):
    return (
        '<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 128 128">'
        f'<g fill="none" stroke="{stroke}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round">'
        f"{content}</g></svg>\n"
    )


def path(d, fill="none", **more):
    extra = "".join(f' {name.replace("_", "-")}="{value}"' for name, value in more.items())
    return f'<path d="{d}" fill="{fill}"{extra}/>'


def circle(x, y, r, fill="none", **more):
    extra = "".join(f' {name.replace("_", "-")}="{value}"' for name, value in more.items())
    return f'<circle cx="{x}" cy="{y}" r="{r}" fill="{fill}"{extra}/>'


def place(content, x=0, y=0, size=1.0, turn=0):
    """Turned and resized about the middle, then moved."""
    return f'<g transform="translate({64 + x} {64 + y}) rotate({turn}) scale({size}) translate(-64 -64)">{content}</g>'


def star(points, outer, inner, x=64, y=64):
    corners = [(outer if i % 2 == 0 else inner, pi * i / points - pi / 2) for i in range(2 * points)]
    return "M" + "L".join(f"{x + r * cos(a):.1f} {y + r * sin(a):.1f}" for r, a in corners) + "Z"


# Weapons differ first in their outline, and then in their colour.


def missile(body, tip, fins, nose=34, half=14, span=34, mark=""):
    """A missile that flies to the upper right."""
    left, right, top = 64 - half, 64 + half, 8 + nose
    shape = f"M{left} {top}C{left} {top - nose * 0.6} {64 - half * 0.4} 8 64 4C{64 + half * 0.4} 8 {right} {top - nose * 0.6} {right} {top}"
    return svg(place(
        path("M54 112H74L64 132Z", "#FFC533", stroke="none")
        + path(f"M{left} 84L{64 - span} 104V114H{64 + span}V104L{right} 84Z", fins)
        + path(f"M{left} 46L{70 - span} 60V66H{58 + span}V60L{right} 46Z", fins)
        + path(shape + f"V110H{left}Z", body)
        + path(shape + "Z", tip)
        + path(f"M{right - 7} {top + 5}V107", stroke=INK, stroke_opacity="0.18", stroke_width="8", stroke_linecap="butt")
        + mark, turn=45))


BOLT = "M70 22L44 70H62L56 108L86 56H68Z"


def band(colour, y, half=14):
    return path(f"M{64 - half} {y}H{64 + half}V{y + 12}H{64 - half}Z", colour, stroke_width="4")


MISSILES = {
    1: missile("#FFFFFF", "#A9BACB", "#A9BACB"),
    2: missile("#FFFFFF", "#4FB0F7", "#2479D0", mark=band("#4FB0F7", 72)),
    3: missile("#DCE6EF", "#3DBB62", "#27854A", nose=24, span=40, mark=band("#3DBB62", 62) + band("#3DBB62", 84)),
    4: missile("#FFE3C4", "#F04A3E", "#B92D24", nose=56, half=10, span=26, mark=band("#F04A3E", 78, 10)),
    5: missile("#8CCBFF", "#FFC533", "#1B5FA8", half=17, mark=place(path(BOLT, "#FFC533", stroke_width="8"), 0, 8, 0.55)),
    6: missile("#D3BCFF", "#8E5CF0", "#5B32B0", nose=40, half=13, span=44, mark=band("#8E5CF0", 60, 13) + band("#FFC533", 78, 13)),
    7: missile("#3C4F68", "#FFC533", "#E08A00", nose=30, half=21, span=42, mark=place(path(star(5, 17, 7), "#FFC533", stroke_width="4"), 0, 4)),
}


def shell(x, case, shade, tip, top=10, half=14, mark=""):
    left, right = x - half, x + half
    return (
        path(f"M{left} 58C{left} {top + 22} {x - 6} {top + 8} {x} {top}C{x + 6} {top + 8} {right} {top + 22} {right} 58Z", tip)
        + path(f"M{left} 58H{right}V112H{left}Z", case)
        + path(f"M{right - 7} 61V109", stroke=shade, stroke_width="7", stroke_linecap="butt")
        + mark
    )


def shells(case, shade, tip, places=(26, 64, 102), **more):
    return svg("".join(shell(x, case, shade, tip, **more) for x in places))


CANNONS = {
    1: shells("#DCE6EF", "#A9BACB", "#A9BACB"),
    2: shells("#FFC533", "#E08A00", "#D9713A"),
    3: shells("#FFC533", "#E08A00", "#3DBB62", places=(40, 88), half=13, top=2),
    4: shells("#8CCBFF", "#2F8FE8", "#FFFFFF"),
    5: shells("#FFC533", "#E08A00", "#F04A3E", places=(64,), half=24, top=4),
    6: shells("#CDB5FF", "#8E5CF0", "#5B32B0", places=(18, 49, 80, 111), half=11),
    7: shells("#3C4F68", "#263750", "#FFC533", places=(38, 90), half=20, top=4),
}


# Equipment: the outline shows the type, the colour the level, and a sign in the corner the effect.


def armor(tone, light, dark):
    return (
        path("M64 8C80 20 96 24 114 24C116 70 98 102 64 120C30 102 12 70 14 24C32 24 48 20 64 8Z", tone)
        + path("M64 24C76 32 88 36 101 37C101 70 88 92 64 106Z", dark, stroke="none")
        + path("M64 24C52 32 40 36 27 37C27 70 40 92 64 106Z", light, stroke="none")
    )


def engine(tone, light, dark):
    return (
        path("M88 42L118 50V78L88 86Z", "#FFC533")
        + path("M30 22H74L94 40V88L74 106H30Z", tone)
        + path("M33 94H72L91 84V88L74 103H33Z", dark, stroke="none")
        + path("M58 24V104M76 28V100", stroke=dark)
        + f'<ellipse cx="30" cy="64" rx="18" ry="42" fill="{light}"/><ellipse cx="30" cy="64" rx="9" ry="22" fill="{INK}"/>'
        + path("M30 26V44M30 84V102", stroke=dark, stroke_width="5")
    )


def crane(tone, light, dark):
    return (
        path("M50 12H92L84 50H58Z", "#6C7F94")
        + path("M8 74C22 46 44 44 62 44H100L120 56V92L100 104H62C44 104 22 102 8 74Z", tone)
        + path("M24 84C38 98 50 101 62 101H99L117 90V78C84 90 50 92 24 84Z", dark, stroke="none")
        + path("M8 74C18 54 32 48 44 45.500V102.500C32 100 18 94 8 74Z", light)
        + path("M84 46V102", stroke=dark)
    )


def radar(tone, light, dark):
    return (
        path("M52 84L36 118H96L78 84Z", "#6C7F94")
        + path("M18 22C6 62 44 102 92 94Z", tone)
        + path("M18 22C28 66 56 90 92 94C60 96 30 80 18 22Z", dark, stroke="none")
        + f'<ellipse cx="55" cy="58" rx="52" ry="21" transform="rotate(44 55 58)" fill="{tone}"/>'
        + f'<ellipse cx="52" cy="61" rx="38" ry="9" transform="rotate(44 52 61)" fill="{light}" stroke="none"/>'
        + path("M55 58L88 26", stroke_width="8")
        + circle(92, 22, 11, "#F04A3E")
    )


EQUIPMENT = {armor: ("Armor", "CDmgRdc", "MDmgRdc"), engine: ("Speed", "Agility", "Energy"),
             crane: ("MDmg", "CDmg", "DodgeMotionSpd"), radar: ("CritProb", "eMLockRngRdc", "eMTraceAbilityRdc")}

# Signs are white, with lines 11 wide.

SHIELD = path("M64 16C78 26 92 30 108 30C110 68 94 96 64 112C34 96 18 68 20 30C36 30 50 26 64 16Z")
ROUND = path("M102 46A42 42 0 1 0 106 70M104 22V48H78")  # an arrow in a circle
WAYS = path("M14 104H114M30 90L14 104L30 118M98 90L114 104L98 118")  # an arrow in both directions
FAST = path("M12 44H40M6 66H34M12 88H40")
FULL = dict(fill="#FFFFFF")


def small_missile(x=0, y=0, size=1.0, turn=45):
    rocket = "M53 40C53 26 60 16 64 8C68 16 75 26 75 40V50L90 62V68H75V86L100 106V116H28V106L53 86V68H38V62L53 50Z"
    return place(path(rocket, **FULL, stroke_width="3"), x, y, size, turn)


def small_shell(x=0, y=0, size=1.0, turn=90):
    return place(path("M46 54C46 34 58 22 64 16C70 22 82 34 82 54V66H46ZM46 82H82V108H46Z", **FULL), x, y, size, turn)


def bolt(x=0, y=0, size=1.0):
    return place(path(BOLT, **FULL), x, y, size)


def burst(x=0, y=0, size=1.0):
    return place(path(star(8, 50, 24), **FULL), x, y, size)


AIM = circle(64, 64, 34) + path("M64 14V40M64 88V114M14 64H40M88 64H114")
LOOP = path("M12 96C60 96 98 84 98 52A28 28 0 1 0 42 52C42 84 74 96 112 96M96 80L114 96L96 112")

SIGNS = {
    "Agility": ("A1_T12_Agility", path("M34 112V58A30 30 0 0 1 94 58V92M72 74L94 96L116 74")),
    "Armor": ("A2_T1_Armor", SHIELD + path("M64 38V88M42 62H86")),
    "Speed": ("A3_T10_Speed", path("M24 26L62 64L24 102M66 26L104 64L66 102")),
    "Acc": ("A4_T11_Acceleration", path("M24 108L64 78L104 108M30 76L64 50L98 76M38 44L64 24L90 44")),
    "Energy": ("A5_T6_Energy", path("M18 36H98V92H18ZM110 54V74") + path("M36 54V74M58 54V74M80 54V74")),
    "MDmg": ("A6_T21_Missile_Damage", small_missile(-16, 16, 0.8) + burst(34, -34, 0.48)),
    "CDmg": ("A7_T24_Cannon_Damage", small_shell(-22, 22, 0.62, 45) + burst(28, -28, 0.58)),
    "MLockRng": ("A8_Lock_Range", place(AIM, 0, -18, 0.62) + WAYS),
    "MLockSpd": ("A9_T20_Lock_Speed", place(AIM, 16, 0, 0.84) + FAST),
    "MTraceAbility": ("A10_T22_Missile_Tacking", path("M16 112C18 84 26 68 40 56", stroke_dasharray="1 19") + small_missile(12, -12, 0.86, 55)),
    "CritProb": ("A11_T13_Critical_Strike", burst(0, 0, 1.0)),
    "CHotThreshold": ("A12_T25_Overheat_Threshold", path("M48 72V28A16 16 0 0 1 80 28V72A26 26 0 1 1 48 72Z") + circle(64, 92, 9, **FULL) + path("M64 48V90M98 30H110M98 52H110")),
    "CColdSpd": ("A13_T26_Cannon_Cooldown", "".join(place(path("M64 64V14M48 22L64 38L80 22"), turn=60 * i) for i in range(6))),
    "CFireRng": ("A14_Cannon_Range", small_shell(0, -18, 0.72) + WAYS),
    "CPrecision": ("A15_Cannon_Precision", circle(64, 64, 46) + circle(64, 64, 22) + circle(64, 64, 4, **FULL)),
    "CSpd": ("A16_Cannoon_Speed", small_shell(20, 0, 0.84) + FAST),
    "MReloadSpd": ("A17_T23_Missile_Reload", ROUND + small_missile(0, 2, 0.5, 0)),
    "MSpd": ("A18_Missile_Speed", small_missile(14, 0, 0.8, 90) + FAST),
    "EnergyRec": ("A19_T7_14_19_Energy_Regeneration", ROUND + bolt(0, 2, 0.56)),
    "eMTraceAbilityRdc": ("A20_T3_Electric_Jaming", path("M10 64H26L40 30L58 98L74 30L90 98L102 64H118")),
    "DodgeMotionSpd": ("A21_T8_Maneuver_Speed", LOOP),
    "CDmgRdc": ("A22_T4_Damage_Reduction_vs_Cannons", SHIELD + small_shell(0, -2, 0.5, 0)),
    "MDmgRdc": ("A23_T5_Damage_Reduction_vs_Missiles", SHIELD + small_missile(0, -2, 0.56, 0)),
    "eMLockRngRdc": ("A24_T2_Stealth_Rating", path("M10 64C36 24 92 24 118 64C92 104 36 104 10 64Z") + circle(64, 64, 12, **FULL) + path("M22 108L106 20")),
    "eMLockSpdRdc": ("A25_T9_Evasion", path("M20 112C20 76 108 84 108 40V18M88 38L108 18L126 38") + circle(46, 46, 14, **FULL)),
    "HighEnergy_DmgRdc": ("T15_Energy_Shield", SHIELD + bolt(0, -2, 0.62)),
    "Aero_DmgRdc": ("T16_Maneuver_Shield", SHIELD + place(LOOP, 0, 0, 0.5)),
    "LowArmor_DmgRdc": ("T17_Emergency_Shield", SHIELD + path("M64 40V68M64 88V88.1", stroke_width="14")),
    "HightEnergy_Atk": ("T18_Energy_Attack", bolt(-22, 8, 0.95) + burst(32, -28, 0.5)),
}


def sign(drawing):
    return svg(drawing, "#FFFFFF", 11)


def inset(drawing, x, y, size):
    """A sign on a dark disc."""
    return circle(x, y, 27, INK, stroke="#FFFFFF", stroke_width="4") + place(
        f'<g stroke="#FFFFFF" stroke-width="12">{drawing}</g>', x - 64, y - 64, size)


def boost(tone, dark, drawing):
    return svg(
        path("M40 8H112V88L88 120H16V40Z", tone) + path("M109 58V87L87 117H19V104C66 104 98 88 109 58Z", dark, stroke="none")
        + place(f'<g stroke="#FFFFFF" stroke-width="11">{drawing}</g>', size=0.68))


BOOSTS = {
    "Boost1_XP_Small": boost("#4FB0F7", "#2479D0", path(star(5, 52, 24), **FULL)),
    "Boost2_Dold_Small": boost("#FFC533", "#E08A00", circle(64, 64, 46) + path(star(5, 24, 11), **FULL)),
    "Boost3_attack_Small": boost("#F04A3E", "#B92D24", SIGNS["MDmg"][1]),
    "Boost4_Armor_Small": boost("#2F8FE8", "#1B5FA8", SHIELD + path("M64 42V86M42 64H86")),
    "Boost5_Reload_Small": boost("#FF8A1F", "#C25E08", SIGNS["MReloadSpd"][1]),
    "Boost6_Energy_Small": boost("#3DBB62", "#27854A", SIGNS["EnergyRec"][1]),
    "Boost7_Damage_Reduction_vs_Missiles_Small": boost("#8E5CF0", "#5B32B0", SIGNS["MDmgRdc"][1]),
}

NATURES = {
    "Agility": ("#4FB0F7", SIGNS["Agility"][1]),
    "Attack": ("#F04A3E", SIGNS["CritProb"][1]),
    "Denfence": ("#3DBB62", SHIELD),
    "Balence": ("#FFC533", path("M64 20V104M36 108H92M18 40H110M18 40L6 74H30ZM110 40L98 74H122Z")),
}


def outline(piece):
    return svg(re.sub('fill="#[0-9A-F]+"', 'fill="none"', piece), "#A9C4DC", 5)


# What one achieves: a medal in the colour of its field, with a picture that there is already.
SPRITES = Path(__file__).parents[2] / "assets/ui/sprites"
MISSIONS, VERSUS, FRIENDS, PLANES, WORKSHOP = "#B92D24", "#1B5FA8", "#27854A", "#5B32B0", "#C25E08"
ACHIEVEMENTS = {
    "GenKillCnt": (MISSIONS, "icon-plane-lost"), "NormalLevWinCnt": (MISSIONS, "icon-mission"),
    "BossKill": (MISSIONS, "icon-skull"), "TotalTime": (MISSIONS, "icon-clock"), "CritCnt": (MISSIONS, "icon-flare"),
    "PVP1WinCount": (VERSUS, "icon-crown"), "PVP1KillCnt": (VERSUS, "icon-target"), "PVP2WinCount": (VERSUS, "icon-trophy"),
    "PVP2KillCnt": (VERSUS, "icon-missile"), "Medal": (VERSUS, "icon-medal"),
    "Team": (FRIENDS, "Bottom_Icon_Social"), "TeamBattleCnt": (FRIENDS, "icon-shield"),
    "Level": (PLANES, "icon-star"), "A": (PLANES, "icon-jet"), "S": (PLANES, "icon-plane"), "Tech": (PLANES, "Bottom_Icon_Lab"),
    "FreeBonusPkgCnt": (WORKSHOP, "icon-gift"), "PvpBonusPkgCnt": (WORKSHOP, "icon-chest"), "ReclEpicCnt": (WORKSHOP, "icon-part"),
    "SpendAXCnt": (WORKSHOP, "icon-repair"), "SpendPxCnt": (WORKSHOP, "icon-boost"),
}


def achievement(tone, sprite):
    picture = re.search("<svg[^>]*>(.*)</svg>", (SPRITES / f"{sprite}.svg").read_text(), re.DOTALL)[1]
    return svg(circle(64, 64, 57, "#FFC533") + circle(64, 64, 45, tone, stroke="#E08A00", stroke_width="4")
               + place(f'<g stroke="none" stroke-width="1">{picture}</g>', size=0.54))


def icons():
    for number, drawing in MISSILES.items():
        yield f"Missile_{number}", drawing
    for number, drawing in CANNONS.items():
        yield f"Cannon_{number}", drawing
    for draw, effects in EQUIPMENT.items():
        for level, tones in LEVELS.items():
            name, piece = f"E_{draw.__name__}_{level}", draw(*tones)
            yield name, svg(piece)
            for number, effect in enumerate(effects, 1):
                yield f"{name}{number}", svg(piece + inset(SIGNS[effect][1], 98, 98, 0.3))
        yield f"Not_Installed_{draw.__name__.capitalize()}", outline(draw("none", "none", "none"))
    yield from ((name, sign(drawing)) for name, drawing in SIGNS.values())
    yield from BOOSTS.items()
    for tag, (tone, sprite) in ACHIEVEMENTS.items():
        yield f"Achievement_{tag}", achievement(tone, sprite)
    for name, (tone, drawing) in NATURES.items():
        yield f"Icon_PlaneType_{name}", svg(
            circle(64, 64, 56, tone) + place(f'<g stroke="#FFFFFF" stroke-width="12">{drawing}</g>', size=0.6))


def make(folder):
    folder.mkdir(parents=True, exist_ok=True)
    for name, drawing in icons():
        (folder / f"{name}.svg").write_text(drawing)
