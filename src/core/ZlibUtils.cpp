#include "core/ZlibUtils.h"

#include <zlib.h>

#include "engine/base/Error.h"

namespace {

// Keeps zlib's 256 kB for the next text: allocating them takes far longer than packing a usual one.
struct Packer {
    z_stream zlib{};
    Packer() {
        if (deflateInit(&zlib, Z_BEST_COMPRESSION) != Z_OK) throw Error("zlib doesn't start");
    }
    ~Packer() { deflateEnd(&zlib); }
};

}  // namespace

std::string ZlibUtils::Deflate(const std::string& bytes, int level) {
    thread_local Packer packer;
    z_stream& zlib = packer.zlib;
    deflateReset(&zlib);
    deflateParams(&zlib, level, Z_DEFAULT_STRATEGY);
    std::string stream(deflateBound(&zlib, bytes.size()), '\0');
    zlib.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    zlib.avail_in = uInt(bytes.size());
    zlib.next_out = reinterpret_cast<Bytef*>(stream.data());
    zlib.avail_out = uInt(stream.size());
    if (deflate(&zlib, Z_FINISH) != Z_STREAM_END)
        throw Error("zlib can't pack " + std::to_string(bytes.size()) + " bytes");
    stream.resize(zlib.total_out);
    return stream;
}

std::string ZlibUtils::Inflate(const std::string& stream, std::size_t maxSize) {
    z_stream zlib{};
    if (inflateInit(&zlib) != Z_OK) throw Error("zlib doesn't start");
    zlib.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(stream.data()));
    zlib.avail_in = uInt(stream.size());
    std::string bytes;
    bytes.reserve(stream.size() * 8);  // the game's texts pack to a seventh or so; growing would cost more
    char part[1 << 15];
    int result = Z_OK;
    while (result == Z_OK && bytes.size() <= maxSize) {
        zlib.next_out = reinterpret_cast<Bytef*>(part);
        zlib.avail_out = sizeof part;
        result = inflate(&zlib, Z_NO_FLUSH);
        bytes.append(part, sizeof part - zlib.avail_out);
    }
    inflateEnd(&zlib);
    if (result != Z_STREAM_END || bytes.size() > maxSize)
        throw Error("zlib can't unpack " + std::to_string(stream.size()) +
                    " bytes: damaged, cut off or too much");
    return bytes;
}
