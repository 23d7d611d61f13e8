#include "engine/base/gzip.h"

#include <zlib.h>

namespace engine {

namespace {

constexpr int gzipWindow = 15 + 16;  // the largest window, with a gzip header
constexpr size_t largestRatio = 1032, largestText = 128 << 20;
constexpr uInt blockSize = 131072;

Bytef* bytes(std::string_view data) { return reinterpret_cast<Bytef*>(const_cast<char*>(data.data())); }

}  // namespace

void GzipReader::End::operator()(z_stream* stream) const {
    inflateEnd(stream);
    delete stream;
}

GzipReader::GzipReader() : stream_(new z_stream{}) {
    if (inflateInit2(stream_.get(), gzipWindow) != Z_OK) throw std::bad_alloc();
}

bool GzipReader::add(std::string_view piece, std::string& text) {
    stream_->next_in = bytes(piece);
    stream_->avail_in = uInt(piece.size());
    while (!complete_) {
        const size_t size = text.size();
        text.resize(size + blockSize);
        stream_->next_out = bytes(text) + size;
        stream_->avail_out = blockSize;
        const int result = inflate(stream_.get(), Z_NO_FLUSH);
        text.resize(size + (blockSize - stream_->avail_out));
        if (result != Z_OK && result != Z_STREAM_END && result != Z_BUF_ERROR) return false;
        if (stream_->total_out > largestText) return false;
        complete_ = result == Z_STREAM_END;
        if (stream_->avail_in == 0 && stream_->avail_out > 0) break;
    }
    return true;
}

bool isGzip(std::string_view data) { return data.starts_with("\x1F\x8B"); }

std::optional<std::string> gunzip(std::string_view data) {
    std::string text;
    if (data.size() >= 4) {
        // The stream ends with the size of its text.
        const Bytef* end = bytes(data) + data.size();
        const size_t size = end[-4] | end[-3] << 8 | end[-2] << 16 | size_t(end[-1]) << 24;
        text.reserve(std::min({size, data.size() * largestRatio, largestText}) + blockSize);
    }
    GzipReader reader;
    if (!reader.add(data, text) || !reader.isComplete()) return std::nullopt;
    return text;
}

std::string gzip(std::string_view data) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, gzipWindow, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    std::string packed(deflateBound(&stream, data.size()), '\0');
    stream.next_in = bytes(data);
    stream.avail_in = uInt(data.size());
    stream.next_out = bytes(packed);
    stream.avail_out = uInt(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

}  // namespace engine
