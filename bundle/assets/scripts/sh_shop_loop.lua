-- The shop between two evenings: the player's own room, and a board with what can be bought for it

local function Sign(name, x, w, flags)
  return Text{ name = name, x = x, y = 6, w = w, h = 44, font = { kRound, 26, kCream }, flags = flags + kVAlignCenter + kAutoShrink }
end

MakeDialog{
  name = 'sh_shop',
  SHShopLoop{
    w = kMax, h = kMax,
    Button{ name = 'tomainmenu', label = 'shop_menu', parent = gSmallButton, x = 8, y = 2, command = function() ToMenu() end },
    Sign('description', 150, 560, kHAlignCenter),
    Button{ name = 'buy', label = 'shop_buy', parent = gSmallButton, x = 716, y = 2,
            command = function() DoModal('scripts/sh_panel_buy.lua') end },
    Sign('cash', 880, 130, kHAlignCenter + kNoWrap),
    Button{ name = 'left_arrow', parent = gBackButton, x = 2, y = 652, command = function() RollRight() end },
    Button{ name = 'right_arrow', parent = gForwardButton, x = 738, y = 652, command = function() RollLeft() end },
    Window{ name = 'left_arrow_panel' }, Window{ name = 'right_arrow_panel' }, -- nothing stands there without the arrows
    Button{ name = 'continue', label = 'go_on', parent = gYesButton, x = 810, y = 650, command = function() ToGame() end },
    SHPanelTutorial{
      name = 'zvpaneltutorialsh', w = kMax, h = kMax,
      Bitmap{
        name = 'hintsh', image = 'ui/panels/hint',
        Text{ name = 'tutorialtext', x = 118, y = 71, w = 368, h = 76, font = { kRound, 25, kInk },
              flags = kHAlignCenter + kVAlignCenter + kAutoShrink + kEvenLines },
        Button{ name = 'skip_frame', parent = gNextButton, x = 426, y = 72, command = function() SkipSHFrame() end },
        Button{ parent = gSkipButton, label = 'skip_lesson', x = 342, y = 0, command = function() SkipSHTutorial() end },
      },
    },
  },
}
