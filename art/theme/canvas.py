"""A small picture with the few drawing calls that the theme needs."""

import math

import cairo
import numpy
from PIL import Image, ImageFilter

WHITE = (1, 1, 1, 1)
BLACK = (0, 0, 0, 1)


class Canvas:
    scale = 1  # pixels a unit: an atlas of large pictures draws the same shapes finer

    def __init__(self, width, height):
        self.width, self.height = width, height
        self.surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, width * self.scale, height * self.scale)
        self.surface.set_device_scale(self.scale, self.scale)
        self.pen = cairo.Context(self.surface)
        self.pen.set_antialias(cairo.ANTIALIAS_BEST)
        self.pen.set_line_join(cairo.LINE_JOIN_ROUND)
        self.pen.set_line_cap(cairo.LINE_CAP_ROUND)

    # Paths

    def box(self, inset=0, corner=0, cut=False):
        """The whole canvas less an inset; corners round, or cut off straight."""
        self.rectangle(inset, inset, self.width - 2 * inset, self.height - 2 * inset, corner, cut)

    def rectangle(self, x, y, width, height, corner=0, cut=False):
        pen, right, bottom = self.pen, x + width, y + height
        corner = max(0, min(corner, width / 2, height / 2))
        pen.new_sub_path()
        if cut:
            for point in ((x + corner, y), (right - corner, y), (right, y + corner), (right, bottom - corner),
                          (right - corner, bottom), (x + corner, bottom), (x, bottom - corner), (x, y + corner)):
                pen.line_to(*point)
        else:
            pen.arc(right - corner, y + corner, corner, -math.pi / 2, 0)
            pen.arc(right - corner, bottom - corner, corner, 0, math.pi / 2)
            pen.arc(x + corner, bottom - corner, corner, math.pi / 2, math.pi)
            pen.arc(x + corner, y + corner, corner, math.pi, math.pi * 3 / 2)
        pen.close_path()

    def polygon(self, *points):
        self.pen.new_sub_path()
        for point in points:
            self.pen.line_to(*point)
        self.pen.close_path()

    def circle(self, x, y, radius):
        self.pen.new_sub_path()
        self.pen.arc(x, y, radius, 0, 2 * math.pi)
        self.pen.close_path()

    def diamond(self, x, y, radius):
        self.polygon((x, y - radius), (x + radius, y), (x, y + radius), (x - radius, y))

    # Ink: a colour, or a list of (place from 0 to 1, colour) from top to bottom

    def ink(self, paint, across=False):
        if isinstance(paint[0], (int, float)):
            self.pen.set_source_rgba(*paint)
            return
        x, y, right, bottom = self.pen.path_extents()
        shade = cairo.LinearGradient(x, y, right, y) if across else cairo.LinearGradient(x, y, x, bottom)
        for place, rgba in paint:
            shade.add_color_stop_rgba(place, *rgba)
        self.pen.set_source(shade)

    def fill(self, paint, across=False, keep=False):
        self.ink(paint, across)
        self.pen.fill_preserve() if keep else self.pen.fill()

    def line(self, paint, width=1, across=False, keep=False):
        self.ink(paint, across)
        self.pen.set_line_width(width)
        self.pen.stroke_preserve() if keep else self.pen.stroke()

    def radial(self, x, y, radius, stops):
        """Fills the present path with a shade that runs outward from a point."""
        shade = cairo.RadialGradient(x, y, 0, x, y, radius)
        for place, rgba in stops:
            shade.add_color_stop_rgba(place, *rgba)
        self.pen.set_source(shade)
        self.pen.fill()

    # Whole pictures

    def under(self, other):
        """Puts another canvas below what is drawn here."""
        self.pen.save()
        self.pen.set_operator(cairo.OPERATOR_DEST_OVER)
        self.pen.set_source_surface(other.surface)
        self.pen.paint()
        self.pen.restore()

    def blurred(self, radius, paint=BLACK, strength=1.0):
        """This canvas' shape in one colour, softened; for shadows and glows."""
        alpha = Image.fromarray(self.pixels()[..., 3]).filter(ImageFilter.GaussianBlur(radius * self.scale))
        alpha = numpy.clip(numpy.asarray(alpha, dtype=float) / 255 * strength, 0, 1) * paint[3]
        soft = Canvas(self.width, self.height)
        data = soft.raw()
        for channel, value in enumerate((paint[2], paint[1], paint[0], 1)):
            data[..., channel] = numpy.rint(alpha * value * 255)
        soft.surface.mark_dirty()
        return soft

    def raw(self):
        return numpy.ndarray((self.surface.get_height(), self.surface.get_width(), 4), numpy.uint8, self.surface.get_data())

    def pixels(self):
        """Red, green, blue, opacity; not multiplied with it."""
        self.surface.flush()
        raw = self.raw().astype(float)
        alpha = raw[..., 3:4]
        rgb = numpy.where(alpha > 0, raw[..., 2::-1] * 255 / numpy.maximum(alpha, 1), 0)
        return numpy.rint(numpy.clip(numpy.concatenate([rgb, alpha], axis=2), 0, 255)).astype(numpy.uint8)
