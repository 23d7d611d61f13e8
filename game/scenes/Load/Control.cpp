/*
 * Shows a tip while files are fetched, then goes on to the screen they were for. open starts fetch
 * as a routine, and update reports progress as long as isLoading_ is set. fetch ends in the title
 * if files are lacking, otherwise in the next screen, or in leaving when none was given.
 */
#include "game/scenes/Load/Control.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/canvas/Text.h"
#include "framework/ab/Manager.h"
#include "game/battle/Argument.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/ways/returns.h"
#include "game/features/load/loadInfo.h"
#include "game/scenes/Load/View.h"

namespace Ashgrove::Scenes::Load {

namespace {

// One of those for players who are that far.
Http::Load::SCTipsData chooseTip() {
    std::vector<Http::Load::SCTipsData> tips;
    for (const Http::Load::SCTips& group : Common::Context::tips)
        if (group.lv <= session.tipsLv) tips.insert(tips.end(), group.data.begin(), group.data.end());
    // If no group is within the player's level, an empty tip is shown.
    return tips.empty() ? Http::Load::SCTipsData() : tips[size_t(engine::random().range(0, int(tips.size())))];
}

}  // namespace

void Control::open() {
    view_ = own(View::Create(chooseTip()));
    run(fetch());
}

Routine Control::fetch() {
    std::vector<std::string> names;
    for (const auto& file : argument()->data)
        if (file) names.push_back(file->name);
    isLoading_ = true;
    files_ = co_await Common::Files::require(names);
    // From here on update no longer overwrites the percentage.
    isLoading_ = false;
    if (!files_.areWhole()) co_return Common::Static::ReturnTitle();
    view_->SetPercent(100);
    const auto next = argument()->next;
    // A battle gets this page's node before the change of screen.
    if (const auto battle = next ? next->arg.as<Battle::Argument>() : nullptr) battle->loadingPage = &view_->node();
    next ? change(next) : leave();
}

void Control::update() {
    if (isLoading_) view_->SetPercent(int(ZORNFW::Ab::Manager::LoadProgress() * 100));
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Load
