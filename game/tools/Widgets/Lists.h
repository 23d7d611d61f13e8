/*
 * Declares the page of scrolling lists and the parts of its conversation. Lists sets up its four
 * scrollers itself, while Conversation is a component that fills itself in its own started().
 */
#pragma once

#include "engine/canvas/Text.h"
#include "framework/ugui/PageView.h"
#include "framework/ugui/ReuseScroll.h"
#include "framework/ugui/TableViewController.h"
#include "game/common/ui/DynamicScrollRect.h"
#include "game/common/ui/View.h"

namespace Ashgrove::Scenes::Widgets {

// A line of a conversation, as high as its text.
class Line : public ZORNFW::uGUI::TableViewCell<std::string> {
public:
    // Called for the entry at the index, which also decides the shade of the row.
    void UpdateContent(const std::string& text, int index) override;

private:
    engine::Ref<engine::Text> txt;
    FIELDS(txt)
};

// Makes its own sample texts and tells the base class how high each cell is.
class Conversation : public ZORNFW::uGUI::TableViewController<std::string> {
protected:
    void started() override;
    // Must follow the number of lines in the text at that index, or texts and cells wouldn't fit.
    float CellSizeAtIndex(int index) const override;
};

// All that is scrolled.
class Lists : public Utility::MVC::View {
protected:
    void started() override;

private:
    engine::Ref<ZORNFW::uGUI::ReuseScroll> rows, stops;
    engine::Ref<Utility::DynamicScrollRect> dynamic;
    engine::Ref<ZORNFW::uGUI::PageView> pages;
    FIELDS(rows, stops, dynamic, pages)
};

}  // namespace Ashgrove::Scenes::Widgets
