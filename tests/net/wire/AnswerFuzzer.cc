// Looks for answers that crash the client:
//   cmake --preset fuzz && cmake --build --preset fuzz --target fuzz_answers
//   mkdir -p build/fuzz/found
//   build/fuzz/fuzz_answers -max_total_time=300 build/fuzz/found tests/net/wire/answers
// What it finds joins the others in tests/net/wire/answers, which the tests read, too.
#include "ReadAnswer.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    ReadAnswer(std::string(reinterpret_cast<const char*>(data), size));
    return 0;
}
