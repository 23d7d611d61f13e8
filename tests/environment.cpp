#include <cstdlib>

// The leak checker guesses where libraries keep their threads' data, and breaks off when it guesses wrong.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

// No test opens a window, however it is started.
[[gnu::constructor]] static void stayOffscreen() { setenv("SDL_VIDEODRIVER", "offscreen", 1); }
