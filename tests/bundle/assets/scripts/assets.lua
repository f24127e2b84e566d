Screens = { 'ui/*', '-ui/white' }
Tiles = { 'pictures/atlas/coords.tal' }
