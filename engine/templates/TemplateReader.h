#pragma once

#include <map>
#include <pugixml.hpp>
#include <set>

#include "engine/templates/TemplatePart.h"

namespace engine {

// Turns the XML of one template into parts: puts in the theme's examples, and finds the fields of views.
class TemplateReader {
public:
    TemplateReader(std::string path, std::string_view xml);
    Template::Part read();
    int viewCount() const { return viewCount_; }

private:
    using Part = Template::Part;
    using Attributes = std::map<std::string, std::string, std::less<>>;

    // Where an element stands: in the template itself, or in an example of the theme that one of its elements uses.
    struct Context {
        const Attributes* values = nullptr;  // what {name} stands for
        pugi::xml_node user;                 // whose children go where the example says <content/>
        const Context* outer = nullptr;
        bool* hasContent = nullptr;
    };
    // A view, and which of its fields have been found.
    struct View {
        int number;
        const ComponentType* type;
        std::set<std::string> found;
        std::map<std::string, int> counts;  // of lists, up to the last entry
    };
    // What an element is once the theme has had its say.
    struct Element {
        std::string name, kind;  // kind is what the theme makes it of
        Attributes attributes;   // its own
        Attributes values;       // what its examples can use
        std::vector<pugi::xml_node> examples;
    };

    void readElement(pugi::xml_node xml, const Context& context, Part& parent);
    void readChildren(pugi::xml_node xml, const Context& context, Part& parent);
    void readOnce(pugi::xml_node xml, const Context& context, Attributes attributes, Part& parent);
    Element resolve(const std::string& name, Attributes attributes) const;
    Part makePart(const Element& element);
    Part::Piece makePiece(ComponentType& type, const Element& element, pugi::xml_node xml);
    void set(Part& part, const std::string& name, const std::string& value);
    static bool set(Part::Piece& piece, const std::string& name, const std::string& value);
    static Part::Place readPlace(const Attributes& attributes, const std::optional<Part::Place>& inner,
                                 glm::vec2 natural);

    void openViews(std::string_view names, Part& part);
    void closeViews(size_t count, std::string_view without);
    std::vector<Part::Binding> bind(std::string_view names);
    std::optional<Part::Binding> bindOne(const std::string& name);
    static std::string findMissing(const FieldType& type, const std::string& name, const View& view,
                                   const std::set<std::string>& without);

    Attributes readAttributes(pugi::xml_node xml, const Context& context) const;
    pugi::xml_node copyFilled(pugi::xml_node xml, const Context& context, pugi::xml_node into) const;

    std::string path_;
    std::string xml_;
    pugi::xml_document file_;
    pugi::xml_node current_;   // in the file itself, for messages
    std::vector<View> views_;  // those that are open, the outermost first
    int viewCount_ = 0;
};

}  // namespace engine
