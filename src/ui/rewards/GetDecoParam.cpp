#include "ui/rewards/GetDecoParam.h"

#include "engine/base/Fields.h"

COMPONENT(GetDecoParam, Component)
FIELDS(GetDecoParam, decoImage, rearityImage, newImage)
