#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

struct z_stream_s;

namespace engine {

// Inflates a gzip stream as it arrives.
class GzipReader {
public:
    GzipReader();

    // Appends what this piece holds to the text; no when the stream is damaged.
    bool add(std::string_view piece, std::string& text);
    // A stream that was cut short never gets here.
    bool isComplete() const { return complete_; }

private:
    struct End {
        void operator()(z_stream_s* stream) const;
    };
    std::unique_ptr<z_stream_s, End> stream_;
    bool complete_ = false;
};

bool isGzip(std::string_view data);
// None when the data isn't one whole gzip stream.
std::optional<std::string> gunzip(std::string_view data);
std::string gzip(std::string_view data);

}  // namespace engine
