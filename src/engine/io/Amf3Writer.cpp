#include <bit>
#include <unordered_map>

#include "engine/core/Record.h"
#include "engine/io/Amf3.h"
#include "engine/io/Amf3Markers.h"

namespace engine {

namespace {

class Amf3Writer {
public:
    explicit Amf3Writer(Bytes& out) : out(out) {}

    void write(const Value& value) {
        switch (value.kind()) {
            case Value::Kind::None:
                return writeMarker(Amf3Marker::Null);
            case Value::Kind::Bool:
                return writeMarker(value.toBool() ? Amf3Marker::True : Amf3Marker::False);
            case Value::Kind::Int:
                return writeInteger(value.toInt64());
            case Value::Kind::Real:
                writeMarker(Amf3Marker::Double);
                return writeReal(value.toReal());
            case Value::Kind::Text:
                writeMarker(Amf3Marker::String);
                return writeText(value.text());
            case Value::Kind::Date:
                writeMarker(Amf3Marker::Date);
                ++sharedCount;
                writeUint29(1);
                return writeReal(value.toDate().milliseconds);
            case Value::Kind::Bytes:
                writeMarker(Amf3Marker::ByteArray);
                return writeBytes(value);
            case Value::Kind::Array:
                writeMarker(Amf3Marker::Array);
                return writeArray(value);
            case Value::Kind::Object:
                writeMarker(Amf3Marker::Object);
                return writeObject(value);
            case Value::Kind::Record:
                return writeRecord(value);
        }
    }

private:
    void writeMarker(Amf3Marker marker) { out.push_back(static_cast<std::uint8_t>(marker)); }

    // An integer of more than 29 bits is written as a real number, which is exact up to 53 bits.
    void writeInteger(std::int64_t number) {
        constexpr std::int64_t limit = 1 << 28;
        if (number >= -limit && number < limit) {
            writeMarker(Amf3Marker::Integer);
            return writeUint29(static_cast<std::uint32_t>(number) & 0x1FFFFFFF);
        }
        writeMarker(Amf3Marker::Double);
        writeReal(static_cast<double>(number));
    }

    // Writes a number of up to 29 bits, in the format that readUint29() in Amf3Reader.cpp describes.
    void writeUint29(std::uint32_t number) {
        if (number >= 1 << 21) {
            for (const int shift : {22, 15, 8})
                out.push_back(static_cast<std::uint8_t>(number >> shift | 128));
            return out.push_back(static_cast<std::uint8_t>(number));
        }
        for (const int shift : {14, 7})
            if (number >= 1u << shift)
                out.push_back(static_cast<std::uint8_t>(number >> shift | 128));
        out.push_back(static_cast<std::uint8_t>(number & 127));
    }

    void writeReal(double number) {
        const auto bits = std::bit_cast<std::uint64_t>(number);
        for (int shift = 56; shift >= 0; shift -= 8)
            out.push_back(static_cast<std::uint8_t>(bits >> shift));
    }

    void writeText(std::string_view text) {
        if (!text.empty()) {
            const auto [entry, isNew] = textIndices.try_emplace(std::string(text), textIndices.size());
            if (!isNew)
                return writeUint29(entry->second << 1);
        }
        writeUint29(static_cast<std::uint32_t>(text.size()) << 1 | 1);
        out.insert(out.end(), text.begin(), text.end());
    }

    // If the value was written before, writes only a reference to it and returns true. So a value that
    // contains itself is not written without end.
    bool writeReferenceIfRepeated(const void* address, const Value& value) {
        const auto [entry, isNew] = sharedIndices.try_emplace(address, sharedCount);
        if (!isNew) {
            writeUint29(entry->second << 1);
            return true;
        }
        ++sharedCount;
        keepAlive.push_back(value);
        return false;
    }

    void writeBytes(const Value& value) {
        const Bytes& bytes = value.bytes();
        if (writeReferenceIfRepeated(&bytes, value))
            return;
        writeUint29(static_cast<std::uint32_t>(bytes.size()) << 1 | 1);
        out.insert(out.end(), bytes.begin(), bytes.end());
    }

    void writeArray(const Value& value) {
        const std::vector<Value>& items = value.items();
        if (writeReferenceIfRepeated(&items, value))
            return;
        writeUint29(static_cast<std::uint32_t>(items.size()) << 1 | 1);
        writeText("");
        for (const Value& item : items)
            write(item);
    }

    void writeObject(const Value& object) {
        if (writeReferenceIfRepeated(&object.members(), object))
            return;
        beginObject();
        for (const auto& [name, value] : object.members())
            writeMember(name, value);
        writeText("");
    }

    void writeRecord(const Value& value) {
        const auto* record = dynamic_cast<const Record*>(value.record());
        if (!record)
            return writeMarker(Amf3Marker::Null);
        writeMarker(Amf3Marker::Object);
        if (writeReferenceIfRepeated(record, value))
            return;
        beginObject();
        for (const Field& field : record->fieldTable().all())
            writeMember(field.name, record->get(field.name));
        writeText("");
    }

    // All objects are written as objects of the same class, which has no name and no fixed fields. The first
    // object describes this class, and the others refer to it.
    void beginObject() {
        if (std::exchange(isClassWritten, true))
            return writeUint29(1);
        writeUint29(0b1011);
        writeText("");
    }

    // A member without a name is left out, because an empty name marks the end of the object.
    void writeMember(std::string_view name, const Value& value) {
        if (name.empty())
            return;
        writeText(name);
        write(value);
    }

    Bytes& out;
    std::unordered_map<std::string, std::uint32_t> textIndices;
    std::unordered_map<const void*, std::uint32_t> sharedIndices;
    // Keeps all written values until the end. The address of a freed value could otherwise be used for a new
    // one, which would then be taken for the old one.
    std::vector<Value> keepAlive;
    std::uint32_t sharedCount = 0;
    bool isClassWritten = false;
};

}  // namespace

void writeAmf3(const Value& value, Bytes& out) {
    Amf3Writer(out).write(value);
}

}  // namespace engine
