-- The screens of the four games between two evenings. A game's own scripts name it by its windows: 'Fp' is flip the plate,
-- 'Hog' the hidden objects, 'Stacker' and 'Ua' (up in the air) are themselves.
local screens = {}

local folders = { Fp = 'minigame_flip_the_plate', Hog = 'minigame_hog', Stacker = 'minigame_stacker',
                  Ua = 'minigame_up_in_the_air' }

local function Script(game, name) return 'scripts/' .. folders[game] .. '/' .. game:lower() .. '_' .. name .. '.lua' end

local function LessonPanel(game)
  return MgPanelTutorial{
    name = game:lower() .. '_panel_tutorial', w = kMax, h = kMax,
    Bitmap{
      name = 'tut_hint', image = 'ui/panels/hint',
      Text{ name = 'tut_tutorial_text', x = 118, y = 71, w = 368, h = 76, font = { kRound, 25, kInk },
            flags = kHAlignCenter + kVAlignCenter + kAutoShrink + kEvenLines },
      Button{ name = 'tut_button_skip_step', parent = gNextButton, x = 426, y = 72,
              command = function() MgSkipTutorialStep(true) end },
      Button{ name = 'tut_button_skip', parent = gSkipButton, label = 'skip_lesson', x = 342, y = 0,
              command = function() MgSkipTutorial(true) end },
    },
  }
end

-- Those who belong to the world's scene and move: NAME_1 and so on, each standing at its x on a ground at y. On one layer
-- the last one is in front.
function screens.People(game, name, layer, y, places)
  local people = {}
  for _, place in ipairs(places) do
    table.insert(people, { image = folders[game] .. '/{world}/' .. name .. '_' .. place[1], x = place[2], y = y,
                           layer = layer })
  end
  return people
end

-- The game itself. The panel's own places go with the common ones.
function screens.Game(game, panel, people)
  local prefix = game:lower()
  local status = {
    name = prefix .. 'panelstatus', w = 1024, h = 110,
    start_pos_x = 1024, start_pos_y = 0, end_pos_x = 0, end_pos_y = 0, move_speed = 2048,
    timer_pos_x = 20, timer_pos_y = 22,
    subs_start_x = 660, subs_start_y = -60, subs_end_x = 660, subs_end_y = 58,
    subs_text_offset_x = -50, subs_text_offset_y = -49,
    subs_back_texture = folders[game] .. '/counter', subs_back_layer = 5100,
    subs_text_font = kRound, subs_text_size = 30, subs_text_color = kCream, subs_text_layer = 5101,
    subs_sound_collected = 'audio/sfx/' .. folders[game] .. '/serving',
  }
  for key, value in pairs(panel) do status[key] = value end
  local window = game == 'Hog' and 'HOG' or game
  MakeDialog{
    name = prefix .. 'minigame',
    _G[window .. 'Minigame']{
      people = people,
      _G[game .. 'PanelStatus'](status),
      Button{ name = 'pause', parent = gPauseButton, x = 944, y = 16,
              command = function() DoModal(Script(game, 'pause')) end },
      LessonPanel(game),
    },
  }
end

-- A board that flies in, says something and asks what is next
local function FlyingBoard(game, kind, title, message, entries)
  entries.name, entries.image = 'panel', 'ui/panels/medium'
  local function Message(name, y, color)
    return Text{ name = name, x = 74, y = 80 + y, w = kMax - 148, h = 156, font = { kRound, 28, color },
                 flags = kHAlignCenter + kVAlignCenter + kAutoShrink + kEvenLines }
  end
  table.insert(entries, 1, Message(message .. '_sh', 2, Color(1, 1, 1)))
  table.insert(entries, 2, Message(message, 0, kInk))
  table.insert(entries, Text{ label = title, x = 164, y = 6, w = kMax - 328, h = 60, font = gTitleFont,
                              flags = kHAlignCenter + kVAlignCenter + kAutoShrink })
  MakeDialog{
    name = game:lower() .. '_' .. kind:lower() .. '_board',
    _G[game .. 'Panel' .. kind]{
      enter_curve = 'config/curves/board_in.xml', exit_curve = 'config/curves/board_out.xml',
      lamps_x = 512, lamps_y = 126,
      Bitmap(entries),
    },
  }
end

local function Answer(game, kind, answer) return function() _G['Hide' .. game .. kind .. 'Panel'](answer) end end

function screens.Start(game)
  local canSkip = _G[game .. 'AllowSkip']() == 1
  local y = canSkip and 248 or 280
  local entries = {
    Button{ name = 'start_dis', label = 'mg_play', parent = gYesButton, sound = '', x = kCenter, y = y }, -- while it flies
    Button{ name = 'start', label = 'mg_play', parent = gYesButton, x = kCenter, y = y, default = true,
            command = Answer(game, 'Start', 0) },
  }
  if canSkip then
    table.insert(entries, Button{ name = 'skip', label = 'mg_skip', parent = gNoButton, x = kCenter, y = 330,
                                  command = function()
                                    _G[game .. 'Skip']()
                                    _G['Hide' .. game .. 'StartPanel'](1)
                                  end })
  end
  FlyingBoard(game, 'Start', 'mg_' .. game:lower() .. '_title', 'msg_start', entries)
end

-- After the game: on to the evening, or once more. The first of them is the one that most will want.
local function EndBoard(game, kind, title, first, second)
  FlyingBoard(game, kind, title, 'msg_end', {
    Button{ name = first[1], label = first[1], parent = gYesButton, x = kCenter, y = 248, default = true,
            command = Answer(game, kind, first[2]) },
    Button{ name = second[1], label = second[1], parent = gNoButton, x = kCenter, y = 330,
            command = Answer(game, kind, second[2]) },
  })
end

local onward, again = { 'go_on', 0 }, { 'mg_again', 2 }

function screens.Continue(game) EndBoard(game, 'Continue', 'mg_won', onward, again) end

function screens.Fail(game) EndBoard(game, 'Fail', 'mg_nothing_won', again, onward) end

-- The screen below stands while this one is open.
function screens.Pause(game)
  local function Way(label, y, style, leave)
    return Button{ name = label, label = label, parent = style, x = kCenter, y = y, default = not leave, cancel = not leave,
                   command = function()
                     CloseWindow()
                     if leave then _G[game .. leave]() end
                   end }
  end
  Board('medium', 'pause', {
    Way('resume', 110, gYesButton),
    Way('start_over', 201, gNoButton, 'ResetLevel'),
    Way('to_menu', 292, gNoButton, 'ToMainMenu'),
  })
end

return screens
