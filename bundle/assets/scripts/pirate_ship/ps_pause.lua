ReadFile('scripts/level_screens.lua').Pause('PS')
