#!/usr/bin/env python3
"""Names what is wrong with translated texts, compared with the English ones.

    tools/texts.py             all languages that the game offers, and what others have so far
    tools/texts.py German      only this one, with all texts that it lacks
"""
import json
import re
import subprocess
import sys
from pathlib import Path

ASSETS = Path(__file__).resolve().parent.parent / "assets"
FOLDERS = ["languages", "resources/languages"]
FONTS = ["truetype/noto/NotoSans-Regular.ttf", "opentype/noto/NotoSansCJK-Regular.ttc"]
PLACE = r"\{\d+(?::[^{}]*)?\}"
MARK = r"</?(?:b|i|color|size)\b[^>]*>"


def read(folder, language, complain):
    """The texts of a file. One that nobody can read has none."""
    def unique(members):
        texts = {}
        for key, text in members:
            if key in texts:
                complain(folder, key, "is there twice")
            texts[key] = text
        return texts

    try:
        return json.loads((ASSETS / folder / f"{language}.json").read_text("utf-8"), object_pairs_hook=unique)
    except ValueError as error:
        complain(folder, "", f"can't be read: {error}")
        return {}


def drawable():
    """The characters of the fonts for the game's languages."""
    characters = set("\n")
    for font in FONTS:
        path = f"/usr/share/fonts/{font}"
        ranges = subprocess.run(["fc-query", "--format", "%{charset} ", path], check=True, capture_output=True, text=True)
        for part in set(ranges.stdout.split()):
            first, _, last = part.partition("-")
            characters.update(map(chr, range(int(first, 16), int(last or first, 16) + 1)))
    return characters


def faults(english, text, known):
    """What a translation has lost, or has too much."""
    for pattern, what in ((PLACE, "places"), (MARK, "marks")):
        wanted, there = sorted(re.findall(pattern, english)), sorted(re.findall(pattern, text))
        if pattern == PLACE:  # a sentence may name somebody twice
            wanted, there = sorted(set(wanted)), sorted(set(there))
        if wanted != there:
            yield f"has the {what} {' '.join(there) or 'none'}, not {' '.join(wanted) or 'none'}"
    if set("{}") & set(re.sub(PLACE, "", text)):
        yield "has a brace that belongs to no place"
    lines = [re.split(r"\n|\\n", each) for each in (english, text)]
    if len(lines[0]) != len(lines[1]):
        yield f"has {len(lines[1])} lines, not {len(lines[0])}"
    if text != text.strip() and english == english.strip():
        yield "begins or ends with a blank"
    if not text.strip():
        yield "is empty"
    if strange := sorted(set(text) - known):
        yield "has characters that can't be drawn: " + " ".join(f"{each} (U+{ord(each):04X})" for each in strange)


def check(language, known, wants_all):
    found = []

    def complain(folder, key, what):
        found.append(f"{folder}/{language}.json: {json.dumps(key, ensure_ascii=False)} {what}")

    for folder in FOLDERS:
        english, texts = read(folder, "English", lambda *_: None), read(folder, language, complain)
        for key, text in texts.items():
            if key not in english:
                complain(folder, key, "is no key of an English text")
                continue
            for fault in faults(english[key], text, known):
                complain(folder, key, fault)
        # The game offers a language once it has nine tenths of the texts: see Translation.
        if wants_all or len(texts) >= 0.9 * len(english):
            for key in english.keys() - texts.keys():
                complain(folder, key, "is missing")
    return sorted(found)


def main():
    languages = sys.argv[1:] or sorted(path.stem for path in (ASSETS / FOLDERS[0]).glob("*.json"))
    known = drawable()
    found = [fault for language in languages for fault in check(language, known, bool(sys.argv[1:]))]
    print("\n".join(found))
    return 1 if found else 0


if __name__ == "__main__":
    sys.exit(main())
