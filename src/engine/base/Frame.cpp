#include "engine/base/Frame.h"

static Frame now;
const Frame& frame = now;
Frame& Frame::current() { return now; }
std::int64_t deviceTime() { return 1767225600000 + std::int64_t(frame.time * 1000); }
