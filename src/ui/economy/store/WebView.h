#pragma once

#include "engine/Engine.h"

namespace engine {
class WebPage;
}

/// Shows web pages over the screen, the help desk's first. One at a time.
class WebView : public Component {
public:
    void Login(); // the community's notices
    void ServiceCenter();

    static void Describe(Description& d);

private:
    void Started() override;
    void Frame() override;
    void Open(const std::string& address);

    Ref<engine::WebPage> webView;
};
