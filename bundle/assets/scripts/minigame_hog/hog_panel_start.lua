ReadFile('scripts/minigame_screens.lua').Start('Hog')
