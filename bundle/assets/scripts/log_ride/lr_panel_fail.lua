ReadFile('scripts/level_screens.lua').Fail('LR')
