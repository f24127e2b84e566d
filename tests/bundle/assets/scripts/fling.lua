-- A cake on a table wider than its window: it follows the finger, flies on when it is let go, and comes to rest.
ReadFile('scripts/styles.lua')

MakeDialog{
  name = 'fling',
  Bitmap{ image = 'ui/white', scale = 16, tint = Color(0.66, 0.88, 0.81) },
  Window{
    name = 'view', x = 112, y = 184, w = 800, h = 400,
    ScrollingWindow{
      name = 'table', x = -800, w = 1600, h = 400, decay = 0.01,
      Bitmap{ image = 'ui/white', scale = 25, tint = Color(1, 0.93, 0.8) },
      Bitmap{ name = 'cake', image = 'pictures/cake', x = kCenter, y = kCenter, scale = 2 },
    },
  },
}
