ReadFile('scripts/minigame_screens.lua').Continue('Ua')
