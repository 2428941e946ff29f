#!/usr/bin/python3
"""Draws the zones as they look from above, for the maps: run it after make_zones.py, and commit what it wrote.
It draws all, or those whose numbers are given."""

import json
import math
import sys
from pathlib import Path

import cairo
import numpy
from PIL import Image, ImageDraw, ImageFilter

from carving import GABLE, circle, cube, rings, turned
from facets import read
from ground import REACH

CONTENT = Path(__file__).resolve().parents[2] / "content"
USUAL, WIDER = 200, {65: 360, 66: 360, 67: 360, 181: 270}  # how many paces a map spans; where it is wider than usual, so is the painted ground
SIZE, FINE = 1024, 2  # pixels; drawn so many times larger first
LIGHT = numpy.array([-0.5, 0.75, 0.43])
LOW = 0.35  # what is no higher lies on the ground and throws no shadow
SHADOW = (0.42, -0.36)  # to where, for each pace of height
OUTSIDE = (30, 27, 38)
ABOVE = ("roof", "leaning", "hills", "flood")  # what would hide the place


BALL = [(0.5 * math.cos(a), 0.5 * math.sin(a)) for a in numpy.linspace(0, 1.45, 6)]
SHAPES = {
    "box": list(cube()),
    "gable": GABLE,
    "cylinder": list(rings((0.5, -0.5), (0.5, 0.5))),
    "cone": list(rings((0.5, -0.5), (0.25, 0), (0.02, 0.5))),
    "ball": list(rings(*BALL)),
    "plane": [[(-0.5, 0, -0.5), (0.5, 0, -0.5), (0.5, 0, 0.5), (-0.5, 0, 0.5)]],
    "disc": [circle(0.5, 0, 48)],
    "ring": [[*circle(0.5, 0, 48), (0.5, 0, 0), (0.45, 0, 0), *reversed(circle(0.45, 0, 48))]],
}


def merged(model, own):
    """A model with what its user changes; children are known by their names."""
    changes = {child["name"]: child for child in own.get("children", ())}
    children = [merged(child, changes.get(child["name"], {})) for child in model.get("children", ())]
    return {**model, **own, "children": children}


def bodies(thing, place=numpy.zeros(3), axes=numpy.eye(3)):
    """Everything that shows or stops people, with its place and its axes in the zone. Small plants are left out."""
    if "use" in thing:
        thing = merged(json.loads((CONTENT / f"resources/{thing['use']}.json").read_text()), thing)
    if thing.get("active") is False or thing["name"].startswith(ABOVE) or "VDAutomaticLOD" in thing and "children" not in thing:
        return
    place = place + axes @ numpy.array(thing.get("at", (0, 0, 0)), float)
    axes = axes @ turned(thing.get("angles", (0, 0, 0))) * numpy.broadcast_to(thing.get("scale", 1), 3)
    yield thing, place, axes
    for child in thing.get("children", ()):
        yield from bodies(child, place, axes)


def sides(mesh):
    """Each side's corners and colour."""
    shape, surface = mesh.get("shape", ""), (mesh.get("surfaces") or [{}])[0]
    if surface.get("texture") or surface.get("blend") == "glowing":
        return
    if shape in SHAPES:
        tint = surface.get("color", "#FFFFFF")
        colour = numpy.array([int(tint[i:i + 2], 16) for i in (1, 3, 5)], float)
        yield from ((numpy.array(face, float), colour) for face in SHAPES[shape])
    elif shape.startswith("models/places/"):
        yield from ((corners, colours.mean(0) * 225) for corners, colours in zip(*read(CONTENT / f"resources/{shape}.glb")))


def faces(found):
    """Every side that looks up: its corners in the zone, and its lit colour."""
    for thing, place, axes in found:
        for face, colour in sides(thing.get("MeshRenderer", {})):
            corners = face @ axes.T + place
            normal = numpy.cross(corners[1] - corners[0], corners[2] - corners[0])
            length = numpy.linalg.norm(normal)
            if length < 1e-9 or abs(normal[1]) < 0.02 * length:
                continue
            light = 0.62 + 0.5 * max(0, float(normal @ LIGHT / length * math.copysign(1, normal[1])))
            yield corners, numpy.clip(colour * light, 0, 255)


class Sheet:
    def __init__(self):
        self.surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, SIZE * FINE, SIZE * FINE)
        self.pen = cairo.Context(self.surface)
        self.pen.translate(SIZE * FINE / 2, SIZE * FINE / 2)
        self.pen.scale(SCALE, -SCALE)
        self.pen.set_line_width(0.8 / SCALE)

    def fill(self, corners, colour):
        self.pen.set_source_rgb(*(c / 255 for c in colour))
        for x, y in corners:
            self.pen.line_to(x, y)
        self.pen.close_path()
        self.pen.fill_preserve()
        self.pen.stroke()  # leaves no gaps to the next face

    def picture(self):
        raw = numpy.ndarray((SIZE * FINE, SIZE * FINE, 4), numpy.uint8, self.surface.get_data())
        return Image.fromarray(raw[..., [2, 1, 0, 3]])


def outside(found):
    """What nobody can reach from the middle, when walls close it in."""
    plan = Image.new("L", (SIZE, SIZE), 0)
    pen = ImageDraw.Draw(plan)
    for thing, place, axes in found:
        if thing["name"].startswith(("rock wall", "stones")):
            corners = numpy.array([(x, 0, z) for x, z in ((-0.5, -0.5), (0.5, -0.5), (0.5, 0.5), (-0.5, 0.5))]) @ axes.T + place
            pen.polygon([(x * SIZE / SPAN + SIZE / 2, SIZE / 2 - z * SIZE / SPAN) for x, _, z in corners], fill=128)
    ImageDraw.floodfill(plan, (SIZE // 2, SIZE // 2), 255)
    return plan.point(lambda value: 0 if value else 255)


def painted(zone):
    """The ground's own picture, where a place has one."""
    for file in (CONTENT / f"bundles/z{zone:03}").glob("Lightmap-0*"):
        picture = Image.open(file).transpose(Image.Transpose.FLIP_TOP_BOTTOM).point(lambda value: value * 0.78)  # without the grain over it
        edge = picture.width * (1 - SPAN / 2 / max(REACH, SPAN / 2)) / 2
        return picture.resize((SIZE * FINE, SIZE * FINE), Image.LANCZOS, (edge, edge, picture.width - edge, picture.height - edge))


def shine(seen, lights):
    """Fires light up the ground around them."""
    light = numpy.zeros((SIZE, SIZE))
    y, x = numpy.mgrid[SIZE / 2:-SIZE / 2:-1, -SIZE / 2:SIZE / 2] * SPAN / SIZE
    for place, radius in lights:
        light += numpy.clip(1 - numpy.hypot(x - place[0], y - place[2]) / radius, 0, 1) ** 1.5
    lit = numpy.asarray(seen, float) + numpy.minimum(light, 1)[..., None] * (165, 100, 40)
    return Image.fromarray(numpy.clip(lit, 0, 255).astype(numpy.uint8))


def draw(zone):
    place = json.loads((CONTENT / f"bundles/z{zone:03}/Z{zone:03}.prefab").read_text()) | {"at": (0, 0, 0)}  # around its middle
    found = list(bodies(place))
    sorted_faces = sorted(faces(found), key=lambda face: face[0][:, 1].max())
    low = [face for face in sorted_faces if face[0][:, 1].max() <= LOW]
    high = [face for face in sorted_faces if face[0][:, 1].max() > LOW]

    ground, shadows, things = Sheet(), Sheet(), Sheet()
    for corners, colour in low:
        ground.fill(corners[:, [0, 2]], colour)
    for corners, colour in high:
        shadows.fill(corners[:, [0, 2]] + numpy.minimum(corners[:, 1:2], 12) * SHADOW, (0, 0, 0))
        things.fill(corners[:, [0, 2]], colour)

    seen = ground.picture()
    below = painted(zone)
    if below:
        below.paste(seen, mask=seen.getchannel("A"))
    seen = (below or seen).convert("RGB")
    shade = shadows.picture().getchannel("A").filter(ImageFilter.GaussianBlur(FINE * 1.5)).point(lambda a: a * 0.34)
    seen.paste((18, 22, 44), mask=shade)
    shapes = things.picture()
    rim = shapes.getchannel("A").filter(ImageFilter.MaxFilter(2 * FINE + 1)).point(lambda a: a * 0.55)
    seen.paste((24, 26, 34), mask=rim)
    seen.paste(shapes, mask=shapes.getchannel("A"))
    seen = seen.resize((SIZE, SIZE), Image.LANCZOS)

    fires = [(place, numpy.linalg.norm(axes[:, 0]) / 2) for thing, place, axes in found
             if (thing.get("MeshRenderer", {}).get("surfaces") or [{}])[0].get("blend") == "glowing" and thing["name"].startswith("shine")]
    seen = shine(seen, fires)
    seen.paste(OUTSIDE, mask=outside(found).filter(ImageFilter.GaussianBlur(2)))
    seen.quantize(160, dither=Image.Dither.NONE).save(CONTENT / f"bundles/uiprefab/Z{zone:03}.png", optimize=True)


if __name__ == "__main__":
    for file in sorted(CONTENT.glob("bundles/z*/*.prefab")):
        zone = int(file.stem[1:])
        if len(sys.argv) > 1 and str(zone) not in sys.argv:
            continue
        SPAN = WIDER.get(zone, USUAL)
        SCALE = SIZE * FINE / SPAN
        draw(zone)
