#!/usr/bin/python3
"""Takes small pictures of the hair, faces and weapons that a new character can choose: run it after a change of the
models, and commit what it wrote."""

import io
import json
import struct

import numpy
from PIL import Image

from icons import all_icons
from make_theme import FOLDER, MARGIN, grow, place

MODELS = FOLDER.parent / "models/people"
ATLAS = FOLDER.parent.parent / "bundles/uiprefab/CharacterLooks.atlas"
SIZE, FINE = 64, 4  # pixels; drawn so many times larger first
LIGHT = (-0.45, 0.6, 0.66)  # where it comes from

TRIBES = {"JUNGPA": 1, "SAPA": 2, "MAGYO": 3}
GENDERS = {"MAN": "man", "WOMAN": "woman"}
KINDS = (1, 2, 3, 4)  # of hair and of faces
WEAPONS = {
    "JUNGPA_GUM": "sword", "JUNGPA_DO": "saber", "JUNGPA_KWON": "rings", "SAPA_SSANGKEUK": "twin_blades",
    "SAPA_TAEDO": "great_saber", "SAPA_BEEPA": "lute", "MAGYO_BAKDO": "broadsword", "MAGYO_JANGCHANG": "spear",
    "MAGYO_GUMKANGJU": "vajra",
}


class Mesh:
    """Triangles of a model as it was built: corners with their normals, and the colour of the middle."""

    def __init__(self, name, texture=None, folder=MODELS):
        data = (folder / f"{name}.glb").read_bytes()
        size = struct.unpack("<I", data[12:16])[0]
        model, self.bytes = json.loads(data[20:20 + size]), data[28 + size:]
        part = model["meshes"][0]["primitives"][0]
        read = lambda index: self.read(model, model["accessors"][index])
        triangles = read(part["indices"]).reshape(-1, 3)
        self.places = read(part["attributes"]["POSITION"])[triangles]
        self.normals = read(part["attributes"]["NORMAL"])[triangles]
        skin = numpy.asarray(Image.open(folder / f"{texture}.png" if texture else self.own_skin(model)).convert("RGB"), float)
        u, v = numpy.clip(read(part["attributes"]["TEXCOORD_0"])[triangles].mean(axis=1), 0, 0.9999).T
        self.colours = skin[(v * skin.shape[0]).astype(int), (u * skin.shape[1]).astype(int)]

    def own_skin(self, model):
        view = model["bufferViews"][model["images"][0]["bufferView"]]
        return io.BytesIO(self.bytes[view.get("byteOffset", 0):][:view["byteLength"]])

    def read(self, model, accessor):
        view = model["bufferViews"][accessor["bufferView"]]
        kind = {5126: "<f4", 5125: "<u4", 5123: "<u2", 5121: "u1"}[accessor["componentType"]]
        width = {"SCALAR": 1, "VEC2": 2, "VEC3": 3, "VEC4": 4}[accessor["type"]]
        start = view.get("byteOffset", 0) + accessor.get("byteOffset", 0)
        values = numpy.frombuffer(self.bytes, kind, accessor["count"] * width, start)
        return values.reshape(-1, width) if width > 1 else values


def picture(meshes, view, box=None, size=SIZE):
    """Seen along the third row of `view`; `box` is the lower left corner and the width of what shows."""
    view = numpy.asarray(view).T
    places = numpy.concatenate([mesh.places for mesh in meshes]) @ view
    normals = numpy.concatenate([mesh.normals for mesh in meshes]) @ view
    colours = numpy.concatenate([mesh.colours for mesh in meshes])
    if box is None:
        low, high = places.min(axis=(0, 1))[:2], places.max(axis=(0, 1))[:2]
        width = (high - low).max() * 1.06
        box = (*((low + high - width) / 2), width)
    wide = size * FINE
    places = (places - [*box[:2], 0]) / box[2] * wide

    seen = numpy.zeros((wide, wide, 4))
    nearest = numpy.full((wide, wide), -numpy.inf)
    for corners, normal, colour in zip(places, normals, colours):
        (left, low), (right, high) = (numpy.clip(end, 0, wide).astype(int) for end in (
            corners[:, :2].min(axis=0), corners[:, :2].max(axis=0) + 1))
        if left >= right or low >= high:
            continue
        y, x = numpy.mgrid[low:high, left:right] + 0.5
        a, b, c = corners
        area = (b[0] - a[0]) * (c[1] - a[1]) - (b[1] - a[1]) * (c[0] - a[0])
        if abs(area) < 1e-9:
            continue
        second = ((x - a[0]) * (c[1] - a[1]) - (y - a[1]) * (c[0] - a[0])) / area
        third = ((b[0] - a[0]) * (y - a[1]) - (b[1] - a[1]) * (x - a[0])) / area
        shares = numpy.stack([1 - second - third, second, third], axis=-1)
        depth = shares @ corners[:, 2]
        shows = (shares.min(axis=-1) >= 0) & (depth > nearest[low:high, left:right])
        light = 0.55 + 0.55 * numpy.clip(shares @ normal @ LIGHT, 0, 1)
        nearest[low:high, left:right][shows] = depth[shows]
        seen[low:high, left:right][shows] = [*colour, 255]
        seen[low:high, left:right][shows, :3] *= light[shows][:, None]
    seen = seen[::-1].reshape(size, FINE, size, FINE, 4).mean(axis=(1, 3))
    seen[..., :3] *= 255 / numpy.maximum(seen[..., 3:], 1)
    return numpy.clip(numpy.rint(seen), 0, 255).astype(numpy.uint8)


def head(gender, hair, face, box):
    """From a little to the side."""
    turn = 0.4
    view = [[-numpy.cos(turn), 0, numpy.sin(turn)], [0, 1, 0], [numpy.sin(turn), 0, numpy.cos(turn)]]
    meshes = [Mesh(f"hair_{gender}_{hair}", "tribe_1_peaks"), Mesh(f"face_{gender}_{face}", "tribe_1_peaks")]
    return picture(meshes, view, box)


def weapon(name, tribe):
    """From the lower left to the upper right. Of a pair, the second crosses the first."""
    mesh = Mesh(name, f"tribe_{tribe}_iron")
    right = mesh.places[..., 0].mean(axis=1) < 0
    pair = 0.4 < right.mean() < 0.6 and abs(mesh.places[..., 0]).min() > 0.1
    if pair:
        mesh.places, mesh.normals, mesh.colours = mesh.places[right], mesh.normals[right], mesh.colours[right]
    points = mesh.places.reshape(-1, 3)
    _, _, axes = numpy.linalg.svd(points - points.mean(axis=0), full_matrices=False)
    slant = numpy.array([[1, -1, 0], [1, 1, 0], [0, 0, 2 ** 0.5]]) / 2 ** 0.5
    seen = picture([mesh], slant @ axes)
    if not pair:
        return seen
    front, back = Image.fromarray(seen), Image.fromarray(seen[:, ::-1])
    return numpy.asarray(Image.alpha_composite(back, front))


if __name__ == "__main__":
    pictures, looks = {}, {}
    for model in GENDERS.values():
        for kind in KINDS:
            pictures[f"hair {model} {kind}"] = head(model, kind, 1, (-0.22, 1.53, 0.45))
            pictures[f"face {model} {kind}"] = head(model, 1, kind, (-0.13, 1.56, 0.3))
    for tribe in TRIBES:
        for gender, model in GENDERS.items():
            for kind in KINDS:
                looks[f"UI_ICON_HAIR_{tribe}-{gender}_0{kind}"] = f"hair {model} {kind}"
                looks[f"UI_ICON_FACE_{tribe}-{gender}_0{kind}"] = f"face {model} {kind}"
    for name, model in WEAPONS.items():
        looks[f"UI_ICON_WEAPON_{name}"] = name
        pictures[name] = weapon(model, TRIBES[name.split("_")[0]])
    looks["UI_ICON_LOCK"] = "lock"
    pictures["lock"] = all_icons()["lock"].pixels()

    places, height = place(pictures)
    width = max(x for x, _ in places.values()) + SIZE + MARGIN
    sheet = numpy.zeros((height, width, 4), numpy.uint8)
    for name, (x, y) in places.items():
        pixels = grow(pictures[name])
        sheet[y - 1:y - 1 + pixels.shape[0], x - 1:x - 1 + pixels.shape[1]] = pixels
    Image.fromarray(sheet).save(ATLAS.with_suffix(".png"), optimize=True)
    lines = ",\n".join(f"    {json.dumps(name)}: {json.dumps([*places[look], SIZE, SIZE, 0, 0, 0, 0])}"
                       for name, look in sorted(looks.items()))
    ATLAS.write_text('{\n  "texture": "' + ATLAS.stem + '.png",\n  "sprites": {\n' + lines + "\n  }\n}\n")
