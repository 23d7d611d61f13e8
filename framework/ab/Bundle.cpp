#include "framework/ab/Bundle.h"

#include "engine/assets/Resources.h"
#include "engine/templates/Template.h"

namespace ZORNFW::Ab {
namespace {

// Which bundle has a resource; of two, the one loaded last.
std::unordered_map<std::string, const Bundle*>& places() {
    static std::unordered_map<std::string, const Bundle*> places;
    return places;
}

std::optional<std::string> find(std::string_view name) {
    const auto found = places().find(std::string(name));
    return found != places().end() ? found->second->read(name) : std::nullopt;
}

}  // namespace

Bundle::Bundle(std::shared_ptr<engine::Archive> archive) : archive_(std::move(archive)) {
    [[maybe_unused]] static const int source = engine::Resources::mount(find);
    for (const auto& name : archive_->names()) places()[name] = this;
}

Bundle::~Bundle() {
    for (const auto& name : archive_->names()) {
        const auto found = places().find(name);
        if (found == places().end() || found->second != this) continue;
        places().erase(found);
        // It would keep its models and pictures in memory.
        if (name.ends_with(".xml")) engine::Template::forget(name.substr(0, name.size() - 4));
    }
}

}  // namespace ZORNFW::Ab
