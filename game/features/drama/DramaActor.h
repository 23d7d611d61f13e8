#pragma once

#include "game/features/chara/View.h"
#include "game/features/drama/DramaTextBox.h"
#include "game/http/drama/messages.h"

namespace Ashgrove::Game::Drama {

// A place on the stage, with who stands there and their last words.
class DramaActor : public engine::Component {
public:
    int Actor_id() const { return id_; }  // -1 while nobody is there
    // Who takes the word from somebody elsewhere steps forward.
    void Create(const Http::Drama::SCChara& character, const std::string& face, bool takesWord);

    void speak();
    // Who stands in the middle goes instead, and so does, until their next words, who makes room for the middle.
    void listen(bool makesRoom);
    Ref<DramaTextBox> say(const DramaTextBox::Line& line, bool isRemote);
    void SetVoiceHca(const std::string& voice, const std::shared_ptr<engine::Archive>& binder);
    void PlayLipSync(const std::string& text);
    bool IsVoice() const;
    void fallSilent();

    void DeleteTalk();   // they fade away
    void DeleteActor();  // at once

protected:
    void started() override;

private:
    void leave();

    Ref<Node> trs_actor, trs_talk_active, trs_talk_inactive;
    Ref<engine::Animator> steps, fader;  // forward and back; in and out
    int place = 0, voicePlayerIndex = 0;
    engine::Color inactive_color;
    FIELDS(trs_actor, trs_talk_active, trs_talk_inactive, steps, fader, place, voicePlayerIndex, inactive_color)

    int id_ = -1;
    bool isListening_ = false, isAway_ = true;
    Ref<Chara::View> view_;
    Ref<DramaTextBox> box_;
};

}  // namespace Ashgrove::Game::Drama
