#pragma once

#include "game/common/touch/LongPressEvent.h"
#include "game/common/ui/dialog/View.h"
#include "game/common/ui/parts.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Scenes::Summoner {

using BoardSkill = Http::SummonerSkill::SCSummonerSkillLineup;
using Condition = Http::Summoner::SCSummonerAwakenInfo;

// A skill on the board: learned, locked, or to be had for some points.
class ItemSpView : public engine::Component {
public:
    static Ref<ItemSpView> Create(const BoardSkill& skill, const Ref<Node>& root);

    Ref<engine::Button> btnLearn;
    Ref<Common::UI::LongPressEvent> btnSkill;

private:
    Ref<engine::Text> txtSkillName, txtSkillDetail, txtNeedSp;
    Ref<Node> goSupport, goAwaken;
    Ref<engine::Animator> anim, animLock;
    FIELDS(btnLearn, btnSkill, txtSkillName, txtSkillDetail, txtNeedSp, goSupport, goAwaken, anim, animLock)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry_normal"},
                                                  {"anim", "entry_next"},
                                                  {"anim", "unlocked_normal"},
                                                  {"anim", "unlocked_next"},
                                                  {"animLock", "Lock"}};
};

// What must be done before a summoner awakens: something that is counted, or a quest.
class ItemAwakenView : public engine::Component {
public:
    static Ref<ItemAwakenView> Create(const Condition& condition, const Ref<Node>& root);

    Ref<engine::Button> btnQuest;

private:
    Ref<engine::Text> txtTitle, txtRequestValue;
    Ref<engine::Image> imgRequestGauge;
    Ref<Node> trsRequestRoot, trsQuestRoot, goLock;
    Ref<engine::Animator> anim;
    FIELDS(btnQuest, txtTitle, txtRequestValue, imgRequestGauge, trsRequestRoot, trsQuestRoot, goLock, anim)
};

// What awakening brings.
class ItemAwakenEndView : public engine::Component {
public:
    static void Create(const Http::Array<std::string>& effects, const Ref<Node>& root);

private:
    std::vector<Ref<engine::Text>> txtSkill;
    FIELDS(txtSkill)
};

// Asks whether a skill is worth its points. Cancel reports 0, and OK 1.
class LearningDialogView : public Common::UI::Dialog::View {
public:
    static Ref<LearningDialogView> Create(const BoardSkill& skill, int points);

private:
    Ref<engine::Text> txtName, txtNeedSp, txtDesc, txtPointBefore, txtPointAfter;
    FIELDS_BEFORE(Common::UI::Dialog::View, txtName, txtNeedSp, txtDesc, txtPointBefore, txtPointAfter)
};

// Celebrates a skill that has been learned.
class LearnEffectView : public engine::Component {
public:
    // Until it is over, or the player taps once they may.
    Routine play(BoardSkill skill);

private:
    enum { mayTap, over };  // its animator's events

    Ref<Node> trsSkillRoot;
    Ref<engine::Button> learnSkillNextButton;
    Ref<engine::Animator> anim;
    Ref<Common::Animation::EventReceiver> animEvent;
    FIELDS(trsSkillRoot, learnSkillNextButton, anim, animEvent)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", mayTap}, {"anim", "entry", over}};
};

}  // namespace Ashgrove::Scenes::Summoner
