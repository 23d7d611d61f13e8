#include "engine/base/memory.h"

#include <malloc.h>
#include <unistd.h>

#include <fstream>

namespace engine {

int64_t totalMemory() { return int64_t(sysconf(_SC_PHYS_PAGES)) * sysconf(_SC_PAGESIZE); }

int64_t freeMemory() {
    std::ifstream file("/proc/meminfo");
    for (std::string name; file >> name;) {
        int64_t kibibytes = 0;
        if (name == "MemAvailable:" && file >> kibibytes) return kibibytes * 1024;
    }
    return 0;
}

int64_t usedMemory() {
    std::ifstream file("/proc/self/statm");
    int64_t pages = 0, residentPages = 0;
    file >> pages >> residentPages;
    return residentPages * sysconf(_SC_PAGESIZE);
}

void reuseMemory() {
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 32 << 20);
    mallopt(M_TOP_PAD, 4 << 20);
    mallopt(M_ARENA_MAX, 2);
}

void returnMemory() { malloc_trim(0); }

}  // namespace engine
