/*
 * The loading page's component: Create() makes and fills one from a tip, and SetPercent() then
 * updates it, through references to texts and an animator that FIELDS lists.
 */
#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/View.h"

namespace engine {
class Animator;
class Text;
}  // namespace engine
namespace Ashgrove::Http::Load {
struct SCTipsData;
}

namespace Ashgrove::Scenes::Load {

class View : public Utility::MVC::View {
public:
    static engine::Ref<View> Create(const Http::Load::SCTipsData& tip);

    void SetPercent(int percent);

private:
    engine::Ref<engine::Text> txtTitle, txtMsg, txtPercent;
    engine::Ref<engine::Animator> anim;
    FIELDS(txtTitle, txtMsg, txtPercent, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Scenes::Load
