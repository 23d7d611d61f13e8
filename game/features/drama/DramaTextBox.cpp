/*
 * Types a line into a window unit by unit. ChangeText resets the clock and hands the text to the
 * Typewriter, which lays out all of it at once and notes where each unit stands. From then on
 * update turns elapsed time into a position, and modify makes the vertices behind it invisible.
 * The next arrow comes when the position reaches the length, by time or through ShowAll.
 */
#include "game/features/drama/DramaTextBox.h"

#include "engine/base/utf8.h"
#include "engine/world/World.h"
#include "framework/ugui/InlineIcons.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/settings/preferences.h"

namespace Ashgrove::Game::Drama {

void Typewriter::write(const std::string& text) {
    static const std::u32string icon = engine::decodeUtf8(ZORNFW::uGUI::InlineIcons::freePlace);
    const auto written = node().get<engine::Text>();
    ZORNFW::uGUI::TextManager::SetTextRaw(written, text);
    const std::u32string characters = engine::decodeUtf8(written->text());
    units_.clear();
    iconEnds_.clear();
    // Closed tags are stepped over: for "ab", a tag of three characters and "c" the places are 0,
    // 1 and 5, and the length is 3. An opening bracket that is never closed counts as a character.
    for (size_t i = 0; i < characters.size(); ++i) {
        if (characters.compare(i, icon.size(), icon) == 0) iconEnds_.push_back(length() + 3);
        const size_t tagEnd = characters[i] == U'<' ? characters.find(U'>', i) : characters.npos;
        if (tagEnd == characters.npos)
            units_.push_back(i);
        else
            i = tagEnd;
    }
    show(0);
}

void Typewriter::show(int count) {
    set(shown_, count);
    // Those of the line before are still among them in this frame, and come first.
    const auto icons = node().children();
    for (size_t i = 1; i <= std::min(icons.size(), iconEnds_.size()); ++i)
        icons[icons.size() - i]->setActive(iconEnds_[iconEnds_.size() - i] <= count);
}

void Typewriter::modify(std::vector<engine::CanvasVertex>& mesh) {
    if (shown_ >= length()) return;
    // Six vertices to a character, those of tags included, which is why units_ keeps places and
    // not a plain count. With two of the units 0, 1 and 5 shown, hiding starts at vertex 30.
    for (size_t i = 6 * units_[size_t(shown_)]; i < mesh.size(); ++i) mesh[i].color = 0;
}

Ref<DramaTextBox> DramaTextBox::Create(const Ref<Node>& root, int pos, const Line& line) {
    if (pos < POS_NONE || pos > POS_CENTER) return {};
    const std::string side = pos == POS_RIGHT ? "right" : pos == POS_LEFT ? "left" : "center";
    const auto box = ZORNFW::uGUI::Manager::Create<DramaTextBox>("Prefabs/Drama/drama_message_" + side, {.root = root});
    box->ChangeText(line);
    return box;
}

Ref<DramaTextBox> DramaTextBox::CreateWithoutNextArrow(const Ref<Node>& root, int pos, const Line& line) {
    const auto box = Create(root, pos, line);
    if (box) box->hasNextArrow_ = false;
    return box;
}

Ref<DramaTextBox> DramaTextBox::CreateNarration(const Ref<Node>& root) {
    return ZORNFW::uGUI::Manager::Create<DramaTextBox>("Prefabs/Drama/drama_narration", {.root = root});
}

void DramaTextBox::ChangeText(const Line& line) {
    position_ = 0;
    time_ = 0;
    SetAuto(line.is_auto, line.text_speed);
    typewriter_->write(line.text);
    ShowNextArrow(false);
    if (!namePlate_) return;
    namePlate_->setActive(!line.name.empty());
    ZORNFW::uGUI::TextManager::SetTextRaw(textName_, line.name);
}

void DramaTextBox::SetAuto(bool isAuto, float speed) {
    const int wanted = Common::Static::TextSpeed.get();
    // The slow pace holds only for auto at speed 1; auto at speed 2 takes 0.005 s per unit, like
    // any other line.
    secondsPerUnit_ = (isAuto && speed == 1 ? 0.05f : 0.01f / speed) * (wanted == 0 ? 10 : wanted == 2 ? 0.1f : 1);
}

void DramaTextBox::update() {
    if (!IsInUpdate()) return;
    // A long frame types several units and keeps the rest: 0.035 s at 0.01 s each give three, and
    // 0.005 s stay for the next frame.
    for (time_ += engine::frameTime().unscaledDelta; time_ > secondsPerUnit_ && IsInUpdate(); time_ -= secondsPerUnit_)
        ++position_;
    if (position_ > 0) typewriter_->show(position_ + 1);
    ShowNextArrow(!IsInUpdate());
}

void DramaTextBox::ShowAll() {
    typewriter_->show(position_ = typewriter_->length());
    ShowNextArrow(true);
}

void DramaTextBox::SetTextAlpha(float alpha) { textbox_->node().getOrAdd<engine::CanvasGroup>()->setAlpha(alpha); }

void DramaTextBox::MovePrefab(const Ref<Node>& root, bool is_active) {
    node().setParent(root, false);
    img_base->setColor(is_active ? engine::white : color_inactive);
    SetTextAlpha(is_active ? 1 : 0.55f);
    namePlate_->getOrAdd<engine::CanvasGroup>()->setAlpha(is_active ? 1 : 0.6f);
}

}  // namespace Ashgrove::Game::Drama
