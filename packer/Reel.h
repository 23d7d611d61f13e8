#pragma once

#include <cstdint>
#include <glm/vec2.hpp>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Owned.h"

extern "C" {
struct AVCodecContext;
struct AVFrame;
struct AVPacket;
struct SwsContext;
void avcodec_free_context(AVCodecContext** context);
void av_frame_free(AVFrame** frame);
void av_packet_free(AVPacket** packet);
void sws_freeContext(SwsContext* context);
}

namespace Packing {

// A piece of a film: pictures one after the other, already compressed. Several can be exposed at a time.
class Reel {
public:
    static constexpr glm::ivec2 size{960, 540};
    static constexpr int rate = 24;  // pictures a second

    Reel();

    // Four bytes a pixel, of which the last one doesn't count.
    void add(const uint32_t* picture);
    // Adds what is still being compressed; the reel takes no more pictures then.
    void finish() { compress(nullptr); }

    // The reels in their order as an MP4 file, with a sound of one channel that ends with them. Its index comes first,
    // so that it can be played while it is being downloaded.
    static std::string film(std::span<Reel> reels, std::span<const float> sound, int soundRate);

private:
    void compress(const AVFrame* frame);

    engine::Owned<AVCodecContext, avcodec_free_context> encoder_;
    engine::Owned<SwsContext, sws_freeContext> colors_;
    engine::Owned<AVFrame, av_frame_free> frame_;
    std::vector<engine::Owned<AVPacket, av_packet_free>> packets_;
    int count_ = 0;
};

}  // namespace Packing
