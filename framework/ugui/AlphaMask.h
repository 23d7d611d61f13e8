#pragma once

#include <memory>

#include "engine/base/fields.h"
#include "engine/world/Component.h"

namespace engine {
class Material;
class Texture;
}  // namespace engine

namespace ZORNFW::uGUI {

// Fades things by a picture that is laid over its rectangle: the rows of a list towards its ends, for instance.
//
//     <list ...><AlphaMask texture="ui/fade_ends"/></list>      and in a row      <AlphaMaskItem/>
//
// A graphic can be faded when its shader has a twin of the same name in the folder Hidden.
class AlphaMask : public engine::Component {
public:
    std::shared_ptr<engine::Texture> texture;
    FIELDS(texture)

    // All graphics on this node and below it, now; it must be called again for those that are new.
    void Apply(const engine::Node& item);

protected:
    void moved() override;

private:
    struct Masked {
        std::shared_ptr<engine::Material> original, faded;  // the second is none where there is no twin
    };
    const Masked& find(const std::shared_ptr<engine::Material>& material);

    std::vector<Masked> matList;
};

// Marks what the mask above it fades.
class AlphaMaskItem : public engine::Component {
public:
    void SetAlphaMask(const engine::Ref<AlphaMask>& alphaMask) { alphaMask_ = alphaMask; }
    void Apply();

protected:
    void started() override;

private:
    engine::Ref<AlphaMask> alphaMask_;
};

}  // namespace ZORNFW::uGUI
