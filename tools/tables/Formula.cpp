/*
 * Computes a formula in one pass over its text, without building a tree. Control goes from choice
 * down through comparison, sum, product and power to single, which returns to choice for
 * parentheses and function arguments. All of them share the position at, which moves past a sign
 * or word once it is accepted. Names get their values from the callbacks in Names at the moment
 * they are read. Text that fits nowhere, or is left at the end, throws.
 */
#include "Formula.h"

#include <cctype>
#include <cmath>
#include <stdexcept>
#include <vector>

namespace {

// A recursive-descent parser that computes while it reads. Each function handles operators that bind more
// tightly than those of the one before.
class Reader {
public:
    Reader(const std::string& formula, const Names& theNames) : text(formula), names(theNames) {}

    double all() {
        double value = choice();
        if (skipSpaces(); at < text.size()) fail();
        return value;
    }

private:
    // Only references are kept, so a Reader must not outlive the formula and names given to it.
    const std::string& text;
    const Names& names;
    std::size_t at = 0;

    [[noreturn]] void fail() const {
        throw std::runtime_error("'" + text + "' is no number and no formula (see '" + text.substr(at) +
                                 "')");
    }
    void skipSpaces() {
        while (at < text.size() && text[at] == ' ') ++at;
    }
    bool take(const std::string& sign) {
        skipSpaces();
        if (text.compare(at, sign.size(), sign) != 0) return false;
        at += sign.size();
        return true;
    }
    void expect(const std::string& sign) {
        if (!take(sign)) fail();
    }

    double choice() {
        double condition = comparison();
        if (!take("?")) return condition;
        // Both branches are computed, since reading is computing: "1 ? 2 : 3 / 0" throws although
        // 2 would be chosen.
        double yes = choice();
        expect(":");
        double no = choice();
        return condition != 0 ? yes : no;
    }
    double comparison() {
        double left = sum();
        // The longer signs are tried first, as take("<") would also accept the start of "<=" and
        // leave the "=" behind. Comparisons give 1 or 0 and can't be chained.
        if (take("<=")) return left <= sum();
        if (take(">=")) return left >= sum();
        if (take("==")) return left == sum();
        if (take("<")) return left < sum();
        if (take(">")) return left > sum();
        return left;
    }
    double sum() {
        double value = product();
        // The loop groups from the left: 10 - 3 - 2 is 5.
        while (true) {
            if (take("+"))
                value += product();
            else if (take("-"))
                value -= product();
            else
                return value;
        }
    }
    double product() {
        double value = power();
        while (true) {
            if (take("*"))
                value *= power();
            else if (take("/"))
                value /= divisor();
            else if (take("%"))
                value = std::fmod(value, divisor());
            else
                return value;
        }
    }
    double divisor() {
        double value = power();
        if (value == 0) throw std::runtime_error("'" + text + "' divides by 0");
        return value;
    }
    double power() {
        double value = single();
        // The recursion groups from the right: 2 ^ 3 ^ 2 is 2 ^ 9 = 512. A leading minus is taken
        // by single and binds tighter, so -2 ^ 2 is 4.
        return take("^") ? std::pow(value, power()) : value;
    }
    double single() {
        if (take("-")) return -single();
        if (take("(")) {
            double value = choice();
            expect(")");
            return value;
        }
        skipSpaces();
        // A number has to begin with a digit, so ".5" is refused by word.
        if (at < text.size() && std::isdigit(static_cast<unsigned char>(text[at]))) return number();
        std::string name = word();
        return take("(") ? function(name) : names.value(name);
    }
    double number() {
        std::size_t length = 0;
        double value = std::stod(text.substr(at), &length);
        at += length;
        return value;
    }
    std::string word() {
        skipSpaces();
        std::size_t start = at;
        while (at < text.size() && (std::isalnum(static_cast<unsigned char>(text[at])) || text[at] == '_'))
            ++at;
        if (at == start) fail();
        return text.substr(start, at - start);
    }
    double function(const std::string& name) {
        double first = choice();
        if (name == "floor") {
            expect(")");
            return std::floor(first);
        }
        expect(",");
        if (name == "of") {
            // The column is a bare name and not an expression, so it is read before choice could
            // look up its value.
            std::string column = word();
            expect(")");
            return names.of(first, column);
        }
        double second = choice();
        expect(")");
        if (name == "min") return std::min(first, second);
        if (name == "max") return std::max(first, second);
        // Rounds to a multiple of the second argument: round(13, 5) is round(2.6) * 5 = 15.
        if (name == "round") return std::round(first / second) * second;
        throw std::runtime_error("'" + text + "' uses '" + name +
                                 "'; there are floor, round, min, max and of");
    }
};

}  // namespace

double compute(const std::string& formula, const Names& names) { return Reader(formula, names).all(); }
