#!/usr/bin/python3
"""Gives every text of the layouts the colour of the palette that is nearest to its own: run it after drawing new ones."""

import re
from pathlib import Path

from palette import COLOURS, colour, contrast

CONTENT = Path(__file__).resolve().parents[2] / "content"
TEXTS = [name for name in COLOURS if re.match("text|title|link|warning|said", name)]


def nearest(tint):
    if tint.upper() in COLOURS.values():
        return tint
    own = [int(tint[i : i + 2], 16) / 255 for i in (0, 2, 4)]
    return COLOURS[min(TEXTS, key=lambda name: sum((a - b) ** 2 for a, b in zip(own, colour(name))))]


def settle(label):
    return re.sub(r'("tint": "#)([0-9A-Fa-f]{6})', lambda tint: tint[1] + nearest(tint[2]), label[0])


if __name__ == "__main__":
    for name in TEXTS:
        ground = "button_gold_low" if name == "text_on_gold" else "glass"
        assert contrast(name, ground) >= 4.5, f"{name} is hard to read on {ground}"
    for ending in ("json", "prefab"):
        for path in CONTENT.rglob(f"*.{ending}"):
            text = path.read_text()
            settled = re.sub(r'"Label": \{[^{}]*\}', settle, text)
            if settled != text:
                path.write_text(settled)
                print(path.relative_to(CONTENT))
