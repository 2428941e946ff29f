"""Builds skinned models from tubes and balls, and writes them as glTF binary files.

x points to the model's own left, y up, z forward. Colours come from one small picture: a column for
each, darker toward the bottom, so that a part can be shaded from its lower end to its upper one."""

import json
import math
import struct
import zlib

COLUMN, SHADES = 8, 64  # pixels
AFAR, TOO_THIN = 16, 0.024  # paces to the camera from which on a model is simpler, and what is not seen from there


def add(a, b):
    return tuple(x + y for x, y in zip(a, b))


def sub(a, b):
    return tuple(x - y for x, y in zip(a, b))


def mul(a, k):
    return tuple(x * k for x in a)


def cross(a, b):
    return (a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0])


def unit(a):
    length = math.sqrt(sum(x * x for x in a))
    return mul(a, 1 / length) if length > 1e-9 else (0, 1, 0)


def mix(a, b, part):
    return a + (b - a) * part


def times(a, b):
    """Two quaternions: the second turn first."""
    v = add(add(mul(b[:3], a[3]), mul(a[:3], b[3])), cross(a[:3], b[:3]))
    return v + (a[3] * b[3] - sum(p * q for p, q in zip(a[:3], b[:3])),)


def turn(x=0, y=0, z=0):
    """A quaternion from degrees: about z first, then x, then y."""
    def about(axis, degrees):
        half = math.radians(degrees) / 2
        return tuple(math.sin(half) * k for k in axis) + (math.cos(half),)

    return times(about((0, 1, 0), y), times(about((1, 0, 0), x), about((0, 0, 1), z)))


class Model:
    """Bones are named places; parts hang on one of them, or between two."""

    def __init__(self, colours):
        self.colours = {name: i for i, name in enumerate(colours)}
        self.picture = self._paint(list(colours.values()))
        self.bones, self.corners, self.triangles, self.clips = {}, [], [], []
        self.pieces = [(("Body",), 0)]  # names, and the first triangle
        self.tubes = []  # first triangle, the one behind the last, rings of corners, the corners amid its ends

    def bone(self, name, place, parent=None):
        self.bones[name] = (place, parent)

    def piece(self, *names):
        """What is built from here on is an object of its own, or several that look alike: whoever shows them paints them."""
        self.pieces.append((names, len(self.triangles)))

    # Parts. A ring is (centre, half width, half depth, shade, weights): shade 0 is dark, 1 is light, and
    # weights name the bones that move it. Both hold for all of it, or are asked for each place.

    def tube(self, colour, rings, sides=16, along=None, closed=(True, True), across=None):
        """Rings joined to a skin. They stand upright to the tube's way, or to `along`. Their width lies `across`."""
        first = len(self.corners)
        u = (self.colours[colour] + 0.5) / len(self.colours)
        for i, (centre, width, depth, shade, weights) in enumerate(rings):
            way = along or unit(sub(rings[min(i + 1, len(rings) - 1)][0], rings[max(i - 1, 0)][0]))
            right = across or unit(cross(way, (0, 0, 1)) if abs(way[2]) < 0.9 else cross(way, (0, 1, 0)))
            front = cross(right, way)
            for side in range(sides):
                angle = 2 * math.pi * side / sides
                place = add(centre, add(mul(right, math.cos(angle) * width), mul(front, math.sin(angle) * depth)))
                self._corner(place, u, shade, weights)
        middles = []
        for end, (centre, _, _, shade, weights) in zip(closed, (rings[0], rings[-1])):
            middles.append(len(self.corners) if end else None)
            if end:
                self._corner(centre, u, shade, weights)
        around = [range(first + row * sides, first + (row + 1) * sides) for row in range(len(rings))]
        start = len(self.triangles)
        self.triangles += self._skin(around, middles)
        self.tubes.append((start, len(self.triangles), around, middles))

    @staticmethod
    def _skin(rings, middles):
        """Triangles between rings of corners, and to the middles of the ends that are closed."""
        made = []
        for ring, above in zip(rings, rings[1:]):
            for i in range(len(ring)):
                a, b, c, d = ring[i], ring[(i + 1) % len(ring)], above[i], above[(i + 1) % len(ring)]
                made += [(a, c, b), (b, c, d)]
        for ring, middle, flip in ((rings[0], middles[0], False), (rings[-1], middles[1], True)):
            if middle is not None:
                pairs = [(ring[i], ring[(i + 1) % len(ring)]) for i in range(len(ring))]
                made += [(middle, b, a) if flip else (middle, a, b) for a, b in pairs]
        return made

    def _afar(self, end):
        """The triangles of the body, up to one, as they are seen from afar: tubes have fewer sides and rings, and what is too
        thin is left out."""
        made, done = [], 0
        for first, behind, rings, middles in self.tubes:
            if first >= end:
                break
            made += self.triangles[done:first]
            done, sides = behind, len(rings[0])
            if max(math.dist(self.corners[ring[i]][0], self.corners[ring[i + sides // 2]][0]) for ring in rings for i in (0, sides // 4)) < TOO_THIN:
                continue
            count = max(3, round(sides * 0.4))
            rows = rings if len(rings) < 5 else [*rings[:-1:2], rings[-1]]
            made += self._skin([[ring[i * sides // count] for i in range(count)] for ring in rows], middles)
        return made + self.triangles[done:end]

    def _corner(self, place, u, shade, weights):
        light = min(max(shade(place), 0), 1) if callable(shade) else shade
        self.corners.append((place, (u, 1 - mix(0.06, 0.94, light)), weights(place) if callable(weights) else weights))

    def ball(self, colour, centre, size, weights, shades=(0.25, 1), sides=16, part=(0, 1), tilt=0):
        """An egg of half sizes `size`, or the part of it between two heights; tilted forward by degrees."""
        rings = []
        up = (0, math.cos(math.radians(tilt)), math.sin(math.radians(tilt)))
        steps = max(4, round(sides * 0.6))
        for i in range(steps + 1):
            angle = math.pi * mix(part[0], part[1], i / steps)
            height, around = -math.cos(angle), max(math.sin(angle), 0.01)
            rings.append((add(centre, mul(up, height * size[1])), size[0] * around, size[2] * around,
                          mix(*shades, (height + 1) / 2), weights))
        self.tube(colour, rings, sides, up)

    def box(self, colour, centre, size, weights, shades=(0.3, 0.9), turned=0):
        """Flat sides; turned about the upright axis by degrees."""
        u = (self.colours[colour] + 0.5) / len(self.colours)
        cos, sin = math.cos(math.radians(turned)), math.sin(math.radians(turned))
        for axis in range(3):
            for way in (-1, 1):
                first = len(self.corners)
                for a, b in ((-1, -1), (-1, 1), (1, 1), (1, -1)):
                    x, y, z = (side * half / 2 for side, half in zip(((way, a, b), (b, way, a), (a, b, way))[axis], size))
                    place = add(centre, (x * cos + z * sin, y, z * cos - x * sin))
                    self.corners.append((place, (u, 1 - mix(0.06, 0.94, mix(*shades, y / size[1] + 0.5))), weights))
                quad = (first, first + 1, first + 2, first + 3) if way < 0 else (first, first + 3, first + 2, first + 1)
                self.triangles += [(quad[0], quad[1], quad[2]), (quad[0], quad[2], quad[3])]

    def grow(self, first, centre, size):
        """Makes what was built since a corner larger, around a centre."""
        for i in range(first, len(self.corners)):
            place, uv, weights = self.corners[i]
            self.corners[i] = (add(centre, mul(sub(place, centre), size)), uv, weights)

    def clip(self, name, length, pose, loop=True, steps=15):
        """`pose(part)` gives {bone: (turn, shift)} for each moment from 0 to 1."""
        count = max(2, round(length * steps) + 1)
        moments = [pose(i / (count - 1)) for i in range(count)]
        self.clips.append((name, [length * i / (count - 1) for i in range(count)], moments, loop))

    def _paint(self, colours):
        """One column a colour, as PNG."""
        rows = b""
        for y in range(SHADES):
            light = mix(1.12, 0.5, y / (SHADES - 1))
            row = b""
            for colour in colours:
                r, g, b = (int(colour[i:i + 2], 16) for i in (1, 3, 5))
                shaded = (r * light, g * light, min(b * light * mix(1, 1.12, y / SHADES), 255))  # shadows are cool
                row += bytes(min(255, int(c)) for c in shaded) * COLUMN
            rows += b"\0" + row

        def chunk(kind, data):
            body = kind + data
            return struct.pack(">I", len(data)) + body + struct.pack(">I", zlib.crc32(body))

        head = struct.pack(">IIBBBBB", len(colours) * COLUMN, SHADES, 8, 2, 0, 0, 0)
        return b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", head) + chunk(b"IDAT", zlib.compress(rows, 9)) + chunk(b"IEND", b"")

    def _normals(self):
        """Corners at the same place of the same part share one."""
        sums = [(0, 0, 0)] * len(self.corners)
        for a, b, c in self.triangles:
            pa, pb, pc = (self.corners[i][0] for i in (a, b, c))
            facing = cross(sub(pb, pa), sub(pc, pa))
            for i in (a, b, c):
                sums[i] = add(sums[i], facing)
        return [unit(s) for s in sums]

    def save(self, target, name, painted=True, afar=False):
        """Without a picture of its own, whoever shows it gives it one; without corners it is a skeleton. `afar` adds an object
        "Far" that shows the body more simply: whoever shows the model says when (`simpler_afar`)."""
        names = list(self.bones)
        buffer, views, accessors = b"", [], []

        def store(data, target=None):
            nonlocal buffer
            buffer += b"\0" * (-len(buffer) % 4)
            views.append({"buffer": 0, "byteOffset": len(buffer), "byteLength": len(data)})
            buffer += data
            return len(views) - 1

        def numbers(rows, kind, code="f", component=5126, parts=False):
            width = {"SCALAR": 1, "VEC2": 2, "VEC3": 3, "VEC4": 4, "MAT4": 16}[kind]
            flat = [x for row in rows for x in (row if width > 1 else (row,))]
            accessor = {"bufferView": store(struct.pack(f"<{len(flat)}{code}", *flat)), "componentType": component,
                        "count": len(flat) // width, "type": kind} | ({"normalized": True} if parts else {})
            if kind in ("VEC3", "SCALAR") and code == "f":
                columns = [flat[i::width] for i in range(width)]
                accessor["min"], accessor["max"] = [min(c) for c in columns], [max(c) for c in columns]
            accessors.append(accessor)
            return len(accessors) - 1

        def skin(weights):
            heaviest = sorted(weights.items(), key=lambda item: -item[1])[:4]
            total = sum(weight for _, weight in heaviest)
            heaviest += [(names[0], 0)] * (4 - len(heaviest))
            shares = [round(255 * weight / total) for _, weight in heaviest]
            shares[0] += 255 - sum(shares)
            return [names.index(bone) for bone, _ in heaviest], shares

        ends = [first for _, first in self.pieces[1:]] + [len(self.triangles)]
        pieces = [(called, self.triangles[first:end]) for (called, first), end in zip(self.pieces, ends)]
        if afar:
            pieces.append((("Far",), self._afar(ends[0])))
        shown = {}
        if self.corners:
            normals = self._normals()

            def mesh(triangles):
                """With the corners that it needs."""
                used = sorted({corner for triangle in triangles for corner in triangle})
                place = {corner: i for i, corner in enumerate(used)}
                skins = [skin(self.corners[i][2]) for i in used]
                attributes = {
                    "POSITION": numbers([self.corners[i][0] for i in used], "VEC3"),
                    "NORMAL": numbers([normals[i] for i in used], "VEC3"),
                    "TEXCOORD_0": numbers([self.corners[i][1] for i in used], "VEC2"),
                    "JOINTS_0": numbers([joints for joints, _ in skins], "VEC4", "B", 5121),
                    "WEIGHTS_0": numbers([weights for _, weights in skins], "VEC4", "B", 5121, parts=True),
                }
                indices = numbers([place[corner] for triangle in triangles for corner in triangle], "SCALAR", "H", 5123)
                return {"name": name, "primitives": [{"attributes": attributes, "indices": indices, "material": 0}]}

            meshes = [mesh(triangles) for _, triangles in pieces]
            rests = numbers([(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, *mul(place, -1), 1) for place, _ in self.bones.values()],
                            "MAT4")
            shown = {
                "meshes": meshes,
                "skins": [{"joints": list(range(len(names))), "inverseBindMatrices": rests}],
                "materials": [{"pbrMetallicRoughness": {"metallicFactor": 0}}],
            }
            if painted:
                shown["materials"][0]["pbrMetallicRoughness"]["baseColorTexture"] = {"index": 0}
                shown["textures"] = [{"source": 0}]
                shown["images"] = [{"bufferView": store(self.picture), "mimeType": "image/png"}]

        nodes = []
        for bone, (place, parent) in self.bones.items():
            node = {"name": bone, "translation": sub(place, self.bones[parent][0]) if parent else place}
            children = [names.index(other) for other, (_, above) in self.bones.items() if above == bone]
            nodes.append(node | ({"children": children} if children else {}))
        if self.corners:
            nodes += [{"name": piece, "mesh": number, "skin": 0} for number, (called, _) in enumerate(pieces) for piece in called]

        animations = []
        for clip, times, moments, loop in self.clips:
            at = numbers(times, "SCALAR")
            samplers, channels = [], []
            for bone in names:
                turns = [moment.get(bone, (turn(), None))[0] for moment in moments]
                shifts = [moment.get(bone, (None, None))[1] for moment in moments]
                moved = {"rotation": numbers(turns, "VEC4")} if any(t != turn() for t in turns) else {}
                if any(shifts):
                    rest = nodes[names.index(bone)]["translation"]
                    moved["translation"] = numbers([add(rest, shift or (0, 0, 0)) for shift in shifts], "VEC3")
                for path, output in moved.items():
                    channels.append({"sampler": len(samplers), "target": {"node": names.index(bone), "path": path}})
                    samplers.append({"input": at, "output": output})
            animations.append({"name": clip, "samplers": samplers, "channels": channels, "extras": {"loop": loop}})

        root = {
            "asset": {"version": "2.0"},
            "scene": 0,
            "scenes": [{"nodes": [names.index(b) for b, (_, parent) in self.bones.items() if not parent] + list(range(len(names), len(nodes)))}],
            "nodes": nodes,
            **({"animations": animations} if animations else {}),
            "accessors": accessors,
            "bufferViews": views,
            "buffers": [{"byteLength": len(buffer)}],
        } | shown
        text = json.dumps(root, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        buffer += b"\0" * (-len(buffer) % 4)
        with open(target, "wb") as file:
            file.write(struct.pack("<4sII", b"glTF", 2, 28 + len(text) + len(buffer)))
            file.write(struct.pack("<I4s", len(text), b"JSON") + text)
            file.write(struct.pack("<I4s", len(buffer), b"BIN\0") + buffer)


def simpler_afar(template, by="VDAutomaticLOD"):
    """Lets the body change when the camera is far away. Parts that players wear change when the game says so: `by` VDActorLOD."""
    own = {"LODDist": [AFAR]} if by == "VDAutomaticLOD" else {}
    far = {"name": "Far", "active": False}
    body = next((child for child in template.get("children", []) if child["name"] == "Body"), {})
    return template | {by: {"ThisRenderer": "Body", "LODObjs": [None, "Far"]} | own, "children": [*template.get("children", []), body | far]}
