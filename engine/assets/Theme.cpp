/*
 * Builds the shared theme from the resources when it is first needed and answers lookups from it.
 * The document stays in memory because the examples are nodes that point into it. While the theme
 * has no content, each request for it tries to read it again.
 */
#include "engine/assets/Theme.h"

#include "engine/assets/Resources.h"
#include "engine/assets/values.h"
#include "engine/base/log.h"

namespace engine {
namespace {

std::unique_ptr<const Theme>& theme() {
    static std::unique_ptr<const Theme> theme;
    return theme;
}

}  // namespace

const Theme& Theme::shared() {
    if (!theme() || !theme()->file_.first_child()) theme().reset(new Theme());  // or its source wasn't there yet
    return *theme();
}

// Ends the life of what shared() and examples() gave out, so neither may be kept across this call.
void Theme::forget() { theme().reset(); }

Theme::Theme() : colors_{{"white", white}, {"black", black}, {"clear", clear}} {
    const auto file = Resources::read("theme.xml");
    if (!file) return;
    const auto result = file_.load_buffer(file->data(), file->size());
    if (!result) logError(std::string("theme.xml: ") + result.description());
    for (const auto& element : file_.child("theme").children()) {
        if (std::string_view(element.name()) != "colors") {
            examples_.emplace(element.name(), element);
            continue;
        }
        // Only values with '#' are read: for a name, readValue would ask shared(), which has no
        // theme yet and would start building another.
        for (const auto& entry : element.attributes())
            if (std::string_view(entry.value()).starts_with('#') && !readValue(entry.value(), colors_[entry.name()]))
                logError(std::string("theme.xml: no colour: ") + entry.value());
    }
}

std::optional<Color> Theme::color(std::string_view name) const {
    const auto found = colors_.find(name);
    return found == colors_.end() ? std::optional<Color>() : found->second;
}

std::vector<pugi::xml_node> Theme::examples(std::string_view element, std::string_view style) const {
    std::vector<pugi::xml_node> found;
    const auto [first, last] = examples_.equal_range(element);
    // A missing attribute reads as empty, so the default style finds the elements without one, in
    // the order of the file.
    for (auto entry = first; entry != last; ++entry)
        if (entry->second.attribute("style").as_string() == style) found.push_back(entry->second);
    return found;
}

}  // namespace engine
