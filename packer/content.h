#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "packer/Packer.h"

namespace Packing {

class Cast;

// Of the files on the bundle server.
inline constexpr const char* bundleVersion = "1";

// Makes the files of the bundle server, in both languages, out of what lies in content/. Returns how many were made;
// those whose sources haven't changed stay.
int packContent(const std::filesystem::path& content, const std::filesystem::path& folder,
                const Packer::Progress& progress = {});

// All that the bundle server has in one language, "Ja" or "Zh_hant"; then kind by kind.
void addContent(Packer& packer, const std::filesystem::path& content, const std::string& language);
void addTexts(Packer& packer, const std::filesystem::path& content, const std::string& language);
void addSounds(Packer& packer, const std::filesystem::path& content);
void addBundles(Packer& packer, const std::filesystem::path& content);
void addCharacters(Packer& packer, const std::filesystem::path& content);  // of the stories
void addStoryVoices(Packer& packer, const std::filesystem::path& content);
void addIcons(Packer& packer, const std::filesystem::path& content);  // skills, items and stones
// Devils and summoners, and the film in which they play.
void addFigures(Packer& packer, const std::filesystem::path& content, const Cast& cast);
void addFilm(Packer& packer, const std::filesystem::path& content, const std::shared_ptr<const Cast>& cast);

}  // namespace Packing
