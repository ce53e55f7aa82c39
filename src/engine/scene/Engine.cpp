#include "engine/scene/Engine.h"

void Engine::logCaught(const std::string& where) {
    try {
        throw;
    } catch (const std::exception& e) {
        log(LogLevel::Exception, where + ": " + e.what());
    } catch (...) {
        log(LogLevel::Exception, where + ": something that is no exception was thrown");
    }
}

std::string Engine::tree(Object& from, int depth) {
    std::string text(std::size_t(depth) * 2, ' ');
    text += from.name + (in(from).shown ? "" : " (hidden)");
    for (Component* c : in(from).components) text += std::string(" ") + in(*c).type->name;
    text += "\n";
    for (Object* o : in(from).children) text += tree(*o, depth + 1);
    return text;
}

void Engine::endScene() {
    for (Object* o : std::vector(in(root()).children)) end(*o);
    runFrame(0);
    runFrame(0);
}
