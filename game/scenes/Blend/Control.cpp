/*
 * Runs the blending screen around one server response, stock_. load() fetches it, open() shows it
 * and binds the view's actions, and blend() visits the confirmation and puts the items it brings
 * back into the same stock_.
 */
#include "game/scenes/Blend/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/features/tutorial/steps.h"
#include "game/scenes/Blend/Confirm/Argument.h"
#include "game/scenes/Blend/Confirm/Control.h"

namespace Ashgrove::Scenes::Blend {

using Game::PlayerInfo::ResourceType;

Task<bool> Control::load() {
    stock_ = co_await ask(Http::Blend::BlendRequest::Create());
    if (stock_) Game::PlayerInfo::Model::set(ResourceType::Gold, stock_->macca);
    // Without a response loading fails; open() and begin() read stock_ without checking it.
    co_return stock_ != nullptr;
}

void Control::open() {
    frame({.music = "bgm_facility",
           .background = Common::Background::party,
           .title = "blend_title",
           .banner = "blend_msg",
           .hint = "blend_info",
           .back = true});
    view_ = create<View>("Prefabs/Blend/blend_ui");
    Game::PlayerInfo::ResourceView::CreateSingle(ResourceType::Gold, view_->trsPurse);
    // The choice is kept in selected_ so that blend() can show the same item again afterwards.
    view_->onItem = [this](int id) { view_->Show(*stock_, selected_ = id); };
    view_->onBlend = [this](const SCBlendBase& recipe) { act(blend(recipe)); };
    view_->Show(*stock_, selected_);
}

Routine Control::begin() { return Game::Tutorial::teach(stock_->igt, {view_->firstItem()}); }

// Takes the recipe by value, since the routine is suspended during the visit and a reference might
// not last.
Routine Control::blend(SCBlendBase recipe) {
    const auto after =
        co_await visit(Confirm::Argument{recipe, countOf(*stock_, recipe.mat_id), countOf(*stock_, recipe.create_id)});
    // No result means that no blend took place, so the stock stands.
    if (!after) co_return;
    stock_->items = after->list;
    view_->Show(*stock_, selected_);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Confirm::Control>();
    all.components<View, ListView, RawView, Confirm::View>();
}

}  // namespace Ashgrove::Scenes::Blend
