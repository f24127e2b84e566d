ReadFile('scripts/level_screens.lua').Fail('PS')
