#pragma once

#include "records/WireWriter.h"

namespace testworld {

/// A name as servers send it.
struct Name {
    std::string text;

    template <class Visit, class Self> static void Wire(Visit& visit, Self& self) { visit(self.text, wire::Text(21)); }
};

/// A message as servers send it: its length, its id, then the fields. Takes records whole.
template <class... Fields> std::string Message(int32_t id, const Fields&... fields) {
    std::string payload;
    wire::WireWriter write(payload);
    (write(fields), ...);
    std::string message;
    wire::WireWriter head(message);
    head(int32_t(8 + payload.size()));
    head(id);
    return message + payload;
}

} // namespace testworld
