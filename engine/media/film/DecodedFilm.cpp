// Turns a film file into pictures and sound.

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

#include <thread>

#include "engine/base/Owned.h"
#include "engine/device/GrowingFile.h"
#include "engine/media/Film.h"

namespace engine {
namespace {

using Packet = Owned<AVPacket, av_packet_free>;
using Frame = Owned<AVFrame, av_frame_free>;
using Decoder = Owned<AVCodecContext, avcodec_free_context>;
using Resampler = Owned<SwrContext, swr_free>;

constexpr size_t picturesAhead = 6;
constexpr size_t soundAhead = Film::soundRate;  // half a second in stereo

void check(int result, int code) {
    if (result < 0) throw Film::Failure{code, result};
}

class DecodedFilm : public Film {
public:
    explicit DecodedFilm(std::shared_ptr<GrowingFile> file) : file_(std::move(file)), thread_([this] { run(); }) {}
    ~DecodedFilm() override {
        {
            const std::lock_guard lock(mutex_);
            stopped_ = true;
        }
        room_.notify_all();
        file_->finish(false);  // ends a read that waits
        thread_.join();
    }

private:
    struct Track {
        int index = -1;
        Decoder decoder;
        double unit = 0;  // seconds
    };

    void run() {
        std::optional<Failure> failed;
        try {
            decode();
        } catch (const Failure& reason) {
            failed = reason;
        }
        const std::lock_guard lock(mutex_);
        failure = failed;
        state = failed ? State::Failed : State::Done;
    }

    void decode() {
        constexpr int size = 1 << 15;
        AVIOContext* io =
            avio_alloc_context(static_cast<uint8_t*>(av_malloc(size)), size, 0, this, read, nullptr, nullptr);
        AVFormatContext* format = avformat_alloc_context();
        format->pb = io;
        format->max_analyze_duration = AV_TIME_BASE / 10;                            // don't wait for half the download
        const int opened = avformat_open_input(&format, nullptr, nullptr, nullptr);  // frees the format when it fails
        const auto close = [io](AVFormatContext* open) {
            avformat_close_input(&open);
            av_freep(&io->buffer);
            AVIOContext* context = io;
            avio_context_free(&context);
        };
        const std::unique_ptr<AVFormatContext, decltype(close)> container(format, close);
        if (opened < 0) close(nullptr);
        check(opened, 1);
        check(avformat_find_stream_info(format, nullptr), 1);
        Track video = open(*format, AVMEDIA_TYPE_VIDEO), audio = open(*format, AVMEDIA_TYPE_AUDIO);
        if (!video.decoder) throw Failure{2, 0};
        Resampler resampler;
        if (audio.decoder) {
            AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
            SwrContext* raw = nullptr;
            check(swr_alloc_set_opts2(&raw, &stereo, AV_SAMPLE_FMT_S16, soundRate, &audio.decoder->ch_layout,
                                      audio.decoder->sample_fmt, audio.decoder->sample_rate, 0, nullptr),
                  2);
            resampler.reset(raw);
            check(swr_init(raw), 2);
        }
        {
            const std::lock_guard lock(mutex_);
            width = video.decoder->width;
            height = video.decoder->height;
            hasSound = audio.decoder != nullptr;
            state = State::Decoding;
        }

        const Packet packet(av_packet_alloc());
        const Frame frame(av_frame_alloc());
        for (bool more = true; more;) {
            const int result = av_read_frame(format, packet.get());
            more = result != AVERROR_EOF;
            if (more) check(result, 3);
            for (Track* track : {&video, &audio}) {
                if (!track->decoder || (more && packet->stream_index != track->index)) continue;
                // A damaged packet costs its picture, not the film.
                if (avcodec_send_packet(track->decoder.get(), more ? packet.get() : nullptr) < 0) continue;
                while (avcodec_receive_frame(track->decoder.get(), frame.get()) == 0)
                    if (!(track == &video ? show(*frame, video) : hear(*frame, *resampler))) return;
            }
            av_packet_unref(packet.get());
        }
        if (!hasShown_) throw Failure{3, 0};  // or its pictures would be waited for
    }

    Track open(AVFormatContext& format, AVMediaType type) {
        const AVCodec* codec = nullptr;
        Track track;
        track.index = av_find_best_stream(&format, type, -1, -1, &codec, 0);
        if (track.index < 0) return track;
        const AVStream& stream = *format.streams[track.index];
        track.decoder.reset(avcodec_alloc_context3(codec));
        track.unit = av_q2d(stream.time_base);
        check(avcodec_parameters_to_context(track.decoder.get(), stream.codecpar), 2);
        check(avcodec_open2(track.decoder.get(), codec, nullptr), 2);
        return track;
    }

    // Both wait until there is room, and return false when the film is closed.
    bool show(const AVFrame& frame, const Track& track) {
        Picture picture{double(frame.best_effort_timestamp) * track.unit, {}};
        picture.pixels.resize(size_t(width) * size_t(height) * 4);
        uint8_t* const target[] = {picture.pixels.data()};
        const int stride[] = {width * 4};
        scaler_ = sws_getCachedContext(scaler_, frame.width, frame.height, AVPixelFormat(frame.format), width, height,
                                       AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
        if (!scaler_) throw Failure{2, 0};
        sws_scale(scaler_, frame.data, frame.linesize, 0, frame.height, target, stride);
        std::unique_lock lock(mutex_);
        room_.wait(lock,
                   [&] { return stopped_ || pictures.size() < (soundIsShort ? picturesForSound : picturesAhead); });
        pictures.push_back(std::move(picture));
        hasShown_ = true;
        return !stopped_;
    }

    bool hear(const AVFrame& frame, SwrContext& resampler) {
        std::vector<int16_t> samples(size_t(swr_get_out_samples(&resampler, frame.nb_samples)) * 2);
        uint8_t* target = reinterpret_cast<uint8_t*>(samples.data());
        const int count = swr_convert(&resampler, &target, int(samples.size() / 2),
                                      const_cast<const uint8_t**>(frame.extended_data), frame.nb_samples);
        check(count, 3);
        std::unique_lock lock(mutex_);
        // Sound without pictures is taken in however much there is.
        room_.wait(lock, [&] { return stopped_ || sound.size() < soundAhead || pictures.size() < picturesAhead; });
        sound.insert(sound.end(), samples.begin(), samples.begin() + count * 2);
        return !stopped_;
    }

    static int read(void* self, uint8_t* target, int most) {
        DecodedFilm& film = *static_cast<DecodedFilm*>(self);
        const int count = film.file_->read(film.place_, reinterpret_cast<char*>(target), most);
        if (count <= 0) return count == 0 ? AVERROR_EOF : AVERROR(EIO);
        film.place_ += size_t(count);
        return count;
    }

    bool stopped_ = false, hasShown_ = false;
    std::shared_ptr<GrowingFile> file_;
    size_t place_ = 0;
    struct FreeScaler {
        SwsContext* context = nullptr;
        ~FreeScaler() { sws_freeContext(context); }
        FreeScaler& operator=(SwsContext* other) {
            context = other;
            return *this;
        }
        operator SwsContext*() const { return context; }
    } scaler_;
    std::thread thread_;  // last: it uses everything above
};

}  // namespace
}  // namespace engine

extern "C" engine::Film* openFilm(const std::shared_ptr<engine::GrowingFile>& file) {
    return new engine::DecodedFilm(file);
}
