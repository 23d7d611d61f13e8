/*
 * Brings a folder of bundle files up to date and writes a record of them, made.txt, and the
 * catalogue, ab_list.txt. For each file, pack compares a checksum of its source with the records
 * of its own folder and of the twin, then keeps, copies or makes it. The making is shared among
 * threads that each take the next missing file. Files must be added before they are tagged, and
 * the order of adding gives the numbers by which the catalogue refers to them.
 */
#include "packer/Packer.h"

#include <atomic>
#include <mutex>
#include <sstream>
#include <thread>

#include "engine/base/files.h"
#include "framework/ab/CRC32.h"

namespace Packing {
namespace {

using ZORNFW::Ab::CRC32;

// Counts as part of every file's source: raise it when the same source gives other files.
constexpr std::string_view edition = "6";

struct Made {
    std::string source;  // its checksum
    size_t size = 0;
    std::string hash;
};

using Record = std::map<std::string, Made>;

Record readRecord(const std::filesystem::path& path) {
    Record record;
    std::istringstream lines(engine::readFile(path).value_or(""));
    Made made;
    // The name comes last and runs to the end of the line, so it may contain spaces. Reading stops
    // at the first line that doesn't fit; files without an entry count as missing.
    for (std::string name; lines >> made.source >> made.size >> made.hash && std::getline(lines >> std::ws, name);)
        record[name] = made;
    return record;
}

}  // namespace

void Packer::tag(const std::string& tag, std::initializer_list<std::string_view> names) {
    for (const auto name : names) {
        const auto file = std::ranges::find(files_, name, &File::name);
        // Names before the unknown one have their tag already when this throws.
        if (file == files_.end()) throw std::runtime_error("there is no file " + std::string(name));
        file->tags += (file->tags.empty() ? "" : ",") + tag;
    }
}

int Packer::pack(const std::filesystem::path& twin, const Progress& progress) const {
    const auto recordPath = folder_ / "made.txt", assets = folder_ / "assets";
    const Record old = readRecord(recordPath), twins = readRecord(twin / "made.txt");
    // Runs parallel to the list of files; an empty hash means that the file has not been made.
    std::vector<Made> made(files_.size());
    std::vector<size_t> missing;
    for (size_t i = 0; i < files_.size(); ++i) {
        const File& file = files_[i];
        made[i].source = CRC32::text(CRC32::GetHashUint(file.source + '\n' + std::string(edition)));
        // Whether a folder has the file as it must be.
        const auto isIn = [&](const Record& record, const std::filesystem::path& folder) {
            const auto known = record.find(file.name);
            // With an error code, the size of a file that isn't there comes back as the largest
            // number instead of an exception, and so doesn't match the record.
            std::error_code error;
            if (known == record.end() || known->second.source != made[i].source ||
                std::filesystem::file_size(folder / "assets" / file.name, error) != known->second.size)
                return false;
            // Takes over the hash as well, so that kept and copied files appear in the new record
            // and the catalogue.
            made[i] = known->second;
            return true;
        };
        if (isIn(old, folder_)) continue;
        if (isIn(twins, twin))
            engine::writeFile(assets / file.name, engine::readFile(twin / "assets" / file.name).value());
        else
            missing.push_back(i);
    }

    std::atomic<size_t> next = 0;
    size_t count = 0;
    std::exception_ptr failure;
    std::mutex telling;
    const auto work = [&] {
        // Each place is handed out once, so no two threads write the same entry of made. The try
        // lies inside the loop: after a failure the worker goes on with the next file.
        for (size_t place; (place = next++) < missing.size();) try {
                const size_t i = missing[place];
                const std::string bytes = files_[i].make();
                engine::writeFile(assets / files_[i].name, bytes);
                made[i].size = bytes.size();
                made[i].hash = CRC32::text(CRC32::GetHashUint(bytes));
                // Keeps the count and the calls of progress in step, one at a time.
                const std::lock_guard lock(telling);
                if (progress) progress(++count, missing.size());
            } catch (...) {
                const std::lock_guard lock(telling);
                failure = std::current_exception();
            }
    };
    std::vector<std::jthread> workers;
    // The number of cores may be reported as 0 when it isn't known.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) workers.emplace_back(work);
    workers.clear();  // waits for them

    // What has been made needn't be made again, whatever has failed.
    std::ostringstream record;
    for (size_t i = 0; i < files_.size(); ++i)
        if (!made[i].hash.empty())
            record << made[i].source << ' ' << made[i].size << ' ' << made[i].hash << ' ' << files_[i].name << '\n';
    engine::writeFile(recordPath, record.str());
    // Comes after the record but before the catalogue, so a failed run leaves the old catalogue in
    // place. Of several failures, the last one noted is thrown.
    if (failure) std::rethrow_exception(failure);

    std::map<std::string_view, size_t> places;
    for (size_t i = 0; i < files_.size(); ++i) places[files_[i].name] = i;
    std::ostringstream list;
    list << version_ << '\n';
    for (size_t i = 0; i < files_.size(); ++i) {
        const File& file = files_[i];
        list << file.name << '\t' << file.isKept << '\t' << file.type << '\t' << file.category << '\t' << file.tags
             << '\t' << made[i].size << '\t' << made[i].hash << '\t';
        // Needs are written as numbers: files 0 and 3 give "0,3". A need that was never added
        // makes at throw.
        for (const auto& need : file.needs) list << (&need == file.needs.data() ? "" : ",") << places.at(need);
        list << '\n';
    }
    list << "[EOF]\n";
    engine::writeFile(folder_ / "ab_list.txt", list.str());
    return int(missing.size());
}

}  // namespace Packing
