#include "scenes/WebView.h"

#include "engine/base/Fields.h"

COMPONENT(WebView, Component)
FIELDS(WebView, onPageStarted, onPageLoaded, onPageFailed)
