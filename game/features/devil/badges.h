#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/parts.h"
#include "game/features/devil/devils.h"

// Small widgets that each tell one fact about a devil. They go into other templates as they are, and are set up again
// for every devil:
//
//     <template path="Prefabs/Devil/devil_rarity" name="rarityView" scale="0.8"/>
namespace Ashgrove::Game::Devil {

// White, or bright blue once the devil can grow no further.
engine::Color GetLevelColor(int lv, int rarity);
// Puts a level into its number, and its colour on that and on the caption.
void showLevel(engine::Text& number, engine::Text& caption, int lv, int rarity);

// Up to six stars, 124 by 24.
class RarityView : public engine::Component {
public:
    void Setup(int rarity, bool isAwaken);
    int Rarity() const { return rarity_; }

private:
    std::vector<Ref<engine::Image>> imgs;
    std::shared_ptr<engine::Sprite> sprNormal, sprAwaken;
    FIELDS(imgs, sprNormal, sprAwaken)

    int rarity_ = 0;
};

// The mark of an archetype; nothing for a number that is none.
class ArcheView : public engine::Component {
public:
    void Setup(int type);

private:
    Ref<engine::Image> imgIcon;
    std::shared_ptr<engine::Sprite> sprBasic, sprStr, sprInt, sprDex, sprCon;
    FIELDS(imgIcon, sprBasic, sprStr, sprInt, sprDex, sprCon)
};

// 64 by 64.
class GradeView : public engine::Component {
public:
    void Setup(int grade) { gradeText->setText(std::to_string(grade)); }

private:
    Ref<engine::Text> gradeText;
    FIELDS(gradeText)
};

// How a devil fights when it is left to itself.
class AiTypeView : public engine::Component {
public:
    void Setup(int aiType);

private:
    Ref<engine::Image> img;
    Ref<engine::Text> txt;
    Ref<engine::Animator> anim;
    std::shared_ptr<engine::Sprite> sprNormal, sprAuto, sprMedium;
    FIELDS(img, txt, anim, sprNormal, sprAuto, sprMedium)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

// How far it is to a devil's next level; as wide as its root.
class ExpView : public engine::Component {
public:
    void Setup(const SCDevil& devil);

private:
    Ref<engine::Image> imgGauge;
    Ref<engine::Text> txtNext;
    Ref<engine::Animator> anim;
    FIELDS(imgGauge, txtNext, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

// Over an icon: why the devil can't awaken.
class AwakenItemView : public engine::Component {
public:
    static Ref<AwakenItemView> Create(const Ref<Node>& root);
    void Setup(bool isDone, bool isLack);

private:
    Ref<Node> txtAwakenDone, txtAwakenLack;
    FIELDS(txtAwakenDone, txtAwakenLack)
};

// A balloon that explains some of a devil's numbers. There is one at a time.
class HelpView : public engine::Component {
public:
    enum class Type { Resist, Status, Power, AiType, Grade };
    // The one that is open, whatever it is about; else a new one, whose lower edge is at the root.
    static Ref<HelpView> Create(Type type, const Ref<Node>& root);
    static void Close();

    engine::Action<> onFinished;

private:
    Routine close();

    static inline Ref<HelpView> instance;

    Ref<engine::Text> txtTitle, txtHelp;
    Ref<engine::Animator> anim;
    FIELDS(txtTitle, txtHelp, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out", 0}};

    engine::RunningRoutine closing_;
};

}  // namespace Ashgrove::Game::Devil
