#pragma once

#include <atomic>
#include <mutex>
#include <optional>

#include "engine/base/log.h"
#include "framework/common/Singleton.h"
#include "game/tools/menu/Panel.h"

namespace ZORNFW::DebugMenu {

enum class FlagType { DisableLogAutoDisp = 1, DisableLogFile, PerformanceMeter };

// The newest lines of the log, errors and warnings apart from the rest. Lines may come from any thread.
class Log {
public:
    enum class DebugLogType { Log, Error };
    static constexpr size_t MaxLength = 8192;  // in characters

    void AddLog(engine::LogLevel level, std::string_view line);
    std::string GetLog(DebugLogType type) const;

private:
    mutable std::mutex mutex_;
    std::string texts_[2];
};

// The developer's menu over any screen: tabs of panels, to which features add their own. It opens by itself when
// something goes wrong.
class Manager : public Common::Singleton<Manager> {
public:
    bool isShown() const { return window_->isEnabled(); }
    void Show(bool isShown);
    engine::Event<bool> onShow;

    // A tab that is there already stays as it is.
    Panel& addTab(const std::string& title, std::function<void()> onDraw = {});
    Panel* findTab(const std::string& title) const;
    void removeTab(const std::string& title);
    Panel& RootPanel() { return addTab("Root"); }
    int TabIndex() const { return tabIndex_; }
    void select(const std::string& title);

    // Off once somebody has removed its toggle.
    bool GetFlag(FlagType flag) const;
    void SetFlag(FlagType flag, bool isOn = true);
    engine::Event<FlagType, bool> onSwitchFlag;

    Log log;

protected:
    void OnSingletonAwake() override;
    void OnSingletonDestroy() override { listener_.reset(); }
    void update() override;

private:
    struct Shown : engine::Component {};

    Toggle* toggleOf(FlagType flag) const;
    void draw();

    engine::Ref<Shown> window_;
    std::vector<std::shared_ptr<Panel>> tabs_;
    int tabIndex_ = 0;
    std::atomic<bool> hasTrouble_ = false;
    std::optional<engine::LogListener> listener_;
};

}  // namespace ZORNFW::DebugMenu
