-- Who has played, and who is playing
gPlayers = { 'Quilla' }
gPlayer = 1

kMostPlayers = 10

function AddPlayer(name)
  table.insert(gPlayers, name)
  gPlayer = #gPlayers
end

function ForgetPlayer()
  table.remove(gPlayers, gPlayer)
  if gPlayer > 1 then gPlayer = gPlayer - 1 end
end
