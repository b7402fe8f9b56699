"""Icons of what players earn and pay with, as SVG: currencies, parts, modules, blueprints and chests."""

from math import cos, pi, sin

from icons import INK, circle, path, place, star, svg

GOLD, SHADE, SHINE = "#FFC533", "#E08A00", "#FFDE7A"


def box(x, y, width, height, fill, r=4, **more):
    extra = "".join(f' {name.replace("_", "-")}="{value}"' for name, value in more.items())
    return f'<rect x="{x}" y="{y}" width="{width}" height="{height}" rx="{r}" fill="{fill}"{extra}/>'


def flat(d, fill):
    return path(d, fill, stroke="none")


# Currencies


def coin(x, y, size=1.0):
    return place(
        circle(64, 64, 54, GOLD) + flat("M104 31A51 51 0 0 1 31 104A54 54 0 0 0 104 31Z", SHADE)
        + circle(64, 64, 39, SHINE, stroke=SHADE, stroke_width="5") + flat(star(5, 27, 11, 64, 66), SHADE), x, y, size)


def gem(x, y, size=1.0):
    return place(
        path("M34 20H94L120 54L64 114L8 54Z", "#4CC3F7") + flat("M34 20L44 54H8Z", "#A8E6FF")
        + flat("M34 20H94L84 54H44Z", "#DDF6FF") + flat("M94 20L120 54H84Z", "#7FD4FF") + flat("M84 54H120L64 114Z", "#1B86D0")
        + path("M34 20H94L120 54L64 114L8 54Z"), x, y, size)


PILES = {  # number of coins behind and in front of each other
    1: [(-22, 18, 0.6), (22, 18, 0.6), (0, -16, 0.62)],
    2: [(0, -30, 0.5), (-32, 0, 0.5), (32, 0, 0.5), (0, 24, 0.56)],
    3: [(-20, -32, 0.46), (20, -32, 0.46), (-36, -2, 0.46), (36, -2, 0.46), (0, 0, 0.5), (-20, 30, 0.5), (20, 30, 0.5)],
}


def pile(thing, number):
    return svg("".join(thing(*at) for at in PILES[number]))


# The largest packs of gems come in something: its colour, that of its bands, and how high they are heaped.
BOXES = {4: ("#B5682F", GOLD, 0), 5: ("#8FA2B5", "#2B5278", 1), 6: ("#8E5CF0", GOLD, 2)}


def box_of_gems(tone, band, height):
    heap = [(0, -40, 0.46)] * (height > 1) + [(-22, -26, 0.46), (22, -26, 0.46)] * (height > 0) + [(-36, -6, 0.46), (36, -6, 0.46), (0, -12, 0.5)]
    return svg("".join(gem(*at) for at in heap) + path("M10 66H118L108 118H20Z", tone) + path("M40 66L44 118M88 66L84 118", stroke=band, stroke_width="9")
               + path("M10 66H118L108 118H20Z") + circle(64, 90, 10, band, stroke_width="5"))


PACKET = (path("M32 12H96V116H32Z", "#F04A3E") + flat("M35 100H93V113H35Z", "#B92D24") + path("M32 12H96V38L64 60L32 38Z", "#FF7A5E")
          + circle(64, 56, 13, GOLD))
# What players buy for their team: red packets, more and more of them, and gems for themselves.
ROUNDS = {1: place(PACKET, -17, 2, 0.78, -14) + place(PACKET, 17, 2, 0.78, 12),
          2: place(PACKET, -27, 4, 0.66, -24) + place(PACKET, 27, 4, 0.66, 24) + place(PACKET, 0, -6, 0.78) + gem(-26, 42, 0.3) + gem(26, 42, 0.3),
          3: "".join(place(PACKET, x, y, 0.58, turn) for x, y, turn in ((-31, 3, -36), (31, 3, 36), (-18, -12, -20), (18, -12, 18), (0, -17, 0)))
             + gem(-34, 38, 0.38) + gem(34, 38, 0.38) + gem(0, 32, 0.5)}

PINS = "M38 12V116M64 12V116M90 12V116M12 38H116M12 64H116M12 90H116"
CHIP = (
    path(PINS, stroke_width="13") + path(PINS, stroke=GOLD, stroke_width="6")
    + box(22, 22, 84, 84, "#8E5CF0", 10) + path("M46 40H88V82L82 88H40V46Z", "#D3BCFF", stroke_width="4"))

# Gears: their metal shows the family, and their number the grade.


def wheel(x, y, r, tone, light, dark, core, teeth=8):
    """A gear about its middle."""
    corners = []
    for i in range(teeth):
        for turn, reach in ((-0.3, 0.78), (-0.19, 1), (0.19, 1), (0.3, 0.78)):
            angle = 2 * pi * (i + turn) / teeth - pi / 2
            corners.append(f"{x + r * reach * cos(angle):.1f} {y + r * reach * sin(angle):.1f}")
    return (path("M" + "L".join(corners) + "Z", tone) + circle(x, y, r * 0.52, light, stroke=dark, stroke_width="5")
            + circle(x, y, r * 0.24, core))


METALS = {"A": ("#A9BACB", "#DCE6EF", "#6C7F94", "#2F8FE8"), "B": ("#5A6E88", "#93A6BC", "#33455C", "#FF8A1F"),
          "C": ("#FFC533", "#FFE89A", "#E08A00", "#F04A3E"), "D": ("#8E5CF0", "#CDB5FF", "#5B32B0", "#FFC533")}


def gear(metal, grade):
    if grade == 1:
        return wheel(64, 64, 55, *metal)
    if grade == 2:
        return wheel(86, 40, 35, *metal, teeth=7) + wheel(46, 78, 45, *metal)
    tone, light, dark, core = metal
    return (path(star(12, 60, 48), GOLD if core != GOLD else "#4FB0F7") + wheel(64, 64, 46, tone, light, dark, "#FFFFFF")
            + path(star(5, 21, 9), GOLD, stroke_width="4"))


MYSTERY = (
    path("M20 92L10 62L30 28L66 10L100 24L118 60L104 98L64 118Z", "#3B2A78")
    + flat("M30 28L66 10L72 46L42 62Z", "#8E5CF0") + flat("M66 10L100 24L72 46Z", "#CDB5FF") + flat("M100 24L118 60L84 74L72 46Z", "#5FE0D0")
    + flat("M42 62L72 46L84 74L64 118Z", "#5B32B0") + flat("M84 74L118 60L104 98L64 118Z", "#2E9C9A")
    + path("M20 92L10 62L30 28L66 10L100 24L118 60L104 98L64 118Z"))

# Prototype modules: all have the same green board.


def board(drawing):
    return path("M34 14H114V94L94 114H14V34Z", "#3DBB62") + flat("M111 48V92L92 111H17V96C62 98 98 84 111 48Z", "#27854A") + drawing


MODULES = {
    "PM1_ECU": board(box(34, 36, 60, 44, "#DCE6EF") + path("M46 80V98M64 80V98M82 80V98", stroke="#FFC533", stroke_width="8")
                     + path("M46 50H82M46 64H66", stroke="#6C7F94")),
    "PM2_Super_CPU": board(path("M46 26V102M64 26V102M82 26V102M26 46H102M26 64H102M26 82H102", stroke="#FFC533", stroke_width="6")
                           + box(38, 38, 52, 52, INK) + path(star(4, 20, 8), "#4FB0F7", stroke="none")),
    "PM3_Screw": board(path("M38 30H58V70H98V90H38Z", "#DCE6EF") + circle(48, 42, 4, INK) + circle(48, 78, 4, INK) + circle(86, 80, 4, INK)),
    "PM4_Optical_Fiber": board(path("M34 92C34 44 94 84 94 36", stroke=INK, stroke_width="22") + path("M34 92C34 44 94 84 94 36", stroke="#4FB0F7", stroke_width="11")
                               + circle(94, 34, 10, "#FFFFFF") + circle(34, 94, 10, "#FFFFFF")),
    "PM5_Fireware": board(path("M40 28H74L90 44V98H40Z", "#2F8FE8") + path("M52 30V44M64 30V44", stroke="#FFFFFF", stroke_width="5")
                          + box(50, 62, 30, 24, "#FFFFFF", 2, stroke_width="4")),
    "PM6_Super_Motor": board(circle(64, 64, 32, "#DCE6EF") + circle(64, 64, 19, "#F04A3E") + circle(58, 58, 6, "#FFFFFF", stroke="none")),
}


def unknown(drawing):
    """The drawing with a question mark, for a thing of which only the kind is known."""
    question = "M44 46C44 22 84 22 84 46C84 62 64 62 64 80M64 100V100.1"
    return drawing + path(question, stroke=INK, stroke_width="28") + path(question, stroke="#FFFFFF", stroke_width="14")


def blueprint(tone, line, fold):
    plane = "M64 5L71 27L75 52L116 84V95L79 93L81 101L96 113V121L70 119L64 112L58 119L32 121V113L47 101L49 93L12 95V84L53 52L57 27Z"
    return (path("M14 18H90L114 42V110H14Z", tone) + path("M34 21V107M64 21V107M94 45V107M17 44H88M17 74H111", stroke=line, stroke_width="2")
            + f'<g transform="translate(25 26) scale(.61)">{path(plane, stroke="#FFFFFF", stroke_width="9")}</g>' + path("M90 18V42H114Z", fold))


# Chests: richer ones are brighter, and the rarest have a crown. Each has two parts, so that it can open.

DOME = "M12 58C12 34 24 22 42 22H86C104 22 116 34 116 58Z", "M22 48C24 38 32 32 42 32H58"
FLAT = "M8 58V38L20 26H108L120 38V58Z", "M19 48V42L25 36H60"


def chest(lid, body, band, jewel, top="", shape=DOME):
    """The box, which shows its inside where the lid is missing, and the lid."""
    outline, shine = shape
    return (
        path("M14 62L24 40H104L114 62Z", "#0A1829") + flat("M27 44H101L107 58H21Z", band)
        + flat("M32 49H96L101 62H27Z", "#0A1829") + box(12, 58, 104, 50, body, 6)
        + flat("M15 92H113V102A4 4 0 0 1 109 105H19A4 4 0 0 1 15 102Z", "#0A182940")
        + path("M30 60V105M98 60V105", stroke=band, stroke_width="11", stroke_linecap="butt"),
        path(outline, lid) + path(shine, stroke="#FFFFFF", stroke_opacity="0.5", stroke_width="6")
        + path("M30 27V56M98 27V56", stroke=band, stroke_width="11", stroke_linecap="butt")
        + path("M12 58H116", stroke_width="7") + path("M48 46H80V72L64 86L48 72Z", band)
        + circle(64, 61, 8, jewel, stroke_width="4") + top)


CROWN = path("M38 28L42 4L54 14L64 2L74 14L86 4L90 28Z", GOLD, stroke_width="5")
HORNS = path("M24 34C8 28 6 12 12 4C18 16 30 18 38 24ZM104 34C120 28 122 12 116 4C110 16 98 18 90 24Z", "#DCE6EF", stroke_width="5")
CHESTS = {
    "DZ1_Silver_Chest": ("#C4D1DE", "#8FA2B5", "#6C7F94", "#FFFFFF"),
    "DZ2_Gold_Chest": ("#FFD45E", "#E9A21B", "#B86A00", "#FFFFFF"),
    "DZ3_Magical_Chest": ("#4FB0F7", "#2479D0", GOLD, "#DDF6FF"),
    "DZ4_Huge_Chest": ("#63D685", "#27854A", GOLD, "#DCFFE6"),
    "DZ5_Super_Magical_Chest": ("#A97CFF", "#6A3BD0", GOLD, "#4FB0F7"),
    "DZ6_Epic_Chest": ("#FF7A5E", "#C22B1F", GOLD, "#FFFFFF", CROWN),
    "DZ7_Legendary_Chest": ("#FFF3BF", "#FFC533", "#8E5CF0", "#F04A3E", CROWN),
    "DT1_Grey_Silver_Chest": ("#7D90A8", "#46586F", "#DCE6EF", "#F04A3E", HORNS),
    "DT2_Black_Gold_Chest": ("#3C4F68", "#1F2E45", GOLD, "#F04A3E", HORNS),
    "DT3_Dark_King_Chest": ("#5B32B0", "#2E1763", "#F04A3E", GOLD, HORNS + CROWN),
    "DT4_Dr_Ghost_Chest": ("#5FE0D0", "#1B7F7A", "#DCE6EF", "#3DBB62", HORNS),
    "Season_Chest": ("#4FB0F7", "#1B3A5E", "#DCE6EF", GOLD, CROWN),
    "Team_Chest": ("#63D685", "#2B5278", "#DCE6EF", "#3DBB62"),
    "Event_Chest": ("#FF8A1F", "#B5432F", "#FFE89A", "#FFFFFF"),
    "Mian_fei": ("#D98B45", "#B5682F", GOLD, "#3DBB62"),
    "Icon_Versus_box": ("#F04A3E", "#2479D0", "#DCE6EF", "#FFFFFF"),
    "SupplyBox_Large": ("#8FA84E", "#5F7433", "#DCE6EF", GOLD, "", FLAT),
    "SupplyBox_Top": ("#4FB0F7", "#1B5FA8", "#FF8A1F", "#FFFFFF", "", FLAT),
    "SupplyBox_Super": ("#5A6E88", "#2B3B52", GOLD, "#F04A3E", CROWN, FLAT),
}


def chests():
    return {name: "".join(chest(*looks)) for name, looks in CHESTS.items()}


def make_chests(folder):
    """Saves large chests for the page that opens them. Box and lid are drawn in the same place."""
    folder.mkdir(parents=True, exist_ok=True)
    for name, looks in CHESTS.items():
        for piece, drawing in zip(("Box", "Lid"), chest(*looks)):
            (folder / f"{name}_{piece}.svg").write_text(svg(drawing).replace('width="128" height="128"', 'width="448" height="448"', 1))


KEY = (path("M60 52L112 104V116H94V104H82V92H70L48 70Z", "#E89A10") + circle(40, 40, 29, GOLD) + flat("M40 11A29 29 0 0 1 62 59L52 50A14 14 0 0 0 40 24Z", SHADE)
       + circle(36, 36, 10, INK, stroke="none"))


def crown(tone, band, jewels=()):
    return (path("M10 36L36 62L64 18L92 62L118 36L106 106H22Z", tone) + path("M22 90H106", stroke=band, stroke_width="9", stroke_linecap="butt")
            + circle(64, 70, 9, band, stroke_width="4") + "".join(circle(x, y, 9, band, stroke_width="4") for x, y in jewels))


VIP = crown("#8E5CF0", GOLD)
# Memberships, from the shortest to the longest.
VIPS = {"Vip_1": crown("#4FB0F7", "#FFFFFF"), "Vip_2": crown("#8E5CF0", GOLD, [(64, 16)]),
        "Vip_3": crown(GOLD, "#8E5CF0", [(12, 34), (64, 16), (116, 34)])}
POINTS = path(star(5, 58, 27, 64, 68), "#4FB0F7") + flat(star(5, 34, 15, 64, 68), "#DDF6FF")

# What festivals bring, and trade for presents.
FIREWORK = place(
    path("M64 96V122", stroke_width="9") + path("M64 96V122", stroke="#B5682F", stroke_width="4")
    + path("M46 44H82V96H46Z", "#F04A3E") + flat("M49 58H79V72H49Z", "#FFFFFF") + flat("M70 47H79V93H70Z", "#12243B30")
    + path("M38 46L64 6L90 46Z", GOLD) + flat("M64 12L85 43H70Z", SHADE), 6, -2, 0.95, 28) + "".join(
        path(star(4, size, size * 0.36, x, y), tone, stroke_width="4")
        for x, y, size, tone in ((24, 34, 19, SHINE), (108, 96, 17, "#4FB0F7"), (20, 82, 11, "#63D685")))  # fmt: skip

LETTERS = {
    "C": "M92 40C82 20 38 18 34 64C38 110 82 108 92 88",
    "B": "M40 22V106H70C98 106 98 62 70 62H40M40 22H66C92 22 92 62 66 62",
    "A": "M30 108L64 20L98 108M44 80H84",
    "S": "M90 38C82 14 36 16 38 44C40 68 92 58 92 86C92 112 42 114 34 88",
    "S2": "M56 40C50 16 14 18 16 44C18 68 58 58 58 86C58 112 20 112 14 90M78 46C80 14 116 20 114 46C112 66 82 86 78 107H115",
    "X": "M36 24L92 106M92 24L36 106",
}

# The signs of the leagues: ten titles, from a cadet's chevron to a legend's crown. The better half of each has a
# golden rim.

SHIELD = "M64 30L94 41V70C94 92 82 106 64 117C46 106 34 92 34 70V41Z"
FACE = "M64 38L87 46V70C87 87 78 99 64 108Z"
WING = "M44 50C28 48 13 38 4 22C3 41 9 53 18 60C14 60 11 59 8 58C12 71 21 77 30 79C28 80 25 80 22 79C28 90 38 94 48 92Z"
SMALL_WING = "M44 60C32 58 20 52 12 42C13 56 18 64 26 69C23 69 21 69 18 68C23 78 33 83 46 83Z"
TIARA = path("M44 34L39 11L53 21L64 6L75 21L89 11L84 34Z", GOLD, stroke_width="5")


def chevrons(number):
    tips = {1: (66,), 2: (58, 76), 3: (50, 65, 80)}[number]
    return "".join(path(f"M49 {y + 11}L64 {y}L79 {y + 11}", stroke="#FFFFFF", stroke_width="7.5") for y in tips)


def stars(*places):
    return "".join(flat(star(5, size, size * 0.45, x, y), "#FFFFFF") for x, y, size in places)


THREE_STARS = stars((64, 59, 14), (52.5, 81, 11.5), (75.5, 81, 11.5))
# For each title: the shield's tones, its sign, its wings, and its crown.
TITLES = [
    (("#8FA2B5", "#6C7F94"), chevrons(1), None, ""),
    (("#8FA2B5", "#6C7F94"), chevrons(2), None, ""),
    (("#3DBB62", "#27854A"), chevrons(3), None, ""),
    (("#3DBB62", "#27854A"), stars((64, 74, 23)), None, ""),
    (("#2F8FE8", "#1B5FA8"), stars((64, 74, 23)), SMALL_WING, ""),
    (("#2F8FE8", "#1B5FA8"), stars((64, 58, 15), (64, 87, 15)), WING, ""),
    (("#8E5CF0", "#5B32B0"), THREE_STARS, WING, ""),
    (("#8E5CF0", "#5B32B0"), stars((64, 76, 25)), WING, TIARA),
    (("#F04A3E", "#B92D24"), THREE_STARS, WING, TIARA),
    (("#FFC533", "#E08A00"), stars((64, 76, 27)), WING, TIARA),
]


def league(title, is_better):
    (light, dark), sign, wing, crown = TITLES[title]
    rim = GOLD if is_better else "#DCE6EF"
    if title == len(TITLES) - 1:
        rim = "#FFF3BF" if is_better else "#F04A3E"
    wings = ""
    if wing:
        wings = path(wing, "#FFF3BF" if is_better else "#FFFFFF") + f'<g transform="matrix(-1 0 0 1 128 0)">{path(wing, GOLD if is_better else "#C4D1DE")}</g>'
    size, y = (1.1, -6) if not wing else (1, 0)
    return place(wings + path(SHIELD, rim) + place(flat(SHIELD, light), 0, 2, 0.8) + flat(FACE, dark) + sign + crown, 0, y, size)


LEAGUES = {f"League_{2 * title + 1 + is_better}": league(title, is_better) for title in range(len(TITLES)) for is_better in (False, True)}


def place_medal(number, tone, light, dark):
    digit = {1: "M56 58L66 50V92", 2: "M52 60C54 46 78 46 76 62C75 72 58 80 52 92H78", 3: "M52 54C60 44 78 48 76 60C75 70 66 70 62 70C68 70 78 72 78 82C78 96 56 98 50 86"}[number]
    return (path("M34 6H58L72 40H48Z", "#F04A3E") + path("M94 6H70L56 40H80Z", "#2F8FE8") + circle(64, 72, 46, tone)
            + circle(64, 72, 33, light, stroke=dark, stroke_width="4") + path(digit, stroke=INK, stroke_width="11"))


PLACES = {"No.1": place_medal(1, "#FFC533", "#FFDE7A", "#E08A00"), "No.2": place_medal(2, "#C4D1DE", "#EAF1F7", "#8FA2B5"),
          "No.3": place_medal(3, "#D98B45", "#F0B27A", "#A85F24")}

# Icons that also have a small form, with stronger lines.
WITH_SMALL = {
    "Icon_Gold": (None, coin(0, 0)),
    "Icon_Chip": ("Small_Icon_chip", CHIP),
    "Icon_MissionPoints": ("Icon_MissionPoints_2", POINTS),
    "Mysterious_Material": (None, MYSTERY),
    **{f"Parts_{family}_0{grade}": (None, gear(metal, grade)) for family, metal in METALS.items() for grade in (1, 2, 3)},
    **{name: (None, drawing) for name, drawing in MODULES.items()},
}
ALONE = {
    "Icon_Diamond": gem(0, 0),
    "PM_Random": unknown(board("")),
    **{f"Parts_Random_0{grade}": unknown(gear(METALS["A"], grade)) for grade in (1, 2, 3)},
    "Icon_Blueprint_Gray": blueprint("#6C7F94", "#A9BACB", "#DCE6EF"),
    "Icon_Blueprint_Blue": blueprint("#2F8FE8", "#7CC4FF", "#BFE3FF"),
    "Icon_Blueprint_Orange": blueprint("#E98A1B", "#FFC97A", "#FFE6C0"),
    "Icon_Blueprint_Purple": blueprint("#8E5CF0", "#C4A6FF", "#E4D6FF"),
    "Icon_Key": KEY,
    "R_Firework": FIREWORK,
    "Icon_VIP": VIP,
    **VIPS,
    **chests(),
    **LEAGUES,
    **PLACES,
}


# Backgrounds for icons and texts, with corners like a wing. borders.txt says how they stretch.


def plate(light, dark, edge, shine):
    return (
        '<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 96 96">'
        f'<linearGradient id="face" x2="0" y2="1"><stop stop-color="{light}"/><stop offset="1" stop-color="{dark}"/></linearGradient>'
        f'<path d="M22 6H84A10 10 0 0 1 94 16V74L74 94H12A10 10 0 0 1 2 84V26Z" fill="{edge}"/>'
        '<path d="M22 2H84A10 10 0 0 1 94 12V66L74 86H12A10 10 0 0 1 2 76V22Z" fill="url(#face)"/>'
        f'<path d="M23 5H84" stroke="{shine}" stroke-width="4" stroke-linecap="round"/></svg>\n')


PLATES = {
    "gray": ("#A9BACB", "#7D90A8", "#46586F", "#DCE6EF"), "green": ("#63D685", "#2FA653", "#1D6B38", "#C8F7D6"),
    "blue": ("#4FB0F7", "#2479D0", "#174F8C", "#BFE3FF"), "violet": ("#A97CFF", "#7443D8", "#472593", "#E4D6FF"),
    "gold": ("#FFD858", "#FFAA1E", "#B86A00", "#FFF3BF"), "red": ("#FF7A5E", "#DB3A2E", "#8F1D14", "#FFD0C4"),
    "steel": ("#3A678F", "#2B5278", "#1B3A5E", "#7CA3C8")}
PLATED = {
    "gray": ("H_BTN_Gray", "H_BTN_Gray_S", "H_BTN_Gray_XS", "Bg_equipment1", "Tab_Bg", "Tab_Bg_5"),
    "green": ("H_BTN_Green", "H_BTN_Green_S", "H_BTN_Green_XS", "Tab_Bg_3", "Tab_Bg_8"),
    "blue": ("H_BTN_Blue", "Bg_equipment3", "Tab_Bg_4", "Bottom_Level_Deepblue", "Bottom_Chest_Unlocked"),
    "violet": ("Bg_equipment2", "Tab_Bg_2", "Bottom_Level_Purple"),
    "gold": ("H_BTN_Orange_S", "Tab_Bg_6", "Bottom_Level_Yellow"), "red": ("H_BTN_Red", "H_BTN_Red_S", "Tab_Bg_7", "Tab_Bg_9"),
    "steel": ("Bg_equipment4", "Tab_Bg_1", "Bottom_Level_Lightblue", "Bottom_Chest_Locked")}


def make(folder):
    folder.mkdir(parents=True, exist_ok=True)

    def save(name, drawing):
        (folder / f"{name}.svg").write_text(drawing)

    for name, (small, drawing) in WITH_SMALL.items():
        save(name, svg(drawing))
        save(small or f"Small_{name}", svg(drawing, width=8).replace('width="128" height="128"', 'width="64" height="64"', 1))
    for name, drawing in ALONE.items():
        save(name, svg(drawing))
    for number in PILES:
        save(f"Icon_GoldPile_{number}", pile(coin, number))
        save(f"Iap_{number}", pile(gem, number))
    for number, packets in ROUNDS.items():
        save(f"IAP_Team_{number}", svg(packets))
    for number, look in BOXES.items():
        save(f"Iap_{number}", box_of_gems(*look))
    for colour, names in PLATED.items():
        for name in names:
            save(name, plate(*PLATES[colour]))
    for letter, line in LETTERS.items():
        save(f"Icon_{letter}", svg(path(line), "#FFFFFF", 18))
