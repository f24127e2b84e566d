ReadFile('scripts/minigame_screens.lua').Pause('Stacker')
