#pragma once

#include <deque>

#include "engine/templates/Template.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/ToastItem.h"

namespace Ashgrove::Common::UI {

// What all toasts have in common, whatever is written on their banners.
class ToastList : public engine::Component {
public:
    void initialize(float splitTime, float gap);
    void destroy() { node().destroy(); }
    // Takes all banners away, and those that wait as well.
    void clear();

protected:
    void update() override;

    engine::Ref<ToastItem> take();  // an idle banner, in the place where new ones enter
    void add(const engine::Ref<ToastItem>& item);

    std::shared_ptr<const engine::Template> itemPrefab_;
    engine::Ref<engine::Node> root_;
    FIELDS(itemPrefab_, root_)

private:
    using Items = std::deque<engine::Ref<ToastItem>>;
    void retire(Items& items);  // the first

    Items newList_, dispList_;                          // waiting and on the screen, the oldest first
    std::vector<engine::Ref<ToastItem>> reservedList_;  // idle
    float firstY_ = 0;                                  // where the newest rests
    float time_ = 0;                                    // since the last one entered
    float addSplitTime_ = 0, gap_ = 0, moveSpeed_ = 0;
};

// A list of banners that come in one after the other, each pushing the older ones up, and go by themselves.
//
//     class BattleInfo : public Toast<BattleInfo, BattleInfoItem, std::string> { ... };
//     info = BattleInfo::create(parent, "battle", "battle_info", "Prefabs/Battle/UI/");
//     info->initialize(0.2f, 28);
//     info->addItem(line);
template <class T, class Item, class Data>
class Toast : public ToastList {
public:
    using ToastList::initialize;

    // The parent's child of that name, made of the template UIPath + name when there is none yet.
    static engine::Ref<T> create(const engine::Ref<engine::Node>& parent, const std::string& groupName,
                                 const std::string& name, const std::string& UIPath) {
        if (const auto found = parent->find(name)) return found->template get<T>();
        return ZORNFW::uGUI::Manager::Create<T>(UIPath + name, {.group = groupName, .root = parent, .name = name});
    }
    using ToastList::destroy;
    static void destroy(const engine::Ref<engine::Node>& parent, const std::string& name) {
        if (const auto found = parent->find(name)) found->destroy();
    }

    void addItem(const Data& data) {
        const auto item = take();
        initialize(static_cast<Item&>(*item), data);
        add(item);
    }

protected:
    virtual void initialize(Item& item, const Data& data) = 0;
};

}  // namespace Ashgrove::Common::UI
