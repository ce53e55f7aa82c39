#include "ParallelFor.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

void parallelFor(size_t count, const std::function<void(size_t)>& work) {
    std::atomic<size_t> next = 0;
    std::exception_ptr error;
    std::mutex errorLock;
    const auto worker = [&] {
        for (size_t i = next++; i < count; i = next++) try {
                work(i);
            } catch (...) {
                const std::lock_guard lock(errorLock);
                if (!error) error = std::current_exception();
                next = count;
            }
    };
    std::vector<std::jthread> threads;
    const size_t processors = std::clamp(std::thread::hardware_concurrency(), 1u, 6u);
    for (size_t i = 0; i < std::min(processors, count); ++i) threads.emplace_back(worker);
    threads.clear();
    if (error) std::rethrow_exception(error);
}
