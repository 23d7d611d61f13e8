/*
 * Reads the clips of an animator into states, tracks, events, parameters and transitions.
 * readClips() goes over them twice: first it makes a state of each, with readTracks() before
 * readEvents(), because tracks can lengthen the clip in which the events are timed. Then it makes
 * the transitions, which refer to states by index and so can lead to clips further down. Text that
 * can't be read ends in fail(), which throws with the clip's name.
 */
#include "engine/templates/clips.h"

#include <map>

#include "engine/assets/values.h"
#include "engine/base/Color.h"
#include "engine/templates/Template.h"

namespace engine {
namespace {

using S = AnimatorStates;
using Test = S::Condition::Test;

[[noreturn]] void fail(pugi::xml_node clip, const std::string& what) {
    const std::string name = clip.attribute("name").as_string(clip.attribute("trigger").as_string());
    throw TemplateError("the clip " + name + ": " + what);
}

// A missing attribute gives the default; one that is there but can't be read is an error and
// doesn't fall back.
template <class T>
T read(pugi::xml_node xml, const char* attribute, T value) {
    const auto found = xml.attribute(attribute);
    if (found && !readValue(found.as_string(), value)) fail(xml, std::string(attribute) + "=\"" + found.value() + "\"");
    return value;
}

// "0>1", "0>1@0.2>0.5@1", "gold>clear": from value to value, each at its time or evenly spread over the length.
std::vector<S::Track::Key> readKeys(pugi::xml_node clip, const std::string& property, std::string_view text,
                                    float delay, float length) {
    std::vector<S::Track::Key> keys;
    std::vector<bool> timed;
    for (const std::string_view part : split(text, '>')) {
        const auto at = part.find('@');
        const auto time = at == part.npos ? std::optional<float>() : parseNumber<float>(part.substr(at + 1));
        if (at != part.npos && !time) fail(clip, "no time: " + std::string(part));
        const std::string value = inSpace(property, trim(part.substr(0, at)));

        S::Track::Key key{delay + time.value_or(0), {}};
        Color color;
        bool flag = false;
        // Numbers are tried first, then a flag, then a colour. Components that aren't given stay
        // 0, but a lone number for scale or size goes to all of them.
        if (const auto numbers = parseNumbers(value); numbers && numbers->size() <= 4) {
            for (size_t i = 0; i < numbers->size(); ++i) key.value[int(i)] = (*numbers)[i];
            if (numbers->size() == 1 && (property == "scale" || property == "size"))
                key.value = glm::vec4(numbers->front());
        } else if (readValue(value, flag)) {
            key.value.x = flag;
        } else if (readValue(value, color)) {
            key.value = toNumbers(color);
        } else {
            fail(clip, "no value: " + value);
        }
        keys.push_back(key);
        timed.push_back(time.has_value());
    }
    if (keys.empty()) fail(clip, property + " has no value");
    // Those without a time lie evenly between their neighbours.
    timed.front() = true;
    // The first key without a time stays at the delay, and the last goes to the end. A single key
    // is both, and stays at the delay. "0>1>0" with length 1 and no delay gets the times 0, 0.5
    // and 1.
    if (!timed.back()) keys.back().time = delay + length;
    timed.back() = true;
    for (size_t i = 1, before = 0; i < keys.size(); ++i) {
        if (!timed[i]) continue;
        for (size_t j = before + 1; j < i; ++j)
            keys[j].time =
                keys[before].time + (keys[i].time - keys[before].time) * float(j - before) / float(i - before);
        if (keys[i].time < keys[before].time) fail(clip, property + " goes back in time");
        before = i;
    }
    return keys;
}

// These names are settings, not tracks. Any other attribute of a clip or part is taken for a
// property to animate, so a new setting has to be added here.
constexpr std::string_view clipWords[] = {"name", "trigger", "if",   "from",  "at",     "then",  "time",
                                          "loop", "speed",   "ease", "event", "motion", "blend", "delay"};

void readTracks(pugi::xml_node clip, pugi::xml_node xml, const std::string& node, S::State& state) {
    const float delay = read(xml, "delay", 0.0f);
    // Without a time, a track lasts for the rest of the clip: length 1 and delay 0.3 give 0.7. A
    // longer track raises state.length below, which later parts then see.
    const float length = read(xml, "time", std::max(0.0f, state.length - delay));
    const Curve ease = read(xml, "ease", read(clip, "ease", *Curve::parse("out")));
    for (const auto& attribute : xml.attributes()) {
        std::string property = attribute.name();
        if (std::ranges::find(clipWords, property) != std::end(clipWords)) continue;
        const bool relative = property == "shift";
        if (relative) property = "pos";
        S::Track track{node, property, readKeys(clip, property, attribute.value(), delay, length), ease, relative};
        state.length = std::max(state.length, track.keys.back().time);
        state.tracks.push_back(std::move(track));
    }
}

// "0@end", "Play sys_dlg_open@0.1, 1@0.5"
void readEvents(pugi::xml_node clip, S::State& state) {
    for (const std::string_view text : split(clip.attribute("event").as_string(), ',')) {
        const auto at = text.rfind('@');
        const std::string_view when = at == text.npos ? "end" : text.substr(at + 1);
        // How long a motion is, only its model knows.
        const float end = state.motion.empty() ? state.length : INFINITY;
        const auto time = when == "end" ? end : parseNumber<float>(when);
        if (!time || *time > end) fail(clip, "no time in it for the event " + std::string(text));
        const std::string_view what = trim(text.substr(0, at));
        AnimationEvent event;
        if (const auto number = parseNumber<int>(what)) {
            event.number = *number;
        } else {
            // "Hit 3" gives the action Hit, the text 3 and the number 3; a text that is no number
            // leaves 0.
            const auto blank = what.find(' ');
            event.action = what.substr(0, blank);
            event.text = blank == what.npos ? std::string_view() : trim(what.substr(blank));
            event.number = parseNumber<int>(event.text).value_or(0);
        }
        state.events.emplace_back(*time, std::move(event));
    }
    // Stable, so that events at the same time stay in the order in which they were written.
    std::ranges::stable_sort(state.events, {}, &std::pair<float, AnimationEvent>::first);
}

// Finds the parameter or adds it. The first use decides the kind; a later use with another kind
// gets the same index and changes nothing.
int parameter(S& states, std::string_view name, S::Kind kind) {
    const auto found = std::ranges::find(states.parameters, name, &S::Parameter::name);
    if (found != states.parameters.end()) return int(found - states.parameters.begin());
    states.parameters.push_back({std::string(name), kind});
    return int(states.parameters.size()) - 1;
}

// "open", "!open", "level > 5", "level = 2"
S::Condition readCondition(pugi::xml_node clip, std::string_view text, S& states) {
    if (text.starts_with('!')) return {parameter(states, trim(text.substr(1)), S::Kind::Bool), Test::NotSet};
    const auto place = text.find_first_of("!=<>");
    if (place == text.npos) return {parameter(states, text, S::Kind::Bool)};
    const auto behind = text.find_first_not_of("!=<>", place);
    static const std::map<std::string_view, Test> tests = {
        {"=", Test::Equal}, {"!=", Test::NotEqual}, {">", Test::More}, {"<", Test::Less}};
    // In "level > 5" the operator is what lies between place and behind. The whole run must be in
    // the table, so ">=" is refused.
    const auto test = tests.find(text.substr(place, behind - place));
    const auto value = behind == text.npos ? std::optional<float>() : parseNumber<float>(text.substr(behind));
    if (test == tests.end() || !value) fail(clip, "no condition: " + std::string(text));
    return {parameter(states, trim(text.substr(0, place)), S::Kind::Float), test->second, *value};
}

}  // namespace

S readClips(pugi::xml_node animator) {
    S states;
    const auto clips = animator.children("clip");
    // Where every clip has to be asked for, nothing plays before.
    const auto first = animator.child("clip");
    if (!first || first.attribute("trigger") || first.attribute("if")) states.states.push_back({});
    // Clip n of the file, counted from 0, is state offset + n, which the second pass relies on.
    const size_t offset = states.states.size();

    for (const auto& clip : clips) {
        S::State state;
        const auto triggers = split(clip.attribute("trigger").as_string(), ',');
        state.name = clip.attribute("name").as_string(triggers.empty() ? "" : std::string(triggers[0]).c_str());
        state.length = read(clip, "time", 0.0f);
        state.speed = read(clip, "speed", 1.0f);
        state.loops = read(clip, "loop", false);
        state.motion = clip.attribute("motion").as_string();
        state.blend = read(clip, "blend", 0.0f);
        readTracks(clip, clip, "", state);
        for (const auto& part : clip.children("part"))
            readTracks(clip, part, part.attribute("name").as_string(), state);
        readEvents(clip, state);
        states.states.push_back(std::move(state));
    }
    // The index is the distance from the start of the vector.
    const auto find = [&](pugi::xml_node clip, std::string_view name) {
        const auto* state = states.state(name);
        if (!state) fail(clip, "there is no clip " + std::string(name));
        return int(state - states.states.data());
    };

    int number = int(offset);
    for (const auto& clip : clips) {
        const int self = number++;
        std::vector<std::optional<int>> origins;
        for (const std::string_view name : split(clip.attribute("from").as_string(), ','))
            origins.push_back(find(clip, name));
        // Without from, one empty origin makes the loop below run once.
        if (origins.empty()) origins.emplace_back();
        std::vector<S::Condition> conditions;
        for (const std::string_view text : split(clip.attribute("if").as_string(), ','))
            conditions.push_back(readCondition(clip, text, states));
        const bool atEnd = std::string_view(clip.attribute("at").as_string()) == "end";

        auto triggers = split(clip.attribute("trigger").as_string(), ',');
        // Without a trigger, a condition or a from is enough for a transition. A clip with none of
        // these gets none here, though another clip's then can still lead to it.
        const bool free = triggers.empty() && (!conditions.empty() || clip.attribute("from"));
        for (const auto& origin : origins) {
            // Each trigger gets its own transition from each origin, with the conditions copied:
            // two triggers and two origins give four.
            for (const std::string_view trigger : triggers) {
                auto all = conditions;
                all.push_back({parameter(states, trigger, S::Kind::Trigger)});
                states.transitions.push_back({origin, self, atEnd, std::move(all)});
            }
            if (free) states.transitions.push_back({origin, self, atEnd, conditions});
        }
        // This one leads away from the clip, at its end and without conditions.
        if (const auto then = clip.attribute("then"))
            states.transitions.push_back({self, find(clip, then.as_string()), true, {}});
    }
    return states;
}

}  // namespace engine
