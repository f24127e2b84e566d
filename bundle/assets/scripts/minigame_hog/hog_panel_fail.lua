ReadFile('scripts/minigame_screens.lua').Fail('Hog')
