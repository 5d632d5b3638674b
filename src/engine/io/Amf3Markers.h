// The first byte of every AMF3 value, which says its type.
#pragma once

#include <cstdint>

namespace engine {

enum class Amf3Marker : std::uint8_t {
    Undefined,
    Null,
    False,
    True,
    Integer,
    Double,
    String,
    XmlDocument,
    Date,
    Array,
    Object,
    Xml,
    ByteArray,
    VectorInt,
    VectorUint,
    VectorDouble,
    VectorObject,
    Dictionary
};

}  // namespace engine
