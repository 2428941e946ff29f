#!/usr/bin/python3
"""Plays what one hears while an item is made better, and what came of it: each must be told from the others with closed
eyes. A climbing shimmer that breaks off asks; a rising chord is good, a falling dull one is not."""

from make_sounds import bell, knock, pitch, rumble, steel, sweep, together, write
from music import harp, strings


def chord(names, step, length, hardness=0.8):
    return [(i * step, bell(pitch(name), length, hardness)) for i, name in enumerate(names)]


def suspense():
    """As long as the clip: half a second of climbing, a blow on the anvil, and silence."""
    climb = [(0.055 * i, (0.25 + 0.07 * i) * bell(pitch(name), 0.3, 0.4)) for i, name in enumerate(("D4", "E4", "F4", "A4", "Bb4", "D5", "E5", "F5", "A5"))]
    return together(0.95, (0, 0.35 * sweep(300, 3800, 0.52, 0.5)), *climb, (0.54, 0.9 * steel(1900, 0.4)), (0.54, knock(90, 0.3, 16, 1.1)), (0.54, 0.5 * rumble(0.2, 30, 10)))


SOUNDS = {
    "forge": (-20, suspense),
    "better": (-19, lambda: together(1.5, *chord(("D5", "A5", "D6"), 0.08, 1.2))),
    "changed": (-18, lambda: together(2.2, (0, 0.25 * sweep(600, 4200, 0.7, 0.4)), *chord(("G4", "Bb4", "D5", "G5", "Bb5", "D6"), 0.09, 1.6))),
    "best": (-17, lambda: together(3.4, (0, 0.35 * strings(pitch("D4"), 2.2)), (0, 0.3 * strings(pitch("A4"), 2.2)), (0, 0.5 * harp(pitch("D3"))),
                                   *chord(("D5", "F#5", "A5", "D6", "F#6", "A6", "D7"), 0.11, 2.2, 1))),
    "lost": (-19, lambda: together(1.2, (0, knock(174, 0.35, 9, 0.25) + 0.3 * knock(348, 0.35, 14, 0.25)), (0.2, knock(138, 0.5, 7, 0.22) + 0.3 * knock(276, 0.5, 11, 0.22)),
                                    (0.46, knock(92, 0.7, 6, 0.18)), (0.46, 0.35 * rumble(0.7, 7, 30)))),
}  # fmt: skip

if __name__ == "__main__":
    for name, (loudness, sound) in SOUNDS.items():
        write(name, sound(), loudness, 2)
