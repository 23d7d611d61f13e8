/*
 * Finds out which files are missing, asks before fetching them, and shows one devil after another
 * meanwhile. load readies the first devil, open builds the view, and begin starts bringUpToDate,
 * which goes through findWanted, agreesToFetch and fetch, and starts over after a failure. A first
 * start ends in install and changes the screen when the view reports onComplete; a full download
 * ends in a message. The devil on the page is shown_, and next_ is the one whose picture is being
 * readied.
 */
#include "game/scenes/Download/Control.h"

#include <set>

#include "engine/animation/Animator.h"
#include "engine/assets/Sprite.h"
#include "engine/base/Random.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "engine/world/World.h"
#include "framework/text/Manager.h"
#include "game/common/animation/EventReceiver.h"
#include "game/common/labels/icons.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/common/sound/voice/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/widgets.h"
#include "game/features/devil/IllustView.h"
#include "game/features/devil/illustrations.h"
#include "game/features/load/loadInfo.h"
#include "game/scenes/Benchmark/Model.h"
#include "game/scenes/Download/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Download {

using Files = ZORNFW::Ab::Manager;
using Common::UI::Dialog::Button;
using ZORNFW::Ab::Entry;
using ZORNFW::Text::Manager;
namespace Context = Common::Context;
namespace Static = Common::Static;

namespace {

constexpr float DEVIL_CHANGE_TIME = 5;

Files::Entries withTag(const std::string& tag) { return Files::GetDataTag(std::array{tag}); }

// CheckState comes first, so that the answer rests on the state it has just looked up.
bool isMissing(const Entry& file) {
    Files::CheckState(*file);
    return file->IsNeedDownload();
}

// What the first screens need in the cache.
Files::Entries neededFirst() {
    Files::Entries files = withTag("init_download");
    // The first start may go on to the benchmark, so its files are needed too.
    const auto benchmark = Benchmark::Model::files();
    std::ranges::move(Files::GetData(benchmark), std::back_inserter(files));
    return files;
}

Entry pictureOf(const Http::Load::SCDevil& devil) {
    return Files::GetData(Static::GetImageFilePath(Static::Icon::DevilMedium, devil.img));
}

// Takes the bytes in memory if there are any, then the asset's text of the same name. A null entry
// or a failed read gives an empty string.
std::string textOf(const Entry& file) {
    if (file && file->bytes) return *file->bytes;
    return file && file->asset ? file->asset->read(file->name).value_or("") : "";
}

// Hears what goes wrong with the files, which ends the work on all of them.
class Watch {
public:
    // Both listeners hold this, so a Watch can't be copied and must take them off again when it
    // goes.
    Watch()
        : loadError_(Files::On().loadError.add([this](auto&&...) { fail("common_connect_failed"); })),
          failedWrite_(Files::On().failedWrite.add([this](auto&&...) { fail("common_write_failed"); })) {}
    Watch(const Watch&) = delete;
    ~Watch() {
        Files::On().loadError.remove(loadError_);
        Files::On().failedWrite.remove(failedWrite_);
    }
    const char* failure = nullptr;

private:
    void fail(const char* text) {
        // The last failure wins. The text is a literal, so fetch can return the pointer after its
        // Watch is gone.
        failure = text;
        Files::Abort();
    }
    int loadError_, failedWrite_;
};

}  // namespace

// Waits until the first devil is ready. isAllHere_ must be set before chooseDevil, which reads it
// to decide whether a picture may be fetched.
Task<bool> Control::load() {
    type_ = argument()->type;
    isAllHere_ = type_ == Type::First && std::ranges::none_of(neededFirst(), isMissing) &&
                 std::ranges::none_of(withTag("init_load"), isMissing);
    pictures_ = ZORNFW::Ab::Loader::Create(&node(), Files::Instance()->downloadTimeout, 1);
    const engine::Signal<> hasDevil;
    // chooseDevil may call back at once, before the wait below begins.
    chooseDevil(hasDevil);
    co_await hasDevil.wait();
    co_return true;
}

void Control::open() {
    view_ = own(View::Create(type_));
    view_->onAnimated = hasAppeared_;
    // The view reports this for Type::First alone. The benchmark comes next unless its setting
    // already holds a value.
    view_->onComplete = [this] {
        change(Static::Benchmark.get() ? Attribute::NoReturnFade(Title::Argument())
                                       : Attribute::NoReturnFade(Benchmark::Argument()));
    };
}

// Not before the player can act, or a quick end would be lost.
Routine Control::begin() {
    co_await hasAppeared_.wait();
    view_->onAbort = [this] { abort(); };
    // Kept in work_ so that abort can stop it.
    work_ = run(bringUpToDate());
}

// Each round looks for missing files afresh, so what arrived before a failure isn't counted in the
// next question. Refusing leaves the screen, while a failure shows its text and tries again.
Routine Control::bringUpToDate() {
    for (;;) {
        view_->SetProgress(0);
        view_->HideAnalyze();
        const Wanted wanted = findWanted();
        if (!co_await agreesToFetch(wanted)) co_return leave();
        if (const char* failure = co_await fetch(wanted)) {
            view_->SetProgress(0);
            co_await Common::UI::showError(GetText(failure), 0);
            continue;
        }
        view_->Complete();
        if (type_ == Type::First) co_return install();
        co_return co_await tellAndLeave(wanted.download.empty() ? "load_latest" : "load_complete_main");
    }
}

// What to download

Control::Wanted Control::findWanted() const {
    Wanted first{neededFirst(), withTag("init_load")};
    if (type_ == Type::First) return first;

    // The full download leaves out what the first start takes care of, the drama voices if they
    // are set to be deleted, and whatever is already here. Its load list stays empty.
    std::set<Entry> left(first.download.begin(), first.download.end());
    left.insert(first.load.begin(), first.load.end());
    if (Static::DeleteVoiceAuto.get())
        for (const Entry& voice : withTag("drama_voice")) left.insert(voice);
    Wanted all{Files::StorageSaveDataList()};
    std::erase_if(all.download, [&](const Entry& file) { return left.contains(file) || !isMissing(file); });
    return all;
}

Task<bool> Control::agreesToFetch(Wanted wanted) {
    // A set, as a file may stand in both lists and its size must count once.
    std::set<Entry> missing;
    for (const Entries& files : {wanted.download, wanted.load})
        std::ranges::copy_if(files, std::inserter(missing, missing.end()), isMissing);
    int64_t bytes = 0;
    for (const Entry& file : missing) bytes += file->size;
    // Nothing to fetch, so there is nothing to ask.
    if (bytes == 0) co_return true;

    // Rounds up to a tenth of a megabyte: 1 byte shows as 0.1, and 1,234,567 bytes become 13
    // tenths, or 1.3.
    const double megabytes = double((bytes + 99'999) / 100'000) / 10;
    const bool mayRefuse = type_ == Type::All;
    const auto what = GetText(mayRefuse ? "load_confirm_msg_all" : "load_confirm_msg_first");
    const int answer = co_await choice({.msg = GetText("load_confirm_msg", what, megabytes),
                                        .buttons = mayRefuse ? Button::OkCancel() : std::vector{Button::Ok()}});
    // The first start offers only OK, so its answer makes no difference.
    co_return !mayRefuse || answer == 1;
}

// Downloading

Task<const char*> Control::fetch(Wanted wanted) {
    // Must listen before the work below starts, or an early error would be missed.
    const Watch watch;
    Files::Download(wanted.download, {});
    Files::Load(wanted.load, {});
    if (Files::LoadDataNum() > 0) view_->SetPlaying(true);
    // The first devil appears at once, even without a texture. Later ones need both the five
    // seconds and their texture; if the picture is late, left runs on below zero and the change
    // comes in the first frame that has it. Unscaled time keeps the pace apart from the game's
    // time scale.
    for (float left = 0; !Files::IsDone(); co_await engine::nextFrame) {
        view_->SetProgress(Files::LoadProgress());
        left -= engine::frameTime().unscaledDelta;
        if (left > 0 || !next_ || (shown_ && !next_->texture)) continue;
        showNextDevil();
        left = DEVIL_CHANGE_TIME;
    }
    view_->SetPlaying(false);
    co_return watch.failure;
}

void Control::abort() {
    // The routine is stopped first, so that it can't take the aborted files for finished ones and
    // go on to Complete. Its own SetPlaying(false) is then not reached, hence the call below.
    work_.stop();
    Files::Abort();
    view_->SetPlaying(false);
    run(tellAndLeave("load_abort_msg"));
}

Routine Control::tellAndLeave(const char* text) {
    // Taken away before the message opens, so that abort can't start a second one while it is
    // being read.
    view_->onAbort = {};
    co_await reads(GetText(text));
    leave();
}

// The devils that pass by meanwhile

void Control::showNextDevil() {
    view_->ShowDevil(*next_);
    shown_ = next_;
    // Nobody waits for this one; fetch looks at its texture instead.
    chooseDevil([] {});
}

// A devil without a picture is none to wait for. When all is here already, nothing is fetched just to be looked at.
void Control::chooseDevil(std::function<void()> loaded) {
    std::vector<DevilRef> devils;
    for (size_t i = 0; i < Context::loadDevils.size(); ++i)
        if (const DevilRef& devil = Context::loadDevils[i]; devil && (!isAllHere_ || Files::Exists(pictureOf(*devil))))
            devils.push_back(devil);
    // next_ stays as it was, null on the first call, which fetch allows for. The callback must
    // still come, or load would wait for good.
    if (devils.empty()) return loaded();
    next_ = devils[size_t(engine::random().range(0, int(devils.size())))];

    const Entry picture = pictureOf(*next_);
    if (next_->texture || !picture) return loaded();
    pictures_->Request(
        picture,
        [devil = next_, loaded](const Entry& file) {
            // The devil is captured on its own, since next_ may be another one by the time the
            // picture arrives. loaded is called even if the asset holds no picture.
            if (const auto asset = Files::LoadAsset(*file); asset.picture) devil->texture = asset.picture->texture;
            Files::Unload(file);
            loaded();
        },
        false);
}

// The end

void Control::install() {
    // Runs for the first start alone, after fetch has succeeded. An empty text is skipped rather
    // than parsed.
    const Entry texts = Files::GetData("ab.txt");
    if (const std::string json = textOf(texts); !json.empty()) Manager::AddJson(json);
    Files::Unload(texts);

    Context::ClearDevilIllust();
    for (const Entry& list : withTag("dvl_ilst_trs")) {
        constexpr std::string_view begin = "dvl_ilst_trs_", end = ".csv";
        // The key is what stands between prefix and ending: "dvl_ilst_trs_12.csv" has 19
        // characters, less 13 and 4 leaves "12". Names under this tag must hold both parts, or the
        // subtraction would wrap around.
        Context::EntryDevilIllust(
            std::string_view(list->name).substr(begin.size(), list->name.size() - begin.size() - end.size()),
            textOf(list));
    }

    // The players are initialized before their volumes are set from the preferences.
    Sys::Sound::SE::Player::Initialize();
    Sys::Sound::BGM::Player::Initialize();
    Sys::Sound::Voice::Player::Initialize();
    Sys::Sound::BGM::Player::SetVolume(Static::VolumeBGM.get() / 10);
    Sys::Sound::SE::Player::SetVolume(Static::VolumeSE.get() / 10);
    Sys::Sound::Voice::Player::SetVolume(Static::VolumeVoice.get() / 10);
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Download
