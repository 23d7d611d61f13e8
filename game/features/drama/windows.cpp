/*
 * Makes the windows that a story opens over its stage: choices, summoners, tutorial boxes, the
 * menu and the log. Each Create loads a prefab, fills it in and connects its buttons. The windows
 * don't steer the story themselves: choices and summoners set a flag when they are done, and the
 * menu calls the actions that its owner has set. The illustrated pages and the log also mount
 * themselves for the back key.
 */
#include "game/features/drama/windows.h"

#include "engine/animation/waits.h"
#include "engine/assets/Resources.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/ScrollView.h"
#include "framework/ab/Manager.h"
#include "framework/ugui/Manager.h"
#include "framework/ugui/TextManager.h"
#include "game/common/labels/icons.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/chara/View.h"
#include "game/features/drama/DramaTextBox.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/master/master.h"
#include "game/http/summoner/records.h"

namespace Ashgrove::Game::Drama {
namespace {

template <class Window>
Ref<Window> openWindow(const std::string& name, const Ref<Node>& root) {
    return ZORNFW::uGUI::Manager::Create<Window>("Prefabs/Drama/" + name, {.root = root});
}

constexpr auto setRichText = ZORNFW::uGUI::TextManager::SetTextRaw;

// The speaker above their words.
std::string inLog(const DramaContext::TextHistory& line) {
    // Used for measuring as well as for showing a line, so the heights in the table fit what its
    // cells contain.
    return line.name.empty() ? line.text : "[cus color=gold]" + line.name + "[cus color=end]\n" + line.text;
}

}  // namespace

Ref<DramaSelectItem> DramaSelectItem::Create(const Ref<Node>& root, const std::string& text) {
    const auto item = openWindow<DramaSelectItem>("drama_choice_button", root);
    setRichText(item->btn_text, text);
    // Looks up onSelect at the click, not here, so the owner can set it after the item has been
    // created.
    item->btn->onClick.add([item] { item->onSelect(); });
    return item;
}

// Sound and animation start with the call itself; what it returns only waits until the button is
// gone.
Routine DramaSelectItem::take(int points) {
    using enum Sound::SE_SYS_CMN;
    const auto [clip, cue] = points < 0   ? std::pair("chaos", SYS_SELECTOR_LNC_DOWN)
                             : points > 0 ? std::pair("law", SYS_SELECTOR_LNC_UP)
                                          : std::pair("neutral", SYS_SELECTOR_DEC);
    Sys::Sound::SE::Player::Play(cue);
    anim->trigger(clip);
    return engine::reached(anim, gone);
}

Ref<DramaSelect> DramaSelect::Create(const Ref<Node>& root, const DramaContext& story, int question) {
    const auto view = openWindow<DramaSelect>("drama_question", root);
    const auto earlier = story.GetSelect(question);
    for (const auto& selection : story.selections) {
        const size_t index = view->items_.size();
        // An answer that was already given earlier brings no points again. If the second was
        // chosen then, select is 2, and index 1 gets 0 and the neutral animation, while the others
        // keep their points.
        const int points = earlier && earlier->select == int(index + 1) ? 0 : selection.player_attr;
        view->items_.push_back(DramaSelectItem::Create(view->trs_answers, selection.text));
        view->items_.back()->onSelect = [=] { view->run(view->choose(index, points)); };
    }
    // Repeats the words that the question follows, complete at once and without an arrow, since a
    // tap leads nowhere here.
    if (const auto& [name, text] = story.lastTalk; !text.empty())
        DramaTextBox::CreateWithoutNextArrow(view->trs_question, DramaTextBox::POS_LEFT, {text, name})->ShowAll();
    // Whoever has no name yet hasn't said either what they look like.
    if (const auto& player = *PlayerInfo::Model::User; !player.name.empty())
        Chara::View::Load(player.gnd == 0 ? "male" : "female", view->trs_player, "face_01");
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SYS_SELECTOR_IN);
    return view;
}

Routine DramaSelect::choose(size_t index, int points) {
    // The first click counts. The other buttons can still be hit while they close, and would
    // otherwise change the answer.
    if (answer_ > 0) co_return;
    // Counts from 1, because 0 stands for no answer yet.
    answer_ = int(index + 1);
    for (const auto& item : items_)
        if (item != items_[index]) item->Close();
    co_await items_[index]->take(points);
    co_await engine::reached(anim, "drama_choices_stay");
    // Set only after both animations, later than answer_, so whoever waits for it doesn't cut them
    // off.
    isAnswered_ = true;
}

Ref<DramaSummoner> DramaSummoner::create(const std::string& name, const Ref<Node>& root, int id,
                                         const std::string& face) {
    const auto view = openWindow<DramaSummoner>(name, root);
    // For an unknown id picture and name stay as the prefab has them, and the window can still be
    // closed.
    if (const auto summoner = Common::Context::FindSummoner(id)) {
        Chara::View::Create(summoner->img, view->summoner_root, face);
        view->name_->setText(summoner->HN());
    }
    // Either button only raises the flag; the window itself stays until its owner removes it.
    for (const auto& button : {view->btnWall, view->btn_next}) button->onClick.add([view] { view->isClosed_ = true; });
    return view;
}

Ref<DramaSummoner> DramaSummoner::CreateGet(const Ref<Node>& root, int id, const std::string& face) {
    Sys::Sound::SE::Player::Play(Sound::SE_DRAMA_CMN::PARTY_JOIN);
    return create("drama_get_summoner", root, id, face);
}

Ref<DramaSummoner> DramaSummoner::CreateAwake(const Ref<Node>& root, const Http::Summoner::SCSummoner& summoner,
                                              const std::string& face) {
    const auto view = create("drama_awake_summoner", root, summoner.id, face);
    if (const auto master = Common::Context::FindSummoner(summoner.id)) {
        // The record already contains the gain, so the old value is worked out backwards: 120 now
        // with 20 gained shows 100 and 120.
        view->before_sp->setText(std::to_string(summoner.skl_p - master->awaken_skl_p));
        view->after_sp->setText(std::to_string(summoner.skl_p));
    }
    const auto gained = summoner.lineup.find(&Http::SummonerSkill::SCSummonerSkillLineup::is_awaken, true);
    // Without an awakened skill in the lineup, or without a master entry for it, the skill texts
    // stay untouched.
    if (const auto skill = gained ? Common::Context::FindSummonerSkill(gained->id) : nullptr) {
        view->skill_name->setText(skill->name);
        setRichText(view->skill_desc, skill->desc);
    }
    return view;
}

Ref<DramaTutorialSYSMSG> DramaTutorialSYSMSG::Create(const Ref<Node>& root, const std::string& text) {
    const auto box = openWindow<DramaTutorialSYSMSG>("drama_tutorial_sysmsg", root);
    box->write(text);
    return box;
}

void DramaTutorialSYSMSG::SetText(const std::string& text) {
    // Written before the animation starts, so the box already has its new height when it plays.
    // Create writes without this animation.
    write(text);
    anim->play("drama_sysmsg_update");
}

void DramaTutorialSYSMSG::write(const std::string& text) {
    constexpr float frame = 72;
    setRichText(sysmsg, text);
    // Measured after the text is set, since the height depends on it. A text of 30 gives max(30,
    // 48) + 72 = 120, one of 100 gives 172.
    node().rect()->setSize({node().rect()->size().x, std::max(sysmsg->preferredHeight(), 48.0f) + frame});
}

Ref<IllustratedView> IllustratedView::Create(const Ref<Node>& root, std::vector<Page> pages) {
    const auto view = openWindow<IllustratedView>("tutorial_illustration_dialog", root);
    view->pages_ = std::move(pages);
    // Neither button checks the range: turnTo hides this one on the last page and the other on the
    // first.
    view->btn_nextpage->onClick.add([view] { view->turnTo(view->page_idx + 1); });
    view->btn_backpage->onClick.add([view] { view->turnTo(view->page_idx - 1); });
    view->btn_close->onClick.add([view] { view->node().destroy(); });
    // Needs at least one page, as at() throws for an empty list.
    view->turnTo(0);
    ZORNFW::Scene::BackKey::Mount(*view);
    return view;
}

void IllustratedView::turnTo(size_t index) {
    const Page& shown = pages_.at(page_idx = index);
    const bool isLast = index + 1 == pages_.size();
    title->setText(shown.title);
    sub_title->setText(shown.sub_title);
    sub_title->node().setActive(!shown.sub_title.empty());
    setRichText(msg, shown.msg);
    page->setText(GetText("game_num_slash_max", int(index + 1), int(pages_.size())));
    btn_backpage->node().setActive(index > 0);
    btn_nextpage->node().setActive(!isLast);
    // Reaching the last page makes closing possible, and turning back doesn't take it away again.
    if (isLast) btn_close->setInteractable(true);

    const std::string file = GetImageFilePath(Common::Static::Icon::DramaIllustrated, shown.picture);
    // Without a loaded drawing the emblem takes its place, with the icon of the same name or,
    // failing that, the book.
    const bool isDrawn = ZORNFW::Ab::Manager::GetData(file) != nullptr;
    image->node().setActive(isDrawn);
    if (isDrawn) Common::UI::showPicture(image, file);
    goEmblem->setActive(!isDrawn);
    const auto icon = engine::Resources::sprite("ui/icons/" + shown.picture);
    emblem->setSprite(icon ? icon : engine::Resources::sprite("ui/icons/book"));
}

void IllustratedView::OnBackKey() {
    // The back key obeys the same condition as the button, so the pages can't be left early that
    // way.
    if (btn_close->isInteractable()) node().destroy();
}

Ref<DramaMenu> DramaMenu::Create(const Ref<Node>& root) {
    const auto menu = openWindow<DramaMenu>("drama_menu_btn", root);
    menu->buttonMenu_->onClick.add([menu] { menu->toggle(); });
    menu->buttonAuto_->onClick.add([menu] { menu->setAuto(!menu->isAuto_); });
    menu->buttonStopAuto_->onClick.add([menu] { menu->setAuto(false); });
    // Log and skip close the menu too, besides what they do below.
    for (const auto& button : {menu->buttonLog_, menu->buttonSkip_})
        button->onClick.add([menu] { menu->setOpen(false); });
    menu->buttonLog_->onClick.add([menu] { menu->onClickLog(); });
    menu->buttonSkip_->onClick.add([menu] { menu->onClickSkip(); });
    menu->anim->play("entry");
    return menu;
}

void DramaMenu::setOpen(bool isOpen) {
    // Plays only on a real change, so closing a closed menu is harmless. While auto runs it closes
    // with "out", otherwise with "close_preseed".
    if (std::exchange(isOpen_, isOpen) != isOpen) anim->play(isOpen ? "preseed" : isAuto_ ? "out" : "close_preseed");
    // Auto can be stopped from outside the menu only while it runs and the menu is shut.
    buttonStopAuto_->node().setActive(!isOpen && isAuto_);
}

void DramaMenu::setAuto(bool isAuto) {
    // Stored before setOpen, which chooses its animation and the stop button by it.
    isAuto_ = isAuto;
    // For a closed menu setOpen sees no change and plays nothing, so the animation has to start
    // here. An open one gets its animation from setOpen.
    if (!isOpen_) anim->play(isAuto ? "out" : "entry");
    setOpen(false);
    buttonAuto_->node().below<engine::Text>(true).front()->setText(GetText(isAuto ? "drama_stop_auto" : "drama_auto"));
    onAuto(isAuto);
}

void DramaTextLogItem::UpdateContent(const DramaContext::TextHistory& line, int) { setRichText(text_, inLog(line)); }

void DramaTextLogTable::Setup(const std::vector<DramaContext::TextHistory>& lines, const Ref<engine::Text>& ruler) {
    constexpr float margin = 40, minSize = 76;
    tableData = lines;
    for (const auto& line : lines) {
        setRichText(ruler, inLog(line));
        // A line of 30 would give 70 and is raised to 76; one of 100 gives 140. Heights are
        // appended in the order of the lines, so Setup expects a fresh table.
        heights_.push_back(std::max(ruler->preferredHeight() + margin, minSize));
    }
    UpdateContents();
    CachedScrollRect().setNormalizedPosition({0, 0});
    // The cells are updated once more because the jump has changed which lines are in view.
    UpdateContents();
}

float DramaTextLogTable::CellSizeAtIndex(int index) const {
    // A negative index turns into a huge number in the cast, so this one test covers both ends.
    return size_t(index) < heights_.size() ? heights_[size_t(index)] : 0;
}

Ref<DramaTextLog> DramaTextLog::Create(const Ref<Node>& root, const std::vector<DramaContext::TextHistory>& history) {
    const auto log = openWindow<DramaTextLog>("drama_text_log", root);
    log->tableView->Setup(history, log->ruler);
    // The button takes the same way out as the back key.
    log->btnBack_->onClick.add([log] { log->OnBackKey(); });
    ZORNFW::Scene::BackKey::Mount(*log);
    return log;
}

}  // namespace Ashgrove::Game::Drama
