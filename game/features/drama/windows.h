#pragma once

#include "engine/world/ComponentTable.h"
#include "engine/world/Listed.h"
#include "framework/scene/BackKey.h"
#include "framework/ugui/TableViewController.h"
#include "game/common/ui/parts.h"
#include "game/features/drama/DramaContext.h"

namespace Ashgrove::Http::Summoner {
struct SCSummoner;
}

// What a story opens over its stage.
namespace Ashgrove::Game::Drama {

// One answer to a question.
class DramaSelectItem : public engine::Component {
public:
    static Ref<DramaSelectItem> Create(const Ref<Node>& root, const std::string& text);
    engine::Action<> onSelect;

    // Lights up towards law or chaos, and ends when it has gone.
    Routine take(int points);
    void Close() { anim->trigger("out"); }

private:
    Ref<engine::Button> btn;
    Ref<engine::Text> btn_text;
    Ref<engine::Animator> anim;
    FIELDS(btn, btn_text, anim)
    static constexpr const char* gone = "drama_choice_button_out";
    static constexpr engine::Awaited awaited[] = {{"anim", "out"},
                                                  {"anim", "neutral", engine::noEvent, gone},
                                                  {"anim", "law", engine::noEvent, gone},
                                                  {"anim", "chaos", engine::noEvent, gone}};
};

// A question, the player's own figure, and up to four answers.
class DramaSelect : public engine::Component {
public:
    static Ref<DramaSelect> Create(const Ref<Node>& root, const DramaContext& story, int question);
    int answer() const { return answer_; }           // from 1, as soon as it is tapped
    bool isAnswered() const { return isAnswered_; }  // and its button has gone

private:
    Routine choose(size_t index, int points);

    Ref<Node> trs_player, trs_question, trs_answers;
    Ref<engine::Animator> anim;
    FIELDS(trs_player, trs_question, trs_answers, anim)

    std::vector<Ref<DramaSelectItem>> items_;
    int answer_ = 0;
    bool isAnswered_ = false;
};

// A summoner joins the player, or awakens.
class DramaSummoner : public engine::Component {
public:
    static Ref<DramaSummoner> CreateGet(const Ref<Node>& root, int id, const std::string& face);
    static Ref<DramaSummoner> CreateAwake(const Ref<Node>& root, const Http::Summoner::SCSummoner& summoner,
                                          const std::string& face);
    bool isClosed() const { return isClosed_; }

private:
    static Ref<DramaSummoner> create(const std::string& name, const Ref<Node>& root, int id, const std::string& face);

    Ref<engine::Button> btnWall, btn_next;
    Ref<Node> summoner_root;
    Ref<engine::Text> name_, before_sp, after_sp, skill_name, skill_desc;
    FIELDS(btnWall, btn_next, summoner_root, name_, before_sp, after_sp, skill_name, skill_desc)

    bool isClosed_ = false;
};

// A tutorial's message; the next one takes its place in the same box.
class DramaTutorialSYSMSG : public engine::Component {
public:
    static Ref<DramaTutorialSYSMSG> Create(const Ref<Node>& root, const std::string& text);
    void SetText(const std::string& text);
    bool isUnseen() const { return anim->state() == "entry" && anim->normalizedTime() < 0.5f; }  // before it fades in
    bool isAtRest() const { return anim->state() == "drama_sysmsg_stay"; }

private:
    void write(const std::string& text);

    Ref<engine::Text> sysmsg;
    Ref<engine::Animator> anim;
    FIELDS(sysmsg, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "update", engine::noEvent, "drama_sysmsg_stay"}};
};

// An explanation with pictures, which can be closed once its last page was seen.
class IllustratedView : public engine::Component, public ZORNFW::Scene::IBackKey {
public:
    struct Page {
        std::string picture, title, sub_title, msg;
    };
    static Ref<IllustratedView> Create(const Ref<Node>& root, std::vector<Page> pages);
    void OnBackKey() override;

private:
    void turnTo(size_t index);

    Ref<engine::RawImage> image;
    Ref<engine::Image> emblem;
    Ref<Node> goEmblem;  // for a page without a picture of its own
    Ref<engine::Button> btn_nextpage, btn_backpage, btn_close;
    Ref<engine::Text> title, sub_title, msg, page;
    FIELDS(image, emblem, goEmblem, btn_nextpage, btn_backpage, btn_close, title, sub_title, msg, page)

    std::vector<Page> pages_;
    size_t page_idx = 0;
};

// The button in the corner, which folds out into auto, log and skip.
class DramaMenu : public engine::Component {
public:
    static Ref<DramaMenu> Create(const Ref<Node>& root);
    engine::Action<> onClickLog, onClickSkip;
    engine::Action<bool> onAuto;

    void toggle() { setOpen(!isOpen_); }
    void EnableButtonSkip(bool enable) { buttonSkip_->setInteractable(enable); }

private:
    void setOpen(bool isOpen);
    void setAuto(bool isAuto);

    Ref<engine::Button> buttonMenu_, buttonLog_, buttonAuto_, buttonSkip_, buttonStopAuto_;
    Ref<engine::Animator> anim;
    FIELDS(buttonMenu_, buttonLog_, buttonAuto_, buttonSkip_, buttonStopAuto_, anim)
    static constexpr engine::Awaited awaited[] = {
        {"anim", "entry"},
        {"anim", "out"},
        {"anim", "preseed"},
        {"anim", "close_preseed", engine::noEvent, "drama_menu_button_normal"}};

    engine::Listed<DramaMenu> listed_{this};
    bool isOpen_ = false, isAuto_ = false;
};

class DramaTextLogItem : public ZORNFW::uGUI::TableViewCell<DramaContext::TextHistory> {
public:
    void UpdateContent(const DramaContext::TextHistory& line, int) override;

private:
    Ref<engine::Text> text_;
    FIELDS(text_)
};

class DramaTextLogTable : public ZORNFW::uGUI::TableViewController<DramaContext::TextHistory> {
public:
    void Setup(const std::vector<DramaContext::TextHistory>& lines, const Ref<engine::Text>& ruler);

protected:
    float CellSizeAtIndex(int index) const override;

private:
    std::vector<float> heights_;
};

// All that was said so far, with the newest in view.
class DramaTextLog : public engine::Component, public ZORNFW::Scene::IBackKey {
public:
    static Ref<DramaTextLog> Create(const Ref<Node>& root, const std::vector<DramaContext::TextHistory>& history);
    void OnBackKey() override { node().destroy(); }

private:
    Ref<DramaTextLogTable> tableView;
    Ref<engine::Text> ruler;
    Ref<engine::Button> btnBack_;
    FIELDS(tableView, ruler, btnBack_)
};

}  // namespace Ashgrove::Game::Drama
