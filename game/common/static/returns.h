#pragma once

#include <exception>
#include <string>

#include "framework/ab/Data.h"

// The ways back to the start, and what the player is told when files can't be had.
namespace Ashgrove::Common::Static {

// Leaves everything for the title, or for the very first step of the client. Once, however many ask for it.
void ReturnTitle();
void ReturnInit();

// Deletes all files that were downloaded, and begins anew, if the player says yes to the question with this key.
void AskToClearCache(const char* question);

// On their way there; the scenes that they lead to clear them when their control starts.
inline bool isReturnTitle = false, isReturnInit = false;

// A file can't be loaded: after the player has read so, it is tried again, with all others that failed meanwhile.
void OnAbLoadErrorRetry(const std::string& path, const ZORNFW::Ab::Entry& data, const std::exception& error);
bool isAbRetryPending();
// The same, but it leads to the title.
void OnAbLoadErrorReturnTitle(const std::string& path, const ZORNFW::Ab::Entry& data, const std::exception& error);
// A file can't be written to the cache.
void OnAbWriteError(const std::string& path, const ZORNFW::Ab::Entry& data, const std::exception& error);

}  // namespace Ashgrove::Common::Static
