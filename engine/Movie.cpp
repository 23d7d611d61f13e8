/*
 * Plays a film from a file that may still be arriving. Film's thread decodes it into two bounded
 * queues, of RGBA pictures and of 16-bit stereo sound, and sleeps on room_ when it is far enough
 * ahead. Movie::update(), on the main thread, empties the queues, moves the clock on and puts the
 * picture that is due into the texture. One mutex guards what the two threads share. load() starts
 * the decoding, onReady follows with the first picture, and the clock runs only after play().
 */
#include "engine/Movie.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/GrowingFile.h"
#include "engine/Owned.h"
#include "engine/SoundStream.h"
#include "engine/Texture.h"
#include "engine/World.h"

namespace engine {
namespace {

using Packet = Owned<AVPacket, av_packet_free>;
using Frame = Owned<AVFrame, av_frame_free>;
using Decoder = Owned<AVCodecContext, avcodec_free_context>;
using Resampler = Owned<SwrContext, swr_free>;

struct Picture {
    double time = 0;  // seconds from the start
    std::vector<uint8_t> pixels;
};

constexpr int soundRate = 44100;
// Pictures are kept unpacked: at 1280 by 720 one takes 3.7 MB, so 6 take 22 MB and 60 take 221 MB.
constexpr size_t picturesAhead = 6;
constexpr size_t picturesForSound = 60;   // as many, where a file keeps its sound far behind its pictures
constexpr size_t soundAhead = soundRate;  // half a second in stereo

// The code tells the step: 1 for opening the file, 2 for finding or setting up decoders and
// converters, 3 for reading and converting sound. The detail is FFmpeg's own error, or 0 where
// there is none.
struct Failure {
    int code, detail;
};

void check(int result, int code) {
    if (result < 0) throw Failure{code, result};
}

}  // namespace

// An open file. A thread of its own decodes a little ahead of what is shown.
class Movie::Film {
public:
    explicit Film(std::shared_ptr<GrowingFile> file) : file_(std::move(file)), thread_([this] { run(); }) {}
    ~Film() {
        {
            // Under the lock, or the decoding thread could find stopped_ false, miss the notice
            // and then sleep for good, and the join would never end.
            const std::lock_guard lock(mutex_);
            stopped_ = true;
        }
        room_.notify_all();
        file_->finish(false);  // ends a read that waits
        thread_.join();
    }

    // What the decoding thread has got ready, under the lock.
    enum class State { Opening, Decoding, Done, Failed } state = State::Opening;
    std::optional<Failure> failure;
    int width = 0, height = 0;
    bool hasSound = false;
    bool soundIsShort = false;  // the main thread waits for it
    std::deque<Picture> pictures;
    std::vector<int16_t> sound;

    std::unique_lock<std::mutex> lock() { return std::unique_lock(mutex_); }
    void wantMore() { room_.notify_all(); }

    // For the main thread alone.
    std::optional<SoundStream> stream;
    double clock = 0;
    bool ready = false;

private:
    struct Track {
        int index = -1;
        Decoder decoder;
        double unit = 0;  // seconds
    };

    void run() {
        // An exception that left the thread's function would end the program, so a Failure is
        // carried over to update() instead. It is set together with the state, so whoever sees
        // Failed finds a failure.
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
        // No function for seeking is given, so the file is read from front to back.
        AVIOContext* io =
            avio_alloc_context(static_cast<uint8_t*>(av_malloc(size)), size, 0, this, read, nullptr, nullptr);
        AVFormatContext* format = avformat_alloc_context();
        format->pb = io;
        format->max_analyze_duration = AV_TIME_BASE / 10;                            // don't wait for half the download
        const int opened = avformat_open_input(&format, nullptr, nullptr, nullptr);  // frees the format when it fails
        const auto close = [io](AVFormatContext* open) {
            avformat_close_input(&open);
            // libavformat leaves a context that it was given to its owner, and may have exchanged
            // the buffer since; so the present buffer is freed, not the one allocated above.
            av_freep(&io->buffer);
            AVIOContext* context = io;
            avio_context_free(&context);
        };
        const std::unique_ptr<AVFormatContext, decltype(close)> container(format, close);
        // The format is null now, and a unique_ptr doesn't call its deleter for null, so the
        // buffer and its context are freed by hand before check() throws.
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
            // Owned before swr_init, so that it is freed if that fails.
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
            // At the end of the file the loop goes round once more and sends both decoders null
            // instead of a packet, which makes them give out the frames they still hold back.
            more = result != AVERROR_EOF;
            if (more) check(result, 3);
            for (Track* track : {&video, &audio}) {
                if (!track->decoder || (more && packet->stream_index != track->index)) continue;
                // A damaged packet costs its picture, not the film.
                if (avcodec_send_packet(track->decoder.get(), more ? packet.get() : nullptr) < 0) continue;
                // One packet may give no frame or several, so frames are fetched until the decoder
                // has none.
                while (avcodec_receive_frame(track->decoder.get(), frame.get()) == 0)
                    if (!(track == &video ? show(*frame, video) : hear(*frame, *resampler))) return;
            }
            av_packet_unref(packet.get());
        }
    }

    Track open(AVFormatContext& format, AVMediaType type) {
        const AVCodec* codec = nullptr;
        Track track;
        track.index = av_find_best_stream(&format, type, -1, -1, &codec, 0);
        // Without such a stream the decoder stays null: decode() goes on without sound, but fails
        // without pictures.
        if (track.index < 0) return track;
        const AVStream& stream = *format.streams[track.index];
        track.decoder.reset(avcodec_alloc_context3(codec));
        // With a unit of 1/90000, a timestamp of 180000 is 2 seconds.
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
        // Makes a new scaler only when the frame's size or format changes. The result keeps the
        // size the film began with, which is that of the texture.
        scaler_ = sws_getCachedContext(scaler_, frame.width, frame.height, AVPixelFormat(frame.format), width, height,
                                       AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
        if (!scaler_) throw Failure{2, 0};
        sws_scale(scaler_, frame.data, frame.linesize, 0, frame.height, target, stride);
        std::unique_lock lock(mutex_);
        // With the sound running short the limit rises from 6 to 60: if the thread slept at 6, it
        // could never reach sound that lies further on in the file.
        room_.wait(lock,
                   [&] { return stopped_ || pictures.size() < (soundIsShort ? picturesForSound : picturesAhead); });
        pictures.push_back(std::move(picture));
        return !stopped_;
    }

    bool hear(const AVFrame& frame, SwrContext& resampler) {
        // An upper bound for each of two channels; count is what really came. With 1024 of them,
        // 2048 values are kept.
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
        Film& film = *static_cast<Film*>(self);
        const int count = film.file_->read(film.place_, reinterpret_cast<char*>(target), most);
        if (count <= 0) return count == 0 ? AVERROR_EOF : AVERROR(EIO);
        film.place_ += size_t(count);
        return count;
    }

    std::mutex mutex_;
    std::condition_variable room_;
    bool stopped_ = false;
    std::shared_ptr<GrowingFile> file_;
    size_t place_ = 0;
    struct FreeScaler {
        SwsContext* context = nullptr;
        ~FreeScaler() { sws_freeContext(context); }
        // Doesn't free the old context, as sws_getCachedContext has already reused or freed it.
        FreeScaler& operator=(SwsContext* other) {
            context = other;
            return *this;
        }
        operator SwsContext*() const { return context; }
    } scaler_;
    std::thread thread_;  // last: it uses everything above
};

Movie::Movie() = default;
Movie::~Movie() = default;

void Movie::load(std::shared_ptr<GrowingFile> file) {
    // The old film's thread has ended before the new one starts.
    unload();
    film_ = std::make_unique<Film>(std::move(file));
}

void Movie::play() {
    // Before the film is ready there is no stream yet; the wish is kept, and update() starts the
    // stream with the first sound.
    playing_ = film_ != nullptr;
    if (playing_ && film_->stream) film_->stream->play();
}

void Movie::pause() {
    playing_ = false;
    if (film_ && film_->stream) film_->stream->pause();
}

void Movie::unload() {
    playing_ = false;
    // Waits for the decoding thread to end. The texture stays, with the last picture in it.
    film_ = nullptr;
}

void Movie::setVolume(float volume) {
    volume_ = volume;
    if (film_ && film_->stream) film_->stream->setVolume(volume);
}

int Movie::position() const { return film_ ? int(film_->clock * 1000) : 0; }

void Movie::update() {
    if (!film_) return;
    Film& film = *film_;
    auto lock = film.lock();
    if (film.state == Film::State::Failed) {
        // Copied, since unload() destroys the film. The lock has to go first: the film's
        // destructor takes the same mutex.
        const Failure failure = *film.failure;
        lock.unlock();
        unload();
        if (onError) onError(failure.code, failure.detail);
        return;
    }
    if (!film.ready) {
        if (film.state == Film::State::Opening || film.pictures.empty()) return;
        film.ready = true;
        texture_ = std::make_shared<Texture>(film.width, film.height);
        if (film.hasSound) {
            film.stream.emplace(soundRate);
            film.stream->setVolume(volume_);
        }
        // The handler may unload the film or load another, so the lock is released before and the
        // film isn't touched after.
        lock.unlock();
        if (onReady) onReady();
        return;
    }
    if (!playing_) return;

    // The sound keeps the time; a film without any goes by the frame, as long as there are pictures.
    if (!film.sound.empty()) {
        film.stream->push(film.sound);
        film.sound.clear();
        if (film.clock == 0) film.stream->play();
    }
    const bool done = film.state == Film::State::Done;
    const double soundLeft = film.stream ? film.stream->waiting() : 0;
    film.soundIsShort = film.stream && soundLeft < 0.2;
    // The clock never runs back, even if the stream reports less than it has reached. With no
    // sound left it goes by the frame only when decoding is done, or a silent film has a picture
    // waiting, or 60 are waiting for sound that doesn't come; otherwise it stands still until the
    // decoder catches up.
    if (soundLeft > 0)
        film.clock = std::max(film.clock, film.stream->played());
    else if (done || film.pictures.size() >= (film.stream ? picturesForSound : 1))
        film.clock += frameTime().unscaledDelta;

    // Asked before pictures are taken, so that the last one stays for an update: the call that
    // shows it finds the queue filled, and only a later one can end the film.
    const bool wasShown = film.pictures.empty();
    // Late pictures are passed over: with 0.00, 0.04 and 0.08 waiting and the clock at 0.09, all
    // three go and the third remains in the texture.
    while (!film.pictures.empty() && film.pictures.front().time <= film.clock) {
        texture_->change().swap(film.pictures.front().pixels);
        film.pictures.pop_front();
    }
    film.wantMore();
    const bool over = done && wasShown && soundLeft <= 0;
    lock.unlock();
    if (!over) return;
    // Cleared before the call, so that a handler that starts a film again isn't overruled.
    playing_ = false;
    if (onEnd) onEnd();
}

}  // namespace engine
