-- The screens of a restaurant's evening, for both families of restaurants: 'PS' is the pirate ship, 'LR' are the worlds
-- after it. Their windows and functions carry that name.
local screens = {}

local function Call(family, name, answer) return function() _G[family .. '_' .. name](answer) end end

-- The game has just been saved when an evening is won and when one opens. Who goes on from there hears if that failed.
local function GoOn(family, hide)
  return function()
    TellSaveTrouble()
    Call(family, hide)()
  end
end

-- What a lesson says. Its names are the family's own.
local function LessonPanel(family, names)
  return _G[family .. '_PanelTutorial']{
    name = names.panel, w = kMax, h = kMax,
    Bitmap{
      name = names.hint, image = 'ui/panels/hint',
      Text{ name = names.text, x = 118, y = 71, w = 368, h = 76, font = { kRound, 25, kInk },
            flags = kHAlignCenter + kVAlignCenter + kAutoShrink + kEvenLines },
      Button{ name = names.skipStep, parent = gNextButton, x = 426, y = 72, command = Call(family, names.skipStepCommand) },
      Button{ name = names.skip, parent = gSkipButton, label = 'skip_lesson', x = 118, y = 0,
              command = Call(family, 'SkipTutorial') },
    },
  }
end

local lessonNames = {
  PS = { panel = 'ps_paneltutorial', hint = 'ps_hint', text = 'ps_tutorialtext', skipStep = 'ps_skip_frame',
         skipStepCommand = 'SkipFrame', skip = 'ps_skip_tutorial' },
  LR = { panel = 'lr_paneltutorial', hint = 'lr_hint', text = 'lr_tutorial_text', skipStep = 'lr_button_skip_step',
         skipStepCommand = 'SkipTutorialStep', skip = 'lr_button_skip' },
}

-- The level itself, with the bar at the bottom
function screens.Level(family)
  local prefix, folder = family:lower(), family == 'PS' and 'pirate_ship' or 'log_ride'
  local function Sign(name, x, y, w, h, size, color, more)
    local sign = { name = prefix .. '_' .. name, x = x, y = y, w = w, h = h, font = { kRound, size, color },
                   flags = kHAlignCenter + kVAlignCenter + kAutoShrink }
    for key, value in pairs(more or {}) do sign[key] = value end
    return Text(sign)
  end
  MakeDialog{
    name = prefix .. '_level',
    _G[family .. '_GameLoop']{
      _G[family .. '_PanelStatus']{
        name = prefix .. '_panelstatus', w = 1024, h = 92,
        start_pos_x = 0, start_pos_y = 768, end_pos_x = 0, end_pos_y = 676, move_speed = 260,
        timer_pos_x = 178, timer_pos_y = 57, lamps_pos_x = 478, lamps_pos_y = 18, progress_pos_x = 478, progress_pos_y = 42,
        Bitmap{ image = 'ui/panels/status' },
        Sign('level_shade', 16, 39, 112, 38, 24, kInk),
        Sign('level', 16, 37, 112, 38, 24, kCream),
        Sign('open', 222, 38, 100, 40, 25, kCream, { label = 'open' }),
        Sign('closed', 222, 38, 100, 40, 25, Color(1, 0.86, 0.5), { label = 'closed' }),
        Sign('score', 336, 38, 124, 40, 34, kCream),
        Sign('goal_expert', 820, 34, 114, 46, 27, kCream),
        Button{ name = prefix .. '_pause', parent = gPauseButton, x = 944, y = 16,
                command = function() DoModal('scripts/' .. folder .. '/' .. prefix .. '_pause.lua') end },
      },
      LessonPanel(family, lessonNames[family]),
      Button{ name = 'cheat', parent = gSmallButton, label = '#Win', x = 860, y = 8, command = function() CheatKey('W') end },
    },
  }
end

-- A board that flies in, tells how it stands and flies out again. After the evening it shows the points, too.
local function FlyingBoard(family, kind, title, entries)
  local isOver = kind ~= 'Start'
  local prefix = family:lower()
  entries.name, entries.image = prefix .. '_panel', isOver and 'ui/panels/medium' or 'ui/panels/large'
  local function Story(name, x, y, color)
    table.insert(entries, Text{ name = name, x = (isOver and 184 or 62) + x, y = (isOver and 92 or 80) + y,
                                w = isOver and 296 or kMax - 124, h = isOver and 146 or 134,
                                font = { kRound, 28, color },
                                flags = kHAlignCenter + kVAlignCenter + kAutoShrink + kEvenLines })
  end
  Story('main_text_shadow', 0, 2, Color(1, 1, 1))
  Story('main_text', 0, 0, kInk)
  if isOver then
    table.insert(entries, Text{ name = 'points', x = 184, y = 238, w = 296, h = 100,
                                font = { kRound, 36, kTomato },
                                flags = kHAlignCenter + kVAlignCenter + kAutoShrink })
  end
  table.insert(entries, Text{ label = title, x = 130, y = 6, w = kMax - 260, h = 60, font = gTitleFont,
                              flags = kHAlignCenter + kVAlignCenter + kAutoShrink })
  MakeDialog{
    name = prefix .. '_' .. kind:lower() .. '_board',
    _G[family .. '_Panel' .. kind]{
      enter_curve = 'config/curves/board_in.xml', exit_curve = 'config/curves/board_out.xml',
      lamps_x = 512, lamps_y = isOver and 126 or 76, wink_x = 304, wink_y = 543,
      Bitmap(entries),
    },
    isOver and MoreGamesWidgetFreemium{},
  }
end

local function ToMap(family, hide)
  return Button{ name = 'to_map', parent = gBackButton, x = 44, y = 14, cancel = true, command = Call(family, hide, 1) }
end

function screens.Start(family)
  local prefix = family:lower()
  FlyingBoard(family, 'Start', 'tonight', {
    -- Comes and goes with the board; the one that winks appears before her.
    Bitmap{ image = ReadFile('scripts/tonight.lua'), x = kCenter, y = 224 },
    AnimBitmap{ image = 'ui/levelintro/quilla_wink', x = 22, y = 341, off_x = 80, off_y = 98 },
    Button{ name = prefix .. '_start_dis', label = 'lets_cook', parent = gYesButton, sound = '', x = 204, y = 438 }, -- while it flies
    Button{ name = prefix .. '_start', label = 'lets_cook', parent = gYesButton, x = 204, y = 438, default = true,
            command = GoOn(family, 'HideStartPanel') },
    ToMap(family, 'HideStartPanel'),
  })
end

function screens.Win(family)
  FlyingBoard(family, 'Win', 'level_won', {
    AnimBitmap{ image = 'ui/levelintro/quilla_cheers', x = 32, y = 76, off_x = 80, off_y = 130 },
    Button{ name = 'next', label = 'go_on', parent = gYesButton, x = kCenter, y = 342, default = true,
            command = GoOn(family, 'HideWinPanel') },
  })
end

function screens.Fail(family)
  FlyingBoard(family, 'Fail', 'level_lost', {
    AnimBitmap{ image = 'ui/levelintro/quilla_rues', x = 32, y = 76, off_x = 80, off_y = 130 },
    Button{ name = family:lower() .. '_tryagain', label = 'try_again', parent = gYesButton, x = kCenter, y = 342,
            default = true, command = Call(family, 'HideFailPanel') },
    ToMap(family, 'HideFailPanel'),
  })
end

function screens.Pause(family)
  local function Way(label, y, style, leave)
    return Button{ name = label, label = label, parent = style, x = kCenter, y = y, default = not leave, cancel = not leave,
                   command = function()
                     SetGamePause(false)
                     CloseWindow()
                     if leave then leave() end
                   end }
  end
  SetGamePause(true)
  Board('large', 'pause', {
    Way('resume', 92, gYesButton),
    Way('start_over', 174, gNoButton, function() _G[family .. '_ResetLevel'](true) end),
    Button{ name = 'options', label = 'options', parent = gNoButton, x = kCenter, y = 256,
            command = function() DoModal('scripts/options.lua') end },
    Way('to_map', 338, gNoButton, Call(family, 'ToMap')),
    Way('to_menu', 420, gNoButton, Call(family, 'ToMainMenu')),
    Button{ name = 'help', parent = gHelpButton, x = 494, y = 84, command = function() DoModal('scripts/help.lua') end },
  }, false, MoreGamesWidgetIGA{})
end

return screens
