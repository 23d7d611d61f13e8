#pragma once

#include <memory>

#include "engine/canvas/ScrollView.h"

namespace Ashgrove::Utility {

// A long list of rows of different heights. Only those in the view exist: an adaptor makes and removes them.
class DynamicScrollRect : public engine::ScrollView {
public:
    class IListAdaptor {
    public:
        virtual ~IListAdaptor() = default;
        virtual int getOverCount() = 0;  // rows to look at above those that are there, when the list moves a little
        virtual int size() = 0;
        virtual float getTotalHeight() = 0;
        virtual float getHeight(int index) = 0;
        virtual float getTop(int index) = 0;  // down from the content's top
        virtual float getSpacing() = 0;       // behind each row
        // A row has its anchors and its pivot in the middle.
        virtual engine::Ref<engine::Node> create(int index) = 0;
        virtual void destroy(const engine::Ref<engine::Node>& row) = 0;
    };

    void initialize(std::shared_ptr<IListAdaptor> adaptor);
    // Looks for the visible rows among all, or near those that are there.
    void relayout();
    void updateLayout();
    void clear();

private:
    static constexpr float Epsilon = 0.0001f;
    struct Item {
        int index_;
        engine::Ref<engine::Node> rect_;
    };

    void search(int from);
    void keep(int first, int last);
    engine::Ref<engine::Node> make(int index, bool isFirst);
    void scrolled(float position);

    std::shared_ptr<IListAdaptor> adaptor_;
    std::vector<Item> items_;  // one after the other
    float prevPosition_ = 0;
};

}  // namespace Ashgrove::Utility
