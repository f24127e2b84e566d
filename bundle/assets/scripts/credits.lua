-- Who has made the game, and what it is made with
Board('large', 'credits', {
  Window{
    x = 54, y = 92, w = 512, h = 322,
    CreditsWindow{
      file = 'credits.txt', font = kRound, fontsize = 20, fontcolor = kInk, headercolor = kTomato,
      columnwidth = 248, columngap = 16, intropause = 1500, time = 60000,
    },
    Bitmap{ image = 'ui/list/wide_edge_top' },
    Bitmap{ image = 'ui/list/wide_edge_bottom', y = 304 },
  },
  Button{ name = 'done', label = 'done', parent = gYesButton, x = kCenter, y = 430, default = true, cancel = true,
          command = function() CloseWindow() end },
})
