#pragma once

#include "game/features/drama/DramaActor.h"
#include "game/features/drama/DramaContext.h"
#include "game/features/mascot/BobbetVideoView.h"

namespace Ashgrove::Game::Drama {

// A still of somebody's face, "tansy_03.png" for "tansy.png" and "3", if it is loaded.
std::shared_ptr<engine::Sprite> loadCharacterImage(std::string imageId, const std::string& faceId);

// What a story shows, from the back: its background, effects, three speakers, pictures, the narration, and a colour
// over all of it.
class Stage : public engine::Component {
public:
    void BlackBG(bool isShown) { blackBG->setActive(isShown); }
    void SetBackground(const std::string& file);
    // Both add one, or for no id remove all.
    void SetImage(const std::string& id);
    void AddEffect2D(const std::string& id, bool is_forward);
    void fill(engine::Color color);
    // While the player skips, nobody is there, and what stands around them changes unseen until the skip ends.
    void beginSkip();
    void endSkip();

    void StartScreenShake(int strength) { shake(sway(strength)); }
    void StopScreenShake(int strength) { shake(settle(strength)); }
    void ForceStopScreenShake();

    // Gives somebody the word, where they stand or across from who has spoken. None for a place that there isn't.
    Ref<DramaActor> GetActor(const Http::Drama::SCChara& character, int place, const std::string& face);
    void ClearActor(int place = -1);  // all, when nobody is there
    bool hasSpeaker() const { return speaking_ >= 0; }
    void showSpeakers(bool areShown);
    bool isVoice() const;
    void fallSilent();

    Ref<DramaTextBox> CreateNarration();
    Ref<DramaTextBox> narration() const { return narration_; }
    void clearNarration();

    // The link to the society, the mascot's show and the like, by their kind; ends when the story may go on.
    Routine animate(int kind, Http::Drama::SCChara character, std::string face);

private:
    struct Effect {
        std::string id;
        bool is_forward = false;
        bool operator==(const Effect&) const = default;
    };
    struct Scenery {
        std::string background;
        std::vector<std::string> images;
        std::vector<Effect> effects;
    };
    void dress();
    void showBackground() const;
    void showImage(const std::string& id) const;
    void showEffect(const Effect& effect) const;

    void shake(Routine routine);
    Routine sway(int strength);
    Routine settle(int strength);

    Ref<Node> root_, blackBG, effect2dRoot_forward, effect2dRoot_back, imageRoot_, narrationRoot_;
    Ref<Node> animationRootForward_, animationRootBehind_;
    Ref<engine::RawImage> background_;
    Ref<engine::Image> fill_;
    Ref<engine::CanvasGroup> speakers_;
    std::vector<Ref<DramaActor>> actor_;  // right, left, middle
    FIELDS(root_, blackBG, effect2dRoot_forward, effect2dRoot_back, imageRoot_, narrationRoot_, animationRootForward_,
           animationRootBehind_, background_, fill_, speakers_, actor_)

    int speaking_ = -1;
    Ref<DramaTextBox> narration_;
    Scenery wanted_, shown_;
    bool isSkipped_ = false;
    Ref<Faq::BobbetVideoView> video_;
    Ref<engine::Animator> logo_, link_;
    engine::RunningRoutine shaking_;
};

// Something that comes onto the stage, and says when it is there and when it has gone.
class Appearance : public engine::Component {
public:
    Ref<engine::Animator> anim;
    FIELDS(anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", 0}, {"anim", "out", 1}};
};

}  // namespace Ashgrove::Game::Drama
