-- What all screens share: colours, fonts, buttons and boards. Read once, by the first script.

kInk = Color(0.26, 0.13, 0.25)
kCream = Color(1, 0.95, 0.84)
kBrown = Color(0.55, 0.29, 0.2)
kTomato = Color(0.78, 0.2, 0.24)

kRound = 'fonts/vagrounded.mvec' -- titles, buttons, speech
kPlain = 'fonts/arial.mvec'      -- what is to be read

gTitleFont = { kRound, 38, kCream }
gTextFont = { kRound, 26, kInk }
gSmallFont = { kRound, 21, kBrown }

local function Buttons(picture, size, color)
  picture = 'ui/buttons/' .. picture
  return {
    graphics = { picture .. '_up', picture .. '_down', picture .. '_over' },
    sound = 'audio/sfx/menu/click_button',
    font = { kRound, size, color or kCream }, lip = 10, sink = 6,
    markup = color and '' or "<outline size='2' color='5a2340'>",
  }
end

gPlayButton = Buttons('large_red', 44)
gLargeButton = Buttons('large_teal', 36)
gYesButton = Buttons('medium_red', 30)
gNoButton = Buttons('medium_teal', 30)
gSmallButton = Buttons('small_gold', 25, kInk)
gBackButton = Buttons('back', 30)
gForwardButton = Buttons('forward', 30)
gCloseButton = Buttons('close', 30)
gHelpButton = Buttons('help', 30)
gMedalsButton = Buttons('medals', 30)
gNextButton = Buttons('next', 30)
gSkipButton = Buttons('small_plum', 21)
gPauseButton = Buttons('pause', 30)
gRow = {
  graphics = { 'ui/list/row_up', 'ui/list/row_down', 'ui/list/row_over' },
  sound = 'audio/sfx/menu/click_button',
}
gSwitch = { graphics = { 'ui/switch/off', 'ui/switch/on' }, sound = 'audio/sfx/menu/click_button' }

-- A button of which one in a row is on. The first one has group = true.
function Choice(label, entry)
  entry.type, entry.sound = kRadio, 'audio/sfx/menu/click_button'
  entry.graphics = { 'map/mode_up', 'map/mode_down', 'map/mode_over' }
  table.insert(entry, Text{ label = "#<outline size='2' color='5a2340'>" .. LookupString(label), x = 42, w = kMax - 58, h = 56,
                            font = { kRound, 25, kCream }, flags = kHAlignCenter + kVAlignCenter + kNoWrap + kAutoShrink })
  return Button(entry)
end

-- A dialog in the middle of the screen, which steps back behind it. Boards: wide, large, medium, and small ones for
-- questions, which may lie over another.
local boards = { wide = { 940, 700 }, large = { 620, 560 }, medium = { 540, 460 }, small = { 560, 340 } }

-- still: it is there at once, for a board that takes its own place. beside: a window that is not on the board.
function Board(board, title, entries, still, beside)
  local w, h = unpack(boards[board])
  entries.image = 'ui/panels/' .. board
  entries.x, entries.y = kCenter, kCenter
  table.insert(entries, Text{ label = title, x = 100, y = 6, w = w - 200, h = 60, font = gTitleFont,
                              flags = kHAlignCenter + kVAlignCenter + kAutoShrink })
  MakeDialog{
    name = title,
    BoardWindow{ image = 'ui/surfaces/panel_fade', scale = 4, alpha = board == 'small' and 0.6 or 1, still = still, Bitmap(entries) },
    beside,
  }
end

-- Lamps of a picture that twinkle now and then, given as x, y, x, y...
function Twinkles(...)
  local places, lights = { ... }, {}
  for i = 1, #places, 2 do
    table.insert(lights, AnimBitmap{ image = 'ui/twinkle_' .. (i - 1) / 2 % 3 + 1, x = places[i] - 32, y = places[i + 1] - 32,
                                     off_x = 32, off_y = 32 })
  end
  return Window(lights)
end

-- True when there is somebody who plays; asks for a name when there was nobody yet.
function CheckUsers()
  if GetNumUsers() == 0 then NewPlayer() end
  return GetNumUsers() > 0
end

-- The name that the player writes in place of the given one, or nil
function AskName(name)
  gName = name
  return DoModal('scripts/entername.lua')
end

function NewPlayer()
  local name = AskName('')
  return name and CreateUser(name) >= 0
end

-- The list of players, which shows again after each change.
function ChoosePlayer()
  gPlayersChanged = false
  repeat
    gPlayersChanged = DoModal('scripts/chooseplayer.lua') == 'changed' and GetNumUsers() > 0
  until not gPlayersChanged
end

-- Sends the best score and the medals, or only these, to the score service: 'qualified', 'success' or nil
function SubmitScores(medalsOnly)
  gMedalsMode = medalsOnly
  return DoModal('scripts/submit.lua')
end

-- Says something that the player has to know.
function Tell(title, text)
  gQuestion = { title = title, text = text, isNotice = true }
  DoModal('scripts/yesno.lua')
end

-- Says what is wrong with the saved game, unless the player has heard it.
function TellSaveTrouble()
  local trouble = TakeSaveTrouble()
  if trouble ~= '' then Tell('save_title', trouble) end
end

-- Asks a question that can be answered by yes or no, or in those words; true: yes.
function Ask(title, question, yes, no)
  gQuestion = { title = title, text = question, yes = yes or 'yes', no = no or 'no' }
  return DoModal('scripts/yesno.lua') == 'yes'
end
