Screens = { 'ui/*', '-ui/white' }
