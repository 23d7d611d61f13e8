#include "framework/ugui/TextManager.h"

#include "engine/assets/Theme.h"
#include "engine/world/Node.h"
#include "framework/ugui/InlineIcons.h"

namespace ZORNFW::uGUI {
namespace {

// What stands in place of "icon=..." and "color=...", whose icons it adds to a list; none for what it doesn't know.
std::optional<std::string> replaceKeyword(std::string_view keyword, std::vector<std::string>& icons) {
    if (keyword.starts_with("icon=")) {
        icons.emplace_back(keyword.substr(5));
        return std::string(InlineIcons::freePlace);
    }
    if (keyword == "color=end") return "</color>";
    if (keyword.starts_with("color=") && engine::Theme::shared().color(keyword.substr(6)))
        return "<" + std::string(keyword) + ">";
    return {};
}

struct KeywordListener {
    explicit KeywordListener(std::vector<std::string>& icons) {
        Text::Manager::OnCustomKeyword(
            [&icons](std::string text, size_t place, size_t length, const std::string&, const std::string& keyword) {
                const auto replacement = replaceKeyword(keyword, icons);
                return replacement ? text.replace(place, length, *replacement) : text;
            });
    }
    ~KeywordListener() { Text::Manager::OnCustomKeyword({}); }
};

}  // namespace

void TextManager::put(const Target& text, const std::function<std::string()>& produce, bool adds) {
    const engine::Ref<InlineIcons> before = text->node().get<InlineIcons>();
    std::vector<std::string> icons;
    std::string produced;
    {
        if (adds && before) icons = before->names();
        const KeywordListener listener(icons);
        produced = (adds ? text->text() : "") + produce();
    }
    if (before || !icons.empty())
        text->node().getOrAdd<InlineIcons>()->show(produced, icons);
    else
        text->setText(produced);
}

}  // namespace ZORNFW::uGUI
