#!/usr/bin/python3
"""Gives back pictures, models and sounds that were written anew and look and sound as before: other processors, and other
releases of Debian, round the last digits in another way and pack them differently."""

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
    return old.size == new.size and numpy.asarray(ImageChops.difference(old, new).reduce(8)).max() < 3


def model(file):
    """What it consists of, and its numbers: those with fractions apart, since only these are rounded."""
    size = struct.unpack("<I", file[12:16])[0]
    plan = json.loads(file[20:20 + size], parse_float=lambda number: round(float(number), 3))
    fractions = {part["bufferView"] for part in plan["accessors"] if part["componentType"] == 5126}
    views = [file[28 + size + view["byteOffset"]:][:view["byteLength"]] for view in plan["bufferViews"]]
    whole = [view for number, view in enumerate(views) if number not in fractions]
    return (plan, whole), numpy.frombuffer(b"".join(views[number] for number in sorted(fractions)), "<f4")


def models_alike(*files):
    (old, old_fractions), (new, new_fractions) = map(model, files)
    return old == new and numpy.allclose(old_fractions, new_fractions, atol=0.001)


ALIKE = {".png": pictures_alike, ".jpg": pictures_alike, ".glb": models_alike}


def git(*words):
    return subprocess.run(["git", *words], check=True, capture_output=True, cwd=Path(__file__).parents[1]).stdout


if __name__ == "__main__":
    for name in git("diff", "--name-only", "--diff-filter=M", "content").decode().splitlines():
        alike = ALIKE.get(Path(name).suffix)
        if alike and alike(git("show", f":{name}"), (Path(__file__).parents[1] / name).read_bytes()):
            git("checkout", "--", name)
            print(f"{name} looks as before")
