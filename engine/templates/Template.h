#pragma once

#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/world/Node.h"

namespace engine {

// What is wrong in a template, and where.
struct TemplateError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A tree of nodes and components as an XML file describes it. content/templates/README.md says how one is written.
//
// A file is read once. Each tree that is made of it is complete before any of its components is created or enabled.
class Template {
public:
    // By its path, "Prefabs/Dialog/dialog"; none when there is no such file.
    static std::shared_ptr<const Template> find(const std::string& path);
    static std::shared_ptr<const Template> read(const std::string& path, std::string_view xml);
    // Has a template, or all of them and the theme, read again when it is next needed.
    static void forget(const std::string& path);
    static void forgetAll();
    // Where the texts come from that templates name by key.
    static void setTexts(std::function<std::string(const std::string& key)> texts);

    Ref<Node> create(const Ref<Node>& parent = {}) const;

    // What the code relies on and the template doesn't have: triggers and events that views await, and things that
    // clips move.
    std::vector<std::string> findFaults() const;

private:
    friend class TemplateReader;
    struct Part;
    struct Making;

    Template() = default;
    Ref<Node> make(const Ref<Node>& parent) const;
    static void fill(Node& node, const Part& part, Making& making);

    std::string path_;
    std::unique_ptr<const Part> root_;
    int viewCount_ = 0;
};

// For components that make things of another template: its path.
bool readValue(std::string_view text, std::shared_ptr<const Template>& value);

}  // namespace engine
