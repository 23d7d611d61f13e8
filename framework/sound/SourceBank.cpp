#include "framework/sound/SourceBank.h"

#include "engine/world/Node.h"
#include "framework/sound/sheets.h"

namespace ZORNFW::Sound {

using Status = engine::SoundSource::Status;

void SourceBank::Initialize(const engine::Ref<engine::Node>& parent, int count) {
    if (Ready()) return;
    sources_.clear();
    const auto node = engine::Node::create(name_, parent);
    for (int i = 0; i < count; ++i) {
        sources_.push_back(node->add<engine::SoundSource>());
        sources_.back()->player().setCategory(category_);
    }
}

void SourceBank::AddCueSheet(const std::string& name, bool withWaves) {
    if (!hasSheet(name) && addSheet(name, withWaves)) sheets_.push_back(name);
}

void SourceBank::RemoveCueSheet(const std::string& name) {
    for (const auto& source : sources_) {
        if (!source || source->cueSheet != name) continue;
        source->stop();
        source->cueSheet.clear();
    }
    removeSheet(name);
    std::erase(sheets_, name);
}

void SourceBank::Clear() {
    for (const auto& name : std::exchange(sheets_, {})) RemoveCueSheet(name);
}

int SourceBank::Play(const std::string& cueSheet, int cue, int index) {
    if (cue < 0) return -1;
    if (const auto source = choose(cueSheet, index)) source->play(cue);
    return index;
}

int SourceBank::Play(const std::string& cueSheet, const std::string& cue, int index) {
    if (cue.empty()) return -1;
    if (const auto source = choose(cueSheet, index)) source->play(cue);
    return index;
}

engine::Ref<engine::SoundSource> SourceBank::choose(const std::string& cueSheet, int& index) const {
    const auto isIdle = [](const auto& source) {
        return source->status() == Status::Stop || source->status() == Status::PlayEnd;
    };
    if (!Ready() || !hasSheet(cueSheet)) {
        index = -1;
    } else if (index == -1) {
        const auto found = std::ranges::find_if(sources_, isIdle);
        if (found != sources_.end()) index = int(found - sources_.begin());
    }
    const auto source = Get(index);
    if (source)
        source->cueSheet = cueSheet;
    else
        index = -1;
    return source;
}

void SourceBank::SetAisac(int index, std::string_view controlName, float value) {
    if (const auto source = Get(index); source && controlName == "Volume") source->player().setVolume(value);
}

void SourceBank::Stop() {
    for (const auto& source : sources_)
        if (source) source->stop();
}

void SourceBank::Stop(int index) {
    if (const auto source = Get(index)) source->stop();
}

engine::Ref<engine::SoundSource> SourceBank::Get(int index) const {
    return index >= 0 && index < int(sources_.size()) ? sources_[size_t(index)] : nullptr;
}

}  // namespace ZORNFW::Sound
