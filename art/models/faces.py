"""Makes a place from a short table of choices. Places of one plan share ways, portals, and where people and monsters stand;
each has its own ground, light, landmark, plants and edges."""

import math
from types import SimpleNamespace

import numpy as np
from PIL import Image

from bodies import border, bound, portal, show, sun
from facets import UP, Facets, rgb
from ground import PIXELS, REACH, Ground, distance, noise, paint_paving, step
from nature import hills

CELL = 4  # paces between two corners of the ground
CELLS = 2 * REACH // CELL
CLIMB = 1.8  # who arrives at height 0 finds ground that is up to 2 higher: what is above stops people
ALIKE = 4  # so many flat cells each way make one piece


class Plan:
    """Roads of (points, width), trails, and spots of (x, z, radius) where somebody stands or lives: all stay flat and free.
    `built` is what every place of this plan has."""

    def __init__(self, roads, spots, portals=(), trails=(), built=()):
        self.roads, self.spots, self.portals, self.trails, self.built = roads, spots, portals, trails, built

    def away(self, x, z):
        """How far from all that has to stay free."""
        nearest = np.full(np.shape(x), math.inf)
        for points, width in self.roads:
            nearest = np.minimum(nearest, distance(x, z, points) - width / 2)
        for trail in self.trails:
            nearest = np.minimum(nearest, distance(x, z, trail) - 0.6)
        for a, b, radius in self.spots:
            nearest = np.minimum(nearest, np.hypot(x - a, z - b) - radius)
        return nearest


# How the ground rises and falls, from 0 to 1 or down to -1: the table says how high, and from how far beside the roads.

def dunes(x, z):
    """Long crests across the way, steep on the side away from the wind."""
    part = (x * 0.3 + z * 0.95) / 34 + noise(3, x + 300, z + 300, 60, 2) * 2.4
    part, high = part - np.floor(part), 0.25 + 0.75 * noise(4, x + 300, z + 300, 44, 2)
    return np.where(part < 0.7, (part / 0.7) ** 1.6, ((1 - part) / 0.3) ** 1.15) * high


def pools(x, z):
    return -step(-0.04, 0.13, noise(8, x + 300, z + 300, 24, 2) - 0.47)


def paddies(x, z):
    """Pools between dykes, which bend; some fields lie dry."""
    wet = step(0.36, 0.42, noise(7, x + 300, z + 300, 34, 2))
    x, z = (along + (noise(seed, x + 300, z + 300, 50, 2) - 0.5) * 34 for seed, along in ((5, x), (6, z)))
    return -wet * step(1, 4.5, np.minimum(np.abs((x + 13) % 26 - 13), np.abs((z + 9) % 18 - 9)))


def rivers(*beds, lake):
    """Beds are ways; the lake is (x, z, radius)."""
    def height(x, z):
        out = np.hypot(x - lake[0], z - lake[1]) - lake[2]
        for bed in beds:
            out = np.minimum(out, distance(x, z, bed) - 4.5)
        return -1 + step(-3, 2.5, out + (noise(5, x + 300, z + 300, 14, 3) - 0.5) * 6)
    return height


def terraces(x, z):
    """Cut out in blocks, higher toward the edges."""
    i, j = np.floor(np.asarray(x) / 12), np.floor(np.asarray(z) / 12)
    level = noise(6, i * 12 + 306, j * 12 + 306, 30, 2) * 3.4 + np.maximum(np.abs(i * 12 + 6), np.abs(j * 12 + 6)) / 30 - 1.5
    return np.clip(np.floor(level), 0, 4) / 4


def swells(x, z):
    return noise(9, x + 300, z + 300, 30, 2)


def shore(*land):
    """Land of (x, z, width, depth, how round); the rest lies below the water."""
    def height(x, z):
        bend, out = (noise(5, x + 300, z + 300, 16, 3) - 0.5) * 7, math.inf
        for a, b, width, depth, soft in land:
            dx, dz = np.abs(x - a) - width / 2 + soft, np.abs(z - b) - depth / 2 + soft
            out = np.minimum(out, np.hypot(np.maximum(dx, 0), np.maximum(dz, 0)) + np.minimum(np.maximum(dx, dz), 0) - soft)
        return -step(0, 7, out + bend)
    return height


class Relief(Ground):
    """Painted ground with hills and hollows: their light and shadow are painted in."""
    carries = True

    def __init__(self, plan, colour, form, tall, start, soft):
        super().__init__(colour)
        self.plan, self.form, self.tall, self.start, self.soft = plan, form, tall, start, soft
        self.high = self.height(self.x, self.z)
        along = np.arange(-REACH, REACH + 1, CELL)
        self.corners = self.height(*np.meshgrid(along, along))

    def height(self, x, z):
        away = self.plan.away(x, z)
        low = min(self.tall, CLIMB)
        return self.form(x, z) * (low * step(self.start, self.start + self.soft, away) + (self.tall - low) * step(11, 36, away))

    def up(self, x, z):
        """How high it is where one stands."""
        i, j = (np.clip((np.asarray(part) + REACH) / CELL, 0, CELLS - 0.01) for part in (z, x))
        k, m, a, b, c = i.astype(int), j.astype(int), i % 1, j % 1, self.corners
        return (c[k, m] * (1 - b) + c[k, m + 1] * b) * (1 - a) + (c[k + 1, m] * (1 - b) + c[k + 1, m + 1] * b) * a

    def surface(self, grain):
        model = Facets(joined=True)

        def piece(i, j, size):
            places = [(b * CELL - REACH, self.corners[a, b], a * CELL - REACH) for a, b in ((i, j), (i + size, j), (i + size, j + size), (i, j + size))]
            model.quad(places, "#FFFFFF", spots=[(x / grain, z / grain) for x, _, z in places],
                       map_spots=[((x + REACH) / 2 / REACH, (z + REACH) / 2 / REACH) for x, _, z in places])

        for i in range(0, CELLS, ALIKE):
            for j in range(0, CELLS, ALIKE):
                if np.ptp(self.corners[i:i + ALIKE + 1, j:j + ALIKE + 1]) < 0.01:
                    piece(i, j, ALIKE)
                else:
                    for k in range(ALIKE * ALIKE):
                        piece(i + k // ALIKE, j + k % ALIKE, 1)
        return model

    def strips(self, cells):
        """(west, east, south, north) of cells that lie beside each other."""
        for i, row in enumerate(cells):
            ends = np.flatnonzero(np.diff(np.concatenate(([0], row, [0]))))
            yield from ((int(a) * CELL - REACH, int(b) * CELL - REACH, i * CELL - REACH, (i + 1) * CELL - REACH) for a, b in zip(ends[::2], ends[1::2]))

    def of_cells(self, pick):
        return pick.reduce([self.corners[a:CELLS + a, b:CELLS + b] for a in (0, 1) for b in (0, 1)])

    def steep(self):
        for i, (west, east, south, north) in enumerate(self.strips(self.of_cells(np.maximum) > CLIMB + 0.15)):
            yield bound(f"steep {i}", (west + east) / 2, (south + north) / 2, east - west, north - south)

    def water(self, level, far=300):
        """Only where the ground lies below it, and out to the horizon when it reaches the edge."""
        model, wet = Facets(), self.of_cells(np.minimum) < level
        sea = [(-far, far, -far, -REACH), (-far, far, REACH, far), (-far, -REACH, -REACH, REACH), (REACH, far, -REACH, REACH)] if wet[0, 0] else []
        for west, east, south, north in (*sea, *self.strips(wet)):
            model.quad([(west, 0, south), (west, 0, north), (east, 0, north), (east, 0, south)], "#FFFFFF", UP)
        return model

    def save(self, path, sun, brighter):
        pitch, turn = (math.radians(angle) for angle in sun["angles"][:2])
        to_sun = np.array((-math.sin(turn) * math.cos(pitch), math.sin(pitch), -math.cos(turn) * math.cos(pitch)))
        pace = 2 * REACH / PIXELS
        down_z, down_x = np.gradient(self.high, pace)
        facing = (-down_x * to_sun[0] + to_sun[1] - down_z * to_sun[2]) / np.sqrt(1 + down_x**2 + down_z**2)
        shade = np.zeros_like(self.high)
        for way in range(1, 26):  # what stands between the sun and here
            moved = [int(round(-way * part / pace / math.cos(pitch))) for part in (to_sun[2], to_sun[0])]
            shade = np.maximum(shade, np.roll(self.high, moved, (0, 1)) - self.high - way * math.tan(pitch))
        lit = np.clip((facing + 0.25) / 1.25, 0, 1) * (1 - 0.75 * step(0, 0.6, shade))
        light = np.sqrt(rgb(sun["Light"]["ambient"]) ** 2 + rgb(sun["Light"]["light"]) ** 2 * lit[..., None] ** 2)
        picture = self.picture * light * brighter
        picture /= np.maximum(picture.max(2, keepdims=True), 1)  # what is too bright keeps its colour
        Image.fromarray((picture * 255).astype("uint8")).save(path, quality=90)


def many(model, count, apart=4, near=1, far=999, low=-99, high=99, reach=90, size=(0.8, 1.3), turns=1, sinks=0, sway=0, **more):
    """Up to so many of them, here and there: `apart` from each other, from `near` to `far` beside what stays free, where the
    ground is between `low` and `high`. They are turned by multiples of `turns`; `more` is for `show`."""
    def place(ground, row):
        chance = np.random.default_rng(row + 1)
        x, z = chance.uniform(-reach, reach, (2, 60 * count))
        away, up = ground.plan.away(x, z), ground.up(x, z)
        found = []
        for x, z, up in np.stack((x, z, up), 1)[(near < away) & (away < far) & (low <= up) & (up <= high)].tolist():
            if len(found) == count:
                break
            if all((x - a) ** 2 + (z - b) ** 2 > apart**2 for a, b, _ in found):
                found.append((x, z, up))
        for i, (x, z, up) in enumerate(found):
            swaying = {"sway": (sway, round(chance.uniform(2.2, 3.6), 1))} if sway else {}
            yield show(f"{model} {row} {i}", model, x, z, int(chance.integers(360 // turns)) * turns, chance.uniform(*size), up - sinks, **swaying, **more)
    return place


def one(ground, row, model, x, z, turn=0, size=1, stops=None, up=0):
    yield show(f"{model} {row}", model, x, z, turn, size, float(ground.up(x, z)) + up, stops)


def face(number, plan, light, sky, grain, brighter, ground, relief, path, edge, things, models, water=None, air=(), paint=None, paving=None, middle=(0, 0), scripts=None, reach=92):
    """A place for make_zones.py.

    `light` is what `sun` takes, `sky` what make_skies.py paints. `ground` is a colour and patches of (colour, width, cover,
    strength); `relief` a form with its height, from how far beside the roads and how softly, and colours of (colour, from
    height, to height, strength). `things` are (model, x, z, turn, size, what it stops) or `many`. `water` has a level and a colour; `paint`
    goes over the ground last. All places count from the `middle`, which the zone's row names as its map's correction; `scripts`
    are components of the whole place with their fields. Nobody gets farther than `reach` from it."""
    made = Relief(plan, ground[0], *relief[:4])
    for patches in ground[1:]:
        made.patches(*patches)
    for colour, low, high, amount in relief[4:]:
        made.blend(colour, (step(low, high, made.high) if high > low else 1 - step(high, low, made.high)) * amount)
    if path:
        made.paths(plan.roads, *path)
    if paint:
        paint(made)

    def all_things(_):
        yield from plan.built
        yield from made.steep()
        for x, z in plan.portals:
            yield portal(x, z)
        for row, thing in enumerate(things):
            yield from thing(made, row) if callable(thing) else one(made, row, *thing)
        if water:
            yield {"name": "flood", "at": [0, water[0], 0], "MeshRenderer": {"shape": f"models/places/water_{number}", "castsShadow": False, "surfaces": [
                {"color": water[1], "blend": "water", "softness": 0.5}]}}
        if paving:
            yield {"name": "square", "at": [0, 0.015, 0], "scale": [28, 1, 28], "MeshRenderer": {"shape": "plane", "surfaces": [
                {"texture": f"models/places/paving_{number}", "blend": "transparent", "castsShadow": False, "order": -10}]}}
        if edge:
            yield show("hills", f"hills_{number}", 0, 0, castsShadow=False)
        yield from air
        yield from border(reach)

    own = dict(models) | ({f"hills_{number}": hills(*edge)} if edge else {}) | ({f"water_{number}": made.water(water[0])} if water else {})
    return SimpleNamespace(NUMBER=number, LIGHT=sun(*light, f"place{number}"), SKY=sky, GRAIN=grain, BRIGHTER=brighter, OPEN=True, MODELS=own, MIDDLE=middle, SCRIPTS=scripts or {},
                           ground=lambda: made, things=all_things,
                           pictures=lambda folder: paving and paint_paving(folder / f"paving_{number}.png", *paving))


def drift(name, x, y, z, area, rate, colour, size=(0.3, 0.7), life=(3, 5), high=1.0, clear="B0", glows=True, speed=(0.1, 0.4)):
    """Lights, mist or smoke that comes and goes."""
    return {"name": name, "at": [x, y, z], "ParticleEffect": {"glows": glows, "rate": rate, "life": list(life), "area": [area, high, area], "speed": list(speed), "spread": 180,
                                                              "swirl": 8, "size": list(size), "colors": [colour + "00", colour + clear, colour + "00"]}}
