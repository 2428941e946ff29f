"""Paints the ground of places as it looks from above.

One picture lies over the whole place: where paths, trees and houses are, the colour changes softly. The sun's light is
painted in, so the game shows it as a light map. Over it repeats a fine grey grain, which is sharp from near."""

import math

import numpy as np
from PIL import Image, ImageDraw, ImageFilter

from facets import Facets, rgb

REACH, PIXELS = 128, 1024  # paces from the middle to an edge; of the whole picture


def step(low, high, value):
    """From 0 to 1, softly."""
    part = np.clip((value - low) / (high - low), 0, 1)
    return part * part * (3 - 2 * part)


def noise(seed, x, z, wide, layers=4, around=None):
    """Soft random heights from 0 to 1; the widest hills are `wide`. They repeat after `around`."""
    chance, total, weight = np.random.default_rng(seed), 0, 0
    for layer in range(layers):
        cells = round(around / wide * 2**layer) if around else 64
        grid = chance.random((cells, cells))
        u, v = x / wide * 2**layer, z / wide * 2**layer
        i, j = np.floor(u).astype(int), np.floor(v).astype(int)
        a, b = step(0, 1, u - i), step(0, 1, v - j)

        def corner(right, up):
            return grid[(j + up) % cells, (i + right) % cells]

        height = (corner(0, 0) * (1 - a) + corner(1, 0) * a) * (1 - b) + (corner(0, 1) * (1 - a) + corner(1, 1) * a) * b
        total, weight = total + height * 0.55**layer, weight + 0.55**layer
    return total / weight


def edge(outside, soft):
    """How much shows of what ends where `outside` is 0."""
    return 1 - step(-soft, soft, outside)


def distance(x, z, points):
    """To the nearest place of a way."""
    nearest = math.inf
    for (x1, z1), (x2, z2) in zip(points, points[1:]):
        dx, dz = x2 - x1, z2 - z1
        part = np.clip(((x - x1) * dx + (z - z1) * dz) / (dx * dx + dz * dz), 0, 1)
        nearest = np.minimum(nearest, np.hypot(x - x1 - part * dx, z - z1 - part * dz))
    return nearest


class Ground:
    """Later strokes lie over earlier ones. `soft` is how far an edge blurs, and `wobble` how much it bends. The `hole` is a
    pond's (west, east, south, north); `reach` is how far the picture goes from the middle."""
    carries = False  # else people stand on something below the picture

    def __init__(self, colour, hole=None, seed=5, reach=REACH):
        self.seed, self.hole, self.reach = seed, hole, reach
        along = (np.arange(PIXELS) + 0.5) / PIXELS * 2 * reach - reach
        self.x, self.z = np.meshgrid(along, along)
        self.bend = [(self.noise(i, 5, 3) - 0.5) * 2.4 for i in (1, 2)]
        self.picture = np.ones((PIXELS, PIXELS, 3)) * rgb(colour)

    def noise(self, seed, wide, layers=4):
        return noise(self.seed + seed, self.x + 300, self.z + 300, wide, layers)

    def blend(self, colour, amount):
        self.picture += (rgb(colour) - self.picture) * np.clip(amount, 0, 1)[..., None]

    def patches(self, colour, wide, cover, amount, soft=0.12):
        """Here and there, over so much of everything."""
        self.blend(colour, step(1 - cover - soft, 1 - cover + soft, self.noise(10 + wide, wide)) * amount)

    def _bent(self, x, z, wobble):
        return self.x + self.bend[0] * wobble - x, self.z + self.bend[1] * wobble - z

    def disc(self, colour, x, z, radius, soft=0.5, amount=1, wobble=1):
        self.blend(colour, edge(np.hypot(*self._bent(x, z, wobble)) - radius, soft) * amount)

    def box(self, colour, x, z, width, depth, turn=0, soft=0.5, amount=1, wobble=1):
        c, s = math.cos(math.radians(turn)), math.sin(math.radians(turn))
        dx, dz = self._bent(x, z, wobble)
        outside = np.maximum(np.abs(dx * c - dz * s) - width / 2, np.abs(dx * s + dz * c) - depth / 2)
        self.blend(colour, edge(outside, soft) * amount)

    def stroke(self, colour, points, width, soft=0.5, amount=1):
        self.blend(colour, edge(distance(*self._bent(0, 0, 1), points) - width / 2, soft) * amount)

    def paths(self, ways, beside, colour, middle):
        """Ways are (points, width). What grows beside them is thin, and their middle is trodden light."""
        for points, width in ways:
            self.stroke(beside, points, width + 2.2, 1, 0.7)
        for points, width in ways:
            self.stroke(colour, points, width, 0.3)
        for points, width in ways:
            self.stroke(middle, points, width * 0.45, 0.55, 0.75)

    def is_green(self, x, z, much=1.06):
        red, green, _ = self.picture[int((z + self.reach) / 2 / self.reach * PIXELS), int((x + self.reach) / 2 / self.reach * PIXELS)]
        return green > red * much

    def verges(self, chance, count, free, reach=88):
        """Places where green ends: tufts there hide how soft the picture's edges are."""
        made = []
        for _ in range(300 * count):
            if len(made) == count:
                break
            x, z = chance.uniform(-reach, reach), chance.uniform(-reach, reach)
            if self.is_green(x, z) and not all(self.is_green(x + a, z + b) for a, b in ((0.8, 0), (-0.8, 0), (0, 0.8), (0, -0.8))) and free(x, z) and \
                    all((x - a) ** 2 + (z - b) ** 2 > 1.7 for a, b in made):
                made.append((x, z))
        return made

    def surface(self, grain):
        """What the picture lies on: flat, around the hole. The grain repeats after so many paces."""
        model = Facets()
        west, east, south, north = self.hole or (0, 0, 0, 0)
        reach = self.reach
        for left, right, front, back in ((-reach, west, -reach, reach), (east, reach, -reach, reach), (west, east, -reach, south), (west, east, north, reach)):
            if left == right:
                continue
            places = [(left, front), (left, back), (right, back), (right, front)]
            model.quad([(x, 0, z) for x, z in places], "#FFFFFF", spots=[(x / grain, z / grain) for x, z in places],
                       map_spots=[((x + reach) / 2 / reach, (z + reach) / 2 / reach) for x, z in places])
        return model

    def save(self, path, sun, brighter):
        """As the sun of the place lights it; `brighter` makes up for the grain that lies over it."""
        high = math.sin(math.radians(sun["angles"][0]))
        light = np.sqrt(rgb(sun["Light"]["ambient"]) ** 2 + rgb(sun["Light"]["light"]) ** 2 * ((high + 0.25) / 1.25) ** 2)
        Image.fromarray((np.clip(self.picture * light * brighter, 0, 1) * 255).astype("uint8")).save(path, quality=90)


# How strong each grain is, and after how many paces it repeats
GRAINS = {"grass": (0.18, 3.2), "sand": (0.1, 5), "rock": (0.28, 4)}


def paint_grain(kind, path, pixels=512):
    """Blades of grass, ripples of sand, or chips of rock: nearly white, so that it only shades."""
    chance, strength = np.random.default_rng(3), GRAINS[kind][0]
    sheet = Image.new("L", (3 * pixels, 3 * pixels), 128)
    pen = ImageDraw.Draw(sheet)

    def draw(shape):  # nine times, so that the middle one repeats without a seam
        x, z = chance.random(2) * pixels
        grey = int(np.clip(128 + chance.normal(0, 55), 0, 255))
        for i in range(3):
            for j in range(3):
                pen.polygon([(x + i * pixels + a, z + j * pixels + b) for a, b in shape], fill=grey)

    if kind == "grass":
        for _ in range(1500):
            lean, long = chance.normal(0, 0.5), chance.uniform(9, 22)
            draw([(-2.2, 0), (2.2, 0), (math.sin(lean) * long, -math.cos(lean) * long)])
    else:
        for _ in range(500 if kind == "rock" else 260):
            size = chance.uniform(1.5, 7 if kind == "rock" else 4.5)
            draw([(math.cos(a) * size * chance.uniform(0.7, 1.2), math.sin(a) * size * chance.uniform(0.5, 1)) for a in np.linspace(0, 5.3, 6)])
    strokes = np.asarray(sheet.filter(ImageFilter.GaussianBlur(0.8)).crop((pixels, pixels, 2 * pixels, 2 * pixels)), float) / 255 - 0.5

    along = np.arange(pixels) / pixels
    x, z = np.meshgrid(along, along)
    soft = noise(3, x, z, 0.25, 5, around=1)
    grain = (soft - 0.5) * 1.2
    if kind == "sand":
        waves = z * 14 + 1.1 * np.sin(x * 2 * math.pi) + (noise(7, x, z, 0.5, 2, around=1) - 0.5) * 2.2
        grain = grain * 0.6 + 0.45 * np.sin(waves * 2 * math.pi) * (0.35 + soft * 0.5)
    shade = 1 - strength + strength * np.clip(grain + strokes * 1.4, -1, 1)
    Image.fromarray((np.clip(shade, 0, 1) * 255).astype("uint8")).convert("RGB").save(path, quality=88)


def paint_paving(path, stone, joint, rings, heart, wide=28, pixels=1024):
    """A round square of slabs with coloured rings. It is a picture of its own, sharp enough to stand on; toward its rim
    slabs are lost, and the ground shows."""
    along = (np.arange(pixels) + 0.5) / pixels * wide - wide / 2
    x, z = np.meshgrid(along, along)
    out, around = np.hypot(x, z), np.arctan2(x, z) / 2 / math.pi + 0.5
    picture, seen = np.ones((pixels, pixels, 3)) * rgb(joint), np.zeros((pixels, pixels))
    chance = np.random.default_rng(3)
    worn, cracks = noise(4, x + 90, z + 90, 2), (noise(9, x + 90, z + 90, 0.8, 3) - 0.5) * 0.06
    radii = [0, 0.8, 1.9, 3.1, 3.5, *np.arange(4.9, 13.9, 1.45)]
    for k, (inner, outer) in enumerate(zip(radii, radii[1:])):
        count = max(1, round((inner + outer) * math.pi / (1.9 if outer - inner > 0.6 else 0.9)))
        part = around * count + k * 0.37
        slab = np.floor(part).astype(int) % count
        aside = np.minimum(part % 1, 1 - part % 1) * 2 * math.pi * out / count if count > 1 else np.full_like(out, 9)
        inside = step(0.025, 0.06, np.minimum(np.minimum(out - inner, outer - out), aside) + cracks)
        here = (out >= inner) & (out < outer)
        colour = rgb(heart if k == 0 else rings if k in (1, 3) else stone)
        slabs = colour * chance.uniform(0.9, 1.06, count)[slab][..., None] * (0.94 + 0.12 * worn)[..., None]
        picture[here] += ((slabs - picture) * inside[..., None])[here]
        from_rim = len(radii) - 2 - k
        lost = chance.random(count)[slab] < (0.2, 0.55)[from_rim == 0]
        seen[here] = (np.where(lost, 0, inside) if from_rim < 2 else np.ones_like(out))[here]
    Image.fromarray((np.clip(np.concatenate([picture, seen[..., None]], 2), 0, 1) * 255).astype("uint8")).quantize(64).save(path)
    return wide
