/*
 * Gathers the names of the bundles that start with dvl_mdl_, loads their files and builds models
 * by their index in that list.
 */
#include "game/tools/scenes/Models.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/templates/Template.h"
#include "framework/ab/Manager.h"

namespace Ashgrove::Tools {

Routine Models::load() {
    for (const auto& file : ZORNFW::Ab::Manager::DataList())
        if (file->name.starts_with("dvl_mdl_")) names_.push_back(file->name);
    files_ = co_await Common::Files::load(names_);
}

std::shared_ptr<const engine::Template> Models::find(size_t index) const {
    using Bundles = ZORNFW::Ab::Manager;
    // An index past the end gives none, and make() then returns an empty reference.
    return index < names_.size() ? Bundles::LoadAsset(*Bundles::GetData(names_[index])).object : nullptr;
}

Ref<Node> Models::make(size_t index, const Ref<Node>& parent) const {
    const auto layout = find(index);
    if (!layout) return {};
    const auto model = layout->create(parent);
    // Each animator gets a random start of its own, so models side by side don't move in step.
    for (const auto& animator : model->below<engine::Animator>())
        animator->play("idle", engine::random().range(0.0f, 0.81f));
    return model;
}

}  // namespace Ashgrove::Tools
