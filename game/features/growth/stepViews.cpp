/*
 * Fills the views of the scenes after OK and wires their buttons. An owner sets a view's public
 * handlers, and the buttons call them through lambdas that look them up only when pressed.
 * ConfirmView keeps its changing part under content, so Clear can empty that while the panel,
 * buttons and guide stay. ResultView doesn't call back when tapped, but keeps a flag for its owner
 * to ask after.
 */
#include "game/features/growth/stepViews.h"

#include "engine/animation/waits.h"
#include "framework/art/MaterialChanger.h"
#include "framework/ugui/TextManager.h"
#include "game/common/ui/ObjectUtil.h"
#include "game/features/devil/IconSBtnView.h"
#include "game/features/facility/CharaView.h"
#include "game/features/growth/Stage.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/scenes/DevilSkillSimple/Argument.h"

namespace Ashgrove::Game::Growth {

engine::Action<const Devil::SkillRef&> StepView::showsSkill() {
    return [this](const Devil::SkillRef& skill) { addScene(Scenes::DevilSkillSimple::Argument{skill}); };
}

// Meant for once per view: a second call would add the button handlers again, and one tap on yes
// would then count twice.
void ConfirmView::Setup(const Facility::Serif::Data& line) {
    btnYes->onClick.add([this] { onClickYes(); });
    btnNo->onClick.add([this] { onClickNo(); });
    charaTxt->setText(line.text);
    Facility::CharaView::Create(charaRoot, {.chara = CharacterName, .line = line, .textBox = false});
}

void ConfirmView::Clear() { Utility::ObjectUtil::destroyChildren(*content); }

void ConfirmView::SetBlocked(bool isBlocked) { grey->setEnabled(isBlocked); }

void ConfirmView::SetWords(const std::string& question, const std::string& yes) {
    charaTxt->setText(question);
    btnYes->node().below<engine::Text>().front()->setText(yes);
}

void ConfirmView::setContentHeight(float height) {
    // What the panel has around its content is measured rather than fixed. With a panel 400 high
    // and content of 230 it is 170, so a height of 300 makes the panel 470.
    const float around = panel->rect()->size().y - content->rect()->size().y;
    panel->rect()->setSizeDelta({panel->rect()->sizeDelta().x, height + around});
}

Ref<MaterialsView> ConfirmView::showMaterials(const Selection& selection, const Duties& duties,
                                              const std::string& caption) {
    const auto view = fill<MaterialsView>("Prefabs/Buildup/confirm_materials");
    const auto materials = selection.materials();
    for (size_t place = 0; place < view->btnRoot.size(); ++place) {
        // Places beyond the materials are hidden and skipped, so with three materials nothing
        // reads materials[3] or materials[4].
        view->btnRoot[place]->setActive(place < materials.size());
        if (place >= materials.size()) continue;
        const DevilRef& material = materials[place];
        const auto icon = Devil::IconSBtnView::Create(material, view->btnRoot[place]);
        icon->SetDuty(duties, {Duty::Party});
        icon->SetValid(!material->is_lck);
        icon->SetLongPress(!material->isItem);
        if (!material->isItem) icon->onLongPress = [this](const DevilRef& devil) { onLongPress(devil); };
    }
    view->txtCaption->setText(caption);
    return view;
}

void ConfirmView::showMaterials(const Selection& selection, const Duties& duties, const Payment::Price& price) {
    const auto materials = showMaterials(selection, duties, GetText("buildup_cost"));
    ZORNFW::uGUI::TextManager::SetTextRaw(materials->decMoney, price.text());
    // Made at the first price and then kept. It is given the view's own node, not content, which
    // is all that Clear empties.
    if (!purse_) purse_ = &PlayerInfo::ResourceView::CreateSingle(PlayerInfo::ResourceType::Gold, &node())->node();
}

void SkipView::created() {
    btnSkip->onClick.add([this] {
        // Switched off before the handler runs, so that a second tap finds it dead however long
        // the skipping takes.
        btnSkip->setInteractable(false);
        onClickSkip();
    });
}

void ResultView::created() {
    btnHurry->onClick.add([this] { isHurried_ = true; });
}

Routine ResultView::entry() { return engine::played(anim, "entry"); }

void ResultView::announce(const std::string& key, bool isGreat) {
    // Nothing replaces an earlier message: each call puts one more under trnMsgRoot.
    const auto message = ZORNFW::uGUI::Manager::Create(
        isGreat ? "Prefabs/Buildup/msg_great" : "Prefabs/Buildup/msg_success", {.root = trnMsgRoot});
    message->below<engine::Text>().front()->setText(GetText(key));
}

}  // namespace Ashgrove::Game::Growth
