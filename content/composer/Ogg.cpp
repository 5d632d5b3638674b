/*
 * Compresses a stereo sound in memory and returns the bytes of the finished file. Samples go to
 * the Vorbis analysis in chunks, come back as blocks and then packets, and the Ogg stream gathers
 * the packets into pages that are appended to one string. The headers must be written before the
 * first samples, and the end must be announced after the last.
 */
#include "content/composer/Ogg.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <stdexcept>

namespace composer {

namespace {

// All objects that the Vorbis library needs for one file. The destructor frees them.
struct Encoder {
    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state state;
    vorbis_block block;
    ogg_stream_state stream;
    std::string file;

    Encoder() {
        constexpr float QUALITY = 0.1f;
        vorbis_info_init(&info);
        if (vorbis_encode_init_vbr(&info, 2, SAMPLE_RATE, QUALITY) != 0)
            throw std::runtime_error("could not begin a sound file");
        vorbis_comment_init(&comment);
        vorbis_analysis_init(&state, &info);
        vorbis_block_init(&state, &block);
        ogg_stream_init(&stream, 1);
    }

    // Clears in the reverse order of the set-up, because the block and the state still refer to
    // `info`.
    ~Encoder() {
        ogg_stream_clear(&stream);
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&state);
        vorbis_comment_clear(&comment);
        vorbis_info_clear(&info);
    }

    void append(const ogg_page& page) {
        file.append(reinterpret_cast<const char*>(page.header), std::size_t(page.header_len));
        file.append(reinterpret_cast<const char*>(page.body), std::size_t(page.body_len));
    }

    void writeHeaders() {
        ogg_packet header, commentHeader, codeBooks;
        vorbis_analysis_headerout(&state, &comment, &header, &commentHeader, &codeBooks);
        for (ogg_packet* packet : {&header, &commentHeader, &codeBooks})
            ogg_stream_packetin(&stream, packet);
        // Flushing forces out a page that isn't full, so that the sound itself begins on a new
        // page, as the format demands.
        for (ogg_page page; ogg_stream_flush(&stream, &page) != 0;)
            append(page);
    }

    void writeFinishedPages() {
        ogg_packet packet;
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&state, &packet) != 0) {
                ogg_stream_packetin(&stream, &packet);
                // Gives out only full pages; other packets wait in the stream until more follow or
                // the last packet ends it.
                for (ogg_page page; ogg_stream_pageout(&stream, &page) != 0;)
                    append(page);
            }
        }
    }
};

}  // namespace

// `right` must have at least as many samples as `left`, whose size alone sets the loop.
std::string encodeOgg(const Stereo& sound) {
    constexpr std::size_t CHUNK_SAMPLES = 4096;
    Encoder encoder;
    encoder.writeHeaders();
    for (std::size_t start = 0; start < sound.left.size(); start += CHUNK_SAMPLES) {
        // 10,000 samples make chunks of 4096, 4096 and 1808.
        std::size_t count = std::min(CHUNK_SAMPLES, sound.left.size() - start);
        float** buffer = vorbis_analysis_buffer(&encoder.state, int(count));
        std::copy_n(sound.left.begin() + long(start), count, buffer[0]);
        std::copy_n(sound.right.begin() + long(start), count, buffer[1]);
        vorbis_analysis_wrote(&encoder.state, int(count));
        encoder.writeFinishedPages();
    }
    // A count of 0 marks the end, so the encoder releases the samples it still holds back.
    vorbis_analysis_wrote(&encoder.state, 0);
    encoder.writeFinishedPages();
    return encoder.file;
}

}  // namespace composer
