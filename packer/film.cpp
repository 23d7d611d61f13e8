/*
 * Makes the opening film out of film.xml. addFilm checks that text and gathers what the film is
 * drawn from into one source, while the work itself waits in make(). There each shot is exposed on
 * a thread of its own: its nodes become layers, which are laid into a frame for picture after
 * picture and fill a reel. The reels are joined in the order of the shots, with the opening theme
 * as sound. Layers count time in beats from the start of their shot.
 */
#include <future>
#include <pugixml.hpp>
#include <random>

#include "engine/assets/values.h"
#include "engine/base/Curve.h"
#include "engine/base/files.h"
#include "packer/Cast.h"
#include "packer/Cutout.h"
#include "packer/Packer.h"
#include "packer/Reel.h"
#include "packer/content.h"
#include "packer/photograph.h"
#include "packer/pictures.h"
#include "packer/sounds.h"

namespace Packing {
namespace {

using Path = std::filesystem::path;

// Something that is seen in a shot, as content/film/film.xml tells.
class Layer {
public:
    explicit Layer(const pugi::xml_node& node) : node_(node), glows_(node.attribute("glows").as_bool()) {
        // placement() takes the curves by number, so this order and the one there have to agree.
        for (const auto& [name, usual] : {std::pair("x", 0.0f), {"y", 0}, {"size", 1}, {"turn", 0}, {"alpha", 1}})
            curves_.push_back(curve(name, usual));
    }
    virtual ~Layer() = default;

    virtual void lay(Frame& frame, float beat) = 0;

protected:
    // An attribute is a single number or a row of beats and values. "0.5" is read as "0 0.5", one
    // value from beat 0, and a missing attribute keeps the usual value. Text that can't be read
    // throws.
    engine::Curve curve(const char* name, float usual) const {
        const pugi::xml_attribute written = node_.attribute(name);
        engine::Curve curve({{0, usual}});
        const std::string_view text = written.value();
        if (!written || engine::readValue(text.find(' ') == text.npos ? "0 " + std::string(text) : text, curve))
            return curve;
        throw std::runtime_error("the film has no good " + std::string(name) + ": " + std::string(text));
    }
    Placement placement(float beat) const {
        return {.at = {curves_[0].at(beat), curves_[1].at(beat)},
                .size = curves_[2].at(beat),
                .turn = curves_[3].at(beat),
                .alpha = curves_[4].at(beat),
                .glows = glows_};
    }

    // Only a handle into the document, which make() keeps until the shots are done.
    pugi::xml_node node_;

private:
    bool glows_;
    std::vector<engine::Curve> curves_;
};

std::string readDrawing(const Path& folder, const pugi::xml_attribute& name) {
    return engine::readFile(folder / (std::string(name.value()) + ".svg")).value();
}

// Draws its picture once, when the shot is set up, and then only places it anew.
class Still : public Layer {
public:
    Still(const pugi::xml_node& node, const Path& folder)
        : Layer(node),
          picture_(
              *draw(fill(readDrawing(folder, node.attribute("file")), {{"color", node.attribute("color").value()}}))) {}

    void lay(Frame& frame, float beat) override { picture_.lay(frame, placement(beat)); }

protected:
    Cutout picture_;
};

// Many small copies of a picture that rise, sway and fade.
class Sparks : public Still {
public:
    using Still::Still;

    void lay(Frame& frame, float beat) override {
        const Placement all = placement(beat);
        // Seeded alike for each picture, so that every spark finds its own start, speed, side and
        // sway again without being stored. One more chance() in the loop, or another order, would
        // change the sparks.
        std::mt19937 random(7);
        const auto chance = [&] { return float(random() % 10007) / 10007; };
        for (int i = node_.attribute("count").as_int(); i > 0; --i) {
            const float start = chance(), speed = 0.05f + 0.08f * chance(), side = chance() - 0.5f, sway = chance();
            // Only the fraction counts, so a spark at the end of its way starts again: from 0.9
            // with a speed of 0.1 it comes to 1.2 after three beats, which is 0.2.
            const float way = start + speed * beat, risen = way - std::floor(way);
            Placement spark = all;
            spark.at += glm::vec2(Reel::size) *
                        glm::vec2(side * 1.1f + 0.02f * std::sin(beat + sway * 9), risen * 1.1f - 0.55f);
            spark.size *= 0.3f + 0.7f * sway;
            // Zero at both ends of the way, which hides the jump back, and strongest at 0.2, where
            // both terms give 1.6. The sine makes it flicker between 0.2 and 1 times that.
            spark.alpha *= std::min(risen * 8, (1 - risen) * 2) * (0.6f + 0.4f * std::sin(beat * 5 + sway * 40));
            picture_.lay(frame, spark);
        }
    }
};

// Keeps its last photograph and takes another only when the pose has changed, so a figure that
// holds its pose is photographed once in a shot. Its place, size and alpha still follow their
// curves in every picture.
class Figure : public Layer {
public:
    Figure(const pugi::xml_node& node, const Cast& cast)
        : Layer(node),
          model_(cast.actor(node.attribute("name").value()).model),
          around_(curve("around", -25)),
          above_(curve("above", 4)),
          time_(curve("time", 0)) {}

    // They move in every second picture, as drawn figures do.
    void lay(Frame& frame, float beat) override {
        const glm::vec3 pose(around_.at(beat), above_.at(beat), time_.at(beat));
        if (!picture_ || (shown_ % 2 == 0 && pose != pose_)) {
            picture_.emplace(*photograph(*model_.get().read, {.size = glm::ivec2(node_.attribute("pixels").as_int(540)),
                                                              .samples = 2,
                                                              .motion = node_.attribute("motion").as_string("idle"),
                                                              .time = pose.z,
                                                              .turn = glm::vec2(pose),
                                                              .metres = 2}));
            pose_ = pose;
        }
        ++shown_;
        picture_->lay(frame, placement(beat));
    }

private:
    // The wait for the model falls into the first lay(), not into the setup of the shot.
    std::shared_future<Cast::Model> model_;
    engine::Curve around_, above_, time_;
    glm::vec3 pose_{0};
    int shown_ = 0;
    std::optional<Cutout> picture_;
};

Reel expose(const pugi::xml_node& shot, float beat, const Path& folder, const Cast& cast) {
    std::vector<std::unique_ptr<Layer>> layers;
    // Later nodes lie over earlier ones, and nodes of other kinds are passed over.
    for (const auto& node : shot.children()) {
        const std::string_view kind = node.name();
        if (kind == "picture") layers.push_back(std::make_unique<Still>(node, folder));
        if (kind == "sparks") layers.push_back(std::make_unique<Sparks>(node, folder));
        if (kind == "figure") layers.push_back(std::make_unique<Figure>(node, cast));
    }
    Reel reel;
    // beat is the length of one beat in seconds: 4 beats of 0.5 last 2 seconds and take twice
    // Reel::rate pictures.
    const int count = int(std::lround(shot.attribute("beats").as_float() * beat * Reel::rate));
    Frame frame(Reel::size);
    for (int i = 0; i < count; ++i) {
        for (const auto& layer : layers) layer->lay(frame, float(i) / Reel::rate / beat);
        reel.add(frame.pixels());
    }
    reel.finish();
    return reel;
}

std::string make(const std::string& text, const Path& folder, const Cast& cast) {
    pugi::xml_document document;
    document.load_string(text.c_str());
    const pugi::xml_node film = document.document_element();
    // Declared after the document, so that it is destroyed first if something throws: futures of
    // std::async wait for their threads, which still read the document.
    std::vector<std::future<Reel>> coming;
    for (const auto& shot : film.children("shot"))
        coming.push_back(
            std::async(std::launch::async, expose, shot, film.attribute("beat").as_float(), folder, std::cref(cast)));
    const Synthesizer sound = openingTheme();
    std::vector<Reel> reels;
    // Goes by the order of the film, whichever shot is ready first. What a shot has thrown comes
    // out here.
    for (auto& reel : coming) reels.push_back(reel.get());
    return Reel::film(reels, sound.samples(), Synthesizer::rate);
}

}  // namespace

void addFilm(Packer& packer, const Path& content, const std::shared_ptr<const Cast>& cast) {
    const Path folder = content / "film";
    const std::string text = engine::readFile(folder / "film.xml").value();
    pugi::xml_document film;
    if (const auto result = film.load_string(text.c_str()); !result) throw std::runtime_error(result.description());
    std::string source = text;
    // film.xml only names its drawings and figures, so their texts are added for a change in them
    // to make the film anew.
    for (const auto& drawing : film.select_nodes("//*/@file")) source += readDrawing(folder, drawing.attribute());
    for (const auto& name : film.select_nodes("//figure/@name")) source += cast->actor(name.attribute().value()).figure;
    packer.add(
        {.name = "opening.mp4", .type = "Raw", .category = "movie", .isKept = false, .source = source, .make = [=] {
             return make(text, folder, *cast);
         }});
}

}  // namespace Packing
