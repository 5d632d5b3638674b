#include <bit>
#include <cstring>
#include <stdexcept>

#include "engine/core/Members.h"
#include "engine/io/Amf3.h"
#include "engine/io/Amf3Markers.h"

namespace engine {

namespace {

// Values that are nested more deeply are refused, because they could overflow the stack.
constexpr int MAX_AMF3_DEPTH = 100;
// Before the items of a list are read, memory is reserved for at most this many, because the announced number
// can be wrong.
constexpr std::size_t MAX_RESERVED_ITEMS = 256;

struct Fault : std::runtime_error {
    using runtime_error::runtime_error;
};

class Amf3Reader {
public:
    Amf3Reader(const std::uint8_t* data, std::size_t size, const Amf3Limits& limits)
        : position(data), end(data + size), limits(limits) {}

    Value read() {
        addToTotalSize({.values = 1});
        const auto marker = static_cast<Amf3Marker>(readByte());
        switch (marker) {
            case Amf3Marker::Undefined:
            case Amf3Marker::Null:
                return {};
            case Amf3Marker::False:
                return false;
            case Amf3Marker::True:
                return true;
            case Amf3Marker::Integer:
                return readInteger();
            case Amf3Marker::Double:
                return readReal();
            case Amf3Marker::String:
                return readText();
            default:
                return readShared(marker);
        }
    }

private:
    /// The size of a value with everything in it. A part that is used in several places counts each time.
    struct Size {
        std::size_t values = 0;
        std::size_t bytes = 0;
    };
    struct SharedValue {
        Value value;
        Size size;
        /// 1 if nothing is nested in the value, otherwise more.
        int levels = 0;
    };

    /// The names of the fields that all objects of one class have. A dynamic class allows further fields.
    struct Traits {
        std::vector<std::string_view> names;
        bool isDynamic = false;
    };

    // Reads a value of a type that can be shared: such a value is sent once, and later only a reference to
    // it.
    Value readShared(Amf3Marker marker) {
        const std::uint32_t header = readUint29();
        if (!(header & 1))
            return sharedValueAt(header >> 1);
        nest(1);
        const std::size_t index = sharedValues.size();
        sharedValues.emplace_back();
        const Size sizeBefore = totalSize;
        const int greatestDepthBefore = std::exchange(greatestDepth, ++depth);
        Value value = readContent(marker, header >> 1);
        --depth;
        sharedValues[index] = {value,
                               {totalSize.values - sizeBefore.values, totalSize.bytes - sizeBefore.bytes},
                               greatestDepth - depth};
        greatestDepth = std::max(greatestDepth, greatestDepthBefore);
        return value;
    }

    // Call this before a value with this number of levels becomes a part of the current one.
    void nest(int levels) {
        if (depth + levels > MAX_AMF3_DEPTH)
            throw Fault("nested too deeply");
        greatestDepth = std::max(greatestDepth, depth + levels);
    }

    // Returns a value that was read before. A value that is still being read is not accepted: it would
    // contain itself, and would never be freed.
    Value sharedValueAt(std::size_t index) {
        if (index >= sharedValues.size() || sharedValues[index].value.isNone())
            throw Fault("reference to an object that is not there");
        addToTotalSize(sharedValues[index].size);
        nest(sharedValues[index].levels);
        return sharedValues[index].value;
    }

    Value readContent(Amf3Marker marker, std::uint32_t header) {
        switch (marker) {
            case Amf3Marker::Date:
                return Date{readReal()};
            case Amf3Marker::Array:
                return readArray(header);
            case Amf3Marker::Object:
                return readObject(header);
            case Amf3Marker::XmlDocument:
            case Amf3Marker::Xml:
                return countText(readBytes(header));
            case Amf3Marker::ByteArray: {
                const std::string_view bytes = countText(readBytes(header));
                return Bytes(bytes.begin(), bytes.end());
            }
            case Amf3Marker::VectorInt:
                return readVector(header, 4, [&] { return static_cast<std::int32_t>(readUint32()); });
            case Amf3Marker::VectorUint:
                return readVector(header, 4, [&] { return readUint32(); });
            case Amf3Marker::VectorDouble:
                return readVector(header, 8, [&] { return readReal(); });
            case Amf3Marker::VectorObject:
                return readObjectVector(header);
            case Amf3Marker::Dictionary:
                return readDictionary(header);
            default:
                throw Fault("unknown type");
        }
    }

    Value readArray(std::uint32_t count) {
        std::string_view name = readText();
        if (name.empty()) {
            requireBytes(count, 1);
            return readList(count, [&] { return read(); });
        }
        // An array that also has named items becomes an object. Its numbered items are then named "0", "1"
        // and so on.
        const auto namedItems = std::make_shared<Members>();
        for (; !name.empty(); name = readText())
            readMember(*namedItems, name);
        requireBytes(count, 1);
        for (std::uint32_t i = 0; i < count; ++i)
            readMember(*namedItems, std::to_string(i));
        return Value::object(namedItems);
    }

    Value readObject(std::uint32_t header) {
        const std::size_t traitsIndex = readTraits(header);
        const auto members = std::make_shared<Members>();
        // Reserve memory for as many members as the last object had. Consecutive objects are mostly alike.
        members->reserve(lastMemberCount);
        // Use an index and no iterator, because reading a field can add new classes to the list.
        for (std::size_t i = 0; i < traits[traitsIndex].names.size(); ++i)
            readMember(*members, countText(traits[traitsIndex].names[i]));
        if (traits[traitsIndex].isDynamic)
            for (std::string_view name = readText(); !name.empty(); name = readText())
                readMember(*members, name);
        lastMemberCount = std::min(members->all().size(), MAX_RESERVED_ITEMS);
        return Value::object(members);
    }

    // A member that is null counts as missing. Some servers send all members of a class, and null for those that
    // do not apply.
    void readMember(Members& members, std::string_view name) {
        if (Value value = read(); !value.isNone())
            members.set(name, std::move(value));
    }

    std::size_t readTraits(std::uint32_t header) {
        if (!(header & 1)) {
            if (header >> 1 >= traits.size())
                throw Fault("reference to a class that is not there");
            return header >> 1;
        }
        if (header & 2)
            throw Fault("an object in a format of its own");
        readText();  // the name of the class, which we don't need
        Traits newTraits;
        newTraits.isDynamic = header & 4;
        requireBytes(header >> 3, 1);
        for (std::uint32_t i = 0; i < header >> 3; ++i)
            newTraits.names.push_back(readText());
        traits.push_back(std::move(newTraits));
        return traits.size() - 1;
    }

    template <class Item>
    Value readVector(std::uint32_t count, std::size_t itemSize, Item item) {
        readByte();  // whether the length is fixed, which we don't need
        requireBytes(count, itemSize);
        addToTotalSize({.values = count});
        return readList(count, item);
    }

    Value readObjectVector(std::uint32_t count) {
        // Skips two parts that we don't need: whether the length is fixed, and the class of the items.
        readByte();
        readText();
        requireBytes(count, 1);
        return readList(count, [&] { return read(); });
    }

    Value readDictionary(std::uint32_t count) {
        readByte();  // whether the keys are weak references, which we don't need
        requireBytes(count, 2);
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
    Value readList(std::uint32_t count, Item item) {
        std::vector<Value> items;
        items.reserve(std::min<std::size_t>(count, MAX_RESERVED_ITEMS));
        for (std::uint32_t i = 0; i < count; ++i)
            items.emplace_back(item());
        return Value::array(std::move(items));
    }

    std::string_view readText() {
        const std::uint32_t header = readUint29();
        if (header & 1) {
            const std::string_view text = readBytes(header >> 1);
            if (!text.empty())
                texts.push_back(text);
            return countText(text);
        }
        if (header >> 1 >= texts.size())
            throw Fault("reference to a text that is not there");
        return countText(texts[header >> 1]);
    }

    // Adds the text's length to the total size, and returns the same text.
    std::string_view countText(std::string_view text) {
        addToTotalSize({.bytes = text.size()});
        return text;
    }

    // Adds to the total size, and throws if it exceeds a limit. A text that is used again counts again,
    // because each Value has its own copy.
    void addToTotalSize(Size addedSize) {
        if ((totalSize.values += addedSize.values) > limits.maxValues)
            throw Fault("too many values");
        if ((totalSize.bytes += addedSize.bytes) > limits.maxTextBytes)
            throw Fault("too much text");
    }

    std::uint8_t readByte() {
        requireBytes(1, 1);
        return *position++;
    }

    // Reads a number of up to 29 bits. The first three bytes contain 7 bits each, beginning with the highest,
    // and one bit that tells whether another byte follows. A fourth byte contains 8 bits.
    std::uint32_t readUint29() {
        std::uint32_t result = 0;
        for (int i = 0; i < 3; ++i) {
            const std::uint8_t next = readByte();
            result = result << 7 | (next & 127);
            if (next < 128)
                return result;
        }
        return result << 8 | readByte();
    }

    int readInteger() { return static_cast<std::int32_t>(readUint29() << 3) >> 3; }

    std::uint32_t readUint32() {
        requireBytes(4, 1);
        std::uint32_t result = 0;
        for (int i = 0; i < 4; ++i)
            result = result << 8 | *position++;
        return result;
    }

    double readReal() {
        const std::uint64_t high = readUint32();
        return std::bit_cast<double>(high << 32 | readUint32());
    }

    std::string_view readBytes(std::size_t length) {
        requireBytes(length, 1);
        const std::string_view bytes(reinterpret_cast<const char*>(position), length);
        position += length;
        return bytes;
    }

    // Throws if fewer than `count` items of `size` bytes follow. So a wrong count can't reserve too much
    // memory.
    void requireBytes(std::size_t count, std::size_t size) const {
        if (count > static_cast<std::size_t>(end - position) / size)
            throw Fault("ends too early");
    }

    const std::uint8_t* position;
    const std::uint8_t* const end;
    const Amf3Limits limits;
    int depth = 0;
    /// The greatest depth since the current value began.
    int greatestDepth = 0;
    Size totalSize;
    std::size_t lastMemberCount = 0;
    std::vector<std::string_view> texts;
    std::vector<SharedValue> sharedValues;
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
