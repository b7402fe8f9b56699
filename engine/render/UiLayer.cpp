/*
 * Keeps plain pointers to the shown layers in call order; Hide removes each entry of its layer.
 */
#include "engine/render/UiLayer.h"

namespace engine {

namespace {
std::vector<UiLayer*> shown;
}

void UiLayer::Show(UiLayer& layer) { shown.push_back(&layer); }
void UiLayer::Hide(UiLayer& layer) { std::erase(shown, &layer); }
const std::vector<UiLayer*>& UiLayer::Shown() { return shown; }

}  // namespace engine
