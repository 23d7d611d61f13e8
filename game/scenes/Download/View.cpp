/*
 * Shows the progress, the passing devils and lines of random hex digits. Create loads the prefab
 * and runs Setup, which wires the button and the animation events to the actions and starts the
 * entry animation. From then on the owner drives it, with update adding a line in each frame while
 * playing_ is set.
 */
#include "game/scenes/Download/View.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "framework/ugui/Manager.h"
#include "game/features/devil/IllustView.h"
#include "game/http/load/records.h"
#include "game/scenes/Download/Argument.h"

namespace Ashgrove::Scenes::Download {

engine::Ref<View> View::Create(Type type) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>("Prefabs/Download/download_ui", {.group = "download"});
    view->Setup(type);
    return view;
}

void View::Setup(Type type) {
    goAbort->setActive(type == Type::All);
    // Looks up onAbort at the click, so the owner may set or clear it after Create.
    btnAbort->onClick.add([this] { onAbort(); });
    // A full download gets no onComplete, as its owner ends with a message.
    if (type == Type::First) eventReceiver->onEvent = [this](int) { onComplete(); };
    evtr->onEvent = [this](int) { onAnimated(); };
    goDevil->setActive(false);
    SetProgress(0);
    anim->trigger("entry");
}

void View::ShowDevil(const Http::Load::SCDevil& devil) {
    goDevil->setActive(true);
    ilstView->Setup(devil.img);
    rimgDevil->setTexture(devil.texture);
    txtRace->setText(devil.race);
    txtName->setText(devil.name);
    txtDesc->setText(devil.desc);
}

void View::SetProgress(float progress) {
    // Cuts off the fraction, so 0.999 still reads 99%.
    txtPercent->setText(std::to_string(int(progress * 100)) + "%");
    const auto count = float(imgGaugeArray.size());
    // The images fill one after another: with four of them, 0.6 gives 2.4, 1.4, 0.4 and -0.6, so
    // two are full and the third is partly filled.
    for (size_t i = 0; i < imgGaugeArray.size(); ++i) imgGaugeArray[i]->setFillAmount(progress * count - float(i));
}

void View::HideAnalyze() { goAnalyze->setActive(false); }

void View::Complete() {
    SetProgress(1);
    playing_ = false;
    animBox->trigger("complete");
}

void View::update() {
    if (!playing_) return;
    std::string code = txtCode->text();
    // Drops the oldest line once the text is taller than its box. Without a line break, find gives
    // npos, and adding 1 wraps to 0, so nothing is erased.
    if (txtCode->preferredHeight() > txtCode->node().rect()->size().y) code.erase(0, code.find('\n') + 1);
    for (int i = 0; i < 12; ++i) {
        static constexpr char digits[] = "0123456789ABCDEF";
        // One byte becomes two digits: 167 is 10 and 7, so "A7".
        const int byte = engine::random().range(0, 256);
        (((code += digits[byte / 16]) += digits[byte % 16]) += ' ');
    }
    txtCode->setText(code + '\n');
}

}  // namespace Ashgrove::Scenes::Download
