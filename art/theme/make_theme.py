#!/usr/bin/python3
"""Draws the theme's atlas: run it after a change and commit what it wrote.

Needs Debian's python3-cairo, python3-numpy and python3-pil; the program itself does not."""

import json
from pathlib import Path

import numpy
from PIL import Image

from frames import all_frames
from icons import all_icons

FOLDER = Path(__file__).resolve().parents[2] / "content/resources/theme"
WIDTH = 1024
MARGIN = 2  # around each picture, so that a neighbour never shines in


def grow(pixels):
    """Repeats the outermost pixels once around, and gives clear pixels the colour of what they touch:
    smooth scaling mixes in both."""
    pixels = numpy.pad(pixels, ((1, 1), (1, 1), (0, 0)), mode="edge")
    known = pixels[..., 3:4] > 0
    for _ in range(2):
        total, count = numpy.zeros(pixels.shape[:2] + (3,)), numpy.zeros(pixels.shape[:2] + (1,))
        for axis, step in ((0, 1), (0, -1), (1, 1), (1, -1)):
            near = numpy.roll(known, step, axis)
            total += numpy.roll(pixels[..., :3], step, axis) * near
            count += near
        pixels[..., :3] = numpy.where(known, pixels[..., :3], total / numpy.maximum(count, 1))
        known = known | (count > 0)
    return pixels


def place(pictures):
    """Shelves of equal height: the tallest first."""
    x = y = shelf = 0
    places = {}
    for name, pixels in sorted(pictures.items(), key=lambda item: (-item[1].shape[0], -item[1].shape[1], item[0])):
        height, width = pixels.shape[0] + 2 * MARGIN, pixels.shape[1] + 2 * MARGIN
        if x + width > WIDTH:
            x, y, shelf = 0, y + shelf, 0
        places[name] = (x + MARGIN, y + MARGIN)
        x, shelf = x + width, max(shelf, height)
    return places, y + shelf


def write_atlas(parts, file):
    """Puts pictures, each a canvas with its borders, into an atlas and the texture beside it."""
    pictures = {name: canvas.pixels() for name, (canvas, _) in parts.items()}
    places, height = place(pictures)

    sheet = numpy.zeros((-(-height // 4) * 4, WIDTH, 4), numpy.uint8)
    sprites = {}
    for name in sorted(pictures):
        (x, y), pixels = places[name], grow(pictures[name])
        sheet[y - 1 : y - 1 + pixels.shape[0], x - 1 : x - 1 + pixels.shape[1]] = pixels
        sprites[name] = [x, y, pixels.shape[1] - 2, pixels.shape[0] - 2, *parts[name][1]]

    file.parent.mkdir(parents=True, exist_ok=True)
    Image.fromarray(sheet).save(file.with_suffix(".png"), optimize=True)
    lines = ",\n".join(f"    {json.dumps(name)}: {json.dumps(numbers)}" for name, numbers in sprites.items())
    file.write_text('{\n  "texture": "' + file.stem + '.png",\n  "sprites": {\n' + lines + "\n  }\n}\n")
    print(f"{len(sprites)} pictures on {WIDTH} x {height}")


if __name__ == "__main__":
    icons = {"icon_" + name: (canvas, (0, 0, 0, 0)) for name, canvas in all_icons().items()}
    write_atlas(all_frames() | icons, FOLDER / "theme.atlas")
