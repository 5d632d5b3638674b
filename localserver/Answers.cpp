/*
 * Builds answer records: done() and refused() put a result of 1 or 0 under "actionResult", and
 * done() sets its extra fields beside it.
 */
#include "localserver/Answers.h"

namespace localserver {

using engine::Value;

Value result(int result, std::string_view message) {
    return Value::object({{"result", result}, {"msg", message}});
}

Value done(Fields more) {
    Value answer = Value::object({{"actionResult", result(1)}});
    for (const auto& [name, value] : more)
        answer.set(name, value);
    return answer;
}

Value refused(std::string_view message) {
    return Value::object({{"actionResult", result(0, message)}});
}

}  // namespace localserver
