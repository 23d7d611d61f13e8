/*
 * Plays cues from loaded sheets on a fixed set of sound sources, where the index of a source is
 * the handle given to the caller. Sheets are fetched by routines, and a cue may be asked for while
 * its sheet is still coming: its source is then taken at once and plays on arrival. Initialize has
 * to come first, since both fetching and playing need a source.
 */
#include "framework/sound/SourceBank.h"

#include "engine/world/Node.h"
#include "framework/common/gates.h"
#include "framework/sound/sheets.h"

namespace ZORNFW::Sound {

void SourceBank::Initialize(const engine::Ref<engine::Node>& parent, int count) {
    if (Ready()) return;
    sources_.clear();
    const auto node = engine::Node::create(name_, parent);
    for (int i = 0; i < count; ++i) {
        sources_.push_back(node->add<engine::SoundSource>());
        sources_.back()->player().setCategory(category_);
    }
    // Both run parallel to sources_ and are read with the same index.
    late_.resize(sources_.size());
    turns_.resize(sources_.size());
}

void SourceBank::AddCueSheet(const std::string& name, bool withWaves) {
    // A sheet that is here or on its way isn't fetched twice.
    if (Ready() && !hasSheet(name) && !isComing(name)) coming_[name] = sources_.front()->run(fetch(name, withWaves));
}

engine::Routine SourceBank::fetch(std::string name, bool withWaves) {
    // A failed fetch leaves the name out, so the sheet can be asked for again.
    if (co_await fetchSheet(name, withWaves)) sheets_.push_back(name);
}

bool SourceBank::isComing(const std::string& name) const {
    const auto found = coming_.find(name);
    // The entry stays after the fetch has ended, so finding it isn't enough.
    return found != coming_.end() && found->second.isRunning();
}

engine::Routine SourceBank::arrival(std::string name) const {
    while (isComing(name)) co_await engine::nextFrame;
}

void SourceBank::RemoveCueSheet(const std::string& name) {
    // Stopped first, or the fetch could list the sheet again after its removal.
    coming_[name].stop();
    for (int i = 0; i < int(sources_.size()); ++i) {
        const auto& source = sources_[size_t(i)];
        if (!source || source->cueSheet != name) continue;
        Stop(i);
        source->cueSheet.clear();
    }
    removeSheet(name);
    std::erase(sheets_, name);
}

void SourceBank::Clear() {
    for (auto& [name, fetching] : std::exchange(coming_, {})) fetching.stop();
    // The loop walks over a list of its own, because RemoveCueSheet erases from sheets_.
    for (const auto& name : std::exchange(sheets_, {})) RemoveCueSheet(name);
}

int SourceBank::Play(const std::string& cueSheet, int cue, int index) {
    return cue < 0 ? -1 : play(cueSheet, cue, index);
}

int SourceBank::Play(const std::string& cueSheet, const std::string& cue, int index) {
    return cue.empty() ? -1 : play(cueSheet, cue, index);
}

template <class Cue>
int SourceBank::play(const std::string& cueSheet, const Cue& cue, int index) {
    if (!Ready() || (!hasSheet(cueSheet) && !isComing(cueSheet))) return -1;
    if (const auto sheet = engine::SoundMixer::current().sheet(cueSheet)) {
        const engine::Cue* found = sheet->find(cue);
        // Such a cue makes no sound itself: it stops the matching ones of its sheet, and there is
        // no index to return.
        if (found && !found->ends.empty()) return end(cueSheet, found->ends), -1;
    }
    // An index of -1 asks for the first idle source: with 0 and 1 taken it becomes 2. If all are
    // taken it stays -1, and nothing plays. A given index is used even if its source is playing.
    for (int i = 0; index == -1 && i < int(sources_.size()); ++i)
        if (isIdle(i)) index = i;
    const auto source = Get(index);
    if (!source) return -1;
    Stop(index);
    Verbose::Log(category_, " ", cueSheet, " ", cue);
    source->cueSheet = cueSheet;
    ++turns_[size_t(index)];
    // Kept so that Stop can also cancel a cue that still waits for its sheet.
    late_[size_t(index)] = source->run(play(source, cue, arrival(cueSheet)));
    return index;
}

template <class Cue>
engine::Routine SourceBank::play(engine::Ref<engine::SoundSource> source, Cue cue, engine::Routine arrival) {
    co_await std::move(arrival);
    source->play(cue);
}

void SourceBank::end(const std::string& cueSheet, std::string_view part) {
    for (int i = 0; i < int(sources_.size()); ++i) {
        const auto& source = sources_[size_t(i)];
        if (source->cueSheet == cueSheet && source->cue().find(part) != std::string::npos) Stop(i);
    }
}

bool SourceBank::isIdle(int index) const {
    // A source whose cue is still waiting is silent but taken.
    return !sources_[size_t(index)]->isPlaying() && !late_[size_t(index)].isRunning();
}

void SourceBank::SetAisac(int index, std::string_view controlName, float value) {
    if (const auto source = Get(index); source && controlName == "Volume") source->player().setVolume(value);
}

void SourceBank::Stop() {
    for (int i = 0; i < int(sources_.size()); ++i) Stop(i);
}

void SourceBank::Stop(int index) {
    const auto source = Get(index);
    if (!source) return;
    // Without this, a waiting cue would begin after the stop.
    late_[size_t(index)].stop();
    source->stop();
}

engine::Ref<engine::SoundSource> SourceBank::Get(int index) const {
    return index >= 0 && index < int(sources_.size()) ? sources_[size_t(index)] : nullptr;
}

}  // namespace ZORNFW::Sound
