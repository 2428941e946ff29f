#pragma once

#include "engine/Engine.h"

/// The ground behind a web page; a tap takes it away.
class WebViewBG : public Component {
public:
    void ViewDestroy();

    static void Describe(Description& d);
};
