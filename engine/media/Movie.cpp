#include "engine/media/Movie.h"

#include "engine/assets/Texture.h"
#include "engine/media/Film.h"
#include "engine/sound/SoundStream.h"
#include "engine/world/World.h"

namespace engine {

struct Movie::Show {
    std::unique_ptr<Film> film;
    std::optional<SoundStream> stream;
    double clock = 0;
    bool ready = false;
};

Movie::Movie() = default;
Movie::~Movie() = default;

void Movie::load(std::shared_ptr<GrowingFile> file) {
    unload();
    show_ = std::make_unique<Show>();
    show_->film = Film::open(file);
}

void Movie::play() {
    playing_ = show_ != nullptr;
    if (playing_ && show_->stream) show_->stream->play();
}

void Movie::pause() {
    playing_ = false;
    if (show_ && show_->stream) show_->stream->pause();
}

void Movie::unload() {
    playing_ = false;
    show_ = nullptr;
}

void Movie::setVolume(float volume) {
    volume_ = volume;
    if (show_ && show_->stream) show_->stream->setVolume(volume);
}

int Movie::position() const { return show_ ? int(show_->clock * 1000) : 0; }

void Movie::update() {
    if (!show_) return;
    Show& show = *show_;
    Film& film = *show.film;
    auto lock = film.lock();
    if (film.state == Film::State::Failed) {
        const Film::Failure failure = *film.failure;
        lock.unlock();
        unload();
        if (onError) onError(failure.code, failure.detail);
        return;
    }
    if (!show.ready) {
        if (film.state == Film::State::Opening || film.pictures.empty()) return;
        show.ready = true;
        texture_ = std::make_shared<Texture>(film.width, film.height);
        if (film.hasSound) {
            show.stream.emplace(Film::soundRate);
            show.stream->setVolume(volume_);
        }
        lock.unlock();
        if (onReady) onReady();
        return;
    }
    if (!playing_) return;

    // The sound keeps the time; a film without any goes by the frame, as long as there are pictures.
    if (!film.sound.empty()) {
        show.stream->push(film.sound);
        film.sound.clear();
        if (show.clock == 0) show.stream->play();
    }
    const bool done = film.state == Film::State::Done;
    const double soundLeft = show.stream ? show.stream->waiting() : 0;
    film.soundIsShort = show.stream && soundLeft < 0.2;
    if (soundLeft > 0)
        show.clock = std::max(show.clock, show.stream->played());
    else if (done || film.pictures.size() >= (show.stream ? Film::picturesForSound : 1))
        show.clock += frameTime().unscaledDelta;

    const bool wasShown = film.pictures.empty();
    while (!film.pictures.empty() && film.pictures.front().time <= show.clock) {
        texture_->change().swap(film.pictures.front().pixels);
        film.pictures.pop_front();
    }
    film.wantMore();
    const bool over = done && wasShown && soundLeft <= 0;
    lock.unlock();
    if (!over) return;
    playing_ = false;
    if (onEnd) onEnd();
}

}  // namespace engine
