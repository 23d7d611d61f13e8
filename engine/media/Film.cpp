#include "engine/media/Film.h"

#include "engine/base/library.h"

namespace engine {

std::unique_ptr<Film> Film::open(const std::shared_ptr<GrowingFile>& file) {
    using Open = Film*(const std::shared_ptr<GrowingFile>&);
    static Open* const open =
        reinterpret_cast<Open*>(findInLibrary("libashgrove_film.so", "openFilm", "films can't be played"));
    if (open) return std::unique_ptr<Film>(open(file));
    auto none = std::make_unique<Film>();
    none->state = State::Failed;
    none->failure = Failure{2, 0};
    return none;
}

}  // namespace engine
