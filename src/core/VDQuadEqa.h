#pragma once

/// The curve that a thrown thing flies: a parabola through 0 at alpha and at beta.
struct VDQuadEqa {
    float a = 0, alpha = 0, beta = 0;

    void Init() { *this = {}; }
    float GetY(float x) const { return a * (x - alpha) * (x - beta); }
};
