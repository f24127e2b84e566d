-- The game's particle effects side by side. They and their pictures lie in the game's own bundle, which must be playing.
gEffects = { 'sparkles', 'steam', 'hearts', 'falling_stars', 'snow', 'burst' }

for i, effect in ipairs(gEffects) do
  local column, row = (i - 1) % 3, i > 3 and 1 or 0
  FxSprite{ name = effect, script = effect, x = 190 + column * 322, y = 230 + row * 340 }()
end

MakeDialog{ name = 'effects', Bitmap{ image = 'menu/sky' } }
