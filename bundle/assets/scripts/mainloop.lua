-- The first script. Screens swap among themselves; one that closes brings the main menu back.
ReadFile('scripts/styles.lua')

return function()
  local menu = 'scripts/mainmenu.lua'
  local found, problem = loadfile(menu)
  if not found then
    _ALERT(problem)
    return LeaveGame(1)
  end
  if not HasPicture('menu/evening') then
    _ALERT('This bundle has no pictures yet. The build draws them: play build/play/bundle, or start ./play.')
    return LeaveGame(1)
  end
  while true do DoModal(menu) end
end
