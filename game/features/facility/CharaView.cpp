/*
 * Builds a facility's master from a prefab: the figure goes under the owner for its side, and the
 * text box is made only if it is wanted. The view then shows itself, which also starts its entry
 * animation.
 */
#include "game/features/facility/CharaView.h"

#include "framework/ugui/Manager.h"
#include "game/features/chara/View.h"
#include "game/features/drama/DramaTextBox.h"

namespace Ashgrove::Game::Facility {

Ref<CharaView> CharaView::Create(const Ref<Node>& root, const Master& master) {
    using Drama::DramaTextBox;
    const auto view = ZORNFW::uGUI::Manager::Create<CharaView>("Prefabs/Facility/facility_chara", {.root = root});
    view->node().add<Serif::Voices>();
    // The callback keeps its own copy of the voice, so it doesn't depend on how long the caller's
    // master lives.
    Chara::View::Load(master.chara, view->owners[int(master.type)], master.face,
                      [voice = master.line.voice](const Ref<Chara::View>& figure) {
                          figure->SetVoice(voice, Serif::CueSheetName, 0);
                      });
    if (master.textBox)
        view->textBox_ = DramaTextBox::CreateWithoutNextArrow(view->textRoot, DramaTextBox::POS_CENTER,
                                                              {.text = master.line.text, .name = master.name});
    view->Show();
    return view;
}

void CharaView::SetMessage(const std::string& txt) {
    // Without a text box the message is dropped.
    if (textBox_) textBox_->ChangeText({.text = txt});
}

void CharaView::Show() {
    node().setActive(true);
    Entry();
    if (textBox_) textBox_->Show();
}

}  // namespace Ashgrove::Game::Facility
