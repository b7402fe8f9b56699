#include "engine/render/Environment.h"

#include <vector>

namespace engine {

namespace {
std::vector<Environment*> running;
}

Environment* Environment::Current() { return running.empty() ? nullptr : running.back(); }
void Environment::OnEnabled() { running.push_back(this); }
void Environment::OnDisabled() { std::erase(running, this); }

}  // namespace engine
