/*
 * Runs the client with no extra lists and no start hook.
 */
#include "app/run.h"

int main(int count, char** words) { return Ashgrove::run(count, words); }
