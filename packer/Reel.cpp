/*
 * Compresses pictures as H.264 and joins them with AAC sound into an MP4 file in memory, by way of
 * FFmpeg. Each Reel has its own encoder and collects its own packets, so reels can be filled
 * independently. Once they are finished, film compresses the sound, shifts each reel's times
 * behind those of the reel before and writes both streams interleaved. The first reel's encoder
 * describes the pictures of all reels, which works because the constructor sets each one up alike.
 */
#include "packer/Reel.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswscale/swscale.h>
}

namespace Packing {
namespace {

using Encoder = engine::Owned<AVCodecContext, avcodec_free_context>;
using CodecFrame = engine::Owned<AVFrame, av_frame_free>;
using Packet = engine::Owned<AVPacket, av_packet_free>;

// FFmpeg reports failures as negative numbers; this turns them into exceptions.
int check(int result) {
    if (result >= 0) return result;
    char reason[AV_ERROR_MAX_STRING_SIZE] = "";
    av_strerror(result, reason, sizeof reason);
    throw std::runtime_error(std::string("the film can't be made: ") + reason);
}

Encoder encoder(const char* name) {
    const AVCodec* codec = avcodec_find_encoder_by_name(name);
    if (!codec) throw std::runtime_error(std::string("films need the encoder ") + name);
    Encoder encoder(avcodec_alloc_context3(codec));
    // The same file each time, on every machine.
    encoder->flags = AV_CODEC_FLAG_GLOBAL_HEADER | AV_CODEC_FLAG_BITEXACT;
    // With another number of threads x264 may divide its work differently and give other bytes.
    encoder->thread_count = 1;
    // The offset is added to the level of each message: errors go from 16 to 32, which is still
    // shown by default, and warnings from 24 to 40, which isn't.
    encoder->log_level_offset = AV_LOG_INFO - AV_LOG_ERROR;  // only errors are news
    return encoder;
}

// One frame may give no packet or several, so packets are fetched until the encoder has none left.
// A null frame tells it to hand out what it still holds, after which it takes no more.
void encode(AVCodecContext* encoder, const AVFrame* frame, std::vector<Packet>& packets) {
    check(avcodec_send_frame(encoder, frame));
    for (;;) {
        Packet packet(av_packet_alloc());
        const int result = avcodec_receive_packet(encoder, packet.get());
        // Wanting more input and being at the end are negative results too, but no failures, so
        // they are sorted out before check.
        if (result == AVERROR(EAGAIN) || result == AVERROR_EOF) return;
        check(result);
        packets.push_back(std::move(packet));
    }
}

Encoder soundEncoder(int rate) {
    Encoder sound = encoder("aac");
    sound->sample_rate = rate;
    // Planar floats of a single channel are simply a row of floats, which lets compress copy the
    // samples straight in.
    sound->sample_fmt = AV_SAMPLE_FMT_FLTP;
    sound->ch_layout = AV_CHANNEL_LAYOUT_MONO;
    sound->bit_rate = 80'000;
    sound->time_base = {1, rate};
    check(avcodec_open2(sound.get(), nullptr, nullptr));
    return sound;
}

std::vector<Packet> compress(AVCodecContext* encoder, std::span<const float> sound) {
    std::vector<Packet> packets;
    // Opening the encoder sets its frame size, 1024 for AAC; the last piece may be shorter. 2500
    // samples go in as 1024, 1024 and 452.
    for (size_t place = 0; place < sound.size(); place += size_t(encoder->frame_size)) {
        const CodecFrame frame(av_frame_alloc());
        const auto samples = sound.subspan(place, std::min(sound.size() - place, size_t(encoder->frame_size)));
        frame->nb_samples = int(samples.size());
        frame->format = encoder->sample_fmt;
        frame->sample_rate = encoder->sample_rate;
        frame->ch_layout = encoder->ch_layout;
        // Times count samples, matching the time base of one over the rate.
        frame->pts = int64_t(place);
        check(av_frame_get_buffer(frame.get(), 0));
        std::ranges::copy(samples, reinterpret_cast<float*>(frame->data[0]));
        encode(encoder, frame.get(), packets);
    }
    encode(encoder, nullptr, packets);
    return packets;
}

void closeMemory(AVIOContext* io) {
    // FFmpeg may have replaced the buffer it was given, so the one freed is the one the context
    // holds now; freeing the context doesn't do it.
    av_freep(&io->buffer);
    avio_context_free(&io);
}

// A file in memory.
struct File {
    std::string bytes;
    size_t place = 0;

    static int write(void* self, uint8_t* data, int count) {
        auto& [bytes, place] = *static_cast<File*>(self);
        // After a seek backwards, writing replaces bytes and the file must not shrink: 20 bytes at
        // place 40 leave a file of 100 at 100.
        bytes.resize(std::max(bytes.size(), place + size_t(count)));
        std::copy_n(data, count, bytes.begin() + ptrdiff_t(place));
        place += size_t(count);
        return count;
    }
    static int64_t seek(void* self, int64_t offset, int from) {
        auto& [bytes, place] = *static_cast<File*>(self);
        // This asks for the size and must not move the place.
        if (from == AVSEEK_SIZE) return int64_t(bytes.size());
        return int64_t(place = size_t(offset + (from == SEEK_CUR   ? int64_t(place)
                                                : from == SEEK_END ? int64_t(bytes.size())
                                                                   : 0)));
    }
};

}  // namespace

Reel::Reel() : encoder_(encoder("libx264")), frame_(av_frame_alloc()) {
    encoder_->width = frame_->width = size.x;
    encoder_->height = frame_->height = size.y;
    encoder_->pix_fmt = AV_PIX_FMT_YUV420P;
    encoder_->time_base = {1, rate};
    encoder_->framerate = {rate, 1};
    // A whole picture comes at least every 48 pictures, two seconds, from which a player can
    // start.
    encoder_->gop_size = rate * 2;
    // Without these, packets come out in the order in which the pictures are shown, and film
    // relies on that when it sorts the sound in by time.
    encoder_->max_b_frames = 0;
    av_opt_set(encoder_->priv_data, "preset", "veryfast", 0);
    av_opt_set(encoder_->priv_data, "crf", "23", 0);
    check(avcodec_open2(encoder_.get(), nullptr, nullptr));
    frame_->format = encoder_->pix_fmt;
    // The format and size must be set before this, since they decide how much memory is taken.
    check(av_frame_get_buffer(frame_.get(), 0));
    colors_.reset(sws_getContext(size.x, size.y, AV_PIX_FMT_RGB0, size.x, size.y, encoder_->pix_fmt, SWS_POINT, nullptr,
                                 nullptr, nullptr));
}

void Reel::add(const uint32_t* picture) {
    // The encoder may still refer to the last picture's memory; in that case the frame gets memory
    // of its own before it is overwritten.
    check(av_frame_make_writable(frame_.get()));
    const auto* rows = reinterpret_cast<const uint8_t*>(picture);
    const int stride = size.x * 4;
    sws_scale(colors_.get(), &rows, &stride, 0, size.y, frame_->data, frame_->linesize);
    frame_->pts = count_++;
    compress(frame_.get());
}

void Reel::compress(const AVFrame* frame) { encode(encoder_.get(), frame, packets_); }

std::string Reel::film(std::span<Reel> reels, std::span<const float> sound, int soundRate) {
    size_t length = 0;
    // 36 pictures last 1.5 seconds, which is 72000 samples at 48000 a second. Longer sound is cut
    // there; shorter sound simply ends earlier.
    for (const Reel& reel : reels) length += size_t(reel.count_ * soundRate / rate);
    sound = sound.first(std::min(sound.size(), length));
    const Encoder soundEncoder = Packing::soundEncoder(soundRate);
    std::vector<Packet> sounds = Packing::compress(soundEncoder.get(), sound);

    File file;
    constexpr int bufferSize = 1 << 16;
    AVFormatContext* format = nullptr;
    check(avformat_alloc_output_context2(&format, nullptr, "mp4", nullptr));
    const engine::Owned<AVFormatContext, avformat_free_context> container(format);
    // The file is declared before this, so it outlives the context that writes to it.
    const engine::Owned<AVIOContext, closeMemory> io(avio_alloc_context(
        static_cast<uint8_t*>(av_malloc(bufferSize)), bufferSize, 1, &file, nullptr, File::write, File::seek));
    format->pb = io.get();
    format->flags |= AVFMT_FLAG_BITEXACT;
    // There must be at least one reel. The order here makes the pictures stream 0 and the sound
    // stream 1, the numbers that write is given below.
    for (const AVCodecContext* encoder : {reels[0].encoder_.get(), soundEncoder.get()}) {
        AVStream* stream = avformat_new_stream(format, nullptr);
        stream->time_base = encoder->time_base;
        // Brings along the decoder's setup, which the global header flag keeps apart from the
        // packets and the MP4 header needs.
        check(avcodec_parameters_from_context(stream->codecpar, encoder));
    }
    // The room for the index.
    av_opt_set_int(format->priv_data, "moov_size", 1 << 16, 0);
    // The muxer may choose other time bases for the streams here, so write converts to those it
    // finds afterwards.
    check(avformat_write_header(format, nullptr));

    const auto write = [&](AVPacket* packet, int stream, AVRational unit, int64_t start) {
        // The packets themselves are changed, so a reel can go into a film just once.
        packet->stream_index = stream;
        packet->pts += start;
        packet->dts += start;
        packet->duration = std::max<int64_t>(packet->duration, 1);
        av_packet_rescale_ts(packet, unit, format->streams[stream]->time_base);
        check(av_write_frame(format, packet));
    };
    // By time, so that pictures and sound arrive together.
    int64_t start = 0;
    size_t heard = 0;
    for (Reel& reel : reels) {
        for (const auto& packet : reel.packets_) {
            // Taken before the call of write, which converts the packet's times to another unit.
            const double time = double(start + packet->pts) / rate;
            write(packet.get(), 0, reel.encoder_->time_base, start);
            // Sound runs up to 0.2 seconds ahead: after the picture at 1 second, packets that
            // begin before 1.2 seconds have been written.
            for (; heard < sounds.size() && double(sounds[heard]->pts) / soundRate < time + 0.2; ++heard)
                write(sounds[heard].get(), 1, soundEncoder->time_base, 0);
        }
        // The second of two reels with 48 pictures each thus begins at picture 48, after two
        // seconds.
        start += reel.count_;
    }
    for (; heard < sounds.size(); ++heard) write(sounds[heard].get(), 1, soundEncoder->time_base, 0);
    // Goes back to put the index into the room kept at the front, for which the file needs its
    // seek; an index that is too large for it is an error.
    check(av_write_trailer(format));
    // Bytes may still wait in the buffer and must reach the file before its contents are moved
    // out.
    avio_flush(io.get());
    return std::move(file.bytes);
}

}  // namespace Packing
