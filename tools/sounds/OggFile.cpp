#include "OggFile.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <fstream>
#include <stdexcept>

namespace {

// Music is long, and soft enough for a lower quality.
float qualityOf(const Track& track) { return track.loop ? 0.12f : 0.3f; }

class Encoder {
public:
    Encoder(std::ofstream& output, float quality) : output_(output) {
        vorbis_info_init(&info_);
        if (vorbis_encode_init_vbr(&info_, 2, long(sampleRate), quality) != 0)
            throw std::runtime_error("the Ogg encoder refuses our sample rate");
        vorbis_comment_init(&comment_);
        vorbis_analysis_init(&state_, &info_);
        vorbis_block_init(&state_, &block_);
        ogg_stream_init(&stream_, 1);  // always the same, so that equal sounds are equal files
        ogg_packet headers[3];
        vorbis_analysis_headerout(&state_, &comment_, &headers[0], &headers[1], &headers[2]);
        for (ogg_packet& header : headers) ogg_stream_packetin(&stream_, &header);
        ogg_page page;
        while (ogg_stream_flush(&stream_, &page)) write(page);
    }
    Encoder(const Encoder&) = delete;
    ~Encoder() {
        ogg_stream_clear(&stream_);
        vorbis_block_clear(&block_);
        vorbis_dsp_clear(&state_);
        vorbis_comment_clear(&comment_);
        vorbis_info_clear(&info_);
    }

    void add(const float* left, const float* right, size_t count) {  // a count of 0 ends the stream
        if (count > 0) {
            float** room = vorbis_analysis_buffer(&state_, int(count));
            std::copy_n(left, count, room[0]);
            std::copy_n(right, count, room[1]);
        }
        vorbis_analysis_wrote(&state_, int(count));
        ogg_packet packet;
        ogg_page page;
        while (vorbis_analysis_blockout(&state_, &block_) == 1) {
            vorbis_analysis(&block_, nullptr);
            vorbis_bitrate_addblock(&block_);
            while (vorbis_bitrate_flushpacket(&state_, &packet)) {
                ogg_stream_packetin(&stream_, &packet);
                while (ogg_stream_pageout(&stream_, &page)) write(page);
            }
        }
    }

private:
    void write(const ogg_page& page) {
        output_.write(reinterpret_cast<const char*>(page.header), page.header_len);
        output_.write(reinterpret_cast<const char*>(page.body), page.body_len);
    }

    std::ofstream& output_;
    vorbis_info info_;
    vorbis_comment comment_;
    vorbis_dsp_state state_;
    vorbis_block block_;
    ogg_stream_state stream_;
};

}  // namespace

void writeOgg(const Track& track, const std::filesystem::path& file) {
    std::filesystem::create_directories(file.parent_path());
    const auto aside = file.string() + ".new";
    std::ofstream output(aside, std::ios::binary);
    {
        Encoder encoder(output, qualityOf(track));
        constexpr size_t atOnce = 4096;
        for (size_t i = 0; i < track.length(); i += atOnce)
            encoder.add(&track.left[i], &track.right[i], std::min(atOnce, track.length() - i));
        encoder.add(nullptr, nullptr, 0);
    }
    output.close();
    if (!output) throw std::runtime_error(aside + ": can't be written");
    std::filesystem::rename(aside, file);
}
