#pragma once

#include <functional>
#include <memory>

#include "engine/world/Component.h"

namespace engine {

class GrowingFile;
class Texture;

// Plays a film with its sound into a texture, also while the file is still being downloaded. The file must be made for
// that: its index comes first.
class Movie : public Component {
public:
    Movie();
    ~Movie();

    std::function<void()> onReady, onEnd;
    std::function<void(int code, int detail)> onError;

    // Opens the file; onReady tells when it can be played.
    void load(std::shared_ptr<GrowingFile> file);
    void play();  // or go on after a pause
    void pause();
    void unload();

    void setVolume(float volume);  // from 0 to 1
    int position() const;          // milliseconds
    bool isPaused() const { return !playing_; }
    // The picture; none before onReady.
    const std::shared_ptr<Texture>& texture() const { return texture_; }

protected:
    void update() override;
    void disabled() override { pause(); }
    void destroyed() override { unload(); }

private:
    struct Show;
    std::unique_ptr<Show> show_;
    std::shared_ptr<Texture> texture_;
    bool playing_ = false;
    float volume_ = 1;
};

}  // namespace engine
