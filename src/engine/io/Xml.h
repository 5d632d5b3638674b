// Reading XML: table rows, texts, atlas descriptions.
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

/// One element of a document, which it keeps alive. Texts are good as long as one of both is held.
/// Of an element that does not exist everything is empty, and every number 0.
class XmlElement {
public:
    XmlElement() = default;
    explicit operator bool() const { return node; }

    std::string_view name() const;
    /// What stands between its tags, the texts of inner elements left out.
    std::string content() const;

    // Attributes.
    bool has(std::string_view attribute) const;
    std::string_view text(std::string_view attribute) const;
    /// The leading integer: "12,3" gives 12, "abc" 0.
    int integer(std::string_view attribute) const;
    /// The leading number; NaN when there is none.
    double real(std::string_view attribute) const;
    /// Cut at the separator: an empty text is a list of one empty text.
    std::vector<std::string> list(std::string_view attribute, char separator) const;
    std::vector<std::pair<std::string_view, std::string_view>> attributes() const;

    /// The first inner element at a path such as "pages/page".
    XmlElement first(std::string_view path) const;
    /// All inner elements at a path, in the order of the document; without a path all direct ones.
    std::vector<XmlElement> all(std::string_view path = {}) const;

    /// Fills the fields that have an attribute of their name.
    void fill(Record& record) const;
    /// Fills one field from an attribute of another name.
    void fill(Record& record, std::string_view attribute, std::string_view field) const;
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

/// Copies share the same content.
class XmlDocument {
public:
    XmlDocument() = default;
    /// What is no XML gives an empty document and a log line with the name.
    static XmlDocument parse(std::string_view text, std::string_view name);
    static XmlDocument parse(const Bytes& bytes, std::string_view name);

    XmlElement root() const;
    explicit operator bool() const { return content != nullptr; }

private:
    XmlElement::Document content;
};

}  // namespace engine
