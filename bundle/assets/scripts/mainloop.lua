-- The first script. After the loading screen, screens swap among themselves; one that closes brings the title back.
ReadFile('scripts/styles.lua')

return function()
  DoModal('scripts/start_loader.lua')
  while true do DoModal('scripts/mainmenu.lua') end
end
