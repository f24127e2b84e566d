-- The first script. After the loading screen, screens swap among themselves; one that closes brings the title back.
ReadFile('scripts/styles.lua')

return function()
  DoModal('scripts/start_loader.lua')
  local title = 'scripts/mainmenu.lua'
  local found, problem = loadfile(title)
  if not found then
    _ALERT(problem)
    return LeaveGame()
  end
  while true do DoModal(title) end
end
