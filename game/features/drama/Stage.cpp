/*
 * Builds what a story shows and changes it piece by piece. The setters for background, pictures
 * and effects only write to wanted_; dress compares that with shown_ and builds the difference, or
 * waits for endSkip while the player skips. Speakers are kept apart from this: GetActor picks a
 * place, makes the others listen and remembers in speaking_ who has the word. Shaking moves the
 * root in a single routine, which each new shake replaces.
 */
#include "game/features/drama/Stage.h"

#include "engine/animation/waits.h"
#include "engine/assets/Sprite.h"
#include "engine/base/Random.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/ObjectUtil.h"

namespace Ashgrove::Game::Drama {
namespace {

// Gives an empty asset for a file that the manager doesn't know, so callers test the picture or
// object they get.
ZORNFW::Ab::Asset loadedAsset(const std::string& file) {
    const auto entry = ZORNFW::Ab::Manager::GetData(file);
    return entry ? ZORNFW::Ab::Manager::LoadAsset(*entry) : ZORNFW::Ab::Asset();
}

Ref<engine::Animator> appearance(const std::string& name, const Ref<Node>& root) {
    return ZORNFW::uGUI::Manager::Create<Appearance>("Prefabs/Drama/" + name, {.root = root})->anim;
}

// What has to come onto a stage that had others. They stay if all of them are still wanted, and go otherwise.
template <class Item>
std::vector<Item> added(const std::vector<Item>& before, const std::vector<Item>& wanted,
                        std::initializer_list<Ref<Node>> roots) {
    // From {a} to {a, b} only b is built. From {a, b} to {a, c} the roots are emptied and both a
    // and c are built, which keeps the order in which they lie over each other.
    const auto [kept, next] = std::ranges::mismatch(before, wanted);
    if (kept == before.end()) return {next, wanted.end()};
    for (const auto& root : roots) Utility::ObjectUtil::destroyChildren(*root);
    return wanted;
}

struct Sway {
    // At strength 2 a swing reaches 10 to 20 units at 80 a second, at any other 5 to 10 at 60.
    explicit Sway(int strength) : least(strength == 2 ? 10 : 5), speed(strength == 2 ? 80 : 60) {}
    float reach() const { return engine::random().range(least, 2 * least); }
    float step() const { return speed * engine::frameTime().unscaledDelta; }
    float least, speed;
};

}  // namespace

std::shared_ptr<engine::Sprite> loadCharacterImage(std::string imageId, const std::string& faceId) {
    char suffix[16];
    std::snprintf(suffix, sizeof suffix, "_%02d", asNumber(faceId));
    // The suffix goes before the last dot. Without a dot rfind gives npos, which min turns into
    // the end of the name.
    return loadedAsset(imageId.insert(std::min(imageId.rfind('.'), imageId.size()), suffix)).picture;
}

void Stage::SetBackground(const std::string& file) {
    // Not part of the scenery that dress compares, so the black goes at once, even during a skip.
    BlackBG(false);
    wanted_.background = file;
    dress();
}

void Stage::SetImage(const std::string& id) {
    IsInvalidID(id) ? wanted_.images.clear() : wanted_.images.push_back(id);
    dress();
}

void Stage::AddEffect2D(const std::string& id, bool is_forward) {
    IsInvalidID(id) ? wanted_.effects.clear() : wanted_.effects.push_back({id, is_forward});
    dress();
}

void Stage::beginSkip() {
    isSkipped_ = true;
    for (const auto& actor : actor_) actor->DeleteActor();
    // Whoever speaks first after this follows nobody, and gets the place that the story asks for.
    speaking_ = -1;
    clearNarration();
}

void Stage::endSkip() {
    isSkipped_ = false;
    // Compares with what stood there before the skip, so a picture that came and went in between
    // is never built.
    dress();
}

void Stage::dress() {
    if (isSkipped_) return;
    // shown_ takes the new state first, since the steps below read from it, and the old one stays
    // for the comparison.
    const Scenery before = std::exchange(shown_, wanted_);
    if (shown_.background != before.background) showBackground();
    for (const auto& id : added(before.images, shown_.images, {imageRoot_})) showImage(id);
    for (const auto& effect : added(before.effects, shown_.effects, {effect2dRoot_forward, effect2dRoot_back}))
        showEffect(effect);
}

void Stage::showBackground() const {
    const auto picture = loadedAsset(shown_.background).picture;
    background_->setTexture(picture ? picture->texture : nullptr);
    if (!picture) return;
    // It covers any screen, and keeps its shape.
    const glm::vec2 size = picture->size(), cover = (node().rect()->size() + 48.0f) / size;
    background_->node().rect()->setSize(size * std::max(cover.x, cover.y));
}

void Stage::showImage(const std::string& id) const {
    const auto picture = loadedAsset(GetImageFilePath(Common::Static::Icon::DramaPict, id)).picture;
    if (!picture) return;
    const auto anim = appearance("drama_img", imageRoot_);
    anim->node().below<engine::RawImage>().front()->setTexture(picture->texture);
    anim->trigger("entry");
}

void Stage::showEffect(const Effect& added) const {
    if (added.id == "eff_drama_encount") Sys::Sound::SE::Player::Play(Sound::SE_DRAMA_CMN::PREBTL_VFX);
    const auto effect =
        ZORNFW::uGUI::Manager::Create(loadedAsset(added.id + ".prefab").object,
                                      {.root = added.is_forward ? effect2dRoot_forward : effect2dRoot_back});
    if (!effect) return;
    for (const auto& animator : effect->below<engine::Animator>(true)) animator->realTime = true;
}

void Stage::fill(engine::Color color) {
    fill_->setColor(color);
    fill_->node().setActive(color.a > 0);
}

void Stage::shake(Routine routine) {
    // Two routines at once would both move the root, so the running one ends before the next
    // begins.
    shaking_.stop();
    shaking_ = run(std::move(routine));
}

// From side to side, and up and down with every second swing.
Routine Stage::sway(int strength) {
    const Sway sway(strength);
    // Starts from where the root is now, so a shake that replaces another one doesn't jump.
    glm::vec2 place = root_->rect()->anchoredPosition();
    for (int swing = 0;; ++swing) {
        const float side = swing % 2 ? -1 : 1, reach = sway.reach();
        // Multiplying by the side lets one test serve both directions: with side -1 and reach 7 it
        // runs until x is -7 or less.
        while (place.x * side < reach) {
            // The directions of x and y go (+, +), (-, -), (+, -), (-, +) and then repeat. Only x
            // decides when a swing ends, so y is clamped below to keep it from drifting off.
            place += glm::vec2(side, (swing + 1) / 2 % 2 ? -1 : 1) * sway.step();
            place.y = std::clamp(place.y, -2 * sway.least, 2 * sway.least);
            root_->rect()->setAnchoredPosition(place);
            co_await engine::nextFrame;
        }
    }
}

// Scales both coordinates by what x loses, which leads straight to the middle: with a step of 1,
// (10, -4) becomes (9, -3.6). The loop ends when x is within one step, so it never divides by
// zero, and the last line covers the rest.
Routine Stage::settle(int strength) {
    const Sway sway(strength);
    for (glm::vec2 place = root_->rect()->anchoredPosition(); std::abs(place.x) > sway.step();
         co_await engine::nextFrame)
        root_->rect()->setAnchoredPosition(place *= 1 - sway.step() / std::abs(place.x));
    root_->rect()->setAnchoredPosition({0, 0});
}

void Stage::ForceStopScreenShake() {
    shaking_.stop();
    root_->rect()->setAnchoredPosition({0, 0});
}

Ref<DramaActor> Stage::GetActor(const Http::Drama::SCChara& character, int place, const std::string& face) {
    if (place < 0 || place > DramaTextBox::POS_CENTER) return {};
    if (place != DramaTextBox::POS_CENTER) {
        // Somebody who is already there keeps their place, whatever the story asks for. A newcomer
        // sent to the place of the last speaker goes across: asked for 0 while 0 has the word,
        // they get 1.
        const auto own = std::ranges::find(actor_, character.id, [](const auto& actor) { return actor->Actor_id(); });
        place = own != actor_.end() ? int(own - actor_.begin()) : place == speaking_ ? 1 - place : place;
    }
    const auto& actor = actor_[size_t(place)];
    const bool isMiddle = place == DramaTextBox::POS_CENTER;
    for (const auto& other : actor_)
        if (other != actor) other->Actor_id() == character.id ? other->DeleteTalk() : other->listen(isMiddle);
    const int before = std::exchange(speaking_, place);
    // The last argument is true only if somebody at another place had the word before.
    actor->Create(character, face, before >= 0 && before != place);
    actor->speak();
    return actor;
}

void Stage::ClearActor(int place) {
    // A place where nobody stands counts like no place at all, and everybody goes.
    const bool isOne = place >= 0 && actor_[size_t(place)]->Actor_id() >= 0;
    for (int i = 0; i < int(actor_.size()); ++i)
        if (!isOne || i == place) actor_[size_t(i)]->DeleteTalk();
    // Whoever has the word keeps it when only somebody else leaves.
    if (!isOne || place == speaking_) speaking_ = -1;
}

void Stage::showSpeakers(bool areShown) { speakers_->setAlpha(areShown); }

bool Stage::isVoice() const {
    return std::ranges::any_of(actor_, [](const auto& actor) { return actor->IsVoice(); });
}

void Stage::fallSilent() {
    for (const auto& actor : actor_) actor->fallSilent();
}

Ref<DramaTextBox> Stage::CreateNarration() {
    if (!narration_) (narration_ = DramaTextBox::CreateNarration(narrationRoot_))->Show();
    return narration_;
}

void Stage::clearNarration() {
    // Forgotten before it is destroyed, so the next CreateNarration makes a new box.
    if (const auto box = std::exchange(narration_, {})) box->node().destroy();
}

// Character and face come by value because they are still needed after the first wait.
Routine Stage::animate(int kind, Http::Drama::SCChara character, std::string face) {
    using Cue = Sound::SE_SYS_CMN;
    enum { BOBBET, BOBBET_END, TYPE_CONNECT, TYPE_CONNECT_END, DRAMA_END };
    switch (kind) {
        case BOBBET:
            video_ = Faq::BobbetVideoView::Create(animationRootForward_);
            co_await video_->EntryBobbetVideo();
            GetActor(character, DramaTextBox::POS_CENTER, face);
            (logo_ = appearance("drama_bobbet_video_mini", animationRootBehind_))->trigger("entry");
            break;
        case BOBBET_END:
            ClearActor();
            if (video_) video_->node().destroy();  // its opening was skipped
            if (!logo_) break;
            logo_->node().destroy();
            co_await Faq::BobbetVideoView::Create(animationRootForward_)->AnimEnd();
            break;
        case TYPE_CONNECT:
            Sys::Sound::SE::Player::Play(Cue::SCT_MENU_IN01);
            link_ = appearance("drama_society_anim", animationRootForward_);
            co_await engine::played(link_, "entry", 0);
            break;
        case TYPE_CONNECT_END:
            // Starts the way out without waiting for it, so the story goes on meanwhile.
            if (link_) link_->trigger("out");
            break;
        case DRAMA_END:
            co_await engine::played(appearance("drama_to_be_continue", animationRootForward_), "entry", 0);
            break;
        default:
            Utility::ObjectUtil::destroyChildren(*animationRootBehind_);
            Utility::ObjectUtil::destroyChildren(*animationRootForward_);
    }
}

}  // namespace Ashgrove::Game::Drama
