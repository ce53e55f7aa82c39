#pragma once

#include <cstddef>
#include <functional>

// Calls `work` for 0 to count - 1 on several threads. Throws the first exception again when all have
// stopped.
void parallelFor(size_t count, const std::function<void(size_t)>& work);
