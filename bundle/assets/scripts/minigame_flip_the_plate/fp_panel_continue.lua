ReadFile('scripts/minigame_screens.lua').Continue('Fp')
