/*
 * Builds the rows and dialogs of the summoner screen from prefabs and fills them from server
 * records, with names and descriptions from the master data. The static Create methods do their
 * work once: a row doesn't follow later changes of its record, so the list is built anew. Callers
 * attach the button handlers themselves. LearnEffectView differs in that it is created empty and
 * does its work in play(), reusing a skill row.
 */
#include "game/scenes/Summoner/items.h"

#include "engine/assets/Theme.h"
#include "engine/base/Signal.h"
#include "framework/ugui/Manager.h"
#include "game/common/sound/se/Player.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Summoner {

using Screens = ZORNFW::uGUI::Manager;

Ref<ItemSpView> ItemSpView::Create(const BoardSkill& skill, const Ref<Node>& root) {
    const auto item = Screens::Create<ItemSpView>("Prefabs/Summoner/item_sp",
                                                  {.root = root, .name = "skill_" + std::to_string(skill.id)});
    // Without master data the row still appears, with its cost and state, but its name and detail
    // are left as the prefab has them.
    if (const auto& known = Common::Context::FindSummonerSkill(skill.id)) {
        item->txtSkillName->setText(known->name);
        item->txtSkillDetail->setText(known->desc_s);
    }
    item->txtNeedSp->setText(std::to_string(skill.need_point));
    // A learned skill has no button at all; a locked one shows it but can't be pressed.
    item->btnLearn->node().setActive(!skill.is_learned);
    item->btnLearn->setInteractable(!skill.is_lock);
    item->goSupport->setActive(skill.is_support);
    item->goAwaken->setActive(skill.is_awaken);
    // is_learned picks the first half of the trigger and exist_up_skill the second: a skill not
    // yet learned, with exist_up_skill false, gets "entry_next".
    item->anim->trigger(skill.is_learned ? (skill.exist_up_skill ? "unlocked_normal" : "unlocked_next")
                                         : (skill.exist_up_skill ? "entry_normal" : "entry_next"));
    if (skill.is_lock) item->animLock->trigger("Lock");
    return item;
}

Ref<ItemAwakenView> ItemAwakenView::Create(const Condition& condition, const Ref<Node>& root) {
    const auto item = Screens::Create<ItemAwakenView>("Prefabs/Summoner/item_awaken", {.root = root});
    // Only a quest can be hidden. Its title gives way to a general text and its button goes, but
    // the lock is left out once the condition is cleared.
    const bool isHidden = condition.is_quest && condition.is_lock;
    item->txtTitle->setText(isHidden ? GetText("summoner_info_awaken_locked") : condition.text);
    item->anim->trigger(condition.is_quest ? (condition.is_clear ? "entry_quest_next" : "entry_quest")
                                           : (condition.is_clear ? "entry_normal_next" : "entry_normal"));
    item->goLock->setActive(isHidden && !condition.is_clear);
    item->trsQuestRoot->setActive(condition.is_quest);
    // The button leads to a quest on the map, so both ids must be there; 0 counts as none.
    item->btnQuest->node().setActive(!isHidden && condition.dungeon_id != 0 && condition.quest_id != 0);
    item->trsRequestRoot->setActive(!condition.is_quest);
    item->txtRequestValue->setText(
        GetText("summoner_info_awaken_progress", condition.achv_numer, condition.achv_denom));
    // A goal of 0 gives an empty gauge instead of a division by zero. The casts keep the fraction:
    // 3 of 4 fills 0.75, where whole numbers would give 0.
    item->imgRequestGauge->setFillAmount(
        condition.achv_denom == 0 ? 0 : float(condition.achv_numer) / float(condition.achv_denom));
    return item;
}

void ItemAwakenEndView::Create(const Http::Array<std::string>& effects, const Ref<Node>& root) {
    const auto item = Screens::Create<ItemAwakenEndView>("Prefabs/Summoner/item_awaken_01", {.root = root});
    // The prefab sets how many lines there are. With 3 lines and 2 effects the third is switched
    // off; effects beyond the last line aren't shown.
    for (size_t i = 0; const auto& line : item->txtSkill) {
        line->node().setActive(i < effects.size());
        if (i < effects.size()) line->setText(effects[i++]);
    }
}

Ref<LearningDialogView> LearningDialogView::Create(const BoardSkill& skill, int points) {
    const auto dialog =
        Screens::Create<LearningDialogView>("Prefabs/Summoner/learning_ui", {.layer = ZORNFW::uGUI::Layer::Overlay});
    dialog->Setup({.title = GetText("summoner_info_learn_title"),
                   .buttons = Common::UI::Dialog::Button::OkCancel(),
                   .size = Common::UI::Dialog::Size::None});
    if (const auto& known = Common::Context::FindSummonerSkill(skill.id)) {
        dialog->txtName->setText(known->name);
        dialog->txtDesc->setText(known->desc);
    }
    dialog->txtNeedSp->setText(std::to_string(skill.need_point));
    dialog->txtPointBefore->setText(std::to_string(points));
    // Never shown below zero: 30 points against a cost of 50 leave 0, and the alarm colour on both
    // numbers tells that it isn't enough.
    dialog->txtPointAfter->setText(std::to_string(std::max(points - skill.need_point, 0)));
    if (points < skill.need_point)
        for (const auto& text : {dialog->txtNeedSp, dialog->txtPointAfter})
            text->setColor(engine::Theme::shared().color("alarm").value());
    return dialog;
}

Routine LearnEffectView::play(BoardSkill skill) {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::PTY_SKL_GET);
    // These change the method's own copy, not the caller's record. They make the row appear as
    // learned, without its button and with the "unlocked_next" trigger.
    skill.is_learned = true;
    skill.exist_up_skill = false;
    ItemSpView::Create(skill, trsSkillRoot);
    // One signal serves both endings, the tap and the animator's last event, so whichever comes
    // first ends the wait. The handlers are attached before the trigger so that no event is
    // missed.
    const engine::Signal<> ended;
    learnSkillNextButton->onClick.add(ended);
    animEvent->onEvent = [this, ended](int event) {
        if (event == mayTap) learnSkillNextButton->node().setActive(true);
        if (event == over) ended();
    };
    anim->trigger("entry");
    co_await ended.wait();
    // The view removes itself, so an instance plays once.
    node().destroy();
}

}  // namespace Ashgrove::Scenes::Summoner
