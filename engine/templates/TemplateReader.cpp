/*
 * Turns the XML of a template into a tree of parts with their components, values and bindings to
 * view fields. After parsing, control goes from readElement(), which fills in placeholders and
 * handles repeats and conditions, to readOnce(), where resolve() follows the theme to what the
 * element is made of. A component becomes a piece of its parent; anything else becomes a part, and
 * its children take the same path again. Views stay on a stack while the elements inside them are
 * read, because names are looked up there, and are checked for gaps when they close.
 */
#include "engine/templates/TemplateReader.h"

#include "engine/animation/Animator.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Theme.h"
#include "engine/templates/clips.h"

namespace engine {
namespace {

// Removes the attribute and returns its value, or an empty string when there is none. makePart()
// and makePiece() rely on the removal: what is left in the map is treated as a property.
std::string take(std::map<std::string, std::string, std::less<>>& attributes, std::string_view name) {
    const auto found = attributes.find(name);
    return found == attributes.end() ? std::string() : attributes.extract(found).mapped();
}

// Calls found(start, end) for each {name} in a text.
template <class Found>
void findPlaceholders(std::string_view text, Found&& found) {
    // Both places are those of the braces: in "a{i}", open is 1 and close is 3. Braces around
    // nothing, or around more than letters, stay plain text.
    for (size_t open = 0; (open = text.find('{', open)) != text.npos; ++open) {
        const auto close = text.find_first_not_of("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ", open + 1);
        if (close != text.npos && close > open + 1 && text[close] == '}') found(open, close);
    }
}

// The attributes that an example takes from the element which uses it.
void collectPlaceholders(pugi::xml_node xml, std::set<std::string>& names) {
    for (const auto& attribute : xml.attributes()) {
        const std::string_view text = attribute.value();
        findPlaceholders(text,
                         [&](size_t open, size_t close) { names.emplace(text.substr(open + 1, close - open - 1)); });
    }
    for (const auto& child : xml.children()) collectPlaceholders(child, names);
}

glm::vec2 readPair(std::string_view text) {
    glm::vec2 pair{0};
    if (!text.empty() && !readValue(text, pair)) throw TemplateError("these aren't two numbers: " + std::string(text));
    return pair;
}

// "top", "top left", "fill", "fill top" (as wide as the parent, at its top), or four numbers: left, bottom, right, top.
void readAnchor(std::string_view text, glm::vec2& min, glm::vec2& max) {
    if (const auto numbers = parseNumbers(text); numbers && numbers->size() == 4) {
        min = {(*numbers)[0], (*numbers)[1]};
        max = {(*numbers)[2], (*numbers)[3]};
        return;
    }
    min = max = glm::vec2(0.5f);
    bool fill = false, column = false, row = false;
    for (const std::string_view word : split(text, ' ')) {
        if (word == "fill")
            fill = true;
        else if (word == "left" || word == "right")
            column = true, min.x = max.x = word == "right";
        else if (word == "top" || word == "bottom")
            row = true, min.y = max.y = word == "top";
        else if (word == "middle")
            row = true;
        else if (word != "center")
            throw TemplateError("no anchor: " + std::string(text));
    }
    // Stretches the axes that no word has fixed. "fill top" fixes the row, so y stays 1 and x goes
    // from 0 to 1. "center" fixes neither axis, which makes "fill center" the same as "fill".
    if (fill && !column) min.x = 0, max.x = 1;
    if (fill && !row) min.y = 0, max.y = 1;
}

// The second limit serves twice: for how many names resolve() follows in a chain, and for how many
// examples readOnce() lets stand inside each other. It stops a theme that refers to itself.
constexpr int mostRepeats = 1000, deepestExample = 32;

struct Depth : pugi::xml_tree_walker {
    bool for_each(pugi::xml_node&) override { return depth() < 64; }
};

}  // namespace

TemplateReader::TemplateReader(std::string path, std::string_view xml) : path_(std::move(path)), xml_(xml) {}

Template::Part TemplateReader::read() {
    const auto at = [this](ptrdiff_t offset) {
        return path_ + ".xml:" +
               std::to_string(1 + std::count(xml_.begin(),
                                             xml_.begin() + std::clamp<ptrdiff_t>(offset, 0, std::ssize(xml_)), '\n')) +
               ": ";
    };
    const auto result = file_.load_buffer(xml_.data(), xml_.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!result) throw TemplateError(at(result.offset) + result.description());
    if (Depth depth; !file_.traverse(depth)) throw TemplateError(at(0) + "it is nested too deeply");
    // A makeshift parent for what the outermost element makes. A component would land in its
    // pieces and leave no child, and a repeated element can leave several; the check below refuses
    // both.
    Part outside;
    try {
        readElement(file_.document_element(), {}, outside);
        if (outside.children.size() != 1) throw TemplateError("a template is one node with everything in it");
    } catch (const std::exception& error) {
        // current_ is the last element begun in the file itself, so an error inside one of the
        // theme's examples is reported at the element that uses it.
        throw TemplateError(at(current_.offset_debug()) + error.what());
    }
    Part root = std::move(outside.children.front());
    root.name = path_.substr(path_.rfind('/') + 1);
    return root;
}

void TemplateReader::readChildren(pugi::xml_node xml, const Context& context, Part& parent) {
    for (const auto& child : xml.children()) readElement(child, context, parent);
}

void TemplateReader::readElement(pugi::xml_node xml, const Context& context, Part& parent) {
    if (xml.type() != pugi::node_element) return;
    // The children that the user wrote are read in the outer context, so their placeholders mean
    // what they meant where they were written. hasContent keeps readOnce() from adding them a
    // second time. In the template itself context.user is empty, and this name is not special.
    if (std::string_view(xml.name()) == "content" && context.user) {
        *context.hasContent = true;
        return readChildren(context.user, *context.outer, parent);
    }
    if (!context.user) current_ = xml;

    const auto repeat = xml.attribute("repeat");
    const int count = repeat.as_int(1);
    if (count > mostRepeats) throw TemplateError("it is repeated too often");
    const glm::vec2 step = repeat ? readPair(xml.attribute("step").as_string()) : glm::vec2(0);
    for (int i = 0; i < count; ++i) {
        // A fresh copy for each round; in nested repeats the inner i hides the outer one. here
        // points to this local map, so nothing may keep that context after the round.
        Attributes values = context.values ? *context.values : Attributes();
        if (repeat) values["i"] = std::to_string(i);
        Context here = context;
        here.values = &values;
        Attributes attributes = readAttributes(xml, here);
        take(attributes, "repeat");
        // With repeat="3", step="0,-40" and pos="10,0" the copies stand at 10,0, at 10,-40 and at
        // 10,-80. The sum goes back as text, because makePart() expects pos among the attributes.
        if (repeat && !take(attributes, "step").empty()) {
            const glm::vec2 pos = readPair(take(attributes, "pos")) + step * float(i);
            attributes["pos"] = std::to_string(pos.x) + "," + std::to_string(pos.y);
        }
        // One given word of several is enough: when="icon title" keeps the element if either is
        // there. In the template itself the only name that can be given is i.
        const std::string needed = take(attributes, "when");
        const auto words = split(needed, ' ');
        const auto isGiven = [&](std::string_view word) { return values.contains(word); };
        if (!words.empty() && std::ranges::none_of(words, isGiven)) continue;
        readOnce(xml, here, std::move(attributes), parent);
    }
}

// context.values must be set, as placeholders are looked up in it. In an example, one unknown
// placeholder drops the whole attribute: text="Buy {what}" becomes "Buy tea" with what="tea", and
// vanishes when what isn't given.
TemplateReader::Attributes TemplateReader::readAttributes(pugi::xml_node xml, const Context& context) const {
    Attributes attributes;
    for (const auto& attribute : xml.attributes()) {
        const std::string_view text = attribute.value();
        std::string value;
        size_t done = 0;
        bool complete = true;
        findPlaceholders(text, [&](size_t open, size_t close) {
            const auto found = context.values->find(text.substr(open + 1, close - open - 1));
            const bool known = found != context.values->end();
            if (!known && !context.user) return;  // braces mean nothing outside the theme
            complete &= known;
            value += text.substr(done, open - done);
            if (known) value += found->second;
            done = close + 1;
        });
        if (complete) attributes[attribute.name()] = value.append(text.substr(done));
    }
    return attributes;
}

// With the placeholders filled in everything below it too, such as an animator's clips.
pugi::xml_node TemplateReader::copyFilled(pugi::xml_node xml, const Context& context, pugi::xml_node into) const {
    pugi::xml_node copy = into.append_child(xml.name());
    const Attributes filled = readAttributes(xml, context);
    for (const auto& attribute : xml.attributes())
        if (const auto found = filled.find(attribute.name()); found != filled.end())
            copy.append_attribute(attribute.name()) = found->second.c_str();
    for (const auto& child : xml.children())
        if (child.type() == pugi::node_element) copyFilled(child, context, copy);
    return copy;
}

// Follows an element to what it is made of, and collects the examples on the way: first how each of them always looks,
// then the styles that were asked for, in both the most general first.
TemplateReader::Element TemplateReader::resolve(const std::string& name, Attributes attributes) const {
    Element element{name, name, {}, std::move(attributes), {}};
    const std::string words = take(element.values, "style");
    std::vector<std::string_view> styles = split(words, ' ');
    std::vector<pugi::xml_node> styled;
    int steps = 0;
    // Each round handles one name and goes on to its base. Say ok is like="button wide" and button
    // is="Image": the first round takes the examples of ok, adds the style wide and goes on with
    // button; the second makes the kind Image. like passes on looks without changing the kind
    // itself.
    for (std::string of = name; !of.empty();) {
        if (++steps > deepestExample) throw TemplateError("the theme makes <" + name + "> of itself");
        auto examples = Theme::shared().examples(of);
        std::vector<pugi::xml_node> own;
        // A style is used up by the first name in the chain that knows it; the others wait for the
        // next rounds.
        std::erase_if(styles, [&](std::string_view style) {
            const auto found = Theme::shared().examples(of, style);
            own.insert(own.end(), found.begin(), found.end());
            return !found.empty();
        });
        styled.insert(styled.begin(), own.begin(), own.end());
        of.clear();
        for (const auto& example : examples) {
            const bool is = example.attribute("is");
            const auto base = split(example.attribute(is ? "is" : "like").as_string(), ' ');
            if (base.empty()) continue;
            of = base[0];
            if (is) element.kind = of;
            styles.insert(styles.end(), base.begin() + 1, base.end());
        }
        element.examples.insert(element.examples.begin(), examples.begin(), examples.end());
    }
    if (!styles.empty())
        throw TemplateError("the theme has no <" + name + " style=\"" + std::string(styles[0]) + "\">");
    // Coming last, even a style of the base overrides the plain look of the name itself.
    element.examples.insert(element.examples.end(), styled.begin(), styled.end());

    std::set<std::string> taken;
    Attributes defaults;
    for (const auto& example : element.examples) {
        collectPlaceholders(example, taken);
        // Filled from what the element gave, not from the defaults gathered so far, so one default
        // can't build on another. Later examples overwrite earlier ones, and merge() below leaves
        // the element's own values alone.
        for (auto& [name, value] : readAttributes(example, {&element.values, example, nullptr, nullptr}))
            if (name != "is" && name != "like" && name != "style") defaults[name] = value;
    }
    element.values.merge(std::move(defaults));
    element.attributes = element.values;
    // An attribute that an example uses isn't set on the part as well. With text="{title}" in the
    // example, title goes there, and set() doesn't look for a property of that name.
    for (const auto& name : taken) element.attributes.erase(name);
    return element;
}

void TemplateReader::readOnce(pugi::xml_node xml, const Context& context, Attributes attributes, Part& parent) {
    const Element element = resolve(xml.name(), std::move(attributes));
    // A kind that is neither a template nor a known element must be a component, which gets no
    // node of its own. Its children are copied for makePiece() instead of being read as parts.
    if (element.kind != "template" && !ComponentTable::shared().findElement(element.kind)) {
        ComponentType* type = ComponentTable::shared().find(element.kind);
        if (!type) throw TemplateError("there is no <" + element.kind + ">");
        pugi::xml_document filled;
        parent.pieces.push_back(makePiece(*type, element, copyFilled(xml, context, filled)));
        return;
    }

    int depth = 0;
    for (const Context* around = &context; around; around = around->outer)
        if (++depth > deepestExample) throw TemplateError("the theme puts <" + element.name + "> into itself");

    // The order matters from here on. makePart() binds the name and then pushes the element's
    // views, the children bind while these are open, and closeViews() pops back to this count. So
    // an element's own name belongs to a view around it.
    const size_t openBefore = views_.size();
    Part part = makePart(element);
    bool hasContent = false;
    for (const auto& example : element.examples)
        readChildren(example, {&element.values, xml, &context, &hasContent}, part);
    // When no example says where the children go, they come after what the examples made.
    if (!hasContent) readChildren(xml, context, part);
    const auto without = element.attributes.find("without");
    closeViews(openBefore, without == element.attributes.end() ? std::string_view() : without->second);
    parent.children.push_back(std::move(part));
}

// Takes out the attributes with a meaning of their own and leaves the rest to set(), which throws
// for a name it can't place. A new special word has to be taken before that last loop.
Template::Part TemplateReader::makePart(const Element& element) {
    Attributes attributes = element.attributes;
    Part part;
    const std::string names = take(attributes, "name"), called = take(attributes, "called");
    // called names the part without binding it. Of name="title,rows[0].label" the part's name is
    // "title", though both are looked up in the views.
    part.name = !called.empty() ? called : !names.empty() ? names.substr(0, names.find(',')) : element.name;
    part.bindings = bind(names);

    glm::vec2 natural{0};
    if (element.kind == "template") {
        const std::string path = take(attributes, "path");
        // The nested template's outermost node gives the starting shape, place and state. Its
        // pieces are listed by type alone, so that set() can put further values on them; their own
        // values stay in nested.
        part.nested = Template::find(path);
        if (!part.nested) throw TemplateError("there is no template " + path);
        const Part& inner = *part.nested->root_;
        part.flat = inner.flat;
        part.active = inner.active;
        part.place = inner.place;
        for (const auto& piece : inner.pieces) part.pieces.push_back({.type = piece.type});
    } else {
        const auto& kind = *ComponentTable::shared().findElement(element.kind);
        part.flat = kind.flat;
        for (ComponentType* type : kind.components) part.pieces.push_back({.type = type});
        if (const auto sprite = attributes.find("sprite"); sprite != attributes.end())
            if (const auto picture = Resources::sprite(sprite->second)) natural = picture->size();
    }
    openViews(take(attributes, "view"), part);
    take(attributes, "without");
    if (const std::string active = take(attributes, "active"); !active.empty()) part.active = active == "true";
    // A part without a rectangle keeps these words, and set() looks for them among the properties.
    if (part.flat) {
        part.place = readPlace(attributes, part.place, natural);
        for (const char* word : {"anchor", "pivot", "pos", "size", "margin"}) take(attributes, word);
    }
    for (const auto& [attribute, value] : attributes) set(part, attribute, value);
    return part;
}

Template::Part::Piece TemplateReader::makePiece(ComponentType& type, const Element& element, pugi::xml_node xml) {
    Part::Piece piece{.type = &type};
    Attributes attributes = element.attributes;
    piece.bindings = bind(take(attributes, "name"));
    piece.enabled = take(attributes, "enabled") != "false";
    for (const auto& [name, value] : attributes)
        if (!set(piece, name, value)) throw TemplateError(type.name + " has no " + name);
    // The clips are read once, here. The setter shares them by pointer, so the objects made from
    // this piece use one set of states.
    if (type.type == typeid(Animator))
        piece.values.push_back([states = std::make_shared<const AnimatorStates>(readClips(xml))](Object& animator) {
            static_cast<Animator&>(animator).setStates(states);
        });
    return piece;
}

void TemplateReader::set(Part& part, const std::string& name, const std::string& value) {
    if (const Property* property = ComponentTable::shared().find(typeid(Node))->property(name)) {
        auto setter = property->parse(inSpace(name, value));
        if (!setter) throw TemplateError(name + " can't be " + value);
        part.values.push_back(std::move(setter));
        return;
    }
    // The first piece that has the name gets the value; views come after the kind's own
    // components.
    for (auto& piece : part.pieces)
        if (set(piece, name, value)) return;
    throw TemplateError(part.name + " has no " + name);
}

// False when the component has nothing of this name.
bool TemplateReader::set(Part::Piece& piece, const std::string& name, const std::string& value) {
    if (name == "key")
        if (const Property* text = piece.type->property("text")) {
            piece.texts.emplace_back(text, value);
            return true;
        }
    if (const Property* property = piece.type->property(name)) {
        auto setter = property->parse(value);
        if (!setter) throw TemplateError(name + " can't be " + value);
        piece.values.push_back(std::move(setter));
        return true;
    }
    // The name isn't checked here, as its part may not have been read yet.
    const auto* reference = piece.type->reference(name);
    if (reference) piece.references.emplace_back(reference, value);
    return reference;
}

Template::Part::Place TemplateReader::readPlace(const Attributes& attributes, const std::optional<Part::Place>& inner,
                                                glm::vec2 natural) {
    const auto get = [&](std::string_view name) -> std::string_view {
        const auto found = attributes.find(name);
        return found == attributes.end() ? std::string_view() : found->second;
    };
    Part::Place place = inner.value_or(Part::Place{});
    const std::string_view anchor = get("anchor"), size = get("size"), margin = get("margin");
    // With no anchor, size, pos or natural size a new part fills its parent. A margin alone
    // doesn't change that: margin="8" leaves 8 free on each side.
    if (!anchor.empty())
        readAnchor(anchor, place.anchorMin, place.anchorMax);
    else if (!inner && size.empty() && get("pos").empty() && natural == glm::vec2(0))
        readAnchor("fill", place.anchorMin, place.anchorMax);
    // A new anchor also resets the pivot to the middle of the anchors and the position to zero.
    // "top left" thus gets the pivot 0, 1 and lies inside that corner.
    if (!anchor.empty() || !inner) {
        place.pivot = (place.anchorMin + place.anchorMax) * 0.5f;
        place.position = {0, 0};
    }
    if (!get("pivot").empty()) {
        glm::vec2 max;
        if (!readValue(get("pivot"), place.pivot)) readAnchor(get("pivot"), place.pivot, max);
    }
    if (!size.empty())
        place.size = readPair(size);
    else if (!inner)
        place.size = natural;

    // Left, top, right and bottom; or one number for the sides, and one for top and bottom.
    auto edges = parseNumbers(margin);
    // One number such as 8 grows to 8, 8 and then to 8, 8, 8, 8; an empty list becomes four zeros.
    // Three numbers, or more than four, are refused.
    if (!edges || (edges->size() != 4 && edges->size() > 2)) throw TemplateError("no margin: " + std::string(margin));
    if (edges->size() == 1) edges->push_back(edges->front());
    if (edges->size() == 2) edges->insert(edges->end(), {(*edges)[0], (*edges)[1]});
    edges->resize(4);
    const glm::vec2 low{(*edges)[0], (*edges)[3]}, high{(*edges)[2], (*edges)[1]};
    for (int axis = 0; axis < 2; ++axis) {
        const bool stretched = place.anchorMin[axis] != place.anchorMax[axis];
        const float pivot = place.pivot[axis];
        // On a stretched axis the size is relative to the span between the anchors. Margins of 10
        // left and 30 right with pivot 0.5 give the size -40 and move the position by 10 * 0.5 -
        // 30 * 0.5 = -10. This replaces a size given for that axis: of size="0,40" with "fill top"
        // just the 40 is kept. A nested template's size stays when neither anchor nor margin is
        // given.
        if (stretched && (!inner || !anchor.empty() || !margin.empty())) place.size[axis] = -low[axis] - high[axis];
        place.position[axis] += low[axis] * (1 - pivot) - high[axis] * pivot;
    }
    if (!get("pos").empty()) place.position += readPair(get("pos"));
    return place;
}

// Views

void TemplateReader::openViews(std::string_view names, Part& part) {
    for (const std::string_view name : split(names, ',')) {
        ComponentType* type = ComponentTable::shared().find(name);
        if (!type || !type->fields) throw TemplateError("there is no view " + std::string(name));
        // The piece and the entry on the stack carry the same number, by which bindings refer to
        // the view. Numbers aren't reused after a view closes, so they stay unique in the
        // template.
        part.pieces.push_back({.type = type, .view = viewCount_});
        views_.push_back({viewCount_++, type, {}, {}});
    }
}

void TemplateReader::closeViews(size_t count, std::string_view without) {
    std::set<std::string> left;
    for (const std::string_view name : split(without, ',')) left.emplace(name);
    for (; views_.size() > count; views_.pop_back())
        for (const auto& member : views_.back().type->fields().members) {
            const std::string missing = findMissing(*member.type, member.name, views_.back(), left);
            if (!missing.empty())
                throw TemplateError("nothing is named " + missing + ", which " + views_.back().type->name +
                                    " asks for (without=\"" + missing + "\" says that it is meant so)");
        }
}

// The first part that a field needs and the template hasn't; empty when all are there.
std::string TemplateReader::findMissing(const FieldType& type, const std::string& name, const View& view,
                                        const std::set<std::string>& without) {
    std::string general = name;  // "rows[2].icon" as "rows[].icon"
    for (size_t i = 0; i < general.size();) {
        if (general[i] >= '0' && general[i] <= '9' && general[i - 1] == '[')
            general.erase(i, general.find(']', i) - i);
        else
            ++i;
    }
    // Checked before going deeper, so naming a record or list excuses everything in it, and the
    // form without numbers covers all its entries.
    if (without.contains(name) || without.contains(general)) return {};
    if (type.refer) return view.found.contains(name) ? std::string() : name;
    for (const auto& member : type.members)
        if (auto missing = findMissing(*member.type, name + "." + member.name, view, without); !missing.empty())
            return missing;
    if (!type.entries || (!type.entries->refer && type.entries->members.empty())) return {};
    // A list needs its first entry even if nothing was found for it. With rows[0].icon and
    // rows[2].icon the count is 3, so a missing rows[1].icon is reported too.
    int count = 1;
    for (const auto& found : view.found)
        if (found.starts_with(name + "[")) count = std::max(count, std::atoi(found.c_str() + name.size() + 1) + 1);
    for (int i = 0; i < count; ++i)
        if (auto missing = findMissing(*type.entries, name + "[" + std::to_string(i) + "]", view, without);
            !missing.empty())
            return missing;
    return {};
}

std::vector<Template::Part::Binding> TemplateReader::bind(std::string_view names) {
    std::vector<Part::Binding> bindings;
    for (const std::string_view name : split(names, ','))
        if (auto binding = bindOne(std::string(name))) bindings.push_back(std::move(*binding));
    return bindings;
}

// The field that a part is for: of the innermost view that has one of its name.
std::optional<Template::Part::Binding> TemplateReader::bindOne(const std::string& name) {
    for (auto view = views_.rbegin(); view != views_.rend(); ++view) {
        const std::string_view first = std::string_view(name).substr(0, name.find_first_of(".["));
        const auto* member = view->type->fields().member(first);
        // A field that is parsed from text is passed over, so a view further out can still have
        // the name.
        if (!member || member->type->parse) continue;
        Part::Binding binding{view->number, {{nullptr, member->place}}, member->type, std::string(first)};
        // The view is settled now: a wrong rest is an error, not a reason to try the next view.
        // For "rows[2].icon" the steps are the place of rows, index 2 with the list's type, and
        // the place of icon.
        for (std::string_view rest = std::string_view(name).substr(first.size()); !rest.empty();) {
            if (rest.starts_with('[') && binding.type->entries) {
                const auto close = rest.find(']');
                const std::string_view digits = rest.substr(1, close - 1);
                // Empty brackets take the place behind the highest one so far: after rows[5],
                // rows[] is 6. Each use opens a new place, so several parts of one entry need the
                // number written out.
                int& count = view->counts[binding.name];
                const int index = digits.empty() ? count : parseNumber<int>(digits).value_or(-1);
                if (index < 0 || index > 999) throw TemplateError("no place in a list: " + name);
                count = std::max(count, index + 1);
                binding.steps.push_back({binding.type, size_t(index)});
                binding.type = binding.type->entries;
                binding.name += "[" + std::to_string(index) + "]";
                rest = close == rest.npos ? std::string_view() : rest.substr(close + 1);
            } else {
                const std::string_view next = rest.substr(1, rest.find_first_of(".[", 1) - 1);
                const auto* inner = rest.starts_with('.') ? binding.type->member(next) : nullptr;
                if (!inner) throw TemplateError(view->type->name + " has no " + name);
                binding.steps.push_back({nullptr, inner->place});
                binding.type = inner->type;
                binding.name += "." + std::string(next);
                rest.remove_prefix(1 + next.size());
            }
        }
        if (!binding.type->refer) throw TemplateError(view->type->name + "'s " + name + " is no single part");
        // The name has its numbers filled in by now, so rows[] and rows[0] collide when they mean
        // the same place.
        if (!view->found.insert(binding.name).second) throw TemplateError("two parts are named " + binding.name);
        return binding;
    }
    return {};
}

}  // namespace engine
