/*
 * Keeps the figure, the text box and the state of one place on the stage. Flags for listening and
 * being away guard the clips, so asking twice for the same state plays nothing twice. Leaving
 * comes in three depths that build on each other: leave drops the box but keeps id and figure,
 * DeleteTalk also forgets the id, and DeleteActor also destroys the figure.
 */
#include "game/features/drama/DramaActor.h"

#include "game/common/sound/voice/Player.h"

namespace Ashgrove::Game::Drama {
namespace {

// By the place.
constexpr struct {
    // The place is the index here, so it must be 0, 1 or 2; place 1 fades out with
    // "fade_left_out".
    const char *isInFront, *stepsForward, *stepsBack, *fadesIn, *fadesOut;
} speakerClips[] = {{"right_entry_now", "right_entry", "right_out", "fade_right_entry", "fade_right_out"},
                    {"left_entry_now", "left_entry", "left_out", "fade_left_entry", "fade_left_out"},
                    {"center_entry_now", "center_entry", "center_out", "fade_center_entry", "fade_center_out"}};

}  // namespace

// Everybody's words lie over all who stand on the stage.
void DramaActor::started() {
    for (const auto& root : {trs_talk_inactive, trs_talk_active})
        if (root) root->setParent(node().parent(), false);
}

void DramaActor::Create(const Http::Drama::SCChara& character, const std::string& face, bool takesWord) {
    // A character with the id that is already here just changes face. DeleteTalk sets the id to
    // -1, so whoever comes after it is built anew.
    if (character.id != id_) {
        DeleteActor();
        id_ = character.id;
        view_ = Chara::View::Create(character.img, trs_actor);
        steps->play(takesWord ? speakerClips[place].stepsForward : speakerClips[place].isInFront);
    }
    if (view_) view_->SetAnimation(face);
}

void DramaActor::speak() {
    node().setSiblingIndex(DramaTextBox::POS_CENTER);
    if (std::exchange(isAway_, false)) fader->play(speakerClips[place].fadesIn);
    // A newcomer is not listening and stops here, because Create has already played the step.
    if (!std::exchange(isListening_, false)) return;
    steps->play(speakerClips[place].stepsForward);
    if (view_) view_->ChangeColor(engine::white);
    if (box_) box_->MovePrefab(trs_talk_active, true);
}

void DramaActor::listen(bool makesRoom) {
    if (id_ < 0 || std::exchange(isListening_, true)) return;
    steps->play(speakerClips[place].stepsBack);
    if (!trs_talk_inactive) return DeleteTalk();
    // The listening flag stays set, so the next speak both fades in and steps forward.
    if (makesRoom) return leave();
    if (view_) view_->ChangeColor(inactive_color);
    if (box_) box_->MovePrefab(trs_talk_inactive, false);
}

Ref<DramaTextBox> DramaActor::say(const DramaTextBox::Line& line, bool isRemote) {
    if (view_) isRemote ? view_->SetEffect() : view_->StopEffect();
    if (box_)
        box_->ChangeText(line);
    else
        box_ = DramaTextBox::Create(trs_talk_active, place, line);
    box_->Show();
    return box_;
}

void DramaActor::SetVoiceHca(const std::string& voice, const std::shared_ptr<engine::Archive>& binder) {
    // Both ways use the same player index, which IsVoice and fallSilent ask about.
    if (view_) return view_->SetVoiceHca(voice, binder, voicePlayerIndex);
    Sys::Sound::Voice::Player::PlayHCA(voice, binder, voicePlayerIndex);
}

void DramaActor::PlayLipSync(const std::string& text) {
    if (view_) view_->PlayLipSync(text);
}

bool DramaActor::IsVoice() const { return Sys::Sound::Voice::Player::IsPlayingHCA(voicePlayerIndex); }

void DramaActor::fallSilent() {
    if (IsVoice()) Sys::Sound::Voice::Player::StopHCA(voicePlayerIndex);
    if (view_) view_->StopLipSync();
}

void DramaActor::leave() {
    if (!std::exchange(isAway_, true)) fader->play(speakerClips[place].fadesOut);
    if (const auto box = std::exchange(box_, {})) box->node().destroy();
}

void DramaActor::DeleteTalk() {
    leave();
    id_ = -1;
    isListening_ = false;
}

void DramaActor::DeleteActor() {
    DeleteTalk();
    if (const auto view = std::exchange(view_, {})) view->node().destroy();
}

}  // namespace Ashgrove::Game::Drama
