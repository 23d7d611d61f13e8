/*
 * Puts a story figure under a node, gives it a face and moves its mouth. Load fetches the prefab
 * and passes it to Create, which sets the first face. While the figure is enabled, speak picks a
 * lip size again and again, from the level of the bound voice or from a counter of flaps, and move
 * plays it. Both kinds of voice go through follow, which notes slot and kind so that StopVoice and
 * IsPlaying ask the matching functions.
 */
#include "game/features/chara/View.h"

#include "engine/base/Random.h"
#include "engine/base/utf8.h"
#include "framework/ab/Manager.h"
#include "framework/ab/ProxyManager.h"
#include "framework/sound/voice/LipSync.h"
#include "framework/ugui/Manager.h"
#include "game/common/sound/voice/Player.h"

namespace Ashgrove::Game::Chara {

void View::Load(const std::string& name, const Ref<Node>& root, const std::string& anim,
                engine::Action<const Ref<View>&> loaded) {
    const auto proxy = root->getOrAdd<ZORNFW::Ab::LoadProxy>();
    // The figure before is destroyed only when the new one has arrived, so the root doesn't stand
    // empty during the download. The callback is called only if a view came of it.
    proxy->onLoaded = [=](const ZORNFW::Ab::Asset& asset, auto&) {
        for (const auto& before : root->below<View>(true)) before->node().destroy();
        if (const auto view = Create(asset.object, root, anim)) loaded(view);
    };
    ZORNFW::Ab::ProxyManager::Load(GetPath(name), proxy);
}

Ref<View> View::Create(const std::string& name, const Ref<Node>& root, const std::string& anim) {
    const auto file = ZORNFW::Ab::Manager::GetData(GetPath(name));
    return file ? Create(ZORNFW::Ab::Manager::LoadAsset(*file).object, root, anim) : nullptr;
}

Ref<View> View::Create(const std::shared_ptr<const engine::Template>& figure, const Ref<Node>& root,
                       const std::string& anim) {
    const auto node = ZORNFW::uGUI::Manager::Create(figure, {.root = root});
    const auto view = node ? node->get<View>() : nullptr;
    if (view) view->SetAnimation(anim);
    return view;
}

// Switching a node off stops its routines and puts its animators back.
void View::enabled() {
    voiceLevel_ = node().getOrAdd<ZORNFW::Sound::Voice::LipSync>();
    // The face resumes in its loop, without playing its opening again.
    if (!current_.empty()) pose->play(current_ + "_loop");
    if (!isAnimNone) run(speak());
}

void View::SetAnimation(const std::string& anim) {
    if (anim.empty()) return;
    const std::string known = pose->states()->state(anim) ? anim : "idle";
    // Asking for the face that is already on doesn't restart it. An unknown name counts as "idle"
    // by now, so it changes nothing on an idle figure either.
    if (std::exchange(current_, known) == known) return;
    pose->play(known);
    // Advancing by no time applies the new pose at once, not with the animator's next step.
    if (node().isActive()) pose->advance(0);
}

void View::ChangeColor(engine::Color color) {
    for (const auto& layer : node().below<engine::Graphic>(true)) layer->setColor(color);
}

void View::useMaterial(const std::shared_ptr<engine::Material>& material) {
    for (const auto& layer : node().below<engine::Graphic>(true)) layer->setMaterial(material);
}

void View::SetVoice(const std::string& voice, const std::string& cueSheet, int slot) {
    if (!voice.empty() && !cueSheet.empty()) follow(Sys::Sound::Voice::Player::Play(cueSheet, voice, slot), false);
}

void View::SetVoiceHca(const std::string& voice, const std::shared_ptr<engine::Archive>& binder, int slot) {
    if (!voice.empty()) follow(Sys::Sound::Voice::Player::PlayHCA(voice, binder, slot), true);
}

void View::follow(int slot, bool isHca) {
    slot_ = slot;
    isHca_ = isHca;
    // This is the same component whose level speak reads, so the lips follow whichever voice was
    // bound last.
    Sys::Sound::Voice::Player::Bind(*node().getOrAdd<ZORNFW::Sound::Voice::LipSync>(), slot, isHca);
}

void View::StopVoice() {
    using Voices = Sys::Sound::Voice::Player;
    if (slot_ >= 0) isHca_ ? Voices::StopHCA(slot_) : Voices::Stop(slot_);
}

bool View::IsPlaying() const {
    using Voices = Sys::Sound::Voice::Player;
    return slot_ >= 0 && (isHca_ ? Voices::IsPlayingHCA(slot_) : Voices::IsPlaying(slot_));
}

void View::PlayLipSync(int count) {
    // A voice that is playing takes precedence, and the count is dropped, not kept for later.
    if (!IsPlaying()) lipCounter_ = count;
}

int View::flapsOf(const std::string& text) {
    std::u16string spoken = engine::toUtf16(text);
    std::erase_if(spoken, [](char16_t unit) {
        return std::u16string_view(u"）」】、。（「【…").find(unit) != std::u16string::npos;
    });
    // A colour takes all up to the last tag of its line with it.
    for (size_t from = 0; (from = spoken.find(u"<color=", from)) != spoken.npos;) {
        // Without a line break the search for the last ">" starts at the end of the text. From
        // "<color=red>Hi</color> you" only " you" is left.
        const size_t last = spoken.rfind(u'>', spoken.find(u'\n', from));
        // A tag with no ">" after it stays, and the search moves on by one unit, without which the
        // loop would not end.
        last != spoken.npos&& last > from ? void(spoken.erase(from, last + 1 - from)) : void(++from);
    }
    for (const std::u16string_view tag : {u"</color>", u"</size>", u"<b>", u"</b>", u"<i>", u"</i>"})
        for (size_t at; (at = spoken.find(tag)) != spoken.npos;) spoken.erase(at, tag.size());
    // One flap stands for two units, rounded up: 5 units give 3, and none give 0.
    return int(spoken.size() + 1) / 2;
}

Routine View::speak() {
    for (co_await engine::nextFrame;; co_await engine::nextFrame) {
        LipSize size = voiceLevel_->Value() < 0.15f  ? LipSize::None
                       : voiceLevel_->Value() < 0.7f ? LipSize::S
                                                     : LipSize::L;
        // Counted flaps override the voice level, and each pass uses up one of them.
        if (lipCounter_ > 0) {
            --lipCounter_;
            size = engine::random().range(0, 10) < 3 ? LipSize::L : LipSize::S;
        }
        if (size == LipSize::None) continue;
        // Both moves are awaited, so the mouth has opened slowly and shut again before the next
        // size is chosen.
        co_await move(size, 0.25f);
        co_await move(LipSize::None, 1);
    }
}

Routine View::move(LipSize size, float speed) {
    lips->speed = speed;
    // The clip name comes from the enumerator's value, so L plays "lip_02"; reordering LipSize
    // would change the clips.
    lips->play("lip_0" + std::to_string(int(size)));
    while (lips->normalizedTime() < 1) co_await engine::nextFrame;
}

}  // namespace Ashgrove::Game::Chara
