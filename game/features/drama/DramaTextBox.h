#pragma once

#include <string>
#include <vector>

#include "engine/canvas/MeshEffect.h"
#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"

namespace Ashgrove::Game::Drama {

// Shows only the beginning of the text on its node, where it will stand when all is there. Tags take no place in the
// count, an icon takes three.
class Typewriter : public engine::MeshEffect {
public:
    void write(const std::string& text);  // with nothing shown yet
    int length() const { return int(units_.size()); }
    void show(int count);
    void modify(std::vector<engine::CanvasVertex>& mesh) override;

private:
    std::vector<size_t> units_;  // the place of each among the characters
    std::vector<int> iconEnds_;  // in units
    int shown_ = 0;
};

// A window, 600 × 190 around the middle of its root, with a speaker's name and a line that types itself.
class DramaTextBox : public engine::Component {
public:
    static constexpr int POS_NONE = -1, POS_RIGHT = 0, POS_LEFT = 1, POS_CENTER = 2;
    struct Line {
        std::string text = {}, name = {};
        bool is_auto = false;  // slowly enough to be read along
        float text_speed = 1;
    };

    // The position says where the name stands; none for any other.
    static Ref<DramaTextBox> Create(const Ref<Node>& root, int pos, const Line& line);
    static Ref<DramaTextBox> CreateWithoutNextArrow(const Ref<Node>& root, int pos, const Line& line);
    static Ref<DramaTextBox> CreateNarration(const Ref<Node>& root);

    void ChangeText(const Line& line);
    void Clear() { ChangeText({}); }
    bool IsInUpdate() const { return position_ < typewriter_->length(); }
    void ShowAll();
    void ShowNextArrow(bool isShown) { nextArrow_->setActive(isShown && hasNextArrow_); }
    void Show() { animRoot_->trigger("entry"); }
    bool IsInAnim() const { return animRoot_->state() == "entry" && animRoot_->normalizedTime() < 1; }
    void SetAuto(bool isAuto, float speed = 1);
    void SetTextAlpha(float alpha);
    // To where it stands while its speaker speaks, or listens.
    void MovePrefab(const Ref<Node>& root, bool is_active);

protected:
    void update() override;

private:
    Ref<engine::Text> textbox_, textName_;
    Ref<Typewriter> typewriter_;
    Ref<Node> namePlate_, nextArrow_;
    Ref<engine::Image> img_base;
    Ref<engine::Animator> animRoot_;
    engine::Color color_inactive;  // over all of its own
    FIELDS(textbox_, textName_, typewriter_, namePlate_, nextArrow_, img_base, animRoot_, color_inactive)
    static constexpr engine::Awaited awaited[] = {{"animRoot", "entry"}};

    int position_ = 0;
    float secondsPerUnit_ = 0, time_ = 0;
    bool hasNextArrow_ = true;
};

}  // namespace Ashgrove::Game::Drama
