#!/usr/bin/python3
"""Draws an icon for every item of the sample table: run it after adding items and commit what it wrote.

An icon's shape and colour follow from what kind of item it is, so a new item needs nothing here."""

import json
import sys
from pathlib import Path

import numpy
from PIL import Image

import item_glyphs
import skill_glyphs
from icons import all_icons
from make_theme import MARGIN, grow, place
from palette import colour

BUNDLES = Path(__file__).resolve().parents[2] / "content/bundles"
TINTS = {"1": "worth_1", "2": "worth_2", "3": "worth_3", "4": "worth_5"}  # by grade

# By kind, with a colour of its own where the grade's would mislead
SHAPES = {
    1: "coin", 2: "pill", 3: "bag", 4: "scroll", 5: "book", 6: "helmet", 7: "necklace", 8: "cloak", 9: "robe", 10: "hand",
    11: "ring", 12: "boots", 13: "sword", 14: "saber", 15: "jade_rings", 16: "great_saber", 17: "twin_blades", 18: "pipa",
    19: "broadsword", 20: "spear", 21: "vajra", 22: "paw", 27: "paw", 28: "cloak", 29: "robe", 30: "gift", 31: "chest",
    32: ("gem", "life"), 33: ("gem", "worth_4"), 34: ("gem", "worth_2"), 35: ("gem", "gold"), 36: ("gem", "worth_1"),
    37: ("gem", "line"), 38: ("gem", "mana"), 39: ("gem", "worth_4"), 40: "helmet", 41: "shield", 42: "hand",
    45: ("gem", "progress"), 46: ("gem", "line"), 47: "robe", 49: "astrolabe", 50: "bracelet", 51: "bracelet",
    52: "earring", 53: "lantern", 60: "sword", 61: "sword", 100: "darts",
}
POTIONS = {"(2)": ("potion", "life"), "(4)": ("potion", "mana")}  # by effect, from the second grade on in a bottle
VESSELS = {  # so that medicines offered side by side differ
    23: "gourd", 25: "jar", 29: "cup", 30: "jar", 31: "gourd", 32: "bowl", 34: "cup",
}
JEWELS = {*range(32, 40), 45, 46}
CUTS = {"1": "chip", "4": "set_gem"}  # of jewels, by grade; the others are gems
SINGLE = {  # materials look like nothing but themselves
    600: "pill", 1019: "hammer", 1020: "hammer", 1021: "hammer", 1032: ("hammer", "gold"), 1025: ("gem", "life"), 1029: "home", 1030: "map",
    1048: "fire", 1046: ("star", "gold"), 1052: "star", 1820: ("rocket", "bad"), 1115: ("gem", "link"), 1127: ("shield", "link"), 1145: ("bag", "gold"), 1106: ("fire", "gold"), 1107: ("fire", "gold_light"),
    1116: ("gift", "worth_4"), 1120: ("gift", "good"), 1117: ("scroll", "gold"), 1119: ("scroll", "good"), 1515: ("pearl", "gold"), 1514: ("scroll", "gold"), 1518: ("scroll", "gold_light"), 1519: ("scroll", "worth_4"), 1525: ("scroll", "link"), 1526: ("scroll", "worth_1"), 1527: ("scroll", "good"), 1544: ("robe", "link"), 1545: ("robe", "good"), 1546: ("robe", "gold"),
    38: ("darts", "text_quiet"), 39: ("darts", "link"), 40: ("darts", "gold_light"), 41: ("darts", "worth_1"),
    42: ("darts", "good"), 43: ("darts", "gold"), 44: ("darts", "worth_4"), 45: ("darts", "bad"),
    302: ("scroll", "bad"), 304: ("paw", "gold_light"), 308: ("pearl", "life"), 309: ("jar", "gold"), 310: ("key", "gold"), 311: ("heart", "gold"),
    37: ("potion", "gold"), 506: ("jar", "gold"), 2079: ("trunk", "worth_3"), 2047: ("trunk", "gold"), 4027: ("straw_hat", "gold"), 4028: ("straw_hat", "text_quiet"), 2501: "egg", 2502: "egg", 2503: ("egg", "worth_1"),
    2060: ("gem", "good"), 2061: ("gem", "good"), 2066: ("gem", "gold"), 2067: ("gem", "gold"),
    1531: ("seal", "gold"), 1547: ("key", "worth_1"), 1561: ("map", "gold"), 1702: ("scroll", "worth_4"), 1706: ("seal", "bad"), 2109: ("pearl", "worth_4"),
    2005: "cards", 2065: "fortune", 2042: ("trunk", "worth_1"), 2081: ("chest", "progress"), 4101: ("hood", "text_quiet"),
} | {item: (f"letter_{sign}", "gold_light") for item, sign in enumerate(item_glyphs.LETTERS, 3001)} | {
    item: (f"letter_{sign}", "bad") for item, sign in item_glyphs.WISHES.items()}


def look(item):
    grade, kind = item["mTypeInfo"].strip("()").split(")(")
    shape = SINGLE.get(int(item["mIndex"])) or SHAPES.get(int(kind))
    if not shape:
        sys.exit(f"Item {item['mIndex']} is of kind {kind}: say in SHAPES what that looks like")
    if int(kind) in JEWELS and int(item["mIndex"]) not in SINGLE:
        shape = CUTS.get(grade, "gem"), shape[1]
    for effect, bottle in POTIONS.items():
        if item["mPotionType"].startswith(effect):
            usual = bottle[0] if grade != "1" else "pill"
            shape = VESSELS.get(int(item["mIndex"]), usual), bottle[1]
    return shape if isinstance(shape, tuple) else (shape, TINTS[grade])


def tinted(pixels, name):
    """In a colour, a little lighter so that the light on it still shows."""
    tint = [0.25 + 0.75 * part for part in colour(name)[:3]]
    return numpy.rint(pixels * [*tint, 1]).astype(numpy.uint8)


def table(name):
    """A sample table as one dictionary a row."""
    header, *rows = (BUNDLES / f"data_csv/{name}.CSV").read_text().splitlines()
    return [dict(zip(header.split(","), row.split(","))) for row in rows]


def draw(atlas, looks):
    """The atlas with a picture for each name: one look is drawn once."""
    shapes = {name: canvas.pixels() for name, canvas in (all_icons() | item_glyphs.all_glyphs() | skill_glyphs.all_glyphs()).items()}
    pictures = {look: tinted(shapes[look[0]], look[1]) for look in sorted(set(looks.values()))}
    places, height = place(pictures)

    width = max(x for x, _ in places.values()) + 64 + MARGIN
    sheet = numpy.zeros((height, width, 4), numpy.uint8)
    for name, (x, y) in places.items():
        pixels = grow(pictures[name])
        sheet[y - 1 : y - 1 + pixels.shape[0], x - 1 : x - 1 + pixels.shape[1]] = pixels

    folder = BUNDLES / "uiprefab"
    folder.mkdir(exist_ok=True)
    Image.fromarray(sheet).save(folder / f"{atlas}.png", optimize=True)
    sprites = {name: [*places[look], 64, 64, 0, 0, 0, 0] for name, look in looks.items()}
    lines = ",\n".join(f"    {json.dumps(name)}: {json.dumps(numbers)}" for name, numbers in sprites.items())
    (folder / f"{atlas}.atlas").write_text(
        '{\n  "texture": "' + atlas + '.png",\n  "sprites": {\n' + lines + "\n  }\n}\n"
    )
    print(f"{len(sprites)} icons, {len(pictures)} pictures on {width} x {height}")


def looks(items):
    """By the names of their pictures."""
    found = {}
    for item in items:
        name, wanted = f"002_{int(item['m2DDataNumber']):05}.IMG", look(item)
        if found.setdefault(name, wanted) != wanted:
            sys.exit(f"Item {item['mIndex']} would look like another: m2DDataNumber {item['m2DDataNumber']} is taken")
    return found


if __name__ == "__main__":
    draw("ITEMAtlas", looks(item for item in table("ITEM_INFO") if item["mAtlasName"] == "ITEMAtlas"))
