#include "engine/base/File.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstring>

#include "engine/base/Error.h"

namespace {

struct OpenFile {
    std::string name;
    int number;
    OpenFile(const std::string& file, int how)
        : name(file), number(::open(file.c_str(), how | O_CLOEXEC, 0600)) {
        if (number < 0) fail("opened");
    }
    OpenFile(const OpenFile&) = delete;
    ~OpenFile() { ::close(number); }
    [[noreturn]] void fail(const char* wanted) const {
        throw Error(name + " can't be " + wanted + ": " + std::strerror(errno));
    }
    void write(const std::string& text) const {
        for (std::size_t done = 0; done < text.size();) {
            ssize_t count = ::write(number, text.data() + done, text.size() - done);
            if (count < 0 && errno != EINTR) fail("written");
            done += std::size_t(std::max<ssize_t>(count, 0));
        }
    }
    void sync() const {
        if (::fsync(number) != 0) fail("written to the disk");
    }
};

}  // namespace

std::string readFile(const std::string& name) { return readFile(name, 0, std::string::npos); }
std::string readFile(const std::string& name, std::size_t from, std::size_t atMost) {
    OpenFile file(name, O_RDONLY);
    off_t size = ::lseek(file.number, 0, SEEK_END);
    if (size < 0) file.fail("read");
    std::string text(std::min(std::size_t(size) - std::min(from, std::size_t(size)), atMost), '\0');
    std::size_t done = 0;
    while (done < text.size()) {
        ssize_t count = ::pread(file.number, text.data() + done, text.size() - done, off_t(from + done));
        if (count < 0 && errno == EINTR) continue;
        if (count < 0) file.fail("read");
        if (count == 0) break;  // the file has become shorter
        done += std::size_t(count);
    }
    text.resize(done);
    return text;
}

void replaceFile(const std::string& name, const std::string& content) {
    std::string fresh = name + ".new";
    try {
        OpenFile file(fresh, O_WRONLY | O_CREAT | O_TRUNC);
        file.write(content);
        file.sync();
    } catch (const Error&) {
        std::remove(fresh.c_str());  // the disk may be full: free what the incomplete file takes
        throw;
    }
    if (std::rename(fresh.c_str(), name.c_str()) != 0)
        throw Error(name + " can't be replaced: " + std::strerror(errno));
    // The folder has to be written, too, or a power failure could undo the renaming.
    OpenFile(name.substr(0, name.find_last_of('/') + 1) + ".", O_RDONLY).sync();
}
