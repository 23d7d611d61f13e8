/*
 * Collects the points given to each candidate action and target and lays them out as one CSV
 * table. Create starts a report, New opens a block for a command, AddAction and AddTarget open a
 * column, and AddPoint and SetOtherInfo fill the column opened last, so the calls must come in
 * that order. Write turns everything gathered since Create into text, converts it and saves it,
 * but clears nothing.
 */
#include "game/tools/battle/AIPointDebug.h"

#include <iconv.h>

#include <chrono>

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/device/Folders.h"

namespace Ashgrove::Scenes::Battle {
namespace {

// The pair of condition and refValue is the key under which AddPoint sums; name becomes the label
// of the row.
struct AITable {
    int condition, refValue;
    const char* name;
};
// The order here is the order of the rows in the table. A pair that isn't listed gets no row, yet
// Target::total still counts its points.
constexpr AITable reportedRules[] = {{0, 0, "プレス半分消費"},
                                     {0, 1, "プレス倍消費"},
                                     {0, 24, "吸収された"},
                                     {0, 25, "反射された"},
                                     {0, 26, "敵吸収回復で減点"},
                                     {1, 3, "単体：与ダメージ"},
                                     {2, 4, "全体：与ダメージ"},
                                     {0, 2, "敵死亡数"},
                                     {1, 11, "単体：回復"},
                                     {2, 12, "全体：回復"},
                                     {7, 11, "70%以下：回復"},
                                     {6, 11, "50%以下：回復"},
                                     {5, 11, "30%以下：回復"},
                                     {7, 12, "(全体)70%以下：回復"},
                                     {6, 12, "(全体)50%以下：回復"},
                                     {5, 12, "(全体)30%以下：回復"},
                                     {0, 5, "毒回復人数"},
                                     {0, 6, "緊縛回復人数"},
                                     {0, 7, "魅了回復人数"},
                                     {0, 8, "魔封回復人数"},
                                     {0, 9, "呪い回復人数"},
                                     {0, 10, "虚弱回復人数"},
                                     {1, 14, "単体：毒確率"},
                                     {2, 14, "全体：毒確率"},
                                     {1, 15, "単体：緊縛確率"},
                                     {2, 15, "全体：緊縛確率"},
                                     {1, 16, "単体：魅了確率"},
                                     {2, 16, "全体：魅了確率"},
                                     {1, 17, "単体：魔封確率"},
                                     {2, 17, "全体：魔封確率"},
                                     {1, 18, "単体：呪い確率"},
                                     {2, 18, "全体：呪い確率"},
                                     {1, 19, "単体：虚弱確率"},
                                     {2, 19, "全体：虚弱確率"},
                                     {0, 20, "上昇バフ段階"},
                                     {0, 21, "下降バフ段階"},
                                     {3, 20, "1ターン目：上昇バフ段階"},
                                     {3, 21, "1ターン目：下降バフ段階"},
                                     {0, 22, "物チャージ成功"},
                                     {0, 23, "魔チャージ成功"},
                                     {0, 27, "バリア成功"},
                                     {0, 28, "リディア成功"},
                                     {0, 38, "会心確定成功"},
                                     {0, 39, "物理反射成功"},
                                     {0, 40, "魔法反射成功"},
                                     {3, 22, "1ターン目：物チャージ成功"},
                                     {3, 23, "1ターン目：魔チャージ成功"},
                                     {3, 27, "1ターン目：バリア成功"},
                                     {3, 28, "1ターン目：リディア成功"},
                                     {3, 38, "1ターン目：会心確定成功"},
                                     {3, 39, "1ターン目：物理反射成功"},
                                     {3, 40, "1ターン目：魔法反射成功"},
                                     {0, 29, "物チャージ解除"},
                                     {0, 30, "魔チャージ解除"},
                                     {0, 31, "バリア解除"},
                                     {0, 32, "リディア解除"},
                                     {0, 41, "会心確定解除"},
                                     {0, 42, "物理反射解除"},
                                     {0, 43, "魔法反射解除"},
                                     {0, 33, "味方ダメージ"},
                                     {0, 34, "味方死亡数"},
                                     {0, 35, "味方バフ下降段階"},
                                     {0, 36, "アナライズ開示数"},
                                     {0, 37, "消費MP量"}};

std::string emptyCells(size_t count) { return std::string(count, ','); }

// What the code page lacks becomes a question mark.
std::string inCodePage932(std::string text) {
    // The first argument is the encoding to write, the second the one to read. Without a converter
    // the text stays in UTF-8.
    const iconv_t converter = iconv_open("CP932", "UTF-8");
    if (converter == iconv_t(-1)) return text;
    // As many bytes as the input has are enough: a character takes at most two in CP932, and those
    // beyond ASCII take at least two in UTF-8.
    std::string converted(text.size(), '\0');
    char *from = text.data(), *to = converted.data();
    size_t left = text.size(), room = converted.size();
    // iconv stops at a character it can't convert and leaves the pointers and counts there, so the
    // loop replaces that one and goes on from where it stopped.
    while (iconv(converter, &from, &left, &to, &room) == size_t(-1) && room > 0) {
        *to++ = '?', --room;
        // Steps over the first byte and then over the continuation bytes, which look like
        // 10xxxxxx, so that a character of three bytes leaves one question mark and not three.
        do ++from, --left;
        while (left > 0 && (*from & 0xc0) == 0x80);
    }
    iconv_close(converter);
    // What is left of room was never written, so it is cut off the end.
    converted.resize(converted.size() - room);
    return converted;
}

}  // namespace

void AIPointDebug::Create(int wave, int turn, std::string_view devilName) {
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>;
    // The ticks from the year 1 to 1970: 719,162 days of 864,000,000,000 ticks each.
    constexpr int64_t before1970 = 621'355'968'000'000'000;
    const auto now = std::chrono::system_clock::now();
    const std::time_t seconds = std::chrono::system_clock::to_time_t(now);
    std::tm local;
    localtime_r(&seconds, &local);
    // The offset from UTC is added before rounding down, so the number follows the local clock; at
    // nine hours ahead it adds 32,400 seconds. It also names the folder in file(), so what is
    // written after one Create lies together.
    tick_ =
        before1970 + std::chrono::floor<Ticks>(now.time_since_epoch() + std::chrono::seconds(local.tm_gmtoff)).count();
    wave_ = wave;
    turn_ = turn;
    devilName_ = devilName;
    // current_ points into infos_, so the two must be reset together.
    infos_.clear();
    current_ = nullptr;
}

// Until AddAction opens a column in the new block, AddTarget, AddPoint and SetOtherInfo do
// nothing.
void AIPointDebug::New(std::string_view command) {
    infos_.push_back({std::string(command)});
    current_ = nullptr;
}

// An action that follows becomes a child of the block's last top action, never of another child:
// A, then B and C that follow, puts both under A. If the block has no action yet, it becomes a top
// one itself. Growing a vector may move its elements, but current_ is set anew by the same
// statement.
void AIPointDebug::AddAction(std::string_view skillName, bool follows) {
    if (infos_.empty()) return;
    auto& actions = infos_.back().actions;
    current_ = &(follows && !actions.empty() ? actions.back().children : actions).emplace_back(std::string(skillName));
}

void AIPointDebug::AddTarget(std::string_view name) {
    if (current_) current_->targets.push_back({std::string(name)});
}

// Points for the same rule add up: 30 and then -10 leave 20. Without a current target the call is
// ignored.
void AIPointDebug::AddPoint(int condition, int refValue, int point) {
    if (Target* target = currentTarget()) target->points[{condition, refValue}] += point;
}

void AIPointDebug::SetOtherInfo(std::string_view note) {
    if (Target* target = currentTarget()) target->notes.emplace_back(note);
}

int AIPointDebug::Target::total() const {
    int sum = 0;
    for (const auto& [rule, point] : points) sum += point;
    return sum;
}

// Includes the children, so a top action's total covers everything that followed it.
int AIPointDebug::Action::total() const {
    int sum = 0;
    for (const Target& target : targets) sum += target.total();
    for (const Action& child : children) sum += child.total();
    return sum;
}

size_t AIPointDebug::Action::childColumns() const {
    size_t count = 0;
    for (const Action& child : children) count += child.targets.size();
    return count;
}

// Visits the top actions in order, each with its children right after it, and ends each block with
// an extra comma, which leaves an empty column between commands. The callback must end its cells
// with their own commas. Without children, it must also make up for their columns itself.
std::string AIPointDebug::row(const std::string& label, const Cells& cells, bool withChildren) const {
    std::string row = label + ',';
    for (const Info& info : infos_) {
        for (const Action& action : info.actions) {
            row += cells(action);
            for (const Action& child : action.children) row += withChildren ? cells(child) : "";
        }
        row += ',';
    }
    return row;
}

std::string AIPointDebug::rowOfTargets(const std::string& label,
                                       const std::function<std::string(const Target&)>& cell) const {
    return row(label,
               [&](const Action& action) {
                   std::string cells;
                   for (const Target& target : action.targets) cells += cell(target) + ',';
                   return cells;
               }) +
           '\n';
}

// Puts the command names on the first line, then, after a blank one, the skills, the targets, a
// row for each reported rule, the totals and finally the notes.
std::string AIPointDebug::table() const {
    const auto columns = [](const Action& action) { return std::max<size_t>(action.targets.size(), 1); };
    std::string table = ",";
    for (const Info& info : infos_) table += info.name + ',';
    // A skill's name stands above its first target and the rest of its columns stay empty: with
    // three targets it is followed by three commas.
    table +=
        "\n\n" + row("", [&](const Action& action) { return action.skillName + emptyCells(columns(action)); }) + '\n';
    table += rowOfTargets("", [](const Target& target) { return target.name; });
    for (const AITable& rule : reportedRules)
        table += rowOfTargets(rule.name, [&](const Target& target) {
            // A rule that gave this target no points shows 0 rather than an empty cell.
            const auto found = target.points.find({rule.condition, rule.refValue});
            return std::to_string(found == target.points.end() ? 0 : found->second);
        });
    table += '\n' + rowOfTargets("合計(個別)", [](const Target& target) { return std::to_string(target.total()); });
    // The total goes into the last of the columns that an action shares with its children: with
    // two targets of its own and three below its children, 3 + 2 - 1 = 4 empty cells come before
    // it.
    const auto grandTotal = [&](const Action& action) {
        return emptyCells(action.childColumns() + columns(action) - 1) + std::to_string(action.total()) + ',';
    };
    table += row("合計(全)", grandTotal, false) + '\n';

    size_t line = 0;
    // Each pass writes one row, with the note of that number for each target. The callback sets
    // hadNote again when it finds one, so the loop ends after the first row without notes: if the
    // longest list has two, three rows are written and the last is empty.
    for (bool hadNote = true; std::exchange(hadNote, false); ++line) {
        const auto notes = [&](const Action& action) {
            std::string cells = emptyCells(action.childColumns());
            for (const Target& target : action.targets) {
                if (line < target.notes.size()) cells += target.notes[line], hadNote = true;
                cells += ',';
            }
            return cells;
        };
        table += '\n' + row("", notes, false);
    }
    return table;
}

std::filesystem::path AIPointDebug::file() const {
    // The name must stay a single part of the path, without a folder or an extension of its own:
    // "a/b.c" becomes "a_b_c".
    std::string name = devilName_;
    std::ranges::replace_if(
        name, [](char letter) { return letter == '/' || letter == '\\' || letter == '.'; }, '_');
    return engine::Folders::current().data() / "Battle/AIAuto" / std::to_string(tick_) /
           ("Wave_" + std::to_string(wave_)) / (name + '_' + std::to_string(turn_) + ".csv");
}

// An exception from building, converting or saving ends here as a warning and doesn't reach the
// caller.
void AIPointDebug::Write() try {
    engine::writeFile(file(), inCodePage932(table()));
} catch (const std::exception& error) {
    engine::logWarning(error.what());
}

}  // namespace Ashgrove::Scenes::Battle
