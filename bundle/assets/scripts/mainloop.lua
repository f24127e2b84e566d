-- The first script. Screens swap among themselves; one that closes brings the title back.
ReadFile('scripts/styles.lua')
ReadFile('scripts/players.lua')

return function()
  while true do DoModal('scripts/mainmenu.lua') end
end
