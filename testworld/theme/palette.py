"""The theme's named colours: deep blue-black glass, warm gold."""

COLOURS = {
    # grounds
    "night": "070B16",
    "glass": "111A30",
    "glass_light": "22304F",
    "recess": "0A101F",
    "line": "3A4B70",
    # gold
    "gold": "D8AE62",
    "gold_light": "F8E3AE",
    "gold_dark": "8A6230",
    # texts
    "text": "EFE7D4",
    "text_quiet": "9CA7BD",
    "text_on_gold": "2A1B08",
    "title": "F3D594",
    "link": "86BDF5",
    "good": "7BCB78",
    "bad": "E8635A",
    "warning": "F0B04A",
    # bars
    "life": "CF3B3F",
    "mana": "3C7FDD",
    "experience": "D9A036",
    "progress": "4FA8A0",
    # worth of things, from plain to the rarest
    "worth_1": "C9CED8",
    "worth_2": "74C46E",
    "worth_3": "5AA2F2",
    "worth_4": "B77BF0",
    "worth_5": "F2A13E",
    "worth_6": "F0574E",
}


def colour(name, alpha=1.0):
    """A named colour as four floats."""
    text = COLOURS[name]
    return tuple(int(text[i : i + 2], 16) / 255 for i in (0, 2, 4)) + (alpha,)


def mix(a, b, share):
    """From colour a to colour b by a share of 0 to 1; the opacity too."""
    return tuple(x + (y - x) * share for x, y in zip(a, b))
