#pragma once

#include <cstddef>
#include <stdexcept>
#include <type_traits>

namespace engine {

// Thrown when a Ref is used whose object is gone, or that never had one.
struct NoObject : std::logic_error {
    NoObject() : std::logic_error("an object was used that is gone or never was") {}
};

// Base of everything that other code may hold without owning it: nodes and components.
class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object() {
        expire();
        release(life_);
    }

protected:
    Object() : life_(new Life) {}
    // From now on every Ref reads as none, although the object may still be on the call stack.
    void expire() { life_->over = true; }

private:
    template <class T>
    friend class Ref;

    // What is left of an object for those who still hold it. Objects live on the main thread, so this is no atomic.
    struct Life {
        int holders = 1;
        bool over = false;
    };
    static void release(Life* life) {
        if (life && --life->holders == 0) delete life;
    }

    Life* life_;
};

// A handle to an object that belongs to somebody else. It reads as none once the object is destroyed, and throws when
// it is used all the same.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(object), life_(object ? static_cast<const Object*>(object)->life_ : nullptr) { hold(); }
    Ref(const Ref& other) : object_(other.object_), life_(other.life_) { hold(); }
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : object_(other.object_), life_(other.life_) {
        hold();
    }
    Ref& operator=(const Ref& other) {
        if (other.life_) ++other.life_->holders;
        Object::release(life_);
        object_ = other.object_;
        life_ = other.life_;
        return *this;
    }
    ~Ref() { Object::release(life_); }

    T* get() const { return life_ && !life_->over ? object_ : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* object = get()) return *object;
        throw NoObject();
    }
    explicit operator bool() const { return get() != nullptr; }
    friend bool operator==(const Ref& a, const Ref& b) { return a.get() == b.get(); }

private:
    template <class U>
    friend class Ref;
    void hold() {
        if (life_) ++life_->holders;
    }

    T* object_ = nullptr;
    Object::Life* life_ = nullptr;
};

// A callback that nobody hears any more once its object is gone:
//
//     .closed = engine::whileThere(this, [this](int index) { ... })
template <class T, class Call>
auto whileThere(T* object, Call call) {
    return [ object = Ref<T>(object), call = std::move(call) ]<class... Arguments>(
        const Arguments&... arguments) requires std::is_invocable_v<const Call&, const Arguments&...> {
        if (object) call(arguments...);
    };
}

}  // namespace engine
