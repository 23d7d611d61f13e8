#include "framework/ab/Bundle.h"

#include "engine/assets/Resources.h"
#include "engine/templates/Template.h"

namespace ZORNFW::Ab {
namespace {

// Which bundles have a resource; the one loaded last gives it.
std::unordered_map<std::string, std::vector<const Bundle*>>& places() {
    static std::unordered_map<std::string, std::vector<const Bundle*>> places;
    return places;
}

std::optional<std::string> find(std::string_view name) {
    const auto found = places().find(std::string(name));
    return found != places().end() ? found->second.back()->read(name) : std::nullopt;
}

}  // namespace

Bundle::Bundle(std::shared_ptr<engine::Archive> archive) : archive_(std::move(archive)) {
    [[maybe_unused]] static const int source = engine::Resources::mount(find);
    for (const auto& name : archive_->names()) places()[name].push_back(this);
}

Bundle::~Bundle() {
    for (const auto& name : archive_->names()) {
        const auto place = places().find(name);
        if (place == places().end()) continue;
        std::erase(place->second, this);
        if (place->second.empty()) places().erase(place);
        // It would keep its models and pictures in memory.
        if (name.ends_with(".xml")) engine::Template::forget(name.substr(0, name.size() - 4));
    }
}

}  // namespace ZORNFW::Ab
