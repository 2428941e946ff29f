/*
 * Destroys its own scene object when ViewDestroy is called.
 */
#include "ui/economy/store/WebViewBG.h"

#include "engine/scene/Description.h"

DESCRIBE(WebViewBG, Component, ViewDestroy);

void WebViewBG::ViewDestroy() {
    Destroy(Object());
}
