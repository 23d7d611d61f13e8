/*
 * Takes a picture of the screen, fetches a token for it if asked to, and posts both as a multipart
 * form. update() watches for the trigger, and startCapture() lets one captureAndUpload() run at a
 * time, which goes through requestToken() and upload() in turn. Both of these talk to the server
 * through exchange(), which waits frame by frame and reports the end through the request's
 * endCallback. isGettingToken_ and isUploading_ turn away a second request of the same kind
 * meanwhile.
 */
#include "game/tools/shots/Manager.h"

#include "engine/assets/Texture.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/device/Screen.h"
#include "engine/world/World.h"
#include "framework/thread/ThreadPool.h"

namespace ZORNFW::Shotlark {
namespace {

// The header in upload() and the parts in form() must use the same one, and it must not occur in
// the content.
const std::string boundary = "shotlark-7f3a9c41d05e8b26";

}  // namespace

void Manager::UploadRequest(const Request& request, const Image& image) {
    if (mayAsk(request)) Instance()->StartUpload(request, image);
}

void Manager::TokenRequest(const Request& request) {
    if (mayAsk(request)) Instance()->StartRequestToken(request);
}

// A missing instance is reported to the callback; while the tool is switched off the callback
// isn't called at all.
bool Manager::mayAsk(const Request& request) {
    if (!Instance()) request.endCallback(false, "[Shotlark]Behaviour instance is null.", "");
    return Instance() && Instance()->ShotlarkEnable;
}

void Manager::update() {
    if (!ShotlarkEnable || !IsCaptureTriggerOn()) return;
    const auto told = [](bool isSent, const std::string& text, const std::string&) {
        engine::log(isSent ? engine::LogLevel::Info : engine::LogLevel::Warning, text);
    };
    StartCaptureAndUploadWithToken({.url = tokenURL}, {.endCallback = told});
}

bool Manager::IsCaptureTriggerOn() {
    const bool isBusy = isGettingToken_ || capturing_.isRunning() || isUploading_;
    // Five strong frames in a row are needed: the count reaches 4 without effect and triggers at
    // 5. One weak or busy frame sets it back to 0.
    shakeFrameCount_ = !isBusy && glm::length(acceleration) > 2.5f ? shakeFrameCount_ + 1 : 0;
    // onTriggerFunc isn't asked while the tool is busy, so a wish that it holds waits until the
    // tool is free.
    if (shakeFrameCount_ <= 4) return !isBusy && onTriggerFunc && onTriggerFunc();
    shakeFrameCount_ = 0;
    return true;
}

void Manager::startCapture(std::optional<Request> token, Request request) {
    if (capturing_.isRunning()) return request.endCallback(false, "[Shotlark]Tool is capturing other image now.", "");
    // Runs until the upload has ended, so the next capture is refused until then.
    capturing_ = run(captureAndUpload(token, request));
}

engine::Routine Manager::captureAndUpload(std::optional<Request> token, Request request) {
    co_await engine::nextFrame;  // this one is drawn by then
    // Taken before the token is asked for, so that the picture shows the moment of the trigger and
    // not the one when the server answers. Without capture it is null, which upload() reports.
    const Image image = capture ? capture() : nullptr;
    if (token) {
        // Wraps the caller's callback, copied into own before it is replaced here. The references
        // stay valid because this routine waits for requestToken() to end. Without a new token,
        // token_ keeps its former value and the upload still follows.
        token->endCallback = [&, own = token->endCallback](bool isGiven, const std::string& text,
                                                           const std::string& cookie) {
            own(isGiven, text, cookie);
            if (isGiven) token_ = text;
            request.cookie = cookie;
        };
        co_await requestToken(*token);
    }
    co_await upload(request, image);
}

engine::Routine Manager::requestToken(Request request) {
    if (isGettingToken_)
        co_return request.endCallback(false, "[Shotlark]Tool is requesting a token to upload other image now.", "");
    co_await exchange({.ownHeaders = std::vector<std::string>()}, request, isGettingToken_, requestTokenLimitTime,
                      "[Shotlark]Token request was timeout.");
}

engine::Routine Manager::upload(Request request, Image image) {
    if (isUploading_) co_return request.endCallback(false, "[Shotlark]Tool is uploading other image now.", "");
    if (!image || image->pixels().empty())
        co_return request.endCallback(false, "[Shotlark]Requested image is null or empty.", "");
    std::string body;
    // Set before the encoding, which takes several frames in which another upload could otherwise
    // begin. The catch below has to clear it, or each later upload would be refused.
    isUploading_ = true;
    try {
        // Encoded on a pool thread so that frames go on. An exception from there is thrown again
        // by get(), inside this try.
        auto picture = Thread::ThreadPool::Invoke([image] { return image->encode(); });
        while (!engine::isReady(picture)) co_await engine::nextFrame;
        body = form(request, picture.get());
    } catch (const std::exception& error) {
        isUploading_ = false;
        co_return request.endCallback(false,
                                      "[Shotlark]Exception occured in creating www.\n" + std::string(error.what()), "");
    }
    std::vector<std::string> headers{"Content-Type: multipart/form-data; boundary=" + boundary};
    // Returns the cookie that came with the token, beside the token that form() puts into the
    // body.
    if (requireToken) headers.insert(headers.end(), {"cookie: " + request.cookie, "referer: " + uploadURL});
    co_await exchange({.post = true, .form = std::move(body), .ownHeaders = headers}, request, isUploading_,
                      uploadLimitTime, "[Shotlark]Image uploading was timeout.");
}

engine::Routine Manager::exchange(engine::HttpExchange::Question question, Request request, bool& isBusy, float limit,
                                  const char* timeOut) {
    // A request without an address goes to uploadURL, a question for a token too; addShots() sets
    // no tokenURL, so both use the same address.
    question.url = request.url.empty() ? uploadURL : request.url;
    question.userAgent = uploadUserAgent;
    // Read before question is moved away below. Only uploads post, and only a token's cookie is
    // passed on.
    const bool isToken = !question.post;
    engine::HttpExchange exchange(std::move(question));
    isBusy = true;
    // Unscaled time, so that slowing or pausing the game doesn't stretch the limit: begun at 100
    // with a limit of 10, the wait ends with the first frame after 110.
    for (const double end = engine::frameTime().unscaledTime + limit;
         exchange.isBusy() && engine::frameTime().unscaledTime <= end;)
        co_await engine::nextFrame;
    // Cleared before the callbacks, so that they may start the next request themselves.
    isBusy = false;
    if (exchange.isBusy()) co_return request.endCallback(false, timeOut, "");
    if (!exchange.error().empty()) co_return request.endCallback(false, exchange.error(), "");
    request.endCallback(true, exchange.body(), isToken ? exchange.cookie() : "");
}

std::string Manager::form(const Request& request, const std::string& picture) const {
    auto fields = describe ? describe() : decltype(describe()){};
    const glm::ivec2 size = engine::screen().size;
    fields.insert(fields.end(), {{"Width", std::to_string(size.x)},
                                 {"Height", std::to_string(size.y)},
                                 {"Memo", request.memo.empty() ? memo : request.memo},
                                 {"csrfmiddlewaretoken", token_}});
    // Ends inside the quotes of the name; each part adds its name and closes them. A blank line
    // then parts the headers from the value.
    const std::string begin = "--" + boundary + "\r\nContent-Disposition: form-data; name=\"";
    std::string form =
        begin + "Capture\"; filename=\"Capture.png\"\r\nContent-Type: image/png\r\n\r\n" + picture + "\r\n";
    for (const auto& [name, value] : fields) form += begin + name + "\"\r\n\r\n" + value + "\r\n";
    // The two dashes after the last boundary end the form.
    return form + "--" + boundary + "--\r\n";
}

}  // namespace ZORNFW::Shotlark
