/*
 * Writes items as JSON text by hand, the list out of the single item's form.
 */
#include "game/http/item/records.h"

namespace Ashgrove::Http::Item {

std::string SCItem::ToJson() const {
    return "{\"id\": " + std::to_string(id) + ",\"num\": " + std::to_string(num) + "}";
}

std::string SCItem::ToJson(const Array<SCItem>& items) {
    std::string text;
    // Empty text marks the first item: {1, 2} and {3, 4} give [{"id": 1,"num": 2},{"id": 3,"num":
    // 4}].
    for (const SCItem& item : items) text += (text.empty() ? "[" : ",") + item.ToJson();
    return text.empty() ? text : text + "]";
}

}  // namespace Ashgrove::Http::Item
