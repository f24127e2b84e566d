-- What all comics share. A comic is a row of scenes, each a screen of its own. A scene's file says
--
--     local comic = ReadFile('scripts/comics/comic.lua')
--     comic.Scene('comic1', 2, {
--       comic.Back('comics/1/quay'),
--       comic.Say{ 'comic1_smoke', x = 300, y = 260, at = 1 },
--     })
--
-- with its parts from back to front. Who or what moves names curves of config/curves/comic: enter, once, and life,
-- always.
local comic = {}

-- The number of their scenes. The last one leads to a part of the game, the others to what was chosen before them.
local comics = {
  comic1 = { scenes = 4 },
  comic2 = { scenes = 4 },
  comic3 = { scenes = 4 },
  comic_final = { scenes = 4, part = 1 },
}

local function Leave(name)
  if comics[name].part then SetLoadPart(comics[name].part) end
  LuaLoader()
end

local function GoOn(name, scene)
  if scene == comics[name].scenes then return Leave(name) end
  SwapToModal('scripts/comics/' .. name .. '/scene' .. scene + 1 .. '.lua')
end

local function Curves(name) return name and 'config/curves/comic/' .. name .. '.xml' end

local latest = 0 -- when the scene's last part comes

-- A picture, or an animation whose figure stands at (x, y)
function comic.Part(t)
  if t.at and t.at > latest then latest = t.at end
  t.off_x, t.off_y, t.x, t.y = t.x, t.y, nil, nil
  t.enter, t.life = Curves(t.enter), Curves(t.life)
  return ComicPart(t)
end

-- What fills the screen
function comic.Back(picture, life)
  return comic.Part{ image = picture, x = 512, y = 384, life = life }
end

-- A speech balloon, whose tail ends at (x, y): balloon is its size; below: it hangs under its speaker; left: it lies to
-- the left of that point
local balloons = {
  tiny = { 'tiny', 132, 64 }, small = { 'small', 210, 84 }, medium = { 'medium', 300, 112 }, large = { 'large', 380, 140 },
  shout = { 'shout', 340, 160, rise = 58, aside = .4, color = kTomato, size = 40, inside = .72 },
  cry = { 'cry', 230, 118, rise = 42, aside = .4, color = kTomato, size = 34, inside = .72 },
}
function comic.Say(t)
  local kind = balloons[t.balloon or 'medium']
  local w, h = kind[2], kind[3]
  local x = kind.aside and w * kind.aside or w / 2 - h * .32
  local y = h / 2 + (kind.rise or 46)
  t.label, t.image, t.flags = t[1], 'comics/' .. kind[1], (t.left and 1 or 0) + (t.below and 2 or 0)
  t.image_x, t.image_y = t.left and -x or x, t.below and y or -y
  t.text_x, t.text_y, t.text_w, t.text_h = t.image_x, t.image_y, w * (kind.inside or .86), h * (kind.inside or .86)
  t.font = { kRound, t.size or kind.size or 32, kind.color or kInk }
  t.enter, t.sound = t.enter or 'pop', t.sound or 'audio/sfx/comics/balloon'
  t[1] = nil
  return comic.Part(t)
end

-- What the storyteller says, in a box
function comic.Tell(t)
  t.label, t.image, t.x, t.y = t[1], 'comics/caption', t.x or 352, t.y or 66
  t.text_w, t.text_h, t.font, t.enter = 570, 44, { kRound, 28, kInk }, t.enter or 'unroll'
  t[1] = nil
  return comic.Part(t)
end

function comic.Scene(name, scene, parts)
  PlayComicMusic()
  local screen = {
    name = 'comic',
    -- A tap anywhere goes on.
    Button{ name = 'on', w = kMax, h = kMax, default = true, sound = 'audio/sfx/comics/page',
            command = function() GoOn(name, scene) end },
    unpack(parts),
  }
  table.insert(screen, comic.Part{ image = 'comics/frame', x = 512, y = 384 })
  table.insert(screen, comic.Part{ image = 'ui/buttons/next_up', x = 948, y = 702, at = latest + 1, enter = 'pop', life = 'beckon' })
  table.insert(screen, Button{ name = 'skip', parent = gSkipButton, label = 'skip_comic', x = 32, y = kMax - 96, cancel = true,
                               command = function() Leave(name) end })
  MakeDialog(screen)
end

return comic
