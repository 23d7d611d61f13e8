#pragma once

#include "game/scenes/Facility/CharasView.h"

namespace Ashgrove::Scenes::Facility {

using Http::Facility::SCFacility;

// The town on its hill: a house for each facility, and over the producers a bubble while there is something to collect.
class View : public engine::Component {
public:
    engine::Action<int> onFacility;  // by its id

    // The records stay the caller's, who says when one has changed.
    void Setup(const Http::Array<SCFacility>& facilities);
    void UpdateBadges();
    // From now on a producer that has something shows its bubble.
    void ShowStores() { run(watchStores()); }
    void TakeResource(int id, int value);
    // None when the town has no place for it.
    Ref<Node> building(int id) const;
    Ref<Node> bubble(int id) const;

    Ref<CharasView> charasView;

private:
    struct Building {
        Ref<engine::Button> btn;
        Ref<engine::Text> txtName;
        Ref<Node> goBadge;
        FIELDS(btn, txtName, goBadge)
    };
    struct ResourceFacility {
        Ref<engine::Button> btn;
        Ref<engine::Animator> anim;
        Ref<Node> trsMax;
        Ref<engine::Text> txtNum;
        FIELDS(btn, anim, trsMax, txtNum)
        bool isDisp = false;
    };
    static constexpr float collectionInterval = 2;  // seconds
    static constexpr std::array<int, 3> producers = {7, 8, 10};

    Routine watchStores();
    void showEvents();
    static size_t storeOf(int id) { return size_t(std::ranges::find(producers, id) - producers.begin()); }

    std::vector<Building> buildings;                        // by id, from 1
    std::array<ResourceFacility, producers.size()> stores;  // in the order of the producers
    Ref<engine::RawImage> rimg;
    Ref<engine::Animator> anim;
    Ref<Node> trsEventBadge, trsTicker;
    FIELDS(charasView, buildings, stores, rimg, anim, trsEventBadge, trsTicker)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    Http::Array<SCFacility> facilities_;
};

}  // namespace Ashgrove::Scenes::Facility
