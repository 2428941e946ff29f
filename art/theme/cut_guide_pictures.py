#!/usr/bin/python3
"""Cuts the guide's pictures out of one of the play screen, and rings what they are about: run it after a change of that
screen, and commit what it wrote. It takes the name of the picture, which a scripted client saves with the command "shot"
when it was started with --set device.display=2560x1440, of a place where no names stand behind the buttons."""

import sys

import cairo
import numpy
from PIL import Image

from canvas import Canvas
from make_theme import FOLDER, write_atlas
from palette import colour

SIZE = 320

# Where each lies on a screen of 1280 x 720: left, top and width; then the rings, each with its middle and radius.
PLACES = {
    "skills": (940, 350, 340, [(1075, 565, 43), (1062, 652, 43), (1139, 503, 43), (1227, 493, 43)]),
    "potions": (700, 510, 200, [(739, 666, 32), (804, 666, 32)]),
    "weapons": (1090, 340, 160, [(1168, 417, 33)]),
    "character": (867, 0, 164, [(999, 36, 27)]),
    "hunting": (1110, 340, 170, [(1234, 417, 36)]),
}


class Picture(Canvas):
    def __init__(self, screen, left, top, width, rings):
        super().__init__(SIZE, SIZE)
        scale = screen.width / 1280
        part = screen.crop([round(scale * side) for side in (left, top, left + width, top + width)])
        pixels = numpy.asarray(part.resize((SIZE, SIZE), Image.LANCZOS).convert("RGBA"))[..., [2, 1, 0, 3]].copy()
        self.pen.set_source_surface(cairo.ImageSurface.create_for_data(pixels, cairo.FORMAT_ARGB32, SIZE, SIZE))
        self.pen.paint()
        for x, y, radius in rings:
            for tint, thick in ((colour("night", 0.8), 11), (colour("gold_light"), 6)):
                self.circle(*((at - start) * SIZE / width for at, start in ((x, left), (y, top))), radius * SIZE / width)
                self.line(tint, thick)


if __name__ == "__main__":
    if len(sys.argv) != 2:
        sys.exit(__doc__)
    screen = Image.open(sys.argv[1])
    write_atlas({name: (Picture(screen, *place), (0, 0, 0, 0)) for name, place in PLACES.items()},
                FOLDER.parent.parent / "bundles/uiprefab/Guide.atlas")
