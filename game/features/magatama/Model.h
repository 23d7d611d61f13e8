#pragma once

#include "game/features/devil/devils.h"
#include "game/features/magatama/rules.h"
#include "game/features/sortfilter/Choices.h"
#include "game/features/tutorial/Course.h"

namespace Ashgrove::Game::Magatama {

constexpr int allParts = 0;

enum class MagaSort { Series, Rarity, ObtainDate, Lv };

// The stones that no devil wears, as one screen and the confirmations over it know them.
class Model {
public:
    // Also fills the box of devils and the purse from it.
    explicit Model(std::shared_ptr<MagatamaResponse> reply);

    const std::shared_ptr<MagatamaResponse> res;
    SortFilter::Choices choices;
    DevilRef base_devil;  // the box's own record; none on the list

    // The lesson that fits, enhances and removes a stone of its own, which lies aside while it isn't on.
    bool isGuided() const;

    Stones SortedMaga(int part) const;
    Stones GetMagatama(const std::vector<int64_t>& uniqs) const;  // in the order of the stock
    int GetMagatamaPartNum(int part) const;
    Prices prices() const;

    bool IsNewMaga(int64_t uniq) const;
    void SetMagaChecked(int64_t uniq);
    const std::vector<int64_t>& GetUsedMaga() const { return used_maga_; }  // that were new when the screen opened

    // The server has agreed.
    void OnMagaSet(const DevilRef& devil, const StoneRef& stone);
    void OnMagaRemove(const DevilRef& devil, const StoneRef& stone, int macca);
    void OnMagaEnhance(const SCMagatama& stone, const DevilRef& wearer, int macca);
    void OnMagaSold(const Stones& stones, int price);

private:
    Stones& stock() const { return res->mgtms.entries(); }
    Stones loose() const;

    const std::shared_ptr<Tutorial::Course> course_ = Tutorial::Course::ofVisit();
    std::vector<int64_t> used_maga_;
};

}  // namespace Ashgrove::Game::Magatama
