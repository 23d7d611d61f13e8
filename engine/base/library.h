#pragma once

namespace engine {

// A function of one of the client's own libraries that is loaded when it is first needed, as it would make every start
// slower. Null when that fails; then the log says what doesn't work.
void* findInLibrary(const char* library, const char* function, const char* withoutIt);

}  // namespace engine
