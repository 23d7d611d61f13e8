/*
 * Declares the download page, which takes progress and devils from its owner and answers through
 * three actions. An owner gets one from Create and then sets the actions, which are looked up only
 * when an event comes. SetPlaying and Complete share playing_, which update reads in each frame.
 */
#pragma once

#include "engine/canvas/Button.h"
#include "engine/world/ComponentTable.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/ui/View.h"

namespace engine {
// Names are enough for the Ref fields here; code that uses the objects includes their headers.
class Animator;
class Image;
class RawImage;
class Text;
}  // namespace engine

namespace Ashgrove::Game::Devil {
class IllustView;
}
namespace Ashgrove::Http::Load {
struct SCDevil;
}

namespace Ashgrove::Scenes::Download {

// A scoped enum declared this way has int beneath it, so it can be passed by value without its
// enumerators.
enum class Type;

class View : public Utility::MVC::View {
public:
    static engine::Ref<View> Create(Type type);

    engine::Action<> onAbort;
    engine::Action<> onComplete;  // the player has seen that all is done
    engine::Action<> onAnimated;  // the page has opened

    void ShowDevil(const Http::Load::SCDevil& devil);
    void SetProgress(float progress);  // from 0 to 1
    // Lines of code run down the page.
    void SetPlaying(bool playing) { playing_ = playing; }
    void HideAnalyze();
    void Complete();

protected:
    void update() override;

private:
    void Setup(Type type);

    engine::Ref<engine::Button> btnAbort;
    engine::Ref<engine::Node> goAbort, goAnalyze, goDevil;
    // In filling order, each standing for an equal share of the progress.
    std::vector<engine::Ref<engine::Image>> imgGaugeArray;
    engine::Ref<engine::RawImage> rimgDevil;
    engine::Ref<Game::Devil::IllustView> ilstView;
    engine::Ref<engine::Text> txtRace, txtName, txtDesc, txtCode, txtPercent;
    engine::Ref<engine::Animator> anim, animBox;
    // Events of evtr lead to onAnimated, those of eventReceiver to onComplete, the latter for
    // Type::First only.
    engine::Ref<Common::Animation::EventReceiver> evtr, eventReceiver;
    FIELDS(btnAbort, goAbort, goAnalyze, goDevil, imgGaugeArray, rimgDevil, ilstView, txtRace, txtName, txtDesc,
           txtCode, txtPercent, anim, animBox, evtr, eventReceiver)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::anyEvent},
                                                  {"animBox", "complete", engine::anyEvent}};

    bool playing_ = false;
};

}  // namespace Ashgrove::Scenes::Download
