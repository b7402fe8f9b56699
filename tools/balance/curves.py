#!/usr/bin/env python3
"""Draws what programs have played: curves.py [FOLDER] (missions.svg and days.svg in docs/pictures).

How missions end stands in tests/pilots/chances.json. The folder has the evenings that `pilots days FOLDER` keeps; the script also
says what a day brought in the end, by source, and what was amiss: days without anything new, and things that only pile up or
never come.
"""

import json
import sys
from collections import defaultdict
from pathlib import Path

import usage

ROOT = Path(__file__).parents[2]
PICTURES = ROOT / "docs/pictures"
COLORS = ("#d9720b", "#2878b5", "#3a923a")
WIDTH, HEIGHT, LEFT, TOP, ACROSS = 300, 170, 64, 34, 3
DAYS = {
    "Level": lambda e: e["level"],
    "Medals": lambda e: e["medals"],
    "Planes": lambda e: e["planes"],
    "Gold in the evening": lambda e: e["gold"],
    "Diamonds in the evening": lambda e: e["diamonds"],
    "Chips in the evening": lambda e: e["things"]["T1"],
}
PLANES = ("neglected plane", "usual plane", "fully improved plane")
MISSIONS = {  # by GameMode
    301: "Defence", 302: "Duel", 303: "Survival", 304: "Blitz", 305: "Undercover",
    306: "Sweep", 307: "Drone hunt", 308: "Air raid", 309: "Boss",
}  # fmt: skip
NEWS = ("bought", "upgrades", "technologies", "equipment", "boosts", "stars")


def short(number):
    return f"{number / 1000:g}k" if number >= 1000 else f"{number:g}"


def top_of(values):
    """A round number above them, which four lines share well."""
    return next(top * 10**zeros for zeros in range(9) for top in (4, 8, 10, 20) if top * 10**zeros >= max(values))


def panel(title, curves):
    """Each curve is a list of points."""
    top, last = top_of([y for curve in curves for _, y in curve]), max(x for curve in curves for x, _ in curve)
    yield f'<text x="0" y="-10" font-weight="bold">{title}</text>'
    for part in range(5):
        y = HEIGHT * (1 - part / 4)
        yield f'<path d="M0 {y:g}H{WIDTH}" stroke="#ddd"/><text x="-6" y="{y + 4:g}" text-anchor="end">{short(top * part / 4)}</text>'
    for x in range(0, last + 1, 10 if last > 20 else 2):
        yield f'<text x="{WIDTH * x / last:.0f}" y="{HEIGHT + 16}" text-anchor="middle">{x}</text>'
    for curve, color in zip(curves, COLORS):
        points = " ".join(f"{WIDTH * x / last:.1f},{HEIGHT * (1 - y / top):.1f}" for x, y in curve)
        yield f'<polyline points="{points}" fill="none" stroke="{color}" stroke-width="2"/>'


def draw(name, panels, names):
    """Panels are titles with their curves, whose names are the same in all."""
    wide, high = WIDTH + LEFT + 16, HEIGHT + TOP + 30
    rows = -(-len(panels) // ACROSS)
    lines = [f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {ACROSS * wide} {rows * high + 34}" font-family="sans-serif" font-size="13" fill="#222">',
             '<rect width="100%" height="100%" fill="#fff"/>']  # fmt: skip
    for place, (title, curves) in enumerate(panels.items()):
        lines.append(f'<g transform="translate({LEFT + place % ACROSS * wide} {TOP + place // ACROSS * high})">')
        lines += [*panel(title, curves), "</g>"]
    for place, (text, color) in enumerate(zip(names, COLORS)):
        x, y = LEFT + 240 * place, rows * high + 16
        lines.append(f'<path d="M{x} {y}h24" stroke="{color}" stroke-width="3"/><text x="{x + 32}" y="{y + 4}">{text}</text>')
    (PICTURES / name).write_text("\n".join([*lines, "</svg>\n"]))


def draw_missions():
    won = defaultdict(list)
    for mode, level, _, wins, _ in json.loads((ROOT / "tests/pilots/chances.json").read_text()):
        won[mode, level].append(wins)
    levels = sorted({level for _, level in won})
    panels = {
        f"{name}: won of 100, by level": [[(level, won[mode, level][plane]) for level in levels] for plane in range(len(PLANES))]
        for mode, name in MISSIONS.items()
    }
    draw("missions.svg", panels, PLANES)


def read(folder):
    people = {}
    for person in sorted(Path(folder).iterdir()):
        evenings = [json.loads(path.read_text()) for path in person.glob("*/evening.json")]
        if evenings:
            people[person.name] = sorted(evenings, key=lambda evening: evening["day"])
    return people


def find_faults(name, evenings):
    idle = [e["day"] for e in evenings if not any(word in (e["deeds"] or "") for word in NEWS)]
    if idle:
        print(f"{name}: nothing new on days {idle}")
    last, before = evenings[-1], evenings[len(evenings) * 2 // 3]
    for thing, amount in last["things"].items():
        if not any(evening["things"][thing] for evening in evenings):
            print(f"{name}: never has {thing}")
        elif amount > 100 and amount > 1.3 * before["things"][thing]:
            print(f"{name}: {thing} piles up: {before['things'][thing]}, then {amount}")


def show_income(name, evenings, days=10):
    """The gold and diamonds of each source that brings a twentieth of all, on average of the last days."""
    sums = defaultdict(lambda: [0, 0])
    for evening in evenings[-days:]:
        for source, brought in evening["income"].items():
            for what, amount in enumerate(brought[:2]):
                sums[source][what] += max(amount, 0) / days
    for what, currency in enumerate(("gold", "diamonds")):
        whole = sum(brought[what] for brought in sums.values())
        found = sorted(((brought[what], source) for source, brought in sums.items() if brought[what] > whole / 20), reverse=True)
        print(f"{name}: {whole:,.0f} {currency} a day:", ", ".join(f"{amount:,.0f} {source}" for amount, source in found))


def main():
    draw_missions()
    if len(sys.argv) < 2:
        return
    people = read(sys.argv[1])
    draw("days.svg", {title: [[(e["day"], value(e)) for e in evenings] for evenings in people.values()] for title, value in DAYS.items()}, people)
    for name, evenings in people.items():
        show_income(name, evenings)
        find_faults(name, evenings)


if __name__ == "__main__":
    main()
