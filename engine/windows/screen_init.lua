-- The library of the screen scripts.
--
-- A screen is a Lua file that makes windows out of tables. The first script, scripts/mainloop.lua, returns the
-- function that opens them:
--
--     return function()
--       while true do DoModal('scripts/menu.lua') end       -- waits until that screen has closed
--     end
--
--     -- scripts/menu.lua
--     local font = { 'fonts/default.mvec', 30, Color(0.2, 0.1, 0) }
--     MakeDialog{
--       name = 'menu',                                        -- x, y, w, h: the whole screen when left out
--       Bitmap{ image = 'menu/background' },
--       Text{ label = 'title', font = font, flags = kHAlignCenter, y = 40, w = kMax, h = 60 },
--       SetStyle{ font = font, graphics = { 'ui/up', 'ui/down', 'ui/over' }, sound = 'audio/click' },
--       Button{ name = 'play', label = 'play', x = kCenter, y = 300,
--               command = function() SwapToModal('scripts/game.lua') end },
--       Button{ name = 'quit', label = '#Quit', x = kCenter, y = 400,
--               command = function()
--                 if DoModal('scripts/yesno.lua') == 'yes' then CloseWindow() end
--               end },
--     }
--
-- WINDOWS. Type{ keys, entries }: the entries are the windows inside, made in their order, the last on top.
-- Every type takes name; x, y, w, h (pixels in the window around it; kMax is that one's size and kMax - 10 ten
-- less, x and y also kCenter or kCenter + 10; without w and h a window is as large as its picture or the window
-- around it); coordframe = kDeviceRelative (pixels of the device rather than of the game); fit = true (as large
-- as what it holds); parent (a table to look in for keys that this one lacks).
--   Window           nothing to see; holds others
--   Bitmap           image, scale (1), alpha (1), tint (a Color), flags (1 mirrors, 2 turns upside down)
--   Text             label, font = { file, size, Color }, flags (kHAlignLeft, kHAlignCenter, kHAlignRight +
--                    kVAlignTop, kVAlignCenter, kVAlignBottom + kNoWrap + kAutoShrink + kEvenLines), autoshrink (false).
--                    The label is looked up in the game's texts; one that begins with # is the text itself. Markup
--                    is that of the engine: <b>, <br>, <font size='20'>; <a id='help'> presses the button "help".
--   Button           graphics = { up, down, over, down-over } (pictures; one that is missing looks like the
--                    nearest), scale (1), sound, command (a function, run when pressed), type (kPush, kToggle,
--                    kRadio), on (false), group = true (a radio button that begins a new group), default = true
--                    (pressed by Enter), cancel = true (pressed by Escape: the way back), and label, font and flags for a text in its middle; markup (put before
--                    it), lip (pixels at the lower edge that don't belong to the face), sink (pixels that the
--                    pressed picture lies lower: what the button holds goes down with it)
--   TextEdit         the keys of Text (label is the text at first, never looked up), length (characters at
--                    most), ignore (characters refused), password = true, keyboard ('email', 'number', 'url')
--   Slider           value (0 to 1), image (the thumb), back (a picture behind it), scale (1), vertical = true
--   ScrollingWindow  holds more than the window around it shows; the finger moves it. decay (0)
--   Sprite, AnimatedSprite   no windows but pictures in a tree of their own, drawn over all screens until
--                    RemoveSprite(name). name, layer, image, visible, alpha, flags, tint, and x, y, scale, rotate
--
-- BETWEEN the entries of a table, and until its end:
--   SetStyle(t)      what windows don't say themselves is looked up in t
--   AppendStyle(t)   the same, but what t lacks still comes from the style before
--   PopStyle()       back to the style before
--   SelectLayer(n)   the following windows of a button show only in one state (kLayerUp, kLayerDown, kLayerOver,
--                    kLayerDownOver) or in all (kAllLayers)
--   FitToChildren()  makes the window as large as what it holds so far
--
-- SCREENS
--   DoModal(file), DoModalString(text)   open a screen and wait until it has closed; return what it closed with
--   SwapToModal(file)        closes the screen being played, with every dialog over it, and opens that one in its
--                            place. Doesn't wait; what a command of the old one would open afterwards is not shown
--   CloseWindow([value])     closes the topmost screen with the next update; value is what DoModal returns and
--                            lies in gReturnValue
--   PopModal(name)           closes the screen of that name and all above it at once
--   ReadFile(file)           runs a file; its windows go where this script's would
--   RunScript(file)          the function that the file returns takes the place of the first script's, at once
--   WaitForMessage()         waits for the next message of a window and returns it: its type is one of the
--                            constants below, its text the window's name. Commands run by themselves
--   WaitFrame()              waits until the next frame
--   GetLabel(name), SetLabel(name, text)   the text of a window
--   LookupString(label)      the game's text behind a label, for SetLabel
--   SetColor(name, color)    of a Text, or the tint of a Bitmap
--   SetState(key, value), GetState(key)    the game's named values
--   LoadAssets(list, table), UnloadAssets(list, table)   a group of files, see assetloadersupport.lua
--   JsonStringify(t), JsonParse(text)
--
-- A command may do all of this. When it fails, one line tells why, and the screen lives on.

-- Messages
kGeneric = 0
kCloseWindow = 1
kDefaultAction = 2
kButtonPress = 3
kPressAnyKey = 4
kQuitNow = 5
kModalClosed = 6
kTextEditChanged = 7
kCommandOnly = 8
kSliderValueChanged = 9
kSliderMouseUp = 10
kSliderPageUp = 11
kSliderPageDown = 12
kLowMemory = 13
kUserMessageBase = 1000

-- Styles
kMax = 1e8
kCenter = -1e8
kDeviceRelative = true
kPush, kToggle, kRadio = 0, 1, 2
kHAlignLeft, kHAlignCenter, kHAlignRight = 0, 1, 2
kVAlignTop, kVAlignCenter, kVAlignBottom = 0, 4, 8
kNoWrap, kAutoShrink, kEvenLines = 16, 32, 64
kAllLayers = -1
kLayerUp, kLayerDown, kLayerOver, kLayerDownOver = 0, 1, 2, 3

-- Times of animation key frames
kTimePause = -1
kTimeDefault = -2

-- The game's named values that the engine itself knows
kMute = 'mute'

gCommandQueue = {}         -- functions that wait for the screens' coroutine
gCurrentDefaultStyle = nil -- what SetStyle and AppendStyle have set
gReturnValue = nil         -- what the last dialog closed with
gAnimData = {}             -- one entry for each running animation

function Color(red, green, blue, alpha) return { red, green, blue, alpha or 1 } end

-- Where new windows go. The place holds as long as no further screen has opened over it.
local current = {}

local function CurrentWindow()
  if current.window and current.top == _TopModal() and _Exists(current.window) then return current.window end
  return _TopModal()
end

local function SetCurrentWindow(window)
  local before = current
  current = { window = window, top = _TopModal() }
  return before
end

-- What a command fails with, without a line, that would open a dialog in a screen which has been swapped away.
local kLeft = {}

-- Runs a function in a coroutine of its own: its waiting is passed on to the screens' coroutine, and its errors
-- end nothing but itself.
local function Protected(f, ...)
  local before, style = current, gCurrentDefaultStyle
  local thread = coroutine.create(function(...) return f(...) end)
  local function Continue(ok, ...)
    if ok and coroutine.status(thread) ~= 'dead' then
      return Continue(coroutine.resume(thread, coroutine.yield(...)))
    end
    if ok then return ... end
    current, gCurrentDefaultStyle = before, style
    if ... ~= kLeft then _ALERT(...) end
  end
  return Continue(coroutine.resume(thread, ...))
end

-- Functions that one of these adds wait for the next time.
local function RunCommandQueue()
  for _ = 1, #gCommandQueue do
    local command = table.remove(gCommandQueue, 1)
    if command then Protected(command) end
  end
end

-- A pressed button that no window's code has taken runs its command.
local function Serve(message)
  local command = _GetCommand(message)
  if command then Protected(command) end
end

-- The one place where the library waits. Returns on the next pass, with a message if there is one; what native
-- code hands over meanwhile runs at once.
local function Pass()
  RunCommandQueue()
  local message = _NextMessage()
  if message then return message end
  while true do
    local command
    message, command = coroutine.yield(_kReadyForCalls)
    if not command then return message end
    Protected(command)
  end
end

function WaitFrame()
  local frame = _GetFrame()
  repeat
    local message = Pass()
    if message then Serve(message) end
  until _GetFrame() ~= frame
end

-- The screens that are open, the innermost last: their window, and what is to be shown next in their place.
local screens = {}

local function OpenScreens()
  for i = #screens, 1, -1 do
    if screens[i].flow ~= _GetFlow() then table.remove(screens, i) end -- its coroutine was replaced
  end
  return screens
end

local function ShowScreen(build)
  local outer = OpenScreens()[1]
  if outer and outer.next then error(kLeft, 0) end
  local screen = { next = build, flow = _GetFlow() }
  table.insert(screens, screen)
  gReturnValue = nil
  repeat
    build, screen.next = screen.next, nil
    screen.window = _PushScreen()
    local before = SetCurrentWindow(screen.window)
    local ran = Protected(build)
    current = before
    if _IsOpen(screen.window) and _IsEmpty(screen.window) then
      if ran then _ALERT('A screen without windows was closed.') end
      _CloseScreen(screen.window)
    end
    repeat
      local message = Pass()
      if message then Serve(message) end
    until not _Exists(screen.window) -- closed, and its windows are gone
  until not screen.next
  for i = #screens, 1, -1 do
    if screens[i] == screen then table.remove(screens, i) end
  end
  return gReturnValue
end

local function ShowScreenLater(build)
  table.insert(gCommandQueue, function() ShowScreen(build) end)
  _Wake()
end

-- Native code that runs a script can't wait for it, and when there is no coroutine nobody can.
local function OpenScreen(build)
  if _CanWait() then return ShowScreen(build) end
  ShowScreenLater(build)
end

local function FileScreen(file)
  return function()
    ReadFile(file)
    return true
  end
end

function DoModal(file)
  return OpenScreen(FileScreen(file))
end

function DoModalString(text)
  return OpenScreen(function()
    assert(loadstring(text, text))()
    return true
  end)
end

-- The screens go at once, so that their windows stop working; the coroutine shows the next one once they are gone.
function SwapToModal(file)
  local build = FileScreen(file)
  local open = OpenScreens()
  if not open[1] then return ShowScreenLater(build) end
  open[1].next = build
  for _, screen in ipairs(open) do _CloseScreen(screen.window) end
end

function CloseWindow(...)
  if select('#', ...) > 0 then gReturnValue = ... end
  _CloseTopModal()
end

function WaitForMessage()
  local open = OpenScreens()
  local screen = open[#open]
  repeat
    local message = Pass()
    if message then
      Serve(message)
      return message
    end
  until screen and not _IsOpen(screen.window)
  return _MakeMessage(kModalClosed)
end

function ReadFile(file)
  return assert(loadfile(file))()
end

-- Making windows

local function RunEntries(t)
  for _, entry in ipairs(t) do
    if type(entry) == 'function' then entry() end
  end
end

local function FillWindow(window, t)
  local before, style = SetCurrentWindow(window), gCurrentDefaultStyle
  local ok, problem = true, nil
  if _CanWait() then
    RunEntries(t) -- after an error Protected restores the two
  else
    ok, problem = pcall(RunEntries, t)
  end
  current, gCurrentDefaultStyle = before, style
  if not ok then error(problem, 0) end
end

function DoWindow(t)
  local window = _CreateWindow(CurrentWindow(), t)
  if not window then return end
  FillWindow(window, t)
  _PostChildrenInit(window, t)
end

function MakeDialog(t)
  local window = CurrentWindow()
  local isNew = _InitModal(window, t)
  FillWindow(window, t)
  if isNew then _PostChildrenInit(window, t) end
end

-- Inner tables are evaluated before the window that they go into exists: a constructor only says what to make.
function _WindowConstructor(typename)
  return function(t)
    t = t or {}
    t.typename = typename
    return function() DoWindow(t) end
  end
end

function _SpriteConstructor(typename)
  return function(t)
    t = t or {}
    t.typename = typename
    return function() DoSprite(t) end
  end
end

function DoSprite(t)
  if not _CreateSprite(t) then return end
  local ok, problem = pcall(RunEntries, t)
  _PostCreateSprite(t) -- also after an error, else all further sprites would go into this one
  if not ok then error(problem, 0) end
end

function SetStyle(t)
  return function() gCurrentDefaultStyle = { parent = t, _before = gCurrentDefaultStyle } end
end

function AppendStyle(t)
  return function()
    local style = { _before = gCurrentDefaultStyle }
    local level, count = t, 0
    while type(level) == 'table' and count < 64 do
      for key, value in pairs(level) do
        if style[key] == nil then style[key] = value end
      end
      level, count = level.parent, count + 1
    end
    style.parent = gCurrentDefaultStyle
    gCurrentDefaultStyle = style
  end
end

function PopStyle()
  return function() gCurrentDefaultStyle = gCurrentDefaultStyle and gCurrentDefaultStyle._before end
end

function SelectLayer(layer)
  return function() _SelectLayer(CurrentWindow(), layer) end
end

function FitToChildren()
  return function() _FitToChildren(CurrentWindow()) end
end

-- Game states

function SetState(key, value)
  if type(value) == 'boolean' then value = value and 1 or 0 end
  _SetState(tostring(key), tostring(value))
end

-- Animation scripts

function Gosub(timeline, keyframe)
  table.insert(thisAnim.stack, thisAnim.current)
  thisAnim.switchtotimeline = timeline
  if keyframe then thisAnim.jumpto = keyframe end
end

function Returnsub()
  local back = table.remove(thisAnim.stack)
  if not back then
    _ALERT('Error! Animation stack empty, but Returnsub() was called!')
    return
  end
  thisAnim.switchtotimeline = back.a
  thisAnim.jumpto = back.kf + 1
end

function GotoFrame(keyframe) thisAnim.jumpto = keyframe end

function GotoTimeline(timeline, keyframe)
  thisAnim.switchtotimeline = timeline
  if keyframe then thisAnim.jumpto = keyframe end
end

-- What the developers' console runs: an expression or a statement
function _RunConsoleLine(text)
  local f, problem = loadstring('return ' .. text)
  if not f then f, problem = loadstring(text) end
  if not f then return problem end
  local _, result = pcall(f)
  return tostring(result)
end

-- What native code calls
return {
  -- A function that runs f with the window as the place of new ones.
  InWindow = function(window, f)
    return function()
      local before = SetCurrentWindow(window)
      Protected(f)
      current = before
    end
  end,
  -- The coroutine that serves what arrives when there is no other.
  ServeRest = function()
    for message in _NextMessage do Serve(message) end
    RunCommandQueue()
  end,
}
