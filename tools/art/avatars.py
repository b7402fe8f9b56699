"""The faces that players wear, as SVG: pilots, animals of squadrons, aces for VIPs, and flags.

Each fills a circle, and is told from all others by one large shape and one colour, since most places show it small.
"""

from emblems import BOLT, JET, SHARK, SKULL, SPADE, flat, mirrored, rays
from icons import INK, circle, path, place, star

GOLD, WHITE, MIST, RED, BLUE, SKY, GREEN, VIOLET = "#FFC533", "#FFFFFF", "#A9BACB", "#F04A3E", "#2479D0", "#4FB0F7", "#3DBB62", "#8E5CF0"
SKINS = {"fair": ("#FFDCBE", "#EBB08C"), "tan": ("#E8B083", "#C98955"), "brown": ("#B57A4B", "#8E5A32"), "dark": ("#855536", "#643C23")}


RIM = circle(64, 64, 61.5, stroke=INK, stroke_width="4")


def avatar(back, content, rim=RIM):
    return (
        '<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 128 128">'
        '<clipPath id="round"><circle cx="64" cy="64" r="62"/></clipPath>'
        f'<g clip-path="url(#round)" fill="none" stroke="{INK}" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round">'
        f"{back}{content}</g>{rim}</svg>\n"
    )


def sky(light, dark):
    """Behind pilots: the light comes from the upper left."""
    return flat("M0 0H128V128H0Z", light) + flat("M128 0V128H20Z", dark)


def ring(colour):
    return circle(64, 64, 57, stroke=colour, stroke_width="7") + RIM + circle(64, 64, 52.5, stroke=INK, stroke_width="3")


# Pilots. The head is 60 wide, its middle at 64, the eyes at 66.

HEAD = "M34 54C34 26 94 26 94 54V68C94 90 80 100 64 100C48 100 34 90 34 68Z"


def suit(cloth, shade, collar=WHITE):
    return (
        path("M6 134C6 110 30 103 46 100L64 112L82 100C98 103 122 110 122 134Z", cloth)
        + flat("M96 106C110 110 119 118 119 132H98Z", shade)
        + mirrored(path("M46 96L64 112L52 124L36 102Z", collar)))


def head(skin, ears=True):
    light, dark = SKINS[skin]
    return (
        path("M50 88V104L64 114L78 104V88Z", dark)
        + (mirrored(path("M36 60C26 56 25 78 37 78Z", light)) if ears else "")
        + path(HEAD, light) + flat("M84 34C93 42 92 50 92 56V68C92 88 79 98 66 98C82 88 90 62 84 34Z", dark))


def eyes(iris=INK, brow=INK, angle=0, y=66):
    """The brows sink towards the nose by `angle`."""
    return mirrored(
        f'<ellipse cx="51" cy="{y}" rx="4.6" ry="6.2" fill="{iris}" stroke="none"/>'
        + path(f"M43 {y - 13 - angle / 2}L57 {y - 13 + angle / 2}", stroke=brow, stroke_width="5")) + circle(49.5, y - 2.5, 1.8, WHITE, stroke="none") + circle(75.5, y - 2.5, 1.8, WHITE, stroke="none")


SMILE = path("M54 82C59 88 69 88 74 82", stroke_width="4")
GRIN = path("M51 80C57 83 71 83 77 80C75 92 53 92 51 80Z", WHITE, stroke_width="4")
SMIRK = path("M55 85C62 87 70 85 75 80", stroke_width="4")


def goggles(glass, strap, y=40, rim="#6B422A"):
    return (path(f"M32 {y + 4}C50 {y - 6} 78 {y - 6} 96 {y + 4}", stroke_width="15") + path(f"M32 {y + 4}C50 {y - 6} 78 {y - 6} 96 {y + 4}", stroke=strap, stroke_width="7")
            + mirrored(path(f"M36 {y - 8}H60V{y + 8}C54 {y + 14} 42 {y + 13} 36 {y + 6}Z", glass) + path(f"M42 {y + 3}L50 {y - 4}", stroke=WHITE, stroke_width="4")))


def cap(leather, shade, lining="#E8C9A0"):
    """A flying cap, open at the face."""
    return (path("M30 92C20 28 44 10 64 10C84 10 108 28 98 92C92 98 86 94 84 88C92 66 90 50 82 46C70 41 58 41 46 46C38 50 36 66 44 88C42 94 36 98 30 92Z", leather)
            + flat("M82 16C100 28 102 62 96 91C92 95 87 92 86 88C94 60 94 40 82 16Z", shade)
            + path("M64 11V40", stroke=shade, stroke_width="4") + mirrored(path("M47 46C39 50 37 66 44 86", stroke=lining, stroke_width="5")))


SHORT = "M32 60C24 16 56 10 72 15C96 14 106 34 96 60C94 50 88 44 84 40C68 47 52 45 42 42C36 46 36 52 32 60Z"
LONG = "M30 100C16 56 24 12 64 12C104 12 112 56 98 100L86 94C96 72 94 52 84 40C68 46 54 46 44 42C34 52 32 72 42 94Z"


def youngster():
    return avatar(sky("#5DB9FA", "#3C9BE8"), suit("#2B5278", "#1B3A5E", GOLD) + head("fair") + eyes(brow="#6B422A") + SMILE
                  + path(SHORT, "#7A4A2C") + path("M46 30C54 22 64 20 72 22", stroke="#A8703F", stroke_width="5"))


def controller():
    hair = "#3A241C"
    return avatar(sky("#FFA878", "#F5824A"), path("M26 112C14 50 24 10 64 10C104 10 114 50 102 112Z", hair) + suit("#3DBB62", "#27854A", GOLD)
                  + head("tan", ears=False) + eyes(brow=hair) + GRIN + path("M32 62C24 16 60 8 88 24C98 32 100 48 96 62C92 48 84 38 74 34C60 44 46 44 40 42C36 48 34 54 32 62Z", hair)
                  + path("M28 60C22 0 106 0 100 60", stroke_width="12") + path("M28 60C22 0 106 0 100 60", stroke=MIST, stroke_width="4")
                  + mirrored(path("M20 52H36V80H20C14 74 14 58 20 52Z", RED)) + path("M26 80C28 94 38 96 48 92", stroke_width="4") + circle(49, 91, 4, INK))


def cadet():
    return avatar(sky("#A9DCFF", "#7CC1F2"), suit("#C98B3C", "#9A6526", "#FFF3BF") + head("fair") + eyes("#1B5FA8", "#C98B1E") + GRIN
                  + path(SHORT, "#F2BC4A") + goggles("#7FD4FF", "#8A5A33", 36))


def visor_up():
    return avatar(sky("#BDA2FF", "#9D7AF2"), suit("#46586F", "#2E3D50", RED) + head("dark", ears=False) + eyes(brow="#2A1C18") + SMILE
                  + path("M28 92C16 36 34 8 64 8C94 8 112 36 100 92L88 94C94 74 94 56 86 50H42C34 56 34 74 40 94Z", WHITE) + flat("M86 14C106 32 106 62 99 90L89 92C98 60 98 34 86 14Z", MIST)
                  + path("M34 44C38 18 90 18 94 44C82 56 46 56 34 44Z", "#1B5FA8") + path("M46 38C50 30 58 28 64 28", stroke="#8CCBFF", stroke_width="5"))


def redhead():
    hair = "#E0622E"
    return avatar(sky("#8FE6AE", "#64CC8A"), suit(RED, "#B52D24") + head("fair") + eyes("#27854A", "#A8431B") + SMILE
                  + mirrored(flat("M46 76h3v3h-3ZM42 72h3v3h-3ZM50 72h3v3h-3Z", "#E08A5E")) + circle(64, 13, 14, hair) + path("M56 12C60 6 68 6 72 12", stroke="#A8431B", stroke_width="3.5")
                  + path("M32 62C22 22 48 18 64 18C80 18 106 22 96 62C92 46 78 38 64 38C50 38 36 46 32 62Z", hair) + path("M44 34C50 27 58 25 64 25", stroke="#FF9A6B", stroke_width="5"))


def mechanic():
    beard = "#A8431B"
    return avatar(sky("#FFDC6E", "#F5C23A"), suit("#1B3A5E", "#10233C", SKY) + head("fair") + eyes(brow=beard)
                  + path("M32 62C32 98 48 112 64 112C80 112 96 98 96 62C90 76 82 74 64 74C46 74 38 76 32 62Z", beard) + path("M52 84C58 90 70 90 76 84C72 96 56 96 52 84Z", WHITE, stroke_width="4")
                  + path("M30 40C28 2 100 2 98 40Z", BLUE) + flat("M84 14C94 22 95 32 95 38H80Z", "#1B5FA8") + path("M22 40H106C112 50 92 52 64 48C36 52 16 50 22 40Z", "#10233C") + circle(64, 26, 7, GOLD, stroke_width="4"))


def shades():
    return avatar(sky("#FF9FB0", "#F57C92"), suit(VIOLET, "#5B32B0", GOLD) + head("tan") + path("M30 60H98", stroke_width="5")
                  + mirrored(path("M36 57H61V66C59 79 39 79 37 66Z", "#1D2F4A") + path("M42 70L51 61", stroke="#6FA0D6", stroke_width="4")) + SMIRK
                  + path("M30 58C26 30 34 6 70 8C96 6 106 30 98 58C94 48 90 42 84 38C66 44 50 42 42 38C36 44 34 50 30 58Z", "#2A2430") + path("M44 26C50 17 62 15 72 17", stroke="#5E5470", stroke_width="5"))


def night_pilot():
    hair = "#4A2A1A"
    return avatar(sky("#B9C9D8", "#93A7BC"), path(LONG.replace("L86 94", "L90 112H38L44 94L84 94"), hair) + suit(BLUE, "#174F8C", GOLD) + head("dark", ears=False) + eyes(brow="#2A1C18") + SMILE
                  + path(LONG, hair) + goggles("#FFC533", "#6B422A", 36))


def veteran():
    grey = "#E4EBF2"
    return avatar(sky("#C9A26E", "#A87F4A"), suit("#5B6B42", "#414E2E", "#E8C9A0") + head("fair", ears=False) + eyes("#1B5FA8", grey, 3)
                  + path("M64 80C52 72 36 78 32 90C44 94 56 92 64 86C72 92 84 94 96 90C92 78 76 72 64 80Z", grey) + cap("#7A4A28", "#54311A") + goggles("#BFE4FF", "#3A241C", 30))


def masked():
    """The face stays behind a dark visor."""
    return avatar(sky("#3C5F8A", "#27456B"), suit("#55684A", "#3C4B34", "#2E3D50")
                  + path("M26 84C16 30 36 8 64 8C92 8 112 30 102 84L90 104H38Z", RED) + flat("M84 14C108 30 104 64 100 84L89 102H76C96 70 98 36 84 14Z", "#B52D24")
                  + path("M52 9H76V40H52Z", WHITE) + path("M28 46C48 34 80 34 100 46C102 62 98 72 88 76H40C30 72 26 62 28 46Z", "#1D2F4A") + flat("M38 52C52 44 66 43 76 44L58 70H44C38 66 36 60 38 52Z", "#4F79B0")
                  + path("M46 74C52 68 76 68 82 74L78 104C74 112 54 112 50 104Z", "#3C4F68") + circle(64, 90, 8, MIST, stroke_width="4") + path("M60 104C58 116 52 124 44 130", stroke_width="13") + path("M60 106C58 116 52 124 44 130", stroke=MIST, stroke_width="5", stroke_dasharray="4 5", stroke_linecap="butt"))


def stunt_flyer():
    hair = "#FF6FA8"
    return avatar(sky("#5BE3D0", "#34C2B0"), path("M24 110C12 50 26 8 64 8C102 8 116 50 104 110Z", hair) + suit("#F4F8FC", "#B9C9DA", hair) + head("brown", ears=False) + eyes(brow="#A83A6E") + GRIN
                  + path("M30 66C20 22 52 8 76 14C100 18 106 44 98 70C94 54 86 44 70 34C62 48 44 52 36 50C32 56 32 60 30 66Z", hair) + path("M84 20L100 8L102 30L116 40L98 44L92 58L84 42L66 40L80 30Z", GOLD))


# Animals. All look at us; each is its own outline.


def stare(colour=GOLD, y=60, x=46, r=8):
    return mirrored(circle(x, y, r, colour, stroke_width="4") + circle(x + 1, y, r * 0.42, INK, stroke="none") + circle(x - 1.5, y - 2.5, 1.8, WHITE, stroke="none"))


def wolf():
    fur, light, dark = "#8A9DB3", WHITE, "#5D7087"
    return avatar(sky("#2F5F96", "#1D4473"),
                  path("M64 30L82 36L108 4L114 58L124 82L104 88L98 108L78 112L64 126L50 112L30 108L24 88L4 82L14 58L20 4L46 36Z", fur) + flat("M86 36L106 10L111 58L120 80L102 86L96 106L78 110L64 122V90Z", dark, opacity="0.55")
                  + mirrored(path("M24 16L40 42L24 52Z", "#33455C", stroke_width="3.5") + flat("M18 78L40 70L54 78L58 108L50 108L34 102L28 86Z", light))
                  + path("M64 56C74 70 78 84 78 96C74 108 54 108 50 96C50 84 54 70 64 56Z", light, stroke_width="3.5") + mirrored(path("M32 56L54 68L38 72Z", GOLD, stroke_width="4"))
                  + path("M54 90H74L64 101Z", INK) + path("M64 101V108", stroke_width="4"))


def fox():
    fur, dark = "#F5822E", "#C85A12"
    return avatar(sky("#BFEFC8", "#8ED7A0"),
                  mirrored(path("M22 60L16 12L52 34Z", fur) + flat("M25 48L23 26L40 36Z", "#5F2A10"))
                  + path("M64 28C92 28 108 44 116 66C104 92 84 112 64 120C44 112 24 92 12 66C20 44 36 28 64 28Z", fur) + flat("M82 32C100 38 108 50 113 66C102 90 84 108 66 116C92 92 96 60 82 32Z", dark, opacity="0.6")
                  + mirrored(path("M14 68C34 66 50 72 60 92L64 118C42 110 24 90 14 68Z", WHITE, stroke_width="3.5")) + mirrored(circle(44, 74, 5.5, INK, stroke="none") + circle(42, 72, 2, WHITE, stroke="none"))
                  + path("M53 94C58 90 70 90 75 94C74 104 54 104 53 94Z", INK) + path("M64 104V110", stroke_width="4") + goggles("#7FD4FF", "#6B422A", 46))


def shark():
    return avatar(flat("M0 0H128V128H0Z", "#35C2D6") + flat("M0 84C20 74 44 94 64 84C84 74 108 94 128 84V128H0Z", "#1B98AE"), place(SHARK, 0, 8, 0.94))


def bear():
    fur, dark, light = "#8A5A38", "#694126", "#E3B98A"
    return avatar(sky("#FFD98A", "#F2BC52"),
                  suit("#2479D0", "#174F8C") + mirrored(circle(32, 30, 16, fur) + circle(32, 30, 7, light, stroke="none"))
                  + path("M64 18C98 18 110 42 108 66C106 92 86 106 64 106C42 106 22 92 20 66C18 42 30 18 64 18Z", fur) + flat("M86 24C108 38 108 60 105 70C102 92 84 103 68 103C100 86 100 48 86 24Z", dark)
                  + mirrored(circle(46, 56, 5.5, INK, stroke="none") + circle(44, 54, 2, WHITE, stroke="none")) + path("M64 62C80 62 88 72 86 84C84 96 74 100 64 100C54 100 44 96 42 84C40 72 48 62 64 62Z", light)
                  + path("M54 70H74C74 80 68 83 64 83C60 83 54 80 54 70Z", INK) + path("M64 82V88M56 91C60 94 68 94 72 91", stroke_width="4")
                  + path("M22 54C20 -4 108 -4 106 54", stroke_width="12") + path("M22 54C20 -4 108 -4 106 54", stroke=MIST, stroke_width="4") + mirrored(path("M12 48H28V78H12C6 70 6 56 12 48Z", GOLD)))


def owl():
    return avatar(flat("M0 0H128V128H0Z", "#2A3470") + circle(64, 12, 13, "#FFF0B8", stroke="none") + circle(58, 8, 11, "#2A3470", stroke="none"),
                  place(path("M16 16C34 24 46 26 64 26C82 26 94 24 112 16C110 34 116 46 116 66C116 100 96 132 64 132C32 132 12 100 12 66C12 46 18 34 16 16Z", "#A9764A")
                  + flat("M88 25C98 24 104 22 109 20C107 36 113 48 113 66C113 100 94 128 70 129C104 100 104 54 88 25Z", "#7E5230")
                  + "".join(path(f"M{x} {y}C{x + 3} {y + 7} {x + 9} {y + 7} {x + 12} {y}", stroke="#F0D2A6", stroke_width="4") for x, y in ((42, 100), (58, 100), (74, 100), (50, 112), (66, 112)))
                  + mirrored(circle(41, 62, 24, "#F5E3C4") + circle(43, 62, 14, "#FF9A1F") + circle(44, 62, 7.5, INK, stroke="none") + circle(40, 57, 3.5, WHITE, stroke="none"))
                  + path("M64 66L74 78L64 94L54 78Z", GOLD) + mirrored(path("M18 20C36 30 50 34 62 50", stroke_width="6")), 0, 7, 0.9))


def tiger():
    fur, dark = "#FF9A2E", "#D96F0A"
    return avatar(sky("#4FA876", "#2F8557"),
                  mirrored(circle(28, 30, 15, fur) + circle(29, 31, 7, INK, stroke="none"))
                  + path("M64 16C96 16 106 36 110 58L120 74L106 84C98 106 82 114 64 114C46 114 30 106 22 84L8 74L18 58C22 36 32 16 64 16Z", fur) + flat("M90 26C102 38 104 50 107 60L116 73L104 82C96 103 82 111 68 111C100 86 100 50 90 26Z", dark, opacity="0.7")
                  + mirrored(flat("M20 72L34 78C38 64 50 66 58 80L65 84V112C46 112 30 102 24 84Z", WHITE) + flat("M56 18H62V44C58 38 56 28 56 18ZM36 24L50 42L40 40ZM14 60L32 62L16 70ZM18 82L34 80L24 92Z", INK))
                  + stare("#C6F04A", 60, 45, 8.5) + path("M54 76H74L64 88Z", "#E0607A") + path("M64 88C62 98 52 98 48 92M64 88C66 98 76 98 80 92", stroke_width="4"))


def eagle():
    return avatar(sky("#7CC4F5", "#4A9CE0"),
                  path("M4 134C10 104 26 96 40 96H88C102 96 118 104 124 134Z", "#6B422A")
                  + path("M64 8C94 8 108 30 106 56L114 74L102 78L108 96L92 94L90 110L76 102L64 118L52 102L38 110L36 94L20 96L26 78L14 74L22 56C20 30 34 8 64 8Z", WHITE)
                  + flat("M86 16C104 30 104 48 103 57L110 72L98 76L104 93L90 91L88 106L76 98L68 108C98 80 98 40 86 16Z", MIST)
                  + mirrored(path("M28 44L58 58L54 66C44 68 34 62 28 44Z", GOLD) + circle(47, 59, 4, INK, stroke="none") + path("M24 42L58 56", stroke_width="7"))
                  + path("M64 52C78 58 82 70 78 80C76 92 70 98 64 106C58 98 52 92 50 80C46 70 50 58 64 52Z", GOLD) + flat("M68 58C76 62 78 72 75 79C74 88 69 95 65 100C68 88 72 72 68 58Z", "#E08A00") + path("M52 78C58 74 70 74 76 78", stroke_width="4"))


def penguin():
    return avatar(flat("M0 0H128V128H0Z", "#BEE9FF") + flat("M0 96L30 78L58 98L92 74L128 100V128H0Z", WHITE),
                  path("M64 10C100 10 112 46 112 84C112 112 108 134 108 134H20C20 134 16 112 16 84C16 46 28 10 64 10Z", "#26364F")
                  + path("M64 46C54 34 32 40 30 66C28 92 34 134 34 134H94C94 134 100 92 98 66C96 40 74 34 64 46Z", WHITE)
                  + mirrored(circle(48, 68, 6, INK, stroke="none") + circle(46, 65, 2.2, WHITE, stroke="none") + flat("M34 80h10v5h-10Z", "#FFB3C0")) + path("M50 78C56 72 72 72 78 78L64 94Z", "#FF9A1F")
                  + path("M24 108C48 120 80 120 104 108V124C80 134 48 134 24 124Z", RED) + goggles("#FFC533", "#8A5A33", 38))


def cat():
    fur = "#2E2A3E"
    return avatar(sky("#FFB25E", "#F58A2E"),
                  place(path("M64 34C74 34 82 36 88 38L112 8C118 28 120 50 116 72C112 100 88 116 64 116C40 116 16 100 12 72C8 50 10 28 16 8L40 38C46 36 54 34 64 34Z", fur)
                  + flat("M92 40L109 16C114 32 116 52 113 72C109 96 90 110 72 113C106 92 104 62 92 40Z", "#1B1828") + mirrored(flat("M21 20L34 40L20 48Z", "#FF8FA0"))
                  + mirrored(path("M26 60C36 50 50 54 56 68C46 78 32 76 26 60Z", "#B8F04A") + f'<ellipse cx="42" cy="64" rx="3.2" ry="8" fill="{INK}" stroke="none"/>' + path("M10 84L34 86M14 98L35 92", stroke="#8F88A8", stroke_width="3"))
                  + path("M57 82H71L64 90Z", "#FF8FA0", stroke_width="3.5") + path("M64 90C62 98 54 98 51 94M64 90C66 98 74 98 77 94", stroke="#B9B2D0", stroke_width="3.5"), 0, 4, 0.9))


def frog():
    skin, dark = "#6CCB3F", "#469C22"
    return avatar(sky("#FFE08A", "#F7C84A"),
                  place(mirrored(circle(36, 36, 20, skin)) + path("M64 36C100 36 122 56 122 78C122 104 96 118 64 118C32 118 6 104 6 78C6 56 28 36 64 36Z", skin)
                  + flat("M100 46C114 56 119 66 119 78C119 102 94 115 70 115C104 100 112 72 100 46Z", dark) + flat("M40 103C54 110 74 110 88 103C80 116 48 116 40 103Z", "#D8F2A0")
                  + mirrored(circle(37, 36, 13, WHITE) + circle(40, 37, 7, INK, stroke="none") + circle(37, 33, 2.8, WHITE, stroke="none") + circle(58, 70, 2, INK, stroke="none"))
                  + path("M20 78C40 100 88 100 108 78", stroke_width="5.5"), 0, 2, 0.92))


def duck():
    green, dark = "#1F9A5B", "#14713F"
    return avatar(sky("#FFD0A0", "#F9AE6B"),
                  path("M2 134C4 112 30 100 46 98H82C98 100 124 112 126 134Z", "#8A5A38") + path("M38 92H90V106C74 114 54 114 38 106Z", WHITE)
                  + path("M64 8C96 8 106 34 104 56C102 84 88 98 64 98C40 98 26 84 24 56C22 34 32 8 64 8Z", green) + flat("M86 16C102 30 102 46 101 56C99 80 84 94 70 95C94 78 98 42 86 16Z", dark)
                  + mirrored(circle(42, 46, 8.5, WHITE, stroke_width="4") + circle(44, 47, 4.4, INK, stroke="none"))
                  + path("M64 48C74 48 76 60 84 66C96 72 110 74 108 82C104 94 84 96 64 96C44 96 24 94 20 82C18 74 32 72 44 66C52 60 54 48 64 48Z", GOLD) + flat("M24 83C44 90 84 90 104 83C98 92 82 93 64 93C46 93 30 92 24 83Z", "#E08A00")
                  + path("M22 80C44 90 84 90 106 80", stroke_width="4") + mirrored(path("M57 62L55 68", stroke_width="4")))


# Aces, for VIPs: a ring of gold, and rays behind them.


def ace(light, dark, content):
    return avatar(flat("M0 0H128V128H0Z", dark) + rays(10, light), place(content, 0, 3, 0.92), ring(GOLD))


CROWN = path("M30 34L24 2L46 18L64 -4L82 18L104 2L98 34Z", GOLD) + flat("M84 20L99 8L95 32H80Z", "#E08A00") + circle(64, 24, 5, RED, stroke_width="3.5")


def lion():
    mane, fur = "#B5561C", "#FFC25E"
    return ace("#6B3FC4", "#5630A8",
               path(star(14, 66, 54, 64, 70), mane) + flat("M80 12L128 60L110 120L70 132C112 96 108 44 80 12Z", "#8A3C10", opacity="0.5") + mirrored(circle(30, 42, 11, fur))
               + path("M64 28C90 28 100 46 98 66L92 92C86 110 74 114 64 114C54 114 42 110 36 92L30 66C28 46 38 28 64 28Z", fur) + flat("M82 34C94 42 96 54 95 66L89 91C84 106 74 111 68 111C88 86 92 56 82 34Z", "#E8962E")
               + mirrored(path("M38 62L56 66L46 74C40 72 38 68 38 62Z", WHITE, stroke_width="4") + circle(48, 68, 3.2, INK, stroke="none")) + path("M58 62H70L74 84H54Z", "#FFD98E", stroke="none")
               + path("M52 84H76L64 97Z", INK) + path("M64 96C62 106 52 106 48 100M64 96C66 106 76 106 80 100", stroke_width="4") + place(CROWN, 0, 5, 0.72))


def dragon():
    skin, dark = "#D6322A", "#96191A"
    return ace("#2E3D50", "#1E2A3A",
               mirrored(path("M40 40C22 34 14 18 18 0C28 12 42 14 54 28Z", "#F5E3C4") + path("M28 70L2 56L12 82L4 100L32 92Z", dark))
               + path("M64 22C82 22 96 34 100 54L96 74L84 88L86 108C80 122 48 122 42 108L44 88L32 74L28 54C32 34 46 22 64 22Z", skin) + flat("M80 28C92 36 96 46 97 54L93 73L81 87L83 107C80 116 72 117 68 117C80 88 86 56 80 28Z", dark, opacity="0.75")
               + mirrored(path("M34 50L58 64L54 72C44 72 36 66 34 50Z", GOLD) + path("M50 58V70", stroke_width="4") + path("M50 98L56 102", stroke_width="5"))
               + path("M64 24L70 36L64 50L58 36Z", GOLD, stroke_width="3.5") + path("M42 108C54 114 74 114 86 108", stroke_width="4") + flat("M50 110L54 122L58 112ZM70 112L74 122L78 110Z", WHITE))


def gold_helmet():
    return ace("#2F7FD6", "#1D5FAE",
               path("M10 134C10 112 32 106 46 104H82C96 106 118 112 118 134Z", WHITE) + path("M26 86C14 30 36 8 64 8C92 8 114 30 102 86L90 108H38Z", GOLD) + flat("M86 16C108 34 104 66 99 85L88 105H74C98 74 98 40 86 16Z", "#E08A00")
               + path("M28 46C48 32 80 32 100 46C104 66 98 84 84 90H44C30 84 24 66 28 46Z", "#2A2350") + flat("M36 52C50 42 66 41 78 43L56 84H46C36 78 33 66 36 52Z", "#7B5CF0") + flat("M84 45L93 49L76 84H66Z", "#5BE3D0")
               + path(star(5, 13, 6, 64, 22), WHITE, stroke_width="3.5") + mirrored(circle(25, 72, 9, WHITE)) + path("M50 100H78", stroke_width="5"))


def phoenix():
    return ace("#3B2A6B", "#291B50",
               path("M64 126C28 122 12 96 14 66C22 76 28 78 32 76C22 54 30 30 46 14C46 28 52 36 58 36C58 22 64 8 78 0C74 18 86 26 90 40C96 36 98 30 98 22C114 42 112 62 104 76C108 76 112 72 114 66C118 96 100 122 64 126Z", "#FF6A1F")
               + flat("M64 118C36 114 24 96 26 84C34 90 42 88 44 82C38 64 44 50 52 44C56 54 62 56 68 50C68 40 72 30 76 24C76 38 84 46 88 56C94 70 92 80 88 86C96 88 100 86 104 82C102 102 88 116 64 118Z", GOLD)
               + path("M64 52C80 52 88 64 88 76C88 94 78 108 64 116C50 108 40 94 40 76C40 64 48 52 64 52Z", "#FFF0B8") + mirrored(path("M42 70L60 78L56 84C48 84 42 80 42 70Z", RED, stroke_width="4")) + path("M64 80L73 90L64 108L55 90Z", "#E08A00"))


def marshal():
    hair = "#EEF3FA"
    return ace("#E0495E", "#BF2F46",
               path("M24 112C10 50 26 14 64 14C102 14 118 50 104 112Z", hair) + suit("#1E2F52", "#121D36", GOLD) + mirrored(path("M10 112C18 102 32 98 42 100L40 110C30 108 20 112 14 120Z", GOLD, stroke_width="4"))
               + head("tan", ears=False) + eyes("#6B3FC4", "#9DB0C6", 3) + SMIRK + path("M30 68C24 30 44 18 64 18C84 18 104 30 98 68C94 50 84 42 64 30C46 44 36 50 30 68Z", hair)
               + path("M26 34C26 2 102 2 102 34Z", "#1E2F52") + path("M22 36C48 26 80 26 106 36C104 48 84 40 64 40C44 40 24 48 22 36Z", GOLD) + path(star(5, 10, 4.6, 64, 19), GOLD, stroke_width="3"))


def robot():
    return ace("#1FA8A0", "#138780",
               path("M64 2V20", stroke_width="6") + circle(64, 4, 7, RED) + path("M8 134C12 112 36 108 44 106H84C92 108 116 112 120 134Z", "#4A6079")
               + path("M36 18H92L106 34V84L92 106H36L22 84V34Z", "#DCE6EF") + flat("M90 21L103 35V83L90 103H76L88 84V34Z", "#A3B6C9") + mirrored(path("M22 44H10V72H22Z", GOLD))
               + path("M32 42H96V70H32Z", "#14263E") + mirrored(circle(48, 56, 8, "#5BE3D0", stroke="none") + circle(46, 54, 2.8, WHITE, stroke="none")) + path("M44 82H84V94H44Z", "#4A6079") + path("M54 83V93M64 83V93M74 83V93", stroke_width="3.5"))


def ghost_ace():
    return ace("#4A5C74", "#35455A", path("M2 134C8 112 34 108 50 106H78C94 108 120 112 126 134Z", "#7A4A28") + mirrored(path("M50 104L64 122L44 130L24 112Z", "#F5E3C4")) + place(SKULL, 0, -8, 0.86)
               + path("M26 40C24 -2 104 -2 102 40C80 32 48 32 26 40Z", "#7A4A28") + flat("M86 8C100 18 100 30 99 37L84 34Z", "#54311A"))


def panther():
    fur = "#272F63"
    return ace("#F2A52E", "#D9861A",
               mirrored(circle(30, 28, 15, fur) + circle(31, 29, 6.5, "#5B6BC0", stroke="none")) + path("M64 16C96 16 108 40 106 62L98 92C90 110 78 116 64 116C50 116 38 110 30 92L22 62C20 40 32 16 64 16Z", fur)
               + flat("M88 24C102 38 104 52 103 62L95 91C88 106 78 112 70 113C96 84 98 48 88 24Z", "#171C42") + mirrored(path("M30 54L58 68L52 74C42 76 32 70 30 54Z", "#5BE3D0") + path("M48 62V72", stroke_width="4"))
               + path("M64 76C78 76 84 86 82 96C78 108 50 108 46 96C44 86 50 76 64 76Z", "#43509E", stroke_width="3.5") + path("M54 80H74L64 91Z", INK) + flat("M52 100L56 111L60 102ZM68 102L72 111L76 100Z", WHITE))


# Flags of squadrons: plain fields, and what one could paint on a tail.


def flag(field, sign):
    return avatar(field, sign, ring(WHITE))


def field(colour):
    return flat("M0 0H128V128H0Z", colour)


def sign(drawing, size=0.6, x=0, y=0, turn=0):
    return place(drawing, x, y, size, turn)


CHECKS = "".join(f"M{16 * x} {16 * y}h16v16h-16Z" for x in range(8) for y in range(8) if (x + y) % 2)
SEVEN = path("M42 34H88V46L68 96H50L70 50H42Z", WHITE, stroke_width="7")
COMPASS = path(star(4, 44, 13), "#E08A00", transform="rotate(45 64 64)") + path(star(4, 64, 15), GOLD) + path("M64 0L75 53L64 64Z", WHITE, stroke_width="4") + circle(64, 64, 7, RED)
ANCHOR = (path("M64 40V112M38 52H90M22 74C24 100 44 112 64 112C84 112 104 100 106 74", stroke_width="22") + path("M64 40V112M38 52H90M22 74C24 100 44 112 64 112C84 112 104 100 106 74", stroke=WHITE, stroke_width="11")
          + circle(64, 24, 15, stroke_width="20") + circle(64, 24, 15, stroke=WHITE, stroke_width="9"))
PAPER_PLANE = path("M4 62L124 10L92 112L58 82L44 108L40 74Z", WHITE) + flat("M40 74L124 10L58 82L44 108Z", MIST) + path("M40 74L124 10L58 82")
SEA = "".join(path(f"M-8 {y}" + "q9 -9 18 0t18 0t18 0t18 0t18 0t18 0t18 0t18 0", stroke=WHITE, stroke_width="5") for y in (90, 106))
FLAGS = [
    flag(field("#F2F6FA") + flat("M-10 98L64 30L138 98V136L64 68L-10 136Z", RED) + flat("M-10 52L64 -16L138 52V68L64 0L-10 68Z", RED), ""),
    flag(field("#17407A"), sign(COMPASS, 0.78)),
    flag(field("#FFD23E") + flat(CHECKS, "#16202F"), sign(circle(64, 64, 54, RED, stroke_width="8") + SEVEN, 0.56)),
    flag(field("#FFC45E") + circle(64, 66, 30, "#F0552E", stroke="none") + flat("M0 76H128V128H0Z", "#1C5A96"), SEA),
    flag(field("#10907F") + flat("M0 76H128V92H0Z", WHITE), sign(JET, 0.78, 0, -4, 45)),
    flag(field("#1A2030") + flat("M0 0H20L128 108V128H108L0 20Z", RED), sign(ANCHOR, 0.62)),
    flag(field("#6B3FC4") + flat("M0 0H64V128H0Z", "#8E5CF0"), sign(BOLT, 0.82)),
    flag(field("#3DA558") + flat("M0 0H128L0 128Z", "#F2F6FA"), sign(SPADE, 0.62)),
    flag(field("#BFE6FF") + flat("M-6 128L38 50L58 84L82 34L134 128Z", "#2B5278") + flat("M38 50L27 70L36 66L44 74L49 69ZM82 34L68 63L78 57L88 68L97 60Z", WHITE), ""),
    flag(field("#F0707F") + path("M8 104C30 112 44 100 50 84", stroke=WHITE, stroke_width="5", stroke_dasharray="2 10"), sign(PAPER_PLANE, 0.62, 8, -4)),
]

# Their numbers follow from their places, and players wear them: new ones come last.
PEOPLE = [youngster, controller, cadet, visor_up, redhead, mechanic, shades, night_pilot]
SQUADRON = [fox, wolf, masked, stunt_flyer, veteran, penguin, owl, shark, duck, tiger, eagle, bear, cat, frog]
ACES = [gold_helmet, robot, ghost_ace, panther, marshal, dragon, phoenix, lion]


def make(folder):
    folder.mkdir(parents=True, exist_ok=True)
    drawings = [draw() for draw in (*PEOPLE, *SQUADRON, *ACES)] + FLAGS
    for number, drawing in enumerate(drawings, 1):
        (folder / f"Avatar_{number}.svg").write_text(drawing)
