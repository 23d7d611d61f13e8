/*
 * Opens an application and runs it, without the game's own startup.
 */
#include "engine/Application.h"

int main() {
    engine::Application application("Ashgrove");
    application.run();
}
