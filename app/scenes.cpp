/*
 * Ties the name of each scene to the types that make it up. Every call builds the list anew, and
 * scene<...> turns one set of types into one SceneClass. The names are plain strings that other
 * code repeats, as Detour does with "Home", so the compiler won't notice when a name is changed
 * here but not there. Scenes without a screen of their own share the types of Detour, whose
 * control moves on to Home as soon as it starts.
 */
#include "app/scenes.h"

#include "app/Detour.h"
#include "game/battle/Scene.h"
#include "game/common/scene/table.h"
#include "game/scenes/Benchmark/Control.h"
#include "game/scenes/Caution/Control.h"
#include "game/scenes/Commerce/Control.h"
#include "game/scenes/Copyright/Control.h"
#include "game/scenes/Credit/Control.h"
#include "game/scenes/Dialog/Control.h"
#include "game/scenes/Download/Control.h"
#include "game/scenes/Drama/Control.h"
#include "game/scenes/Help/Control.h"
#include "game/scenes/Home/Control.h"
#include "game/scenes/Init/Control.h"
#include "game/scenes/Load/Control.h"
#include "game/scenes/Logo/Control.h"
#include "game/scenes/Naming/Control.h"
#include "game/scenes/Notice/Control.h"
#include "game/scenes/Opening/Control.h"
#include "game/scenes/Prepare/Control.h"
#include "game/scenes/Rule/Control.h"
#include "game/scenes/Setting/Control.h"
#include "game/scenes/Title/Control.h"
#include "game/scenes/Title/Setting/Control.h"
#include "game/scenes/Transfer/Control.h"
#include "game/scenes/TransferEntry/Control.h"
#include "game/scenes/Widgets/Control.h"

namespace Ashgrove {

using namespace Scenes;

// Name, Scene, Control and, where there are any, Model and Result
std::vector<ZORNFW::Scene::SceneClass> scenes() {
    using Common::Scene::scene;
    // The types are positional template arguments, so a scene with a Result must name its Model
    // before it. A name needn't match its namespace: "Title.Setting" stands for the nested
    // Title::Setting, and "Battle" has a SceneControl in place of a Control. Result, Map, Facility
    // and Society are four entries with the same two types; to give one of them its own screen,
    // change the types in its line and keep the name.
    return {
        scene<Prepare::Scene, Prepare::Control>("Prepare"),
        scene<Logo::Scene, Logo::Control>("Logo"),
        scene<Caution::Scene, Caution::Control>("Caution"),
        scene<Init::Scene, Init::Control>("Init"),
        scene<Download::Scene, Download::Control, Download::Model, Download::Result>("Download"),
        scene<Benchmark::Scene, Benchmark::Control>("Benchmark"),
        scene<Title::Scene, Title::Control>("Title"),
        scene<Drama::Scene, Drama::Control, Drama::Model>("Drama"),
        scene<Load::Scene, Load::Control, Load::Model, Load::Result>("Load"),
        scene<Dialog::Scene, Dialog::Control, Dialog::Model, Dialog::Result>("Dialog"),
        scene<Home::Scene, Home::Control>("Home"),
        scene<Naming::Scene, Naming::Control, Naming::Model>("Naming"),
        scene<Opening::Scene, Opening::Control>("Opening"),
        scene<Title::Setting::Scene, Title::Setting::Control>("Title.Setting"),
        scene<Transfer::Scene, Transfer::Control>("Transfer"),
        scene<TransferEntry::Scene, TransferEntry::Control>("TransferEntry"),
        scene<Setting::Scene, Setting::Control, Setting::Model>("Setting"),
        scene<Notice::Scene, Notice::Control, Notice::Model, Notice::Result>("Notice"),
        scene<Help::Scene, Help::Control, Help::Model>("Help"),
        scene<Rule::Scene, Rule::Control>("Rule"),
        scene<Commerce::Scene, Commerce::Control>("Commerce"),
        scene<Copyright::Scene, Copyright::Control>("Copyright"),
        scene<Credit::Scene, Credit::Control>("Credit"),
        scene<Widgets::Scene, Widgets::Control>("Widgets"),
        scene<Battle::Scene, Battle::SceneControl>("Battle"),
        scene<Detour::Scene, Detour::Control>("Result"),
        scene<Detour::Scene, Detour::Control>("Map"),
        scene<Detour::Scene, Detour::Control>("Facility"),
        scene<Detour::Scene, Detour::Control>("Society"),
    };
}

}  // namespace Ashgrove
