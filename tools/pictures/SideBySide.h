#pragma once

#include <cstddef>
#include <functional>

// Does the work for 0 to count - 1 on a few processors at once. The first error comes out here, when all have
// stopped.
void sideBySide(size_t count, const std::function<void(size_t)>& work);
