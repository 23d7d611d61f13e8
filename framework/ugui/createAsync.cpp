#include "framework/ugui/createAsync.h"

#include "engine/templates/Template.h"

namespace ZORNFW::uGUI {

engine::Task<engine::Ref<engine::Node>> createAsync(std::string path, Where where) {
    const auto layout = engine::Template::find(path);
    const bool hasRoot = bool(where.root);
    co_await engine::nextFrame;
    if (hasRoot && !where.root) co_return engine::Ref<engine::Node>();
    co_return Manager::Create(layout, where);
}

}  // namespace ZORNFW::uGUI
