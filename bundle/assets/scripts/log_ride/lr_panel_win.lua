ReadFile('scripts/level_screens.lua').Win('LR')
