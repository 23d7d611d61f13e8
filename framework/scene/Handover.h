#pragma once

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

namespace ZORNFW::Scene {

// What one scene hands to another, an argument or a result: any struct. It is kept once, and all who hold it share it.
class Handover {
public:
    Handover() = default;
    Handover(std::nullptr_t) {}
    template <class T>
    Handover(std::shared_ptr<T> object)
        : object_(std::move(object)), throwPointer_(object_ ? &throwPointer<T> : nullptr) {}
    template <class T>
    requires std::is_class_v<T> Handover(T object) : Handover(std::make_shared<T>(std::move(object))) {}

    explicit operator bool() const { return object_ != nullptr; }

    // The object when it is a T or derives from it, else none.
    template <class T>
    std::shared_ptr<T> as() const {
        if (!object_) return {};
        // Handlers are the one place where the language finds the base of a class that this code doesn't know.
        try {
            throwPointer_(object_.get());
        } catch (T* object) {
            return {object_, object};
        } catch (...) {
        }
        return {};
    }

    // Gives the object to the receiver as one of these classes: its own, else its nearest base. Those that the receiver
    // doesn't take don't count.
    template <class... Classes, class Receiver>
    void to(const Receiver& receiver) const {
        std::function<void()> deliver;
        int nearest = 0;
        const auto offer = [&]<class T>(std::type_identity<T>) {
            if constexpr (std::is_invocable_v<const Receiver&, std::shared_ptr<T>>) {
                constexpr int depth = (int(std::is_base_of_v<Classes, T>) + ...);
                const std::shared_ptr<T> object = depth > nearest ? as<T>() : nullptr;
                if (!object) return;
                nearest = depth;
                deliver = [&receiver, object] { receiver(object); };
            }
        };
        (offer(std::type_identity<Classes>()), ...);
        if (deliver) deliver();
    }

private:
    template <class T>
    [[noreturn]] static void throwPointer(void* object) {
        throw static_cast<T*>(object);
    }

    std::shared_ptr<void> object_;
    void (*throwPointer_)(void*) = nullptr;
};

}  // namespace ZORNFW::Scene
