/*
 * Runs the client with the tools' list and start hook added.
 */
#include "app/lists.h"
#include "app/run.h"
#include "game/tools/tools.h"

int main(int count, char** words) {
    Ashgrove::listExtras = Ashgrove::Tools::list;
    return Ashgrove::run(count, words, Ashgrove::Tools::start);
}
