#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/chara/View.h"
#include "game/http/facility/records.h"

namespace Ashgrove::Scenes::Facility {

// The summoners who stand about in the town. The first of them has a word for the player.
class CharasView : public engine::Component {
public:
    void Setup(const Http::Array<Http::Facility::SCChara>& charas, std::shared_ptr<Http::Facility::SCWords> words);

protected:
    void destroyed() override;

private:
    Routine speak(Ref<Game::Chara::View> speaker, std::string voice);

    struct Chara {
        Ref<Node> root, shadow;
        FIELDS(root, shadow)
    };
    std::vector<Chara> slots;  // from pos_id 1
    Ref<engine::Animator> balloonAnim;
    Ref<engine::Text> txtName, txtMsg;
    FIELDS(slots, balloonAnim, txtName, txtMsg)
    static constexpr engine::Awaited awaited[] = {{"balloonAnim", "entry"}, {"balloonAnim", "out"}};

    std::string cueSheet_;
};

}  // namespace Ashgrove::Scenes::Facility
