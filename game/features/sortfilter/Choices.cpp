/*
 * Keeps a list's sorting and filter in the preferences, and makes keys that put names in the order
 * of the language. Choices holds no current state: get reads the preferences each time and set
 * writes them, so objects with the same keys agree. The first read of a choice also writes its
 * default.
 */
#include "game/features/sortfilter/Choices.h"

#include <unicode/ucol.h>
#include <unicode/ustring.h>

#include "engine/device/Preferences.h"
#include "game/common/settings/language.h"
#include "game/common/words.h"

namespace Ashgrove::Game::SortFilter {
namespace {

// Since -1 stands for nothing stored, it can't serve as a value: it would be replaced by the
// default at the next read.
constexpr int missing = -1, ascending = 0, descending = 1;

void store(const std::string& key, int value) {
    if (!key.empty()) engine::Preferences::current().set(key, value);
}

int stored(const std::string& key, int otherwise) {
    const int value = engine::Preferences::current().integer(key, missing);
    if (value != missing) return value;
    // Fixes the default on first reading; a different default later won't change a choice already
    // stored.
    store(key, otherwise);
    return otherwise;
}

icu::LocalUCollatorPointer openCollator(const char* locale) {
    UErrorCode status = U_ZERO_ERROR;
    icu::LocalUCollatorPointer collator(ucol_open(locale, &status));
    if (U_FAILURE(status)) throw std::runtime_error(std::string("no order of names: ") + u_errorName(status));
    return collator;
}

}  // namespace

Choices::Choices(Keys keys, Labels labels, Choice otherwise)
    : labels(std::move(labels)), keys_(std::move(keys)), otherwise_(otherwise) {}

Choice Choices::get() const {
    return {.sortIndex = stored(keys_.sort, otherwise_.sortIndex),
            .filterType = stored(keys_.filterType, otherwise_.filterType),
            .filterIndex = stored(keys_.filterIndex, otherwise_.filterIndex),
            .ascend = stored(keys_.order, otherwise_.ascend ? ascending : descending) == ascending};
}

void Choices::set(const Choice& choice) {
    store(keys_.sort, choice.sortIndex);
    store(keys_.order, choice.ascend ? ascending : descending);
    store(keys_.filterType, choice.filterType);
    store(keys_.filterIndex, choice.filterIndex);
}

const std::string& Choices::SortName() {
    // As size_t a negative index becomes huge, so one comparison catches both ends. The fallback
    // is stored before get reads again below.
    if (size_t(get().sortIndex) >= labels.sorts.size()) store(keys_.sort, fallbackSort);
    return labels.sorts.at(size_t(get().sortIndex));
}

std::vector<std::string> textsOf(std::initializer_list<const char*> keys) {
    std::vector<std::string> texts;
    for (const char* key : keys) texts.push_back(GetText(key));
    return texts;
}

std::string orderOfName(std::string_view name) {
    // Opened once, at the first call, and kept, as opening one for each name would be costly.
    static const auto japanese = openCollator("ja"), chinese = openCollator("zh_Hant");
    const UCollator* collator = (Common::Static::isChinese() ? chinese : japanese).getAlias();

    // As many units as bytes are enough: a kana takes 3 bytes and 1 unit, a character of 4 bytes
    // takes 2 units. Broken UTF-8 is replaced instead of failing.
    std::u16string units(name.size(), u'\0');
    int32_t length = 0;
    UErrorCode status = U_ZERO_ERROR;
    u_strFromUTF8WithSub(units.data(), int32_t(units.size()), &length, name.data(), int32_t(name.size()), 0xfffd,
                         nullptr, &status);
    // The first call, without a buffer, only tells the length, and the second writes the key. Keys
    // compare byte by byte, but only with those of the same collator, so they must be made anew
    // when the language changes.
    std::string order(size_t(ucol_getSortKey(collator, units.data(), length, nullptr, 0)), '\0');
    ucol_getSortKey(collator, units.data(), length, reinterpret_cast<uint8_t*>(order.data()), int32_t(order.size()));
    return order;
}

}  // namespace Ashgrove::Game::SortFilter
