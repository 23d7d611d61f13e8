// What the party reports of its way through a floor of the gate dungeon, and what comes of it.
#include <bit>

#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/devils.h"
#include "server/dungeons.h"
#include "server/friends.h"
#include "server/prizes.h"
#include "server/profile.h"

namespace GameServer {

namespace Gate {
namespace {

// All players try the keys of the same box, and each miss adds to its jackpot.
struct SharedBox {
    static constexpr const char* savedAs = "dungeon box";
    // One bit for each key: binary 101 says that keys 0 and 2 have been tried. A jackpot sets it
    // back to 0.
    uint32_t tried = 0;
    FIELDS(tried)
};

// Takes over where the party stands, what it has left and where it has walked. Both the update and
// the suspend request pass through here. The places and the direction are checked before the run
// is touched, so a refused report changes nothing.
template <class Report>
Run& follow(Player& player, const Report& report) {
    Run& run = runOf(player);
    // The test for negative numbers must come first, since the cast would turn them into huge
    // ones.
    const auto isCell = [&](int pos) { return pos >= 0 && size_t(pos) < run.words.size(); };
    if (!isCell(report.map_pos) || !std::all_of(report.steps.begin(), report.steps.end(), isCell) ||
        report.map_dir < 0 || report.map_dir > 3)
        throw Refusal{Code::GATE_DUNGEON_INVALID_FLOOR, "There is no such place."};
    run.pos = report.map_pos;
    run.dir = report.map_dir;
    // A report can lower the dungeon points but not raise them: with 50 left, a reported 80 counts
    // as 50 and a reported -5 as 0.
    run.dp = std::clamp(report.dp, 0, run.dp);
    if (run.sub != 0 && report.main_party == run.sub) std::swap(run.main, run.sub);
    for (const int pos : report.steps) run.words[size_t(pos)] |= Flag::FootPrint;
    return run;
}

// Describes another player to the viewer, who matters just for is_friend. The leader's fields keep
// their defaults when the other's helper can't be found.
std::shared_ptr<SCSocialUser> socialUser(const Player& other, const Player& viewer) {
    const auto card = usr(other);
    const auto user = std::make_shared<SCSocialUser>();
    user->user_id = other.id;
    user->name = other.name;
    user->summoner_id = leaderParty(other).summoner;
    user->rank = rankOf(other).letters;
    user->rank_name = rankOf(other).name;
    user->user_lv = other.level;
    user->is_friend = isFriendOrAsked(viewer, other.id);
    user->exp = other.exp;
    user->now_lv_exp = card->clv_exp;
    user->next_lv_exp = card->nlv_exp;
    user->party.entries() = membersOf(other, leaderParty(other));
    for (const auto& devil : user->party) user->devils.entries().push_back(devil.id);
    if (const DevilPointer leader = findDevil(other, other.helper)) {
        user->leader_id = leader->id;
        user->leader_lv = leader->lv;
        user->leader_rare = leader->rarity;
    }
    return user;
}

// One report, from the party's arrival to the reply.
class Happening {
public:
    // follow runs before contextOf because run_ is declared before context_, and members are set
    // up in that order. The context is thus built from the place, party and points just reported.
    // Swapping the two declarations would build it from the old ones.
    Happening(Player& player, const GateDungeonFloorUpdateRequest& request, GateDungeonFloorUpdateResponse& reply)
        : player_(player),
          request_(request),
          reply_(reply),
          run_(follow(player, request)),
          context_(contextOf(player)) {}

    // The handlers work on run_ and context_, and keep stores the outcome after the switch. A
    // Refusal thrown by a handler skips that step. Event numbers without a case do nothing of
    // their own but still reach keep.
    void resolve() {
        using enum DungeonEventType;
        const auto event = DungeonEventType(request_.event_type);
        // A fight of the tutorial belongs to the story that has placed it, until it has been fought.
        if (!run_.isTutorial || event != Battle) run_.telling = -1;
        switch (event) {
            case Walk:
                walk();
                break;
            case Gate:
                goDown();
                break;
            case Treasure:
                pickUp();
                break;
            case GateKeeper:
                tellOfGatekeeper(1);
                break;
            case SocialBattle:
                meetSoul();
                break;
            case HealSpot:
                heal();
                break;
            case Damage:
                poison();
                break;
            case Warp:
                need(Flag::WarpZone), reply_.warp_to = Rules::Plan(floor_.plan).warpEnd;
                break;
            case BoxInfo:
                need(Flag::SocialBox), reply_.box_info = box();
                break;
            case BoxOpen:
                openBox();
                break;
            case Trap:
                springTrap();
                break;
            case Drama:
                tellStories();
                break;
            default:
                break;
        }
        keep(run_, *context_);
        // The souls go out again just when the event has altered at least one cell.
        if (reply_.update) reply_.bat_symb = soulsOf(player_);
    }

private:
    void need(int64_t bits) const {
        if (!run_.has(bits)) throw Refusal{Code::GATE_DUNGEON_CANNOT_FIND_TREASURE_BOX, "There is no such thing here."};
    }
    // Sends a cell to the client if its word really differs from the old one, which keeps loops
    // over the whole floor from reporting every cell.
    void change(int pos, int64_t word) {
        if (std::exchange(run_.words[size_t(pos)], word) != word)
            reply_.update.entries().push_back(std::make_shared<UpdateUnit>(pos, word));
    }
    // For things that can be had once: the flag is demanded first and then cleared, so the same
    // report sent twice is refused the second time.
    void useUp(int64_t bit) {
        need(bit);
        change(run_.pos, run_.words[size_t(run_.pos)] & ~bit);
    }

    // Nothing on the stairs shows a prize; bosses hand theirs over themselves.
    void goDown() {
        need(Flag::Stairs);
        if (const auto prize = clearFloor(player_)) sendPresent(player_, *prize, reason(player_, "floor_cleared"));
    }

    void walk() {
        // newsTold counts the walks and is 0 on the first one, the one time the gatekeeper's
        // presence is announced.
        if (run_.newsTold == 0 && std::ranges::any_of(run_.words, [](int64_t word) { return word & Flag::RaidBoss; }))
            tellOfGatekeeper(0);
        // One piece of news for each walk. With two pieces, the first walk brings news 0, the
        // second news 1, and later walks none, though the count goes on.
        if (size_t(run_.newsTold) < floor_.news.size())
            reply_.hlnews = {std::make_shared<SCNews>(1, run_.floor, floor_.news[size_t(run_.newsTold)])};
        ++run_.newsTold;
        // The exchange stands last so that toldOfFall is set when there is a gatekeeper and it has
        // really fallen. Put earlier, it would use up the one announcement too soon. On a first
        // walk this message replaces the one about the gatekeeper's presence.
        if (gatekeeper() != 0 && hasGatekeeperFallen(player_) && !std::exchange(run_.toldOfFall, true))
            tellOfGatekeeper(3);

        // A stranger may bring one fallen devil back to full strength. The draw is made for each
        // fallen devil in turn until one succeeds; from then on wasHelped ends the help, for the
        // rest of this loop and for later walks too.
        for (auto& devil : context_->devils) {
            if (devil.hp != 0 || run_.wasHelped || !game_.chance(30)) continue;
            run_.wasHelped = true;
            devil.hp = devil.hptotal;
            reply_.soc_recv =
                std::make_shared<SCSocialBattleReceive>(socialUser(strangerOf(player_), player_), devil.uniq);
        }
    }

    // An id of 0 is treated by walk as a stage without a gatekeeper.
    int gatekeeper() const {
        const auto& dungeon = *context_->dungeon;
        return dungeon.stages[Rules::stageIndex(dungeon, run_.floor)]->info->gk_id;
    }
    // The state is 0 when the first walk finds a raid boss on the floor, 1 when the party reports
    // the gatekeeper, and 3 once it has fallen.
    void tellOfGatekeeper(int state) {
        reply_.gknews = {std::make_shared<SCNews>(1, run_.floor, "", gatekeeper(), state)};
    }

    // The context takes the prize first. Dungeon points belong to the run and end there; other
    // prizes are also given to the player.
    void gain(const SCPrize& prize) {
        Rules::pickUp(*context_, prize);
        if (!Rules::refills(prize, Rules::Refill::DungeonPoints)) give(player_, prize);
    }

    void pickUp() {
        useUp(Flag::Drop);
        // The drops come round in order, so the list must not be empty. With three of them, the
        // fourth find is drop 0 again.
        const SCPrize& prize = floor_.drops.at(size_t(run_.drops++) % floor_.drops.size());
        gain(prize);
        reply_.prize_info = {std::make_shared<SCPrize>(prize)};
    }

    // The flag is needed but not cleared, for this only introduces the fight. The rewards, macca
    // first and then the drops, are listed in the reply and not handed out here.
    void meetSoul() {
        need(Flag::SocialBattle);
        const auto user = socialUser(strangerOf(player_), player_);
        const Encounter battle = soulFight(player_);
        reply_.soc_info = std::make_shared<SCSocialBattleInfo>(user, soulAt(player_, run_.pos));
        auto& rewards = reply_.soc_info->reward.entries();
        rewards.push_back(std::make_shared<SCPrize>(macca(battle.macca)));
        for (const SCPrize& drop : battle.drops) rewards.push_back(std::make_shared<SCPrize>(drop));
    }

    void heal() {
        need(Flag::HealSpot);
        if (run_.healUsed) throw Refusal{Code::GATE_DUNGEON_HEAL_SPOT_ALREADY_USED, "It has been used."};
        take(player_, macca(context_->heal_makka));
        Rules::useHealSpot(*context_);
    }

    // The ratio comes from the world's data and not from the report. The client is told the same
    // number that is applied to the main party.
    void poison() {
        need(Flag::DamageZone_Any);
        reply_.damage_ratio = world_.poison;
        Rules::SetDamage(*context_, run_.main, world_.poison, run_.damageCut);
    }

    // Shows the box as it is now: the keys still untried and the jackpot grown by the misses. With
    // keys 0 to 3 on offer and 0 and 2 tried, binary 1111 becomes 1010.
    std::shared_ptr<SCSocialBoxInfo> box() const {
        const uint32_t tried = game_.state<SharedBox>().tried;
        const auto info = std::make_shared<SCSocialBoxInfo>(world_.box);
        info->key_flag &= ~tried;
        // Copying the box copies just the pointer to its jackpot. Without a copy of the prize
        // itself, the next line would raise the world's own jackpot at each look.
        info->jack = std::make_shared<SCPrize>(*info->jack);
        // Three tried keys with a growth of 10 turn a jackpot of 100 into 130.
        info->jack->num += std::popcount(tried) * world_.boxGrowth;
        return info;
    }

    void openBox() {
        useUp(Flag::SocialBox);
        // Taken before the key is marked as tried, so key_flag still counts that key when the draw
        // is made below.
        const auto info = box();
        const int key = request_.box_key_num;
        // The range is checked before the shift, which is undefined for negative or too large
        // counts.
        if (key < 0 || key >= info->key_count || !(info->key_flag >> key & 1))
            throw Refusal{Code::GATE_DUNGEON_NO_TREASURE_BOX, "This key has been tried."};
        auto& result = *(reply_.box_result = std::make_shared<SCSocialBoxResult>());
        uint32_t& tried = game_.state<SharedBox>().tried;
        tried |= 1u << key;
        // With four keys left, one of four outcomes wins. With the last key roll(1) can only give
        // 0, so the jackpot is certain by then.
        if (game_.roll(std::popcount(info->key_flag)) == 0) {
            result = {result.Jackpot, info->jack};
            // Puts all keys back and lets the jackpot start from its base again, as box() derives
            // both from these bits.
            tried = 0;
        } else if (game_.chance(50)) {
            result = {result.Hit, info->hit};
        } else {
            // The share told to the client and the share taken from the party are one value, set
            // within the call. A miss leaves the reward empty, so nothing is gained below.
            Rules::loseDungeonPoints(*context_, result.dp_dmg_per = world_.boxMiss);
        }
        if (result.reward) gain(*result.reward);
    }

    void springTrap() {
        useUp(Flag::SocialTrap);
        const SCDungeon& dungeon = *context_->dungeon;
        using Info = SCSocialTrapInfo;
        const Info good[] = {{Info::Heals}, {Info::Refreshes}, {Info::Blesses}};
        // Two of the three bad outcomes hurt, with different strengths, and the third is the
        // curse. A trap_result other than 1 leads to this list.
        const Info bad[] = {
            {Info::Hurts, 4, dungeon.trap_bad_lv2}, {Info::Hurts, 5, dungeon.trap_bad_lv3}, {Info::Curses}};
        const Info trap = (request_.trap_result == 1 ? good : bad)[game_.roll(3)];
        reply_.trap_eff = std::make_shared<Info>(trap);
        Rules::applyTrap(*context_, trap);
        // A blessing drives the floor's enemies away, and a curse calls more of them.
        constexpr int64_t taken = Flag::InsideRoom | Flag::Zone_Any | Flag::RaidBoss | Flag::SocialBattle;
        for (int pos = 0; size_t(pos) < run_.words.size(); ++pos) {
            const int64_t word = run_.words[size_t(pos)];
            if (trap.type == Info::Blesses) change(pos, word & ~Flag::Battle);
            // The party's own cell is spared, so a curse puts no enemy on it. The chance is drawn
            // last and thus just for cells that could take one.
            if (trap.type == Info::Curses && !(word & taken) && pos != run_.pos && game_.chance(dungeon.trap_bad_lv1))
                change(pos, word | Flag::Battle);
        }
    }

    void tellStories() {
        change(run_.pos, run_.words[size_t(run_.pos)] & ~Flag::Drama);  // it may come once more
        // resolve has already set telling to -1 for this event, so it must be set anew here. If
        // the floor is resumed before another report arrives, the resume handler uses it to put
        // the Drama flag back.
        run_.telling = run_.pos;
        // Cells are numbered row by row: on a floor 10 wide, x 3 and y 2 make cell 23. Several
        // stories may share a cell and are then all sent. In the tutorial none counts as known.
        for (const auto& story : floor_.stories)
            if (story.x + story.y * context_->floor->size_x == run_.pos)
                reply_.drama.entries().push_back(std::make_shared<SCDungeonDrama>(
                    story.path, !run_.isTutorial && player_.knownStories.contains(story.path)));
    }

    Player& player_;
    const GateDungeonFloorUpdateRequest& request_;
    GateDungeonFloorUpdateResponse& reply_;
    Run& run_;
    const std::shared_ptr<SCFloorContext> context_;
    Game& game_ = *player_.game;
    const World& world_ = worldOf(player_);
    const World::Floor& floor_ = floorOf(player_);
};

}  // namespace
}  // namespace Gate

void addDungeonEvents(Server& server, Game&) {
    using namespace Gate;
    server.on<GateDungeonFloorUpdateRequest>(
        [](Player& player, const auto& request, GateDungeonFloorUpdateResponse& reply) {
            Happening(player, request, reply).resolve();
        });
    // Suspending takes over the party's state like any report, but it also settles a story being
    // told, so resuming won't bring that one back.
    server.on<GateDungeonSuspendRequest>(
        [](Player& player, const auto& request, Http::Response&) { follow(player, request).telling = -1; });
}

}  // namespace GameServer
