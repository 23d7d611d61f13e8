#pragma once

#include "game/features/helper/order.h"
#include "game/features/social/PersonView.h"
#include "game/features/sortfilter/Button.h"

namespace Ashgrove::Game::Helper {

// A player who would help, with the devil that they lend.
class ItemView : public engine::Component {
public:
    void Setup(const Http::Party::SCHelper& helper);

    Ref<engine::Button> btn;
    Ref<Social::PersonView> person;

private:
    Ref<Node> goDecide, goLock;
    Ref<engine::Text> txtPoint;
    FIELDS(btn, person, goDecide, goLock, txtPoint)
};

// All who would help, below the line for going without. A line's node is called "helper_" and its place, from 0.
class View : public engine::Component {
public:
    engine::Action<const HelperRef&> onClickHelper, onDevil, onFriend;

    void SetupHelper(const Helpers& helpers, int helperMax, SortFilter::Choices& choices);
    Ref<Node> firstLine() const { return lines_.empty() ? Ref<Node>() : lines_.front(); }

    Ref<SortFilter::Button> sortFilterButton;
    Ref<engine::Button> btnSkip;

private:
    Ref<Node> trsContentRoot;
    Ref<engine::Text> txtNum;
    FIELDS(sortFilterButton, btnSkip, trsContentRoot, txtNum)

    std::vector<Ref<Node>> lines_;
};

}  // namespace Ashgrove::Game::Helper
