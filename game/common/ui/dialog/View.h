#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/View.h"
#include "game/common/ui/dialog/Button.h"

namespace engine {
class Animator;
}
namespace ZORNFW::uGUI {
enum class Layer;
}
namespace Ashgrove::Common::Animation {
class EventReceiver;
}

namespace Ashgrove::Common::UI {
class Wall;
}

namespace Ashgrove::Common::UI::Dialog {

// How high a dialog is. None leaves it as its template has it, Auto lets it grow with its message.
enum class Size { None = -1, S, M, L, Auto };

// What a dialog says and offers.
struct Content {
    std::string title = {}, msg = {};  // as they are shown; a message can have colours and icons
    std::vector<Button> buttons = {};  // up to three
    Size size = Size::Auto;
    SE::Cue openSE = SE::Cue::DialogOpen, closeSE = SE::Cue::DialogClose;
};

// A message box: a title, a message, and up to three buttons below it. Dialogs with more on them derive from it, and
// have a <dialog> in their template.
class View : public Utility::MVC::View {
public:
    static engine::Ref<View> Create(const Content& content, ZORNFW::uGUI::Layer layer);

    engine::Action<> onClickWall;  // a tap beside the dialog
    // The number of the button that closed it, from the left, or -1. Called when the dialog has gone.
    engine::Event<int> onClosed;

    virtual void Setup(const Content& content);
    // The first answer stands: while the dialog is going it takes no other.
    virtual void Close(int index);
    bool IsClosing() const { return isClosing_; }

    void SetMessage(const std::string& msg);
    const std::vector<engine::Ref<ButtonCommon>>& buttons() const { return buttons_; }

protected:
    engine::Ref<engine::Text> txtTitle, txtMsg;
    engine::Ref<Wall> wall;
    engine::Ref<engine::Node> imgBase, heading, buttonRow;
    engine::Ref<engine::Animator> anim;
    engine::Ref<Animation::EventReceiver> animEvent;
    float sizeS = 455, sizeM = 600, sizeL = 890;
    FIELDS(txtTitle, txtMsg, wall, imgBase, heading, buttonRow, anim, animEvent, sizeS, sizeM, sizeL)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "out", engine::anyEvent}};

private:
    void addButton(const Button& button);
    void dropHeading();
    void resize(Size size);

    SE::Cue closeSE_ = SE::Cue::None;
    std::vector<engine::Ref<ButtonCommon>> buttons_;
    int index_ = -1;
    bool isClosing_ = false;
};

}  // namespace Ashgrove::Common::UI::Dialog
