#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/parts.h"
#include "game/features/facility/Serif.h"

namespace Ashgrove::Game::Drama {
class DramaTextBox;
}

namespace Ashgrove::Game::Facility {

// A facility's master from the waist up, who says a line. They stand at one side of the lower edge of their root and
// are 560 high; their text box, if any, is as wide as the screen and covers the lowest 150 of that.
//
//     master_ = CharaView::Create(view_->charaRoot, {.chara = "haskel", .name = GetText("fusion_chara_name"),
//                                                    .line = Serif::GetFusionEntry()});
class CharaView : public engine::Component {
public:
    enum class Type { Left, Right };
    struct Master {
        std::string chara;      // of content/characters
        std::string name = {};  // over the text box
        Serif::Data line = {};  // without its voice it is only read
        std::string face = "idle";
        Type type = Type::Left;
        bool textBox = true;
    };

    static Ref<CharaView> Create(const Ref<Node>& root, const Master& master);

    void SetMessage(const std::string& txt);
    void Entry() { anim->trigger("entry"); }
    void Hide() { node().setActive(false); }
    void Show();

private:
    std::array<Ref<Node>, 2> owners;  // by the type
    Ref<Node> textRoot;
    Ref<engine::Animator> anim;
    FIELDS(owners, textRoot, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    Ref<Drama::DramaTextBox> textBox_;
};

}  // namespace Ashgrove::Game::Facility
