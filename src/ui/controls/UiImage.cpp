#include "ui/controls/UiImage.h"

#include "engine/base/Fields.h"

COMPONENT(UiImage, Component)
FIELDS(UiImage, image)
