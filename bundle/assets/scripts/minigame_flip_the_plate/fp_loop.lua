ReadFile('scripts/minigame_screens.lua').Game('Fp', {})
