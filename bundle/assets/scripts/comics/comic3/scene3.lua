local comic = ReadFile('scripts/comics/comic.lua')

comic.Scene('comic3', 3, {
  comic.Back('comics/3/hall'),
  comic.Part{ image = 'comics/3/ghost1', x = 210, y = 600, life = 'bob', sound = 'audio/sfx/comics/light' },
  comic.Part{ image = 'comics/3/ghost2', x = 540, y = 590, life = 'bob', shift = 0.9 },
  comic.Part{ image = 'comics/3/ghost3', x = 850, y = 606, life = 'bob', shift = 1.7 },
  comic.Part{ image = 'comics/3/table', x = 512, y = 660 },
  comic.Say{ 'comic3_ngry', x = 470, y = 350, at = 0.3, balloon = 'shout', left = true,
             sound = 'audio/sfx/comics/captain_speaks' },
})
