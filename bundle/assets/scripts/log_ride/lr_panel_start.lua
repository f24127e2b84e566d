ReadFile('scripts/level_screens.lua').Start('LR')
