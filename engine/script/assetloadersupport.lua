-- What an asset list can call. A list is a table of masks, further lists and functions:
--
--     Screen = { 'ui/*', '-ui/old/*', AsAtlas{ name = 'buttons', 'buttons/*' } }
--
-- A mask stands for every file whose name begins with it; one that begins with "-" takes them out again.

function DoAddFiles(pattern, exclude, recursive)
  file = ''
  repeat
    file = GetNextFile(pattern, file, recursive)
    if file ~= '' then _AddFiles(file, exclude, false) end
  until file == ''
end

function CleanFiles(pattern)
  if string.sub(pattern, -1) == '*' then return string.sub(pattern, 1, -2) end
  return pattern
end

function Add(pattern) DoAddFiles(CleanFiles(pattern), false, false) end
function AddTree(pattern) DoAddFiles(CleanFiles(pattern), false, true) end
function Exclude(pattern) DoAddFiles(CleanFiles(pattern), true, false) end
function ExcludeTree(pattern) DoAddFiles(CleanFiles(pattern), true, true) end

function HandleMask(mask)
  exclude = false
  if string.sub(mask, 1, 1) == '-' then
    mask = string.sub(mask, 2)
    exclude = true
  end
  DoAddFiles(CleanFiles(mask), exclude, true)
end

-- Pictures are not packed together when a list is loaded; a group only keeps its files in one place.
function _StartAtlas(name) end
function _EndAtlas() end

function AsAtlas(t)
  local name = t.name or ''
  return function()
    _StartAtlas(name)
    Load(t)
    _EndAtlas()
  end
end

function Load(t)
  for _, entry in ipairs(t) do
    if type(entry) == 'table' then
      Load(entry)
    elseif type(entry) == 'function' then
      entry()
    else
      HandleMask(entry)
    end
  end
end
