/*
 * Keeps the switched-on environments in the order of switching on; when the last one goes, the one
 * before counts again.
 */
#include "engine/render/Environment.h"

#include <vector>

namespace engine {

namespace {
std::vector<Environment*> environments;
}

Environment* Environment::Current() { return environments.empty() ? nullptr : environments.back(); }
void Environment::OnEnabled() { environments.push_back(this); }
void Environment::OnDisabled() { std::erase(environments, this); }

}  // namespace engine
