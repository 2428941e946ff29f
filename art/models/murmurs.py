"""What is heard in places, besides their fires: water, birds, wind and drops."""

MURMURS = {  # place: sound, where, from how far, how loud
    1: (("water", -25, 0, 20, 0.8), ("birds", 11, -10, 34, 0.7), ("birds", -14, 12, 34, 0.6), ("birds", 30, 40, 40, 0.7), ("birds", -40, -40, 40, 0.7)),
    3: (("wind", 0, 0, 60, 0.6), ("wind", 50, 50, 60, 0.9), ("wind", -50, -50, 60, 0.9)),
    4: (("water", -26, 23, 26, 0.9), ("wind", 0, 0, 50, 0.5), ("wind", 45, 40, 50, 0.8), ("wind", -45, -40, 50, 0.8), ("birds", 25, -30, 40, 0.6), ("birds", -30, 50, 40, 0.6)),
    13: (("water", 0, 39, 24, 0.7), ("drips", 0, 0, 45, 0.8), ("drips", 0, 60, 45, 0.8)),
}


def heard(number):
    for i, (sound, x, z, reach, volume) in enumerate(MURMURS.get(number, ())):
        yield {"name": f"{sound} {i}", "at": [x, 0, z], "AudioSource": {"clip": f"sounds/{sound}", "loop": True}, "SoundOfPlace": {"reach": reach, "volume": volume}}
