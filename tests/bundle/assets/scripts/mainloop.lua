-- The way through the test screens. This first coroutine shows colours, then starts the one that shows the menu.
return function()
  DoModal('scripts/colours.lua')
  RunScript('scripts/menuloop.lua')
end
