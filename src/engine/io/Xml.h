// Reads XML files, such as data tables, texts and descriptions of atlases.
//
//     const XmlDocument document = XmlDocument::parse(bytes, "copy.xml");
//     for (const XmlElement& row : document.root().all("Treasure/treasure"))
//         add(row.integer("id"), row.text("name"));
#pragma once

#include "engine/core/Record.h"

namespace pugi {
class xml_document;
struct xml_node_struct;
}  // namespace pugi

namespace engine {

/// One element of an XML document. The returned texts are valid as long as this element or the document
/// exists. A missing element has empty texts and no attributes: integer() returns 0, and real() returns NaN.
class XmlElement {
public:
    XmlElement() = default;
    explicit operator bool() const { return node; }

    std::string_view name() const;
    /// The text between the tags of this element, without the texts of inner elements.
    std::string content() const;

    // Attributes.
    bool has(std::string_view attribute) const;
    std::string_view text(std::string_view attribute) const;
    /// Returns the integer at the beginning of the attribute, or 0: "12,3" becomes 12, and "abc" becomes 0.
    int integer(std::string_view attribute) const;
    /// Returns the number at the beginning of the attribute, or NaN.
    double real(std::string_view attribute) const;
    /// Splits the attribute at each separator. An empty attribute becomes a list with one empty text.
    std::vector<std::string> list(std::string_view attribute, char separator) const;
    std::vector<std::pair<std::string_view, std::string_view>> attributes() const;

    /// Returns the first inner element at a path such as "pages/page". If there is none, the returned element
    /// converts to false.
    XmlElement first(std::string_view path) const;
    /// Returns all inner elements at a path, in the order of the document. Without a path, returns all direct
    /// inner elements.
    std::vector<XmlElement> all(std::string_view path = {}) const;

    /// Sets every field of the record that has the same name as an attribute.
    void fill(Record& record) const;
    /// Sets one field from an attribute with another name.
    void fill(Record& record, std::string_view attribute, std::string_view field) const;
    /// Returns a new record, whose fields are set by fill().
    template <class T>
    Ref<T> to() const {
        Ref<T> record = make<T>();
        fill(*record);
        return record;
    }

private:
    friend class XmlDocument;
    using Document = std::shared_ptr<const pugi::xml_document>;
    XmlElement(pugi::xml_node_struct* node, Document document) : node(node), document(std::move(document)) {}
    void collect(std::string_view path, std::vector<XmlElement>& found) const;

    pugi::xml_node_struct* node = nullptr;
    Document document;
};

/// A parsed XML document. Copies share the same content.
class XmlDocument {
public:
    XmlDocument() = default;
    /// If the text is no valid XML, this returns an empty document and logs the error with `name`.
    static XmlDocument parse(std::string_view text, std::string_view name);
    static XmlDocument parse(const Bytes& bytes, std::string_view name);

    XmlElement root() const;
    explicit operator bool() const { return content != nullptr; }

private:
    XmlElement::Document content;
};

}  // namespace engine
