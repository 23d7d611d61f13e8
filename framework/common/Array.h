#pragma once

#include <functional>
#include <initializer_list>
#include <iterator>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

namespace ZORNFW::Common {

// An array as the server sends it: it can be absent, empty, or hold empty entries, and everybody who has it shares it.
//
//     for (const SCItem& item : reply.items) ...   // skips the empty entries; an absent array has none
//     if (!reply.items) ...                        // absent
//
// Records are held by pointer, since lists hand them on; numbers and texts are held as they are.
template <class T>
class Array {
public:
    static constexpr bool holdsRecords = std::is_class_v<T> && !std::is_same_v<std::remove_const_t<T>, std::string>;
    using Entry = std::conditional_t<holdsRecords, std::shared_ptr<T>, T>;
    using Entries = std::vector<Entry>;
    using value_type = std::remove_const_t<T>;

    Array() = default;
    Array(std::initializer_list<Entry> entries) : entries_(std::make_shared<Entries>(entries)) {}
    explicit Array(Entries entries) : entries_(std::make_shared<Entries>(std::move(entries))) {}

    explicit operator bool() const { return entries_ != nullptr; }
    size_t size() const { return entries_ ? entries_->size() : 0; }
    bool empty() const { return size() == 0; }

    // An entry by its place, for records a pointer that may be none.
    const Entry& operator[](size_t index) const { return entries_->at(index); }
    // The whole list, for adding, removing and sorting; makes an absent array an empty one.
    Entries& entries() {
        if (!entries_) entries_ = std::make_shared<Entries>();
        return *entries_;
    }

    // The records that are there, in a list of one's own.
    Entries present() const requires holdsRecords {
        Entries present = entries_ ? *entries_ : Entries();
        std::erase(present, nullptr);
        return present;
    }
    // The first record with this value in a field, to be shared; none when there is none.
    template <class Field, class Value>
    Entry find(Field field, const Value& value) const requires holdsRecords {
        if (entries_)
            for (const Entry& entry : *entries_)
                if (entry && std::invoke(field, *entry) == value) return entry;
        return {};
    }

    // Whether both are the same array, not just equal ones.
    friend bool operator==(const Array& a, const Array& b) { return a.entries_ == b.entries_; }

    class Iterator {
    public:
        using Place = typename Entries::iterator;
        using iterator_category = std::forward_iterator_tag;
        using value_type = Array::value_type;
        using difference_type = std::ptrdiff_t;
        using reference = T&;
        using pointer = T*;

        Iterator() = default;
        Iterator(Place place, Place end) : place_(place), end_(end) { skipEmpty(); }
        reference operator*() const {
            if constexpr (holdsRecords)
                return **place_;
            else
                return *place_;
        }
        Iterator& operator++() {
            ++place_;
            skipEmpty();
            return *this;
        }
        Iterator operator++(int) {
            const Iterator before = *this;
            ++*this;
            return before;
        }
        bool operator==(const Iterator& other) const { return place_ == other.place_; }

    private:
        void skipEmpty() {
            if constexpr (holdsRecords)
                while (place_ != end_ && !*place_) ++place_;
        }
        Place place_, end_;
    };
    using const_iterator = Iterator;
    Iterator begin() const { return entries_ ? Iterator(entries_->begin(), entries_->end()) : Iterator({}, {}); }
    Iterator end() const { return entries_ ? Iterator(entries_->end(), entries_->end()) : Iterator({}, {}); }

private:
    std::shared_ptr<Entries> entries_;
};

}  // namespace ZORNFW::Common
