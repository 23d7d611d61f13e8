/*
 * Runs HTTPS exchanges with libcurl on one thread of their own. A new HttpExchange puts its
 * Transfer on a locked list and wakes the thread, which starts it and drives it together with the
 * others. The answer comes in pieces through take and store into memory, a file or a stream. At
 * the end finish settles the error and clears busy, and from then on the owner may read the
 * results. Both sides share the Transfer, so destroying an exchange early only marks it as dropped
 * and doesn't wait.
 */
#include "engine/device/HttpExchange.h"

#include <curl/curl.h>

#include <atomic>
#include <fstream>
#include <mutex>
#include <thread>

#include "engine/base/Owned.h"
#include "engine/base/Pace.h"
#include "engine/base/gzip.h"
#include "engine/device/GrowingFile.h"

namespace engine {

using CookieJar = std::shared_ptr<CURLSH>;

// While busy is true, only the atomic members may be used from both sides; the rest is the
// thread's.
struct HttpExchange::Transfer {
    Question question;
    std::string trusted;
    CookieJar cookies;
    std::string error;
    std::string body, cookie;
    std::atomic<int64_t> received = 0, expected = 0;
    std::atomic<bool> busy = true;  // cleared last, which hands over the rest
    std::atomic<bool> dropped = false;

    // Below: for the thread of the exchanges.
    CURL* curl = nullptr;
    Owned<curl_slist, curl_slist_free_all> headers;
    std::ofstream file;
    std::string beginning;  // too little yet to tell whether it is packed
    bool begun = false;
    std::optional<GzipReader> packed;

    void start();
    bool take(std::string_view piece);
    bool store(std::string_view piece);
    void finish(CURLcode result);
    std::string failure(CURLcode result);
};

namespace {

// What a proxy has no way to: servers on this machine.
std::string reachedDirectly() {
    std::string names = "localhost,127.0.0.1,::1";
    // Setting the option makes curl ignore these variables, so their names are added by hand.
    for (const char* variable : {"no_proxy", "NO_PROXY"})
        if (const char* others = std::getenv(variable)) names += std::string(",") + others;
    return names;
}

size_t onBody(char* data, size_t, size_t size, void* transfer) {
    // Curl passes the size as the third argument, the second being always 1. A refused piece ends
    // the transfer with a write error.
    return static_cast<HttpExchange::Transfer*>(transfer)->take({data, size}) ? size : CURL_WRITEFUNC_ERROR;
}

// The thread that all exchanges share.
class Exchanges {
public:
    static Exchanges& get() {
        static Exchanges exchanges;
        return exchanges;
    }

    void add(std::shared_ptr<HttpExchange::Transfer> transfer) {
        {
            const std::lock_guard lock(mutex_);
            // A transfer keeps the jar and certificates of this moment; later calls of
            // clearCookies and trust affect only those added after them.
            if (!cookies_) cookies_ = newJar();
            transfer->cookies = cookies_;
            transfer->trusted = trusted_;
            added_.push_back(std::move(transfer));
        }
        wake();
    }
    void wake() { curl_multi_wakeup(multi_); }

    void clearCookies() {
        const std::lock_guard lock(mutex_);
        // Running transfers hold on to the old jar until they end, and the next add makes a new
        // one.
        cookies_.reset();
    }
    void trust(std::string certificates) {
        const std::lock_guard lock(mutex_);
        trusted_ = std::move(certificates);
    }
    std::string trusted() {
        const std::lock_guard lock(mutex_);
        return trusted_;
    }

private:
    using Transfers = std::vector<std::shared_ptr<HttpExchange::Transfer>>;

    // The comma has curl's global setup done before its first handle is made.
    Exchanges() : multi_((curl_global_init(CURL_GLOBAL_DEFAULT), curl_multi_init())), thread_([this] { run(); }) {}
    ~Exchanges() {
        stopping_ = true;
        wake();
        // The thread uses the multi handle until it ends, so the cleanup has to wait for it.
        thread_.join();
        curl_multi_cleanup(multi_);
    }

    // Only the thread of the exchanges touches a jar, so it needs no locks.
    static CookieJar newJar() {
        CookieJar jar(curl_share_init(), curl_share_cleanup);
        curl_share_setopt(jar.get(), CURLSHOPT_SHARE, CURL_LOCK_DATA_COOKIE);
        return jar;
    }

    void run() {
        while (!stopping_) {
            begin();
            std::erase_if(running_, [this](const auto& transfer) {
                if (transfer->dropped) end(*transfer, CURLE_ABORTED_BY_CALLBACK);
                return transfer->dropped.load();
            });
            int running;
            curl_multi_perform(multi_, &running);
            int waiting;
            while (const CURLMsg* message = curl_multi_info_read(multi_, &waiting)) {
                if (message->msg != CURLMSG_DONE) continue;
                const auto done = std::find_if(running_.begin(), running_.end(), [&](const auto& transfer) {
                    return transfer->curl == message->easy_handle;
                });
                // The result is passed as a copy, since the message is no longer valid once end
                // has removed the handle.
                end(**done, message->data.result);
                running_.erase(done);
            }
            // Sleeps until a socket is ready, wake is called or a second has passed. A wake that
            // comes before the poll isn't lost: it makes the poll return at once.
            curl_multi_poll(multi_, nullptr, 0, 1000, nullptr);
        }
        // Whoever waits for one of these is released with an error.
        for (const auto& transfer : running_) end(*transfer, CURLE_ABORTED_BY_CALLBACK);
        running_.clear();
    }

    void begin() {
        Transfers added;
        {
            const std::lock_guard lock(mutex_);
            // Taken out in one go, so that add isn't held up while curl sets up the transfers.
            added.swap(added_);
        }
        for (auto& transfer : added) {
            transfer->start();
            curl_multi_add_handle(multi_, transfer->curl);
            running_.push_back(std::move(transfer));
        }
    }

    void end(HttpExchange::Transfer& transfer, CURLcode result) {
        // Curl wants a handle removed from the multi handle before it is cleaned up, which finish
        // does.
        curl_multi_remove_handle(multi_, transfer.curl);
        transfer.finish(result);
    }

    CURLM* multi_;
    std::mutex mutex_;  // for the next three
    Transfers added_;
    CookieJar cookies_;
    std::string trusted_;
    Transfers running_;
    std::atomic<bool> stopping_ = false;
    // Stands last because it starts running at once and needs the members above.
    std::thread thread_;
};

}  // namespace

void HttpExchange::Transfer::start() {
    curl = curl_easy_init();
    curl_easy_setopt(curl, CURLOPT_URL, question.url.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "https");
    // Redirects are followed up to ten times, but never away from https.
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 10L);
    // Curl's signals would disturb a program with several threads.
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_NOPROXY, reachedDirectly().c_str());
    const auto addHeader = [this](const char* line) { headers.reset(curl_slist_append(headers.release(), line)); };
    // Written as a plain header, so curl hands over the bytes still packed and take can unpack
    // them.
    if (question.acceptGzip) addHeader("Accept-Encoding: gzip");
    // A question with its own headers gets no jar: shared cookies are neither sent with it nor
    // changed by its answer.
    if (question.ownHeaders) {
        for (const std::string& line : *question.ownHeaders) addHeader(line.c_str());
    } else {
        curl_easy_setopt(curl, CURLOPT_SHARE, cookies.get());
        curl_easy_setopt(curl, CURLOPT_COOKIEFILE, "");
    }
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, onBody);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
    if (!trusted.empty()) {
        curl_easy_setopt(curl, CURLOPT_CAINFO, trusted.c_str());
        // Switches off curl's default folder, so that only the given file counts.
        curl_easy_setopt(curl, CURLOPT_CAPATH, nullptr);
        curl_easy_setopt(curl, CURLOPT_CA_CACHE_TIMEOUT, 0L);  // the file may change
    }
    if (!question.userAgent.empty()) curl_easy_setopt(curl, CURLOPT_USERAGENT, question.userAgent.c_str());
    // Curl keeps only the pointer, so the list has to live until the handle is cleaned up.
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers.get());
    if (question.post) {
        // With the size given, zero bytes don't cut the form short. Curl doesn't copy the form but
        // reads it from the question, which must stay unchanged meanwhile.
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(question.form.size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, question.form.c_str());
    }
}

bool HttpExchange::Transfer::take(std::string_view piece) {
    if (dropped) return false;
    // True for the first piece, when the headers are in. Curl gives -1 for an unknown length,
    // which is kept as 0.
    if (received == 0) {
        curl_off_t length = 0;
        curl_easy_getinfo(curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
        expected = std::max<int64_t>(length, 0);
    }
    received += int64_t(piece.size());
    if (begun) return store(piece);
    beginning += piece;
    // Gzip shows in the first two bytes, but a piece may bring just one. Pieces of 1 and 5 bytes
    // are thus stored together as 6.
    if (beginning.size() < 2) return true;
    begun = true;
    if (question.acceptGzip && isGzip(beginning)) packed.emplace();
    return store(std::exchange(beginning, {}));
}

bool HttpExchange::Transfer::store(std::string_view piece) {
    if (packed) return packed->add(piece, body);
    if (question.stream) {
        question.stream->append(piece);
        return true;
    }
    if (question.file.empty()) {
        body += piece;
        return true;
    }
    if (!file.is_open()) {
        std::error_code ignored;
        // An error here needs no handling: the file then doesn't open, the write below fails and
        // the transfer stops.
        std::filesystem::create_directories(question.file.parent_path(), ignored);
        file.open(question.file, std::ios::binary);
    }
    return bool(file.write(piece.data(), std::streamsize(piece.size())));
}

void HttpExchange::Transfer::finish(CURLcode result) {
    // Reads the first Set-Cookie of the last answer after any redirects. The cleanup below frees
    // it, hence the copy.
    if (curl_header * set; curl && curl_easy_header(curl, "Set-Cookie", 0, CURLH_HEADER, -1, &set) == CURLHE_OK)
        cookie = set->value;
    // An answer of one byte or none is still waiting here. Storing even an empty one creates the
    // file, which failure would otherwise count as not written.
    if (!begun && result == CURLE_OK) store(beginning);
    error = failure(result);
    if (!error.empty()) {
        body.clear();
        std::error_code ignored;
        if (!question.file.empty()) std::filesystem::remove(question.file, ignored);
    }
    if (question.stream) question.stream->finish(error.empty());
    curl_easy_cleanup(curl);
    // Only after the cleanup, as the handle uses the jar until then. If the cookies were cleared
    // meanwhile, the last holder frees the jar here.
    cookies.reset();
    busy = false;
    busy.notify_all();
}

// Names neither the address nor anything that was sent.
std::string HttpExchange::Transfer::failure(CURLcode result) {
    if (result != CURLE_OK) return curl_easy_strerror(result);
    long status = 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    if (status < 200 || status >= 300) return "HTTP status " + std::to_string(status);
    if (packed && !packed->isComplete()) return "The packed answer was cut short";
    // Closing writes out what is still buffered, so a full disk may show only now.
    if (!question.file.empty() && (file.close(), !file)) return "The answer can't be written to its file";
    return {};
}

HttpExchange::HttpExchange(Question question) : transfer_(std::make_shared<Transfer>()) {
    ++count_;
    transfer_->question = std::move(question);
    Exchanges::get().add(transfer_);
}

HttpExchange::~HttpExchange() {
    --count_;
    if (!transfer_->busy) return;
    transfer_->dropped = true;
    Exchanges::get().wake();
}

bool HttpExchange::isBusy() const {
    // Blocks until finish clears the flag, so the caller finds the exchange done at the first
    // look. Under Pace::Stalled it counts as busy even after its end.
    if (sideWork == Pace::AtOnce) transfer_->busy.wait(true);
    return sideWork == Pace::Stalled || transfer_->busy;
}

const std::string& HttpExchange::error() const { return transfer_->error; }
std::string& HttpExchange::body() { return transfer_->body; }
const std::string& HttpExchange::cookie() const { return transfer_->cookie; }
int64_t HttpExchange::received() const { return transfer_->received; }

float HttpExchange::progress() const {
    const int64_t expected = transfer_->expected;
    // 500 of 2000 bytes give 0.25; without a known length it stays 0. Both numbers count packed
    // bytes if the answer is packed.
    return expected > 0 ? float(double(transfer_->received) / double(expected)) : 0;
}

void HttpExchange::clearCookies() { Exchanges::get().clearCookies(); }
void HttpExchange::trust(std::filesystem::path certificates) { Exchanges::get().trust(certificates.string()); }
std::filesystem::path HttpExchange::trusted() { return Exchanges::get().trusted(); }

}  // namespace engine
