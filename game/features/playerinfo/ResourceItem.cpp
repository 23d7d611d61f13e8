/*
 * Builds one entry of the resource bar and keeps its number in step with the model. Values pass
 * through a counter whose callback, show, writes the text and the gauge; Refresh sets the counter,
 * countUp gives it a target, and update advances it each frame. For amounts with a maximum, update
 * also lets the model regenerate them and hands the remaining time to the balloon. The balloon
 * shows either that time or a signed value, depending on which was asked for last.
 */
#include "game/features/playerinfo/ResourceItem.h"

#include "framework/time/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/labels/texts.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Game::PlayerInfo {

std::string withSign(int64_t value) { return value == 0 ? "" : (value > 0 ? "+" : "") + std::to_string(value); }

void PopupView::Setup() {
    showsTime_ = true;
    // Triggered only from the waiting state, so a tap while the balloon is out switches its text
    // to the time without starting the clip again.
    if (anim->state() == "ap_pp_popup_wait") anim->trigger("entry");
}

void PopupView::Refresh(int64_t restTime) {
    using namespace Common::Static;
    if (showsTime_ && anim->state() != "ap_pp_popup_wait")
        txt->setText(GetText("player_rest_time", RestTimeToString(std::max<int64_t>(restTime, 0), TimeFormat::HHMMSS)));
}

void PopupView::PopupValue(int value) {
    // Keeps the Refresh calls that come each frame from writing the time over this value, until
    // Setup is called again.
    showsTime_ = false;
    txt->setText(withSign(value));
    anim->trigger("entry");
}

Ref<ResourceItem> ResourceItem::Create(const Ref<Node>& root, ResourceType type) {
    const std::string kind = type == ResourceType::AP ? "ap" : type == ResourceType::PvP ? "pvp" : "other";
    const auto item =
        ZORNFW::uGUI::Manager::Create<ResourceItem>("Prefabs/Common/UI/player_resource_" + kind, {.root = root});
    item->type_ = type;
    item->txtValue->setColor(Common::Currency::of(type).color());
    Common::UI::ImageLoader::Request(item->rimg, Common::Currency::of(type).iconFile());
    if (item->btn) item->btn->onClick.add([item] { item->popView->Setup(); });
    item->count_.onChanged = [item](int value) { item->show(value); };
    item->Refresh();
    item->OnRestart();
    return item;
}

void ResourceItem::Refresh() { count_.Setup(Model::amount(type_), Model::amount(type_), 0); }
void ResourceItem::countUp() { count_.SetTarget(Model::amount(type_), 0.8f); }

void ResourceItem::PopupAp(int value) {
    if (popView) popView->PopupValue(value);
}

void ResourceItem::update() {
    count_.advance(engine::frameTime().delta);
    // A negative maximum ends the work here. Past this line popView is used untested, so a type
    // with a maximum of 0 or more needs a prefab with a balloon.
    if (Model::maximum(type_) < 0) return;
    popView->Refresh(Model::regenerate(type_, ZORNFW::Common::Time::Manager::clientTime()));
    if (count_.now() != Model::amount(type_)) Refresh();
}

void ResourceItem::show(int value) {
    const int maximum = Model::maximum(type_);
    txtValue->setText(maximum < 1 ? std::to_string(value) : GetText("game_num_slash_max", value, maximum));
    // 32 of 50 fills the gauge to 0.64. A maximum below 1 leaves it empty, which also avoids
    // dividing by zero.
    if (gauge) gauge->setFillAmount(maximum < 1 ? 0 : float(value) / float(maximum));
}

}  // namespace Ashgrove::Game::PlayerInfo
