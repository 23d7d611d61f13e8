/*
 * Keeps the debug menu's tabs and flags and fills its log tabs. The log listener may run on any
 * thread, so it touches just the locked Log and the atomic hasTrouble_, and update takes that mark
 * up to open the error tab. A flag has no field of its own: its value lives in a Toggle below the
 * Root tab, found by title. Visibility is the enabled state of window_, so OnSingletonAwake has to
 * run before Show or isShown.
 */
#include "game/tools/menu/Manager.h"

#include "game/tools/gui/FitGUI.h"
#include "game/tools/gui/Gui.h"

namespace ZORNFW::DebugMenu {

namespace FitGUI = Ashgrove::Tools::FitGUI;

namespace {

constexpr const char *errorTab = "Debug Log [Error]", *logTab = "Debug Log [Log]";

// So many characters at most.
std::string_view beginning(std::string_view text, size_t length) {
    // Bytes of the form 10xxxxxx continue a UTF-8 character and aren't counted, so the cut doesn't
    // split one. With a length of 2, three characters of 3 bytes each end at byte 6, where the
    // third begins.
    size_t end = 0;
    for (; end < text.size(); ++end)
        if ((text[end] & 0xc0) != 0x80 && length-- == 0) break;
    return text.substr(0, end);
}

struct Flag {
    FlagType type;
    const char *panel, *title;
};
constexpr Flag flags[] = {
    {FlagType::DisableLogAutoDisp, "デバッグログ", "エラー時のログ強制表示を無効化"},
    {FlagType::DisableLogFile, "デバッグログ", "ログのファイル保存を無効化"},
    {FlagType::PerformanceMeter, "パフォーマンス", "パフォーマンス表示無効化"},
};

}  // namespace

void Log::AddLog(engine::LogLevel level, std::string_view line) {
    constexpr const char* headers[] = {"--\n", "--[[Warning]]--\n", "--[[Error]]--\n"};
    const bool isPlain = level == engine::LogLevel::Info;
    const std::lock_guard lock(mutex_);
    std::string& text = texts_[!isPlain];
    // Newest first, so that the trim below drops the oldest text. Only plain lines are cut to 256
    // characters.
    text.insert(0, headers[int(level)] + std::string(isPlain ? beginning(line, 256) : line) + '\n');
    text.resize(beginning(text, MaxLength).size());
}

std::string Log::GetLog(DebugLogType type) const {
    const std::lock_guard lock(mutex_);
    return texts_[int(type)];
}

void Manager::OnSingletonAwake() {
    Panel& system = RootPanel().addPanel("System");
    // The toggles are added as false, which is a change from their first value, so onSwitchFlag
    // fires for each flag here.
    for (const auto& [type, panel, title] : flags)
        system.addPanel(panel).addToggle(
            title, [this, type](bool isOn) { onSwitchFlag(type, isOn); }, false);
    addTab(errorTab, [this] { FitGUI::Label(log.GetLog(Log::DebugLogType::Error)); });
    addTab(logTab, [this] { FitGUI::Label(log.GetLog(Log::DebugLogType::Log)); });

    listener_.emplace([this](engine::LogLevel level, std::string_view line) {
        log.AddLog(level, line);
        if (level != engine::LogLevel::Info) hasTrouble_ = true;
        engine::log(level, line);
    });
    window_ = node().add<Shown>();
    window_->setEnabled(false);
    Ashgrove::Tools::Gui::show(window_, [this] { draw(); });
}

Toggle* Manager::toggleOf(FlagType flag) const {
    const Panel* root = findTab("Root");
    const char* title = std::ranges::find(flags, flag, &Flag::type)->title;
    return root ? dynamic_cast<Toggle*>(root->findControl(title)) : nullptr;
}

bool Manager::GetFlag(FlagType flag) const {
    const Toggle* toggle = toggleOf(flag);
    return toggle && toggle->value();
}

void Manager::SetFlag(FlagType flag, bool isOn) {
    if (Toggle* toggle = toggleOf(flag)) toggle->set(isOn);
}

void Manager::update() {
    // The exchange comes first so that the mark is cleared even while the automatic display is
    // off; otherwise an old error would open the menu once the flag is switched back.
    if (!hasTrouble_.exchange(false) || GetFlag(FlagType::DisableLogAutoDisp)) return;
    select(errorTab);
    Show(true);
}

void Manager::Show(bool isShown) {
    if (isShown == this->isShown()) return;
    // Handlers run before the switch, so isShown() still gives them the old state.
    onShow(isShown);
    window_->setEnabled(isShown);
}

Panel& Manager::addTab(const std::string& title, std::function<void()> onDraw) {
    if (Panel* tab = findTab(title)) return *tab;
    Panel& tab = *tabs_.emplace_back(std::make_shared<Panel>());
    tab.title = title;
    if (onDraw) tab.OnDraw.add(std::move(onDraw));
    return tab;
}

Panel* Manager::findTab(const std::string& title) const {
    const auto found = std::ranges::find(tabs_, title, &Panel::title);
    return found == tabs_.end() ? nullptr : found->get();
}

void Manager::removeTab(const std::string& title) {
    std::erase_if(tabs_, [&](const auto& tab) { return tab->title == title; });
    // With three tabs and index 2, removing one gives 1. With none left the index is 0, which is
    // why draw checks for empty tabs.
    tabIndex_ = std::max(std::min(tabIndex_, int(tabs_.size()) - 1), 0);
}

void Manager::select(const std::string& title) {
    if (const auto found = std::ranges::find(tabs_, title, &Panel::title); found != tabs_.end())
        tabIndex_ = int(found - tabs_.begin());
}

void Manager::draw() {
    ImGui::SetNextWindowPos({0, 0});
    ImGui::SetNextWindowSize(ImGui::GetIO().DisplaySize);
    bool staysOpen = true;
    ImGui::Begin("Debug", &staysOpen,
                 ImGuiWindowFlags_NoResize | ImGuiWindowFlags_NoMove | ImGuiWindowFlags_NoCollapse);
    std::vector<std::string> titles;
    for (const auto& tab : tabs_) titles.push_back(tab->title);
    tabIndex_ = FitGUI::SelectionGrid(tabIndex_, titles, 3);
    ImGui::Separator();
    if (!tabs_.empty()) std::shared_ptr(tabs_[size_t(tabIndex_)])->drawTab();  // which may remove itself
    ImGui::End();
    if (!staysOpen) Show(false);
}

}  // namespace ZORNFW::DebugMenu
