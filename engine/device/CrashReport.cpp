/*
 * Keeps a report composed in advance and writes it to a file when a fatal signal arrives. Each
 * breadcrumb or value builds the text anew, which leaves the handler only to open, write and raise
 * the signal again.
 */
#include "engine/device/CrashReport.h"

#include <fcntl.h>
#include <unistd.h>

#include <csignal>

namespace engine {
namespace {

// Ready to be written at any moment, since nothing can be put together after a crash.
std::string report, reportFile;

void writeReport(int signal) {
    const int file = open(reportFile.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file >= 0 && ::write(file, report.data(), report.size()) >= 0) close(file);
    raise(signal);  // now handled as usual
}

}  // namespace

void CrashReport::breadcrumb(const std::string& text) {
    breadcrumbs_.push_back(text);
    if (breadcrumbs_.size() > 100) breadcrumbs_.pop_front();
    compose();
}

void CrashReport::set(const std::string& label, const std::string& value) {
    values_[label] = value;
    compose();
}

void CrashReport::compose() {
    std::string text;
    for (const auto& [label, value] : values_) text += label + ": " + value + "\n";
    for (const std::string& breadcrumb : breadcrumbs_) text += breadcrumb + "\n";
    // Built aside first, so a crash during the building still finds the previous report.
    report = std::move(text);
}

void CrashReport::writeTo(const std::filesystem::path& file) {
    std::filesystem::create_directories(file.parent_path());
    reportFile = file;
    struct sigaction action {};
    action.sa_handler = writeReport;
    // Brings back the default handling as the handler starts. The signal raised there then ends
    // the process instead of calling the handler again.
    action.sa_flags = int(SA_RESETHAND);
    for (const int signal : {SIGSEGV, SIGABRT, SIGBUS, SIGFPE, SIGILL}) sigaction(signal, &action, nullptr);
}

}  // namespace engine
