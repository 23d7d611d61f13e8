/*
 * Turns a ModelFile into nodes below its own and moves them. build() makes one node for each part
 * of the file, in the same order, so that an index into the file's parts is also one into parts_;
 * skins and tracks rely on that. Sorting order and shadows are remembered here and given to the
 * renderers anew after a rebuild. An animator asks for a motion's length and then calls pose()
 * with a time.
 */
#include "engine/space/Model.h"

#include "engine/space/Material.h"
#include "engine/world/Node.h"

namespace engine {

void Model::setFile(std::shared_ptr<const ModelFile> file) {
    for (const Ref<Node>& part : parts_)
        if (part) part->destroyNow();
    file_ = std::move(file);
    build();
}

void Model::build() {
    parts_.clear();
    if (!file_) return;
    for (const ModelFile::Part& part : file_->parts) {
        // The file lists parents before their children, so the parent's node is already there.
        const Ref<Node> parent = part.parent < 0 ? Ref<Node>(&node()) : parts_[size_t(part.parent)];
        const Ref<Node> made = parts_.emplace_back(Node::create(part.name, parent));
        made->setLocalPosition(part.position);
        made->setLocalRotation(part.rotation);
        made->setLocalScale(part.scale);
    }
    // A second pass, because a skin may name bones that come later in the list than the part they
    // bend.
    for (size_t i = 0; i < parts_.size(); ++i) {
        const ModelFile::Part& part = file_->parts[i];
        if (!part.mesh) continue;
        const auto shown = parts_[i]->add<MeshRenderer>();
        shown->setSortingOrder(sortingOrder_);
        shown->mesh = part.mesh;
        // Copies, so that setCasts() on this model leaves others with the same file alone.
        for (const auto& material : part.materials) shown->materials.push_back(std::make_shared<Material>(*material));
        if (part.skin < 0) continue;
        const ModelFile::Skin& skin = file_->skins[size_t(part.skin)];
        std::vector<MeshRenderer::Bone> bones;
        for (size_t bone = 0; bone < skin.bones.size(); ++bone)
            bones.push_back({parts_[size_t(skin.bones[bone])], skin.fromRest[bone]});
        shown->setBones(std::move(bones));
    }
    // Fresh materials have no _Casts of their own, so just the refusal has to be repeated.
    if (!casts_) setCasts(false);
}

void Model::setSortingOrder(int order) {
    sortingOrder_ = order;
    for (const auto& shown : node().below<MeshRenderer>(true)) shown->setSortingOrder(order);
}

void Model::setCasts(bool casts) {
    casts_ = casts;
    for (const auto& shown : node().below<MeshRenderer>(true))
        for (const auto& material : shown->materials) material->set("_Casts", float(casts));
}

// Motions

const ModelFile::Motion* Model::find(std::string_view motion) const {
    if (!file_) return nullptr;
    const auto found = std::ranges::find(file_->motions, motion, &ModelFile::Motion::name);
    return found == file_->motions.end() ? nullptr : &*found;
}

float Model::motionLength(std::string_view motion) const {
    const ModelFile::Motion* found = find(motion);
    // -1 tells a missing motion from one of length 0.
    return found ? found->length : -1;
}

// Moves the parts from where they are now towards the motion by the share: from 0 towards 4 with a
// share of 0.25 gives 1. Calls in a row therefore blend, and their order matters.
void Model::pose(std::string_view motion, float time, float share) {
    const ModelFile::Motion* found = find(motion);
    if (!found) return;
    using What = ModelFile::Track::What;
    for (const ModelFile::Track& track : found->tracks) {
        const Ref<Node>& part = parts_[size_t(track.part)];
        // A part's node may have been destroyed since.
        if (!part) continue;
        const glm::vec4 value = track.at(time);
        if (track.what == What::Position)
            part->setLocalPosition(glm::mix(part->localPosition(), glm::vec3(value), share));
        if (track.what == What::Scale) part->setLocalScale(glm::mix(part->localScale(), glm::vec3(value), share));
        if (track.what == What::Rotation) {
            // Tracks keep x, y, z, w while the constructor wants w first. Values between two keys
            // are shorter than 1, hence the normalizing.
            const glm::quat rotation = glm::normalize(glm::quat(value.w, value.x, value.y, value.z));
            part->setLocalRotation(share >= 1 ? rotation : glm::slerp(part->localRotation(), rotation, share));
        }
    }
}

}  // namespace engine
