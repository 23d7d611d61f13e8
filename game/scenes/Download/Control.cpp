#include "game/scenes/Download/Control.h"

#include <set>

#include "engine/assets/Sprite.h"
#include "engine/base/Random.h"
#include "engine/world/World.h"
#include "framework/text/Manager.h"
#include "game/common/context/illustrations.h"
#include "game/common/context/session.h"
#include "game/common/static/icons.h"
#include "game/common/static/preferences.h"
#include "game/common/sys/sound/bgm/Player.h"
#include "game/common/sys/sound/se/Player.h"
#include "game/common/sys/sound/voice/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/widgets.h"
#include "game/http/load/records.h"
#include "game/scenes/Benchmark/Model.h"
#include "game/scenes/Download/View.h"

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

bool isMissing(const Entry& file) {
    Files::CheckState(*file);
    return file->IsNeedDownload();
}

// What the first screens need in the cache.
Files::Entries neededFirst() {
    Files::Entries files = withTag("init_download");
    const auto benchmark = Benchmark::Model::files();
    std::ranges::move(Files::GetData(benchmark), std::back_inserter(files));
    return files;
}

Entry pictureOf(const Http::Load::SCDevil& devil) {
    return Files::GetData(Static::GetImageFilePath(Static::Icon::DevilMedium, devil.img));
}

std::string textOf(const Entry& file) {
    if (file && file->bytes) return *file->bytes;
    return file && file->asset ? file->asset->read(file->name).value_or("") : "";
}

}  // namespace

// Hears what goes wrong with the files.
struct Control::Run {
    bool loadError = false, writeError = false;
    int onLoadError = Files::On().loadError.add([this](auto&&...) { fail(loadError); });
    int onFailedWrite = Files::On().failedWrite.add([this](auto&&...) { fail(writeError); });

    ~Run() {
        Files::On().loadError.remove(onLoadError);
        Files::On().failedWrite.remove(onFailedWrite);
    }
    void fail(bool& kind) {
        kind = true;
        Files::Abort();
    }
};

Task<bool> Control::load() {
    type_ = argument<Argument>()->type;
    isAllHere_ = type_ == Type::First && std::ranges::none_of(neededFirst(), isMissing) &&
                 std::ranges::none_of(withTag("init_load"), isMissing);
    pictures_ = ZORNFW::Ab::Loader::Create(&node(), Files::Instance()->downloadTimeout, 1);
    const engine::Signal<> hasDevil;
    chooseDevil(hasDevil);
    co_await hasDevil.wait();
    co_return true;
}

void Control::open() {
    view_ = own(View::Create(type_));
    view_->onAnimated = hasAppeared_;
    view_->onAbort = [this] { abort(); };
    view_->onComplete = [this] {
        change(Static::Benchmark.get() ? "Title" : "Benchmark", Sys::Scene::Attribute::NoReturnFade());
    };
}

// Not before the player can act, or a quick end would be lost.
Routine Control::begin() {
    co_await hasAppeared_.wait();
    mode_.set(State::Init);
}

void Control::update() {
    if (run_ && Files::IsDone()) finish();
    mode_.proc();
}

// What to download

void Control::Init_Init() {
    view_->SetProgress(0);
    view_->HideAnalyze();
    download_ = neededFirst();
    load_ = withTag("init_load");
    if (type_ == Type::First) return void(run(startIfAgreed("load_confirm_msg_first")));

    std::set<Entry> left(download_.begin(), download_.end());
    left.insert(load_.begin(), load_.end());
    if (Static::DeleteVoiceAuto.get())
        for (const Entry& voice : withTag("drama_voice")) left.insert(voice);
    download_ = Files::StorageSaveDataList();
    load_.clear();
    std::erase_if(download_, [&](const Entry& file) { return left.contains(file) || !isMissing(file); });
    if (download_.empty())
        mode_.set(State::Complete);
    else
        run(startIfAgreed("load_confirm_msg_all"));
}

Routine Control::startIfAgreed(const char* what) {
    std::set<Entry> missing;
    for (const Entries* files : {&download_, &load_})
        std::ranges::copy_if(*files, std::inserter(missing, missing.end()), isMissing);
    int64_t bytes = 0;
    for (const Entry& file : missing) bytes += file->size;
    if (bytes == 0) co_return start();

    const double megabytes = double((bytes + 99'999) / 100'000) / 10;
    const bool mayRefuse = type_ == Type::All;
    const int answer = co_await choice({.msg = GetText("load_confirm_msg", GetText(what), megabytes),
                                        .buttons = mayRefuse ? Button::OkCancel() : std::vector{Button::Ok()}});
    mayRefuse&& answer != 1 ? leave() : start();
}

// Downloading

void Control::start() {
    Files::Download(download_, {});
    Files::Load(load_, {});
    if (Files::LoadDataNum() == 0) return mode_.set(State::Complete);
    run_ = std::make_shared<Run>();
    view_->SetPlaying(true);
    mode_.set(State::Change);
}

void Control::finish() {
    const auto run = std::exchange(run_, nullptr);
    view_->SetPlaying(false);
    mode_.set(run->writeError ? State::WriteError : run->loadError ? State::LoadError : State::Complete);
}

void Control::abort() {
    run_ = nullptr;
    Files::Abort();
    view_->SetPlaying(false);
    mode_.set(State::None);
    run(tellAndLeave("load_abort_msg"));
}

Routine Control::tellAndRetry(const char* text) {
    view_->SetProgress(0);
    next_ = shown_;
    co_await Common::UI::showError(GetText(text), 0);
    mode_.set(State::Init);
}

Routine Control::tellAndLeave(const char* text) {
    view_->onAbort = {};
    co_await reads(GetText(text));
    leave();
}

// The devils that pass by meanwhile

void Control::Change_Init() {
    if (next_) {
        view_->ShowDevil(*next_);
        shown_ = next_;
        chooseDevil([] {});
    }
    mode_.set(State::Download);
}

void Control::Download_Init() { timer_ = DEVIL_CHANGE_TIME; }

void Control::Download_Proc() {
    view_->SetProgress(Files::LoadProgress());
    timer_ -= engine::frameTime().unscaledDelta;
    if (timer_ <= 0 && next_ && next_->texture) mode_.set(State::Change);
}

// A devil without a picture is none to wait for. When all is here already, nothing is fetched just to be looked at.
void Control::chooseDevil(std::function<void()> loaded) {
    std::vector<DevilRef> devils;
    for (size_t i = 0; i < Context::loadDevils.size(); ++i)
        if (const DevilRef& devil = Context::loadDevils[i]; devil && (!isAllHere_ || Files::Exists(pictureOf(*devil))))
            devils.push_back(devil);
    if (devils.empty()) return loaded();
    next_ = devils[size_t(engine::random().range(0, int(devils.size())))];

    const Entry picture = pictureOf(*next_);
    if (next_->texture || !picture) return loaded();
    pictures_->Request(
        picture,
        [devil = next_, loaded](const Entry& file) {
            if (const auto asset = Files::LoadAsset(*file); asset.picture) devil->texture = asset.picture->texture;
            Files::Unload(file);
            loaded();
        },
        false);
}

// The end

void Control::Complete_Init() {
    view_->Complete();
    if (type_ == Type::First)
        install();
    else
        run(tellAndLeave(download_.empty() ? "load_latest" : "load_complete_main"));
    mode_.set(State::None);
}

void Control::install() {
    const Entry texts = Files::GetData("ab.txt");
    if (const std::string json = textOf(texts); !json.empty()) Manager::AddJson(json);
    Files::Unload(texts);

    Context::ClearDevilIllust();
    for (const Entry& list : withTag("dvl_ilst_trs")) {
        constexpr std::string_view begin = "dvl_ilst_trs_", end = ".csv";
        Context::EntryDevilIllust(
            std::string_view(list->name).substr(begin.size(), list->name.size() - begin.size() - end.size()),
            textOf(list));
    }

    Sys::Sound::SE::Player::Initialize();
    Sys::Sound::BGM::Player::Initialize();
    Sys::Sound::Voice::Player::Initialize();
    Sys::Sound::BGM::Player::SetVolume(Static::VolumeBGM.get() / 10);
    Sys::Sound::SE::Player::SetVolume(Static::VolumeSE.get() / 10);
    Sys::Sound::Voice::Player::SetVolume(Static::VolumeVoice.get() / 10);
}

}  // namespace Ashgrove::Scenes::Download
