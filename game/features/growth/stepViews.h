#pragma once

#include "engine/world/ComponentTable.h"
#include "framework/scene/Attribute.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/parts.h"
#include "game/common/ways/Destination.h"
#include "game/features/devil/skills.h"
#include "game/features/facility/Serif.h"
#include "game/features/growth/Selection.h"
#include "game/features/payment/Price.h"

namespace ZORNFW::Art::GUI {
class MaterialChanger;
}

// The views of the three scenes after OK.
namespace Ashgrove::Game::Growth {

// A view with a place in it that each way of growing fills with a template of its own.
class StepView : public engine::Component {
public:
    template <class Part>
    Ref<Part> fill(const std::string& path) {
        return ZORNFW::uGUI::Manager::Create<Part>(path, {.root = content});
    }
    // Lays a pop-up over the scene, such as an item's details.
    engine::Action<const Sys::Scene::Destination&> addScene;
    // A handler that does so with a skill's details.
    engine::Action<const Devil::SkillRef&> showsSkill();

protected:
    Ref<Node> content;
    FIELDS(content)
};

// What a devil is fed with. The line's value is a text, which may have icons in it, or a view of 200 by 44.
class MaterialsView : public engine::Component {
public:
    std::array<Ref<Node>, 5> btnRoot;
    Ref<engine::Text> txtCaption, decMoney;
    Ref<Node> valueRoot;
    FIELDS(btnRoot, txtCaption, decMoney, valueRoot)
};

// The guide and her question over a panel with no and yes. Its place for content is 560 by 230, unless it is made
// higher.
class ConfirmView : public StepView {
public:
    engine::Action<> onClickYes, onClickNo;
    engine::Action<const DevilRef&> onLongPress;  // shows that devil's details

    void Setup(const Facility::Serif::Data& line);
    void Clear();
    void SetBlocked(bool isBlocked);  // yes is grey, and can still be pressed to hear why
    void SetWords(const std::string& question, const std::string& yes);
    void setContentHeight(float height);

    // The usual content: the materials in a row, and below them a line with this caption, whose value is left open.
    Ref<MaterialsView> showMaterials(const Selection& selection, const Duties& duties, const std::string& caption);
    // The same with a price, and the player's macca at the top of the screen.
    void showMaterials(const Selection& selection, const Duties& duties, const Payment::Price& price);

    Ref<engine::Button> btnYes;

private:
    Ref<engine::Button> btnNo;
    Ref<ZORNFW::Art::GUI::MaterialChanger> grey;
    Ref<Node> charaRoot, panel;
    Ref<engine::Text> charaTxt;
    FIELDS_BEFORE(StepView, btnYes, btnNo, grey, charaRoot, panel, charaTxt)

    Ref<Node> purse_;
};

// Over the stage's show. The button can be pressed once.
class SkipView : public engine::Component {
public:
    engine::Action<> onClickSkip;

protected:
    void created() override;

private:
    Ref<engine::Button> btnSkip;
    FIELDS(btnSkip)
};

// The devil stands between y = 230 and 640 from the top; the content's place is all below the banner and above Next.
class ResultView : public StepView {
public:
    // Lets the content come in.
    Routine entry();
    // The word of success over the devil.
    void announce(const std::string& key, bool isGreat = false);
    // Whether the player has tapped anywhere, to have it over sooner.
    bool isHurried() const { return isHurried_; }

protected:
    void created() override;

private:
    Ref<Node> trnMsgRoot;
    Ref<engine::Button> btnHurry;
    Ref<engine::Animator> anim;
    FIELDS_BEFORE(StepView, trnMsgRoot, btnHurry, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::anyEvent}};

    bool isHurried_ = false;
};

}  // namespace Ashgrove::Game::Growth
