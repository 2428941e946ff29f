"""What is heard in places, besides their fires: water, birds, wind and drops."""

MURMURS = {  # place: sound, where, from how far, how loud
    1: (("water", -25, 0, 20, 0.8), ("birds", 11, -10, 34, 0.7), ("birds", -14, 12, 34, 0.6), ("birds", 30, 40, 40, 0.7), ("birds", -40, -40, 40, 0.7)),
    2: (("water", -26, 0, 40, 0.9), ("water", 30, 60, 60, 0.6), ("water", 58, -10, 46, 0.8), ("water", 0, -70, 50, 0.7), ("birds", 20, 14, 40, 0.6)),
    3: (("wind", 0, 0, 60, 0.6), ("wind", 50, 50, 60, 0.9), ("wind", -50, -50, 60, 0.9)),
    4: (("water", -26, 23, 26, 0.9), ("wind", 0, 0, 50, 0.5), ("wind", 45, 40, 50, 0.8), ("wind", -45, -40, 50, 0.8), ("birds", 25, -30, 40, 0.6), ("birds", -30, 50, 40, 0.6)),
    5: (("wind", 0, -20, 60, 0.6), ("wind", -30, 50, 60, 0.9), ("wind", 50, 30, 50, 0.7), ("birds", -20, -50, 34, 0.5)),
    7: (("water", -24, -44, 40, 0.8), ("water", 30, 34, 44, 0.8), ("water", 40, -40, 40, 0.8), ("birds", 10, -30, 40, 0.7), ("birds", -30, 30, 40, 0.7)),
    8: (("water", -34, 14, 44, 1), ("water", 30, 30, 40, 0.7), ("water", 26, -50, 36, 0.7), ("birds", -10, -50, 40, 0.7), ("birds", 20, 60, 40, 0.7)),
    10: (("wind", 0, -50, 60, 0.8), ("wind", 22, 56, 70, 1), ("wind", -50, 10, 50, 0.9), ("wind", 60, -40, 50, 0.9)),
    11: (("wind", 0, -26, 50, 0.9), ("wind", 16, 27, 50, 0.8), ("wind", -60, 20, 60, 0.9), ("wind", 60, 0, 60, 0.9)),
    13: (("water", 0, 39, 24, 0.7), ("drips", 0, 0, 45, 0.8), ("drips", 0, 60, 45, 0.8)),
    78: (("water", 0, -84, 60, 0.8), ("water", 84, 0, 60, 0.8), ("water", -84, 0, 60, 0.8), ("water", 0, 84, 60, 0.8), ("wind", 0, -14, 60, 0.7)),
    101: (("wind", 0, -40, 60, 1), ("wind", 0, 14, 60, 1), ("wind", -60, 40, 60, 0.9), ("wind", 60, -40, 60, 0.9)),
}


def heard(number):
    for i, (sound, x, z, reach, volume) in enumerate(MURMURS.get(number, ())):
        yield {"name": f"{sound} {i}", "at": [x, 0, z], "AudioSource": {"clip": f"sounds/{sound}", "loop": True}, "SoundOfPlace": {"reach": reach, "volume": volume}}
