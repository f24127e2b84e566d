ReadFile('scripts/minigame_screens.lua').Continue('Hog')
