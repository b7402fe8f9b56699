#!/usr/bin/env python3
"""Paints the pictures of the operations page (ActBanner_…, Act_…): a sky for each festival, from which presents come down."""

import math
import random
from pathlib import Path

import usage

SPRITES = Path(__file__).parents[2] / "assets/ui/sprites"
INK = "#12243B"
WIDTH, HEIGHT = 660, 264
MORE_SKY = 240  # on the left of festivals, for wide screens

# Each festival: its sky from top to horizon, its land, the colours of its presents, and what is in the air.
FESTIVALS = {
    "Christmas": ("#16285C", "#7C6BB5", "#F3F8FF", ("#F04A3E", "#3DBB62", "#FFC533"), "snow"),
    "NewYear": ("#0B1638", "#3A3F8F", "#1C2A5A", ("#FFC533", "#4FB0F7", "#F04A3E"), "fireworks"),
    "Winter": ("#4C8FD6", "#D3ECFB", "#FFFFFF", ("#4FB0F7", "#8E5CF0", "#FFFFFF"), "snow"),
    "ValentinesDay": ("#B8477F", "#FFC2A8", "#7A2F62", ("#F04A3E", "#FF9DB5", "#FFFFFF"), "hearts"),
    "WomensDay": ("#5AA0E0", "#FFE3C4", "#5DAA57", ("#FFC533", "#FF9DB5", "#8E5CF0"), "petals"),
    "EasterDay": ("#54A1EB", "#DDF3D8", "#63B85C", ("#FFC533", "#FF9DB5", "#63D685"), "petals"),
    "LaborsDay": ("#2C6FBF", "#FFD79A", "#4E6E8E", ("#F04A3E", "#FFC533", "#4FB0F7"), "stars"),
    "DragonBoatFestival": ("#1F7F8C", "#F6E3A8", "#2C6B4F", ("#3DBB62", "#F04A3E", "#FFC533"), "petals"),
    "FrenchAirForce": ("#2B5BB5", "#E9F1FA", "#4F7FA8", ("#2479D0", "#FFFFFF", "#F04A3E"), "stars"),
    "MiddleAutumn": ("#14204F", "#C98A5B", "#3B2F55", ("#FFC533", "#FF8A1F", "#F04A3E"), "lanterns"),
    "Halloween": ("#23143F", "#E0712B", "#1B1230", ("#FF8A1F", "#8E5CF0", "#3DBB62"), "stars"),
    "Thanksgiving": ("#B5602C", "#FFDFA0", "#7A4522", ("#FF8A1F", "#F04A3E", "#FFC533"), "petals"),
}


def heart(x, y, size):
    return f"M{x} {y + size}C{x - 2 * size} {y - size / 2} {x - size / 2} {y - 1.4 * size} {x} {y - size / 3}C{x + size / 2} {y - 1.4 * size} {x + 2 * size} {y - size / 2} {x} {y + size}Z"


def star(x, y, size):
    corners = [(x + size * (1 if i % 2 == 0 else 0.42) * math.sin(i * math.pi / 5),
                y - size * (1 if i % 2 == 0 else 0.42) * math.cos(i * math.pi / 5)) for i in range(10)]
    return "M" + "L".join(f"{a:.1f} {b:.1f}" for a, b in corners) + "Z"


def in_the_air(kind, colours, chance):
    """Small things all over the sky."""
    for i in range(62):
        x, y, size = chance.uniform(-MORE_SKY, WIDTH), chance.uniform(0, HEIGHT * 0.8), chance.uniform(1.5, 4.5)
        colour = colours[i % len(colours)]
        if kind == "snow":
            yield f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{size:.1f}" fill="#FFFFFF" opacity="{chance.uniform(0.5, 1):.2f}"/>'
        elif kind == "hearts" and i % 3 == 0:
            yield f'<path d="{heart(x, y, 2 * size)}" fill="{colour}" opacity="0.8"/>'
        elif kind == "petals" and i % 2 == 0:
            yield f'<ellipse cx="{x:.0f}" cy="{y:.0f}" rx="{2 * size:.1f}" ry="{size:.1f}" fill="{colour}" opacity="0.8" transform="rotate({chance.uniform(0, 180):.0f} {x:.0f} {y:.0f})"/>'
        elif kind == "stars" and i % 2 == 0:
            yield f'<path d="{star(x, y, 2 * size)}" fill="#FFF3C4" opacity="0.85"/>'
        elif kind == "lanterns" and i % 4 == 0:
            yield (f'<ellipse cx="{x:.0f}" cy="{y:.0f}" rx="{5 * size:.1f}" ry="{5 * size:.1f}" fill="#FFB45E" opacity="0.25"/>'
                   f'<ellipse cx="{x:.0f}" cy="{y:.0f}" rx="{2 * size:.1f}" ry="{2.4 * size:.1f}" fill="{colour}"/>')
        elif kind == "fireworks" and i % 7 == 0:
            rays = "".join(f"M{x + 10 * math.cos(a):.0f} {y + 10 * math.sin(a):.0f}L{x + 9 * size * math.cos(a):.0f} {y + 9 * size * math.sin(a):.0f}"
                           for a in (k * math.pi / 6 for k in range(12)))
            yield f'<path d="{rays}" stroke="{colour}" stroke-width="3" stroke-linecap="round" fill="none"/>'


def present(x, y, size, colours):
    """A box below a parachute."""
    first, second, third = colours
    return (
        f'<g transform="translate({x} {y}) scale({size})" stroke="{INK}" stroke-width="4" stroke-linejoin="round">'
        f'<path d="M-44 0L-14 62M44 0L14 62M-16 2L-8 62M16 2L8 62" fill="none" stroke-width="2.5"/>'
        f'<path d="M-44 2C-44 -56 44 -56 44 2C34 -8 24 -8 15 2C8 -8 -8 -8 -15 2C-24 -8 -34 -8 -44 2Z" fill="{first}"/>'
        f'<path d="M-15 2C-18 -26 -8 -40 0 -42C8 -40 18 -26 15 2C8 -8 -8 -8 -15 2Z" fill="{third}" stroke-width="3"/>'
        f'<path d="M-22 62H22V98H-22Z" fill="{second}"/><path d="M-5 62H5V98H-5Z" fill="{third}" stroke-width="2"/>'
        f'<path d="M0 62C-22 40 -26 62 0 62C26 62 22 40 0 62Z" fill="{third}" stroke-width="3"/></g>'
    )


def missile(x, y, size, colours):
    return (
        f'<g transform="translate({x} {y}) rotate(-32) scale({size})" stroke="{INK}" stroke-width="4" stroke-linejoin="round">'
        f'<path d="M-110 0L-86 -9V9Z" fill="{colours[0]}"/><path d="M-84 -12L-104 -30H-76L-56 -12ZM-84 12L-104 30H-76L-56 12Z" fill="{colours[1]}"/>'
        f'<path d="M-84 -12H52C72 -12 84 -6 92 0C84 6 72 12 52 12H-84Z" fill="#F3F8FF"/><path d="M52 -12C72 -12 84 -6 92 0C84 6 72 12 52 12Z" fill="{colours[1]}"/>'
        f'<path d="M-10 -12L-34 -34H-8L26 -12ZM-10 12L-34 34H-8L26 12Z" fill="{colours[2]}"/></g>'
    )


def drawn(x, y, size, turn, parts):
    return f'<g transform="translate({x} {y}) rotate({turn}) scale({size})" stroke="{INK}" stroke-width="4" stroke-linejoin="round">{parts}</g>'


def fighter(x, y, size, colours):
    """A plane from above, on its way up."""
    first, second, third = colours
    return drawn(x, y, size, 28, (
        f'<path d="M-14 84L-26 108H-8L0 92L8 108H26L14 84Z" fill="{second}"/>'
        f'<path d="M-12 -8L-78 46V62L-12 50ZM12 -8L78 46V62L12 50Z" fill="{first}"/>'
        f'<path d="M0 -92C12 -64 16 -30 16 10L13 86H-13L-16 10C-16 -30 -12 -64 0 -92Z" fill="#F3F8FF"/>'
        f'<path d="M0 -56C8 -42 9 -26 7 -12H-7C-9 -26 -8 -42 0 -56Z" fill="{third}" stroke-width="3"/>'))


def cup(x, y, size, colours):
    """What the winner gets."""
    first, second, third = colours
    return drawn(x, y, size, 0, (
        f'<path d="M-42 -52C-84 -56 -80 4 -26 6M42 -52C84 -56 80 4 26 6" fill="none" stroke-width="16"/>'
        f'<path d="M-42 -52C-84 -56 -80 4 -26 6M42 -52C84 -56 80 4 26 6" fill="none" stroke="{first}" stroke-width="8"/>'
        f'<path d="M-46 -68H46C46 -10 30 24 10 28V50H32V68H-32V50H-10V28C-30 24 -46 -10 -46 -68Z" fill="{first}"/>'
        f'<path d="{star(0, -24, 22)}" fill="{third}" stroke-width="3"/><path d="M-40 68H40V84H-40Z" fill="{second}"/>'))


def gem(x, y, size, colours):
    first, second, third = colours
    return drawn(x, y, size, -8, (
        f'<path d="M-34 -40H34L62 -8L0 62L-62 -8Z" fill="{first}"/><path d="M-34 -40L-20 -8H-62ZM34 -40L20 -8H62Z" fill="{third}" stroke-width="3"/>'
        f'<path d="M-20 -8H20L0 62Z" fill="{second}" stroke-width="3"/>'))


def coin(x, y, size, colours):
    first, second, third = colours
    return drawn(x, y, size, -14, (
        f'<ellipse cx="5" cy="5" rx="46" ry="50" fill="{second}"/><ellipse rx="46" ry="50" fill="{first}"/>'
        f'<ellipse rx="34" ry="38" fill="none" stroke="{second}" stroke-width="4"/><path d="{star(0, 0, 26)}" fill="{third}" stroke-width="3"/>'))


def mug(x, y, size, colours):
    """Something hot for the crew."""
    first, second, third = colours
    return drawn(x, y, size, 0, (
        f'<path d="M-20 -62C-34 -80 -8 -88 -20 -106M8 -62C-6 -80 20 -88 8 -106" fill="none" stroke="#FFFFFF" stroke-width="8" stroke-linecap="round" opacity="0.8"/>'
        f'<path d="M40 -24C84 -30 82 34 36 30" fill="none" stroke-width="18"/><path d="M40 -24C84 -30 82 34 36 30" fill="none" stroke="{first}" stroke-width="9"/>'
        f'<path d="M-50 -44H44L38 48C36 58 -42 58 -44 48Z" fill="{first}"/><ellipse cx="-3" cy="-44" rx="47" ry="10" fill="{second}"/>'
        f'<path d="{star(-4, 8, 24)}" fill="{third}" stroke-width="3"/>'))


def camera(x, y, size, colours):
    first, second, third = colours
    return drawn(x, y, size, -10, (
        f'<path d="M-30 -36L-20 -58H20L30 -36Z" fill="{second}"/><path d="M-74 -38H74V50H-74Z" fill="{first}"/><path d="M-74 -8H74V30H-74Z" fill="{second}" stroke-width="3"/>'
        f'<circle cy="8" r="38" fill="#F3F8FF"/><circle cy="8" r="26" fill="{INK}"/><circle cx="-8" cy="0" r="8" fill="#FFFFFF" stroke="none"/>'
        f'<path d="M44 -28H64V-16H44Z" fill="{third}" stroke-width="3"/><path d="{star(92, -62, 30)}" fill="#FFF3C4" stroke-width="3"/>'))


def rocket(x, y, size, colours):
    """A firework, which one can trade."""
    first, second, third = colours
    return drawn(x, y, size, 24, (
        f'<path d="M0 20V116" stroke-width="12"/><path d="M0 20V114" stroke="{second}" stroke-width="5"/>'
        f'<path d="M-26 -40H26V44H-26Z" fill="{first}"/><path d="M-26 -22L26 -2V18L-26 -2ZM-26 18L26 38V44H-10L-26 38Z" fill="{third}" stroke-width="3"/>'
        f'<path d="M-34 -40L0 -96L34 -40Z" fill="{second}"/>'))


def climb(x, y, size, colours):
    """Steps that lead up to a diamond."""
    first, second, third = colours
    return drawn(x, y, size, 0, (
        f'<path d="M-54 30H-18V84H-54Z" fill="{second}"/><path d="M-18 -4H18V84H-18Z" fill="{third}"/><path d="M18 -38H54V84H18Z" fill="{second}"/>'
        f'<path d="M18 -104H54L70 -84L36 -46L2 -84Z" fill="{first}"/><path d="M26 -84H46L36 -46Z" fill="{third}" stroke-width="3"/>'))


def ticket(x, y, size, colours):
    """What a code is good for."""
    first, second, third = colours
    return drawn(x, y, size, -12, (
        f'<path d="M-92 -48H92V-16A16 16 0 0 0 92 16V48H-92V16A16 16 0 0 0 -92 -16Z" fill="{first}"/>'
        f'<path d="M44 -44V44" stroke="{second}" stroke-width="5" stroke-dasharray="9 9"/><path d="{star(-54, 0, 17)}" fill="{third}" stroke-width="3"/>'
        f'<path d="M-24 -14H24M-24 14H6" stroke="{second}" stroke-width="11" stroke-linecap="round"/>'))


def formation(colour):
    """Three planes that draw trails over the sky."""
    plane = "M30 0L4 -4L-10 -20H-17L-10 -4L-22 -3L-28 -10H-32L-29 0L-32 10H-28L-22 3L-10 4L-17 20H-10L4 4Z"
    return "".join(
        f'<g transform="translate({x} {y}) rotate(-14) scale({size})"><path d="M-34 0H-260" stroke="#FFFFFF" stroke-width="5" opacity="0.45"/>'
        f'<path d="{plane}" fill="{colour}"/></g>' for x, y, size in ((356, 62, 1), (300, 48, 0.8), (318, 96, 0.8)))


def land(colour):
    return (f'<path d="M-240 220C-140 240 -60 226 0 214C90 176 150 196 236 208C330 222 420 168 520 190C580 202 620 196 660 186V264H-240Z" fill="{colour}" opacity="0.55"/>'
            f'<path d="M-240 230C-160 216 -80 250 0 238C120 206 210 240 330 232C450 224 540 210 660 236V264H-240Z" fill="{colour}"/>')


def scene(name, left, top, horizon, ground, colours, air, falling):
    return (
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH + left}" height="{HEIGHT}" viewBox="{-left} 0 {WIDTH + left} {HEIGHT}">'
        f'<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop stop-color="{top}"/><stop offset="1" stop-color="{horizon}"/></linearGradient>'
        f'<path d="M{-left} 0H{WIDTH}V{HEIGHT}H{-left}Z" fill="url(#sky)"/><circle cx="170" cy="150" r="46" fill="#FFF3D6" opacity="0.8"/>'
        + "".join(in_the_air(air, colours, random.Random(name))) + land(ground) + formation("#FFFFFF") + "".join(falling) + "</svg>\n"
    )


# What stands for each activity, on a sky of its own.
ACTIVITIES = {
    "DailyFight": ("#2C6FBF", "#BFE3FA", "#4E7F5E", ("#F04A3E", "#2479D0", "#4FB0F7"), fighter),
    "SumFight": ("#3B2A6E", "#F2A65E", "#4A3350", ("#FFC533", "#8E5CF0", "#FFFFFF"), cup),
    "FestivalLogin": ("#1F7F8C", "#D8F3E0", "#3C7F5A", ("#F04A3E", "#FFC533", "#FFFFFF"), present),
    "BigFight": ("#7A2230", "#FFB36B", "#4A2430", ("#FFC533", "#F04A3E", "#FFFFFF"), cup),
    "DailyCharge": ("#5A2C8C", "#E3B5F0", "#3E2460", ("#FF9DB5", "#8E5CF0", "#FFFFFF"), gem),
    "SumCharge": ("#16286C", "#8FA8F0", "#1E2F6A", ("#4FB0F7", "#2479D0", "#FFFFFF"), gem),
    "DailyConsume": ("#9A5A20", "#FFE0A0", "#6E4A2A", ("#FFC533", "#E08A1F", "#FFF3C4"), coin),
    "SumConsume": ("#1E6A4A", "#D6F0B0", "#2F5A3A", ("#FFC533", "#E08A1F", "#FFF3C4"), coin),
    "DailyPeriod": ("#C46A3A", "#FFE3B8", "#7A4A3A", ("#F04A3E", "#6B3A22", "#FFFFFF"), mug),
    "DailyShare": ("#1F6FA8", "#FFE9C4", "#2F6A6A", ("#F04A3E", "#F3F8FF", "#FFC533"), camera),
    "FestivalShare": ("#4A2C7A", "#FFB9A0", "#3A2858", ("#FFC533", "#8E5CF0", "#FFFFFF"), camera),
    "FestivalExchange": ("#0B1638", "#7A4FA8", "#1C2A5A", ("#F04A3E", "#FFC533", "#FFFFFF"), rocket),
    "Fundation": ("#1B4E8C", "#BFF0E0", "#2F6B5A", ("#4FB0F7", "#FFC533", "#FFF3C4"), climb),
    "GiftCode": ("#2F7A8C", "#FFE9C9", "#3C6A5A", ("#FFC533", "#9A5A20", "#F04A3E"), ticket),
    "RegisterReward": ("#1A57B8", "#CCE6F5", "#3DBB62", ("#F04A3E", "#FFC533", "#4FB0F7"), present),
    "SignReward": ("#3D7CC9", "#FFE3C4", "#2B5278", ("#8E5CF0", "#FFC533", "#3DBB62"), present),
    "WeekendGratia": ("#2479D0", "#A8DBFA", "#2B5278", ("#FFC533", "#F04A3E", "#4FB0F7"), missile),
}

for tag, (top, horizon, ground, colours, air) in FESTIVALS.items():
    presents = (present(500, 66, 1.15, colours), present(596, 120, 0.8, colours[1:] + colours[:1]), present(420, 150, 0.6, colours[2:] + colours[:2]))
    (SPRITES / f"ActBanner_{tag}.svg").write_text(scene(tag, MORE_SKY, top, horizon, ground, colours, air, presents))
for name, (top, horizon, ground, colours, thing) in ACTIVITIES.items():
    things = (thing(500, 112, 1, colours), thing(610, 170, 0.55, colours), thing(404, 176, 0.5, colours))
    (SPRITES / f"Act_{name}.svg").write_text(scene(name, 0, top, horizon, ground, colours, "stars", things))
