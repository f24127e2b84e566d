-- Sells what is selected in the shop

local function Answer(label, style, x, buys)
  return Button{ name = label, label = label, parent = style, x = x, y = 222, default = buys, cancel = not buys,
                 command = function()
                   if buys then Upgrade() end
                   HideBuyPanel()
                 end }
end

MakeDialog{
  name = 'sh_buy',
  SHPanelBuy{
    w = kMax, h = kMax, enter_curve = 'config/curves/board_in.xml', exit_curve = 'config/curves/board_out.xml',
    Bitmap{
      name = 'panel', image = 'ui/panels/small',
      Text{ label = 'shop_buy', x = 100, y = 6, w = kMax - 200, h = 60, font = gTitleFont,
            flags = kHAlignCenter + kVAlignCenter + kAutoShrink },
      Bitmap{ image = GetFrameImage(), x = 56, y = 84 },
      Bitmap{ image = GetUpgradeImage(), x = 72, y = 98 },
      Text{ label = '#' .. GetUpgradeCost(), x = 56, y = 164, w = 108, h = 32, font = { kRound, 24, Color(1, 1, 0) },
            flags = kHAlignCenter + kVAlignCenter },
      Text{ label = '#' .. GetUpgradeDescription(), x = 184, y = 88, w = kMax - 236, h = 112, font = gTextFont,
            flags = kHAlignCenter + kVAlignCenter + kEvenLines },
      Answer('shop_yes', gYesButton, 62, true),
      Answer('shop_no', gNoButton, 286),
    },
  },
}
