/*
 * Declares the page of a login bonus and the items it is made of, one for each day shown. A page
 * comes from one of the public Create overloads, already filled, and is then played through Entry,
 * PlayStamp, PlayNextStamp and Out. The SkipRef passed to each of these lets a running animation
 * be hurried.
 */
#pragma once

#include "game/common/sound/effects.h"
#include "game/features/mascot/Skip.h"
#include "game/http/loginbonus/records.h"

namespace Ashgrove::Game::LoginBonus {

// One day of a cycle: its prize, its stamp, and the mark that it comes tomorrow.
class ItemView : public engine::Component {
public:
    // NONE switches both special frames off.
    enum class FrameType { NONE, DAY5, LAST };

    // The item may be null. isDispStamp shows the stamp at once, without its animation.
    void Setup(const std::shared_ptr<Http::Prize::SCPrize>& item, int day, FrameType frameType, bool isDispStamp);
    Routine PlayStampIcon(SkipRef skip);
    Routine PlayNextIcon(SkipRef skip);

private:
    Ref<engine::Animator> animStamp, animNext;
    Ref<Node> trsItemRoot, trsFrameDay5, trsFrameLast;
    Ref<engine::Text> txtDay;
    FIELDS(animStamp, animNext, trsItemRoot, trsFrameDay5, trsFrameLast, txtDay)
    static constexpr engine::Awaited awaited[] = {{"animStamp", "entry", engine::anyEvent},
                                                  {"animNext", "entry", engine::anyEvent}};
};

// The days of one bonus, stamped up to yesterday.
class PageBaseView : public engine::Component {
public:
    static Ref<PageBaseView> Create(const Http::LoginBonus::SCLoginBonusRegular& regular, const Ref<Node>& parent);
    static Ref<PageBaseView> Create(const Http::LoginBonus::SCLoginBonusEvent& evt, const Ref<Node>& parent);
    static Ref<PageBaseView> Create(const Http::LoginBonus::SCLoginBonusLimited& limited, const Ref<Node>& parent);

    Routine Entry(SkipRef skip) { return playHurried(anim, "entry", skip); }
    Routine Out(SkipRef skip) { return playHurried(anim, "out", skip); }
    // Each is passed over for a day that isn't on the page.
    Routine PlayStamp(SkipRef skip);
    Routine PlayNextStamp(SkipRef skip);

private:
    static Ref<PageBaseView> Create(const std::string& path, const Ref<Node>& parent, Sound::SE_SYS_CMN stampSound);
    // Fills a new page, once. isFrameGold turns on the frames of each fifth day and of the last.
    void SetupItems(const Http::LoginBonus::SCLoginBonusBase& bonus, bool isFrameGold);
    Ref<ItemView> itemOf(int day) const;

    Ref<engine::Animator> anim;
    Ref<Node> trsItems, trsDevil;
    Ref<engine::Text> txtCaptionValue, txtTerm, txtTitle;
    Ref<engine::RawImage> imgBg;
    // The most days that a page shows; SetupItems drops the rest.
    int slots = 10;
    FIELDS(anim, trsItems, trsDevil, txtCaptionValue, txtTerm, txtTitle, imgBg, slots)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry", engine::anyEvent},
                                                  {"anim", "out", engine::anyEvent}};

    // In the order of the days: day 1 is at index 0.
    std::vector<Ref<ItemView>> itemViews_;
    // Counted from 1; the 0 before SetupItems matches no item.
    int today_ = 0;
    Sound::SE_SYS_CMN stampSound_ = Sound::SE_SYS_CMN::BBV_BONUS_CHECK;
};

}  // namespace Ashgrove::Game::LoginBonus
