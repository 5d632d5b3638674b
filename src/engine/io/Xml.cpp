/*
 * Parses XML with pugixml and hands out light elements: each holds a raw node pointer and a share
 * of the document, which keeps that pointer valid. Lookups go through findAttribute() and
 * collect(), and a missing node or attribute gives empty results instead of an error. Values are
 * converted when they are read, or written by fill() into the fields that the record's table
 * names. Text that fails because of a bad attribute is mended and parsed once more.
 */
#include "engine/io/Xml.h"

#include <pugixml.hpp>

#include "engine/core/Conversions.h"
#include "engine/core/Log.h"
#include "engine/text/Characters.h"

namespace engine {

namespace {

pugi::xml_attribute findAttribute(pugi::xml_node_struct* node, std::string_view name) {
    for (const pugi::xml_attribute attribute : pugi::xml_node(node).attributes())
        if (attribute.name() == name)
            return attribute;
    return {};
}

// Returns the position after a comment or another special part that begins at `start`. Returns 0 if an
// ordinary tag begins there.
std::size_t endOfSpecialMarkup(std::string_view text, std::size_t start) {
    // The order matters: the last opening also fits the beginning of a comment and of CDATA. If it
    // came first, a comment that contains ">" would end there.
    constexpr std::pair<std::string_view, std::string_view> kinds[] = {
        {"<!--", "-->"}, {"<![CDATA[", "]]>"}, {"<?", "?>"}, {"<!", ">"}};
    for (const auto& [opening, closing] : kinds) {
        if (text.substr(start, opening.size()) != opening)
            continue;
        const std::size_t end = text.find(closing, start + opening.size());
        // An unclosed part reaches to the end of the text, so the caller's search stops.
        return end == std::string_view::npos ? text.size() : end + closing.size();
    }
    return 0;
}

// Some tables contain attributes without a blank between them, such as a="1"b="2". The parser needs a blank
// after each value.
std::string withBlanksBetweenAttributes(std::string_view text) {
    std::string mended;
    mended.reserve(text.size() + text.size() / 16);
    std::size_t copiedLength = 0;
    for (std::size_t tag = text.find('<'); tag != std::string_view::npos; tag = text.find('<', tag)) {
        if (const std::size_t end = endOfSpecialMarkup(text, tag)) {
            tag = end;
            continue;
        }
        // Jumping from an opening quote to its partner keeps a ">" inside a value from ending the
        // tag. Quotes between tags are not touched.
        for (++tag; tag < text.size() && text[tag] != '>'; ++tag) {
            if (text[tag] != '"' && text[tag] != '\'')
                continue;
            // Without a closing quote find() returns npos, and the minimum is the last byte, which
            // ends both loops.
            tag = std::min(text.find(text[tag], tag + 1), text.size() - 1);
            // For a="1"b="2" this copies a="1" and a blank, then b="2" and a blank. copiedLength
            // marks how much of the text is already copied.
            mended.append(text, copiedLength, tag + 1 - copiedLength).append(1, ' ');
            copiedLength = tag + 1;
        }
    }
    return mended.append(text, copiedLength);
}

void assignField(Record& record, std::string_view name, std::string_view text) {
    const Field* field = record.fieldTable().find(name);
    if (!field)
        return;
    void* fieldAddress = reinterpret_cast<char*>(&record) + field->offset;
    switch (field->type->kind) {
        case FieldType::Kind::Bool:
            // So "true", "1" and "2" give true, while "false" has no leading number and gives
            // false.
            field->type->set(fieldAddress, text == "true" || leadingInteger(text) != 0);
            break;
        case FieldType::Kind::Int:
            field->type->set(fieldAddress, leadingInteger(text));
            break;
        case FieldType::Kind::Real:
            field->type->set(fieldAddress, leadingReal(text));
            break;
        case FieldType::Kind::Text:
            *static_cast<std::string*>(fieldAddress) = text;
            break;
        default:
            field->type->set(fieldAddress, text);
    }
}

}  // namespace

std::string_view XmlElement::name() const {
    return pugi::xml_node(node).name();
}

std::string XmlElement::content() const {
    std::string text;
    // Texts before and after an inner element are joined without a blank.
    for (const pugi::xml_node part : pugi::xml_node(node).children())
        if (part.type() == pugi::node_pcdata || part.type() == pugi::node_cdata)
            text += part.value();
    return text;
}

bool XmlElement::has(std::string_view attribute) const {
    return !findAttribute(node, attribute).empty();
}

std::string_view XmlElement::text(std::string_view attribute) const {
    return findAttribute(node, attribute).value();
}

int XmlElement::integer(std::string_view attribute) const {
    return clampToInt(leadingInteger(text(attribute)));
}

double XmlElement::real(std::string_view attribute) const {
    return leadingReal(text(attribute));
}

std::vector<std::string> XmlElement::list(std::string_view attribute, char separator) const {
    return split(text(attribute), separator);
}

std::vector<std::pair<std::string_view, std::string_view>> XmlElement::attributes() const {
    std::vector<std::pair<std::string_view, std::string_view>> pairs;
    for (const pugi::xml_attribute attribute : pugi::xml_node(node).attributes())
        pairs.emplace_back(attribute.name(), attribute.value());
    return pairs;
}

XmlElement XmlElement::first(std::string_view path) const {
    // This gathers every match before it takes the first, so it costs as much as all().
    const std::vector<XmlElement> found = all(path);
    return found.empty() ? XmlElement() : found.front();
}

std::vector<XmlElement> XmlElement::all(std::string_view path) const {
    std::vector<XmlElement> found;
    collect(path, found);
    return found;
}

void XmlElement::collect(std::string_view path, std::vector<XmlElement>& found) const {
    // For "pages/page" this takes each inner "pages" and searches it with the path "page". An
    // empty name matches every element, so "pages/" finds all elements directly inside each
    // "pages".
    const std::size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    for (const pugi::xml_node child : pugi::xml_node(node).children()) {
        if (child.type() != pugi::node_element || (!name.empty() && child.name() != name))
            continue;
        const XmlElement element(child.internal_object(), document);
        if (slash == std::string_view::npos)
            found.push_back(element);
        else
            element.collect(path.substr(slash + 1), found);
    }
}

void XmlElement::fill(Record& record) const {
    for (const pugi::xml_attribute attribute : pugi::xml_node(node).attributes())
        assignField(record, attribute.name(), attribute.value());
}

void XmlElement::fill(Record& record, std::string_view attribute, std::string_view field) const {
    // If the attribute is missing, the field is still set from an empty text: an integer becomes
    // 0, and a real NaN. The other fill() leaves such a field alone.
    assignField(record, field, text(attribute));
}

XmlDocument XmlDocument::parse(std::string_view text, std::string_view name) {
    auto content = std::make_shared<pugi::xml_document>();
    // load_buffer() copies the text, so the document doesn't depend on the caller's bytes or on
    // `mended`.
    pugi::xml_parse_result result = content->load_buffer(text.data(), text.size());
    if (result.status == pugi::status_bad_attribute) {
        const std::string mended = withBlanksBetweenAttributes(text);
        result = content->load_buffer(mended.data(), mended.size());
    }
    XmlDocument document;
    // After a second attempt, the byte position in the log counts in the mended text.
    if (result)
        document.content = std::move(content);
    else
        log(std::string(name) + " is no XML: " + result.description() + " at byte " +
            std::to_string(result.offset));
    return document;
}

XmlDocument XmlDocument::parse(const Bytes& bytes, std::string_view name) {
    return parse(std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()), name);
}

XmlElement XmlDocument::root() const {
    return content ? XmlElement(content->document_element().internal_object(), content) : XmlElement();
}

}  // namespace engine
