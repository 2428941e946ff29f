#!/usr/bin/python3
"""Gives back pictures and models that were written anew and look as before: other processors and other releases of Debian
round the last digits in another way. Sounds come out the same everywhere."""

import io
import json
import struct
import subprocess
from pathlib import Path

import numpy
from PIL import Image, ImageChops


def picture(file):
    return Image.open(io.BytesIO(file)).convert("RGBA").convert("RGBa")  # what is clear has no colour


def pictures_alike(*files):
    """No spot of 8 x 8 pixels has changed by more than a hundredth."""
    old, new = map(picture, files)
    return old.size == new.size and numpy.asarray(ImageChops.difference(old, new).reduce(8)).max() < 2


def model(file):
    """What it consists of with its pictures, and its numbers, each row with how far these may be rounded in another way."""
    size = struct.unpack("<I", file[12:16])[0]
    plan = json.loads(file[20:20 + size], parse_float=lambda number: round(float(number), 3))

    def part(about):
        view = plan["bufferViews"][about["bufferView"]]
        return file[28 + size + view["byteOffset"]:][:view["byteLength"]]

    rows = []
    for about in plan["accessors"]:
        kind, rounded = {5126: ("<f4", 0.001), 5123: ("<u2", 0), 5121: ("u1", 0)}[about["componentType"]]
        rows.append((numpy.frombuffer(part(about), kind).astype(float), 1 if about.get("normalized") else rounded))
    return (plan, [part(picture) for picture in plan.get("images", ())]), rows


def models_alike(*files):
    (old, old_rows), (new, new_rows) = map(model, files)
    return old == new and all(numpy.allclose(a, b, 0, rounded) for (a, rounded), (b, _) in zip(old_rows, new_rows))


ALIKE = {".png": pictures_alike, ".jpg": pictures_alike, ".glb": models_alike}


def git(*words):
    return subprocess.run(["git", *words], check=True, capture_output=True, cwd=Path(__file__).parents[1]).stdout


if __name__ == "__main__":
    for name in git("diff", "--name-only", "--diff-filter=M", "content").decode().splitlines():
        alike = ALIKE.get(Path(name).suffix)
        if alike and alike(git("show", f":{name}"), (Path(__file__).parents[1] / name).read_bytes()):
            git("checkout", "--", name)
            print(f"{name} looks as before")
