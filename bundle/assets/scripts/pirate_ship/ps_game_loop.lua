ReadFile('scripts/level_screens.lua').Level('PS')
