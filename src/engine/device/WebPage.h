#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

#include <string>

namespace engine {

/// A web page over the picture, for as long as its object lives. This platform has no view of its own for
/// it: the page opens in the player's browser.
class WebPage : public Component {
public:
    void Load(std::string address);
    const std::string& Address() const { return address; }
    /// How much of the picture stays free: left, top, right, bottom, in pixels.
    void SetMargins(const Vec4& margins) { this->margins = margins; }
    const Vec4& Margins() const { return margins; }

private:
    std::string address;
    Vec4 margins{0};
};

} // namespace engine
