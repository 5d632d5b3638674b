/*
 * Builds the whole text while the constructor runs; afterwards getInfo() only returns it. Simple
 * values become one line in write(), while containers go to writeContent(), which writes the
 * brackets and descends through writeFields() back to write(). Named members pass through
 * writeField(), where secrets are masked. The lines of the content end in writeLine(), which
 * derives indentation and commas from depth and lastDepth.
 */
#include "game/utils/Tracer.h"

#include <boost/core/demangle.hpp>
#include <cctype>
#include <ctime>

#include "engine/core/Record.h"

namespace game {

using engine::Value;

namespace {

const std::string SEPARATOR(25, '-');

std::string typeOf(const Value& value) {
    // The kind of the value is the index, so the names must stand in the order of Value::Kind.
    static const char* const typeNames[] = {"null", "Boolean", "int",   "Number", "String",
                                            "Date", "Bytes",   "Array", "Object"};
    if (const engine::Object* record = value.record())
        return boost::core::demangle(typeid(*record).name());
    return typeNames[static_cast<int>(value.kind())];
}

std::string quoted(const std::string& text) {
    std::string result = "\"";
    for (const char letter : text)
        result += letter == '"' ? std::string("\\\"") : std::string(1, letter);
    return result + '"';
}

std::string dateText(engine::Date date) {
    // The date counts milliseconds, but gmtime_r() needs seconds.
    const auto seconds = static_cast<std::time_t>(engine::Value(date).toInt64() / 1000);
    std::tm parts{};
    char text[64] = "";
    if (gmtime_r(&seconds, &parts))
        std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S UTC", &parts);
    return text;
}

std::string literal(const Value& value) {
    switch (value.kind()) {
        case Value::Kind::None:
            return "null";
        case Value::Kind::Text:
            return quoted(value.text());
        case Value::Kind::Date:
            return "Date.parse(" + quoted(dateText(value.toDate())) + ")";
        case Value::Kind::Bytes:
            return "/*" + std::to_string(value.bytes().size()) + " bytes*/";
        default:
            return value.toText();
    }
}

// Returns the address of an array, an object or a record. It is used to recognise a value that was already
// written.
const void* addressOf(const Value& value) {
    // Takes the address of the contents, not of the Value, which may be a temporary such as the
    // result of a getter.
    if (value.isArray())
        return &value.items();
    return value.isObject() ? static_cast<const void*>(&value.members()) : value.record();
}

}  // namespace

Tracer::Tracer(const Value& object, std::string_view title, int allowedDepth) : allowedDepth(allowedDepth) {
    info = SEPARATOR + "\n";
    if (!title.empty())
        info.append(title) += '\n';
    info += "Object type is: [" + typeOf(object) + "]\nObject content is: ";
    write("", object);
    info += "\n" + SEPARATOR + "\n";
}

bool Tracer::isSecret(std::string_view name) {
    std::string lowerCaseName;
    for (const char letter : name)
        if (letter != '_')
            lowerCaseName += static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    // Compares only the end, so "access_token" counts as a secret. A name such as "hasPassword"
    // does not.
    for (const std::string_view secret :
         {"token", "password", "passward", "passwd", "pwd", "sessionid", "roompass", "secret"})
        if (lowerCaseName.ends_with(secret))
            return !lowerCaseName.starts_with("has");
    // These short words must match completely, otherwise "design" and "compass" would be masked
    // too.
    return lowerCaseName == "sign" || lowerCaseName == "pass" || lowerCaseName == "session";
}

void Tracer::write(std::string_view prefix, const Value& value) {
    if (value.isArray() || value.isObject() || value.record())
        writeContent(prefix, value);
    else
        writeLine(std::string(prefix) + literal(value));
}

void Tracer::writeContent(std::string_view prefix, const Value& value) {
    writeLine(std::string(prefix) + (value.isArray() ? '[' : '{'));
    ++depth;
    // The brackets are written even at the limit: with allowedDepth 1 the outermost container
    // shows only this notice.
    if (depth >= allowedDepth)
        writeLine("/*!!!-The maximum limit of " + std::to_string(depth) +
                  " levels to trace has been reached-!!!*/");
    else if (!writtenValues.insert(addressOf(value)).second)
        writeLine("/*!!!-Recursion - call to already traced object '" + typeOf(value) + "' !!!*/");
    else
        writeFields(value);
    --depth;
    writeLine(value.isArray() ? "]" : "}", true);
}

void Tracer::writeFields(const Value& value) {
    for (std::size_t i = 0; i < value.size(); ++i)
        write("/*" + std::to_string(i) + "*/", value.items()[i]);
    for (const auto& [name, member] : value.members())
        writeField(name, member);
    if (const auto* record = dynamic_cast<const engine::Record*>(value.record()))
        for (const engine::Field& field : record->fieldTable().all())
            writeField(field.name, record->get(field.name));
}

void Tracer::writeField(std::string_view name, const Value& value) {
    // A missing secret is still written as null, so the log shows that it was not set.
    write(std::string(name) + ": ", isSecret(name) && !value.isNone() ? Value("***") : value);
}

void Tracer::writeLine(std::string_view text, bool isClosing) {
    // A second line at the same depth is a sibling and needs a comma before it. The closing
    // bracket of an empty container also follows at the same depth, and isClosing keeps the comma
    // away there.
    if (depth == lastDepth && !isClosing)
        info += ',';
    info += '\n';
    info.append(static_cast<std::size_t>(depth), '\t') += text;
    lastDepth = depth;
}

}  // namespace game
