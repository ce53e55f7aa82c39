#include "farm/LinkDecoObject.h"

#include "engine/base/Fields.h"

COMPONENT(LinkDecoObject, AnimationDecoObject)
