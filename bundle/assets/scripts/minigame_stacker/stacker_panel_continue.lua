ReadFile('scripts/minigame_screens.lua').Continue('Stacker')
