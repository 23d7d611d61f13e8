#pragma once

#include "game/features/mascot/BobbetView.h"

namespace Ashgrove::Game::Faq {

// The mascot before a board, on which he explains something with pictures. Its button skips all of it, and a tap
// hurries what moves.
class FaqView : public LoginBonus::BobbetView {
public:
    static Ref<FaqView> Create(const LoginBonus::SkipRef& skip);

    void SetTitle(const std::string& key) { txtFaqTitle->setText(GetText(key)); }
    Routine EntryFaq() { return play("start_entry", START_ENTRY_DONE); }
    Routine EntryTopic();
    // Only while a topic stands.
    Routine DispSS(std::string ss);
    Routine OutFaq() { return leave("out"); }
    Routine SkipFaq() { return leave("skip"); }

private:
    enum FaqEvent { CHANGE_SS = 1, CHANGE_SS_DONE, START_ENTRY_DONE, TOPIC_ENTRY_DONE, OUT };

    Routine play(std::string trigger, FaqEvent end);
    Routine leave(std::string trigger);
    void ChangeRimg();

    Ref<engine::Animator> animFaq;
    std::array<Ref<engine::RawImage>, 2> rimgSS;
    Ref<engine::Text> txtFaqTitle;
    Ref<engine::Button> btnSkip, hurryArea;
    FIELDS_BEFORE(BobbetView, animFaq, rimgSS, txtFaqTitle, btnSkip, hurryArea)
    static constexpr engine::Awaited awaited[] = {{"animFaq", "start_entry", START_ENTRY_DONE},
                                                  {"animFaq", "topic_entry", TOPIC_ENTRY_DONE},
                                                  {"animFaq", "topic_change", CHANGE_SS_DONE},
                                                  {"animFaq", "out", OUT},
                                                  {"animFaq", "skip", OUT}};

    LoginBonus::SkipRef skip_;
    size_t idxRimg_ = 0;  // the one in front
    bool hasTopic_ = false;
};

}  // namespace Ashgrove::Game::Faq
