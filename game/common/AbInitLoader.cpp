/*
 * Waits until the file manager is done, then tells a callback whether that went without any error;
 * a failed load is retried or ends in an abort, a failed write always aborts.
 */
#include "game/common/AbInitLoader.h"

#include "framework/ab/Manager.h"
#include "game/common/static/returns.h"

namespace Ashgrove::Common::AbInitLoader {

namespace {

using Files = ZORNFW::Ab::Manager;

// Hears of errors as long as it lives.
struct Listener {
    int loadError, failedWrite;
    ~Listener() {
        Files::On().loadError.remove(loadError);
        Files::On().failedWrite.remove(failedWrite);
    }
};

engine::Routine watch(std::function<void(bool)> callback, bool errorReturnTitle) {
    bool success = true;
    // The handlers refer to locals of this routine, so they must go before those do; declared
    // after success, listener is destroyed first.
    Listener listener;
    listener.loadError = Files::On().loadError.add([&](const auto& path, const auto& data, const auto& error) {
        success = false;
        if (!errorReturnTitle) return Static::OnAbLoadErrorRetry(path, data, error);
        Static::OnAbLoadErrorReturnTitle(path, data, error);
        Files::Abort();
    });
    listener.failedWrite = Files::On().failedWrite.add([&](const auto& path, const auto& data, const auto& error) {
        success = false;
        Static::OnAbWriteError(path, data, error);
        Files::Abort();
    });
    // Lets a frame pass before the first look, and goes on while a retry is pending even if the
    // manager is done.
    do co_await engine::nextFrame;
    while (!Files::IsDone() || Static::isAbRetryPending());
    if (callback) callback(success);
}

}  // namespace

void Setup(std::function<void(bool)> callback, bool errorReturnTitle) {
    Files::Instance()->run(watch(std::move(callback), errorReturnTitle));
}

}  // namespace Ashgrove::Common::AbInitLoader
