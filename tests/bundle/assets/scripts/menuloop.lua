return function()
  while true do DoModal('scripts/menu.lua') end
end
