// What the screens' scripts can call of this room. screen_init.lua builds the rest on these; names that begin with
// an underscore are for it alone. Windows go by serial number, so that no script can reach one that is gone.

#include "engine/core/system.h"
#include "engine/render/animated_sprite.h"
#include "engine/script/bind.h"
#include "engine/windows/button.h"
#include "engine/windows/image.h"
#include "engine/windows/lua_message.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/slider.h"
#include "engine/windows/text_edit.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"

namespace OV51 {

namespace {

TWindowManager* Manager() {
    return TWindowManager::GetInstance();
}
TWindowScript* Script() {
    return Manager()->GetScript();
}

// By name: in the topmost screen, then in those below
TWindow* FindWindow(const str& name) {
    // The search climbs from the top modal window through its parents, so a name used in two
    // screens means the upper one. With no screen open the loop never runs and the result is null.
    TModalWindow* top = Manager()->GetTopModalWindow();
    for (TWindow* from = top; from; from = from->GetParent())
        if (TWindow* found = from->GetChildWindow(name)) return found;
    return nullptr;
}

TText* FindText(const str& name) {
    TWindow* window = FindWindow(name);
    // Null covers two cases, a name nobody has and a window that is no text. GetLabel then answers
    // with an empty string and SetLabel changes nothing.
    return window ? window->GetCast<TText>() : nullptr;
}

// For every script

str GetLabel(const str& name) {
    TText* text = FindText(name);
    return text ? text->GetText() : str();
}

void SetLabel(const str& name, const str& label) {
    if (TText* text = FindText(name)) text->SetText(label);
}

void SetColor(const str& name, const TColor& color) {
    TWindow* window = FindWindow(name);
    if (!window) return;
    // Texts and images are asked for one after the other, since each takes its colour by another
    // method. A window that is neither stays as it was.
    if (TText* text = window->GetCast<TText>()) text->SetColor(color);
    if (TImage* image = window->GetCast<TImage>()) image->SetTint(color);
}

str JsonStringify(TLuaTable* value) {
    return value->JsonStringify();
}

std::unique_ptr<TLuaTable> JsonParse(const str& text) {
    // The table is made in the host's own Lua state, where the scripts that get it run.
    return TLuaTable::JsonParse(Script()->GetState(), text);
}

// Waiting

uint32_t GetFrame() {
    return Manager()->GetFrame();
}

int NextMessage(lua_State* state) {
    // TakeMessage hands over one waiting message, if there is one. A script gets exactly one value
    // either way, and nil tells it that none waited.
    const auto message = Script()->TakeMessage();
    if (message)
        PushMessage(state, *message);
    else
        lua_pushnil(state);
    return 1;
}

int MakeMessage(lua_State* state) {
    // Only the type comes from the script; the other fields keep what a new TMessage has.
    TMessage message;
    message.type = LuaToInteger<int>(lua_tonumber(state, 1));
    PushMessage(state, message);
    return 1;
}

// The function of the button that sent a press, or nil
int GetCommand(lua_State* state) {
    const TMessage* message = ToMessage(state, 1);
    // The sender is looked up by serial number because its window may have gone between the press
    // and this call. Then, as for a message of another type, a sender that is no button or a
    // button without a command, the script gets nil.
    TWindow*        sender =
        message && message->type == TMessage::kButtonPress ? TWindow::FromSerial(message->sender) : nullptr;
    const TButton* button = sender ? sender->GetCast<TButton>() : nullptr;
    if (button && button->GetCommand())
        button->GetCommand()->Push(state);
    else
        lua_pushnil(state);
    return 1;
}

// Screens

uint32_t PushScreen() {
    // The screen goes up without a style. Lua gets only its serial number and passes that to
    // InitModal, which gives the screen its style later.
    auto* modal = new TModalWindow;
    Manager()->PushModal(modal);
    return modal->GetSerial();
}

uint32_t GetTopModal() {
    const TModalWindow* top = Manager()->GetTopModalWindow();
    // 0 tells the script that no screen is open.
    return top ? top->GetSerial() : 0;
}

bool Exists(uint32_t window) {
    return TWindow::FromSerial(window) != nullptr;
}

bool IsOpen(uint32_t window) {
    const TWindow* modal = TWindow::FromSerial(window);
    // Asks more than Exists does: the window must still be there, and the manager must also count
    // it as open.
    return modal && Manager()->IsOpen(modal);
}

bool IsEmpty(uint32_t window) {
    // Children that are modal windows are screens of their own and don't count, so a screen that
    // holds nothing but another screen is empty too.
    for (const TWindow* child : TWindow::FromSerial(window)->GetChildren())
        if (!child->HasFlag(TWindow::kModal)) return false;
    return true;
}

void CloseScreen(uint32_t window) {
    // The manager closes by ID while scripts hold serial numbers, so the number is turned into the
    // window first. One whose window has gone closes nothing.
    if (const TWindow* modal = TWindow::FromSerial(window)) Manager()->PopModal(modal->GetID());
}

// Windows

int MakeWindow(lua_State* state) {
    TWindow* parent = TWindow::FromSerial(LuaToInteger<uint32_t>(lua_tonumber(state, 1)));
    // Brings the second argument, the window's description, to the top of the stack just before
    // the table is made from the state.
    lua_pushvalue(state, 2);
    const TLuaTable table(state);
    const str       typeName = table.GetString("typename");
    // CreateWindow leaves the new window to its caller, so it isn't called at all when there is no
    // parent to adopt it.
    TWindow*        window = parent ? Script()->CreateWindow(typeName) : nullptr;
    if (!window) {
        // Both failures end here, an unknown type and a missing parent. The script gets nil, and
        // the debug text tells which of the two it was.
        lua_pushnil(state);
        qkWriteDbg(str::getFormatted(parent ? "There is no window type %s."
                                            : "There is no screen open to hold a window of type %s.",
                                     typeName));
        return 1;
    }
    // From here on the window belongs to the parent. Adoption comes before Init, so that Init runs
    // on a window that already has its place in the tree.
    parent->AdoptChild(window);
    TWindowStyle style(table);
    window->Init(style);
    lua_pushnumber(state, window->GetSerial());
    return 1;
}

void PostChildrenInit(uint32_t window, TLuaTable* table) {
    // The style that MakeWindow built ended with that call, so this later step reads a new one
    // from the table it is given.
    TWindowStyle style(*table);
    if (TWindow* created = TWindow::FromSerial(window)) created->PostChildrenInit(style);
}

// Gives a screen that was just pushed its name and place; any other window keeps its own.
bool InitModal(uint32_t window, TLuaTable* table) {
    TWindow* modal = TWindow::FromSerial(window);
    // The order of the tests matters: the flag must be known before the cast, which holds only for
    // a modal window. The last test lets a screen be initialised here once; a second call returns
    // false and changes nothing.
    if (!modal || !modal->HasFlag(TWindow::kModal) || static_cast<TModalWindow*>(modal)->IsInitialized())
        return false;
    TWindowStyle style(*table);
    modal->Init(style);
    return true;
}

void SelectLayer(uint32_t window, int layer) {
    TWindow* parent = TWindow::FromSerial(window);
    // Layers belong to buttons; for any other window, or one that has gone, the call does nothing.
    if (TButton* button = parent ? parent->GetCast<TButton>() : nullptr) button->SelectLayer(layer);
}

void FitToChildren(uint32_t window) {
    if (TWindow* parent = TWindow::FromSerial(window)) parent->FitToChildren();
}

} // namespace

// The strings are the names under which Lua finds the functions, so changing one means changing
// the scripts too. Functions bound by BindLuaStateFunction read the Lua stack themselves and
// return how many results they pushed; the others have plain C++ parameters and results.
void TWindowScript::BindWindowFunctions() {
    BindLuaFunction(this, "GetLabel", GetLabel);
    BindLuaFunction(this, "SetLabel", SetLabel);
    BindLuaFunction(this, "SetColor", SetColor);
    BindLuaFunction(this, "JsonStringify", JsonStringify);
    BindLuaFunction(this, "JsonParse", JsonParse);
    BindLuaMember(this, "LookupString", this, &TWindowScript::LookupString);
    BindLuaMember(this, "RunScript", this, &TWindowScript::RunScript);
    BindLuaMember(this, "LoadAssets", this, &TWindowScript::Load);
    BindLuaMember(this, "UnloadAssets", this, &TWindowScript::Unload);
    BindLuaMember(this, "RemoveSprite", this, &TWindowScript::RemoveSprite);

    BindLuaMember(this, "_CanWait", this, &TWindowScript::CanYield);
    BindLuaMember(this, "_Wake", this, &TWindowScript::Wake);
    BindLuaMember(this, "_GetFlow", this, &TWindowScript::GetFlow);
    BindLuaFunction(this, "_GetFrame", GetFrame);
    BindLuaStateFunction(this, "_NextMessage", NextMessage);
    BindLuaStateFunction(this, "_MakeMessage", MakeMessage);
    BindLuaStateFunction(this, "_GetCommand", GetCommand);

    BindLuaFunction(this, "_PushScreen", PushScreen);
    BindLuaFunction(this, "_TopModal", GetTopModal);
    BindLuaFunction(this, "_Exists", Exists);
    BindLuaFunction(this, "_IsOpen", IsOpen);
    BindLuaFunction(this, "_IsEmpty", IsEmpty);
    BindLuaFunction(this, "_CloseScreen", CloseScreen);
    // The plus turns the lambda into a plain function pointer, the same form as the named
    // functions bound around it.
    BindLuaFunction(
        this, "_CloseTopModal", +[] { Manager()->CloseTopModal(); });

    BindLuaStateFunction(this, "_CreateWindow", MakeWindow);
    BindLuaFunction(this, "_PostChildrenInit", PostChildrenInit);
    BindLuaFunction(this, "_InitModal", InitModal);
    BindLuaFunction(this, "_SelectLayer", SelectLayer);
    BindLuaFunction(this, "_FitToChildren", FitToChildren);
    BindLuaMember(this, "_CreateSprite", this, &TWindowScript::CreateSprite);
    BindLuaMember(this, "_PostCreateSprite", this, &TWindowScript::PostCreateSprite);
}

// These names are what MakeWindow reads as "typename" and passes to CreateWindow. Windows and
// sprites are kept in separate lists, so a sprite's name makes no window.
void TWindowScript::AddStandardTypes() {
    AddWindowType("Window", TWindow::ClassId());
    AddWindowType("Button", TButton::ClassId());
    AddWindowType("Text", TText::ClassId());
    AddWindowType("TextEdit", TTextEdit::ClassId());
    AddWindowType("Slider", TSlider::ClassId());
    AddWindowType("Bitmap", TImage::ClassId());
    AddSpriteType("Sprite", TSprite::ClassId());
    AddSpriteType("AnimatedSprite", TAnimatedSprite::ClassId());
}

} // namespace OV51
