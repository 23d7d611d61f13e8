/*
 * Sets up an application with a UI layer, an empty scene and the packed files of battles, so that
 * tests can open a stage and step it by hand. The files are read once into a map that a mounted
 * source serves, except for one that lose may hide. Open then replaces the battle's root node and
 * builds the wanted show on a new stage. Errors logged meanwhile are gathered and fail the test
 * when the theatre goes.
 */
#pragma once

#include "app/lists.h"
#include "engine/assets/Resources.h"
#include "engine/base/Archive.h"
#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/device/Preferences.h"
#include "engine/space/Camera.h"
#include "engine/space/ModelFile.h"
#include "engine/templates/Template.h"
#include "engine/window/Application.h"
#include "framework/ab/Define.h"
#include "framework/scene/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/battle/StageShow.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/ways/Fade.h"
#include "packer/content.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/packed.h"

namespace Ashgrove::Scenes::Battle {

// A window with everything in memory that a battle's stage needs, and nothing else of the client.
class Theatre {
public:
    explicit Theatre(glm::ivec2 size = {640, 1136}) : application("Ashgrove", size) {
        application.draws = false;
        engine::Resources::mountContent("content");
        // An empty answer means that the file isn't there. The function holds this theatre and
        // reads missing_ at each request, so lose works at any time, and the source has to be
        // unmounted in the destructor.
        source_ = engine::Resources::mount([this](std::string_view name) -> std::optional<std::string> {
            const auto found = files().find(name);
            if (found == files().end() || name == missing_) return {};
            return found->second;
        });
        // Templates kept from an earlier theatre would otherwise be found without asking this
        // source.
        engine::Template::forgetAll();
        listAll();
        const auto ui = engine::Node::create("ui");
        // The UI is made before the boot scene and has to stay when scenes change.
        ui->outliveScenes();
        ui->setLayer(ZORNFW::uGUI::renderLayer);
        const auto flat = engine::Node::create("camera", ui)->add<engine::Camera>();
        flat->orthographic = true;
        // This camera sees the UI's layer alone. Its high depth and the clearing of just the depth
        // buffer let it draw over the stage's picture without wiping it.
        flat->layers = 1u << ZORNFW::uGUI::renderLayer;
        flat->depth = 100;
        flat->clear = engine::Camera::Clear::Depth;
        ZORNFW::uGUI::Manager::Initialize(ui, flat);
        Sys::Sound::BGM::Player::Initialize();
        engine::Node::create("scenes")->add<Scenes>();
        // Whatever scene is asked for, it gets a plain base without content of its own.
        const auto make = [](const std::string&, const auto&) { return std::make_shared<ZORNFW::Scene::Base>(); };
        Scenes::Initialize({{Argument::scene, make}},
                           ZORNFW::uGUI::Manager::Create<Common::Fade>("Prefabs/Common/fade"));
        Scenes::BootScene(Argument::scene);
        // Two and a half seconds in five steps, so that booting and its fade are over before a
        // test begins.
        for (int frame = 0; frame < 5; ++frame) application.step(0.5f);
    }
    ~Theatre() {
        engine::Resources::unmount(source_);
        EXPECT_THAT(errors_, testing::IsEmpty());
    }

    // In the place of the last one, which must be gone by then.
    template <class Shown = StageShow>
    std::unique_ptr<Shown> open(GameManager& battle, const std::string& stageName) {
        // Destroyed at once and not at the end of a frame, so the old stage isn't there beside the
        // new one. The caller must have let go of its show.
        if (root_) root_->destroyNow();
        root_ = engine::Node::create("battle");
        const auto stage = engine::Template::find(stageName)->create(root_);
        return std::make_unique<Shown>(battle, *stage, *root_);
    }

    // As if this bundle hadn't come, and all others had.
    void lose(const std::string& bundle) {
        // The template must be forgotten too, or it would be served from memory. One bundle is
        // missing at a time: the next call brings the former one back.
        engine::Template::forget(bundle);
        missing_ = bundle + ".xml";
    }
    // Reading them anew for each battle would take most of the time.
    void keepModels() {
        // Holding the pointers keeps the models loaded for as long as the theatre lives, across
        // any number of stages.
        for (const auto& [name, bytes] : files())
            if (name.ends_with(".glb")) models_.push_back(engine::ModelFile::load(name.substr(0, name.size() - 4)));
    }

    // What the bundles of effects, models and stages hold.
    static const std::map<std::string, std::string, std::less<>>& files() {
        // Filled at the first call and then shared by all theatres of the run.
        static const auto all = [] {
            const auto folder = packedBundles();
            std::map<std::string, std::string, std::less<>> files;
            for (const auto& path :
                 engine::filesIn(folder / ZORNFW::Ab::Define::platform / Packing::bundleVersion / "ja/assets")) {
                const std::string name = path.filename();
                // Effects, devils' models, stages and the battle's spines, by the prefixes of
                // their names, and the list of prerequisites; other bundles aren't even opened.
                if (!name.starts_with("eff_") && !name.starts_with("dvl_mdl_") && !name.starts_with("btl_stg_") &&
                    !name.starts_with("spn_btl_") && name != "prerequisites")
                    continue;
                const auto bundle = engine::Archive::open(path);
                // Entries of different bundles go into one map, so a name found twice keeps what
                // was read last.
                for (const std::string& entry : bundle->names()) files[entry] = bundle->read(entry).value();
            }
            return files;
        }();
        return all;
    }

private:
    using Scenes = ZORNFW::Scene::Manager;

    TemporaryFolder folder_;
    engine::Preferences preferences_{folder_.path / "preferences.xml"};
    std::vector<std::string> errors_;
    // Declared after the list it writes to, so it stops listening before that list is gone.
    engine::LogListener listener_{[this](engine::LogLevel level, std::string_view line) {
        if (level == engine::LogLevel::Error) errors_.emplace_back(line);
    }};
    int source_ = 0;
    std::string missing_;
    std::vector<std::shared_ptr<const engine::ModelFile>> models_;
    engine::Ref<engine::Node> root_;

public:
    // The last member, so it is made after the others and destroyed before them: the listener and
    // the preferences are in place when it starts and still there when it ends.
    engine::Application application;
};

}  // namespace Ashgrove::Scenes::Battle
