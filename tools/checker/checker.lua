-- Looks up everything that code, scripts and configuration name, and reports what the bundle lacks. Called with the
-- rules (rules.lua); the host gives files(root), read(path), xml(path) and report(text).
local rules = ...

-- What there is

local assets, folders, worlds = {}, {}, {}   -- name -> true
local pictures, animations, endings, frames, curves, sounds, texts, documents = {}, {}, {}, {}, {}, {}, {}, {}
for _, folder in ipairs(rules.folders) do folders[folder] = true end

local function Without(name) return (name:gsub('%.[%w]+$', '')) end

local function Elements(node, visit, path)
  path = path or node.name
  visit(node, path)
  for _, child in ipairs(node) do Elements(child, visit, path .. '/' .. child.name) end
end

for _, name in ipairs(files('assets')) do
  assets[name] = true
  local extension = name:match('%.([%w]+)$') or ''
  if ('png jpg jpeg jp2 webp wbp pvr pvz'):find(extension, 1, true) and extension ~= '' then pictures[Without(name)] = true end
  if extension == 'xml' then
    local root = xml('assets/' .. name)
    if not root then
      report(name .. ': is no XML document')
    else
      documents[name] = root
      if root.name == 'animation' then
        local timelines, ending, numbers = {}, {}, {}
        for _, node in ipairs(root) do
          if node.name == 'timeline' then
            timelines[node.attributes.name], ending[node.attributes.name] = true, true
            for _, key in ipairs(node) do if key.attributes.jumpto then ending[node.attributes.name] = nil end end
          elseif node.name == 'framelist' then
            for i = 1, #node do numbers[i] = true end
          end
        end
        animations[Without(name)], endings[Without(name)], frames[Without(name)] = timelines, ending, numbers
      elseif root.name == 'curves' then
        local set = {}
        local function Read(parent, prefix)
          for _, node in ipairs(parent) do
            local curve = prefix .. (node.attributes.name or '')
            if node.name == 'folder' then Read(node, curve .. '.') else set[curve] = true end
          end
        end
        Read(root, '')
        curves[name] = set
      end
    end
  end
end
for _, world in ipairs(rules.worlds) do
  for name in pairs(assets) do if name:sub(1, #world + 8) == 'config/' .. world .. '/' then worlds[world] = true end end
end
for _, node in ipairs(documents['config/sounds.xml'] or {}) do sounds[node.attributes.name or ''] = node.attributes.file or node.attributes.name end
for _, name in ipairs(files('localization')) do
  local language = name:match('^(.-)/')
  if name:find('strings.*%.xml$') then
    texts[language] = texts[language] or {}
    for _, row in ipairs(xml('localization/' .. name) or {}) do
      if row[1] then texts[language][row[1].text] = row[2] and row[2].text or '' end
    end
  end
end

-- Is it there? A name may hold {world} and printf's conversions, which stand for anything: then one match will do.

local function Pattern(name)
  name = name:gsub('[%^%$%(%)%.%[%]%+%-%?]', '%%%0'):gsub('%*', '.-')
  return '^' .. name:gsub('%%%%?[%d]*[dsu]', '.-') .. '$'
end

local function Has(set, name)
  if set[name] then return true end
  if not name:find('[%%%*]') then return false end
  local pattern = Pattern(name)
  for other in pairs(set) do if other:find(pattern) then return true end end
  return false
end

local function HasAudio(name) return Has(assets, name .. '.ogg') or Has(assets, name .. '.caf') or Has(assets, name) end

local found = {
  file = function(name) return Has(assets, name) end,
  picture = function(name) return Has(pictures, Without(name)) or Has(animations, Without(name)) end,
  animation = function(name) return Has(animations, Without(name)) end,
  sound = function(name) return Has(sounds, name) end,
  audio = HasAudio,
  font = function(name) return Has(assets, name) end,
  curves = function(name) return Has(curves, name) end,
  text = function(name)
    for _, language in pairs(texts) do if not Has(language, name) then return false end end
    return next(texts) ~= nil
  end,
}
function found.anything(name) -- where only its look tells that it is a name
  return found.file(name) or found.picture(name) or found.sound(name) or HasAudio(name) or
    found.file(name .. '.lua') or Has(folders, name) or Has(assets, name .. '/*')
end

local function IsComing(name)
  for _, coming in ipairs(rules.coming) do if name:find(Pattern(coming)) then return true end end
  return false
end
for _, coming in ipairs(rules.coming) do
  if Has(assets, coming) then report('"' .. coming .. '" is there now: strike it out of "coming" in rules.lua') end
end

-- A world's own files speak of it alone, and the code of a family of restaurants of its worlds.
local function SpeaksOf(where, world)
  local own = where:match('^config/([%w_]+)/')
  if worlds[own or ''] then return own == world end
  local families = rules.families or {}
  local folder, file = where:match('([%w_]+)/([%w_]+)[%w_.]*:?%d*$')
  local family = families[file or ''] or families[folder or '']
  return not family or family[world] ~= nil
end

local reported = {}
local function Check(kind, name, where)
  name = name:gsub('%?.*$', '')
  if name == '' then return end
  if name:find('{world}', 1, true) then
    for world in pairs(worlds) do
      if SpeaksOf(where, world) then Check(kind, (name:gsub('{world}', world)), where) end
    end
    return
  end
  if name:find('[/_]$') then name = name .. '*' end -- the code goes on from there
  if found[kind](name) or IsComing(name) then return end
  local key = where:gsub(':%d+$', '') .. name -- trying a script finds again what its text has shown
  if not reported[key] then
    report(where .. ': there is no ' .. (kind == 'anything' and 'file, picture or sound' or kind) .. ' "' .. name .. '"')
  end
  reported[key] = true
end

local function LooksLikeAName(text)
  return folders[text:match('^([%w_]+)/[%w_/%%{}%.%-%?=,]+$') or 0]
end

-- The literals of code, without remarks. A function in front says what is wanted; a literal that is glued to something
-- is a part of a name.

local function Wanted(before) -- by the function whose first argument follows
  local call = before:match('^(.*[%w_])%s*%(%s*$')
  if not call then return end
  for name, kind in pairs(rules.functions) do
    if call:sub(-#name) == name and not call:sub(-#name - 1, -#name - 1):find('^[%w_]') then return kind end
  end
end

local quotes = { cpp = '"', lua = '\'"' }
local function Literals(text, language, where)
  local at, line, before = 1, 1, ''
  while at <= #text do
    local c = text:sub(at, at)
    local two = text:sub(at, at + 1)
    if c == '\n' then
      line, at = line + 1, at + 1
      if text:match('^%s*#include[^\n]*', at) then at = text:find('\n', at, true) or #text + 1 end
    elseif language == 'lua' and two == '--' or language == 'cpp' and two == '//' then
      at = text:find('\n', at, true) or #text + 1
    elseif quotes[language]:find(c, 1, true) then
      local stop = at + 1
      while stop <= #text and text:sub(stop, stop) ~= c and text:sub(stop, stop) ~= '\n' do
        stop = stop + (text:sub(stop, stop) == '\\' and 2 or 1)
      end
      local literal = text:sub(at + 1, stop - 1)
      local kind = Wanted(text:sub(math.max(at - 60, 1), at - 1))
      local glued = text:match('^%s*%.%.', stop + 1) or text:match('^%s*%+', stop + 1)
      local continued = text:sub(math.max(at - 8, 1), at - 1):match('%.%.%s*$') or text:sub(math.max(at - 8, 1), at - 1):match('%+%s*$')
      if glued then literal = literal .. '*' end
      if not continued and (kind or LooksLikeAName((literal:gsub('%*$', 'x')))) and not (kind == 'text' and glued) then
        Check(kind or 'anything', literal, where .. ':' .. line)
      end
      at = stop + 1
    elseif language == 'cpp' and c == "'" then
      at = (text:find("'", at + (text:sub(at + 1, at + 1) == '\\' and 3 or 2), true) or at) + 1
    else
      at = at + 1
    end
  end
end

for _, name in ipairs(files('code')) do
  if name:find('%.cpp$') or name:find('%.h$') then Literals(read('code/' .. name), 'cpp', name) end
end

-- Scripts are tried: their windows are plain tables here, and a function that isn't theirs answers 1, which may be
-- used like anything else.

local function One() return 1 end
local tolerant = { __index = function() return One end, __call = One, __len = One, __newindex = function() end }
debug.setmetatable(1, tolerant)
debug.setmetatable(nil, { __index = function() return nil end })

local environment, makers = {}, setmetatable({}, { __mode = 'k' })
for _, name in ipairs{ 'next', 'type', 'tostring', 'tonumber', 'unpack', 'select', 'setmetatable', 'getmetatable', 'table',
                       'string', 'math', 'pcall', 'error', 'assert' } do environment[name] = _G[name] end
function environment.ipairs(t) return ipairs(type(t) == 'table' and t or {}) end
function environment.pairs(t) return pairs(type(t) == 'table' and t or {}) end
environment._G = environment
setmetatable(environment, { __index = function(_, name)
  if name:find('^[kg]%u') then return 0 end -- the engine's constants, and what another script leaves behind
  return function(first)
    if type(first) ~= 'table' then return rules.results[name] or 1 end
    makers[first] = makers[first] or name -- Bitmap{ ... }
    return first
  end
end })

local function Try(name)
  local chunk, message = loadstring(read('assets/' .. name), '=' .. name)
  if not chunk then return report(message) end
  setfenv(chunk, environment)
  debug.sethook(function() error('runs on and on', 0) end, '', 5000000)
  local fine, result = pcall(chunk)
  debug.sethook()
  if not fine then
    return report(name .. ': cannot be tried (' .. tostring(result) .. '); say in rules.lua what its functions answer')
  end
  return result
end
function environment.ReadFile(name) if assets[name] then return Try(name) end end

local current
local function Windows(node, seen)
  if seen[node] then return end
  seen[node] = true
  for key, value in pairs(node) do
    local kind = rules.keys[key]
    if kind then
      local names = type(value) == 'table' and value or { value }
      for i, name in ipairs(names) do
        if type(name) == 'string' and (kind ~= 'font' or i == 1) and not (kind == 'text' and name:sub(1, 1) == '#') then
          Check(kind, name, current)
          local timeline = kind == 'picture' and rules.animated[makers[node]]
          local timelines = animations[Without(name)]
          if timeline and not (timelines and timelines[timeline]) then
            report(current .. ': the animation "' .. name .. '" has no timeline "' .. timeline .. '"')
          end
        end
      end
    elseif type(value) == 'table' then
      Windows(value, seen)
    end
  end
end
function environment.MakeDialog(dialog) Windows(dialog, {}) end

local scripts = {}
for name in pairs(assets) do if name:find('^scripts/.*%.lua$') then scripts[#scripts + 1] = name end end
table.sort(scripts, function(a, b) -- the first script gives the others what they share
  if (a == 'scripts/mainloop.lua') ~= (b == 'scripts/mainloop.lua') then return a == 'scripts/mainloop.lua' end
  return a < b
end)
for _, name in ipairs(scripts) do
  current = name
  Literals(read('assets/' .. name), 'lua', name)
  Try(name)
end

-- Configuration: every value that looks like a name

for name, root in pairs(documents) do
  local folder = name:match('^(.*/)') or ''
  if root.name == 'animation' then
    for _, node in ipairs(root) do
      local sheet = node.name == 'img' and node.attributes.name
      if sheet and not pictures[Without(folder .. sheet)] and not pictures[Without(sheet)] then
        report(name .. ': there is no picture "' .. sheet .. '"')
      end
    end
  elseif name == 'config/sounds.xml' then
    for sound, file in pairs(sounds) do Check('audio', file, name) end
  elseif name:find('^config/') then
    Elements(root, function(node)
      for _, value in pairs(node.attributes) do if LooksLikeAName(value) then Check('anything', value, name .. ': ' .. node.name) end end
    end)
  end
end
for name in pairs(assets) do
  if name:find('^config/.*%.ini$') then
    for key, value in read('assets/' .. name):gmatch('([%w_]+)%s*=%s*([^\r\n]+)') do
      value = value:gsub('%s+$', '')
      if LooksLikeAName(value) then Check('anything', value, name .. ': ' .. key) end
    end
  end
end
for language, rows in pairs(texts) do
  for label, text in pairs(rows) do
    for other in text:gsub('%%%%', ''):gmatch('%%([%a_][%w_]*)%%') do Check('text', other, language .. ' text "' .. label .. '"') end
    for face in text:gmatch("face='([^']+)'") do Check('font', face, language .. ' text "' .. label .. '"') end
  end
end

-- The rules' own lists

for _, rule in ipairs(rules.texts or {}) do
  for number = rule[2] or 1, rule[3] or 1 do Check('text', rule[1]:format(number), 'rules.lua') end
end

local function Expanded(name)
  if not name:find('{world}', 1, true) then return { name } end
  local names = {}
  for world in pairs(worlds) do names[#names + 1] = name:gsub('{world}', world) end
  return names
end
local function Matching(set, name)
  local names = {}
  for other in pairs(set) do if other == name or other:find(Pattern(name)) then names[#names + 1] = other end end
  return names
end

for _, rule in ipairs(rules.files) do
  for _, name in ipairs(Expanded(rule[1])) do
    local matching = Matching(assets, name)
    if #matching == 0 and not rule.optional then report('the program needs the file "' .. name .. '"') end
    for _, file in ipairs(matching) do
      for i = 2, #rule do
        local has = false
        if documents[file] then
          Elements(documents[file], function(node, path)
            has = has or path:find(Pattern(rule[i]))
            for attribute in pairs(node.attributes) do has = has or (path .. '/@' .. attribute):find(Pattern(rule[i])) end
          end)
        end
        if not has then report(file .. ': there is no element "' .. rule[i] .. '"') end
      end
    end
  end
end

-- Levels that lend what their world sells
for name, pack in pairs(documents) do
  local world = rules.worlds[tonumber(name:match('^config/levels/.*/pack(%d+)%.xml$'))]
  for _, mode in ipairs(world and rules.lent and { 'shop', 'shop_expert' } or {}) do
    local prices, shop = {}, 'config/' .. world .. '/' .. mode .. '.xml'
    for _, offer in ipairs(documents[shop] or {}) do prices[offer.name] = tonumber(offer.attributes.cost) end
    for number, level in ipairs(pack) do
      for flag, offer in pairs(rules.lent) do
        if (tonumber(level.attributes[flag]) or 0) > 0 and (prices[offer] or 99999) ~= 99999 then
          report(name .. ': level ' .. number .. ' lends "' .. flag .. '", which ' .. shop .. ' sells')
        end
      end
    end
  end
end

-- Guests who ask for another dish of the day than the one that is won before that evening
for name, game in pairs(documents) do
  local number = tonumber(name:match('^config/minigame_.*/level(%d+)%.xml$')) -- 203: the second world's fourth evening
  local codes = number and (rules.dishes or {})[math.floor(number / 100)]
  if codes then
    local world = math.floor(number / 100)
    local file = 'config/levels/version' .. (world <= 3 and 1 or 2) .. '/pack' .. world .. '.xml'
    local evening, won = number % 100 + 1, codes[tonumber(game.attributes.need_object_type_game)]
    local asked = false
    Elements((documents[file] or {})[evening] or { name = '', attributes = {} }, function(node, path)
      local code = tonumber(node.attributes.order_4)
      if not code or path:find('/line7/') then return end -- a car's is just another order
      asked = true
      if code ~= won then report(file .. ': level ' .. evening .. ' asks for dish ' .. code .. ', ' .. name .. ' wins another') end
    end)
    if not asked then report(file .. ': level ' .. evening .. ' asks for no dish of the day, but ' .. name .. ' wins one') end
  end
end

for _, list in ipairs{
  { rules.timelines, animations, 'animation', 'timeline' },
  { rules.endings, endings, 'animation', 'ending timeline' },
  { rules.frames, frames, 'animation', 'frame' },
  { rules.curves, curves, 'curve file', 'curve' },
} do
  for _, rule in ipairs(list[1] or {}) do
    local matching = Matching(list[2], rule[1])
    if #matching == 0 then report('the program needs the ' .. list[3] .. ' "' .. rule[1] .. '"') end
    for _, name in ipairs(matching) do
      for i = 2, #rule do
        if not list[2][name][rule[i]] then report(name .. ': there is no ' .. list[4] .. ' "' .. rule[i] .. '"') end
      end
    end
  end
end
