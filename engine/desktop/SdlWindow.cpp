#include "engine/desktop/SdlWindow.h"

#include <signal.h>

#include <algorithm>
#include <filesystem>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/data/Utf.h"
#include "engine/render/Screen.h"
#include "engine/system/Preferences.h"

namespace engine {

namespace {
constexpr int SmoothSamples = 4;
/// The height of a window on a screen that has room for it. Processors can't draw a larger one in time.
constexpr int UsualHeight = 720;
/// How much of the screen's height the window's title bar takes, and a panel of the desktop.
constexpr int TitleBar = 48;
constexpr int Panel = 32;
constexpr const char* FullScreenKey = "FullScreen";
/// Nobody wants more of what was copied in a line of the game, but it may be a whole book.
constexpr size_t MostPasted = 1000;

/// A guess that is possible before there is a window.
bool SeemsDrawnByProcessor() { return !std::filesystem::exists("/dev/dri"); }

bool IsDrawnByProcessor() {
    const std::string name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    return name.find("llvmpipe") != name.npos || name.find("softpipe") != name.npos;
}

/// The frame of a window in the middle of the free screen. Without a size, it is as large as looks good.
SDL_Rect PlaceOnScreen(int width, int height, bool isDrawnByProcessor) {
    SDL_Rect screen{}, free{};
    SDL_GetDisplayBounds(0, &screen);
    SDL_GetDisplayUsableBounds(0, &free);
    // Wayland doesn't tell what panels cover.
    const int room = std::min(free.h, screen.h - Panel) - TitleBar;
    if (width == 0) {
        const int most = isDrawnByProcessor ? UsualHeight : std::max(UsualHeight, room * 4 / 5);
        height = std::min({most, room, free.w * 9 / 16});
        width = height * 16 / 9;
    }
    return {free.x + std::max(0, (free.w - width) / 2), free.y + std::max(0, (room - height) / 2), width,
            height};
}

/// SDL hears when the system or Ctrl and C end the program, but not when its terminal is closed.
void HearTerminalClose() {
    if (signal(SIGHUP, [](int) { raise(SIGTERM); }) == SIG_IGN) signal(SIGHUP, SIG_IGN);  // nohup
}

/// F11 or Alt and Enter fill the screen, and give it back.
bool IsFullScreenKey(const SDL_Event& event) {
    if (event.type != SDL_KEYDOWN || event.key.repeat) return false;
    const SDL_Keysym& key = event.key.keysym;
    return key.sym == SDLK_F11 || (key.sym == SDLK_RETURN && (key.mod & KMOD_ALT));
}

/// Keys for characters are called by their places, as on English keyboards.
const char* NameOf(const SDL_Keysym& key) {
    const bool isCharacter =
        key.sym > SDLK_SPACE && key.sym != SDLK_DELETE && !(key.sym & SDLK_SCANCODE_MASK);
    const char* place = isCharacter ? SDL_GetScancodeName(key.scancode) : "";
    return *place ? place : SDL_GetKeyName(key.sym);
}

InputKind KindOf(const SDL_KeyboardEvent& key) {
    if (key.type == SDL_KEYUP) return InputKind::KeyUp;
    return key.repeat ? InputKind::KeyRepeat : InputKind::KeyDown;
}

/// Ctrl and V while the player types. Russian keyboards have a V there, too.
bool IsPasteKey(const SDL_Event& event) {
    const SDL_Keysym& key = event.key.keysym;
    const bool isV = key.sym == SDLK_v || (key.sym > 127 && key.scancode == SDL_SCANCODE_V);
    return event.type == SDL_KEYDOWN && isV && (key.mod & KMOD_CTRL) && SDL_IsTextInputActive();
}

InputEvent Paste() {
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    return {.kind = InputKind::Text, .text = CutUtf16(text ? text.get() : "", MostPasted)};
}

void SetFullScreen(bool isFull) {
    System::Display wishes = System::Wishes();
    wishes.fullScreen = isFull;
    System::SetWishes(wishes);
}

/// The next start knows it, too, however this one ends.
void ToggleFullScreen() {
    SetFullScreen(!System::Wishes().fullScreen);
    Preferences::SetInt(FullScreenKey, System::Wishes().fullScreen);
    Contain(&Preferences::Save);
}

/// Whether SDL draws where nobody can see it. Without a display, it does so unasked.
bool IsOffscreen() { return SDL_GetCurrentVideoDriver() == std::string_view("offscreen"); }

[[noreturn]] void Fail(const std::string& what) { throw Error(what + ": " + SDL_GetError()); }
}  // namespace

SdlWindow::SdlWindow(const std::string& title, int width, int height) {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");  // words of any length
    // By this name, desktops list the game and find its entry. Wayland has it from here, too.
    SDL_setenv("SDL_VIDEO_X11_WMCLASS", title.c_str(), 0);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("there is no display");
    if (IsOffscreen() && !SDL_GetHint(SDL_HINT_VIDEODRIVER)) throw Error("there is no display");
    HearTerminalClose();
    const auto open = [&](bool isDrawnByProcessor) {
        Open(title, PlaceOnScreen(width, height, isDrawnByProcessor), isDrawnByProcessor ? 0 : SmoothSamples);
    };
    const bool guess = SeemsDrawnByProcessor();
    open(guess);
    // Opening the window again takes long, so it happens only when the guess was wrong.
    if (IsDrawnByProcessor() != guess) {
        Close();
        open(!guess);
    }
    SDL_GL_SetSwapInterval(1);  // otherwise drivers on Wayland wait until somebody sees the window
    Measure();
    Blacken();
    Present();
    _pointers = {SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_ARROW),
                 SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND)};
}

SdlWindow::~SdlWindow() {
    for (SDL_Cursor* pointer : _pointers) SDL_FreeCursor(pointer);
    Close();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void SdlWindow::SetIcon(const Texture& picture) {
    const int width = picture.Width(), height = picture.Height();
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
    for (int y = 0; y < height; ++y)
        std::copy_n(&picture.Pixels()[static_cast<size_t>(height - 1 - y) * width], width,
                    reinterpret_cast<Color32*>(static_cast<uint8_t*>(icon->pixels) + y * icon->pitch));
    SDL_SetWindowIcon(_window, icon);
    SDL_FreeSurface(icon);
}

void SdlWindow::Tell(const std::string& title, const std::string& message) {
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // Ctrl and C in the terminal close it, too
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return;
    if (!IsOffscreen())
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), message.c_str(), nullptr);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void SdlWindow::Open(const std::string& title, const SDL_Rect& place, int samples) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
    _window = SDL_CreateWindow(title.c_str(), place.x, place.y, place.w, place.h,
                               SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    _context = _window ? SDL_GL_CreateContext(_window) : nullptr;
    if (_context) return;
    if (samples == 0) Fail(_window ? "OpenGL ES 3 is missing" : "cannot open a window");
    Close();  // some drivers can't smooth edges
    Open(title, place, 0);
}

void SdlWindow::Close() {
    for (GLsync& frame : _underway) WaitFor(frame);
    _sight.Forget();
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
}

void SdlWindow::Blacken() {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void SdlWindow::Present() {
    _sight.Ask(_window);
    SDL_GL_SwapWindow(_window);
    WaitFor(_underway[0]);
    _underway = {_underway[1], glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0)};
}

void SdlWindow::WaitFor(GLsync& frame) {
    if (!frame) return;
    glClientWaitSync(frame, GL_SYNC_FLUSH_COMMANDS_BIT, GL_TIMEOUT_IGNORED);
    glDeleteSync(std::exchange(frame, nullptr));
}

void SdlWindow::RecallFullScreen() { SetFullScreen(Preferences::GetInt(FullScreenKey) != 0); }

void SdlWindow::Follow(const System::Display& wishes) {
    if (wishes == _wishes) return;
    if (wishes.width > 0 && wishes.height > 0) SDL_SetWindowSize(_window, wishes.width, wishes.height);
    SDL_SetWindowFullscreen(_window, wishes.fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    wishes.staysAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    _wishes = wishes;
}

void SdlWindow::ShowHand(bool isHand) {
    if (std::exchange(_isHand, isHand) != isHand) SDL_SetCursor(_pointers[isHand]);
}

void SdlWindow::HoldPointer(bool isHeld) {
    if (_heldPointer.has_value() == isHeld) return;
    // Wayland desktops let programs move the pointer only while it is hidden.
    if (!isHeld && _hasFocus) SDL_WarpMouseInWindow(_window, _heldPointer->x, _heldPointer->y);
    SDL_SetRelativeMouseMode(isHeld ? SDL_TRUE : SDL_FALSE);
    _heldPointer = isHeld ? std::optional(_rightPress) : std::nullopt;
}

/// Keyboards with another alphabet show Latin letters, too, in the places of English ones.
Text SdlWindow::PrintedOn(std::string_view key) {
    const SDL_Keycode character = SDL_GetKeyFromScancode(SDL_GetScancodeFromName(std::string(key).c_str()));
    const bool isLatin = character >= SDLK_a && character <= SDLK_z;
    return isLatin ? SDL_GetKeyName(character) : key;
}

void SdlWindow::LetType(const std::optional<Rect>& place) {
    if (place.has_value() != SDL_IsTextInputActive()) place ? SDL_StartTextInput() : SDL_StopTextInput();
    if (std::exchange(_typingPlace, place) == place || !place) return;
    const float unit = 1 / PixelsPerUnit(), bottom = static_cast<float>(Screen::Height());
    const SDL_Rect area{RoundToInt(place->x * unit), RoundToInt((bottom - place->Top()) * unit),
                        RoundToInt(place->width * unit), RoundToInt(place->height * unit)};
    SDL_SetTextInputRect(&area);
}

void SdlWindow::Measure() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(_window, &width, &height);
    Screen::SetSize(std::max(width, 1), std::max(height, 1));
    float density = 0;
    if (SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(_window), &density, nullptr, nullptr) == 0)
        Screen::SetDensity(density);
}

void SdlWindow::ReadEvents(const Callable<void(const InputEvent&)>& input) {
    for (SDL_Event event; SDL_PollEvent(&event);) Read(event, input);
}

void SdlWindow::Read(const SDL_Event& event, const Callable<void(const InputEvent&)>& input) {
    if (event.type == SDL_QUIT) _closed = true;
    if (event.type == SDL_WINDOWEVENT) ReadChange(event.window.event, input);
    if (IsFullScreenKey(event)) return ToggleFullScreen();
    if (const auto happened = ReadInput(event); happened && input) input(*happened);
}

void SdlWindow::ReadChange(int change, const Callable<void(const InputEvent&)>& input) {
    if (change == SDL_WINDOWEVENT_SIZE_CHANGED) Measure();
    if (change == SDL_WINDOWEVENT_MINIMIZED) _minimised = true;
    if (change == SDL_WINDOWEVENT_RESTORED) _minimised = false;
    if (change == SDL_WINDOWEVENT_FOCUS_LOST) _hasFocus = false, LetGo(input);
    if (change == SDL_WINDOWEVENT_FOCUS_GAINED) _hasFocus = true;
}

std::optional<InputEvent> SdlWindow::ReadInput(const SDL_Event& event) {
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
        case SDL_MOUSEMOTION:
        case SDL_MOUSEWHEEL:
            return ReadMouse(event);
        case SDL_FINGERDOWN:
            return ReadFinger(event.tfinger, InputKind::TouchDown);
        case SDL_FINGERMOTION:
            return ReadFinger(event.tfinger, InputKind::TouchMove);
        case SDL_FINGERUP:
            return ReadFinger(event.tfinger, InputKind::TouchUp);
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            if (IsPasteKey(event)) return Paste();
            return InputEvent{.kind = KindOf(event.key), .text = NameOf(event.key.keysym)};
        case SDL_TEXTINPUT:
            return InputEvent{.kind = InputKind::Text, .text = event.text.text};
        case SDL_TEXTEDITING:
            return InputEvent{.kind = InputKind::Composing, .text = event.edit.text};
        case SDL_TEXTEDITING_EXT: {
            const std::unique_ptr<char, decltype(&SDL_free)> text(event.editExt.text, &SDL_free);
            return InputEvent{.kind = InputKind::Composing, .text = text.get()};
        }
        default:
            return {};
    }
}

std::optional<InputEvent> SdlWindow::ReadMouse(const SDL_Event& event) {
    if (event.type == SDL_MOUSEWHEEL)
        return InputEvent{.kind = InputKind::Wheel,
                          .position = PixelAt({event.wheel.mouseX, event.wheel.mouseY}),
                          .wheel = event.wheel.preciseY};
    if (event.type == SDL_MOUSEMOTION)
        return InputEvent{
            .kind = IsMouseTouching() ? InputKind::TouchMove : InputKind::Hover,
            .position = PixelAt(_heldPointer.value_or(SDL_Point{event.motion.x, event.motion.y})),
            .movement = Vector2(event.motion.xrel, -event.motion.yrel) * PixelsPerUnit()};
    return ReadMouseButton(event.button);
}

/// Who steers with the mouse can't aim at the screen's buttons: then the left button is only a key.
std::optional<InputEvent> SdlWindow::ReadMouseButton(const SDL_MouseButtonEvent& event) {
    const bool isLeft = event.button == SDL_BUTTON_LEFT;
    if (!isLeft && event.button != SDL_BUTTON_RIGHT) return {};
    std::optional<InputEvent>& release = isLeft ? _leftRelease : _rightRelease;
    const Vector2 place = PixelAt(_heldPointer.value_or(SDL_Point{event.x, event.y}));
    if (event.type == SDL_MOUSEBUTTONUP) {
        if (release) release->position = place;
        return std::exchange(release, std::nullopt);
    }
    if (isLeft && !_heldPointer) {
        release = {.kind = InputKind::TouchUp};
        return InputEvent{.kind = InputKind::TouchDown, .position = place};
    }
    if (!isLeft) _rightPress = {event.x, event.y};
    const char* name = isLeft ? InputEvent::LeftButton : InputEvent::RightButton;
    release = {.kind = InputKind::KeyUp, .text = name};
    return InputEvent{.kind = InputKind::KeyDown, .position = place, .text = name};
}

/// Buttons may be released over another window, and the system may take fingers away: it tells nobody.
void SdlWindow::LetGo(const Callable<void(const InputEvent&)>& input) {
    LetMouseGo(input);
    for (size_t i = 0; i < _fingers.size(); ++i)
        if (std::exchange(_fingers[i].id, Finger::None) != Finger::None && input)
            input({.kind = InputKind::TouchCancel,
                   .finger = static_cast<int>(i) + 1,
                   .position = _fingers[i].place});
}

void SdlWindow::LetMouseGo(const Callable<void(const InputEvent&)>& input) {
    SDL_Point place{};
    SDL_GetMouseState(&place.x, &place.y);
    for (auto* release : {&_leftRelease, &_rightRelease}) {
        if (!*release) continue;
        InputEvent happened = *std::exchange(*release, std::nullopt);
        if (happened.kind == InputKind::TouchUp) happened.kind = InputKind::TouchCancel;
        happened.position = PixelAt(place);
        if (input) input(happened);
    }
}

float SdlWindow::PixelsPerUnit() const {
    int width = 1;
    SDL_GetWindowSize(_window, &width, nullptr);
    return static_cast<float>(Screen::Width()) / static_cast<float>(width);
}

Vector2 SdlWindow::PixelAt(const SDL_Point& place) const {
    const float pixels = PixelsPerUnit();
    return {static_cast<float>(place.x) * pixels,
            static_cast<float>(Screen::Height()) - static_cast<float>(place.y) * pixels};
}

InputEvent SdlWindow::ReadFinger(const SDL_TouchFingerEvent& event, InputKind kind) {
    const size_t place = PlaceOf(event.fingerId);
    Finger& finger = _fingers[place];
    finger.place = {event.x * static_cast<float>(Screen::Width()),
                    (1 - event.y) * static_cast<float>(Screen::Height())};
    finger.id = kind == InputKind::TouchUp ? Finger::None : event.fingerId;
    return {.kind = kind, .finger = static_cast<int>(place) + 1, .position = finger.place};
}

size_t SdlWindow::PlaceOf(SDL_FingerID finger) {
    auto place = std::ranges::find(_fingers, finger, &Finger::id);
    if (place == _fingers.end()) place = std::ranges::find(_fingers, Finger::None, &Finger::id);
    if (place == _fingers.end()) place = _fingers.insert(place, Finger());
    return static_cast<size_t>(place - _fingers.begin());
}

}  // namespace engine
