/*
 * Makes a record when it is first asked for, fills it from the loaded text, and saves only what
 * differs from the defaults; texts that nobody has asked for pass from load to save unchanged.
 */
#include "server/States.h"

namespace GameServer {

void* States::find(const std::string& name, const Kind& kind) const {
    auto known = kept_.find(name);
    if (known == kept_.end()) {
        const auto record = kind.make();
        // Written before any text is read, so `untouched` holds the defaults.
        Kept kept{kind, record, kind.write(record.get())};
        if (const auto text = unread_.find(name); text != unread_.end()) kind.read(record.get(), text->second);
        unread_.erase(name);
        known = kept_.emplace(name, std::move(kept)).first;
    }
    if (*known->second.kind.type != *kind.type) throw std::logic_error("two records are saved as " + name);
    return known->second.record.get();
}

States::Texts States::save() const {
    Texts texts = unread_;
    for (const auto& [name, kept] : kept_)
        if (std::string json = kept.kind.write(kept.record.get()); json != kept.untouched)
            texts[name] = std::move(json);
    return texts;
}

void States::load(Texts texts) {
    for (auto& [name, kept] : kept_) {
        const auto text = texts.extract(name);
        // A record without a text returns to its defaults, in place, so references from get stay
        // valid.
        const std::string& json = text ? text.mapped() : kept.untouched;
        if (json != kept.kind.write(kept.record.get())) kept.kind.read(kept.record.get(), json);
    }
    unread_ = std::move(texts);
}

}  // namespace GameServer
