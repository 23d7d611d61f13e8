/*
 * Keeps the server's reply as the one record of the loose stones and answers the screen's
 * questions from it. The constructor passes the devils and the money on to the box and the purse.
 * Lists are copies of the stock, built anew at each call, but their refs point at the same stones.
 * The OnMaga methods carry an agreed change into the stock, the box and the purse.
 */
#include "game/features/magatama/Model.h"

#include "framework/time/Manager.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/define/Tutorial.h"

namespace Ashgrove::Game::Magatama {

namespace {

int64_t sortKey(const SCMagatama& stone, MagaSort sort) {
    switch (sort) {
        case MagaSort::Rarity:
            return rarityOf(stone);
        case MagaSort::ObtainDate:
            return stone.uniq;
        case MagaSort::Lv:
            return stone.lv;
        default:
            // A stone whose BD() is empty counts as series 0.
            return stone.BD() ? stone.BD()->series : 0;
    }
}

auto fitsOn(int part) {
    return [part](const StoneRef& stone) { return part == allParts || stone->part == part; };
}

void setMacca(int macca) { PlayerInfo::Model::set(PlayerInfo::ResourceType::Gold, macca); }

}  // namespace

Model::Model(std::shared_ptr<MagatamaResponse> reply)
    : res(std::move(reply)),
      choices({"MagaSort", "MagaOrder"}, {.sorts = SortFilter::textsOf({"magatama_sort_series", "magatama_sort_rarity",
                                                                        "magatama_sort_obt", "magatama_sort_lv"})}) {
    devilBox().SetOwnDevils(res->stock, res->devil_max);
    if (res->money) setMacca(res->money->num);
    // Null entries go first, since the methods below dereference the stones without a check.
    std::erase(stock(), nullptr);
    if (isGuided()) std::ranges::sort(stock(), {}, &SCMagatama::uniq);
}

bool Model::isGuided() const { return course_->isOn(Server::Define::Tutorial::INGAME_BUILDUP_MAGATAMA); }

Stones Model::loose() const {
    Stones stones = stock();
    // Outside the guided lesson a lent stone is neither listed nor counted.
    if (!isGuided()) std::erase_if(stones, [this](const StoneRef& stone) { return course_->isLent(*stone); });
    return stones;
}

Stones Model::SortedMaga(int part) const {
    Stones stones = loose();
    // While a lesson is on, neither the part nor the player's sorting counts; the lent stone, if
    // listed, trades places with the first. In an empty list nothing is found, so stones[0] isn't
    // touched.
    if (course_->isOn()) {
        if (const auto shown = std::ranges::find(stones, course_->lentStone()); shown != stones.end())
            std::swap(*shown, stones[0]);
        return stones;
    }
    std::erase_if(stones, std::not_fn(fitsOn(part)));
    // sortIndex is cast to MagaSort below, so the sorts named in the constructor must keep the
    // order of that enum.
    const SortFilter::Choice choice = choices.get();
    // Descending order negates the key, which keeps equal stones in stock order: rarities 3, 5, 3
    // become -3, -5, -3 and are listed as 5, 3, 3.
    std::ranges::stable_sort(stones, {}, [&](const StoneRef& stone) {
        return (choice.ascend ? 1 : -1) * sortKey(*stone, MagaSort(choice.sortIndex));
    });
    return stones;
}

Stones Model::GetMagatama(const std::vector<int64_t>& uniqs) const {
    Stones stones = loose();
    std::erase_if(stones, [&](const StoneRef& stone) { return std::ranges::find(uniqs, stone->uniq) == uniqs.end(); });
    return stones;
}

int Model::GetMagatamaPartNum(int part) const { return int(std::ranges::count_if(loose(), fitsOn(part))); }

Prices Model::prices() const { return Prices::at(ZORNFW::Common::Time::Manager::clientTime(), *res); }

bool Model::IsNewMaga(int64_t uniq) const { return std::ranges::count(res->new_mgtms, uniq) > 0; }

void Model::SetMagaChecked(int64_t uniq) {
    // Only a stone that was still marked new is noted, so a second call for it adds nothing.
    if (std::erase(res->new_mgtms.entries(), uniq) > 0) used_maga_.push_back(uniq);
}

void Model::OnMagaSet(const DevilRef& devil, const StoneRef& stone) {
    std::erase(stock(), stone);
    devilBox().UpdateOwnDevils({devil});
}

void Model::OnMagaRemove(const DevilRef& devil, const StoneRef& stone, int macca) {
    stock().push_back(stone);
    devilBox().UpdateOwnDevils({devil});
    setMacca(macca);
}

void Model::OnMagaEnhance(const SCMagatama& stone, const DevilRef& wearer, int macca) {
    // Written into the record that the stock already holds, so that others with the same ref see
    // the change. For a worn stone, which isn't in the stock, the wearer's record brings it.
    for (const StoneRef& own : GetMagatama({stone.uniq})) *own = stone;
    if (wearer) devilBox().UpdateOwnDevils({wearer});
    setMacca(macca);
}

void Model::OnMagaSold(const Stones& stones, int price) {
    for (const StoneRef& stone : stones) std::erase(stock(), stone);
    // The price is added to the purse, whereas the macca given to the methods above is the new
    // total.
    PlayerInfo::Model::add(PlayerInfo::ResourceType::Gold, price);
}

}  // namespace Ashgrove::Game::Magatama
