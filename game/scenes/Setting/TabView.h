#pragma once

#include "engine/animation/Animator.h"
#include "engine/world/ComponentTable.h"
#include "game/common/ui/View.h"
#include "game/http/setting/records.h"

namespace Ashgrove::Scenes::Setting {

using Http::Setting::SCSetting;

// What lies under one of the tabs, and the options that it shows.
class TabView : public Utility::MVC::View {
public:
    virtual void Setup(const SCSetting&) {}
    // Notes the options as they are set now.
    virtual void read(SCSetting&) const {}

    void SetActive(bool active) {
        node().setActive(active);
        if (active) anim->trigger("entry");
    }

protected:
    engine::Ref<engine::Animator> anim;
    FIELDS(anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Scenes::Setting
