#include <bit>
#include <cstring>
#include <stdexcept>

#include "engine/core/Members.h"
#include "engine/io/Amf3.h"
#include "engine/io/Amf3Markers.h"

namespace engine {

namespace {

// Values may be nested this deeply. Deeper nesting could overflow the stack.
constexpr int DEEPEST = 100;
// Memory is reserved for this many items at most before they are read, because the announced number may be
// false.
constexpr std::size_t MOST_RESERVED = 256;

struct Fault : std::runtime_error {
    using runtime_error::runtime_error;
};

class Amf3Reader {
public:
    Amf3Reader(const std::uint8_t* data, std::size_t size, const Amf3Limits& limits)
        : at(data), end(data + size), limits(limits) {}

    Value read() {
        charge({.values = 1});
        const auto marker = static_cast<Amf3Marker>(byte());
        switch (marker) {
            case Amf3Marker::Undefined:
            case Amf3Marker::Null:
                return {};
            case Amf3Marker::False:
                return false;
            case Amf3Marker::True:
                return true;
            case Amf3Marker::Integer:
                return integer();
            case Amf3Marker::Double:
                return real();
            case Amf3Marker::String:
                return text();
            default:
                return shared(marker);
        }
    }

private:
    /// The size of a value with everything in it. A part that is used in several places counts each time.
    struct Weight {
        std::size_t values = 0;
        std::size_t bytes = 0;
    };
    struct Shared {
        Value value;
        Weight weight;
    };

    /// The names of the fields that all objects of one class have. A dynamic class allows further fields.
    struct Traits {
        std::vector<std::string_view> names;
        bool dynamic = false;
    };

    // Reads a value of a type that can be shared: such a value is sent once, and later only a reference to
    // it.
    Value shared(Amf3Marker marker) {
        const std::uint32_t header = number();
        if (!(header & 1))
            return objectAt(header >> 1);
        if (++depth > DEEPEST)
            throw Fault("nested too deeply");
        const std::size_t place = objects.size();
        objects.emplace_back();
        const Weight before = made;
        Value value = content(marker, header >> 1);
        objects[place] = {value, {made.values - before.values, made.bytes - before.bytes}};
        --depth;
        return value;
    }

    // Returns a value that was read before. A value that is still being read is not accepted: it would
    // contain itself, and would never be freed.
    Value objectAt(std::size_t index) {
        if (index >= objects.size() || objects[index].value.isNone())
            throw Fault("reference to an object that is not there");
        charge(objects[index].weight);
        return objects[index].value;
    }

    Value content(Amf3Marker marker, std::uint32_t header) {
        switch (marker) {
            case Amf3Marker::Date:
                return Date{real()};
            case Amf3Marker::Array:
                return array(header);
            case Amf3Marker::Object:
                return object(header);
            case Amf3Marker::XmlDocument:
            case Amf3Marker::Xml:
                return copied(take(header));
            case Amf3Marker::ByteArray: {
                const std::string_view bytes = copied(take(header));
                return Bytes(bytes.begin(), bytes.end());
            }
            case Amf3Marker::VectorInt:
                return vector(header, 4, [&] { return static_cast<std::int32_t>(word()); });
            case Amf3Marker::VectorUint:
                return vector(header, 4, [&] { return word(); });
            case Amf3Marker::VectorDouble:
                return vector(header, 8, [&] { return real(); });
            case Amf3Marker::VectorObject:
                return objectVector(header);
            case Amf3Marker::Dictionary:
                return dictionary(header);
            default:
                throw Fault("unknown type");
        }
    }

    Value array(std::uint32_t count) {
        Value named;
        for (std::string_view name = text(); !name.empty(); name = text())
            named.set(name, read());
        expect(count, 1);
        if (named.isNone())
            return list(count, [&] { return read(); });
        // An array that also has named items becomes an object. Its numbered items are then named "0", "1"
        // and so on.
        for (std::uint32_t i = 0; i < count; ++i)
            named.set(std::to_string(i), read());
        return named;
    }

    Value object(std::uint32_t header) {
        const std::size_t kind = traitsOf(header);
        const auto members = std::make_shared<Members>();
        // Consecutive objects mostly have the same number of members.
        members->reserve(lastCount);
        // Use an index and no iterator, because reading a field can add new classes to the list.
        for (std::size_t i = 0; i < traits[kind].names.size(); ++i) {
            const std::string_view name = traits[kind].names[i];
            members->set(copied(name), read());
        }
        if (traits[kind].dynamic)
            for (std::string_view name = text(); !name.empty(); name = text())
                members->set(name, read());
        lastCount = std::min(members->all().size(), MOST_RESERVED);
        return Value::object(members);
    }

    std::size_t traitsOf(std::uint32_t header) {
        if (!(header & 1)) {
            if (header >> 1 >= traits.size())
                throw Fault("reference to a class that is not there");
            return header >> 1;
        }
        if (header & 2)
            throw Fault("an object in a format of its own");
        text();  // the name of the class, which we don't need
        Traits found;
        found.dynamic = header & 4;
        expect(header >> 3, 1);
        for (std::uint32_t i = 0; i < header >> 3; ++i)
            found.names.push_back(text());
        traits.push_back(std::move(found));
        return traits.size() - 1;
    }

    template <class Item>
    Value vector(std::uint32_t count, std::size_t itemSize, Item item) {
        byte();  // whether the length is fixed, which we don't need
        expect(count, itemSize);
        charge({.values = count});
        return list(count, item);
    }

    Value objectVector(std::uint32_t count) {
        // Skips whether the length is fixed, and the class of the items.
        byte();
        text();
        expect(count, 1);
        return list(count, [&] { return read(); });
    }

    Value dictionary(std::uint32_t count) {
        byte();  // whether the keys are weak references, which we don't need
        expect(count, 2);
        Value object = Value::object();
        for (std::uint32_t i = 0; i < count; ++i) {
            const Value key = read();
            if (!key.isText() && !key.isNumber())
                throw Fault("a key that is neither text nor number");
            object.set(key.toText(), read());
        }
        return object;
    }

    template <class Item>
    Value list(std::uint32_t count, Item item) {
        std::vector<Value> items;
        items.reserve(std::min<std::size_t>(count, MOST_RESERVED));
        for (std::uint32_t i = 0; i < count; ++i)
            items.emplace_back(item());
        return Value::array(std::move(items));
    }

    std::string_view text() {
        const std::uint32_t header = number();
        if (header & 1) {
            const std::string_view found = take(header >> 1);
            if (!found.empty())
                texts.push_back(found);
            return copied(found);
        }
        if (header >> 1 >= texts.size())
            throw Fault("reference to a text that is not there");
        return copied(texts[header >> 1]);
    }

    // Adds the text's length to the total size, and returns the same text.
    std::string_view copied(std::string_view text) {
        charge({.bytes = text.size()});
        return text;
    }

    // Adds to the total size, and throws if it exceeds a limit. A text that is used again counts again,
    // because each Value has its own copy.
    void charge(Weight more) {
        if ((made.values += more.values) > limits.values)
            throw Fault("too many values");
        if ((made.bytes += more.bytes) > limits.text)
            throw Fault("too much text");
    }

    std::uint8_t byte() {
        expect(1, 1);
        return *at++;
    }

    // Reads a number of up to 29 bits. The first three bytes contain 7 bits each, beginning with the highest,
    // and one bit that tells whether another byte follows. A fourth byte contains 8 bits.
    std::uint32_t number() {
        std::uint32_t result = 0;
        for (int i = 0; i < 3; ++i) {
            const std::uint8_t next = byte();
            result = result << 7 | (next & 127);
            if (next < 128)
                return result;
        }
        return result << 8 | byte();
    }

    int integer() { return static_cast<std::int32_t>(number() << 3) >> 3; }

    std::uint32_t word() {
        expect(4, 1);
        std::uint32_t result = 0;
        for (int i = 0; i < 4; ++i)
            result = result << 8 | *at++;
        return result;
    }

    double real() {
        const std::uint64_t high = word();
        return std::bit_cast<double>(high << 32 | word());
    }

    std::string_view take(std::size_t length) {
        expect(length, 1);
        const std::string_view found(reinterpret_cast<const char*>(at), length);
        at += length;
        return found;
    }

    // Throws if fewer than `count` items of `size` bytes are left. So a false count can't reserve too much
    // memory.
    void expect(std::size_t count, std::size_t size) const {
        if (count > static_cast<std::size_t>(end - at) / size)
            throw Fault("ends too early");
    }

    const std::uint8_t* at;
    const std::uint8_t* const end;
    const Amf3Limits limits;
    int depth = 0;
    Weight made;
    std::size_t lastCount = 0;
    std::vector<std::string_view> texts;
    std::vector<Shared> objects;
    std::vector<Traits> traits;
};

}  // namespace

std::optional<Value> parseAmf3(const std::uint8_t* data, std::size_t size, std::string* fault,
                               const Amf3Limits& limits) {
    try {
        return Amf3Reader(data, size, limits).read();
    } catch (const Fault& caught) {
        if (fault)
            *fault = caught.what();
        return {};
    }
}

}  // namespace engine
