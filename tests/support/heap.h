#pragma once

#include <malloc.h>

#include <cstddef>

#if __has_feature(address_sanitizer)
extern "C" size_t __sanitizer_get_current_allocated_bytes();
#endif

// The bytes that the test has allocated and not yet freed.
inline size_t heapInUse() {
#if __has_feature(address_sanitizer)
    return __sanitizer_get_current_allocated_bytes();
#else
    const auto heap = mallinfo2();
    return heap.uordblks + heap.hblkhd;
#endif
}
