#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/common/ui/parts.h"

namespace engine {
class Archive;
class Material;
class Template;
}  // namespace engine
namespace ZORNFW::Sound::Voice {
class LipSync;
}

namespace Ashgrove::Game::Chara {

// Somebody of the story, drawn 440 × 700 around the middle of a node on a canvas, who pulls a face and moves their lips
// to a voice or a text. Masks and the alpha of groups hold for them as for any picture. content/characters/ has them
// all.
//
//     Chara::View::Load("tollek", trsCharaRoot, "smile", [](const Ref<Chara::View>& keeper) {
//         keeper->SetVoice("shop_entry_000", "vo_master");
//     });
class View : public engine::Component {
public:
    enum class LipSize { None, S, L };

    static std::string GetPath(const std::string& name) { return "spn_chr_" + name + ".prefab"; }
    // Fetches them, and takes the place of the one whom the root has. Nothing happens once the root is gone.
    static void Load(const std::string& name, const Ref<Node>& root, const std::string& anim = "idle",
                     engine::Action<const Ref<View>&> loaded = {});
    // None when their bundle isn't loaded.
    static Ref<View> Create(const std::string& name, const Ref<Node>& root, const std::string& anim = "idle");
    static Ref<View> Create(const std::shared_ptr<const engine::Template>& figure, const Ref<Node>& root,
                            const std::string& anim = "idle");

    // "idle", "smile", "angry", "sad", "surprised"; any other counts as "idle".
    void SetAnimation(const std::string& anim);
    void ChangeColor(engine::Color color);
    // As if they were seen on a screen, from afar.
    void SetEffect() { useMaterial(materialForReplace); }
    void StopEffect() { useMaterial(nullptr); }

    // On this voice player, or on the first idle one.
    void SetVoice(const std::string& voice, const std::string& cueSheet, int slot = -1);
    void SetVoiceHca(const std::string& voice, const std::shared_ptr<engine::Archive>& binder, int slot = -1);
    void StopVoice();
    bool IsPlaying() const;

    // Without a voice: for about as long as the text is.
    void PlayLipSync(const std::string& text) { PlayLipSync(flapsOf(text)); }
    void PlayLipSync(int count);
    void StopLipSync() { lipCounter_ = 0; }
    static int flapsOf(const std::string& text);

protected:
    void enabled() override;

private:
    Routine speak();
    Routine move(LipSize size, float speed);
    void follow(int slot, bool isHca);
    void useMaterial(const std::shared_ptr<engine::Material>& material);

    Ref<engine::Animator> pose, lips;
    std::shared_ptr<engine::Material> materialForReplace;
    bool isAnimNone = false;  // never moves the mouth
    FIELDS(pose, lips, materialForReplace, isAnimNone)

    Ref<ZORNFW::Sound::Voice::LipSync> voiceLevel_;
    std::string current_;
    int slot_ = -1, lipCounter_ = 0;
    bool isHca_ = false;
};

}  // namespace Ashgrove::Game::Chara
