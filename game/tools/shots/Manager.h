#pragma once

#include "engine/base/Action.h"
#include "engine/device/HttpExchange.h"
#include "framework/common/Singleton.h"
#include "game/common/words.h"

namespace engine {
class Texture;
}

namespace ZORNFW::Shotlark {

// One upload, or one question for a token. Without an address or a memo it has the tool's.
struct Request {
    std::string url = {}, memo = {}, cookie = {};
    // Whether it went well; the server's answer or what went wrong; the cookie that came with a token
    engine::Action<bool, const std::string&, const std::string&> endCallback = {};
};

// Sends a picture of the screen, with what the build, the device and the player are, to the developers' web server.
class Manager : public Common::Singleton<Manager> {
public:
    using Image = std::shared_ptr<engine::Texture>;

    bool ShotlarkEnable = false;
    std::string uploadURL, tokenURL, uploadUserAgent, memo;
    float requestTokenLimitTime = 5, uploadLimitTime = 10;  // real seconds
    bool requireToken = true;
    // The form's fields, but for the screen's size, the memo and the token
    std::function<std::vector<std::pair<std::string, std::string>>()> describe;
    std::function<Image()> capture;
    std::function<bool()> onTriggerFunc;
    glm::vec3 acceleration{0};  // of the device, in units of gravity

    // For those who don't hold the tool; nothing happens while it is switched off.
    static void UploadRequest(const Request& request, const Image& image);
    static void TokenRequest(const Request& request);
    void StartUpload(Request request, Image image) { run(upload(request, image)); }
    void StartRequestToken(Request request) { run(requestToken(request)); }
    void StartCaptureAndUpload(Request request) { startCapture({}, request); }
    void StartCaptureAndUploadWithToken(Request token, Request request) { startCapture(token, request); }
    // Once a frame: whether the device has been shaken for five of them, or onTriggerFunc says so.
    bool IsCaptureTriggerOn();

protected:
    void update() override;

private:
    static bool mayAsk(const Request& request);
    engine::Routine upload(Request request, Image image);
    engine::Routine requestToken(Request request);
    void startCapture(std::optional<Request> token, Request request);
    engine::Routine captureAndUpload(std::optional<Request> token, Request request);
    engine::Routine exchange(engine::HttpExchange::Question question, Request request, bool& isBusy, float limit,
                             const char* timeOut);
    std::string form(const Request& request, const std::string& picture) const;

    std::string token_;
    engine::RunningRoutine capturing_;
    bool isGettingToken_ = false, isUploading_ = false;
    int shakeFrameCount_ = 0;
};

}  // namespace ZORNFW::Shotlark
