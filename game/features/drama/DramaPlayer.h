#pragma once

#include <optional>

#include "framework/ugui/Manager.h"
#include "game/common/connect/Files.h"
#include "game/common/touch/EventTrigger.h"
#include "game/features/drama/Stage.h"
#include "game/features/drama/windows.h"

namespace Ashgrove::Game::Drama {

// Tells one story: on its own screen, over another one, or in a battle.
//
//     player = DramaPlayer::Create(path, *reply, Layer::UI);
//     co_await player->load();
//     co_await player->Play(true);
//     player->Terminate();
//
// Its files, its sounds and the lowered music go with it, however it ends.
class DramaPlayer : public engine::Component, public ZORNFW::Scene::IBackKey {
public:
    static constexpr int Feature_FadeIn = 1, Feature_FadeOut = 2, Feature_ContinueBGMAfter = 4;
    static constexpr int Feature_Lesson = 8;        // whose end the screen reports
    static constexpr int Feature_Editor = 1 << 30;  // loads nothing and reports nothing
    // The enemies of the battle in which it is told.
    struct BattleView {
        engine::Action<int, const std::string&> show = {};  // one alone, through the camera of that name
        engine::Action<const std::string&> playMotion = {}, playEffect = {};
        engine::Action<> clearEffects = {};
    };

    static Ref<DramaPlayer> Create(const std::string& path, const Http::Drama::DramaResponse& script,
                                   ZORNFW::uGUI::Layer layer, int features = 0);

    // All of its files.
    Routine load();
    // Whether they have come. The voices don't count: it can be told without them.
    bool hasItsFiles() const;
    // A few of them, from this one on. Says where the next ones begin, or -1.
    int RequestResources(int index);
    bool isLoading() const { return loads_ > 0; }

    // Ends with the story, or when the player is gone.
    Routine Play(bool is_menu, std::shared_ptr<Http::Summoner::SCSummoner> awake_summoner = {});
    // Tells the server once what the player has answered, and whether the story has been told to its end.
    void report();
    // Reports, and goes.
    void Terminate();
    void BlackBG(bool isShown) { stage->BlackBG(isShown); }
    void OnBackKey() override;

    engine::Action<const std::string&> onTap, onLongPress;  // with the target's tag
    engine::Action<const std::vector<std::string>&> onEvent;
    engine::Action<bool> onActorChange;
    Ref<engine::Camera> wipeCamera;
    BattleView battleView;

protected:
    void update() override;

private:
    friend class Commands;

    Routine fetch(std::vector<std::string> names);
    Routine tell();
    void skip();
    void setAuto(bool isAuto);
    void EnableButtonSkip(bool enable);
    std::string voiceFile() const;

    Ref<Stage> stage;
    Ref<Utility::EventTrigger> touchArea_;
    Ref<Node> selectionRoot_, wipeRoot_, dialogRoot_, trs_btn_menu, logRoot_;
    std::vector<Ref<Node>> TutorialSYSMSGRoot_;
    FIELDS(stage, touchArea_, selectionRoot_, wipeRoot_, dialogRoot_, trs_btn_menu, logRoot_, TutorialSYSMSGRoot_)

    std::string path_;
    int features_ = 0;
    DramaContext story_;
    std::vector<std::string> fileNames_;
    std::vector<Common::Files> files_;
    int loads_ = 0;
    std::shared_ptr<void> sounds_;
    std::shared_ptr<engine::Archive> voices_;
    std::shared_ptr<Http::Summoner::SCSummoner> awakened_;
    Ref<DramaMenu> menu_;
    Ref<DramaTextLog> log_;
    bool isTouched_ = false, isAuto_ = false, isSkipping_ = false, isTold_ = false, isTerminated_ = false;
};

}  // namespace Ashgrove::Game::Drama
