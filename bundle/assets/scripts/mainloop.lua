-- The first script. Screens swap among themselves; one that closes brings the title back.
ReadFile('scripts/styles.lua')

return function()
  while true do DoModal('scripts/mainmenu.lua') end
end
