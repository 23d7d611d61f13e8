/*
 * Shows a summoner's level, name, picture and skills in a small window over the present screen.
 * The record is either given in the argument or fetched by user id in load(), and open() then
 * fills the window from it. Names, pictures and skill texts come from the master data by id. A tap
 * or a long press on a skill opens its own details.
 */
#include "game/scenes/SummonerSimple/Control.h"

#include "game/common/labels/icons.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/ImageLoader.h"
#include "game/http/friend/messages.h"
#include "game/http/master/master.h"
#include "game/scenes/SummonerSkillSimple/Argument.h"

namespace Ashgrove::Scenes::SummonerSimple {

// The frame as designed has room for one row and grows by 90 for each further one, up to 5.5 rows:
// 3 rows add 180, and 8 add 405. The half row hints that there is more to scroll. It adds to the
// present size, so it must run just once, after the rows are in.
void View::fitSkills() {
    constexpr float pitch = 90, mostSeen = 5.5f;
    const int count = trsSkillContainsRoot->childCount();
    goNoSkills->setActive(count == 0);
    engine::RectTransform& frame = *imgBase->rect();
    frame.setSize(frame.size() + glm::vec2(0, pitch * (std::clamp(float(count), 1.0f, mostSeen) - 1)));
}

Task<bool> Control::load() {
    const auto given = argument();
    summoner_ = given->summoner;
    // -1 means that the given record is used as it is. Otherwise a failed request keeps the window
    // from opening.
    if (given->user_id == -1) co_return true;
    const auto reply = co_await ask(Http::Friend::FriendPartyRequest::Create(given->user_id));
    if (reply) summoner_ = reply->summoner;
    co_return bool(reply);
}

void Control::open() {
    const auto view = present<View>("Prefabs/SummonerSimple/summoner_simple", GetText("summoner_simple_title"));
    // A reply may lack a summoner, and then the window stays unfilled.
    if (!summoner_) return;
    showPerson(*view);
    for (const int id : summoner_->skl) addSkill(id, view->trsSkillContainsRoot);
    view->fitSkills();
}

void Control::showPerson(View& view) const {
    view.txtLevel->setText(std::to_string(summoner_->level));
    const auto& person = Common::Context::FindSummoner(summoner_->id);
    if (!person) return;
    // One without a name of their own is a player's self.
    const std::string player = argument()->user_name;
    view.txtName->setText(person->name);
    // The player's name is used only if the master name is empty and a user name was given;
    // otherwise HN() stands.
    view.txtHN->setText(person->name.empty() && !player.empty() ? player : person->HN());
    Common::UI::ImageLoader::Request(view.rimgIcon,
                                     GetImageFilePath(Common::Static::Icon::SummonerBustup, person->img));
}

void Control::addSkill(int id, const Ref<Node>& root) {
    const auto skill = Common::Context::FindSummonerSkill(id);
    // An unknown skill gets no row, and so takes no room in fitSkills() either.
    if (!skill) return;
    const auto row = ZORNFW::uGUI::Manager::Create<ItemSkillView>("Prefabs/SummonerSimple/item_skill", {.root = root});
    row->txtName->setText(skill->name);
    row->txtDetail->setText(skill->desc_s);
    const auto showSkill = [this, skill] { add(SummonerSkillSimple::Argument{skill, summoner_->lineup}); };
    row->evt->onClick.add(showSkill);
    row->evt->onLongPress.add(showSkill);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemSkillView>();
}

}  // namespace Ashgrove::Scenes::SummonerSimple
