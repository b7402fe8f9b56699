/*
 * Passes a close tap on to Page->Hide, which ignores it during the page's entrance.
 */
#include "game/ui/pages/AbstractMode.h"

void AbstractMode::OnTapClose() {
    if (Page) Page->Hide();
}
