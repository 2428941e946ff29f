"""Builds still models of few flat sides, and writes them as glTF binary files.

x points right, y up, z forward, as in zones. Colours stand in the corners, so a model needs no picture, and all of a
kind take one call to draw. Sides show where their corners run clockwise."""

import json
import math
import struct

import numpy as np

UP = (0.0, 1.0, 0.0)  # what small plants face: they take the light of the ground that they stand on
GAMMA = 2.2  # files hold the amount of light, and everything here how bright a colour looks


def rgb(colour):
    """From a text such as "#6F9654", or as it is."""
    if isinstance(colour, str):
        return np.array([int(colour[i:i + 2], 16) / 255 for i in (1, 3, 5)])
    return np.asarray(colour, float)


def mix(a, b, part):
    return rgb(a) + (rgb(b) - rgb(a)) * part


class Facets:
    def __init__(self, seed=1, both_sides=False, lit=True, yields=False, joined=False):
        """`both_sides` shows all sides from behind as well; what is not `lit` shines by itself; what
        `yields` dissolves where it would hide the player; sides that are `joined` share their corners, and bend softly."""
        self.chance = np.random.default_rng(seed)
        self.both_sides, self.lit, self.yields, self.joined = both_sides, lit, yields, joined
        self.corners, self.normals, self.colours, self.spots, self.map_spots = [], [], [], [], []
        self.flat = True

    def __len__(self):
        return len(self.corners)

    def triangle(self, corners, colours, normal=None, spots=None, map_spots=None):
        """One colour or one for each corner; without a normal it is flat. Spots are places on the model's picture and on a
        light map, from 0 to 1."""
        corners = np.asarray(corners, float)
        facing = np.cross(corners[1] - corners[0], corners[2] - corners[0])
        size = np.linalg.norm(facing)
        if size < 1e-9:
            return
        one = isinstance(colours, str) or np.ndim(colours[0]) == 0 and not isinstance(colours[0], str)
        self.flat = self.flat and normal is None
        self.corners.append(corners)
        self.normals.append([facing / size if normal is None else np.asarray(normal, float)] * 3)
        self.colours.append([rgb(colours)] * 3 if one else [rgb(colour) for colour in colours])
        self.spots.append(spots if spots is not None else [(0, 0)] * 3)
        self.map_spots.append(map_spots if map_spots is not None else [(0, 0)] * 3)

    def quad(self, corners, colours, normal=None, spots=None, map_spots=None):
        one = isinstance(colours, str) or np.ndim(colours[0]) == 0 and not isinstance(colours[0], str)
        for picked in ((0, 1, 2), (0, 2, 3)):
            def three(values):
                return None if values is None else [values[i] for i in picked]

            self.triangle(three(corners), colours if one else three(colours), normal, three(spots), three(map_spots))

    def tube(self, rings, sides=6, shade=0.1, closed=True, turn=0, squash=1, rough=0):
        """Rings of (centre, radius, colour) from the bottom up. Each side is up to `shade` lighter or darker than its
        neighbour; `squash` flattens the tube along z, and `rough` moves its corners."""
        off = 1 + rough * self.chance.uniform(-1, 1, (len(rings), sides))
        tint = 1 + shade * self.chance.uniform(-1, 1, (len(rings), sides))
        angles = turn + np.arange(sides) / sides * 2 * math.pi
        placed = [np.stack([x + np.cos(angles) * radius * off[i], np.full(sides, y), z + np.sin(angles) * radius * squash * off[i]], 1)
                  for i, ((x, y, z), radius, _) in enumerate(rings)]
        for i in range(len(rings) - 1):
            low, high = rgb(rings[i][2]), rgb(rings[i + 1][2])
            for a in range(sides):
                b, k = (a + 1) % sides, tint[i, a]
                self.triangle([placed[i][a], placed[i + 1][a], placed[i][b]], [low * k, high * k, low * k])
                self.triangle([placed[i][b], placed[i + 1][a], placed[i + 1][b]], [low * k, high * k, high * k])
        if closed and rings[-1][1] > 0:
            for a in range(sides):
                self.triangle([placed[-1][a], rings[-1][0], placed[-1][(a + 1) % sides]], rings[-1][2])

    def lump(self, centre, size, low, high, sides=7, rows=4, rough=0.12, shade=0.06):
        """A boulder, a sack, a crown of leaves: `size` from its centre, darker below."""
        rings = []
        for i in range(rows + 1):
            y = -math.cos(math.pi * i / rows)
            rings.append(((centre[0], centre[1] + y * size[1], centre[2]), math.sin(math.pi * i / rows) * size[0], mix(low, high, (y + 1) / 2)))
        self.tube(rings, sides, shade, turn=self.chance.random() * 6, squash=size[2] / size[0], rough=rough)

    def box(self, centre, size, colour, turn=0, taper=1, tilt=0, foot=0.82):
        """Turned about the upright axis and tilted to one side, by degrees; `taper` is how wide it is at the top, and `foot`
        how dark at the bottom."""
        c, s = math.cos(math.radians(turn)), math.sin(math.radians(turn))
        ct, st = math.cos(math.radians(tilt)), math.sin(math.radians(tilt))

        def corner(i, j, k):
            narrow = taper if j > 0 else 1
            x, y, z = i * size[0] / 2 * narrow, j * size[1] / 2, k * size[2] / 2 * narrow
            x, y = x * ct - y * st, x * st + y * ct
            return centre[0] + x * c + z * s, centre[1] + y, centre[2] - x * s + z * c

        dark, light = rgb(colour) * foot, rgb(colour)
        round_about = ((-1, -1), (1, -1), (1, 1), (-1, 1))
        for a, b in zip(round_about, round_about[1:] + round_about[:1]):
            self.quad([corner(a[0], -1, a[1]), corner(a[0], 1, a[1]), corner(b[0], 1, b[1]), corner(b[0], -1, b[1])], [dark, light, light, dark])
        self.quad([corner(x, 1, z) for x, z in ((-1, -1), (-1, 1), (1, 1), (1, -1))], light)

    def blade(self, base, tip, width, low, high):
        """A blade of grass, seen from both sides."""
        angle = self.chance.random() * math.pi
        aside = np.array([math.cos(angle), 0, math.sin(angle)]) * width / 2
        for side in (aside, -aside):
            self.triangle([np.subtract(base, side), tip, np.add(base, side)], [low, high, low], UP)

    def save(self, path):
        """Leaves out what readers add by themselves: normals, white, and spots on pictures that there are none of."""
        # Files have x to the left when z is forward, and corners that run the other way.
        mirrored, order = (-1, 1, 1), [0, 2, 1]

        def rows(values):
            return np.asarray(values, np.float32)[:, order].reshape(3 * len(self), -1)

        light = np.clip(rows(self.colours), 0, 1) ** GAMMA
        light = np.round(np.concatenate([light, np.ones((len(light), 1))], 1) * 65535)
        kept = [("POSITION", "VEC3", rows(self.corners) * mirrored, 5126)]
        if light.min() < 65535:
            kept.append(("COLOR_0", "VEC4", light, 5123))
        if not self.flat:
            kept.append(("NORMAL", "VEC3", rows(self.normals) * mirrored, 5126))
        kept += [(name, "VEC2", rows(spots), 5126) for name, spots in (("TEXCOORD_0", self.spots), ("TEXCOORD_1", self.map_spots)) if np.any(spots)]
        attributes = {name: i for i, (name, *_) in enumerate(kept)}
        if self.joined:
            _, first, corners = np.unique(np.concatenate([numbers for *_, numbers, _ in kept], 1), axis=0, return_index=True, return_inverse=True)
            kept = [(name, kind, numbers[first], code) for name, kind, numbers, code in kept] + [("indices", "SCALAR", corners, 5123)]

        data, views, accessors = b"", [], []
        for _, kind, numbers, code in kept:
            packed = numbers.astype("<f4" if code == 5126 else "<u2").tobytes()
            views.append({"buffer": 0, "byteOffset": len(data), "byteLength": len(packed)})
            accessors.append({"bufferView": len(views) - 1, "componentType": code, "count": len(numbers), "type": kind} | ({"normalized": True} if kind == "VEC4" else {}))
            data += packed
        accessors[0] |= {"min": kept[0][2].min(0).tolist(), "max": kept[0][2].max(0).tolist()}
        material = {"doubleSided": self.both_sides, "pbrMetallicRoughness": {"metallicFactor": 0}} | ({} if self.lit else {"extensions": {"KHR_materials_unlit": {}}})
        material |= {"alphaMode": "MASK"} if self.yields else {}
        text = json.dumps({"asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": [0]}], "nodes": [{"name": "Body", "mesh": 0}],
                           "meshes": [{"primitives": [{"attributes": attributes, "material": 0} | ({"indices": len(kept) - 1} if self.joined else {})]}],
                           "materials": [material], "accessors": accessors, "bufferViews": views, "buffers": [{"byteLength": len(data)}]},
                          separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_bytes(struct.pack("<4sII", b"glTF", 2, 28 + len(text) + len(data)) + struct.pack("<I4s", len(text), b"JSON") + text +
                         struct.pack("<I4s", len(data), b"BIN\0") + data)


def read(path):
    """Corners and colours of each triangle of a file that `save` wrote."""
    file = path.read_bytes()
    size = struct.unpack_from("<I", file, 12)[0]
    about, data = json.loads(file[20:20 + size]), file[28 + size:]
    named = about["meshes"][0]["primitives"][0]["attributes"]

    def numbers(name, kind, width):
        accessor = about["accessors"][named[name]]
        return np.frombuffer(data, kind, accessor["count"] * width, about["bufferViews"][accessor["bufferView"]]["byteOffset"]).reshape(-1, 3, width)

    return numbers("POSITION", "<f4", 3) * (-1, 1, 1), (numbers("COLOR_0", "<u2", 4)[..., :3] / 65535) ** (1 / GAMMA)
