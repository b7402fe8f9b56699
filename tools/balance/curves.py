"""Draws how ninety days went: curves.py FOLDER (docs/pictures/days.svg), from the evenings that `pilots days FOLDER` keeps.

Also says what was amiss: days that brought nothing new, and things that only pile up or are always missing.
"""

import json
import sys
from pathlib import Path

PICTURE = Path(__file__).parents[2] / "docs/pictures/days.svg"
COLORS = ("#2878b5", "#d9720b", "#3a923a")
CURVES = {
    "Level": lambda e: e["level"],
    "Medals": lambda e: e["medals"],
    "Planes": lambda e: e["planes"],
    "Gold in the evening": lambda e: e["gold"],
    "Diamonds in the evening": lambda e: e["diamonds"],
    "Chips in the evening": lambda e: e["things"]["T1"],
}
WIDTH, HEIGHT, LEFT, TOP, ACROSS = 300, 170, 64, 34, 3


def read(folder):
    people = {}
    for person in sorted(Path(folder).iterdir()):
        evenings = [json.loads(path.read_text()) for path in person.glob("*/evening.json")]
        if evenings:
            people[person.name] = sorted(evenings, key=lambda evening: evening["day"])
    return people


def short(number):
    return f"{number / 1000:g}k" if number >= 1000 else f"{number:g}"


def top_of(values):
    """A round number above them, which four lines share well."""
    step = 4
    while step < max(values):
        step *= 2.5 if str(step).startswith("4") else 2
    return step


def panel(title, people, value, days):
    values = [value(evening) for evenings in people.values() for evening in evenings]
    top = top_of(values)
    yield f'<text x="0" y="-10" font-weight="bold">{title}</text>'
    for part in range(5):
        y = HEIGHT * (1 - part / 4)
        yield f'<path d="M0 {y:g}H{WIDTH}" stroke="#ddd"/><text x="-6" y="{y + 4:g}" text-anchor="end">{short(top * part / 4)}</text>'
    for day in range(0, days + 1, max(days // 6 // 5 * 5, 5)):
        yield f'<text x="{WIDTH * day / days:g}" y="{HEIGHT + 16}" text-anchor="middle">{day}</text>'
    for evenings, color in zip(people.values(), COLORS):
        points = " ".join(f"{WIDTH * e['day'] / days:.1f},{HEIGHT * (1 - value(e) / top):.1f}" for e in evenings)
        yield f'<polyline points="{points}" fill="none" stroke="{color}" stroke-width="2"/>'


def draw(people):
    days = max(evenings[-1]["day"] for evenings in people.values())
    wide, high = WIDTH + LEFT + 16, HEIGHT + TOP + 30
    rows = -(-len(CURVES) // ACROSS)
    lines = [f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {ACROSS * wide} {rows * high + 34}" font-family="sans-serif" font-size="13" fill="#222">',
             '<rect width="100%" height="100%" fill="#fff"/>']  # fmt: skip
    for place, (title, value) in enumerate(CURVES.items()):
        lines.append(f'<g transform="translate({LEFT + place % ACROSS * wide} {TOP + place // ACROSS * high})">')
        lines += [*panel(title, people, value, days), "</g>"]
    for place, (name, color) in enumerate(zip(people, COLORS)):
        x, y = LEFT + 200 * place, rows * high + 16
        lines.append(f'<path d="M{x} {y}h24" stroke="{color}" stroke-width="3"/><text x="{x + 32}" y="{y + 4}">{name}</text>')
    PICTURE.write_text("\n".join([*lines, "</svg>\n"]))


NEWS = ("bought", "upgrades", "technologies", "equipment", "stars")


def find_faults(name, evenings):
    idle = [e["day"] for e in evenings if not any(word in (e["deeds"] or "") for word in NEWS)]
    if idle:
        print(f"{name}: nothing new on days {idle}")
    last, before = evenings[-1], evenings[len(evenings) * 2 // 3]
    for thing, amount in last["things"].items():
        if amount == before["things"][thing] == 0:
            print(f"{name}: never has {thing}")
        elif amount > 100 and amount > 1.3 * before["things"][thing]:
            print(f"{name}: {thing} piles up: {before['things'][thing]}, then {amount}")


def main():
    people = read(sys.argv[1])
    draw(people)
    for name, evenings in people.items():
        find_faults(name, evenings)


if __name__ == "__main__":
    main()
